using Zanpari.Engine;
using Zanpari.EventType;
using Zanpari.Framework;
using Zanpari.Model;

namespace Zanpari.View;

/// <summary>A banner on the battle page for a mission that has just been done.</summary>
[UIAlias]
public sealed class UIBattleMissionTipTpl : Entity
{
    [Ref] public ImageSwapper reward_icon;
    [Ref] public Text reward_count;
    [Ref] public Text title_txt;
}

public static class UIBattleMissionTipTplSystem
{
    private const double StaySeconds = 2.5;

    /// <summary>A later tip takes over, so that the end of this one doesn't hide it.</summary>
    public static Task Refresh(
        this UIBattleMissionTipTpl self, Player player, BattleMissionType type) => self.ui.Latest("tip", async token =>
    {
        player.mission.GetMissionStatus(type, out _, out _, out var title, out var reward);
        (self.title_txt.Value, self.reward_count.Value) = (title, $"{(int)reward!.Count}");
        self.reward_icon.Swap((int)reward.Type);
        var node = self.ui.gameobject;
        var animation = node.Get<UIAnimation>()!;
        node.Active = true;
        animation.PlayIntro();
        await Wait.Seconds(StaySeconds, token);
        animation.PlayOutro();
        await Wait.Seconds(animation.OutroDuration, token);
        node.Active = false;
    });
}

public sealed partial class UIBattleMissionTipTplLifeCycle : ATutorialLifeCycle<UIBattleMissionTipTpl>;

[EventOrder(100)]
public sealed class BattleMissionComplete_RefreshTipUI : AUIEvent<UIBattleMissionTipTpl, BattleMissionComplete>
{
    protected override Task Run(UIBattleMissionTipTpl ui, BattleMissionComplete args)
    {
        // Not awaited: on a slow machine the tip stays longer than its lock may be held.
        if (args.player is { IsDisposed: false, is_mirror: false }) ui.Refresh(args.player, args.type).ForgetLog("[UI]");
        return Task.CompletedTask;
    }
}
