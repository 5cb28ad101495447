using Zanpari.EventType;
using Zanpari.Framework;

namespace Zanpari.View;

/// <summary>The window has the named method called when the idle rewards change.</summary>
public sealed class AfkRewardUIAttribute(Type method_from, string method_name) : UIAttribute(method_from, method_name);

public sealed class AfkRewardListener : AUIGroupEvent<AfkRewardUIAttribute, AfkRewardEvent>;
