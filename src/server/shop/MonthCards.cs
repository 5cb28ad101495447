namespace Zanpari.Server;

/// <summary>The cards that pay out every day for a month. No screen claims that reward, so it comes by mail.</summary>
public sealed class MonthCards : Area
{
    private const int Days = 30, TrialSeconds = Clock.Hour;

    public sealed class Card
    {
        /// <summary>The start of the game day of the last purchase; 0 if there was none.</summary>
        public int first_day;
        public int days_paid, trials, trial_end;

        public int DaysLeft(Clock clock) => first_day == 0 ? 0 : Math.Max(0, Days - clock.Since(first_day) / Clock.Day);
    }

    [Section("month_cards")]
    public sealed class State
    {
        public Card welfare = new(), video = new();
    }

    public sealed class Delivery : Offer
    {
        public override IapProductType Type => IapProductType.MonthlyCard;

        public override string Deliver(Player player, IapProductConfig product, int gift_id)
        {
            var row = MonthCardConfigCategory.Instance.GetAll().Values.FirstOrDefault(row => row.iap_id == product.id) ?? throw NotOnSale();
            var card = Of(player, row.type);
            if (card.DaysLeft(player.Clock) > 0) throw Owned();
            // The last card may still owe days, if the client hasn't reported the new day yet.
            PayDays(player, row);
            ChangeCap(player, () => (card.first_day, card.days_paid) = (player.Clock.Today, 0));
            player.Grant(ReasonId.MONTH_CARD_PURCHARSE, row.buy_reward);
            PayDays(player, row);
            return $"{(int)row.type}";
        }
    }

    /// <summary>The card is bought or on trial.</summary>
    public static bool IsActive(Player player, MonthCardType type)
    {
        var card = Of(player, type);
        return card.DaysLeft(player.Clock) > 0 || player.Now < card.trial_end;
    }

    public override int ExtraPower(Player player) =>
        IsActive(player, MonthCardType.VideoCard) ? GlobalConfigCategory.Single.video_card_add_max_power : 0;

    public override void OnNewDay(Player player)
    {
        foreach (var row in MonthCardConfigCategory.Instance.GetAll().Values) PayDays(player, row);
    }

    [Endpoint(ServerCommon.SERVER_API_MONTH_CARD_GET), Endpoint(ServerCommon.SERVER_API_MONTH_CARD_GET_DAY_AWARD)]
    public static MsgUserMonthCard Get(Player player)
    {
        var state = player.Get<State>();
        return new()
        {
            welfare_card_remain_day = state.welfare.DaysLeft(player.Clock),
            video_card_remain_day = state.video.DaysLeft(player.Clock),
            can_try_out_welfare_card = TrialsLeft(player, MonthCardType.WelfareCard),
            can_try_out_video_card = TrialsLeft(player, MonthCardType.VideoCard),
            welfare_card_try_out_overdate = state.welfare.trial_end,
            video_card_try_out_overdate = state.video.trial_end,
        };
    }

    [Endpoint(ServerCommon.SERVER_API_MONTH_CARD_TRY_OUT)]
    public static MsgUserMonthCard TryOut(Player player, MonthCardType type)
    {
        if (IsActive(player, type) || TrialsLeft(player, type) == 0) throw Refuse.Because("shop/no_trial");
        var card = Of(player, type);
        card.trials++;
        ChangeCap(player, () => card.trial_end = player.Now + TrialSeconds);
        return Get(player);
    }

    private static Card Of(Player player, MonthCardType type) =>
        type == MonthCardType.VideoCard ? player.Get<State>().video : player.Get<State>().welfare;

    private static int TrialsLeft(Player player, MonthCardType type)
    {
        var global = GlobalConfigCategory.Single;
        var trials = type == MonthCardType.VideoCard ? global.video_card_try_out_times : global.welfare_card_try_out_times;
        return Math.Max(0, trials - Of(player, type).trials);
    }

    /// <summary>Today's reward, and those of the days on which the player was away.</summary>
    private static void PayDays(Player player, MonthCardConfig row)
    {
        var card = Of(player, row.type);
        var owed = Math.Min(Days, Days - card.DaysLeft(player.Clock) + 1) - card.days_paid;
        if (card.first_day == 0 || owed <= 0) return;
        card.days_paid += owed;
        var letter = row.type == MonthCardType.VideoCard ? "#MONTH_VIDEO_CARD_REWARD" : "#MONTH_WELFARE_CARD_REWARD";
        Mailbox.Send(player, $"{letter}_TITLE", $"{letter}_CONTENT", row.day_reward.Select(thing => thing.Times(owed)));
    }

    /// <summary>Power recovers under the old cap until now, and under the new one from now on.</summary>
    private static void ChangeCap(Player player, Action change)
    {
        var power = Power.Of(player);
        change();
        power.Recover(player);
    }
}
