/*
 * Hands the sprite given to Show to the image, null included.
 */
using Zanpari.Engine;

namespace Zanpari.Framework;

public sealed class LocalizeTarget_UISprite : ALocalizeAssetTarget<Image, Sprite>
{
    protected override void Show(Sprite? asset) => _target.Sprite = asset;
}
