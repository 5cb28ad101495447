using Zanpari.Model;

namespace Zanpari.View;

/// <summary>Asks which game server this version of the client is to use.</summary>
public sealed class ServerRedirect_LoginTask : ALoginTask
{
    public override LocalizeKey task_display_key => LocalizeKey.login_server_redirect;

    public override async Task<bool> Run(UILoginPage page) => await LoginCommand.GetVersionInfo() == ResultCode.Success;
}
