/*
 * Plays the outfit, skill and ball tabs of the trainer page as a user would and compares pips,
 * dots, costs and messages with what the account holds. A test stocks the account through Me,
 * opens the page from the home menu and works on that page and the windows it opens. Starting the
 * client again between steps shows whether a change was saved or merely displayed. The last test
 * carries the bonuses into a battle and measures them on a hero.
 */
using Xunit;
using Zanpari.Framework;
using Zanpari.Model;

namespace Zanpari.View.Tests;

public sealed class OutfitAndBallTests : TrainerScreens
{
    private static int[] Balls(Entity page) => [.. Rows<UISpriteBallItemTpl>(page).Select(cell => cell.config.ball_id)];

    /// <summary>
    /// The list is sorted anew after an activation, so the position is looked up at the moment of
    /// the press. For ball 2 it is 2 while the order is 4, 3, 2, 1 and 0 once it is 2, 4, 3, 1. An
    /// id without a row gives -1.
    /// </summary>
    private static void Choose(Entity page, int ball) => Press(page, "btn_click", Array.IndexOf(Balls(page), ball));

    [BothLanguages]
    public void An_outfit_is_activated_worn_and_slotted_for_good()
    {
        Me.Give(new ThingTrainerSkinParam(Ninja, 1));
        var page = OpenTrainer();
        Press(page, "btn_hide");
        // The page starts at outfit 1, which has nothing before it; the dot on the next arrow
        // announces outfit 3, whose one copy can be activated.
        Assert.Equal((1, false, true), (page.view_skin_id, page.btn_prev.Interactable, IsVisible(page, "img_next_reddot")));
        Assert.True(IsVisible(page, "img_dressed"));
        Shot("outfit-worn");

        Press(page, "btn_next");
        Assert.True(IsGrey(page, "btn_activate"));
        Tap(page, "btn_activate");
        Assert.Equal(Say("这套装扮的数量不足", "Not enough copies of this outfit"), Refusal());
        Assert.Equal("00000", Pips(page.star_tpl));
        Shot("outfit-lacking");
        // A drag of 40 leaves outfit 2 in view and one of 200 turns to outfit 3, so a small slip
        // of the finger does not turn the page.
        Drag(page, "btn_swipe", -40, 0);
        Assert.Equal(Detective, page.view_skin_id);
        Drag(page, "btn_swipe", -200, 0);
        Assert.Equal((Ninja, true, false), (page.view_skin_id, IsVisible(page, "img_active_reddot"), IsVisible(page, "img_next_reddot")));
        Assert.False(IsGrey(page, "btn_activate"));
        Press(page, "btn_activate");
        Assert.Equal("10000", Pips(page.star_tpl));
        Tap(page, "btn_skill_icon");
        Assert.Equal(Say("雷遁术", "Thunder Step"), TextOf(page, "Txt_title"));
        Shot("outfit-tip");
        Press(page, "btn_dress");
        Assert.False(IsVisible(page, "Txt_title"));
        Press(page, "btn_skill");
        Press(page, "btn_up", 1);
        Assert.Equal(Ninja, page.skill_panel.skill_tpl_list[0].skill_config?.skin_skill_id);

        // Opening anew starts the client again, so outfit and slot are now read from the saved
        // account.
        page = OpenTrainer();
        Assert.Equal(Ninja, page.view_skin_id);
        Press(page, "btn_skill");
        Assert.Equal([Ninja, null, null], page.skill_panel.skill_tpl_list.Select(slot => slot.skill_config?.skin_skill_id));
        Shot("skills");
        Tap(page.skill_panel, "btn_dress");
        Assert.Equal(Say("选择一个技能上阵", "Choose a skill to equip"), Alert());
        Tap(page, "btn_lock");
        Assert.Equal(Say("暂未开放", "Coming soon"), Alert());
        Press(page, "btn_down");
        Assert.Null(page.skill_panel.skill_tpl_list[0].skill_config);
    }

