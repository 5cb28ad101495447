namespace Zanpari.Engine;

/// <summary>Small files that must survive the end of the program at any moment.</summary>
public static class SafeFile
{
    /// <summary>Ends the names of files that were set aside.</summary>
    public const string Damaged = ".damaged";

    /// <summary>Ends the names of files that are being written.</summary>
    private const string Unfinished = ".new";

    public static byte[] Read(string path)
    {
        byte[] bytes = [];
        TryForAMoment(() => bytes = File.ReadAllBytes(path));
        return bytes;
    }

    /// <summary>Whoever reads the file finds the old content or the new one, never a part.</summary>
    /// <param name="flush">Off for what is checked when it is read and can be had again: it takes milliseconds.</param>
    public static void Write(string path, ReadOnlySpan<byte> bytes, bool flush = true)
    {
        // A player who has started the game twice can save twice at once.
        var aside = $"{path}.{Environment.ProcessId}{Unfinished}";
        try
        {
            using (var file = File.Create(aside))
            {
                file.Write(bytes);
                // A disk may store the new name before the content, and a power cut in between would leave an empty file.
                file.Flush(flush);
            }
            TryForAMoment(() => File.Move(aside, path, true));
        }
        catch
        {
            File.Delete(aside);
            throw;
        }
    }

    /// <summary>Removes what programs have left of a file that were killed while they saved it. Nobody saves for an hour.</summary>
    public static void RemoveLeftovers(string path)
    {
        try
        {
            var (folder, name) = (Path.GetDirectoryName(path)!, Path.GetFileName(path));
            foreach (var file in Directory.GetFiles(folder, $"{name}.*{Unfinished}"))
                if (int.TryParse(Path.GetFileName(file)[(name.Length + 1)..^Unfinished.Length], out _) &&
                    File.GetLastWriteTimeUtc(file) < DateTime.UtcNow.AddHours(-1))
                    File.Delete(file);
        }
        catch (Exception error) when (error is IOException or UnauthorizedAccessException)
        {
            // They only take up room.
        }
    }

    /// <summary>Moves a file that can't be read out of the way, for somebody to look at, and returns where it is now.</summary>
    public static string SetAside(string path)
    {
        var aside = path + Damaged;
        try
        {
            File.Move(path, aside, true);
            return aside;
        }
        catch (Exception error) when (error is IOException or UnauthorizedAccessException)
        {
            // A disk that can't be written keeps it anyway.
            return path;
        }
    }

    /// <summary>On Windows a virus scanner or a backup can hold any file for a moment, and nobody else gets it then.</summary>
    private static void TryForAMoment(Action step)
    {
        const int Tries = 25;
        for (var attempt = 1; ; attempt++)
        {
            try
            {
                step();
                return;
            }
            catch (Exception error) when (attempt < Tries && error is IOException or UnauthorizedAccessException)
            {
                Thread.Sleep(20);
            }
        }
    }
}
