namespace Zanpari.Engine;

/// <summary>A picture in the backend's memory. Pixels are premultiplied; v = 0 is the top row.</summary>
public sealed class Texture(int width, int height) : IDisposable
{
    private int _handle;

    public int Width { get; } = width;
    public int Height { get; } = height;
    public int Handle => _handle == 0 ? _handle = Loop.Backend.CreateTexture(Width, Height) : _handle;

    public void Write(int x, int y, int width, int height, ReadOnlySpan<byte> pixels) =>
        Loop.Backend.UpdateTexture(Handle, x, y, width, height, pixels);

    public void Dispose()
    {
        if (_handle != 0) Loop.Backend.FreeTexture(_handle);
        _handle = 0;
    }
}
