using System.Text.Json;
using Zanpari.Engine;
using Zanpari.Framework;
using Zanpari.Model;

namespace Zanpari.View;

public static partial class DulmoSDKManager
{
    private const double BlockedSeconds = 3;

    /// <summary>A purchase by a button, which takes no tap for a moment.</summary>
    public static Task Buy(Button? button_click, int iap_id, bool is_subscrib = false, int gift_id = 0)
    {
        if (button_click != null) Block(button_click, enabled => button_click.Interactable = enabled).ForgetLog(nameof(DulmoSDKManager));
        return Buy(iap_id, is_subscrib, gift_id);
    }

    /// <summary>A purchase by a click area, which takes no tap for a moment.</summary>
    public static Task Buy(Empty4Raycast? button_click, int iap_id, bool is_subscrib = false, int gift_id = 0)
    {
        if (button_click != null) Block(button_click, enabled => button_click.CatchesHits = enabled).ForgetLog(nameof(DulmoSDKManager));
        return Buy(iap_id, is_subscrib, gift_id);
    }

    /// <summary>Pays with pay tickets if there are enough, else with money. Only the game server's push confirms a purchase.</summary>
    /// <param name="iap_id">A row of <see cref="IapProductConfig"/>.</param>
    /// <param name="is_subscrib">Subscriptions are bought like everything else.</param>
    /// <param name="gift_id">The gift that is bought, or 0.</param>
    public static async Task Buy(int iap_id, bool is_subscrib = false, int gift_id = 0)
    {
        var product = PayOrder.Product(iap_id);
        if (!await _UsePayTicket(product, gift_id)) pay(product, gift_id);
    }

    /// <summary>Returns false only when the tickets are short.</summary>
    private static async Task<bool> _UsePayTicket(IapProductConfig product, int gift_id)
    {
        if (!BagComponent.Instance.IsEnough(GameConst.PAY_TICKET, product.pay_ticket)) return false;
        using var form = PayOrder.Form(product, gift_id);
        form["iap_id"] = product.id;
        form["serverid"] = SignedIn.passport.GetServerId();
        var response = await HttpComponent.Post<bool>(ServerCommon.SERVER_API_BUY_WITH_PAY_TICKET, form);
        // An offer that is sold out can't be had for money either. And if the reply is lost, an order might make the player pay twice.
        return response.code != ResultCode.PAY_TICKET_NOT_ENOUGH;
    }

    private static void pay(IapProductConfig product, int gift_id)
    {
        var user = SignedIn.user;
        var order = JsonSerializer.Serialize(new
        {
            appid,
            appkey,
            amount = $"{(int)product.price}",
            agent = "",
            billno = PayOrder.NewNumber(),
            extrainfo = $"{PayOrder.Describe(product, gift_id)}_{product.product_id_googleplay}",
            subject = product.product_name,
            istest = ServerComponent.Instance.is_dev ? "1" : "",
            roleid = user.uid,
            rolename = user.name,
            rolelevel = $"{user.level}",
            serverid = SignedIn.passport.GetServerId(),
            productid = product.id,
            uid = user.uid,
        });
        Trace($"pay, product = {product.id}, gift = {gift_id}");
        PlatformHelper.Pay(order, static _ => Trace("the player has left the payment"));
    }

    private static async Task Block(Component control, Action<bool> enable)
    {
        enable(false);
        await Wait.Seconds(BlockedSeconds);
        if (!control.Destroyed) enable(true);
    }
}
