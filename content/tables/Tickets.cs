/*
 * Defines the two kinds of ticket, which differ in name, icon, quality and price and share all
 * their limits.
 */
using Zanpari.Model;

namespace Zanpari.Content;

/// <summary>
/// The constants are public so that other tables can name a ticket without repeating its number.
/// </summary>
public sealed class Tickets : TableContent
{
    public const int Forest = 1;
    public const int Volcano = 2;

    /// <summary>
    /// A price of 50 gives 50, 100 and 150 for the three purchases; 80 gives 80, 160 and 240.
    /// </summary>
    public override IEnumerable<object> Rows() =>
    [
        Ticket(Forest, "森林门票", "forest-ticket", QualityType.Blue, 50),
        Ticket(Volcano, "火山门票", "volcano-ticket", QualityType.Purple, 80),
    ];

    /// <summary>Each further ticket of a day costs as much more as the first.</summary>
    private static TicketConfig Ticket(int id, string name, string icon, QualityType quality, int price) => new()
    {
        id = id,
        _name_key = name,
        icon = icon,
        quality = quality,
        recover_cd = 4 * 3600,
        max_count = 3,
        buy_price = [.. Enumerable.Range(1, 3).Select(time => new ThingMoneyParam(MoneyType.Gold, price * time))],
        buy_give_count = 1,
        buy_or_watchad_refresh_time = RefreshTime.DailyRefesh,
        ad_limit_count = 1,
        ad_give_count = 1,
    };
}
