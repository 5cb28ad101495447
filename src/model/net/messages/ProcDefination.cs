/*
 * Gives names to the numbers that identify server pushes and turns a name back into its number.
 * The numbers are agreed with the server, so a member may be renamed but not renumbered.
 */
namespace Zanpari.Model;

/// <summary>The codes of server pushes, on both sockets.</summary>
public enum ProcDefination
{
    ThingGive = 10001,
    UserDataSync = 10002,
    UserLevelUpgrade = 10003,
    MailNew = 10004,
    MissionPush = 10005,
    EnableGroupPush = 10006,
    EnableGroupPull = 10007,
    Offline = 10008,
    /// <summary>
    /// The numbering has gaps, so give a new member an explicit value; without one it takes the
    /// previous number plus one.
    /// </summary>
    FriendNew = 10012,
    FriendRequest = 10013,
    FriendPoint = 10014,
    PurchaseSendResult = 10015,
    Chat = 10016,
    RefreshSurvey = 10017,
    BuySucc = 10018,
    SysMailNew = 10025,
    ShopNewGiftChange = 10026,
    PaySumPayChange = 10027,
    ChatMessage = 10030,
    ChatChannelRemove = 10031,
    ChatBanStateChange = 10032,
    ShieldWordAdd = 10040,
    ShieldWordDelete = 10041,
    ShieldWordReplaceChange = 10042,
    SHARE_INVITE = 10050,
    ROOM_INVITE = 10051,
    ShopNewChangeUnlock = 10060,
    DurationGiftUnlock = 10061,
    TriggerTimeGift = 10062,
    /// <summary>
    /// Distinct from FriendNew, which is 10012; the two names differ only in style.
    /// </summary>
    FRIEND_NEW = 10070,
    FRIEND_DEL = 10071,
    FRIEND_REQUEST_NEW = 10072,
    BE_BLACKLIST_CHANGE = 10073,
    CHANGE_WX_VOICE_STATE = 10080,
    HERO_DEBRIS_CHANGE_DATA_SYNC = 10081,
    BattleFrame = 20000,
    BattleStart = 20001,
    BattleMatchResult = 20002,
    BattleRoomStart = 20003,
    BattleRoomMemberChange = 20004,
    BattleChat = 20005,
}

public static class ProcDefinationExtentions
{
    public static int ToInt(this ProcDefination code) => (int)code;
}
