using Zanpari.Framework;

namespace Zanpari.EventType;

public readonly record struct ApplicationFocus(bool has_focus);
public readonly record struct ApplicationPause(bool pause_status);

/// <summary>Start-up knows whether new content has to be fetched.</summary>
public readonly record struct AfterUpdateCheck;

/// <summary>Start-up is about to fetch content and enter the game.</summary>
public readonly record struct OnAppFinish_Start;

public readonly record struct AfterCreateZoneScene(Scene zone_scene);

/// <summary>The server's time is known.</summary>
public readonly record struct TimeInitialize;

/// <summary>The device's clock had moved otherwise than the server's. Until now the account was judged by a wrong time.</summary>
public readonly record struct ClockCorrected;
