namespace Zanpari.Model;

/// <summary>
/// The moments that set off passive skills. A trigger's id is its moment times <see cref="Division"/> plus a number, so an id alone
/// finds its row.
/// </summary>
public enum BattleTiming
{
    None = 0,
    ReleaseSkill = 1,
    Dead = 4,
    Interval = 5,
    IntervalTimes = 6,
    DamageCrit = 8,
    MoveEnd = 11,
    Division = 1000000,
}
