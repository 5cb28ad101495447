/*
 * Runs the idle reward window: the elapsed time, the hourly rates, the piled-up rewards, the paid
 * sweep and the next level rewards. Before it is shown, the timer starts and InitView fills every
 * section from the data already in memory; after that a refresh is requested. The attributes on
 * the window name InitView and OnPowerChange as the methods to call again when data changes, so
 * both must bear being run repeatedly. The click handlers send requests through AfkRewardComponent
 * and leave the redrawing to those calls. The level reward button relies on two fields that
 * _UpdateLevelReward stores in the window.
 */
using Zanpari.Engine;
using Zanpari.Framework;
using Zanpari.Model;

namespace Zanpari.View;

/// <summary>What has piled up while the player was away, and the sweep that buys more of it for stamina.</summary>
[UIAlias]
[AfkRewardUI(typeof(UIAfkRewardWindowSystem), nameof(UIAfkRewardWindowSystem.InitView))]
[ShowPower(typeof(UIAfkRewardWindowSystem), nameof(UIAfkRewardWindowSystem.OnPowerChange))]
[AccountReloadedUI(typeof(UIAfkRewardWindowSystem), nameof(UIAfkRewardWindowSystem.InitView))]
public sealed class UIAfkRewardWindow : Entity
{
    [Ref("Btn_Close"), Click] public Button btn_close;
    [Ref("Button_tip"), Click] public Button button_tip;
    [Ref] public SpritePlayer obj_afk_ani;
    [Ref("fx_UI_box_hit_01")] public Animator fx_ui_box_hit_01;
    [Ref] public Text afk_time;
    [Ref("Text_coin")] public Text text_coin;
    [Ref("Text_exp")] public Text text_exp;
    [Ref] public Node layout_rewards;
    [Ref] public Text text_not_valid;
    [Ref("Button_get"), Click] public Button button_get;

    [Ref("Button_ad"), Click] public Button button_ad;
    [Ref] public Text text_power;
    [Ref("Text_free_desc")] public Text text_free_desc;
    [Ref("Text_ad_desc")] public Node text_ad_desc;
    [Ref("Text_ad_times")] public Text text_ad_times;
    [Ref("Text_no_count_desc")] public Text text_no_count_desc;
    [Ref("Text_vip_desc")] public Text text_vip_desc;
    [Ref("Image_vip")] public Image image_vip;
    [Ref("Button_vip_active"), Click] public Button button_vip_active;

    /// <summary>Shown only while the table has a level reward that the player hasn't received.</summary>
    [Ref] public Node level_reward;
    [Ref] public Node scroll_group;
    [Ref("Text_need_level")] public Text text_need_level;
    [Ref("Button_receive_level_reward"), Click] public Button button_receive_level_reward;

    /// <summary>The stars of all the player's mythic heroes.</summary>
    public int user_hero_level;

    /// <summary>The level whose reward is next; 0 without one.</summary>
    public int get_level;
    /// <summary>
    /// True until the timer has made its first call, which shows the time without a strike.
    /// </summary>
    public bool is_first;
}

public static class UIAfkRewardWindowSystem
{
    /// <summary>How many of the next level rewards fit beside their button.</summary>
    private const int LevelsShown = 3;

    private static AfkRewardComponent Idle => AfkRewardComponent.Instance;
    /// <summary>
    /// In this window the card lifts both the sweep limit and the advertisement; the stamina is
    /// needed all the same.
    /// </summary>
    private static bool HasCard => MonthCardComponent.Instance.IfMonthCardUnlock(MonthCardType.WelfareCard);
    /// <summary>
    /// Goes below zero once sweeps for advertisements have been used, and SweepsLeft depends on
    /// that. With 2 free, 3 for advertisements and 3 used today, this is -1 and SweepsLeft is 2.
    /// </summary>
    private static int FreeSweeps => GlobalConfigCategory.Single.max_afk_sweep_reward_free_count - Idle.Today_Advertisement_Count;
    private static int AdSweeps => GlobalConfigCategory.Single.max_afk_sweep_reward_advertisement_count;

