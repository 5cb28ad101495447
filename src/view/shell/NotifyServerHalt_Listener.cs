using Zanpari.Engine;
using Zanpari.EventType;
using Zanpari.Framework;
using Zanpari.Model;

namespace Zanpari.View;

/// <summary>
/// Connects the notify socket again whenever it is lost, and then loads what has been missed. A try that fails is reported as another loss.
/// </summary>
[EventOrder(10)]
public sealed class NotifyServerHalt_Listener : AEvent<NotifyNodeDisconnected>
{
    private const long PauseMs = 100;

    protected override async Task Run(NotifyNodeDisconnected args)
    {
        // That step asks the player and retries by itself.
        if (UIComponent.Instance.GetOne<UILoginPage>() is { running_task: ConnectTcp_LoginTask }) return;

        await Pause(args.reason).OrCancelled();
        if (Loop.IsQuitting) return;
        var connect = NotifyComponent.Instance.Connect();
        if (!await connect.OrCancelled() && await connect) await AccountReloadComponent.Instance!.Run();
    }

    private static Task Pause(NodeDisconnectedReason reason) => reason switch
    {
        NodeDisconnectedReason.Disconnect => Wait.Milliseconds(PauseMs),
        NodeDisconnectedReason.Dumplicate => Game.EventSystem.Publish(new ForceQuit(OfflineType.None, LocalizeKey.Dumplicate_Login)),
        NodeDisconnectedReason.TargetInvalid => UIUtils.Popup("连接服务器失败", "找不到合适的服务器节点，点击重试"),
        // No question interrupts a battle.
        _ when Room.Instance != null || UIBattleStartPage.start => Wait.Milliseconds(PauseMs),
        _ => UIUtils.Popup("与服务器断开连接", "点击重连"),
    };
}
