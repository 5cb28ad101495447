/*
 * Lists the friend requests that FriendComponent holds in BeRequests. The window fills itself once
 * after it has been shown, and the handlers named on the class run the same Refresh when requests
 * arrive or one is accepted or refused. Each Refresh rebuilds the rows from the component's
 * current state, so the window keeps no list of its own.
 */
using Zanpari.Engine;
using Zanpari.EventType;
using Zanpari.Framework;
using Zanpari.Model;

namespace Zanpari.View;

/// <summary>The requests of players who want to be friends.</summary>
[UIAlias]
[ShowGetFriendRequestInfoUI(typeof(UIFriendApplyWindowSystem), nameof(UIFriendApplyWindowSystem.Refresh))]
[ShowAgreeToBeFriendUI(typeof(UIFriendApplyWindowSystem), nameof(UIFriendApplyWindowSystem.Refresh))]
[ShowRefuseToBeFriendUI(typeof(UIFriendApplyWindowSystem), nameof(UIFriendApplyWindowSystem.Refresh))]
public sealed class UIFriendApplyWindow : Entity
{
    [Ref, Click] public Empty4Raycast btn_close;
    [Ref("Close_Btn"), Click] public Button close_btn;
    [Ref("Scroll_View_Content")] public Node scroll_view_content;
    [Ref("Image_empty")] public Node image_empty;
}

public static class UIFriendApplyWindowSystem
{
    public static Task Refresh(this UIFriendApplyWindow self)
    {
        // Lets UIFriendWindow bring its friend count up to date, since an accepted request changes
        // the number of friends.
        EventSystem.Instance.PublishSync(new RefreshFriendCountEvent());
        var rows = FriendComponent.Instance.BeRequests.ConvertAll(request => new UIFriendRequestItemTpl.OpenParam(request));
        // Set before the rows are built, so the empty picture doesn't wait for them.
        self.image_empty.Active = rows.Count == 0;
        return self.ui.ReplaceTpls<UIFriendRequestItemTpl>(self.scroll_view_content, rows, "requests");
    }

    /// <summary>
    /// The raycast area closes through CloseWithClick, while the button below closes the window
    /// directly.
    /// </summary>
    public static Task OnClickbtn_close(this UIFriendApplyWindow self) => self.CloseWithClick();
    public static Task OnClickClose_Btn(this UIFriendApplyWindow self) => UIComponent.Instance.Close(self.ui);
}

public sealed partial class UIFriendApplyWindowLifeCycle : ATutorialLifeCycle<UIFriendApplyWindow>
{
    public override Task AfterShow(UIFriendApplyWindow self, IUIParam? param)
    {
        // Not awaited: until this hook has ended, a request that comes would not reach the window.
        self.Refresh().ForgetLog("[UI]");
        return Task.CompletedTask;
    }
}
