using Zanpari.EventType;
using Zanpari.Framework;

namespace Zanpari.View;

// An event that many windows show. A window asks for it by its attribute, which names the method to call:
// [UIToggleSelect(typeof(UIRankPageSystem), nameof(UIRankPageSystem.OnSelectChange))]

public sealed class UIToggleSelectAttribute(Type method_from, string method_name) : UIAttribute(method_from, method_name);

public sealed class UIToggleSelectEvent : AUIGroupEvent<UIToggleSelectAttribute, ToggleSelect>;
