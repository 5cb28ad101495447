using System.Numerics;
using System.Runtime.CompilerServices;
using System.Runtime.InteropServices;
using System.Text;

namespace Zanpari.Engine;

/// <summary>
/// What is typed on X11. The window library also reports the keys that the player's input method keeps to itself, and forgets what it
/// writes beyond 16 letters at once. So the input method is ours, and the library finds none.
/// </summary>
internal sealed unsafe class XKeyboard
{
    /// <summary>The events that it needs. An input method also wants to know when a key is released.</summary>
    public const int Events = 3;

    private const int KeyPress = 2, MappingNotify = 34;
    private const int Shift = 1, Control = 4, Alt = 8;

    /// <summary>The input method shows by itself what is being composed.</summary>
    private const int Style = 0x408;

    private const string Choice = "XMODIFIERS", None = "@im=none";

    private static readonly Dictionary<nint, Key> Keys = new()
    {
        [0xff0d] = Key.Enter, [0xff8d] = Key.Enter, [0xff1b] = Key.Escape, [0xff08] = Key.Backspace, [0xffff] = Key.Delete,
        [0xff51] = Key.Left, [0xff53] = Key.Right, [0xff52] = Key.Up, [0xff54] = Key.Down, [0xff50] = Key.Home, [0xff57] = Key.End,
        [0xff09] = Key.Tab, ['a'] = Key.A, ['c'] = Key.C, ['v'] = Key.V, ['x'] = Key.X, ['r'] = Key.R,
    };

    // A list of attributes keeps the address of its names.
    private static readonly nint SpotName = Marshal.StringToCoTaskMemUTF8("spotLocation");

    private static bool _hasEnded;

    private readonly nint _display, _window;
    private nint _method, _context;
    private bool _isOn;

    /// <summary>No input method runs, and Xlib composes accents alone.</summary>
    private bool _isAlone;

    /// <summary>Where the input method shows its proposals, in pixels of the window.</summary>
    private (short X, short Y) _spot;

    /// <summary>When the last key or answer came, in milliseconds.</summary>
    private long _heard;

    public XKeyboard(nint display, nint window)
    {
        _display = display;
        _window = window;
        Open();
    }

    /// <summary>Without it the library's keys have to do.</summary>
    public bool Works => _context != 0;

    /// <summary>While it opens its window, the library looks for an input method.</summary>
    public static void HideInputMethod(Action open)
    {
        // Xlib loses all but English letters without a language, and where the player's isn't installed.
        if (Marshal.PtrToStringUTF8(setlocale(0, "")) is null or "C" or "POSIX") _ = setlocale(0, "C.UTF-8");
        _ = setenv(Choice, None, 1);
        open();
        // Other threads may be reading the variables: this one can change, but not go.
        _ = setenv(Choice, Environment.GetEnvironmentVariable(Choice) ?? "", 1);
    }

    public void Read(void* happened, List<Stroke> strokes)
    {
        _heard = Environment.TickCount64;
        var isKept = XFilterEvent(happened, 0) != 0;
        // Xlib would crash with the context of an input method that has ended.
        if (_hasEnded) Open();
        if (isKept || !Works) return;
        if (*(int*)happened == MappingNotify) _ = XRefreshKeyboardMapping(happened);
        if (*(int*)happened != KeyPress) return;
        var state = *(int*)((byte*)happened + 80);
        var code = *(int*)((byte*)happened + 84);
        var key = FindKey((byte)code, state >> 13 & 3);
        if (key != Key.None) strokes.Add(new Stroke(key, (state & Shift) != 0, (state & Control) != 0));
        // What was composed comes without a key.
        if (code != 0 && (state & (Control | Alt)) != 0) return;
        var text = ReadText(happened, 1024);
        // Keys such as Enter write a character too.
        if (text.Length > 0 && !char.IsControl(text[0])) strokes.Add(new Stroke(text));
    }

    /// <summary>The input method is on while the player writes, and shows its proposals at the caret.</summary>
    /// <param name="caret">In pixels of the window; null while he doesn't write.</param>
    public void Follow(Vector2? caret)
    {
        // One may have started since.
        if (_hasEnded || (_isAlone && !_isOn && caret.HasValue)) Open();
        if (!Works) return;
        if (_isOn != caret.HasValue)
        {
            _isOn = caret.HasValue;
            if (_isOn) XSetICFocus(_context);
            else XUnsetICFocus(_context);
        }
        if (caret is { } at) MoveSpot(((short)at.X, (short)at.Y));
    }

