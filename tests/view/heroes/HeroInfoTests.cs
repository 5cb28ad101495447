/*
 * Plays the hero info window and the windows reached from it, tap by tap, and compares what they
 * show with the account's stored state and with the requests that were sent. A test first shapes
 * the account through Me, then enters by OpenPage and OpenInfo, or opens the window directly with
 * an OpenParam when the hero is only looked at. After a tap that talks to the server, Follow has
 * to run before texts or stored values are read, since the reply and the refreshed screen come
 * later. Counting requests with Sent shows that refused or repeated taps cost nothing extra.
 */
using Xunit;
using Zanpari.Engine;
using Zanpari.Framework;
using Zanpari.Model;
using static Zanpari.Model.ServerCommon;

namespace Zanpari.View.Tests;

public sealed class HeroInfoTests : HeroScreens
{
    /// <summary>
    /// Serves both as a gift and as a key for Me.Count. As a key only the item matters, so
    /// BreakStones(0) can find a stock of 2.
    /// </summary>
    private static ThingGoodsParam BreakStones(long count) => new(10006, count);

    [BothLanguages]
    public void A_level_up_takes_what_the_window_asked_and_outlasts_a_restart()
    {
        var page = OpenPage();
        var info = OpenInfo(page, Crackle);
        Shot("new");
        Assert.Equal(Say("升3级", "Level +3"), TextOf(info, "text_level_up"));
        // Both expectations are computed from the window's own texts before the tap, because the
        // level-up replaces cost, attack and growth.
        var left = Me.Count(MoneyType.Coin) - long.Parse(TextOf(info, "levelup_coins"));
        var promised = long.Parse(TextOf(info, "Text_attack")) + long.Parse(TextOf(info, "Text_add_attack"));

        Tap(info, "Btn_up");
        // The picture is taken a quarter of a second after the tap, before Follow lets everything
        // settle.
        Play(0.25);
        SavePicture("UIHeroInfoWindow-grown");
        Follow();
        Assert.Equal((left, $"{promised}"), (Me.Count(MoneyType.Coin), TextOf(info, "Text_attack")));
        // Three levels on top of level 1 give 4, out of the 10 that a hero without stars may
        // reach. The card on the page behind the window has to follow as well.
        Assert.Equal(("4/10", "Lv.4"), (TextOf(info, "Text_Level"), TextOf(Card(page, Crackle), "Text_level")));
        Shot("no-coins");
        // The growth stays visible although the coins are gone; lacking material is reported only
        // on the tap.
        Assert.True(IsVisible(info, "Text_add_attack"));
        Tap(info, "Btn_up");
        Assert.Equal("升级材料不足".Text(), Alert());

        Assert.Equal("Lv.4", TextOf(Card(OpenPage(), Crackle), "Text_level"));
        // The level-up was tapped twice, so a single request proves that the unpaid tap was
        // stopped before it reached the server.
        Assert.Single(Sent(SERVER_API_HERO_LEVEL_UP));
    }

    [BothLanguages]
    public void The_star_caps_the_level_and_a_break_takes_stones()
    {
        // Raise edits a stored hero and therefore needs one that the account owns. Level 10 is the
        // cap at star 0, so growth is hidden and a tap only alerts.
        Raise(Fenix, star: 0, level: 10);
        Me.Give(Coins(50_000), BreakStones(7));
        var info = OpenInfo(OpenPage(), Fenix);
        Shot("capped");
        Assert.False(IsVisible(info, "Text_add_attack"));
        Tap(info, "Btn_up");
        Assert.Equal("精灵等级已经到达上限".Text(), Alert());

        // With a star the same level 10 becomes a break: the window asks 5 stones of the 7 held.
        Raise(Fenix, star: 1, level: 10);
        Follow();
        Assert.Equal("7/5", TextOf(info, "levelup_UICostThingTpl"));
        Tap(info, "Btn_up");
        Follow();
        // A break adds one level, 10 to 11, not the three of an ordinary level-up here, and 7 - 5
        // leaves 2 stones.
        Assert.Equal((11, 2), (Stored(Fenix).level, Me.Count(BreakStones(0))));

        Raise(Fenix, star: 12, level: 60);
        Follow();
        Shot("top");
        // The negated "or" demands that both the button and its price are hidden at star 12, level
        // 60.
        Assert.False(IsVisible(info, "Btn_up") || IsVisible(info, "levelup_coins"));
    }

