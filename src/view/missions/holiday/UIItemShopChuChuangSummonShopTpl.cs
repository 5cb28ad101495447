/*
 * Draws one shop item and buys one of it on a tap. The icon tile is made once in
 * AwakeAfterBinding, before BeforeShow calls UpdateInfo to fill it. UpdateInfo stores the offer,
 * and CheckAndAlert later tests a tap against that same offer: shelf open, not sold out, enough to
 * pay with.
 */
using Zanpari.Engine;
using Zanpari.Framework;
using Zanpari.Model;

namespace Zanpari.View;

/// <summary>One thing on a shelf of the holiday's shop. A tap on its price buys one.</summary>
[UIAlias]
public sealed class UIItemShopChuChuangSummonShopTpl : Entity
{
    [Ref("Button_click"), Click] public Button button_click;
    [Ref("Image_goods_icon")] public Image image_goods_icon;
    [Ref("Image_lock")] public Node image_lock;
    [Ref("Image_Red")] public Node image_red;
    [Ref("Image_sale_out")] public Node image_sale_out;
    [Ref("UIThingTpl_item")] public Node uithingtpl_item;
    [Ref("Text_goods_count")] public Text text_goods_count;
    [Ref("Text_limit")] public Text text_limit;

    public UIThingTpl _icon;
    public OpenParam offer;

    /// <param name="can_buy">Its shelf is open.</param>
    public sealed record OpenParam(MsgCfgActivityHolidaySummonShop data, int has_buy, int goods_id, bool can_buy) : IUIParam
    {
        /// <summary>
        /// Builds the price from the goods id and the cost, so the balance check, the icon and the
        /// name in the alert all refer to the same thing.
        /// </summary>
        public ThingParam price => new ThingGoodsParam(goods_id, data.cost_score);
        /// <summary>
        /// A limit of 0 means no limit, so such an item never sells out. With a limit of 3, it is
        /// sold out from the third purchase on.
        /// </summary>
        public bool is_sold_out => data.limit_count > 0 && has_buy >= data.limit_count;
    }
}

public static class UIItemShopChuChuangSummonShopTplSystem
{
    public static Task UpdateInfo(this UIItemShopChuChuangSummonShopTpl self, UIItemShopChuChuangSummonShopTpl.OpenParam offer)
    {
        var limit = offer.data.limit_count;
        var is_enough = ThingUtil.CheckThingEnough(offer.price);
        self.offer = offer;
        self.text_limit.Node.Active = limit > 0;
        // Shows what is left: a limit of 5 with 2 bought gives 3/5. Without a limit the label is
        // hidden.
        self.text_limit.Value = $"{limit - offer.has_buy}/{limit}";
        self.text_goods_count.ShowButtonPrice(NewNumberFormatUtil.FromNumber(offer.data.cost_score, NumberFormatType.UNIT), is_enough);
        self.image_sale_out.Active = offer.is_sold_out;
        self.image_lock.Active = !offer.can_buy;
        // The dot asks for the same three conditions as CheckAndAlert, so it marks an item that
        // could be bought when it was drawn.
        self.image_red.Active = is_enough && offer is { can_buy: true, is_sold_out: false };
        return Task.WhenAll(
            self._icon.UpdateView(ThingParamUtil.ParseFromString(offer.data.thing_des)),
            self.image_goods_icon.ShowAsync(self, offer.price.GetIcon()));
    }

    /// <summary>Whether one can be bought now. If not, the player is told why.</summary>
    public static bool CheckAndAlert(this UIItemShopChuChuangSummonShopTpl self)
    {
        // The order decides which reason the player sees: a locked shelf comes before sold out,
        // and that before too little to pay. The purchase count is the one from the last draw,
        // while the balance is read now.
        if (!self.offer.can_buy) UIUtils.AutoAlert("兑换上一层奖励后可解锁".Text());
        else if (self.offer.is_sold_out) UIUtils.AutoAlert("售罄".Text());
        else if (!ThingUtil.CheckThingEnough(self.offer.price))
            UIUtils.AutoAlert(new LocalizeKey("{0}不足").Format(self.offer.price.GetName()));
        else return true;
        return false;
    }

    /// <summary>
    /// Requests one piece by its config id, and only after all checks have passed.
    /// </summary>
    public static Task OnClickButton_click(this UIItemShopChuChuangSummonShopTpl self) => self.CheckAndAlert()
        ? ActivityHolidayComponent.Instance.RequestHolidaySummonShopBuyItem(self.offer.data.cfg_id, 1)
        : Task.CompletedTask;
}

public sealed partial class UIItemShopChuChuangSummonShopTplLifeCycle
    : ATutorialLifeCycle<UIItemShopChuChuangSummonShopTpl, UIItemShopChuChuangSummonShopTpl.OpenParam>
{
    public override async Task AwakeAfterBinding(UIItemShopChuChuangSummonShopTpl self) =>
        self._icon = await self.ui.AddTpl<UIThingTpl>(self.uithingtpl_item);

    public override Task BeforeShow(UIItemShopChuChuangSummonShopTpl self, UIItemShopChuChuangSummonShopTpl.OpenParam param) =>
        self.UpdateInfo(param);
}
