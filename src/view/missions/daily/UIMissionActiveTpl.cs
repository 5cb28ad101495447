/*
 * Draws one chest of the points track and handles taps on it. BeforeShow names the chest and calls
 * Refresh, which works out from ActiveComponent whether it is received, claimable or still out of
 * reach, and sets buttons, dot and picture to match. A tap then either claims the reward or opens
 * a tip with the contents.
 */
using System.Numerics;
using Zanpari.Engine;
using Zanpari.Framework;
using Zanpari.Model;

namespace Zanpari.View;

/// <summary>A chest on the track of the day's points. While it can't be claimed, a tap lists what it holds.</summary>
[UIAlias]
public sealed class UIMissionActiveTpl : Entity
{
    [Ref, Click] public ButtonWithAttachment btn_operation;
    [Ref, Click] public Button btn_tips;
    [Ref] public ImageSwapper img_chest;
    [Ref] public Node img_reddot;
    [Ref] public Text text_active;

    public ActiveAwardConfig config;

    public sealed record OpenParam(ActiveAwardConfig config) : IUIParam;
}

public static class UIMissionActiveTplSystem
{
    private const float TipLift = 50;

    public static void Refresh(this UIMissionActiveTpl self, ActiveAwardConfig config)
    {
        var active = ActiveComponent.Instance;
        var received = active.GetState(config.id);
        // Reaching the value exactly is enough: a chest at 40 can be claimed with 40 points, not
        // with 39.
        var claimable = !received && active.GetActiveValue(config.active_type) >= config.value;
        self.config = config;
        self.text_active.Value = $"{config.value}";
        self.btn_operation.clickable = claimable;
        self.btn_operation.active = !received;
        // The tip button gives way only while there is something to claim, so a received chest can
        // still list its contents.
        self.btn_tips.Node.Active = !claimable;
        self.img_reddot.Active = claimable;
        // These numbers are indexes into the swapper's pictures, whose order must match.
        var look = received ? 2
            : claimable ? 1
            : 0;
        self.img_chest.Swap(look);
    }

    /// <summary>
    /// Refresh turns active off once the reward is received, so a later tap sends no claim.
    /// </summary>
    public static Task OnClickbtn_operation(this UIMissionActiveTpl self) =>
        self.btn_operation.active ? ActiveCommand.GetAward(self.config.id).ChimeOnSuccess() : Task.CompletedTask;

    public static Task OnClickbtn_tips(this UIMissionActiveTpl self)
    {
        // A null or empty reward opens no tip.
        if (self.config.reward is not { Length: > 0 } reward) return Task.CompletedTask;
        var above = self.btn_tips.Node.ScreenPoint() + new Vector3(0, TipLift, 0);
        return UIComponent.Instance.Open<UIThingListTipsWindow>(new UIThingListTipsWindow.OpenParam(above, reward));
    }
}

public sealed partial class UIMissionActiveTplLifeCycle : ATutorialLifeCycle<UIMissionActiveTpl, UIMissionActiveTpl.OpenParam>
{
    public override Task BeforeShow(UIMissionActiveTpl self, UIMissionActiveTpl.OpenParam param)
    {
        // A chest with id 7 is named "active_7".
        self.Identify("active", param.config.id);
        self.Refresh(param.config);
        return Task.CompletedTask;
    }
}
