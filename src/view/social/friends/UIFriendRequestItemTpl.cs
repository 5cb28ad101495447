/*
 * Shows one incoming friend request with buttons to accept or refuse it. Both clicks hand the
 * stored uid to FriendComponent and leave the row as it is; UIFriendApplyWindow rebuilds its list
 * on the agree and refuse events, and the answered row goes with it.
 */
using Zanpari.Engine;
using Zanpari.Framework;
using Zanpari.Model;

namespace Zanpari.View;

/// <summary>One request. An answer that the server takes rebuilds the list.</summary>
[UIAlias]
public sealed class UIFriendRequestItemTpl : PlayerRow
{
    [Ref("Button_agree"), Click] public Button button_agree;
    [Ref("Button_refuse"), Click] public Button button_refuse;

    public string uid;

    public sealed record OpenParam(MsgFriendRequestModel model) : IUIParam;
}

public static class UIFriendRequestItemTplSystem
{
    public static Task Show(this UIFriendRequestItemTpl self, MsgFriendRequestModel model)
    {
        // A request without user_info gives an empty uid, never null.
        self.uid = model.user_info?.uid ?? "";
        return self.ShowPlayer(model.user_info);
    }

    public static async Task OnClickButton_agree(this UIFriendRequestItemTpl self)
    {
        var code = await FriendComponent.Instance.AgreeToBeFriend(self.uid);
        // The two limits have their own messages: one for FRIEND_COUNT_MAX and one for
        // FRIEND_OTHER_COUNT_MAX. Other codes, success among them, bring no alert from here.
        if (code == ResultCode.FRIEND_COUNT_MAX) UIUtils.AutoAlert(LocalizeKey.FRIEND_COUNT_MAX);
        if (code == ResultCode.FRIEND_OTHER_COUNT_MAX) UIUtils.AutoAlert(LocalizeKey.FRIEND_OTHER_COUNT_MAX);
    }

    public static Task OnClickButton_refuse(this UIFriendRequestItemTpl self) => FriendComponent.Instance.RefuseToBeFriend(self.uid);
}

public sealed partial class UIFriendRequestItemTplLifeCycle : PlayerRowLifeCycle<UIFriendRequestItemTpl, UIFriendRequestItemTpl.OpenParam>
{
    public override Task BeforeShow(UIFriendRequestItemTpl self, UIFriendRequestItemTpl.OpenParam param) => self.Show(param.model);
}
