/*
 * Shows one daily or weekly gift on an offer card: BeforeShow passes the server's message to
 * Refresh, which takes the purchases left from it and everything else from the gift's config row.
 */
using Zanpari.Engine;
using Zanpari.Framework;
using Zanpari.Model;

namespace Zanpari.View;

/// <summary>A daily or weekly gift, with how often it can still be bought.</summary>
[UIAlias]
public sealed class UIWeekDayGiftItemTpl : Entity
{
    [Ref] public Node card_node;

    public UIOfferCardTpl card;

    public sealed record OpenParam(MsgWeekDayGiftItem msg) : IUIParam;
}

public static class UIWeekDayGiftItemTplSystem
{
    public static Task Refresh(this UIWeekDayGiftItemTpl self, UIWeekDayGiftItemTpl.OpenParam param)
    {
        // In this message the count is that of the purchases left.
        var left = param.msg.buy_count;
        self.card.txt_limit.Value = LocalizeKey.shop_gift_limit_str.Format(left);
        // A gift id without a config row gives the card null in place of an offer; the limit text
        // has been set by then all the same. With 1 purchase left the gift is still on sale, with
        // 0 it is sold out.
        return self.card.Refresh(WeekDayGiftConfigCategory.Instance.Get(param.msg.gift_id) is { } row
            ? new(row.gift_id, row.iap_id_ref, row.name, row.orign_price, row.value_percent, row.banner, row.banner_icon, row.rewards,
                row.reward_area_type, sold_out: left < 1)
            : null);
    }
}

public sealed partial class UIWeekDayGiftItemTplLifeCycle : ATutorialLifeCycle<UIWeekDayGiftItemTpl, UIWeekDayGiftItemTpl.OpenParam>
{
    public override async Task AwakeAfterBinding(UIWeekDayGiftItemTpl self) =>
        self.card = await self.ui.AddTpl<UIOfferCardTpl>(self.card_node);

    public override Task BeforeShow(UIWeekDayGiftItemTpl self, UIWeekDayGiftItemTpl.OpenParam param) => self.Refresh(param);
}
