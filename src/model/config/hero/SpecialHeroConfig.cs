namespace Zanpari.Model;

/// <summary>Heroes whose button in a battle does something of its own.</summary>
public enum SpecialHero
{
    None = 0,
    /// <summary>Gambles for a better bat, which may break.</summary>
    BaseballKid = 1,
    /// <summary>Trains for money.</summary>
    ChiKeSi = 2,
    /// <summary>Grows by eating another hero.</summary>
    YiNaShuang = 3,
    /// <summary>Is charged once.</summary>
    DianGuangShu = 4,
    /// <summary>Hatches, or is gone.</summary>
    GuGuDan = 5,
}

public sealed class SpecialHeroConfig
{
    [Key, Refers<HeroConfigCategory>] public int id;
    [EveryValue, Unique] public SpecialHero type;
    public string _title_key;

    public string title => _title_key.Text();
    public HeroConfig? id_ref => HeroConfigCategory.Instance.Get(id);
}

public sealed class SpecialHeroConfigCategory : KeyedCategory<SpecialHeroConfigCategory, int, SpecialHeroConfig>
{
    public SpecialHeroConfig? GetByType(SpecialHero type) => GetAll().Values.LastOrDefault(row => row.type == type);
}
