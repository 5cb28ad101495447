/*
 * Fills in what the home page displays: stamina price, recruit progress, idle hero, chapter
 * backgrounds, last chat line, room invitations and timed gifts. UpdateView sets the basic parts,
 * and the Refresh and Update methods redo single parts from the components' current data.
 * StartAfkTimer adds a tick each second, counted in the page's circle_times, which shows the idle
 * time, lets the hero strike and starts the slower requests to the server.
 */
using Zanpari.Engine;
using Zanpari.EventType;
using Zanpari.Framework;
using Zanpari.Model;

namespace Zanpari.View;

/// <summary>What the home page shows.</summary>
public static partial class UIHomePageSystem
{
    /// <summary>
    /// The hero strikes when the count leaves a remainder of 1, so at counts 1, 11, 21 and so on.
    /// </summary>
    private const int StrikeSeconds = 10;

    /// <summary>
    /// A grey of about 0.38 in each channel. _LoadAfkAni tints the hero with it until idle rewards
    /// are unlocked, and uses white after that.
    /// </summary>
    private static readonly Color LockedHero = new(97 / 255f, 97 / 255f, 97 / 255f);

    private static bool IsAfkUnlocked => UnlockRuleComponent.Instance.Check(UnlockRule.AfkReward);

    public static void UpdateView(this UIHomePage self)
    {
        self.UpdatePowerView();
        self._UpdateRecruitView();
        self._LoadAfkAni();
    }

    public static void UpdatePowerView(this UIHomePage self) => self.power_count.ShowPrice($"{BattlePower}", HasBattlePower);

    public static void OnMoneyChange(this UIHomePage self, UserMoneyChange args)
    {
        // Changes to other currencies leave the recruit progress as it is.
        if (args.info.ContainsKey(MoneyType.RecruitToken)) self._UpdateRecruitView();
    }

    public static void RegisterThingGetEffectDestination(this UIHomePage self)
    {
        // Tokens can fly only to a button that is showing. UnRegisterThingGetEffectDestination has
        // no such test, so it also runs when nothing was registered here.
        if (self.btn_recruit.Node.Active)
            UICommonThingGetEffectWidget.RegisterDestination(ThingType.Money, (int)MoneyType.RecruitToken, self.img_jingqiu_icon.Node);
    }

    public static void UnRegisterThingGetEffectDestination(this UIHomePage self) =>
        UICommonThingGetEffectWidget.UnRegisterDestination(ThingType.Money, (int)MoneyType.RecruitToken, self.img_jingqiu_icon.Node);

    /// <summary>Runs the idle entry until the page hides.</summary>
    public static void StartAfkTimer(this UIHomePage self)
    {
        // Starting at 0 makes the first tick do the work of a full minute at once, as 0 leaves no
        // remainder. The first strike follows one tick later, at count 1.
        self.circle_times = 0;
        self.ui.EverySecond(() =>
        {
            var idle = AfkRewardComponent.Instance;
            self._ShowAfkTime();
            if (self.circle_times % StrikeSeconds == 1) IdleHero.Strike(self.obj_afk_ani, self.fx_ui_box_hit_01);
            if (self.circle_times % TimeUtil.MINUTE_SECONDS == 0)
            {
                // The requests here are not awaited, so a slow reply doesn't hold up the tick.
                idle.RefreshAfkReward().ForgetLog("[UI]");
                // Nobody says when a room ends, and its invitation with it.
                if (RoomInviteComponent.Instance.GetCount() > 0) RoomCommand.LoadInvitations().ForgetLog("[UI]");
                self.ShowLeftBattle().ForgetLog("[UI]");
            }
            idle._CheckReddot();
            // Raised last, so that all tests within one tick see the same count.
            self.circle_times++;
        });
    }

