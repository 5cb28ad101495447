/*
 * Declares the controls of the suspension window and what a tap on each does: the submit button
 * quits, the cancel button opens customer service, and neither closes the window.
 */
using Zanpari.Engine;
using Zanpari.Framework;
using Zanpari.Model;

namespace Zanpari.View;

/// <summary>The account is suspended. The window stays until the player quits.</summary>
[UIAlias]
public sealed class UIPassportStopWindow : Entity
{
    [Ref("Bg_Btn"), Click] public Empty4Raycast bg_btn;
    [Ref("Cancel_Btn"), Click] public Button cancel_btn;
    [Ref("Submit_Btn"), Click] public Button submit_btn;
    [Ref("Cancel_Text")] public Text cancel_text;
    [Ref("Contnent_Text")] public Text contnent_text;
    [Ref("Submit_Text")] public Text submit_text;
    [Ref("Title_Text")] public Text title_text;
}

/// <summary>
/// Each handler is named OnClick plus the Ref name of its Click field, as OnClickBg_Btn for Bg_Btn,
/// so rename both together.
/// </summary>
public static class UIPassportStopWindowSystem
{
    /// <summary>
    /// A tap on the background is only heard; it doesn't dismiss the window.
    /// </summary>
    public static void OnClickBg_Btn(this UIPassportStopWindow self) => AudioComponent.Play(SoundType.click_btn);
    public static Task OnClickCancel_Btn(this UIPassportStopWindow self) => U8SDKManager.OpenCustomerService();
    public static void OnClickSubmit_Btn(this UIPassportStopWindow self) => UserForceQuitEvent.QuitHandle();
}
