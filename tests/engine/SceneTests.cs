/*
 * Draws sprites, masks, meshes, particles and effects through a camera, and checks pixels, hits or
 * vertices; curves and turns are checked by their numbers alone. The constructor starts the loop
 * on a picture of 720 by 1280 and adds the camera, and nothing is drawn until Frame or Play lets
 * the loop run. A world position lands at 360 + 100x across and 640 - 100y down, so (2, 3) is the
 * pixel (560, 340).
 */
using System.Numerics;
using System.Text.Json;
using Xunit;
using static Zanpari.Engine.Tests.Frames;

namespace Zanpari.Engine.Tests;

/// <summary>What battles are drawn with, seen as pictures: 100 pixels are one world unit, the camera looks at the middle.</summary>
public sealed class SceneTests
{
    /// <summary>
    /// What a pixel reads as when nothing was drawn over the cleared background.
    /// </summary>
    private const uint Nothing = 0;

    private readonly PictureBackend _picture = new(720, 1280);
    private readonly Camera _camera;

    public SceneTests()
    {
        Loop.Start(_picture);
        _camera = new Node("camera").Add<Camera>();
    }

    [Fact]
    public void A_mask_hides_the_sprites_that_heed_it()
    {
        var sprite = AddSprite(Vector3.Zero);
        new Node("mask") { SizeDelta = new Vector2(1, 1) }.Add<SpriteMask>();
        Frame();
        // The mask is already there, but a sprite ignores it until its MaskInteraction is set.
        Assert.NotEqual(Nothing, _picture[360, 640]);

        sprite.MaskInteraction = SpriteMaskInteraction.VisibleOutsideMask;
        Frame();
        Assert.Equal(Nothing, _picture[360, 640]);
        // The sprite covers 260 to 460 across and 540 to 740 down, the mask 310 to 410 and 590 to
        // 690. These four lie on the sprite, just beyond each side of the mask.
        foreach (var (x, y) in new[] { (300, 640), (420, 640), (360, 580), (360, 700) }) Assert.NotEqual(Nothing, _picture[x, y]);
    }

    [Fact]
    public void Fingers_go_through_the_scene_to_the_controls_in_it()
    {
        var map = new Node("map") { Position = new Vector3(1, 0, 0) };
        var canvas = new Node("canvas", map) { LocalScale = new Vector3(Canvas.Unit) };
        canvas.Add<Canvas>();
        var bubble = new Node("bubble", canvas) { SizeDelta = new Vector2(50, 50) };
        bubble.Add<ColorBox>();
        var sprite = AddSprite(map.Position);
        sprite.Node.SizeDelta = new Vector2(2, 2);
        // The map at x = 1 puts the bubble around the pixel 460. At 400 the finger is beside it
        // but on the sprite, which spans 360 to 560 and catches nothing.
        Assert.Equal(bubble, HitTest.Top(new Vector2(460, 640)));
        Assert.Null(HitTest.Top(new Vector2(400, 640)));
    }

    [Fact]
    public void A_cameras_meshes_stand_upright_at_their_place_in_the_world_above_all_else()
    {
        AddSprite(new Vector3(1, 0, 0));
        // All four vertices share one place; the third argument of Set spreads them on the screen,
        // 10 to each side and 20 up and down. Hence 18 above and below the middle is red, and 15
        // beside it is not.
        Vector3[] place = [new(1, 0, 0), new(1, 0, 0), new(1, 0, 0), new(1, 0, 0)];
        Vector2[] corners = [new(10, 20), new(10, -20), new(-10, -20), new(-10, 20)];
        Color32[] red = [new(255, 0, 0, 255), new(255, 0, 0, 255), new(255, 0, 0, 255), new(255, 0, 0, 255)];
        var mesh = new Mesh();
        mesh.Set(place, corners, corners, red, [0, 1, 2, 2, 3, 0]);
        var buffer = new CommandBuffer();
        buffer.DrawMesh(mesh, new Material());
        _camera.Attach(buffer);
        Frame();
        Assert.Equal((0xffff0000, 0xffff0000), (_picture[460, 622], _picture[460, 658]));
        Assert.NotEqual(0xffff0000, _picture[475, 640]);

        // Rectangles without an area are what a shrunken mesh is filled up with.
        mesh.Set(place, corners, new Vector2[4], red, [0, 1, 2, 2, 3, 0]);
        Frame();
        Assert.NotEqual(0xffff0000, _picture[460, 640]);
    }

