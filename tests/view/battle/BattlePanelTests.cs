/*
 * Checks the panels and overlays around a battle: gambling, levels, mythic heroes, missions,
 * halos, the dungeon, phrases, the hunt, the intro and the loading cover. The usual path is a tap
 * on a button of the page, Opened to get hold of the window, an action in it, and then a check of
 * its texts and of the battle's model. Results can arrive some time after the action, so Until
 * waits for a condition where a fixed Play would be a guess. Several tests publish an event
 * themselves to reach a state that normal play would bring about late or by chance. Those about
 * the dungeon that play it to its end share EndDungeon, and tests that go through two battles
 * check that the first leaves nothing to the second.
 */
using Xunit;
using Zanpari.Engine;
using Zanpari.EventType;
using Zanpari.Framework;
using Zanpari.Model;

namespace Zanpari.View.Tests;

public sealed class BattlePanelTests : BattleGame
{
    /// <summary>
    /// Both are ids from the configuration: one of a hero with a recipe, the other of a fetter that
    /// this hero belongs to.
    /// </summary>
    private const int Mythic = 5016, Campfire = 1;

    [BothLanguages]
    public void A_gamble_is_refused_without_chips_and_blocks_taps_while_it_turns()
    {
        StartBattle();
        SetMoney(0);
        // A rate of 1000 makes the uncommon slot win and 0 makes the legend slot lose, so the
        // states checked below don't depend on luck. The rare slot isn't played and must stay
        // idle.
        Own.gamble_rate[UnitRare.Uncommon] = 1000;
        Own.gamble_rate[UnitRare.Legend] = 0;
        Tap(Page, "Gamble_Btn");
        var window = Opened<UIBattleGambleWindow>();
        Assert.Equal(new Color(1, 0, 0), window.uncommon_tpl.text_buy_cost.Color);
        Tap(window, "Btn_cost");
        Until(() => Feed().Contains("幽光石不足".Text()));
        // A refused gamble must not leave the mask on, since no turn will follow that could take
        // it off again.
        Assert.False(window.click_mask.Active);

        SetMoney(0, 20);
        Assert.Equal(Color.White, window.uncommon_tpl.text_buy_cost.Color);
        foreach (var slot in (int[])[0, 2])
        {
            Tap(window, "Btn_cost", slot);
            // The mask has to be seen on before it is checked for being off. Otherwise a mask that
            // never appeared would pass too.
            Until(() => window.click_mask.Active);
            Play(1.2);
            Assert.False(window.click_mask.Active);
        }
        // Of the two gambles only the first brings a hero, hence a count of 1.
        Until(() => TextOf(window, "text_hero_count") == $"1/{Own.hero_count_max}");
        Assert.Equal($"{Own.GetMoneyCount(InGameMoneyType.Chip)}", TextOf(window, "text_chip_count"));
        Assert.Equal(("Success", "Idle", "Failed"), (State(window.uncommon_tpl), State(window.rare_tpl), State(window.legend_tpl)));
        Shot("gamble");

        // No result follows this one.
        EventSystem.Instance.PublishSync(new GambleDuring(true));
        // The event announces a turn, but nothing comes after it. The mask must give way by itself
        // within 3.1 seconds, or the window would stay blocked.
        Play(3.1);
        Assert.False(window.click_mask.Active);

        // Whoever has seen enough leaves at once.
        Tap(window, "Btn_cost");
        Until(() => window.click_mask.Active);
        // The mask is on at this moment, and the close button has to work all the same.
        Hand.Click(Find(window, "Close_Btn"));
        Until(() => !UI.IsOpening<UIBattleGambleWindow>());

        static string? State(UIBattleGambletitemTpl slot) => slot.roulette.icon_success.Node.GetAbove<Animator>()!.State;
    }

