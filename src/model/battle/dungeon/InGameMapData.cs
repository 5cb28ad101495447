namespace Zanpari.Model;

/// <summary>Where the dungeon's boss stands, and where the three slots of each side are.</summary>
public sealed class InGameMapData(TSVector boss_pos, IReadOnlyList<TSVector> player_pos, IReadOnlyList<TSVector> mirror_pos)
{
    public readonly TSVector boss_pos = boss_pos;
    public readonly IReadOnlyList<TSVector> player_pos = player_pos;
    public readonly IReadOnlyList<TSVector> mirror_pos = mirror_pos;
}
