/*
 * Holds the friends, recommendations and blacklist panels under one header with a title and a
 * count. The panels are added while the window is being bound, and a tab button selects one
 * through OnSwitchPanelType. The panels don't touch the header themselves: they publish count
 * events when they refresh, and the handlers named on the class rewrite it. Friends and blacklist
 * share the same two texts, so the header shows whichever count was written last.
 */
using Zanpari.Engine;
using Zanpari.Framework;
using Zanpari.Model;

namespace Zanpari.View;

/// <summary>In the order of the tabs.</summary>
public enum FriendPanelType { None, Friends, Recommends, Blacklists }

/// <summary>Three tabs: friends, players who might become some, and the blacklist.</summary>
[UIAlias]
[ShowRefreshFriendCountUI(typeof(UIFriendWindowSystem), nameof(UIFriendWindowSystem.SetFriendCountTitle))]
[ShowRefreshBlacklistCountUI(typeof(UIFriendWindowSystem), nameof(UIFriendWindowSystem.SetBlackListCountTitle))]
public sealed class UIFriendWindow : Entity
{
    [Ref("Button_close"), Click] public Empty4Raycast button_close;
    [Ref("Close_Btn"), Click] public Button close_btn;
    [Ref] public Tabs tabs;
    /// <summary>
    /// The three tab buttons and the three panels below stand in the order of FriendPanelType, on
    /// which the index given to tabs rests.
    /// </summary>
    [Ref("Button_MyFriends"), Click] public ButtonWithAttachment button_myfriends;
    [Ref("Button_FriendsRecommend"), Click] public ButtonWithAttachment button_friendsrecommend;
    [Ref("Button_Blacklist"), Click] public ButtonWithAttachment button_blacklist;
    [Ref("Panel_UIPanelFriendsTpl")] public Node panel_uipanelfriendstpl;
    [Ref("Panel_UIPanelFriendsRecommendTpl")] public Node panel_uipanelfriendsrecommendtpl;
    [Ref("Panel_UIPanelBlackListTpl")] public Node panel_uipanelblacklisttpl;
    [Ref("Text_friend_list")] public Text text_friend_list;
    [Ref("Text_friend_count")] public Text text_friend_count;
}

public static class UIFriendWindowSystem
{
    /// <summary>
    /// Turns the type into an index from zero: Friends gives 1 - 1 = 0, Recommends 1 and Blacklists
    /// 2. None would give -1, so callers pass one of the other three.
    /// </summary>
    public static Task OnSwitchPanelType(this UIFriendWindow self, FriendPanelType type) =>
        self.tabs.Select(type - FriendPanelType.Friends);

    /// <summary>
    /// Also serves the recommendations tab, whose panel publishes the friend count event too.
    /// </summary>
    public static void SetFriendCountTitle(this UIFriendWindow self) =>
        self.SetTitle(LocalizeKey.FRIEND_COUNT_TITLE, FriendComponent.Instance.Friends.Count, GameConst.Friend_Max_Count);

    /// <summary>
    /// Runs when the blacklist panel refreshes, which is how the header changes from friends to
    /// blacklist after a switch of tabs.
    /// </summary>
    public static void SetBlackListCountTitle(this UIFriendWindow self) =>
        self.SetTitle(LocalizeKey.BLACKLIST_COUNT_TITLE, BlacklistComponent.Instance.BlacklistMaps.Count, GameConst.Blacklist_Max_Count);

    public static Task OnClickButton_close(this UIFriendWindow self) => self.CloseWithClick();
    public static Task OnClickClose_Btn(this UIFriendWindow self) => UIComponent.Instance.Close(self.ui);
    public static Task OnClickButton_MyFriends(this UIFriendWindow self) => self.OnSwitchPanelType(FriendPanelType.Friends);
    public static Task OnClickButton_FriendsRecommend(this UIFriendWindow self) => self.OnSwitchPanelType(FriendPanelType.Recommends);
    public static Task OnClickButton_Blacklist(this UIFriendWindow self) => self.OnSwitchPanelType(FriendPanelType.Blacklists);

    /// <summary>
    /// Writes label and count together, so that a number never stands under the other list's title;
    /// 3 of at most 50 reads "3/50".
    /// </summary>
    private static void SetTitle(this UIFriendWindow self, LocalizeKey label, int count, int most)
    {
        self.text_friend_list.Value = label;
        self.text_friend_count.Value = $"{count}/{most}";
    }
}

public sealed partial class UIFriendWindowLifeCycle : ATutorialLifeCycle<UIFriendWindow>
{
    public override async Task AwakeAfterBinding(UIFriendWindow self)
    {
        // The panels are added inactive, so that none of them is on view before a tab has been
        // chosen. They must exist before AfterShow selects the first tab.
        await self.ui.AddTpl<UIPanelFriendsTpl>(self.panel_uipanelfriendstpl, set_go_active: false);
        await self.ui.AddTpl<UIPanelFriendsRecommendTpl>(self.panel_uipanelfriendsrecommendtpl, set_go_active: false);
        await self.ui.AddTpl<UIPanelBlackListTpl>(self.panel_uipanelblacklisttpl, set_go_active: false);
    }

    public override Task AfterShow(UIFriendWindow self, IUIParam? param)
    {
        // Written before the tab is selected, since the friends panel only asks for its data when
        // it shows; until the answer comes, the header would keep the text of the last visit,
        // perhaps the blacklist's.
        self.SetFriendCountTitle();
        // The window starts on the friends tab at each showing, whichever tab was open before.
        return self.OnSwitchPanelType(FriendPanelType.Friends);
    }
}
