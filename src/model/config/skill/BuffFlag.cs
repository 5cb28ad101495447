namespace Zanpari.Model;

/// <summary>A mark on a hero, counted by how often it has been put there. Monsters carry none.</summary>
public enum BuffFlag
{
    None = 0,
    Ice = 1,
    Fire = 2,
    Bobo = 3,
}