    [BothLanguages]
    public void Levels_are_bought_up_to_the_last()
    {
        StartBattle();
        // The fraction shows that the text is cut and not rounded: 12.9 must read 12. The amount
        // is also too small for a level, so the price is red and the attempt to buy leaves level
        // 1.
        SetMoney(12.9f);
        Tap(Page, "Levelup_Btn");
        var window = Opened<UIBattleEnhanceWindow>();
        Assert.Equal("12", TextOf(window, "Coin_Count"));
        Assert.StartsWith("<color=red>", Find(window, "Normal_btn_txt").Get<Text>()!.Value);
        Buy("Normal_Btn");
        Assert.Equal("Lv.1", TextOf(window, "Normal_Level"));

        SetMoney(99999);
        var levels = BattleEnhanceConfigCategory.Instance.GetByType(EnhanceType.Normal).Count;
        // The player begins at level 1, so one purchase fewer than there are levels reaches the
        // last. With five levels, the loop buys four times.
        for (var level = 1; level < levels; level++) Buy("Normal_Btn");
        Assert.Equal(($"Lv.{levels}", "Max"), (TextOf(window, "Normal_Level"), TextOf(window, "Normal_btn_txt")));
        Buy("Summon_Btn");
        var odds = BattleSummonLevelConfigCategory.Instance.Get(2)!;
        // Buying once leads to summon level 2, whose row is used here. A chance is the weight's
        // share of all weights: 60 out of 80 would read 75.00%. Multiplying by 100.0 first keeps
        // the division from dropping the fraction.
        Assert.Contains($"{odds.common * 100.0 / odds.Weights.Values.Sum():0.00}%", TextOf(window, "Summon_Tip_Txt"));
        Shot("enhance");
        Tap(window, "Summon_Tip_Btn");
        Assert.False(IsVisible(window, "Summon_Tip_Txt"));

        void Buy(string key)
        {
            Tap(window, key);
            Play(0.2);
        }
    }

    [BothLanguages]
    public void A_mythic_is_merged_in_its_window_or_by_its_quick_button_and_lights_its_fetter()
    {
        foreach (var id in (int[])[5011, Mythic, 5013]) Me.Give(new ThingHeroParam(id, 1));
        StartBattle();
        var recipe = HeroConfigCategory.Instance.Get(Mythic)!.compose;
        // All materials but the first are placed, so exactly one tile must be marked as missing
        // and the merge can't be submitted yet.
        foreach (var id in recipe[1..]) Place(id);
        Tap(Page, "Mythic_Btn");
        var window = Opened<UIBattleMythicHeroWindow>();
        Assert.Equal(Mythic, window.config!.id);
        Assert.Single(Rows<UIBattleMythicHeroMaterialTpl>(window), tile => tile.text_no.Active);
        Assert.False(IsVisible(window, "Submit_Btn"));
        Shot("recipe");

        Place(recipe[0]);
        Tap(window, "btn_click");
        // The first entry of the list is the one that has become complete, though three mythic
        // heroes are owned.
        Assert.Equal("100%", window.tpls[0].text_progress.Value);
        Shot("ready");
        Tap(window, "Submit_Btn");
        Assert.Equal(HeroConfigCategory.Instance.Get(Mythic)!.name, TextOf(Opened<UIBattleMythicalAlertWindow>(), "hero_name"));
        Play(0.5);
        SavePicture($"mythic-{Say("zh", "en")}");
        Until(() => !UI.IsOpening<UIBattleMythicHeroWindow>());

        // The merge has used up the materials, so the recipe is laid out once more for the quick
        // button. That makes a second hero of the same kind, and the button must go with the
        // materials.
        foreach (var id in recipe) Place(id);
        Play(2);
        Shot("quick");
        Tap(Page, "btn_quick_mythic_Summon");
        Until(() => UnitComponent.Instance.GetHeroCount(false, Mythic) == 2 && !IsVisible(Page, "btn_quick_mythic_Summon"));

        Place(5011);
        Play(2.5);
        var icon = Rows<UIBattleFetterIconTpl>(Page).First(icon => icon.config.id == Campfire);
        // The two heroes of this fetter that are on the field reach its first layer. The icon
        // shows the 2 and is drawn without a material of its own.
        Assert.Equal(("2", null), (icon.current_layer_txt.Value, icon.icon_img.Material));
        Assert.False(IsVisible(Page, "Empty_Root"));
        Tap(icon, "Empty_Btn");
        var detail = Opened<UIBattleFetterDetailWindow>();
        // The same state in the details: two heroes are in colour and the third is gray. The first
        // layer needs 2 and is met; the second needs 3, so its text still has the gray colour
        // code.
        Assert.Equal([false, false, true], Rows<UIBattleFetterHeroTpl>(detail).Select(hero => hero.gray_bg.Active));
        Assert.Equal((false, true), (detail.layer_1_txt.Value!.Contains("#888888"), detail.layer_2_txt.Value!.Contains("#888888")));
        Assert.Equal(("2", "3"), (TextOf(detail, "Layer_1_Count"), TextOf(detail, "Layer_2_Count")));
        Shot("fetter");
    }

