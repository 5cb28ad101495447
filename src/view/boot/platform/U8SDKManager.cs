/*
 * Passes the game's requests to the mini-game platform's bridge and keeps what comes back in
 * static fields. Most operations go through Send, which hands the bridge a request and a callback
 * and completes with true at once, so that true says nothing about the outcome. Init's answer runs
 * OnInit, which stores the ids and the invitation and then asks for the settings; OnSetting turns
 * those into wx_push_sets and publishes WXSubEvent. The ids come from OnInit, so they are of use
 * only after that answer.
 */
using System.Text.Json.Nodes;
using Zanpari.Engine;
using Zanpari.EventType;
using Zanpari.Framework;
using Zanpari.Model;

namespace Zanpari.View;

/// <summary>
/// The game's side of the mini-game platform. Nobody waits for the platform: an operation returns true as soon as the bridge has its
/// request, and an answer, if one comes, only fills the fields here.
/// </summary>
public static partial class U8SDKManager
{
    /// <summary>
    /// The three ids change together in OnInit, or not at all when the answer lacks one of them.
    /// </summary>
    public static string? platformUserId;
    public static string? sdkUserId;
    public static string clientId = "test";

    public static string nickName = "";
    public static string avatarUrl = "";
    public static string unionId = "";

    /// <summary>The inviter and the room of the invitation through which the player has come.</summary>
    public static string query_uid = "";
    public static string query_room_id = "";

    /// <summary>By template id: whether the player has subscribed to those messages.</summary>
    public static readonly Dictionary<string, bool> wx_push_sets = [];

    public static bool is_weixin_btn_create;

    private static PalvexWxSDKBridge Bridge => PalvexWxSDKBridge.Instance;
    private static PartnerConfig.MiniGame Settings => PartnerConfig.instance.mini_game;

    public static Task<bool> Init() => Send(Bridge.Init, new PalvexWxSDKBridge.InitData
    {
        gameId = Settings.game_id,
        ssAppId = Settings.analytics_app_id,
        gameVersion = AppConfig.app_config.version.ToString(),
        omrexAccessToken = Settings.attribution_token,
        envConfig = nameof(PalvexWxSDKBridge.EnvConfig.production),
        tencentSdkData = new
        {
            user_action_set_id = Settings.action_set_id,
            secret_key = Settings.action_secret_key,
            appid = Settings.app_id,
            silentPeriod = 7,
        },
    }, OnInit);

    /// <summary>
    /// Without an ad unit the task gives true and the bridge is not called, so the caller goes on
    /// as it would after a request.
    /// </summary>
    public static Task<bool> WatchAD() => string.IsNullOrEmpty(Settings.ad_unit_id)
        ? Task.FromResult(true)
        : Send(Bridge.RewardVideoAdCreate, new PalvexWxSDKBridge.RewardVideoAdCreateData { adUnitId = Settings.ad_unit_id });

    /// <summary>Sets the card that the platform's own share menu sends. Room "0" is no room.</summary>
    public static Task<bool> Share(string uid, string room_id, string title) =>
        Send(Bridge.Share, Card(uid, room_id, title, Settings.share_image_url, Settings.share_image_id));

    public static Task<bool> ShareOpen(string uid, string room_id, string title, string imagUrl, string imageUrlId) =>
        Send(Bridge.ShareOpen, Card(uid, room_id, title, imagUrl, imageUrlId));

    public static Task<bool> OpenCustomerService() => Send(Bridge.OpenCustomerService, new PalvexWxSDKBridge.OpenCustomerServiceData());

    public static Task<bool> GetUserInfo() => Send(Bridge.GetUserInfo, new PalvexWxSDKBridge.GetUserInfoData(), static data =>
    {
        // Without the scope the name and the union id are still taken, but the avatar stays as it
        // was.
        if (data["scopeUserInfo"] is { } scope) OnProfile(data, with_avatar: IsTrue(scope));
    });

    /// <summary>The platform gives the profile only after a tap on a button of its own, so an invisible one lies over ours.</summary>
    public static Task<bool> CreateUserInfoButton(int left, int top, float width, float height)
    {
        is_weixin_btn_create = true;
        var style = new { left, top, width, height, backgroundColor = "rgba(255,255,255,0)" };
        return Send(Bridge.CreateUserInfoButton, new { button = new { type = "image", withCredentials = true, style } },
            static data => OnProfile(data, with_avatar: true));
    }

