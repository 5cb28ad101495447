using System.Numerics;
using System.Text;
using SkiaSharp;

namespace Zanpari.Engine;

/// <summary>The pictures of the content by name, and those that come from elsewhere.</summary>
public static class Pictures
{
    /// <summary>Native size of a drawing in canvas units.</summary>
    internal const float Size = 64;

    /// <summary>More than any picture from outside needs, and less than would fill the memory.</summary>
    private const int MostPixels = 4096 * 4096;

    private static readonly Dictionary<string, Sprite?> Known = [];
    private static readonly Dictionary<string, Task<Sprite?>> Downloads = [];

    static Pictures() => Assets.Changed += Known.Clear;

    /// <summary>A drawing or a piece of the theme. A missing one is reported once and shows nothing.</summary>
    public static Sprite? Get(string name)
    {
        if (Known.TryGetValue(name, out var known)) return known;
        try
        {
            return Known[name] = Read(name);
        }
        catch (Exception error) when (error is AssetException or IOException or KeyNotFoundException)
        {
            Loop.Failed(error);
            return Known[name] = null;
        }
    }

    /// <summary>A drawing as a texture of its own, so many pixels for each unit of the drawing.</summary>
    public static Texture GetTexture(string name, float scale = 2)
    {
        using var drawing = Open(name, Assets.Bytes(name));
        var (width, height) = ((int)(drawing.CullRect.Width * scale), (int)(drawing.CullRect.Height * scale));
        var info = new SKImageInfo(width, height, SKColorType.Rgba8888, SKAlphaType.Premul);
        using var surface = SKSurface.Create(info);
        surface.Canvas.Scale(scale);
        surface.Canvas.DrawPicture(drawing);
        using var pixels = surface.PeekPixels();
        var texture = new Texture(width, height);
        texture.Write(0, 0, width, height, pixels.GetPixelSpan());
        return texture;
    }

    /// <summary>
    /// The picture at a public web address, or none if it can't be had. All who ask share one download, and the picture is kept;
    /// after a failure the next one who asks tries again.
    /// </summary>
    public static Task<Sprite?> Download(string url)
    {
        if (Downloads.TryGetValue(url, out var download) && (!download.IsCompleted || download.Result != null)) return download;
        return Downloads[url] = Load();

        async Task<Sprite?> Load()
        {
            try
            {
                return await Decode(await PublicWeb.Fetch(url));
            }
            catch (Exception error)
            {
                Assets.Logger.Warning($"{url}: {error.Message}");
                return null;
            }
        }
    }

    /// <summary>The picture in a downloaded PNG, JPEG or WebP file, or none if it holds no sound one.</summary>
    public static async Task<Sprite?> Decode(byte[] file)
    {
        var picture = await Task.Run(() =>
        {
            using var codec = SKCodec.Create(new MemoryStream(file));
            if (codec == null || (long)codec.Info.Width * codec.Info.Height > MostPixels) return null;
            using var pixels = new SKBitmap(new SKImageInfo(codec.Info.Width, codec.Info.Height, SKColorType.Rgba8888, SKAlphaType.Premul));
            return codec.GetPixels(pixels.Info, pixels.GetPixels()) == SKCodecResult.Success ? SKImage.FromBitmap(pixels) : null;
        });
        if (picture == null) return null;
        var sampling = new SKSamplingOptions(SKFilterMode.Linear, SKMipmapMode.Linear);
        return new PaintedSprite("", Growth.Scaled, new Vector2(picture.Width, picture.Height), brush =>
            brush.Canvas.DrawImage(picture, new SKRect(0, 0, picture.Width, picture.Height), sampling));
    }

    private static Sprite Read(string name)
    {
        var bytes = Assets.Bytes(name);
        // The file of a piece of the theme only holds its name.
        if (!IsDrawing(bytes)) return Theme.Sprite(Encoding.UTF8.GetString(bytes));

        SKPicture? drawing = null;
        return new PaintedSprite(name, Growth.Scaled, new Vector2(Size), brush =>
        {
            drawing ??= Open(name, bytes);
            brush.Canvas.Scale(brush.Box.Width / drawing.CullRect.Width, brush.Box.Height / drawing.CullRect.Height);
            brush.Canvas.DrawPicture(drawing);
        });
    }

    private static bool IsDrawing(byte[] bytes) => bytes.AsSpan().StartsWith("skiapict"u8);

    private static SKPicture Open(string name, byte[] bytes)
    {
        using var data = SKData.CreateCopy(bytes);
        return SKPicture.Deserialize(data) ?? throw new AssetException($"The drawing {name} is damaged.");
    }
}