    /// <summary>
    /// Four outfits bring four skills, but two of them fill the slots that are open. The dot stands
    /// for a free slot with a skill left to put in it: off with two skills equipped, on after
    /// btn_down, off again after btn_up.
    /// </summary>
    [BothLanguages]
    public void A_full_wardrobe_has_more_skills_than_slots()
    {
        Me.Edit(player =>
        {
            for (var skin = 1; skin <= Astronaut; skin++)
                player.Get<Zanpari.Server.TrainerSkinWardrobe>().items[skin] = new() { star_level = 5 };
            player.Get<Zanpari.Server.Trainer>().skills = [Astronaut, 1];
        });
        Me.PassChapters(7);
        Me.SetBattleCount(10);
        var home = GoHome();
        Assert.False(HasDot());
        var page = TapToOpen<UITrainerNewPage>(home, "Btn_Trainer");
        Press(page, "btn_skill");
        Press(page, "btn_down");
        Assert.True(HasDot());
        Press(page, "btn_up");
        Assert.False(HasDot());
        Shot("skills-full");
        Tap(page, "btn_up");
        Assert.Equal(Say("技能栏已满，请先卸下一个", "Your skill slots are full. Remove a skill first."), Refusal());
        Press(page, "btn_icon");
        Assert.True(page.skill_panel.skill_list.AnchoredPosition.Y > 100);
        Press(page, "btn_hide");
        for (var i = 0; i < 3; i++) Press(page, "btn_next");
        Tap(page, "btn_starup");
        Assert.Equal(Say("已满级", "Max level"), Alert());
        Shot("outfit-full");

        static bool HasDot() => RedDotManager.GetState("TrainerSkill");
    }

    [BothLanguages]
    public void An_outfit_rises_to_its_last_star_as_its_material_arrives()
    {
        Me.Give(new ThingTrainerSkinParam(1, 14));
        var page = OpenTrainer();
        Press(page, "btn_hide");
        Tap(page, "btn_starup");
        var window = Opened<UITrainerSkinStarUpWindow>();
        // Costs read as owned/needed. The copies suffice (14 for 2) but the material does not (0
        // for 40), and one shortage is enough to grey the button.
        Assert.Equal(("14/2", "0/40"), (TextOf(window, "txt_special_cost"), TextOf(window, "txt_common_cost")));
        Assert.True(IsGrey(window, "btn_starup"));
        Shot("short");
        Tap(window, "btn_starup");
        Assert.Equal(Say("升星材料不足", "Not enough materials for the next star"), Refusal());
        // The window stays open while the material comes in, so its costs and button have to
        // refresh in place.
        Give(new ThingGoodsParam(Thread, 280));
        Assert.Equal(("14/2", "280/40"), (TextOf(window, "txt_special_cost"), TextOf(window, "txt_common_cost")));
        Assert.False(IsGrey(window, "btn_starup"));
        Tap(window, "btn_skill_next_icon");
        Assert.Equal(TrainerSkinSkillConfigCategory.Instance.Get(1, 2)!.desc, TextOf(window, "Txt_info"));
        Shot("tip");
        Tap(window, "bg_btn");
        Assert.False(IsVisible(window, "Txt_info"));

        // Four raises lead from the first star to the fifth. With none beyond it, the next-star
        // pips show the same five.
        for (var i = 0; i < 4; i++) Press(window, "btn_starup");
        Assert.Equal(("11111", "11111", "11111"), (Pips(window.body.cur_star_tpl), Pips(window.body.next_star_tpl), Pips(page.star_tpl)));
        Tap(window, "btn_starup");
        Assert.Equal(Say("已满级", "Max level"), Alert());
        Shot("full");
        Tap(window, "Btn_Bg");
        Assert.Equal(Say("见习召唤师", "Apprentice Summoner"), TextOf(Opened<UITrainerSkinTipWindow>(), "txt_name"));
        Shot("tip");
    }

