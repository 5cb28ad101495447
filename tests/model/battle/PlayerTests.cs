/*
 * Checks what a player can do in a battle: summon, merge, sell, enhance, gamble, pick cards and
 * send phrases, with the price, the limits and the refusals of each. Tests set the money directly,
 * place heroes for nothing with AddHero, and then either call the player's method or send a
 * command through Execute, which also runs a frame. Gambles and phrases take effect in later
 * frames, so those tests tick on before they look. StartQuiet with Owning begins again with an
 * account that lacks certain heroes. Events are read from Heard, which listens from the start of
 * each test.
 */
using Xunit;
using Zanpari.EventType;

namespace Zanpari.Model.Tests;

public sealed class PlayerTests : PlayerWorld
{
    private static int[] Recipe => HeroConfigCategory.Instance.Get(Mythic)!.compose;

    [Fact]
    public void Each_summon_costs_more_and_a_refused_one_still_draws()
    {
        // The first summon costs summon_cost_init and the second summon_cost_increase more, so
        // this pays for exactly two.
        SetMoney(2 * Room.summon_cost_init + Room.summon_cost_increase);
        Assert.NotNull(Me.SummonHero());
        Assert.NotNull(Me.SummonHero());
        var draws = Room.random.draws;
        Assert.Null(Me.SummonHero());
        // The refused summon takes two numbers from the room's random sequence. Refusing before
        // the draws would shift each random result that follows.
        Assert.Equal((0f, 2, draws + 2), (Coins, Me.GetHeroCount(), Room.random.draws));
    }

    [Fact]
    public void A_summon_needs_an_empty_cell_and_fewer_heroes_than_the_limit()
    {
        // The hero limit is not reached here, so it is the lack of an empty cell alone that
        // refuses.
        FillCells(Common);
        Assert.False(Me.ReachMaxHeroCount() || Me.SummonHero_Enable());

        StartQuiet();
        // Heroes of one kind stack and leave cells free, so from here on only the limit can
        // refuse.
        AddHeroes(Common, Me.hero_count_max - 1);
        Assert.True(Me.SummonHero_Enable());
        AddHero(Common);
        Assert.False(Me.SummonHero_Enable());
        Me.AddArtifactKey(ArtifactStoredKeyType.HeroCount, 1500);
        Assert.True(Me.SummonHero_Enable());
    }

    [Fact]
    public void Summon_levels_are_bought_one_by_one_and_bring_rarer_heroes()
    {
        var at_first = RareOnes();
        var levels = BattleSummonLevelConfigCategory.Instance.GetAll().Values;
        // A player begins at level 1, so its cost is left out. The 9999 coins that remain show
        // that the loop ended for want of a level, not of money.
        SetMoney(levels.Where(level => level.level > 1).Sum(level => level.level_up_cost) + 9999);
        while (Me.EnhanceSummon()) { }
        Assert.Equal((levels.Count, 9999f), (Me.summon_level, Coins));
        Assert.True(RareOnes() > 2 * at_first);

        // Coins are set anew and the hero is removed each time, so neither the rising price nor
        // the hero limit cuts the 500 summons short.
        static int RareOnes() => Enumerable.Range(0, 500).Count(_ =>
        {
            SetMoney(9999);
            var hero = Me.SummonHero()!;
            var rare = Rarity(hero) >= UnitRare.Rare;
            UnitFactory.Destroy(hero);
            return rare;
        });
    }

    [Fact]
    public void Three_of_a_kind_become_one_of_the_next_rarity_but_legends_do_not()
    {
        // Two of a kind share a cell, but a merge needs three.
        var cell = AddHeroes(Common, 2)[0].cell;
        Assert.Null(Me.MergeHero(cell));
        AddHero(Common);
        // MergeHero runs before the count is read, as a tuple is evaluated from left to right:
        // three heroes have become one.
        Assert.Equal((UnitRare.Uncommon, 1), (Rarity(Me.MergeHero(cell)!), Me.GetHeroCount()));
        Assert.Null(Me.MergeHero(AddHeroes(HeroId(UnitRare.Legend), 3)[0].cell));
    }

    [Fact]
    public void A_merge_that_has_nothing_to_give_takes_nothing()
    {
        // The account owns no hero of the next rarity, so the merge finds no result. It has to
        // find that out before it removes the three.
        StartQuiet(me: Owning(Common));
        Assert.Null(Me.MergeHero(AddHeroes(Common, 3)[0].cell));
        Assert.Equal(3, Me.GetHeroCount());
        Assert.Single(TakeErrors());
    }

    [Fact]
    public void A_sale_pays_a_fifth_of_a_summon_and_the_stack_fills_up_again()
    {
        // Three fill one cell and the fourth stands on another. When the first is sold, the fourth
        // moves over to close the gap.
        var heroes = AddHeroes(Common, 4);
        SetMoney(0);
        Execute(Me, new SellCommand { unit_idx = heroes[0].idx });
        Assert.Equal(Room.summon_cost_init / 5f, Coins);
        Assert.Equal(heroes[1].cell, heroes[3].cell);
        Assert.False(Me.SellHero_Enable(AddHero(Mythic).idx));
    }

