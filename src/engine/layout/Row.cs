namespace Zanpari.Engine;

/// <summary>Children side by side, from the left.</summary>
public sealed class Row() : Line(0);
