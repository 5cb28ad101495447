namespace Zanpari.Model;

public enum HaloTargetType
{
    None = 0,
    Monster = 1,
    Hero = 2,
}

/// <summary>
/// Changes an attribute of all monsters or of all heroes on the field, those that come later too, as long as its owner stays. Waves,
/// rooms and talents have halos of their own.
/// </summary>
public sealed class SkillEffectHaloConfig
{
    [Key, Kind(SkillEffectType.Halo)] public int id;
    [Not(HaloTargetType.None)] public HaloTargetType target_type;
    [Component, Held] public NumericType numeric_type;
    public long value;

    /// <summary>The halo's targets have that attribute.</summary>
    private sealed class HeldAttribute : RuleAttribute
    {
        protected override string? Check(Cell cell)
        {
            var halo = (SkillEffectHaloConfig)cell.Record;
            var type = (NumericType)cell.Value!;
            var held = halo.target_type == HaloTargetType.Hero ? type.OnHeroes() : type.OnMonsters();
            return held ? null : $"no {halo.target_type} has {type}";
        }
    }
}

public sealed class SkillEffectHaloConfigCategory : KeyedCategory<SkillEffectHaloConfigCategory, int, SkillEffectHaloConfig>;