    [BothLanguages]
    public void A_ball_is_activated_worn_and_raised()
    {
        Me.Give(new ThingSpriteBallParam(Basketball, 4), new ThingGoodsParam(Polish, 70));
        var page = OpenTrainer();
        Press(page, "btn_ball");
        // The balls run from 4 down to 1 at first; the one activated below moves to the front and
        // the others keep their order.
        Assert.Equal([4, 3, 2, 1], Balls(page));
        Shot("balls-new");
        Assert.True(IsGrey(page, "btn_active"));
        Tap(page, "btn_active");
        Assert.Equal(Say("这种精灵球的数量不足", "Not enough copies of this ball"), Refusal());

        Choose(page, Basketball);
        Press(page, "btn_active");
        Assert.Equal([2, 4, 3, 1], Balls(page));
        Press(page.sprite_ball_panel, "btn_dress");
        Assert.True(IsVisible(page, "img_ball_icon") && IsVisible(Rows<UISpriteBallItemTpl>(page)[0], "img_dressed"));
        Shot("balls-worn");

        Tap(page, "btn_star_up");
        var window = Opened<UISpriteBallStarUpWindow>();
        // Of the four copies one went into the activation, which leaves 3 where 2 are needed. The
        // raise then takes 2 copies and 60 polish, so 1 for 3 and 10 for 90 remain towards the
        // next star.
        Assert.Equal(("3/2", "70/60"), (TextOf(window, "txt_special_cost"), TextOf(window, "txt_common_cost")));
        Assert.False(IsGrey(window, "btn_starup"));
        Press(window, "btn_starup");
        Assert.Equal(("1/3", "10/90"), (TextOf(window, "txt_special_cost"), TextOf(window, "txt_common_cost")));
        Assert.True(IsGrey(window, "btn_starup"));
        Assert.Equal(("Lv.1", "Lv.2"), (TextOf(window, "txt_skill_cur_level"), TextOf(window, "txt_skill_next_level")));
        Assert.Equal("11000", Pips(page.sprite_ball_panel.ball_star_tpl));
        Shot("raised");
        Tap(window, "Btn_Bg");
        Assert.Equal(SpriteBallAttrConfigCategory.Instance.Get(201)!.desc, TextOf(Opened<UISpriteBallTipWindow>(), "txt_attr"));
        Shot("tip");
    }

    [Fact]
    public void Stars_are_raised_also_after_the_account_was_loaded_again()
    {
        Me.Give(new ThingTrainerSkinParam(1, 14), new ThingGoodsParam(Thread, 280));
        Me.Give(new ThingSpriteBallParam(Basketball, 14), new ThingGoodsParam(Polish, 280));
        var page = OpenTrainer();
        Press(page, "btn_hide");
        Tap(page, "btn_starup");
        var outfit = Opened<UITrainerSkinStarUpWindow>();
        RaiseTwice(outfit, outfit.body);
        Finish(UI.Close(outfit.ui));

        Press(page, "btn_ball");
        Choose(page, Basketball);
        Press(page, "btn_active");
        Tap(page, "btn_star_up");
        var ball = Opened<UISpriteBallStarUpWindow>();
        RaiseTwice(ball, ball.body);

        // Reloads the account while the window is open, so window and page have to go on with the
        // newly loaded data. Starting from one star, two raises give 11100; the second press also
        // needs the result of the first.
        static void RaiseTwice(Entity window, UITrainerStarUpTpl body)
        {
            Finish(AccountReloadComponent.Instance!.Run());
            Press(window, "btn_starup");
            Press(window, "btn_starup");
            Assert.Equal("11100", Pips(body.cur_star_tpl));
        }
    }

