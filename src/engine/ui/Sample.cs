using System.Globalization;

namespace Zanpari.Engine;

/// <summary>So many copies of a UI file.</summary>
public sealed record Sample(string File, int Count);
