/*
 * Checks how painted sprites share textures, without a real window. The tests tick the loop, ask a
 * Painter for a sprite at some size and compare the texture and pixel box that it returns.
 */
using System.Numerics;
using Xunit;

namespace Zanpari.Engine.Tests;

public sealed class AtlasTests
{
    [Fact]
    public void Paintings_never_overlap_and_a_long_game_keeps_to_three_textures()
    {
        Loop.Start(new NoWindow());
        var painter = new Painter(new DrawList()) { ToScreen = Matrix3x2.Identity };
        // The fixed seed gives the same sizes in each run.
        var dice = new Random(1);
        var card = Theme.Sprite("card.blue");
        var textures = new HashSet<Texture>();
        // Twice what the textures hold.
        for (var frame = 0; frame < 40; frame++)
        {
            Loop.Tick(1 / 60.0);
            // Equal sizes may return the same painting, and Distinct keeps it from counting as its
            // own neighbour.
            var shown = Enumerable.Range(0, 16).Select(_ => painter.Painted(card, new Vector2(dice.Next(30, 400), dice.Next(30, 400))))
                .Distinct().ToList();
            textures.UnionWith(shown.Select(one => one.Texture));
            // A painting overlaps itself, so exactly one match means that it has its pixels to
            // itself.
            Assert.All(shown, one => Assert.Single(shown, other => other.Texture == one.Texture && other.Pixels.Overlaps(one.Pixels)));
        }
        Assert.InRange(textures.Count, 1, 3);
    }

    [Fact]
    public void A_window_that_was_a_few_pixels_small_is_sharp_as_soon_as_it_grows()
    {
        var window = new NoWindow();
        Loop.Start(window);
        var painter = new Painter(new DrawList()) { ToScreen = Matrix3x2.Identity };
        var card = Theme.Sprite("card.blue");
        var before = Look();
        window.Size = Vector2.One;
        Assert.Equal(before, Look());
        window.Size = Screen.Size;
        Assert.Equal(before, Look());

        Box Look()
        {
            // Plays frames first, so that a new window size has had time to act on the painting.
            for (var frame = 0; frame < 20; frame++) Loop.Tick(1 / 60.0);
            return painter.Painted(card, new Vector2(200)).Pixels;
        }
    }
}
