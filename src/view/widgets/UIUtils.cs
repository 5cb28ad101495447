using Zanpari.Engine;
using Zanpari.Framework;
using Zanpari.Model;

namespace Zanpari.View;

/// <summary>Short words to the player, from anywhere. Where a text key is wanted, a finished text will do too.</summary>
public static partial class UIUtils
{
    /// <summary>A line that goes by itself. Several may be there at once.</summary>
    public static void AutoAlert(LocalizeKey key) =>
        UIComponent.Instance.Open<UIAutoAlert>(new OpenParamString(key)).ForgetLog("UIUtils", "AutoAlert");

    /// <summary>Asks the player and waits for his answer: yes, or no.</summary>
    /// <param name="title">What it's about.</param>
    /// <param name="content">The question.</param>
    /// <param name="button">The label for yes, and behind a "|" the one for no; without that there is only one button.</param>
    /// <param name="enable_edge_hide">A tap beside the question is a no too.</param>
    public static Task<bool> Popup(LocalizeKey title, LocalizeKey content, LocalizeKey? button = null, bool enable_edge_hide = true) =>
        _Popup(new UIPopupWindow.OpenParam(title, content, button ?? LocalizeKey.popup_submit_or_cancel, enable_edge_hide));

    public static async Task<bool> _Popup(UIPopupWindow.OpenParam param)
    {
        UIComponent.Instance.ReleaseTapLocks();
        var window = await UIComponent.Instance.Open<UIPopupWindow>(param);
        var ui = window.GetParent<UIBase>();
        try
        {
            return await window.GetResult();
        }
        finally
        {
            await UIComponent.Instance.Close(ui);
        }
    }

    /// <summary>Opens a page in the player's browser. Without one he can read the address at least.</summary>
    public static void Browse(string address)
    {
        if (!Device.Browse(address)) AutoAlert(address);
    }

    /// <summary>How much room a text takes: Chinese, Japanese and Korean letters count twice.</summary>
    public static int GetTextLength(string expect_text) =>
        expect_text.Length + expect_text.Count(static letter => letter is >= '\u0800' and <= '\u9fa5' or >= '\uac00' and <= '\ud7ff');

    /// <summary>Characters that take two places in a text: nearly all emoji, and rare letters.</summary>
    public static bool ContainEmoji(string input) => input.Any(char.IsSurrogate);
}