    [Fact]
    public void The_shortcut_in_the_mythic_list_merges_only_a_complete_recipe()
    {
        Me.Give(new ThingHeroParam(Mythic, 1));
        StartBattle();
        Tap(Page, "Mythic_Btn");
        var window = Opened<UIBattleMythicHeroWindow>();
        Assert.False(IsVisible(window, "btn_summon"));
        var shortcut = window.tpls.Single(item => item.param.config.id == Mythic).btn_summon.Node;
        // The button is hidden while the recipe is incomplete and is made visible by force. Even
        // then a tap must change nothing, so the condition has to be checked on the tap and not
        // only when the button is shown.
        shortcut.Active = true;
        Frame();
        Tap(shortcut);
        Play(0.5);
        Assert.True(window.ui.is_active);

        foreach (var id in HeroConfigCategory.Instance.Get(Mythic)!.compose) Place(id);
        Tap(shortcut);
        Until(() => UnitComponent.Instance.GetHeroCount(false, Mythic) == 1 && !UI.IsOpening<UIBattleMythicHeroWindow>());
    }

    [BothLanguages]
    public void Without_a_mythic_hero_the_window_says_so()
    {
        SignIn();
        // Heroes without a recipe have an empty compose. Keeping only those gives a player for
        // whom the window has nothing to list.
        var commoners = BattlePlayers.Own().owned_hero.Where(hero => HeroConfigCategory.Instance.Get(hero.Key)!.compose.Length == 0);
        var player = new PlayerInfo("me", "Pip", 1, "0", commoners.ToDictionary());
        // With direct_open the battle starts without the intro, which would otherwise come first.
        Finish(UIUtils.StartBattle(player, null, FirstChapter, "test", 1, OfflineBattleAdapter.Instance, "offline", direct_open: true));
        Tap(Page, "Mythic_Btn");
        Assert.True(IsVisible(Opened<UIBattleMythicHeroWindow>(), "Empty_Root"));
        Shot("no-mythic");
    }

    [BothLanguages]
    public void A_mission_that_is_done_is_marked_sinks_and_shows_its_tip()
    {
        StartBattle();
        Place(AnyHero(UnitRare.Common));
        Tap(Page, "mission_btn");
        var window = Opened<UIBattleMissionWindow>();
        Assert.Single(window.tpls[BattleMissionType.AllCommon].hero_tpls, tile => tile.img_ok.Active);
        Shot("missions");
        Tap(window, "Finish_Mission_Btn");
        // The filter is tried before a mission is done, when it must show the notice instead of an
        // empty list. The full list has to be restored for the checks that follow.
        Assert.True(IsVisible(window, "Empty_Root"));
        Shot("none-done");
        Tap(window, "All_Mission_Btn");

        SetMoney(Own.mission.config!.coin_count);
        var row = window.tpls[BattleMissionType.CoinCount];
        Until(() => row.is_finished);
        // A row that is done moves to the end of the list, behind those that still ask for
        // something.
        Assert.Same(row.ui.gameobject, window.contnt_root.Children[^1]);
        Tap(window, "Finish_Mission_Btn");
        Assert.Single(window.tpls.Values, shown => shown.ui.gameobject.Active);
        Play(0.2);
        SavePicture($"missions-done-{Say("zh", "en")}");
        Tap(window, "Close_Btn");
        // The mission was completed while the window was open, and its tip is looked for on the
        // page once the window has been closed. It disappears without a tap.
        Play(0.3);
        Assert.Equal("收集幻晶球".Text(), TextOf(Page, "title_txt"));
        SavePicture($"tip-{Say("zh", "en")}");
        Until(() => !IsVisible(Page, "title_txt"));
    }

