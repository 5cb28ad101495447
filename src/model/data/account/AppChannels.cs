/*
 * Describes the game's distribution channels as small immutable classes, each passing its fixed
 * traits to the constructor of ACustomAppChannel. A class is tied to its member of AppChannel by
 * the name in its attribute, not by the number, so a new channel needs both a member and a class.
 * The extension methods at the end answer questions about a channel from its category, is_local
 * and home_land, and accept null or a channel of another kind.
 */
using Zanpari.Engine;
using Zanpari.Framework;

namespace Zanpari.Model;

/// <summary>The names of the channels.</summary>
public enum AppChannel
{
    /// <summary>
    /// The attributes below take these names through nameof, so renaming a member also changes the
    /// string that its class is tagged with.
    /// </summary>
    Local_Android = 0,
    Local_iOS = 1,
    Local_Windows = 2,
    Local_MacOS = 3,
    Local_WebGL = 4,
    Dev_Google = 5,
    Dev_WeChat = 6,
    Dev_Inland_Android = 7,
    Dev_iOS = 8,
    Dev_Windows = 9,
    Dev_MacOS = 10,
    Dev_Out_Google = 11,
    Dev_Out_Inland_Android = 12,
    Dev_Out_iOS = 13,
    Dev_Out_Windows = 14,
    Dev_Out_MacOS = 15,
    Release_Google = 16,
    Release_Inland_Android = 17,
    Release_iOS = 18,
    Release_Windows = 19,
    Release_MacOS = 20,
    Release_WeChat = 21,
}

/// <summary>A channel of this game: a stage, a platform and a home market.</summary>
public abstract class ACustomAppChannel(
    string short_name, string category, AppPlatform platform, bool is_dev = false, bool is_local = false, bool is_aab = false,
    HomeLandType home_land = HomeLandType.Oversea) : AAppChannel
{
    /// <summary>
    /// Property initialisers run once, before the base constructor, and there are no setters: a
    /// channel's traits stay as its class passed them.
    /// </summary>
    public override string short_name { get; } = short_name;
    public override string category { get; } = category;
    public override AppPlatform platform { get; } = platform;
    /// <summary>
    /// Separate from the category: the channels of Local, Dev, DevOut and their inland variants all
    /// pass true, while release channels rely on the default false.
    /// </summary>
    public override bool is_dev { get; } = is_dev;
    public override bool is_aab { get; } = is_aab;

    /// <summary>Made on a developer's own machine.</summary>
    public virtual bool is_local { get; } = is_local;

    /// <summary>Decides which features the market has.</summary>
    public virtual HomeLandType home_land { get; } = home_land;
}

/// <summary>
/// Local channels pass both flags, since is_local doesn't imply is_dev.
/// </summary>
[AppChannelName(nameof(AppChannel.Local_Android))]
public sealed class LocalAndroid_AppChannel() : ACustomAppChannel("LocAnd", "Local", AppPlatform.Android, is_dev: true, is_local: true);

[AppChannelName(nameof(AppChannel.Local_iOS))]
public sealed class LocalIOS_AppChannel() : ACustomAppChannel("LociOS", "Local", AppPlatform.IosPlayer, is_dev: true, is_local: true);

[AppChannelName(nameof(AppChannel.Local_Windows))]
public sealed class LocalWindows_AppChannel()
    : ACustomAppChannel("LocWin", "Local", AppPlatform.WindowsPlayer, is_dev: true, is_local: true);

[AppChannelName(nameof(AppChannel.Local_MacOS))]
public sealed class LocalMac_AppChannel() : ACustomAppChannel("LocMac", "Local", AppPlatform.MacPlayer, is_dev: true, is_local: true);

[AppChannelName(nameof(AppChannel.Local_WebGL))]
public sealed class LocalWebGL_AppChannel() : ACustomAppChannel("LocWeb", "Local", AppPlatform.WebPlayer, is_dev: true, is_local: true);

[AppChannelName(nameof(AppChannel.Dev_Google))]
public sealed class DevGoogle_AppChannel() : ACustomAppChannel("DevAnd", "Dev", AppPlatform.Android, is_dev: true);

/// <summary>
/// The short name carries no stage here, whereas the release counterpart has RelWeChat. Code that
/// derives the stage should read category or is_dev.
/// </summary>
[AppChannelName(nameof(AppChannel.Dev_WeChat))]
public sealed class Dev_WeChat() : ACustomAppChannel("WeChat", "Dev", AppPlatform.WebPlayer, is_dev: true);

/// <summary>
/// Inland channels have a category of their own and must name their home land, because the
/// constructor's default is Oversea. For this one IsInland is true and IsDevInner is false, as
/// "DevInland" isn't "Dev".
/// </summary>
[AppChannelName(nameof(AppChannel.Dev_Inland_Android))]
public class Dev_Inland_Android_AppChannel()
    : ACustomAppChannel("DevInAnd", "DevInland", AppPlatform.Android, is_dev: true, home_land: HomeLandType.Inland);