    private void MoveSpot((short X, short Y) to)
    {
        // This waits for an answer, and Xlib mixes up the keys that come back meanwhile.
        const int Pause = 150;
        if (to == _spot || Environment.TickCount64 - _heard < Pause) return;
        _spot = to;
        var list = XVaCreateNestedList(0, SpotName, &to, 0);
        _ = XSetICValues(_context, "preeditAttributes", list, 0);
        _ = XFree(list);
    }

    /// <summary>A layout without Latin letters copies and pastes with those of the player's other one.</summary>
    private Key FindKey(byte code, int layout)
    {
        if (code == 0) return Key.None;
        for (var i = 0; i < 4; i++)
        {
            var symbol = XkbKeycodeToKeysym(_display, code, (layout + i) % 4, 0);
            if (Keys.TryGetValue(symbol, out var key)) return key;
            // There are fewer layouts than places for them.
            if (symbol is > 0 and < 0x100) break;
        }
        return Key.None;
    }

    private string ReadText(void* press, int room)
    {
        const int TooLong = -1, Letters = 2, KeyAndLetters = 4;
        var bytes = new byte[room];
        nint symbol;
        int status, count;
        fixed (byte* first = bytes) count = Xutf8LookupString(_context, press, first, room, &symbol, &status);
        if (status == TooLong) return ReadText(press, count);
        return status is Letters or KeyAndLetters ? Encoding.UTF8.GetString(bytes, 0, count) : "";
    }

    private void Open()
    {
        // Xlib has already closed one that has ended.
        if (!_hasEnded && _method != 0) _ = XCloseIM(_method);
        _hasEnded = false;
        _context = 0;
        _isOn = false;
        _spot = default;
        _ = XSetLocaleModifiers("");
        _method = XOpenIM(_display, 0, 0, 0);
        _isAlone = _method == 0;
        if (_isAlone)
        {
            _ = XSetLocaleModifiers(None);
            _method = XOpenIM(_display, 0, 0, 0);
        }
        if (_method == 0) return;
        var callback = stackalloc nint[] { 0, (nint)(delegate* unmanaged[Cdecl]<nint, nint, nint, void>)&End };
        _ = XSetIMValues(_method, "destroyCallback", callback, 0);
        _context = XCreateIC(_method, "inputStyle", Style, "clientWindow", _window, "focusWindow", _window, 0);
    }

    [UnmanagedCallersOnly(CallConvs = [typeof(CallConvCdecl)])]
    private static void End(nint method, nint data, nint call) => _hasEnded = true;

    [DllImport("libc")] private static extern int setenv(string name, string value, int replace);
    [DllImport("libc")] private static extern nint setlocale(int category, string name);
    [DllImport("libX11.so.6")] private static extern nint XSetLocaleModifiers(string modifiers);
    [DllImport("libX11.so.6")] private static extern nint XOpenIM(nint display, nint resources, nint name, nint type);
    [DllImport("libX11.so.6")] private static extern int XCloseIM(nint method);
    [DllImport("libX11.so.6")] private static extern nint XSetIMValues(nint method, string name, void* value, nint end);
    [DllImport("libX11.so.6")]
    private static extern nint XCreateIC(nint method, string a, nint style, string b, nint client, string c, nint focus, nint end);
    [DllImport("libX11.so.6")] private static extern nint XVaCreateNestedList(int none, nint name, void* value, nint end);
    [DllImport("libX11.so.6")] private static extern nint XSetICValues(nint context, string name, nint value, nint end);
    [DllImport("libX11.so.6")] private static extern void XSetICFocus(nint context);
    [DllImport("libX11.so.6")] private static extern void XUnsetICFocus(nint context);
    [DllImport("libX11.so.6")] private static extern int XFree(nint data);
    [DllImport("libX11.so.6")] private static extern int XFilterEvent(void* happened, nint window);
    [DllImport("libX11.so.6")] private static extern int XRefreshKeyboardMapping(void* change);
    [DllImport("libX11.so.6")] private static extern nint XkbKeycodeToKeysym(nint display, byte code, int layout, int level);
    [DllImport("libX11.so.6")]
    private static extern int Xutf8LookupString(nint context, void* press, byte* text, int room, nint* symbol, int* status);
}
