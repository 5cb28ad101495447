namespace Zanpari.Model;

/// <summary>A track of activity points. <see cref="ActiveType"/> names them.</summary>
public sealed class ActiveConfig
{
    [Key, EveryValue] public ActiveType type;
    public RefreshTime refresh_time;
    public QualityType quality;
    [NotEmpty] public string _name_key;
    public string _desc_key;
    [NotEmpty, Picture] public string icon;
    /// <summary>The red dot above those of the track's boxes.</summary>
    public string reddot;
    public EnableGroup enable_group;

    public string name => _name_key.Text();
    public string desc => _desc_key.Text();
}

public sealed class ActiveConfigCategory : EnumCategory<ActiveConfigCategory, ActiveType, ActiveConfig>;
