namespace Zanpari.Model;

/// <summary>A point of a unit's model.</summary>
public enum UnitSlot
{
    None = 0,
    Strike = 1,
    Fire = 2,
    Foot = 3,
    HealthBar = 4,
}

/// <summary>A visual effect on a unit.</summary>
public sealed class UnitSlotParam
{
    public UnitSlot slot;
    [Picture] public string? path;
}
