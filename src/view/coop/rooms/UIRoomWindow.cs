/*
 * Holds the state of one room's lobby and passes its events to UIRoomWindowSystem, which draws and
 * sends the requests. AwakeAfterBinding creates the head and rank templates that BeforeShow then
 * fills from the given MsgRoomInfo. After that, RoomMemberChangeEvent updates the members,
 * RoomStartEvent locks two buttons, NotifyNodeDisconnected starts a membership check and
 * RoomCreating closes the window. The fields members, owner_uid and im_owner decide which slot a
 * player gets and which buttons are shown.
 */
using Zanpari.Engine;
using Zanpari.EventType;
using Zanpari.Framework;
using Zanpari.Model;

namespace Zanpari.View;

/// <summary>The lobby of two players. The owner's slot is "main", the guest's "invite".</summary>
[UIAlias]
[ShowChatLastMessageUI(typeof(UIRoomWindowSystem), nameof(UIRoomWindowSystem.UpdateLastMsg))]
public sealed class UIRoomWindow : Entity
{
    [Ref("Btn_Close"), Click] public Empty4Raycast btn_close;
    [Ref("Btn_LittleClose"), Click] public Button btn_littleclose;
    [Ref("Btn_Message"), Click] public Button btn_message;
    [Ref, Click] public Button btn_copy;
    [Ref] public Text difficulty_text;
    [Ref] public Text room_id_text;
    [Ref("Txt_Channel")] public Text txt_channel;
    [Ref("Txt_Message")] public Text txt_message;

    // The two slots.
    [Ref("Head_main")] public Node head_main;
    [Ref("Head_invite")] public Node head_invite;
    [Ref("Text_Name_main")] public Text text_name_main;
    [Ref("Text_Name_invite")] public Text text_name_invite;
    [Ref("UIStageItemTpl_main")] public Node uistageitemtpl_main;
    [Ref("UIStageItemTpl_invite")] public Node uistageitemtpl_invite;
    /// <summary>
    /// _ShowInvitePlayer sets this and trainer_invite as opposites: this one is active while there
    /// is no guest.
    /// </summary>
    [Ref] public Node empty_invite;
    [Ref] public Node trainer_invite;
    [Ref("Text_prepare")] public Text text_prepare;
    [Ref] public Node img_prepared;

    // The guest's buttons.
    [Ref("btn_Exit"), Click] public Button btn_exit;
    [Ref("btn_Prepare"), Click] public Button btn_prepare;
    /// <summary>
    /// Takes the place of btn_prepare once the server has accepted that the guest is ready.
    /// CheckMembership also reads his ready state from whether this button is active.
    /// </summary>
    [Ref("btn_Prepared"), Click] public Button btn_prepared;

    // The owner's.
    [Ref("btn_Dissolve"), Click] public Button btn_dissolve;
    [Ref("btn_Recruit"), Click] public Button btn_recruit;
    [Ref, Click] public Button btn_start;
    [Ref] public Node invite_condition;
    [Ref, Click] public Button btn_invite;
    [Ref, Click] public Button btn_share;
    [Ref] public Node share_tips;
    [Ref("Btn_Share_Close"), Click] public Button btn_share_close;
    [Ref, Click] public Button btn_weixin;
    [Ref, Click] public Button btn_condition;
    [Ref("Text_condition")] public Text text_condition;
    [Ref] public Node condition_list;
    [Ref("Btn_condition_Close"), Click] public Button btn_condition_close;
    [Ref, Click] public Button btn_unlimit;
    [Ref] public Node select_unlimit;
    [Ref("Content_condition")] public Node content_condition;

    public UIHeadIconTpl head_tpl_main, head_tpl_invite;
    public UICooperationRankItemTpl cooperation_rank_main, cooperation_rank_invite;

    /// <summary>
    /// The room id is kept as text for the requests, but UIRoomInviteWindow gets it through
    /// int.Parse, so it has to stay a whole number.
    /// </summary>
    public string room_id = "", owner_uid = "";
    public int adventure_cfg_id;
    /// <summary>
    /// True if owner_uid is the signed-in player's. Show sets it before it adds members, because
    /// _RefreshBtn reads it for each of them.
    /// </summary>
    public bool im_owner;

    /// <summary>By uid, the owner too.</summary>
    public readonly Dictionary<string, MsgRoomMember> members = [];

    /// <summary>
    /// One item for each level in LevelConfigCategory, by level. ShowCondition goes through it to
    /// move the tick.
    /// </summary>
    public readonly Dictionary<int, RoomConditionItemUITpl> condition_dic = [];

    /// <summary>The least level of a guest; 0 lets everybody in.</summary>
    public int select_level;

    /// <summary>Server time of the last call for a partner in the chat.</summary>
    public int last_time;

    public sealed record OpenParam(MsgRoomInfo info) : IUIParam;
}

public sealed partial class UIRoomWindowLifeCycle : ATutorialLifeCycle<UIRoomWindow, UIRoomWindow.OpenParam>
{
    public override async Task AwakeAfterBinding(UIRoomWindow self)
    {
        self.head_tpl_main = await self.ui.AddTpl<UIHeadIconTpl>(self.head_main);
        self.head_tpl_invite = await self.ui.AddTpl<UIHeadIconTpl>(self.head_invite);
        self.cooperation_rank_main = await self.ui.AddTpl<UICooperationRankItemTpl>(self.uistageitemtpl_main);
        self.cooperation_rank_invite = await self.ui.AddTpl<UICooperationRankItemTpl>(self.uistageitemtpl_invite);
    }

    public override async Task BeforeShow(UIRoomWindow self, UIRoomWindow.OpenParam param)
    {
        // A new showing starts without a pause: measured from 0, the time since the last post is
        // far above the limit.
        self.last_time = 0;
        self.UpdateLastMsg();
        // Goes first because it sets room_id, which a tap on a condition item sends along with the
        // level.
        await self.Show(param.info);
        await self.RefreshCondition();
    }
}

public sealed class UIRoomWindow_RoomMemberChangeEventListener : AUIEvent<UIRoomWindow, RoomMemberChangeEvent>
{
    /// <summary>
    /// A change with info is a member who has come in or whose state is new. Without info there is
    /// only a uid, and that member has left.
    /// </summary>
    protected override Task Run(UIRoomWindow ui, RoomMemberChangeEvent args) =>
        args.change.info is { } member ? ui.OnMemberChange(member) : ui.OnMemberLeave(args.change.uid);
}

public sealed class UIRoomWindow_RoomStartEventListener : AUIEvent<UIRoomWindow, RoomStartEvent>
{
    protected override Task Run(UIRoomWindow ui, RoomStartEvent args)
    {
        // The owner may get here twice, by the reply to his own start request and by this event.
        // That does no harm, as OnRoomStart only sets two flags to false.
        ui.OnRoomStart();
        return Task.CompletedTask;
    }
}

public sealed class UIRoomWindow_NotifyNodeDisconnectedListener : AUIEvent<UIRoomWindow, NotifyNodeDisconnected>
{
    protected override Task Run(UIRoomWindow ui, NotifyNodeDisconnected args)
    {
        // A lost link doesn't prove that the room is gone, so the window isn't closed here as the
        // match window is.
        ui.CheckMembership();
        return Task.CompletedTask;
    }
}

public sealed class UIRoomWindow_RoomCreatingListener : AUIEvent<UIRoomWindow, RoomCreating>
{
    protected override Task Run(UIRoomWindow ui, RoomCreating args) => UIComponent.Instance.Close(ui.ui);
}
