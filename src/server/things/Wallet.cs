/*
 * Keeps the currencies of a character under the numbers of their MoneyType. MoneyRule gets its
 * arithmetic from StockRule and adds what is special to money: which types exist, how a shortage
 * is refused and which spending missions hear of.
 */
namespace Zanpari.Server;

[Section("money")]
public sealed class Wallet : ISynced
{
    /// <summary>By the number of the <see cref="MoneyType"/>.</summary>
    public Dictionary<int, long> counts = [];

    public MsgUserMoney Record(MoneyType type) => new() { type = type, count = counts.GetValueOrDefault((int)type) };

    public IEnumerable<IMessage> Records() => counts.Keys.Select(type => Record((MoneyType)type));
}

public sealed class MoneyRule : StockRule<ThingMoneyParam>
{
    protected override Dictionary<int, long> Stock(Player player) => player.Get<Wallet>().counts;
    /// <summary>
    /// A number can be cast to an enum without being one of its members, so IsDefined keeps unknown
    /// types out of the wallet.
    /// </summary>
    protected override bool Exists(ThingMoneyParam thing) => thing.money_type != MoneyType.None && Enum.IsDefined(thing.money_type);

    // The client takes this code to mean gold, whatever the text says.
    protected override ResultCodeException Lack(ThingMoneyParam thing) =>
        Refuse.Lack(thing.money_type == MoneyType.Gold ? ResultCode.MoneyNotEnough : ResultCode.GoodsNotEnough);

    /// <summary>
    /// Missions are told after the base has taken the money, and only of Coin and Gold.
    /// </summary>
    protected override void Remove(Player player, ThingMoneyParam thing)
    {
        base.Remove(player, thing);
        if (thing.money_type == MoneyType.Coin) player.Report(MissionConditionType.ConsumeCoin, thing.count);
        if (thing.money_type == MoneyType.Gold) player.Report(MissionConditionType.ConsumeDiamond, thing.count);
    }
}
