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
            var passport = PassportComponent.Instance;
            passport.version = reply;
            passport.server_type = reply.server_type;
            if (reply.login_url != "" && reply.login_url != AppConfig.app_server_url)
                AppConfig.SetAppServer(new ServerUri(reply.login_url));
        });
    }

    public static async Task<ResultCode> GetGameSetting()
    {
        var passport = PassportComponent.Instance;
        using var form = HttpDictionary.Create().With(("passport", passport.passport));
        return await HttpComponent.Post<MsgVersionMain>(SERVER_API_GET_GAME_SETTING, form).Then(passport.SetVersionMain);
    }

    public static Task<ResultCode> PassportLogin(string clientid) => PassportCommand.SignIn(clientid);

    /// <param name="query_id">The uid of the player whose invitation has started the game, if any.</param>
    public static Task<ResultCode> UserLogin(string? query_id)
    {
        PassportComponent.Instance.SetDefaultLoginEntryId();
        return UserCommand.Login(query_id);
    }

    internal static HttpDictionary WithBuild(this HttpDictionary form) =>
        form.With(("app_channel", AppConfig.current_channel.name), ("client_version", AppConfig.app_config.version.ToString()));
}
