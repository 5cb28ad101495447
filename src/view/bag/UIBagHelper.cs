using Zanpari.Engine;
using Zanpari.Framework;
using Zanpari.Model;

namespace Zanpari.View;

/// <summary>Opens what suits a kind of goods: a box's window, or a tip for the rest.</summary>
public static class UIBagHelper
{
    public static void OpenItemDetailWindows(UIBase ui, int id, bool is_use) =>
        OpenItemDetailWindows(ui, new BagItemData(new MsgUserGoods { cfg_id = id, count = 1 }), is_use);

    /// <param name="is_use">A box can be opened, not only looked into.</param>
    public static void OpenItemDetailWindows(UIBase ui, BagItemData? data, bool is_use) => (data?.Config?.goods_type switch
    {
        GoodsType.RandomBox => UIComponent.Instance.Open<UIItemUseRandomWindow>(new ItemUseWindow.OpenParam(data, is_use)),
        GoodsType.Box => UIComponent.Instance.Open<UIItemUseChooseWindow>(new ItemUseWindow.OpenParam(data, is_use)),
        GoodsType.Cost => ThingUtil.OpenThingDetailDefault(ui, ThingType.Goods, data.Item_Id),
        _ => Task.CompletedTask,
    }).ForgetLog("[UI]");
}
