using System.Reflection;
using Zanpari.Engine;

namespace Zanpari.Framework;

/// <summary>The name under which the app's configuration knows a channel.</summary>
public sealed class AppChannelNameAttribute(string channel_name) : BaseAttribute
{
    public readonly string channel_name = channel_name;
}
