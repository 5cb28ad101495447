using Zanpari.Framework;

namespace Zanpari.Model;

/// <summary>The lines of the trainer's attributes that talents raise. The last three are percentages.</summary>
public enum TalentViewType
{
    None = 0,
    SpriteAttack = 1,
    MonsterHp = 2,
    MonsterDefend = 3,
    MaxMonster = 4,
    MaxSprite = 5,
    SpriteAttackSpeed = 6,
    SpriteCritDamage = 7,
    SpriteAttackPercent = 8,
}

/// <summary>A talent of the trainer. Talents are activated one after the other, by their ids.</summary>
public sealed class TalentConfig : IUIParam
{
    [Key, NoGap(1)] public int id;
    [NotEmpty] public string _name_key;
    /// <summary>It stands out among the others.</summary>
    public bool big_icon;
    /// <summary>The price. Screens show two entries.</summary>
    [NotEmpty] public ThingParam[] activate_consume = [];
    [NotEmpty, Picture] public string icon;
    public TalentViewType value_type;
    public float value_add;
    public string _desc_key;

    public string name => _name_key.Text();
    public string desc => _desc_key.Text();
}

public sealed class TalentConfigCategory : KeyedCategory<TalentConfigCategory, int, TalentConfig>
{
    /// <summary>The smallest id, or the largest number if there is no talent.</summary>
    public int First_Id => GetAll().Keys.DefaultIfEmpty(int.MaxValue).Min();

    public IReadOnlyList<TalentConfig> All_Cfgs => GetAll().Values;
}
