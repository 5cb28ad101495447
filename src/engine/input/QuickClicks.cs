using System.Runtime.InteropServices;

namespace Zanpari.Engine;

/// <summary>
/// The window library only tells whether a button is down when a frame begins. Touchpads, remote desktops and tools click faster
/// than that, and would click in vain. On X11 this hears of every press, and adds those that were missed.
/// </summary>
internal sealed unsafe class QuickClicks : IDisposable
{
    private const int AllMasterDevices = 1, GenericEvent = 35, RawPress = 15;

    private readonly nint _display;

    /// <summary>For each button: presses heard of, less those that were shown.</summary>
    private readonly int[] _missed = new int[3];
    private readonly bool[] _wasDown = new bool[3];

    public QuickClicks()
    {
        if (!OperatingSystem.IsLinux()) return;
        try
        {
            _display = XOpenDisplay(null);
            var (major, minor) = (2, 0);
            if (_display == 0 || XIQueryVersion(_display, &major, &minor) != 0) return;
            var bits = 1 << RawPress;
            var mask = new EventMask { Device = AllMasterDevices, Length = sizeof(int), Bits = &bits };
            _ = XISelectEvents(_display, XDefaultRootWindow(_display), &mask, 1);
            _ = XFlush(_display);
        }
        catch (DllNotFoundException)
        {
            // Without X there's nothing to add.
        }
    }

    /// <param name="over">The pointer is over our window; presses elsewhere don't count.</param>
    public void Add(bool[] buttons, bool over)
    {
        if (_display == 0) return;
        var heard = Hear(over);
        for (var button = 0; button < buttons.Length; button++)
        {
            var missed = !buttons[button] && !_wasDown[button] && _missed[button] > 0;
            if (missed) buttons[button] = true;
            if (buttons[button] && !_wasDown[button]) _missed[button]--;
            // One that was shown before it was heard of has been heard of by now.
            else if (!heard && !buttons[button]) _missed[button] = Math.Max(0, _missed[button]);
            _wasDown[button] = buttons[button];
        }
    }

    private bool Hear(bool over)
    {
        var heard = false;
        XEvent next;
        while (XPending(_display) > 0)
        {
            _ = XNextEvent(_display, &next);
            if (next.Type != GenericEvent || XGetEventData(_display, &next) == 0) continue;
            // Primary, middle and secondary in the order of X.
            var button = ((RawEvent*)next.Data)->Detail switch { 1 => 0, 2 => 2, 3 => 1, _ => -1 };
            XFreeEventData(_display, &next);
            if (button < 0 || !over) continue;
            _missed[button]++;
            heard = true;
        }
        return heard;
    }

    public void Dispose()
    {
        if (_display != 0) _ = XCloseDisplay(_display);
    }

    private struct EventMask
    {
        public int Device, Length;
        public void* Bits;
    }

    [StructLayout(LayoutKind.Explicit, Size = 192)]
    private struct XEvent
    {
        [FieldOffset(0)] public int Type;
        [FieldOffset(48)] public nint Data;
    }

    [StructLayout(LayoutKind.Explicit)]
    private struct RawEvent
    {
        [FieldOffset(56)] public int Detail;
    }

    [DllImport("libX11.so.6")] private static extern nint XOpenDisplay(string? name);
    [DllImport("libX11.so.6")] private static extern int XCloseDisplay(nint display);
    [DllImport("libX11.so.6")] private static extern nint XDefaultRootWindow(nint display);
    [DllImport("libX11.so.6")] private static extern int XFlush(nint display);
    [DllImport("libX11.so.6")] private static extern int XPending(nint display);
    [DllImport("libX11.so.6")] private static extern int XNextEvent(nint display, XEvent* next);
    [DllImport("libX11.so.6")] private static extern int XGetEventData(nint display, XEvent* next);
    [DllImport("libX11.so.6")] private static extern void XFreeEventData(nint display, XEvent* next);
    [DllImport("libXi.so.6")] private static extern int XIQueryVersion(nint display, int* major, int* minor);
    [DllImport("libXi.so.6")] private static extern int XISelectEvents(nint display, nint window, EventMask* masks, int count);
}
