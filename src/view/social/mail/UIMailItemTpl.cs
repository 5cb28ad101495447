/*
 * Fills one row of the mailbox from the mail that the mail component holds. BeforeShow passes the
 * id to InitView, which keeps it, writes the title and date and lets UpdateState set the marks and
 * the attachments. A tap needs only the kept id to open the detail window.
 */
using Zanpari.Engine;
using Zanpari.Framework;
using Zanpari.Model;

namespace Zanpari.View;

/// <summary>One mail in the mailbox.</summary>
[UIAlias]
public sealed class UIMailItemTpl : Entity
{
    [Ref("Button_detail"), Click] public Button button_detail;
    [Ref("Award_Container")] public Node award_container;
    [Ref] public Text text_title;
    [Ref] public Text text_date;
    [Ref] public Node image_waiting;
    [Ref] public Node image_already_handle;
    [Ref] public Node img_reddot;

    public string mail_id;

    public sealed record OpenParam(string mail_id) : IUIParam;
}

public static class UIMailItemTplSystem
{
    public static Task InitView(this UIMailItemTpl self, string mail_id)
    {
        // Kept before the lookup, so a tap has an id to pass on even when the mail is gone and the
        // rest is left unset.
        self.mail_id = mail_id;
        self.ui.gameobject.Name = $"Mail_{mail_id}";
        // If it has gone meanwhile, the list is about to be rebuilt.
        if (MailComponent.Instance.GetMailDetail(mail_id) is not { } mail) return Task.CompletedTask;
        self.text_title.Value = MailView.Words(mail.title);
        self.text_date.Value = MailComponent.Instance.GetExpireStr(mail.send_time);
        return self.UpdateState(mail);
    }

    public static Task UpdateState(this UIMailItemTpl self, MsgUserMail mail)
    {
        // This one flag drives three nodes, so a row shows either the handled mark or the waiting
        // mark with its red dot.
        var is_handled = MailComponentSystem._IsThisMailHandled(mail);
        self.image_already_handle.Active = is_handled;
        self.image_waiting.Active = !is_handled;
        self.img_reddot.Active = !is_handled;
        self.award_container.Active = mail.reward_have;
        return self.ui.ShowAttachments(self.award_container, mail);
    }

    public static Task OnClickButton_detail(this UIMailItemTpl self) =>
        UIComponent.Instance.Open<UIMailDetailWindow>(new UIMailDetailWindow.OpenParam(self.mail_id));
}

public sealed partial class UIMailItemTplLifeCycle : ATutorialLifeCycle<UIMailItemTpl, UIMailItemTpl.OpenParam>
{
    public override Task BeforeShow(UIMailItemTpl self, UIMailItemTpl.OpenParam param) => self.InitView(param.mail_id);
}