    [Fact]
    public void A_price_in_fifths_of_a_summon_has_to_be_there()
    {
        SetMoney(Room.summon_cost_init / 5f - 1);
        // The price comes from summon_cost_init, not from the 0 passed in; one coin less than a
        // fifth is refused.
        Assert.False(Me.IsMoneyEnough(new InGameSummon2CoinParam(0)));
        SetMoney(Room.summon_cost_init / 5f);
        Assert.True(Me.IsMoneyEnough(new InGameSummon2CoinParam(0)));
    }

    [Fact]
    public void A_mythic_hero_is_announced_and_made_from_the_emptiest_cells()
    {
        // Three stand on one cell and the fourth alone on another, which makes that one the first
        // to be used.
        var spare = AddHeroes(Recipe[^1], 4);
        Assert.InRange(Me.GetMergeProgress(Mythic), 1, 33);
        Assert.Null(Me.MythicMergeHero(Mythic));
        foreach (var material in Recipe[..^1]) AddHero(material);
        Assert.Contains(new MythicHeroMerge(true, Mythic), Heard.All);

        Assert.Equal(Mythic, Me.MythicMergeHero(Mythic)!.config_id);
        Assert.Equal([false, false, false, true], spare.Select(hero => hero.IsDisposed));
        // Three spare heroes and the new mythic one.
        Assert.Equal(4, Me.GetHeroCount());
        Assert.Empty(Me.GetMergeEnableTarget());
    }

    [Fact]
    public void A_mythic_merge_eats_nothing_when_the_hero_is_not_owned_or_will_have_no_cell()
    {
        // The account owns each material but not the mythic hero itself.
        StartQuiet(me: Owning(Recipe));
        foreach (var material in Recipe) AddHero(material);
        Assert.Null(Me.MythicMergeHero(Mythic));
        Assert.Equal(Recipe.Length, Me.GetHeroCount());

        StartQuiet();
        // With two of each material, taking one of each would empty no cell, and FillCells has
        // used up the rest. Once one pair is down to a single hero, using it frees the cell that
        // the result needs.
        var pairs = Recipe.Select(material => AddHeroes(material, 2)).ToArray();
        FillCells(Common);
        Assert.Null(Me.MythicMergeHero(Mythic));
        UnitFactory.Destroy(pairs[0][0]);
        Assert.NotNull(Me.MythicMergeHero(Mythic));
    }

    [Fact]
    public void An_enhancement_replaces_the_last_and_reaches_later_heroes_of_its_class_only()
    {
        var early = AddHero(Common);
        var rare = AddHero(HeroId(UnitRare.Rare));
        var partners = AddHero(Common, Partner);
        var rows = BattleEnhanceConfigCategory.Instance.GetByType(EnhanceType.Normal);
        // The cost in a row pays for the step to the next row, so these two costs lead from
        // rows[0] to rows[2]. The third try then fails for lack of money.
        SetMoney(rows[0].cost.count + rows[1].cost.count);
        Assert.True(Me.Enhance(EnhanceType.Normal));
        var between = AddHero(HeroId(UnitRare.Uncommon));
        Assert.True(Me.Enhance(EnhanceType.Normal));
        Assert.False(Me.Enhance(EnhanceType.Normal));
        // The value is that of rows[2] alone, not a sum of steps. It also reaches the uncommon
        // hero and the one who comes last, but not the rare hero or the partner's.
        Assert.Equal(
            [rows[2].value, rows[2].value, rows[2].value, 0, 0],
            new[] { early, between, AddHero(Common), rare, partners }.Select(hero => hero.numeric[rows[2].numeric_type]));

        SetMoney(1e6f);
        while (Me.Enhance(EnhanceType.Normal)) { }
        Assert.Equal(rows[^1].value, early.numeric[rows[^1].numeric_type]);
    }

    /// <summary>
    /// Both rates are in thousandths: a sure win, a sure loss with nothing, and a sure loss with a
    /// consolation one rarity lower.
    /// </summary>
    [Theory]
    [InlineData(1000, 0, UnitRare.Rare)]
    [InlineData(0, 0, UnitRare.None)]
    [InlineData(0, 1000, UnitRare.Uncommon)]
    public void A_gamble_brings_its_hero_or_a_consolation_after_twenty_frames(int rate, int consolation, UnitRare comes)
    {
        Me.gamble_rate[UnitRare.Rare] = rate;
        Me.AddArtifactKey(ArtifactStoredKeyType.GambleBaodi, consolation);
        SetMoney(0, GambleConfigConfigCategory.Instance.Get(UnitRare.Rare)!.cost.count);
        Execute(Me, new GambleCommand { rare = UnitRare.Rare });
        // Execute has run one frame, so this makes 19, and the single Tick below is the twentieth.
        // The price is gone from the start.
        Tick(18);
        Assert.Equal((0, 0f), (Me.GetHeroCount(), Chips));
        Tick();
        Assert.Equal(comes, Me.GetHeroCount() == 0 ? UnitRare.None : Rarity(Units.all_heroes.First()));
        // A consolation hero does not turn the gamble into a success.
        Assert.Equal(rate > 0, Assert.Single(Heard.Of<GambleStatistic>()).success);
    }

