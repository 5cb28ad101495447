using System.Numerics;
using Zanpari.Engine;
using Zanpari.EventType;
using Zanpari.Framework;
using Zanpari.Model;

namespace Zanpari.View;

/// <summary>The floating numbers of a battle. It lives on the room.</summary>
public sealed class HudNumberComponent : Entity
{
    public HudAniSetting setting;
    public Shader? shader;

    /// <summary>The atlas with the id N is at N - 1.</summary>
    public readonly List<Texture?> atlas = [];

    /// <summary>The live numbers, newest first, and the spare ones.</summary>
    public HudNumberEntry? hud_number_entry, invalid_entry_head;
    public int count;

    /// <summary>Off while there is nothing to animate.</summary>
    public bool update_logic;
    public double last_update_logic_time;

    public bool caleed_screen_scale;
    public float screen_scale_x = 1, screen_scale_y = 1;

    // Reasons to show no numbers, and what the last frame saw of them.
    public bool open_ui, start_dark, start_movie, old_open_ui, old_start_dark;
    public double start_dark_time, dark_time;

    public readonly BetterList<HudMesh> all_mesh_list = new(), show_mesh_list = new();
    public readonly CommandBuffer command_buffer = new();
    public Camera? old_camera, render_camera;

    /// <summary>The set of shown meshes has changed; the buffer must be recorded again.</summary>
    public bool mesh_dirty, if_mesh_dirty;

    public static HudNumberComponent? Instance { get; internal set; }

    public bool added_command_buffer => render_camera != null;

    internal bool is_hidden => open_ui || start_dark || start_movie;
}

public sealed class HudNumberAwakeSystem : AwakeSystem<HudNumberComponent, HudAniSetting>
{
    protected override void Awake(HudNumberComponent self, HudAniSetting setting)
    {
        HudNumberComponent.Instance = self;
        self.setting = setting;
        self.if_mesh_dirty = true;
    }
}

public sealed class HudNumberLateUpdateSystem : LateUpdateSystem<HudNumberComponent>
{
    protected override void LateUpdate(HudNumberComponent self) => self.LateUpdate();
}

public sealed class HudNumberDestroySystem : DestroySystem<HudNumberComponent>
{
    protected override void Destroy(HudNumberComponent self) => self.Destroy();
}

public sealed class CreateRoomEvent : AEvent<RoomCreate>
{
    protected override async Task Run(RoomCreate args)
    {
        // A battle that was left with the dungeon open must not hide the numbers of the next.
        AddHudNumber_Damage.show_ingame = false;
        if (await args.room.LoadAsset<HudAniSetting>(ResourcePathConfigCategory.Single.hudsetting) is { } setting)
            await args.room.AddComponent<HudNumberComponent, HudAniSetting>(setting).InitRes();
    }
}

/// <summary>Shows the damage of what the player looks at: the map, or the dungeon.</summary>
[EventOrder(100)]
public sealed class AddHudNumber_Damage : SceneEvent<BattleFormulaResult>
{
    private static readonly Vector3 DungeonBoss = new(0, 4, 0);

    /// <summary>Numbers rise. From here they end below a boss's health and its clock.</summary>
    private static readonly Vector3 BossFeet = new(0, -0.45f, 0);

    public static bool show_ingame { get; internal set; }

    protected override void Show(BattleFormulaResult args)
    {
        if (Playback.IsReloading || args.from_unit.in_dungeon != show_ingame) return;
        var place = show_ingame ? DungeonBoss : args.to_unit_pos.ToVector();
        if (args.to_unit.monster is { monster_type: not MonsterType.Normal }) place += BossFeet;
        HudNumberComponent.Instance.AddHudNumber(place, args.type, args.value);
    }
}

public sealed class ChangeShowInGame : SceneEvent<InGameBattleWindowChange>
{
    protected override void Show(InGameBattleWindowChange args) => AddHudNumber_Damage.show_ingame = args.show;
}

[EventOrder(30)]
public sealed class Finish_ChangeShowInGame : SceneEvent<BattleWaveStageChange>
{
    protected override void Show(BattleWaveStageChange args)
    {
        if (args.new_stage >= BattleWaveStage.Finish) AddHudNumber_Damage.show_ingame = false;
    }
}
