/*
 * Keeps at most one row of fragments per hero, because face_id is both the row's key and a
 * reference to a HeroConfig id.
 */
namespace Zanpari.Model;

/// <summary>The fragments of a hero.</summary>
public sealed class HeroDebrisConfig
{
    [Key, Refers<HeroConfigCategory>] public int face_id;
    [NotEmpty] public string _name_key;
    public string _desc_key;
    public UnitRare rare;
    [NotEmpty, Picture] public string icon;

    public string name => _name_key.Text();
    public string desc => _desc_key.Text();
}

public sealed class HeroDebrisConfigCategory : KeyedCategory<HeroDebrisConfigCategory, int, HeroDebrisConfig>;
