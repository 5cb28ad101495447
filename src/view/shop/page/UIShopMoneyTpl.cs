/*
 * Shows a money offer in a big or a small layout, chosen from the shop type and the offer's advert
 * chances. Refresh keeps the thing on sale, fills the texts and loads the picture of the chosen
 * layout. A click on the background opens the details of the kept thing.
 */
using Zanpari.Engine;
using Zanpari.Framework;
using Zanpari.Model;

namespace Zanpari.View;

/// <summary>An amount of money on a shelf: its icon, or the offer's own picture with a line about it.</summary>
[UIAlias]
public sealed class UIShopMoneyTpl : Entity
{
    [Ref, Click] public Button btn_bg;
    [Ref] public Image image_icon;
    [Ref] public Image img_icon;
    [Ref] public ImageSwapper img_bg;
    [Ref] public Node big_node;
    [Ref] public Node small_node;
    [Ref] public Text text_count;
    [Ref] public Text text_desc;
    [Ref] public Text text_name;
    [Ref] public Text text_reward_count;

    public bool display_big;
    /// <summary>
    /// Set at the start of Refresh; the click handler needs it to name the money in the detail
    /// window.
    /// </summary>
    public ThingParam thing;

    public sealed record OpenParam(ShopType shop_type, ShopItemConfig config) : IUIParam;
}

public static class UIShopMoneyTplSystem
{
    public static Task Refresh(this UIShopMoneyTpl self, UIShopMoneyTpl.OpenParam param)
    {
        var thing = self.thing = param.config.thing!;
        // A daily offer with ad_chance 0 takes the small layout. A daily offer with an advert
        // chance, or any offer from another shop type, takes the big one.
        self.display_big = param.shop_type != ShopType.Daily || param.config.ad_chance > 0;
        self.big_node.Active = self.display_big;
        self.small_node.Active = !self.display_big;
        self.img_bg.Swap((int)thing.GetQuality() - 1);
        self.text_name.Value = thing.GetName();
        self.text_count.Value = self.text_reward_count.Value = $"×{thing.GetCount()}";
        self.text_desc.Value = param.config.desc;
        // The hidden layout's picture is not loaded.
        return self.display_big ? self.image_icon.ShowAsync(self, param.config.icon_img) : self.img_icon.ShowAsync(self, thing.GetIcon());
    }

    public static Task OnClickbtn_bg(this UIShopMoneyTpl self) =>
        ThingUtil.OpenThingDetailWindow(self.ui, ThingType.Money, self.thing.GetThingId());
}

public sealed partial class UIShopMoneyTplLifeCycle : ATutorialLifeCycle<UIShopMoneyTpl>;
