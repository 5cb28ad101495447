using Zanpari.Framework;

namespace Zanpari.Model;

/// <summary>A hero's element.</summary>
public enum BattleUnitDuty
{
    None = 0,
    Normal = 1,
    Grass = 2,
    Fire = 3,
    Water = 4,
    Electricity = 5,
    SuperPower = 6,
}

public enum BattleUnitRange
{
    None = 0,
    Near = 1,
    Far = 2,
}

/// <summary>What a hero is good at.</summary>
public enum BattleUnitFeature
{
    None = 0,
    Crit = 101,
    RangeDps = 102,
    OutbreakDps = 103,
    PercentDps = 104,
    SingleDps = 105,
    Slow = 201,
    Control = 202,
    Break = 203,
    BreakControl = 204,
    BreakDps = 205,
    ControlDps = 206,
    ControlDamageAdd = 207,
    Economy = 301,
    EconomyBreak = 302,
    DamageAddAura = 303,
    SpeedAura = 304,
    AssistMpRecovery = 305,
    phagocytosis = 306,
}

public enum HeroUnLockBuyConditionType
{
    None = 0,
    Chapter = 1,
    LoginDay = 2,
}

public sealed class HeroConfig
{
    [Key] public int id;
    [NotEmpty] public string _name_key;
    /// <summary>All heroes list the same attributes in the same order: growth matches them by place.</summary>
    [NotEmpty] public NumericKV base_attribute;
    public float attack_range;
    /// <summary>The heroes that merge into this one; an id stands there once for each copy.</summary>
    [Refers<HeroConfigCategory>] public int[] compose = [];
    public StatType statistics_type;
    /// <summary>The hero that this one is a changed form of.</summary>
    [Refers<HeroConfigCategory>(OrNone = true)] public int parent;
    public UnitRare rare;
    public BattleUnitRange range;
    [Refers<UnitSkillGroupConfigCategory>(OrNone = true)] public int skill_group;
    public float recruit_scale;
    public float scale;
    [NotEmpty, Picture, Outlined] public string prefab_path;
    public float preview_scale;
    [NotEmpty, Picture] public string avatar_path;
    public BattleUnitDuty duty;
    public BattleUnitFeature[] feture = [];
    [Refers<FetterBattleConfigCategory>] public int[] fetter = [];
    /// <summary>The hero that brings this one to the field.</summary>
    [Refers<HeroConfigCategory>(OrNone = true)] public int summon_from;
    public SoundType sound_type;
    public string _story_key;
    public string _thing_describe_key;
    /// <summary>The chapter after which the hero can be bought.</summary>
    [Refers<BattleStandloneConfigCategory>(OrNone = true)] public int unlock_chapter;
    /// <summary>The login day after which the hero can be bought.</summary>
    [NotWith(nameof(unlock_chapter))] public int unlock_day;

    public string name => _name_key.Text();
    public string story => _story_key.Text();
    public string thing_describe => _thing_describe_key.Text();

    /// <summary>Collections and the summon pool leave it out: it only comes from another hero.</summary>
    public bool Hide => parent > 0 || summon_from > 0;

    public string LangRare() => rare.LangRare();
    public string RareBgName() => rare is >= UnitRare.Common and <= UnitRare.Mythic ? $"BG{(int)rare}.png" : "";

    public string LangDuty() => duty switch
    {
        BattleUnitDuty.Normal => LocalizeKey.BattleUnitDuty_Normal,
        BattleUnitDuty.Grass => LocalizeKey.BattleUnitDuty_Grass,
        BattleUnitDuty.Fire => LocalizeKey.BattleUnitDuty_Fire,
        BattleUnitDuty.Water => LocalizeKey.BattleUnitDuty_Water,
        BattleUnitDuty.Electricity => LocalizeKey.BattleUnitDuty_Electricity,
        BattleUnitDuty.SuperPower => LocalizeKey.BattleUnitDuty_SuperPower,
        _ => "",
    };

    public string DutyIconName() => duty switch
    {
        BattleUnitDuty.Normal => "normal.png",
        BattleUnitDuty.Grass => "wood.png",
        BattleUnitDuty.Fire => "fire.png",
        BattleUnitDuty.Water => "water.png",
        BattleUnitDuty.Electricity => "electric.png",
        BattleUnitDuty.SuperPower => "super.png",
        _ => "",
    };

    public string LangRange() => range switch
    {
        BattleUnitRange.Near => LocalizeKey.BattleUnitRange_Near,
        BattleUnitRange.Far => LocalizeKey.BattleUnitRange_Far,
        _ => "",
    };

    /// <summary>The portrait in this skin; 0 is the hero's own look.</summary>
    public string GetAvatarPath(int skin) => Suit(skin)?.avatar_path ?? avatar_path;

    /// <summary>The model in this skin.</summary>
    public string GetPrefabPath(int skin) => Suit(skin)?.prefab_path ?? prefab_path;

