using Zanpari.Model;

namespace Zanpari.EventType;

/// <summary>The player can't stay in the game; <paramref name="content"/> tells him why.</summary>
public readonly record struct ForceQuit(OfflineType offline, LocalizeKey content);
