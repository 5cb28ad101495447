using Zanpari.EventType;
using Zanpari.Framework;
using static Zanpari.Model.ServerApi;
using static Zanpari.Model.ServerCommon;

namespace Zanpari.Model;

// How lines reach the store, and how the player's own leave.
public static partial class ChatComponentSystem
{
    private const int SecondsBetweenSends = 5;

    /// <summary>Fetches a channel's newest lines unless enough are stored, and those that were missed. False if that has failed.</summary>
    public static async Task<bool> CheckChatMessags(this ChatComponent self, ChatChannelType type)
    {
        if (self._GetChannelId(type) is not { Length: > 0 } channel_id) return true;
        var lines = await self.GetChannelAllChatDatasList(type, channel_id);
        if (self.missed_after.ContainsKey(channel_id)) return await self.FetchMissed(type, channel_id, lines);
        if (lines.Count >= ChatComponent.once_get_chat_count) return true;
        var response = await FetchLines(SERVER_API_CHAT_MESSAGE_GET, type, channel_id, 0);
        if (response.is_success) await self._OnGetChatMessagesSuccess(response.data, channel_id);
        return response.is_success;
    }

    /// <summary>Lines may be missed from now on. The next <see cref="CheckChatMessags"/> fetches them.</summary>
    internal static void ExpectGap(this ChatComponent self, ChatChannelType type, string channel_id)
    {
        if (self.Type_2All_Chat_Datas_Dic.GetValueOrDefault(type)?.GetValueOrDefault(channel_id) is not [.., { Idx: var last }]) return;
        self.missed_after.TryAdd(channel_id, last);
        self.gaps++;
    }

    /// <summary>Loads the lines before the current channel's oldest. Returns the text of a failure, else an empty one.</summary>
    public static async Task<string> GetEarlierChatMessags(this ChatComponent self)
    {
        var type = self.Current_Chanenl_Type;
        if (self._GetChannelId(type) is not { Length: > 0 } channel_id) return "";
        var lines = await self.GetChannelAllChatDatasList(type, channel_id);
        if (lines.Count(IsShown) >= ChatComponent.Chat_Get_Count) return "";

        self.Is_Getting_Earlier_Chat_Msg = true;
        var response = await FetchLines(SERVER_API_CHAT_MESSAGE_GET_OLD, type, channel_id, lines.Count > 0 ? lines[0].Idx : long.MaxValue);
        self.Is_Getting_Earlier_Chat_Msg = false;
        if (!response.is_success) return response.error_msg;
        if (response.data.list.Count == 0) return "";
        await self._OnGetChatMessagesSuccess(response.data, channel_id);
        EventSystem.Instance.Publish(new ReceiveOldChannelChatEvent(response.data.list.Count)).ForgetLog();
        return "";
    }

    public static async Task DispatchChatMsg(this ChatComponent self, MsgChatChannelChanged msg, string channel_id)
    {
        if (!await self._AddOneChatMsg(msg.message, msg.type, channel_id)) return;
        if (msg.type == self.Current_Chanenl_Type)
        {
            self.New_Datas_Count++;
            EventSystem.Instance.Publish(new ReceiveNewChannelChatEvent(msg.message!)).ForgetLog();
        }
        self.ShowLast(msg.type, channel_id, await self.GetChannelAllChatDatasList(msg.type, channel_id));
        // The other player has begun this conversation.
        if (msg.type == ChatChannelType.P2P && self.FindChannel(channel_id) == null) await self.GetChannelInfoList();
    }

    /// <summary>Sends a line to the current channel; it shows when it comes back as a push. True if the server has accepted it.</summary>
    /// <param name="message">The digit of the line's kind, then its body.</param>
    /// <param name="action">Runs in place of a send that follows the last one too soon.</param>
    /// <param name="result_action">Hears the code of a refusal.</param>
    public static async Task<bool> SendMessage(
        this ChatComponent self, string message, Action? action = null, Action<ResultCode>? result_action = null)
    {
        if (TimeUtil.Now() - self.last_send_time < SecondsBetweenSends)
        {
            action?.Invoke();
            return false;
        }
        self.last_send_time = TimeUtil.Now();
        return self._GetChannelId(self.Current_Chanenl_Type) is { Length: > 0 } id
            && await self.SendChatMessage(id, message, result_action);
    }

    /// <summary>Null if the request has failed.</summary>
    public static async Task<string?> TranslateChatContent(this ChatComponent self, ChannelChatData data) =>
        await Fetch<MsgTranslateTextResult>(SERVER_API_CHAT_TRANSLATE_MESSAGE, ("message", data.Content), ("targetLangType", 0)) switch
        {
            null => null,
            { resultCode: 0 } reply => reply.translatedText,
            var reply => "error" + $"{(ResultCode)reply.resultCode}".Text(),
        };

    private static async Task<bool> SendChatMessage(this ChatComponent self, string id, string message, Action<ResultCode>? result_action)
    {
        var response = await Post<int>(
            SERVER_API_CHAT_MESSAGE_SEND, ("channel_id", id), ("type", self.Current_Chanenl_Type), ("message", message));
        if (!response.is_success) result_action?.Invoke(response.code);
        return response.is_success;
    }

    private static Task<HttpResponse<MsgChatChannelMessageList>> FetchLines(string path, ChatChannelType type, string id, long end_idx) =>
        Post<MsgChatChannelMessageList>(
            path, ("channel_id", id), ("type", type), ("count", ChatComponent.once_get_chat_count), ("end_idx", end_idx));

    /// <summary>
    /// Goes back from the newest line to the last one before the gap. If that is too far, the channel begins anew with what has come.
    /// </summary>
    private static async Task<bool> FetchMissed(this ChatComponent self, ChatChannelType type, string channel_id, List<ChannelChatData> lines)
    {
        var last_known = self.missed_after[channel_id];
        var gaps = self.gaps;
        var path = SERVER_API_CHAT_MESSAGE_GET;
        var oldest = 0L;
        for (var fetched = 0; fetched < ChatComponent.Chat_Get_Count; fetched += ChatComponent.once_get_chat_count)
        {
            var response = await FetchLines(path, type, channel_id, oldest);
            if (!response.is_success) return false;
            await self._OnGetChatMessagesSuccess(response.data, channel_id);
            oldest = response.data.list.Select(line => line.idx).DefaultIfEmpty().Min();
            if (oldest <= last_known) break;
            path = SERVER_API_CHAT_MESSAGE_GET_OLD;
        }
        if (oldest > last_known) lines.RemoveAll(line => line.Idx < oldest);
        // Else the link has been lost again meanwhile.
        if (self.gaps == gaps) self.missed_after.Remove(channel_id);
        return true;
    }

    private static async Task _OnGetChatMessagesSuccess(this ChatComponent self, MsgChatChannelMessageList msgs, string channel_id)
    {
        foreach (var line in msgs.list) await self._AddOneChatMsg(line, msgs.type, channel_id);
        self.ShowLast(msgs.type, channel_id, await self.GetChannelAllChatDatasList(msgs.type, channel_id));
    }
}
