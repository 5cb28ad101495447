/*
 * Takes the partner's login, has it checked, and only then stores its uid as the passport and
 * starts the analytics.
 */
using Zanpari.EventType;
using Zanpari.Framework;
using Zanpari.Model;

namespace Zanpari.View;

/// <summary>Logs the player in at the partner. His id there is his passport.</summary>
public sealed class Dulmo_LoginTask : ALoginTask
{
    public override LocalizeKey task_display_key => LocalizeKey.login_dulmo_login;

    public override async Task<bool> Run(UILoginPage page)
    {
        var login_data = await DulmoSDKManager.Login();
        if (!await DulmoSDKManager.CheckLogin(login_data))
        {
            UIUtils.AutoAlert(LocalizeKey.popup_login_error);
            return false;
        }
        SignedIn.passport.SetPassport(LoginType.Default, login_data.uid, "");
        // PassportSignIn_LoginTask sends this id with its request, so it has to be set before that
        // step runs.
        DulmoSDKManager.Client_Id = TADataSubmitUtils.Init();
        DulmoSDKManager.LogInfo("[Dulmo_LoginTask] distinct_id= " + DulmoSDKManager.Client_Id);
        TADataSubmitUtils.SendTAEvent(TAEventName.dbu_device_active_time, new() { ["time"] = TimeUtil.Now() }, need_pack: false);
        // The handlers get the partner's uid, and the loading events below are sent only after
        // this publish has finished.
        await Game.EventSystem.Publish(new OnAfterDulmoLogin(login_data.uid));
        TADataSubmitUtils.SendTAEvent(TAEventName.db_loading_start);
        TADataSubmitUtils.SendLoginEvent(TimeUtil.Now());
        return true;
    }
}
