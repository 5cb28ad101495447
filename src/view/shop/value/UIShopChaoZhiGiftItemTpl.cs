/*
 * Joins the server's message, which says when the gift disappears, with the gift's table row,
 * which says what it holds and costs. The result is drawn on a UIOfferCardTpl that is created once
 * in AwakeAfterBinding, so Refresh must come after that.
 */
using Zanpari.Engine;
using Zanpari.Framework;
using Zanpari.Model;

namespace Zanpari.View;

/// <summary>A gift that the server offers for a few hours.</summary>
[UIAlias]
public sealed class UIShopChaoZhiGiftItemTpl : Entity
{
    [Ref] public Node card_node;

    public UIOfferCardTpl card;

    public sealed record OpenParam(MsgShopChaoZhiGiftItem msg) : IUIParam;
}

public static class UIShopChaoZhiGiftItemTplSystem
{
    public static Task Refresh(this UIShopChaoZhiGiftItemTpl self, UIShopChaoZhiGiftItemTpl.OpenParam? param)
    {
        // Without a param the card is left as it is.
        if (param is not { msg: var msg }) return Task.CompletedTask;
        self.ui.CountDown(self.card.txt_time, () => msg.disppear_time, format: ShopTexts.TimeLeft);
        // A gift without a table row gives a null offer, which blanks the card; the countdown has
        // been started all the same.
        return self.card.Refresh(ShopChaoZhiGiftConfigCategory.Instance.Get(msg.gift_id) is { } row
            ? new(row.gift_id, row.iap_id_ref, row.name, row.orign_price, row.value_percent, row.banner, row.banner_icon, row.rewards,
                row.reward_area_type)
            : null);
    }
}

public sealed partial class UIShopChaoZhiGiftItemTplLifeCycle
    : ATutorialLifeCycle<UIShopChaoZhiGiftItemTpl, UIShopChaoZhiGiftItemTpl.OpenParam?>
{
    public override async Task AwakeAfterBinding(UIShopChaoZhiGiftItemTpl self) =>
        self.card = await self.ui.AddTpl<UIOfferCardTpl>(self.card_node);

    public override Task BeforeShow(UIShopChaoZhiGiftItemTpl self, UIShopChaoZhiGiftItemTpl.OpenParam? param) => self.Refresh(param);
}
