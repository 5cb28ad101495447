/*
 * Plays battles through their page as a player would, with taps, drags and held presses, and
 * compares what the page shows with the battle's model. Tests commonly begin with StartBattle, set
 * up coins and heroes with SetMoney and Place, and then act on the page by the names of its nodes.
 * Own, Battle, Waves and Page give access to the battle that is running, so a second battle within
 * a test comes only after the first has been left. Input and events often need time to show their
 * effect, which is why Play, Frame or Until stands between many actions and their checks. Where
 * waiting for the game would be slow or uncertain, an event is published or a field set by hand.
 */
using System.Numerics;
using Xunit;
using Zanpari.Engine;
using Zanpari.EventType;
using Zanpari.Framework;
using Zanpari.Model;

namespace Zanpari.View.Tests;

public sealed class BattlePageTests : BattleGame
{
    [BothLanguages]
    public void A_chapter_starts_and_heroes_are_summoned()
    {
        var page = StartBattle();
        Shot("start");
        Assert.Equal($"WAVE 1/{Waves.waves.Count}", TextOf(page, "Wave_Title"));
        // Coins come first and chips second. The amounts shown later are read from the model after
        // the twelve summons, so the test needs no knowledge of how the price develops.
        SetMoney(2000, 12);
        Summon(12);
        Play(12);
        Shot("fight");
        Assert.Equal($"12/{Own.hero_count_max}", TextOf(page, "text_hero_count"));
        // The cast cuts a fraction off, as the page has to: an amount of 12.9 is expected as 12.
        Assert.Equal($"{(int)Own.GetMoneyCount(InGameMoneyType.Coin)}", TextOf(page, "text_coin"));
        Assert.Equal($"{(int)Own.GetSummonPrice()}", TextOf(page, "text_summon_cost"));

        Tap(Place(AnyHero(UnitRare.Rare), 3));
        Shot("hero");
        Tap(page, "extra_menu_btn");
        Shot("menu");
        Tap(page, "close_menu");
        Summon();
        Tap(page, "Info_Btn");
        Assert.Equal(Battle.config.level_desc, TextOf(page, "Standalone_Desc"));
        // Using another button must close the open description. The two taps on Info_Btn that
        // follow then check that this button opens and closes it by itself.
        Summon();
        Assert.False(IsVisible(page, "Standalone_Desc"));
        Tap(page, "Info_Btn");
        Tap(page, "Info_Btn");
        Assert.False(IsVisible(page, "Standalone_Desc"));
    }

    [Fact]
    public void A_summon_is_refused_without_coins_or_room()
    {
        var page = StartBattle();
        var price = Own.GetSummonPrice();
        SetMoney(0);
        Summon();
        // One coin below the price is the closest case that must still be refused; zero coins was
        // tried just before. Neither attempt may put a hero on the field.
        SetMoney(price - 1);
        Summon();
        Assert.Equal(0, Own.GetHeroCount());
        Assert.Equal(new Color(1, 0, 0), page.text_summon_cost.Color);
        // The button fills up with the share of the price that is already there. At a price of 20,
        // for example, 19 coins give 19 / 20 = 0.95.
        Assert.Equal((price - 1) / price, page.summon_btn.Node.Get<Image>()!.FillAmount);

        SetMoney(price);
        Assert.Equal(Color.White, page.text_summon_cost.Color);
        // The coins now cover the price exactly, so only the full field can be the reason for the
        // next refusal. The feed must then hold that one line, which also means that the refusals
        // for lack of coins show none there.
        Place(AnyHero(UnitRare.Common), Own.hero_count_max);
        Summon();
        Assert.Equal(Own.hero_count_max, Own.GetHeroCount());
        Assert.Equal(["人口已满".Text()], Feed());
        Assert.True(IsVisible(page, "flag_hero_full"));
    }

    [Fact]
    public void The_summon_button_has_sounds_of_its_own_in_place_of_the_click()
    {
        var page = StartBattle();
        var heard = new List<string>();
        ((Silence)Loop.Backend.Speaker).Heard = heard.Add;
        Summon();
        Assert.Contains(heard, sound => sound.Contains(nameof(SoundType.ingame_summon_appear_vox)));
        Assert.DoesNotContain("event:/UI/click_btn", heard);
        Tap(page, "extra_menu_btn");
        Assert.Contains("event:/UI/click_btn", heard);
    }

