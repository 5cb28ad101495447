/*
 * Keeps the floating numbers in a linked list, newest first, whose head is hud_number_entry.
 * AddHudNumber filters a request, then an entry is taken from the free list, linked in front,
 * given its sprites and start spot, and animated once. LateUpdate then animates the list each
 * frame, moves finished entries back to the free list and has the meshes filled. While
 * update_logic is off LateUpdate does nothing, so whatever needs a later frame must switch it on,
 * as a new number and a dark screen do.
 */
using System.Numerics;
using Zanpari.Engine;
using Zanpari.Framework;
using Zanpari.Model;

namespace Zanpari.View;

/// <summary>Adds, animates and ends the floating numbers. How they are drawn is in HudNumberSystem.Meshes.cs.</summary>
public static partial class HudNumberSystem
{
    /// <summary>Above this count damage is no longer shown; money always is.</summary>
    private const int MostNumbers = 50;
    /// <summary>
    /// Counted from the last frame that had a number, or from the planned end of a dark screen.
    /// </summary>
    private const float IdleSeconds = 5;

    // Numbers that are born this close together, in world units and in seconds, would cover each other.
    private const float CrowdRadius = 0.7f, CrowdSeconds = 0.3f;

    /// <summary>Where such numbers start instead, one after the other, in points of the view.</summary>
    private static readonly Vector2[] Spots = [new(0, 0), new(10, -19), new(-12, -38), new(-10, 19)];

    /// <summary>
    /// The textures are awaited one by one, so the atlas list keeps the order of the config rows,
    /// which GetAtlasByID counts on.
    /// </summary>
    public static async Task InitRes(this HudNumberComponent self)
    {
        self.shader = await self.LoadAsset<Shader>(ResourcePathConfigCategory.Single.hud_mesh_shader);
        foreach (var row in HudAtlasConfigCategory.Instance.GetAll().Values) self.atlas.Add(await self.LoadAsset<Texture>(row.path));
    }

    /// <summary>
    /// The index counts from 1. Zero, or an index past the last atlas, gives null.
    /// </summary>
    public static Texture? GetAtlasByID(this HudNumberComponent self, int index) => self.atlas.ElementAtOrDefault(index - 1);

    public static void AddHudNumber(this HudNumberComponent? self, Vector3 pos, HudNumberType type, long number)
    {
        if (self is not { is_hidden: false }) return;
        // Types up to SpellCrit are damage and can be dropped; without a settings instance they
        // are shown. The count is read before the new number is added, so 50 still admits one more
        // and 51 does not.
        if (type <= HudNumberType.SpellCrit && (UserSettingComponent.Instance is { open_hud: false } || self.count > MostNumbers)) return;
        self._AddHudNumber(pos, type, number);
    }

    public static void OnOpenUI(this HudNumberComponent self)
    {
        self.open_ui = true;
        self._ReleaseCmmmandBuffer();
    }

    public static void OnCloseUI(this HudNumberComponent self) => self.open_ui = false;

    public static void OnStartScreenDark(this HudNumberComponent self, float fTime)
    {
        self.start_dark = true;
        self.start_dark_time = Time.Now;
        self.dark_time = fTime;
        // Only the late update ends the dark.
        self.update_logic = true;
        // Lies in the future, so that the idle time starts after the dark: with fTime 2 and no
        // numbers, updates go on for 2 + 5 = 7 seconds.
        self.last_update_logic_time = Time.Now + fTime;
        self._ReleaseCmmmandBuffer();
    }

    public static void OnEndScreenDark(this HudNumberComponent self) => self.start_dark = false;

    public static void OnBeginMovie(this HudNumberComponent self)
    {
        self.start_movie = true;
        self._CleanCurrentNumber();
        self._ReleaseCmmmandBuffer();
    }

    public static void OnEndMovie(this HudNumberComponent self) => self.start_movie = false;

    public static void OnCacelRender(this HudNumberComponent self) => self.mesh_dirty = false;

