using Zanpari.Framework;

namespace Zanpari.Model;

/// <summary>One side of a battle, with all that it owns but its units.</summary>
public sealed class Player : LSEntity
{
    public readonly Dictionary<InGameMoneyType, float> all_money = [];
    /// <summary>Paid summons so far. Each raises the price of the next.</summary>
    public int summon_times;
    public int summon_level = 1;
    /// <summary>What the stars of all owned heroes add to the critical damage of each.</summary>
    public long hero_star_crit;
    /// <summary>The heroes that a summon, a merge, a gamble or a card can bring, sorted by id.</summary>
    public readonly SortedDicList<UnitRare, HeroInfo> hero_cfg_id_pool = [];
    public bool is_mirror;
    public PlayerInfo info;
    public readonly Queue<ICommand> cmd_queue = [];
    public BattleMission mission;
    /// <summary>How complete the recipe of each owned mythic hero is, in percent.</summary>
    public readonly SortedDictionary<int, int> merge_progress = [];

    // The bosses that this side hunts: which is next, how long until it comes, how long it still stays.
    public IReadOnlyList<BattleSummonBossConfig> boss_configs = [];
    public int cur_boss_index;
    public int cur_boss_cooldown_frames;
    public int cur_boss_live_frames;
    public EntityRef<Unit> boss;

    public MapDirection dir;
    /// <summary>The chance of a gamble before artifacts, per mille.</summary>
    public readonly SortedDictionary<UnitRare, int> gamble_rate = [];
    public readonly SortedDictionary<EnhanceType, int> enhance_level = [];
    /// <summary>Which units carry the bonus of which enhancement row.</summary>
    public readonly SortedDicSet<int, int> enhance_effected_units = new();
    public readonly IReadOnlyList<HeroCardSelect> hero_cards = [new(), new(), new()];

    public IReadOnlyDictionary<int, HeroInfo> owned_hero => info.owned_hero;

    /// <summary>The side's cells in the order in which heroes are placed. The n-th is the same cell on both clients.</summary>
    public IReadOnlyList<Vector2Int> hero_cells => is_mirror ? Room.Instance.map_data.mirror_cells : Room.Instance.map_data.hero_cells;

    public int hero_count_max =>
        Room.Instance.hero_max_count + this.GetFetterHeroCount() + (int)this.GetArtifactFloatKey(ArtifactStoredKeyType.HeroCount);

    public int extra_skill_chance => (int)this.GetArtifactKey(ArtifactStoredKeyType.SkillChance);
    public int summon_rare => (int)this.GetArtifactKey(ArtifactStoredKeyType.SummonRare);
    public int summon_legend => (int)this.GetArtifactKey(ArtifactStoredKeyType.SummonLegend);
}

public readonly record struct PlayerAwakeParam(bool is_mirror, MapDirection dir, PlayerInfo info);

/// <summary>
/// The rules of a side. They run inside the tick. Each has a check, named after it with "_Enable", that changes nothing: senders and
/// screens ask it beforehand, and the rule asks it again, as the battle may have moved on.
/// </summary>
public static partial class PlayerShareSystem
{
    public static bool HasEmptySlot(this Player self) => Room.Instance.HasEmptySlot(self.is_mirror);

    public static int GetHeroCount(this Player self) => UnitComponent.Instance.GetHeroCount(self.is_mirror);

    public static bool ReachMaxHeroCount(this Player self) => self.GetHeroCount() >= self.hero_count_max;

    /// <summary>A new hero needs an empty cell, even if it would then join others of its kind.</summary>
    public static bool HasRoomForHero(this Player self) => !self.ReachMaxHeroCount() && self.HasEmptySlot();

    public static ReadOnlyIntSortedCollection<Unit> GetAllUnits(this Player self) =>
        self.is_mirror ? UnitComponent.Instance.all_mirror : UnitComponent.Instance.all_heroes;

    public static bool OwnsCell(this Player self, Vector2Int cell) =>
        Room.Instance.Cell2Type(cell) == (self.is_mirror ? MapCellType.MirrorHero : MapCellType.Hero);

    internal static void Awake(this Player self, PlayerAwakeParam param)
    {
        var room = Room.Instance;
        (self.is_mirror, self.dir, self.info) = param;
        self.boss_configs = BattleSummonBossConfigCategory.Instance.GetByGroup(room.summon_boss_group_id);
        self.cur_boss_cooldown_frames = room.first_summon_boss_frame;
        self._UpdateMoney(InGameMoneyType.Coin, EventType.DataSyncType.Add, room.init_coin);
        self._UpdateMoney(InGameMoneyType.Chip, EventType.DataSyncType.Add, room.init_chip);

        foreach (var hero in self.owned_hero.Values.OrderBy(hero => hero.id))
        {
            if (HeroConfigCategory.Instance.Get(hero.id) is not { } config)
            {
                Log.Error("Invalid Hero cfg id: {0}", hero.id);
                continue;
            }
            if (!config.Hide) self.hero_cfg_id_pool.Add(config.rare, hero);
            self.hero_star_crit += HeroStarConfigCategory.Instance.Get(config.rare, hero.hero_star)?.critical_damage_addon ?? 0;
        }
        foreach (var gamble in GambleConfigConfigCategory.Instance.GetAll().Values) self.gamble_rate[gamble.rare] = gamble.rate;
    }

    /// <summary>Puts a hero on the cell that the placement rule picks.</summary>
    private static Unit? _PlaceHero(this Player self, HeroInfo info) => UnitFactory.CreateHero(info, self, null, false);
}

public sealed class PlayerAwakeSystem : AwakeSystem<Player, PlayerAwakeParam>
{
    protected override void Awake(Player self, PlayerAwakeParam param) => self.Awake(param);
}

public sealed class PlayerLSUpdate : LSUpdateSystem<Player>
{
    protected override void Update(Player self) => self.Update();
}