    [Fact]
    public void Three_alike_are_merged_and_a_stack_is_sold_one_by_one()
    {
        var page = StartBattle();
        Tap(Place(AnyHero(UnitRare.Common), 3));
        // Three alike on a cell lift the mask from the merge button. The pair further down must
        // leave it on.
        Assert.False(IsVisible(page, "Merge_Btn_mask"));
        Tap(page, "Merge_Btn");
        Play(0.3);
        // Single proves that the three commons are gone and one hero has taken their place; its
        // rarity proves that it is one step higher.
        Assert.Equal(UnitRare.Uncommon, HeroConfigCategory.Instance.Get(Assert.Single<Unit>([.. Own.GetAllUnits()]).config_id)!.rare);
        Assert.False(page.menu.active_self);
        Assert.False(page.hero_detail.ActiveSelf());

        // Starting from zero makes the coins after the sale equal to the price of one hero. The
        // offer carries a plus sign, which is why one is put before the coin text for the
        // comparison.
        SetMoney(0);
        Tap(Place(AnyHero(UnitRare.Common), 2));
        Assert.True(IsVisible(page, "Merge_Btn_mask"));
        var offer = TextOf(page, "text_sell_price");
        Tap(page, "Sell_Btn");
        Play(0.3);
        Assert.Equal(offer, $"+{TextOf(page, "text_coin")}");
        Assert.Contains(offer, Feed()[^1]);
        // The menu stays open after the first sale, so no new tap on the cell is needed. Three
        // heroes stood on the field, the merged one and the pair; two sales leave the merged one,
        // and the menu closes with its emptied cell.
        Tap(page, "Sell_Btn");
        Play(0.3);
        Assert.Equal(1, Own.GetHeroCount());
        Assert.False(page.menu.active_self || page.hero_detail.ActiveSelf());
    }

    [Fact]
    public void A_drag_swaps_two_cells_and_a_long_press_is_still_a_tap()
    {
        var page = StartBattle();
        var common = AnyHero(UnitRare.Common);
        var rare = AnyHero(UnitRare.Rare);
        var (from, to) = (Place(common), Place(rare));
        Drag(from, to);
        Play(2);
        // Both cells are compared, since a hero that merely moved would satisfy one half. The drag
        // must not open the menu of the hero either.
        Assert.Equal((rare, common), (HeroOn(from), HeroOn(to)));
        Assert.False(IsVisible(page, "Btn_Root"));

        // Whoever looks at the hero that has come in its place goes on doing so when the other has arrived.
        Drag(from, to);
        Tap(from);
        Play(2);
        Assert.True(IsVisible(page, "Sell_Btn"));

        // Over a slow link both can be looked at before they change places. The menu and the details then go with the hero.
        foreach (var (before, after) in new[] { (from, to), (to, from) })
        {
            // Press, release and tap all go in together, before the swap has been carried out. The
            // first round taps the hero on from and expects the menu on to; the second goes the
            // other way, because the two heroes can be handled differently as source and target of
            // a drag.
            BeforeNextFrame(() =>
            {
                Drag(from, to);
                Tap(before);
            });
            Play(2);
            Assert.True(IsVisible(page, "Sell_Btn"));
            Assert.Equal((after, after), (page.menu.last_click_cell, page.hero_detail.last_cell));
        }

        // The pointer stays in place for 0.6 seconds. Without movement this must not be taken for
        // a drag, however long it lasts here, and has to open both menu and details.
        Hand.Press(PlaceOf(from));
        Play(0.6);
        Hand.Release();
        Play(0.2);
        Assert.True(IsVisible(page, "Sell_Btn") && page.hero_detail.ActiveSelf());
        Hand.Click(new Vector2(30, PlaceOf(from).Y));
        Frame();
        Assert.False(page.menu.active_self || page.hero_detail.ActiveSelf());
    }

