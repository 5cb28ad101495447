/*
 * Hands the texture given to Show to the raw image, null included.
 */
using Zanpari.Engine;

namespace Zanpari.Framework;

public sealed class LocalizeTarget_UITexture : ALocalizeAssetTarget<RawImage, Texture>
{
    protected override void Show(Texture? asset) => _target.Texture = asset;
}
