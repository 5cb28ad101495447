/*
 * Holds the trainer page's controls and state and sets up its life cycle. AwakeAfterBinding builds
 * the child templates and connects the swipes; BeforeShow then has the data of outfits, balls,
 * skills and talents checked and draws the page folded, and AfterShow turns to the talent tab. The
 * two event classes update just the outfit or the ball icon when that data changes, and the link
 * handler opens the page from elsewhere.
 */
using Zanpari.Engine;
using Zanpari.EventType;
using Zanpari.Framework;
using Zanpari.Model;

namespace Zanpari.View;

/// <summary>The trainer: a carousel of outfits, under a panel with balls, talents and skills that folds away.</summary>
[UIAlias]
[AccountReloadedUI(typeof(UITrainerNewPageSystem), nameof(UITrainerNewPageSystem.ShowAgain))]
public sealed class UITrainerNewPage : Entity
{
    public enum TarinerTabType { NONE, SPRITE_BALL, TALENT, SKILL }

    [Ref] public Node main_menu;
    [Ref] public Node top_ui;

    [Ref, Click] public Empty4Raycast bg_btn;
    [Ref, Click] public ButtonSwipe btn_swipe;
    [Ref, Click] public Button btn_next;
    [Ref, Click] public Button btn_prev;
    [Ref, Click] public Button btn_activate;
    [Ref, Click] public Button btn_dress;
    [Ref, Click] public Button btn_starup;
    [Ref, Click] public Button btn_skill_icon;
    [Ref] public Image img_active_reddot;
    [Ref] public Image img_next_reddot;
    [Ref] public Image img_prev_reddot;
    [Ref] public Image img_starup_reddot;
    [Ref] public Image img_dressed;
    [Ref] public Image img_skill_icon;
    [Ref] public Image img_trainer;
    [Ref] public Image img_trainer_small;
    [Ref] public ImageSwapper img_glow;
    [Ref] public Node skill_tip_node;
    [Ref] public Node tpl_active_cost;
    [Ref] public Node tpl_star;
    [Ref] public Text label_attr;
    [Ref] public Text label_skill;
    [Ref] public Text txt_attr_detail;
    [Ref] public Text txt_trainer_name;

    [Ref("btn_Artifact"), Click] public ButtonLock btn_artifact;
    [Ref, Click] public ButtonLock btn_ball;
    [Ref, Click] public ButtonLock btn_skill;
    [Ref, Click] public ButtonLock btn_talent;
    [Ref, Click] public Button btn_hide;
    [Ref] public Image img_ball_icon;
    [Ref] public Image img_ball_icon_none;
    [Ref] public Image img_ball_select;
    [Ref] public Image img_skill_select;
    [Ref] public Image img_talent_select;
    [Ref] public Node func_panel;
    [Ref] public Node func_view;
    [Ref] public Node panel_skill;
    [Ref] public Node panel_sprite_ball;
    [Ref] public Node panel_talent;

    /// <summary>
    /// These six children are filled in by AwakeAfterBinding and are null until then, so code that
    /// uses them has to run after it.
    /// </summary>
    public UITrainerSpriteBallPanelTpl sprite_ball_panel;
    public UITrainerTalentPanelTpl talent_panel;
    public UITrainerSkillPanelTpl skill_panel;
    public UICostThingTpl active_cost_tpl;
    public UITrainerStarLevelTpl star_tpl;
    public UITrainerSkillTipTpl skill_tip_tpl;

    /// <summary>None while the panel is folded.</summary>
    public TarinerTabType cur_tab;

    /// <summary>0 until the page has picked one.</summary>
    public int view_skin_id;
    public bool has_skill;
}

public sealed partial class UITrainerNewPageLifeCycle : ATutorialLifeCycle<UITrainerNewPage>
{
    /// <summary>
    /// The children are awaited one at a time and the swipe handlers come last, so no swipe acts
    /// before all templates exist.
    /// </summary>
    public override async Task AwakeAfterBinding(UITrainerNewPage self)
    {
        await self.ui.AddTpl<UIUserTopInfoTpl>(self.top_ui);
        await self.ui.AddTpl<UIMainMenuTpl>(self.main_menu, new UIMainMenuTpl.OpenParam(MainMenuType.Trainer));
        self.sprite_ball_panel = await self.ui.AddTpl<UITrainerSpriteBallPanelTpl>(self.panel_sprite_ball);
        self.talent_panel = await self.ui.AddTpl<UITrainerTalentPanelTpl>(self.panel_talent);
        self.skill_panel = await self.ui.AddTpl<UITrainerSkillPanelTpl>(self.panel_skill);
        self.active_cost_tpl = await self.ui.AddTpl<UICostThingTpl>(self.tpl_active_cost);
        self.star_tpl = await self.ui.AddTpl<UITrainerStarLevelTpl>(self.tpl_star);
        self.skill_tip_tpl = await self.ui.AddTpl<UITrainerSkillTipTpl>(self.skill_tip_node);
        // A wipe to the left passes 1, to the right -1. ButtonSwipe calls these two only while it
        // isn't vertical, and only if the finger has moved far enough: with a threshold of 0.1 and
        // a screen 1000 wide, 100 or more.
        self.btn_swipe.OnMoveLeft = () => self.Swipe(1);
        self.btn_swipe.OnMoveRight = () => self.Swipe(-1);
    }

    public override async Task BeforeShow(UITrainerNewPage self, IUIParam? param)
    {
        // The four checks run together, and Refresh waits for them all. If one fails, the
        // exception ends BeforeShow before the page is drawn.
        await Task.WhenAll(
            TrainerSkinCommand.CheckInitialize(), SpriteBallCommand.CheckInitialize(), TrainerSkillCommand.CheckInitialize(),
            TrainerViews.Talents.CheckData(true));
        // Drops the tab left from the last time the page was shown, so Refresh starts from the
        // folded state.
        self.cur_tab = UITrainerNewPage.TarinerTabType.NONE;
        await self.Refresh();
    }

    public override Task AfterShow(UITrainerNewPage self, IUIParam? param)
    {
        // Set only now, after BeforeShow has drawn the page folded; UpdateTab is then called for
        // the new tab to take effect.
        self.cur_tab = UITrainerNewPage.TarinerTabType.TALENT;
        return self.UpdateTab(false);
    }
}

public sealed class UITrainerNewPage_TrainerSkinItemChange : AUIEvent<UITrainerNewPage, TrainerSkinItemChange>
{
    protected override Task Run(UITrainerNewPage ui, TrainerSkinItemChange args) => ui.UpdateSkin();
}

public sealed class UITrainerNewPage_SpriteBallDressChange : AUIEvent<UITrainerNewPage, SpriteBallDressChange>
{
    /// <summary>
    /// Only the ball's icon is updated; the event's arguments aren't read.
    /// </summary>
    protected override Task Run(UITrainerNewPage ui, SpriteBallDressChange args) => ui.UpdateSpriteBallIcon();
}

[UILink(LinkType.TrainerTalent)]
public sealed class UILink_Talent_Handler : AUILinkHandler
{
    /// <summary>
    /// The link's parameter isn't used: the talents come up because AfterShow picks that tab each
    /// time the page is shown.
    /// </summary>
    public override Task Handle(LinkTypeParam? param) => UIComponent.Instance.ResetStack<UITrainerNewPage>();
}