    [Fact]
    public void A_quick_flick_off_the_field_is_a_tap_on_the_pressed_hero()
    {
        var page = StartBattle();
        var cell = Place(AnyHero(UnitRare.Common));
        Hand.Press(PlaceOf(cell));
        Frame();
        // No frame passes between the move and the release, so the page gets both at once. The
        // hero under the press counts, not the place of the release, which is near the left edge.
        Hand.Move(new Vector2(20, PlaceOf(cell).Y));
        Hand.Release();
        Frame();
        Assert.Equal(cell, page.menu.last_click_cell);
        Assert.Equal(cell, page.hero_detail.last_cell);
    }

    [Fact]
    public void A_drag_ends_on_the_last_own_cell_and_a_partners_hero_is_only_looked_at()
    {
        SignIn();
        var page = StartBattle(Adventure, with_partner: true);
        var common = AnyHero(UnitRare.Common);
        var (from, to) = (Place(common), Place(AnyHero(UnitRare.Rare)));
        var partner = Battle.players.Single(player => player.is_mirror);
        var legend = AnyHero(UnitRare.Legend);
        // The hero is created directly because Place fills the cells of the own side. Its cell
        // then belongs to the partner, whose heroes can be looked at but not sold, merged or
        // moved.
        var other = UnitFactory.CreateHero(new HeroInfo(legend, 1, 0, 1, false), partner, null, false)!;
        Tap(other.cell);
        Assert.Equal(HeroConfigCategory.Instance.Get(legend)!.name, TextOf(page, "txt_name"));
        Assert.False(IsVisible(page, "Sell_Btn") || IsVisible(page, "Merge_Btn") || IsVisible(page, "MoveInto_Btn"));
        // Skill icons are counted from zero, so this chooses the second. A choice other than the
        // first is needed to show below that the details keep it when the hero changes cells.
        Tap(page, "Skill_Icon", index: 1);
        HeroSwapperComponent.Instance.Swap(other.cell, partner.hero_cells[^1]);
        Play(2);
        Assert.Equal((other.cell, other.cell), (page.menu.last_click_cell, page.hero_detail.last_cell));
        Assert.Equal(1, page.hero_detail.cache_select_skill_idx);

        // The menu of a hero that stays doesn't blink.
        Tap(from);
        Play(1);
        HeroSwapperComponent.Instance.Swap(other.cell, partner.hero_cells[0]);
        // A normalized time of 1 or more means that the opening animation has run to its end. If
        // the partner's swap opened the own hero's menu anew, the time would fall below 1 in one
        // of these frames, so it is checked before each of them.
        for (var frames = 0; frames < 20; frames++, Frame(0.1)) Assert.True(page.menu.btn_root.Get<Animator>()!.NormalizedTime >= 1);

        Hand.Press(PlaceOf(from));
        // The pointer crosses an own cell first and is released over the partner's. The drag can't
        // end there, so the hero must land on the last own cell that was passed.
        foreach (var cell in new[] { to, other.cell })
        {
            Play(0.1);
            Hand.Move(PlaceOf(cell));
        }
        Play(0.1);
        Hand.Release();
        Play(2);
        Assert.Equal(common, HeroOn(to));
    }

    [Fact]
    public void A_double_tap_on_the_partner_opens_his_card_once()
    {
        SignIn();
        var partner = new PlayerInfo(Server.SignIn("partner").Uid, "Pip", 7, "0", HeroComponent.Instance.ToBattleDic(), is_ai: true);
        StartBattle(DungeonRoom, BattlePlayers.Own(), partner);
        // The answer takes 0.3 seconds and the second click comes after 0.15, while the first
        // request is still under way. Both would open a card if the page didn't hold the second
        // one back; the two seconds afterwards leave time for a late one to appear.
        Network.Latency = TimeSpan.FromMilliseconds(300);
        for (var tap = 0; tap < 2; tap++)
        {
            Hand.Click(RoomKeeper.Instance.data._mirror_btn.Node);
            Play(0.15);
        }
        Play(2);
        Assert.Single(All<UIPlayerDetailWindow>());
    }

