/*
 * Stores the result of each battle and works out an adventure's ranking anew from these rows at
 * each request. Enter files a report, and Invent makes up a battle and files it the same way. List
 * and OwnDetail both start from Ranking, which sorts the rows of seasons still running and leaves
 * out those that are nobody's best. Detail gets the course of a battle from BattleRecords.
 */
using static Zanpari.Model.ServerCommon;

namespace Zanpari.Server;

/// <summary>The season's best battles of each adventure.</summary>
public sealed class BattleRanks : Area
{
    public const int ListLength = 100;

    /// <summary>
    /// Longer info is stored as an empty text, for which Robot returns a user without name or
    /// level.
    /// </summary>
    private const int LongestRobotInfo = 128;

    /// <summary>A row for each battle. It is ranked until its season ends.</summary>
    public override string Schema => """
        CREATE TABLE IF NOT EXISTS battle_ranks (
            battle_id INTEGER PRIMARY KEY, adventure_id INTEGER NOT NULL, season_end INTEGER NOT NULL,
            uid1 TEXT NOT NULL, uid2 TEXT NOT NULL,
            wave INTEGER NOT NULL, score INTEGER NOT NULL, time INTEGER NOT NULL, ai_info TEXT NOT NULL);
        CREATE INDEX IF NOT EXISTS battle_ranks_order ON battle_ranks (adventure_id, season_end, wave DESC, score DESC, time);
        """;

    /// <summary>The first report stands, unless its sender has dropped out and the partner got further.</summary>
    internal static void Enter(Player player, StoredSeat seat, int wave, long score, string ai_info)
    {
        var db = player.Call.Db;
        // The season's end is stored with the row, so a ranking only has to compare it with the
        // present time.
        var season_end = Adventures.Of(player, seat.AdventureId).waves.refresh_time;
        // Both partners may report the same battle. If the row has wave 12 and the second report
        // says 15, the row is deleted and the insert below replaces it, with the second sender as
        // uid1. If it says 12 or less, the row stays and the insert is ignored, because battle_id
        // is the primary key; a higher score alone changes nothing.
        db.Run($"DELETE FROM battle_ranks WHERE battle_id = {seat.BattleId} AND wave < {wave}");
        db.Run($"""
            INSERT OR IGNORE INTO battle_ranks VALUES ({seat.BattleId}, {seat.AdventureId}, {season_end}, {player.Uid}, {seat.PartnerUid},
                {wave}, {score}, {player.Now}, {(ai_info.Length > LongestRobotInfo ? "" : ai_info)})
            """);
    }

    /// <summary>As if the player had fought this battle beside the computer.</summary>
    [DevCommand(GMCode.adventure_rank_add)]
    public static void Invent(Player player, int cfg_id, int wave, long score)
    {
        if (AdventureConfigCategory.Instance.Get(cfg_id) == null) throw Refuse.Invalid();
        var battle_id = BattleRecords.Add(player.Call, cfg_id, player.Uid, LiveBattle.RobotUid);
        // The text has the three parts that Robot expects: the name GM, level 1 and an empty face.
        Enter(player, new StoredSeat(battle_id, cfg_id, LiveBattle.RobotUid, null), wave, score, "GM|1|");
    }

    [Endpoint(SERVER_API_RANK_GET)]
    public static MsgBattleRankInfo List(Call call, Player player, int room_cfg_id)
    {
        var rows = Ranking(player, room_cfg_id);
        // The search covers the whole ranking, not just the part that is sent, so a player can
        // learn that he is 140th. Without a battle the index is -1, which gives rank 0 and no
        // record.
        var mine = rows.FindIndex(row => row.Has(player.Uid));
        return new MsgBattleRankInfo
        {
            rank_list = [.. rows.Take(ListLength).Select(row => Record(row, row.Uid1))],
            my_rank = mine + 1,
            my_rank_record = mine < 0 ? null : Record(rows[mine], player.Uid),
        };

        // The uid in first becomes user1, so a player comes first in his own record even if his
        // partner sent the report. The robot can only be uid2, since Enter writes the reporting
        // player as uid1.
        MsgBattleRankRecord Record(Row row, string first) => new()
        {
            battle_id = row.BattleId,
            user1 = User(call.Get(first)),
            user2 = row.Uid2 == LiveBattle.RobotUid ? Robot(row.RobotInfo) : User(call.Get(first == row.Uid1 ? row.Uid2 : row.Uid1)),
            wave = row.Wave,
            score = row.Score,
            time = row.Time,
            valid_time = row.SeasonEnd,
            room_cfg_id = room_cfg_id,
        };
    }

