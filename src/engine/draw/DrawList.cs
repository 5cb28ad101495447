using System.Numerics;
using System.Runtime.InteropServices;

namespace Zanpari.Engine;

[StructLayout(LayoutKind.Sequential)]
public struct Vertex
{
    public static readonly Vector2 NoPicture = new(-9, -9);

    /// <summary>Pixels from the top left corner of the window.</summary>
    public Vector2 Position;

    /// <summary>0 to 1 over the texture, from its top left corner; <see cref="NoPicture"/> in a plain box.</summary>
    public Vector2 Uv;

    /// <summary><see cref="Color.Premultiplied"/></summary>
    public uint Color;

    /// <summary>What the material does to the colour: shares of grey, darkness, whiteness and glow.</summary>
    public uint Look;
}

/// <summary>One run of quads that a backend draws without changing anything in between.</summary>
public struct DrawCall
{
    public Texture? Texture;

    /// <summary>Pixels from the top left corner; nothing is drawn outside.</summary>
    public Box Clip;

    /// <summary>First vertex; four make a quad.</summary>
    public int First, Count;

    /// <summary>Only the colours of the vertices count: no picture and no material.</summary>
    public bool IsFlat;
}

/// <summary>Everything that one frame draws, in order. The arrays are kept from frame to frame.</summary>
public sealed class DrawList
{
    private Vertex[] _vertices = new Vertex[4096];
    private readonly List<DrawCall> _calls = [];
    private int _count;

    public Color Background;

    public ReadOnlySpan<Vertex> Vertices => _vertices.AsSpan(0, _count);
    public ReadOnlySpan<DrawCall> Calls => CollectionsMarshal.AsSpan(_calls);

    public void Clear()
    {
        _count = 0;
        _calls.Clear();
    }

    /// <summary>Room for some quads, to be filled by the caller: four vertices each, in order around the quad.</summary>
    public Span<Vertex> AddQuads(int quads, Texture? texture, Box clip, bool isFlat = false)
    {
        var count = quads * 4;
        if (_count + count > _vertices.Length) Array.Resize(ref _vertices, Math.Max(_vertices.Length * 2, _count + count));
        var calls = CollectionsMarshal.AsSpan(_calls);
        // Small plain boxes need no texture, so they go along with any.
        if (calls is [.., var last] && last.Clip == clip && last.IsFlat == isFlat
            && (texture == null || last.Texture == null || last.Texture == texture))
        {
            calls[^1].Texture ??= texture;
            calls[^1].Count += count;
        }
        else
            _calls.Add(new DrawCall { Texture = texture, Clip = clip, First = _count, Count = count, IsFlat = isFlat });
        _count += count;
        return _vertices.AsSpan(_count - count, count);
    }
}
