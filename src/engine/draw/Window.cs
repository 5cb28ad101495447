/*
 * Opens the native window through Raylib, turns what the system reports into an InputState, and
 * draws a DrawList with OpenGL through Rlgl. The constructor opens the window hidden, fits it to
 * the monitor, shows it, and then makes the shaders, vertex array and index buffer that every
 * frame uses again. Read polls the system and fills in mouse, wheel and keys. Draw uploads the
 * vertices, issues the calls in their order, writes a picture if ShotFile is set, and swaps the
 * buffers. Textures and drawing need the OpenGL context, which lasts from the constructor to
 * Dispose.
 */
using System.Numerics;
using Raylib_cs;
using SkiaSharp;

namespace Zanpari.Engine;

/// <summary>The message is for whoever has started the game.</summary>
public sealed class NoDisplayException() : Exception("No window could be opened: is there a display, and OpenGL 3.3?");

/// <summary>The native window: what the player sees and touches.</summary>
public sealed unsafe class Window : IBackend, IDisposable
{
    /// <summary>What a 16-bit index can reach; more vertices are drawn in several batches.</summary>
    private const int TurnLength = 65536;

    private const int Float = 0x1406, UnsignedByte = 0x1401, Linear = 0x2601, Clamp = 0x812F;

    /// <summary>
    /// Positions come in pixels from the top left and leave in OpenGL's range from -1 to 1 with y
    /// upwards. In a window of 800 by 600, (400, 150) becomes (0, 0.5). Both programs use this
    /// shader; the flat one just doesn't read "at" and "effect".
    /// </summary>
    private const string VertexShader = """
        #version 330
        uniform vec2 size;
        layout(location = 0) in vec2 position;
        layout(location = 1) in vec2 uv;
        layout(location = 2) in vec4 tint;
        layout(location = 3) in vec4 look;
        out vec2 at;
        out vec4 color;
        flat out vec4 effect;

        void main()
        {
            at = uv;
            color = tint;
            effect = look;
            gl_Position = vec4(position.x / size.x * 2.0 - 1.0, 1.0 - position.y / size.y * 2.0, 0.0, 1.0);
        }
        """;

    // All colours are premultiplied, so a glow is simply one that covers nothing.
    private const string FragmentShader = """
        #version 330
        uniform sampler2D picture;
        in vec2 at;
        in vec4 color;
        flat in vec4 effect;
        out vec4 result;

        void main()
        {
            vec4 ink = at.x < -1.0 ? vec4(1.0) : texture(picture, at);
            vec4 c = ink * color;
            if (effect != vec4(0.0))
            {
                c.rgb = mix(c.rgb, vec3(dot(c.rgb, vec3(0.299, 0.587, 0.114))), effect.x);
                c.rgb = mix(c.rgb, vec3(0.0), effect.y);
                c.rgb = mix(c.rgb, color.rgb * ink.a, effect.z);
                c.a *= 1.0 - effect.w;
            }
            result = c;
        }
        """;

    // Where the processor has to draw, sampling a texture is most of a pixel's cost, and it is paid on both sides of a branch.
    private const string FlatShader = """
        #version 330
        in vec4 color;
        out vec4 result;

        void main()
        {
            result = color;
        }
        """;

    /// <summary>
    /// Only keys listed here become key strokes. Both Enter keys give the same one.
    /// </summary>
    private static readonly (KeyboardKey Code, Key Key)[] Keys =
    [
        (KeyboardKey.Enter, Key.Enter), (KeyboardKey.KpEnter, Key.Enter), (KeyboardKey.Escape, Key.Escape),
        (KeyboardKey.Backspace, Key.Backspace), (KeyboardKey.Delete, Key.Delete), (KeyboardKey.Left, Key.Left),
        (KeyboardKey.Right, Key.Right), (KeyboardKey.Up, Key.Up), (KeyboardKey.Down, Key.Down), (KeyboardKey.Home, Key.Home),
        (KeyboardKey.End, Key.End), (KeyboardKey.Tab, Key.Tab), (KeyboardKey.A, Key.A), (KeyboardKey.C, Key.C),
        (KeyboardKey.V, Key.V), (KeyboardKey.X, Key.X), (KeyboardKey.R, Key.R),
    ];

