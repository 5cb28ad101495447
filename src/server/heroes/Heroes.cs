/*
 * Handles what a player does with single heroes: levels, stars, unlocking, favourites, skins and
 * fragments. The methods that work on an owned hero fetch it with Owned, check the rules, take the
 * payment, change the record in place and return it. Buy and Assemble go through Locked instead,
 * which lets through just those heroes that can still be unlocked. Checks come before payment, so
 * a refused request costs nothing.
 */
using static Zanpari.Model.ServerCommon;

namespace Zanpari.Server;

/// <summary>Unlocking, raising and dressing heroes.</summary>
public static class Heroes
{
    [Endpoint(SERVER_API_HERO_GET_LIST)]
    public static MsgHeroList List(Player player) => new() { list = [.. player.Get<HeroCollection>().heroes.Values] };

    /// <summary>Rises by as many of the asked levels as are allowed and can be paid, and refuses only if that is none.</summary>
    [Endpoint(SERVER_API_HERO_LEVEL_UP)]
    public static MsgHero LevelUp(Player player, string hid, [Range(1, int.MaxValue)] int level_add)
    {
        var hero = Owned(player, hid);
        var levels = HeroLevelConfigCategory.Instance;
        var rare = Rare(hero);
        var start = hero.level;
        // Both the rarity and the present stars limit the level; the lower limit wins. With 100
        // for the rarity and 40 for the stars, the hero stops at 40 until it gains a star.
        var cap = Math.Min(levels.GetRareMaxLevel(rare), HeroStarConfigCategory.Instance.Get(rare, hero.star)!.starup_max);
        if (hero.level >= cap) throw Refuse.Because("server/hero_level_cap");
        // The levels gained are compared, rather than start + level_add, which could overflow as
        // level_add may be as high as int.MaxValue.
        for (; hero.level < cap && hero.level - start < level_add; hero.level++)
        {
            var price = levels.Get(rare, hero.level)!.levelup_cost;
            // The first level skips this check, so that Pay refuses when not even one can be paid.
            // Later levels end the loop quietly: from level 10 with money for three, the hero
            // stops at 13 and the call succeeds.
            if (hero.level > start && price.Any(thing => player.Count(thing) < thing.GetCount())) break;
            player.Pay(price);
        }
        player.Report(MissionConditionType.HeroLevelUp, hero.level - start);
        return hero;
    }

    [Endpoint(SERVER_API_HERO_STAR_UP)]
    public static MsgHero StarUp(Player player, string hid)
    {
        var hero = Owned(player, hid);
        var step = HeroStarConfigCategory.Instance.Get(Rare(hero), hero.star)!;
        if (HeroStarConfigCategory.Instance.IsMax(step)) throw Refuse.Because("server/at_top");
        // Mythic heroes rise by their own fragments, other rarities by further copies of the same
        // hero.
        player.Pay(step.rare == UnitRare.Mythic
            ? new ThingHeroDebrisParam(hero.config_id, step.starup_self)
            : new ThingHeroParam(hero.config_id, step.starup_self));
        player.Pay(step.starup_money);
        hero.star++;
        player.Report(MissionConditionType.HeroStarUpgrade);
        return hero;
    }

    [Endpoint(SERVER_API_HERO_UNLOCK)]
    public static void Buy(Player player, int cfg_id)
    {
        var (row, unlock) = Locked(player, cfg_id);
        // The day and the chapter must both be reached; an unlock_chapter of 0 asks for no
        // chapter.
        var is_open = player.Day >= row.unlock_day
            && (row.unlock_chapter == 0 || player.Get<ChapterProgress>().IsPassed(row.unlock_chapter));
        // A rarity without a money price can't be bought, even when its conditions are met.
        if (!is_open || unlock.money == null) throw Refuse.Because("server/locked");
        player.Pay(unlock.money);
        player.Grant(ReasonId.HERO_UNLOCK, new ThingHeroParam(cfg_id, 1));
    }

    /// <summary>Fragments unlock a hero whatever its conditions.</summary>
    [Endpoint(SERVER_API_HERO_DEBRIS_UNLOCK)]
    public static void Assemble(Player player, int cfg_id)
    {
        // Locked runs while the argument is built, so a hidden or owned hero is refused before any
        // fragments are taken.
        player.Pay(new ThingHeroDebrisParam(cfg_id, Locked(player, cfg_id).Unlock.self));
        player.Grant(ReasonId.HERO_UNLOCK, new ThingHeroParam(cfg_id, 1));
    }

