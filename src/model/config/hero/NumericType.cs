/*
 * Packs an attribute and one of its components into a single number, and takes such numbers apart
 * again. The enum fixes the layout: whole attributes lie in ranges that tell whom they belong to,
 * and a component's last digit tells its part. NumericTypeEx relies on that layout alone:
 * Attribute strips the digit, Convert puts another in its place, and OnHeroes and OnMonsters
 * compare the stripped number with the range starts. A new attribute therefore needs a number in
 * the right range, and components numbered to match, or these methods answer wrongly.
 */
namespace Zanpari.Model;

/// <summary>
/// The attributes of a battle unit, in thousandths. An attribute of four digits is the sum of its components: its own number
/// times ten, plus 1 for Base to 8 for FinalPct2. Tables give components only; the parts called Pct are in thousandths of the whole.
/// </summary>
public enum NumericType
{
    None = 0,
    Base = 1,
    BaseAdd = 2,
    BasePct = 3,
    Add = 4,
    Pct = 5,
    FinalAdd = 6,
    FinalPct = 7,
    FinalPct2 = 8,
    /// <summary>
    /// The factor between an attribute and its components. It leaves room for one digit, so a
    /// suffix of 10 or more would run into the next attribute: 3003 * 10 + 11 is 30041,
    /// PhysicalCritBase.
    /// </summary>
    Times = 10,

    /// <summary>
    /// A range start, not an attribute, like the next two. OnHeroes and OnMonsters test against
    /// MonsterStart and HeroStart, so an attribute renumbered across one of them changes sides.
    /// </summary>
    ShareStart = 1000,
    MonsterStart = 2000,
    HeroStart = 3000,
    /// <summary>
    /// Divides whole attributes from components: Attribute shortens only numbers above it. The
    /// lowest component here is 10011.
    /// </summary>
    Max = 10000,

    MoveSpeed = 1001,
    MoveSpeedBase = 10011,
    MoveSpeedBaseAdd = 10012,
    MoveSpeedBasePct = 10013,
    MoveSpeedAdd = 10014,
    MoveSpeedPct = 10015,
    MoveSpeedFinalAdd = 10016,
    MoveSpeedFinalPct = 10017,

    /// <summary>
    /// Has no components, like the two after it. Being under 2000, it counts for heroes and
    /// monsters alike.
    /// </summary>
    HpLostMax = 1997,

    HpLostPctMax = 1998,

    HpPctMax = 1999,

    Hp = 2001,
    HpBase = 20011,

    MaxHp = 2002,
    MaxHpBase = 20021,
    MaxHpBaseAdd = 20022,
    MaxHpBasePct = 20023,
    MaxHpAdd = 20024,
    MaxHpPct = 20025,
    MaxHpFinalAdd = 20026,
    MaxHpFinalPct = 20027,

    Defence = 2003,
    DefenceBase = 20031,
    DefenceBaseAdd = 20032,
    DefenceBasePct = 20033,
    DefenceAdd = 20034,
    DefencePct = 20035,
    DefenceFinalAdd = 20036,
    DefenceFinalPct = 20037,

    HpPctReduce = 2004,
    HpPctReduceBase = 20041,
    HpPctReduceBaseAdd = 20042,
    HpPctReduceBasePct = 20043,
    HpPctReduceAdd = 20044,
    HpPctReducePct = 20045,
    HpPctReduceFinalAdd = 20046,
    HpPctReduceFinalPct = 20047,

    SlowDownResistance = 2005,
    SlowDownResistanceBase = 20051,

    ErrorStateResistance = 2006,
    ErrorStateResistanceBase = 20061,

    Turtle = 2007,
    TurtleBase = 20071,

    DutyNormal = 2008,
    DutyNormalBase = 20081,
    DutyNormalBaseAdd = 20082,

    DutyGrass = 2009,
    DutyGrassBase = 20091,
    DutyGrassBaseAdd = 20092,

    DutyFire = 2010,
    DutyFireBase = 20101,
    DutyFireBaseAdd = 20102,

    DutyWater = 2011,
    DutyWaterBase = 20111,
    DutyWaterBaseAdd = 20112,

    DutyElectricity = 2012,
    DutyElectricityBase = 20121,
    DutyElectricityBaseAdd = 20122,

    DutySuperPower = 2013,
    DutySuperPowerBase = 20131,
    DutySuperPowerBaseAdd = 20132,

    Mp = 3001,
    MpBase = 30011,

    MaxMp = 3002,
    MaxMpBase = 30021,
    MaxMpBaseAdd = 30022,
    MaxMpBasePct = 30023,
    MaxMpAdd = 30024,
    MaxMpPct = 30025,
    MaxMpFinalAdd = 30026,
    MaxMpFinalPct = 30027,

    Attack = 3003,
    AttackBase = 30031,
    AttackBaseAdd = 30032,
    AttackBasePct = 30033,
    AttackAdd = 30034,
    AttackPct = 30035,
    AttackFinalAdd = 30036,
    AttackFinalPct = 30037,
    AttackFinalPct2 = 30038,