    [BothLanguages]
    public void The_longest_mission_fits_its_tip()
    {
        StartBattle();
        // Only the event is published and no mission is really done; the test is about the length
        // of the text.
        EventSystem.Instance.PublishSync(new BattleMissionComplete(Own, BattleMissionType.AllUncommon));
        Play(0.5);
        Assert.True(IsVisible(Page, "title_txt"));
        Shot("longest-tip");
    }

    [Fact]
    public void A_collection_that_is_done_needs_nobody_any_more()
    {
        StartBattle();
        var commons = HeroConfigCategory.Instance.GetAll().Values.Where(hero => hero.rare == UnitRare.Common && !hero.Hide).ToList();
        foreach (var hero in commons.Take(5)) Place(hero.id);
        Tap(Page, "mission_btn");
        var row = Opened<UIBattleMissionWindow>().tpls[BattleMissionType.AllCommon];
        Assert.True(row.is_finished);
        Assert.Equal((commons.Count, 5), (row.hero_tpls.Length, row.hero_tpls.Count(tile => tile.img_ok.Active)));
        // Five different commons complete the mission although there are tiles for more. The rest
        // stay unticked, but once the mission is done they may no longer be marked as missing.
        Assert.DoesNotContain(row.hero_tpls, tile => tile.text_no.Active);
    }

    [Theory, InlineData(FirstChapter, false), InlineData(FirstChapter + 2, true)]
    public void A_hunt_is_asked_for_only_where_there_is_one(int chapter, bool asked)
    {
        StartBattle(chapter);
        Tap(Page, "mission_btn");
        // The row is null where no hunt exists, so it is used only after asked has been checked.
        Assert.Equal(asked, Opened<UIBattleMissionWindow>().tpls.TryGetValue(BattleMissionType.SummonBoss, out var row));
        // Its text names the last wave that counts.
        if (asked) Assert.Contains($"{Own.mission.config!.summon_boss_kill_wave + 1}", row!.title_txt.Value);
    }

    [Fact]
    public void Two_missions_done_at_once_get_a_tip_each()
    {
        StartBattle();
        SetMoney(Own.mission.config!.coin_count, Own.mission.config.chip_count);
        foreach (var title in new[] { "收集幻晶球".Text(), "收集幽光石".Text() })
        {
            Until(() => IsVisible(Page, "title_txt") && TextOf(Page, "title_txt") == title);
            // The first title must still be there after two seconds. This tells a tip that waits
            // for its turn from one that replaces the other.
            Play(2);
            Assert.Equal(title, TextOf(Page, "title_txt"));
        }
        Until(() => !IsVisible(Page, "title_txt"));
    }

    [BothLanguages]
    public void Halos_are_shown_described_and_kept_current()
    {
        StartBattle();
        var halos = new Dictionary<(HaloTargetType, NumericType), long>
        {
            [(HaloTargetType.Monster, NumericType.ErrorStateResistanceBase)] = 150,
            [(HaloTargetType.Monster, NumericType.TurtleBase)] = 100000,
            [(HaloTargetType.Hero, NumericType.DamageRiftBase)] = 12500,
            [(HaloTargetType.Hero, NumericType.AttackFinalPct2)] = 0,
        };
        EventSystem.Instance.PublishSync(new HaloValueChanged(halos));
        Play(0.1);
        // Each kind has its own scale: 150 becomes 15.0%, 100000 becomes 100, and 12500 becomes 12
        // because the half is cut off. The attack halo is worth 0 and must not be shown at all.
        Assert.Equal(("15.0%", "100", "12"), (TextOf(Page, "Stun_Txt"), TextOf(Page, "Slow_Txt"), TextOf(Page, "Defence_Txt")));
        Assert.False(IsVisible(Page, "Attack_Btn"));

        Tap(Page, "Slow_Btn");
        var words = Opened<UIBattleHaloContentWindow>();
        // The effect isn't the plain figure. Both values in this test fit x / (x + 100): 100 gives
        // 50.0%, and 25, set a few lines below, gives 20.0%.
        Assert.Contains("50.0%", TextOf(words, "Content_Txt"));
        halos[(HaloTargetType.Monster, NumericType.TurtleBase)] = 25000;
        EventSystem.Instance.PublishSync(new HaloValueChanged(halos));
        // The window stays open while the value changes, so it has to follow the event and not
        // just read the value when it opens.
        Until(() => TextOf(words, "Content_Txt").Contains("20.0%"));
        Tap(Page, "Defence_Btn");
        Shot("halo");
        Tap(Page, "Defence_Btn");
        Until(() => !UI.IsOpening<UIBattleHaloContentWindow>());

        // It covers the map, so any other tap closes it as well, and still does what it is for.
        Tap(Page, "Defence_Btn");
        Opened<UIBattleHaloContentWindow>();
        // The tap on the summon button has two effects to check: the window closes, and a hero is
        // still summoned.
        Summon();
        Assert.False(UI.IsOpening<UIBattleHaloContentWindow>());
        Assert.Equal(1, Own.GetHeroCount());
    }

