namespace Zanpari.View;

/// <summary>Names this module when start-up registers it.</summary>
public sealed class AssemblyMarker;
