/*
 * Compares the UI XML files with the C# classes that bind to them, so that a wrong key or kind of
 * control fails here and not when a window opens. Faults does the comparing and yields its
 * messages lazily, for the aliased windows and for one class with known mistakes. Another test
 * puts the files on a canvas and collects what fails while they show.
 */
using System.Reflection;
using Xunit;
using Zanpari.Engine;
using Zanpari.Framework;

namespace Zanpari.View.Tests;

/// <summary>Every window and template finds in its UI asset what its fields ask for.</summary>
public sealed class WindowAssetTests : Screens
{
    /// <summary>
    /// Faults knows the wanted type only at run time, so it calls the generic overload through
    /// reflection. The 1 picks the overload with one type parameter.
    /// </summary>
    private static readonly MethodInfo GetRef =
        typeof(ReferenceBinder).GetMethod(nameof(ReferenceBinder.GetRefComponent), 1, [typeof(string)])!;

    [Fact]
    public void Every_window_has_its_asset_with_all_keys_and_kinds() =>
        AssertNoFaults(Game.EventSystem.GetTypes(typeof(UIAliasAttribute)).SelectMany(window =>
        {
            var alias = window.GetCustomAttribute<UIAliasAttribute>()!.alias;
            return Faults(window, string.IsNullOrEmpty(alias) ? window.Name : alias);
        }));

    [Fact]
    public void A_missing_key_and_another_kind_are_found() =>
        Assert.Equal(
            ["UISampleWindow.xml has no 'btn_gone' for Wrong.btn_gone",
                "UISampleWindow.xml has 'grid_goods' as Grid, not as the Text of Wrong.goods"],
            Faults(typeof(Wrong), nameof(UISampleWindow)));

    /// <summary>With a folder for shots it leaves a picture of each there.</summary>
    [Fact]
    public void Every_UI_file_shows_with_its_samples()
    {
        // Failures that the loop reports land in this list, so that one run names them all. The
        // old handler goes back before the assert, which may throw.
        var faults = new List<Exception>();
        var before = Loop.Failed;
        Loop.Failed = faults.Add;
        UIFiles.WithSamples = true;
        UIFiles.Clear();
        var page = Canvas.Create("Files", 20).Node;
        foreach (var file in Samples.Keys.Concat(
            Assets.Manifest.Entries.Where(entry => entry.Kind == AssetKind.UI).Select(entry => entry.Location)))
        {
            var shown = UIFiles.Get(file).Copy(page);
            Frame();
            if (ShotBackend.Folder != null) Settle();
            SavePicture($"{file}-samples");
            shown.Destroy();
        }
        Loop.Failed = before;
        UIFiles.WithSamples = false;
        AssertNoFaults(faults.Select(fault => fault.ToString()));
    }

    private static IEnumerable<string> Faults(Type window, string asset)
    {
        if (UIFiles.Find(asset) is not { } pattern)
        {
            yield return $"{window.Name} has no {asset}.xml";
            yield break;
        }
        var binder = pattern.Get<ReferenceBinder>()!;
        foreach (var field in window.GetFields())
        {
            if (field.GetCustomAttribute<RefAttribute>() is not { } mark) continue;
            var key = mark.Key ?? field.Name;
            // The lookup without a type tells two faults apart: null here means no such key, null
            // from the typed lookup means another kind of control.
            if (binder.GetRefComponent(key) is not { } control)
                yield return $"{asset}.xml has no '{key}' for {window.Name}.{field.Name}";
            else if (GetRef.MakeGenericMethod(field.FieldType).Invoke(binder, [key]) == null)
                yield return $"{asset}.xml has '{key}' as {control.GetType().Name}, " +
                    $"not as the {field.FieldType.Name} of {window.Name}.{field.Name}";
        }
    }

    /// <summary>
    /// Two fields at fault and two that must pass: grid_goods is a Grid, and asking for it as Grid
    /// or as Node is no fault.
    /// </summary>
    public sealed class Wrong
    {
        [Ref] public Button btn_gone;
        [Ref("grid_goods")] public Text goods;
        [Ref("grid_goods")] public Grid grid;
        [Ref("grid_goods")] public Node node;
    }
}