    internal static void Destroy(this HudNumberComponent self)
    {
        HudNumberComponent.Instance = null;
        self._CleanCurrentNumber();
        self._CleanAllMeshRender();
        self.Release();
    }

    internal static void LateUpdate(this HudNumberComponent self)
    {
        if (!self.update_logic) return;
        // Refers to the link that leads to the current node, be it the head or the previous node's
        // next, so a node is cut out without tracking its predecessor. In A, B, C with B finished,
        // link is A.next; it is set to C and the walk goes on there.
        ref var link = ref self.hud_number_entry;
        while (link is { } node)
        {
            if (node.ready) self._PlayAnimation(node, first: false);
            if (!node.stop) link = ref node.next;
            else
            {
                // Must come before _OnErase, which points node.next into the free list; the walk
                // would otherwise continue there.
                link = node.next;
                self._OnErase(node);
            }
        }

        // Ends the dark before the comparison below, so the change marks the mesh dirty in this
        // same frame.
        if (self.start_dark && Time.Now > self.start_dark_time + self.dark_time) self.start_dark = false;
        self.if_mesh_dirty |= self.count == 0 || self.start_dark != self.old_start_dark || self.is_hidden != self.old_open_ui;
        self.old_start_dark = self.start_dark;
        // Holds the last is_hidden, despite its name.
        self.old_open_ui = self.is_hidden;
        self._FillMeshRender();

        if (self.count > 0) self.last_update_logic_time = Time.Now;
        else
        {
            // With no numbers left, updates go on through a dark screen and for IdleSeconds after
            // the last activity, then stop until something sets update_logic again.
            self.update_logic = self.start_dark || Time.Now <= self.last_update_logic_time + IdleSeconds;
            self._CleanAllMeshRender();
        }
    }

    private static void _AddHudNumber(this HudNumberComponent self, Vector3 pos, HudNumberType type, long number)
    {
        // Both lookups come before an entry is taken, so a type without animation or sprites
        // changes nothing.
        if ((int)type >= self.setting.hud_anim_list.Count || HudNumberSpriteSettingConfigCategory.Instance.Get(type) is not { } cfg) return;
        var attr = self.setting.hud_anim_list[(int)type];
        var node = self._QueryHudNumber(type);
        var camera = Global.hud_camera;
        // Adding in front keeps the list sorted from new to old, which NeighboursOf needs.
        node.next = self.hud_number_entry;
        self.hud_number_entry = node;
        self.count++;

        node.Reset();
        node.sprite_gap = attr.Sprite_Gap;
        node.start_time = Time.Now;
        node.pos = pos;
        // Needs next, start_time and pos, which are set above. Five close neighbours give 5 % 4 =
        // 1, the second spot.
        node.init_offset = Spots[NeighboursOf(node) % Spots.Length];
        node.screen_pos = camera.WorldToScreen(pos).AsVector2();
        node.CaleCameraScale(camera.Node.Position);

        Push(node, cfg.head);
        // The sign comes from the type's config, with add_id preferred, because the number itself
        // is printed without its sign.
        Push(node, cfg.add_id > 0 ? cfg.add_id : cfg.sub_id);
        foreach (var pattern in NewNumberFormatUtil.FromNumber(Math.Abs(number), NumberFormatType.UNIT))
            Push(node, _GetSpriteId(pattern, cfg));
        if (attr.AlignType == HUDAlignType.align_center) node.MakeCenter();
        else if (attr.AlignType == HUDAlignType.align_right) node.MakeRight();
        else node.MakeLeft();

        self._OnPush(node);
        // The scales must be known before the first _PlayAnimation, which multiplies by them.
        self._CaleScreenScale();
        self._PlayAnimation(node, first: true);
        node.ready = true;
        // Has to read update_logic before the next line sets it. If updates were asleep, the mesh
        // is marked for refilling.
        self.if_mesh_dirty |= !self.update_logic;
        self.update_logic = true;

        static void Push(HudNumberEntry node, int sprite_id)
        {
            if (sprite_id > 0) node.PushSprite(0, sprite_id);
        }
    }

