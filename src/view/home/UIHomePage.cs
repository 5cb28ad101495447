/*
 * Puts the home page together and keeps it current. AwakeAfterBinding adds the lasting child
 * templates once; BeforeShow fills the page from what is known and starts background loads;
 * AfterShow updates again and may bring up offers. While the page is open, small event classes
 * each refresh the section that their event concerns, mostly through extension methods on the
 * page. The chapter panel in stanalone holds the chosen chapter, and RefreshStandalone takes that
 * chapter from it or from an event.
 */
using Zanpari.Engine;
using Zanpari.EventType;
using Zanpari.Framework;
using Zanpari.Model;

namespace Zanpari.View;

/// <summary>The hub: the chosen chapter, the battle button and an entry to every other feature.</summary>
[UIAlias]
[ShowMoneyUI(typeof(UIHomePageSystem), nameof(UIHomePageSystem.OnMoneyChange))]
[ActivityHolidayConfigUI(typeof(UIHomePageSystem), nameof(UIHomePageSystem.UpdateActivityHolidayIcon))]
[ShowChatLastMessageUI(typeof(UIHomePageSystem), nameof(UIHomePageSystem.UpdateLastMsg))]
[AccountReloadedUI(typeof(UIHomePageSystem), nameof(UIHomePageSystem.ShowLeftBattle))]
public sealed class UIHomePage : Entity
{
    [Ref] public Node top_ui;
    [Ref("View_MainMenu")] public Node view_mainmenu;
    [Ref] public Node mainline_entry;

    [Ref] public Image color_bg;
    [Ref] public Image color_halo;
    [Ref("Standlone_Root")] public Node standlone_root;
    [Ref("Btn_match"), Click] public ButtonWithAttachment btn_match;
    [Ref("Btn_UnenoughPlay"), Click] public Button btn_unenoughplay;
    [Ref("Power_Count")] public Text power_count;
    [Ref("btn_EndlessAdventure"), Click] public ButtonLock btn_endlessadventure;
    [Ref] public Node battle_goes_on;

    [Ref("Btn_afk"), Click] public ButtonLock btn_afk;
    [Ref] public Node afk_lock_root;
    [Ref] public Node afk_unlock_root;
    [Ref] public SpritePlayer obj_afk_ani;
    [Ref("fx_UI_box_hit_01")] public Animator fx_ui_box_hit_01;
    [Ref("Text_afk_time")] public Text text_afk_time;

    [Ref("Btn_Recruit"), Click] public ButtonLock btn_recruit;
    [Ref] public Image img_jingqiu_icon;
    [Ref("Img_RecruitProgress")] public Slider img_recruitprogress;
    [Ref("Txt_RecruitProgress")] public Text txt_recruitprogress;

    [Ref("Btn_Message"), Click] public Button btn_message;
    [Ref("Txt_Channel")] public Text txt_channel;
    [Ref("Txt_Message")] public Text txt_message;
    [Ref, Click] public Button btn_room_invite;
    [Ref] public Text room_invite_text;

    [Ref("Btn_sym_menu"), Click] public Button btn_sym_menu;
    [Ref("Panel_sys")] public Node panel_sys;
    [Ref("Btn_close_panel"), Click] public Button btn_close_panel;
    [Ref("Btn_bag"), Click] public Button btn_bag;
    [Ref("Btn_mail"), Click] public Button btn_mail;
    [Ref("Btn_notice"), Click] public Button btn_notice;
    [Ref("Btn_friend"), Click] public Button btn_friend;
    [Ref("Btn_ranks"), Click] public Button btn_ranks;

    [Ref("Menu_ActivityHoliday")] public Node menu_activityholiday;
    [Ref("Menu_Exploer")] public Node menu_exploer;
    [Ref("Menu_FirstCharge")] public Node menu_firstcharge;
    [Ref("Menu_GameCircle")] public Node menu_gamecircle;
    [Ref("Menu_hatch")] public Node menu_hatch;
    [Ref("Menu_Luck")] public Node menu_luck;
    [Ref("Menu_PaySum")] public Node menu_paysum;
    [Ref("Menu_SevenDayTask")] public Node menu_sevendaytask;
    [Ref("Menu_Share_Invite")] public Node menu_share_invite;
    [Ref("Menu_SpecialShop")] public Node menu_specialshop;
    [Ref("Menu_Subscribe")] public Node menu_subscribe;
    [Ref("Menu_Welfare")] public Node menu_welfare;
    [Ref("Welfare_panel")] public Node welfare_panel;
    [Ref] public Node gift_menu;

    /// <summary>
    /// Set in AwakeAfterBinding and kept because the buttons are set again when the account has
    /// been reloaded.
    /// </summary>
    public UIMainMenuTpl ui_menu;
    /// <summary>
    /// Set as the last step of AwakeAfterBinding; BeforeShow, AfterShow and the battle link all
    /// count on it.
    /// </summary>
    public UIStandloneHomeTpl stanalone;

