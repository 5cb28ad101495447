namespace Zanpari.Model;

/// <summary>A kind of egg.</summary>
public sealed class HatchConfig
{
    [Key] public int id;
    public HatchRewardGroupItem[][] item = [];
    /// <summary>The egg that stands for this one in the screens, which count both as one.</summary>
    [Refers<HatchConfigCategory>(OrNone = true)] public int parent;
    /// <summary>What opening it adds to the hatch score.</summary>
    public int score;
    [Min((int)QualityType.Gray)] public QualityType quality;
    [NotEmpty] public string _name_key;
    public string _tips_key;
    public string _desc1_key;
    public string _desc2_key;
    [NotEmpty, Picture] public string icon_img;

    public string name => _name_key.Text();
    public string tips => _tips_key.Text();
    public string desc1 => _desc1_key.Text();
    public string desc2 => _desc2_key.Text();
}

public sealed class HatchConfigCategory : KeyedCategory<HatchConfigCategory, int, HatchConfig>;
