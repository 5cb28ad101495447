/*
 * Holds the player at a panel that offers the new version or the exit. The login page hands over
 * the address through UpdateData as it shows the panel, and Sure opens that address while Cancel
 * ends the game. No handler here hides the panel.
 */
using Zanpari.Engine;
using Zanpari.Framework;
using Zanpari.Model;

namespace Zanpari.View;

/// <summary>This version may not be played any more: the player fetches the new one, or leaves.</summary>
[UIAlias]
public sealed class UIForceUpgradeTpl : Entity
{
    [Ref("Cancel_Btn"), Click] public Button cancel_btn;
    [Ref("Mask_Btn"), Click] public Empty4Raycast mask_btn;
    [Ref("Sure_Btn"), Click] public Button sure_btn;
    [Ref("Cancel_Text")] public Text cancel_text;
    [Ref("Contnent_Text")] public Text contnent_text;
    [Ref("Submit_Text")] public Text submit_text;
    [Ref("Title_Text")] public Text title_text;

    public string upgrade_url = "";
}

public static class UIForceUpgradeTplSystem
{
    public static void UpdateData(this UIForceUpgradeTpl self, string upgrade_url) => self.upgrade_url = upgrade_url;

    public static void OnClickSure_Btn(this UIForceUpgradeTpl self) => UIUtils.Browse(self.upgrade_url);
    public static void OnClickCancel_Btn(this UIForceUpgradeTpl self) => PlatformHelper.ForceExit();
    /// <summary>
    /// Only plays the click sound, so a press on the mask leaves the panel open.
    /// </summary>
    public static void OnClickMask_Btn(this UIForceUpgradeTpl self) => AudioComponent.Play(SoundType.click_btn);
}
