using System.Text;
using Zanpari.Engine;
using Zanpari.Framework;

namespace Zanpari.Model;

/// <summary>
/// Writes a trace for each battle and category, to compare two clients that have split. It stays silent until an adapter passes its
/// <see cref="IBattleAdapter.WriteLockStepLog"/> on.
/// </summary>
public static class LockStepLog
{
    public const string DIR = "lockstep";

    /// <summary>Milliseconds for which lines are collected.</summary>
    public const int TIME = 3000;

    private static readonly Dictionary<string, StringBuilder> _dic = [];

    public static void WriteLine(int frame, string battle_id, string category, string msg)
    {
        if (_dic.Count == 0) WriteLater().ForgetLog(nameof(LockStepLog));
        var key = $"{battle_id}-{category}";
        if (!_dic.TryGetValue(key, out var lines)) _dic[key] = lines = new StringBuilder();
        lines.AppendLine($"frame: {frame}, {msg}");
    }

    private static async Task WriteLater()
    {
        await Wait.Milliseconds(TIME).OrCancelled();
        var waiting = _dic.ToArray();
        _dic.Clear();
        Directory.CreateDirectory(DIR);
        // The battle's id is the server's word, and must not lead out of the folder.
        foreach (var (key, lines) in waiting) File.AppendAllText(Path.Combine(DIR, Uri.EscapeDataString(key) + ".txt"), lines.ToString());
    }
}
