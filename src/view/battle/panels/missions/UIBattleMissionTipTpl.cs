/*
 * Shows banners for finished missions one at a time. The event handler at the end passes the
 * player's own missions to Refresh, which queues a title and reward and starts ShowAll only if no
 * tip was waiting or showing. ShowAll then works through the queue, including tips added while it
 * runs. The queue is thus also the sign that a loop is running.
 */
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

    /// <summary>The first is on the screen.</summary>
    public readonly Queue<(string title, InGameMoneyParam reward)> tips = [];
}

public static class UIBattleMissionTipTplSystem
{
    private const double StaySeconds = 2.5;

    /// <summary>Missions that are done close together get their tips one after the other.</summary>
    public static Task Refresh(this UIBattleMissionTipTpl self, Player player, BattleMissionType type)
    {
        // Title and reward are read now and queued, so a later change of the mission doesn't alter
        // a waiting tip.
        player.mission.GetMissionStatus(type, out _, out _, out var title, out var reward);
        self.tips.Enqueue((title, reward!));
        // More than one entry means that ShowAll is already running and will reach this tip.
        return self.tips.Count > 1 ? Task.CompletedTask : self.ui.Latest("tips", self.ShowAll);
    }

    private static async Task ShowAll(this UIBattleMissionTipTpl self, CancellationToken token)
    {
        var node = self.ui.gameobject;
        var animation = node.Get<UIAnimation>()!;
        try
        {
            // A tip is dequeued only after its outro. If it were taken out first, the queue would
            // be empty while the last tip shows, and the next Refresh would start a second loop.
            for (; self.tips.TryPeek(out var tip); self.tips.Dequeue())
            {
                self.title_txt.Value = tip.title;
                self.reward_count.Value = $"{(int)tip.reward.Count}";
                node.Active = true;
                self.reward_icon.Swap((int)tip.reward.Type);
                animation.PlayIntro();
                var seen = 0f;
                // Time counts only while no alert covers the tips: after 1 second seen and 3
                // covered, the tip still stays 1.5 seconds.
                await Wait.Until(() => (seen += UIBattleAlert.CoversMissions ? 0 : Time.Delta) >= StaySeconds, token);
                animation.PlayOutro();
                await Wait.Seconds(animation.OutroDuration, token);
                node.Active = false;
            }
        }
        finally
        {
            // After a cancellation or an error, leftover tips would keep the count above one at
            // the next Refresh, and no loop would start again.
            self.tips.Clear();
        }
    }
}

public sealed partial class UIBattleMissionTipTplLifeCycle : ATutorialLifeCycle<UIBattleMissionTipTpl>;

[EventOrder(100)]
public sealed class BattleMissionComplete_RefreshTipUI : AUIEvent<UIBattleMissionTipTpl, BattleMissionComplete>
{
    /// <summary>
    /// Skips tips while the playback reloads, for a disposed player and for the mirror player.
    /// </summary>
    protected override Task Run(UIBattleMissionTipTpl ui, BattleMissionComplete args)
    {
        // Not awaited: tips stay longer than the lock may be held.
        if (!Playback.IsReloading && args.player is { IsDisposed: false, is_mirror: false })
            ui.Refresh(args.player, args.type).ForgetLog("[UI]");
        return Task.CompletedTask;
    }
}
