namespace Zanpari.EventType;

/// <summary>The app gained or lost the focus.</summary>
public readonly record struct ApplicationFocus(bool has_focus);

/// <summary>The app was paused or goes on.</summary>
public readonly record struct ApplicationPause(bool pause_status);

/// <summary>A zone has a new scene.</summary>
public record struct AfterCreateZoneScene(Framework.Scene zone_scene);
