/*
 * Lists the time gifts of ShopChaoZhiComponent in item_panel, sorted by appear_time, and builds
 * the list anew when a gift has been bought or the set of gifts changes.
 */
using Zanpari.Engine;
using Zanpari.EventType;
using Zanpari.Framework;
using Zanpari.Model;

namespace Zanpari.View;

/// <summary>The time gifts that are on offer, the newest first.</summary>
[UIAlias]
public sealed class UITimeGiftTpl : Entity
{
    [Ref] public Node item_panel;
}

public static class UITimeGiftTplSystem
{
    public static Task Refresh(this UITimeGiftTpl self)
    {
        // The sort is stable, so gifts with the same appear_time stay in the order in which Values
        // yields them. It doesn't touch the component's own collection.
        var gifts = ShopChaoZhiComponent.Instance.time_gift_items.Values.OrderByDescending(gift => gift.appear_time);
        return self.ui.ReplaceTpls<UIShopChaoZhiGiftItemTpl>(
            self.item_panel, gifts.Select(gift => new UIShopChaoZhiGiftItemTpl.OpenParam(gift)), "item");
    }
}

public sealed partial class UITimeGiftTplLifeCycle : ATutorialLifeCycle<UITimeGiftTpl>;

[EventOrder(3)]
public sealed class UITimeGiftTpl_ShopNewGiftChange : AUIEvent<UITimeGiftTpl, BuyShopChaoZhiGiftSuccess>
{
    protected override Task Run(UITimeGiftTpl ui, BuyShopChaoZhiGiftSuccess args) => ui.Refresh();
}

public sealed class UITimeGiftTpl_ShopChaoZhiGiftsChange : AUIEvent<UITimeGiftTpl, ShopChaoZhiGiftsChange>
{
    protected override Task Run(UITimeGiftTpl ui, ShopChaoZhiGiftsChange args) => ui.Refresh();
}
