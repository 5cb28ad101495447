using Zanpari.EventType;
using Zanpari.Framework;

namespace Zanpari.Model;

public enum UnitType
{
    Monster = 0,
    Mirror = 1,
    Hero = 2,
}

public enum UnitState
{
    None = 0,
    Alive = 100,
    Dead = 200,
}

/// <summary>A body on the field: a hero of either side, or a monster. Units aren't pooled, so a disposed one stays disposed.</summary>
public sealed class Unit : LSEntity
{
    public int config_id;

    /// <summary>The side that it belongs to; for a monster, whose road it walks.</summary>
    public MapDirection map_dir;

    public float attack_range;
    public BattleUnitDuty duty;
    public TSVector pos;

    /// <summary>Where it is drawn. Heroes walk there after <see cref="pos"/> has jumped, and stand apart on their cell.</summary>
    public TSVector view_pos;

    public TSVector look_at_pos;

    internal Vector2Int _cell;
    internal bool _cell_setted;

    /// <summary>Its death effects are having their turn. It is no target any more, and nobody else can kill it.</summary>
    internal bool is_dying;

    internal MotionType _motion_type;
    internal UnitState _unit_state;
    internal UnitErrorState _unit_error_state;

    /// <summary>Null for a hero, and once the unit is disposed.</summary>
    public Monster? monster { get; internal set; }

    /// <summary>Null for a monster, and once the unit is disposed.</summary>
    public Hero? hero { get; internal set; }

    /// <summary>Its <see cref="NumericComponent"/>, without the look-up.</summary>
    public NumericComponent numeric { get; internal set; }

    /// <summary>Whether a hero is Hero or Mirror differs between the two clients: rules go by <see cref="map_dir"/>.</summary>
    public UnitType unit_type =>
        monster != null ? UnitType.Monster
        : hero == null ? throw new InvalidOperationException("The unit is disposed")
        : hero.is_mirror ? UnitType.Mirror : UnitType.Hero;

    /// <summary>A unit in the dungeon stands on no cell and keeps its last.</summary>
    public Vector2Int cell
    {
        get => _cell;
        set
        {
            if (!in_dungeon && !(_cell_setted && value == _cell)) Room.Instance.UpdateCellInfo(this, value);
        }
    }

    public TSVector target_pos
    {
        get;
        set => field = look_at_pos = value;
    }

    /// <summary>The motion that shows.</summary>
    public MotionType motion_type => (MotionType)((int)_motion_type & -(int)_motion_type);

    public UnitState unit_state
    {
        get => _unit_state;
        set
        {
            if (value != _unit_state && _unit_state != UnitState.None)
                EventSystem.Instance.PublishSync(new UnitStateChange(this, _unit_state, value));
            _unit_state = value;
        }
    }

    public UnitErrorState unit_error_state
    {
        get => _unit_error_state;
        set
        {
            if (value != _unit_error_state && _unit_error_state != UnitErrorState.None)
                EventSystem.Instance.PublishSync(new UnitErrorStateChange(this, _unit_error_state, value));
            _unit_error_state = value;
        }
    }

    public float scale
    {
        get;
        set
        {
            if (MathF.Abs(value - field) < MathF.Max(1e-6f * MathF.Max(MathF.Abs(field), MathF.Abs(value)), 8 * float.Epsilon)) return;
            EventSystem.Instance.PublishSync(new UnitScaleChange(this, field, value));
            field = value;
        }
    }

    public bool in_dungeon
    {
        get;
        set
        {
            if (value == field) return;
            field = value;
            EventSystem.Instance.PublishSync(new UnitIndungeonChange(this));
        }
    }
}

public static class UnitSystem
{
    /// <summary>The player of the unit's side.</summary>
    public static Player ToPlayer(this Unit self) => Room.Instance.dir_player_dic.GetValueOrDefault(self.map_dir)!;

    /// <summary>The unit that an entity is a part of.</summary>
    public static Unit SepDomain2Unit(this Entity self) => (self.SepDomain as Unit)!;

    /// <summary>In whole points, with what the coins in the owner's purse add.</summary>
    public static long FinalAttack(this NumericComponent? numeric)
    {
        if (numeric == null) return 0;
        var bonus = numeric.SepDomain2Unit()?.ToPlayer() is { } player
            ? (long)(player.GetArtifactFloatKey(ArtifactStoredKeyType.Coin2Attack) * (int)player.GetMoneyCount(InGameMoneyType.Coin))
            : 0;
        return numeric[NumericType.Attack] / 1000 * (numeric[NumericType.AttackFinalPct2] + bonus + 1000) / 1000;
    }

    /// <summary>In thousandths of a map unit a second, after slows.</summary>
    public static long FinalMoveSpeed(this Unit? self)
    {
        if (self?.numeric is not { } numeric) return 0;
        var turtle = numeric[NumericType.Turtle] / 100;
        var slow = turtle is 0 or -1000 ? 0 : (1000 - numeric[NumericType.SlowDownResistance]) * turtle / (turtle + 1000);
        return (1000 - slow) * numeric[NumericType.MoveSpeed] / 1000;
    }

    /// <summary>The frames from one attack to the next.</summary>
    public static int AttackFrequency(this Unit self) =>
        self.numeric[NumericType.AttackFrequency] is not 0 and var frequency ? (int)(30_000_000 / frequency / 1000) : 30_000;

    public static void AddMp(this Unit self, long add) =>
        self.numeric.Add(NumericType.MpBase, Math.Min(add, self.numeric[NumericType.MaxMp] - self.numeric[NumericType.Mp]), true);

    public static bool HasMpBar(this Unit self) =>
        self.hero != null && self.numeric[NumericType.MaxMp] > 0 && self.SkillCount(SkillSlot.Ultimate) > 0;

    public static void AddMotionType(this Unit self, MotionType flags) => SetMotions(self, self._motion_type | flags);
    public static void RemoveMotionType(this Unit self, MotionType flags) => SetMotions(self, self._motion_type & ~flags);
    public static bool ContainsMotionType(this Unit self, MotionType flags) => (self._motion_type & flags) != 0;

    private static void SetMotions(Unit self, MotionType flags)
    {
        var old_value = self.motion_type;
        self._motion_type = flags;
        if (self.motion_type != old_value) EventSystem.Instance.PublishSync(new UnitMotionChange(self, old_value, self.motion_type));
    }
}

/// <summary>After the frames of an update, not in each, the view is told to read the positions again.</summary>
public sealed class UnitLoadSystem : LoadSystem<Unit>
{
    protected override void Load(Unit self)
    {
        EventSystem.Instance.PublishSync(new UnitViewPositionChange(self));
        EventSystem.Instance.PublishSync(new UnitLookAtPosChange(self));
    }
}

public sealed class UnitDestroySystem : DestroySystem<Unit>
{
    protected override void Destroy(Unit self)
    {
        self.pos = self.view_pos = self.target_pos = TSVector.zero;
        self._cell = default;
        self._cell_setted = false;
        self._motion_type = MotionType.None;
        self._unit_state = UnitState.None;
        self._unit_error_state = UnitErrorState.None;
        self.config_id = 0;
        self.map_dir = MapDirection.Down;
        self.attack_range = 0;
        self.duty = BattleUnitDuty.None;
        self.monster = null;
        self.hero = null;
        self.scale = 0;
        self.in_dungeon = false;
    }
}

/// <summary>The frame in which a wave's boss came: a fast kill is measured from it.</summary>
public sealed class UnitSummonFrame : LSEntity
{
    public long frame;
}
