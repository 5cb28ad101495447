/*
 * Lights the dot of the gift on which the pager stands: BeforeShow stores the pager and the dot's
 * own gift, and Refresh compares their ids, once on showing and again each time the event reports
 * another current item.
 */
using Zanpari.Engine;
using Zanpari.EventType;
using Zanpari.Framework;
using Zanpari.Model;

namespace Zanpari.View;

/// <summary>The dot of one gift under its pager.</summary>
[UIAlias]
public sealed class UIShopNewGiftProgressItemTpl : Entity
{
    [Ref] public Node img_cur;

    /// <summary>
    /// The dot keeps the pager itself and not a copy of its current id, so a Refresh that an event
    /// sets off reads the id as it is by then.
    /// </summary>
    public UIShopNewGiftContainerTpl container_tpl;
    public ShopNewGiftItem item_data;

    public sealed record OpenParam(UIShopNewGiftContainerTpl container_tpl, ShopNewGiftItem item_data) : IUIParam;
}

public static class UIShopNewGiftProgressItemTplSystem
{
    public static Task Refresh(this UIShopNewGiftProgressItemTpl self)
    {
        self.img_cur.Active = self.item_data.gift_id == self.container_tpl.cur_gift_id;
        return Task.CompletedTask;
    }
}

public sealed partial class UIShopNewGiftProgressItemTplLifeCycle
    : ATutorialLifeCycle<UIShopNewGiftProgressItemTpl, UIShopNewGiftProgressItemTpl.OpenParam>
{
    public override Task BeforeShow(UIShopNewGiftProgressItemTpl self, UIShopNewGiftProgressItemTpl.OpenParam param)
    {
        (self.container_tpl, self.item_data) = param;
        return self.Refresh();
    }
}

public sealed class UIShopNewGiftProgressItemTpl_ShopNewGiftCurItemChangeEvent
    : AUIEvent<UIShopNewGiftProgressItemTpl, ShopNewGiftContainerCurItemChangeEvent>
{
    protected override Task Run(UIShopNewGiftProgressItemTpl ui, ShopNewGiftContainerCurItemChangeEvent args) => ui.Refresh();
}
