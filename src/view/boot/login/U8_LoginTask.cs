/*
 * Settles which passport the player signs in with, stores it in SignedIn and then publishes
 * OnAfterU8Login, or shows a popup and returns false.
 */
using Zanpari.EventType;
using Zanpari.Framework;
using Zanpari.Model;

namespace Zanpari.View;

/// <summary>Takes the passport from the mini-game SDK, or outside the released mini-game from the page's input field.</summary>
public sealed class U8_LoginTask : ALoginTask
{
    public override LocalizeKey task_display_key => "login/u8_login";

    public override async Task<bool> Run(UILoginPage page)
    {
        var is_ready = await U8SDKManager.Init();
        var from_sdk = Define.IsWebGL && !Define.IsDevelopmentBuild;
        var passport = from_sdk ? $"{U8SDKManager.platformUserId}_{U8SDKManager.sdkUserId}" : page.passport_inputfield.Value ?? "";
        // Each source has its own ground for refusal: a failed Init for the SDK, an empty field in
        // editor mode for the page. A failed Init doesn't stop a passport from the page.
        if (from_sdk ? !is_ready : passport == "" && Define.IsEditorMode)
        {
            await UIUtils.Popup(LocalizeKey.popup_hint, from_sdk ? "账号登录失败" : "账号不能为空", LocalizeKey.popup_submit);
            return false;
        }
        // Stored before the event is published, so its handlers already find the passport in
        // SignedIn.
        SignedIn.passport.SetPassport(LoginType.Default, passport, "");
        await Game.EventSystem.Publish(new OnAfterU8Login(passport));
        U8SDKManager.PostTAEvent(TAEventName.db_loading_start);
        return true;
    }
}
