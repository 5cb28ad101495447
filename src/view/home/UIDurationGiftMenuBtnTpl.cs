/*
 * Fills a timed gift's button with its name, icon and countdown, and opens the gift's window on a
 * click. The message given at BeforeShow is kept in the entity, since both the countdown and the
 * click read it later.
 */
using Zanpari.Engine;
using Zanpari.EventType;
using Zanpari.Framework;
using Zanpari.Model;

namespace Zanpari.View;

/// <summary>A timed gift's entry on the home page. When its time is up it asks the page to draw the entries anew.</summary>
[UIAlias]
public sealed class UIDurationGiftMenuBtnTpl : Entity
{
    [Ref("Btn_Bg"), Click] public Button btn_bg;
    [Ref] public Image anim_node;
    [Ref("Txt_name")] public Text txt_name;
    [Ref("Txt_time")] public Text txt_time;

    public MsgUserDurationGiftItem msg;

    public sealed record OpenParam(MsgUserDurationGiftItem msg) : IUIParam;
}

public static class UIDurationGiftMenuBtnTplSystem
{
    public static Task Refresh(this UIDurationGiftMenuBtnTpl self, UIDurationGiftMenuBtnTpl.OpenParam param)
    {
        // An id without a row in the table is tolerated: the name stays empty and the icon path is
        // null.
        var gift = DurationGiftConfigCategory.Instance.Get(param.msg.id);
        self.msg = param.msg;
        self.txt_name.Value = gift?.name ?? "";
        // The end is handed over as a function that reads self.msg, not as a fixed number. At zero
        // the event goes out, and UIHomePage answers it with RefreshDurationGift.
        self.ui.CountDown(self.txt_time, () => self.msg.end, () => EventSystem.Instance.PublishSync(new DurationGiftRefresh()));
        return self.anim_node.ShowAsync(self, gift?.menu_icon);
    }

    public static Task OnClickBtn_Bg(this UIDurationGiftMenuBtnTpl self) =>
        UIComponent.Instance.Open<UIDurationGiftWindow>(new UIDurationGiftWindow.OpenParam(self.msg));
}

public sealed partial class UIDurationGiftMenuBtnTplLifeCycle
    : ATutorialLifeCycle<UIDurationGiftMenuBtnTpl, UIDurationGiftMenuBtnTpl.OpenParam>
{
    public override Task BeforeShow(UIDurationGiftMenuBtnTpl self, UIDurationGiftMenuBtnTpl.OpenParam param) => self.Refresh(param);
}
