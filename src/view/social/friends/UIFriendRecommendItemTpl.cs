/*
 * Shows a player from the recommended or searched list, with a button to ask him or a mark that he
 * has been asked. The state isn't part of the model: RefreshState works it out from
 * FriendComponent by uid, so Show stores the uid first. UIPanelFriendsRecommendTpl keeps the rows
 * and calls RefreshState or SetRecommendState on them when a friendship or a request changes.
 */
using Zanpari.Engine;
using Zanpari.Framework;
using Zanpari.Model;

namespace Zanpari.View;

public enum RecommendState { CanRecommend, HasRecommend, IsFriend }

/// <summary>A player who can be asked, has been asked, or is a friend already.</summary>
[UIAlias]
public sealed class UIFriendRecommendItemTpl : PresenceRow
{
    [Ref("Button_add"), Click] public Button button_add;
    [Ref("Button_requested")] public Node button_requested;

    public string uid;

    public sealed record OpenParam(MsgFriendRecommendModel model) : IUIParam;
}

public static class UIFriendRecommendItemTplSystem
{
    public static Task Show(this UIFriendRecommendItemTpl self, MsgFriendRecommendModel model)
    {
        self.uid = model.user_info?.uid ?? "";
        self.RefreshState();
        self.ShowPresence(model.online, model.last_offline_time);
        return self.ShowPlayer(model.user_info);
    }

    /// <summary>
    /// A sent request is checked before friendship, so a uid found in both counts as HasRecommend;
    /// a uid found in neither can be asked.
    /// </summary>
    public static void RefreshState(this UIFriendRecommendItemTpl self) => self.SetRecommendState(
        FriendComponent.Instance.Requests.Contains(self.uid) ? RecommendState.HasRecommend
        : FriendComponent.Instance.ContainFriend(self.uid) ? RecommendState.IsFriend
        : RecommendState.CanRecommend);

    public static void SetRecommendState(this UIFriendRecommendItemTpl self, RecommendState state)
    {
        // At most one of the two is visible: CanRecommend shows the add button, HasRecommend the
        // requested mark, and IsFriend hides both.
        self.button_add.Node.Active = state == RecommendState.CanRecommend;
        self.button_requested.Active = state == RecommendState.HasRecommend;
    }

    public static async Task OnClickButton_add(this UIFriendRecommendItemTpl self)
    {
        // His own request may have been accepted since the row was made.
        if (FriendComponent.Instance.ContainFriend(self.uid)) UIUtils.AutoAlert(LocalizeKey.ALREADY_FRIEND);
        else await UIFriendHelper.RequestToBeFriend(self.uid);
    }
}

public sealed partial class UIFriendRecommendItemTplLifeCycle
    : PlayerRowLifeCycle<UIFriendRecommendItemTpl, UIFriendRecommendItemTpl.OpenParam>
{
    public override Task BeforeShow(UIFriendRecommendItemTpl self, UIFriendRecommendItemTpl.OpenParam param) => self.Show(param.model);
}