    [Fact]
    public void A_tutorial_accepts_only_its_own_drag_and_forbids_selling()
    {
        var page = StartBattle();
        var common = AnyHero(UnitRare.Common);
        var from = Place(common);
        var wanted = Place(AnyHero(UnitRare.Uncommon));
        var other = Place(AnyHero(UnitRare.Rare));
        Battle.AddComponent<TutorialMark>();
        // These two cells name the one drag that the lesson accepts. They have to be set before
        // the first drag, which goes to another cell and must leave both the hero and
        // tutorial_send as they were.
        page.tutorial_down_cell = from;
        page.tutorial_move_cell = wanted;
        Drag(from, other);
        Play(2);
        Assert.Equal((false, common), (page.tutorial_send, HeroOn(from)));
        Drag(from, wanted);
        Play(2);
        Assert.Equal((true, common), (page.tutorial_send, HeroOn(wanted)));
        Tap(wanted);
        // The visible merge button shows that the menu is open, so the missing sell button is not
        // just part of a closed menu.
        Assert.Equal((true, false), (IsVisible(page, "Merge_Btn"), IsVisible(page, "Sell_Btn")));
    }

    [Fact]
    public void The_details_of_a_new_hero_lock_only_the_skills_that_more_stars_bring()
    {
        var page = StartBattle();
        // A hero without skills in from_star would have nothing to lock, and the check of the last
        // slot would fail for the wrong reason.
        var hero = Own.owned_hero.Values.First(hero =>
            HeroConfigCategory.Instance.Get(hero.id)!.GetAllDisplaySkillId(hero.hero_star).from_star.Count > 0);
        Assert.Equal(0, hero.hero_star);
        Tap(Place(hero.id));
        Play(0.2);
        var is_locked = Rows<UISkillSlotTpl>(page).Select(slot => slot.lock_node.Active).ToList();
        // The slots are read in the order of their rows: the first skill must be open from the
        // start, and the last one waits for stars.
        Assert.False(is_locked[0]);
        Assert.True(is_locked[^1]);
    }

    [Fact]
    public void The_details_show_as_many_heroes_as_the_cell_holds()
    {
        var page = StartBattle(DungeonRoom, with_partner: true);
        Tap(Place(AnyHero(UnitRare.Common), 3));
        Assert.Equal(3, Shown());
        Tap(page, "Sell_Btn");
        Play(0.3);
        Assert.Equal(2, Shown());
        // The room has a dungeon, so heroes can leave a cell in two ways. Selling takes the count
        // from 3 to 2, moving in takes it from 2 to 1, and the icons must follow both.
        Tap(page, "MoveInto_Btn");
        Play(0.3);
        Assert.Equal(1, Shown());

        int Shown() => page.hero_detail.icons.Count(icon => icon.Node.Active);
    }

    [BothLanguages]
    public void The_details_keep_the_chosen_skill_when_the_hero_is_enhanced()
    {
        var page = StartBattle();
        var cell = Place(AnyHero(UnitRare.Mythic));
        Tap(cell);
        var first = TextOf(page, "txt_skill_name");
        Tap(page, "Skill_Icon", index: 1);
        var second = TextOf(page, "txt_skill_name");
        Assert.NotEqual(first, second);
        Shot("mythic");

        // The list of enhanced units is empty, yet the page may refresh on the event. A refresh
        // has to keep the second skill, while a new tap on the cell goes back to the first.
        EventSystem.Instance.PublishSync(new EnhanceUnits([]));
        Play(0.2);
        Assert.Equal(second, TextOf(page, "txt_skill_name"));
        Tap(cell);
        Assert.Equal(first, TextOf(page, "txt_skill_name"));
    }

    [BothLanguages]
    public void The_alert_comes_with_the_monsters_and_goes_with_them()
    {
        SignIn();
        var page = StartBattle(Adventure, with_partner: true);
        SetMoney(2000);
        Summon(14);
        Play(15);
        Assert.False(IsVisible(page, "Pause_Btn"));
        // The limit itself already sets off the alert, and one monster fewer ends it. The event is
        // published by hand, so the battle needn't really fill up with monsters; the text sets the
        // count against the maximum, not against the limit of the alert.
        EventSystem.Instance.PublishSync(new MonsterCountChange(Battle.monster_alert_count));
        Frame();
        Assert.True(IsVisible(page, "RedAlert_Img"));
        Assert.Equal($"{Battle.monster_alert_count}/{Battle.max_monster_count}", TextOf(page, "Monster_Count"));
        SavePicture($"UIBattlePage-alert-{Say("zh", "en")}");
        EventSystem.Instance.PublishSync(new MonsterCountChange(Battle.monster_alert_count - 1));
        Frame();
        Assert.False(IsVisible(page, "RedAlert_Img"));
        Shot("partner");
    }

