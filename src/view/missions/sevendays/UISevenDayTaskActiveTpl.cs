/*
 * Shows one points reward as out of reach, claimable or received. Refresh works out that state
 * from ActiveComponent and sets both buttons from it, so a tap either claims or opens the details.
 * The life cycle creates reward_tpl before BeforeShow calls Refresh, which draws into it. Both
 * click handlers use the config stored by the latest Refresh.
 */
using Zanpari.Engine;
using Zanpari.Framework;
using Zanpari.Model;

namespace Zanpari.View;

/// <summary>A reward on the track of the seven days' points. While it can't be claimed, a tap tells what it is.</summary>
[UIAlias]
public sealed class UISevenDayTaskActiveTpl : Entity
{
    [Ref, Click] public ButtonWithAttachment btn_operation;
    [Ref, Click] public Button btn_tips;
    [Ref] public Node obj_thing;
    [Ref] public Text text_active;

    public UIThingTpl reward_tpl;
    public ActiveAwardConfig config;

    public sealed record OpenParam(ActiveAwardConfig config) : IUIParam;
}

public static class UISevenDayTaskActiveTplSystem
{
    public static Task Refresh(this UISevenDayTaskActiveTpl self, ActiveAwardConfig config)
    {
        var active = ActiveComponent.Instance;
        var received = active.GetState(config.id);
        // Reaching the value is enough: for 50, 49 points fail and 50 pass. A received reward is
        // no longer claimable, whatever the points.
        var claimable = !received && active.GetActiveValue(config.active_type) >= config.value;
        self.config = config;
        self.text_active.Value = $"{config.value}";
        // An unreached reward stays clickable but not active, and OnClickbtn_operation tests
        // active, so it sends no claim.
        self.btn_operation.clickable = !received;
        self.btn_operation.active = claimable;
        self.btn_tips.Node.Active = !claimable;
        self.reward_tpl.SetFrameEffectState(claimable);
        return self.reward_tpl.UpdateView(config.reward.FirstOrDefault(), show_red_dot: claimable, is_show_mask: received);
    }

    public static Task OnClickbtn_operation(this UISevenDayTaskActiveTpl self) =>
        self.btn_operation.active ? ActiveCommand.GetAward(self.config.id) : Task.CompletedTask;

    /// <summary>
    /// Only the first reward is described, the same one that Refresh draws. An empty list fails the
    /// pattern and the tap does nothing.
    /// </summary>
    public static Task OnClickbtn_tips(this UISevenDayTaskActiveTpl self) => self.config.reward is [var first, ..]
        ? ThingUtil.OpenThingDetailWindow(self.ui, first.thing_type, first.GetThingId())
        : Task.CompletedTask;
}

public sealed partial class UISevenDayTaskActiveTplLifeCycle
    : ATutorialLifeCycle<UISevenDayTaskActiveTpl, UISevenDayTaskActiveTpl.OpenParam>
{
    public override async Task AwakeAfterBinding(UISevenDayTaskActiveTpl self) =>
        self.reward_tpl = await self.ui.AddTpl<UIThingTpl>(self.obj_thing);

    public override Task BeforeShow(UISevenDayTaskActiveTpl self, UISevenDayTaskActiveTpl.OpenParam param) => self.Refresh(param.config);
}
