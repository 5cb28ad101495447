/*
 * Collects the glyphs that share an atlas and turns them into one engine mesh with its material.
 * Pushing, erasing or changing a glyph only sets the dirty flag; UpdateLogic later closes the gaps
 * and rebuilds the buffers once, however many changes came before. HudNumberSystem picks the mesh
 * by atlas id and retires it when an update leaves it without glyphs. Dispose returns the object
 * to a static pool with its lists kept.
 */
using System.Numerics;
using Zanpari.Engine;
using Zanpari.Framework;

namespace Zanpari.View;

/// <summary>All glyphs of one atlas, drawn in one go.</summary>
public sealed class HudMesh
{
    public const float camera_scale_x = 0.8f, camera_scale_y = 0.8f, number_scale = 1.2f;

    private static readonly Queue<HudMesh> _pool = [];

    public Mesh? mesh;
    public Material? mat;
    public readonly BetterList<Vector3> verts = new();
    public readonly BetterList<Vector2> offset = new(), uvs = new();
    public readonly BetterList<Color32> colors = new();
    public readonly BetterList<int> indices = new();

    /// <summary>An erased glyph leaves its slot empty until the next update.</summary>
    public readonly BetterList<HUDVertex?> sprite_vertex = new();
    public int old_sprite_numb, atlas_id;
    public bool query_texture, dirty, have_null_vertex;

    public static HudMesh Fetch() => _pool.TryDequeue(out var mesh) ? mesh : new HudMesh();

    public void SetAtlasID(int atlas_id)
    {
        // A change of atlas clears the loaded flag, since QueryTexture returns early while it is
        // set and the old texture would stay.
        if (atlas_id != 0 && atlas_id != this.atlas_id) _ReleaseTexture();
        this.atlas_id = atlas_id;
        mat ??= new Material(HudNumberComponent.Instance?.shader);
        QueryTexture();
    }

    public void QueryTexture()
    {
        if (query_texture || atlas_id == 0) return;
        query_texture = true;
        _LoadHudAtlas();
    }

    public void PushHUDVertex(HUDVertex v)
    {
        v.mesh_vertex_index = sprite_vertex.size;
        sprite_vertex.Add(v);
        dirty = true;
    }

    public void EraseHUDVertex(HUDVertex v)
    {
        // The remembered index finds the slot at once; if it is out of date, the list is searched.
        // A glyph that is not here leaves the mesh clean, so no rebuild follows.
        if (v.mesh_vertex_index < sprite_vertex.size && sprite_vertex[v.mesh_vertex_index] == v) sprite_vertex[v.mesh_vertex_index] = null;
        else if (!sprite_vertex.SetItemNull(v)) return;
        dirty = have_null_vertex = true;
    }

    public void CleanAllVertex()
    {
        FastClearVertex();
        _ReleaseTexture();
    }

    public void FastClearVertex()
    {
        // The glyphs themselves are not told and keep their use_mesh; erasing one afterwards finds
        // no slot and does nothing.
        dirty = true;
        have_null_vertex = false;
        sprite_vertex.Clear();
    }

    public void VertexDirty() => dirty = true;

    public bool IsDirty() => dirty;

    public void UpdateLogic()
    {
        if (!dirty) return;
        // Must come before _UpdateMesh, because _FillVertex reads each slot as a glyph and would
        // fail on an empty one.
        if (have_null_vertex) sprite_vertex.ClearNullItem();
        dirty = have_null_vertex = false;
        _UpdateMesh();
        old_sprite_numb = sprite_vertex.size;
    }

    public void Dispose()
    {
        CleanAllVertex();
        mesh = null;
        mat = null;
        old_sprite_numb = 0;
        _pool.Enqueue(this);
    }

    private void _LoadHudAtlas() => mat!.Texture = HudNumberComponent.Instance?.GetAtlasByID(atlas_id);

    private void _ReleaseTexture() => query_texture = false;

    // The lists never shrink. The engine takes any part of them, so what lies behind the live glyphs is simply left out.
    private void _UpdateMesh()
    {
        _FillVertex();
        var count = verts.size;
        _AdjustIndexs(count);
        (mesh ??= new Mesh()).Set(
            verts.buffer.AsSpan(0, count), uvs.buffer.AsSpan(0, count), offset.buffer.AsSpan(0, count), colors.buffer.AsSpan(0, count),
            indices.buffer.AsSpan(0, count / 4 * 6));
    }

    private void _FillVertex()
    {
        _PrepareWrite(4 * sprite_vertex.size);
        for (var i = 0; i < sprite_vertex.size; i++)
        {
            var v = sprite_vertex[i]!;
            // Closing gaps moves glyphs forward, so their index is written anew for the next
            // erase.
            v.mesh_vertex_index = i;
            AddCorner(v, v.vec_rt_up, v.uv_rt_up, v.color_rt_up);
            AddCorner(v, v.vec_rt_down, v.uv_rt_down, v.color_rt_down);
            AddCorner(v, v.vec_lt_down, v.uv_lt_down, v.color_lt_down);
            AddCorner(v, v.vec_lt_up, v.uv_lt_up, v.color_lt_up);
        }
    }

    private void AddCorner(HUDVertex v, Vector2 corner, Vector2 uv, Color32 color)
    {
        verts.Add(v.world_pos);
        // Scale applies to the corner and the place in the number, but not to the movement. With
        // scale 1, corner x 20, offset x 30 and move x 5, the result is 5 + 0.8 * 50 = 45.
        offset.Add(v.move + new Vector2(camera_scale_x, camera_scale_y) * v.scale * (corner + v.offset));
        uvs.Add(uv);
        colors.Add(color);
    }

    private void _PrepareWrite(int nVertexNumb)
    {
        verts.CleanPreWrite(nVertexNumb);
        offset.CleanPreWrite(nVertexNumb);
        uvs.CleanPreWrite(nVertexNumb);
        colors.CleanPreWrite(nVertexNumb);
    }

    private void _AdjustIndexs(int nVertexCount)
    {
        // Indices depend only on a glyph's position, so existing ones stay valid and only missing
        // ones are added. With 12 indices, two glyphs are covered and k starts at 8; for 12
        // vertices this adds 8, 9, 10, 10, 11, 8.
        for (var k = indices.size / 6 * 4; k < nVertexCount; k += 4)
            foreach (var corner in (ReadOnlySpan<int>)[0, 1, 2, 2, 3, 0])
                indices.Add(k + corner);
    }
}
