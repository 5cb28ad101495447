/*
 * Takes requests meant for a mini-game platform and routes answers back to whoever asked. A
 * request method passes its data to Keep, which stores it as text under the method's name and
 * hands back the callback for the field of that kind. The matching FromJs method passes an
 * incoming answer to that field through Answer. A callback isn't cleared once it has run, so a
 * second answer reaches it again. PALVEXInitialize creates the component on a node that bears the
 * class's name.
 */
using System.Runtime.CompilerServices;
using System.Text.Json;
using Zanpari.Engine;
using Zanpari.Framework;

namespace Zanpari.View;

/// <summary>
/// The way to a mini-game platform. This edition has none: requests are kept, and nobody answers them. Of each kind only the
/// last one could be answered.
/// </summary>
public sealed class PalvexWxSDKBridge : SingletonComponent<PalvexWxSDKBridge>
{
    /// <summary>
    /// The data classes below hold public fields and no properties. Without IncludeFields the
    /// serializer would skip them and write each object as {}.
    /// </summary>
    private static readonly JsonSerializerOptions Fields = new() { IncludeFields = true };

    /// <summary>
    /// One slot for each kind of request, null until the first one. A later request replaces the
    /// callback even when its own is null, and the earlier caller then gets no answer.
    /// </summary>
    private Action<string>? initCallBack, payCallBack, rewardVideoAdCallBack, rewardVideoAdCreate2CallBack, shareCallBack,
        shareOpenCallBack, openCustomerServiceCallBack, getUserInfoCallBack, createUserInfoButtonCallBack, destoryUserInfoButtonCallBack,
        createRoleCallBack, loginRoleCallBack, changeRoleCallBack, reportLogCallBack, omrexReportCallBack, ssReportCallBack,
        ssUserSetCallBack, buttonOneCallBack, buttonTwoCallBack, exitVoIPChatCallBack, updateVoIPChatMuteConfigCallBack,
        requestSubscribeMessageCallBack, requestSubscribeSystemMessageCallBack, checkIsAddedToMyMiniProgramCallBack, getLocationCallBack,
        getSettingCallBack, joinVoIPChatCallBack, joinVoIPChatListenCallBack;

    /// <summary>The last request of each kind. They may hold tokens, so they are never logged.</summary>
    public readonly Dictionary<string, string> requests = [];

    /// <summary>
    /// Affects only the trace in Answer; requests are kept and answers passed on either way.
    /// </summary>
    private bool isDemoDebug;

    /// <summary>
    /// The pattern for the methods that follow: Init(null, done) stores "" under "Init" and puts
    /// done into initCallBack. The key is the method's own name, so renaming a method also changes
    /// its key in requests.
    /// </summary>
    public void Init(object? data, Action<string>? callBack) => initCallBack = Keep(data, callBack);
    public void Pay(object? data, Action<string>? callBack) => payCallBack = Keep(data, callBack);
    public void RewardVideoAdCreate(object? data, Action<string>? callBack) => rewardVideoAdCallBack = Keep(data, callBack);
    /// <summary>
    /// Has a slot and a key of its own, so a request here leaves the callback of
    /// RewardVideoAdCreate in place.
    /// </summary>
    public void RewardVideoAdCreate2(object? data, Action<string>? callBack) => rewardVideoAdCreate2CallBack = Keep(data, callBack);
    public void Share(object? data, Action<string>? callBack) => shareCallBack = Keep(data, callBack);
    public void ShareOpen(object? data, Action<string>? callBack) => shareOpenCallBack = Keep(data, callBack);
    public void OpenCustomerService(object? data, Action<string>? callBack) => openCustomerServiceCallBack = Keep(data, callBack);
    public void GetUserInfo(object? data, Action<string>? callBack) => getUserInfoCallBack = Keep(data, callBack);
    public void CreateUserInfoButton(object? data, Action<string>? callBack) => createUserInfoButtonCallBack = Keep(data, callBack);
    /// <summary>
    /// The spelling is also the key in requests, so correcting it would change what a reader of
    /// that dictionary has to look up.
    /// </summary>
    public void DestoryUserInfoButton(object? data, Action<string>? callBack) => destoryUserInfoButtonCallBack = Keep(data, callBack);
    public void CreateRole(object? data, Action<string>? callBack) => createRoleCallBack = Keep(data, callBack);
    public void LoginRole(object? data, Action<string>? callBack) => loginRoleCallBack = Keep(data, callBack);
    public void ChangeRole(object? data, Action<string>? callBack) => changeRoleCallBack = Keep(data, callBack);
    public void ReportLog(object? data, Action<string>? callBack) => reportLogCallBack = Keep(data, callBack);
    public void OmrexReport(object? data, Action<string>? callBack) => omrexReportCallBack = Keep(data, callBack);
    public void SsReport(object? data, Action<string>? callBack) => ssReportCallBack = Keep(data, callBack);
    public void SsUserSet(object? data, Action<string>? callBack) => ssUserSetCallBack = Keep(data, callBack);
    public void ButtonOne(object? data, Action<string>? callBack) => buttonOneCallBack = Keep(data, callBack);
    public void ButtonTwo(object? data, Action<string>? callBack) => buttonTwoCallBack = Keep(data, callBack);
    public void ExitVoIPChat(object? data, Action<string>? callBack) => exitVoIPChatCallBack = Keep(data, callBack);
    public void UpdateVoIPChatMuteConfig(object? data, Action<string>? callBack) => updateVoIPChatMuteConfigCallBack = Keep(data, callBack);
    public void RequestSubscribeMessage(object? data, Action<string>? callBack) => requestSubscribeMessageCallBack = Keep(data, callBack);
    public void RequestSubscribeSystemMessage(object? data, Action<string>? callBack) =>
        requestSubscribeSystemMessageCallBack = Keep(data, callBack);
    public void CheckIsAddedToMyMiniProgram(object? data, Action<string>? callBack) =>
        checkIsAddedToMyMiniProgramCallBack = Keep(data, callBack);
    public void GetLocation(object? data, Action<string>? callBack) => getLocationCallBack = Keep(data, callBack);
    public void GetSetting(object? data, Action<string>? callBack) => getSettingCallBack = Keep(data, callBack);

