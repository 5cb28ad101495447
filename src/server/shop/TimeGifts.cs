/*
 * Puts limited-time gifts on offer when something happens to a player, and delivers them when
 * bought. Events reach Trigger from callers that name a battle or record, from OnDeed, and from
 * BeforeSave, where Follow compares the level and mythic heroes with the values in State. Trigger
 * picks the matching config rows that CanOffer lets through, stores an offer for each and pushes
 * them as one list. Whether an offer runs is worked out from its end time, so nothing has to
 * remove it when it expires.
 */
namespace Zanpari.Server;

/// <summary>The gifts that are offered for a few hours after something has happened to the player.</summary>
public sealed class TimeGifts : Area
{
    /// <summary>
    /// An entry stays after its offer has expired or been bought, because CanOffer needs its
    /// appear_time to keep a gift from coming twice in a day. A new offer of the same gift replaces
    /// it.
    /// </summary>
    [Section("time_gifts")]
    public sealed class State
    {
        /// <summary>Each gift's last offer, running or not.</summary>
        public Dictionary<int, MsgShopChaoZhiGiftItem> offers = [];

        /// <summary>What the player had when we last looked. A new character's first values trigger nothing.</summary>
        public int? level, mythic_heroes, mythic_stars;
    }

    public sealed class Delivery : Offer
    {
        public override IapProductType Type => IapProductType.ShopChaoZhi_TimeGift;

        public override string Deliver(Player player, IapProductConfig product, int gift_id)
        {
            // The product must be the one in the gift's row, or a purchase of one product could
            // deliver the gift of another.
            if (ShopChaoZhiGiftConfigCategory.Instance.Get(gift_id) is not { } row || row.iap_id != product.id) throw NotOnSale();
            var offer = Running(player).Find(offer => offer.gift_id == gift_id) ?? throw NotOnSale();
            // The offer is the object held in State, not a copy. An end time of 0 takes it out of
            // Running, which allows no second purchase and frees its place, while appear_time
            // still blocks the gift for today.
            offer.disppear_time = 0;
            Purchases.Count(player.Get<Purchases>().time_gifts, gift_id);
            player.Grant(ReasonId.SHOP_CHAOZHI_TIME_GIFT_BUY, row.rewards);
            return $"{gift_id}";
        }
    }

    [Endpoint(ServerCommon.SERVER_API_SHOP_CHAOZHI_GET_ALL)]
    public static MsgShopChaoZhi GetAll(Player player) =>
        new() { items = Running(player), gift_info = IdCounts.Write(player.Get<Purchases>().time_gifts) };

    /// <summary>Offers the gifts that wait for this event.</summary>
    /// <param name="room">The room's row, for battles and records.</param>
    /// <param name="from">The best wave or the level before.</param>
    /// <param name="to">The same now.</param>
    public static void Trigger(Player player, GiftTriggerType type, int room = 0, int from = 0, int to = 0)
    {
        var push = new MsgShopChaoZhiGiftItemList { trigger_type = (int)type };
        foreach (var row in ShopChaoZhiGiftConfigCategory.Instance.GetAll().Values)
        {
            // Ranges leave out the old value and include the new one: going from level 9 to 12
            // meets rows for 10, 11 and 12, but not 9. Triggers without a case of their own need
            // only the right type, and a row without a trigger is never met.
            var is_met = row.trigger?.type == type && row.trigger switch
            {
                GiftTriggerParam_Battle battle => battle.room_cfg_id == room,
                GiftTriggerParam_BattleRecord record => record.room_cfg_id == room && from < record.wave && record.wave <= to,
                GiftTriggerParam_LevelUp up => from < up.level && up.level <= to,
                _ => true,
            };
            // This is asked again for each row, after earlier rows have stored their offers, so
            // the limit and the one-per-group rule also hold among gifts from the same event.
            // Earlier rows win.
            if (!is_met || !CanOffer(player, row)) continue;
            var end = player.Now + row.trigger_hour * Clock.Hour;
            var offer = new MsgShopChaoZhiGiftItem { gift_id = row.gift_id, appear_time = player.Now, disppear_time = end };
            player.Get<State>().offers[row.gift_id] = offer;
            push.pop_list.Add(offer);
        }
        if (push.pop_list.Count > 0) player.Push(ProcDefination.TriggerTimeGift, push);
    }

    public override void OnDeed(Player player, MissionConditionType deed, long amount, int sub_key)
    {
        if (deed == MissionConditionType.ArtifactStarUp) Trigger(player, GiftTriggerType.ArtifactUp);
    }

    /// <summary>
    /// Comparing once before a save catches a change whatever caused it. The profile comes first
    /// because the method returns early when the heroes are unchanged.
    /// </summary>
    public override void BeforeSave(Player player)
    {
        if (player.Changed<Profile>()) Follow(player, GiftTriggerType.UserUp, ref player.Get<State>().level, player.Profile.level);
        if (!player.Changed<HeroCollection>()) return;
        var mythic = player.Get<HeroCollection>().heroes.Values
            .Where(hero => HeroConfigCategory.Instance.Get(hero.config_id)?.rare == UnitRare.Mythic).ToList();
        Follow(player, GiftTriggerType.MythicHero, ref player.Get<State>().mythic_heroes, mythic.Count);
        // The sum covers all mythic heroes, so a new one that arrives with stars raises this value
        // as well as the count.
        Follow(player, GiftTriggerType.MythicHeroUp, ref player.Get<State>().mythic_stars, mythic.Sum(hero => hero.star));
    }

    /// <summary>
    /// A comparison with null is false, so the first look only records the value. After that, 5 to
    /// 7 triggers with that range, while 7 to 6 triggers nothing but lowers the mark, so that a
    /// return to 7 triggers again.
    /// </summary>
    private static void Follow(Player player, GiftTriggerType type, ref int? last, int now)
    {
        if (last < now) Trigger(player, type, from: last.Value, to: now);
        last = now;
    }

    private static bool CanOffer(Player player, ShopChaoZhiGiftConfig row)
    {
        var running = Running(player);
        // A gift that was never offered gives null here, which compares as false. The limit below
        // works alike: without a config row there is none.
        var fired_today = player.Get<State>().offers.GetValueOrDefault(row.gift_id)?.appear_time >= player.Clock.Today;
        var is_full = running.Count >= ShopChaoZhiConfigCategory.Instance.GetAll().Values.FirstOrDefault()?.max_exist;
        // The group rule also covers the gift itself: an offer from yesterday that still runs no
        // longer counts as fired today, but its own group blocks a second one.
        return !fired_today && !is_full
            && running.All(offer => ShopChaoZhiGiftConfigCategory.Instance.Get(offer.gift_id)?.group != row.group);
    }

    private static List<MsgShopChaoZhiGiftItem> Running(Player player) =>
        [.. player.Get<State>().offers.Values.Where(offer => player.Now < offer.disppear_time)];
}
