using static Zanpari.Model.ServerApi;
using static Zanpari.Model.ServerCommon;

namespace Zanpari.Model;

public static class ShopCommand
{
    // TODO(ShopComponent): load only once: Once(its initialize, GetAll, set it).
    public static Task<ResultCode> CheckInitialize() => GetAll();

    public static Task<ResultCode> GetAll() =>
        Post<MsgShopResult>(SERVER_API_SHOP_GET_ALL)
            // TODO(ShopComponent): .Then(reply => Data<ShopComponent>().UpdateResult(reply))
            .Code();

    public static Task<ResultCode> Get(ShopType shop_type) => Update(SERVER_API_SHOP_GET, shop_type);
    public static Task<ResultCode> Buy(ShopType shop_type, string id) => Update(SERVER_API_SHOP_BUY, shop_type, ("id", id));

    /// <param name="ad">The player has watched an advert instead of paying.</param>
    public static Task<ResultCode> Refresh(ShopType shop_type, bool ad) => Update(SERVER_API_SHOP_REFRESH, shop_type, ("ad", ad));

    public static Task<ResultCode> BuySkinByCurrency(int id) => Send(SERVER_API_SHOP_BUY_SKIN, ("id", id));

    private static Task<ResultCode> Update(string path, ShopType shop_type, params (string, object?)[] fields) =>
        Post<MsgShop>(path, [("shop_type", (int)shop_type), .. fields])
            // TODO(ShopComponent): .Then(reply => Data<ShopComponent>().Update(reply));
            .Code();
}

/// <summary>The value gifts: timed ones and those of the weekday.</summary>
public static class ShopChaoZhiCommand
{
    // TODO(ShopChaoZhiComponent): load only once: Once(its initialize_time_gift, _TimeGiftGetAll, set it).
    public static Task<ResultCode> CheckTimeGiftInitialize() => _TimeGiftGetAll();

    // TODO(ShopChaoZhiComponent): load only once: Once(its initizlize_weekday_gift, _WeekDayGiftGetAll, set it).
    public static Task<ResultCode> CheckWeekDayGiftInitialize() => _WeekDayGiftGetAll();

    public static Task<ResultCode> RequestWeekDayFreeReward() => Post<MsgWeekDayGift>(SERVER_API_WEEKDAY_GIFT_FREE).Then(reply =>
    {
        // TODO(ShopChaoZhiComponent): var gifts = Data<ShopChaoZhiComponent>();
        // TODO(ShopChaoZhiComponent): gifts.last_free_time = reply.last_free_time;
        // TODO(ShopChaoZhiComponent): RedDotManager.Set("WeekDayFreeGift", !gifts.IsTodayWeekDayFreeReward());
    });

    private static Task<ResultCode> _TimeGiftGetAll() =>
        Post<MsgShopChaoZhi>(SERVER_API_SHOP_CHAOZHI_GET_ALL)
            // TODO(ShopChaoZhiComponent): .Then(reply => Data<ShopChaoZhiComponent>().UnpackTimeGift(reply))
            .Code();

    private static Task<ResultCode> _WeekDayGiftGetAll() =>
        Post<MsgWeekDayGift>(SERVER_API_WEEKDAY_GIFT_GET_ALL)
            // TODO(ShopChaoZhiComponent): .Then(reply => Data<ShopChaoZhiComponent>().UnpackWeekDayGift(reply))
            .Code();
}

public static class ShopDiamondCommand
{
    // TODO(ShopDiamondComponent): load only once: Once(its initialize, GetAll, set it).
    public static Task<ResultCode> CheckInitialize() => GetAll();

    public static Task<ResultCode> GetAll() =>
        Post<MsgShopDiamond>(SERVER_API_SHOP_DIAMOND_GET_ALL)
            // TODO(ShopDiamondComponent): .Then(reply => Data<ShopDiamondComponent>().UpdateResult(reply))
            .Code();
}

/// <summary>The gifts for new players.</summary>
public static class ShopNewGiftCommand
{
    // TODO(ShopNewGiftComponent): load only once: Once(its initialize, GetAll, set it).
    public static Task<ResultCode> CheckInitialize() => GetAll();

    public static Task<ResultCode> GetAll() =>
        Post<MsgShopNewGift>(SERVER_API_SHOP_NEW_GIFT_GET_ALL)
            // TODO(ShopNewGiftComponent): .Then(reply => Data<ShopNewGiftComponent>().UpdateResult(reply))
            .Code();
}
