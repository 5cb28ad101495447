/*
 * Takes the player into a room for one adventure, either newly created or joined by number, and
 * hands the server's reply to UIRoomWindowSystem.Open, which does nothing with null.
 * AwakeAfterBinding has to build the head and rank templates first, because Init, called from
 * BeforeShow, writes into both. Init stores the adventure in cfg, and the create button, the join
 * button and the cost display work from that field. RoomCreating closes the window, and
 * TicketChangeEvent redraws the costs.
 */
using Zanpari.Engine;
using Zanpari.EventType;
using Zanpari.Framework;
using Zanpari.Model;

namespace Zanpari.View;

/// <summary>The two ways into a room: a new one, or a friend's by its number. It stays under the room's window.</summary>
[UIAlias]
public sealed class UICreateRoomWindow : Entity
{
    [Ref("Btn_Close"), Click] public Empty4Raycast btn_close;
    [Ref("Btn_LittleClose"), Click] public Button btn_littleclose;
    [Ref("btn_Create"), Click] public Button btn_create;
    [Ref, Click] public Button btn_join;
    [Ref] public InputField text_room_id_input;
    [Ref] public Text difficulty_text;
    [Ref("Text_Name")] public Text text_name;
    [Ref] public Node ui_head;
    [Ref("UIStageItemTpl_self")] public Node uistageitemtpl_self;
    [Ref("Cost_1")] public Node cost_1;
    [Ref("Cost_2")] public Node cost_2;
    [Ref] public Image cost_icon_1;
    [Ref] public Image cost_icon_2;
    [Ref] public Text cost_count_1;
    [Ref] public Text cost_count_2;

    /// <summary>
    /// Null at the start of each Init and until the adventure is found, so the two room buttons
    /// can't act on the adventure that was shown before.
    /// </summary>
    public AdventureConfig? cfg;
    public UIHeadIconTpl head;
    public UICooperationRankItemTpl cooperation_rank_self;

    public sealed record OpenParam(int adventure_cfg_id) : IUIParam;
}

public static class UICreateRoomWindowSystem
{
    public static Task Init(this UICreateRoomWindow self, int adventure_cfg_id)
    {
        self.cfg = null;
        self.text_room_id_input.Value = "";
        // An unknown id ends here. The name, head and costs aren't refreshed, and with cfg null
        // neither create nor join sends a request.
        if (AdventureUtil.Find(adventure_cfg_id) is not var (config, room)) return Task.CompletedTask;
        self.cfg = config;
        self.difficulty_text.Value = room.desc;
        return Task.WhenAll(self._RefreshUser(), self._RefreshTicket());
    }

    public static Task _RefreshTicket(this UICreateRoomWindow self) => AdventureUtil.ShowCost(
        self, self.cfg, (self.cost_1, self.cost_icon_1, self.cost_count_1), (self.cost_2, self.cost_icon_2, self.cost_count_2));

    public static async Task OnClickbtn_Create(this UICreateRoomWindow self)
    {
        // The pattern fails on a null cfg, so this one condition covers an unknown adventure as
        // well as too few tickets.
        if (self.cfg is { id: var id } && AdventureUtil.CostEnough(id)) await UIRoomWindowSystem.Open(await RoomCommand.Create(id));
    }

    public static async Task OnClickbtn_join(this UICreateRoomWindow self)
    {
        if (self.cfg == null || !AdventureUtil.CostEnough(self.cfg.id)) return;
        // Parsing and formatting again tidies what was typed: "0042" is sent as "42". Empty text,
        // letters or a number above 2147483647 don't parse and bring the alert.
        if (int.TryParse(self.text_room_id_input.Value, out var number)) await UIRoomWindowSystem.Open(await RoomCommand.Join($"{number}"));
        else UIUtils.AutoAlert("房间号错误".Text());
    }

    public static Task OnClickBtn_Close(this UICreateRoomWindow self) => self.CloseWithClick();

    public static Task OnClickBtn_LittleClose(this UICreateRoomWindow self) => UIComponent.Instance.Close(self.ui);

    private static Task _RefreshUser(this UICreateRoomWindow self)
    {
        var user = SignedIn.user;
        self.text_name.Value = user.name.Literal();
        // The score comes from its own component; name, face and level come from the signed-in
        // user.
        self.cooperation_rank_self.UpdateView(CooperationRankComponent.Instance.score);
        return self.head.Refresh(new(user.face, user.face_frame_id, user.level));
    }
}

public sealed partial class UICreateRoomWindowLifeCycle : ATutorialLifeCycle<UICreateRoomWindow, UICreateRoomWindow.OpenParam>
{
    public override async Task AwakeAfterBinding(UICreateRoomWindow self)
    {
        self.head = await self.ui.AddTpl<UIHeadIconTpl>(self.ui_head);
        self.cooperation_rank_self = await self.ui.AddTpl<UICooperationRankItemTpl>(self.uistageitemtpl_self);
    }

    public override Task BeforeShow(UICreateRoomWindow self, UICreateRoomWindow.OpenParam param) => self.Init(param.adventure_cfg_id);
}

public sealed class UICreateRoomWindow_RoomCreatingListener : AUIEvent<UICreateRoomWindow, RoomCreating>
{
    protected override Task Run(UICreateRoomWindow ui, RoomCreating args) => UIComponent.Instance.Close(ui.ui);
}

public sealed class UICreateRoomWindow_TicketChangeEvent_Listener : AUIEvent<UICreateRoomWindow, TicketChangeEvent>
{
    /// <summary>
    /// Only the display depends on this. Each tap on create or join asks CostEnough again.
    /// </summary>
    protected override Task Run(UICreateRoomWindow ui, TicketChangeEvent args) => ui._RefreshTicket();
}