    private readonly Speaker _speaker;
    private readonly XEvents _events = new();
    /// <summary>
    /// Null on Linux, where XMouse listens instead.
    /// </summary>
    private readonly ShortClicks? _clicks;
    private readonly (uint Id, int SizeUniform) _shader, _flatShader;
    private readonly uint _vertexArray;
    private uint _buffer;
    /// <summary>
    /// Counted in vertices, not bytes. It is 0 until the first Upload, which therefore makes the
    /// buffer.
    /// </summary>
    private int _capacity;

    /// <summary>Opens in the view's own size, enlarged as the desktop is, or as large as the screen allows.</summary>
    /// <exception cref="NoDisplayException"/>
    public Window(string title)
    {
        // The library would crash.
        if (OperatingSystem.IsLinux() && !XEvents.HasDisplay()) throw new NoDisplayException();
        Raylib.SetTraceLogLevel(TraceLogLevel.Error);
        _speaker = new Speaker();
        var flags = ConfigFlags.ResizableWindow | ConfigFlags.HiddenWindow | ConfigFlags.AlwaysRunWindow;
        // Only a Mac counts windows in points. Elsewhere the library would count the mouse in a scale that is wrong after a resize.
        if (OperatingSystem.IsMacOS()) flags |= ConfigFlags.HighDpiWindow;
        // InitWindow reads the flags, so they must be set before Open runs.
        Raylib.SetConfigFlags(flags);
        // On Linux the opening is handed over as a callback. The check below serves both ways.
        if (OperatingSystem.IsLinux()) XKeyboard.HideInputMethod(Open);
        else Open();
        if (!Raylib.IsWindowReady()) throw new NoDisplayException();
        _events.WatchWindow();
        if (OperatingSystem.IsWindows()) WindowsText.Listen();
        if (OperatingSystem.IsLinux()) XMouse.Listen();
        else _clicks = new ShortClicks();
        // Raylib closes on Escape by default, but here Escape is a key for the game.
        Raylib.SetExitKey(KeyboardKey.Null);
        FitMonitor();
        // Shown only now, so that the player doesn't see it change size and place.
        Raylib.ClearWindowState(ConfigFlags.HiddenWindow);

        _shader = LoadShader(FragmentShader);
        _flatShader = LoadShader(FlatShader);
        _vertexArray = Rlgl.LoadVertexArray();
        Rlgl.EnableVertexArray(_vertexArray);
        // The vertex array remembers which index buffer is bound while it is enabled, so the
        // indices must be loaded between these two calls.
        LoadIndices();
        Rlgl.DisableVertexArray();
        // What is drawn later covers what was drawn earlier, so depth plays no part. A flipped
        // sprite turns its triangles the other way round, and culling would drop it.
        Rlgl.DisableDepthTest();
        Rlgl.DisableBackfaceCulling();

        void Open() => Raylib.InitWindow((int)Screen.Width, (int)Screen.Height, title);
    }

    /// <summary>
    /// At least 1 each way, because the vertex shader divides by it.
    /// </summary>
    public Vector2 Size => new(Math.Max(1, Raylib.GetRenderWidth()), Math.Max(1, Raylib.GetRenderHeight()));

    /// <summary>Pixels for each unit in which the system counts windows, monitors and the mouse.</summary>
    private static Vector2 PixelsPerUnit => OperatingSystem.IsMacOS() ? Raylib.GetWindowScaleDPI() : Vector2.One;

    public bool CloseAsked => Raylib.WindowShouldClose();
    public bool Focused => Raylib.IsWindowFocused();
    public bool Minimized => Raylib.IsWindowMinimized();
    /// <summary>
    /// While a shot is waiting, the window counts as seen even if it is minimized. TakeShot clears
    /// ShotFile, and then the true state shows again.
    /// </summary>
    public bool Hidden => ShotFile == null && (Minimized || _events.IsWindowGone);

    public ISpeaker Speaker => _speaker;

    /// <summary>The next frame is written to this file as a picture.</summary>
    public string? ShotFile { get; set; }

    public string Clipboard
    {
        // There is none while the clipboard is empty or holds a picture.
        get => Raylib.GetClipboardText_() ?? "";
        set => Raylib.SetClipboardText(value);
    }

    public void Read(InputState input)
    {
        // Everything Raylib is asked below answers from the state that this call brings up to
        // date, so it has to come first.
        Raylib.PollInputEvents();
        if (!XMouse.ShowChange(input)) ReadMouse(input);
        input.Wheel = XMouse.Listens ? XMouse.TakeWheel() : Raylib.GetMouseWheelMoveV();
        _events.Read(input);
        // Must be set before ReadKeys, which copies it into each stroke.
        input.Shift = Raylib.IsKeyDown(KeyboardKey.LeftShift) || Raylib.IsKeyDown(KeyboardKey.RightShift);
        // Where the X keyboard works it replaces ReadKeys. It is told where the caret is, or null
        // when the window has no focus or nothing is being typed into.
        if (_events.Keyboard is { Works: true } keyboard) keyboard.Follow(Focused && input.Caret is { } at ? Screen.ToWindow(at) : null);
        else ReadKeys(input);
    }

