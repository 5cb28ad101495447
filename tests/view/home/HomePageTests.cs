/*
 * Plays the home page as a user would, with taps and drags, and compares what it shows with the
 * player's state on the server. Most tests prepare that state through Me and then call GoHome,
 * which signs in and clears the windows, so the page starts from the prepared data. Changes made
 * later reach the client through a reload, a Sync or another GoHome. Where a failing server
 * matters, a reply is broken or replaced before the step that needs it, and clearing
 * Network.Answers lets the same step succeed.
 */
using Xunit;
using Zanpari.Engine;
using Zanpari.Framework;
using Zanpari.Model;
using Zanpari.Server;
using static Zanpari.Model.ServerCommon;

namespace Zanpari.View.Tests;

public sealed class HomePageTests : RealGame
{
    [Fact]
    public void The_snowfield_lies_on_an_island_of_snow()
    {
        // With eight chapters passed the page opens on the ninth, the snowfield; one step to the
        // left shows the eighth, on the usual island.
        Me.PassChapters(8);
        var home = GoHome();
        Shot("snowfield");
        Assert.Same(Pictures.Get("island.MapSnow"), Find(home, "img_island").Get<Image>()!.Sprite);

        Tap(home, "Left_Btn");
        Play(1);
        Assert.Same(Pictures.Get("home-island"), Find(home, "img_island").Get<Image>()!.Sprite);
    }

    [BothLanguages]
    public void The_page_fills_up_with_the_battles_fought()
    {
        Me.SetBattleCount(1);
        var home = GoHome();
        Shot("beginner");
        // Each of these must be hidden after one battle and visible to the veteran, whose battles
        // and chapters are both raised, since the entries may depend on either.
        string[] later = ["Btn_friend", "Btn_ranks", "Menu_Luck", "Menu_SpecialShop", "Menu_PaySum", "Menu_SevenDayTask"];
        Assert.DoesNotContain(later, key => IsVisible(home, key));

        Me.SetBattleCount(GlobalConfigCategory.Single.pay_sum_challenge_limit);
        Me.PassChapters(5);
        // Signs in once more, so that the page is drawn from the raised counts.
        home = GoHome();
        Shot("veteran");
        Assert.All(later, key => Assert.True(IsVisible(home, key), key));

        Tap(home, "Btn_sym_menu");
        Shot("more");
        Assert.Equal((true, false), (IsVisible(home, "Btn_mail"), IsVisible(home, "Btn_notice")));
        Tap(home, "Btn_close_panel");
        Assert.False(IsVisible(home, "Btn_mail"));

        // Back from where the menu leads, the first tap on the page counts.
        Tap(home, "Btn_sym_menu");
        Press(TapToOpen<UIMailWindow>(home, "Btn_mail"), "btn_close");
        TapToOpen<UIAfkRewardWindow>(home, "Btn_afk");
    }

    [Fact]
    public void Battles_that_are_heard_of_late_bring_their_tab_all_the_same()
    {
        Me.SetBattleCount(1);
        var home = GoHome();
        Assert.False(IsVisible(home, "Btn_Trainer"));
        Me.SetBattleCount(50);
        // The page was drawn with one battle. The reload alone has to bring the tab, without
        // another sign-in or a new page.
        Finish(AccountReloadComponent.Instance!.Run());
        Assert.True(IsVisible(home, "Btn_Trainer"));
    }

    [Fact]
    public void A_return_to_the_page_keeps_its_entries_and_one_idle_timer()
    {
        // One battle short of the limit, so the entry for the pay sum has to stay hidden however
        // often the page comes back.
        Me.SetBattleCount(GlobalConfigCategory.Single.pay_sum_challenge_limit - 1);
        var home = GoHome();
        for (var i = 0; i < 3; i++)
        {
            Finish(UI.Push<UIGamePlayPage>());
            Finish(UI.Pop());
        }
        Assert.False(IsVisible(home, "Menu_PaySum"));
        Assert.Single(Rows<UIDurationGiftMenuBtnTpl>(home));
        var before = Sent(SERVER_API_AFK_REWARD_REFRESH).Count;
        // One refresh is due in this span. Timers left running by the three returns would send
        // more.
        Play(61);
        Assert.Equal(before + 1, Sent(SERVER_API_AFK_REWARD_REFRESH).Count);
    }

