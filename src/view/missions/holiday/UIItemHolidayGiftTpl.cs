/*
 * Draws one holiday gift and starts its purchase. SetInfo works out from the config how the gift
 * is paid for, and that one decision selects the pictures and the single button that is shown.
 * Each button has its own handler; the free and crystal ones send the same request, while real
 * money goes through the SDK. All handlers read the config that SetInfo stored.
 */
using Zanpari.Engine;
using Zanpari.Framework;
using Zanpari.Model;

namespace Zanpari.View;

/// <summary>A gift of the holiday: free, for crystals or for real money.</summary>
[UIAlias]
public sealed class UIItemHolidayGiftTpl : Entity
{
    [Ref("Button_buy"), Click] public Button button_buy;
    [Ref("Button_diamond_buy"), Click] public Button button_diamond_buy;
    [Ref("Button_free"), Click] public Button button_free;
    [Ref("Layout_reward")] public Node layout_reward;
    [Ref("Button_buyed")] public Node button_buyed;
    [Ref("Image_super_worth")] public Node image_super_worth;
    [Ref("Text_count")] public Text text_count;
    [Ref("Text_diamond_cost")] public Text text_diamond_cost;
    [Ref("Text_name")] public Text text_name;
    [Ref("Text_price")] public Text text_price;
    [Ref("Text_super_worth")] public Text text_super_worth;
    [Ref] public ImageSwapper img_banner;
    [Ref] public ImageSwapper img_gift;

    public MsgCfgActivityHolidayGift _config;

    /// <param name="left">How often it can still be had.</param>
    public sealed record OpenParam(MsgCfgActivityHolidayGift config, int left) : IUIParam;
}

public static class UIItemHolidayGiftTplSystem
{
    /// <summary>In the order of the row's banners and pictures.</summary>
    private enum Payment { Free, Crystals, RealMoney }

    public static Task SetInfo(this UIItemHolidayGiftTpl self, MsgCfgActivityHolidayGift config, int left)
    {
        // The charge id takes precedence: a gift with both a charge id and a price of 30 counts as
        // real money. Crystals need a price other than 0 and no charge id; with neither, the gift
        // is free.
        var payment = config.charge_cfg_id != 0 ? Payment.RealMoney
            : config.price != 0 ? Payment.Crystals
            : Payment.Free;
        self._config = config;
        self.text_name.Value = config.name.Text();
        // With 1 left of a buy_count of 3 this reads 1/3, so the first number falls with each
        // purchase.
        self.text_count.Value = $"{left}/{config.buy_count}";
        // The badge depends on the text being present; the line below puts a percent sign after it
        // as it stands.
        self.image_super_worth.Active = !string.IsNullOrEmpty(config.old_price);
        self.text_super_worth.Value = $"{config.old_price}%";
        // The enum value is the picture index: Free 0, Crystals 1, RealMoney 2. Reordering the
        // enum would swap the pictures.
        self.img_banner.Swap((int)payment);
        self.img_gift.Swap((int)payment);

        // Exactly one of these four nodes is active: the sold-out one at 0 or less, otherwise the
        // button for the payment.
        self.button_buyed.Active = left <= 0;
        self.button_free.Node.Active = left > 0 && payment == Payment.Free;
        self.button_diamond_buy.Node.Active = left > 0 && payment == Payment.Crystals;
        self.button_buy.Node.Active = left > 0 && payment == Payment.RealMoney;
        self.text_diamond_cost.ShowButtonPrice($"{config.price}", CanPay(config));
        // Uses the product's own price text and falls back to the plain price if there is none.
        // For gifts not paid with real money the button around it is hidden.
        self.text_price.Value = IapProductConfigCategory.Instance.Get(config.charge_cfg_id)?.price_text ?? $"{config.price}";
        return self.ui.ReplaceTpls<UIThingTpl>(self.layout_reward, ThingParamUtil.ParseFromListString(config.reward), "thing");
    }

    public static Task OnClickButton_buy(this UIItemHolidayGiftTpl self) =>
        DulmoSDKManager.Buy(self.button_buy, self._config.charge_cfg_id, false, self._config.gift_id);

    public static Task OnClickButton_free(this UIItemHolidayGiftTpl self) =>
        ActivityHolidayComponent.Instance.BuyFreeGift(self._config.gift_id);

    public static async Task OnClickButton_diamond_buy(this UIItemHolidayGiftTpl self)
    {
        // The balance is checked again at the tap, since it may have changed after the button was
        // drawn. The request is the same one that free gifts use.
        if (CanPay(self._config)) await ActivityHolidayComponent.Instance.BuyFreeGift(self._config.gift_id);
        else UIUtils.AutoAlert("幻晶不足".Text());
    }

    private static bool CanPay(MsgCfgActivityHolidayGift gift) =>
        ThingUtil.CheckThingEnough(new ThingMoneyParam(MoneyType.Gold, gift.price));
}

public sealed partial class UIItemHolidayGiftTplLifeCycle : ATutorialLifeCycle<UIItemHolidayGiftTpl, UIItemHolidayGiftTpl.OpenParam>
{
    public override Task BeforeShow(UIItemHolidayGiftTpl self, UIItemHolidayGiftTpl.OpenParam param) =>
        self.SetInfo(param.config, param.left);
}
