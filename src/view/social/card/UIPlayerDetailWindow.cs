/*
 * Shows one player's card from data that the caller has already fetched, with buttons that depend
 * on how he stands to the signed-in user. BeforeShow stores uid and data, and InitView draws from
 * them the button state, the cooperation rank, the head with name and uid, and the records. The
 * friend and blacklist events named in the attributes call _UpdateFriendState again, so the
 * buttons change without the rest being drawn anew. The click handlers pass requests on to the
 * components and leave the buttons alone.
 */
using Zanpari.Engine;
using Zanpari.Framework;
using Zanpari.Model;

namespace Zanpari.View;

/// <summary>A player's card: his records, his best heroes and artifacts, and what can be done about him.</summary>
[UIAlias]
[ShowAddToBlacklistUI(typeof(UIPlayerDetailWindowSystem), nameof(UIPlayerDetailWindowSystem._UpdateFriendState))]
[ShowGetFriendInfoUI(typeof(UIPlayerDetailWindowSystem), nameof(UIPlayerDetailWindowSystem._UpdateFriendState))]
[ShowRemoveFriendUI(typeof(UIPlayerDetailWindowSystem), nameof(UIPlayerDetailWindowSystem._UpdateFriendState))]
public sealed class UIPlayerDetailWindow : Entity
{
    [Ref, Click] public Empty4Raycast btn_close;
    [Ref("Close_Btn"), Click] public Button close_btn;

    [Ref] public Node tpl_head;
    [Ref] public Text text_name;
    [Ref] public Text text_uid;
    [Ref, Click] public Button btn_copy;
    [Ref] public Node uistageitemtpl_player;
    [Ref] public Node tpl_record;

    [Ref] public Node actions;
    [Ref, Click] public Button btn_addfriend;
    [Ref, Click] public Button btn_blacklist;
    [Ref, Click] public Button btn_delete;
    [Ref, Click] public Button btn_chat;
    [Ref] public Node text_blacklist;

    public UIHeadIconTpl head_tpl;
    public UIPlayerRecordTpl record_tpl;
    public UICooperationRankItemTpl cooperation_rank;
    /// <summary>
    /// Set on each showing, together with data, before anything is drawn; the buttons and their
    /// handlers work on this player.
    /// </summary>
    public string uid;
    public MsgProvideData data;

    public sealed record OpenParam(string uid, MsgProvideData data) : IUIParam;
}

public static class UIPlayerDetailWindowSystem
{
    public static Task InitView(this UIPlayerDetailWindow self)
    {
        self._UpdateFriendState();
        self.cooperation_rank.UpdateView(self.data.cooperation_rank_score);
        // Missing basic data is replaced by an empty message, so the head and name are drawn from
        // its defaults. The two parts are drawn side by side, and the task ends when both are
        // done.
        return Task.WhenAll(self._UpdateBaseData(self.data.basic_data ?? new()), self.record_tpl.Show(self.data));
    }

    public static void _UpdateFriendState(this UIPlayerDetailWindow self)
    {
        var is_friend = FriendComponent.Instance.ContainFriend(self.uid);
        var is_barred = BlacklistComponent.Instance.InBlacklist(self.uid);
        // On the user's own card the whole group of actions is hidden, whatever the lines below
        // set.
        self.actions.Active = self.uid != SignedIn.user.uid;
        self.text_blacklist.Active = is_barred;
        // The blacklist outranks friendship: a barred player gets the notice and none of the four
        // buttons. Otherwise a stranger gets add and blacklist, a friend gets delete and chat.
        self.btn_addfriend.Node.Active = self.btn_blacklist.Node.Active = !is_barred && !is_friend;
        self.btn_delete.Node.Active = self.btn_chat.Node.Active = !is_barred && is_friend;
    }

    public static Task OnClickbtn_close(this UIPlayerDetailWindow self) => self.CloseWithClick();
    public static Task OnClickClose_Btn(this UIPlayerDetailWindow self) => UIComponent.Instance.Close(self.ui);
    public static Task OnClickbtn_chat(this UIPlayerDetailWindow self) => UIChatHelper.OpenPrivateChat(self.uid);

    public static void OnClickbtn_copy(this UIPlayerDetailWindow self)
    {
        U8SDKManager.SetClipboardData(self.uid);
        UIUtils.AutoAlert(LocalizeKey.copy_success);
    }

    public static async Task OnClickbtn_addfriend(this UIPlayerDetailWindow self)
    {
        // A request that is already listed as sent isn't sent again; the user only gets a notice.
        if (FriendComponent.Instance.Requests.Contains(self.uid)) UIUtils.AutoAlert(LocalizeKey.FRIEND_REQUEST_HAS_SEND);
        else await UIFriendHelper.RequestToBeFriend(self.uid);
    }

    public static async Task OnClickbtn_delete(this UIPlayerDetailWindow self)
    {
        // The uid is copied before the question is asked, since BeforeShow may put another player
        // into the window while the answer is awaited. The removal then still concerns the player
        // in question.
        var uid = self.uid;
        if (await Confirm(LocalizeKey.FRIEND_DELETE_CONFIRM)) await FriendComponent.Instance.RemoveFriend(uid);
    }

    public static async Task OnClickbtn_blacklist(this UIPlayerDetailWindow self)
    {
        var uid = self.uid;
        if (await Confirm(LocalizeKey.BLACKLIST_ADD_CONFIRM))
            await BlacklistComponent.Instance.AddToBlacklist(uid, static () => UIUtils.AutoAlert(LocalizeKey.BLACKLIST_COUNT_MAX));
    }

    private static Task<bool> Confirm(LocalizeKey question) =>
        UIUtils.Popup(LocalizeKey.PopUp_Tip, question, LocalizeKey.PopUp_ConfirmCancel);

    private static Task _UpdateBaseData(this UIPlayerDetailWindow self, MsgUserBasicDataProvider player)
    {
        self.text_name.Value = player.user_name.Literal();
        // The uid comes from the window's parameter and not from the player's data, so it is right
        // even when the basic data is missing.
        self.text_uid.Value = self.uid;
        return self.head_tpl.Refresh(new(player.face, player.face_frame_id, player.level));
    }
}

public sealed partial class UIPlayerDetailWindowLifeCycle : ATutorialLifeCycle<UIPlayerDetailWindow, UIPlayerDetailWindow.OpenParam>
{
    public override async Task AwakeAfterBinding(UIPlayerDetailWindow self)
    {
        // The templates are added once, after binding; InitView uses all three and so relies on
        // this having finished.
        self.head_tpl = await self.ui.AddTpl<UIHeadIconTpl>(self.tpl_head);
        self.record_tpl = await self.ui.AddTpl<UIPlayerRecordTpl>(self.tpl_record);
        self.cooperation_rank = await self.ui.AddTpl<UICooperationRankItemTpl>(self.uistageitemtpl_player);
    }

    public override Task BeforeShow(UIPlayerDetailWindow self, UIPlayerDetailWindow.OpenParam param)
    {
        (self.uid, self.data) = param;
        return self.InitView();
    }
}

public sealed class UIPlayerDetailWindowSample : AOpenSample<UIPlayerDetailWindow>
{
    /// <summary>
    /// The sample opens the user's own card, so it appears without the action buttons.
    /// </summary>
    public override async Task<IUIParam?> Prepare() =>
        new UIPlayerDetailWindow.OpenParam(
            SignedIn.user.uid, (await CheckUserComponent.Instance.OpenCheckUserDataDialog(SignedIn.user.uid))!);
}
