/*
 * Holds the player's mainline step as a single record and sets two red dots from it, one for the
 * step and one for its missions. Loading, claiming and moving on all end in Store, which replaces
 * the record, recomputes the dots and publishes MainlineDataUpdateEvent. The missions themselves
 * live in MissionComponent, and its change event has the dots computed again. After a claim or a
 * move the server's reply is used only for its success; the new record is built here.
 */
using Zanpari.EventType;
using Zanpari.Framework;
using static Zanpari.Model.ServerApi;
using static Zanpari.Model.ServerCommon;

namespace Zanpari.Model;

/// <summary>The player's step on the mainline: finish its missions, claim its award, move on.</summary>
[SceneComponent(22)]
public sealed class MainlineComponent : SceneComponent<MainlineComponent>, IAccountData
{
    /// <summary>Null until it has been loaded.</summary>
    public MsgMainline? mainline;

    public void Forget()
    {
        mainline = null;
        // Set directly, because CheckReddot returns without touching the dots while there is no
        // record.
        MainlineComponentSystem.SetDots(step: false, mission: false);
    }
}

public static class MainlineComponentSystem
{
    public static Task<bool> Load(this MainlineComponent self) => Post<MsgMainline>(SERVER_API_MAINLINE_LOAD).Then(self.Store).Succeeded();

    /// <summary>
    /// Only the step itself is looked up before the call. Whether the award is due is the server's
    /// answer, and a refusal leaves the record as it was.
    /// </summary>
    public static async Task<bool> GetStepAward(this MainlineComponent self)
    {
        if (self.CurrentStep() is not { } step || !await Send(SERVER_API_MAINLINE_AWARD).Succeeded()) return false;
        self.Store(new MsgMainline { step = step.id, received = true });
        return true;
    }

    public static async Task<bool> NextStep(this MainlineComponent self)
    {
        if (self.CurrentStep() is not { } step) return false;
        // A next of 0 marks the last step, so there is nothing to ask the server for.
        if (step.next == 0)
        {
            Log.Error("mainline step 已经到最大值");
            return false;
        }
        if (!await Send(SERVER_API_MAINLINE_NEXT).Succeeded()) return false;
        // Received is left unset, so the dots go back to following missions, now those of the new
        // step.
        self.Store(new MsgMainline { step = step.next });
        // Comes after Store, so listeners already find the new step in the component. They get the
        // rows of the step left and the step entered.
        EventSystem.Instance.PublishSync(new MainlineNextStepEvent(step, MainlineConfigCategory.Instance.Get(step.next)));
        return true;
    }

    /// <summary>The red dots follow through the mission's own event.</summary>
    public static Task<bool> GetMissionAward(this MainlineComponent self, int mission_id) => MissionComponent.Instance.GetAward(mission_id);

    /// <summary>
    /// The step dot has two meanings: before the claim, that all missions of the step are reached;
    /// after it, that there is a next step to move to. With two of three missions reached and one
    /// of those claimed, the step dot is off and the mission dot on.
    /// </summary>
    public static void CheckReddot(this MainlineComponent self)
    {
        if (self.mainline == null || MissionComponent.Instance is not { } missions) return;
        if (MainlineConfigCategory.Instance.Get(self.mainline.step) is not { } step)
            Log.Error($"mainline config == null, step: {self.mainline.step}");
        else if (self.mainline.received)
            SetDots(step: step.next != 0, mission: false);
        else
        {
            // A step without mission rows counts as finished, since All is true for an empty list:
            // the step dot goes on and the mission dot off.
            var rows = MissionConfigCategory.Instance.Get(step.mission_group)?.GetAll() ?? [];
            SetDots(
                rows.All(missions.IsReached), rows.Any(row => missions.IsReached(row) && missions.GetState(row.id) == MissionState.NONE));
        }
    }

    internal static void SetDots(bool step, bool mission)
    {
        RedDotManager.Set("MainlineStepAward", step);
        RedDotManager.Set("MainlineMissionAward", mission);
    }

    private static void Store(this MainlineComponent self, MsgMainline mainline)
    {
        self.mainline = mainline;
        // The dots are set before the event, so a listener finds them matching the new record.
        self.CheckReddot();
        EventSystem.Instance.PublishSync(new MainlineDataUpdateEvent());
    }

    /// <summary>
    /// Null means that there is no record yet or no row for its step. Both are logged here, so the
    /// callers just give up with false.
    /// </summary>
    private static MainlineConfig? CurrentStep(this MainlineComponent self)
    {
        if (self.mainline == null) Log.Error("mainline 尚未初始化");
        else if (MainlineConfigCategory.Instance.Get(self.mainline.step) is { } step) return step;
        else Log.Error($"mainline config 不存在, step: {self.mainline.step}");
        return null;
    }
}

[EventOrder(-1)]
public sealed class MainlineComponent_MissionChangeEvent_Listener : AEvent<MissionChangeEvent>
{
    protected override Task Run(MissionChangeEvent args)
    {
        // The missions can change before this component exists; then there is nothing to
        // recompute.
        MainlineComponent.Instance?.CheckReddot();
        return Task.CompletedTask;
    }
}

[EventOrder(70)]
public sealed class LoginLoadData_MainlineComponent() : AccountLoad(AtLogin.Wait, SERVER_API_MAINLINE_LOAD)
{
    public override Task Load() => MainlineComponent.Instance.Load();
}
