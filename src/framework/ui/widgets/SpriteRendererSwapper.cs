using Zanpari.Engine;

namespace Zanpari.Framework;

/// <summary>The same for a picture that is in the world. Those that an atlas has too are taken from there.</summary>
public sealed class SpriteRendererSwapper : Component
{
    public SpriteRenderer _sr;
    public List<SpriteAtlas?> _atlas = [];
    public List<Sprite> _sprites = [];
    public int _index;

    public int index => _index;

    public void Swap(int index, bool force_swap = false)
    {
        if (!SpriteChoice.Check(this, _sprites, index) || index == _index && !force_swap) return;
        _sr.Sprite = _sprites[index];
        _index = index;
    }

    public Sprite? GetSprite(int index) => SpriteChoice.Check(this, _sprites, index) ? _sprites[index] : null;

    protected override void OnCreate()
    {
        _sr ??= Node.Get<SpriteRenderer>()!;
        for (var i = 0; i < _atlas.Count; i++)
        {
            var name = _sprites[i]?.Name.Replace("(Clone)", "");
            if (!string.IsNullOrEmpty(name) && _atlas[i]?.GetSprite(name) is { } sprite) _sprites[i] = sprite;
        }
    }
}
