/*
 * Fills the panel with one cell per pack in the shop's item map, replacing the earlier "item"
 * cells on every Refresh, so packs that were added or removed are picked up too.
 */
using Zanpari.Engine;
using Zanpari.Framework;
using Zanpari.Model;

namespace Zanpari.View;

/// <summary>The packs of crystals that are sold for real money.</summary>
[UIAlias]
public sealed class UIShopDiamondTpl : Entity
{
    [Ref("Panel_item")] public Node panel_item;
}

public static class UIShopDiamondTplSystem
{
    public static Task Refresh(this UIShopDiamondTpl self)
    {
        var packs = ShopDiamondComponent.Instance.item_map.Values;
        return self.ui.ReplaceTpls<UIShopDiamondItemTpl>(
            self.panel_item, packs.Select(pack => new UIShopDiamondItemTpl.OpenParam(pack)), "item");
    }
}

public sealed partial class UIShopDiamondTplLifeCycle : ATutorialLifeCycle<UIShopDiamondTpl>;
