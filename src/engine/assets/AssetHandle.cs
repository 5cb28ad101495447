namespace Zanpari.Engine;

/// <summary>One loaded asset, and how many of its loads haven't been given back.</summary>
public sealed class AssetHandle(object? asset)
{
    internal static readonly AssetHandle Invalid = new(null) { IsValid = false };

    private readonly WeakReference<object?> _seen = new(asset);
    private object? _held = asset;

    /// <summary>The load succeeded. There is still no object when the asset is of another kind than the one asked for.</summary>
    public bool IsValid { get; private init; } = true;

    public int Uses { get; private set; }
    public object? Asset => _held;

    public void Release()
    {
        if (Uses > 0) Uses--;
    }

    /// <summary>Counts one more use, unless the object is gone.</summary>
    internal bool Take()
    {
        if (_held == null && !_seen.TryGetTarget(out _held)) return false;
        Uses++;
        return true;
    }

    /// <summary>Without uses it depends on the rest of the game whether the object lives on.</summary>
    internal bool Keep()
    {
        if (Uses > 0) return true;
        _held = null;
        return _seen.TryGetTarget(out _);
    }
}
