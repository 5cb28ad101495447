using Zanpari.Framework;

namespace Zanpari.Model;

/// <summary>A ball that the trainer wears in battle.</summary>
public sealed class SpriteBallConfig : IUIParam
{
    [Key] public int ball_id;
    [NotEmpty] public string _name_key;
    /// <summary>Screens have frames from green to orange.</summary>
    [Min((int)QualityType.Green)] public QualityType quality;
    public string _desc_key;
    [NotEmpty, Picture] public string icon;

    public string name => _name_key.Text();
    public string desc => _desc_key.Text();
}

public sealed class SpriteBallConfigCategory : KeyedCategory<SpriteBallConfigCategory, int, SpriteBallConfig>;
