namespace Zanpari.Engine;

/// <summary>Children one below the other, from the top.</summary>
public sealed class Column() : Line(1);
