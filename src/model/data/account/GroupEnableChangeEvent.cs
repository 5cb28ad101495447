using Zanpari.Model;

namespace Zanpari.EventType;

/// <summary>A part of the game has opened or closed, or its times have changed.</summary>
public readonly record struct GroupEnableChangeEvent(EnableGroup group);
