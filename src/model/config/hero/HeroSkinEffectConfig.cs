namespace Zanpari.Model;

/// <summary>An effect of a battle that looks different with a skin.</summary>
public sealed class HeroSkinEffectConfig
{
    [Key, NotEmpty] public string from_path;
    [Key, Refers<HeroSkinConfigCategory>] public int skin;
    [NotEmpty] public string to_path;

    public HeroSkinConfig? skin_ref => HeroSkinConfigCategory.Instance.Get(skin);
}

public sealed class HeroSkinEffectConfigCategory : KeyedCategory<HeroSkinEffectConfigCategory, (string, int), HeroSkinEffectConfig>
{
    public HeroSkinEffectConfig? Get(string from_path, int skin) => Get((from_path, skin));
}