    [Fact]
    public void The_battle_button_takes_five_stamina_to_start_the_chapter_that_is_shown()
    {
        Me.PassChapters(3);
        // One less than a battle costs. The first tap is therefore refused, and the single point
        // given later makes up exactly the five that are needed.
        Me.Set(new ThingPowerParam(4));
        var home = GoHome();
        Assert.True(TrainerSkinComponent.Instance.initialize && SpriteBallComponent.Instance.initialize);
        Tap(home, "Left_Btn");
        Play(1);
        Tap(home, "Btn_match");
        Play(1);
        Assert.Equal(nameof(UIHomePage), UI.Peak());
        // The green part of the colour tells the two states apart: 0 while the stamina is too low
        // for a battle, 1 once it suffices.
        Assert.Equal(0, home.power_count.Color.G);

        CloseWindows();
        Give(new ThingPowerParam(1));
        Assert.Equal(1, home.power_count.Color.G);
        Tap(home, "Btn_match");
        // Three passed chapters open the page on 100004, and the step to the left chose 100003.
        // The battle must take the chosen chapter, not the furthest one.
        Assert.Equal(100003, ((UIBattleStartPage.OpenParam)Opened<UIBattlePage>().ui.open_param!).room_cfg_id);
    }

    [Theory]
    [InlineData(SERVER_API_ARTIFACT_GET)]
    [InlineData(SERVER_API_TRAINER_SKIN_GET_ALL)]
    public void A_battle_waits_for_all_that_the_player_takes_into_it(string path)
    {
        var artifact = ArtifactConfigCategory.Instance.GetAll().Keys.First();
        var outfit = Me.Get<TrainerSkinWardrobe>().worn;
        Me.Give(new ThingArtifactParam(artifact, 1));
        // Broken before the sign-in, so the data is still missing when the page appears.
        Break(path);
        var home = GoHome();
        // Alerts from the login have to be gone first, so that the one awaited below can come only
        // from the tap.
        Until(() => !UI.IsOpening<UIAutoAlert>());
        Tap(home, "Btn_match");
        Until(() => All<UIAutoAlert>().Any(alert => alert.content_text.Value == "出战数据还没有加载好，请稍后再试".Text()));
        Assert.Equal(nameof(UIHomePage), UI.Peak());

        // With the server answering again, a second tap is enough: the missing data is loaded on
        // the way into the battle, without a new login.
        Network.Answers.Clear();
        Tap(home, "Btn_match");
        Opened<UIBattlePage>();
        Assert.Equal((artifact, outfit), (Own.info.artifact.Single().id, Own.info.main_skin_id));
    }

    [Fact]
    public void The_cap_of_the_stamina_follows_a_card_that_is_loaded_after_the_bar_is_drawn_and_falls_with_the_end_of_its_trial()
    {
        // The trial is started on the server behind the client's back, and the broken reply keeps
        // the client from learning of it at the login. The bar is thus drawn with the plain cap
        // first.
        Server.SignIn(Passport).Post(SERVER_API_MONTH_CARD_TRY_OUT, new { type = MonthCardType.VideoCard });
        Break(SERVER_API_MONTH_CARD_GET);
        var home = GoHome();
        var global = GlobalConfigCategory.Single;
        Assert.EndsWith($"/{global.max_power}", Stamina());
        Network.Answers.Clear();
        Finish(MonthCardComponent.Instance.CheckData(true));
        Assert.EndsWith($"/{global.max_power + global.video_card_add_max_power}", Stamina());
        // The hour ends the trial on the server's clock; the play that follows gives the client
        // time to notice and lower the cap by itself.
        Server.Skip(hours: 1);
        Play(12);
        Assert.EndsWith($"/{global.max_power}", Stamina());

        string Stamina() => Rows<UICurrencyTpl>(home).Single(counter => counter.type == ThingType.Power).text_count.Value!;
    }

