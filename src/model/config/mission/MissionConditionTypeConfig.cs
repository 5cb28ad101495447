namespace Zanpari.Model;

/// <summary>
/// What a mission asks for. A new kind stays at 0 until the server knows it: either the rule that sees the deed calls Player.Report, or
/// Counters reads the number from the account.
/// </summary>
public enum MissionConditionType
{
    None = 0,
    Level = 100,
    Login = 101,
    Charge = 102,
    ShopPurchase = 103,
    Recruit = 104,
    HeroStarUpgrade = 105,
    ArtifactStarUp = 106,
    Summon = 107,
    KillMonster = 108,
    KillBoss = 109,
    ArtifactDig = 110,
    WatchAd = 112,
    Gamble = 113,
    ConsumePower = 114,
    ConsumeCoin = 115,
    ConsumeDiamond = 116,
    UnlockMythicHero = 117,
    UpgradeTalent = 119,
    SummonRare = 122,
    SummonLegend = 123,
    ComposeMythic = 124,
    BattleMissionComplete = 125,
    BattleEnhanceAttack = 126,
    BattleEnhanceSummonPool = 127,
    PassBattle = 128,
    PassBattleWave20 = 129,
    PassBattleWave30 = 130,
    PassBattleWave40 = 131,
    PassBattleWave50 = 132,
    PassBattleWave60 = 133,
    PassBattleWave70 = 134,
    PassBattleWave80 = 135,
    GetMissionDayActive = 160,
    RecruitBattleStart = 170,
    BattleHuntingBoss = 180,
    ArtifactLevelUp = 190,
    ArtifactUnlock = 191,
    ArtifactCountWithLevel = 192,
    ArtifactCountWithStar = 193,
    HeroCountWithLevel = 200,
    HeroCountWithStar = 201,
    HeroLevelUp = 202,
    Hatch = 203,
    PassStandalone = 204,
    AdventureBattle = 205,
    StandaloneBattle = 206,
    Battle = 207,
}

/// <summary>All missions of one kind: when they open, what they say, and where their button leads.</summary>
public sealed class MissionConditionTypeConfig
{
    [Key] public MissionConditionType category;
    [Refers<UnlockRuleConditionConfigCategory>] public UnlockRule[] unlock_rule = [];
    /// <summary>
    /// {0} stands for the target. Missions that count heroes or artifacts have their level or star as {1}; those about a battle have its
    /// name as {0}, and the target as {1}.
    /// </summary>
    [NotEmpty] public string _desc_key;
    [Not(LinkType.SkinShop)] public LinkType link;
    public LinkTypeParam? link_param;

    public string desc => _desc_key.Text();
}

public sealed class MissionConditionTypeConfigCategory
    : EnumCategory<MissionConditionTypeConfigCategory, MissionConditionType, MissionConditionTypeConfig>;
