using System.Numerics;
using Xunit;

namespace Zanpari.Engine.Tests;

public sealed class ThemeTests
{
    private static (PictureBackend, Node) Open(int width, int height)
    {
        var picture = new PictureBackend(width, height);
        Loop.Start(picture);
        return (picture, Canvas.Create("Page", 10).Node);
    }

    [Fact]
    public void Every_piece_shows_at_every_size()
    {
        var (picture, page) = Open(180, 320);
        var image = new Node("piece", page).Add<Image>();
        foreach (var name in Theme.SpriteNames)
            foreach (var size in new Vector2[] { new(24, 24), new(80, 10), new(120, 70), new(690, 900) })
            {
                (image.Sprite, image.Node.SizeDelta) = (Theme.Sprite(name), size);
                Loop.Tick(1 / 60.0);
                var shown = Enumerable.Range(0, 180).Any(x => picture[x, 160] != picture[0, 0]);
                Assert.True(shown, $"{name} at {size}");
            }
    }

    /// <summary>Also writes the page into build/looks, to be judged by eye.</summary>
    [Fact]
    public void The_page_of_all_parts_opens()
    {
        var (picture, page) = Open(720, 1280);
        UIFiles.Read("ThemeParts", Assets.Text("ThemeParts")).Copy(page);
        Loop.Tick(1 / 60.0);

        var folder = Directory.CreateDirectory(Path.Combine(Assets.Folder, "..", "looks"));
        picture.Save(Path.Combine(folder.FullName, "ThemeParts.png"));
        Assert.True(Renderer.List.Vertices.Length > 1000);
    }
}
