/*
 * Keeps one row per character, with its sections as JSON in the document column. Create inserts
 * the row with an empty document and Store only updates it, so Create has to come first. The name
 * is held twice, in the column and in the player's Profile, so Create and Rename write both.
 */
namespace Zanpari.Server;

/// <summary>The table of characters: one for each passport and entry, with a name that nobody else has.</summary>
public sealed class Characters : Area
{
    public override string Schema => """
        CREATE TABLE IF NOT EXISTS characters (
            uid TEXT PRIMARY KEY, pid TEXT NOT NULL, entry_id INTEGER NOT NULL, name TEXT NOT NULL UNIQUE, document TEXT NOT NULL,
            UNIQUE (pid, entry_id));
        """;

    /// <summary>The uid of the character with exactly this name.</summary>
    public static string? Named(Database db, string name) => db.Text($"SELECT uid FROM characters WHERE name = {name}");

    internal static List<string> Of(Database db, string pid) =>
        db.Query($"SELECT uid FROM characters WHERE pid = {pid} ORDER BY entry_id", row => row.GetString(0));

    /// <summary>
    /// Uses Database.Find, as Load does, because a unique index leads to the row; a miss is checked
    /// against the table itself before null is returned.
    /// </summary>
    internal static string? Of(Database db, string pid, int entry_id) =>
        db.Find("uid", "characters", $"pid = {pid} AND entry_id = {entry_id}");

    internal static Document? Load(Database db, string uid) =>
        db.Find("document", "characters", $"uid = {uid}") is { } json ? new Document(json) : null;

    internal static void Store(Database db, string uid, string json) =>
        db.Run($"UPDATE characters SET document = {json} WHERE uid = {uid}");

    internal static Player Create(Call call, string pid, int entry_id, string name)
    {
        string uid;
        do uid = call.Random.NextInt64(100_000_000_000, 1_000_000_000_000).ToString();
        while (call.Find(uid) != null);
        // A taken name or a repeated pid and entry_id breaks a UNIQUE constraint and throws before
        // the player is added. The doubled braces store {}, because Database passes the text
        // through string.Format.
        call.Db.Run($"INSERT INTO characters VALUES ({uid}, {pid}, {entry_id}, {name}, '{{}}')");
        var player = call.Add(uid, new Document());
        player.Profile.name = name;
        player.Profile.entry_id = entry_id;
        return player;
    }

    internal static void Rename(Player player, string name)
    {
        // Comes first, so that a taken name throws while the profile still has the old one.
        player.Call.Db.Run($"UPDATE characters SET name = {name} WHERE uid = {player.Uid}");
        player.Profile.name = name;
    }
}
