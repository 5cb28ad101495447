using Zanpari.EventType;
using Zanpari.Framework;
using static Zanpari.Model.ServerApi;
using static Zanpari.Model.ServerCommon;

namespace Zanpari.Model;

/// <summary>The lines of every channel, the channel that the chat window shows, and what the server allows the player to say.</summary>
[SceneComponent(20)]
public sealed class ChatComponent : SceneComponent<ChatComponent>, IAccountData
{
    /// <summary>No older lines are loaded once a channel shows so many.</summary>
    public const int Chat_Get_Count = 100;
    public const int once_get_chat_count = 20;
    public const ChatChannelType Default_Type = ChatChannelType.World;

    /// <summary>Words that are swapped for others in what the player types, in this order.</summary>
    public static readonly OrderedDictionary<string, string> Replace_Dictionary = [];

    internal bool _initialzed;
    public bool Is_Getting_Earlier_Chat_Msg;
    public ChatChannelType Current_Chanenl_Type = Default_Type;

    /// <summary>By type and channel id, the oldest line first. Those of blacklisted players stay, and show again after a release.</summary>
    public readonly Dictionary<ChatChannelType, Dictionary<string, List<ChannelChatData>>> Type_2All_Chat_Datas_Dic = [];

    /// <summary>The private channels. An id is "own uid|partner's uid".</summary>
    public readonly List<MsgChatChannelInfo> channel_info_lists = [];
    public MsgChatChannelInfo? Current_Chanenl_Info;
    public readonly List<string> world_channel_id_lists = [];
    public MsgChatChannelInfo? Current_World_Channel_Info;

    // The line on the buttons that open the chat, and its channel.
    public ChatChannelType Show_Last_Channel;
    public string Show_Last_Channel_Id = "";
    public ChannelChatData? Show_Last_Data;

    /// <summary>The channels of which some lines may have been missed, with the last line before those.</summary>
    internal readonly Dictionary<string, long> missed_after = [];

    /// <summary>Counts the occasions on which lines may have been missed.</summary>
    internal int gaps;

    /// <summary>Lines pushed for the current type of channel since its panel was last drawn.</summary>
    public int New_Datas_Count;
    public int last_send_time;

    public ChatBanType Ban_State;
    internal int _ban_start_time, _ban_time;

    /// <summary>The end of a ban is being watched for.</summary>
    internal bool Init_Timer;
    internal readonly CancellationTokenSource Cancel_Source = new();

    public void Forget()
    {
        this.Clear();
        channel_info_lists.Clear();
        Current_Chanenl_Info = null;
        Current_World_Channel_Info = null;
        Show_Last_Channel = ChatChannelType.None;
        Ban_State = ChatBanType.None;
    }
}

public static partial class ChatComponentSystem
{
    /// <summary>Loads the current channel's last line and the rules. Until it has succeeded, whoever needs them tries again.</summary>
    public static async Task GetChatInfo(this ChatComponent self)
    {
        var type = self.Current_Chanenl_Type;
        if (self._GetChannelId(type) is not { Length: > 0 } channel_id) return;
        if (await Fetch<MsgChatInfo>(SERVER_API_CHAT_INFO_GET, ("channel_id", channel_id), ("type", type)) is not { } reply) return;
        self._UnpackShieldWord(reply.shields_msgs);
        self._UnpackReplceShieldWord(reply.relpace_msgs);
        self._initialzed = true;
        self._UnpackBanState(reply.ban_info);
        if (reply.channel_info is not { last_message: { } last } channel) return;
        // A link that is dead without the client knowing it has brought none of the lines before this one.
        self.ExpectGap(channel.type, channel.channel_id);
        await self._OnGetChatMessagesSuccess(new() { type = channel.type, list = [last] }, channel.channel_id);
    }

    /// <summary>The stored list itself.</summary>
    public static async Task<List<ChannelChatData>> GetChannelAllChatDatasList(
        this ChatComponent self, ChatChannelType type, string channel_id)
    {
        await self.CheckInfo();
        if (!self.Type_2All_Chat_Datas_Dic.TryGetValue(type, out var channels)) self.Type_2All_Chat_Datas_Dic[type] = channels = [];
        return channels.TryGetValue(channel_id, out var lines) ? lines : channels[channel_id] = [];
    }

    /// <summary>A copy of the current channel's lines, without those that a blacklist hides.</summary>
    public static async Task<List<ChannelChatData>> GetCurrentChannelAllChatDatasList(this ChatComponent self)
    {
        await self.CheckInfo();
        var type = self.Current_Chanenl_Type;
        return self._GetChannelId(type) is { Length: > 0 } id ? (await self.GetChannelAllChatDatasList(type, id)).FindAll(IsShown) : [];
    }

