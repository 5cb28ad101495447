/*
 * Wraps one UIShopChaoZhiGiftItemTpl in a window and hands it the message the window was opened
 * with. The template is added in AwakeAfterBinding, before BeforeShow fills it. The window closes
 * by its button or when a purchase of a time gift succeeds.
 */
using Zanpari.Engine;
using Zanpari.EventType;
using Zanpari.Framework;
using Zanpari.Model;

namespace Zanpari.View;

/// <summary>Offers a time gift that the server has just opened.</summary>
[UIAlias]
public sealed class UIShopChaoZhiGiftWindow : Entity
{
    [Ref("Btn_Close"), Click] public Button btn_close;
    [Ref] public Node gift_item_node;

    public UIShopChaoZhiGiftItemTpl tpl;

    public sealed record OpenParam(MsgShopChaoZhiGiftItem msg) : IUIParam;
}

public static class UIShopChaoZhiGiftWindowSystem
{
    public static Task Refresh(this UIShopChaoZhiGiftWindow self, UIShopChaoZhiGiftWindow.OpenParam param) =>
        self.tpl.Refresh(new UIShopChaoZhiGiftItemTpl.OpenParam(param.msg));

    public static Task OnClickBtn_Close(this UIShopChaoZhiGiftWindow self) => UIComponent.Instance.Close(self.ui);
}

public sealed partial class UIShopChaoZhiGiftWindowLifeCycle
    : ATutorialLifeCycle<UIShopChaoZhiGiftWindow, UIShopChaoZhiGiftWindow.OpenParam>
{
    public override async Task AwakeAfterBinding(UIShopChaoZhiGiftWindow self) =>
        self.tpl = await self.ui.AddTpl<UIShopChaoZhiGiftItemTpl>(self.gift_item_node);

    public override Task BeforeShow(UIShopChaoZhiGiftWindow self, UIShopChaoZhiGiftWindow.OpenParam param) => self.Refresh(param);
}

/// <summary>
/// UIShopChaoZhiPage handles the same event with order 2, so the two handlers run in a fixed
/// sequence. Keep the numbers in step when either changes.
/// </summary>
[EventOrder(1)]
public sealed class UIShopChaoZhiGiftWindow_BuyShopChaoZhiGiftSuccess : AUIEvent<UIShopChaoZhiGiftWindow, BuyShopChaoZhiGiftSuccess>
{
    protected override Task Run(UIShopChaoZhiGiftWindow ui, BuyShopChaoZhiGiftSuccess args) => UIComponent.Instance.Close(ui.ui);
}