    [Fact]
    public void A_raised_hero_enters_the_next_battle_with_the_attack_that_the_window_promised()
    {
        // The first star costs two copies; the coins have to cover the level-up and the star
        // together.
        Me.Give(Coins(50_000), new ThingHeroParam(Crackle, 2));
        var info = OpenInfo(OpenPage(), Crackle);
        var before = long.Parse(TextOf(info, "Text_attack"));
        Tap(info, "Btn_up");
        Follow();
        Tap(info, "Btn_up_star");
        var stars = Opened<UIHeroStarUpWindow>();
        // Read after the level-up has been followed, so the sum holds the new level's attack plus
        // the growth of the star.
        var promised = long.Parse(TextOf(stars, "Text_attack")) + long.Parse(TextOf(stars, "Text_add_attack"));
        Tap(stars, "Btn_up_star");
        Follow();
        CloseWindows();

        StartBattle();
        var unit = UnitFactory.CreateHero(Own.owned_hero[Crackle], Own, null, false)!;
        // Without this check the equality below could also pass if neither purchase had raised the
        // attack.
        Assert.True(promised > before);
        // The unit keeps its attack in thousandths of the number on the window, hence the
        // division.
        Assert.Equal(promised, unit.numeric[NumericType.Attack] / 1000);
    }

    [Fact]
    public void Quick_taps_on_arrows_and_tabs_double_nothing()
    {
        var page = OpenPage();
        // The owned heroes are noted in page order. The first has no neighbour on its left, so its
        // left arrow must be hidden.
        var owned = Rows<UIHeroItemTpl>(page).Where(card => card.own).Select(card => card.hero.config).ToList();
        var info = OpenInfo(page, owned[0].id);
        Assert.False(IsVisible(info, "Left_Btn"));
        // Slow loads let the next switch begin while the model of the previous hero is still on
        // its way.
        DelayLoads();
        for (var i = 0; i < 4; i++)
        {
            // The coin changes the account between switches, so refreshes mix with the loads. Each
            // pass then presses the arrow twice, once by hand at its place and once directly.
            Me.Give(Coins(1));
            Hand.Click(Hand.PlaceOf(info.right_btn.Node));
            info.right_btn.Click();
        }
        TapQuickly(info.button_skin, 2);
        TapQuickly(info.button_detail, 2);

        // How many presses take effect is left open. Whatever hero the window has ended on, name,
        // skills, fetters and model must all belong to that one.
        var hero = info.param.config;
        Assert.NotSame(owned[0], hero);
        Assert.Equal(hero.name, info.normal_tpl.text_name.Value);
        Assert.Equal(hero.GetAllDisplaySkillId(0).groups, Rows<UISkillSlotTpl>(info).Select(slot => slot.skill_group_id));
        Assert.Equal(hero.feture.Length, Rows<UIHeroFeatureTpl>(info).Count);
        // A late load that is added instead of replaced would leave a second model on the stage.
        Assert.Equal(1, info.normal_tpl.stage.obj_hero.ChildCount);
    }

    [BothLanguages]
    public void Every_hero_fits_its_window_with_every_skill_skin_and_fetter()
    {
        OwnEveryHero();
        var page = OpenPage();
        var info = OpenInfo(page, Rows<UIHeroItemTpl>(page)[0].cid);
        // The loop has no step of its own; the last statement of the body sets more and moves on,
        // so the hero without a right arrow is still visited in full.
        for (var more = true; more;)
        {
            for (var skill = 0; skill < Rows<UISkillSlotTpl>(info).Count; skill++)
            {
                Rows<UISkillSlotTpl>(info)[skill].Click();
                // A brace left in the text means that a placeholder of the description was not
                // filled in.
                Assert.DoesNotContain("{", TextOf(info, "Txt_info"));
                Shot("skill");
            }
            // An open tip swallows the next tap, which would then never reach a badge.
            info.normal_tpl.tip.Hide();
            foreach (var badge in Rows<UIHeroFetterBigItemTpl>(info))
            {
                Tap(badge, "Btn_tips");
                var fetter = Opened<UIBattleFetterDetailWindow>();
                Shot($"{badge.config.id}");
                Tap(fetter, "Bg_Close");
            }
            // Not every hero has a skin.
            if (IsVisible(info, "Button_skin"))
            {
                Tap(info, "Button_skin");
                Tap(Rows<UIHeroSkinItemTpl>(info)[1], "btn_click");
                Shot("skin");
                // The next pass reads skills and fetters, which belong to the detail tab, so the
                // skin tab is left first.
                Tap(info, "Button_detail");
            }
            if (more = IsVisible(info, "Right_Btn")) Tap(info, "Right_Btn");
        }
    }

