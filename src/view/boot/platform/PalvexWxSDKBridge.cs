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
    private const string Answered = "CallBackFromJs";

    private static readonly JsonSerializerOptions Fields = new() { IncludeFields = true };

    private readonly Dictionary<string, Action<string>?> _callbacks = [];

    /// <summary>The last request of each kind. They may hold tokens, so they are never logged.</summary>
    public readonly Dictionary<string, string> requests = [];

    private bool isDemoDebug;

    public void Init(object? data, Action<string>? callBack) => Keep(data, callBack);
    public void Pay(object? data, Action<string>? callBack) => Keep(data, callBack);
    public void RewardVideoAdCreate(object? data, Action<string>? callBack) => Keep(data, callBack);
    public void RewardVideoAdCreate2(object? data, Action<string>? callBack) => Keep(data, callBack);
    public void Share(object? data, Action<string>? callBack) => Keep(data, callBack);
    public void ShareOpen(object? data, Action<string>? callBack) => Keep(data, callBack);
    public void OpenCustomerService(object? data, Action<string>? callBack) => Keep(data, callBack);
    public void GetUserInfo(object? data, Action<string>? callBack) => Keep(data, callBack);
    public void CreateUserInfoButton(object? data, Action<string>? callBack) => Keep(data, callBack);
    public void DestoryUserInfoButton(object? data, Action<string>? callBack) => Keep(data, callBack);
    public void CreateRole(object? data, Action<string>? callBack) => Keep(data, callBack);
    public void LoginRole(object? data, Action<string>? callBack) => Keep(data, callBack);
    public void ChangeRole(object? data, Action<string>? callBack) => Keep(data, callBack);
    public void ReportLog(object? data, Action<string>? callBack) => Keep(data, callBack);
    public void OmrexReport(object? data, Action<string>? callBack) => Keep(data, callBack);
    public void SsReport(object? data, Action<string>? callBack) => Keep(data, callBack);
    public void SsUserSet(object? data, Action<string>? callBack) => Keep(data, callBack);
    public void ButtonOne(object? data, Action<string>? callBack) => Keep(data, callBack);
    public void ButtonTwo(object? data, Action<string>? callBack) => Keep(data, callBack);
    public void ExitVoIPChat(object? data, Action<string>? callBack) => Keep(data, callBack);
    public void UpdateVoIPChatMuteConfig(object? data, Action<string>? callBack) => Keep(data, callBack);
    public void RequestSubscribeMessage(object? data, Action<string>? callBack) => Keep(data, callBack);
    public void RequestSubscribeSystemMessage(object? data, Action<string>? callBack) => Keep(data, callBack);
    public void CheckIsAddedToMyMiniProgram(object? data, Action<string>? callBack) => Keep(data, callBack);
    public void GetLocation(object? data, Action<string>? callBack) => Keep(data, callBack);
    public void GetSetting(object? data, Action<string>? callBack) => Keep(data, callBack);

    public void JoinVoIPChat(object? data, Action<string>? callBack, Action<string>? listenCallBack)
    {
        Keep(data, callBack);
        _callbacks["JoinVoIPChatListen"] = listenCallBack;
    }

    public void IsDebug(bool isDebug) => isDemoDebug = isDebug;

    /// <summary>How the player came here, where a platform knows.</summary>
    public string GetUserLaunchInfo() => "";

    public void CopeTextContent(string content) { }

    /// <summary>Hands an answer of the platform to the caller: "ShareCallBackFromJs" answers <see cref="Share"/>.</summary>
    public void CallBackFromJs(string message, string answer)
    {
        if (isDemoDebug) Log.Debug(message);
        _callbacks.GetValueOrDefault(message.Replace(Answered, "").Replace("FromJs", ""))?.Invoke(answer);
    }

    /// <summary>Texts go as they are, everything else as JSON.</summary>
    public static string ObjectParamToString(object? param)
    {
        try
        {
            return param as string ?? (param == null ? "" : JsonSerializer.Serialize(param, Fields));
        }
        catch (Exception e)
        {
            Log.Error("ObjectParamToString error:" + e.Message);
            return "";
        }
    }

    private void Keep(object? data, Action<string>? callBack, [CallerMemberName] string operation = "")
    {
        requests[operation] = ObjectParamToString(data);
        _callbacks[operation] = callBack;
    }

    public enum EnvConfig
    {
        production = 0,
        test = 1,
    }

    public sealed class InitData
    {
        public int gameId;
        public string ssAppId;
        public string gameVersion;
        public string omrexAccessToken;

        /// <summary>The name of an <see cref="EnvConfig"/>.</summary>
        public object envConfig;
        public object tencentSdkData;
    }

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

    public sealed class OpenCustomerServiceData;
    public sealed class GetUserInfoData;
}

/// <summary>Makes the bridge before the first scene: the platform looks for it by its name.</summary>
public static class PALVEXInitialize
{
    public static void Initializes() => new Node(nameof(PalvexWxSDKBridge)).Add<PalvexWxSDKBridge>();
}
