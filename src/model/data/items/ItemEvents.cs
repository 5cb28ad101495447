using Zanpari.Model;

namespace Zanpari.EventType;

/// <summary>The currencies that have changed, with their new totals.</summary>
public readonly record struct UserMoneyChange(Dictionary<MoneyType, long> info);

public readonly record struct UserPowerChange(long count);

/// <summary>The count of an item of the bag has changed.</summary>
public readonly record struct ThingChangeEvent(ThingType Thing_Type, int Thing_Id);

public readonly record struct TicketChangeEvent;
