using MemoryPack;

namespace Zanpari.Model;

/// <summary>The fragments of a hero.</summary>
[MemoryPackable]
public sealed partial class HeroDebrisConfig
{
    [Key, Refers<HeroConfigCategory>] public int face_id;
    [NotEmpty] public string _name_key;
    public string _desc_key;
    public UnitRare rare;
    [NotEmpty, Picture] public string icon;

    [MemoryPackIgnore] public string name => _name_key.Text();
    [MemoryPackIgnore] public string desc => _desc_key.Text();
}

public sealed class HeroDebrisConfigCategory : KeyedCategory<HeroDebrisConfigCategory, int, HeroDebrisConfig>;
