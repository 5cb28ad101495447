using Zanpari.EventType;
using Zanpari.Framework;
using Zanpari.Model;

namespace Zanpari.View;

/// <summary>
/// Answers the end of a battle that is on the screen. It waits until the frame that has ended the battle is over: what a victory's last
/// kill brings is counted after the stage has changed.
/// </summary>
public abstract class ABattleEndEvent : AEvent<BattleWaveStageChange>
{
    protected sealed override async Task Run(BattleWaveStageChange args)
    {
        if (args.new_stage < BattleWaveStage.Finish || UIBattlePage.Instance == null) return;
        var room = Room.Instance;
        await Task.Yield();
        if (!room.IsDisposed) await Run(room, args.new_stage);
    }

    protected abstract Task Run(Room room, BattleWaveStage stage);
}