    public static void DestoryUserInfoButton()
    {
        // Lets callers call this at any time: without a button, or a second time, nothing reaches
        // the bridge.
        if (!is_weixin_btn_create) return;
        is_weixin_btn_create = false;
        Bridge.DestoryUserInfoButton(new { }, null);
    }

    /// <summary>
    /// The bridge takes a third argument here, so a lambda fits it to the two that Send passes.
    /// </summary>
    public static Task<bool> JoinVoIPChat(string room_id, bool muteMicrophone, bool muteEarphone) => Send(
        static (request, on_answer) => Bridge.JoinVoIPChat(request, on_answer, null),
        new { groupId = room_id, muteConfig = new { muteMicrophone, muteEarphone } });

    public static Task<bool> ExitVoIPChat() => Send(Bridge.ExitVoIPChat, new { });

    public static Task<bool> UpdateVoIPChatMuteConfig(bool muteMicrophone, bool muteEarphone) =>
        Send(Bridge.UpdateVoIPChatMuteConfig, new { muteConfig = new { muteMicrophone, muteEarphone } });

    public static Task<bool> RequestSubscribeMessage(string[] template_ids) => Subscribe(Bridge.RequestSubscribeMessage, template_ids);

    public static Task<bool> RequestSubscribeSystemMessage(string[] template_ids) =>
        Subscribe(Bridge.RequestSubscribeSystemMessage, template_ids);

    public static Task<bool> CheckIsAddedToMyMiniProgram() => Send(Bridge.CheckIsAddedToMyMiniProgram, new { });

    public static Task<bool> GetSetting() => Send(Bridge.GetSetting, new { }, OnSetting);

    /// <summary>
    /// False also for a template that no settings answer has listed.
    /// </summary>
    public static bool CheckSubscribe(string template_id) => wx_push_sets.GetValueOrDefault(template_id);
    public static int CheckSubscribeItemCount() => wx_push_sets.Count;

    /// <summary>An avatar by its address, downloaded once. Null after a failure; the next call tries again.</summary>
    public static Task<Sprite?> LoadWeixinImage(string headUrl) => Pictures.Download(headUrl);

    public static void SetClipboardData(string text) => Loop.Backend.Clipboard = text;

    /// <summary>Hands the order to the platform. Only the game server's push confirms the purchase.</summary>
    public static async Task<bool> pay(int configid, int gift_id)
    {
        // Throws for an unknown configid; as the method is async, the exception arrives in the
        // returned task.
        var product = PayOrder.Product(configid);
        var user = SignedIn.user;
        var passport = SignedIn.passport;
        // A debug build wins over the passport, so its payments are reported to the test server
        // even for a review or white-list account.
        var server = Define.IsDevelopmentBuild ? Settings.test_pay_server
            : passport.IsReview() || passport.IsWihte() ? Settings.review_pay_server
            : Settings.production_pay_server;
        // Product 12 with gift 3 travels as customData "12|3", which tells what was bought. The
        // true returned means only that the request is out.
        return await Send(Bridge.Pay, new PalvexWxSDKBridge.PayData
        {
            productId = product.product_id_googleplay,
            customData = PayOrder.Describe(product, gift_id),
            productName = product.product_name,
            gameOrderId = PayOrder.NewNumber(),
            serverId = $"{passport.GetServerId()}",
            serverName = passport.GetServerName(),
            roleId = user.uid,
            roleName = user.name,
            roleLevel = $"{user.level}",
            buyQuantity = 1,
            goodsPrice = (int)product.price * 100,
            payNoticeUrl = server + "/pay_callback_u8.php",
            conversationParams = new()
            {
                ["showMessageCard"] = true,
                ["sendMessageTitle"] = "点击客服返回链接进行支付",
                ["sendMessageImg"] = Settings.pay_image_url,
            },
        });
    }

    /// <summary>A purchase without money, at the game server's test endpoint.</summary>
    public static async Task Buy(int iap_id, int gift_id)
    {
        using var form = PayOrder.Form(PayOrder.Product(iap_id), gift_id);
        await HttpComponent.Post<bool>(ServerCommon.SERVER_API_BUY_TEST, form);
    }