    PhysicalCrit = 3004,
    PhysicalCritBase = 30041,
    PhysicalCritBaseAdd = 30042,
    PhysicalCritBasePct = 30043,
    PhysicalCritAdd = 30044,
    PhysicalCritPct = 30045,
    PhysicalCritFinalAdd = 30046,
    PhysicalCritFinalPct = 30047,

    SpellCrit = 3005,
    SpellCritBase = 30051,
    SpellCritBaseAdd = 30052,
    SpellCritBasePct = 30053,
    SpellCritAdd = 30054,
    SpellCritPct = 30055,
    SpellCritFinalAdd = 30056,
    SpellCritFinalPct = 30057,

    PhysicalCritGrowth = 3006,
    PhysicalCritGrowthBase = 30061,
    PhysicalCritGrowthBaseAdd = 30062,
    PhysicalCritGrowthBasePct = 30063,
    PhysicalCritGrowthAdd = 30064,
    PhysicalCritGrowthPct = 30065,
    PhysicalCritGrowthFinalAdd = 30066,
    PhysicalCritGrowthFinalPct = 30067,

    SpellCritGrowth = 3007,
    SpellCritGrowthBase = 30071,
    SpellCritGrowthBaseAdd = 30072,
    SpellCritGrowthBasePct = 30073,
    SpellCritGrowthAdd = 30074,
    SpellCritGrowthPct = 30075,
    SpellCritGrowthFinalAdd = 30076,
    SpellCritGrowthFinalPct = 30077,

    CD = 3008,
    CDBase = 30081,
    CDBaseAdd = 30082,
    CDBasePct = 30083,
    CDAdd = 30084,
    CDPct = 30085,
    CDFinalAdd = 30086,
    CDFinalPct = 30087,

    MpRestore = 3009,
    MpRestoreBase = 30091,
    MpRestoreBaseAdd = 30092,
    MpRestoreBasePct = 30093,
    MpRestoreAdd = 30094,
    MpRestorePct = 30095,
    MpRestoreFinalAdd = 30096,
    MpRestoreFinalPct = 30097,

    AttackFrequency = 3010,
    AttackFrequencyBase = 30101,
    AttackFrequencyBaseAdd = 30102,
    AttackFrequencyBasePct = 30103,
    AttackFrequencyAdd = 30104,
    AttackFrequencyPct = 30105,
    AttackFrequencyFinalAdd = 30106,
    AttackFrequencyFinalPct = 30107,

    DamageRift = 3011,
    DamageRiftBase = 30111,
    DamageRiftBaseAdd = 30112,
    DamageRiftBasePct = 30113,
    DamageRiftAdd = 30114,
    DamageRiftPct = 30115,
    DamageRiftFinalAdd = 30116,
    DamageRiftFinalPct = 30117,

    SkillFactor = 3012,
    SkillFactorBase = 30121,

    BossFactor = 3013,
    BossFactorBase = 30131,

    PhysicalFactor = 3014,
    PhysicalFactorBase = 30141,

    SpellFactor = 3015,
    SpellFactorBase = 30151,

    SkillDuration = 3016,
    SkillDurationBase = 30161,
}

public static class NumericTypeEx
{
    /// <summary>A component of an attribute. The attribute may be named by any of its components.</summary>
    public static NumericType Convert(this NumericType self, NumericType to)
    {
        // Keeps a whole attribute or a full component from being taken for a suffix. With
        // AttackPct, 30035, as the suffix of Attack, the sum would be 60065, which names nothing.
        if (to >= NumericType.FinalPct2) throw new ArgumentException($"[Numeric] {to} is not valid!");
        // None asks for the attribute itself. Otherwise an old suffix is dropped first, so
        // AttackBase, 30031, with Pct gives 3003 * 10 + 5 = 30035, AttackPct. The result need not
        // be a declared member: Hp with Add gives 20014.
        return to == NumericType.None ? Attribute(self) : (NumericType)((int)Attribute(self) * (int)NumericType.Times + (int)to);
    }

    /// <summary>
    /// Only the 2000s are left out. MoveSpeedBase strips to 1001 and passes here and in OnMonsters,
    /// MaxHpBase strips to 2002 and passes only there, AttackBase strips to 3003 and passes only
    /// here. None passes both.
    /// </summary>
    public static bool OnHeroes(this NumericType type) => Attribute(type) is < NumericType.MonsterStart or >= NumericType.HeroStart;
    public static bool OnMonsters(this NumericType type) => Attribute(type) < NumericType.HeroStart;

    /// <summary>
    /// Integer division drops the suffix, as in 30033 / 10 = 3003. A whole attribute comes back
    /// unchanged, so callers needn't know which of the two they hold.
    /// </summary>
    private static NumericType Attribute(NumericType type) =>
        type > NumericType.Max ? (NumericType)((int)type / (int)NumericType.Times) : type;
}
