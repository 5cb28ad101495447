using Zanpari.Engine;

namespace Zanpari.Framework;

/// <summary>The key's text names the asset to show. A key without a text shows nothing.</summary>
public abstract class ALocalizeAssetTarget<T, TAsset> : ALocalizeTarget<T> where T : Component where TAsset : class
{
    private int _loads;

    protected abstract void Show(TAsset? asset);

    protected sealed override async Task _DoLocalize()
    {
        var load = ++_loads;
        var asset = LocalizeComponent.Instance?.current is { } texts && texts.TryGetValue(_key, out var path)
            ? await YooAssetComponent.Instance.LoadAsset<TAsset>(Id, path, null, 0)
            : null;
        if (load == _loads) Show(asset);
    }

    protected sealed override void _ReleaseAsset()
    {
        // What is still on its way comes too late.
        _loads++;
        YooAssetComponent.Instance?.ReleaseAsset(Id);
        Show(null);
    }
}
