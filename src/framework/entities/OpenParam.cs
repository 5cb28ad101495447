/*
 * Wraps a single value in a class of its own, so that values of different types can travel as one
 * IUIParam. The receiver gets the value back by testing for the exact wrapper: an OpenParamInt
 * holding 5 doesn't match a test for OpenParamLong.
 */
namespace Zanpari.Framework;

/// <summary>What a window or template is given when it opens.</summary>
public interface IUIParam;

public sealed class OpenParamInt(int value) : IUIParam
{
    public readonly int value = value;
}

public sealed class OpenParamString(string value) : IUIParam
{
    public readonly string value = value;
}

public sealed class OpenParamFloat(float value) : IUIParam
{
    public readonly float value = value;
}

public sealed class OpenParamBool(bool value) : IUIParam
{
    public readonly bool value = value;
}

public sealed class OpenParamLong(long value) : IUIParam
{
    public readonly long value = value;
}

public sealed class OpenParamDouble(double value) : IUIParam
{
    public readonly double value = value;
}

/// <summary>
/// Holds the caller's own list, not a copy, so later changes to its items show on both sides.
/// </summary>
public sealed class OpenParamList<T>(List<T> value) : IUIParam
{
    public readonly List<T> value = value;
}

public sealed class OpenParamArray<T>(T[] value) : IUIParam
{
    public readonly T[] value = value;
}

public sealed class OpenParamDictionary<TKey, TValue>(Dictionary<TKey, TValue> value) : IUIParam where TKey : notnull
{
    public readonly Dictionary<TKey, TValue> value = value;
}
