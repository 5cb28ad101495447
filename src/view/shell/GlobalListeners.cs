/*
 * Answers three events by calling static helpers: a block on battle input raises or closes the
 * waiting screen, a changed dirty word edits the list of the actual language, and a new level goes
 * to the SDK. The handlers share no state.
 */
using Zanpari.EventType;
using Zanpari.Framework;

namespace Zanpari.View;

// Handlers that work wherever the player is.

public sealed class BattleOperationBlock_Listener : AEvent<BattleOperationBlock>
{
    /// <summary>
    /// Opening and closing the wait pass this same reason, so the two calls must stay in step.
    /// </summary>
    private const string Reason = "battle";

    protected override async Task Run(BattleOperationBlock args)
    {
        if (args.value) await NetworkHelper.WaitingUI(Reason);
        else NetworkHelper.CloseWaitingUI(Reason);
    }
}

public sealed class DirtyWordChangeEventHandler : AEvent<DirtyWordChangeEvent>
{
    protected override Task Run(DirtyWordChangeEvent args)
    {
        var language = LocalizeComponent.Instance.actual_language;
        if (args.is_delete) DirtyWordHelper.Remove(language, args.content);
        else DirtyWordHelper.Append(language, [args.content]);
        return Task.CompletedTask;
    }
}

public sealed class User_LevelChange : AEvent<UserLevelChange>
{
    protected override Task Run(UserLevelChange args)
    {
        // The account still holds the old level.
        DulmoSDKManager.SetExtData(DulmoSetExtDataScene.Level_Up, args.level);
        return Task.CompletedTask;
    }
}
