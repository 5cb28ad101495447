namespace Zanpari.Server;

/// <summary>What a client reports when a battle ends.</summary>
public enum BattleReport
{
    /// <summary>The chapter, which is paid for it.</summary>
    Settled,

    /// <summary>The statistics, by which missions count.</summary>
    Counted,

    /// <summary>The share in it, which moves the player on the ladder.</summary>
    Ranked,
}

/// <summary>The keys that an account had stored before they got a table of their own.</summary>
[Section("battle_results")]
public sealed class EarlierResults
{
    public List<string> settled = [], counted = [], ranked = [];
}

/// <summary>Which reports have been taken already. A client that got no answer sends them again, however many battles later.</summary>
public sealed class BattleResults : Area
{
    private const int LongestKey = 64;

    public override string Schema => """
        CREATE TABLE IF NOT EXISTS battle_results (
            uid TEXT NOT NULL, report INTEGER NOT NULL, battle_key TEXT NOT NULL, PRIMARY KEY (uid, report, battle_key)) WITHOUT ROWID;
        """;

    /// <summary>Returns false for a battle of which this has been reported before. One without a key is always new.</summary>
    internal static bool TryAdd(Player player, BattleReport report, string battle_key)
    {
        if (battle_key == "") return true;
        if (battle_key.Length > LongestKey) throw Refuse.Invalid();
        var earlier = player.Get<EarlierResults>();
        var known = report switch
        {
            BattleReport.Settled => earlier.settled,
            BattleReport.Counted => earlier.counted,
            _ => earlier.ranked,
        };
        return !known.Contains(battle_key)
            && player.Call.Db.Run($"INSERT OR IGNORE INTO battle_results VALUES ({player.Uid}, {(int)report}, {battle_key})") > 0;
    }
}
