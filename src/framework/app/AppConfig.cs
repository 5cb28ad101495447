using Zanpari.Engine;

namespace Zanpari.Framework;

/// <summary>For which channel the client was built, where its servers are and which version it is.</summary>
public sealed class AppConfig
{
    private static AppConfig? _app_config;

    /// <summary>Version of the content in use; start-up sets it.</summary>
    public static string res_version;

    private AAppChannel? _app_channel;

    [AppChannelDropdown]
    public string channel_name;
    public ServerUri app_server;
    public ServerUri cdn_server;

    /// <summary>Knows the newest versions.</summary>
    public ServerUri update_server;

    /// <summary>Answers the force-upgrade check of development channels in its place, if there is one.</summary>
    public ServerUri? dev_update_server;
    public Version version;

    public static AppConfig app_config => _app_config ??= Assets.BuiltIn<AppConfig>(nameof(AppConfig));
    public static string app_server_url => app_config.app_server.ToString();
    public static string cdn_server_url => app_config.cdn_server.ToString();
    public static string update_server_url => app_config.update_server.ToString();
    public static string channel_cdn_url => $"{cdn_server_url}/{current_channel.cdn_path}";
    public static AAppChannel current_channel => app_config.app_channel;
    public static string full_version => $"{app_config.version}:{res_version}";

    public AAppChannel app_channel
    {
        get
        {
            if (string.IsNullOrEmpty(channel_name))
                throw new ArgumentException("channel_name is null or empty");
            return _app_channel ??= AAppChannel.Create(channel_name);
        }
    }

    /// <summary>Until the app ends; what is stored stays as it is.</summary>
    public static void SetAppServer(ServerUri server) => app_config.app_server = server;

    /// <inheritdoc cref="SetAppServer"/>
    public static void SetCDNServer(ServerUri server) => app_config.cdn_server = server;
}

public enum Protocol
{
    http = 0,
    https = 1,
    ws = 2,
    wss = 3,
}

public sealed class ServerUri
{
    public Protocol protocol;
    public string domain;
    public string port;

    public ServerUri() { }
    public ServerUri(string uri) : this(new Uri(uri)) { }

    public ServerUri(Uri uri)
    {
        Enum.TryParse(uri.Scheme, out protocol);
        domain = uri.Host;
        port = uri.Port.ToString();
    }

    public override string ToString() => string.IsNullOrEmpty(port) ? $"{protocol}://{domain}" : $"{protocol}://{domain}:{port}";
}

/// <summary>The version of the content that came with the app.</summary>
public sealed class LocalResVersion
{
    public string res_version;
}