    [Fact]
    public void A_level_up_in_a_battle_is_shown_at_home()
    {
        Tap(GoHome(), "Btn_match");
        Opened<UIBattlePage>();
        var level = LevelConfigCategory.Instance.Get(1)!;
        // Exactly what the first level asks for, so one level is gained while the battle page is
        // open. The reward window must hold back until home is on top again.
        Give(new ThingExpParam(level.exp));
        Play(2);
        Assert.False(UI.IsOpening<UICommonLevelUpRewardWindow>());

        Finish(UI.ResetStack<UIHomePage>());
        Assert.Equal(level.level_up_reward, Opened<UICommonLevelUpRewardWindow>().rewards_list);
    }

    /// <summary>
    /// Two and three battles lie on either side of the count at which welfare may show.
    /// </summary>
    [Theory, InlineData(2, false), InlineData(3, true)]
    public void Of_the_entries_without_a_feature_only_welfare_can_be_switched_on(int battles, bool shows_welfare)
    {
        Me.SetBattleCount(battles);
        var home = GoHome();
        string[] unused = ["Welfare", "VIP", "Card", "HeroSummon", "FestivalLogin", "Hunt", "MythBuy"];
        Assert.DoesNotContain(unused, name => IsVisible(home, $"Menu_{name}"));
        // Even with enough battles the entry stays hidden until this call; the other six stay
        // hidden before it too.
        home.RefreshWelfareButtonState();
        Assert.Equal(shows_welfare, IsVisible(home, "Menu_Welfare"));
    }

    [Fact]
    public void Without_chapters_the_page_shows_and_refuses_a_battle()
    {
        // After the login, which would take him for a new player.
        SignIn();
        Network.Change<MsgStandaloneInfo>(SERVER_API_STANDALONE_LOAD, reply => reply.progress = null!);
        Finish(StandaloneComponent.Instance.LoadData());
        // Leaves for another page and comes back, so that home is built while the chapters are
        // missing.
        Finish(UI.ResetStack<UIHeroPage>());
        var home = Finish(UI.ResetStack<UIHomePage>())!;
        Tap(home, "Btn_match");
        Opened<UIAutoAlert>();
        Assert.Equal(nameof(UIHomePage), UI.Peak());
    }

    [BothLanguages]
    public void Three_locked_chapters_can_be_looked_at_but_not_played()
    {
        Me.PassChapters(3);
        var home = GoHome();
        // Three passed chapters make 100004 the last open one. The drag to the left goes on to
        // 100005, and the two taps below reach 100007, the third locked one.
        Drag(home, "Left_Right_Btn", -150, 0);
        Play(1);
        for (var i = 0; i < 2; i++)
        {
            Tap(home, "Right_Btn");
            Play(1);
        }
        Shot("locked");
        Assert.Equal(100007, home.stanalone.config!.id);
        // Neither may hold: there is no way on past the third locked chapter, and the battle
        // button does not react.
        Assert.False(IsVisible(home, "Right_Btn") || home.btn_match.clickable);
        // Looking at locked chapters must not change the choice that the server keeps; open
        // chapters are selected there as they are shown.
        Assert.Empty(Sent(SERVER_API_STANDALONE_SELECTID));
        Tap(home, "Btn_UnenoughPlay");
        Opened<UIAutoAlert>();

        // The link to the battle brings the page back from the locked chapters to the furthest one
        // that can be played.
        Finish(UILinkHelper.Open(LinkType.Battle));
        home = Opened<UIHomePage>();
        Assert.Equal(100004, home.stanalone.config!.id);
        Assert.True(home.btn_match.clickable);
    }

    [Fact]
    public void The_arrow_leads_back_through_every_chapter()
    {
        Me.PassChapters(9);
        var home = GoHome();
        // The page opens on 100010, so the first tap shows 100009. After 100001 there is nothing
        // further left and the arrow disappears.
        for (var chapter = 100009; chapter >= 100001; chapter--)
        {
            Tap(home, "Left_Btn");
            Play(1);
            Shot($"chapter-{chapter}");
            Assert.Equal(chapter, Me.Get<ChapterProgress>().select_id);
        }
        Assert.False(IsVisible(home, "Left_Btn"));
    }

