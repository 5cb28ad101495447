using Zanpari.EventType;
using Zanpari.Framework;
using static Zanpari.Model.ServerApi;
using static Zanpari.Model.ServerCommon;

namespace Zanpari.Model;

// The channels that the player is in, and the one that the chat window shows.
public static partial class ChatComponentSystem
{
    public static Task GetWorldChannelIdList(this ChatComponent self) =>
        Post<MsgWorldChatChannelIdList>(SERVER_API_CHAT_CHANNEL_WORLD_ID_LIST).Then(reply =>
        {
            self.world_channel_id_lists.Clear();
            self.world_channel_id_lists.AddRange(reply.list.DefaultIfEmpty(ChatUtil.WORLD));
        });

    public static async Task SwitchWorldChannel(this ChatComponent self, string channel_id)
    {
        if (!await Send(SERVER_API_CHAT_CHANNEL_WORLD_SWITCH, ("new_channel_id", channel_id)).Succeeded()) return;
        // What is stored of it may be from an earlier visit.
        self.ExpectGap(ChatChannelType.World, channel_id);
        await self.GetChannelInfoList();
    }

    public static Task GetChannelInfoList(this ChatComponent self) =>
        Post<MsgChatChannelInfoList>(SERVER_API_CHAT_CHANNEL_RECORD_LIST).Then(self._UnpackChatRecordList);

    /// <summary>Selects a private channel, which is made first if the player doesn't have it.</summary>
    public static Task ShowChannel(this ChatComponent self, string channel_id) =>
        self.SetCurrentChannelId(channel_id) ? Task.CompletedTask : self.CreateChannel(channel_id);

    public static async Task CreateChannel(this ChatComponent self, string channel_id)
    {
        await Send(SERVER_API_CHAT_CHANNEL_RECORD_CREATE_P2P, ("channel_id", channel_id));
        await self.GetChannelInfoList();
        self.SetCurrentChannelId(channel_id);
    }

    public static async Task DeleteChannel(this ChatComponent self, MsgChatChannelInfo channel_info)
    {
        await Send(SERVER_API_CHAT_CHANNEL_RECORD_DELETE_P2P, ("channel_id", channel_info.channel_id));
        await self.GetChannelInfoList();
    }

    /// <summary>The selected private channel, for as long as the server lists it.</summary>
    public static MsgChatChannelInfo? GetCurrentChannelInfo(this ChatComponent self) =>
        self.Current_Chanenl_Info = self.FindChannel(self.Current_Chanenl_Info?.channel_id);

    /// <summary>False, and no change, if there is no such private channel.</summary>
    public static bool SetCurrentChannelId(this ChatComponent self, string channel_id)
    {
        if (self.FindChannel(channel_id) is not { } channel) return false;
        self.Current_Chanenl_Info = channel;
        return true;
    }

    /// <param name="select_last_channel_id">Of the private channels, select the one that the last line came from.</param>
    public static void SetCurrentChatType(this ChatComponent self, ChatChannelType type, bool select_last_channel_id = false)
    {
        self.Current_Chanenl_Type = type == ChatChannelType.None ? ChatComponent.Default_Type : type;
        self.ClearNewDatas();
        if (type == ChatChannelType.P2P && select_last_channel_id) self.SetCurrentChannelId(self.Show_Last_Channel_Id);
    }

    /// <summary>Whether the player may open a type of channel. None is locked.</summary>
    public static bool CheckChannel(this ChatComponent self, ChatChannelType type) => true;

    private static void _UnpackChatRecordList(this ChatComponent self, MsgChatChannelInfoList records)
    {
        self.channel_info_lists.Clear();
        if (records.list.Count == 0) return;
        foreach (var record in records.list)
        {
            if (record.type == ChatChannelType.P2P) self.channel_info_lists.Add(record);
            else if (record.type == ChatChannelType.World) self.Current_World_Channel_Info = record;
        }
        EventSystem.Instance.Publish(new ChatChannelListChangeEvent()).ForgetLog();
    }

    /// <summary>Every line brings its sender as he is now, and so keeps his private channel up to date.</summary>
    private static void Recognise(this ChatComponent self, ChannelChatData line, string channel_id)
    {
        if (line.IsSelf() || self.FindChannel(channel_id) is not { } channel) return;
        if ((channel.name, channel.icon, channel.face_frame_id, channel.level) == (line.Name, line.Face, line.face_frame_id, line.Level)) return;
        channel.name = line.Name;
        channel.icon = line.Face;
        channel.face_frame_id = line.face_frame_id;
        channel.level = line.Level;
        EventSystem.Instance.Publish(new ChatChannelListChangeEvent()).ForgetLog();
    }

    private static MsgChatChannelInfo? FindChannel(this ChatComponent self, string? channel_id) =>
        self.channel_info_lists.Find(channel => channel.channel_id == channel_id);
}
