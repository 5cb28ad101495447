using Zanpari.Engine;

namespace Zanpari.Framework;

/// <summary>Shows pictures by their paths. Of overlapping requests the latest wins, and an empty path shows nothing.</summary>
public static class PictureLoading
{
    /// <summary>Loads a picture for its owner, usually the window, and shows it when it is there.</summary>
    public static void Show(this Image image, Entity owner, string? path) => image.ShowAsync(owner, path).ForgetLog("[UI]");

    /// <summary>The same for a caller that needs the picture, to measure it for instance.</summary>
    public static Task ShowAsync(this Image image, Entity owner, string? path) => Load(image, owner, path, sprite => image.Sprite = sprite);

    /// <summary>Gives a creature its drawing.</summary>
    public static void Show(this SpritePlayer creature, Entity owner, string? path) =>
        Load(creature.Renderer, owner, path, sprite => creature.Sprite = sprite).ForgetLog("[UI]");

    private static async Task Load(Graphic target, Entity owner, string? path, Action<Sprite?> show)
    {
        var version = ++target.Version;
        var life = owner.InstanceId;
        var sprite = string.IsNullOrEmpty(path) ? null : await owner.LoadAsset<Sprite>(path);
        if (target.Version == version && owner.InstanceId == life && !target.Destroyed) show(sprite);
    }
}
