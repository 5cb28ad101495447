using Zanpari.Framework;

namespace Zanpari.Server;

/// <summary>Who has had a seat in which battle, and what he has reported. A late result is taken even after a restart.</summary>
public sealed class BattleRecords : Area
{
    private const int LongestDetail = 16 * 1024;

    /// <summary>A seat's detail is null until its player has reported.</summary>
    public override string Schema => """
        CREATE TABLE IF NOT EXISTS battles (id INTEGER PRIMARY KEY AUTOINCREMENT, adventure_id INTEGER NOT NULL);
        CREATE TABLE IF NOT EXISTS battle_seats (
            uid TEXT NOT NULL, battle_id INTEGER NOT NULL, partner_uid TEXT NOT NULL, detail TEXT, PRIMARY KEY (uid, battle_id));
        """;

    /// <summary>Returns the new battle's id. The second player may be the computer.</summary>
    public static int Add(Call call, int adventure_id, string one, string other)
    {
        var id = (int)call.Db.Number($"INSERT INTO battles (adventure_id) VALUES ({adventure_id}) RETURNING id");
        call.Db.Run($"INSERT INTO battle_seats (uid, battle_id, partner_uid) VALUES ({one}, {id}, {other})");
        if (other != LiveBattle.RobotUid)
            call.Db.Run($"INSERT INTO battle_seats (uid, battle_id, partner_uid) VALUES ({other}, {id}, {one})");
        return id;
    }

    /// <summary>The player's seat in a battle of this adventure, or a refusal.</summary>
    internal static StoredSeat Get(Player player, string battle_id, int adventure_id) =>
        Find(player.Call, player.Uid, battle_id) is { } seat && seat.AdventureId == adventure_id ? seat : throw Refuse.Invalid();

    internal static StoredSeat? Find(Call call, string uid, string battle_id) => call.Db.Query(
        $"""
        SELECT id, adventure_id, partner_uid, detail FROM battle_seats JOIN battles ON id = battle_id
        WHERE uid = {uid} AND battle_id = {battle_id}
        """,
        row => new StoredSeat(row.GetInt32(0), row.GetInt32(1), row.GetString(2), row.IsDBNull(3) ? null : row.GetString(3)))
        .FirstOrDefault();

    internal static StoredSeat? Latest(Player player) =>
        Find(player.Call, player.Uid, $"{player.Call.Db.Number($"SELECT MAX(battle_id) FROM battle_seats WHERE uid = {player.Uid}")}");

    /// <summary>Other players get to see the detail. One that their clients couldn't read is left out, which costs no reward.</summary>
    internal static void Report(Player player, StoredSeat seat, string detail)
    {
        if (Read(detail) == null) detail = "";
        player.Call.Db.Run($"UPDATE battle_seats SET detail = {detail} WHERE uid = {player.Uid} AND battle_id = {seat.BattleId}");
    }

    /// <summary>
    /// From now on the battle brings the player nothing. Returns the price to give back to him: none if his result was taken before.
    /// </summary>
    internal static ThingParam[] CallOff(Player player, int battle_id)
    {
        if (Find(player.Call, player.Uid, $"{battle_id}") is not { Detail: null } seat) return [];
        Report(player, seat, "");
        return AdventureConfigCategory.Instance.Get(seat.AdventureId)?.cost ?? [];
    }

    /// <summary>A report as the partner would have sent it: each sees himself first, and on the lower half of the map.</summary>
    internal static string Mirror(string? detail)
    {
        if (Read(detail) is not { } report) return "";
        report.list.Reverse();
        foreach (var hero in report.list.SelectMany(side => side.hero)) hero.cell_y = unchecked(BattleMap.Rows - 1 - hero.cell_y);
        return Convert.ToBase64String(Wire.Encode(report));
    }

    private static MsgBattleRecordDetailList? Read(string? detail)
    {
        if (detail is not { Length: <= LongestDetail }) return null;
        try
        {
            var report = ProtobufHelper.FromBytes<MsgBattleRecordDetailList>(Convert.FromBase64String(detail));
            return report.list.Count == 2 ? report : null;
        }
        catch (Exception)
        {
            // The decoder has many ways to say that bytes are no message.
            return null;
        }
    }
}

internal sealed record StoredSeat(int BattleId, int AdventureId, string PartnerUid, string? Detail);
