namespace Zanpari.Builder;

/// <summary>A fault in the content: the message names the file and, where there is one, the line and the word.</summary>
public sealed class BuildError(string message) : Exception(message);

public static class Repository
{
    public static string Root { get; } = Find();

    /// <summary>The text of one of the builder's own files: what it makes is out of date when it changes.</summary>
    public static string Code(string file) => File.ReadAllText(Path.Combine(Root, "tools", "builder", file));

    private static string Find()
    {
        for (var folder = AppContext.BaseDirectory; folder != null; folder = Path.GetDirectoryName(folder))
            if (File.Exists(Path.Combine(folder, "Zanpari.slnx"))) return folder;
        throw new BuildError("the builder stands outside the repository");
    }
}
