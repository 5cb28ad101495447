/*
 * Shows one adventure by its id and redraws it when data, tickets or money change. Show does the
 * main work: BeforeShow calls it with the last or the stored choice, the arrows with a neighbour's
 * id, and the data listener with the current id. It sets show_config, which the click handlers and
 * RedreshCost read, and then fills either the progress or the unlock conditions. AwakeAfterBinding
 * has to add the ticket counters and the rank badge first, because Show writes into them.
 * AfterShow starts the clock and looks in the background for a battle left behind.
 */
using Zanpari.Engine;
using Zanpari.EventType;
using Zanpari.Framework;
using Zanpari.Model;

namespace Zanpari.View;

/// <summary>One endless adventure at a time: its awards and tickets, and the two ways to a partner.</summary>
[UIAlias]
[ShowChatLastMessageUI(typeof(UIEndlessAdventurePageSystem), nameof(UIEndlessAdventurePageSystem.UpdateLastMsg))]
[AccountReloadedUI(typeof(UIEndlessAdventurePageSystem), nameof(UIEndlessAdventurePageSystem.CheckLeftBattle))]
public sealed class UIEndlessAdventurePage : Entity
{
    [Ref, Click] public Button btn_return;
    [Ref, Click] public Button btn_rule;
    [Ref, Click] public Button btn_detail;
    [Ref, Click] public Button btn_rank;
    [Ref, Click] public Button button_rank;
    [Ref, Click] public Button btn_prev;
    [Ref, Click] public Button btn_next;
    [Ref("Btn_Invite"), Click] public Button btn_invite;
    [Ref("Btn_match"), Click] public ButtonWithAttachment btn_match;
    [Ref] public Node match_new;
    [Ref] public Node match_back;
    [Ref("Btn_Message"), Click] public Button btn_message;
    [Ref] public Node reddot_prev;
    [Ref] public Node reddot_next;
    [Ref] public Node ticket_1;
    [Ref] public Node ticket_2;
    [Ref("Text_title")] public Text text_title;
    [Ref("Text_subtitle")] public Text text_subtitle;
    [Ref("Text_time")] public Text text_time;
    [Ref] public Image img_bg;
    [Ref] public Image img_light;
    [Ref] public Image img_icon;
    [Ref] public Image img_boss;
    [Ref("Txt_Channel")] public Text txt_channel;
    [Ref("Txt_Message")] public Text txt_message;

    // An adventure that is open.
    [Ref] public Node group_unlock;
    [Ref] public Text test_max_wave;
    [Ref("UIStageItemTpl_self")] public Node uistageitemtpl_self;
    [Ref("step_ScrollView")] public ScrollView step_scrollview;
    [Ref("Content_steps")] public Node content_steps;
    [Ref] public Slider award_slider;
    [Ref("fx_UI_Button_flow")] public Node fx_ui_button_flow;
    [Ref("Cost_1")] public Node cost_1;
    [Ref("Cost_2")] public Node cost_2;
    [Ref] public Image cost_icon_1;
    [Ref] public Image cost_icon_2;
    [Ref] public Text cost_count_1;
    [Ref] public Text cost_count_2;

    // One that is locked.
    [Ref] public Node group_lock;
    [Ref] public Node img_lock;
    [Ref] public Node condition_1;
    [Ref] public Node condition_2;
    [Ref] public Text text_condition_1;
    [Ref] public Text text_condition_2;
    [Ref] public Node img_conditon_check_1;
    [Ref] public Node img_conditon_check_2;

    public UITicketTpl ticket_tpl_1, ticket_tpl_2;
    public UICooperationRankItemTpl cooperation_rank_self;
    /// <summary>
    /// Null before the first successful Show and after Destroy, so whoever reads it has to allow
    /// for that.
    /// </summary>
    public AdventureConfig? show_config;

    /// <summary>What the page shows again after another was over it. Unlike the stored choice, it may be locked.</summary>
    public int last_select_cfg_id;
}

