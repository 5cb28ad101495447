namespace Zanpari.Engine;

/// <summary>Tells the texts below its node which background they are on, where no parent draws it.</summary>
public sealed class Backdrop : Component
{
    public Sprite? Sprite { get; set; }

    /// <summary>
    /// The text colours that suit the nearest background at or above a node, and whether that is a light panel with nothing drawn between.
    /// </summary>
    internal static (Ink Ink, bool IsPaper) At(Node? node)
    {
        var isOnPicture = false;
        for (; node != null; node = node.Parent)
        {
            var sprite = node.Get<Backdrop>()?.Sprite ?? node.Get<Image>()?.Sprite;
            if (InkOn(sprite) is { } ink) return (ink, !isOnPicture && Theme.IsPaper(sprite!.Name));
            isOnPicture |= sprite is { IsBackground: false };
        }
        return (Ink.OnNight, false);
    }

    /// <summary>Whether words look the same on both.</summary>
    internal static bool AreAlike(Sprite? one, Sprite? other) =>
        InkOn(one) == InkOn(other) && (one != null && Theme.IsPaper(one.Name)) == (other != null && Theme.IsPaper(other.Name));

    /// <summary>Null for a drawing or a hollow frame, through which the background behind it shows.</summary>
    internal static Ink? InkOn(Sprite? sprite) => sprite is { IsBackground: true, Name: not "selected" } ? Theme.InkOn(sprite.Name) : null;
}
