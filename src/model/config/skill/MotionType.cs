namespace Zanpari.Model;

/// <summary>What a unit is seen doing. It may have several reasons to move; the lowest one shows.</summary>
[Flags]
public enum MotionType
{
    None = 0,
    Dead = 1,
    Normal_1 = 2,
    Normal_2 = 4,
    Skill_1 = 8,
    Skill_2 = 16,
    Skill_3 = 32,
    Skill_4 = 64,
    Ultra_1 = 128,
    Spawn = 256,
    Walk = 512,
    Stun = 1024,
    Idle = 2048,
}