    /// <summary>Empty if the type has no channel, as the private type has none until one is selected.</summary>
    public static string _GetChannelId(this ChatComponent self, ChatChannelType type) => type switch
    {
        ChatChannelType.World => self.Current_World_Channel_Info?.channel_id ?? ChatUtil.WORLD,
        ChatChannelType.P2P => self.GetCurrentChannelInfo()?.channel_id ?? "",
        ChatChannelType.System => ChatUtil.SYSTEM,
        ChatChannelType.Recruit => ChatUtil.Recruit,
        _ => "",
    };

    public static ChannelChatData? GetLastChat(this ChatComponent self, List<ChannelChatData>? chat_datas) => chat_datas?.FindLast(IsShown);

    /// <summary>Picks the last line anew, after a blacklist has changed.</summary>
    public static async Task RefreshLastChat(this ChatComponent self)
    {
        EventSystem.Instance.Publish(new ChatLinesChangeEvent()).ForgetLog();
        var type = self.Show_Last_Channel;
        var channel_id = self.Show_Last_Channel_Id;
        if (type != ChatChannelType.None) self.ShowLast(type, channel_id, await self.GetChannelAllChatDatasList(type, channel_id));
    }

    public static void ClearNewDatas(this ChatComponent self) => self.New_Datas_Count = 0;

    public static void Clear(this ChatComponent self)
    {
        self.Type_2All_Chat_Datas_Dic.Clear();
        self.missed_after.Clear();
        self._initialzed = false;
        self.Is_Getting_Earlier_Chat_Msg = false;
        self.Show_Last_Data = null;
        self.Current_Chanenl_Type = ChatComponent.Default_Type;
        self.New_Datas_Count = 0;
    }

    /// <summary>Puts a line in its place. False for one that is stored already, or isn't for this player's eyes.</summary>
    private static async Task<bool> _AddOneChatMsg(this ChatComponent self, MsgChatChannelMessage? msg, ChatChannelType type, string id)
    {
        // A player who is muted without knowing it still sees his own lines.
        if (msg is { is_ban_black_msg: true } && (self.Ban_State != ChatBanType.QUIET || await self.GetRemanentBanTime() < 1)) return false;
        var line = new ChannelChatData(msg);
        if (line.Idx <= 0) return false;
        self.Recognise(line, id);
        var lines = await self.GetChannelAllChatDatasList(type, id);
        var place = lines.BinarySearch(line);
        if (place < 0) lines.Insert(~place, line);
        return place < 0;
    }

    private static void ShowLast(this ChatComponent self, ChatChannelType type, string channel_id, List<ChannelChatData> lines)
    {
        self.Show_Last_Channel = type;
        self.Show_Last_Channel_Id = channel_id;
        self.Show_Last_Data = self.GetLastChat(lines);
        EventSystem.Instance.Publish(new UpdateChatLastMessageEvent()).ForgetLog();
    }

    private static Task CheckInfo(this ChatComponent self) => self._initialzed ? Task.CompletedTask : self.GetChatInfo();

    private static bool IsShown(ChannelChatData line) =>
        !BlacklistComponent.Instance.InBlacklist(line.Uid) && !BlacklistComponent.Instance.InBeBlacklist(line.Uid);
}

public sealed class ChatComponentDestroySystem : DestroySystem<ChatComponent>
{
    protected override void Destroy(ChatComponent self)
    {
        self.Cancel_Source.Cancel();
        self.Clear();
    }
}

[EventOrder(80)]
public sealed class LoginLoadData_ChatComponent() : AccountLoad(
    AtLogin.Wait, SERVER_API_CHAT_CHANNEL_WORLD_ID_LIST, SERVER_API_CHAT_CHANNEL_RECORD_LIST, SERVER_API_CHAT_INFO_GET,
    SERVER_API_CHECK_CHAT_BAN_STATE)
{
    public override async Task Load()
    {
        var chat = ChatComponent.Instance;
        await chat.GetWorldChannelIdList();
        // The records name the world channel whose last line is then asked for.
        await chat.GetChannelInfoList();
        await chat.GetChatInfo();
        EventSystem.Instance.Publish(new ChatLinesChangeEvent()).ForgetLog();
    }
}

public sealed class Chat_NotifyNodeDisconnected : AEvent<NotifyNodeDisconnected>
{
    /// <summary>The server keeps lines for an absent player, but not for long.</summary>
    protected override Task Run(NotifyNodeDisconnected args)
    {
        var chat = ChatComponent.Instance;
        foreach (var (type, channels) in chat.Type_2All_Chat_Datas_Dic)
            foreach (var channel_id in channels.Keys)
                chat.ExpectGap(type, channel_id);
        return Task.CompletedTask;
    }
}
