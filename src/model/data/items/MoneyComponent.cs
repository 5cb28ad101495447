/*
 * Holds the account's balances as totals sent by the server. InitMoney and both forms of
 * UpdateMoney end in the list version, which stores them and publishes one UserMoneyChange.
 */
using Zanpari.EventType;
using Zanpari.Framework;

namespace Zanpari.Model;

/// <summary>How much the account has of each currency.</summary>
[SceneComponent(15)]
public sealed class MoneyComponent : SceneComponent<MoneyComponent>, IAccountData
{
    public readonly Dictionary<MoneyType, long> money_dic = [];

    public void Forget() => money_dic.Clear();
}

public static class MoneyComponentSystem
{
    public static void InitMoney(this MoneyComponent self, List<MsgUserMoney>? list)
    {
        // Without a list the old balances stay and no event goes out.
        if (list == null) return;
        self.money_dic.Clear();
        self.UpdateMoney(list);
    }

    public static void UpdateMoney(this MoneyComponent self, List<MsgUserMoney> list)
    {
        var info = new Dictionary<MoneyType, long>();
        // Stores each total both here and in the event, which names only the currencies in this
        // list. Publishing waits for the loop, so listeners find all new totals in place.
        foreach (var msg in list) info[msg.type] = self.money_dic[msg.type] = msg.count;
        EventSystem.Instance.PublishSync(new UserMoneyChange(info));
    }

    public static void UpdateMoney(this MoneyComponent self, MsgUserMoney msg) => self.UpdateMoney([msg]);

    public static long GetCount(this MoneyComponent self, MoneyType money_type) => self.money_dic.GetValueOrDefault(money_type);

    /// <summary>Whether a price in one currency can be paid.</summary>
    public static bool IsEnough(this MoneyComponent self, ThingParam price) =>
        self.GetCount((MoneyType)price.GetThingId()) >= price.GetCount();
}
