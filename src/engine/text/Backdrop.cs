namespace Zanpari.Engine;

/// <summary>Tells the texts below its node which background they are on, where no parent draws it.</summary>
public sealed class Backdrop : Component
{
    public Sprite? Sprite { get; set; }

    /// <summary>The text colours that suit the nearest background at or above a node.</summary>
    internal static Ink InkAt(Node? node)
    {
        for (; node != null; node = node.Parent)
            if (InkOn(node.Get<Backdrop>()?.Sprite ?? node.Get<Image>()?.Sprite) is { } ink)
                return ink;
        return Ink.OnNight;
    }

    /// <summary>Null for a drawing or a hollow frame, through which the background behind it shows.</summary>
    internal static Ink? InkOn(Sprite? sprite) => sprite is { IsBackground: true, Name: not "selected" } ? Theme.InkOn(sprite.Name) : null;
}
