using System.Runtime.InteropServices;

namespace Zanpari.Engine;

/// <summary>
/// On Windows and Mac. The window library only knows whether a button is down when a frame begins. Touchpads, remote desktops and tools
/// click faster than that, and would click in vain. So the system itself is asked how often a button went down since the last frame.
/// </summary>
internal sealed partial class ShortClicks
{
    /// <summary>For each button: presses heard of, less those that were shown.</summary>
    private readonly int[] _missed = new int[3];
    private readonly bool[] _wasDown = new bool[3];

    /// <summary>What a Mac has counted for each button so far.</summary>
    private readonly uint[] _counted = new uint[3];

    public ShortClicks()
    {
        // What was pressed before the game was there isn't meant for it.
        for (var button = 0; button < _missed.Length; button++) TakePresses(button);
    }

    /// <param name="over">The pointer is over our window; presses elsewhere don't count.</param>
    public void Add(bool[] buttons, bool over)
    {
        for (var button = 0; button < buttons.Length; button++)
        {
            var presses = TakePresses(button);
            if (!over) presses = 0;
            _missed[button] += presses;
            if (!buttons[button] && !_wasDown[button] && _missed[button] > 0) buttons[button] = true;
            if (buttons[button] && !_wasDown[button]) _missed[button]--;
            // One that was shown before it was heard of has been heard of by now.
            else if (presses == 0 && !buttons[button]) _missed[button] = Math.Max(0, _missed[button]);
            _wasDown[button] = buttons[button];
        }
    }

    /// <summary>How often the button went down since this was asked last.</summary>
    private int TakePresses(int button)
    {
        if (OperatingSystem.IsWindows()) return GetAsyncKeyState(WindowsKey(button)) & 1;
        var before = _counted[button];
        _counted[button] = CGEventSourceCounterForEventType(0, button switch { 0 => 1u, 1 => 3u, _ => 25u });
        return (int)(_counted[button] - before);
    }

    private static int WindowsKey(int button)
    {
        const int ButtonsSwapped = 23, Left = 1, Right = 2, Middle = 4;
        if (button == 2) return Middle;
        // Windows answers for the mouse as it is built, not as its owner uses it.
        return button == 0 == (GetSystemMetrics(ButtonsSwapped) == 0) ? Left : Right;
    }

    [LibraryImport("user32")]
    private static partial short GetAsyncKeyState(int key);

    [LibraryImport("user32")]
    private static partial int GetSystemMetrics(int index);

    [LibraryImport("/System/Library/Frameworks/CoreGraphics.framework/CoreGraphics")]
    private static partial uint CGEventSourceCounterForEventType(int source, uint type);
}
