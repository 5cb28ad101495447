/*
 * Describes a channel through its subclasses, which Create finds by the name in their attribute.
 * AppConfig calls it with the configured name and keeps the instance.
 */
using System.Reflection;
using Zanpari.Engine;

namespace Zanpari.Framework;

/// <summary>One way in which the app reaches its players.</summary>
[FoundBy(typeof(AppChannelNameAttribute))]
public abstract class AAppChannel
{
    private string? _name;

    public override string ToString() => name;
    public abstract bool is_dev { get; }
    public abstract bool is_aab { get; }
    public abstract string short_name { get; }

    /// <summary>The first folder of the channel's content.</summary>
    public abstract string category { get; }
    public abstract AppPlatform platform { get; }

    /// <summary>
    /// Read from the attribute on first use, then kept; a subclass without one throws here.
    /// </summary>
    public string name => _name ??= GetType().GetCustomAttribute<AppChannelNameAttribute>()?.channel_name
        ?? throw new ArgumentException(GetType().FullName + " must have AppChannelNameAttribute");

    /// <summary>
    /// DefaultChannel gives "Default/WindowsPlayer".
    /// </summary>
    public string cdn_path => $"{category}/{platform}";

    internal static AAppChannel Create(string channel_name)
    {
        // The comparison is case-sensitive and the first match wins; the type needs a public
        // constructor without parameters.
        foreach (var type in EventSystem.Instance.GetTypes(typeof(AppChannelNameAttribute)))
            if (type.GetCustomAttribute<AppChannelNameAttribute>()!.channel_name == channel_name)
                return (AAppChannel)Activator.CreateInstance(type)!;
        throw new ArgumentException(channel_name + " is not a valid type");
    }
}
