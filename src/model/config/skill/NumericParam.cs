namespace Zanpari.Model;

/// <summary>An attribute of one of the two units that an effect is between, read or changed.</summary>
public sealed class NumericParam
{
    /// <summary>The attribute is the caster's, else the target's.</summary>
    public bool self_numeric;
    public NumericType numeric_source;
    /// <summary>Thousandths: the share of the attribute that is read, or what is added to it.</summary>
    public long param;
}

/// <summary>The attribute can be changed: it is a component, and of a kind that the unit has. Casters are heroes.</summary>
public sealed class ChangesAttribute : RuleAttribute
{
    protected override string? Check(Cell cell) => cell.Value switch
    {
        NumericParam { numeric_source: < NumericType.Max } param => $"{param.numeric_source} is no component",
        NumericParam { self_numeric: true } param when !param.numeric_source.OnHeroes() => $"heroes have no {param.numeric_source}",
        NumericParam => null,
        _ => "is empty",
    };
}
