using Zanpari.Framework;
using Zanpari.Model;

namespace Zanpari.View;

/// <summary>The advertisements that pay for an idle sweep, a summon or a new deal.</summary>
internal static class RewardAds
{
    /// <summary>The places' numbers in the analytics.</summary>
    public const int Sweep = 5, Summon = 6, Refresh = 7;

    /// <summary>Whether the reward is earned. The video card earns it without an advertisement.</summary>
    public static async Task<bool> Watch(int placement)
    {
        if (Game.Scene.GetComponent<MonthCardComponent>().IfMonthCardUnlock(MonthCardType.VideoCard)) return true;
        var is_watched = await U8SDKManager.WatchAD();
        U8SDKManager.PostTAEvent(TAEventName.rewardads_getreward,
            new { rewardads_getreward_id = placement, rewardads_state = is_watched ? 3 : 0, db_reward = "", award_num = "" });
        return is_watched;
    }
}
