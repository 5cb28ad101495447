using System.Runtime.InteropServices;
using Zanpari.Framework;

namespace Zanpari.Model;

/// <summary>Effects that lie on a unit for a while. When it ends, it takes back what it fired.</summary>
public sealed class SkillBuff : LSEntity
{
    public BuffParam param;
    public UnitSlotParam? slot;

    /// <summary>The effect that made it.</summary>
    public int buff_id;

    public int root_id;
    public SkillEffectSource effect_source;
    public EntityRef<Unit> buff_from;
    public EntityRef<Unit> buff_to;

    /// <summary>Its layers. Only an overlay buff has more than one.</summary>
    public int count;

    public int cur_duration;
    public int cur_interval;

    internal readonly List<int> triggered_buff = [];

    /// <summary>How many of the effects that it has fired came from an earlier caster, who has left.</summary>
    internal int inherited;

    /// <summary>Its start effect is still to come.</summary>
    internal bool waiting;

    internal SkillEffectType kind => (SkillEffectType)(buff_id / (int)SkillEffectType.Division);
}

public static class SkillBuffSystem
{
    public static SkillEffectParam ToParam(this SkillBuff self) =>
        new(self.buff_from, self.buff_to, self.buff_id, self.root_id, SkillEffectSource.Buff, self.effect_source);

    /// <summary>Fires an effect so many times, and returns whether the buff is still there: the effect may kill its carrier.</summary>
    public static bool Trigger(this SkillBuff self, int effect_id, int times = 1)
    {
        if (effect_id < 1) return true;
        var life = self.InstanceId;
        var param = self.ToParam();
        // What can't be fired, as the caster is gone, must not be taken back later.
        for (; times > 0 && self.InstanceId == life && param.IsValid; times--)
        {
            self.triggered_buff.Add(effect_id);
            param.Fire(effect_id);
        }
        return self.InstanceId == life;
    }

    /// <summary>Returns whether the periodic effect is due. In a buff's first frame it is.</summary>
    internal static bool UpdateInterval(this SkillBuff self)
    {
        if (self.param.interval < 1 || --self.cur_interval > 0) return false;
        self.cur_interval = self.param.interval;
        return true;
    }

    /// <summary>Returns whether the buff has expired.</summary>
    internal static bool UpdateDuration(this SkillBuff self) => --self.cur_duration < 1;

    internal static void End(this SkillBuff self, bool trigger_end = true)
    {
        self.GetParent<SkillBuffComponent>().buffs.Remove(self);
        if (trigger_end && !self.Trigger(self.param.end_buff, self.count)) return;
        var fired = CollectionsMarshal.AsSpan(self.triggered_buff);
        // What an earlier caster gave himself is gone with him. His successor hasn't got it, so it mustn't be taken from him.
        (self.ToParam() with { from_unit = null }).Revert(fired[..self.inherited]);
        self.ToParam().Revert(fired[self.inherited..]);
        self.Dispose();
    }
}

public sealed class SkillBuffDestroySystem : DestroySystem<SkillBuff>
{
    protected override void Destroy(SkillBuff self)
    {
        self.triggered_buff.Clear();
        self.inherited = 0;
        self.buff_from = self.buff_to = default;
    }
}
