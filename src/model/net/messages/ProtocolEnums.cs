namespace Zanpari.Model;

/// <summary>How the passport was obtained.</summary>
public enum LoginType
{
    Default = 0,
    U8 = 1,
}

/// <summary>Kind of game server.</summary>
public enum ServerType
{
    Official = 0,
    WhiteList = 1,
    Review = 2,
    Wait = 3,
}

/// <summary>Whether the app must or may be updated.</summary>
public enum AppUpdateStatus
{
    None = 0,
    ForceDownloadApp = 1,
    TipsToChooseDownloadApp = 2,
}

/// <summary>Language of a chat language channel.</summary>
public enum LanguageType
{
    CN = 0,
    KOR = 1,
    EN = 2,
    TH = 3,
    VN = 4,
    FR = 5,
    PT = 6,
    ID = 7,
    TC = 8,
    SP = 9,
    RU = 10,
    DE = 11,
    JP = 12,
}

/// <summary>State of a mission reward.</summary>
public enum MissionState
{
    NONE = 0,
    AWARD_RECEIVED = 1,
}

/// <summary>Operation of a mail batch request.</summary>
public enum MailOperate
{
    Read = 1,
    ReceiveReward = 2,
    Delete = 3,
}

/// <summary>Exchange rule of a gift code.</summary>
public enum GiftCodeExchangeType
{
    ONE_PERSON_ONE_CODE__EACH_CODE_MULTIPLE_EXCHANGE = 0,
    ONE_PERSON_ONE_CODE__EACH_CODE_ONE_EXCHANGE = 1,
    ONE_PERSON_MULTIPLE_CODE__EACH_CODE_ONE_EXCHANGE = 2,
    ONE_RUXA_CODE = 3,
}

/// <summary>Kind of chat channel.</summary>
public enum ChatChannelType
{
    None = 0,
    World = 1,
    Language = 2,
    MulitUser = 3,
    P2P = 4,
    Server = 5,
    System = 6,
    Recruit = 8,
}

/// <summary>Kind of a new-mail push.</summary>
public enum MailNewType
{
    None = 0,
    Normal = 1,
    Delay = 2,
}

/// <summary>State shown for a server in the server list.</summary>
public enum ServerState
{
    Stop = 0,
    Hot = 1,
    New = 2,
}

/// <summary>List a shielded word belongs to.</summary>
public enum ShieldWordType
{
    CHAT_SHIELD = 0,
    QUIET_BAN_SHIELD = 1,
}

/// <summary>State of a shielded word.</summary>
public enum ShieldWordState
{
    ACTIVATE = 0,
    DEACTIVATE = 1,
}

/// <summary>Kind of advert.</summary>
public enum AdType
{
    NONE = 0,
}

/// <summary>Kind of a chat line.</summary>
public enum ChatContentType
{
    NONE = 0,
    NORMAL = 1,
    FACE = 2,
    SYSTEM_MESSAGE = 3,
    RECRUIT = 4,
}

/// <summary>User condition of a custom gift.</summary>
public enum CustomGiftUserState
{
    REGISTER_DAYS = 1,
    USER_LEVEL = 2,
    PAY_RANGE = 3,
    PASS_DAYS_FROM_LAST_PAY = 4,
    MAIN_TASK_ID = 5,
    MONEY_COUNT = 6,
}

/// <summary>User action that can trigger a custom gift.</summary>
public enum CustomGiftUserAction
{
    DAY_FIRST_LOGIN = 1,
    ENTER_MAIN_SCENE = 2,
}

/// <summary>Kind of user setting.</summary>
public enum UserSettingType
{
    NONE = 0,
}

/// <summary>Chat ban state.</summary>
public enum ChatBanType
{
    None = 0,
    QUIET = 1,
    BAN = 2,
}

/// <summary>Reason of a chat ban.</summary>
public enum ChatBanReason
{
    None = 0,
    REPEAT_BAN = 1,
    QUIET_BAN = 2,
    HAND_BAN = 3,
}

/// <summary>Change of a word-replacement list.</summary>
public enum ReplaceType
{
    None = 0,
    ADD = 1,
    DELETE = 2,
}

/// <summary>Guild roles.</summary>
public enum GuildRole
{
    NONE = 0,
    CHAIRMAN = 1,
    SECOND_MAN = 2,
    ELDER = 3,
    ELITE = 4,
    MEMBER = 5,
    COUNT = 6,
}

/// <summary>Bag page filter.</summary>
public enum BagPageType
{
    ALL = 0,
    Item = 1,
    Box = 2,
}

/// <summary>Gift-code status filter.</summary>
public enum GiftCodeStatusFilter
{
    NONE = 0,
    NOT_STARTED = 1,
    IN_EFFECT = 2,
    EXPIRED = 3,
    INVAILD = 4,
}

/// <summary>Gift-code status.</summary>
public enum GiftCodeStatus
{
    EFFECT = 0,
    INVAILD = 1,
}

/// <summary>Sales channel.</summary>
public enum Channel
{
    NONE = 0,
}

/// <summary>Tab of the holiday activity.</summary>
public enum ActivityHolidayTab
{
    NONE = 0,
    LOGIN = 1,
    TASK = 2,
    GIFT = 3,
    SUMMON_SHOP = 4,
}

/// <summary>Gift kind of the holiday activity.</summary>
public enum ActivityHolidayGiftType
{
    NONE = 0,
    CYCLE_GIFT = 1,
    DAY_GIFT = 2,
}

/// <summary>State of a task.</summary>
public enum TaskState
{
    NONE = 0,
    COMPLETE = 1,
    ACCEPT = 2,
    GET_REWARD = 3,
}

/// <summary>Tab of the hero summon screen.</summary>
public enum HeroSummonTab
{
    NONE = 0,
    Three = 1,
    Common = 2,
    Up = 3,
}

/// <summary>State of an achievement.</summary>
public enum AchievementTaskState
{
    UNCOMPLETE = 1,
    COMPLETE = 2,
    REWARDED = 3,
}

/// <summary>State of a daily task.</summary>
public enum DailyTaskState
{
    UNCOMPLETE = 1,
    COMPLETE = 2,
    REWARDED = 3,
}

/// <summary>State of a seven-day task.</summary>
public enum SevenDayTaskState
{
    UNCOMPLETE = 1,
    COMPLETE = 2,
    REWARDED = 3,
}

/// <summary>Transport of a notify node. The client speaks only WebSocket.</summary>
public enum NotifyNodeType
{
    None = 0,
    TCP = 1,
    KCP = 2,
    WSS = 3,
}