    /// <summary>
    /// One request with two callbacks: the first is for the answer to joining, the second for what
    /// the platform reports through the listen entry point.
    /// </summary>
    public void JoinVoIPChat(object? data, Action<string>? callBack, Action<string>? listenCallBack)
    {
        joinVoIPChatCallBack = Keep(data, callBack);
        // Bypasses Keep because the request is already stored under "JoinVoIPChat". A null here
        // drops the listener of an earlier call.
        joinVoIPChatListenCallBack = listenCallBack;
    }

    // The platform calls these by their names.
    public void InitCallBackFromJs(string answer) => Answer(initCallBack, answer);
    public void PayCallBackFromJs(string answer) => Answer(payCallBack, answer);
    public void RewardVideoAdCreateCallBackFromJs(string answer) => Answer(rewardVideoAdCallBack, answer);
    public void RewardVideoAdCreate2CallBackFromJs(string answer) => Answer(rewardVideoAdCreate2CallBack, answer);
    public void ShareCallBackFromJs(string answer) => Answer(shareCallBack, answer);
    public void ShareOpenCallBackFromJs(string answer) => Answer(shareOpenCallBack, answer);
    public void OpenCustomerServiceCallBackFromJs(string answer) => Answer(openCustomerServiceCallBack, answer);
    public void GetUserInfoCallBackFromJs(string answer) => Answer(getUserInfoCallBack, answer);
    public void CreateUserInfoButtonCallBackFromJs(string answer) => Answer(createUserInfoButtonCallBack, answer);
    /// <summary>
    /// Unlike its neighbours, this name lacks "CallBack". It is looked up by name, so making it
    /// match the others would break the call.
    /// </summary>
    public void DestoryUserInfoButtonFromJs(string answer) => Answer(destoryUserInfoButtonCallBack, answer);
    public void CreateRoleCallBackFromJs(string answer) => Answer(createRoleCallBack, answer);
    public void LoginRoleCallBackFromJs(string answer) => Answer(loginRoleCallBack, answer);
    public void ChangeRoleCallBackFromJs(string answer) => Answer(changeRoleCallBack, answer);
    public void ReportLogCallBackFromJs(string answer) => Answer(reportLogCallBack, answer);
    public void OmrexReportCallBackFromJs(string answer) => Answer(omrexReportCallBack, answer);
    public void SsReportCallBackFromJs(string answer) => Answer(ssReportCallBack, answer);
    public void SsUserSetCallBackFromJs(string answer) => Answer(ssUserSetCallBack, answer);
    public void ButtonOneCallBackFromJs(string answer) => Answer(buttonOneCallBack, answer);
    public void ButtonTwoCallBackFromJs(string answer) => Answer(buttonTwoCallBack, answer);
    public void ExitVoIPChatCallBackFromJs(string answer) => Answer(exitVoIPChatCallBack, answer);
    public void UpdateVoIPChatMuteConfigCallBackFromJs(string answer) => Answer(updateVoIPChatMuteConfigCallBack, answer);
    public void RequestSubscribeMessageCallBackFromJs(string answer) => Answer(requestSubscribeMessageCallBack, answer);
    public void RequestSubscribeSystemMessageCallBackFromJs(string answer) => Answer(requestSubscribeSystemMessageCallBack, answer);
    public void CheckIsAddedToMyMiniProgramCallBackFromJs(string answer) => Answer(checkIsAddedToMyMiniProgramCallBack, answer);
    public void GetLocationCallBackFromJs(string answer) => Answer(getLocationCallBack, answer);
    public void GetSettingCallBackFromJs(string answer) => Answer(getSettingCallBack, answer);
    public void JoinVoIPChatCallBackFromJs(string answer) => Answer(joinVoIPChatCallBack, answer);
    /// <summary>
    /// The listener stays in its slot after each call, so it can be told any number of times until
    /// the next JoinVoIPChat replaces it.
    /// </summary>
    public void JoinVoIPChatListenCallBackFromJs(string answer) => Answer(joinVoIPChatListenCallBack, answer);