    /// <summary>Seconds since the page was last shown.</summary>
    public int circle_times;
}

public sealed partial class UIHomePageLifeCycle : ATutorialLifeCycle<UIHomePage>
{
    /// <summary>Whoever is past this chapter has finished the first tutorial.</summary>
    private const int TutorialChapter = 100001;

    public override async Task AwakeAfterBinding(UIHomePage self)
    {
        await self.ui.AddTpl<UIMainlineEntryTpl>(self.mainline_entry);
        await self.ui.AddTpl<UIUserTopInfoTpl>(self.top_ui);
        self.ui_menu = await self.ui.AddTpl<UIMainMenuTpl>(self.view_mainmenu, new UIMainMenuTpl.OpenParam(MainMenuType.Fight));
        // Awaited before the chapter panel is made, so the page's buttons are set up by then.
        await self._InitBtn();
        IdleHero.RestAfterStrikes(self.obj_afk_ani);
        self.stanalone = await self.ui.CreateTpl<UIStandloneHomeTpl>(self.standlone_root);
    }

    public override async Task BeforeShow(UIHomePage self, IUIParam? param)
    {
        TutorialSoft.ResetDuringTutorial();
        TutorialMain.ShowControls(self);
        // Starts the loads early but doesn't wait, so the lines below must not count on their
        // results.
        _CheckData();
        self.UpdateEntries();
        self.UpdateLastMsg();
        await self.RefreshDurationGift();
        await self.RefreshStandalone(self.stanalone.config);
        self.StartAfkTimer();
        // The welfare panel starts closed at each show, even if it was open when the page was
        // left.
        self.welfare_panel.Active = false;
        self.RefreshRoomInviteButtonState();
        ReportTutorialFinish();
    }

    public override async Task AfterShow(UIHomePage self, IUIParam? param)
    {
        self.UpdateView();
        // Paired with the removal in BeforeHide, so the page is a destination for the effects only
        // while it is shown.
        self.RegisterThingGetEffectDestination();
        // The panel has reloaded the chapters meanwhile, and may show another one now.
        await self.RefreshStandalone(self.stanalone.config);
        await RoomCommand.GetBeInviteInfo();
        if (!TutorialMain.NeedMainTutorial(self)) return;
        // The offers run without being awaited, and a page that was reached by a direct opening
        // shows none.
        if (!DirectOpen.is_used) self.ui.Latest(nameof(ShowOffers), ShowOffers).ForgetLog("[UI]");
    }

    public override Task BeforeHide(UIHomePage self)
    {
        self.UnRegisterThingGetEffectDestination();
        return Task.CompletedTask;
    }

    /// <summary>Fetches, unless it is there, what battles and the next screens need. The page doesn't wait for it.</summary>
    private static void _CheckData()
    {
        var scene = Game.Scene;
        // Building the array makes all the calls one after another without awaiting any, so the
        // loads can overlap. A new load belongs in this list only if nothing in BeforeShow needs
        // its result.
        Task[] loads =
        [
            scene.GetComponent<ArtifactComponent>().CheckData(true),
            scene.GetComponent<BattlePassComponent>().CheckData(true),
            scene.GetComponent<MonthCardComponent>().CheckData(true),
            scene.GetComponent<TrainerComponent>().CheckData(true),
            TrainerSkinCommand.CheckInitialize(),
            TrainerSkillCommand.CheckInitialize(),
            SpriteBallCommand.CheckInitialize(),
            UserOwnConditionCommand.CheckInitialize(),
            UserFaceCommand.CheckInitialize(),
            UserFaceFrameCommand.CheckInitialize(),
        ];
        // Each load is let go on its own, so one that fails doesn't keep the others from being
        // handled.
        foreach (var load in loads) load.ForgetLog("[UI]");
    }

    private static async Task ShowOffers(CancellationToken token)
    {
        // A cancellation during this frame stops the offers before the check begins. The check
        // itself gets no token, so it isn't stopped by it afterwards.
        await Wait.NextFrame(token);
        await AutoPopComponent.Instance.Check();
    }

    private static void ReportTutorialFinish()
    {
        // The stored flag lets the report go out once, although this runs at every show.
        if (LocalData.GetUIDValue(LocalDataKey.SDKTutorialFinishEvent, false)) return;
        var chapter = MissionComponent.Instance.GetConditionValue(MissionCondition.PassStandalone_Main, 0);
        Log.Info($"上报关卡:{chapter}");
        // Chapter 100001 itself isn't enough; 100002 is reported. A player without any value
        // counts as 0 and returns here too, and the flag stays unset for a later try.
        if (chapter <= TutorialChapter) return;
        Log.Info("上报引导完成数据");
        U8SDKManager.PostOmrexEvent("TutorialFinish", new { });
        // Set after the event is posted, so if posting throws, the next show tries again.
        LocalData.SetUIDValue(LocalDataKey.SDKTutorialFinishEvent, true);
    }
}

