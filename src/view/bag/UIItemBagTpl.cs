/*
 * Wraps a general thing cell for the bag and gives it the bag's own tap action. AwakeAfterBinding
 * creates the inner cell, which UpdateView needs; UpdateView is then called by BeforeShow for a
 * new cell and by the bag window for one that it reuses.
 */
using Zanpari.Engine;
using Zanpari.Framework;
using Zanpari.Model;

namespace Zanpari.View;

/// <summary>A cell of the bag. A box carries a red dot, and a tap offers to open it.</summary>
[UIAlias]
public sealed class UIItemBagTpl : Entity
{
    [Ref("icon_UIThingTpl")] public Node icon_uithingtpl;

    public UIThingTpl thing_tpl;
    public BagItemData data;

    public sealed record OpenParam(BagItemData data) : IUIParam;
}

public static class UIItemBagTplSystem
{
    public static Task UpdateView(this UIItemBagTpl self, BagItemData data)
    {
        self.data = data;
        var loading = self.thing_tpl.UpdateView(new ThingGoodsParam(data.Item_Id, data.Count), data.IsBelongPage(BagPageType.Box));
        // The action captures this call's data, so it has to be set again on each update; a reused
        // cell would otherwise open the goods it showed before.
        self.thing_tpl.SetThingAction((cell, _) =>
        {
            UIBagHelper.OpenItemDetailWindows(cell, data, is_use: true);
            return Task.CompletedTask;
        });
        return loading;
    }
}

public sealed partial class UIItemBagTplLifeCycle : ATutorialLifeCycle<UIItemBagTpl, UIItemBagTpl.OpenParam>
{
    public override async Task AwakeAfterBinding(UIItemBagTpl self) =>
        self.thing_tpl = await self.ui.AddTpl<UIThingTpl>(self.icon_uithingtpl);

    public override Task BeforeShow(UIItemBagTpl self, UIItemBagTpl.OpenParam param) => self.UpdateView(param.data);
}
