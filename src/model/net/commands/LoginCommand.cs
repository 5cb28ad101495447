using Zanpari.Framework;
using static Zanpari.Model.ServerCommon;

namespace Zanpari.Model;

/// <summary>The requests of the login chain, in its order. They run before the uid is known.</summary>
public static class LoginCommand
{
    /// <summary>The reply may send all later requests to another server.</summary>
    public static async Task<ResultCode> GetVersionInfo()
    {
        using var form = HttpDictionary.Create().WithBuild();
        return await HttpComponent.Post<MsgVersionInfo>(SERVER_API_GET_VERSION_INFO, form).Then(reply =>
        {
            // TODO(PassportComponent): var passport = Data<PassportComponent>();
            // TODO(PassportComponent): (passport.version, passport.server_type) = (reply, reply.server_type);
            if (reply.login_url != "" && reply.login_url != AppConfig.app_server_url)
                AppConfig.SetAppServer(new ServerUri(reply.login_url));
        });
    }

    // TODO(PassportComponent): the requests that read it.

    internal static HttpDictionary WithBuild(this HttpDictionary form) =>
        form.With(("app_channel", AppConfig.current_channel.name), ("client_version", AppConfig.app_config.version.ToString()));
}