    [BothLanguages]
    public void A_chest_that_is_reached_opens_and_any_other_shows_what_it_holds()
    {
        Me.PassChapters(3);
        var home = GoHome();
        // The fourth chapter is open but not passed, so its third chest is out of reach and a tap
        // shows the contents instead of paying them.
        Tap(home, "Box_3");
        var tip = Opened<UIStandaloneRewardsWindow>();
        Shot("tip");
        Assert.Equal(2, Rows<UIThingTpl>(tip).Count);
        Tap(tip, "Close_Btn");
        // The dot on the arrow points to the chests of the third chapter, which is passed but not
        // yet emptied.
        Assert.True(IsVisible(home, "Reddot_Left_Btn"));

        Tap(home, "Left_Btn");
        Play(1);
        var coins = Me.Count(MoneyType.Coin);
        // Chests open in order: the tap on the second pays the reward of the first. Afterwards the
        // first is marked as finished and the second still carries its dot.
        Tap(home, "Box_2");
        Play(2);
        CloseWindows();
        Shot("chests");
        Assert.Equal(coins + home.stanalone.config!.box1_reward[0].GetCount(), Me.Count(MoneyType.Coin));
        Assert.True(IsVisible(home, "Box_1_Finish") && IsVisible(home, "Reddot_Box_2"));
    }

    [BothLanguages]
    public void The_details_of_a_chapter_tell_of_its_monsters()
    {
        Me.PassChapters(9);
        Tap(GoHome(), "dungeon_info_btn");
        var details = Opened<UIStandaloneDetailWindow>();
        Shot("details");
        var monsters = RoomConfigCategory.Instance.Get(100010)!.monster_ids;
        Assert.Equal(monsters.Length, Rows<UIMonsterClickableTpl>(details).Count);
        // The index counts from zero, as in monster_ids, so the fourth button belongs to
        // monsters[3].
        Tap(details, "detail_btn", index: 3);
        var tip = Opened<UIMonsterDescWindow>();
        Shot("monster");
        Assert.Contains(MonsterConfigCategory.Instance.Get(monsters[3])!.desc_main, tip.monster_desc.Value);
    }

    [BothLanguages]
    public void The_mainline_entry_leads_through_a_step_and_keeps_an_award_that_failed()
    {
        var missions = MissionConfigCategory.Instance.Get(MissionGroup.Mainline1)!.GetAll();
        Me.PassChapters(9);
        // Lifts the counter of each mission in the group to its target before the sign-in, so that
        // the awards are ready to be collected.
        Me.Edit(player =>
        {
            foreach (var mission in missions)
                Counters.Set(player, mission.condition, mission.target_condition_value);
        });
        var home = GoHome();
        Shot("mission-done");
        // The button offers one award after another and is hidden when none is left, which ends
        // the loop.
        while (IsVisible(home, "btn_mission_award"))
        {
            Tap(home, "btn_mission_award");
            Play(2);
            CloseWindows();
        }
        Shot("next-step");

        // Moving on claims the award of the step first. If that is refused, the request for the
        // next step must not be sent, or the award would be lost.
        Network.Answers[SERVER_API_MAINLINE_AWARD] = _ => Wire.Refusal(ResultCode.ServerError, "server/failed");
        Tap(home, "btn_next_step");
        Play(3);
        Assert.Empty(Sent(SERVER_API_MAINLINE_NEXT));

        Network.Answers.Clear();
        CloseWindows();
        var crystals = Me.Count(MoneyType.Gold);
        Tap(home, "btn_next_step");
        Until(() => MainlineComponent.Instance.mainline!.step == 2);
        // MoneyType.Gold is the currency called crystals here; the coins are MoneyType.Coin. The
        // retried step pays 50 of them.
        Assert.Equal(crystals + 50, Me.Count(MoneyType.Gold));
    }

