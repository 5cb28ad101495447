namespace Zanpari.Model;

/// <summary>A feature that opens as the player gets on.</summary>
public enum UnlockRule
{
    None = 0,
    Adventure1 = 1,
    Adventure2 = 2,
    EggHatch = 3,
    Recruit = 4,
    Adventure = 5,
    Shop = 6,
    Artifact = 7,
    Talent = 8,
    AfkReward = 9,
    TrainerSkill = 10,
    SpriteBall = 11,
    BeastTrial = 12,
    MistyAbyss = 13,
    PeakCompetition = 14,
    BossBrawl = 15,
}

/// <summary>All conditions under which a feature opens.</summary>
public sealed class UnlockRuleConditionConfig
{
    [Key, EveryValue] public UnlockRule type;
    [NotEmpty] public UnlockRuleParam[] conditions = [];
}

public sealed class UnlockRuleConditionConfigCategory
    : EnumCategory<UnlockRuleConditionConfigCategory, UnlockRule, UnlockRuleConditionConfig>;

[Union(0, typeof(UnlockRule_Level))]
[Union(1, typeof(UnlockRule_StandalonePass))]
[Union(2, typeof(UnlockRule_AdventurePass))]
[Union(3, typeof(UnlockRule_CreateDays))]
public abstract class UnlockRuleParam;

/// <summary>The player has this level.</summary>
public sealed class UnlockRule_Level(int level) : UnlockRuleParam
{
    public int level = level;
}

/// <summary>The player has passed this standalone chapter.</summary>
public sealed class UnlockRule_StandalonePass(int standalone_cfg_id) : UnlockRuleParam
{
    [Refers<BattleStandloneConfigCategory>] public int standalone_cfg_id = standalone_cfg_id;
}

/// <summary>The player's best wave in this adventure is at least that.</summary>
public sealed class UnlockRule_AdventurePass(int adventure_cfg_id, int wave) : UnlockRuleParam
{
    [Refers<AdventureConfigCategory>] public int adventure_cfg_id = adventure_cfg_id;
    public int wave = wave;
}

/// <summary>The account is in this day or a later one; it was created on day 1.</summary>
public sealed class UnlockRule_CreateDays(int days) : UnlockRuleParam
{
    public int days = days;
}