[AppChannelName(nameof(AppChannel.Dev_iOS))]
public sealed class DevIOS_AppChannel() : ACustomAppChannel("DeviOS", "Dev", AppPlatform.IosPlayer, is_dev: true);

[AppChannelName(nameof(AppChannel.Dev_Windows))]
public sealed class DevWindows_AppChannel() : ACustomAppChannel("DevWin", "Dev", AppPlatform.WindowsPlayer, is_dev: true);

[AppChannelName(nameof(AppChannel.Dev_MacOS))]
public sealed class DevMac_AppChannel() : ACustomAppChannel("DevMac", "Dev", AppPlatform.MacPlayer, is_dev: true);

[AppChannelName(nameof(AppChannel.Dev_Out_Google))]
public sealed class DevOutGoogle_AppChannel() : ACustomAppChannel("DevOutAnd", "DevOut", AppPlatform.Android, is_dev: true);

/// <summary>
/// With the category "DevOutInland", IsDevOut is false here although is_dev is true.
/// </summary>
[AppChannelName(nameof(AppChannel.Dev_Out_Inland_Android))]
public class DevOut_Inland_Android_AppChannel()
    : ACustomAppChannel("DevOutInAnd", "DevOutInland", AppPlatform.Android, is_dev: true, home_land: HomeLandType.Inland);

[AppChannelName(nameof(AppChannel.Dev_Out_iOS))]
public sealed class DevOutIOS_AppChannel() : ACustomAppChannel("DevOutiOS", "DevOut", AppPlatform.IosPlayer, is_dev: true);

[AppChannelName(nameof(AppChannel.Dev_Out_Windows))]
public sealed class DevOutWindows_AppChannel() : ACustomAppChannel("DevOutWin", "DevOut", AppPlatform.WindowsPlayer, is_dev: true);

[AppChannelName(nameof(AppChannel.Dev_Out_MacOS))]
public sealed class DevOutMac_AppChannel() : ACustomAppChannel("DevOutMac", "DevOut", AppPlatform.MacPlayer, is_dev: true);

/// <summary>
/// The only channel that sets is_aab; the inland Android release leaves it false.
/// </summary>
[AppChannelName(nameof(AppChannel.Release_Google))]
public sealed class ReleaseGoogle_AppChannel() : ACustomAppChannel("RelAnd", "Release", AppPlatform.Android, is_aab: true);

[AppChannelName(nameof(AppChannel.Release_Inland_Android))]
public class Release_Inland_Android_AppChannel()
    : ACustomAppChannel("RelInAnd", "ReleaseInland", AppPlatform.Android, home_land: HomeLandType.Inland);

[AppChannelName(nameof(AppChannel.Release_iOS))]
public sealed class ReleaseIOS_AppChannel() : ACustomAppChannel("ReliOS", "Release", AppPlatform.IosPlayer);

[AppChannelName(nameof(AppChannel.Release_Windows))]
public sealed class ReleaseWindows_AppChannel() : ACustomAppChannel("RelWin", "Release", AppPlatform.WindowsPlayer);

[AppChannelName(nameof(AppChannel.Release_MacOS))]
public sealed class ReleaseMac_AppChannel() : ACustomAppChannel("RelMac", "Release", AppPlatform.MacPlayer);

[AppChannelName(nameof(AppChannel.Release_WeChat))]
public sealed class ReleaseWeChat_AppChannel() : ACustomAppChannel("RelWeChat", "Release", AppPlatform.WebPlayer);

/// <summary>Asks any channel; one that isn't this game's own is nowhere at home but oversea.</summary>
public static class AAppChannelEx
{
    /// <summary>
    /// The type pattern fails on null and on foreign channels, so both give false instead of
    /// throwing.
    /// </summary>
    public static bool IsLocal(this AAppChannel? channel) => channel is ACustomAppChannel { is_local: true };
    /// <summary>
    /// Compares the whole category, so Local and DevInland channels give false even though they are
    /// development channels too. Changing a category string in a constructor above changes this
    /// answer without a compiler error.
    /// </summary>
    public static bool IsDevInner(this AAppChannel? channel) => channel is ACustomAppChannel { category: "Dev" };
    public static bool IsDevOut(this AAppChannel? channel) => channel is ACustomAppChannel { category: "DevOut" };
    /// <summary>
    /// Goes through GetHomeLand, so null counts as not inland, and IsOversea is true for it.
    /// </summary>
    public static bool IsInland(this AAppChannel? channel) => channel.GetHomeLand() == HomeLandType.Inland;
    public static bool IsOversea(this AAppChannel? channel) => channel.GetHomeLand() == HomeLandType.Oversea;
    /// <summary>
    /// A failed cast and a null channel both end in the fallback: Release_Inland_Android gives
    /// Inland, null gives Oversea.
    /// </summary>
    public static HomeLandType GetHomeLand(this AAppChannel? channel) => (channel as ACustomAppChannel)?.home_land ?? HomeLandType.Oversea;
}
