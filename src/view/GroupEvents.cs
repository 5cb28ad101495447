using Zanpari.EventType;
using Zanpari.Framework;

namespace Zanpari.View;

// Events that many windows show. A window asks for one by its attribute, which names the method to call:
// [UIToggleSelect(typeof(UIRankPageSystem), nameof(UIRankPageSystem.OnSelectChange))]

public sealed class UIToggleSelectAttribute(Type method_from, string method_name) : UIAttribute(method_from, method_name);

public sealed class UIToggleSelectEvent : AUIGroupEvent<UIToggleSelectAttribute, ToggleSelect>;
