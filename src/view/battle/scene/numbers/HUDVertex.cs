/*
 * Holds the corners, texture coordinates, colours and placement of one digit or sign, and hands
 * out used instances again through a static pool. HudNumberEntry sets sprite_id and calls
 * InitSprite, which reads size and atlas from the sprite's row and lets SlicedFill write the quad.
 * HudMesh then copies those fields into its buffers, and use_mesh and mesh_vertex_index remember
 * where the glyph sits there.
 */
using System.Numerics;
using Zanpari.Engine;
using Zanpari.Model;

namespace Zanpari.View;

/// <summary>One glyph of a floating number: a quad.</summary>
public sealed class HUDVertex
{
    private static readonly Queue<HUDVertex> _pool = [];
    private static readonly Color32 White = new(255, 255, 255, 255);

    /// <summary>Unique among the glyphs of its number.</summary>
    public int id;
    public HUDVertex? next;
    public Vector2 vec_rt_up, vec_rt_down, vec_lt_down, vec_lt_up;
    public Vector2 uv_rt_down, uv_rt_up, uv_lt_up, uv_lt_down;
    public Color32 color_rt_down, color_rt_up, color_lt_up, color_lt_down;
    public Vector3 world_pos;
    public Vector2 screen_pos;

    /// <summary>Its place in its number, and how far that has floated, in points of the view.</summary>
    public Vector2 offset, move;
    public float scale;
    public int sprite_id, atlas_id;
    public short width, height;
    public HudMesh? use_mesh;
    public int mesh_vertex_index;

    public static HUDVertex Fetch() => _pool.TryDequeue(out var vertex) ? vertex : new HUDVertex();

    /// <summary>
    /// Nothing is reset here or in Fetch, so a glyph comes back with the values of its last use.
    /// </summary>
    public void Dispose() => _pool.Enqueue(this);

    /// <summary>Sets the glyph up from the row of its sprite. A size of 0 takes the sprite's own.</summary>
    public void InitSprite(int n_width, int n_height)
    {
        atlas_id = -1;
        if (HudSpriteConfigCategory.Instance.Get(sprite_id) is not { } row) return;
        atlas_id = row.atlas;
        // Adding 0.5 before the cast rounds a positive size to the nearest whole: 23.6 becomes 24,
        // where the cast alone gives 23.
        width = (short)(n_width > 0 ? n_width : row.outter.width + 0.5f);
        height = (short)(n_height > 0 ? n_height : row.outter.height + 0.5f);

        var uv = new Box(row.outter.x, row.outter.y, row.outter.width, row.outter.height);
        // Only rectangles given in pixels are converted; those of other atlases are used as
        // texture coordinates unchanged.
        if (HudAtlasConfigCategory.Instance.Get(atlas_id) is { coordinates: (int)HudCoordinates.Pixels } atlas)
            uv = HudUtil.ConvertToTexCoords(uv, atlas.width, atlas.height);
        SlicedFill(width, height, 0, 0, uv.Min.X, uv.Min.Y, uv.Max.X, uv.Max.Y);
    }

    public void SlicedFill(int n_width, int n_height, float f_offset_x, float f_offset_y, float uv_l, float uv_t, float uv_r, float uv_b)
    {
        var (right, down) = (f_offset_x + n_width, f_offset_y + n_height);
        scale = 1;
        vec_lt_up = new Vector2(f_offset_x, f_offset_y);
        vec_rt_up = new Vector2(right, f_offset_y);
        vec_lt_down = new Vector2(f_offset_x, down);
        vec_rt_down = new Vector2(right, down);
        uv_lt_up = new(uv_l, uv_t);
        uv_rt_up = new(uv_r, uv_t);
        uv_lt_down = new(uv_l, uv_b);
        uv_rt_down = new(uv_r, uv_b);
        SetAlpha(White.A);
        use_mesh?.VertexDirty();
    }

    /// <summary>
    /// Does not mark the mesh, unlike SlicedFill, so a caller that changes only the alpha must also
    /// call VertexDirty for it to be drawn.
    /// </summary>
    public void SetAlpha(byte alpha) => color_rt_down = color_rt_up = color_lt_up = color_lt_down = White with { A = alpha };
}