    /// <summary>Marks the way back into a battle that goes on without the player, until the server says that it's over.</summary>
    public static async Task ShowLeftBattle(this UIHomePage self)
    {
        // The seat known locally decides at once what is shown. Only if there is one is the server
        // asked, and its answer then replaces the first guess.
        self.battle_goes_on.Active = BattleConnectionComponent.Instance.seat != "";
        if (!self.battle_goes_on.Active) return;
        var seat = await HttpComponent.InBackground(BattleCommand.FindLeftSeat);
        // The page may have been disposed while the request ran, and its nodes must not be touched
        // then.
        if (!self.IsDisposed) self.battle_goes_on.Active = seat != "";
    }

    public static void UpdateLastMsg(this UIHomePage self) => LastChatLine.Show(self.txt_channel, self.txt_message);

    /// <summary>Dresses the page for a chapter. The button that explains a locked one lies over the battle button.</summary>
    public static Task RefreshStandalone(this UIHomePage self, BattleStandloneConfig? config)
    {
        // Without a chapter the page keeps the look it has.
        if (config == null) return Task.CompletedTask;
        var is_open = StandaloneComponent.Instance.IsChapterUnlocked(config.id);
        // The battle button and the one that explains the lock are set to opposite states, so a
        // tap reaches only one of them.
        self.btn_match.active = self.btn_match.clickable = is_open;
        self.btn_unenoughplay.Node.Active = !is_open;
        // Both pictures load side by side, and the task ends when both are done.
        return Task.WhenAll(self.color_bg.ShowAsync(self, config.home_bg), self.color_halo.ShowAsync(self, config.home_halo));
    }

    public static void RefreshRoomInviteButtonState(this UIHomePage self)
    {
        var count = RoomInviteComponent.Instance.GetCount();
        self.btn_room_invite.Node.Active = count > 0;
        self.room_invite_text.Value = $"{count}";
    }

    public static Task RefreshDurationGift(this UIHomePage self)
    {
        var gifts = DurationGiftComponent.Instance;
        // In its last second a gift is still open, but its button would ask for this refresh again and again.
        var on_sale =
            from id in DurationGiftConfigCategory.Instance.GetAll().Keys
            where gifts is { initialize: true, open: true } && gifts.CanBuy(id) && gifts.IsOpen(id) && gifts.Get(id)!.end > TimeUtil.Now()
            select new UIDurationGiftMenuBtnTpl.OpenParam(gifts.Get(id)!);
        // The query is lazy, so its conditions run only when the templates are replaced. Their
        // order matters: Get(id) is read for its end time only after the gifts are loaded and the
        // gift can be bought and is open. If no gift passes, the list is empty.
        return self.ui.ReplaceTpls<UIDurationGiftMenuBtnTpl>(self.gift_menu, on_sale, "duration_gift");
    }

    private static void _UpdateRecruitView(this UIHomePage self)
    {
        var count = MoneyComponent.Instance.GetCount(MoneyType.RecruitToken);
        var price = RecruitConfigCategory.Instance.Get(RecruitType.One)!.consume;
        // The cast keeps the fraction: 3 tokens at a price of 10 give 0.3, where whole numbers
        // would give 0. Nothing caps it here, so 15 tokens give 1.5.
        self.img_recruitprogress.Value = (float)count / price;
        self.txt_recruitprogress.Value = $"{count}/{price}";
    }

    private static void _LoadAfkAni(this UIHomePage self)
    {
        IdleHero.Show(self.obj_afk_ani, self);
        self.obj_afk_ani.Renderer.Color = IsAfkUnlocked ? Color.White : LockedHero;
    }

    /// <summary>
    /// Empty as long as no pick time above 0 is known, so no idle time is shown before the data is
    /// there.
    /// </summary>
    private static void _ShowAfkTime(this UIHomePage self) => self.text_afk_time.Value =
        AfkRewardComponent.Instance is { Last_Pick_Afk_Reward_Time: > 0 } idle ? TimeUtil.GetColdDownText(idle.idle_seconds) : "";
}
