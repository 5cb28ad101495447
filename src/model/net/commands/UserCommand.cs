using Zanpari.Framework;
using static Zanpari.Model.ServerApi;
using static Zanpari.Model.ServerCommon;

namespace Zanpari.Model;

public static class UserCommand
{
    /// <param name="query_uid">The uid of the player whose invitation has started the game, if any.</param>
    public static async Task<ResultCode> Login(string? query_uid)
    {
        var passport = PassportComponent.Instance;
        using var form = HttpDictionary.Create().With(
            ("pid", passport.passport_model?.pid), ("token", passport.token), ("entry_id", passport.login_entry_id),
            ("invite_uid", query_uid));
        // A new character is named in this language: "lang" is always 0.
        form["language"] = LocalizeComponent.Instance?.actual_language.ToString();
        ParamUtils.AppendVersionParams(ParamUtils.AppendLangParams(form));
        return await HttpComponent.Post<MsgUserGetResult>(SERVER_API_USER_LOGIN, form).Then(reply =>
        {
            passport.SetUid(reply.user!.uid, passport.login_entry_id);
            ServerComponent.Instance.UpdateDev(reply.is_dev);
            UserComponent.Instance.UpdateUser(reply.user, reply.new_create_user);
            MoneyComponent.Instance.InitMoney(reply.money);
            BagComponent.Instance.Initialize(reply.goods_list);
            PowerComponent.Instance.Unpack(reply.power);
            HeroComponent.Instance.InitHero(reply.hero_list);
            HeroComponent.Instance.InitSkin(reply.hero_skin, false);
            NewChargeComponent.Instance.Initialize(reply.new_charge);
            GuideComponent.Instance.RefreshGuide(reply.guide_info);
            ShareInviteComponent.Instance.RefreshShareInvite(reply.share_invite_info!);
            DurationGiftComponent.Instance.Initialize(reply.duration_gift);
        });
    }

    public static async Task<MsgPassportSignInResult?> GetAllServerList(string client_id)
    {
        using var form = PassportCommand.Form().With(("distinct_id", client_id), ("token", PassportComponent.Instance.u8_token)).WithBuild();
        return (await HttpComponent.Post<MsgPassportSignInResult>(SERVER_API_GET_SERVER_LIST, form)).data;
    }

    /// <summary>Returns the entry to log into from now on, or -1 after a failure.</summary>
    public static async Task<int> SwitchServer(int entry_id)
    {
        using var form = PassportCommand.Form().With(("entry_id", entry_id));
        return await HttpComponent.Post<int>(SERVER_API_SWITCH_SERVER, form) is { is_success: true } response ? response.data : -1;
    }

    /// <summary>Loads the name, the avatar and its frame, which no push tells of, from the player's own card.</summary>
    public static async Task LoadProfile()
    {
        var component = UserComponent.Instance;
        var user = component.user;
        var card = await Fetch<MsgProvideData>(SERVER_API_CHECK_USER_BASIC_INFO, ("check_uid", user.uid));
        if (card?.basic_data is not { } profile || component.user != user) return;
        if (profile.user_name != user.name)
        {
            // Only the player himself renames his character, and only the first time is free.
            component.UpdateRandomTimes(user.rename_times + 1);
            component.UpdateName(profile.user_name);
        }
        if (profile.face != user.face) component.UpdateFace(profile.face);
        if (profile.face_frame_id != user.face_frame_id) component.UpdateFaceFrame(profile.face_frame_id);
    }

    public static Task<ResultCode> ChangeName(string name) =>
        Post<MsgEmpty>(SERVER_API_USER_CHANGE_NAME, ("name", name)).Then(_ => UserComponent.Instance.UpdateName(name));

    /// <summary>The rename screen applies the reply itself. <paramref name="result_action"/> hears the code of a failure.</summary>
    public static async Task<MsgUserReName?> UpdateUserName(string name, Action<ResultCode>? result_action = null)
    {
        var response = await Post<MsgUserReName>(SERVER_API_USER_CHANGE_NAME, ("name", name));
        if (!response.is_success) result_action?.Invoke(response.code);
        return response.data;
    }

    /// <param name="weixin_face">The address of the player's picture on the mini-game platform.</param>
    public static Task<ResultCode> UpdateUserFace(string weixin_face) => Send(SERVER_API_USER_CHANGE_FACE_ID, ("face_id", weixin_face));

    public static Task<MsgUserPower?> CheckPower() => Fetch<MsgUserPower>(SERVER_API_USER_CHECK_POWER);

    /// <summary>
    /// Tells the server that a group of the tour is done. Without an answer it is told once more: only a login would say what it knows, and
    /// until then the groups behind this one, which bring buttons, wouldn't begin.
    /// </summary>
    public static async Task<bool> SendGuide(int guide_id)
    {
        var code = await Report();
        if (!code.IsAnswer()) code = await Report();
        return code == ResultCode.Success;

        Task<ResultCode> Report() => Post<MsgUserCompleteGuide>(SERVER_API_ADD_GUIDE, ("guide_id", guide_id))
            .Then(reply => GuideComponent.Instance.RefreshGuide(reply));
    }

    public static Task ExchangeGiftCode(string gift_code_id) =>
        Send(SERVER_API_GIFT_CODE_EXCHANGE, ("gift_code_id", gift_code_id), ("channel_id", 0));
}
