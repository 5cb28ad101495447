/*
 * Answers the taps on the home page. The battle button runs a chain of checks for tutorial,
 * stamina, chapter, line-up and whether the page is still shown, and the first that fails ends the
 * tap before a battle starts. The other handlers open a window, push a page or switch the system
 * panel on and off.
 */
using Zanpari.Engine;
using Zanpari.Framework;
using Zanpari.Model;

namespace Zanpari.View;

/// <summary>Where the home page's buttons lead.</summary>
public static partial class UIHomePageSystem
{
    /// <summary>The stamina that one battle takes.</summary>
    private const int BattlePower = 5;

    /// <summary>
    /// Exactly 5 is enough, 4 is not. UpdatePowerView colours the price by the same test, so the
    /// display and the tap agree.
    /// </summary>
    private static bool HasBattlePower => ThingUtil.GetUserCount(ThingType.Power, 0) >= BattlePower;

    public static async Task OnClickBtn_match(this UIHomePage self)
    {
        // While this tutorial is still needed, the tap only waits 300 milliseconds and ends, ahead
        // of the stamina check and the messages below.
        if (TutorialBattleStandalone.battle_02.NeedTutorial())
        {
            await Wait.Milliseconds(300);
            return;
        }

        if (!HasBattlePower)
        {
            await UILinkHelper.Open(LinkType.PowerBuy);
            return;
        }
        // Not the stored choice: an older reply may have brought back the one before.
        if (self.stanalone.config is not { id: var chapter })
        {
            UIUtils.AutoAlert("关卡还没有加载好，请稍后再试".Text());
            return;
        }
        // BattlePlayers.Own() is read further down, so the load has to succeed first.
        if (!await BattlePlayers.LoadOwn())
        {
            UIUtils.AutoAlert("出战数据还没有加载好，请稍后再试".Text());
            return;
        }
        // The player may have left the page meanwhile.
        if (UIBattleStartPage.start || !self.ui.is_active) return;
        // Each start gets a new id of 32 hex digits without hyphens and a new random number, so
        // two battles in the same chapter don't share them.
        await UIUtils.StartBattle(
            BattlePlayers.Own(), mirror: null, chapter, Guid.NewGuid().ToString("N"), RandomHelper.RandUInt32(),
            OfflineBattleAdapter.Instance, "offline", direct_open: true);
    }

    public static void OnClickBtn_UnenoughPlay(this UIHomePage self)
    {
        // Silent while no chapter is loaded, or if the chapter has been unlocked since
        // RefreshStandalone showed this button.
        if (self.stanalone.config is { } chapter && !StandaloneComponent.Instance.IsChapterUnlocked(chapter.id))
            UILinkHelper.Alert(chapter.id);
    }

    public static Task OnClickBtn_afk(this UIHomePage self) => UIComponent.Instance.Open<UIAfkRewardWindow>();

    public static void OnClickBtn_sym_menu(this UIHomePage self)
    {
        // Without a notice its button would do nothing.
        self.btn_notice.Node.Active = !string.IsNullOrEmpty(SignedIn.passport.notice_text);
        self.panel_sys.Active = true;
    }

    public static void OnClickBtn_close_panel(this UIHomePage self) => self.panel_sys.Active = false;

    public static async Task OnClickBtn_notice(this UIHomePage self)
    {
        if (SignedIn.passport.notice_text is { Length: > 0 } text)
            await UIComponent.Instance.Open<UINoticeDetailWindow>(new UINoticeDetailWindow.OpenParam(text));
    }

    public static Task OnClickBtn_friend(this UIHomePage self) => UIComponent.Instance.Open<UIFriendWindow>();

    public static Task OnClickBtn_bag(this UIHomePage self) => UIComponent.Instance.Open<UIBagWindow>();

    public static Task OnClickBtn_mail(this UIHomePage self) => UIComponent.Instance.Open<UIMailWindow>();

    public static Task OnClickBtn_Message(this UIHomePage self) => UIChatHelper.OpenLastChannel();

    public static Task OnClickbtn_room_invite(this UIHomePage self) => UIComponent.Instance.Open<UIRoomBeInviteWindow>();

    public static Task OnClickBtn_ranks(this UIHomePage self) => UIComponent.Instance.Push<UIRankPage>();

    public static Task OnClickBtn_Recruit(this UIHomePage self) => UIComponent.Instance.Push<UIRecruitPage>();

    public static Task OnClickbtn_EndlessAdventure(this UIHomePage self) => UIComponent.Instance.Push<UIEndlessAdventurePage>();
}
