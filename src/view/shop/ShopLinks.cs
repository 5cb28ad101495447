/*
 * Handles two links that lead to the shop page through ResetStack. The Shop link can name a tab,
 * and raises an alert if the shop is closed; the Coin link scrolls the opened page to the coins.
 */
using Zanpari.Engine;
using Zanpari.Framework;
using Zanpari.Model;

namespace Zanpari.View;

[UILink(LinkType.Shop)]
public sealed class UILink_Shop_Handler : AUILinkHandler
{
    public override Task Handle(LinkTypeParam? param)
    {
        var part = param is LinkTypeParam_Shop link ? new UIShopPage.OpenParam(link.shop_type) : null;
        // Lost battles bring the shop's tab too, and what a tab opens no link may refuse.
        if (TutorialMain.has_brought_shop || ShopComponent.Instance.IsOpen())
            return UIComponent.Instance.ResetStack<UIShopPage>(part);
        UILinkHelper.Alert(GameConst.SHOP_UNLOCK);
        return Task.CompletedTask;
    }
}

[UILink(LinkType.Coin)]
public sealed class UILink_Coin_Handler : AUILinkHandler
{
    public override async Task Handle(LinkTypeParam? param)
    {
        if (MissionComponent.Instance.GetConditionValue(MissionCondition.Battle_Main, 0) < 1) return;
        var page = await UIComponent.Instance.ResetStack<UIShopPage>();
        await Wait.NextFrame();
        await Wait.NextFrame();
        // The page may have been disposed of during the two frames waited, so it is checked before
        // use.
        if (page is { IsDisposed: false }) page.Scroll2Coin();
    }
}
