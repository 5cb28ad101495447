/*
 * Requests for paid offers: month cards, the first-charge gift, rewards for sums paid and stamina.
 * Month card replies go straight back to the caller, while the other classes write theirs into a
 * component on success. Screens can call a CheckInitialize method freely, since it sends a request
 * only while the component's flags call for one; the GetAll methods ask regardless.
 */
using Zanpari.EventType;
using Zanpari.Framework;
using static Zanpari.Model.ServerApi;
using static Zanpari.Model.ServerCommon;

namespace Zanpari.Model;

public static class MonthCardCommond
{
    /// <summary>
    /// Returns null after a failure. Nothing is stored here, so the caller has to keep the reply.
    /// </summary>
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
        Post<MsgNewCharge>(SERVER_API_GIFT_GET_NEW_CHARGE_INFO).Then(reply => NewChargeComponent.Instance.UnpackUserInfo(reply)).Succeeded();

    /// <summary>
    /// The reply is of the same type as that of the fetch and goes through the same unpacking, so
    /// no second request is needed after a claim.
    /// </summary>
    public static Task<bool> RequestGetReward(int gift_id, int day) =>
        Post<MsgNewCharge>(SERVER_API_GIFT_GET_NEW_CHARGE_REWARD, ("gift_id", gift_id), ("day", day))
            .Then(reply => NewChargeComponent.Instance.UnpackUserInfo(reply)).Succeeded();
}

/// <summary>The rewards for sums paid.</summary>
public static class PaySumCommand
{
    /// <summary>Once the server has said that the event is over, it isn't asked again.</summary>
    public static async Task<ResultCode> CheckInitialize()
    {
        var pay_sum = PaySumComponent.Instance;
        if (pay_sum.initialize) return ResultCode.Success;
        if (pay_sum.is_end) return ResultCode.PaySumActEnd;
        var code = await GetAll();
        // Both flags are only ever raised here. Any other code, such as that of a lost connection,
        // leaves them down, and the next call asks again.
        pay_sum.initialize |= code == ResultCode.Success;
        pay_sum.is_end |= code == ResultCode.PaySumActEnd;
        return code;
    }

    /// <summary>Asks again whatever the server has said before.</summary>
    public static Task<ResultCode> Reload()
    {
        var pay_sum = PaySumComponent.Instance;
        // Both flags must be down before the check, which would otherwise return early without a
        // request. If the request then fails, they stay down.
        pay_sum.initialize = false;
        pay_sum.is_end = false;
        return CheckInitialize();
    }

    public static Task<ResultCode> GetAll() =>
        Post<MsgPaySum>(SERVER_API_PAY_SUM_GET_ALL).Then(reply =>
        {
            PaySumComponent.Instance.Update(reply);
            EventSystem.Instance.PublishSync(new PaySumPayChangeEvent());
        });

    public static Task<ResultCode> GetReward(int id, bool is_extra) =>
        Post<MsgPaySumUserInfo>(SERVER_API_PAY_SUM_GET_REWARD, ("id", id), ("is_extra", is_extra)).Then(reply =>
        {
            // This reply holds only the player's part, so it goes to UpdateUserInfo instead of
            // Update. The event follows once the new state is in place.
            PaySumComponent.Instance.UpdateUserInfo(reply, true);
            EventSystem.Instance.PublishSync(new PaySumPayChangeEvent());
        });
}

/// <summary>Stamina purchases.</summary>
public static class PowerBuyCommand
{
    /// <summary>
    /// Once only reads the flag's value at the time of the call. The component has to raise it
    /// after loading, or each call would ask again.
    /// </summary>
    public static Task<ResultCode> CheckInitialize() =>
        Once(PowerBuyComponent.Instance.initialize, GetAll);

    public static Task<ResultCode> GetAll() =>
        Post<MsgPowerBuy>(SERVER_API_POWER_BUY_GET_ALL).Then(reply => PowerBuyComponent.Instance.UpdateResult(reply));

    public static Task<ResultCode> Buy(int id) =>
        Post<MsgPowerBuy>(SERVER_API_POWER_BUY, ("id", id)).Then(reply => PowerBuyComponent.Instance.Update(reply));
}
