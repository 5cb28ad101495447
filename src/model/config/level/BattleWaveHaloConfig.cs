namespace Zanpari.Model;

/// <summary>A halo that is there as long as its wave is the current one.</summary>
public sealed class BattleWaveHaloConfig
{
    [Key, Refers<BattleWaveConfigCategory>] public int wave_id;
    [Refers<SkillEffectHaloConfigCategory>] public int halo_id;
}

public sealed class BattleWaveHaloConfigCategory : KeyedCategory<BattleWaveHaloConfigCategory, int, BattleWaveHaloConfig>;
