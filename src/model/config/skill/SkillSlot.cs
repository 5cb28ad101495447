namespace Zanpari.Model;

/// <summary>How a unit comes to cast a skill. It tries the last slot first.</summary>
public enum SkillSlot
{
    None = 0,
    /// <summary>The basic attack, which restores mana.</summary>
    Normal = 1,
    /// <summary>Cast by chance.</summary>
    Skill = 2,
    /// <summary>Cast with full mana, which it spends.</summary>
    Ultimate = 3,
}
