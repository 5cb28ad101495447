using System.Numerics;
using SkiaSharp;

namespace Zanpari.Engine;

/// <summary>A part of a texture, in pixels from its top left corner.</summary>
internal readonly record struct Patch(Texture Texture, Box Pixels);

/// <summary>
/// Texture pages that letters, drawings and panels are painted into, once, at the pixel scale of the window. When that
/// changes, or when too much has piled up, all starts anew and is painted again as it is needed.
/// </summary>
internal static class Atlas
{
    private const int MostPages = 8;

    /// <summary>While the player drags the window's edge, all is drawn as it was painted.</summary>
    private const int FramesToSettle = 6;

    private static readonly List<Page> Pages = [];
    private static IBackend? _backend;
    private static byte[] _pixels = [];
    private static float _wanted;
    private static int _wantedSince;

    /// <summary>Pixels for each canvas unit.</summary>
    public static float Scale { get; private set; } = 1;

    /// <summary>The most pixels that a painting can be wide or high.</summary>
    public static int Largest => PageSize - 2;

    private static int PageSize => Scale > 1.5f ? 4096 : 2048;

    /// <summary>Grows each time all starts anew; a patch holds only as long as this figure.</summary>
    public static int Age { get; private set; }

    /// <summary>Before a frame is drawn, so that no patch of that frame is lost.</summary>
    internal static void BeginFrame(float scale)
    {
        if (scale != _wanted) (_wanted, _wantedSince) = (scale, Time.Frame);
        if (Loop.Backend == _backend && Pages.Count <= MostPages && (scale == Scale || Time.Frame - _wantedSince < FramesToSettle)) return;
        // The old backend took its textures with it.
        if (Loop.Backend == _backend)
            foreach (var page in Pages)
                page.Texture.Dispose();
        Pages.Clear();
        (Scale, _backend) = (scale, Loop.Backend);
        Age++;
    }

    /// <summary>Paints something into free room. The canvas counts in pixels from the top left corner.</summary>
    internal static Patch Paint(int width, int height, Action<SKCanvas> paint)
    {
        (width, height) = (Math.Clamp(width, 1, Largest), Math.Clamp(height, 1, Largest));
        // A clear pixel around it keeps neighbours out when it is drawn stretched or turned.
        var (texture, x, y) = FindRoom(width + 2, height + 2);
        var bytes = (width + 2) * (height + 2) * 4;
        if (_pixels.Length < bytes) _pixels = new byte[bytes];
        Array.Clear(_pixels, 0, bytes);
        unsafe
        {
            fixed (byte* first = _pixels)
            {
                var info = new SKImageInfo(width + 2, height + 2, SKColorType.Rgba8888, SKAlphaType.Premul);
                using var surface = SKSurface.Create(info, (nint)first, info.RowBytes);
                surface.Canvas.Translate(1, 1);
                paint(surface.Canvas);
                surface.Flush();
            }
        }
        texture.Write(x, y, width + 2, height + 2, _pixels.AsSpan(0, bytes));
        return new Patch(texture, new Box(x + 1, y + 1, width, height));
    }

    private static (Texture Texture, int X, int Y) FindRoom(int width, int height)
    {
        foreach (var page in Pages)
            if (page.TryTake(width, height, out var x, out var y))
                return (page.Texture, x, y);
        var added = new Page();
        Pages.Add(added);
        added.TryTake(width, height, out var left, out var top);
        return (added.Texture, left, top);
    }

    /// <summary>One texture, filled in shelves: things of about one height are side by side.</summary>
    private sealed class Page
    {
        private readonly List<(int Top, int Height, int Used)> _shelves = [];
        private readonly int _size = PageSize;
        private int _bottom;

        public Texture Texture { get; } = new(PageSize, PageSize);

        public bool TryTake(int width, int height, out int x, out int y)
        {
            for (var i = 0; i < _shelves.Count; i++)
            {
                var (top, room, used) = _shelves[i];
                if (height > room || height < room * 3 / 4 || used + width > _size) continue;
                _shelves[i] = (top, room, used + width);
                (x, y) = (used, top);
                return true;
            }
            (x, y) = (0, _bottom);
            // Shelves a little higher than their first thing find more use.
            var shelf = Math.Min((height + 7) / 8 * 8, _size - _bottom);
            if (shelf < height) return false;
            _shelves.Add((_bottom, shelf, width));
            _bottom += shelf;
            return true;
        }
    }
}
