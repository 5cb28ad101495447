namespace Zanpari.EventType;

public readonly record struct ActivityHolidayConfigEvent;

/// <summary>The player's login days or purchases have changed.</summary>
public readonly record struct ActivityHolidayInfoEvent;

public readonly record struct ActivityHolidayBuyFreeGiftEvent;
