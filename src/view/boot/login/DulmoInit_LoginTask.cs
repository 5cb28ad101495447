/*
 * Shows the version without its content part, then lets the result of the SDK's start decide
 * whether the login goes on.
 */
using Zanpari.Model;

namespace Zanpari.View;

/// <summary>Starts the partner's SDK.</summary>
public sealed class DulmoInit_LoginTask : ALoginTask
{
    public override LocalizeKey task_display_key => LocalizeKey.login_dulmo_init;

    public override Task<bool> Run(UILoginPage page)
    {
        page.ShowVersion(with_content: false);
        return DulmoSDKManager.InitSDK();
    }
}
