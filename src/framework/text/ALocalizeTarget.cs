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
