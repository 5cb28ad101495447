/*
 * Hands the clip given to Show to the audio source, null included.
 */
using Zanpari.Engine;

namespace Zanpari.Framework;

public sealed class LocalizeTarget_Sound : ALocalizeAssetTarget<AudioSource, AudioClip>
{
    protected override void Show(AudioClip? asset) => _target.Clip = asset;
}
