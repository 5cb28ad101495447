using System.Runtime.InteropServices;
using Raylib_cs;

namespace Zanpari.Engine;

/// <summary>On a Mac the window library also reports the keys with which the player composes: they belong to his input method.</summary>
internal static unsafe partial class MacComposition
{
    private static bool _wasOn;

    /// <summary>Leaves what was written.</summary>
    public static void TakeKeys(List<Stroke> strokes)
    {
        var view = Call((nint)Raylib.GetWindowHandle(), Name("contentView"));
        var isOn = Ask(view, Name("hasMarkedText")) != 0;
        if (isOn || _wasOn) strokes.RemoveAll(static stroke => stroke.Key != Key.None);
        if (isOn && strokes.Count > 0)
        {
            // The library doesn't notice that what is written is no longer being composed.
            Call(view, Name("unmarkText"));
            isOn = false;
        }
        _wasOn = isOn;
    }

    [LibraryImport("/usr/lib/libobjc.dylib", EntryPoint = "sel_registerName", StringMarshalling = StringMarshalling.Utf8)]
    private static partial nint Name(string method);

    [LibraryImport("/usr/lib/libobjc.dylib", EntryPoint = "objc_msgSend")]
    private static partial nint Call(nint target, nint method);

    [LibraryImport("/usr/lib/libobjc.dylib", EntryPoint = "objc_msgSend")]
    private static partial byte Ask(nint target, nint method);
}
