/*
 * Draws the engine's draw lists into a single Skia bitmap in memory, from which tests read pixels
 * through the indexer. A texture is known by its handle, which is its place in _textures plus one.
 * Each public Draw clears the bitmap and takes the calls in order, clips to the rectangle of the
 * call and cuts its vertices into runs with and without a picture. The private Draw turns each run
 * into Skia triangles. No input comes from here and closing is not asked for.
 */
using System.Numerics;
using SkiaSharp;

namespace Zanpari.Engine.Tests;

/// <summary>Draws frames into a picture, without a window: for looking at screens.</summary>
internal sealed class PictureBackend(int width, int height) : IBackend
{
    private readonly List<SKBitmap> _textures = [];
    private readonly SKBitmap _picture = new(new SKImageInfo(width, height, SKColorType.Rgba8888, SKAlphaType.Premul));

    /// <summary>What the last frame shows at a pixel from the top left corner.</summary>
    public uint this[int x, int y] => (uint)_picture.GetPixel(x, y);

    public Vector2 Size => new(width, height);

    public bool CloseAsked => false;
    public string Clipboard { get; set; } = "";
    public ISpeaker Speaker { get; } = new Silence();

    public void Read(InputState input) { }

    public int CreateTexture(int width, int height)
    {
        _textures.Add(new SKBitmap(new SKImageInfo(width, height, SKColorType.Rgba8888, SKAlphaType.Premul)));
        // The count after adding is the handle: the first texture gets 1, so each lookup takes 1
        // off again.
        return _textures.Count;
    }

    public void UpdateTexture(int texture, int x, int y, int width, int height, ReadOnlySpan<byte> pixels)
    {
        var bitmap = _textures[texture - 1];
        // Goes row by row because the source is packed at 4 bytes a pixel, while the bitmap's rows
        // lie RowBytes apart.
        for (var row = 0; row < height; row++)
            pixels.Slice(row * width * 4, width * 4).CopyTo(bitmap.GetPixelSpan()[((y + row) * bitmap.RowBytes + x * 4)..]);
    }

    /// <summary>
    /// The disposed bitmap keeps its place in the list, or the handles of later textures would
    /// shift.
    /// </summary>
    public void FreeTexture(int texture) => _textures[texture - 1].Dispose();

    public void Draw(DrawList list)
    {
        using var canvas = new SKCanvas(_picture);
        canvas.Clear(ToSkia(list.Background.Premultiplied));
        foreach (var call in list.Calls)
        {
            // Clips only ever narrow until they are restored, so without this pair each call would
            // be cut by those before it.
            canvas.Save();
            canvas.ClipRect(new SKRect(call.Clip.Min.X, call.Clip.Min.Y, call.Clip.Max.X, call.Clip.Max.Y));
            var left = list.Vertices.Slice(call.First, call.Count);
            while (left.Length > 0)
            {
                // Plain boxes are among the pictures of one call.
                var plain = IsPlain(left[0]);
                // Four vertices make one rectangle, so looking at the first of each four is
                // enough. Two plain rectangles and a pictured one give runs of 8 and 4.
                var count = 4;
                while (count < left.Length && IsPlain(left[count]) == plain) count += 4;
                Draw(canvas, left[..count], plain ? null : call.Texture);
                left = left[count..];
            }
            canvas.Restore();
        }
    }

    private static bool IsPlain(in Vertex vertex) => vertex.Uv == Vertex.NoPicture;

    private void Draw(SKCanvas canvas, ReadOnlySpan<Vertex> vertices, Texture? texture)
    {
        // Skia's shader counts in pixels and Uv in fractions of the texture: 0.5 of a width of 300
        // becomes 150.
        var size = texture == null ? Vector2.One : new Vector2(texture.Width, texture.Height);
        var positions = new SKPoint[vertices.Length];
        var uvs = new SKPoint[vertices.Length];
        var colors = new SKColor[vertices.Length];
        for (var i = 0; i < vertices.Length; i++)
        {
            positions[i] = new SKPoint(vertices[i].Position.X, vertices[i].Position.Y);
            uvs[i] = new SKPoint(vertices[i].Uv.X * size.X, vertices[i].Uv.Y * size.Y);
            colors[i] = ToSkia(vertices[i].Color);
        }
        using var paint = new SKPaint();
        var smooth = new SKSamplingOptions(SKFilterMode.Linear);
        var bitmap = texture == null ? null : _textures[texture.Handle - 1];
        using var shader = bitmap?.ToShader(SKShaderTileMode.Clamp, SKShaderTileMode.Clamp, smooth);
        paint.Shader = shader;
        // Triangle indices are 16 bits wide.
        for (var first = 0; first < vertices.Length; first += 16000 * 4)
        {
            // A batch has at most 64000 vertices, so its highest index, 63999, fits. Indices begin
            // at 0 again, as the arrays are cut to the same range.
            var count = Math.Min(16000 * 4, vertices.Length - first);
            var indices = new ushort[count / 4 * 6];
            // The six corners of a rectangle become 0, 1, 2 and 2, 3, 0: two triangles that share
            // a side.
            for (var quad = 0; quad < count / 4; quad++)
                for (var corner = 0; corner < 6; corner++)
                    indices[quad * 6 + corner] = (ushort)(quad * 4 + (corner < 3 ? corner : (corner - 1) % 4));
            var range = first..(first + count);
            using var mesh = SKVertices.CreateCopy(SKVertexMode.Triangles, positions[range], uvs[range], colors[range], indices);
            // Dst keeps the vertex colours alone; Modulate multiplies them with the texture.
            canvas.DrawVertices(mesh, texture == null ? SKBlendMode.Dst : SKBlendMode.Modulate, paint);
        }
    }

    // Skia wants straight alpha.
    private static SKColor ToSkia(uint premultiplied)
    {
        var alpha = premultiplied >> 24;
        if (alpha == 0) return SKColor.Empty;
        return new SKColor(Straight(premultiplied), Straight(premultiplied >> 8), Straight(premultiplied >> 16), (byte)alpha);

        // Adding half of alpha rounds the division: 64 at alpha 128 gives 16384 / 128 = 128. The
        // cap keeps a channel greater than alpha from wrapping round in the byte.
        byte Straight(uint channel) => (byte)Math.Min(255, ((channel & 255) * 255 + alpha / 2) / alpha);
    }
}