    /// <summary>The side of a skin that this form wears: that of the skin's own hero, or that of its changed form.</summary>
    public HeroSkinSuitParam? Suit(int skin)
    {
        var worn = skin == 0 ? null : HeroSkinConfigCategory.Instance.Get(skin);
        return parent > 0 ? worn?.child : worn?.oneself;
    }
}

public sealed class HeroConfigCategory : KeyedCategory<HeroConfigCategory, int, HeroConfig>
{
    // Battles walk recipes and targets, so both keep the order of the table.
    private OrderedDictionary<int, OrderedDictionary<int, int>> _compose => field ??= new(
        from row in GetAll().Values
        where row.compose.Length > 0
        select KeyValuePair.Create(row.id, new OrderedDictionary<int, int>(row.compose.CountBy(material => material))));

    private DicList<int, int> _find_compose_target => field ??= _compose
        .SelectMany(recipe => recipe.Value.Keys, (recipe, material) => (target: recipe.Key, material))
        .ToDicList(use => use.material, use => use.target);

    private DicList<UnitRare, int> _rare_2_cid_list_dic => field ??=
        GetAll().Values.Where(row => !row.Hide).ToDicList(row => row.rare, row => row.id);

    /// <summary>The heroes that this one can be merged into.</summary>
    public IReadOnlyList<int> GetComposeTarget(int material_config_id) => _find_compose_target[material_config_id] ?? [];

    /// <summary>All heroes that come from a merge.</summary>
    public IReadOnlyList<int> GetEnableCompose() => _compose.Keys;

    /// <summary>How many of which heroes merge into this one.</summary>
    public OrderedDictionary<int, int> GetComposeCost(int config_id) => _compose[config_id];

    /// <summary>The hero's changed form, or -1.</summary>
    public int GetChild(int parent_cid) => GetAll().Values.LastOrDefault(row => row.Hide && row.parent == parent_cid)?.id ?? -1;

    /// <summary>The hero that a hidden one is a form of; 0 where it is hidden for another reason, -1 where it isn't hidden.</summary>
    public int GetParent(int child_cid) => Get(child_cid) is { Hide: true } hidden ? hidden.parent : -1;

    /// <summary>
    /// What the player has to reach before the hero can be bought. A hero opens on one condition, a chapter before a day.
    /// </summary>
    public HeroUnLockBuyConditionType GetUnLockBuyConditionType(int config_id) => Get(config_id) switch
    {
        { unlock_chapter: not 0 } => HeroUnLockBuyConditionType.Chapter,
        { unlock_day: not 0 } => HeroUnLockBuyConditionType.LoginDay,
        _ => HeroUnLockBuyConditionType.None,
    };

    public int GetUnLockBuyConditionValue(int config_id)
    {
        if (Get(config_id) is not { } hero) return 0;
        return hero.unlock_chapter != 0 ? hero.unlock_chapter : hero.unlock_day;
    }

    /// <summary>The rarity's heroes that aren't hidden.</summary>
    public IReadOnlyList<int> GetRareToCidConfigs(UnitRare rare) => _rare_2_cid_list_dic[rare] ?? [];

    public string LangFeature(BattleUnitFeature feature) => feature switch
    {
        BattleUnitFeature.Crit => LocalizeKey.BattleUnitFeature_Crit,
        BattleUnitFeature.RangeDps => LocalizeKey.BattleUnitFeature_RangeDps,
        BattleUnitFeature.OutbreakDps => LocalizeKey.BattleUnitFeature_OutbreakDps,
        BattleUnitFeature.PercentDps => LocalizeKey.BattleUnitFeature_PercentDps,
        BattleUnitFeature.SingleDps => LocalizeKey.BattleUnitFeature_SingleDps,
        BattleUnitFeature.Slow => LocalizeKey.BattleUnitFeature_Slow,
        BattleUnitFeature.Control => LocalizeKey.BattleUnitFeature_Control,
        BattleUnitFeature.Break => LocalizeKey.BattleUnitFeature_Break,
        BattleUnitFeature.BreakControl => LocalizeKey.BattleUnitFeature_BreakControl,
        BattleUnitFeature.BreakDps => LocalizeKey.BattleUnitFeature_BreakDps,
        BattleUnitFeature.ControlDps => LocalizeKey.BattleUnitFeature_ControlDps,
        BattleUnitFeature.ControlDamageAdd => LocalizeKey.BattleUnitFeature_ControlDamageAdd,
        BattleUnitFeature.Economy => LocalizeKey.BattleUnitFeature_Economy,
        BattleUnitFeature.EconomyBreak => LocalizeKey.BattleUnitFeature_EconomyBreak,
        BattleUnitFeature.DamageAddAura => LocalizeKey.BattleUnitFeature_DamageAddAura,
        BattleUnitFeature.SpeedAura => LocalizeKey.BattleUnitFeature_SpeedAura,
        BattleUnitFeature.AssistMpRecovery => LocalizeKey.BattleUnitFeature_AssistMpRecovery,
        BattleUnitFeature.phagocytosis => LocalizeKey.BattleUnitFeature_phagocytosis,
        _ => "",
    };
}
