/*
 * Tries until a connection succeeds, so this step never returns false; after each failed try it
 * waits for the popup.
 */
using Zanpari.Engine;
using Zanpari.Model;

namespace Zanpari.View;

/// <summary>Connects the notify socket, however many tries it takes.</summary>
public sealed class ConnectTcp_LoginTask : ALoginTask
{
    public override LocalizeKey task_display_key => LocalizeKey.login_connect_server;

    public override async Task<bool> Run(UILoginPage page)
    {
        while (true)
        {
            var connect = NotifyComponent.Instance.Connect();
            // Cancellation is asked about first, because awaiting a cancelled task would throw.
            if (!await connect.OrCancelled() && await connect) return true;
            await UIUtils.Popup("连接服务器失败", "点击重试");
        }
    }
}
