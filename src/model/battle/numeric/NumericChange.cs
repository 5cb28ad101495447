using Zanpari.Framework;
using Zanpari.Model;

namespace Zanpari.EventType;

/// <summary>An attribute of the unit <paramref name="parent"/> was worked out anew, perhaps to the same value.</summary>
public readonly record struct NumericChange(Entity parent, NumericType numeric_type, long old_value, long new_value, int reason);
