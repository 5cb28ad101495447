using Zanpari.EventType;
using Zanpari.Framework;

namespace Zanpari.Model;

/// <summary>What a battle starts from. Without a mirror the player is alone.</summary>
public sealed class RoomInitParam
{
    public readonly MapData map_data;
    public readonly SortedDictionary<string, (bool is_mirror, PlayerInfo info)> players = new(StringComparer.Ordinal);

    /// <summary>Halos that are brought from outside the battle.</summary>
    public readonly IReadOnlyList<int> outgame_halo_id;

    public readonly IBattleAdapter adapter;

    /// <summary>The mode, as the statistics name it.</summary>
    public readonly string type;

    public RoomInitParam(
        MapData map_data, PlayerInfo player, PlayerInfo? mirror, IReadOnlyList<int> outgame_halo_id, IBattleAdapter adapter, string type)
    {
        this.map_data = map_data;
        this.outgame_halo_id = outgame_halo_id;
        this.adapter = adapter;
        this.type = type;
        players[player.uid] = (false, player);
        if (mirror != null) players[mirror.uid] = (true, mirror);
    }
}

/// <summary>
/// Builds a battle. The order of the steps is part of the rules: it numbers the entities, and they update by their numbers.
/// </summary>
public static class RoomFactory
{
    /// <summary>Replaces the current room. Completes when the handlers of <see cref="RoomCreate"/> and the adapter are ready.</summary>
    /// <returns>Whether the adapter will give it frames.</returns>
    public static async Task<bool> CreateRoom(Entity parent, int room_cfg_id, string server_room_id, uint seed, RoomInitParam param)
    {
        var config = RoomConfigCategory.Instance.Get(room_cfg_id) ?? throw new ArgumentException($"There is no room {room_cfg_id}");
        // It would be won at once.
        if (BattleWaveConfigCategory.Instance.GetLevelConfigs(config.wave_group).Count == 0)
            throw new ArgumentException($"Room {room_cfg_id} has no waves");

        Room.Instance?.Dispose();
        // The login has added these, but a battle needs no login.
        Game.Scene.AddComponentIfNeeded<CommandComponent>();
        Game.Scene.AddComponentIfNeeded<BattleFormula>();

        var room = parent.AddComponent<Room>();
        room.random = new FixedRandom(seed);
        room.param = param;
        room.battle_id = server_room_id;
        room.config = config;
        room.rules = config.room_param_ref!;
        room.adapter = param.adapter;
        room.cell_info = new IntSortedCollection<Unit>[room.map_x_max + 1, room.map_y_max + 1];
        for (var x = 0; x <= room.map_x_max; x++)
            for (var y = 0; y <= room.map_y_max; y++)
                room.cell_info[x, y] = new IntSortedCollection<Unit>();
        room.adapter.Set(room);

        foreach (var (is_mirror, info) in param.players.Values) AddPlayer(room, is_mirror, info);
        AddRules(room);
        foreach (var player in room.players) AddModifiers(player);
        foreach (var id in config.init_halo) room.GetComponent<HaloComponent>().AddByID(id, true);
        if (room.dungeon_id > 0) room.AddComponent<InGameDungeonComponent>();

        await EventSystem.Instance.Publish(new RoomCreate(room));
        return await room.adapter.Ready();
    }

    private static void AddPlayer(Room room, bool is_mirror, PlayerInfo info)
    {
        var dir = is_mirror ? room.mirror_dir : room.player_dir;
        var player = room.AddChild<Player, PlayerAwakeParam>(new PlayerAwakeParam(is_mirror, dir, info));
        room.players.Add(player);
        room.dir_player_dic[dir] = player;
        if (info.is_ai) player.AddComponent<BattleMirrorPlayerAIComponent>();
        player.AddComponent<BattleChatComponent, bool>(is_mirror);
    }

    private static void AddRules(Room room)
    {
        room.AddComponent<LSTimer>();
        room.AddComponent<UnitComponent>();
        room.AddComponent<RangeNeighborCache>();
        room.AddComponent<BattleWaveComponent, int>(room.wave_group);
        room.AddComponent<HeroSwapperComponent>();
        room.AddComponent<BattleStatisticComponent>();
        room.AddComponent<SpecialHeroComponent>();
        room.AddComponent<BattleMissionComponent>();
        room.AddComponent<HaloComponent>();
    }

    private static void AddModifiers(Player player)
    {
        var info = player.info;
        player.mission = player.AddChild<BattleMission>();
        player.AddComponent<BattleArtifactComponent>();
        player.AddComponent<TalentComponent>();
        player.AddComponent<HeroSkinComponent>();
        player.AddComponent<FetterComponent>();
        player.AddComponent<LeadingComponent>().Init(info.main_skin_id, info.main_skin_level, info.sprite_ball_id, info.sprite_ball_level);
    }
}
