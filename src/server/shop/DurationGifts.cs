/*
 * Sells packs inside a window of game days that starts from the account's creation. FillLogin
 * sends the window of each row together with the purchase counts, and Delivery works out the same
 * window again when an order arrives, so both follow one rule. The base class decides when the
 * client is told that the packs are open.
 */
namespace Zanpari.Server;

/// <summary>The packs that are on sale on certain days of an account's life.</summary>
public sealed class DurationGifts : BattleGate
{
    public sealed class Delivery : Offer
    {
        public override IapProductType Type => IapProductType.DurationGift;

        public override string Deliver(Player player, IapProductConfig product, int gift_id)
        {
            if (DurationGiftConfigCategory.Instance.Get(gift_id) is not { } row || row.iap_id != product.id) throw NotOnSale();
            var window = Window(player, row);
            // Both ends belong to the window.
            if (player.Now < window.start || player.Now > window.end) throw NotOnSale();
            // Throws once row.chance purchases are counted, so it has to come before the grant.
            Purchases.Count(player.Get<Purchases>().duration_gifts, gift_id, row.chance);
            player.Grant(ReasonId.DURATION_GIFT_PURCHARSE, row.rewards);
            return $"{gift_id}";
        }
    }

    protected override int BattlesNeeded => GlobalConfigCategory.Single.duartion_gift_challenge_limit;
    protected override ProcDefination Announcement => ProcDefination.DurationGiftUnlock;

    /// <summary>The client never asks again, so it gets the future windows too.</summary>
    public override void FillLogin(Player player, MsgUserGetResult reply) => reply.duration_gift = new()
    {
        open = IsOpen(player),
        bought_info = IdCounts.Write(player.Get<Purchases>().duration_gifts),
        item_info = [.. DurationGiftConfigCategory.Instance.GetAll().Values.Select(row => Window(player, row))],
    };

    private static MsgUserDurationGiftItem Window(Player player, DurationGiftConfig row)
    {
        var first_day = player.Clock.DayOf(player.Profile.create_time);
        // With open 2 and close 5, the pack sells from two to five days after the start of the
        // creation day, whatever the hour of creation.
        return new() { id = row.gift_id, start = first_day + row.open * Clock.Day, end = first_day + row.close * Clock.Day };
    }
}
