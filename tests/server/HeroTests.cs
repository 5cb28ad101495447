/*
 * Raises, buys and dresses heroes through their endpoints, then reads the stored hero and the
 * balances to see what a call really changed. Raise and Me.Set put the player just at or just
 * below a limit, and the local functions in the tests turn one request into a result code. Several
 * assertions list such calls in an array or a tuple; C# evaluates these from left to right, so
 * their order is the order of the requests.
 */
using Xunit;
using static Zanpari.Model.ServerCommon;

namespace Zanpari.Server.Tests;

/// <summary>Unlocking, raising and dressing heroes. A refusal that <c>Try</c> returns has changed nothing.</summary>
public sealed class HeroTests : ServerRules
{
    /// <summary>
    /// Crackle and Fenix are used without being granted, so the test account has to own them from
    /// the start. Puffball and Bobo must be locked, and Racer must be a skin of Crackle.
    /// </summary>
    private const int Crackle = 3007, Fenix = 5016, Puffball = 5002, Bobo = 5009, Racer = 300701;

    /// <summary>
    /// Reads the server's own state instead of a reply. The hero must be owned, or the lookup
    /// fails.
    /// </summary>
    private MsgHero Stored(int hero) => Me.Get<HeroCollection>().heroes[hero];
    private string Hid(int hero) => Stored(hero).hid;

    /// <summary>
    /// Writes star and level directly, past price and cap, so a test can start from a state that
    /// would take many purchases.
    /// </summary>
    private void Raise(int hero, int star, int level) => Me.Edit(player =>
    {
        var stored = player.Get<HeroCollection>().heroes[hero];
        stored.star = star;
        stored.level = level;
    });

    // A level of a rare hero costs 150 coins for each that it has; the tenth three break stones as well.
    [Theory]
    [InlineData(0, 1, 3, 1000, 0, 4, 100)]
    [InlineData(0, 1, 5, 500, 0, 3, 50)]
    [InlineData(0, 9, int.MaxValue, 9000, 9, 10, 7650)]
    [InlineData(1, 9, 3, 9000, 2, 10, 7650)]
    [InlineData(1, 10, 1, 9000, 3, 11, 7500)]
    public void Levels_rise_as_far_as_they_are_paid_and_allowed(
        int star, int level, int level_add, long coins, long stones, int reached, long left)
    {
        // From level 1 three levels cost 150 + 300 + 450 = 900 of 1000 coins; with 500 only two
        // are paid and 50 stay. From level 9 one level costs 1350. After it the cap stops the hero
        // without a star, and the missing third stone stops the one with a star.
        Raise(Crackle, star, level);
        Me.Set(Coins(coins));
        Me.Set(new ThingGoodsParam(10006, stones));
        Assert.Equal(reached, Me.Post<MsgHero>(SERVER_API_HERO_LEVEL_UP, new { hid = Hid(Crackle), level_add }).level);
        Assert.Equal((reached, left), (Stored(Crackle).level, Me.Count(MoneyType.Coin)));
        // The stones go only when level 10 is passed, and then exactly three of them.
        Assert.Equal(reached > 10 ? 0 : stones, Me.Count(new ThingGoodsParam(10006, 0)));
        // The counter grows by the levels gained, not by the number of requests or the levels
        // asked for.
        Assert.Equal(reached - level, Me.Read(player => Counters.Value(player, MissionCondition.HeroLevelUp_Main)));
    }

    /// <summary>
    /// In order: one coin short, the cap without a star, no stones for the tenth level, and the cap
    /// at the highest star.
    /// </summary>
    [Theory, InlineData(0, 1, 149), InlineData(0, 10, 99_999), InlineData(1, 10, 99_999), InlineData(12, 60, 99_999)]
    public void No_level_is_sold_beyond_the_cap_or_on_credit(int star, int level, long coins)
    {
        Raise(Crackle, star, level);
        Me.Set(Coins(coins));
        // The reasons differ from row to row, so any refusal will do.
        Assert.NotEqual(ResultCode.Success, Me.Try(SERVER_API_HERO_LEVEL_UP, new { hid = Hid(Crackle), level_add = 1 }));
    }

