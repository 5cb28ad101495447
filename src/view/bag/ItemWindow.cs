using Zanpari.Engine;
using Zanpari.Framework;
using Zanpari.Model;

namespace Zanpari.View;

/// <summary>
/// A window about one kind of goods, with its cell, name and description at the top. It doesn't follow the bag's changes.
/// </summary>
public abstract class ItemWindow : Entity
{
    [Ref, Click] public Button btn_close;
    [Ref("Close_Btn"), Click] public Button close_btn;
    [Ref("icon_UIThingTpl")] public Node icon_uithingtpl;
    [Ref] public Text text_desc;
    [Ref] public Text text_name;

    public BagItemData item;
    public UIThingTpl thing_tpl;
}

public static class ItemWindowSystem
{
    public static Task Close(this ItemWindow self) => UIComponent.Instance.Close(self.ui);

    internal static async Task AddCell(this ItemWindow self) => self.thing_tpl = await self.ui.AddTpl<UIThingTpl>(self.icon_uithingtpl);

    internal static Task _UpdateTopView(this ItemWindow self, BagItemData item)
    {
        self.item = item;
        if (item.Config?.goods_param is not { } goods) return Task.CompletedTask;
        self.text_name.Value = goods.name;
        self.text_desc.Value = goods.comment;
        return self.thing_tpl.UpdateView(new ThingGoodsParam(item.Item_Id, item.Count), enable_btn: false);
    }
}
