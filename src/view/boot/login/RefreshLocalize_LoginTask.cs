/*
 * Reads a packed list of words from a data file and gives it to DirtyWordHelper as the filter for
 * two languages.
 */
using Zanpari.Engine;
using Zanpari.Framework;
using Zanpari.Model;

namespace Zanpari.View;

/// <summary>Fills the word filter.</summary>
public sealed class RefreshLocalize_LoginTask : ALoginTask
{
    public override LocalizeKey task_display_key => LocalizeKey.login_localize;

    public override async Task<bool> Run(UILoginPage page)
    {
        using var owner = Game.Scene.AddChild<EmptyComponent>();
        var asset = await owner.LoadAsset<DataFile>("DirtyWord_ChineseSimplified");
        var reader = new AssetReader(asset!.Bytes);
        var words = new List<string>();
        // Count is read once, before the texts. It counts entries, not words: a null text uses up
        // a turn but adds nothing, so 3 entries with one null give 2 words.
        for (var left = reader.Count(); left > 0; left--)
            if (reader.Text() is { } word)
                words.Add(word);
        // The one list serves both languages, and the server's additions go to the game's.
        DirtyWordHelper.Init(
            new() { [SystemLanguage.ChineseSimplified] = words, [SystemLanguage.English] = words },
            LocalizeComponent.Instance.actual_language);
        return true;
    }
}
