namespace Zanpari.Engine;

/// <summary>Small files that must survive the end of the program at any moment.</summary>
public static class SafeFile
{
    /// <summary>Whoever reads the file finds the old content or the new one, never a part.</summary>
    public static void Write(string path, ReadOnlySpan<byte> bytes)
    {
        var aside = path + ".new";
        File.WriteAllBytes(aside, bytes);
        File.Move(aside, path, true);
    }

    /// <summary>Moves a file that can't be read out of the way, for somebody to look at.</summary>
    public static string SetAside(string path)
    {
        var aside = path + ".damaged";
        File.Move(path, aside, true);
        return aside;
    }
}
