/*
 * Shows a mail by its id, with its text, age, expiry and attachments, and lets the player take the
 * reward or delete the mail. The window keeps only the id and reads the mail from MailComponent on
 * each InitView, which runs before the window shows and again through the handler named on the
 * class. Once shown, it reports the mail as read. Taking the reward and deleting both end by
 * closing the window.
 */
using Zanpari.Engine;
using Zanpari.Framework;
using Zanpari.Model;

namespace Zanpari.View;

/// <summary>One mail in full. Opening it marks it as read.</summary>
[UIAlias]
[MailReadUI(typeof(UIMailDetailWindowSystem), nameof(UIMailDetailWindowSystem.InitView))]
public sealed class UIMailDetailWindow : Entity
{
    [Ref("Btn_Close"), Click] public Empty4Raycast btn_close;
    [Ref, Click] public Button button_close;
    [Ref, Click] public Button btn_delete;
    [Ref("Button_confirm"), Click] public Button button_confirm;
    [Ref("Button_received")] public Node button_received;
    [Ref] public Node attachments;
    [Ref] public Node panel_reward;
    [Ref] public Text text_mail_name;
    [Ref] public Text text_content;
    [Ref] public Text text_name;
    [Ref] public Text text_date;

    /// <summary>
    /// Set in BeforeShow before anything else; InitView and both actions find the mail by it.
    /// </summary>
    internal string _mail_id;

    public sealed record OpenParam(string mail_id) : IUIParam;
}

public static class UIMailDetailWindowSystem
{
    private static MailComponent Mails => MailComponent.Instance;

    public static Task InitView(this UIMailDetailWindow self)
    {
        // If the mailbox no longer holds the mail, the texts and buttons stay as they are.
        if (Mails.GetMailDetail(self._mail_id) is not { } mail) return Task.CompletedTask;
        self._UpdateMailTitleAndDetail(mail);
        // A mail without a reward counts as confirmed, just like one whose reward has been taken.
        self._UpdateButton(is_confirm: !mail.reward_have || mail.reward_received, mail.reward_have);
        self.text_date.Value = Mails.GetExpireStr(mail.send_time);
        self.attachments.Active = mail.reward_have;
        return self.ui.ShowAttachments(self.panel_reward, mail);
    }

    public static Task OnClickBtn_Close(this UIMailDetailWindow self) => self.CloseWithClick();
    public static Task OnClickbutton_close(this UIMailDetailWindow self) => UIComponent.Instance.Close(self.ui);

    public static async Task OnClickButton_confirm(this UIMailDetailWindow self)
    {
        // The reward window appears only for a non-empty result; null or an empty string goes
        // straight on to closing the mail.
        if (await Mails.ReceiveReward(self._mail_id) is { Length: > 0 } reward)
            await ThingUtil.ShowReawrdWindow(ThingParamUtil.ParseFromListString(reward));
        await UIComponent.Instance.Close(self.ui);
    }

    public static async Task OnClickbtn_delete(this UIMailDetailWindow self)
    {
        await Mails.Delete(self._mail_id);
        await UIComponent.Instance.Close(self.ui);
    }

    private static void _UpdateMailTitleAndDetail(this UIMailDetailWindow self, MsgUserMail mail)
    {
        self.text_mail_name.Value = MailView.Words(mail.title);
        self.text_content.Value = _ParseExtraParam(MailView.Words(mail.content), mail);
        self.text_name.Value = $"{LocalizeKey.mail_name}\n{Mails.GetBeforeStr(mail.send_time)}";
    }

    /// <summary>
    /// Fills numbered places in the body with the parts of extra_param, split at "#": with "Ann#5",
    /// the body "{0} sent you {1} coins" becomes "Ann sent you 5 coins". A place without a part
    /// stays as written, and a part without a place is dropped.
    /// </summary>
    private static string _ParseExtraParam(string body, MsgUserMail mail) => mail.extra_param.IsEmpty()
        ? body
        : mail.extra_param.Split('#').Index().Aggregate(body, (text, value) => text.Replace($"{{{value.Index}}}", value.Item));

    /// <param name="is_confirm">Nothing is left to take, so the mail may be deleted.</param>
    private static void _UpdateButton(this UIMailDetailWindow self, bool is_confirm, bool has_reward)
    {
        // Three cases come out of the two flags: no reward shows delete alone, an untaken reward
        // shows confirm alone, and a taken one shows delete with the received mark. An untaken
        // reward thus can't be deleted from this window.
        self.btn_delete.Node.Active = is_confirm;
        self.button_confirm.Node.Active = !is_confirm;
        self.button_received.Active = is_confirm && has_reward;
    }
}

public sealed partial class UIMailDetailWindowLifeCycle : ATutorialLifeCycle<UIMailDetailWindow, UIMailDetailWindow.OpenParam>
{
    // The mailbox holds the whole mail, so the window comes filled.
    public override Task BeforeShow(UIMailDetailWindow self, UIMailDetailWindow.OpenParam param)
    {
        self._mail_id = param.mail_id;
        return self.InitView();
    }

    public override Task AfterShow(UIMailDetailWindow self, UIMailDetailWindow.OpenParam param)
    {
        // Sent after the window is up and not awaited, so the mail can be read while the server is
        // being told; a failure is only logged.
        MailComponent.Instance.Read(param.mail_id).ForgetLog("[UI]");
        return Task.CompletedTask;
    }
}
