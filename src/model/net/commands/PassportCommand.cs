using Zanpari.Framework;
using static Zanpari.Model.ServerCommon;

namespace Zanpari.Model;

public static class PassportCommand
{
    /// <summary>Brings the servers, the passport's characters, the notify nodes and the server's clock.</summary>
    public static async Task<ResultCode> SignIn(string clientid)
    {
        var passport = PassportComponent.Instance;
        using var form = ParamUtils.AppendLangParams(Form().With(("token", passport.u8_token)).WithBuild().With(("distinct_id", clientid)));
        return await HttpComponent.Post<MsgPassportSignInResult>(SERVER_API_PASSPORT_SIGN_IN, form).Then(reply =>
        {
            // The clock comes first: which servers are open is judged by it.
            if (reply.time is { } time) TimeUtil.Update(time.now, time.offset);
            passport.SetSignInResult(reply);
            NotifyComponent.Instance.UnpackNotdes(reply.notify_node_list);
        });
    }

    /// <summary>Sets the clock again: the server's or the device's may have been moved since the sign-in.</summary>
    public static Task<ResultCode> LoadTime() =>
        ServerApi.Post<MsgTimeResult>(SERVER_API_GET_SERVER_TIME).Then(time => TimeUtil.Update(time.now, time.offset));

    /// <summary>Fetches the notice, unless the stored one is in the current language.</summary>
    public static async Task<ResultCode> GetNotice()
    {
        var passport = PassportComponent.Instance;
        var language = LocalizeComponent.Instance?.actual_language;
        if (passport.notice_lang == language) return ResultCode.Success;
        using var form = ParamUtils.AppendLangParams(ParamUtils.PackHttpParamsEmpty());
        return await HttpComponent.Post<MsgNotice>(SERVER_API_NOTICE_GET, form)
            .Then(reply => passport.SetNoticeLang(language, reply.notice_text));
    }

    /// <summary>A form that names the passport instead of a character.</summary>
    internal static HttpDictionary Form()
    {
        var passport = PassportComponent.Instance;
        return HttpDictionary.Create().With(("login_type", (int)passport.login_type), ("passport", passport.passport));
    }
}
