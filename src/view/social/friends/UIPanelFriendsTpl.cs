/*
 * Shows the player's friends from FriendComponent, sorted by presence. BeforeShow only asks for
 * fresh data, and the rows are built in RefreshUI, which the handlers named on the class run when
 * the data arrives or a friendship begins or ends. Each refresh also publishes the event that
 * updates the friend count in UIFriendWindow.
 */
using Zanpari.Engine;
using Zanpari.EventType;
using Zanpari.Framework;
using Zanpari.Model;

namespace Zanpari.View;

/// <summary>The player's friends, those who are online first.</summary>
[UIAlias]
[ShowGetFriendInfoUI(typeof(UIPanelFriendsTplSystem), nameof(UIPanelFriendsTplSystem.RefreshUI))]
[ShowAgreeToBeFriendUI(typeof(UIPanelFriendsTplSystem), nameof(UIPanelFriendsTplSystem.RefreshUI))]
[ShowRemoveFriendUI(typeof(UIPanelFriendsTplSystem), nameof(UIPanelFriendsTplSystem.RefreshUI))]
public sealed class UIPanelFriendsTpl : Entity
{
    [Ref("Scroll_View_Content")] public Node scroll_view_content;
    [Ref("Image_empty")] public Node image_empty;
}

public static class UIPanelFriendsTplSystem
{
    public static Task RefreshUI(this UIPanelFriendsTpl self)
    {
        EventSystem.Instance.PublishSync(new RefreshFriendCountEvent());
        var friends = FriendComponent.Instance.GetFriends();
        self.image_empty.Active = friends.Count == 0;
        // True sorts above false, and the sort is stable, so friends of equal presence keep their
        // order from GetFriends: A offline, B online, C offline, D online becomes B, D, A, C.
        var rows = friends.OrderByDescending(friend => friend.online).Select(friend => new UIFriendItemTpl.OpenParam(friend));
        return self.ui.ReplaceTpls<UIFriendItemTpl>(self.scroll_view_content, rows, "friends");
    }
}

public sealed partial class UIPanelFriendsTplLifeCycle : ATutorialLifeCycle<UIPanelFriendsTpl>
{
    public override Task BeforeShow(UIPanelFriendsTpl self, IUIParam? param)
    {
        // Not awaited, so a slow answer doesn't hold up the tab; errors are logged.
        FriendComponent.Instance.GetFriendAllInfoRequest().ForgetLog("[UI]");
        return Task.CompletedTask;
    }
}
