namespace Zanpari.Model;

public enum HudNumberType
{
    Damage = 0,
    Crit = 1,
    SpellDamage = 2,
    SpellCrit = 3,
    InGameCoin = 4,
    InGameChip = 5,
}

/// <summary>The look of one kind of floating number, as sprites; 0 is no sprite.</summary>
public sealed class HudNumberSpriteSettingConfig
{
    [Key, EveryValue] public HudNumberType type;
    [Refers<HudSpriteConfigCategory>(OrNone = true)] public int head;
    [Refers<HudSpriteConfigCategory>(OrNone = true)] public int add_id;
    /// <summary>The sign where there is no <see cref="add_id"/>.</summary>
    [Refers<HudSpriteConfigCategory>(OrNone = true)] public int sub_id;
    /// <summary>The digits 0 to 9.</summary>
    [Length(10), Refers<HudSpriteConfigCategory>] public int[] number_ids = [];
    /// <summary>".", "M", "k" and "b".</summary>
    [Length(4), Refers<HudSpriteConfigCategory>] public int[] science_pattern = [];
}

public sealed class HudNumberSpriteSettingConfigCategory
    : EnumCategory<HudNumberSpriteSettingConfigCategory, HudNumberType, HudNumberSpriteSettingConfig>;