public static class UIEndlessAdventurePageSystem
{
    private static AdventureComponent Adventures => AdventureComponent.Instance;

    /// <param name="in_place">The awards stay where the player has scrolled them.</param>
    public static async Task Show(this UIEndlessAdventurePage self, int adventure_cfg_id, bool in_place = false)
    {
        // An id that is not found leaves the page and show_config as they were.
        if (AdventureUtil.Find(adventure_cfg_id) is not var (config, room)) return;
        // Both fields change before the first await, so a handler or event that runs while
        // pictures load already works on the new adventure.
        self.show_config = config;
        self.last_select_cfg_id = config.id;
        self.text_title.Value = room.desc;
        self.text_subtitle.Value = config.desc;
        // The four pictures load side by side, and nothing below changes until all of them are
        // done.
        await Task.WhenAll(
            self.img_icon.ShowAsync(self, config.icon), self.img_boss.ShowAsync(self, config.boss_icon),
            self.img_bg.ShowAsync(self, config.level_bg), self.img_light.ShowAsync(self, config.home_halo));
        // Progress is read from the record, so without one the method ends here, with title and
        // pictures already changed.
        if (Adventures.Get(config.id) is not { } record)
        {
            Log.Error($"Adventure Model is null, id: {config.id}");
            return;
        }

        var is_open = !AdventureUtil.IsLocked(config.id);
        self.img_lock.Active = self.group_lock.Active = !is_open;
        self.group_unlock.Active = self.btn_invite.Node.Active = self.btn_match.Node.Active = self.fx_ui_button_flow.Active = is_open;
        self.img_icon.Material = self.img_boss.Material = is_open ? null : Material.Grey;
        self.btn_prev.Node.Active = config.prev != 0;
        self.btn_next.Node.Active = config.next != 0;
        // Looking at a locked adventure leaves the stored choice alone; BeforeShow comes back to
        // that choice once Destroy has cleared last_select_cfg_id.
        if (is_open) Adventures.SetSelectTarget(config.id);
        // A cost list with fewer than two entries gives null here, which hides the counter.
        await ShowTicket(self.ticket_tpl_1, config.cost.ElementAtOrDefault(0));
        await ShowTicket(self.ticket_tpl_2, config.cost.ElementAtOrDefault(1));
        if (is_open) await self.ShowProgress(record, in_place);
        else self.ShowConditions(config.unlock_rule);
        // Called directly so that the time belongs to this adventure at once, without waiting for
        // the next tick.
        self._ShowTime();
        self._RefreshRedDot(config.id);
        await self.RedreshCost();
    }

    /// <summary>
    /// Separate from Show because a change of tickets or money affects only whether the cost can be
    /// paid; the listeners below call it without reloading pictures or awards.
    /// </summary>
    public static Task RedreshCost(this UIEndlessAdventurePage self) => AdventureUtil.ShowCost(
        self, self.show_config, (self.cost_1, self.cost_icon_1, self.cost_count_1), (self.cost_2, self.cost_icon_2, self.cost_count_2));

    public static void StartTimer(this UIEndlessAdventurePage self) => self.ui.EverySecond(self._ShowTime);

    public static void UpdateLastMsg(this UIEndlessAdventurePage self) => LastChatLine.Show(self.txt_channel, self.txt_message);