    [BothLanguages]
    public void A_long_name_and_every_bond_find_room()
    {
        SignIn();
        var name = Say("没睡醒的小蘑菇3", "MoonlitMushroom");
        var player = new PlayerInfo("me", name, 99, "0", HeroComponent.Instance.ToBattleDic(), is_vip: true, is_vvip: true);
        var partner = new PlayerInfo("ai", name, 99, "0", HeroComponent.Instance.ToBattleDic(), is_ai: true, is_vip: true, is_vvip: true);
        // The two rounds cover both layouts: alone in a chapter, and with a partner in a dungeon
        // room, where his button takes up space too.
        foreach (var (room, mirror) in new[] { (FirstChapter + 7, null), (DungeonRoom, partner) })
        {
            Finish(UIUtils.StartBattle(player, mirror, room, "test", 1, OfflineBattleAdapter.Instance, "offline", direct_open: true));
            foreach (var fetter in FetterBattleConfigCategory.Instance.GetAll().Values) Place(fetter.hero_ids[^1]);
            foreach (var id in (int[])[5016, 5011, 5015]) Place(id);
            // FindIndex counts from zero and SkipToWave from one, so a boss at index 9 means wave
            // 10.
            SkipToWave(Waves.waves.ToList().FindIndex(wave => wave.is_boss) + 1);
            Play(7);
            SavePicture($"Crowded-{(mirror == null ? "alone" : "together")}-{Say("zh", "en")}");
            var frame = Settle();
            var map = RoomKeeper.Instance.data;
            // The two checks together keep the plate within 0 and 720 across. The first also
            // demands that its left edge isn't beyond its right one.
            Assert.InRange(Seen(map._player_plate).Min.X, 0, Seen(map._player_plate).Max.X);
            Assert.InRange(Seen(map._player_plate).Max.X, 0, 720);
            Box[] bonds = [.. Rows<UIBattleFetterIconTpl>(Page).Select(bond => Seen(bond.icon_img.Node))];
            Box[] others = [Seen(Find(Page, "Wave_Title").Parent!.Parent!), .. mirror == null ? [] : new[] { Seen(map._mirror_btn.Node) }];
            // The number has to be right before the overlaps are looked at: an icon that is
            // missing could not overlap with anything, and the next check would pass.
            Assert.Equal(FetterBattleConfigCategory.Instance.GetAll().Count, bonds.Length);
            Assert.DoesNotContain(bonds, bond => others.Any(other => other.Overlaps(bond)));
            Leave();

            // First throws if the node isn't among the things drawn, so a plate or icon that has
            // vanished fails the test as well.
            Box Seen(Node node) => frame.First(drawn => drawn.Graphic.Node == node).Place.Around(node.Rect);
        }
    }

    [Fact]
    public void The_feed_keeps_five_lines_and_reads_no_tags_in_names()
    {
        var page = StartBattle();
        for (var line = 1; line <= 6; line++) page.msg_panel.Show($"{line}");
        // Six lines are handed over at once, but only the first is there immediately; the others
        // wait and follow one after another. After 3.5 seconds the sixth has come and the first
        // has made room, which leaves five.
        Assert.Equal(["1"], Feed());
        Play(3.5);
        Assert.Equal(["2", "3", "4", "5", "6"], Feed());

        Leave();
        var tagged = new PlayerInfo("me", "<color=red>Eve", 1, "0", HeroComponent.Instance.ToBattleDic());
        Finish(UIUtils.StartBattle(tagged, null, FirstChapter, "test", 1, OfflineBattleAdapter.Instance, "offline", direct_open: true));
        var hero = Battle.GetCellUnits(Place(AnyHero(UnitRare.Mythic))).First();
        EventSystem.Instance.PublishSync(new MythicSpawn(Own, hero));
        // The name must arrive character for character. If its tag were taken out or acted upon,
        // the bracketed text would not be found.
        Assert.Contains("[<color=red>Eve]", Assert.Single(Feed()));
    }

