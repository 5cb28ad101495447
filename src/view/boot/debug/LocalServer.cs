using Zanpari.Framework;

namespace Zanpari.View;

/// <summary>The server on this machine, which answers at the game's, the update's, the content's and the partner's address.</summary>
public static class LocalServer
{
    public static void UsePort(int port)
    {
        var config = AppConfig.app_config;
        config.app_server = config.update_server = config.cdn_server = PartnerConfig.instance.api_server = new($"http://127.0.0.1:{port}");
    }
}
