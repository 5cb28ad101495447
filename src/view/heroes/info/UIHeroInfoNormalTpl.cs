/*
 * Draws the details of a hero and owns the smaller items they are made of, such as the stage, the
 * figures and the skill tip. AwakeAfterBinding creates those once and must be done before
 * BeforeOpen, which picks the hero, draws what hangs on the base form and calls RefreshView for
 * the rest. When the player switches forms on the stage, Redirect puts the new form in the hero
 * record and redraws only the texts, figures, skills and features, as the stage has changed its
 * model itself.
 */
using Zanpari.Engine;
using Zanpari.Framework;
using Zanpari.Model;

namespace Zanpari.View;

/// <summary>The details of a hero: who it is and what it can do, and below that the ways to raise or buy it.</summary>
[UIAlias]
public sealed class UIHeroInfoNormalTpl : Entity
{
    [Ref("fx_UI_icon")] public Animator fx_ui_icon;
    [Ref] public Image color_bg;
    [Ref] public Image img_duty;
    [Ref] public ImageSwapper img_tag_quality;
    [Ref("Text_name")] public Text text_name;
    [Ref("Text_quality")] public Text text_quality;
    [Ref("Text_duty")] public Text text_duty;
    [Ref("Text_range")] public Text text_range;
    [Ref("Text_Level")] public Text text_level;
    [Ref] public Text txt_story;
    [Ref] public Node feature_node;
    [Ref] public Node fetter_content;
    [Ref("Skill_node")] public Node skill_node;
    [Ref("Compose_node")] public Node compose_node;
    [Ref] public Node compose_load;
    [Ref("Btn_StarDetail"), Click] public Button btn_stardetail;
    [Ref, Click] public Toggle toggle_collect;
    [Ref, Click] public Toggle nomo_remind;

    [Ref("Bottom_bg")] public Node bottom_bg;
    [Ref] public Node own_node;
    [Ref("Btn_up"), Click] public Button btn_up;
    [Ref] public Text text_level_up;
    [Ref] public Node up_max;
    [Ref] public Node up_mask_star;
    [Ref] public RedDot ige_reddot_level_new;
    [Ref("Btn_up_star"), Click] public Button btn_up_star;
    [Ref("Text_up_star")] public Text text_up_star;
    [Ref] public Image debris_icon;
    [Ref] public ImageSwapper ige_progress;
    [Ref] public Text text_progress;
    [Ref] public RedDot ige_reddot_star_new;
    [Ref] public Node stone_node;
    [Ref("Text_Count")] public Text text_count;
    [Ref("Btn_buy"), Click] public Button btn_buy;
    [Ref("Ige_buy_Icon")] public Image ige_buy_icon;
    [Ref("Text_buy_cost")] public Text text_buy_cost;
    [Ref] public Node lock_bg;
    [Ref("Text_lock")] public Text text_lock;

    [Ref] public Node stage_node;
    [Ref] public Node figures_node;
    [Ref] public Node tip_root;
    [Ref] public Node effect_node;
    [Ref] public Node hero_cur_star;
    [Ref("levelup_UICostThingTpl")] public Node levelup_uicostthingtpl;
    [Ref] public Node levelup_coins;

    public UIHeroStageTpl stage;
    public UIHeroFiguresTpl figures;
    public UIHeroSkillTipTpl tip;
    public UIHeroUpgradeEffectTpl effect;
    public UIHeroStarTpl hero_cur_star_tpl;
    public UICostThingTpl level_up_cost_thing;
    public UICostThingTpl level_up_cost_coins;

    /// <summary>
    /// The form on show. Star, level and skin are looked up at each read, so after an upgrade of
    /// the player's own hero a redraw is enough; only another form or another hero needs a new
    /// record.
    /// </summary>
    public ShownHero hero;
    /// <summary>
    /// Set when the caller asks for it, and for another player's hero in any case. The figures then
    /// show no gains.
    /// </summary>
    public bool hide_btn;
}

public static partial class UIHeroInfoNormalTplSystem
{
    /// <summary>Begins with the form that the window was given, whichever was shown before.</summary>
    public static Task BeforeOpen(this UIHeroInfoNormalTpl self, UIHeroInfoWindow.OpenParam param)
    {
        self.hero = new ShownHero(param.config, param.msg_hero);
        self.hide_btn = param.hide_btn || param.msg_hero != null;
        var base_form = self.hero.base_form;
        // The dots are grouped by the base form's id, as that is the form the player owns and
        // raises, so an evolved form shows the same ones.
        self.ige_reddot_level_new.SetGroup($"{base_form.id}");
        self.ige_reddot_star_new.SetGroup($"{base_form.id}");
        self.fx_ui_icon.Node.Active = self.hero.is_mythic;
        self.compose_node.Active = base_form.compose.Length > 0;
        self.fetter_content.Active = base_form.Fetters().Any();
        // The background, the merging heroes and the fetters are taken from the base form, so a
        // switch of form needn't draw them again.
        return Task.WhenAll(
            self.RefreshView(),
            self.color_bg.ShowAsync(self, GlobalConfigCategory.Single.hero_rare_bg_path + base_form.RareBgName()),
            self.ui.ShowHeroRow(self.compose_load, base_form.compose),
            self.ui.ReplaceTpls<UIHeroFetterBigItemTpl>(
                self.fetter_content, base_form.Fetters().Select(row => new UIHeroFetterBigItemTpl.OpenParam(row)), "fetters"));
    }