    private void ReadMouse(InputState input)
    {
        // From window units to pixels, then to the view's own coordinates. On a Mac with two
        // pixels to a point, (100, 50) is pixel (200, 100).
        input.Mouse = Screen.FromWindow(Raylib.GetMousePosition() * PixelsPerUnit);
        input.Buttons[0] = Raylib.IsMouseButtonDown(MouseButton.Left);
        input.Buttons[1] = Raylib.IsMouseButtonDown(MouseButton.Right);
        input.Buttons[2] = Raylib.IsMouseButtonDown(MouseButton.Middle);
        // A press on the title that enlarges the window can leave the pointer over the game.
        _clicks?.Add(input.Buttons, over: Raylib.IsCursorOnScreen() && !Raylib.IsWindowResized());
    }

    /// <summary>The library doesn't tell whether a key or a letter came first.</summary>
    private static void ReadKeys(InputState input)
    {
        if (OperatingSystem.IsWindows())
        {
            if (WindowsText.Take() is { Length: > 0 } text) input.Strokes.Add(new Stroke(text));
        }
        else
        {
            // The queue gives 0 once it is empty. TryCreate turns away numbers that are no
            // character by themselves, such as half of a surrogate pair.
            for (var typed = Raylib.GetCharPressed(); typed != 0; typed = Raylib.GetCharPressed())
                if (System.Text.Rune.TryCreate(typed, out var rune))
                    input.Strokes.Add(new Stroke(rune.ToString()));
        }
        var control = Raylib.IsKeyDown(KeyboardKey.LeftControl) || Raylib.IsKeyDown(KeyboardKey.RightControl);
        // On a Mac the Command key copies and pastes.
        if (OperatingSystem.IsMacOS()) control |= Raylib.IsKeyDown(KeyboardKey.LeftSuper) || Raylib.IsKeyDown(KeyboardKey.RightSuper);
        // One that is up again within the frame was pressed too.
        for (var code = Raylib.GetKeyPressed(); code != 0; code = Raylib.GetKeyPressed())
            foreach (var (pressed, key) in Keys)
                if (pressed == (KeyboardKey)code)
                    input.Strokes.Add(new Stroke(key, input.Shift, control));
        // Raylib's queue holds first presses only, so each key has to be asked whether it repeats
        // while held.
        foreach (var (code, key) in Keys)
            if (Raylib.IsKeyPressedRepeat(code))
                input.Strokes.Add(new Stroke(key, input.Shift, control));
        // Comes last because it is given the list with all of this frame's strokes in it.
        if (OperatingSystem.IsMacOS()) MacComposition.TakeKeys(input.Strokes);
    }

    public int CreateTexture(int width, int height)
    {
        // Null only reserves the memory; the pixels follow through UpdateTexture. There is a
        // single mipmap level, so the filter for shrinking must be one that needs no others.
        var texture = Rlgl.LoadTexture(null, width, height, PixelFormat.UncompressedR8G8B8A8, 1);
        Rlgl.TextureParameters(texture, 0x2800, Linear);
        Rlgl.TextureParameters(texture, 0x2801, Linear);
        // Without clamping, smoothing at one edge would mix in colour from the opposite edge.
        Rlgl.TextureParameters(texture, 0x2802, Clamp);
        Rlgl.TextureParameters(texture, 0x2803, Clamp);
        return (int)texture;
    }

    /// <summary>
    /// The span must hold width × height × 4 bytes, since only its address is passed on: 8192 for a
    /// part of 64 by 32.
    /// </summary>
    public void UpdateTexture(int texture, int x, int y, int width, int height, ReadOnlySpan<byte> pixels)
    {
        fixed (byte* first = pixels)
            Rlgl.UpdateTexture((uint)texture, x, y, width, height, PixelFormat.UncompressedR8G8B8A8, first);
    }

    public void FreeTexture(int texture) => Rlgl.UnloadTexture((uint)texture);