    [BothLanguages]
    public void A_skill_and_a_fetter_explain_themselves()
    {
        var info = OpenInfo(OpenPage(), 4001);
        Tap(info, "Skill_Icon");
        Shot("tip");
        Assert.Contains(Say("<color=#c06bff>晕眩</color>", "<color=#c06bff>stuns</color>"), info.normal_tpl.tip.txt_info.Value);
        // A tap on the layout outside the tip puts it away, which clears the way to the fetter
        // button.
        Tap(info, "Layout_node");
        Assert.False(IsVisible(info, "Txt_info"));

        Tap(info, "Btn_tips");
        var fetter = Opened<UIBattleFetterDetailWindow>();
        Shot("from-hero");
        Assert.Equal(Say("雷雨乐团", "Thunder Band"), TextOf(fetter, "txt_name"));
    }

    [BothLanguages]
    public void The_fetters_of_a_hero_that_is_only_looked_at_stay_on_the_screen()
    {
        OpenPage();
        // Hidden heroes and heroes without fetters are skipped. The window is opened from the
        // config row with hide_btn, so no ownership is needed.
        foreach (var hero in HeroConfigCategory.Instance.GetAll().Values.Where(hero => !hero.Hide && hero.Fetters().Any()))
        {
            var info = Finish(UI.Open<UIHeroInfoWindow>(new UIHeroInfoWindow.OpenParam(hero, hide_btn: true)));
            foreach (var badge in Rows<UIHeroFetterBigItemTpl>(info))
            {
                Tap(badge, "Btn_tips");
                var fetter = Opened<UIBattleFetterDetailWindow>();
                Shot($"looked-at-{hero.id}-{badge.config.id}");
                // The detail window has to go before the next badge can be tapped.
                Tap(fetter, "Bg_Close");
            }
            CloseWindows();
        }
    }

    [Fact]
    public void A_tap_that_puts_a_skills_tip_away_pays_for_nothing_beneath()
    {
        Me.Give(Coins(50_000));
        var info = OpenInfo(OpenPage(), Crackle);
        Play(0.5);
        // The place is measured before the tip opens and then clicked blindly, as a finger would.
        // Looking the button up later would not test what covers it.
        var level_up = Reach(info.normal_tpl.btn_up.Node);
        Tap(info, "Skill_Icon");
        Hand.Click(level_up);
        Follow();
        Assert.False(IsVisible(info, "Txt_info"));
        Assert.Empty(Sent(SERVER_API_HERO_LEVEL_UP));
        // The same place works once the tip is gone, which shows that the first click failed
        // because of the tip and not for want of coins or a wrong place.
        Hand.Click(level_up);
        Follow();
        Assert.Single(Sent(SERVER_API_HERO_LEVEL_UP));
    }

    [BothLanguages]
    public void Each_lacking_hero_shows_its_own_price_or_lock()
    {
        Me.PassChapters(2);
        // Enough for one purchase at 1500, with 200 left over; a second charge could not be paid.
        Me.Set(Gold(1700));
        var page = OpenPage();
        var info = OpenInfo(page, Puffball);
        Shot("lacking");
        Assert.Equal("1500", TextOf(info, "Text_buy_cost"));
        Tap(info, "Right_Btn");
        // The price is derived from the hero now shown, so a price left over from Puffball would
        // be noticed. The rarity check below makes sure that this neighbour is of another kind.
        Assert.Equal($"{new ShownHero(info.param.config).unlock.money!.count}", TextOf(info, "Text_buy_cost"));
        Assert.NotEqual(UnitRare.Mythic, info.param.config.rare);

        Tap(info, "Left_Btn");
        TapQuickly(info.normal_tpl.btn_buy, 3);
        Assert.Equal(200, Me.Count(MoneyType.Gold));
        Assert.Single(Sent(SERVER_API_HERO_UNLOCK));
        Assert.True(IsVisible(info, "Btn_up") && !IsVisible(info, "Btn_buy"));

        CloseWindows();
        // The page stays open beneath, but the closed window cannot be used again, so info is set
        // anew.
        info = OpenInfo(page, 5001);
        Shot("locked");
        Assert.True(IsVisible(info, "lock_bg") && !IsVisible(info, "Btn_buy"));
    }

