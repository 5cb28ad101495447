using static Zanpari.Model.ServerApi;
using static Zanpari.Model.ServerCommon;

namespace Zanpari.Model;

public static class MonthCardCommond
{
    public static Task<MsgUserMonthCard?> RequestGet() => Fetch<MsgUserMonthCard>(SERVER_API_MONTH_CARD_GET);

    public static Task<MsgUserMonthCard?> GetDayAward(MonthCardType type) =>
        Fetch<MsgUserMonthCard>(SERVER_API_MONTH_CARD_GET_DAY_AWARD, ("type", (int)type));

    public static Task<MsgUserMonthCard?> TryOut(MonthCardType type) =>
        Fetch<MsgUserMonthCard>(SERVER_API_MONTH_CARD_TRY_OUT, ("type", (int)type));
}

/// <summary>The first-charge gift.</summary>
public static class NewChargeCommand
{
    public static Task<bool> RequestFetchNewChargeInfo() =>
        Post<MsgNewCharge>(SERVER_API_GIFT_GET_NEW_CHARGE_INFO)
            // TODO(NewChargeComponent): .Then(reply => Data<NewChargeComponent>().UnpackUserInfo(reply))
            .Code().Succeeded();

    public static Task<bool> RequestGetReward(int gift_id, int day) =>
        Post<MsgNewCharge>(SERVER_API_GIFT_GET_NEW_CHARGE_REWARD, ("gift_id", gift_id), ("day", day))
            // TODO(NewChargeComponent): .Then(reply => Data<NewChargeComponent>().UnpackUserInfo(reply))
            .Code().Succeeded();
}

/// <summary>The rewards for sums paid.</summary>
public static class PaySumCommand
{
    /// <summary>Once the server has said that the event is over, it isn't asked again.</summary>
    public static async Task<ResultCode> CheckInitialize()
    {
        // TODO(PaySumComponent): var pay_sum = Data<PaySumComponent>();
        // TODO(PaySumComponent): if (pay_sum.initialize) return ResultCode.Success;
        // TODO(PaySumComponent): if (pay_sum.is_end) return ResultCode.PaySumActEnd;
        var code = await GetAll();
        // TODO(PaySumComponent): pay_sum.initialize |= code == ResultCode.Success;
        // TODO(PaySumComponent): pay_sum.is_end |= code == ResultCode.PaySumActEnd;
        return code;
    }

    public static Task<ResultCode> GetAll() =>
        Post<MsgPaySum>(SERVER_API_PAY_SUM_GET_ALL)
            // TODO(PaySumComponent): .Then(reply => Data<PaySumComponent>().Update(reply))
            .Code();

    public static Task<ResultCode> GetReward(int id, bool is_extra) =>
        Post<MsgPaySumUserInfo>(SERVER_API_PAY_SUM_GET_REWARD, ("id", id), ("is_extra", is_extra)).Then(reply =>
        {
            // TODO(PaySumComponent): Data<PaySumComponent>().UpdateUserInfo(reply, true);
            // TODO(PaySumComponent): EventSystem.Instance.PublishSync(new PaySumPayChangeEvent());
        });
}

/// <summary>Stamina purchases.</summary>
public static class PowerBuyCommand
{
    // TODO(PowerBuyComponent): load only once: Once(its initialize, GetAll, set it).
    public static Task<ResultCode> CheckInitialize() => GetAll();

    public static Task<ResultCode> GetAll() =>
        Post<MsgPowerBuy>(SERVER_API_POWER_BUY_GET_ALL)
            // TODO(PowerBuyComponent): .Then(reply => Data<PowerBuyComponent>().UpdateResult(reply))
            .Code();

    public static Task<ResultCode> Buy(int id) =>
        Post<MsgPowerBuy>(SERVER_API_POWER_BUY, ("id", id))
            // TODO(PowerBuyComponent): .Then(reply => Data<PowerBuyComponent>().Update(reply))
            .Code();
}
