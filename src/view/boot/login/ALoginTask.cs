using Zanpari.Framework;
using Zanpari.Model;

namespace Zanpari.View;

/// <summary>
/// One step of the login. Whatever the player has to know of a failure, the step tells him itself before it returns; the page only
/// gives him the Enter button back.
/// </summary>
public abstract class ALoginTask
{
    /// <summary>Runs again on every Enter, even after it has succeeded.</summary>
    public virtual bool allow_restart => false;

    /// <summary>Shown while it runs.</summary>
    public abstract LocalizeKey task_display_key { get; }

    /// <summary>Returns whether the login may go on.</summary>
    public abstract Task<bool> Run(UILoginPage page);

    /// <summary>Tells the player with which code a request has failed, and returns false.</summary>
    protected static bool Fail(ResultCode code)
    {
        UIUtils.AutoAlert(code.ToString());
        return false;
    }

    /// <summary>Tells the player that the server is closed and why, and returns false.</summary>
    protected static bool Closed(MsgGameSetting setting)
    {
        UIUtils.AutoAlert(LocalizeKey.Server_Stop);
        UIComponent.Instance.Open<UINoticeDetailWindow>(new UINoticeDetailWindow.OpenParam(setting.tips)).ForgetLog("Login");
        return false;
    }

    /// <summary>Tells the analytics of a failed sign-in.</summary>
    protected static void Report(ResultCode code) => U8SDKManager.PostTAEvent(TAEventName.call_failr, new { code = code.ToString() });
}
