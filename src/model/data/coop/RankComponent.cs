using Zanpari.Framework;

namespace Zanpari.Model;

/// <summary>The co-op rank lists, each kept for a minute so that changing tabs sends no request.</summary>
[SceneComponent(53)]
public sealed class RankComponent : SceneComponent<RankComponent>, IAccountData
{
    /// <summary>By the id of the room's row.</summary>
    internal readonly Dictionary<int, (int valid_until, MsgBattleRankInfo info)> dic = [];

    public void Forget() => dic.Clear();
}

public static class RankComponentSystem
{
    /// <summary>Returns null after a failure. The player is the first of every pair that he is in.</summary>
    public static async Task<MsgBattleRankInfo?> Get(this RankComponent self, int room_cfg_id)
    {
        var now = TimeUtil.Now();
        if (!self.dic.TryGetValue(room_cfg_id, out var cached) || cached.valid_until < now)
        {
            if (await RankCommand.Load(room_cfg_id) is not { } loaded) return null;
            self.dic[room_cfg_id] = cached = (now + TimeUtil.MINUTE_SECONDS, loaded);
        }

        var info = cached.info;
        var uid = UserComponent.Instance.user.uid;
        foreach (var record in info.rank_list)
            if (record.user2?.uid == uid) (record.user1, record.user2) = (record.user2, record.user1);

        var season_is_over = info.rank_list is [var best, ..] && best.valid_time < TimeUtil.Now();
        if (season_is_over)
        {
            info.rank_list = [];
            info.my_rank_record = null;
            info.my_rank = 0;
        }
        return info;
    }
}