    public void Draw(DrawList list)
    {
        var size = Size;
        // Alpha is set to 1 first, so that premultiplying leaves the colour as it is. Red is in
        // the lowest byte: 0xFF332211 clears to red 0x11, green 0x22, blue 0x33.
        var back = (list.Background with { A = 1 }).Premultiplied;
        Rlgl.ClearColor((byte)back, (byte)(back >> 8), (byte)(back >> 16), 255);
        // Clearing heeds the scissor rectangle, and one left on would keep the rest of the old
        // picture.
        Rlgl.DisableScissorTest();
        Rlgl.ClearScreenBuffers();
        if (list.Vertices.Length > 0)
        {
            // First, for a new mode also draws, and unbinds, whatever the library has in hand.
            Rlgl.SetBlendMode(BlendMode.AlphaPremultiply);
            // Enabled before Upload, because PointAt stores the layout of the vertices in
            // whichever vertex array is bound.
            Rlgl.EnableVertexArray(_vertexArray);
            Upload(list.Vertices);
            Rlgl.ActiveTextureSlot(0);
            Rlgl.EnableScissorTest();
            // Upload ends with PointAt(0), which is what this 0 stands for.
            var turn = 0;
            // No program has the number 0, so the first call always sets its shader.
            var inUse = 0u;
            foreach (ref readonly var call in list.Calls)
            {
                var (shader, sizeUniform) = call.IsFlat ? _flatShader : _shader;
                if (shader != inUse)
                {
                    inUse = shader;
                    Rlgl.EnableShader(shader);
                    // A uniform belongs to its program, so the size is sent again after every
                    // switch.
                    Rlgl.SetUniform(sizeUniform, &size, (int)ShaderUniformDataType.Vec2, 1);
                }
                Draw(call, size, ref turn);
            }
            Rlgl.DisableScissorTest();
            Rlgl.DisableShader();
            Rlgl.DisableVertexArray();
        }
        // Must come before the swap, after which the contents of the back buffer are undefined.
        TakeShot();
        Raylib.SwapScreenBuffer();
    }

    private static (uint Id, int SizeUniform) LoadShader(string fragmentCode)
    {
        using var vertex = new Utf8Buffer(VertexShader);
        using var fragment = new Utf8Buffer(fragmentCode);
        using var size = new Utf8Buffer("size");
        var id = Rlgl.LoadShaderCode(vertex.AsPointer(), fragment.AsPointer());
        return (id, Rlgl.GetLocationUniform(id, size.AsPointer()));
    }

    /// <summary>
    /// "turn" is the batch that the vertex attributes point at. It is handed on from call to call,
    /// so that they are moved only when a call needs another batch.
    /// </summary>
    private static void Draw(in DrawCall call, Vector2 size, ref int turn)
    {
        var (min, max) = (Vector2.Max(call.Clip.Min, Vector2.Zero), Vector2.Min(call.Clip.Max, size));
        var left = (int)MathF.Round(min.X);
        // The clip counts from the top, OpenGL from the bottom. In a window 600 high, a clip from
        // 100 to 250 has its bottom at 350 and a height of 150. Edges are rounded rather than
        // sizes, so that neighbours meet without a gap.
        var bottom = (int)MathF.Round(size.Y - max.Y);
        var (width, height) = ((int)MathF.Round(max.X) - left, (int)MathF.Round(size.Y - min.Y) - bottom);
        // A clip that is empty or wholly outside the window ends here.
        if (width <= 0 || height <= 0) return;
        Rlgl.Scissor(left, bottom, width, height);
        Rlgl.EnableTexture(call.Texture == null ? Rlgl.GetTextureIdDefault() : (uint)call.Texture.Handle);
        // First and Count must be multiples of 4, whole quads; as TurnLength is one too, no quad
        // is split. With First 65532 and Count 8, one quad is drawn from index 98298 of batch 0
        // and the other from index 0 of batch 1.
        for (int first = call.First, end = call.First + call.Count; first < end;)
        {
            if (first / TurnLength != turn)
            {
                turn = first / TurnLength;
                PointAt(turn);
            }
            var count = Math.Min(end, (turn + 1) * TurnLength) - first;
            Rlgl.DrawVertexArrayElements(first % TurnLength / 4 * 6, count / 4 * 6, null);
            first += count;
        }
    }

