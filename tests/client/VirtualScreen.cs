using System.ComponentModel;
using System.Diagnostics;
using System.Runtime.InteropServices;

namespace Zanpari.Client.Tests;

/// <summary>A screen in memory, with a mouse that a test can move.</summary>
internal sealed class VirtualScreen : IDisposable
{
    private readonly Process _server;
    private Process? _inputMethod;

    /// <param name="dots">For an inch; 96 is a screen that enlarges nothing.</param>
    public VirtualScreen(int width = 1024, int height = 1400, int dots = 96)
    {
        _server = Start("Xvfb", $"-displayfd 1 -screen 0 {width}x{height}x24 -nolisten tcp -noreset");
        var number = _server.StandardOutput.ReadLine() ?? throw new InvalidOperationException("the virtual screen did not start");
        Use(":" + number);
        using var settings = Start("xrdb", "-nocpp -merge -");
        settings.StandardInput.Write($"Xft.dpi: {dots}\n");
        settings.StandardInput.Close();
        settings.WaitForExit();
    }

    /// <summary>Chooses the screen on which windows open.</summary>
    public static void Use(string display) => Set("DISPLAY", display);

    public static void UseKeyboard(string country) => Start("setxkbmap", country).WaitForExit();

    /// <summary>Whoever holds the mouse in his left hand presses with his forefinger too.</summary>
    public static void UseLeftHand() => Start("xmodmap", "-e \"pointer = 3 2 1\"").WaitForExit();

    /// <summary>Takes the clicks with Alt from all windows, as a window manager does to move them.</summary>
    public static void TakeClicksWithAlt()
    {
        const int Any = 0, Alt = 8, Presses = 4, AtOnce = 1;
        var display = XOpenDisplay(null);
        _ = XGrabButton(display, Any, Alt, XDefaultRootWindow(display), 0, Presses, AtOnce, AtOnce, 0, 0);
        _ = XSync(display, 0);
    }

    /// <summary>Starts a real input method. Super and ` begin to compose, and Enter writes what was composed.</summary>
    /// <param name="folder">Gets its settings.</param>
    /// <param name="phrase">What the space bar makes of "fox".</param>
    public Process StartInputMethod(string folder, string phrase)
    {
        Directory.CreateDirectory(Path.Combine(folder, "fcitx5", "data"));
        File.WriteAllText(Path.Combine(folder, "fcitx5", "data", "QuickPhrase.mb"), $"fox {phrase}\n");
        Set("XDG_CONFIG_HOME", folder);
        Set("XDG_DATA_HOME", folder);
        _inputMethod = Start("fcitx5", "--disable=all --enable=xcb,xim,keyboard,quickphrase");
        while (_inputMethod.StandardError.ReadLine() is { } line)
            if (line.Contains("Generated groups"))
                return _inputMethod;
        throw new InvalidOperationException("the input method did not start");
    }

    /// <summary>Starts a sound server that nobody hears; null where none is installed.</summary>
    /// <param name="folder">Gets its files.</param>
    public static Process? StartSoundServer(string folder)
    {
        var door = Path.Combine(folder, "door");
        Set("PULSE_SERVER", "unix:" + door);
        Set("PULSE_RUNTIME_PATH", folder);
        try
        {
            var server = Start("pulseaudio", "-n --daemonize=no --use-pid-file=no --exit-idle-time=-1 -L module-null-sink " +
                $"-L \"module-native-protocol-unix auth-anonymous=1 socket={door}\"");
            while (!File.Exists(door) && !server.HasExited) Thread.Sleep(20);
            return server;
        }
        catch (Win32Exception)
        {
            return null;
        }
    }

    /// <summary>Libraries read the process's own environment, which .NET only copies.</summary>
    public static void Set(string variable, string value)
    {
        _ = SetVariable(variable, value, 1);
        Environment.SetEnvironmentVariable(variable, value);
    }

    /// <summary>Runs one command of the tool that moves mouse and windows.</summary>
    public static string Do(string command)
    {
        using var tool = Start("xdotool", command);
        var answer = tool.StandardOutput.ReadToEnd().Trim();
        tool.WaitForExit();
        return tool.ExitCode == 0 ? answer : throw new InvalidOperationException($"xdotool {command} failed");
    }

    public void Dispose()
    {
        _inputMethod?.Kill();
        _inputMethod?.Dispose();
        _server.Kill();
        _server.Dispose();
    }

    private static Process Start(string program, string arguments) =>
        Process.Start(new ProcessStartInfo(program, arguments)
        {
            RedirectStandardInput = true,
            RedirectStandardOutput = true,
            RedirectStandardError = true,
        })!;

    [DllImport("libc", EntryPoint = "setenv")]
    private static extern int SetVariable(string name, string value, int overwrite);
    [DllImport("libX11.so.6")] private static extern nint XOpenDisplay(string? name);
    [DllImport("libX11.so.6")] private static extern nint XDefaultRootWindow(nint display);
    [DllImport("libX11.so.6")] private static extern int XSync(nint display, int discard);
    [DllImport("libX11.so.6")]
    private static extern int XGrabButton(
        nint display, int button, int keys, nint window, int shared, int events, int pointer, int keyboard, nint within, nint cursor);
}
