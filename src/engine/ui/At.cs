using System.Globalization;
using System.Numerics;

namespace Zanpari.Engine;

/// <summary>A point of the parent's rectangle in words: "top", "bottom right", "center".</summary>
public readonly record struct At(Vector2 Point);
