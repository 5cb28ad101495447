/*
 * Draws each sprite of the theme in four sizes, from a small square and a flat strip to nearly a
 * full page, and fails with the name and size of one that leaves no trace.
 */
using System.Numerics;
using Xunit;

namespace Zanpari.Engine.Tests;

public sealed class ThemeTests
{
    [Fact]
    public void Every_piece_shows_at_every_size()
    {
        var picture = new PictureBackend(180, 320);
        Loop.Start(picture);
        var image = new Node("piece", Canvas.Create("Page", 10).Node).Add<Image>();
        foreach (var name in Theme.SpriteNames)
            foreach (var size in new Vector2[] { new(24, 24), new(80, 10), new(120, 70), new(690, 900) })
            {
                image.Sprite = Theme.Sprite(name);
                image.Node.SizeDelta = size;
                Loop.Tick(1 / 60.0);
                // The row runs through the middle of the picture, and one pixel unlike the corner
                // is enough.
                var shown = Enumerable.Range(0, 180).Any(x => picture[x, 160] != picture[0, 0]);
                Assert.True(shown, $"{name} at {size}");
            }
    }
}
