using Zanpari.EventType;
using Zanpari.Framework;

namespace Zanpari.View;

// A window with one of these attributes has the named method called when the player's money, power or items change, or when anything of his
// account may have changed unseen.

public sealed class ShowMoneyUIAttribute(Type method_from, string method_name) : UIAttribute(method_from, method_name);

public sealed class MoneyChangeListener : AUIGroupEvent<ShowMoneyUIAttribute, UserMoneyChange>;

public sealed class ShowPowerAttribute(Type method_from, string method_name) : UIAttribute(method_from, method_name);

public sealed class PowerChangeListener : AUIGroupEvent<ShowPowerAttribute, UserPowerChange>;

public sealed class ThingChangeUIAttribute(Type method_from, string method_name) : UIAttribute(method_from, method_name);

public sealed class ThingChangeListener : AUIGroupEvent<ThingChangeUIAttribute, ThingChangeEvent>;

public sealed class AccountReloadedUIAttribute(Type method_from, string method_name) : UIAttribute(method_from, method_name);

public sealed class AccountReloadedListener : AUIGroupEvent<AccountReloadedUIAttribute, AccountReloaded>;
