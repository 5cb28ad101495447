/*
 * Applies the outcome of a purchase to local state, with one handler class per product type, which
 * its attribute names. The three hooks do nothing by default, and a handler overrides those its
 * product needs. On success a handler typically parses the '#'-separated numbers in the result,
 * writes them into the offer's singleton component and then publishes an event. That order
 * matters, because listeners read the component and must find the purchase already there.
 */
using System.Globalization;
using Zanpari.EventType;
using Zanpari.Framework;

namespace Zanpari.Model;

public sealed class BuyHandlerAttribute(IapProductType product_type) : BaseAttribute
{
    public readonly IapProductType product_type = product_type;
}

/// <summary>Notes a purchase of one kind of product in its offer's component, then tells the screens.</summary>
[FoundBy(typeof(BuyHandlerAttribute))]
public abstract class ABuyHandler
{
    /// <summary>
    /// Empty rather than abstract, so a product without a start or fail event needs no code.
    /// HeroSkin_BuyHandle overrides none of the three.
    /// </summary>
    public virtual void OnBuyStart() { }
    public virtual void OnBuySucc(MsgBuyResult result) { }
    public virtual void OnBuyFail() { }

    /// <summary>A part of the result's "id#count"; 0 if it isn't a number. Throws if there is no such part.</summary>
    protected static int Number(MsgBuyResult result, int index) =>
        int.TryParse(result.param.Split('#')[index], CultureInfo.InvariantCulture, out var number) ? number : 0;

    /// <summary>
    /// The task isn't awaited, so a hook can return while asynchronous listeners are still running.
    /// The event's type name goes along to ForgetLog.
    /// </summary>
    protected static void Publish<T>(T args) where T : struct => EventSystem.Instance.Publish(args).ForgetLog(typeof(T).Name);
}

[BuyHandler(IapProductType.NewCharge)]
public sealed class NewCharge_BuyHandler : ABuyHandler
{
    public override void OnBuyStart() => Publish(new BuyNewChargeStart());
    public override void OnBuyFail() => Publish(new BuyNewChargeFail());

    public override void OnBuySucc(MsgBuyResult result)
    {
        var gift_id = Number(result, 0);
        var buy_time = Number(result, 1);
        var charge = NewChargeComponent.Instance;
        // The value is a bit mask of claimed days, so 0 means bought with nothing claimed. The
        // entry itself matters: HasBought only looks for the key.
        charge.Gift_Info_Dictionary[gift_id] = 0;
        // Without a buy time _GetCanCheckNum returns 0 days, and no reward of the gift could be
        // claimed.
        charge.Buy_Time_Dictionary[gift_id] = buy_time;
        // CanBuy refuses all gifts while this is false.
        charge.can_buy_flag = true;
        // Must follow both dictionary writes, since the dots are worked out from them.
        charge.ShowDots();
        Publish(new BuyNewChargeSuccess(gift_id));
    }
}

[BuyHandler(IapProductType.MonthlyCard)]
public sealed class MonthCard_BuyHandler : ABuyHandler
{
    public override void OnBuySucc(MsgBuyResult result)
    {
        var cards = MonthCardComponent.Instance;
        var type = (MonthCardType)Number(result, 0);
        cards.can_buy_flag = true;
        // Sets the days left to MonthCardComponent.Days without waiting for a fetch, so
        // IfMonthCardBuy is already true for listeners of the event below.
        cards.MarkBought(type);
        Publish(new BuyMonthCardSuccess(type));
        // The card may have raised the cap of stamina.
        PowerComponent.Instance.CheckPower().ForgetLog();
    }
}

[BuyHandler(IapProductType.ShopDiamond)]
public sealed class ShopDiamond_BuyHandler : ABuyHandler
{
    public override void OnBuyStart() => Publish(new BuyShopDiamondStart());
    public override void OnBuyFail() => Publish(new BuyShopDiamondFail());

    public override void OnBuySucc(MsgBuyResult result)
    {
        var id = Number(result, 0);
        var buy_count = Number(result, 1);
        // The result carries the new total, not an increment: "7#3" sets the count of item 7 to 3,
        // whatever it was. If the item isn't found nothing is stored, but the event still goes
        // out.
        ShopDiamondComponent.Instance.GetShopDiamondItem(id)?.buy_count = buy_count;
        Publish(new BuyShopDiamondSuccess(id));
    }
}