    [Fact]
    public void The_form_switch_still_works_after_a_visit_to_the_skins()
    {
        OwnEveryHero();
        Me.Give(new ThingHeroSkinParam(PaintedEgg));
        var info = OpenInfo(OpenPage(), Egg);
        // Switches from the first form, 咕咕蛋, to the evolved one, 咕咕龙.
        Tap(info, "btn_change");
        Shot("evolved");
        Assert.Equal("咕咕龙", info.normal_tpl.text_name.Value);
        Tap(info, "Button_skin");
        Tap(Rows<UIHeroSkinItemTpl>(info)[1], "btn_click");
        Tap(info, "Btn_wear");
        Follow();
        Tap(info, "Button_detail");
        // Coming back from the skins resets the view to the first form.
        Assert.Equal("咕咕蛋", info.normal_tpl.text_name.Value);
        // Each pass reads the skill of the form on show and then switches. The first form gives
        // 18%, the evolved one 20%, and after two switches the first form is back.
        foreach (var chance in new[] { "18%+5%", "20%+5%" })
        {
            Tap(info, "Skill_Icon");
            Assert.Contains(chance, info.normal_tpl.tip.txt_info.PlainValue);
            Tap(info, "Layout_node");
            Tap(info, "btn_change");
        }
        // The evolved form is chosen again before the level-up, since the refresh that follows
        // must not fall back to the first form.
        Tap(info, "btn_change");
        Tap(info, "Btn_up");
        Follow();
        Assert.Equal(("咕咕龙", true), (info.normal_tpl.text_name.Value, Stored(Egg).level > 1));
    }

    [Fact]
    public void Marks_are_the_servers_and_favourites_have_a_limit()
    {
        OwnEveryHero();
        var page = OpenPage();
        var info = OpenInfo(page, Fenix);
        Tap(info, "toggle_collect");
        Follow();
        // One mark is checked in three places: stored with the hero, on the window's toggle and on
        // the card.
        Assert.True(Stored(Fenix).collect && info.normal_tpl.toggle_collect.IsOn && IsVisible(Card(page, Fenix), "img_collect"));
        Tap(info, "nomo_remind");
        Follow();
        Assert.True(Stored(Fenix).no_tips && !IsVisible(info, "toggle_collect"));

        // Ten stored heroes are marked directly, which fills the favourites without ten rounds of
        // taps. The neighbour tapped next is refused, and its toggle must not stay on.
        Me.Edit(player => player.Get<Server.HeroCollection>().heroes.Values.Take(10).ToList().ForEach(hero => hero.collect = true));
        Tap(info, "Left_Btn");
        Tap(info, "toggle_collect");
        Assert.Equal("收藏的精灵已达上限", Alert());
        Assert.False(info.normal_tpl.toggle_collect.IsOn);
    }

    [BothLanguages]
    public void Another_players_hero_is_only_looked_at()
    {
        SignIn();
        // Crackle is also owned by this account, at other values, so a window that looked up the
        // own hero would show the wrong level.
        var theirs = new MsgHero { config_id = Crackle, star = 7, level = 33, skin = Racer };
        var info = Finish(UI.Open<UIHeroInfoWindow>(new UIHeroInfoWindow.OpenParam(Row(Crackle), true, theirs)));
        // A change to the own account while the window is open must neither replace the foreign
        // hero nor bring buttons or growth back.
        Give(Coins(5), new ThingHeroParam(Crackle, 1));
        Shot("other");
        Assert.Equal("Lv.33", TextOf(info, "Text_Level"));
        Assert.DoesNotContain(["Btn_up", "Btn_buy", "Button_skin", "Right_Btn", "Text_add_attack"], key => IsVisible(info, key));

        Tap(info, "Btn_StarDetail");
        var stars = Opened<UIHeroStarDetailWindow>();
        Shot("other");
        // Star 7 unlocks exactly seven nodes.
        Assert.Equal(7, Rows<UIHeroLevelNodeTpl>(stars).Count(node => !node.img_lock.Active));
    }

