namespace Zanpari.Model;

/// <summary>An outfit of the trainer, with a skill for battles.</summary>
public sealed class TrainerSkinConfig
{
    [Key] public int skin_id;
    [NotEmpty] public string _name_key;
    /// <summary>Screens have frames from green to orange.</summary>
    [Min((int)QualityType.Green)] public QualityType quality;
    public int skin_skill_id;
    [NotEmpty, Picture] public string big_img;
    [NotEmpty, Picture] public string small_img;

    public string name => _name_key.Text();
}

public sealed class TrainerSkinConfigCategory : KeyedCategory<TrainerSkinConfigCategory, int, TrainerSkinConfig>;
