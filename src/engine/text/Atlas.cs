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
    /// <summary>In square canvas units: many screens' worth, and what three pages hold with room to spare for one more frame.</summary>
    private const float MostPainted = 9_000_000;

    /// <summary>While the player drags the window's edge, all is drawn as it was painted.</summary>
    private const int FramesToSettle = 6;

    private static readonly List<Page> Pages = [];
    private static IBackend? _backend;
    private static byte[] _pixels = [];
    private static float _wanted, _painted;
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
        if (scale != _wanted)
        {
            _wanted = scale;
            _wantedSince = Time.Frame;
        }
        if (Loop.Backend != _backend)
        {
            // The old backend took its textures with it.
            Pages.Clear();
            Scale = scale;
            _backend = Loop.Backend;
        }
        else if (scale != Scale && Time.Frame - _wantedSince >= FramesToSettle)
        {
            foreach (var page in Pages) page.Texture.Dispose();
            Pages.Clear();
            Scale = scale;
        }
        else if (_painted > MostPainted * Math.Max(1, Scale * Scale))
        {
            foreach (var page in Pages) page.Empty();
        }
        else return;
        _painted = 0;
        Age++;
    }

    /// <summary>Paints something into free room. The canvas counts in pixels from the top left corner.</summary>
    internal static Patch Paint(int width, int height, Action<SKCanvas> paint)
    {
        (width, height) = (Math.Clamp(width, 1, Largest), Math.Clamp(height, 1, Largest));
        // A clear pixel around it keeps neighbours out when it is drawn stretched or turned.
        var (texture, x, y) = FindRoom(width + 2, height + 2);
        _painted += (width + 2) * (height + 2);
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

    /// <summary>Makes the second page before it is needed: some drivers take several frames to clear one.</summary>
    internal static void Reserve()
    {
        while (Pages.Count < 2) Pages.Add(new Page());
        _ = Pages[1].Texture.Handle;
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

    /// <summary>One texture. A painting takes a corner of the smallest gap that holds it, and leaves two smaller gaps.</summary>
    private sealed class Page
    {
        /// <summary>Hardly anything fits a narrower gap, and all gaps are searched for every letter.</summary>
        private const int Sliver = 8;

        private readonly List<Gap> _gaps = [new(0, 0, PageSize, PageSize)];

        public Texture Texture { get; } = new(PageSize, PageSize);

        public void Empty()
        {
            _gaps.Clear();
            _gaps.Add(new Gap(0, 0, Texture.Width, Texture.Height));
        }

        public bool TryTake(int width, int height, out int x, out int y)
        {
            var (best, least) = (-1, int.MaxValue);
            for (var i = 0; i < _gaps.Count; i++)
            {
                var gap = _gaps[i];
                if (gap.Width >= width && gap.Height >= height && gap.Area < least) (best, least) = (i, gap.Area);
            }
            (x, y) = (0, 0);
            if (best < 0) return false;

            (x, y, var across, var down) = _gaps[best];
            _gaps.RemoveAt(best);
            // The far corner goes to the side that has more room, so that large gaps stay whole.
            var toRight = (across - width) * down > (down - height) * across;
            Keep(new Gap(x + width, y, across - width, toRight ? down : height));
            Keep(new Gap(x, y + height, toRight ? width : across, down - height));
            return true;
        }

        private void Keep(Gap gap)
        {
            if (Math.Min(gap.Width, gap.Height) >= Sliver) _gaps.Add(gap);
        }

        private readonly record struct Gap(int X, int Y, int Width, int Height)
        {
            public int Area => Width * Height;
        }
    }
}
