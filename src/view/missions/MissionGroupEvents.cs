/*
 * Ties game events to the window methods that want to hear of them. Each attribute passes a type
 * and a method name on to UIAttribute, and each listener joins one attribute to one event through
 * AUIGroupEvent, with no code of its own. A further event needs both halves: an attribute, and a
 * listener that names it together with the event.
 */
using Zanpari.EventType;
using Zanpari.Framework;

namespace Zanpari.View;

// A window with one of these attributes has the named method called when missions, activity points or the holiday change.

public sealed class ShowMissionUIAttribute(Type method_from, string method_name) : UIAttribute(method_from, method_name);

/// <summary>
/// The only listener here that states an EventOrder; look at the other handlers of
/// MissionChangeEvent before changing it.
/// </summary>
[EventOrder(10)]
public sealed class MissionChangeListener : AUIGroupEvent<ShowMissionUIAttribute, MissionChangeEvent>;

public sealed class ShowActiveUIAttribute(Type method_from, string method_name) : UIAttribute(method_from, method_name);

public sealed class ActiveChangeListener : AUIGroupEvent<ShowActiveUIAttribute, UserActiveChange>;

public sealed class ActivityHolidayConfigUIAttribute(Type method_from, string method_name) : UIAttribute(method_from, method_name);

public sealed class ActivityHolidayConfigListener : AUIGroupEvent<ActivityHolidayConfigUIAttribute, ActivityHolidayConfigEvent>;

public sealed class ActivityHolidayInfoUIAttribute(Type method_from, string method_name) : UIAttribute(method_from, method_name);

public sealed class ActivityHolidayInfoListener : AUIGroupEvent<ActivityHolidayInfoUIAttribute, ActivityHolidayInfoEvent>;

public sealed class ActivityHolidayBuyFreeGiftUIAttribute(Type method_from, string method_name) : UIAttribute(method_from, method_name);

public sealed class ActivityHolidayBuyFreeGiftListener
    : AUIGroupEvent<ActivityHolidayBuyFreeGiftUIAttribute, ActivityHolidayBuyFreeGiftEvent>;
