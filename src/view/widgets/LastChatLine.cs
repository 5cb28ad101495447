using System.Globalization;
using System.Text;
using Zanpari.Engine;
using Zanpari.EventType;
using Zanpari.Framework;
using Zanpari.Model;

namespace Zanpari.View;

/// <summary>The bar at the foot of a screen that shows the latest line of the chat.</summary>
public static class LastChatLine
{
    /// <summary>The bar's room, in Latin letters. Others take two.</summary>
    private const int Length = 34;

    public static void Show(Text txt_channel, Text txt_message)
    {
        if (ChatComponent.Instance.Show_Last_Data is not { } last)
        {
            txt_channel.Value = txt_message.Value = "";
            return;
        }
        // As in the chat itself, the player's own line names him as he is now.
        var name = last.IsSelf() ? SignedIn.user.name : last.Name;
        var (channel, line) = ChatComponent.Instance.Show_Last_Channel switch
        {
            ChatChannelType.World => (LocalizeKey.Chat_Channel_World, Said(name, last.Content)),
            ChatChannelType.P2P => (LocalizeKey.Chat_Channel_Private, Said(name, last.Content)),
            ChatChannelType.System => (LocalizeKey.Chat_Channel_system, last.Content.Literal()),
            ChatChannelType.Recruit => (LocalizeKey.Chat_Channel_Recruit, Said(name, LocalizeKey.Chat_Msg_Recruit)),
            _ => default,
        };
        if (line != null)
        {
            txt_channel.Value = new LocalizeKey("brackets").Format(channel);
            txt_message.Value = Shorten(line);
        }
    }

    private static string Said(string name, string content) => string.Format("{0}:{1}".Text(), name.Literal(), content.Literal());

    private static string Shorten(string line)
    {
        var room = Length;
        var shown = string.Concat(line.ReplaceLineEndings(" ").EnumerateRunes().TakeWhile(letter => (room -= Width(letter)) >= 0));
        return room < 0 ? shown + "…" : shown;

        static int Width(Rune letter) => letter.IsAscii ? 1 : Rune.GetUnicodeCategory(letter) == UnicodeCategory.Format ? 0 : 2;
    }
}

/// <summary>The line may be the player's own.</summary>
public sealed class LastChatLine_UserNameChange : AEvent<UserNameChange>
{
    protected override Task Run(UserNameChange args) => EventSystem.Instance.Publish(new UpdateChatLastMessageEvent());
}
