/*
 * Sets up the entries at the sides of the home page and decides when each is visible. _InitBtn
 * puts a UIMenuBtnTpl under each menu node and hands it the Open method that a tap runs. The
 * Update methods switch those nodes by battle count, configured limits, store review and the times
 * of activities; UpdateEntries runs several of them in one go. An entry with an end time plans its
 * next check through CheckAgain, which calls the same Update method again until the time is up.
 */
using Zanpari.Engine;
using Zanpari.Framework;
using Zanpari.Model;

namespace Zanpari.View;

/// <summary>The entries at the sides of the home page: when each shows, and where it leads.</summary>
public static partial class UIHomePageSystem
{
    /// <summary>The numbers by which tutorials find an entry.</summary>
    private const int MissionsIndex = 999, HatchIndex = 3;

    /// <summary>
    /// The longest single wait of CheckAgain, in seconds. A longer remaining time is covered by
    /// repeated checks.
    /// </summary>
    private const int LongestWait = 10;

    /// <summary>The page fills up with the number of battles fought.</summary>
    private static long Battles => MissionComponent.Instance.GetConditionValue(MissionCondition.Battle_Main, 0);

    private static GlobalConfig Limits => GlobalConfigCategory.Single;

    /// <summary>While a store reviews the game, nothing is on sale.</summary>
    private static bool Sells => !SignedIn.passport.IsIOSReview();

    internal static async Task _InitBtn(this UIHomePage self)
    {
        await Add(self.menu_firstcharge, "首充".Text(), "wrapped-gift", OpenFirstCharge);
        await Add(self.menu_luck, "通行证".Text(), "admission-tickets", OpenBattlePass, MenuBtnType.BattlePass);
        await Add(self.menu_share_invite, "邀请".Text(), "party-popper", OpenInviteRewards);
        (await Add(self.menu_exploer, "任务".Text(), "scroll", OpenMissions)).index = MissionsIndex;
        await Add(self.menu_sevendaytask, "七日".Text(), "spiral-calendar", OpenSevenDays);
        await Add(self.menu_activityholiday, "活动".Text(), "jack-o-lantern", OpenHoliday);
        await Add(self.menu_specialshop, "特惠".Text(), "label", OpenValueGifts);
        await Add(self.menu_paysum, "累充".Text(), "money-bag", OpenPaySum);
        await Add(self.menu_subscribe, "订阅".Text(), "bell", OpenSubscribe);
        await Add(self.menu_gamecircle, "游戏圈".Text(), "circus-tent", OpenGameCircle);
        (await Add(self.menu_hatch, "孵化".Text(), "hatching-chick", OpenHatch)).index = HatchIndex;

        // Returns the entry's ui so that the caller can set an index on it where a tutorial needs
        // one. The type matters to the entry itself: BattlePass makes it a destination for
        // experience effects.
        async Task<UITemplate> Add(Node node, string name, string icon, Func<Task> open, MenuBtnType type = MenuBtnType.None)
        {
            var entry = await self.ui.AddTpl<UIMenuBtnTpl>(node, new UIMenuBtnTpl.OpenParam(open, type));
            entry.txt_name.Value = name;
            entry.btn_bg.Picture().Show(entry, icon);
            return (UITemplate)entry.ui;
        }
    }

    public static void UpdateEntries(this UIHomePage self)
    {
        self.UpdateFirstChargeShow();
        self.gift_menu.Active = Sells;
        self.UpdatePaySumShow();
        // Not awaited, so the entries below don't wait for the reply. The call above has already
        // set the entry from the data at hand.
        PaySumCommand.CheckInitialize().ForgetLog("[UI]");
        self.UpdateShopChaoZhiShow();
        self.UpdateSevenDayBtnShow();
        self.UpdateActivityHolidayIcon();
        self.UpdateMenuBtnShow();
    }

    /// <summary>
    /// The limit itself counts as reached: with a limit of 10, the entry is hidden at 9 battles and
    /// shown at 10. The other limits here work the same way.
    /// </summary>
    public static void UpdateShopChaoZhiShow(this UIHomePage self) =>
        self.menu_specialshop.Active = Sells && Battles >= Limits.shop_chaozhi_challenge_limit;

    public static void UpdateMenuBtnShow(this UIHomePage self)
    {
        self.btn_friend.Node.Active = Battles >= Limits.friend_challenge_limit;
        self.btn_ranks.Node.Active = Battles >= Limits.ranks_challenge_limit;
        self.menu_luck.Active = Sells && Battles >= Limits.battlepass_challenge_limit;
        // The two roots take opposite values, so one of them is always on and the other off.
        self.afk_unlock_root.Active = IsAfkUnlocked;
        self.afk_lock_root.Active = !IsAfkUnlocked;
    }

    public static void UpdateActivityHolidayIcon(this UIHomePage self)
    {
        // Too few battles count the same as no running activity: both give null, which hides the
        // entry and sets the current activity id to 0. Otherwise the first activity that is
        // running now is taken.
        var running = Battles < Limits.activity_holiday_challenge_limit
            ? null
            : ActivityHolidayConfigManager.dic__global_id__global_config.Values.FirstOrDefault(ActivityHolidayConfigManager.IsDuring);
        // Without one, this puts out the red dots too.
        ActivityHolidayConfigManager.SetCurShowActivityId(running?.activity_id ?? 0);
        self.menu_activityholiday.Active = running != null;
        // The next check looks for a running activity afresh, so when this one ends, another may
        // take its place instead of the entry going.
        if (running != null) self.CheckAgain(running.end_time - TimeUtil.Now(), self.UpdateActivityHolidayIcon);
    }

