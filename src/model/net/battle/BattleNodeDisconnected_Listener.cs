using Zanpari.Engine;
using Zanpari.EventType;
using Zanpari.Framework;

namespace Zanpari.Model;

/// <summary>A broken link is restored silently, as long as that is quick. If the server has ended it, the player is asked or told.</summary>
public sealed class BattleNodeDisconnected_Listener : AEvent<BattleNodeDisconnected>
{
    private const int FirstPauseMs = 100, LongestPauseMs = 3000;

    /// <summary>There is nothing to choose.</summary>
    internal static Task TellClosed() =>
        UIUtils.Popup("服务器关闭了当前战斗", "点击回到大厅", LocalizeKey.popup_submit, enable_edge_hide: false);

    /// <summary>Who leaves the battle needn't answer first: the question closes with the page, and cancels this.</summary>
    protected override async Task Run(BattleNodeDisconnected args)
    {
        var link = BattleConnectionComponent.Instance;
        var go_on = true;
        switch (args.reason)
        {
            case NodeDisconnectedReason.Disconnect or NodeDisconnectedReason.ConnectFailReachMaxTime:
                // A server that is down isn't hammered: each loss in a row doubles the pause. Whoever sees his battle stand still for so long
                // is told why, and tries again himself. On the way into a battle its adapter asks.
                link.pause_ms = Math.Clamp(2 * link.pause_ms, FirstPauseMs, LongestPauseMs);
                if (link.pause_ms == LongestPauseMs && OnlineBattleAdapter.Instance.is_ready)
                    await UIUtils.Popup("与服务器断开连接", "点击重连", enable_edge_hide: true);
                else await Wait.Milliseconds(link.pause_ms);
                break;
            // On the way into a battle its adapter connects, asks and tells by itself. After its end there is nothing left to rescue.
            case var _ when !OnlineBattleAdapter.Instance.is_ready:
                return;
            case var _ when link.is_closed:
                await TellClosed();
                go_on = false;
                break;
            case NodeDisconnectedReason.HeartbeatFail or NodeDisconnectedReason.Dumplicate:
                LocalizeKey question = "错误代码: {0}，点击确认按钮重新连接";
                go_on = await UIUtils.Popup("与战斗服务器断开连接", question.Format((int)args.reason), enable_edge_hide: false);
                break;
        }

        if (!link.is_needed || link.connected) return;
        if (!go_on && Room.Instance is { adapter: OnlineBattleAdapter } room) room.stage = BattleWaveStage.MaxMonsterFailed;
        // An entry that tries again may have begun a connect meanwhile, which a second one would break off.
        if (go_on && link.connect_result == null) await link.Reconnect(BattleConnectionComponentSystem.TimeoutMs);
    }
}