    [Fact]
    public void The_odds_in_the_feed_count_the_artifacts_bonus()
    {
        StartBattle();
        var odds = BattleSummonLevelConfigCategory.Instance.Get(1)!;
        var all = odds.common + odds.uncommon + odds.rare + odds.legend;
        // The bonus of 1000 doubles the weight of rare heroes, as the expected value below shows.
        Own.AddArtifactKey(ArtifactStoredKeyType.SummonRare, 1000);
        foreach (var rare in new[] { UnitRare.Common, UnitRare.Mythic, UnitRare.Rare })
            EventSystem.Instance.PublishSync(new SummonHero(Own, Battle.GetCellUnits(Place(AnyHero(rare))).First()));
        Play(2);
        // Doubling one weight also raises the sum, so the share is 2 * rare / (all + rare). With a
        // sum of 100 and a rare weight of 10 that is 20 / 110, or 18.18%, where the plain odds
        // would say 10.00%. Single adds that the common and the mythic hero leave no line of their
        // own.
        Assert.Contains($"{200.0 * odds.rare / (all + odds.rare):0.00}%", Assert.Single(Feed()));
    }

    [Fact]
    public void The_red_dot_counts_every_complete_recipe_and_the_quick_buttons_offer_three_that_are_owned()
    {
        int[] mythics = [.. HeroConfigCategory.Instance.GetEnableCompose().Order().Take(5)];
        // The first of the five is left out on purpose, and the check after the start makes sure
        // that the player really doesn't own it.
        foreach (var id in mythics[1..]) Me.Give(new ThingHeroParam(id, 1));
        var page = StartBattle();
        Assert.DoesNotContain(mythics[0], Own.owned_hero.Keys);
        foreach (var id in mythics) Own.merge_progress[id] = MythicMerge.Complete;
        EventSystem.Instance.PublishSync(new MythicHeroMerge(false, mythics[0]));
        Play(0.3);
        Assert.Equal("5", TextOf(page, "Mythic_RedDot_Count"));
        // Indices 1 to 3 are expected: index 0 is complete but not owned, and index 4 finds no
        // room among three buttons. The red dot above still counts all five.
        Assert.Equal(mythics[1..4], page.quick_mythic_merge.Select(button => button.config_id));
    }

    [Fact]
    public void Double_speed_needs_the_welfare_card()
    {
        var page = StartBattle();
        Tap(page, "Speed_Btn");
        Play(0.3);
        Assert.Equal(["购买特权卡后解锁".Text()], Feed());
        Assert.Equal("x1", TextOf(page, "Speed_Txt"));

        // Setting the state stands in for having the card, so the same tap is now accepted.
        page.speed_btn.State = ButtonExState.ActivateClick;
        Tap(page, "Speed_Btn");
        Play(0.3);
        var frame = Battle.frame;
        Play(1);
        Assert.Equal("x2", TextOf(page, "Speed_Txt"));
        // A battle counts 30 frames per second, so double speed gives about 60 in one second. The
        // margin of two allows for where the measurement begins and ends.
        Assert.InRange(Battle.frame - frame, 58, 62);

        Leave();
        // The scale is global and would otherwise speed up whatever comes after the battle.
        Assert.Equal(1, Time.Scale);
    }

    [Fact]
    public void A_map_that_could_not_be_loaded_once_keeps_no_later_battle_from_opening()
    {
        var home = GoHome();
        var map = RoomConfigCategory.Instance.Get(StandaloneComponent.Instance.cur_id)!.res_path;
        // Only the path of this map is turned into one that doesn't exist; other assets load as
        // usual. The first attempt must lead back to the home page.
        YooAssetComponent.Instance.ChangeRedirect(path => path == map ? "gone" : path);
        Tap(home, "Btn_match");
        Play(1);
        Assert.Equal(nameof(UIHomePage), UI.Peak());
        YooAssetComponent.Instance.ChangeRedirect(null);
        // The failed load is expected to log errors. They are dropped here, so the check at the
        // end speaks for the second attempt alone.
        Logged.Errors.Clear();
        Tap(Opened<UIHomePage>(), "Btn_match");
        Opened<UIBattlePage>();
        AssertNoFaults(Logged.Errors);
    }

