namespace Zanpari.Model;

/// <summary>
/// Values that artifacts and talents add up for a player over a battle, in thousandths: one more hero is 1000, one percent more is 10.
/// </summary>
public enum ArtifactStoredKeyType
{
    None = 0,
    /// <summary>Coins for each monster killed.</summary>
    KillingCoin = 100,
    /// <summary>Does nothing yet.</summary>
    InitCoin = 200,
    /// <summary>Coins for each wave.</summary>
    WaveCoin = 201,
    /// <summary>The share of the coins held that each wave adds.</summary>
    WaveCoinPct = 202,
    /// <summary>That share is no more than so many coins, whole ones.</summary>
    WaveCoinPctMax = 203,
    /// <summary>How much stronger each coin held makes the heroes, in thousandths of one per mille.</summary>
    Coin2Attack = 300,
    /// <summary>So many more monsters are allowed on the field.</summary>
    MonsterCount = 400,
    /// <summary>So many more heroes are allowed on the field.</summary>
    HeroCount = 401,
    SkillChance = 500,
    /// <summary>How much more damage stunned monsters take.</summary>
    StunFactor = 501,
    /// <summary>Spells can be critical, with so much more damage.</summary>
    SpellCritFactor = 502,
    /// <summary>How much likelier a summon is rare.</summary>
    SummonRare = 600,
    SummonLegend = 601,
    /// <summary>How much more often a gamble for a rare hero succeeds.</summary>
    GambleRare = 700,
    GambleLegend = 701,
    /// <summary>How often a failed gamble still brings a hero, one rarity lower.</summary>
    GambleBaodi = 702,
}

/// <summary>One thing that an artifact does in a battle.</summary>
[Union(0, typeof(Artifact_SkillEffect_Param))]
[Union(1, typeof(Artifact_HaloEffect_Param))]
[Union(2, typeof(Artifact_PassiveSkill_Param))]
[Union(3, typeof(Artifact_StoredKV_Param))]
[Union(4, typeof(Artifact_InGameMoney_Param))]
[Union(5, typeof(Artifact_GambleRestore_Param))]
public abstract class AArtifactParam;

/// <summary>Fires a skill effect on the target.</summary>
public sealed class Artifact_SkillEffect_Param(int effect_id, int condition) : AArtifactParam
{
    [RefersByKind<SkillEffectType>] public int effect_id = effect_id;
    [RefersByKind<SkillConditionType>] public int condition = condition;
}

/// <summary>Adds a halo.</summary>
public sealed class Artifact_HaloEffect_Param(int effect_id, int condition) : AArtifactParam
{
    [Refers<SkillEffectHaloConfigCategory>] public int effect_id = effect_id;
    [RefersByKind<SkillConditionType>] public int condition = condition;
}

/// <summary>Gives the target a passive skill.</summary>
public sealed class Artifact_PassiveSkill_Param(int skill_id, int condition) : AArtifactParam
{
    [Refers<PassiveSkillConfigCategory>] public int skill_id = skill_id;
    [RefersByKind<SkillConditionType>] public int condition = condition;

    public PassiveSkillConfig? skill_id_ref => PassiveSkillConfigCategory.Instance.Get(skill_id);
}

/// <summary>Adds to one of the player's stored values.</summary>
public sealed class Artifact_StoredKV_Param(ArtifactStoredKeyType key, long value) : AArtifactParam
{
    public ArtifactStoredKeyType key = key;
    public long value = value;
}

/// <summary>Gives the player money.</summary>
public sealed class Artifact_InGameMoney_Param(InGameMoneyParam reward, int condition) : AArtifactParam
{
    [NotEmpty] public InGameMoneyParam reward = reward;
    [RefersByKind<SkillConditionType>] public int condition = condition;
}

/// <summary>Gives a share of a failed gamble's price back. A gamble has no unit to test, so with a condition nothing comes back.</summary>
public sealed class Artifact_GambleRestore_Param(int pct, int condition) : AArtifactParam
{
    /// <summary>In thousandths. With the whole price, a gamble could be repeated for free until it succeeds.</summary>
    [Min(1), Max(999)] public int pct = pct;
    [RefersByKind<SkillConditionType>] public int condition = condition;
}