    [Fact]
    public void Particles_end_at_their_target_and_begin_anew_when_shown()
    {
        var target = new Node("target") { Position = new Vector3(2, 3, 0) };
        var particles = new Node("coins").Add<Particles>(particles => (particles.Spray, particles.Target) = (Sprays.Get("coins"), target));
        Play(0.88);
        // Vertices is a span, which a query cannot take, so it is copied first.
        var ends = Renderer.List.Vertices.ToArray().Select(vertex => vertex.Position).ToList();
        Assert.NotEmpty(ends);
        Assert.Contains(ends, end => Vector2.Distance(end, new Vector2(560, 340)) < 60);

        Play(1);
        Assert.True(Renderer.List.Vertices.IsEmpty);
        // The particles have run out by now; switching the node off and on makes them start from
        // the beginning.
        particles.Node.Active = false;
        particles.Node.Active = true;
        Play(0.05);
        Assert.False(Renderer.List.Vertices.IsEmpty);
    }

    [Fact]
    public void An_effect_takes_no_touches_and_tells_its_end()
    {
        var ended = 0;
        var ground = new Node("ground", Canvas.Create("page", 10).Node) { SizeDelta = new Vector2(400, 400) };
        ground.Add<ColorBox>();
        var file = UIFiles.Read("Hit", """<Effect seconds="0.5"><Image style="light" size="200"/><Particles style="sparks"/></Effect>""");
        file.Copy(ground).Get<SpritePlayer>()!.On("Finish", () => ended++);
        Play(0.45);
        // At 0.45 seconds the effect still runs, and the finger goes through its light to the
        // ground. At 0.65 it is past its 0.5 and must have told its end exactly once.
        Assert.Equal((ground, 0), (HitTest.Top(new Vector2(360, 640)), ended));
        Play(0.2);
        Assert.Equal(1, ended);
    }

    /// <summary>
    /// The points are (0, 2) and (1, 4). Halfway lies 3; before the first and after the last the
    /// value stays at 2 and 4 instead of running on.
    /// </summary>
    [Theory]
    [InlineData(-1, 2)]
    [InlineData(0.5f, 3)]
    [InlineData(1.2f, 4)]
    public void A_curve_holds_its_ends(float time, float value) =>
        Assert.Equal(value, JsonSerializer.Deserialize<Curve>("[[0, 2], [1, 4]]")!.At(time));

    [Fact]
    public void Looking_along_a_direction_keeps_up_as_upright_as_it_can_be()
    {
        var turn = Turns.Look(new Vector3(0, 3, 4), Vector3.UnitY);
        // (0, 3, 4) has the length 5, so forward becomes (0, 0.6, 0.8). Up has to be square to it
        // and leans back to (0, 0.8, -0.6).
        Assert.True(Vector3.Distance(new Vector3(0, 0.6f, 0.8f), Vector3.Transform(Vector3.UnitZ, turn)) < 1e-5f);
        Assert.True(Vector3.Distance(new Vector3(0, 0.8f, -0.6f), Vector3.Transform(Vector3.UnitY, turn)) < 1e-5f);
        // Looking straight along up leaves no way to tell which side is up, so the answer is no
        // turn at all.
        Assert.Equal(Quaternion.Identity, Turns.Look(Vector3.UnitY, Vector3.UnitY));
    }

    private static SpriteRenderer AddSprite(Vector3 at) => new Node("sprite") { Position = at }.Add<SpriteRenderer>(
        sprite => (sprite.Sprite, sprite.Size) = (Theme.Sprite("tile.own"), new Vector2(2, 2)));

    private static void Frame() => Loop.Tick(1 / 60.0);
}
