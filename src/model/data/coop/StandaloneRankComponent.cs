/*
 * Answers repeated calls for the rank list from the copy in the component, and goes to ServerApi
 * only when there is none or valid_time has passed.
 */
using Zanpari.Framework;

namespace Zanpari.Model;

/// <summary>The chapters' rank list, kept for a minute.</summary>
[SceneComponent(54)]
public sealed class StandaloneRankComponent : SceneComponent<StandaloneRankComponent>, IAccountData
{
    public MsgStandaloneRankInfo? info;
    internal int valid_time;

    public void Forget() => info = null;
}

public static class StandaloneRankComponentSystem
{
    /// <summary>Returns null after a failure.</summary>
    public static async Task<MsgStandaloneRankInfo?> Get(this StandaloneRankComponent self)
    {
        // Taken before the request, so the minute runs from the asking. A failed fetch changes
        // neither info nor valid_time, and the next call asks again.
        var now = TimeUtil.Now();
        if (self.info != null && self.valid_time >= now) return self.info;
        if (await ServerApi.Fetch<MsgStandaloneRankInfo>(ServerCommon.SERVER_API_STANDALONE_RANK) is not { } loaded) return null;
        self.valid_time = now + TimeUtil.MINUTE_SECONDS;
        return self.info = loaded;
    }
}
