using static Zanpari.Model.ServerApi;
using static Zanpari.Model.ServerCommon;

namespace Zanpari.Model;

public static class UserCommand
{
    // TODO(PassportComponent): the requests that read it.

    public static Task<ResultCode> ChangeName(string name) =>
        Post<MsgEmpty>(SERVER_API_USER_CHANGE_NAME, ("name", name))
            // TODO(UserComponent): .Then(_ => Data<UserComponent>().UpdateName(name))
            .Code();

    /// <summary>The rename screen applies the reply itself. <paramref name="result_action"/> hears the code of a failure.</summary>
    public static async Task<MsgUserReName?> UpdateUserName(string name, Action<ResultCode>? result_action = null)
    {
        var response = await Post<MsgUserReName>(SERVER_API_USER_CHANGE_NAME, ("name", name));
        if (!response.is_success) result_action?.Invoke(response.code);
        return response.data;
    }

    /// <param name="weixin_face">The address of the player's picture on the mini-game platform.</param>
    public static Task UpdateUserFace(string weixin_face) => Send(SERVER_API_USER_CHANGE_FACE_ID, ("face_id", weixin_face));

    public static Task<MsgUserPower?> CheckPower() => Fetch<MsgUserPower>(SERVER_API_USER_CHECK_POWER);

    public static Task<bool> SendGuide(int guide_id) =>
        Post<MsgUserCompleteGuide>(SERVER_API_ADD_GUIDE, ("guide_id", guide_id))
            // TODO(GuideComponent): .Then(reply => Data<GuideComponent>().RefreshGuide(reply))
            .Code().Succeeded();

    public static Task ExchangeGiftCode(string gift_code_id) =>
        Send(SERVER_API_GIFT_CODE_EXCHANGE, ("gift_code_id", gift_code_id), ("channel_id", 0));
}