    /// <summary>
    /// Goes from the cheapest way out to the dearest: back into a running battle, then the check of
    /// the cost, then the unsent results, and only at the end the request for a new match. Each
    /// step that fails ends the method, so no match is requested after it.
    /// </summary>
    public static async Task OnClickBtn_match(this UIEndlessAdventurePage self)
    {
        if (self.show_config is not { id: var id } || AdventureUtil.IsLocked(id)) return;
        // The way back is free: the ticket for that battle is paid.
        var was_back = self.match_back.Active;
        // Asked even when the button offers a new match, so a seat that is still held comes before
        // starting another.
        if (await BattleCommand.FindLeftSeat() is { Length: > 0 } seat)
        {
            await RoomStartEventListener.Enter(seat);
            return;
        }
        // No seat was found, so the button is set again. This can overwrite match_back, which is
        // why was_back was read before the request.
        self.ShowMatchButton();
        // The tap was meant for the old battle, so it must not go on to start a match that costs
        // something; that takes another tap.
        if (was_back)
        {
            UIUtils.AutoAlert("那场战斗已经结束了".Text());
            return;
        }

        if (!AdventureUtil.CostEnough(id)) return;
        // Results still waiting have to be sent before a new match is requested; if that fails,
        // the player is told and can tap again.
        if (!await UnsentResults.Send())
        {
            UIUtils.AutoAlert(LocalizeKey.popup_network_unstable);
            return;
        }
        // There are three outcomes: a filled string is a seat to enter at once, an empty one opens
        // the window that waits for a match, and null does neither.
        var host = await MatchCommand.RequestMatchStart(id);
        if (host is { Length: > 0 }) await RoomStartEventListener.Enter(host);
        else if (host == "") await UIComponent.Instance.Open<UIMatchWindow>(new UIMatchWindow.OpenParam(id));
    }

    /// <summary>While a battle goes on without the player, the button leads back into it.</summary>
    public static void ShowMatchButton(this UIEndlessAdventurePage self)
    {
        // Reads the seat already known and asks nobody, so it can run before the page is shown. An
        // empty seat means there is no battle to return to.
        self.match_back.Active = BattleConnectionComponent.Instance.seat != "";
        self.match_new.Active = !self.match_back.Active;
    }

    /// <summary>The battle may have ended since.</summary>
    public static async Task CheckLeftBattle(this UIEndlessAdventurePage self)
    {
        // The page can be disposed while the answer is on its way, hence the test before its nodes
        // are touched.
        await HttpComponent.InBackground(BattleCommand.FindLeftSeat);
        if (!self.IsDisposed) self.ShowMatchButton();
    }

    /// <summary>
    /// Tests the lock itself instead of relying on the hidden button, because Show changes
    /// show_config before it hides the button.
    /// </summary>
    public static async Task OnClickBtn_Invite(this UIEndlessAdventurePage self)
    {
        if (self.show_config is { id: var id } && !AdventureUtil.IsLocked(id))
            await UIComponent.Instance.Open<UICreateRoomWindow>(new UICreateRoomWindow.OpenParam(id));
    }

    public static Task OnClickbtn_prev(this UIEndlessAdventurePage self) => self.Step(self.show_config?.prev);

    public static Task OnClickbtn_next(this UIEndlessAdventurePage self) => self.Step(self.show_config?.next);

    public static Task OnClickbtn_return(this UIEndlessAdventurePage self) => UIComponent.Instance.ResetStack<UIHomePage>();

    public static Task OnClickBtn_Message(this UIEndlessAdventurePage self) => UIChatHelper.OpenLastChannel();

    public static Task OnClickbtn_rank(this UIEndlessAdventurePage self) =>
        UIComponent.Instance.Push<UIRankPage>(new UIRankPage.OpenParam(self.show_config?.room_cfg_id ?? 0));

    public static async Task OnClickbtn_detail(this UIEndlessAdventurePage self)
    {
        if (self.show_config is { } config)
            await UIComponent.Instance.Open<UIStandaloneDetailWindow>(RoomConfigCategory.Instance.Get(config.room_cfg_id));
    }

    public static Task OnClickbtn_rule(this UIEndlessAdventurePage self) =>
        UIUtils.Popup("玩法说明".Text(), GlobalConfigCategory.Single.adventure_tips);

    public static Task OnClickbutton_rank(this UIEndlessAdventurePage self) => UIComponent.Instance.Open<UICooperationRankWindow>();

