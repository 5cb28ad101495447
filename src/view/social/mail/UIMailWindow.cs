/*
 * Shows the mailbox as a list that is rebuilt whole. AfterShow loads the mails and then calls
 * InitView, which makes a row for each id. The three attributes name the same InitView, so
 * reading, receiving and batch operations lead back to it, and the buttons' handlers don't touch
 * the rows themselves.
 */
using Zanpari.Engine;
using Zanpari.Framework;
using Zanpari.Model;

namespace Zanpari.View;

/// <summary>The mailbox, with what still waits for the player on top.</summary>
[UIAlias]
[MailReadUI(typeof(UIMailWindowSystem), nameof(UIMailWindowSystem.InitView))]
[MailRewardReceiveUI(typeof(UIMailWindowSystem), nameof(UIMailWindowSystem.InitView))]
[MailBatchOperateUI(typeof(UIMailWindowSystem), nameof(UIMailWindowSystem.InitView))]
public sealed class UIMailWindow : Entity
{
    [Ref, Click] public Empty4Raycast btn_close;
    [Ref("Close_Btn"), Click] public Button close_btn;
    [Ref("Button_delete"), Click] public Button button_delete;
    [Ref("Button_read_all"), Click] public Button button_read_all;
    [Ref("Content_mail")] public Node content_mail;
    [Ref("Image_empty")] public Node image_empty;
}

public static class UIMailWindowSystem
{
    public static async Task InitView(this UIMailWindow self)
    {
        // The rows take the order of GetMailIdList; nothing is sorted here.
        var rows = MailComponent.Instance.GetMailIdList().ConvertAll(id => new UIMailItemTpl.OpenParam(id));
        self.image_empty.Active = rows.Count == 0;
        await self.ui.ReplaceTpls<UIMailItemTpl>(self.content_mail, rows, "mail");
    }

    public static Task OnClickbtn_close(this UIMailWindow self) => self.CloseWithClick();
    public static Task OnClickClose_Btn(this UIMailWindow self) => UIComponent.Instance.Close(self.ui);

    /// <summary>The server deletes only the mails that have been handled.</summary>
    public static Task OnClickButton_delete(this UIMailWindow self) => MailComponent.Instance.BatchOperate(MailOperate.Delete);

    public static async Task OnClickButton_read_all(this UIMailWindow self)
    {
        // The pattern fails for a null reply as well as for an empty list, so no reward window
        // opens without something to show.
        if (await MailComponent.Instance.BatchOperate(MailOperate.ReceiveReward) is not { thing_param_list.Count: > 0 } granted) return;
        // OfType drops the entries that parse to null.
        var things = granted.thing_param_list.Select(ThingParamUtil.ParseFromString).OfType<ThingParam>();
        await ThingUtil.ShowReawrdWindow(ThingParamUtil.Merge(things, force_merge_artifact: false));
    }
}

public sealed partial class UIMailWindowLifeCycle : ATutorialLifeCycle<UIMailWindow>
{
    public override async Task AfterShow(UIMailWindow self, IUIParam? param)
    {
        // Taken before the wait, since the window may be gone when the mails arrive. If loading
        // fails, the rows stay as they were.
        var token = self.ui.token;
        if (await MailComponent.Instance.Load() && !token.IsCancellationRequested) await self.InitView();
    }
}
