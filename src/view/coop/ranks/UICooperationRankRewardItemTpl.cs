/*
 * Draws one rank of the reward ladder with its score, rewards and claim state. UpdateView keeps
 * the rank, fills what never changes for it and calls UpdateState, which compares it with the
 * player's best rank. CooperationRankRefreshEvent runs UpdateState alone, so a claim or a climb
 * changes the state without building the rewards again. The attribute and listener at the end
 * connect the two.
 */
using Zanpari.Engine;
using Zanpari.EventType;
using Zanpari.Framework;
using Zanpari.Model;

namespace Zanpari.View;

/// <summary>One rung of the ladder. It counts as reached by the best score ever, so a fall takes no reward away.</summary>
[UIAlias]
[CooperationRankRefreshUI(typeof(UICooperationRankRewardItemTplSystem), nameof(UICooperationRankRewardItemTplSystem.UpdateState))]
public sealed class UICooperationRankRewardItemTpl : Entity
{
    [Ref, Click] public Button btn_get;
    [Ref] public Node btn_unlock;
    [Ref("Image_received")] public Node image_received;
    [Ref("Image_achieve")] public Node image_achieve;
    [Ref] public Node reward_bg_achieve;
    [Ref("Panel_reward")] public Node panel_reward;
    [Ref] public ImageSwapper image_rank_icon;
    [Ref] public Text text_rank;
    [Ref] public Text text_score;
    [Ref] public Node ige_progressbg_up;
    [Ref] public Node ige_progressbg_down;
    [Ref] public Node ige_progress_up;
    [Ref] public Node ige_progress_down;

    /// <summary>
    /// UpdateState and the claim read this, so UpdateView sets it before calling either.
    /// </summary>
    public CooperationRank rank;

    public sealed record OpenParam(CooperationRank rank) : IUIParam;
}

public static class UICooperationRankRewardItemTplSystem
{
    public static Task UpdateView(this UICooperationRankRewardItemTpl self, UICooperationRankRewardItemTpl.OpenParam param)
    {
        var tiers = CooperationRankConfigCategory.Instance;
        var rank = param.rank;
        self.rank = rank;
        // The line to the neighbours is drawn in two halves, and the ends of the ladder lack the
        // half that would lead nowhere.
        self.ige_progressbg_down.Active = rank != tiers.lowest_rank;
        self.ige_progressbg_up.Active = rank != tiers.highest_rank;
        // Ranks count from 1 and pictures from 0.
        self.image_rank_icon.Swap((int)rank - 1);
        self.text_rank.Value = rank.LangCooperationRank();
        self.text_score.Value = new LocalizeKey("{0}积分").Format(tiers.Get(rank)!.min_score);
        self.UpdateState();
        // A rank without a reward gets an empty list, which clears the panel.
        return self.ui.ReplaceTpls<UIThingTpl>(self.panel_reward, tiers.Get(rank)!.reach_reward ?? [], "thing");
    }

    public static void UpdateState(this UICooperationRankRewardItemTpl self)
    {
        var ladder = CooperationRankComponent.Instance;
        // Ranks compare by their number, so each one up to the best counts as reached.
        var reached = self.rank <= ladder.highest_rank;
        var received = ladder.IsGetCooperationRankReward(self.rank);
        self.image_achieve.Active = self.reward_bg_achieve.Active = self.ige_progress_up.Active = reached;
        self.btn_unlock.Active = !reached;
        // Exactly one thing can be done here, and only between reaching and receiving: before it
        // btn_unlock shows, after it image_received.
        self.btn_get.Node.Active = reached && !received;
        self.image_received.Active = received;
        // The line lights up one half further than the ranks reached. With a best of 3, rung 3
        // lights both halves and rung 4 only its lower one, so the stretch between them is whole;
        // rung 5 stays dark.
        self.ige_progress_down.Active = self.rank <= ladder.highest_rank + 1;
    }

    public static Task OnClickbtn_get(this UICooperationRankRewardItemTpl self) =>
        CooperationRankComponent.Instance.CooperationRankGetReward(self.rank);
}

public sealed partial class UICooperationRankRewardItemTplLifeCycle
    : ATutorialLifeCycle<UICooperationRankRewardItemTpl, UICooperationRankRewardItemTpl.OpenParam>
{
    public override Task BeforeShow(UICooperationRankRewardItemTpl self, UICooperationRankRewardItemTpl.OpenParam param) =>
        self.UpdateView(param);
}

/// <summary>
/// Names the static method to run on a class it marks, as the rung does above with UpdateState.
/// </summary>
public sealed class CooperationRankRefreshUIAttribute(Type method_from, string method_name) : UIAttribute(method_from, method_name);

/// <summary>
/// Needs no body: its type arguments tie the attribute to the event.
/// </summary>
public sealed class CooperationRankRefreshListener : AUIGroupEvent<CooperationRankRefreshUIAttribute, CooperationRankRefreshEvent>;