    /// <summary>
    /// Fit to be called after each change to the hero, since the stage loads no model when its path
    /// is still the same.
    /// </summary>
    public static Task RefreshView(this UIHeroInfoNormalTpl self) =>
        Task.WhenAll(self.RefreshLevelAndStarView(), self.stage.Show(self.hero.config, self.hero.skin), self._RefreshBecome());

    public static Task OnClickBtn_up_star(this UIHeroInfoNormalTpl self) =>
        UIComponent.Instance.Open<UIHeroStarUpWindow>(new UIHeroStarUpWindow.OpenParam(self.hero.config));

    /// <summary>
    /// Another player's record goes along, because a ShownHero made without it would read the star
    /// from the player's own heroes.
    /// </summary>
    public static Task OnClickBtn_StarDetail(this UIHeroInfoNormalTpl self) =>
        UIComponent.Instance.Open<UIHeroStarDetailWindow>(new UIHeroStarDetailWindow.OpenParam(self.hero.config, self.hero.msg_hero));

    /// <summary>
    /// Called by the stage through on_change. The copy keeps msg_hero, so another player's hero
    /// remains his in either form. Star and level belong to the base form and don't change here.
    /// </summary>
    internal static Task Redirect(this UIHeroInfoNormalTpl self, HeroConfig form)
    {
        self.hero = self.hero with { config = form };
        return self._RefreshBecome();
    }

    /// <summary>Draws what differs between a hero's forms.</summary>
    private static Task _RefreshBecome(this UIHeroInfoNormalTpl self)
    {
        var hero = self.hero;
        var form = self.hero.config;
        // An open tip may still describe a skill of the form shown before.
        self.tip.Hide();
        self.text_name.Value = form.name;
        self.txt_story.Value = form.story;
        self.text_quality.Value = form.LangRare();
        self.text_range.Value = form.LangRange();
        self.text_duty.Value = form.LangDuty();
        self.img_tag_quality.Swap((int)form.rare - 1);
        self.img_duty.Color = ColorUtils.GetColor(form.duty);
        // Gains appear only if HeroLevelCountEnough holds for a hero that the player owns, the
        // level is below the star's cap and the buttons aren't hidden. At level 10 with a run of
        // 3, the figures compare level 10 with 13; otherwise no levels are added and no gain is
        // shown.
        self.figures.Show(hero, more_levels: hero.can_level_show_next && !hero.is_at_level_cap && !self.hide_btn ? hero.level_run : 0);
        return Task.WhenAll(
            self.ui.ReplaceTpls<UISkillSlotTpl>(self.skill_node, hero.Skills((index, _) => self._ShowSkillInfoTip(index)), "skill"),
            self.ui.ReplaceTpls<UIHeroFeatureTpl>(
                self.feature_node, form.feture.Select(feature => new UIHeroFeatureTpl.OpenParam(feature)), "feature"));
    }

    private static Task _ShowSkillInfoTip(this UIHeroInfoNormalTpl self, int index)
    {
        // The index counts in the order of Skills, from which the slots were made too, so listing
        // them again finds the tapped one. The height is that of the edge of the whole skill row,
        // so the tip stands equally high for every slot.
        self.tip.Show(self.hero.Skills()[index], self.skill_node.ToWorld(new(self.skill_node.Rect.Max, 0)).Y, rise: 12);
        return Task.CompletedTask;
    }
}

public sealed partial class UIHeroInfoNormalTplLifeCycle : ATutorialLifeCycle<UIHeroInfoNormalTpl>
{
    public override async Task AwakeAfterBinding(UIHeroInfoNormalTpl self)
    {
        self.stage = await self.ui.AddTpl<UIHeroStageTpl>(self.stage_node);
        // Set only once the stage has been added, since its own AwakeAfterBinding clears
        // on_change.
        self.stage.on_change = self.Redirect;
        self.figures = await self.ui.AddTpl<UIHeroFiguresTpl>(self.figures_node);
        self.tip = await self.ui.AddTpl<UIHeroSkillTipTpl>(self.tip_root);
        self.effect = await self.ui.AddTpl<UIHeroUpgradeEffectTpl>(self.effect_node);
        self.hero_cur_star_tpl = await self.ui.AddTpl<UIHeroStarTpl>(self.hero_cur_star);
        self.level_up_cost_thing = await self.ui.AddTpl<UICostThingTpl>(self.levelup_uicostthingtpl);
        self.level_up_cost_coins = await self.ui.AddTpl<UICostThingTpl>(self.levelup_coins);
    }
}
