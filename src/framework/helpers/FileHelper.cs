/*
 * Lists, empties and copies directory trees directly on the file system, so an error part of the
 * way leaves the work done so far in place.
 */
using System.Security.Cryptography;

namespace Zanpari.Framework;

public static class FileHelper
{
    /// <summary>Every file in the directory and below it.</summary>
    public static void GetAllFiles(List<string> files, string dir)
    {
        files.AddRange(Directory.GetFiles(Path.GetFullPath(dir)));
        foreach (var sub_dir in Directory.GetDirectories(dir)) GetAllFiles(files, sub_dir);
    }

    /// <summary>Empties the directory, which itself remains.</summary>
    public static void CleanDirectory(string dir)
    {
        foreach (var sub_dir in Directory.GetDirectories(dir)) Directory.Delete(sub_dir, true);
        foreach (var file in Directory.GetFiles(dir)) File.Delete(file);
    }

    public static void CopyDirectory(string srcDir, string tgtDir)
    {
        var source = Path.TrimEndingDirectorySeparator(Path.GetFullPath(srcDir)) + Path.DirectorySeparatorChar;
        var target = Path.TrimEndingDirectorySeparator(Path.GetFullPath(tgtDir)) + Path.DirectorySeparatorChar;
        // Both paths end in a separator, so C:\data refuses C:\data\sub and itself but allows
        // C:\data2. Copying into a subdirectory would make the copy meet its own output.
        if (target.StartsWith(source, StringComparison.OrdinalIgnoreCase))
            throw new InvalidOperationException("父目录不能拷贝到子目录！");
        if (!Directory.Exists(source)) return;

        Directory.CreateDirectory(target);
        // Files of the same name are overwritten, while others already in the target stay.
        foreach (var file in Directory.GetFiles(source))
            File.Copy(file, Path.Combine(target, Path.GetFileName(file)), true);
        foreach (var sub_dir in Directory.GetDirectories(source))
            CopyDirectory(sub_dir, Path.Combine(target, Path.GetFileName(sub_dir)));
    }
}
