/*
 * Lays out the glyphs of a number in a row and keeps the state of its animation. After Reset, the
 * position and sprite_gap are set, PushSprite is called from left to right, and one of the Make
 * methods then aligns the finished row. Released glyphs go onto a linked list inside the entry,
 * from which QueryVertex serves before it turns to the shared pool.
 */
using System.Numerics;
using Zanpari.Framework;
using Zanpari.Model;

namespace Zanpari.View;

/// <summary>One floating number: a row of glyphs. It keeps its spare glyphs for its next life.</summary>
public sealed class HudNumberEntry
{
    private static readonly Queue<HudNumberEntry> _pool = [];

    public HudNumberEntry? next;
    public HudNumberType type;
    public Vector3 pos;
    public Vector2 screen_pos, init_offset, move;
    public float anim_scale, scale, alpha;

    /// <summary>From left to right.</summary>
    public readonly BetterList<HUDVertex> sprite_vertexes = new();
    public int width, height, sprite_gap;
    public double start_time;
    public bool stop, ready;
    public HUDVertex? invalid_vertex_head;
    public int invalid_count, vertex_id;

    public static HudNumberEntry Fetch() => _pool.TryDequeue(out var entry) ? entry : new HudNumberEntry();

    /// <summary>
    /// The spare glyphs and vertex_id survive, so ids handed out later do not repeat those of the
    /// spares.
    /// </summary>
    public void Reset()
    {
        pos = Vector3.Zero;
        screen_pos = Vector2.Zero;
        init_offset = Vector2.Zero;
        move = Vector2.Zero;
        anim_scale = scale = alpha = 1;
        ReleaseVertex();
        width = height = sprite_gap = 0;
        stop = ready = false;
    }

    public HUDVertex QueryVertex()
    {
        if (invalid_vertex_head is { } spare)
        {
            invalid_vertex_head = spare.next;
            spare.next = null;
            invalid_count--;
            return spare;
        }

        var vertex = HUDVertex.Fetch();
        vertex.id = ++vertex_id;
        return vertex;
    }

    /// <summary>Takes all glyphs out of their meshes.</summary>
    public void ReleaseVertex()
    {
        while (sprite_vertexes.Pop() is { } vertex)
        {
            // The glyph has to leave its mesh before use_mesh is cleared, or the mesh would go on
            // drawing it.
            vertex.use_mesh?.EraseHUDVertex(vertex);
            vertex.use_mesh = null;
            ReleaseVertex(vertex);
        }
    }

    public void ReleaseVertex(HUDVertex? p)
    {
        if (p == null) return;
        p.next = invalid_vertex_head;
        invalid_vertex_head = p;
        invalid_count++;
    }

    public void PushSprite(float y, int sprite_id)
    {
        var v = QueryVertex();
        v.world_pos = pos;
        v.screen_pos = screen_pos;
        v.sprite_id = sprite_id;
        // Here width is the x at which the next glyph starts. With a gap of 2, glyphs 20 and 30
        // wide start at 0 and 22, and width ends at 54.
        v.offset = new Vector2(width, y);
        v.InitSprite(0, 0);
        sprite_vertexes.Add(v);
        width += v.width + sprite_gap;
        height = Math.Max(height, v.height);
    }

    public void MakeLeft() => Align(0);
    public void MakeCenter() => Align(0.5f);
    public void MakeRight() => Align(1);

    public void CaleCameraScale(Vector3 camera_pos)
    {
        var setting = HudNumberComponent.Instance!.setting;
        var t = (Vector3.Distance(pos, camera_pos) - setting.camera_near_dist) / (setting.camera_far_dist - setting.camera_near_dist);
        // At or below the near distance t is 0, at or beyond the far one 1. With distances 6.5 and
        // 40, a number 23.25 away has t = 0.5; divisors 1 near and 2 far then give 1 / 1.5, about
        // 0.67.
        scale = 1 / float.Lerp(setting.number_scal_max, setting.number_scale_min, Math.Clamp(t, 0, 1));
    }

    private void Align(float share)
    {
        // Drops the gap after the last glyph, so this may run only once per row. A width of 54
        // with gap 2 becomes 52, and centring moves each glyph 26 to the left.
        width -= sprite_gap;
        _MoveAll(width * share);
    }

    private void _MoveAll(float fMoveX)
    {
        // Lower glyphs are centred on the tallest: one 30 high in a row of 40 moves by 5.
        foreach (var vertex in sprite_vertexes) vertex.offset += new Vector2(-fMoveX, (height - vertex.height) / 2f);
    }
}
