using Zanpari.Model;

namespace Zanpari.EventType;

/// <summary>A mission or one of the counters has changed, or has lapsed.</summary>
public readonly record struct MissionChangeEvent;

/// <summary>Activity points or their boxes have changed.</summary>
public readonly record struct UserActiveChange;

public readonly record struct MainlineDataUpdateEvent;
public readonly record struct MainlineNextStepEvent(MainlineConfig from_config, MainlineConfig? to_config);

/// <summary>The player has tapped a step in the mainline window.</summary>
public readonly record struct MainlineStepSelectEvent(int step);
