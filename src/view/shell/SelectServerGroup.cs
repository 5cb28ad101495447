using Zanpari.View;

namespace Zanpari.EventType;

/// <summary>A tab of the server choice was tapped.</summary>
public readonly record struct SelectServerGroup(UIServerChooseGroupTpl group);
