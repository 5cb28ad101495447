/*
 * Numbers the counters that missions refer to in MissionConfig.condition. Divided by 100, a value
 * gives the MissionConditionType of the same deed: 10401 / 100 is 104, Recruit. The type, refresh
 * time and enable group of a counter are still set by its row in MissionConditionConfig, not by
 * its number or name. MissionConfigCategory.Get finds the missions of a counter by this value and
 * their sub-condition.
 */
namespace Zanpari.Model;

/// <summary>
/// What missions count, and for whom: <see cref="Recruit_Daily"/> counts recruits for the daily missions, and starts anew when they do. A
/// new counter takes no more than its line here.
/// </summary>
public enum MissionCondition
{
    None = 0,
    Level_Main = 10000,

    Login_Main = 10100,
    Login_Daily = 10101,

    Charge_Main = 10200,
    Charge_Daily = 10201,

    ShopPurchase_Main = 10300,
    ShopPurchase_Daily = 10301,

    Recruit_Main = 10400,
    Recruit_Daily = 10401,
    Recruit_Holiday = 10402,
    Recruit_Mainline = 10403,

    HeroStarUpgrade_Main = 10500,
    HeroStarUpgrade_Daily = 10501,
    HeroStarUpgrade_Mainline = 10502,

    ArtifactStarUp_Main = 10600,
    ArtifactStarUp_Daily = 10601,

    Summon_Main = 10700,
    Summon_Daily = 10701,

    KillMonster_Main = 10800,
    KillMonster_Daily = 10801,
    KillMonster_Holiday = 10802,

    KillBoss_Main = 10900,
    KillBoss_Daily = 10901,
    KillBoss_Holiday = 10902,

    ArtifactDig_Main = 11000,
    ArtifactDig_Daily = 11001,
    ArtifactDig_Holiday = 11002,
    ArtifactDig_Mainline = 11003,

    /// <summary>
    /// The last two digits don't tell the suffix: Daily has 00 and Main 01 here, while Recruit has
    /// them the other way round.
    /// </summary>
    WatchAd_Daily = 11200,
    WatchAd_Main = 11201,
    WatchAd_Holiday = 11202,

    Gamble_Main = 11300,
    Gamble_Holiday = 11301,

    ConsumePower_Main = 11400,

    ConsumeCoin_Main = 11500,

    ConsumeDiamond_Main = 11600,
    ConsumeDiamond_Holiday = 11601,

    UnlockMythicHero_Main = 11700,

    UpgradeTalent_Main = 11900,

    SummonRare_Main = 12200,

    SummonLegend_Main = 12300,
    SummonLegend_Holiday = 12301,

    ComposeMythic_Main = 12400,
    ComposeMythic_Holiday = 12401,

    BattleMissionComplete_Main = 12500,

    BattleEnhanceAttack_Main = 12600,
    BattleEnhanceAttack_Mainline = 12601,

    BattleEnhanceSummonPool_Main = 12700,
    BattleEnhanceSummonPool_Mainline = 12701,

    PassBattle_Main = 12800,

    /// <summary>
    /// Waves have a counter each, in steps of 100 from 12900 for wave 20 to 13500 for wave 80,
    /// matching the types 129 to 135.
    /// </summary>
    PassBattleWave20_Main = 12900,

    PassBattleWave30_Main = 13000,

    PassBattleWave40_Main = 13100,

    PassBattleWave50_Main = 13200,
    PassBattleWave50_Holiday = 13201,

    PassBattleWave60_Main = 13300,

    PassBattleWave70_Main = 13400,

    PassBattleWave80_Main = 13500,

    GetMissionDayActive_Main = 16000,
    GetMissionDayActive_Holiday = 16001,

    RecruitBattleStart_Main = 17000,
    RecruitBattleStart_Holiday = 17001,

    BattleHuntingBoss_Main = 18000,
    BattleHuntingBoss_Holiday = 18001,

    ArtifactLevelUp_Main = 19000,
    ArtifactLevelUp_Daily = 19001,
    ArtifactLevelUp_Mainline = 19002,

    ArtifactUnlock_Main = 19100,

    /// <summary>
    /// Missions for level 5 and for level 10 can share this value; MissionConfigCategory.Get tells
    /// them apart by their sub_condition, 5 or 10.
    /// </summary>
    ArtifactCountWithLevel_Main = 19200,

    ArtifactCountWithStar_Main = 19300,

    HeroCountWithLevel_Main = 20000,

    HeroCountWithStar_Main = 20100,

    HeroLevelUp_Main = 20200,
    HeroLevelUp_Daily = 20201,
    HeroLevelUp_Mainline = 20202,

    Hatch_Main = 20300,
    Hatch_Mainline = 20301,

    PassStandalone_Main = 20400,

    AdventureBattle_Main = 20500,
    AdventureBattle_Daily = 20501,

    StandaloneBattle_Main = 20600,
    StandaloneBattle_Daily = 20601,

    Battle_Main = 20701,
}