    [Fact]
    public void Penetration_is_set_against_the_armour_that_both_players_talents_have_left()
    {
        SignIn();
        var heroes = HeroComponent.Instance.ToBattleDic();
        // A room is needed that starts with this halo, or there would be no penetration to set
        // against the armour.
        var room = RoomConfigCategory.Instance.GetAll().Values.First(room => room.init_halo.Any(halo =>
            SkillEffectHaloConfigCategory.Instance.Get(halo)!.numeric_type == NumericType.DamageRiftBase));
        // The two talent levels differ widely, so a calculation that took only one of the players
        // into account would give another number.
        StartBattle(
            room.id, new PlayerInfo("me", "Pip", 9, "0", heroes, talent_level: 9),
            new PlayerInfo("ai", "Leo", 9, "0", heroes, talent_level: 35, is_ai: true));
        Until(() => UnitComponent.Instance.all_monsters.Count > 0);
        // The monsters are copied into an array before the search, and one on the own side is
        // taken.
        var monster = ((Unit[])[.. UnitComponent.Instance.all_monsters]).First(monster => monster.ToPlayer() == Own);
        Tap(Page, "Defence_Btn");
        var left = monster.numeric[NumericType.Defence] / 1000 - long.Parse(TextOf(Page, "Defence_Txt"));
        // Armour is stored in thousandths: 80000 against a penetration of 12 leaves 80 - 12 = 68.
        // The colon and the line break around the number keep 68 from being found inside 168.
        Assert.Contains($":{left}\n", Opened<UIBattleHaloContentWindow>().content_txt.Value);
    }

    [Fact]
    public void What_heroes_do_for_or_to_everybody_is_among_the_halos()
    {
        const int owl = 4002, gorilla = 4005, blowfish = 5002;
        StartBattle();
        foreach (var id in new[] { owl, gorilla, blowfish }) UnitFactory.CreateHero(new HeroInfo(id, 12, 0, 1, false), Own);
        Play(0.2);
        // No halo event is published here. The figures must come from the three heroes alone,
        // which were created directly on the field.
        Assert.Equal(("8%", "6%", "5"), (TextOf(Page, "Attack_Txt"), TextOf(Page, "AttackSpeed_Txt"), TextOf(Page, "Slow_Txt")));
    }