    /// <summary>
    /// Start times fall along the list, so the count can stop at the first number that is
    /// CrowdSeconds older or more.
    /// </summary>
    private static int NeighboursOf(HudNumberEntry node)
    {
        var count = 0;
        for (var older = node.next; older != null && node.start_time - older.start_time < CrowdSeconds; older = older.next)
            if (Vector3.Distance(older.pos, node.pos) < CrowdRadius) count++;
        return count;
    }

    /// <summary>
    /// '7' gives number_ids[7] and 'k', at index 2 of the signs, gives science_pattern[2]. Other
    /// characters give -1, which Push skips.
    /// </summary>
    private static int _GetSpriteId(char pattern, HudNumberSpriteSettingConfig cfg)
    {
        if (char.IsAsciiDigit(pattern)) return cfg.number_ids[pattern - '0'];
        var sign = ".Mkb".IndexOf(pattern);
        return sign >= 0 ? cfg.science_pattern[sign] : -1;
    }

    /// <summary>
    /// Worked out once per component, until caleed_screen_scale is reset. A view of 720 by 1280
    /// gives number_scale itself on both axes.
    /// </summary>
    private static void _CaleScreenScale(this HudNumberComponent self)
    {
        if (self.caleed_screen_scale) return;
        self.caleed_screen_scale = true;
        self.screen_scale_x = Screen.Width / 720 * HudMesh.number_scale;
        self.screen_scale_y = Screen.Height / 1280 * HudMesh.number_scale;
    }

    private static void _PlayAnimation(this HudNumberComponent self, HudNumberEntry node, bool first)
    {
        var attr = self.setting.hud_anim_list[(int)node.type];
        var t = (float)(Time.Now - node.start_time);
        var alpha = attr.AlphaCurve.At(t);
        var scale = attr.ScaleCurve.At(t) * self.screen_scale_y;
        var offset = node.init_offset + (attr.Screen_Align ? Vector2.Zero : new Vector2(attr.OffsetX, attr.OffsetY));
        var move = (offset + new Vector2(0, attr.MoveCurve.At(t))) * new Vector2(self.screen_scale_x, self.screen_scale_y);
        // Set before the early return below, so a number whose curves have gone flat still ends.
        node.stop = t > self.setting.duration_time;
        // Unchanged values leave the vertices alone. A first call writes them anyway, since a
        // reused entry may still hold equal values from its last number.
        if (!first && (alpha, scale, move) == (node.alpha, node.anim_scale, node.move)) return;

        node.alpha = alpha;
        node.anim_scale = scale;
        node.move = move;
        foreach (var vertex in node.sprite_vertexes)
        {
            vertex.move = move;
            vertex.scale = scale * node.scale;
            // Adding 0.5 rounds to the nearest byte: an alpha of 0.5 gives 127.5 + 0.5 = 128.
            vertex.SetAlpha((byte)Math.Clamp(alpha * 255 + 0.5f, 0, 255));
            vertex.use_mesh?.VertexDirty();
        }
    }

    private static HudNumberEntry _QueryHudNumber(this HudNumberComponent self, HudNumberType type)
    {
        // Either the head of the free list or a new entry; the latter must come with a null next,
        // as that becomes the new head.
        var node = self.invalid_entry_head ?? HudNumberEntry.Fetch();
        self.invalid_entry_head = node.next;
        node.next = null;
        node.type = type;
        return node;
    }

    private static void _ReleaseHudNumber(this HudNumberComponent self, HudNumberEntry node)
    {
        node.next = self.invalid_entry_head;
        self.invalid_entry_head = node;
    }

    private static void _OnErase(this HudNumberComponent self, HudNumberEntry node)
    {
        node.ReleaseVertex();
        self._ReleaseHudNumber(node);
        self.count--;
    }

    private static void _CleanCurrentNumber(this HudNumberComponent self)
    {
        // Each head is unlinked before it is erased, for the same reason as in LateUpdate.
        while (self.hud_number_entry is { } node)
        {
            self.hud_number_entry = node.next;
            self._OnErase(node);
        }

        self.if_mesh_dirty = true;
    }
}
