using System.Numerics;
using Zanpari.Engine;

namespace Zanpari.View.Tests;

/// <summary>The tests' machine with a real window behind it. Only the frames that become pictures are drawn, so tests stay fast.</summary>
internal sealed class ShotBackend(NoWindow machine) : IBackend
{
    private static Window? _window;

    private readonly HashSet<int> _textures = [];

    /// <summary>Where pictures go; null when none are wanted.</summary>
    public static string? Folder { get; } = Environment.GetEnvironmentVariable("ZANPARI_SHOTS");

    private static Window Window => _window ??= Open();

    public Vector2 Size => machine.Size;
    public bool CloseAsked => machine.CloseAsked;
    public bool Focused => machine.Focused;
    public bool Minimized => machine.Minimized;
    public string Clipboard { get => machine.Clipboard; set => machine.Clipboard = value; }
    public ISpeaker Speaker => machine.Speaker;

    /// <summary>The next frame is saved under this name.</summary>
    public static void Save(string name) => Window.ShotFile = Path.Combine(Directory.CreateDirectory(Folder!).FullName, name + ".png");

    public void Read(InputState input) => machine.Read(input);

    public int CreateTexture(int width, int height)
    {
        var texture = Window.CreateTexture(width, height);
        _textures.Add(texture);
        return texture;
    }

    public void UpdateTexture(int texture, int x, int y, int width, int height, ReadOnlySpan<byte> pixels) =>
        Window.UpdateTexture(texture, x, y, width, height, pixels);

    public void FreeTexture(int texture)
    {
        if (_textures.Remove(texture)) Window.FreeTexture(texture);
    }

    public void Draw(DrawList list)
    {
        if (_window?.ShotFile != null) _window.Draw(list);
    }

    /// <summary>The window outlives the test, and would keep its textures.</summary>
    public void FreeAll()
    {
        foreach (var texture in _textures.ToArray()) FreeTexture(texture);
    }

    // Without a display the window library crashes without a word.
    private static Window Open() => OperatingSystem.IsLinux() && string.IsNullOrEmpty(Environment.GetEnvironmentVariable("DISPLAY"))
        ? throw new InvalidOperationException("Pictures need a display: './test --shots FOLDER [FILTER]' starts a virtual one.")
        : new Window("Zanpari");
}