    private void Upload(ReadOnlySpan<Vertex> vertices)
    {
        fixed (Vertex* first = vertices)
        {
            if (vertices.Length > _capacity)
            {
                if (_buffer != 0) Rlgl.UnloadVertexBuffer(_buffer);
                // Grows to a power of two and never shrinks: 20000 vertices make room for 32768.
                _capacity = (int)BitOperations.RoundUpToPowerOf2((uint)Math.Max(vertices.Length, 16384));
                _buffer = Rlgl.LoadVertexBuffer(null, _capacity * sizeof(Vertex), true);
            }
            Rlgl.EnableVertexBuffer(_buffer);
            Rlgl.UpdateVertexBuffer(_buffer, first, vertices.Length * sizeof(Vertex), 0);
        }
        // Needed every frame: the buffer may be new, or the last frame may have ended in a later
        // batch.
        PointAt(0);
    }

    /// <summary>Makes index 0 mean the first vertex of a batch.</summary>
    private static void PointAt(int turn)
    {
        var first = turn * TurnLength * sizeof(Vertex);
        // Numbers, types and offsets must match the shader's locations and the fields of Vertex.
        // "True" turns bytes from 0 to 255 into 0 to 1.
        Rlgl.SetVertexAttribute(0, 2, Float, false, sizeof(Vertex), first);
        Rlgl.SetVertexAttribute(1, 2, Float, false, sizeof(Vertex), first + 8);
        Rlgl.SetVertexAttribute(2, 4, UnsignedByte, true, sizeof(Vertex), first + 16);
        Rlgl.SetVertexAttribute(3, 4, UnsignedByte, true, sizeof(Vertex), first + 20);
        for (var i = 0u; i < 4; i++) Rlgl.EnableVertexAttribute(i);
    }

    // Two triangles for every quad, the same for every frame.
    private static void LoadIndices()
    {
        var indices = new ushort[TurnLength / 4 * 6];
        for (int i = 0, vertex = 0; i < indices.Length; i += 6, vertex += 4)
        {
            // The first quad gives 0 1 2 and 0 2 3, so its corners must be written in order around
            // its edge. The last index is 65535, the most a ushort holds.
            indices[i] = indices[i + 3] = (ushort)vertex;
            indices[i + 1] = (ushort)(vertex + 1);
            indices[i + 2] = indices[i + 4] = (ushort)(vertex + 2);
            indices[i + 5] = (ushort)(vertex + 3);
        }
        fixed (ushort* first = indices) Rlgl.LoadVertexBufferElement(first, indices.Length * sizeof(ushort), false);
    }

    private static void FitMonitor()
    {
        var monitor = Raylib.GetCurrentMonitor();
        var space = new Vector2(Raylib.GetMonitorWidth(monitor), Raylib.GetMonitorHeight(monitor));
        var enlarged = Raylib.GetWindowScaleDPI().Y / PixelsPerUnit.Y;
        // Room for a task bar and the window's own title.
        var scale = Math.Min(enlarged, Math.Min(space.X / Screen.Width, (space.Y - 100 * enlarged) / Screen.Height));
        // At 1 the window already has its size. Zero or less comes from a monitor that is unknown
        // or too low, and the window stays as it was opened.
        if (scale is 1 or <= 0) return;
        var size = Screen.Size * scale;
        // Monitors share one coordinate space, so the centre is counted from this one's corner.
        var corner = Raylib.GetMonitorPosition(monitor) + (space - size) / 2;
        Raylib.SetWindowSize((int)size.X, (int)size.Y);
        Raylib.SetWindowPosition((int)corner.X, (int)corner.Y);
    }

    private void TakeShot()
    {
        if (ShotFile == null) return;
        var (width, height) = ((int)Size.X, (int)Size.Y);
        var pixels = Rlgl.ReadScreenPixels(width, height);
        try
        {
            // The library would write it too, but on Windows not to every name.
            using var file = File.Create(ShotFile);
            using var picture = new SKPixmap(new SKImageInfo(width, height, SKColorType.Rgba8888, SKAlphaType.Opaque), (nint)pixels);
            picture.Encode(file, SKEncodedImageFormat.Png, 100);
        }
        catch (Exception error) when (error is IOException or UnauthorizedAccessException)
        {
            // Whoever has asked for the picture finds none.
        }
        // Raylib allocated the pixels, so Raylib has to free them. A failed write gets here too,
        // and clearing ShotFile keeps the next frame from trying again.
        Raylib.MemFree(pixels);
        ShotFile = null;
    }

    public void Dispose()
    {
        _events.Dispose();
        // Ends the OpenGL context too, and with it the shaders and buffers.
        Raylib.CloseWindow();
        _speaker.Dispose();
    }
}
