/*
 * Stores one row per player and lists the best of them. Enter, called when a chapter is settled,
 * keeps the better of the old and new result, and List sorts by the same order of chapter, wave
 * and score.
 */
namespace Zanpari.Server;

/// <summary>Each player's best result in the chapters.</summary>
public sealed class ChapterRanks : Area
{
    public override string Schema => """
        CREATE TABLE IF NOT EXISTS chapter_ranks (
            uid TEXT PRIMARY KEY, chapter_id INTEGER NOT NULL, wave INTEGER NOT NULL, score INTEGER NOT NULL, time INTEGER NOT NULL);
        """;

    /// <summary>
    /// The row comparison goes from left to right: chapter 3, wave 10 beats chapter 2, wave 40,
    /// whatever the scores. An equal result changes nothing, so the earlier time stays, which wins
    /// the tie in List.
    /// </summary>
    internal static void Enter(Player player, int chapter_id, int wave, long score) => player.Call.Db.Run($"""
        INSERT INTO chapter_ranks VALUES ({player.Uid}, {chapter_id}, {wave}, {score}, {player.Now})
        ON CONFLICT (uid) DO UPDATE SET chapter_id = excluded.chapter_id, wave = excluded.wave, score = excluded.score, time = excluded.time
        WHERE (excluded.chapter_id, excluded.wave, excluded.score) > (chapter_id, wave, score)
        """);

    [DevCommand(GMCode.standalone_rank_add)]
    public static void Invent(Player player, int cfg_id, int wave, long score) =>
        Enter(player, BattleStandloneConfigCategory.Instance.Get(cfg_id) != null ? cfg_id : throw Refuse.Invalid(), wave, score);

    [Endpoint(ServerCommon.SERVER_API_STANDALONE_RANK)]
    public static MsgStandaloneRankInfo List(Call call, Player player)
    {
        // Reads all rows, as the player's own place may lie beyond the part that is sent.
        var rows = call.Db.Query(
            $"SELECT uid, chapter_id, wave, score, time FROM chapter_ranks ORDER BY chapter_id DESC, wave DESC, score DESC, time, uid",
            row => (Uid: row.GetString(0), Record: new MsgStandaloneRankRecord
            {
                cfg_id = row.GetInt32(1),
                passed_wave = row.GetInt32(2),
                score = row.GetInt64(3),
                timestamp = row.GetInt32(4),
            }));
        // FindIndex gives -1 for a player without a row, so my_rank is then 0.
        var list = new MsgStandaloneRankInfo { my_rank = rows.FindIndex(row => row.Uid == player.Uid) + 1 };
        foreach (var (uid, record) in rows.Take(BattleRanks.ListLength))
        {
            record.user = BattleRanks.User(call.Get(uid));
            list.rank_list.Add(record);
        }
        return list;
    }
}
