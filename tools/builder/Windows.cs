using Zanpari.Engine;

namespace Zanpari.Builder;

public static class Windows
{
    /// <summary>Reads every UI file as the game will. A fault names file, line and word.</summary>
    public static void Check(string folder)
    {
        Assets.Folder = folder;
        var faults = new SortedSet<string>(StringComparer.Ordinal);
        foreach (var file in Assets.Manifest.Entries.Where(entry => entry.Kind == AssetKind.UI))
            try
            {
                UIFiles.Get(file.Location);
            }
            catch (UIFileException error)
            {
                faults.UnionWith(error.Faults);
            }
        if (faults.Count > 0) throw new BuildError(string.Join('\n', faults));
    }
}
