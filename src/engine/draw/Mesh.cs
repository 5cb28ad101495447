using System.Numerics;

namespace Zanpari.Engine;

/// <summary>A colour in four bytes, for what is written by the thousand.</summary>
public readonly record struct Color32(byte R, byte G, byte B, byte A);

/// <summary>
/// Triangles that code makes itself. Every corner is a point of the world, moved on the screen by an offset in view points, so that what
/// is made of them stays upright and keeps its size wherever it is.
/// </summary>
public sealed class Mesh
{
    private Vector3[] _positions = [];
    private Vector2[] _uvs = [], _offsets = [];
    private Color32[] _colors = [];
    private int[] _triangles = [];
    private int _length;

    /// <summary>
    /// Takes the place of all that was there before. The arrays are copied and may be used again. Texture coordinates count from the
    /// lower left corner.
    /// </summary>
    public void Set(ReadOnlySpan<Vector3> positions, ReadOnlySpan<Vector2> uvs, ReadOnlySpan<Vector2> offsets, ReadOnlySpan<Color32> colors,
        ReadOnlySpan<int> triangles)
    {
        Take(ref _positions, positions);
        Take(ref _uvs, uvs);
        Take(ref _offsets, offsets);
        Take(ref _colors, colors);
        Take(ref _triangles, triangles);
        _length = triangles.Length - triangles.Length % 3;
    }

    public void Clear() => _length = 0;

    private static void Take<T>(ref T[] own, ReadOnlySpan<T> given)
    {
        if (own.Length < given.Length) own = new T[given.Length];
        given.CopyTo(own);
    }

    /// <param name="painter">Set to the whole view.</param>
    /// <param name="world">How the world lies on the screen.</param>
    /// <param name="texture">Its colours are multiplied by those of the corners.</param>
    internal void Paint(Painter painter, in Projection world, Texture? texture)
    {
        for (var i = 0; i < _length; i += 3)
        {
            var (a, b, c) = (_triangles[i], _triangles[i + 1], _triangles[i + 2]);
            var d = c;
            // Most triangles are one half of a rectangle, followed by the other one.
            if (i + 5 < _length && _triangles[i + 3] == c && _triangles[i + 5] == a)
            {
                d = _triangles[i + 4];
                i += 3;
            }
            if (IsSame(a, b) && IsSame(b, c) && IsSame(c, d)) continue;
            var corners = painter.AddQuads(1, texture);
            corners[0] = Corner(a, world, texture, painter.Look);
            corners[1] = Corner(b, world, texture, painter.Look);
            corners[2] = Corner(c, world, texture, painter.Look);
            corners[3] = Corner(d, world, texture, painter.Look);
        }
    }

    private bool IsSame(int a, int b) => _positions[a] == _positions[b] && _offsets[a] == _offsets[b];

    private Vertex Corner(int i, in Projection world, Texture? texture, uint look)
    {
        var color = _colors[i];
        return new Vertex
        {
            Position = world[_positions[i]] + _offsets[i] * new Vector2(Screen.Scale, -Screen.Scale),
            Uv = texture == null ? Vertex.NoPicture : new Vector2(_uvs[i].X, 1 - _uvs[i].Y),
            Color = new Color(color.R / 255f, color.G / 255f, color.B / 255f, color.A / 255f).Premultiplied,
            Look = look,
        };
    }
}

/// <summary>Meshes that a camera draws after all else, one after the other: see <see cref="Camera.Attach"/>.</summary>
public sealed class CommandBuffer
{
    internal List<(Mesh Mesh, Material Material)> Draws { get; } = [];

    public int Count => Draws.Count;

    public void DrawMesh(Mesh mesh, Material material) => Draws.Add((mesh, material));
    public void Clear() => Draws.Clear();
}