    [Theory, InlineData(Crackle, 2, 1500), InlineData(Fenix, 10, 2500)]
    public void A_star_takes_coins_and_spare_copies_or_fragments(int hero, long count, long coins)
    {
        // Fenix takes fragments where Crackle takes spare copies. A count of 0 serves below to
        // look up the balance of either.
        ThingParam Material(long count) => hero == Fenix ? new ThingHeroDebrisParam(hero, count) : new ThingHeroParam(hero, count);
        ResultCode StarUp() => Me.Try(SERVER_API_HERO_STAR_UP, new { hid = Hid(hero) });

        Me.Set(Coins(coins));
        // First the material is one short, then the coins are. The final call has exactly the
        // price, so it would fail if a refusal had kept anything.
        Me.Give(Material(count - 1));
        Assert.NotEqual(ResultCode.Success, StarUp());
        Me.Set(Coins(coins - 1));
        Me.Give(Material(1));
        Assert.Equal(ResultCode.GoodsNotEnough, StarUp());
        Me.Give(Coins(1));
        Assert.Equal(ResultCode.Success, StarUp());
        Assert.Equal((1, 0, 0), (Stored(hero).star, Me.Count(Material(0)), Me.Count(MoneyType.Coin)));

        // Twelve is the last star; material and coins are plentiful, so only the limit can refuse.
        Raise(hero, star: 12, level: 1);
        Me.Give(Material(999), Coins(999_999));
        Assert.Equal(ResultCode.Reject, StarUp());
    }

    [Fact]
    public void A_hero_is_bought_once_its_chapter_or_day_has_come()
    {
        ResultCode Buy(int cfg_id) => Me.Try(SERVER_API_HERO_UNLOCK, new { cfg_id });

        // Enough for the two purchases that succeed, but not for the last one, which must fail for
        // want of money.
        Me.Set(Gold(4499));
        Me.PassChapters(1);
        Assert.Equal(ResultCode.Reject, Buy(Puffball));
        Me.PassChapters(2);
        // The second purchase is refused because the first has just made the hero owned; 5115 is
        // not for sale here.
        Assert.Equal([ResultCode.Success, ResultCode.Reject, ResultCode.InvalidParam], [Buy(Puffball), Buy(Puffball), Buy(5115)]);
        // Five days are one too few for Bobo; the sixth opens the purchase.
        Server.Skip(days: 5);
        Me.Post(SERVER_API_HERO_GET_LIST);
        Assert.Equal(ResultCode.Reject, Buy(Bobo));
        Server.Skip(days: 1);
        Me.Post(SERVER_API_HERO_GET_LIST);
        Assert.Equal([ResultCode.Success, ResultCode.MoneyNotEnough], [Buy(Bobo), Buy(5011)]);
    }

    [Fact]
    public void Fragments_unlock_a_locked_hero_and_further_copies_become_fragments()
    {
        Me.Give(new ThingHeroDebrisParam(Bobo, 49));
        Assert.Equal(ResultCode.HERO_DEBRIS_NOT_ENOUGH, Me.Try(SERVER_API_HERO_DEBRIS_UNLOCK, new { cfg_id = Bobo }));
        // Together with the 49 from before this makes 100, more than the unlocking takes. The 90
        // at the end are what it left over plus what the two further copies turned into.
        Me.Give(new ThingHeroDebrisParam(Bobo, 51));
        Me.Post(SERVER_API_HERO_DEBRIS_UNLOCK, new { cfg_id = Bobo });
        Assert.Equal(ResultCode.Reject, Me.Try(SERVER_API_HERO_DEBRIS_UNLOCK, new { cfg_id = Bobo }));
        Me.Give(new ThingHeroParam(Bobo, 2));
        Assert.Equal((0, 90), (Stored(Bobo).count, Me.Count(new ThingHeroDebrisParam(Bobo, 0))));
    }

