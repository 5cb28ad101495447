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
        // What he has won would be missing, and an adventure without a result be taken for one that the server has broken off.
        if (!await UnsentResults.Send())
        {
            UIUtils.AutoAlert(LocalizeKey.popup_network_unstable);
            return false;
        }
        var unanswered = HttpComponent.Instance.unanswered;
        await Game.EventSystem.Publish(new OnLoginSuccess());
        // Much of this is never asked for again, so the player would go on with a part of his account missing.
        return HttpComponent.Instance.unanswered == unanswered;
    }
}
