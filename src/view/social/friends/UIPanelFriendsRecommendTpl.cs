/*
 * Lists players who can be asked to be friends, fed either by the recommendations in
 * FriendComponent or by a search. Showing the panel or pressing refresh starts a request, and the
 * handlers named on the class take the answers from there. RefreshList builds the rows and keeps
 * them in _ui_list; RefreshStates and RequestToBeFriendSucc then change those rows in place, so a
 * single friendship or request doesn't rebuild the list or discard search results.
 */
using Zanpari.Engine;
using Zanpari.EventType;
using Zanpari.Framework;
using Zanpari.Model;

namespace Zanpari.View;

/// <summary>Players whom the server suggests or a search has found, and the way to the requests of others.</summary>
[UIAlias]
[ShowGetRecommendInfoUI(typeof(UIPanelFriendsRecommendTplSystem), nameof(UIPanelFriendsRecommendTplSystem.RefreshUI))]
[ShowRequestToBeFriendUI(typeof(UIPanelFriendsRecommendTplSystem), nameof(UIPanelFriendsRecommendTplSystem.RequestToBeFriendSucc))]
[ShowGetFriendInfoUI(typeof(UIPanelFriendsRecommendTplSystem), nameof(UIPanelFriendsRecommendTplSystem.RefreshStates))]
[ShowAgreeToBeFriendUI(typeof(UIPanelFriendsRecommendTplSystem), nameof(UIPanelFriendsRecommendTplSystem.RefreshStates))]
[ShowRemoveFriendUI(typeof(UIPanelFriendsRecommendTplSystem), nameof(UIPanelFriendsRecommendTplSystem.RefreshStates))]
[ShowSearchFriendInfoUI(typeof(UIPanelFriendsRecommendTplSystem), nameof(UIPanelFriendsRecommendTplSystem.SearchFriendInfoSucc))]
public sealed class UIPanelFriendsRecommendTpl : Entity
{
    [Ref("InputField_Search")] public InputField inputfield_search;
    [Ref("Button_search"), Click] public Button button_search;
    [Ref("Button_refresh"), Click] public Button button_refresh;
    [Ref("Button_FriendsRequest"), Click] public Button button_friendsrequest;
    [Ref("Scroll_View_Content")] public Node scroll_view_content;
    [Ref("Image_empty")] public Node image_empty;

    /// <summary>
    /// The rows now on view, in the order of the players given to RefreshList; empty while a list
    /// is being built.
    /// </summary>
    internal UIFriendRecommendItemTpl[] _ui_list = [];
}

public static class UIPanelFriendsRecommendTplSystem
{
    private static FriendComponent People => FriendComponent.Instance;

    /// <summary>
    /// Puts the recommendations back in place of any search result.
    /// </summary>
    public static Task RefreshUI(this UIPanelFriendsRecommendTpl self) => self.RefreshList(People.Recommends);

    public static async Task RefreshList(this UIPanelFriendsRecommendTpl self, List<MsgFriendRecommendModel> players)
    {
        EventSystem.Instance.PublishSync(new RefreshFriendCountEvent());
        self.image_empty.Active = players.Count == 0;
        // Emptied before the await: a friendship or request event that comes while the rows are
        // being replaced then finds no old rows to change. New rows work out their own state in
        // Show.
        self._ui_list = [];
        self._ui_list = await self.ui.ReplaceTpls<UIFriendRecommendItemTpl>(
            self.scroll_view_content, players.Select(player => new UIFriendRecommendItemTpl.OpenParam(player)), "recommends");
    }

    /// <summary>A friendship has begun or ended.</summary>
    public static void RefreshStates(this UIPanelFriendsRecommendTpl self)
    {
        EventSystem.Instance.PublishSync(new RefreshFriendCountEvent());
        // Each row looks its uid up again, so one that became a friend loses its button, and one
        // whose friendship ended can be asked again.
        foreach (var row in self._ui_list) row.RefreshState();
    }

    public static async Task SearchFriendInfoSucc(this UIPanelFriendsRecommendTpl self, SearchFriendInfoEvent found)
    {
        // A search without a hit leaves the rows as they were and only says so.
        if (found.list.Count == 0) UIUtils.AutoAlert(LocalizeKey.FRIEND_NOT_FIND);
        else await self.RefreshList(found.list);
    }

    /// <summary>
    /// Finds the row by the uid in the event. The request may have been sent from another window,
    /// or the list may have changed since, so no match is a normal case and does nothing.
    /// </summary>
    public static void RequestToBeFriendSucc(this UIPanelFriendsRecommendTpl self, RequestToBeFriendEvent sent) =>
        self._ui_list.FirstOrDefault(row => row.uid == sent.uid_friend)?.SetRecommendState(RecommendState.HasRecommend);

    /// <summary>
    /// The cases run from cheapest to dearest: an empty text and the player's own name or uid end
    /// in an alert, the uid of a recommended player shows that one row from memory, and anything
    /// else goes to SearchFriendInfo, whose result comes back through SearchFriendInfoSucc. Only
    /// uids are matched locally, so the name of a recommended player is still searched for.
    /// </summary>
    public static async Task OnClickButton_search(this UIPanelFriendsRecommendTpl self)
    {
        var text = self.inputfield_search.Value;
        var me = SignedIn.user;
        if (string.IsNullOrEmpty(text)) UIUtils.AutoAlert(LocalizeKey.Chat_Input_Cant_Empty);
        else if (text == me.name || text == me.uid) UIUtils.AutoAlert(LocalizeKey.FRIEND_NOT_BE_SELF);
        else if (People.Recommends.Find(player => player.user_info?.uid == text) is { } known) await self.RefreshList([known]);
        else await People.SearchFriendInfo(text);
    }

    public static Task OnClickButton_refresh(this UIPanelFriendsRecommendTpl self) => People.GetRecommendInfo();
    public static Task OnClickButton_FriendsRequest(this UIPanelFriendsRecommendTpl self) =>
        UIComponent.Instance.Open<UIFriendApplyWindow>();
}

public sealed partial class UIPanelFriendsRecommendTplLifeCycle : ATutorialLifeCycle<UIPanelFriendsRecommendTpl>
{
    public override Task AwakeAfterBinding(UIPanelFriendsRecommendTpl self)
    {
        self._ui_list = [];
        // Submitting the field does the same as the search button. The handler is added here and
        // not in BeforeShow, where each showing would add another and one submit would search
        // several times.
        self.inputfield_search.onSubmit.Add(_ => self.OnClickButton_search().ForgetLog("[UI]"));
        return Task.CompletedTask;
    }

    public override Task BeforeShow(UIPanelFriendsRecommendTpl self, IUIParam? param)
    {
        // Started without waiting, so the panel can show while the recommendations are on their
        // way.
        FriendComponent.Instance.GetRecommendInfo().ForgetLog("[UI]");
        self.inputfield_search.Value = "";
        return Task.CompletedTask;
    }
}
