using Zanpari.EventType;
using Zanpari.Framework;

namespace Zanpari.Model;

/// <summary>
/// The buffs on a unit. When one comes again, an independent buff runs once more beside the first, an overlay buff gains a layer, and
/// an override buff only starts its time anew.
/// </summary>
public sealed class SkillBuffComponent : LSEntity
{
    /// <summary>Of all kinds, in the order in which they came.</summary>
    public readonly List<SkillBuff> buffs = [];
}

public static class SkillBuffComponentSystem
{
    /// <summary>Its start effect comes with the carrier's next update.</summary>
    public static void AddIndependent(this SkillBuffComponent self, in SkillEffectParam param, SkillEffectBuffIndependentConfig row) =>
        self.Create(param, row.id, row.buff_param, row.slot_param).waiting = true;

    public static void AddOverride(this SkillBuffComponent self, in SkillEffectParam param, SkillEffectBuffOverrideConfig row)
    {
        if (self.Find(row.id) is { } buff) buff.cur_duration = row.buff_param.duration;
        else self.Create(param, row.id, row.buff_param, row.slot_param).Trigger(row.buff_param.start_buff);
    }

    public static void AddOverlay(this SkillBuffComponent self, in SkillEffectParam param, SkillEffectBuffOverlayConfig row)
    {
        if (self.Find(row.id) is not { } buff)
        {
            self.Create(param, row.id, row.buff_param, row.slot_param).Trigger(row.buff_param.start_buff);
            return;
        }

        buff.cur_duration = row.buff_param.duration;
        // Without a caster the layers would lie there and do nothing for as long as others renew them.
        if (buff.buff_from.UnWrap == null)
        {
            buff.inherited = buff.triggered_buff.Count;
            buff.SetCaster(param);
        }
        if ((row.max_layers != -1 && buff.count >= row.max_layers) || !buff.Trigger(row.buff_param.start_buff)) return;
        if (++buff.count == row.layer && row.layer_buff_id > 0 && buff.Trigger(row.layer_buff_id) && row.layer_clear_current) buff.End();
    }

    /// <summary>Ends the oldest <paramref name="count"/> buffs of an id (-1: all), the later of them first.</summary>
    public static void RemoveIndependent(this SkillBuffComponent self, int buff_id, int count = -1)
    {
        using var ending = ListComponent<EntityRef<SkillBuff>>.Create();
        foreach (var buff in self.buffs)
            if (buff.buff_id == buff_id && ending.List.Count != count) ending.Add(buff);
        for (var i = ending.List.Count - 1; i >= 0; i--) ending.List[i].UnWrap?.End();
    }

    /// <summary>Ends the buff with all its layers.</summary>
    public static void RemoveOverlay(this SkillBuffComponent self, int buff_id) => self.Find(buff_id)?.End();

    public static void RemoveOverride(this SkillBuffComponent self, int buff_id, bool trigger_end) => self.Find(buff_id)?.End(trigger_end);

    /// <summary>Appends the buffs that have layers.</summary>
    public static void GetOverlay(this SkillBuffComponent self, List<SkillBuff> results)
    {
        foreach (var buff in self.buffs)
            if (buff.kind == SkillEffectType.BuffOverlay) results.Add(buff);
    }

    /// <summary>
    /// Fires the death effects of a unit's buffs. Call it just before the unit counts as dead, as no effect reaches it afterwards.
    /// Meanwhile nothing else can kill it, so that the kill stays with whoever made it.
    /// </summary>
    public static void FireDeadBuffs(this Unit unit)
    {
        unit.is_dying = true;
        if (unit.GetComponent<SkillBuffComponent>() is not { buffs.Count: > 0 } self) return;
        using var buffs = ListComponent<EntityRef<SkillBuff>>.Create();
        foreach (var buff in self.buffs) buffs.Add(buff);
        foreach (var reference in buffs.List)
            if (reference.UnWrap is { } buff) buff.Trigger(buff.param.dead_buff);
    }

    public static void Update(this SkillBuffComponent self)
    {
        if (self.buffs.Count == 0) return;

        // Copies, as effects add and end buffs, and may end the unit with all of them.
        using var copy = ListComponent<EntityRef<SkillBuff>>.Create();
        self.UpdateIndependent(copy.List);
        self.UpdateUnique(SkillEffectType.BuffOverlay, copy.List);
        self.UpdateUnique(SkillEffectType.BuffOverride, copy.List);
    }

    private static void UpdateIndependent(this SkillBuffComponent self, List<EntityRef<SkillBuff>> copy)
    {
        self.Copy(SkillEffectType.BuffIndependent, copy);
        foreach (var reference in copy)
        {
            if (reference.UnWrap is not { waiting: true } buff) continue;
            buff.waiting = false;
            buff.Trigger(buff.param.start_buff);
        }
        for (var i = copy.Count - 1; i >= 0; i--)
            if (copy[i].UnWrap is { } buff && buff.Step()) buff.End();
    }

    /// <summary>Those that expire end after all have had their turn.</summary>
    private static void UpdateUnique(this SkillBuffComponent self, SkillEffectType kind, List<EntityRef<SkillBuff>> copy)
    {
        self.Copy(kind, copy);
        for (var i = 0; i < copy.Count; i++)
            if (copy[i].UnWrap?.Step() != true) copy[i] = default;
        foreach (var expired in copy) expired.UnWrap?.End();
    }

    /// <summary>Returns whether the buff has expired.</summary>
    private static bool Step(this SkillBuff buff) =>
        (!buff.UpdateInterval() || buff.Trigger(buff.param.duration_buff, buff.count)) && buff.UpdateDuration();

    private static void Copy(this SkillBuffComponent self, SkillEffectType kind, List<EntityRef<SkillBuff>> copy)
    {
        copy.Clear();
        foreach (var buff in self.buffs)
            if (buff.kind == kind) copy.Add(buff);
    }

    private static SkillBuff? Find(this SkillBuffComponent self, int buff_id)
    {
        foreach (var buff in self.buffs)
            if (buff.buff_id == buff_id) return buff;
        return null;
    }

    private static SkillBuff Create(
        this SkillBuffComponent self, in SkillEffectParam param, int buff_id, BuffParam life, UnitSlotParam? slot)
    {
        var buff = self.AddBattleChild<SkillBuff>(pooled: true);
        buff.param = life;
        buff.slot = slot;
        buff.buff_id = buff_id;
        buff.SetCaster(param);
        buff.buff_to = param.target;
        buff.count = 1;
        buff.cur_duration = life.duration;
        buff.cur_interval = 0;
        buff.waiting = false;
        self.buffs.Add(buff);
        EventSystem.Instance.PublishSync(new SkillBuffInit(buff, slot, param.caster));
        return buff;
    }

    private static void SetCaster(this SkillBuff buff, in SkillEffectParam param)
    {
        buff.buff_from = param.caster;
        buff.root_id = param.root_id;
        buff.effect_source = param.source;
    }
}

public sealed class SkillBuffComponentDestroySystem : DestroySystem<SkillBuffComponent>
{
    protected override void Destroy(SkillBuffComponent self) => self.buffs.Clear();
}

public sealed class SkillBuffComponentLSUpdate : LSUpdateSystem<SkillBuffComponent>
{
    protected override void Update(SkillBuffComponent self) => self.Update();
}
