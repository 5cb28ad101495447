using System.Diagnostics;
using System.Net.NetworkInformation;
using System.Runtime.InteropServices;

namespace Zanpari.Engine;

public enum NetworkKind
{
    None,

    /// <summary>Paid by what is sent.</summary>
    Mobile,

    /// <summary>Wi-Fi or a cable.</summary>
    Local,
}

/// <summary>The machine that the game runs on.</summary>
public static partial class Device
{
    private const int Chinese = 4, English = 9;

    private static string? _dataFolder;
    private static NetworkKind? _network;
    private static bool _focused = true, _paused;

    /// <summary>Where the game keeps what it has to remember: what ZANPARI_DATA names, else the user's application data.</summary>
    public static string DataFolder
    {
        get => _dataFolder ??= Directory.CreateDirectory(
            Environment.GetEnvironmentVariable("ZANPARI_DATA") is { Length: > 0 } named ? named : Path.Combine(
                Environment.GetFolderPath(Environment.SpecialFolder.LocalApplicationData, Environment.SpecialFolderOption.DoNotVerify),
                "zanpari")).FullName;
        set => _dataFolder = Directory.CreateDirectory(value).FullName;
    }

    public static string Model { get; } = $"{RuntimeInformation.OSDescription} {RuntimeInformation.OSArchitecture}";

    /// <summary>
    /// What the machine says, unless somebody knows better: who plays with a server on the same machine needs no network.
    /// </summary>
    public static NetworkKind Network
    {
        get => _network ?? FindNetwork();
        set => _network = value;
    }

    /// <summary>The player's. Unknown on a machine that names none, as many servers do.</summary>
    public static SystemLanguage Language => LanguageOverride ?? FindLanguage();

    /// <summary>For tests, which must not depend on the machine's language.</summary>
    public static SystemLanguage? LanguageOverride { get; set; }

    /// <summary>Shows a web page. Tests put something in its place that leaves the machine's browser alone.</summary>
    public static Action<Uri> Browser { get; set; } =
        page => Process.Start(new ProcessStartInfo(page.AbsoluteUri) { UseShellExecute = true })?.Dispose();

    /// <summary>The player has turned to the window, or to another one. The game runs on.</summary>
    public static event Action<bool>? FocusChanged;

    /// <summary>The window was made an icon, or is back. The game runs on.</summary>
    public static event Action<bool>? PauseChanged;

    /// <summary>Opens a page in the player's browser. What is no web address is refused: some of these come from a server.</summary>
    public static bool Browse(string address)
    {
        if (!Uri.TryCreate(address, UriKind.Absolute, out var page) || page.Scheme is not ("http" or "https")) return false;
        try
        {
            Browser(page);
            return true;
        }
        catch (Exception error)
        {
            Loop.Failed(error);
            return false;
        }
    }

    /// <summary>Begins the program anew. What runs now ends with this frame.</summary>
    public static void Restart()
    {
        RestartAsked = true;
        Loop.Quit();
    }

    /// <summary>Once the loop has ended, the program starts itself again.</summary>
    public static bool RestartAsked { get; internal set; }

    internal static void Watch(IBackend backend)
    {
        if (_focused != backend.Focused)
        {
            _focused = !_focused;
            MainThread.Run(static () => FocusChanged?.Invoke(_focused));
        }
        if (_paused != backend.Minimized)
        {
            _paused = !_paused;
            MainThread.Run(static () => PauseChanged?.Invoke(_paused));
        }
    }

    private static NetworkKind FindNetwork()
    {
        var found = NetworkKind.None;
        foreach (var card in NetworkInterface.GetAllNetworkInterfaces())
        {
            if (card.OperationalStatus != OperationalStatus.Up || card.NetworkInterfaceType == NetworkInterfaceType.Loopback) continue;
            if (card.NetworkInterfaceType is not (NetworkInterfaceType.Wwanpp or NetworkInterfaceType.Wwanpp2)) return NetworkKind.Local;
            found = NetworkKind.Mobile;
        }
        return found;
    }

    private static SystemLanguage FindLanguage()
    {
        // On every system LANG is how a player asks for the other language, so it goes first.
        foreach (var name in new[] { "LANG", "LC_ALL", "LC_MESSAGES" })
        {
            switch (Environment.GetEnvironmentVariable(name)?.Split('_', '.')[0])
            {
                case "zh": return SystemLanguage.ChineseSimplified;
                case "en": return SystemLanguage.English;
            }
        }
        if (!OperatingSystem.IsWindows()) return SystemLanguage.Unknown;
        return (GetUserDefaultUILanguage() & 0x3ff) switch
        {
            Chinese => SystemLanguage.ChineseSimplified,
            English => SystemLanguage.English,
            _ => SystemLanguage.Unknown,
        };
    }

    [LibraryImport("kernel32")]
    private static partial ushort GetUserDefaultUILanguage();
}