    [Endpoint(SERVER_API_HERO_COLLECT)]
    public static MsgHero FlipFavourite(Player player, string hid)
    {
        var hero = Owned(player, hid);
        var favourites = player.Get<HeroCollection>().heroes.Values.Count(other => other.collect);
        // The limit matters just for adding. With a maximum of 5, a fifth favourite is accepted
        // and a sixth refused, while removing one works even at the limit.
        if (!hero.collect && favourites >= GlobalConfigCategory.Single.hero_collect_max) throw Refuse.Because("server/favourites_full");
        hero.collect = !hero.collect;
        return hero;
    }

    [Endpoint(SERVER_API_HERO_NO_TIPS)]
    public static MsgHero FlipTips(Player player, string hid)
    {
        var hero = Owned(player, hid);
        hero.no_tips = !hero.no_tips;
        return hero;
    }

    /// <param name="skin">0 for the hero's own look.</param>
    [Endpoint(SERVER_API_HERO_WEAR_SKIN)]
    public static MsgHero Wear(Player player, string hid, int skin)
    {
        var hero = Owned(player, hid);
        // An unknown skin is refused here as well, since its missing hero_cid is null and never
        // equals the hero's.
        if (skin != 0 && HeroSkinConfigCategory.Instance.Get(skin)?.hero_cid != hero.config_id) throw Refuse.Invalid();
        if (skin != 0 && !player.Get<HeroCollection>().skins.Contains(skin)) throw Refuse.Because("server/locked");
        hero.skin = skin;
        return hero;
    }

    [Endpoint(SERVER_API_USER_HERO_DEBRIS_GET_ALL)]
    public static MsgUserHeroDebrisList Fragments(Player player)
    {
        var collection = player.Get<HeroCollection>();
        return new() { debris_list = [.. collection.debris.Keys.Select(collection.DebrisRecord)] };
    }

    /// <summary>A mythic stone for each fragment of an owned mythic hero.</summary>
    [Endpoint(SERVER_API_USER_HERO_DEBRIS_EXCHANGE)]
    public static MsgUserHeroDebrisExchange Exchange(Player player, int cfg_id, [Range(1, int.MaxValue)] int count, string hid)
    {
        var hero = Owned(player, hid);
        // The hid and the cfg_id must name the same hero, as the payment and the fragments go by
        // cfg_id alone.
        if (hero.config_id != cfg_id || Rare(hero) != UnitRare.Mythic) throw Refuse.Invalid();
        player.Pay(new ThingMoneyParam(MoneyType.MythicStone, count));
        player.Give(new ThingHeroDebrisParam(cfg_id, count));
        // Read after the exchange, so both records show the new amounts.
        return new()
        {
            msg_user_money = player.Get<Wallet>().Record(MoneyType.MythicStone),
            msg_user_hero_debris = player.Get<HeroCollection>().DebrisRecord(cfg_id),
            hid = hid,
        };
    }

    private static MsgHero Owned(Player player, string hid) => player.Get<HeroCollection>().ByHid(hid);

    /// <summary>
    /// Expects a hero whose row is still in the table; there is no fallback.
    /// </summary>
    private static UnitRare Rare(MsgHero hero) => HeroConfigCategory.Instance.Get(hero.config_id)!.rare;

    /// <summary>
    /// Refuses a hero that is unknown or hidden, already owned, or of a rarity without unlock
    /// terms. Returns the row for the conditions and the terms for the price.
    /// </summary>
    private static (HeroConfig Row, HeroUnlock Unlock) Locked(Player player, int cfg_id)
    {
        if (HeroConfigCategory.Instance.Get(cfg_id) is not { Hide: false } row) throw Refuse.Invalid();
        if (player.Get<HeroCollection>().heroes.ContainsKey(cfg_id)) throw Refuse.Because("server/hero_owned");
        return (row, HeroRareConfigCategory.Instance.Get(row.rare)?.unlock ?? throw Refuse.Because());
    }
}