    [BothLanguages]
    public void The_chat_bar_shows_the_beginning_of_the_last_message()
    {
        var home = GoHome();
        var chat = ChatComponent.Instance;
        chat.Show_Last_Channel = ChatChannelType.World;
        // The text opens with a tag and is too long for the bar, so the check looks for its first
        // words and an ellipsis at the cut.
        chat.Show_Last_Data = new ChannelChatData(null) { Content = "<b>有人一起冲关吗？我已经打到熔岩火山了，就差最后一波没守住" };
        // The fields were set directly, so the page learns of the new message through this event.
        EventSystem.Instance.PublishSync(new EventType.UpdateChatLastMessageEvent());
        Shot("chat");
        Assert.Equal(Say("【世界】", "[World]"), TextOf(home, "Txt_Channel"));
        Assert.Matches("有人一起.*…", TextOf(home, "Txt_Message"));

        var window = TapToOpen<UIChatWindow>(home, "Btn_Message");
        Type(window, "Input_Chat", "hello");
        Press(window, "Button_Send");
        CloseWindows();
        Tap(home, "Head_Btn");
        var rename = TapToOpen<UIRenameWindow>(Opened<UISetWindow>(), "btn_rename");
        Type(rename, "txt_name", "Robin");
        Press(rename, "btn_rename");
        // The message was sent under the old name. The bar has to follow the rename without a
        // further message.
        Assert.Matches("^Robin: ?hello$", TextOf(home, "Txt_Message"));
    }

    [BothLanguages]
    public void A_row_of_the_mainline_offers_its_reward_once_the_target_is_reached()
    {
        var home = GoHome();
        var mission = MissionConfigCategory.Instance.Get(MissionGroup.Mainline1)!.GetAll().First(MissionComponent.Instance.IfUnlock);
        // Puts a new row in place of the last one under the same key. The parameter says done:
        // false each time, so what changes between calls comes from the mission's own state.
        UIMainlineMissionItemTpl Draw() => Finish(home.ui.ReplaceTpls<UIMainlineMissionItemTpl>(
            home.ui.gameobject, [new UIMainlineMissionItemTpl.OpenParam(mission, done: false)], "row"))[0];
        Assert.False(IsVisible(Draw(), "btn_operation"));
        Shot("row");

        Me.Edit(player => Counters.Set(player, mission.condition, mission.target_condition_value));
        // The counter was edited on the server; the client must catch up before the row is drawn
        // again.
        Sync();
        Tap(Draw(), "btn_operation");
        Until(() => MissionComponent.Instance.GetState(mission.id) == MissionState.AWARD_RECEIVED);
        Assert.True(IsVisible(Draw(), "btn_done"));
    }

    [Fact]
    public void Every_mission_has_a_title_and_chapters_count_by_their_place()
    {
        Me.PassChapters(2);
        GoHome();
        var missions = MissionConfigCategory.Instance.GetAll().Values;
        // A title may contain neither an unfilled placeholder such as {0} nor a raw chapter id
        // such as 100005.
        Assert.All(missions, mission => Assert.DoesNotMatch(@"\{\d\}|10000[1-9]", mission.Title()));
        var fifth = missions.First(row => row.condition == MissionCondition.PassStandalone_Main && row.target_condition_value == 100005);
        // Ids are turned into places: two passed chapters of the five up to 100005 give 2 of 5,
        // not a comparison of six-digit ids.
        Assert.Equal((2, 5), fifth.Progress());
    }

    [BothLanguages]
    public void The_modes_that_are_only_announced_say_what_they_need()
    {
        Me.PassChapters(3);
        Tap(GoHome(), "Btn_Gameplay");
        var page = Opened<UIGamePlayPage>();
        Shot("modes");
        Tap(page, "Button_4");
        Assert.Contains("25", Alert());
    }

    [Fact]
    public void The_first_mode_is_the_adventure()
    {
        Me.UnlockAdventures();
        Tap(GoHome(), "Btn_Gameplay");
        Tap(Opened<UIGamePlayPage>(), "Button_1");
        Opened<UIEndlessAdventurePage>();
    }
}
