namespace Zanpari.Server;

/// <summary>Whose results have been taken already. A client that got no answer sends them again.</summary>
[Section("battle_results")]
public sealed class BattleResults
{
    /// <summary>The chapters that have been paid, the battles whose statistics have been counted, and those that have moved the rank.</summary>
    public RecentBattles settled = [], counted = [], ranked = [];
}

/// <summary>The keys of a character's latest battles, the oldest first. Repeats come within a few minutes.</summary>
public sealed class RecentBattles : List<string>
{
    private const int Kept = 20, LongestKey = 64;

    /// <summary>Returns false for a battle that is there already. One without a key is always new.</summary>
    public bool TryAdd(string battle_key)
    {
        if (battle_key == "") return true;
        if (battle_key.Length > LongestKey) throw Refuse.Invalid();
        if (Contains(battle_key)) return false;
        if (Count == Kept) RemoveAt(0);
        Add(battle_key);
        return true;
    }
}
