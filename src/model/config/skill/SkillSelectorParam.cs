namespace Zanpari.Model;

public enum MapCellType
{
    /// <summary>Any cell.</summary>
    None = 0,
    /// <summary>Where monsters walk.</summary>
    Road = 1,
    Hero = 2,
    MirrorHero = 3,
    /// <summary>The number of kinds.</summary>
    Max = 4,
}

public enum SkillTargetType
{
    /// <summary>Any unit.</summary>
    None = 0,
    Self = 1,
    PlayerHero = 2,
    MirrorHero = 3,
    AllHero = 4,
    /// <summary>Common monsters, without bosses: an attack on everything is on <see cref="AllEnemy"/>.</summary>
    Monster = 5,
    /// <summary>Bosses and summoned monsters.</summary>
    Boss = 6,
    AllEnemy = 7,
}

public enum SkillSelectorType
{
    None = 0,
    /// <summary>Bosses first, then from the nearest cell outwards.</summary>
    Closest = 1,
    /// <summary>From the cells in range, shuffled.</summary>
    Random = 2,
    /// <summary>Everybody on one cell, whatever the range and the count.</summary>
    Cell = 3,
}

/// <summary>Whom a skill or an effect reaches.</summary>
public sealed class SkillSelectorParam
{
    public MapCellType cell_type;
    public int target_count;
    public SkillTargetType target_type;
    public SkillSelectorType selector_type;
    /// <summary>Whether the caster may be chosen too.</summary>
    public bool include_self;
}

/// <summary>The selector can find somebody within that column's radius. Without a radius only one cell or the caster is in reach.</summary>
public sealed class FindsAttribute(string? radius = null) : RuleAttribute
{
    protected override string? Check(Cell cell) => cell.Value switch
    {
        SkillSelectorParam { target_type: SkillTargetType.Self } or SkillSelectorParam { selector_type: SkillSelectorType.Cell } => null,
        SkillSelectorParam { selector_type: not SkillSelectorType.None } when radius != null && cell.Beside(radius).Value is > 0f => null,
        _ => "finds nobody",
    };
}
