/*
 * Offers a way to the month cards. Confirming closes this window and then pushes the shop page on
 * its Card tab, while the cancel button and the background only close it. LeaveForMonthCards takes
 * a plain UIBase, so other windows of the assembly can leave the same way.
 */
using Zanpari.Engine;
using Zanpari.Framework;
using Zanpari.Model;

namespace Zanpari.View;

/// <summary>Asks whether the player wants to see the month cards.</summary>
[UIAlias]
public sealed class UIMonthCardBuyTipsWindow : Entity
{
    [Ref, Click] public Empty4Raycast btn_bgclose;
    [Ref("Btn_Cancel"), Click] public Button btn_cancel;
    [Ref("Btn_Confirm"), Click] public Button btn_confirm;
    [Ref("Text_Content")] public Text text_content;
}

public static class UIMonthCardBuyTipsWindowSystem
{
    public static Task OnClickbtn_bgclose(this UIMonthCardBuyTipsWindow self) => self.CloseWithClick();

    public static Task OnClickBtn_Cancel(this UIMonthCardBuyTipsWindow self) => UIComponent.Instance.Close(self.ui);

    public static Task OnClickBtn_Confirm(this UIMonthCardBuyTipsWindow self) => LeaveForMonthCards(self.ui);

    internal static async Task LeaveForMonthCards(UIBase window)
    {
        // Awaited, so the shop page is pushed only once the close has completed.
        await UIComponent.Instance.Close(window);
        await UIComponent.Instance.Push<UIShopChaoZhiPage>(new UIShopChaoZhiPage.OpenParam(UIShopChaoZhiPage.Tab.Card));
    }
}

public sealed partial class UIMonthCardBuyTipsWindowLifeCycle : ATutorialLifeCycle<UIMonthCardBuyTipsWindow>;
