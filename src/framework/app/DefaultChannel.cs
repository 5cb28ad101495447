/*
 * Describes a development channel for the Windows player, which AAppChannel.Create returns when
 * the configured name is "Default".
 */
using System.Reflection;
using Zanpari.Engine;

namespace Zanpari.Framework;

[AppChannelName("Default")]
public sealed class DefaultChannel : AAppChannel
{
    public override bool is_dev => true;
    public override bool is_aab => false;
    public override string short_name => "Def";
    public override string category => "Default";
    public override AppPlatform platform => AppPlatform.WindowsPlayer;
}
