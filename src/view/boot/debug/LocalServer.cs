using Zanpari.Framework;

namespace Zanpari.View;

/// <summary>The server on this machine, which answers at the game's, the update's, the content's and the partner's address.</summary>
public static class LocalServer
{
    /// <summary>Those of the four that a build has elsewhere stay as they are.</summary>
    public static void UsePort(int port)
    {
        var config = AppConfig.app_config;
        foreach (var server in new[] { config.app_server, config.update_server, config.cdn_server, PartnerConfig.instance.api_server })
            if (new Uri(server.ToString()).IsLoopback)
                server.port = port.ToString();
    }
}
