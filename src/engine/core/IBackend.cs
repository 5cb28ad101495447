using System.Numerics;

namespace Zanpari.Engine;

/// <summary>What the engine needs of the machine around it. The window is one; tests and tools run without any.</summary>
public interface IBackend
{
    /// <summary>Size of the drawing area in pixels.</summary>
    Vector2 Size { get; }

    /// <summary>The player has closed the window.</summary>
    bool CloseAsked { get; }

    /// <summary>The player's keys go to this window.</summary>
    bool Focused => true;

    bool Minimized => false;

    /// <summary>Nobody can see the window, so no frame needs to be drawn.</summary>
    bool Hidden => Minimized;

    /// <summary>Text that other programs can paste, or have copied.</summary>
    string Clipboard { get; set; }

    /// <summary>What the player's hands did since the last frame.</summary>
    void Read(InputState input);

    /// <summary>Makes room for a picture and returns its number; <see cref="UpdateTexture"/> fills it, part by part.</summary>
    int CreateTexture(int width, int height);

    /// <summary>Writes RGBA pixels with premultiplied alpha, rows from the top.</summary>
    void UpdateTexture(int texture, int x, int y, int width, int height, ReadOnlySpan<byte> pixels);

    void FreeTexture(int texture);

    /// <summary>Shows one frame.</summary>
    void Draw(DrawList list);

    ISpeaker Speaker { get; }
}

/// <summary>Nothing to see and nothing to touch, but for what a test puts into <see cref="Hands"/>.</summary>
public sealed class NoWindow : IBackend
{
    private int _textures;

    public Vector2 Size { get; set; } = new(720, 1280);

    public bool CloseAsked { get; set; }
    public bool Focused { get; set; } = true;
    public bool Minimized { get; set; }
    public string Clipboard { get; set; } = "";

    public Silence Speaker { get; } = new();
    ISpeaker IBackend.Speaker => Speaker;

    /// <summary>A test's hands: read in the next frame.</summary>
    public Action<InputState>? Hands { get; set; }

    public void Read(InputState input) => Hands?.Invoke(input);
    public int CreateTexture(int width, int height) => ++_textures;
    public void UpdateTexture(int texture, int x, int y, int width, int height, ReadOnlySpan<byte> pixels) { }
    public void FreeTexture(int texture) { }
    public void Draw(DrawList list) { }
}