public sealed class UIHomePage_AccountReloaded : AUIEvent<UIHomePage, AccountReloaded>
{
    /// <summary>
    /// A reload can change nearly anything on the page, so the entries, the view, the invitation
    /// and the chapter are all redrawn.
    /// </summary>
    protected override async Task Run(UIHomePage ui, AccountReloaded args)
    {
        ui.UpdateEntries();
        ui.UpdateView();
        ui.RefreshRoomInviteButtonState();
        await ui.stanalone.ShowAgain();
        // The chapter is read only after ShowAgain has finished, so a choice that it has changed
        // is the one drawn.
        await ui.RefreshStandalone(ui.stanalone.config);
        // While the tour presents a button, the menus are its own.
        if (TutorialMain.is_running) return;
        ui.ui_menu.SetBtnState();
        // Called for what it does to the page, since the result isn't used here.
        TutorialMain.NeedMainTutorial(ui);
    }
}

public sealed class UIHomePage_NewChargeChange : AUIEvent<UIHomePage, NewChargeChange>
{
    protected override Task Run(UIHomePage ui, NewChargeChange args)
    {
        ui.UpdateFirstChargeShow();
        return Task.CompletedTask;
    }
}

/// <summary>
/// Redraws just the entry for summed payments and leaves the rest of the page alone.
/// </summary>
public sealed class UIHomePage_PaySumPayChange : AUIEvent<UIHomePage, PaySumPayChangeEvent>
{
    protected override Task Run(UIHomePage ui, PaySumPayChangeEvent args)
    {
        ui.UpdatePaySumShow();
        return Task.CompletedTask;
    }
}

/// <summary>
/// Stamina can change while the page stays open, so its display is brought up to date without
/// redrawing the page.
/// </summary>
public sealed class UserPowerChange_SyncHomePage : AUIEvent<UIHomePage, UserPowerChange>
{
    protected override Task Run(UIHomePage ui, UserPowerChange args)
    {
        ui.UpdatePowerView();
        return Task.CompletedTask;
    }
}

public sealed class StandaloneIndexChange_SyncDisplay : AUIEvent<UIHomePage, StandaloneIndexChange>
{
    /// <summary>
    /// Takes the chapter from the event and not from the panel, so it doesn't matter whether the
    /// panel has stored it yet.
    /// </summary>
    protected override Task Run(UIHomePage ui, StandaloneIndexChange args) => ui.RefreshStandalone(args.config);
}

/// <summary>
/// Published by a gift's menu button when its countdown ends; redrawing the gifts gives the page a
/// chance to drop that entry.
/// </summary>
public sealed class UIHomePage_DurationGiftRefresh : AUIEvent<UIHomePage, DurationGiftRefresh>
{
    protected override Task Run(UIHomePage ui, DurationGiftRefresh args) => ui.RefreshDurationGift();
}

/// <summary>
/// The gift window closes on the same event, and here the entries on the page behind it are
/// redrawn.
/// </summary>
public sealed class UIHomePage_BuyDurationGiftSuccess : AUIEvent<UIHomePage, BuyDurationGiftSuccess>
{
    protected override Task Run(UIHomePage ui, BuyDurationGiftSuccess args) => ui.RefreshDurationGift();
}

public sealed class RoomInvite_ShowChange : AUIEvent<UIHomePage, RoomInviteEvent>
{
    protected override Task Run(UIHomePage ui, RoomInviteEvent args)
    {
        ui.RefreshRoomInviteButtonState();
        return Task.CompletedTask;
    }
}

/// <summary>Left open behind the window that it has led to, the menu would take the player's next tap on the page.</summary>
public sealed class UIHomePage_WindowOpened : AEvent<UIAfterShow>
{
    protected override Task Run(UIAfterShow args)
    {
        // Other layers don't close the menu. The event isn't bound to the home page, so the page
        // may be absent, and then nothing happens.
        if (args.layer == UILayer.Window) UIComponent.Instance.GetOne<UIHomePage>()?.OnClickBtn_close_panel();
        return Task.CompletedTask;
    }
}

[UILink(LinkType.Battle)]
public sealed class UILink_Battle_Handler : AUILinkHandler
{
    public override async Task Handle(LinkTypeParam? param)
    {
        // The panel moves to the current chapter only if the reset has returned a home page;
        // otherwise the link ends quietly.
        if (await UIComponent.Instance.ResetStack<UIHomePage>() is { } home) await home.stanalone.SwitchToCurrent();
    }
}
