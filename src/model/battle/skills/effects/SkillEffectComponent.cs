using System.Reflection;
using Zanpari.Framework;

namespace Zanpari.Model;

/// <summary>Marks the handler of a kind of effect. The view has handlers of its own, for the kinds that only change a picture.</summary>
public sealed class SkillEffectAttribute(SkillEffectType effect_type) : BaseAttribute
{
    public SkillEffectType effect_type { get; } = effect_type;
}

/// <summary>Carries out one kind of effect. One object serves every battle, so a handler keeps no state.</summary>
[FoundBy(typeof(SkillEffectAttribute))]
public abstract class ASkillEffectHandler
{
    public abstract void Handle(SkillEffectParam param, int effect_id);

    /// <summary>Takes a lasting effect back. The caster may be gone by then.</summary>
    public virtual void Revert(SkillEffectParam param, int effect_id) { }
}

/// <summary>A handler that works from a row of its kind's table. Without the row nothing happens.</summary>
public abstract class ASkillEffectHandler<TTable, TRow> : ASkillEffectHandler
    where TTable : KeyedCategory<TTable, int, TRow>, new() where TRow : class
{
    public sealed override void Handle(SkillEffectParam param, int effect_id)
    {
        if (ACategory<TTable>.Instance.Get(effect_id) is { } row) Handle(param, row);
    }

    public sealed override void Revert(SkillEffectParam param, int effect_id)
    {
        if (ACategory<TTable>.Instance.Get(effect_id) is { } row) Revert(param, row);
    }

    protected abstract void Handle(in SkillEffectParam param, TRow row);

    protected virtual void Revert(in SkillEffectParam param, TRow row) { }
}

/// <summary>The handlers of all modules, by kind. It joins the scene with the first effect, when every module is registered.</summary>
public sealed class SkillEffectComponent : Entity
{
    private static EntityRef<SkillEffectComponent> _instance;

    internal readonly Dictionary<SkillEffectType, ASkillEffectHandler> handlers = [];

    public static SkillEffectComponent Instance =>
        _instance.UnWrap
            ?? (_instance = Game.Scene.GetComponent<SkillEffectComponent>() ?? Game.Scene.AddComponent<SkillEffectComponent>())!;
}

/// <summary>The one way to apply and undo effects. An effect's id names its kind.</summary>
public static class SkillEffectComponentSystem
{
    public static void Fire(this in SkillEffectParam param, int effect_id)
    {
        if (effect_id > 0 && param.IsValid) Handler(effect_id)?.Handle(param, effect_id);
    }

    /// <summary>Once an effect has killed the target, the rest do nothing.</summary>
    public static void Fire(this in SkillEffectParam param, ReadOnlySpan<int> effect_ids)
    {
        foreach (var effect_id in effect_ids) param.Fire(effect_id);
    }

    /// <summary>Needs no caster: a slow has to end even if the hero that caused it was sold or merged meanwhile.</summary>
    public static void Revert(this in SkillEffectParam param, int effect_id)
    {
        if (param.HasLivingTarget) Handler(effect_id)?.Revert(param, effect_id);
    }

    public static void Revert(this in SkillEffectParam param, ReadOnlySpan<int> effect_ids)
    {
        foreach (var effect_id in effect_ids) param.Revert(effect_id);
    }

    /// <summary>The unit whose attribute is meant.</summary>
    public static Unit? EffectUnit(this NumericParam self, in SkillEffectParam param) =>
        self.self_numeric ? param.from_unit : param.to_unit;

    /// <summary>A share of an attribute: the row's, unless another one is given, in thousandths.</summary>
    public static long GetValue(this NumericParam self, in SkillEffectParam param, long custom_param = 0)
    {
        var unit = self.EffectUnit(param)!;
        var numeric = unit.numeric;
        numeric.GetByKey(self.numeric_source, out var value);
        value = self.numeric_source switch
        {
            NumericType.HpLostPctMax => value * unit.Attribute(NumericType.MaxHp) / 1000,
            NumericType.HpPctMax => value * unit.Attribute(NumericType.Hp) / 1000,
            NumericType.Attack => numeric.FinalAttack(),
            _ => value,
        };
        return value * (custom_param != 0 ? custom_param : self.param) / 1000;
    }

    private static ASkillEffectHandler? Handler(int effect_id) =>
        SkillEffectComponent.Instance.handlers.TryGetValue((SkillEffectType)(effect_id / (int)SkillEffectType.Division), out var handler)
            ? handler : null;
}

public sealed class SkillEffectComponentAwakeSystem : AwakeSystem<SkillEffectComponent>
{
    protected override void Awake(SkillEffectComponent self)
    {
        foreach (var type in EventSystem.Instance.GetTypes(typeof(SkillEffectAttribute)))
            if (Activator.CreateInstance(type) is ASkillEffectHandler handler)
                self.handlers[type.GetCustomAttribute<SkillEffectAttribute>()!.effect_type] = handler;
    }
}
