/*
 * Compares the engine's cost per frame with that of bare Raylib calls for the same moving sprites.
 * Run fills a scene with Wanderer nodes, ticks once so that the renderer's list holds the picture,
 * and then lets Time measure both ways by turns. Both sides move by the same Way struct from the
 * same seeds, so the difference lies in nodes, components and rendering.
 */
using System.Diagnostics;
using System.Numerics;
using Raylib_cs;
using Zanpari.Engine;

namespace Zanpari.Bench;

/// <summary>3,000 sprites that wander about, as nodes with components, against a plain loop that draws the same pictures.</summary>
public static class SpritesBench
{
    private const int Count = 3_000, Frames = 40, Runs = 15;
    private const float Size = 32;

    private static readonly Vector2 Edge = new(3.4f, 6.2f);

    public static void Run()
    {
        using var window = new Window("Zanpari");
        Loop.Start(window);
        new Node("camera").Add<Camera>();
        var picture = Pictures.Get("lady-beetle")!;
        var wanderers = new Wanderer[Count];
        for (var i = 0; i < Count; i++)
        {
            // The scale brings the picture to 32 wide whatever its own size: one of 64 gets 0.5.
            var node = new Node("sprite") { LocalScale = new Vector3(Size / picture.Size.X) };
            node.Add<SpriteRenderer>(renderer => renderer.Sprite = picture);
            wanderers[i] = node.Add<Wanderer>(wanderer => wanderer.Way = Way.Of(i));
        }
        // Texture reads what this frame leaves in the renderer's list, so it can't be called
        // earlier.
        Loop.Tick(1 / 60.0);

        // The two take turns, so that a busy machine slows both.
        var ours = new double[Runs];
        var plain = new double[Runs];
        var plainWays = Enumerable.Range(0, Count).Select(Way.Of).ToArray();
        var texture = Texture();
        for (var run = 0; run < Runs; run++)
        {
            ours[run] = Time(static () => Loop.Tick(1 / 60.0));
            plain[run] = Time(() => DrawPlainly(plainWays, texture));
        }
        // Each run is divided by its own neighbour before the median is taken, so a slow spell
        // that hits both cancels out.
        Console.WriteLine($"sprites_ratio: {Figures.Median(ours.Zip(plain, static (a, b) => a / b)):0.00} x");
        Console.WriteLine($"sprites_fps: {1000 / Figures.Median(ours):0} frames/s");
    }

    private static double Time(Action frame)
    {
        // One frame goes untimed, so that first-time work stays out of the figure.
        frame();
        var start = Stopwatch.GetTimestamp();
        for (var i = 0; i < Frames; i++) frame();
        return Stopwatch.GetElapsedTime(start).TotalMilliseconds / Frames;
    }

    /// <summary>The picture as the engine has painted it.</summary>
    private static (Texture2D Texture, Rectangle Part) Texture()
    {
        // Corners 3 and 1 of the first sprite lie opposite each other, which is enough to know its
        // part of the texture. Their coordinates are fractions, while Raylib wants pixels: from
        // 0.25 to 0.375 of a width of 1024 becomes x 256 and width 128.
        var corner = Renderer.List.Vertices[3].Uv;
        var opposite = Renderer.List.Vertices[1].Uv;
        var texture = Renderer.List.Calls[0].Texture!;
        var size = new Vector2(texture.Width, texture.Height);
        // This only describes the engine's texture to Raylib by its handle. Nothing is loaded
        // here, so there is nothing to unload.
        var plain = new Texture2D
        {
            Id = (uint)texture.Handle,
            Width = texture.Width,
            Height = texture.Height,
            Mipmaps = 1,
            Format = PixelFormat.UncompressedR8G8B8A8,
        };
        return (plain, new Rectangle(corner * size, (opposite - corner) * size));
    }

    private static void DrawPlainly(Way[] ways, (Texture2D Texture, Rectangle Part) picture)
    {
        Raylib.BeginDrawing();
        Raylib.ClearBackground(Raylib_cs.Color.Black);
        Raylib.BeginBlendMode(BlendMode.AlphaPremultiply);
        for (var i = 0; i < ways.Length; i++)
        {
            // Called on the array's element itself: a copy of the struct, as foreach gives, would
            // never move on.
            ways[i].Step(1 / 60f);
            // A unit is 100 pixels, y points up, and the middle is at (360, 640). The position
            // (3.4, 6.2) gives the centre (700, 20) and, less half the size, the corner (684, 4).
            var at = new Vector2(360 + ways[i].Position.X * 100, 640 - ways[i].Position.Y * 100) - new Vector2(Size / 2);
            Raylib.DrawTexturePro(picture.Texture, picture.Part, new Rectangle(at, Size, Size), Vector2.Zero, 0, Raylib_cs.Color.White);
        }
        Raylib.EndBlendMode();
        Raylib.EndDrawing();
    }

    private sealed class Wanderer : Component, IUpdate
    {
        /// <summary>
        /// A field, since Step changes the struct in place; a property would hand out a copy.
        /// </summary>
        public Way Way;

        public void Update()
        {
            // The full name is needed, because the outer class's method Time hides the engine's
            // class.
            Way.Step(Zanpari.Engine.Time.Delta);
            Node.LocalPosition = new Vector3(Way.Position, 0);
        }
    }

    /// <summary>To and fro between the edges of the view.</summary>
    private struct Way
    {
        public Vector2 Position, Speed;

        public static Way Of(int number)
        {
            // The number is the seed, so both sides get the same place and speed for the same
            // sprite.
            var random = new Random(number);
            return new Way
            {
                Position = Edge * new Vector2(random.NextSingle() * 2 - 1, random.NextSingle() * 2 - 1),
                Speed = new Vector2(random.NextSingle() * 2 - 1, random.NextSingle() * 2 - 1),
            };
        }

        public void Step(float seconds)
        {
            Position += Speed * seconds;
            // The sprite turns after it has crossed the edge and isn't put back; the next step, if
            // as long, brings it inside again.
            if (MathF.Abs(Position.X) > Edge.X) Speed.X = -Speed.X;
            if (MathF.Abs(Position.Y) > Edge.Y) Speed.Y = -Speed.Y;
        }
    }
}

public static class Figures
{
    public static double Median(IEnumerable<double> values)
    {
        // An odd count gives the true middle, 15 values the eighth; an even one gives the upper of
        // the two, 4 values the third. An empty sequence throws.
        var sorted = values.Order().ToArray();
        return sorted[sorted.Length / 2];
    }
}
