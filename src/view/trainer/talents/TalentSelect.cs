using Zanpari.View;

namespace Zanpari.EventType;

/// <summary>A row of the talent tree page was tapped.</summary>
public readonly record struct TalentSelect(UITrainerTalentItemTpl talent_item_tpl);
