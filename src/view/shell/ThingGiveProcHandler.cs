/*
 * Turns a grant message into a window of rewards. Handle reads the message, parses its strings
 * into things and picks by reason: a common hero summon opens the pool window with the heroes
 * alone, a reason in RewardReasons opens the reward window with the things merged, and another
 * reason shows nothing.
 */
using Zanpari.Framework;
using Zanpari.Model;

namespace Zanpari.View;

/// <summary>Shows what the server has granted, unless the screen that asked for it does. The items themselves come by the sync.</summary>
[ProcHandler(ProcDefination.ThingGive)]
public sealed class ThingGiveProcHandler : IProcHandler
{
    /// <summary>
    /// A reason missing here is passed over in silence, so a new kind of grant needs an entry
    /// before its window appears.
    /// </summary>
    private static readonly HashSet<ReasonId> RewardReasons =
    [
        ReasonId.USE_GOODS, ReasonId.HERO_UNLOCK, ReasonId.SHOP, ReasonId.MISSION, ReasonId.Active, ReasonId.POWER_BUY_AD,
        ReasonId.POWER_BUY_GOLD, ReasonId.SHOP_DIAMOND_BUY, ReasonId.SHOP_NEW_GIFT_BUY, ReasonId.SHOP_CHAOZHI_TIME_GIFT_BUY,
        ReasonId.PAY_SUM_REWARD, ReasonId.PAY_SUM_REWARD_EXTRA, ReasonId.SHARE_INVITE, ReasonId.SHARE_INVITE_DAY, ReasonId.GIFT_CODE,
        ReasonId.DURATION_GIFT_PURCHARSE, ReasonId.HERO_SKIN_REPEAT, ReasonId.WEEKDAY_GIFT_FREE, ReasonId.SHOP_CHAOZHI_WEEKDAY_GIFT_BUY,
        ReasonId.ACTIVITY_HOLIDAY_LOGIN, ReasonId.ACTIVITY_HOLIDAY_GIFT, ReasonId.ACTIVITY_HOLIDAY_DAY_GIFT,
        ReasonId.ACTIVITY_HOLIDAY_SUMMON_SHOP, ReasonId.WX_SUB_REWARD, ReasonId.WX_COLLET_REWARD, ReasonId.AFK_REWARD,
        ReasonId.AFK_REWARD_ADVERTISEMENT, ReasonId.AFK_LEVEL_REWARD, ReasonId.HATCH_COST_SCORE, ReasonId.AFK_SWEEP_REWARD_ADVERTISEMENT,
        ReasonId.STANDALONE_END, ReasonId.STANDALONE_BOX, ReasonId.STANDALONE_AD, ReasonId.HERO_FETTER_AWARD, ReasonId.HERO_SUMMON_THREE,
        ReasonId.COOPERATION_RANK, ReasonId.POWER_BUY_FREE, ReasonId.Adventure, ReasonId.TicketBuy, ReasonId.TicketWatchAd,
    ];

    public Task Handle(NetData data)
    {
        var grant = NetUtils.ReadMessage<MsgThingArrayResult>(data);
        // Lazy: nothing is parsed until a branch below lists it. OfType also drops nulls.
        var things = grant.thing_param_list.Select(ThingParamUtil.ParseFromString).OfType<ThingParam>();
        // This reason isn't in the set, so it is tested apart. Heroes aren't merged here, so one
        // granted twice is passed on twice.
        if (grant.reason_id == ReasonId.HERO_SUMMON_COMMON) return ShowSummoned([.. things.OfType<ThingHeroParam>()]);
        return RewardReasons.Contains(grant.reason_id)
            ? ThingUtil.ShowReawrdWindow(ThingParamUtil.Merge(things, force_merge_artifact: true))
            : Task.CompletedTask;
    }

    private static Task ShowSummoned(List<ThingHeroParam> heroes) =>
        UIComponent.Instance.Open<UICommonPoolRewardWindow>(new UICommonPoolRewardWindow.OpenParam(heroes));
}
