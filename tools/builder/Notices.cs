/*
 * Gathers one text file per package from the npm folder, fonts first and icon sets after. A font
 * package brings its own license file, which is copied as it is; for an icon set the notice is put
 * together from the package's metadata and the MIT text kept here. The packages must have been
 * fetched before, since their folders are listed from disk.
 */
using System.Text.Json;

namespace Zanpari.Builder;

/// <summary>Writes the license texts of the typefaces and drawings that the game ships.</summary>
public static class Notices
{
    /// <summary>
    /// The indentation of the closing quotes is cut from each line, and the blank line before them
    /// leaves a line break at the end of the notice.
    /// </summary>
    private const string Mit = """
        Permission is hereby granted, free of charge, to any person obtaining a copy of this software and associated documentation
        files (the "Software"), to deal in the Software without restriction, including without limitation the rights to use, copy,
        modify, merge, publish, distribute, sublicense, and/or sell copies of the Software, and to permit persons to whom the Software
        is furnished to do so, subject to the following conditions:

        The above copyright notice and this permission notice shall be included in all copies or substantial portions of the Software.

        THE SOFTWARE IS PROVIDED "AS IS", WITHOUT WARRANTY OF ANY KIND, EXPRESS OR IMPLIED, INCLUDING BUT NOT LIMITED TO THE WARRANTIES
        OF MERCHANTABILITY, FITNESS FOR A PARTICULAR PURPOSE AND NONINFRINGEMENT. IN NO EVENT SHALL THE AUTHORS OR COPYRIGHT HOLDERS BE
        LIABLE FOR ANY CLAIM, DAMAGES OR OTHER LIABILITY, WHETHER IN AN ACTION OF CONTRACT, TORT OR OTHERWISE, ARISING FROM, OUT OF OR
        IN CONNECTION WITH THE SOFTWARE OR THE USE OR OTHER DEALINGS IN THE SOFTWARE.

        """;

    public static void Write(string npm, string folder)
    {
        Directory.CreateDirectory(folder);
        foreach (var typeface in Directory.GetDirectories(Path.Combine(npm, "@expo-google-fonts")))
            File.Copy(Path.Combine(typeface, "LICENSE_FONT"), Notice(typeface), overwrite: true);
        foreach (var icons in Directory.GetDirectories(Path.Combine(npm, "@iconify-json")))
            File.WriteAllText(Notice(icons), IconSetNotice(icons));

        string Notice(string package) => Path.Combine(folder, Path.GetFileName(package) + ".txt");
    }

    /// <summary>An icon set's package names its author and license, but doesn't carry the text.</summary>
    private static string IconSetNotice(string package)
    {
        using var info = JsonDocument.Parse(File.ReadAllText(Path.Combine(package, "info.json")));
        var set = info.RootElement;
        var license = set.GetProperty("license").GetProperty("spdx").GetString();
        // Only the MIT text is at hand, so a set under another license stops the build before its
        // notice is written.
        if (license != "MIT") throw new BuildError($"no text for the license '{license}' of {Path.GetFileName(package)}");
        return $"{set.GetProperty("name")}\n\nMIT License\n\nCopyright (c) {set.GetProperty("author").GetProperty("name")}\n\n{Mit}";
    }
}
