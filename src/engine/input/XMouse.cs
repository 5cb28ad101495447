using System.Numerics;
using System.Runtime.CompilerServices;
using System.Runtime.InteropServices;

namespace Zanpari.Engine;

/// <summary>
/// The mouse on X11. The window library only knows where it is and which buttons are down when a frame begins: while the processor is busy a
/// quick click would be lost, or hit what the mouse has reached since. X tells only one program of the clicks on a window, so they are read
/// on their way to the library.
/// </summary>
internal static unsafe class XMouse
{
    private const int ButtonPress = 4, ButtonRelease = 5;

    /// <summary>Presses and releases that no frame has shown yet.</summary>
    private static readonly Queue<(int Button, bool IsDown, Vector2 Place)> Changes = [];

    private static Vector2 _wheel;

    /// <summary>Xlib's own reader of what the X server sends.</summary>
    private static delegate* unmanaged[Cdecl]<nint, void*, Message*, int> _reader;

    /// <summary>Whether clicks and wheel are read here. Otherwise there is only what the library knows.</summary>
    public static bool Listens { get; private set; }

    /// <summary>The library's window has to be open.</summary>
    public static void Listen()
    {
        var display = glXGetCurrentDisplay();
        // Beside an old graphics driver the library can draw through another copy of OpenGL than this one.
        Listens = display != 0;
        if (!Listens) return;
        _reader = XESetWireToEvent(display, ButtonPress, &Hear);
        _ = XESetWireToEvent(display, ButtonRelease, &Hear);
        Changes.Clear();
        _wheel = Vector2.Zero;
    }

    /// <summary>By how many notches the wheel was turned since this was asked last.</summary>
    public static Vector2 TakeWheel()
    {
        var turned = _wheel;
        _wheel = Vector2.Zero;
        return turned;
    }

    /// <summary>Shows the next press or release where it was made, one a frame. False: there is none, and the library knows all.</summary>
    public static bool ShowChange(InputState input)
    {
        if (!Changes.TryPeek(out var change)) return false;
        var place = Screen.FromWindow(change.Place);
        // Whatever is dragged first comes to where it is let go.
        if (change.IsDown || input.Mouse == place)
        {
            input.Buttons[change.Button] = change.IsDown;
            Changes.Dequeue();
        }
        input.Mouse = place;
        return true;
    }

    [UnmanagedCallersOnly(CallConvs = [typeof(CallConvCdecl)])]
    private static int Hear(nint display, void* read, Message* message)
    {
        // The highest bit tells that another program has sent it.
        var isDown = (message->Kind & 0x7f) == ButtonPress;
        var button = message->Button switch { 1 => 0, 2 => 2, 3 => 1, _ => -1 };
        if (button >= 0) Changes.Enqueue((button, isDown, new Vector2(message->X, message->Y)));
        // Each notch of the wheel is a press and a release too.
        else if (isDown)
            _wheel += message->Button switch { 4 => Vector2.UnitY, 5 => -Vector2.UnitY, 6 => Vector2.UnitX, 7 => -Vector2.UnitX, _ => default };
        return _reader(display, read, message);
    }

    /// <summary>A press or a release as the X server sends it. The button is the one that its owner means, whichever he has pressed.</summary>
    [StructLayout(LayoutKind.Explicit, Size = 32)]
    private struct Message
    {
        [FieldOffset(0)] public byte Kind;
        [FieldOffset(1)] public byte Button;
        [FieldOffset(24)] public short X;
        [FieldOffset(26)] public short Y;
    }

    [DllImport("libGL.so.1")] private static extern nint glXGetCurrentDisplay();
    [DllImport("libX11.so.6")]
    private static extern delegate* unmanaged[Cdecl]<nint, void*, Message*, int> XESetWireToEvent(
        nint display, int kind, delegate* unmanaged[Cdecl]<nint, void*, Message*, int> reader);
}
