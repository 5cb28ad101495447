/*
 * Draws one shelf of the shop: a mask while it is closed, and a cell for each item. It turns every
 * config row into an offer with the current purchase count and hands it to the item template,
 * which does the rest.
 */
using Zanpari.Engine;
using Zanpari.Framework;
using Zanpari.Model;

namespace Zanpari.View;

/// <summary>A shelf of the holiday's shop.</summary>
[UIAlias]
public sealed class UIItemShopChuChuangTiaoSummonShopTpl : Entity
{
    [Ref("Content_item")] public Node content_item;
    [Ref("GameObject_mask")] public Node gameobject_mask;

    /// <summary>
    /// The caller decides whether the shelf is open; can_buy and goods_id are passed on unchanged
    /// to every cell.
    /// </summary>
    public sealed record OpenParam(List<MsgCfgActivityHolidaySummonShop> items, bool can_buy, int goods_id) : IUIParam;
}

public static class UIItemShopChuChuangTiaoSummonShopTplSystem
{
    public static Task UpdateInfo(this UIItemShopChuChuangTiaoSummonShopTpl self, UIItemShopChuChuangTiaoSummonShopTpl.OpenParam shelf)
    {
        // The mask only covers the shelf; the cells get can_buy as well, since they refuse the tap
        // and explain why.
        self.gameobject_mask.Active = !shelf.can_buy;
        var cells = shelf.items.Select(entry => new UIItemShopChuChuangSummonShopTpl.OpenParam(
            entry, ActivityHolidayComponent.Instance.GetHolidaySummonShopBuyCount(entry.cfg_id), shelf.goods_id, shelf.can_buy));
        return self.ui.ReplaceTpls<UIItemShopChuChuangSummonShopTpl>(self.content_item, cells, "thing");
    }
}

public sealed partial class UIItemShopChuChuangTiaoSummonShopTplLifeCycle
    : ATutorialLifeCycle<UIItemShopChuChuangTiaoSummonShopTpl, UIItemShopChuChuangTiaoSummonShopTpl.OpenParam>
{
    public override Task BeforeShow(UIItemShopChuChuangTiaoSummonShopTpl self, UIItemShopChuChuangTiaoSummonShopTpl.OpenParam param) =>
        self.UpdateInfo(param);
}
