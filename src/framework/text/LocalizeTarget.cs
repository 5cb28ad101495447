using Zanpari.Engine;

namespace Zanpari.Framework;

/// <summary>Fills a component with what a key stands for in the player's language, while it is seen.</summary>
public abstract class ALocalizeTarget<T> : Component where T : Component
{
    public string _key;
    public T _target;

    protected sealed override void OnEnable()
    {
        LocalizeComponent.on_language_change += Change;
        Localize();
    }

    protected sealed override void OnDisable()
    {
        LocalizeComponent.on_language_change -= Change;
        _ReleaseAsset();
    }

    protected abstract Task _DoLocalize();

    protected virtual void _ReleaseAsset() { }

    private void Change()
    {
        _ReleaseAsset();
        Localize();
    }

    private void Localize() => _DoLocalize().ForgetLog("Localize", $"exception happened in {GetType().Name}, e =");
}

public sealed class LocalizeTarget_Label : ALocalizeTarget<Text>
{
    protected override Task _DoLocalize()
    {
        _target.Value = LocalizeComponent.Instance?.GetText(_key) ?? _key;
        return Task.CompletedTask;
    }
}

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

public sealed class LocalizeTarget_UISprite : ALocalizeAssetTarget<Image, Sprite>
{
    protected override void Show(Sprite? asset) => _target.Sprite = asset;
}

/// <summary>Makes the drawing of the image that it stands in differ by language.</summary>
public sealed class LocalizeElement : AbilityElement
{
    /// <summary>The key's text names the drawing.</summary>
    public string Key { get; set; } = "";

    public override Component Build(Node node)
    {
        var image = node.Get<Image>() ?? throw new InvalidOperationException("it belongs into an image");
        return node.Add<LocalizeTarget_UISprite>(target => (target._key, target._target) = (Key, image));
    }
}

public sealed class LocalizeTarget_UITexture : ALocalizeAssetTarget<RawImage, Texture>
{
    protected override void Show(Texture? asset) => _target.Texture = asset;
}

public sealed class LocalizeTarget_SceneSprite : ALocalizeAssetTarget<SpriteRenderer, Sprite>
{
    protected override void Show(Sprite? asset) => _target.Sprite = asset;
}

public sealed class LocalizeTarget_Sound : ALocalizeAssetTarget<AudioSource, AudioClip>
{
    protected override void Show(AudioClip? asset) => _target.Clip = asset;
}
