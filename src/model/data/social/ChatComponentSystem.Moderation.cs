/*
 * Keeps the player's chat ban and two word lists in step with what the server sends. A ban goes
 * through _UnpackBanState, which stores it, publishes ChatBanStateChangeEvent and starts the
 * Update loop unless Init_Timer says that one is running. Masked words aren't stored here but
 * passed on as DirtyWordChangeEvent, while replacements go into the static Replace_Dictionary,
 * which GetReplaceContent applies to a text.
 */
using Zanpari.Engine;
using Zanpari.EventType;
using Zanpari.Framework;
using static Zanpari.Model.ChatComponent;

namespace Zanpari.Model;

// What the server imposes: the player's ban, words that are masked, and words that are swapped for others.
public static partial class ChatComponentSystem
{
    /// <summary>In seconds.</summary>
    public static async Task<int> GetRemanentBanTime(this ChatComponent self)
    {
        await self.CheckInfo();
        // Summed as a long, so that a very long ban can't overflow an int. With a start of 1000
        // and a length of 600, 300 seconds are left at 1300; at 1700 the result is -100, which
        // becomes 0.
        return (int)Math.Clamp((long)self._ban_start_time + self._ban_time - TimeUtil.Now(), 0, int.MaxValue);
    }

    /// <summary>A quiet ban doesn't count: the player isn't meant to notice it.</summary>
    public static async Task<bool> IsBanChatState(this ChatComponent self) =>
        self.Ban_State == ChatBanType.BAN && await self.GetRemanentBanTime() > 0;

    /// <summary>
    /// Goes by the state alone, not by the time left: a ban that has run out still stops the player
    /// until the server has lifted it.
    /// </summary>
    public static async Task<bool> IfCanSendMessage(this ChatComponent self)
    {
        await self.CheckInfo();
        return self.Ban_State != ChatBanType.BAN;
    }

    public static async Task DispatchUserBanState(this ChatComponent self, MsgUserChatBan ban_info)
    {
        await self.CheckInfo();
        self._UnpackBanState(ban_info);
    }

    public static async Task AddShieldWords(this ChatComponent self, MsgShieldWordModelList msg)
    {
        await self.CheckInfo();
        foreach (var word in msg.list) _UnpackOneShieldWord(word, delete: false);
    }

    public static async Task DeleteShieldWord(this ChatComponent self, MsgShieldWordModel msg)
    {
        await self.CheckInfo();
        _UnpackOneShieldWord(msg, delete: true);
    }

    public static void HandleReplaceShieldWord(this ChatComponent self, MsgWordReplace msg)
    {
        if (msg.type != ReplaceType.None) _UnpackOneReplaceShieldWord(msg, delete: msg.type == ReplaceType.DELETE);
    }

    /// <summary>Each replacement works on what the earlier ones have left.</summary>
    public static string GetReplaceContent(string content) =>
        Replace_Dictionary.Aggregate(content, (text, entry) => text.Replace(entry.Key, entry.Value));

    private static void _UnpackBanState(this ChatComponent self, MsgUserChatBan? ban_info)
    {
        if (ban_info == null) return;
        self.Ban_State = ban_info.type;
        self._ban_start_time = ban_info.start_time;
        self._ban_time = ban_info.ban_time;
        EventSystem.Instance.Publish(new ChatBanStateChangeEvent()).ForgetLog();
        // One loop is enough: a ban that changes while it runs is picked up there, since the loop
        // reads the stored values every second.
        if (!self.Init_Timer) self.Update().ForgetLog();
    }

    /// <summary>Watches a ban. Only the server lifts it, so it is asked every second once the time is up.</summary>
    private static async Task Update(this ChatComponent self)
    {
        self.Init_Timer = true;
        while (self.Ban_State != ChatBanType.None)
        {
            await Wait.Seconds(1, self.Cancel_Source.Token).OrCancelled();
            if (self.Cancel_Source.IsCancellationRequested) return;
            // The state is tested again because the ban may have been lifted during the wait.
            if (self.Ban_State != ChatBanType.None && await self.GetRemanentBanTime() == 0) await self._CheckBanState();
        }
        self.Init_Timer = false;
    }

    private static Task _CheckBanState(this ChatComponent self) =>
        ServerApi.Post<MsgUserChatBan>(ServerCommon.SERVER_API_CHECK_CHAT_BAN_STATE).Then(self._UnpackBanState);

    private static void _UnpackShieldWord(this ChatComponent self, List<MsgShieldWordModel> shields_msgs)
    {
        if (self._initialzed) return;
        foreach (var word in shields_msgs) _UnpackOneShieldWord(word, delete: false);
    }

    private static void _UnpackOneShieldWord(MsgShieldWordModel msg, bool delete)
    {
        if (msg is { type: ShieldWordType.CHAT_SHIELD, content.Length: > 0 })
            EventSystem.Instance.Publish(new DirtyWordChangeEvent(delete, msg.content)).ForgetLog();
    }

    private static void _UnpackReplceShieldWord(this ChatComponent self, List<MsgWordReplace> relpace_msgs)
    {
        if (self._initialzed) return;
        // The dictionary is static and outlives the component, so entries of an earlier load would
        // stay without this.
        Replace_Dictionary.Clear();
        foreach (var entry in relpace_msgs) _UnpackOneReplaceShieldWord(entry, delete: false);
    }

    private static void _UnpackOneReplaceShieldWord(MsgWordReplace msg, bool delete)
    {
        // The first replacement for a word stays: after "a" to "b", adding "a" to "c" changes
        // nothing until "a" is deleted. An empty word is left out because string.Replace throws on
        // an empty search text.
        if (delete) Replace_Dictionary.Remove(msg.word);
        else if (msg.word != "") Replace_Dictionary.TryAdd(msg.word, msg.replace_word);
    }
}
