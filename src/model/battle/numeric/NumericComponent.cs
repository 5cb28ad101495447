using Zanpari.EventType;
using Zanpari.Framework;

namespace Zanpari.Model;

/// <summary>
/// The attributes of a hero or a monster, in thousandths. Whatever changes an attribute adds to one of its components, such as
/// <see cref="NumericType.AttackPct"/>; the attribute itself is worked out from them.
/// </summary>
public sealed class NumericComponent : Entity
{
    private static readonly Layout MONSTER_CACHE = new(NumericTypeEx.OnMonsters);
    private static readonly Layout HERO_CACHE = new(NumericTypeEx.OnHeroes);

    private Layout _layout;

    /// <summary>The first stands for all keys that the unit lacks, and stays 0.</summary>
    private long[] _values;

    /// <summary>0 for what this kind of unit doesn't have.</summary>
    public long this[NumericType key] => _values[_layout.SlotOf(key)];

    internal void Awake(bool is_hero)
    {
        _layout = is_hero ? HERO_CACHE : MONSTER_CACHE;
        _values = new long[_layout.keys.Length + 1];
    }

    /// <summary>Sets everything that this kind of unit has to 0.</summary>
    public void Reset() => Array.Clear(_values);

    /// <summary>Sets a component that the unit has, whatever its limits are.</summary>
    public void Set(NumericType key, long value, bool notify)
    {
        if (key <= NumericType.Max || !Store(key, value)) return;
        if (notify) Update(key, 0);
    }

    /// <summary>Adds to a component that the unit has. The reason goes with the change that this makes.</summary>
    public void Add(NumericType key, long value, bool notify, int reason = 0)
    {
        if (key <= NumericType.Max || value == 0 || !Store(key, _Clamp(key, this[key] + value))) return;
        if (notify) Update(key, reason);
    }

    /// <summary>Adds whole points: 1.7 counts as 1.</summary>
    public void Add(NumericType key, float value, bool notify, int reason = 0)
    {
        if (!float.IsPositiveInfinity(value)) Add(key, (long)value * 1000, notify, reason);
    }

    public bool Get(NumericType key, out long value)
    {
        value = this[key];
        return _layout.SlotOf(key) != 0;
    }

    public bool Get(NumericType key, out int value)
    {
        var found = Get(key, out long stored);
        value = (int)stored;
        return found;
    }

    /// <summary>In points.</summary>
    public bool Get(NumericType key, out float value)
    {
        var found = Get(key, out long stored);
        value = stored / 1000f;
        return found;
    }

    /// <summary>As Get, but it also knows which share of the hit points is left and which is lost.</summary>
    public bool GetByKey(NumericType key, out long value)
    {
        if (key is not (NumericType.HpPctMax or NumericType.HpLostPctMax)) return Get(key, out value);
        var found = GetPctMax(NumericType.Hp, out var left);
        var share = key == NumericType.HpPctMax ? left : 1 - left;
        value = found ? (long)(share * 1000) : 0;
        return found;
    }

    /// <summary>How full the hit points or the mana are, from 0 to 1. What can hold nothing is full.</summary>
    public bool GetPctMax(NumericType key, out float value)
    {
        value = 0;
        if (Limit(key) is not { } limit || !Get(key, out long current) || !Get(limit, out long max))
            return false;
        value = max == 0 ? 1 : (float)current / max;
        return true;
    }

    public bool GetLostPctMax(NumericType key, out float value)
    {
        var found = GetPctMax(key, out var left);
        value = found ? 1 - left : 0;
        return found;
    }

    public void Foreach(Action<NumericType, long> action)
    {
        foreach (var key in _layout.keys) action(key, this[key]);
    }

    /// <summary>Works out the attribute of a component and tells everybody.</summary>
    public void Update(NumericType component, int reason)
    {
        if (component < NumericType.Max)
        {
            Log.Error($"[Numeric] Why you change Final Result! type = {component}, Reject Modify & Check your code!");
            return;
        }
        var key = (NumericType)((int)component / (int)NumericType.Times);
        var old_value = this[key];
        var value = (Part(NumericType.Base) + Part(NumericType.BaseAdd)) * (1000 + Part(NumericType.BasePct)) / 1000;
        value = (value + Part(NumericType.Add)) * (1000 + Part(NumericType.Pct)) / 1000;
        value = (value + Part(NumericType.FinalAdd)) * (1000 + Part(NumericType.FinalPct)) / 1000;
        value = _Clamp(key, value);
        Store(key, value);
        EventSystem.Instance.PublishSync(new NumericChange(Parent, key, old_value, value, reason));

        long Part(NumericType part) => this[(NumericType)((int)key * (int)NumericType.Times + (int)part)];
    }

    private bool Store(NumericType key, long value)
    {
        var slot = _layout.SlotOf(key);
        if (slot != 0) _values[slot] = value;
        return slot != 0;
    }

    private long _Clamp(NumericType key, long value) => key switch
    {
        NumericType.Hp or NumericType.Mp => value < 0 ? 0 : Math.Min(value, this[Limit(key)!.Value]),
        NumericType.MoveSpeed or NumericType.MaxHp or NumericType.MpBase or NumericType.MaxMp or NumericType.MpRestore or NumericType.Attack
            or NumericType.PhysicalCrit or NumericType.PhysicalCritGrowth or NumericType.SpellCrit or NumericType.SpellCritGrowth
            => Math.Max(value, 0),
        NumericType.CD => Math.Clamp(value, -75, 400),
        NumericType.AttackFrequencyBase => Math.Max(value, 1000),
        _ => value,
    };

    private static NumericType? Limit(NumericType key) => key switch
    {
        NumericType.Hp => NumericType.MaxHp,
        NumericType.Mp => NumericType.MaxMp,
        _ => null,
    };

    /// <summary>
    /// Where a kind of unit keeps each key. Every unit reads attributes in every frame, and a dictionary is too slow for that.
    /// </summary>
    private sealed class Layout
    {
        public readonly NumericType[] keys;
        private readonly byte[] _slots;

        public Layout(Func<NumericType, bool> has)
        {
            keys = [.. Enum.GetValues<NumericType>().Where(key => key >= NumericType.ShareStart && key != NumericType.Max && has(key))];
            _slots = new byte[(int)keys[^1] + 1];
            for (var i = 0; i < keys.Length; i++) _slots[(int)keys[i]] = checked((byte)(i + 1));
        }

        public int SlotOf(NumericType key) => (uint)key < (uint)_slots.Length ? _slots[(int)key] : 0;
    }
}

public sealed class NumericComponentAwakeSystem : AwakeSystem<NumericComponent, bool>
{
    protected override void Awake(NumericComponent self, bool is_hero) => self.Awake(is_hero);
}