    [BothLanguages]
    public void The_intro_points_out_the_dungeon_whose_window_calls_heroes_back()
    {
        SignIn();
        Finish(UIUtils.StartBattle(BattlePlayers.Own(), Computer, DungeonRoom, "", 1, OfflineBattleAdapter.Instance, "offline"));
        Assert.Equal("Pip", TextOf(Opened<UIBattleStartPage>(), "mirror_name"));
        Assert.True(UIBattleStartPage.start);
        Shot("intro");
        Until(() => UI.IsOpening<UIBattleIngameAlertWindow>());
        SavePicture($"dungeon-open-{Say("zh", "en")}");
        // The page may be gone already or still exist with its intro switched off; both are
        // accepted. Only an intro that is still visible would lie in the way of the alert.
        Assert.False(UI.GetOne<UIBattleStartPage>() is { intro_root.Active: true });
        Opened<UIBattlePage>();
        Play(0.5);
        SavePicture($"dungeon-alert-{Say("zh", "en")}");
        Until(() => IsVisible(Page, "Ingame_Btn"));
        Assert.False(UIBattleStartPage.start || UI.IsOpening<UIBattleIngameAlertWindow>());

        var dungeon = InGameDungeonComponent.Instance!;
        foreach (var rare in (UnitRare[])[UnitRare.Common, UnitRare.Rare]) Finish(Own.MoveIntoDungeon(Place(AnyHero(rare))));
        Play(2);
        // The dungeon counts 30 frames per second, so the division gives the seconds for the
        // clock.
        Assert.Equal(BattleClock.Minutes(dungeon.cur_frame / 30), TextOf(Page, "time_txt"));
        Tap(Page, "Ingame_Btn");
        Play(2);
        Assert.Equal($"1/{dungeon.max_index}", TextOf(Page, "Wave_Txt"));
        Shot("dungeon");
        Tap(Page, "buff_btn");
        Assert.Contains(TextOf(Page, "buff_txt"), TextOf(Page, "buff_detail_txt"));
        Play(0.4);
        Tap(Page, "buff_detail_root");
        Assert.False(IsVisible(Page, "buff_detail_txt"));
        Tap(Page, "player_2_btn");
        // The second of the two heroes is called back alone. Its list must become empty while the
        // other still holds one, before OutAll_Btn empties that too.
        Until(() => dungeon.player[1].Count == 0);
        Assert.Single(dungeon.player[0]);
        Tap(Page, "OutAll_Btn");
        Until(() => dungeon.player[0].Count == 0);
        Tap(Page, "Close_Btn");
        Until(() => !IsVisible(Page, "OutAll_Btn"));

        // The death of the boss is announced without killing it, so the dungeon goes on and can be
        // won properly afterwards.
        EventSystem.Instance.PublishSync(new InGameBossDead(dungeon.cur_boss_id, dungeon.config.kill_rewards, dungeon.config.rewards, 0));
        Play(0.5);
        Assert.Equal($"{dungeon.config.rewards[0].Count}", TextOf(Page, "extra_count"));
        SavePicture($"dungeon-reward-{Say("zh", "en")}");
        Until(() => !IsVisible(Page, "Reward_Root"));

        Tap(Page, "Ingame_Btn");
        Until(EndDungeon);
        Play(1.5);
        Assert.Equal((true, false), (IsVisible(Page, "finish_root"), IsVisible(Page, "active_root")));
        Shot("dungeon-won");
    }

    [BothLanguages]
    public void The_dungeon_says_why_nobody_goes_in_and_warns_before_its_time_is_up()
    {
        StartBattle(DungeonRoom, with_partner: true);
        Page.ingame_dungeon_root.Active = true;
        var commons = HeroConfigCategory.Instance.GetAll().Values.Where(hero => hero.rare == UnitRare.Common && !hero.Hide).ToList();
        foreach (var hero in commons.Take(3)) Finish(Own.MoveIntoDungeon(Place(hero.id)));
        // Three heroes fill the dungeon. The fourth has to be refused with a reason in the feed.
        Tap(Place(commons[3].id));
        Tap(Page, "MoveInto_Btn");
        Until(() => Feed().Contains("秘境里没有空位".Text()));

        // The clock is set two seconds above four minutes, so the warning comes up by itself
        // shortly afterwards, exactly when 04:00 is reached.
        InGameDungeonComponent.Instance!.cur_frame = 242 * GameConst.FixUpdate;
        Until(() => Feed().Contains(string.Format("秘境只剩{0}，打不完就输了".Text(), "04:00")));
        Assert.Equal("04:00", TextOf(Page, "time_txt"));
        Shot("dungeon-warning");

        var castle = Find(Page, "castle").Get<Animator>()!;
        Assert.Equal("Hurry", castle.State);
        Until(EndDungeon);
        Play(0.2);
        Assert.Equal("Calm", castle.State);
    }

