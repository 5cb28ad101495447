namespace Zanpari.Builder;

/// <summary>A fault in the content: the message names the file and, where there is one, the line and the word.</summary>
public sealed class BuildError(string message) : Exception(message);

public static class Repository
{
    public static string Find()
    {
        for (var folder = AppContext.BaseDirectory; folder != null; folder = Path.GetDirectoryName(folder))
            if (File.Exists(Path.Combine(folder, "Zanpari.slnx")))
                return folder;
        throw new BuildError("the builder stands outside the repository");
    }
}