    [Fact]
    public void Early_on_the_later_tabs_are_locked_and_an_unknown_item_has_a_blank_tip()
    {
        var page = OpenTrainer(chapters: 2);
        Press(page, "btn_ball");
        Press(page, "btn_skill");
        Assert.Equal(UITrainerNewPage.TarinerTabType.TALENT, page.cur_tab);
        Shot("locked-tabs");
        // No ball or outfit is known by the id 99; the tips open all the same and leave their text
        // empty.
        Assert.Equal("", TextOf(Finish(UI.Open<UISpriteBallTipWindow>(new UISpriteBallTipWindow.OpenParam(99)))!, "txt_name"));
        Assert.Equal("", TextOf(Finish(UI.Open<UITrainerSkinTipWindow>(new UITrainerSkinTipWindow.OpenParam(99)))!, "txt_attr"));
    }

    /// <summary>
    /// With false the running client has to apply what was just bought; with true it signs in again
    /// first, so the bonuses have to come from the saved account.
    /// </summary>
    [Theory, InlineData(false), InlineData(true)]
    public void Talent_outfit_and_ball_do_in_the_next_battle_what_their_windows_say(bool after_restart)
    {
        const int electric = 3007;
        Me.Give(Pieces(5), Coins(200), new ThingTrainerSkinParam(Ninja, 1), new ThingSpriteBallParam(Basketball, 1));
        OpenTrainer();
        StartBattle();
        // Measured before anything is activated, so that the later check compares differences and
        // does not depend on the hero's own values.
        var (attack, crit) = Bonuses(Field());
        Leave();

        var page = OpenTrainer();
        Press(page.talent_panel, "btn_activate");
        Assert.Equal("精灵的攻击力+5", TextOf(Opened<UITrainerTalentUpWindow>(), "txt_desc"));
        Press(Opened<UITrainerTalentUpWindow>(), "Btn_Close");
        Press(page, "btn_ball");
        Choose(page, Basketball);
        Press(page, "btn_active");
        Press(page.sprite_ball_panel, "btn_dress");
        Assert.Equal("激活后：电系精灵的物理暴击伤害+3%", TextOf(page, "skill_attr"));
        Assert.StartsWith("每花掉5颗幽光石，就会呼唤噼啪鼠", TextOf(page, "skill_detail"));
        Press(page, "btn_hide");
        foreach (var key in new[] { "btn_next", "btn_next", "btn_activate", "btn_dress", "btn_skill_icon" }) Press(page, key);
        Assert.Equal("每过4波，我方电系精灵的攻击力+8", TextOf(page, "Txt_info"));

        if (after_restart) SignIn();
        StartBattle();
        var hero = Field();
        // Battle values are in thousandths: attack +5 becomes 5 * 1000 = 5000, and 3% becomes 0.03
        // * 1000 = 30.
        Assert.Equal((attack + 5000, crit + 30), Bonuses(hero));

        var before = hero.numeric[NumericType.AttackBase];
        // Skipping to waves 2, 3, 4 and 5 passes four waves, after which the outfit's skill has
        // added its 8 attack, or 8000, once.
        for (var wave = 2; wave <= 5; wave++) SkipToWave(wave);
        Assert.Equal(before + 8000, hero.numeric[NumericType.AttackBase]);

        // Raising the chips to 10 and dropping them to 0 counts as spending ten. The coins are set
        // to their present count, so the chips alone move.
        SetMoney(Own.GetMoneyCount(InGameMoneyType.Coin), chips: 10);
        SetMoney(Own.GetMoneyCount(InGameMoneyType.Coin), chips: 0);
        var fielded = new List<int>();
        foreach (var unit in UnitComponent.Instance.all_heroes) fielded.Add(unit.config_id);
        Assert.Equal([electric, electric], fielded);

        static Unit Field() => UnitFactory.CreateHero(new HeroInfo(electric, 1, 0, 1, false), Own)!;
        static (long, long) Bonuses(Unit unit) =>
            (unit.numeric[NumericType.AttackBaseAdd], unit.numeric[NumericType.PhysicalCritGrowthBaseAdd]);
    }
}
