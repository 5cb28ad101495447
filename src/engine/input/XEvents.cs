using System.Runtime.CompilerServices;
using System.Runtime.InteropServices;

namespace Zanpari.Engine;

/// <summary>What the window library doesn't tell on X11: that its window has been taken off the screen, which seems shown to it.</summary>
internal sealed unsafe class XEvents : IDisposable
{
    private const int StructureChanges = 1 << 17, Unmapped = 18, Mapped = 19, Cardinal = 6;

    private static nint _watching;
    private static delegate* unmanaged[Cdecl]<nint, nint, int> _handler;

    private readonly nint _display;

    public XEvents()
    {
        if (!OperatingSystem.IsLinux()) return;
        try
        {
            _display = XOpenDisplay(null);
        }
        catch (DllNotFoundException)
        {
            // Without X there's nothing to add.
        }
    }

    /// <summary>Whether the X server that the environment names can be reached, and speaks OpenGL.</summary>
    public static bool HasDisplay()
    {
        try
        {
            var display = XOpenDisplay(null);
            if (display == 0) return false;
            int code, events, errors;
            var speaks = XQueryExtension(display, "GLX", &code, &events, &errors) != 0;
            _ = XCloseDisplay(display);
            return speaks;
        }
        catch (DllNotFoundException)
        {
            return false;
        }
    }

    /// <summary>The window is on no screen, as on a desktop that isn't shown.</summary>
    public bool IsWindowGone { get; private set; }

    public XKeyboard? Keyboard { get; private set; }

    /// <summary>Follows our window. It has to be there, but not to be shown yet: then it could have a frame around it.</summary>
    public void WatchWindow()
    {
        if (_display == 0) return;
        _watching = _display;
        if (_handler == null) _handler = XSetErrorHandler(&Handle);
        nint root, parent;
        nint* windows;
        uint count;
        if (XQueryTree(_display, XDefaultRootWindow(_display), &root, &parent, &windows, &count) != 0 && windows != null)
        {
            var owner = XInternAtom(_display, "_NET_WM_PID", 0);
            for (var i = 0; i < count; i++)
            {
                if (ReadNumber(windows[i], owner) != Environment.ProcessId) continue;
                _ = XSelectInput(_display, windows[i], StructureChanges | XKeyboard.Events);
                Keyboard = new XKeyboard(_display, windows[i]);
            }
            _ = XFree(windows);
        }
        _ = XSync(_display, 0);
    }

    /// <summary>Reads what has happened since the last time.</summary>
    public void Read(InputState input)
    {
        if (_display == 0) return;
        XEvent next;
        while (XPending(_display) > 0)
        {
            _ = XNextEvent(_display, &next);
            Keyboard?.Read(&next, input.Strokes);
            if (next.Type is Unmapped or Mapped) IsWindowGone = next.Type == Unmapped;
        }
    }

    public void Dispose()
    {
        if (_display != 0) _ = XCloseDisplay(_display);
    }

    private long ReadNumber(nint window, nint property)
    {
        nint type, count, after;
        int format;
        nint* data = null;
        if (XGetWindowProperty(_display, window, property, 0, 1, 0, Cardinal, &type, &format, &count, &after, &data) != 0 || data == null)
            return 0;
        var number = count > 0 ? *data : 0;
        _ = XFree(data);
        return number;
    }

    /// <summary>Another program's window can vanish at any moment, an input method's too. Xlib would end this process for it.</summary>
    [UnmanagedCallersOnly(CallConvs = [typeof(CallConvCdecl)])]
    private static int Handle(nint display, nint error) => display == _watching ? 0 : _handler(display, error);

    [StructLayout(LayoutKind.Explicit, Size = 192)]
    private struct XEvent
    {
        [FieldOffset(0)] public int Type;
    }

    [DllImport("libX11.so.6")] private static extern nint XOpenDisplay(string? name);
    [DllImport("libX11.so.6")] private static extern int XCloseDisplay(nint display);
    [DllImport("libX11.so.6")] private static extern nint XDefaultRootWindow(nint display);
    [DllImport("libX11.so.6")] private static extern int XPending(nint display);
    [DllImport("libX11.so.6")] private static extern int XNextEvent(nint display, XEvent* next);
    [DllImport("libX11.so.6")]
    private static extern int XQueryExtension(nint display, string name, int* code, int* events, int* errors);
    [DllImport("libX11.so.6")] private static extern int XSelectInput(nint display, nint window, nint mask);
    [DllImport("libX11.so.6")] private static extern int XSync(nint display, int discard);
    [DllImport("libX11.so.6")] private static extern int XFree(void* data);
    [DllImport("libX11.so.6")] private static extern nint XInternAtom(nint display, string name, int only_if_exists);
    [DllImport("libX11.so.6")]
    private static extern int XQueryTree(nint display, nint window, nint* root, nint* parent, nint** children, uint* count);
    [DllImport("libX11.so.6")]
    private static extern int XGetWindowProperty(nint display, nint window, nint property, nint offset, nint length, int delete,
        nint wanted, nint* type, int* format, nint* count, nint* after, nint** data);
    [DllImport("libX11.so.6")]
    private static extern delegate* unmanaged[Cdecl]<nint, nint, int> XSetErrorHandler(delegate* unmanaged[Cdecl]<nint, nint, int> handler);
}
