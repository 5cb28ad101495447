namespace Zanpari.Model;

/// <summary>What keeps a unit from moving or from using its skills.</summary>
[Flags]
public enum UnitErrorState
{
    None = 0,
    Stun = 1,
    UnStoppable = 2,
    UnAllSkill = 4,
    Frozen = 8,
    Spawn = 16,
    BaseballKidBreak = 32,
    MoveInOut = 64,
}
