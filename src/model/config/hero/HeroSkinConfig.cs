using Zanpari.Framework;

namespace Zanpari.Model;

/// <summary>Another look for a hero. Id 0 is the hero's own look and has no row.</summary>
public sealed class HeroSkinConfig
{
    [Key, Min(1)] public int id;
    [Refers<HeroConfigCategory>] public int hero_cid;
    [NotEmpty] public string _name_key;
    public QualityType quality;
    [NotEmpty, Picture] public string icon;
    /// <summary>Where it is to be had.</summary>
    public LinkTypeParam? gain;
    public string _collect_desc_key;
    [Picture] public string bg;
    /// <summary>Percentage points that the skills of a root group become more likely.</summary>
    public Dictionary<int, int> skills_chance = [];
    [NotEmpty] public HeroSkinSuitParam oneself;
    /// <summary>The look of the hero's changed form.</summary>
    public HeroSkinSuitParam? child;

    public HeroConfig? hero_cid_ref => HeroConfigCategory.Instance.Get(hero_cid);
    public string name => _name_key.Text();
    public string collect_desc => _collect_desc_key.Text();

    /// <summary>Whether the skin does nothing for the shown hero's skills.</summary>
    public bool HideSkillNode(HeroConfig hero)
    {
        var suit = hero.Suit(id);
        return suit == null || (suit.skill_field.Length == 0 && string.IsNullOrEmpty(suit.suffix_desc));
    }
}

/// <summary>A look and what it does for a skill.</summary>
public sealed class HeroSkinSuitParam
{
    [NotEmpty, Picture] public string avatar_path;
    [NotEmpty, Outlined] public string prefab_path;
    [Refers<UnitSkillGroupConfigCategory>(OrNone = true)] public int skill_root_id;
    [Picture] public string skill_icon;
    public SkillFieldType[] skill_field = [];
    /// <summary>What each entry of <see cref="skill_field"/> adds.</summary>
    public float value_add;
    public string _skill_desc_key;
    public string _suffix_desc_key;

    public string skill_desc => _skill_desc_key.Text();
    public string suffix_desc => _suffix_desc_key.Text();
}

public sealed class HeroSkinConfigCategory : KeyedCategory<HeroSkinConfigCategory, int, HeroSkinConfig>
{
    private DicList<int, HeroSkinConfig> _hero_skin_map => field ??= GetAll().Values.ToDicList(row => row.hero_cid);

    public bool HasSkin(int hero_cid) => _hero_skin_map.ContainsKey(hero_cid);

    /// <summary>The hero's skins in a list of the caller's own.</summary>
    public List<HeroSkinConfig> GetSkin(int hero_cid) => [.. _hero_skin_map[hero_cid] ?? []];
}
