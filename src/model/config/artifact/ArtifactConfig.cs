namespace Zanpari.Model;

public sealed class ArtifactConfig
{
    [Key] public int id;
    [NotEmpty] public string _name_key;
    /// <summary>What a dig gives instead, once the artifact has all its stars.</summary>
    [NotEmpty] public ThingParam? max_star_level_replace;
    public QualityType quality;
    [NotEmpty, Picture] public string icon;
    public string _comment_key;

    public string name => _name_key.Text();
    public string comment => _comment_key.Text();
}

public sealed class ArtifactConfigCategory : KeyedCategory<ArtifactConfigCategory, int, ArtifactConfig>;
