/*
 * Shows the extra reward of one row as ready to claim, claimed, or neither. Refresh keeps the row
 * and asks PaySumComponent for its state with is_extra set, which keeps it apart from the row's
 * ordinary reward. A click claims by the id of the row kept last.
 */
using Zanpari.Engine;
using Zanpari.Framework;
using Zanpari.Model;

namespace Zanpari.View;

/// <summary>The extra reward for a number of days, claimed apart from that of its row.</summary>
[UIAlias]
public sealed class UIPayDayExtraItemTpl : Entity
{
    [Ref, Click] public Button btn_reward;
    [Ref] public Node img_can_reward;
    [Ref] public Node img_rewarded;
    [Ref] public Node tpl_thing;
    [Ref] public Text txt_target;

    public UIThingTpl thing_tpl;
    public PaySumConfig? config;
}

public static class UIPayDayExtraItemTplSystem
{
    private static readonly Color Ready = new(0, 1, 0);

    /// <summary>Without a row the cell is empty.</summary>
    public static Task Refresh(this UIPayDayExtraItemTpl self, PaySumConfig? config)
    {
        self.config = config;
        // Asked before the check for null, because the button and both images have to be set for
        // an empty cell too; otherwise they would keep the state of an earlier row.
        var (can_reward, is_rewarded) = PaySumComponent.Instance.CheckItemRewardState(config, is_extra: true);
        self.img_rewarded.Active = is_rewarded;
        self.btn_reward.Node.Active = self.img_can_reward.Active = can_reward;
        self.tpl_thing.Active = self.txt_target.Node.Active = config != null;
        if (config == null) return Task.CompletedTask;
        self.txt_target.Value = can_reward ? LocalizeKey.CAN_GET : LocalizeKey.PAY_DAY_EXTRA_TARGET_TEXT.Format(config.need_count);
        self.txt_target.Color = can_reward ? Ready : Color.White;
        return self.thing_tpl.UpdateView(config.extra_rewards);
    }

    /// <summary>
    /// Needs a row from Refresh. The button is shown only while can_reward is true.
    /// </summary>
    public static Task OnClickbtn_reward(this UIPayDayExtraItemTpl self) => PaySumCommand.GetReward(self.config!.id, is_extra: true);
}

public sealed partial class UIPayDayExtraItemTplLifeCycle : ATutorialLifeCycle<UIPayDayExtraItemTpl>
{
    public override async Task AwakeAfterBinding(UIPayDayExtraItemTpl self) =>
        self.thing_tpl = await self.ui.AddTpl<UIThingTpl>(self.tpl_thing);
}