    /// <summary>A participant gets the battle as he saw it, anybody else as the list's first user did.</summary>
    [Endpoint(SERVER_API_RANK_GET_DETAIL)]
    public static string Detail(Call call, Player player, string battle_id)
    {
        // A battle that is neither the player's own nor in the ranks leaves no viewer, and the
        // answer is empty.
        var viewer = BattleRecords.Find(call, player.Uid, battle_id) != null
            ? player.Uid : call.Db.Text($"SELECT uid1 FROM battle_ranks WHERE battle_id = {battle_id}");
        if (viewer == null || BattleRecords.Find(call, viewer, battle_id) is not { } seat) return "";
        // If the viewer's side has no detail, the partner's is used, mirrored to the viewer's
        // side.
        return seat.Detail is { Length: > 0 } own
            ? own : BattleRecords.Mirror(BattleRecords.Find(call, seat.PartnerUid, battle_id)?.Detail);
    }

    [Endpoint(SERVER_API_RANK_GET_DETAIL_SELF)]
    public static string OwnDetail(Call call, Player player, int room_cfg_id) =>
        Ranking(player, room_cfg_id).Find(row => row.Has(player.Uid)) is { } best ? Detail(call, player, best.BattleId) : "";

    internal static MsgRankUser User(Player player) => new() { uid = player.Uid, info = player.Profile.ToBasicInfo() };

    /// <summary>The battles that are the best of at least one of their players, the best first.</summary>
    private static List<Row> Ranking(Player player, int room_cfg_id)
    {
        var adventure = AdventureConfigCategory.Instance.GetConfigByRoomCfgId(room_cfg_id) ?? throw Refuse.Invalid();
        // With equal wave and score the earlier report is ahead, and battle_id settles what is
        // still equal. The columns are read by position, so their order here and in the reader
        // must change together.
        var all = player.Call.Db.Query(
            $"""
            SELECT battle_id, uid1, uid2, wave, score, time, ai_info, season_end FROM battle_ranks
            WHERE adventure_id = {adventure.id} AND season_end > {player.Now} ORDER BY wave DESC, score DESC, time, battle_id
            """,
            row => new Row(
                row.GetString(0), row.GetString(1), row.GetString(2), row.GetInt32(3), row.GetInt64(4), row.GetInt32(5), row.GetString(6),
                row.GetInt32(7)));
        // The robot counts as listed from the start, so a battle beside it stays only if it is the
        // human's best.
        HashSet<string> listed = [LiveBattle.RobotUid];
        // The single | is needed: with || a new uid1 would keep uid2 from being noted. Take the
        // rows A+B, B+C, A+robot, best first: the first stays for both, the second for C, and the
        // third goes, as A is listed already.
        return all.FindAll(row => listed.Add(row.Uid1) | listed.Add(row.Uid2));
    }

    /// <summary>The client has made up its name, and reports "name|level|face".</summary>
    private static MsgRankUser Robot(string ai_info) => new()
    {
        uid = LiveBattle.RobotUid,
        info = ai_info.Split('|') is [var name, var level, var face] && int.TryParse(level, out var number)
            ? new MsgUserBasicInfo { name = name, level = number, face = face }
            : new MsgUserBasicInfo(),
    };

    private sealed record Row(string BattleId, string Uid1, string Uid2, int Wave, long Score, int Time, string RobotInfo, int SeasonEnd)
    {
        public bool Has(string uid) => Uid1 == uid || Uid2 == uid;
    }
}