    public void IsDebug(bool isDebug) => isDemoDebug = isDebug;

    /// <summary>How the player came here, where a platform knows.</summary>
    public string GetUserLaunchInfo() => "";

    public void CopeTextContent(string content) { }

    /// <summary>Texts go as they are, everything else as JSON.</summary>
    public static string ObjectParamToString(object? param)
    {
        // Serialising throws on an object that refers back to itself, for example. Caught here,
        // the error doesn't reach the code that made the request.
        try
        {
            // The string case keeps a text from being quoted: "abc" stays abc, where the
            // serializer would add quotation marks. A RewardVideoAdCreateData whose adUnitId is
            // "a1" becomes {"adUnitId":"a1"}.
            return param switch
            {
                null => "",
                string text => text,
                _ => JsonSerializer.Serialize(param, Fields),
            };
        }
        catch (Exception e)
        {
            Log.Error("ObjectParamToString error:" + e.Message);
            // The request is then kept as "", just as one with null data is, and its callback is
            // still stored.
            return "";
        }
    }

    /// <summary>
    /// The compiler fills in operation with the calling method's name, so callers must leave it
    /// out. The callback is returned untouched, and the caller has to assign it to the right field.
    /// </summary>
    private Action<string>? Keep(object? data, Action<string>? callBack, [CallerMemberName] string operation = "")
    {
        // The indexer overwrites the entry of an earlier request; Add would throw on the second
        // request of a kind.
        requests[operation] = ObjectParamToString(data);
        return callBack;
    }

    /// <summary>The trace names the answer only: it may hold the player's ids.</summary>
    private void Answer(Action<string>? callBack, string answer, [CallerMemberName] string entry_point = "")
    {
        if (isDemoDebug) Log.Debug(entry_point);
        // An answer is dropped silently if no request of its kind was made or its callback was
        // null. The callback runs before the entry point returns, and an exception in it passes
        // through to the caller.
        callBack?.Invoke(answer);
    }

    /// <summary>
    /// The serializer options have no converter for enums, so a value put into envConfig directly
    /// would be written as a number: EnvConfig.test as 1. For the name "test", pass a text such as
    /// nameof(EnvConfig.test).
    /// </summary>
    public enum EnvConfig
    {
        production = 0,
        test = 1,
    }

    /// <summary>
    /// The field names of this and the other data classes become the JSON keys exactly as written,
    /// so renaming a field changes the request. Init takes any object, so the compiler doesn't
    /// check that this type is passed.
    /// </summary>
    public sealed class InitData
    {
        public int gameId;
        public string ssAppId;
        public string gameVersion;
        public string omrexAccessToken;

        /// <summary>The name of an <see cref="EnvConfig"/>.</summary>
        public object envConfig;
        /// <summary>
        /// Declared as object, so it is written by the type of the value it holds at run time.
        /// </summary>
        public object tencentSdkData;
    }

    /// <summary>
    /// Fields left unset are still written: texts and the dictionary as null, numbers as 0.
    /// </summary>
    public sealed class PayData
    {
        public string productId;
        public string customData;
        public string productName;
        public string gameOrderId;
        public string serverId;
        public string serverName;
        public string roleId;
        public string roleName;
        public string roleLevel;
        public int buyQuantity;

        /// <summary>In hundredths.</summary>
        public int goodsPrice;
        public string payNoticeUrl;
        /// <summary>
        /// Each key becomes a JSON key of the nested object, and the values may be of different
        /// types.
        /// </summary>
        public Dictionary<string, object> conversationParams;
    }

    public sealed class RewardVideoAdCreateData
    {
        public string adUnitId;
    }

    public sealed class ShareData
    {
        public string title;
        public string imageUrl;
        public string imageUrlId;
        public string query;
    }

    /// <summary>
    /// Has no fields, so an instance is kept as {}, whereas passing null keeps "".
    /// </summary>
    public sealed class OpenCustomerServiceData;
    public sealed class GetUserInfoData;
}

/// <summary>Makes the bridge before the first scene: the platform looks for it by its name.</summary>
public static class PALVEXInitialize
{
    /// <summary>
    /// nameof ties the node's name to the class, so renaming the class also changes the name the
    /// platform has to look for.
    /// </summary>
    public static void Initializes() => new Node(nameof(PalvexWxSDKBridge)).Add<PalvexWxSDKBridge>();
}
