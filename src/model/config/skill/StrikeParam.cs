namespace Zanpari.Model;

/// <summary>How a hit looks and sounds. Without a picture there is no sound either.</summary>
public sealed class StrikeParam
{
    [Picture] public string? damage_path;
    public SoundType sound_type;
}
