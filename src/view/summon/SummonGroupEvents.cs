/*
 * Ties four summon pool events to methods of windows. Each event has an attribute, which passes a
 * type and a method name to its base, and a listener, which is only a pairing of that attribute
 * with the event. The dispatch itself lies in AUIGroupEvent.
 */
using Zanpari.EventType;
using Zanpari.Framework;

namespace Zanpari.View;

// A window with one of these attributes has the named method called when a summon pool changes.

public sealed class HeroSummonThreePoolRefreshUIAttribute(Type method_from, string method_name) : UIAttribute(method_from, method_name);

/// <summary>
/// The type arguments are the whole link between attribute and event, so a new event needs both
/// classes.
/// </summary>
public sealed class HeroSummonThreePoolRefreshListener
    : AUIGroupEvent<HeroSummonThreePoolRefreshUIAttribute, HeroSummonThreePoolRefreshEvent>;

public sealed class HeroSummonThreePoolSummonUIAttribute(Type method_from, string method_name) : UIAttribute(method_from, method_name);

public sealed class HeroSummonThreePoolSummonListener : AUIGroupEvent<HeroSummonThreePoolSummonUIAttribute, HeroSummonThreePoolSummonEvent>;

public sealed class HeroSummonCommonPoolListUIAttribute(Type method_from, string method_name) : UIAttribute(method_from, method_name);

public sealed class HeroSummonCommonPoolListListener : AUIGroupEvent<HeroSummonCommonPoolListUIAttribute, HeroSummonCommonPoolListEvent>;

public sealed class HeroSummonCommonPoolSummonUIAttribute(Type method_from, string method_name) : UIAttribute(method_from, method_name);

public sealed class HeroSummonCommonPoolSummonListener
    : AUIGroupEvent<HeroSummonCommonPoolSummonUIAttribute, HeroSummonCommonPoolSummonEvent>;
