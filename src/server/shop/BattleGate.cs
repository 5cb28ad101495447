namespace Zanpari.Server;

/// <summary>An offer that the client shows once the player has fought a number of battles.</summary>
public abstract class BattleGate : Area
{
    /// <summary>After the missions, which count the battle.</summary>
    public override int Order => 10;

    protected abstract int BattlesNeeded { get; }

    /// <summary>The push that tells a running client.</summary>
    protected abstract ProcDefination Announcement { get; }

    public override void OnDeed(Player player, MissionConditionType deed, long amount, int sub_key)
    {
        if (deed == MissionConditionType.Battle && IsOpen(player) && Battles.Fought(player) - amount < BattlesNeeded)
            player.Push(Announcement);
    }

    protected bool IsOpen(Player player) => Battles.Fought(player) >= BattlesNeeded;
}
