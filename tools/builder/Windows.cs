using Zanpari.Engine;
using Zanpari.Framework;

namespace Zanpari.Builder;

public static class Windows
{
    /// <summary>Reads every UI file as the game will. A fault names file, line and word; so does a Chinese text without an English one.</summary>
    public static void Check(string folder)
    {
        Assets.Folder = folder;
        var texts = TextBuilder.Read([]);
        var faults = new SortedSet<string>(StringComparer.Ordinal);
        foreach (var file in Assets.Manifest.Entries.Where(entry => entry.Kind == AssetKind.UI))
            try
            {
                foreach (var text in UIFiles.Get(file.Location).Get<ReferenceBinder>()?._all_tmps ?? [])
                    if (text.Value!.Any(letter => letter is >= '\u4e00' and <= '\u9fff') && !texts.ContainsKey(text.Value!))
                        faults.Add($"{file.Location}.xml: '{text.Value}' has no English in content/texts");
            }
            catch (UIFileException error)
            {
                faults.UnionWith(error.Faults);
            }
        if (faults.Count > 0) throw new BuildError(string.Join('\n', faults));
    }
}
