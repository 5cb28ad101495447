using Zanpari.Engine;

namespace Zanpari.View;

/// <summary>Lets its camera see more on a narrower screen.</summary>
public sealed class CameraSizeAdaptor : Component
{
    public float _default_size = 9.5f, _ratio = 1.78f, _min_size = 9.5f, _max_size = 12;

    protected override void OnEnable() =>
        Node.Get<Camera>()!.OrthographicSize = Math.Clamp(_default_size * (Screen.Size.Y / Screen.Size.X / _ratio), _min_size, _max_size);
}
