using Zanpari.Model;

namespace Zanpari.EventType;

// A purchase's success is published when the server's push has confirmed it. The partner's kit reports neither a start nor a failure.

public readonly record struct BuyNewChargeStart;
public readonly record struct BuyNewChargeSuccess(int cid);
public readonly record struct BuyNewChargeFail;

public readonly record struct BuyShopDiamondStart;
public readonly record struct BuyShopDiamondSuccess(int id);
public readonly record struct BuyShopDiamondFail;

public readonly record struct BuyShopNewGiftStart;
public readonly record struct BuyShopNewGiftSuccess(int id);
public readonly record struct BuyShopNewGiftFail;

public readonly record struct BuyShopChaoZhiGiftStart;
public readonly record struct BuyShopChaoZhiGiftSuccess(int id);
public readonly record struct BuyShopChaoZhiGiftFail;

public readonly record struct BuyWeekDayGiftStart;
public readonly record struct BuyWeekDayGiftSuccess(int id);
public readonly record struct BuyWeekDayGiftFail;

public readonly record struct BuyMonthCardSuccess(MonthCardType type);
public readonly record struct BuyBattlePassSuccess(BattlePassType type);
public readonly record struct BuyDurationGiftSuccess(int gift_id);

/// <summary>The first-charge offer has opened for this player.</summary>
public readonly record struct NewChangeUnlock;

/// <summary>The state of the first-charge gifts has come, maybe with the last reward claimed.</summary>
public readonly record struct NewChargeChange;

public readonly record struct DurationGiftUnlock;

/// <summary>The server has sent a new list of gifts for new players.</summary>
public readonly record struct ShopNewGiftChangeEvent;

/// <summary>A time gift has run out, or the week-day gifts have been restocked.</summary>
public readonly record struct ShopChaoZhiGiftsChange;

/// <summary>A payment has been counted, one of its rewards claimed, or another period has begun.</summary>
public readonly record struct PaySumPayChangeEvent;

// From one screen to another.

/// <summary>The player has chosen a pass in the buy window.</summary>
public readonly record struct BuyBattlePass(BattlePassType type);

/// <summary>The player has tapped a reward of the pass.</summary>
public readonly record struct GetBattlePassAward;

/// <summary>The countdown of a duration gift has ended.</summary>
public readonly record struct DurationGiftRefresh;

public readonly record struct ShopNewGiftContainerCurItemChangeEvent;

/// <summary>The player has tapped an item of a shop whose stock is out of date.</summary>
public readonly record struct ShopRefresh;
