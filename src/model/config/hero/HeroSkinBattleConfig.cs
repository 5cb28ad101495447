namespace Zanpari.Model;

/// <summary>What owning a skin does for its hero in battle, worn or not.</summary>
public sealed class HeroSkinBattleConfig
{
    [Key, Refers<HeroSkinConfigCategory>] public int id;
    [Component(OfHeroes = true)] public NumericType type;
    public long value;

    public HeroSkinConfig? id_ref => HeroSkinConfigCategory.Instance.Get(id);
}

public sealed class HeroSkinBattleConfigCategory : KeyedCategory<HeroSkinBattleConfigCategory, int, HeroSkinBattleConfig>;