    /// <summary>The free ones come first, then those for an advertisement.</summary>
    private static int SweepsLeft => FreeSweeps + AdSweeps;
    private static int SweepPower => GlobalConfigCategory.Single.afk_sweep_reward_need_power;
    private static bool HasSweepPower => PowerComponent.Instance.IsEnough(SweepPower);

    public static Task InitView(this UIAfkRewardWindow self)
    {
        self._ShowAfkTime();
        self._UpdateHourReward();
        self._UpdateAdvertisement();
        self.OnPowerChange();
        IdleHero.Show(self.obj_afk_ani, self);
        // The two rebuilds of child templates touch different parents and run side by side;
        // everything above is already drawn when they start.
        return Task.WhenAll(self._UpdateReward(), self._UpdateLevelReward());
    }

    public static void OnPowerChange(this UIAfkRewardWindow self) => self.text_power.ShowPrice($"{SweepPower}", HasSweepPower);

    public static void StartTimer(this UIAfkRewardWindow self)
    {
        // Set again at each show, so the hero rests through the first call of every new timer.
        self.is_first = true;
        self.ui.EverySecond(() =>
        {
            self._ShowAfkTime();
            if (!self.is_first) IdleHero.Strike(self.obj_afk_ani, self.fx_ui_box_hit_01);
            self.is_first = false;
        });
    }

    public static Task OnClickBtn_Close(this UIAfkRewardWindow self) => UIComponent.Instance.Close(self.ui);

    public static async Task OnClickButton_get(this UIAfkRewardWindow self)
    {
        // An empty list is answered with an alert and no request is sent.
        if (Idle.Afk_Reward_List.Count == 0) UIUtils.AutoAlert(LocalizeKey.NO_AFK_REWARDS);
        else await Idle.GetAfkReward();
    }

    public static async Task OnClickButton_ad(this UIAfkRewardWindow self)
    {
        // Stamina is checked first, so nobody watches an advertisement for a sweep they can't pay
        // for. The last test stops at the first thing that holds: card, then free sweep, then
        // advertisement. An advertisement that returns false ends the click without a sweep.
        if (!HasSweepPower) await UILinkHelper.Open(LinkType.PowerBuy);
        else if (SweepsLeft < 1 && !HasCard) UIUtils.AutoAlert(LocalizeKey.NO_AFK_SWEEP_COUNT);
        else if (HasCard || FreeSweeps > 0 || await RewardAds.Watch(RewardAds.Sweep)) await Idle.GetAfkSweepReward();
    }

    public static async Task OnClickButton_receive_level_reward(this UIAfkRewardWindow self)
    {
        // Both fields come from the last _UpdateLevelReward. A get_level of 0 means that no reward
        // is left, and without that check any star total would pass the comparison.
        if (self.get_level > 0 && self.user_hero_level >= self.get_level) await Idle.GetAfkLevelReward(self.get_level);
    }

    public static Task OnClickButton_tip(this UIAfkRewardWindow self) =>
        UIUtils.Popup(LocalizeKey.PopUp_Tip, LocalizeKey.AFK_REWARD_TIPS, LocalizeKey.PopUp_Confirm);

    public static Task OnClickButton_vip_active(this UIAfkRewardWindow self) => UIMonthCardBuyTipsWindowSystem.LeaveForMonthCards(self.ui);

    private static void _ShowAfkTime(this UIAfkRewardWindow self) =>
        self.afk_time.Value = TimeUtil.GetColdDownText(Idle.idle_seconds, show_hh: true, show_mm: true, show_ss: true);

    private static void _UpdateHourReward(this UIAfkRewardWindow self)
    {
        // The rates follow the player's current chapter; a chapter without a row gives an empty
        // list, and both texts then show 0.
        var hourly = MythicAfkRewardConfigCategory.Instance.GetConfig(StandaloneComponent.Instance.cur_id)?.reward ?? [];
        self.text_coin.Value = Rate(thing => thing.thing_type == ThingType.Money && thing.GetThingId() == (int)MoneyType.Coin);
        self.text_exp.Value = Rate(thing => thing.thing_type == ThingType.Exp);

        // If several entries match, the last one counts; they are not added up.
        string Rate(Func<ThingParam, bool> which) => LocalizeKey.AFK_SHOW_HOUR_REWARDS.Format(hourly.LastOrDefault(which)?.GetCount() ?? 0);
    }

