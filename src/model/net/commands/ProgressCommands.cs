/*
 * Requests for the player's progress: adventures, the co-op rank list, activity points and the
 * battle pass. Most replies are returned to the caller, with null for a failure; only the activity
 * points are written into a component here. Battle results and statistics go through PostResult,
 * which keeps and repeats them, because a battle can't be played again for the same reward.
 */
using Zanpari.Framework;
using static Zanpari.Model.ServerApi;
using static Zanpari.Model.ServerCommon;

namespace Zanpari.Model;

public static class AdventureCommand
{
    public static Task<MsgAdventureList?> Load() => Fetch<MsgAdventureList>(SERVER_API_ADVENTURE_GET);

    /// <summary>
    /// Null means that the request failed. The reply is one adventure, not the list that Load
    /// returns.
    /// </summary>
    public static Task<MsgAdventure?> GetReward(int adventure_cfg_id) =>
        Fetch<MsgAdventure>(SERVER_API_ADVENTURE_AWARD, ("adventure_cfg_id", adventure_cfg_id));

    /// <summary>
    /// Gives only the result code, so the caller must check it before starting the battle.
    /// </summary>
    public static Task<ResultCode> AdventureStart(int adventure_cfg_id) =>
        Send(SERVER_API_ADVENTURE_START, ("adventure_cfg_id", adventure_cfg_id));

    public static async Task<MsgAdventure?> AdventureEnd(
        string? battle_id, string? another_uid, int cfg_id, int wave, long score, string? ai_info, MsgBattleRecordDetailList detail,
        bool win)
    {
        // The battle record is serialised with Protobuf and then turned into Base64, so that it
        // fits into a text field. The form is disposed only after PostResult has finished, since
        // the repeats post the same one.
        using var form = ParamUtils.PackHttpParams().With(
            ("battle_id", battle_id), ("another_uid", another_uid), ("cfg_id", cfg_id), ("wave", wave), ("score", score),
            ("ai_info", ai_info), ("detail", Convert.ToBase64String(ProtobufHelper.ToBytes(detail))), ("win", win));
        // Without an answer this can take long: after the first try come up to three more, with
        // pauses of 1, 4 and 15 seconds, thus 20 seconds besides the requests themselves. Null
        // then means no reply yet, not that the result is lost.
        return (await PostResult<MsgAdventure>(SERVER_API_ADVENTURE_END, form)).data;
    }

    /// <param name="battle_key">By which the server knows a repeat.</param>
    public static async Task<ResultCode> ReportStatistic(string battle_key, HttpDictionary param) =>
        (await PostResult<object>(SERVER_API_ADVENTURE_REPORT_STATISTIC, param.With(("battle_key", battle_key)))).code;
}

/// <summary>The co-op rank list. Details are the Base64 text of a <see cref="MsgBattleRecordDetailList"/>.</summary>
public static class RankCommand
{
    public static Task<MsgBattleRankInfo?> Load(int room_cfg_id) =>
        Fetch<MsgBattleRankInfo>(SERVER_API_RANK_GET, ("room_cfg_id", room_cfg_id));

    public static Task<string?> GetDetail(string battle_id) => Fetch<string>(SERVER_API_RANK_GET_DETAIL, ("battle_id", battle_id));

    public static Task<string?> GetSelfDetail(int room_cfg_id) =>
        Fetch<string>(SERVER_API_RANK_GET_DETAIL_SELF, ("room_cfg_id", room_cfg_id));
}

/// <summary>The activity points of daily and seven-day tasks.</summary>
public static class ActiveCommand
{
    public static Task<bool> GetAward(int id) =>
        Post<MsgUserActiveAward>(SERVER_API_ACTIVE_GET, ("id", id)).Then(reply => ActiveComponent.Instance.Update(reply)).Succeeded();

    // This endpoint takes the kind by name, not by number.
    public static Task<bool> Load(ActiveType active_type) =>
        Post<MsgUserActivePack>(SERVER_API_ACTIVE_LOAD, ("active_type", active_type))
            .Then(reply => ActiveComponent.Instance.Update(reply)).Succeeded();
}

public static class BattlePassCommond
{
    public static Task<MsgBattlePass?> RequestGet() => Fetch<MsgBattlePass>(SERVER_API_BATTLEPASS_GET);

    public static Task<MsgBattlePickAward?> PickAward() => Fetch<MsgBattlePickAward>(SERVER_API_BATTLEPASS_PICK_AWARD);
}
