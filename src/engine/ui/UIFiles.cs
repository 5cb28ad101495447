namespace Zanpari.Engine;

/// <summary>
/// The UI files by name. Each is read once, into a pattern: <c>UIFiles.Get("UIHeroPage").Copy(parent)</c> makes the window.
/// </summary>
public static class UIFiles
{
    private static readonly Dictionary<string, Node> Patterns = [];
    private static readonly HashSet<string> Reading = [];

    static UIFiles() => Assets.Changed += Clear;

    /// <summary>Returns the text of a file, or null if there is none of that name. Ours come from the built content.</summary>
    public static Func<string, string?> Source { get; set; } =
        static name => Assets.Manifest.Find(name) is { Kind: AssetKind.UI } ? Assets.Text(name) : null;

    /// <summary>Controls show the sample texts and rows that stand in for what code fills in. Only previews want them.</summary>
    public static bool WithSamples { get; set; }

    /// <summary>Every element with its attributes, then the names of motions, particles and styles: a reference for authors.</summary>
    public static IEnumerable<string> Describe() =>
    [
        .. ElementKind.Describe(), "", $"motions: {string.Join(' ', Motions.Names)}", $"particles: {string.Join(' ', Sprays.Names)}",
        $"text styles: {string.Join(' ', Theme.TextNames)}", $"backgrounds and pictures: {string.Join(' ', Theme.SpriteNames)}",
    ];

    public static Node Get(string name) => Find(name) ?? throw new UIFileException([$"there is no UI file {name}.xml"]);

    public static Node? Find(string name)
    {
        if (Patterns.TryGetValue(name, out var pattern)) return pattern;
        if (Source(name) is not { } text) return null;
        if (!Reading.Add(name)) throw new UIFileException([$"{name}.xml holds itself"]);
        try
        {
            return Patterns[name] = Read(name, text);
        }
        finally
        {
            Reading.Remove(name);
        }
    }

    /// <summary>Reads a text as the file of that name, without keeping it. Names every fault in it.</summary>
    public static Node Read(string name, string text) => new UIFileReader(name).Read(text);

    /// <summary>Forgets what was read: the files may have changed. What was made from them stays.</summary>
    public static void Clear()
    {
        foreach (var pattern in Patterns.Values) pattern.DestroyNow();
        Patterns.Clear();
    }
}

/// <summary>What is wrong in a UI file: one line a fault, with file, line and word.</summary>
public sealed class UIFileException(IReadOnlyList<string> faults) : Exception(string.Join("\n", faults))
{
    public IReadOnlyList<string> Faults { get; } = faults;
}

/// <summary>Keeps the controls of an asset for its code. It is on the asset's root; one further below keeps its own part.</summary>
public interface IReferences
{
    void Add(string key, Component control);

    /// <summary>Everything at and below the root is there.</summary>
    void Complete();
}