    [Fact]
    public void Stones_become_fragments_of_an_owned_mythic_hero_only()
    {
        // The config id and the owned hero are passed apart, so a request can name two that do not
        // match.
        ResultCode Exchange(int cfg_id, int hero, int count) =>
            Me.Try(SERVER_API_USER_HERO_DEBRIS_EXCHANGE, new { cfg_id, hid = Hid(hero), count });

        Me.Set(new ThingMoneyParam(MoneyType.MythicStone, 10));
        // In order: a hero that is not mythic, a hero that differs from the hid, a count of zero,
        // and one more than the 10 stones held.
        Assert.Equal(
            [ResultCode.InvalidParam, ResultCode.InvalidParam, ResultCode.InvalidParam, ResultCode.GoodsNotEnough],
            [Exchange(Crackle, Crackle, 1), Exchange(Bobo, Fenix, 1), Exchange(Fenix, Fenix, 0), Exchange(Fenix, Fenix, 11)]);
        Assert.Equal(ResultCode.Success, Exchange(Fenix, Fenix, 7));
        // One stone gives one fragment: 7 of the 10 are spent.
        Assert.Equal((3, 7), (Me.Count(MoneyType.MythicStone), Me.Count(new ThingHeroDebrisParam(Fenix, 0))));
    }

    [Fact]
    public void Only_the_owner_dresses_a_hero_and_only_in_its_own_skins()
    {
        ResultCode Wear(int hero, int skin) => Me.Try(SERVER_API_HERO_WEAR_SKIN, new { hid = Hid(hero), skin });

        Assert.Equal(ResultCode.Reject, Wear(Crackle, Racer));
        Me.Give(new ThingHeroSkinParam(Racer));
        Assert.Equal([ResultCode.InvalidParam, ResultCode.Success], [Wear(Fenix, Racer), Wear(Crackle, Racer)]);
        // Skin 0 needs no ownership, so this refusal can only be due to the hero belonging to
        // someone else.
        Assert.Equal(ResultCode.InvalidParam, Server.SignIn("other").Try(SERVER_API_HERO_WEAR_SKIN, new { hid = Hid(Crackle), skin = 0 }));
        Assert.Equal(Racer, Stored(Crackle).skin);
        // Skin 0 takes the skin off. The stored value is read after the call because it stands
        // second in the tuple.
        Assert.Equal((ResultCode.Success, 0), (Wear(Crackle, 0), Stored(Crackle).skin));
    }

    [Fact]
    public void A_full_list_of_favourites_can_only_shrink()
    {
        // Takes one hero more than the list holds, so the account must own at least that many. The
        // loop fills the list with the others and leaves hids[0] outside.
        var hids = Me.Get<HeroCollection>().heroes.Values.Select(hero => hero.hid)
            .Take(GlobalConfigCategory.Single.hero_collect_max + 1).ToList();
        foreach (var hid in hids[1..]) Me.Post(SERVER_API_HERO_COLLECT, new { hid });
        Assert.Equal(ResultCode.Reject, Me.Try(SERVER_API_HERO_COLLECT, new { hid = hids[0] }));
        // The same endpoint adds and removes: a hero already listed is taken off, and the freed
        // place then admits the one refused before.
        Assert.False(Me.Post<MsgHero>(SERVER_API_HERO_COLLECT, new { hid = hids[1] }).collect);
        Assert.True(Me.Post<MsgHero>(SERVER_API_HERO_COLLECT, new { hid = hids[0] }).collect);
    }

    [Fact]
    public void A_fetters_award_needs_all_its_heroes_and_comes_once()
    {
        ResultCode Claim() => Me.Try(SERVER_API_USER_HERO_FETTER_GET_AWARD, new { cfg_id = 1 });

        // Starts from zero so that the 100 at the end is the award alone.
        Me.Set(Gold(0));
        // Hero 5011 is the one still missing from the set; granting it is enough for the claim.
        Assert.Equal(ResultCode.Reject, Claim());
        Me.Give(new ThingHeroParam(5011, 1));
        Assert.Equal([ResultCode.Success, ResultCode.HERO_FETTER_AWARD_IS_GET], [Claim(), Claim()]);
        Assert.Equal(100, Me.Count(MoneyType.Gold));
        Assert.Equal([1], Me.Post<MsgHeroFetterAwardList>(SERVER_API_USER_HERO_FETTER_GET_ALL).fetter_award_list);
    }
}
