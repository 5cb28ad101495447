namespace Zanpari.Model;

/// <summary>Stands between the room and whatever gives it frames: the engine's fixed step, or the battle server.</summary>
public interface IBattleAdapter
{
    /// <summary>True once a frame has executed the command, whatever came of it; false when none did in time.</summary>
    Task<bool> InputCommand(string uid, ICommand command, int timeout_ms);

    void Set(Room room);
    void SpeedUp(bool value);

    /// <summary>Lets go of the room. Commands that still wait end with false.</summary>
    void Reset();

    Task Finish();
    int GetFrame();

    /// <summary>False when the battle can't begin.</summary>
    Task<bool> Ready();
    void ExcuteCommand(Player player, ICommand command);
    void WriteLockStepLog(string category, string data);

    /// <summary>Missed frames are being replayed.</summary>
    bool IsReloadingFrame();

    /// <summary>It has fallen behind and runs several frames at a time.</summary>
    bool IsChasingFrame();
}
