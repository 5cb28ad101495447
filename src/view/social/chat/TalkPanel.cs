/*
 * Gives a chat panel its input row: a length limit, the Enter key, the ban state and the sending
 * of a line. BindInput is called as a panel is built, with that panel's own send method, so Enter
 * goes through the same checks as the send button. Those methods end in Send, which passes the
 * text to ChatComponent and shows an alert for a refusal it knows. Bubble picks the row type for a
 * line and is handed to Draw by the panels.
 */
using Zanpari.Engine;
using Zanpari.Framework;
using Zanpari.Model;

namespace Zanpari.View;

/// <summary>A chat panel in which the player writes.</summary>
public abstract class TalkPanel : ChatPanel
{
    [Ref("Input_Chat")] public InputField input_chat;
    [Ref("Text_Placeholder")] public Text text_placeholder;
    [Ref("Button_Send"), Click] public Button button_send;
}

public static class TalkPanelSystem
{
    private const int LongestLine = 50;

    /// <param name="send">What the Enter key does.</param>
    public static void BindInput(this TalkPanel self, Func<Task> send)
    {
        self.input_chat.AddLimitInputLengthCallback(LongestLine);
        self.input_chat.onSubmit.Add(_ => send().ForgetLog("[UI]"));
    }

    public static (Type, IUIParam) Bubble(ChannelChatData line) => line.IsSelf()
        ? (typeof(UIChatMineInfoTpl), new UIChatMineInfoTpl.OpenParam(line))
        : (typeof(UIChatOthersInfoTpl), new UIChatOthersInfoTpl.OpenParam(line));

    public static Task _OnChatBanStateChange(this TalkPanel self) => self.ui.Latest(self.input_chat, async token =>
    {
        var is_banned = await ChatComponent.Instance.IsBanChatState();
        // The answer can arrive after this run's token is cancelled; stopping here keeps an
        // outdated state off the input field.
        token.ThrowIfCancellationRequested();
        self.input_chat.Interactable = !is_banned;
        if (is_banned) self.input_chat.Value = "";
        self.text_placeholder.Value = is_banned ? LocalizeKey.Chat_Ban_Tips : LocalizeKey.Chat_Input_Tips;
    });

    /// <summary>The typed text stays until the server has accepted it.</summary>
    public static async Task Send(this TalkPanel self)
    {
        // Read before the first await, so what is sent is what stood there when the player sent
        // it.
        var text = self.input_chat.Value;
        if (await ChatComponent.Instance.IsBanChatState()) return;
        if (string.IsNullOrWhiteSpace(text))
        {
            UIUtils.AutoAlert(LocalizeKey.Chat_Input_Cant_Empty);
            return;
        }
        // The D format writes the content type as its number, directly before the text and without
        // a separator.
        var is_accepted = await ChatComponent.Instance.SendMessage(
            $"{ChatContentType.NORMAL:D}{text}", static () => UIUtils.AutoAlert(LocalizeKey.Chat_Send_CD), Explain);
        // Someone who sends "hi" and has typed "hi all" before the answer comes keeps the longer
        // text, because it no longer equals what was sent.
        if (is_accepted && !self.IsDisposed && self.input_chat.Value == text) self.input_chat.Value = "";
    }

    private static void Explain(ResultCode refusal)
    {
        if (refusal == ResultCode.Text_WX_VERTIFY_NOT_PASS) UIUtils.AutoAlert(LocalizeKey.Text_WX_VERTIFY_NOT_PASS);
        if (refusal == ResultCode.CANNOT_SEND_MESSAGE_IN_BLACKLIST) UIUtils.AutoAlert(LocalizeKey.CANNOT_SEND_MESSAGE_IN_BLACKLIST);
    }
}
