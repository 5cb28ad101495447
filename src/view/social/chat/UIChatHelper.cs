using Zanpari.Framework;
using Zanpari.Model;

namespace Zanpari.View;

/// <summary>The ways into the chat window.</summary>
public static class UIChatHelper
{
    public static string GetWorldChannelName(string channel_id) =>
        $"({LocalizeKey.Chat_Channel_Id}{ChatUtil.GetWorldChannelIndex(channel_id)})";

    /// <summary>For a button that shows the last line: opens the channel which that line came from.</summary>
    public static async Task OpenLastChannel()
    {
        var chat = ChatComponent.Instance;
        var type = ChatComponent.Instance.Show_Last_Channel;
        if (!await chat.CheckChatMessags(type)) return;
        chat.SetCurrentChatType(type, select_last_channel_id: true);
        await UIComponent.Instance.Open<UIChatWindow>();
    }

    public static async Task OpenPrivateChat(string uid)
    {
        // There is one current channel, so a chat window that lay below would show the private lines as its own.
        await UIComponent.Instance.CloseOne(nameof(UIChatWindow));
        await ChatComponent.Instance.ShowChannel($"{SignedIn.user.uid}|{uid}");
        ChatComponent.Instance.SetCurrentChatType(ChatChannelType.P2P);
        await UIComponent.Instance.Open<UIChatWindow>();
    }
}