    /// <summary>Follows a shared card into its room, unless a battle is on.</summary>
    public static async Task _CheckRoomId(string room_id)
    {
        // Leaves query_room_id untouched while a battle starts or runs. Otherwise the room is
        // stored before the join, so it stays there even if the join fails.
        if (UIBattleStartPage.start || UIComponent.Instance.IsOpening<UIBattlePage>()) return;
        query_room_id = room_id;
        await UIRoomWindowSystem.Open(await RoomCommand.Join(room_id));
    }

    /// <param name="operation">Of the bridge.</param>
    /// <param name="request">Goes as JSON.</param>
    /// <param name="on_success">Gets the data of a successful answer.</param>
    private static Task<bool> Send(Action<object, Action<string>> operation, object request, Action<JsonObject>? on_success = null)
    {
        operation(request, text =>
        {
            // ToString gives 1000 for the number and for the string, so both pass. Text that is no
            // JSON object, another code, or data that is missing or no object is dropped silently,
            // and on_success does not run.
            if (PlatformJson.ParseObject(text) is { } answer && answer["code"]?.ToString() == "1000" && answer["data"] is JsonObject data)
                on_success?.Invoke(data);
        });
        return Task.FromResult(true);
    }

    /// <summary>Whatever the answer says, the settings tell what the player has chosen.</summary>
    private static Task<bool> Subscribe(Action<object, Action<string>> operation, string[] template_ids)
    {
        // The answer's text is ignored, so the settings are read again after a refusal or an
        // unreadable answer as well.
        operation(new { tmplIds = template_ids }, static _ => GetSetting().ForgetLog());
        return Task.FromResult(true);
    }

    private static PalvexWxSDKBridge.ShareData Card(string uid, string room_id, string title, string image_url, string image_id) =>
        new() { title = title, imageUrl = image_url, imageUrlId = image_id, query = $"uid={uid}&room_id={room_id}" };

    private static void OnInit(JsonObject data)
    {
        // All required parts are checked before the first field is written. If one is missing,
        // nothing is stored and the settings are not asked for.
        if (data["userInfo"] is not JsonObject user || data["launchOptions"] is not JsonObject launch
            || user["platformUserId"] is not { } platform_id || user["sdkUserId"] is not { } sdk_id
            || user["clientId"] is not { } client_id)
            return;
        platformUserId = platform_id.ToString();
        sdkUserId = sdk_id.ToString();
        clientId = client_id.ToString();
        // The query is optional: a start without an invitation leaves query_uid and query_room_id
        // as they are.
        var query = launch["query"] as JsonObject;
        if (query?["uid"] is { } uid) query_uid = uid.ToString();
        if (query?["room_id"] is { } room_id)
        {
            query_room_id = room_id.ToString();
            Log.Debug("room_id is:" + query_room_id);
        }
        GetSetting().ForgetLog();
    }

    private static void OnProfile(JsonObject data, bool with_avatar)
    {
        var avatar = with_avatar ? data["avatarUrl"]?.ToString() : avatarUrl;
        // Name, union id and avatar are written together or not at all: an answer with a nickName
        // but no unionId changes nothing.
        if (data["nickName"] is { } name && data["unionId"] is { } union_id && avatar != null)
        {
            nickName = name.ToString();
            avatarUrl = avatar;
            unionId = union_id.ToString();
        }
    }

    private static void OnSetting(JsonObject data)
    {
        Log.Debug("u8 setting:" + data.ToJsonString());
        if (data["subscriptionsSetting"] is not JsonObject subscriptions) return;
        // The main switch overrides the single choices: with it off, a template marked "accept" is
        // stored as false. Templates that the answer does not list keep their earlier value.
        if (subscriptions["mainSwitch"] is { } main_switch && subscriptions["itemSettings"] is JsonObject items)
            foreach (var (template_id, choice) in items)
                wx_push_sets[template_id] = choice?.ToString() == "accept" && IsTrue(main_switch);
        // Goes out even when the switch or the items are missing, but not without
        // subscriptionsSetting. It comes after the loop, so handlers find the new choices in
        // wx_push_sets.
        Game.EventSystem.PublishSync(new WXSubEvent());
    }

    /// <summary>
    /// A JSON true and the string "true" both count; 1 or "True" does not.
    /// </summary>
    private static bool IsTrue(JsonNode value) => value.ToString() == "true";
}
