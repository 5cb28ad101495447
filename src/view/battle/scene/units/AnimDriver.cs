namespace Zanpari.View;

/// <summary>The names by which a model's player is steered.</summary>
public static class AnimDriver
{
    public const string State = "State", AttackId = "AttackId", Attack_Percent = "Attack_Percent", Dead_Complete = "Dead_Complete";
    public const string Idle = "Idle", Walk = "Walk", Dead = "Dead", Spawn = "Spawn", Attack = "Attack", Cast = "Cast", Hurt = "Hurt";
    public const string Throw = "Throw";
}
