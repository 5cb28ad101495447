using Zanpari.Engine;
using Zanpari.Framework;
using Zanpari.Model;

namespace Zanpari.View;

/// <summary>The wide card of a gift pack: picture, name, contents, worth and price. A tap anywhere beside the contents buys it.</summary>
[UIAlias]
public sealed class UIOfferCardTpl : Entity
{
    [Ref, Click] public Button bg_btn;
    [Ref] public Image banner_bg;
    [Ref] public Image img_banner_icon;
    [Ref] public Node img_soldout;
    [Ref] public Node img_value;
    [Ref] public Node price_orign;
    [Ref] public Node reward_all_node;
    [Ref] public Node reward_right_node;
    [Ref] public Text txt_name;
    [Ref] public Text txt_price;
    [Ref] public Text txt_price_orign;
    [Ref] public Text txt_value;

    // One line under the contents: the card's owner writes the limit or the time that is left.
    [Ref] public Text txt_limit;
    [Ref] public Text txt_time;

    public Offer? offer;

    /// <summary>What the tables of gift packs have in common.</summary>
    public sealed record Offer(
        int gift_id, IapProductConfig? product, string name, string orign_price, int value_percent, string banner, string banner_icon,
        IReadOnlyList<ThingParam> rewards, ShopGiftRewardAreaType reward_area_type, bool sold_out = false);
}

public static class UIOfferCardTplSystem
{
    /// <summary>Without an offer the card is blank.</summary>
    public static Task Refresh(this UIOfferCardTpl self, UIOfferCardTpl.Offer? offer)
    {
        self.offer = offer;
        self.txt_name.Value = offer?.name ?? "";
        self.txt_price.Value = offer?.product?.price_text ?? "";
        self.txt_price_orign.Value = offer?.orign_price ?? "";
        self.txt_value.Value = offer == null ? "" : $"{offer.value_percent}%";
        // A gift that is worth its price and no more boasts of nothing.
        self.img_value.Active = self.price_orign.Active = offer is { value_percent: > 0 };
        self.img_soldout.Active = offer is { sold_out: true };
        self.img_banner_icon.Node.Active = !string.IsNullOrEmpty(offer?.banner_icon);
        return Task.WhenAll(
            self.banner_bg.ShowAsync(self, offer?.banner),
            self.img_banner_icon.ShowAsync(self, offer?.banner_icon),
            self.Fill(self.reward_all_node, ShopGiftRewardAreaType.All),
            self.Fill(self.reward_right_node, ShopGiftRewardAreaType.Right));
    }

    public static Task OnClickbg_btn(this UIOfferCardTpl self) =>
        self.offer is { sold_out: false, product: { } product } offer
            ? DulmoSDKManager.Buy(self.bg_btn, product.id, false, offer.gift_id)
            : Task.CompletedTask;

    private static Task Fill(this UIOfferCardTpl self, Node area, ShopGiftRewardAreaType type)
    {
        area.Active = self.offer?.reward_area_type == type;
        return self.ui.ReplaceTpls<UIThingTpl>(area, area.Active ? self.offer!.rewards : [], "item");
    }
}

public sealed partial class UIOfferCardTplLifeCycle : ATutorialLifeCycle<UIOfferCardTpl>;