    [Theory]
    [InlineData(BattleWaveStage.Success)]
    [InlineData(BattleWaveStage.MaxMonsterFailed)]
    public void Quitting_asks_first_and_never_throws_a_result_away(BattleWaveStage how)
    {
        var page = StartBattle();
        Tap(page, "extra_menu_btn");
        Quit("Cancel_Btn");
        Assert.True(page.ui.is_active);
        Quit("Submit_Btn");
        Opened<UIHomePage>();
        Assert.Null(Room.Instance);

        page = StartBattle();
        Tap(page, "extra_menu_btn");
        SkipToWave(Waves.waves.Count);
        // The outcome is set by hand, with the extra menu already open. A failure first shows a
        // window of its own, which has to be gone before the quit button is tapped.
        Battle.stage = how;
        if (how != BattleWaveStage.Success) Opened<UIBattleMaxCountFinishWindow>();
        Until(() => !UI.IsOpening<UIBattleMaxCountFinishWindow>());
        Quit("Submit_Btn");
        Tap(Opened<UIBattleStandaloneFinishWindow>(), "Close_Btn");
        Opened<UIHomePage>();
        Play(1);
        Assert.False(UI.IsOpening<UIBattleStandaloneFinishWindow>());
        // One request in all means two things: quitting the first battle early reports nothing,
        // and the second, already decided, is reported once in spite of being quit.
        Assert.Single(Sent(ServerCommon.SERVER_API_STANDALONE_SETTLEMENT));
        AssertNoFaults(Logged.Errors);

        // It uses the variable page and not a copy, so after the second StartBattle it acts on the
        // new page. The extra menu must be open, because quit_btn is tapped in it.
        void Quit(string answer)
        {
            Tap(page, "quit_btn");
            Tap(Opened<UIPopupWindow>(), answer);
            Play(0.5);
        }
    }

    [BothLanguages]
    public void Quitting_a_chapter_says_that_it_brings_nothing_and_how_ending_it_pays()
    {
        var page = StartBattle();
        Tap(page, "extra_menu_btn");
        Tap(page, "quit_btn");
        var question = TextOf(Opened<UIPopupWindow>(), "Contnent_Text");
        Shot("quit");
        Tap(Opened<UIPopupWindow>(), "Cancel_Btn");
        Assert.Contains(Say("没有奖励", "no rewards"), question);

        Tap(page, "Pause_Btn");
        var pause = Opened<UIBattleStandalonePauseWindow>();
        // The question has to name the button of the pause window by its own label, so the player
        // can find the way out that pays.
        Assert.Contains(TextOf(pause, "Btn_out"), question);
        Assert.NotEmpty(Rows<UIThingTpl>(pause));
        Tap(pause, "Btn_out");
        Assert.NotEmpty(Rows<UIThingTpl>(Opened<UIBattleStandaloneFinishWindow>()));
    }

    [Fact]
    public void Quitting_a_lesson_that_has_no_pause_does_not_send_the_player_there()
    {
        Me.PassChapters(1);
        Tap(GoHome(), "Btn_match");
        Opened<UITutorialTipWindow>();
        Assert.False(IsVisible(Page, "Pause_Btn"));
        Tap(Page, "extra_menu_btn");
        Tap(Page, "quit_btn");
        // The sentence about missing rewards must be the last. A hint at the pause window after it
        // would be useless here, since this lesson has no pause button.
        Assert.EndsWith(Say("这样退出没有奖励。", "You'll get no rewards this way."), TextOf(Opened<UIPopupWindow>(), "Contnent_Text"));
    }

    [Fact]
    public void The_switches_are_kept_for_the_next_battle()
    {
        var page = StartBattle();
        Tap(page, "extra_menu_btn");
        foreach (var key in new[] { "hud_switch_btn", "bgm_switch_btn" }) Tap(page, key);
        Leave();
        SignIn();
        page = StartBattle();
        // Two switches were turned and the third was not, so a page that set all of them alike
        // would fail.
        Assert.Equal((true, true, false), (page.hud_disable.Active, page.bgm_disable.Active, page.fx_disable.Active));
    }

