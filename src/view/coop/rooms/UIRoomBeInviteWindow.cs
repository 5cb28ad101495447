/*
 * Lists the invitations held by RoomInviteComponent, one row for each, and keeps no copy of its
 * own. BeforeShow refuses to open on an empty list and AfterShow builds the rows. RoomInviteEvent
 * then rebuilds them, or closes the window once the count is zero. Accepting and declining happen
 * in the rows.
 */
using Zanpari.Engine;
using Zanpari.EventType;
using Zanpari.Framework;
using Zanpari.Model;

namespace Zanpari.View;

/// <summary>The invitations that wait for an answer. It closes with the last one.</summary>
[UIAlias]
public sealed class UIRoomBeInviteWindow : Entity
{
    [Ref("Btn_Close"), Click] public Empty4Raycast btn_close;
    [Ref("Btn_LittleClose"), Click] public Button btn_littleclose;
    [Ref("Scroll_Content")] public Node scroll_content;
}

public static class UIRoomBeInviteWindowSystem
{
    /// <summary>
    /// Builds the rows anew from dic at each call. A row can therefore go while its own click
    /// handler is waiting, which is why those handlers keep their data in a local.
    /// </summary>
    public static Task _UpdateView(this UIRoomBeInviteWindow self) => self.ui.ReplaceTpls<UIRoomBeInviteItemUITpl>(
        self.scroll_content, RoomInviteComponent.Instance.dic.Values.Select(data => new UIRoomBeInviteItemUITpl.OpenParam(data)), "invite");

    public static Task OnClickBtn_Close(this UIRoomBeInviteWindow self) => self.CloseWithClick();

    public static Task OnClickBtn_LittleClose(this UIRoomBeInviteWindow self) => UIComponent.Instance.Close(self.ui);

    public sealed class RoomInvite_ShowChange : AUIEvent<UIRoomBeInviteWindow, RoomInviteEvent>
    {
        /// <summary>
        /// The event's arguments aren't read, so the component has to be up to date before the
        /// event is raised.
        /// </summary>
        protected override Task Run(UIRoomBeInviteWindow ui, RoomInviteEvent args) =>
            RoomInviteComponent.Instance.GetCount() > 0 ? ui._UpdateView() : UIComponent.Instance.CloseWhenSettled(ui.ui);
    }
}

public sealed partial class UIRoomBeInviteWindowLifeCycle : ATutorialLifeCycle<UIRoomBeInviteWindow>
{
    /// <summary>Nothing opens if the last invitation has gone since the tap.</summary>
    public override Task BeforeShow(UIRoomBeInviteWindow self, IUIParam? param) =>
        RoomInviteComponent.Instance.GetCount() > 0 ? Task.CompletedTask : throw new OperationCanceledException();

    public override Task AfterShow(UIRoomBeInviteWindow self, IUIParam? param) => self._UpdateView();
}

public sealed class UIRoomBeInviteWindowSample : AOpenSample<UIRoomBeInviteWindow>
{
    public override Task<IUIParam?> Prepare() => RoomInviteComponent.Instance.GetCount() > 0
        ? Task.FromResult<IUIParam?>(null)
        : throw new InvalidOperationException("Nobody has sent an invitation.");
}
