/*
 * Requests for the shops and gift offers, whose replies are stored in one component for each kind
 * of offer. The CheckInitialize methods pass a flag and a GetAll method to Once, which loads only
 * if the flag is down. For shops and weekday gifts the flag also counts as down when the stored
 * list is stale. Single-shop requests share one Update, which changes only what the reply brings.
 */
using static Zanpari.Model.ServerApi;
using static Zanpari.Model.ServerCommon;

namespace Zanpari.Model;

public static class ShopCommand
{
    /// <summary>Also fetches the shops again once one of them has been restocked.</summary>
    public static Task<ResultCode> CheckInitialize()
    {
        var shops = ShopComponent.Instance;
        // A loaded but stale list gives true && false, so Once sees false and calls GetAll. The
        // component is asked only whether it's stale once it has been loaded.
        return Once(shops.initialize && !shops.IsStale(), GetAll);
    }

    public static Task<ResultCode> GetAll() =>
        Post<MsgShopResult>(SERVER_API_SHOP_GET_ALL).Then(reply => ShopComponent.Instance.UpdateResult(reply));

    public static Task<ResultCode> Get(ShopType shop_type) => Update(SERVER_API_SHOP_GET, shop_type);
    public static Task<ResultCode> Buy(ShopType shop_type, string id) => Update(SERVER_API_SHOP_BUY, shop_type, ("id", id));

    /// <param name="ad">The player has watched an advert instead of paying.</param>
    public static Task<ResultCode> Refresh(ShopType shop_type, bool ad) => Update(SERVER_API_SHOP_REFRESH, shop_type, ("ad", ad));

    /// <summary>
    /// Only a result code comes back, so no component is changed here. The caller has to see to the
    /// new skin and the money spent.
    /// </summary>
    public static Task<ResultCode> BuySkinByCurrency(int id) => Send(SERVER_API_SHOP_BUY_SKIN, ("id", id));

    /// <summary>
    /// Puts the shop's number before the request's own fields: Buy posts shop_type and id, Refresh
    /// posts shop_type and ad. A field named shop_type among the extra ones would overwrite the
    /// first.
    /// </summary>
    private static Task<ResultCode> Update(string path, ShopType shop_type, params (string, object?)[] fields) =>
        Post<MsgShop>(path, [("shop_type", (int)shop_type), .. fields]).Then(reply => ShopComponent.Instance.Update(reply));
}

/// <summary>The value gifts: timed ones and those of the weekday.</summary>
public static class ShopChaoZhiCommand
{
    private static ShopChaoZhiComponent Gifts => ShopChaoZhiComponent.Instance;

    public static Task<ResultCode> CheckTimeGiftInitialize() =>
        Once(Gifts.initialize_time_gift, TimeGiftGetAll);

    /// <summary>Also fetches the list again once a gift has been restocked.</summary>
    public static Task<ResultCode> CheckWeekDayGiftInitialize() =>
        Once(Gifts.initizlize_weekday_gift && !Gifts.IsWeekDayGiftStale(), WeekDayGiftGetAll);

    /// <summary>
    /// The reply has the type of the full list, but only the time of the last free gift is taken
    /// from it. The stored gifts stay as they are.
    /// </summary>
    public static Task<ResultCode> RequestWeekDayFreeReward() =>
        Post<MsgWeekDayGift>(SERVER_API_WEEKDAY_GIFT_FREE).Then(reply => Gifts.SetLastFreeTime(reply.last_free_time));

    public static Task<ResultCode> TimeGiftGetAll() =>
        Post<MsgShopChaoZhi>(SERVER_API_SHOP_CHAOZHI_GET_ALL).Then(reply => Gifts.UnpackTimeGift(reply));

    public static Task<ResultCode> WeekDayGiftGetAll() =>
        Post<MsgWeekDayGift>(SERVER_API_WEEKDAY_GIFT_GET_ALL).Then(reply => Gifts.UnpackWeekDayGift(reply));
}

public static class ShopDiamondCommand
{
    public static Task<ResultCode> CheckInitialize() =>
        Once(ShopDiamondComponent.Instance.initialize, GetAll);

    public static Task<ResultCode> GetAll() =>
        Post<MsgShopDiamond>(SERVER_API_SHOP_DIAMOND_GET_ALL).Then(reply => ShopDiamondComponent.Instance.UpdateResult(reply));
}

/// <summary>The gifts for new players.</summary>
public static class ShopNewGiftCommand
{
    public static Task<ResultCode> CheckInitialize() =>
        Once(ShopNewGiftComponent.Instance.initialize, GetAll);

    public static Task<ResultCode> GetAll() =>
        Post<MsgShopNewGift>(SERVER_API_SHOP_NEW_GIFT_GET_ALL).Then(reply => ShopNewGiftComponent.Instance.UpdateResult(reply));
}
