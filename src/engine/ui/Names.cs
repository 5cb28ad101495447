namespace Zanpari.Engine;

/// <summary>Helps an author who has written a name a little wrong.</summary>
internal static class Names
{
    private const int Most = 6;

    /// <summary>Those that look most like it.</summary>
    public static string Like(string name, IEnumerable<string> all) =>
        string.Join(", ", all.OrderByDescending(known => Likeness(name, known)).Take(Most));

    // The share of neighbouring letters that both have.
    private static float Likeness(string a, string b)
    {
        var shared = 0;
        for (var i = 1; i < a.Length; i++)
            if (b.Contains(a[(i - 1)..(i + 1)], StringComparison.OrdinalIgnoreCase))
                shared++;
        return shared * 2f / (a.Length + b.Length);
    }
}
