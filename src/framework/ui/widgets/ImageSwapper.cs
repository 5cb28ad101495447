using Zanpari.Engine;

namespace Zanpari.Framework;

/// <summary>An image that shows one of its pictures by number.</summary>
public sealed class ImageSwapper : Image
{
    public Action<int, Sprite>? on_index_changed;
    public bool set_native_size = true;

    public List<Sprite> _sprites = [];
    public int _index;

    public int index => _index;

    public void Swap(int index, bool force_swap = false)
    {
        if (!SpriteChoice.Check(this, _sprites, index) || index == _index && !force_swap) return;
        Sprite = _sprites[index];
        if (set_native_size) SetNativeSize();
        _index = index;
        on_index_changed?.Invoke(index, Sprite);
    }

    public Sprite? GetSprite(int index) => SpriteChoice.Check(this, _sprites, index) ? _sprites[index] : null;
}

internal static class SpriteChoice
{
    public static bool Check(Component swapper, List<Sprite> sprites, int index)
    {
        if (index >= 0 && index < sprites.Count) return true;
        Log.Error("[SpriteSwap] name = {0}, wrong index value, index = {1}, list count = {2}", swapper.Node.Name, index, sprites.Count);
        return false;
    }
}

/// <summary>Shows the first of its pictures until code chooses another.</summary>
public sealed class ImageSwapperElement : Element
{
    /// <summary>Drawings by name, with blanks between them.</summary>
    public string? Icons { get; set; }

    /// <summary>Pieces of the theme.</summary>
    public string? Styles { get; set; }

    /// <summary>The node takes the size of each picture; without it, it keeps its own.</summary>
    public bool Native { get; set; }

    /// <summary>Shows only this share of it, from the left.</summary>
    public float Amount { get; set; } = 1;

    public override Component Build(Node node)
    {
        var image = node.Add<ImageSwapper>(image =>
        {
            image.set_native_size = Native;
            image.KeepsShape = Icons != null;
            foreach (var name in Names(Icons)) image._sprites.Add(Drawing(name));
            foreach (var name in Names(Styles)) image._sprites.Add(Theme.Sprite(name));
            if (image._sprites.Count == 0) throw new FormatException("it needs 'icons' or 'styles'");
            image.Sprite = image._sprites[0];
            image.FillAmount = Amount;
            image.CatchesHits = IsPanel(image._sprites[0]);
        });
        image.SetNativeSize();
        return image;
    }

    private static string[] Names(string? names) => names?.Split(' ', StringSplitOptions.RemoveEmptyEntries) ?? [];
}
