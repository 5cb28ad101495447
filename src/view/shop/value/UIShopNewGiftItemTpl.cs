using Zanpari.Engine;
using Zanpari.Framework;
using Zanpari.Model;

namespace Zanpari.View;

/// <summary>A gift for new players, as wide as a page of its pager.</summary>
[UIAlias]
public sealed class UIShopNewGiftItemTpl : Entity
{
    [Ref] public Node card_node;

    public UIOfferCardTpl card;

    public sealed record OpenParam(ShopNewGiftItem item_data) : IUIParam;
}

public static class UIShopNewGiftItemTplSystem
{
    public static Task Refresh(this UIShopNewGiftItemTpl self, UIShopNewGiftItemTpl.OpenParam param)
    {
        var row = param.item_data.item_config;
        self.card.txt_limit.Value = LocalizeKey.shop_gift_limit_str.Format(row.limit_count);
        return self.card.Refresh(new(
            row.gift_id, param.item_data.item_iap_config, row.name, row.orign_price, row.value_percent, row.banner, row.banner_icon,
            row.rewards, row.reward_area_type));
    }
}

public sealed partial class UIShopNewGiftItemTplLifeCycle : ATutorialLifeCycle<UIShopNewGiftItemTpl, UIShopNewGiftItemTpl.OpenParam?>
{
    public override async Task AwakeAfterBinding(UIShopNewGiftItemTpl self) =>
        self.card = await self.ui.AddTpl<UIOfferCardTpl>(self.card_node);

    // The card that the panel's file includes has no parameter: the panel fills it.
    public override Task BeforeShow(UIShopNewGiftItemTpl self, UIShopNewGiftItemTpl.OpenParam? param) =>
        param == null ? Task.CompletedTask : self.Refresh(param);
}
