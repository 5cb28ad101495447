namespace Zanpari.Model;

/// <summary>Numbers that the client and the server agree on. Most are only a record: where no code reads one, changing it does nothing.</summary>
public static class GameConst
{
    public const int MaxPlayerCount = 2;

    /// <summary>A battle's frames in a second.</summary>
    public const int FixUpdate = 30;

    /// <summary>A client's frames in one frame of the battle server.</summary>
    public const int FrameStep = 3;

    /// <summary>The fixed steps that a short visual effect lasts.</summary>
    public const int VFX_Dispose = 30;

    public const int Max_Hud_Number = 50;
    public const int Battle_Wave_Id_Unit = 1000;

    public const int Default_Resolution_Width = 720;
    public const int Default_Resolution_Height = 1280;
    public const int Default_UI_Resolution_Width = 1080;
    public const int Default_UI_Resolution_Height = 2347;

    public const int MAIL_ALL_SERVER = 0;
    public const int MAIL_AUTO_DELETE_DAYS = 30;
    public const int Chat_World_Max_Channel = 100;
    public const int Chat_World_Max_Member_Count = 300;
    public const int Chat_Send_Interval = 5;
    public const int BLACK_MAX_SECOND = 86400;
    public const int Friend_Max_Count = 100;
    public const int Blacklist_Max_Count = 100;
    public const int Friend_Be_Request_Max_Count = 100;
    public const int RANK_ENTRY_RANK_LIMIT = 100;

    public const int Reward_Pool_Prob_Scale = 100;
    public const int BAG_USE_LIMIT = 100;
    public const int REQUEST_WAIT_TIME_WHEN_RETURN_FAIL = 5;
    public const long AFK_REWARD_RATE = 1000;
    public const int AFK_REWARD_RANDOM_RATE = 1000;
    public const int AFK_REWARD_ADVERTISEMENT_GET_TIME = 120;
    public const int MAX_AFK_REWARD_ADVERTISEMENT_COUNT = 2;
    public const int SHOP_UNLOCK = 100004;
    public const int PAY_TICKET = 12000;

    /// <summary>The public registry of website filings, which the login page links to.</summary>
    public const string BEIAN_URL = "https://beian.miit.gov.cn/";
}