    [BothLanguages]
    public void Nothing_lies_on_the_partners_bell_or_his_words()
    {
        StartBattle(DungeonRoom, with_partner: true);
        Page.ingame_dungeon_root.Active = true;
        var map = RoomKeeper.Instance.data;
        foreach (var silent in (bool[])[true, false])
        {
            // The toggle is clicked twice and must react both times, first to silence the partner
            // and then to hear him again. Something lying on top would swallow the click.
            Hand.Click(map._mirror_tog.Node);
            Assert.Equal(silent, map._forbid_chat);
        }

        var longest = BattleChatConfigCategory.Instance.GetAll().Values.MaxBy(phrase => phrase.content.Length)!;
        map.ShowChatMsg(longest.content, true).ForgetLog("test");
        var frame = Settle();
        var words = map._mirror_msg.Node;
        // The position in the list tells what is drawn later and so lies on top. Only parts of the
        // page from there on are compared with the words, which must also end within 720.
        var at = frame.FindIndex(drawn => drawn.Graphic.Node == words);
        var place = frame[at].Place.Around(words.Rect);
        Assert.InRange(place.Max.X, place.Min.X, 720);
        Assert.DoesNotContain(frame.Skip(at), drawn =>
            drawn.Graphic.Node.IsBelow(Page.ui.gameobject) && drawn.Place.Around(drawn.Graphic.Node.Rect).Overlaps(place));
        SavePicture($"dungeon-words-{Say("zh", "en")}");
    }

    [Fact]
    public void A_boss_that_both_sides_hurt_alike_shows_its_own_reward_twice()
    {
        StartBattle(DungeonRoom, with_partner: true);
        var dungeon = InGameDungeonComponent.Instance!;
        Page.ingame_dungeon_root.Active = true;
        Until(() => dungeon.boss_ref.UnWrap != null);
        // The boss is removed without a hit from either side, so both have done equal damage.
        UnitFactory.Destroy(dungeon.boss_ref);
        Play(0.5);
        Assert.Equal(($"{dungeon.config.kill_rewards[0].Count}", true), (TextOf(Page, "reward_count"), IsVisible(Page, "extra_count")));
        Play(1);
        Assert.Equal(1, dungeon.cur_index);
        // The dungeon has moved on to index 1, but the reward on show must still be the one of
        // index 0. It appears a second time, now without the extra part.
        Assert.Equal(($"{dungeon.config.kill_rewards[0].Count}", false), (TextOf(Page, "reward_count"), IsVisible(Page, "extra_count")));
    }

    [Fact]
    public void A_battle_that_is_left_in_the_dungeon_leaves_nothing_of_it_to_the_next()
    {
        StartBattle(DungeonRoom, with_partner: true);
        // The dungeon's view hides the fetters while it is open. Leaving in this state is the hard
        // case, since a page used again would keep both changes unless they are undone.
        Finish(Page.LoadInGameWindow());
        Assert.True(IsVisible(Page, "OutAll_Btn"));
        Assert.False(IsVisible(Page, "Fetter_Root"));
        Leave();
        StartBattle();
        Assert.False(IsVisible(Page, "OutAll_Btn"));
        Assert.True(IsVisible(Page, "Fetter_Root"));
    }

    [Fact]
    public void An_intro_that_is_left_starts_no_battle_and_leaves_no_map()
    {
        SignIn();
        Finish(UIUtils.StartBattle(BattlePlayers.Own(), null, FirstChapter, "", 1, OfflineBattleAdapter.Instance, "offline"));
        var intro = Opened<UIBattleStartPage>();
        Assert.False(IsVisible(intro, "Mirror_Orange"));
        // The intro is closed before it has opened the battle. The three seconds that follow would
        // let a start that is still pending go through, and neither a room nor a map may come of
        // it.
        Finish(UI.Close(intro.ui));
        Play(3);
        Assert.Null(Room.Instance);
        Assert.Null(RoomKeeper.Instance);
        Assert.False(UIBattleStartPage.start);
    }

