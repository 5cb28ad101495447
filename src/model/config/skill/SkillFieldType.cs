namespace Zanpari.Model;

/// <summary>The numbers in skill texts. A text names them as they are spelled here: {Chance}.</summary>
public enum SkillFieldType
{
    None = 0,
    Count = 2,
    Interval = 3,
    HpMax = 5,
    Slow = 7,
    AttackFrequency = 8,
    Attack = 9,
    Defence = 10,
    Crit = 11,
    Add = 100,
    Multi = 200,
    Chance = 10001,
    Duration = 10002,
    Physical = 20001,
    Spell = 20002,
    Spell_2 = 20003,
    Stun = 20004,
    Suffix = 99998,
    Const = 99999,
}
