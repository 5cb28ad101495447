/*
 * Sends one event and returns a finished task with true, so this step never stops the login.
 */
using Zanpari.Model;

namespace Zanpari.View;

/// <summary>Tells the analytics that loading is over.</summary>
public sealed class LoadingRes_LoginTask : ALoginTask
{
    public override LocalizeKey task_display_key => LocalizeKey.login_loading_res;

    public override Task<bool> Run(UILoginPage page)
    {
        TADataSubmitUtils.SendTAEvent(TAEventName.db_loading_success);
        return Task.FromResult(true);
    }
}
