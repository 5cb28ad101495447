/*
 * Shows one invitation step with its progress and reward, and offers what the player can do about
 * it. BeforeShow stores the step, then RefreshUI compares it with the claimed ids and the invite
 * count in ShareInviteComponent. Claiming doesn't update the row from here: NewInviteUITpl
 * rebuilds all its rows on ShareInviteEvent.
 */
using Zanpari.Engine;
using Zanpari.Framework;
using Zanpari.Model;

namespace Zanpari.View;

/// <summary>One step: so many invited players for this reward.</summary>
[UIAlias]
public sealed class NewInviteItemUITpl : Entity
{
    [Ref, Click] public Button btn_get;
    [Ref, Click] public Button btn_invite;
    [Ref] public Node img_rewarded;
    [Ref("Reward_Panel")] public Node reward_panel;
    [Ref] public Text text_title;
    [Ref] public Text text_jindu;

    public ShareInviteConfig data;

    public sealed record OpenParam(ShareInviteConfig data) : IUIParam;
}

public static class NewInviteItemUITplSystem
{
    public static Task RefreshUI(this NewInviteItemUITpl self)
    {
        var state = ShareInviteComponent.Instance;
        var step = self.data;
        var is_claimed = state.reward_ids_set.Contains(step.id);
        var is_reached = state.invite_num >= step.condition;
        self.text_title.Value = step.title;
        // The count is capped at the condition: with a condition of 5, 2 invited players read
        // "(2/5)" and 7 read "(5/5)".
        self.text_jindu.Value = $"({Math.Min(state.invite_num, step.condition)}/{step.condition})";
        // Just one of the three is visible: the mark for a claimed step, the get button for one
        // reached but unclaimed, the invite button for one not yet reached.
        self.img_rewarded.Active = is_claimed;
        self.btn_get.Node.Active = !is_claimed && is_reached;
        self.btn_invite.Node.Active = !is_claimed && !is_reached;
        return self.ui.ReplaceTpls<UIThingTpl>(self.reward_panel, step.reward, "share_task_thing");
    }

    public static Task OnClickbtn_get(this NewInviteItemUITpl self) => ShareInviteCommand.GetShareinviteReward(self.data.id);
    /// <summary>
    /// Uses the same path as the daily share, so inviting from here can also bring the day's reward
    /// if it is due.
    /// </summary>
    public static Task OnClickbtn_invite(this NewInviteItemUITpl self) => DailyShareUITplSystem.Share();
}

public sealed partial class NewInviteItemUITplLifeCycle : ATutorialLifeCycle<NewInviteItemUITpl, NewInviteItemUITpl.OpenParam>
{
    public override Task BeforeShow(NewInviteItemUITpl self, NewInviteItemUITpl.OpenParam param)
    {
        // Must be stored before RefreshUI, which reads the step from here, as does the get button
        // later.
        self.data = param.data;
        return self.RefreshUI();
    }
}
