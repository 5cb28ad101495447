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
    public static Task _UpdateView(this UIRoomBeInviteWindow self)
    {
        var invitations = RoomInviteComponent.Instance.dic.Values;
        if (invitations.Count == 0) return UIComponent.Instance.Close(self.ui);
        return self.ui.ReplaceTpls<UIRoomBeInviteItemUITpl>(
            self.scroll_content, invitations.Select(data => new UIRoomBeInviteItemUITpl.OpenParam(data)), "invite");
    }

    public static Task OnClickBtn_Close(this UIRoomBeInviteWindow self) => self.CloseWithClick();

    public static Task OnClickBtn_LittleClose(this UIRoomBeInviteWindow self) => UIComponent.Instance.Close(self.ui);

    public sealed class RoomInvite_ShowChange : AUIEvent<UIRoomBeInviteWindow, RoomInviteEvent>
    {
        protected override Task Run(UIRoomBeInviteWindow ui, RoomInviteEvent args) => ui._UpdateView();
    }
}

public sealed partial class UIRoomBeInviteWindowLifeCycle : ATutorialLifeCycle<UIRoomBeInviteWindow>
{
    public override Task AfterShow(UIRoomBeInviteWindow self, IUIParam? param) => self._UpdateView();
}

public sealed class UIRoomBeInviteWindowSample : AOpenSample<UIRoomBeInviteWindow>
{
    public override Task<IUIParam?> Prepare() => RoomInviteComponent.Instance.GetCount() > 0
        ? Task.FromResult<IUIParam?>(null)
        : throw new InvalidOperationException("Nobody has sent an invitation.");
}
