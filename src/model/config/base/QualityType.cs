namespace Zanpari.Model;

/// <summary>How precious an item is. Reward lists show the highest first.</summary>
public enum QualityType
{
    None = 0,
    Gray = 1,
    Green = 2,
    Blue = 3,
    Purple = 4,
    Orange = 5,
}