[BuyHandler(IapProductType.BattleToken)]
public sealed class BattlePass_BuyHandler : ABuyHandler
{
    public override void OnBuySucc(MsgBuyResult result)
    {
        var pass = BattlePassComponent.Instance;
        var type = (BattlePassType)Number(result, 0);
        pass.can_buy_flag = true;
        // Comes before the event, so that listeners find the pass unlocked.
        pass.Unlock(type);
        Publish(new BuyBattlePassSuccess(type));
    }
}

[BuyHandler(IapProductType.NewGift)]
public sealed class ShopNewGift_BuyHandler : ABuyHandler
{
    public override void OnBuyStart() => Publish(new BuyShopNewGiftStart());
    public override void OnBuyFail() => Publish(new BuyShopNewGiftFail());

    public override void OnBuySucc(MsgBuyResult result)
    {
        var gift_id = Number(result, 0);
        var buy_count = Number(result, 1);
        // A total again, which replaces the old count; an unknown gift is skipped.
        ShopNewGiftComponent.Instance.GetShopNewGiftItem(gift_id)?.buy_count = buy_count;
        Publish(new BuyShopNewGiftSuccess(gift_id));
    }
}

[BuyHandler(IapProductType.ShopChaoZhi_TimeGift)]
public sealed class ShopChaoZhi_TimeGift_BuyHandler : ABuyHandler
{
    public override void OnBuyStart() => Publish(new BuyShopChaoZhiGiftStart());
    public override void OnBuyFail() => Publish(new BuyShopChaoZhiGiftFail());

    public override void OnBuySucc(MsgBuyResult result)
    {
        var gift_id = Number(result, 0);
        // Takes the gift off the offer and adds 1 to its count, so the result's first number is
        // enough here.
        ShopChaoZhiComponent.Instance.BoughtTimeGift(gift_id);
        Publish(new BuyShopChaoZhiGiftSuccess(gift_id));
    }
}

[BuyHandler(IapProductType.DurationGift)]
public sealed class DurationGift_BuyHandler : ABuyHandler
{
    public override void OnBuySucc(MsgBuyResult result)
    {
        var gifts = DurationGiftComponent.Instance;
        var gift_id = Number(result, 0);
        gifts.can_buy_flag = true;
        // Adds 1 to the stored count instead of setting a total, so it must run exactly once per
        // purchase.
        gifts.BuySuccess(gift_id);
        Publish(new BuyDurationGiftSuccess(gift_id));
    }
}

/// <summary>The sync of the skins says it all.</summary>
[BuyHandler(IapProductType.HeroSkin)]
public sealed class HeroSkin_BuyHandle : ABuyHandler;

[BuyHandler(IapProductType.ActivityHoliday)]
public sealed class ActivityHoliday_BuyHandler : ABuyHandler
{
    public override void OnBuySucc(MsgBuyResult result)
    {
        var holiday = ActivityHolidayComponent.Instance;
        holiday.can_buy_flag = true;
        // Nothing is read from the result; the state is requested anew. The call isn't awaited, so
        // the component may still hold old data when this returns.
        holiday.RequestInfo(0).ForgetLog();
    }
}

[BuyHandler(IapProductType.ShopChaoZhi_WeekDayGift)]
public sealed class ShopChaoZhi_WeekDayGift_BuyHandler : ABuyHandler
{
    public override void OnBuyStart() => Publish(new BuyWeekDayGiftStart());
    public override void OnBuyFail() => Publish(new BuyWeekDayGiftFail());

    public override void OnBuySucc(MsgBuyResult result)
    {
        var gift_id = Number(result, 0);
        var left = Number(result, 1);
        // Here the second number is what remains, not what was bought: after "12#2" gift 12 can be
        // bought twice more.
        ShopChaoZhiComponent.Instance.GetWeekDayGiftItem(gift_id)?.buy_count = left;
        Publish(new BuyWeekDayGiftSuccess(gift_id));
    }
}