    [BothLanguages]
    public void A_phrase_is_said_once_within_the_cool_down()
    {
        StartBattle(DungeonRoom, with_partner: true);
        var map = RoomKeeper.Instance.data;
        var chat = Own.GetComponent<BattleChatComponent>();
        map.OpenChatMsgPanel();
        var window = Opened<UIBattleChatWindow>();
        Shot("chat");
        Tap(window, "btn_send", 2);
        Until(() => chat.display_time > 0 && !UI.IsOpening<UIBattleChatWindow>());
        // The phrase is still on display, so the second request must bring a notice in place of
        // the window.
        map.OpenChatMsgPanel();
        Opened<UIAutoAlert>();
        Assert.False(UI.IsOpening<UIBattleChatWindow>());
    }

    [Fact]
    public void A_tap_on_the_map_of_a_battle_that_is_being_left_opens_no_phrases()
    {
        StartBattle(DungeonRoom, with_partner: true);
        var page = Page;
        var map = RoomKeeper.Instance.data;
        Finish(UI.Open<UIBattleGambleWindow>());
        // The task is kept and not waited for, so the tap can fall between the page being switched
        // off and the end of the leaving. Only then is it finished, and a window that came late
        // would be found.
        var leaving = UI.ResetStack<UIHomePage>();
        Until(() => !page.ui.is_active);
        map.OpenChatMsgPanel();
        Finish(leaving);
        Play(1);
        Assert.False(UI.IsOpening<UIBattleChatWindow>());
    }

    [BothLanguages]
    public void The_cover_waits_for_its_battle_and_goes_if_nothing_is_left_to_replay()
    {
        SignIn();
        Finish(UI.Open<UIBattleLoadingTop>());
        Shot("cover");
        // The main camera is off beneath the cover and has to be on again once the battle has
        // taken over, or the map would stay unseen.
        Assert.False(Game.Scene.MainCamera().Enabled);
        StartBattle();
        Until(() => !UI.IsOpening<UIBattleLoadingTop>());
        Assert.True(Game.Scene.MainCamera().Enabled);
    }

    [Theory]
    [InlineData("Gamble_Btn", "Btn_cost"), InlineData("Levelup_Btn", "Normal_Btn")]
    [InlineData("Mythic_Btn", "btn_click"), InlineData("mission_btn", "Finish_Mission_Btn")]
    public void Leaving_while_a_panel_comes_or_works_logs_no_error(string opener, string action)
    {
        StartBattle();
        // Loads are slowed down so that the first battle is left while the panel is still on its
        // way. The second round lets it open and leaves right after the action.
        DelayLoads();
        Tap(Page, opener);
        Leave();

        StartBattle();
        SetMoney(500, 5);
        Tap(Page, opener);
        Play(1);
        using var windows = ListComponent<UIBase>.Create();
        UI.GetAll(UILayer.Window, windows);
        // Single demands that the opener has brought up exactly one window, and the action is
        // looked for in that one.
        Tap(windows.List.Single().ui, action);
        Leave();
        // Work that was cut off may fail only later. Four seconds give it the chance to log its
        // error before the log is checked.
        Play(4);
        AssertNoFaults(Logged.Errors);
    }

    [BothLanguages]
    public void The_first_answer_to_a_hunt_counts()
    {
        StartBattle();
        var boss = BattleSummonBossConfigCategory.Instance.GetAll().Values.First().monster_id;
        var window = Finish(UI.Open<UIBattleHuntWindow>(
            new UIBattleHuntWindow.OpenParam(boss, [new InGameChipParam(30), new InGameChipParam(12.5f)])));
        // The two rewards add up to 42.5, and the fraction is cut off for the text.
        Assert.Equal("42", TextOf(window, "reward_txt"));
        Shot("hunt");
        Tap(window, "Submit_Btn");
        Tap(window, "Close_btn");
        // Closing after the submit would mean no. The result must keep the earlier answer.
        Assert.True(Finish(window.GetResult()));
    }

    /// <summary>Kills the boss that is there, until the last one has fallen.</summary>
    private static bool EndDungeon()
    {
        // It is made to be called again and again by Until. A call removes at most one boss and
        // does nothing while the next hasn't come yet, so the wait goes on until the dungeon
        // itself reports success.
        if (InGameDungeonComponent.Instance!.boss_ref.UnWrap is { } boss) UnitFactory.Destroy(boss);
        return InGameDungeonComponent.Instance.has_success;
    }
}