    /// <summary>
    /// The slider's value and the scroll position both run from 0 to 1, so the strip moves to the
    /// share at which the bar ends. ShowProgress has to set the slider first.
    /// </summary>
    internal static void ScrollToProgress(this UIEndlessAdventurePage self)
    {
        self.step_scrollview.HorizontalNormalizedPosition = self.award_slider.Value;
        self.step_scrollview.Settle();
    }

    /// <summary>
    /// A neighbour of 0 means there is none, and null means nothing is shown yet; comparing either
    /// with 0 gives false, so the page stays as it is.
    /// </summary>
    private static Task Step(this UIEndlessAdventurePage self, int? id) => id > 0 ? self.Show(id.Value) : Task.CompletedTask;

    /// <summary>
    /// A cost that is missing or is not a ticket yields no config, and its counter is hidden.
    /// Otherwise the counter gets the ticket and from then on refreshes itself.
    /// </summary>
    private static Task ShowTicket(UITicketTpl counter, ThingParam? cost)
    {
        var ticket = cost is ThingTicketParam { cfg_id: var id } ? TicketConfigCategory.Instance.Get(id) : null;
        counter.ui.gameobject.Active = ticket != null;
        return ticket == null ? Task.CompletedTask : counter.Show(ticket);
    }

    private static async Task ShowProgress(this UIEndlessAdventurePage self, MsgAdventure record, bool in_place)
    {
        self.test_max_wave.Value = new LocalizeKey("{0}波").Format(record.max_wave);
        self.cooperation_rank_self.UpdateView(CooperationRankComponent.Instance.score);
        // An adventure without awards gives an empty list, which clears the strip and puts the bar
        // at 0.
        var rows = (AdventureAwardConfigCategory.Instance.GetAllSpecialAward(record.cfg_id) ?? []).ToList();
        // Awaited before any scrolling, since the scroll position is a share of the strip these
        // cells make up.
        await self.ui.ReplaceTpls<UIAdventureWaveAwardTpl>(self.content_steps, rows, "award");
        // The bar runs from the first cell to the last.
        var reached = rows.TakeWhile(row => row.wave <= record.max_wave).Count();
        // With waves 10, 20, 30, 40 and 50 and a best of 30, three are reached and (3 - 1) / 4 =
        // 0.5 ends the bar at the middle cell. Max keeps it at 0 when none is reached. A single
        // row would divide by zero, so it gives 0 or 1 directly. Counting stops at the first wave
        // not reached, so the rows must come in ascending order.
        self.award_slider.Value = rows.Count > 1 ? Math.Max(0, reached - 1f) / (rows.Count - 1) : reached;
        if (!in_place) self.ScrollToProgress();
    }

    private static void ShowConditions(this UIEndlessAdventurePage self, UnlockRule rule)
    {
        // A rule without a config has no conditions, which hides both rows.
        var conditions = UnlockRuleConditionConfigCategory.Instance.Get(rule)?.conditions ?? [];
        ShowOne(conditions.ElementAtOrDefault(0), self.condition_1, self.text_condition_1, self.img_conditon_check_1);
        ShowOne(conditions.ElementAtOrDefault(1), self.condition_2, self.text_condition_2, self.img_conditon_check_2);

        static void ShowOne(UnlockRuleParam? condition, Node row, Text text, Node tick)
        {
            // Set before the return, so a row used by the adventure shown before disappears when
            // this one has no such condition.
            row.Active = condition != null;
            if (condition == null) return;
            text.Value = UnlockRuleComponent.Instance.Format(condition);
            tick.Active = UnlockRuleComponent.Instance.Check(condition);
        }
    }

    private static void _ShowTime(this UIEndlessAdventurePage self)
    {
        // Runs each second and reads the record anew, so a new refresh_time is picked up. Max
        // holds the countdown at zero once that time has passed.
        if (Adventures.Get(self.last_select_cfg_id) is { } record)
            self.text_time.Value = TimeUtil.GetColdDownText(Math.Max(0, record.refresh_time - TimeUtil.Now()));
    }

