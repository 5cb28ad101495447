/*
 * Gathers faults in the UI files and in the tables that refer to them, as text added to the
 * caller's list. Check sets the asset folder before it touches the manifest, goes through the UI
 * entries, then appends the source checks and two queries over the configuration tables.
 */
using Zanpari.Engine;
using Zanpari.Framework;
using Zanpari.Model;

namespace Zanpari.Builder;

public static class Windows
{
    /// <summary>
    /// Reads every UI file as the game will. A fault names file, line and word; so does a Chinese text without an English one.
    /// </summary>
    public static void Check(string folder, List<string> faults)
    {
        Assets.Folder = folder;
        var texts = TextBuilder.Read([]);
        foreach (var file in Assets.Manifest.Entries.Where(entry => entry.Kind == AssetKind.UI))
            try
            {
                foreach (var text in UIFiles.Get(file.Location).Get<ReferenceBinder>()?._all_tmps ?? [])
                    if (SourceChecks.IsChinese(text.Value!) && !texts.ContainsKey(text.Value!))
                        faults.Add($"{file.Location}.xml: '{text.Value}' has no English in content/texts");
            }
            catch (UIFileException error)
            {
                // The try is inside the loop, so a file that fails this way adds its faults and
                // the next is still read.
                faults.AddRange(error.Faults);
            }
        faults.AddRange(SourceChecks.Faults(Repository.Root, texts.ContainsKey));
        faults.AddRange(MissingMaps());
        faults.AddRange(MissingTargets());
    }

    /// <summary>Buttons that a tutorial points at in vain. Windows that aren't built yet can't lack any.</summary>
    private static IEnumerable<string> MissingTargets()
    {
        var tour = TutorialMainConfigCategory.Instance.GetAll().Values.Where(step => !step.is_story);
        var hints = TutorialSoftConfigCategory.Instance.GetAll().Values;
        return tour.Select(step => Missing($"Step {step.id} of the tour", step.base_name, step.GetTpls(), step.btn_name))
            .Concat(hints.Select(hint => Missing($"Hint {hint.id}", hint.ui_base_name, hint.tpls, hint.clickable_name)))
            .OfType<string>();
    }

    /// <summary>
    /// The pattern fails both for no entry and for one of another kind.
    /// </summary>
    private static IEnumerable<string> MissingMaps() =>
        from room in RoomConfigCategory.Instance.GetAll().Values
        where Assets.Manifest.Find(room.res_path) is not { Kind: AssetKind.UI }
        select $"Room {room.id} is on the map '{room.res_path}', but there is no {room.res_path}.xml";

    private static string? Missing(string step, string window, IReadOnlyList<TutorialTplDesc> tpls, string button)
    {
        // The last template wins: with [A, B] the button is sought in B, and in the window only
        // when the list is empty.
        var file = tpls.Count > 0 ? tpls[^1].name : window;
        // A file that isn't found gives null, and null != false holds, so only a binder that
        // answers false makes a fault.
        return UIFiles.Find(file)?.Get<ReferenceBinder>()!.TryGetClickable(button, out _) != false
            ? null
            : $"{step} points at '{button}', which {file}.xml hasn't";
    }
}
