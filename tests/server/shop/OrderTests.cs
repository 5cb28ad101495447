/*
 * Follows an order from its form to the delivered goods, paid by the test purchase or with
 * vouchers. Order in ShopRules gives each form a new order_id, so a test that needs a repeated
 * order must keep the form and send it again, while Buy makes a new one at each call. Pack and
 * Gift are the table rows the tests buy.
 */
using static Zanpari.Model.ProcDefination;
using static Zanpari.Model.ServerCommon;

namespace Zanpari.Server.Tests;

public sealed class OrderTests : ShopRules
{
    private static ShopDiamondConfig Pack => ShopDiamondConfigCategory.Instance.Get(1)!;
    private static ShopNewGiftConfig Gift => ShopNewGiftConfigCategory.Instance.Get(1)!;

    [Fact]
    public void An_order_is_delivered_once_for_each_account_even_after_a_restart()
    {
        var order = Order(Pack.iap_id, Pack.id);
        // The first purchase of the pack pays double. The purchase with a new order further down
        // adds the plain count, which shows that the doubling is used up.
        Assert.Equal(2 * Pack.diamond_count, Gain(MoneyType.Gold, () => Me.Post(SERVER_API_BUY_TEST, order)));

        Server.Restart();
        Me.Connect();
        Me.Give(Vouchers(100));
        // Both ways of paying must know the order_id from before the restart. They answer true, as
        // for a success, but add no gold and send no push.
        foreach (var path in new[] { SERVER_API_BUY_TEST, SERVER_API_BUY_WITH_PAY_TICKET })
        {
            Assert.Equal(0, Gain(MoneyType.Gold, () => Assert.True(Me.Post<bool>(path, order))));
            Assert.Empty(Me.Link.Codes);
        }
        Assert.Equal(Pack.diamond_count, Gain(MoneyType.Gold, () => Buy(Pack.iap_id, Pack.id)));

        var other = Server.SignIn("other");
        other.Post(SERVER_API_BUY_TEST, order);
        Assert.Single(other.Rewards);
    }

    [Fact]
    public void The_goods_come_first_then_the_days_total_at_the_tables_price_and_the_confirmation_last()
    {
        Buy(Pack.iap_id, Pack.id);
        Buy(Gift.iap_id, Gift.gift_id);
        // These are the pushes of the second purchase, yet the day's total holds both prices. The
        // forms say "1" as money, so a total taken from them would not match.
        Assert.Equal(
            [UserDataSync, ThingGive, ShopNewGiftChange, PaySumPayChange, BuySucc], Me.Link.Codes.Where(code => code != MissionPush));
        Assert.Equal(BuySucc, Me.Link.Codes.Last());
        Assert.Equal(
            Pack.iap_id_ref!.price + Gift.iap_id_ref!.price, Me.Link.Pushed<MsgPaySumUserDayInfo>(PaySumPayChange).Single().pay_count);
        Assert.DoesNotContain(Me.Link.Pushed<MsgShopNewGift>(ShopNewGiftChange).Single().items, item => item.gift_id == Gift.gift_id);
    }

    [Fact]
    public void No_product_delivers_what_belongs_to_another()
    {
        var products = IapProductConfigCategory.Instance.GetAll().Values;
        IapProductType[] named_by_product = [IapProductType.MonthlyCard, IapProductType.BattleToken, IapProductType.ActivityHoliday];
        // Pairs each product with a number meant not to be its own: 3001 gives 3001 % 1000 + 1 =
        // 2. The excluded types are left out because the product itself names the goods.
        foreach (var product in products.Where(product => !named_by_product.Contains(product.iap_product_type)))
            Assert.Equal(ResultCode.PayFail, Buy(product.id, product.id % 1000 + 1));
        Assert.Equal(ResultCode.PayFail, Buy(999_999, 1));
    }

    [Theory]
    [InlineData("productId", "another", ResultCode.PayFail)]
    [InlineData("order_id", "", ResultCode.InvalidParam)]
    [InlineData("param", "3001", ResultCode.InvalidParam)]
    [InlineData("param", "3001|-1", ResultCode.InvalidParam)]
    [InlineData("param", "3001|1|1", ResultCode.InvalidParam)]
    public void A_malformed_order_is_refused(string field, string value, ResultCode code)
    {
        var order = Order(Pack.iap_id, Pack.id);
        order[field] = value;
        Assert.Equal(code, Me.Try(SERVER_API_BUY_TEST, order));
    }

    [Fact]
    public void Vouchers_pay_for_a_product_and_only_their_lack_has_the_code_that_leads_to_money()
    {
        var order = Order(Gift.iap_id, Gift.gift_id);
        var price = Gift.iap_id_ref!.pay_ticket;
        Me.Set(Vouchers(price - 1));
        Assert.Equal(ResultCode.PAY_TICKET_NOT_ENOUGH, Me.Try(SERVER_API_BUY_WITH_PAY_TICKET, order));

        Me.Set(Vouchers(price + 1));
        // The same form succeeds after the refusal, so a lack of vouchers does not use up its
        // order_id.
        Assert.Equal(ResultCode.Success, Me.Try(SERVER_API_BUY_WITH_PAY_TICKET, order));
        Assert.Equal(1, Me.Count(Vouchers(0)));
        // One voucher is left, but a gift already bought gives PayFail. For any price above one
        // this shows that the goods are checked before the vouchers.
        Assert.Equal(ResultCode.PayFail, Me.Try(SERVER_API_BUY_WITH_PAY_TICKET, Order(Gift.iap_id, Gift.gift_id)));
    }
}
