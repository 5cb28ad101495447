using Zanpari.Engine;
using Zanpari.Framework;
using Zanpari.Model;

namespace Zanpari.View;

/// <summary>A goal in a list: what to do, how far the player is, what he gets, and a button that claims it or leads the way.</summary>
[UIAlias]
public sealed class UIRewardRowTpl : Entity
{
    [Ref, Click] public Button btn_get;
    [Ref("btn_Go"), Click] public Button btn_go;
    [Ref] public Node panel_reward;
    [Ref] public Image img_progress;
    [Ref] public Node img_rewarded;
    [Ref] public Text txt_progress;
    [Ref] public Text txt_target;

    public OpenParam goal;

    /// <param name="go">Without it, a goal that can't be claimed has no button.</param>
    public sealed record OpenParam(
        string target, double attain_count, long need_count, IReadOnlyList<ThingParam> rewards, bool can_reward, bool is_rewarded,
        Func<Task> claim, Func<Task>? go = null) : IUIParam;
}

public static class UIRewardRowTplSystem
{
    public static Task Refresh(this UIRewardRowTpl self, UIRewardRowTpl.OpenParam goal)
    {
        self.goal = goal;
        self.txt_target.Value = goal.target;
        self.img_rewarded.Active = goal.is_rewarded;
        self.btn_get.Node.Active = goal.can_reward;
        self.btn_go.Node.Active = !goal.can_reward && goal.go != null;
        var share = goal.need_count == 0 ? 0 : (float)(goal.attain_count / goal.need_count);
        self.img_progress.FillAmount = goal.can_reward || goal.is_rewarded ? 1 : Math.Min(share, 1);
        self.txt_progress.Value = $"{goal.attain_count:0.##}/{goal.need_count}";
        return self.ui.ReplaceTpls<UIThingTpl>(self.panel_reward, goal.rewards, "item");
    }

    public static Task OnClickbtn_get(this UIRewardRowTpl self) => self.goal.claim();

    public static Task OnClickbtn_Go(this UIRewardRowTpl self) => self.goal.go!();
}

public sealed partial class UIRewardRowTplLifeCycle : ATutorialLifeCycle<UIRewardRowTpl, UIRewardRowTpl.OpenParam?>
{
    public override Task BeforeShow(UIRewardRowTpl self, UIRewardRowTpl.OpenParam? param) =>
        param == null ? Task.CompletedTask : self.Refresh(param);
}