    [BothLanguages]
    public void A_skin_is_previewed_and_worn_and_stays_on()
    {
        var page = OpenPage();
        var info = OpenInfo(page, Crackle);
        Tap(info, "Button_skin");
        Shot("story");
        Assert.Equal(Row(Crackle).story, TextOf(info, "txt_story"));
        Tap(Rows<UIHeroSkinItemTpl>(info)[1], "btn_click");
        // The skin is not owned yet, so a link is offered in place of wearing it.
        Assert.True(IsVisible(info, "Btn_link"));

        Give(new ThingHeroSkinParam(Racer));
        Follow();
        Shot("wear");
        Assert.True(IsVisible(Rows<UIHeroSkinItemTpl>(info)[1], "ige_reddot"));
        // Looking at the new skin is enough to clear its red dot; it need not be worn.
        Tap(Rows<UIHeroSkinItemTpl>(info)[1], "btn_click");
        Assert.False(IsVisible(Rows<UIHeroSkinItemTpl>(info)[1], "ige_reddot"));

        Tap(info, "btn_preview");
        var preview = Opened<UIHeroSkinPreviewWindow>();
        Shot("racer");
        Tap(preview, "click_panel");
        Assert.Equal(AnimState.Attack, preview.stage.animator_com.Anim_State);
        Tap(preview, "Btn_CloseLittle");
        Tap(info, "Btn_wear");
        Follow();
        // The preview has a stage of its own, so the model on the skin tab must be active again
        // after it closes.
        Assert.True(IsVisible(info, "Btn_current") && info.skin_tpl.detail_tpl.stage.obj_hero.Active);

        info = OpenInfo(OpenPage(), Crackle);
        // Read from a window opened afresh, so the skin comes from the account and not from the
        // last selection.
        Assert.Equal(Racer, info.normal_tpl.stage.skin_id);
    }

    [Fact]
    public void A_skin_is_not_worn_without_its_hero_and_awakening_is_not_open()
    {
        Me.Give(new ThingHeroSkinParam(PaintedEgg));
        var info = OpenInfo(OpenPage(), Egg);
        Tap(info, "Button_awake");
        // The refused tab only alerts, and the detail tab stays the active one.
        Assert.Equal(("暂未开放", true), (Alert(), info.button_detail.active));

        Tap(info, "Button_skin");
        Tap(info, "btn_change");
        // Choosing the first row shows the first form's name again, even after the switch to the
        // other form.
        Tap(Rows<UIHeroSkinItemTpl>(info)[0], "btn_click");
        Assert.Equal("咕咕蛋", TextOf(info, "Text_name"));
        Tap(Rows<UIHeroSkinItemTpl>(info)[1], "btn_click");
        // The skin is owned but Egg is not, so wearing is refused.
        Tap(info, "Btn_wear");
        Assert.Equal("获得该精灵后可穿戴皮肤", Alert());
    }

    [BothLanguages]
    public void The_link_of_a_skin_leads_to_the_shop()
    {
        Me.PassChapters(5);
        var info = OpenInfo(OpenPage(), 4001);
        Tap(info, "Button_skin");
        Tap(Rows<UIHeroSkinItemTpl>(info)[1], "btn_click");
        Shot("link");
        Tap(info, "Btn_link");
        var shop = Opened<UIShopPage>();
        Shot("from-skin");
        var view = shop.scroll_skin.Node;
        var cell = Rows<UIShopSkinItemTpl>(shop).Single(cell => cell.item_config.skin_id == 400101);
        // The button's offset from the centre of the scroll view may be at most half the view's
        // height: in a view 600 high, from -300 to 300. This proves that the shop has scrolled to
        // the skin.
        Assert.InRange(view.ToLocal(cell.btn_cost.Node.Position).Y - view.Rect.Centre.Y, -view.Size.Y / 2, view.Size.Y / 2);
        Assert.False(UI.IsOpening<UIHeroInfoWindow>());
    }

    [BothLanguages]
    public void A_skin_item_opens_on_both_forms_of_its_hero()
    {
        var page = OpenPage();
        // Opens the window from the item type and the skin id, without passing through the hero
        // window.
        Finish(ThingUtil.OpenThingDetailWindow(page.ui, ThingType.HeroSkin, PaintedEgg));
        var window = Opened<UIHeroSkinDetailWindow>();
        Tap(window, "btn_change");
        Shot("evolved");
        Assert.Equal(Say("咕咕龙", "Gugu Dragon"), TextOf(window, "Text_name"));
    }
}