    public static void UpdateFirstChargeShow(this UIHomePage self) =>
        self.menu_firstcharge.Active = Sells && NewChargeComponent.Instance.IsOpen();

    /// <summary>
    /// Shown from the third battle on; at 2 it is still hidden.
    /// </summary>
    public static void RefreshWelfareButtonState(this UIHomePage self) => self.menu_welfare.Active = Battles > 2;

    public static void UpdateSevenDayBtnShow(this UIHomePage self)
    {
        // The helper comes first because it also gives the seconds left, which the repeated check
        // below needs.
        self.menu_sevendaytask.Active = SevendayMissionHelper.IsSevenDayTaskOpen(out var left)
            && Battles >= Limits.seven_days_challenge_limit;
        if (self.menu_sevendaytask.Active) self.CheckAgain(left, self.UpdateSevenDayBtnShow);
    }

    public static void UpdatePaySumShow(this UIHomePage self)
    {
        var pay_sum = PaySumComponent.Instance;
        // Seconds until the end. Zero or less hides the entry and also stops the repeated checks,
        // since only a visible entry plans another.
        var left = pay_sum.act_end_time - TimeUtil.Now();
        self.menu_paysum.Active = Sells && !pay_sum.is_end && left > 0 && Battles >= Limits.pay_sum_challenge_limit;
        // Has to be set before CheckRedDot runs, so that the red dot is worked out for the entry's
        // new state.
        pay_sum.is_hidden = !self.menu_paysum.Active;
        pay_sum.CheckRedDot();
        if (self.menu_paysum.Active) self.CheckAgain(left, self.UpdatePaySumShow);
    }

    /// <summary>Lets an entry go by itself when its time is up. A page that was hidden meanwhile checks when it returns.</summary>
    private static void CheckAgain(this UIHomePage self, long seconds, Action check) => self.ui.Latest(check.Method, async token =>
    {
        // Game time stands still while the device sleeps.
        await Wait.Seconds(Math.Min(seconds, LongestWait), token);
        // The check reads the time left anew and plans the next wait itself. With 25 seconds left,
        // the waits are 10, 10 and 5. With an hour left, the first wait is still cut to 10, so an
        // end that passed while the device slept is noticed soon after it wakes. Latest is keyed
        // by the method, because each call passes a new delegate.
        check();
    }).ForgetLog("[UI]");

    private static async Task OpenFirstCharge()
    {
        // Awaited first, so that the window opens only after the fetch has ended.
        await NewChargeCommand.RequestFetchNewChargeInfo();
        await UIComponent.Instance.Open<UINewChargeWindow>();
    }

    private static async Task OpenBattlePass()
    {
        await BattlePassComponent.Instance.CheckData(false);
        await UIComponent.Instance.Push<UIBattlePassPage>();
    }

    private static Task OpenInviteRewards() => UIComponent.Instance.Open<UIInviteRewardsWindow>();

    private static Task OpenMissions() => UIComponent.Instance.Open<UIMissionWindow>();

    /// <summary>
    /// Asks again at the tap, since the time may have run out after the entry was last checked.
    /// Then the tap does nothing.
    /// </summary>
    private static Task OpenSevenDays() =>
        SevendayMissionHelper.IsSevenDayTaskOpen(out _) ? UIComponent.Instance.Open<UISevenDayTaskWindow>() : Task.CompletedTask;

    private static async Task OpenHoliday()
    {
        if (await ActivityHolidayComponent.Instance.RequestInfo()) await UIActivityHolidayPageSystem.Push(ActivityHolidayTab.NONE);
    }

    private static async Task OpenValueGifts()
    {
        // Both loads run, one after the other, even if the first returns an error. Only two zeros
        // let the page open, and FirstTab is worked out after that.
        var timed = await ShopChaoZhiCommand.CheckTimeGiftInitialize();
        var weekly = await ShopChaoZhiCommand.CheckWeekDayGiftInitialize();
        if (timed != 0 || weekly != 0) return;
        await UIComponent.Instance.Push<UIShopChaoZhiPage>(new UIShopChaoZhiPage.OpenParam(UIShopChaoZhiPageSystem.FirstTab()));
    }

    private static async Task OpenPaySum()
    {
        // Any code but 0 ends the tap without a window. The end time is then compared afresh: the
        // end second itself already counts as over, as it does in UpdatePaySumShow.
        if (await PaySumCommand.CheckInitialize() != 0) return;
        if (TimeUtil.Now() >= PaySumComponent.Instance.act_end_time) UIUtils.AutoAlert(LocalizeKey.Act_End);
        else await UIComponent.Instance.Open<UIPaySumWindow>();
    }

    private static Task OpenSubscribe() => UIComponent.Instance.Open<UIInviteSubscribeWindow>();

    private static Task OpenGameCircle() => UIComponent.Instance.Open<UIInviteGameCircleWindow>();

    private static Task OpenHatch() => UIComponent.Instance.Push<UIHatchPage>();
}