    [Fact]
    public void The_microphone_joins_the_voice_chat_and_leaving_ends_it()
    {
        // This is set before the battle opens, so the page is built with the flag already on.
        Define.IsWebGL = true;
        var page = StartBattle();
        var requests = PalvexWxSDKBridge.Instance.requests;
        page.my_voice.Active = true;
        Tap(page, "my_voice_mkf");
        Play(0.2);
        // Opening the microphone leaves the lock on my_voice_tt in place, and the request has to
        // say the same: microphone not muted, earphone still muted.
        Assert.Equal((false, true), (page.my_voice_mkf_lock.Active, page.my_voice_tt_lock.Active));
        Assert.Equal("""{"muteConfig":{"muteMicrophone":false,"muteEarphone":true}}""", requests["UpdateVoIPChatMuteConfig"]);
        Tap(page, "my_voice_tt");
        EventSystem.Instance.PublishSync(new WXVoiceChangeEvent(false));
        Play(0.2);
        Assert.False(page.my_voice_mkf_lock.Active || page.my_voice_tt_lock.Active || page.other_voice_mkf_lock.Active);
        Leave();
        Assert.Contains("ExitVoIPChat", requests);

        page = StartBattle();
        Assert.True(page.my_voice_mkf_lock.Active && page.my_voice_tt_lock.Active && page.other_voice_mkf_lock.Active);
    }

    [Fact]
    public void A_battle_of_the_server_needs_both_players_and_starts_only_once()
    {
        SignIn();
        // The middle piece of the skins is no number. It has to be skipped without losing the ones
        // around it, which gives 3 and 5.
        var own = new MsgBattleUserInfo { uid = Me.Uid, user = new(), talent = new(), heroskins = new() { skins = "3|x|5" } };
        Assert.Equal([3, 5], BattlePlayers.FromServer(own, room_seed: 1).owned_heroskin);
        var alone = new MsgBattleRejoin { room = new() { player_list = [own] }, frame = new() };
        Assert.False(Finish(UIUtils.StartBattle(alone)));
        StartBattle();
        Assert.False(Finish(UIUtils.StartBattle(alone)));
        // The order matters: the first refusal is for the missing second player, the other for the
        // battle already running. Only the first line of each error is compared.
        Assert.Equal(["初始化玩家战斗信息失败", "战斗重复初始化2"], Logged.Errors.Select(error => error.Split('\n')[0]));
    }

    [Fact]
    public void Twenty_battles_leave_nothing_behind()
    {
        // The first ones fill the pools: some have more monsters on the screen than others.
        for (var battle = 0; battle < 5; battle++) Fight();
        var before = Census();
        for (var battle = 0; battle < 20; battle++) Fight();
        // The counts must match exactly. A single node or timer left by each fight would add up to
        // 20 here.
        Assert.Equal(before, Census());
        AssertNoFaults(Logged.Errors);

        // The page has come from the pool, and is laid out like a new one.
        var strokes = StartBattle().pause_btn.Node;
        Assert.True(strokes.Child(0).Position.X < strokes.Child(1).Position.X);

        // It is left in the middle of shots, a menu, the feed's lines and a window.
        void Fight()
        {
            StartBattle();
            SetMoney(500);
            Summon(6);
            SkipToWave(2);
            Play(4);
            Tap(Own.GetAllUnits().First().cell);
            Page.msg_panel.Show("one");
            Page.msg_panel.Show("two");
            Finish(UI.Open<UIBattleStatisticsWindow>());
            Leave();
            // Things that end after the battle has been left get three seconds to do so, otherwise
            // they could turn up in the count.
            Play(3);
        }

        static (int entities, int nodes, int timers) Census() =>
            (EventSystem.Instance.entity_count, Stage.TopNodes.Sum(Nodes), TimerComponent.Instance.Children.Count);

        // A node counts as one plus all that lies below it, so a parent with two childless
        // children gives 3.
        static int Nodes(Node node) => 1 + node.Children.Sum(Nodes);
    }

    /// <summary>
    /// Heroes that share a cell are of one kind in these tests, so the first speaks for the stack.
    /// An empty cell makes First throw.
    /// </summary>
    private static int HeroOn(Vector2Int cell) => Battle.GetCellUnits(cell).First().config_id;
}