    private static Task _UpdateReward(this UIAfkRewardWindow self)
    {
        self.text_not_valid.Node.Active = Idle.Afk_Reward_List.Count == 0;
        // Replaces the whole "thing" group, so a repeated call doesn't pile up icons.
        return self.ui.ReplaceTpls<UIThingTpl>(self.layout_rewards, [.. Idle.Afk_Reward_List], "thing");
    }

    private static Task _UpdateLevelReward(this UIAfkRewardWindow self)
    {
        // The star total is kept in the window as well, because the click on the receive button
        // compares against it.
        var stars = self.user_hero_level = HeroComponent.Instance.GetAllMythicHeroLevel();
        // Rows are sorted by level and the received ones at the start are skipped. With levels 10,
        // 20, 30, 40, 50 and the first two received, the stops are 30, 40 and 50 and get_level
        // becomes 30. Skipping ends at the first row not received, so a received row further on
        // would still be listed, and the stop has a look for that.
        var rows = MythicAfkRewardConfigCategory.Instance.level_reward_configs
            .OrderBy(row => row.battle_id).SkipWhile(row => Idle.IsReceiveLevelReward(row.battle_id)).Take(LevelsShown).ToArray();
        self.get_level = rows.FirstOrDefault()?.battle_id ?? 0;
        self.level_reward.Active = rows.Length > 0;
        self.text_need_level.Value = string.Format("神话精灵总星级 {0}/{1}".Text(), stars, self.get_level);
        // The button is grey on the same comparison that the click handler makes, so both have to
        // change together.
        self.button_receive_level_reward.ShowGrey(stars < self.get_level);
        // The cast keeps the division from being cut to a whole number: 24 stars towards 30 give
        // 0.8, and 35 towards 30 are capped at 1.
        var stops = rows.Select(row => new UIAfkLevelRewardItemTpl.OpenParam(row, stars, Math.Min(1, (float)stars / row.battle_id)));
        return self.ui.ReplaceTpls<UIAfkLevelRewardItemTpl>(self.scroll_group, stops, "level");
    }

    private static void _UpdateAdvertisement(this UIAfkRewardWindow self)
    {
        // The card, free, advertisement and used-up texts exclude each other. With 2 free and 3
        // for advertisements and no card, 1 used shows the free text, 3 used the advertisement
        // text and 5 used the used-up text.
        var is_used_up = !HasCard && SweepsLeft < 1;
        self.text_vip_desc.Node.Active = self.image_vip.Node.Active = HasCard;
        self.button_vip_active.Node.Active = !HasCard;
        self.text_free_desc.Node.Active = !HasCard && FreeSweeps > 0;
        self.text_free_desc.Value = LocalizeKey.REMAIN_COUNT.Format(FreeSweeps);
        self.text_ad_desc.Active = !HasCard && FreeSweeps < 1 && !is_used_up;
        self.text_ad_times.Value = $"({SweepsLeft}/{AdSweeps})";
        self.text_no_count_desc.Node.Active = is_used_up;
        self.button_ad.ShowGrey(is_used_up);
    }
}

public sealed partial class UIAfkRewardWindowLifeCycle : ATutorialLifeCycle<UIAfkRewardWindow>
{
    public override Task AwakeAfterBinding(UIAfkRewardWindow self)
    {
        // Registered once per window rather than at each show, so the handlers don't add up.
        IdleHero.RestAfterStrikes(self.obj_afk_ani);
        return Task.CompletedTask;
    }

    public override Task BeforeShow(UIAfkRewardWindow self, IUIParam? param)
    {
        self.StartTimer();
        // What the home page has fetched will do until the server answers.
        return self.InitView();
    }

    public override Task AfterShow(UIAfkRewardWindow self, IUIParam? param)
    {
        // Not awaited, so showing the window doesn't hang on the server's answer.
        AfkRewardComponent.Instance.RefreshAfkReward().ForgetLog("[UI]");
        return Task.CompletedTask;
    }
}
