using Zanpari.Framework;
using Zanpari.Model;

namespace Zanpari.View;

/// <summary>The advertisements that pay for a reward, and what the analytics are told of them.</summary>
internal static class RewardAds
{
    /// <summary>The places' numbers in the analytics.</summary>
    public const int ShopItem = 1, ShopRefresh = 2, Dig = 3, Power = 4, Sweep = 5, Summon = 6, Refresh = 7;

    /// <summary>The outcomes' numbers.</summary>
    public const int Failed = 0, Restocked = 2, Rewarded = 3;

    /// <summary>The video card earns every reward without an advertisement.</summary>
    public static bool HasCard => MonthCardComponent.Instance.IfMonthCardUnlock(MonthCardType.VideoCard);

    /// <summary>Whether an idle sweep, a summon or a new deal is earned. These report the advertisement, not what it brings.</summary>
    public static async Task<bool> Watch(int placement)
    {
        if (HasCard) return true;
        var is_watched = await U8SDKManager.WatchAD();
        Report(placement, is_watched ? Rewarded : Failed);
        return is_watched;
    }

    /// <summary>Without any things, the two lists go as empty texts.</summary>
    public static void Report(int placement, int state, params IReadOnlyList<ThingParam> things)
    {
        object db_reward = "", award_num = "";
        if (things.Count > 0) (db_reward, award_num) = ThingParamUtil.GetTAAward(things);
        U8SDKManager.PostTAEvent(
            TAEventName.rewardads_getreward, new { rewardads_getreward_id = placement, rewardads_state = state, db_reward, award_num });
    }
}
