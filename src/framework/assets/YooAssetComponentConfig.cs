using System.Reflection;
using Zanpari.Engine;

namespace Zanpari.Framework;

/// <summary>The groups whose instances are kept for reuse.</summary>
public enum ResGroupType
{
    None = 0,
    [LruCount(10)] UI = 1,
    [LruCount(50)] UITemplate = 2,
    [LruCount(200)] UIThing = 3,
    [LruCount(1)] Map = 4,
    [LruCount(100)] Monster = 5,
    [LruCount(100)] Hero = 6,
    [LruCount(20), MaxActive(20)] Fly = 7,
    [LruCount(10), MaxActive(10)] AOE = 8,
    [LruCount(50), MaxActive(50)] SlotVFX = 9,
    [LruCount(100)] HealthBar = 10,
    [LruCount(10), MaxActive(10)] Enhance = 11,
    [LruCount(1)] Bgm = 12,
    [LruCount(5)] UIHero = 13,
}

public enum PackageType
{
    DefaultPackage = 0,
}

/// <summary>How many given-back instances of the group are kept.</summary>
[AttributeUsage(AttributeTargets.Field)]
public sealed class LruCountAttribute(int count) : Attribute
{
    public readonly int count = count;
}

/// <summary>How many instances of the group may be out at a time.</summary>
[AttributeUsage(AttributeTargets.Field)]
public sealed class MaxActiveAttribute(int count) : Attribute
{
    public readonly int count = count;
}

/// <summary>Returns the path to load instead, or nothing.</summary>
public delegate string? RedirectPath(string origin_path);

public sealed class YooAssetComponentConfig(
    Dictionary<string, int> lru_name_and_size, Dictionary<string, int> group_max_active, int max_download, int time_out, int retry,
    PlayMode play_mode, IDecryption decryption_services, bool enable_lru_log, IPackageLogger? logger, List<string> packages,
    RedirectPath? redirect_path)
{
    public Dictionary<string, int> lru_name_and_size = lru_name_and_size;

    /// <summary>0 counts the instances and never refuses one.</summary>
    public Dictionary<string, int> group_max_active = group_max_active;

    public int max_download = max_download;
    public int retry = retry;
    public int time_out = time_out;
    public PlayMode play_mode = play_mode;
    public IDecryption decryption_services = decryption_services;
    public bool enable_lru_log = enable_lru_log;
    public IPackageLogger logger = logger ?? new YooDefaultLogger();
    public List<string> packages = packages;
    public RedirectPath? redirect_path = redirect_path;
}

public static class YooAssetComponentConfigEx
{
    /// <summary>The game's settings, as the marks on <see cref="ResGroupType"/> say.</summary>
    public static YooAssetComponentConfig Default()
    {
        var lru = new Dictionary<string, int>();
        var max = new Dictionary<string, int>();
        foreach (var name in Enum.GetNames<ResGroupType>())
        {
            var field = typeof(ResGroupType).GetField(name)!;
            if (field.GetCustomAttribute<LruCountAttribute>() is not { } kept) continue;
            lru.Add(name, kept.count);
            max.Add(name, field.GetCustomAttribute<MaxActiveAttribute>()?.count ?? 0);
        }
        return new YooAssetComponentConfig(lru, max, max_download: 30, time_out: 30, retry: 3, PlayMode.Host, new Decryption(),
            enable_lru_log: false, logger: null, [.. Enum.GetNames<PackageType>()], redirect_path: null);
    }
}

/// <summary>Lets only the errors of the packages through to the log.</summary>
public sealed class YooDefaultLogger : IPackageLogger
{
    public void Warning(string message) { }
    public void Error(string message) => Framework.Log.Error(message);
    public void Exception(Exception exception) => Framework.Log.Error(exception);
    public void Log(string message) { }
}
