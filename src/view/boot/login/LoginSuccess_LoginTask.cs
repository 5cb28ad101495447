using Zanpari.EventType;
using Zanpari.Framework;
using Zanpari.Model;

namespace Zanpari.View;

/// <summary>Lets every part of the account load its data, and waits for all of them.</summary>
public sealed class LoginSuccess_LoginTask : ALoginTask
{
    public override LocalizeKey task_display_key => LocalizeKey.login_login_success;

    public override async Task<bool> Run(UILoginPage page)
    {
        await Game.EventSystem.Publish(new OnLoginSuccess());
        return true;
    }
}
