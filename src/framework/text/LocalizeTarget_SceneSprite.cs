/*
 * Shows the sprite that the base class loaded; null clears the renderer.
 */
using Zanpari.Engine;

namespace Zanpari.Framework;

public sealed class LocalizeTarget_SceneSprite : ALocalizeAssetTarget<SpriteRenderer, Sprite>
{
    protected override void Show(Sprite? asset) => _target.Sprite = asset;
}
