/*
 * Sells power for gold or for nothing, up to a daily limit per row. Both endpoints get the
 * counters through Of, which clears them on the first call after the day has ended, so no timer or
 * daily event is needed.
 */
namespace Zanpari.Server;

/// <summary>More power, a few times a day. It may pass the cap.</summary>
[Section("power_shop")]
public sealed class PowerShop
{
    public int next_refresh_time;

    /// <summary>Today's purchases, by row.</summary>
    public Dictionary<int, int> counts = [];

    /// <summary>The window has no button for the advertisement, so that row's red dot could never go off.</summary>
    private static IEnumerable<PowerBuyConfig> OnSale =>
        PowerBuyConfigCategory.Instance.GetAll().Values.Where(row => row.buy_type != PowerBuyType.AD);

    [Endpoint(ServerCommon.SERVER_API_POWER_BUY_GET_ALL)]
    public static MsgPowerBuy GetAll(Player player)
    {
        var shop = Of(player);
        return new()
        {
            next_refresh_time = shop.next_refresh_time,
            items = [.. OnSale.Select(row => new MsgPowerBuyItem { id = row.id, buy_count = shop.counts.GetValueOrDefault(row.id) })],
        };
    }

    [Endpoint(ServerCommon.SERVER_API_POWER_BUY)]
    public static MsgPowerBuy Buy(Player player, int id)
    {
        // Searching OnSale and not the whole table also refuses the advertisement's row.
        var row = OnSale.FirstOrDefault(row => row.id == id) ?? throw Refuse.Invalid();
        var counts = Of(player).counts;
        counts[id] = counts.GetValueOrDefault(id) + 1;
        // The count already includes this purchase: with a limit of 3, the third makes it 3 and
        // passes, the fourth makes it 4 and is refused.
        if (counts[id] > row.daily_limit_count) throw new ResultCodeException(ResultCode.PowerBuyCountLimit, "剩余次数不足");

        // Rows of any other type that is on sale cost nothing.
        var costs_gold = row.buy_type == PowerBuyType.GOLD;
        if (costs_gold) player.Pay(new ThingMoneyParam(MoneyType.Gold, row.buy_param));
        player.Grant(costs_gold ? ReasonId.POWER_BUY_GOLD : ReasonId.POWER_BUY_FREE, new ThingPowerParam(row.power_count));
        return GetAll(player);
    }

    private static PowerShop Of(Player player)
    {
        var shop = player.Get<PowerShop>();
        // A new player's time is 0, so the first call sets it too.
        if (player.Now >= shop.next_refresh_time)
        {
            shop.next_refresh_time = player.Clock.Tomorrow;
            shop.counts = [];
        }
        return shop;
    }
}