    [Fact]
    public void Nobody_pays_for_a_won_gamble_that_gives_nothing()
    {
        Me.gamble_rate[UnitRare.Rare] = 1000;
        SetMoney(0, 5);
        Me.Gamble(UnitRare.Rare);
        // The cells are filled while the won gamble is still waiting, so its hero finds no place
        // and the price comes back.
        FillCells(Common);
        Tick(PlayerShareSystem.GambleFrames);
        Assert.Equal(5, Chips);

        // Here the account owns no rare hero, and the chips are already complete without a tick.
        StartQuiet(me: Owning(Common));
        SetMoney(0, 5);
        Me.Gamble(UnitRare.Rare);
        Assert.Equal(5, Chips);
    }

    [Fact]
    public void Gambles_in_quick_succession_stop_at_the_hero_limit()
    {
        Me.gamble_rate[UnitRare.Rare] = 1000;
        var price = GambleConfigConfigCategory.Instance.Get(UnitRare.Rare)!.cost.count;
        AddHeroes(Common, Me.hero_count_max - 2);
        SetMoney(0, 5 * price);
        for (var i = 0; i < 5; i++) Execute(Me, new GambleCommand { rare = UnitRare.Rare });
        Assert.Equal(0, Chips);
        Tick(PlayerShareSystem.GambleFrames);
        // Five are paid for at once, but there is room for two, so the other three prices are
        // returned.
        Assert.Equal((Me.hero_count_max, 3 * price), (Me.GetHeroCount(), Chips));
    }

    [Fact]
    public void Cards_show_different_heroes_and_one_of_them_is_free()
    {
        BattleCardType[] blue = [BattleCardType.Blue, BattleCardType.Blue, BattleCardType.Blue];
        Partner.GenHeroCardData(blue);
        Me.GenHeroCardData(blue);
        // Partner's cards raise no event here; the single one heard is for my own.
        var offered = Assert.Single(Heard.Of<HeroCardRewards>()).cards.Select(card => card.hero!.id).ToArray();
        Assert.Distinct(offered);

        SetMoney(0);
        // Valid indexes are 0 to 2. A refused index does not use up the choice, but a valid one
        // does, so card 0 is refused afterwards.
        Assert.False(Me.SelectCard(-1) || Me.SelectCard(3));
        Assert.True(Me.SelectCard(1));
        Assert.False(Me.SelectCard(0));
        Assert.Equal((offered[1], 0), (Units.all_heroes.First().config_id, Me.summon_times));
    }

    [Fact]
    public void A_card_tells_what_it_completes()
    {
        var last = Recipe[^1];
        BattleCardType[] types = [BattleCardType.Blue, BattleCardType.Blue, BattleCardType.GoldGamble];
        // Only one blue hero is owned, and cards do not repeat, so the second blue card has
        // nothing to show and is not valid.
        StartQuiet(me: Owning(last, Mythic));
        AddHeroes(last, 2);
        Me.GenHeroCardData(types);
        Assert.True(Me.hero_cards is [{ is_3_1_merge: true, is_mythic_merge: false }, { is_valid: false }, { gamble_rate: 0.25f }]);

        foreach (var material in Recipe[..^1]) AddHero(material);
        Me.GenHeroCardData(types);
        // The card would still be the third of its kind, but completing the mythic recipe takes
        // precedence over the merge of three.
        Assert.Equal((false, Mythic), (Me.hero_cards[0].is_3_1_merge, Me.hero_cards[0].mythic_merge_id));
    }

    [Fact]
    public void A_phrase_that_comes_too_soon_or_is_unknown_holds_up_no_other()
    {
        // Phrase 2 comes one time unit after phrase 1 and is dropped. The unknown 9999 starts no
        // new wait, so phrase 3 passes right behind it. My own phrase at 101 is not held up by the
        // partner's at 100.
        foreach (var (phrase, time) in new[] { (1, 100), (2, 101), (9999, 110), (3, 111) }) Room.AddChatMsg("partner", phrase, time);
        Room.AddChatMsg("me", 2, 101);
        Play(2);
        // The sort is stable: it keeps the order within each side and leaves the order between the
        // sides open.
        Assert.Equal([Said(false, 2), Said(true, 1), Said(true, 3)], Heard.Of<ShowChatMsg>().OrderBy(said => said.is_mirror));

        static ShowChatMsg Said(bool is_mirror, int phrase) => new(is_mirror, BattleChatConfigCategory.Instance.Get(phrase)!.content);
    }
}
