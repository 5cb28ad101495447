using Zanpari.EventType;
using Zanpari.Framework;

namespace Zanpari.View;

// A window with this attribute has the named method called when the player's heroes change.

public sealed class ShowHeroUIAttribute(Type method_from, string method_name) : UIAttribute(method_from, method_name);

public sealed class HeroChangeListener : AUIGroupEvent<ShowHeroUIAttribute, UserHeroChange>;