    private static void _RefreshRedDot(this UIEndlessAdventurePage self, int shown_id)
    {
        // Lower ids count as lying before this adventure and higher ones after it, so ids have to
        // grow along the prev and next links. With awards due in 2 and 5 while 3 is shown, both
        // arrows get a dot; awards due in 3 itself light neither.
        var with_awards = AdventureConfigCategory.Instance.GetAll().Keys.Where(Adventures.AwardEnable).ToList();
        self.reddot_prev.Active = with_awards.Exists(id => id < shown_id);
        self.reddot_next.Active = with_awards.Exists(id => id > shown_id);
    }
}

public sealed partial class UIEndlessAdventurePageLifeCycle : ATutorialLifeCycle<UIEndlessAdventurePage>
{
    public override async Task AwakeAfterBinding(UIEndlessAdventurePage self)
    {
        // Both counters start inactive, and ShowTicket turns on those the adventure needs.
        self.ticket_tpl_1 = await self.ui.AddTpl<UITicketTpl>(self.ticket_1, set_go_active: false);
        self.ticket_tpl_2 = await self.ui.AddTpl<UITicketTpl>(self.ticket_2, set_go_active: false);
        self.cooperation_rank_self = await self.ui.AddTpl<UICooperationRankItemTpl>(self.uistageitemtpl_self);
    }

    // Filled before it comes in, so that it is never seen empty.
    public override Task BeforeShow(UIEndlessAdventurePage self, IUIParam? param)
    {
        self.UpdateLastMsg();
        self.ShowMatchButton();
        // Zero means nothing has been shown since the page was made or destroyed, so the stored
        // choice is used.
        var last = self.last_select_cfg_id;
        return self.Show(last != 0 ? last : AdventureComponent.Instance.GetSelectTarget());
    }

    public override Task AfterShow(UIEndlessAdventurePage self, IUIParam? param)
    {
        self.ScrollToProgress();
        self.StartTimer();
        // Until this method ends, the page takes no taps.
        self.CheckLeftBattle().ForgetLog("[UI]");
        return Task.CompletedTask;
    }

    public override void Destroy(UIEndlessAdventurePage self)
    {
        // After this the data listener does nothing until the next Show, and BeforeShow starts
        // from the stored choice again.
        self.show_config = null;
        self.last_select_cfg_id = 0;
    }
}

public sealed class UIEndlessAdventurePage_AdventureDataChange_Listener : AUIEvent<UIEndlessAdventurePage, AdventureDataChange>
{
    /// <summary>
    /// Redraws everything, but in place, so that claiming an award does not move the strip under
    /// the player's finger.
    /// </summary>
    protected override Task Run(UIEndlessAdventurePage ui, AdventureDataChange args) =>
        ui.show_config == null ? Task.CompletedTask : ui.Show(ui.show_config.id, in_place: true);
}

public sealed class UIEndlessAdventurePage_TicketChangeEvent_Listener : AUIEvent<UIEndlessAdventurePage, TicketChangeEvent>
{
    /// <summary>
    /// Only the cost is redrawn here, because each ticket counter has its own listener for the same
    /// event.
    /// </summary>
    protected override Task Run(UIEndlessAdventurePage ui, TicketChangeEvent args) => ui.RedreshCost();
}

public sealed class UIEndlessAdventurePage_UserMoneyChange_Listener : AUIEvent<UIEndlessAdventurePage, UserMoneyChange>
{
    protected override Task Run(UIEndlessAdventurePage ui, UserMoneyChange args) => ui.RedreshCost();
}

[UILink(LinkType.Adventure)]
public sealed class UILink_Adventure_Handler : AUILinkHandler
{
    /// <summary>
    /// Passes no adventure on, so the page picks one itself in BeforeShow.
    /// </summary>
    public override Task Handle(LinkTypeParam? param) => UIComponent.Instance.Push<UIEndlessAdventurePage>();
}
