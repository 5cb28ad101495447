using System.Diagnostics.CodeAnalysis;
using System.Numerics;
using Zanpari.EventType;
using Zanpari.Framework;

namespace Zanpari.Model;

/// <summary>What an error state does to its unit.</summary>
[Flags]
public enum UnitLimitFlag
{
    None = 0,
    UnMove = 1,
    UnStoppable = 2,
    StopAnim = 4,
    UnNormalSkill = 8,
    UnSkill = 16,
    UnUltimateSkill = 32,
    All = 63,
}

/// <summary>One error state of a unit. The view hangs its effect on it, so that the effect ends with the state.</summary>
public sealed class UnitErrorStateParam : LSEntity
{
    public UnitErrorState state;
    public EntityRef<Unit> source;
    public int frames;
}

/// <summary>The stuns, freezes and skill locks of a unit. <see cref="Unit.unit_error_state"/> has a flag for each record here.</summary>
public sealed class UnitErrorStateComponent : LSEntity
{
    /// <summary>By ascending state.</summary>
    internal readonly List<UnitErrorStateParam> records = [];
}

public static class UnitErrorStateComponentSystem
{
    /// <summary>What an unstoppable unit refuses.</summary>
    private const UnitErrorState Controls = UnitErrorState.Stun | UnitErrorState.Frozen;

    private const UnitLimitFlag NoSkills = UnitLimitFlag.UnNormalSkill | UnitLimitFlag.UnSkill | UnitLimitFlag.UnUltimateSkill;

    /// <summary>Whether one of the unit's states sets all these limits.</summary>
    public static bool HasLimit(this Unit self, UnitLimitFlag flag)
    {
        for (var states = (int)self.unit_error_state; states != 0; states &= states - 1)
            if ((Limits((UnitErrorState)(states & -states)) & flag) == flag) return true;
        return false;
    }

    public static bool HasErrorState(this Unit self, UnitErrorState state) =>
        BitOperations.IsPow2((int)state) && (self.unit_error_state & state) != 0;

    public static bool TryGetErrorState(this Unit self, UnitErrorState state, [NotNullWhen(true)] out UnitErrorStateParam? param)
    {
        param = self.HasErrorState(state) ? Records(self)?[IndexOf(self, state)] : null;
        return param != null;
    }

    /// <summary>The source is null when that unit is gone.</summary>
    public static bool TryGetStateSource(this Unit self, UnitErrorState state, out Unit? source)
    {
        source = self.TryGetErrorState(state, out var param) ? param.source.UnWrap : null;
        return param != null;
    }

    /// <summary>
    /// Enters one state or makes it last longer, never shorter. <paramref name="slot_param"/> is the effect to show, if any.
    /// </summary>
    public static bool TryChangeState(this Unit self, UnitErrorState state, Unit? from_unit, int frames, UnitSlotParam? slot_param = null)
    {
        if (!BitOperations.IsPow2((int)state) || self.GetComponent<UnitErrorStateComponent>() is not { } component) return false;
        if ((state & Controls) != 0 && self.HasLimit(UnitLimitFlag.UnStoppable)) return false;
        if (state == UnitErrorState.Stun && self.numeric[NumericType.ErrorStateResistance] is > 0 and var resistance)
            frames = (int)((1000 - resistance) * frames / 1000);

        if (self.TryGetErrorState(state, out var param))
        {
            if (frames < param.frames) return false;
            param.frames = frames;
            param.source = from_unit;
        }
        else
        {
            param = component.AddChild<UnitErrorStateParam>();
            param.state = state;
            param.frames = frames;
            param.source = from_unit;
            EventSystem.Instance.PublishSync(new UnitErrorStateParamCreate(param));
            component.records.Insert(IndexOf(self, state), param);
            self.unit_error_state |= state;
            EventSystem.Instance.PublishSync(new UnitErrorStateEnter(from_unit, self, param, slot_param));
        }
        self.AddMotionType(Motion(state));
        return true;
    }

    /// <summary>Ends up to <paramref name="count"/> of these states (-1: all), the lowest first. Returns how many have ended.</summary>
    public static int DispelErrorState(this Unit self, UnitErrorState states, int count = -1)
    {
        var ending = 0;
        var ended = 0;
        for (var left = (int)(states & self.unit_error_state); left != 0 && ended != count; left &= left - 1, ended++)
            ending |= left & -left;
        _RemoveState(self, (UnitErrorState)ending);
        return ended;
    }

    internal static void Update(this UnitErrorStateComponent self)
    {
        var ending = UnitErrorState.None;
        foreach (var param in self.records)
            if (param.frames-- <= 1) ending |= param.state;
        if (ending != UnitErrorState.None) _RemoveState(self.GetParent<Unit>(), ending);
    }

    private static void _RemoveState(Unit unit, UnitErrorState states)
    {
        if (Records(unit) is not { } records) return;
        for (var i = 0; i < records.Count; i++)
        {
            var param = records[i];
            if ((param.state & states) == 0) continue;
            records.RemoveAt(i--);
            unit.RemoveMotionType(Motion(param.state));
            param.Dispose();
        }
        unit.unit_error_state &= ~states;
    }

    private static List<UnitErrorStateParam>? Records(Unit unit) => unit.GetComponent<UnitErrorStateComponent>()?.records;

    /// <summary>A state's record stands behind those of all lower states.</summary>
    private static int IndexOf(Unit unit, UnitErrorState state) => BitOperations.PopCount((uint)(unit.unit_error_state & (state - 1)));

    private static UnitLimitFlag Limits(UnitErrorState state) => state switch
    {
        UnitErrorState.Stun or UnitErrorState.Frozen or UnitErrorState.Spawn => UnitLimitFlag.UnMove,
        UnitErrorState.UnStoppable => UnitLimitFlag.UnStoppable,
        UnitErrorState.UnAllSkill or UnitErrorState.BaseballKidBreak or UnitErrorState.MoveInOut => NoSkills,
        _ => UnitLimitFlag.None,
    };

    private static MotionType Motion(UnitErrorState state) => state switch
    {
        UnitErrorState.Stun => MotionType.Stun,
        UnitErrorState.Spawn => MotionType.Spawn,
        _ => MotionType.None,
    };
}

public sealed class UnitErrorStateComponentLSUpdate : LSUpdateSystem<UnitErrorStateComponent>
{
    protected override void Update(UnitErrorStateComponent self) => self.Update();
}
