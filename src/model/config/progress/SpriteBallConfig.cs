using MemoryPack;

namespace Zanpari.Model;

/// <summary>A ball that the trainer wears in battle.</summary>
[MemoryPackable]
public sealed partial class SpriteBallConfig
{
    [Key] public int ball_id;
    [NotEmpty] public string _name_key;
    /// <summary>Screens have frames from green to orange.</summary>
    [Min((int)QualityType.Green)] public QualityType quality;
    public string _desc_key;
    [NotEmpty, Picture] public string icon;

    [MemoryPackIgnore] public string name => _name_key.Text();
    [MemoryPackIgnore] public string desc => _desc_key.Text();
}

public sealed class SpriteBallConfigCategory : KeyedCategory<SpriteBallConfigCategory, int, SpriteBallConfig>;
