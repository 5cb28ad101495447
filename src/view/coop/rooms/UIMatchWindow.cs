/*
 * Shows a player in the match queue a counter of seconds and a changing hero until the wait ends.
 * BeforeShow resets the window through ShowMatching, then AfterShow starts the counter and the
 * hero loop. A MatchResult has two handlers: UIMatchWindow_MatchSuccess reports it and changes or
 * closes the window, while MatchSuccess_Listener enters the battle. A confirmed cancel,
 * RoomCreating and NotifyNodeDisconnected close the window too.
 */
using Zanpari.Engine;
using Zanpari.EventType;
using Zanpari.Framework;
using Zanpari.Model;

namespace Zanpari.View;

/// <summary>The wait for a partner. Only its cancel button leaves the queue: a tap beside the window does nothing.</summary>
[UIAlias]
public sealed class UIMatchWindow : Entity
{
    [Ref("Btn_Cancel"), Click] public Button btn_cancel;
    [Ref] public SpritePlayer obj_hero;
    [Ref("Txt_Effect")] public Node txt_effect;
    [Ref("Txt_Success")] public Node txt_success;
    [Ref("Txt_mode")] public Text txt_mode;
    [Ref("Txt_time")] public Text txt_time;

    /// <summary>The second that the counter shows next.</summary>
    public int ticket;

    public sealed record OpenParam(int adventure_cfg_id) : IUIParam;
}

public static class UIMatchWindowSystem
{
    private const int SecondsOfAHero = 2;

    public static void ShowMatching(this UIMatchWindow self, int adventure_cfg_id)
    {
        // ShowMatchSucess turns the button off, so a window that is shown again needs it back on.
        self.btn_cancel.Interactable = true;
        self.txt_effect.Active = true;
        self.txt_success.Active = false;
        // Has to happen before AfterShow starts the counter, which goes on from this value.
        self.ticket = 0;
        self.txt_time.Value = "";
        self.txt_mode.Value = AdventureUtil.Find(adventure_cfg_id)?.room.desc ?? "";
    }

    public static void ShowMatchSucess(this UIMatchWindow self)
    {
        self.btn_cancel.Interactable = false;
        self.txt_effect.Active = false;
        self.txt_success.Active = true;
    }

    /// <summary>
    /// The old value is printed and the next one stored: once 0, 1 and 2 have been shown, ticket is
    /// 3, and a report made at that moment sends 3 as its time.
    /// </summary>
    public static void Timer(this UIMatchWindow self) => self.ui.EverySecond(() => self.txt_time.Value = $"{self.ticket++}");

    public static Task AnimationRun(this UIMatchWindow self) => self.ui.Latest("heroes", async token =>
    {
        var ids = GlobalConfigCategory.Single.match_animation_ids;
        // With three ids the index runs 0, 1, 2, 0. The list needs at least one id, and each must
        // have a hero config, since the result of Get is used without a null check.
        for (var index = 0; ; index = (index + 1) % ids.Length)
        {
            self.obj_hero.Show(self, HeroConfigCategory.Instance.Get(ids[index])!.prefab_path);
            await Wait.Seconds(SecondsOfAHero, token);
        }
    });

    /// <summary>If the request fails the player is still queued, so the window stays.</summary>
    public static async Task OnClickBtn_Cancel(this UIMatchWindow self)
    {
        if (await MatchCommand.RequestMatchCancel() == ResultCode.Success) await UIComponent.Instance.Close(self.ui);
    }
}

public sealed partial class UIMatchWindowLifeCycle : ATutorialLifeCycle<UIMatchWindow, UIMatchWindow.OpenParam>
{
    public override Task BeforeShow(UIMatchWindow self, UIMatchWindow.OpenParam param)
    {
        self.ShowMatching(param.adventure_cfg_id);
        return Task.CompletedTask;
    }

    public override Task AfterShow(UIMatchWindow self, UIMatchWindow.OpenParam param)
    {
        self.Timer();
        // The hero loop has no exit but an exception, such as a cancelled wait. Awaiting it would
        // keep AfterShow from finishing.
        self.AnimationRun().ForgetLog(nameof(UIMatchWindow));
        return Task.CompletedTask;
    }
}

public sealed class UIMatchWindow_MatchSuccess : AUIEvent<UIMatchWindow, MatchResult>
{
    protected override async Task Run(UIMatchWindow ui, MatchResult args)
    {
        // Both reports go out for a failure as well as a success, before the window closes. Each
        // gets a dictionary of its own, because Report builds a new one per call.
        TADataSubmitUtils.SendTAEvent(TAEventName.mate_arena_user, Report());
        U8SDKManager.PostTAEvent(TAEventName.mate_arena_user, Report());
        if (args.success)
        {
            ui.ShowMatchSucess();
            return;
        }
        await UIComponent.Instance.Close(ui.ui);
        await UIUtils.Popup("匹配遇到问题".Text(), "请稍后重试".Text());

        Dictionary<string, object?> Report() =>
            new() { ["success"] = args.success ? "success" : "", ["time"] = ui.ticket, ["fail"] = args.success ? "" : "fail" };
    }
}

[EventOrder(10)]
public sealed class UIMatchWindow_RoomCreating : AUIEvent<UIMatchWindow, RoomCreating>
{
    protected override Task Run(UIMatchWindow ui, RoomCreating args) => UIComponent.Instance.Close(ui.ui);
}

[EventOrder(20)]
public sealed class UIMatchWindow_NotifyNodeDisconnected : AUIEvent<UIMatchWindow, NotifyNodeDisconnected>
{
    protected override Task Run(UIMatchWindow ui, NotifyNodeDisconnected args) => UIComponent.Instance.Close(ui.ui);
}

/// <summary>Needs no window: a battle that was made just before a cancel stands, and its tickets are paid.</summary>
[EventOrder(10)]
public sealed class MatchSuccess_Listener : AEvent<MatchResult>
{
    /// <summary>
    /// On a failed match the first condition stops the rest, so Enter isn't called and
    /// UIMatchWindow_MatchSuccess does the closing. This listener is handed no window, so it closes
    /// one by name.
    /// </summary>
    protected override async Task Run(MatchResult args)
    {
        // A matched window has no way out of its own.
        if (args.success && !await RoomStartEventListener.Enter(args.battle_node_host))
            await UIComponent.Instance.CloseOne(nameof(UIMatchWindow));
    }
}
