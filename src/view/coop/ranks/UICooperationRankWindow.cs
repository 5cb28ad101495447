/*
 * Lists the co-op ranks with their rewards. Before each showing, BeforeShow calls Show, which
 * turns every entry of reverse_ranks into an OpenParam and has ReplaceTpls fill panel_item with
 * one row for each.
 */
using Zanpari.Engine;
using Zanpari.Framework;
using Zanpari.Model;

namespace Zanpari.View;

/// <summary>The ladder of co-op tiers, the highest first, with the reward for reaching each.</summary>
[UIAlias]
public sealed class UICooperationRankWindow : Entity
{
    [Ref("Btn_Close"), Click] public Button btn_close;
    [Ref] public Node panel_item;
}

public static class UICooperationRankWindowSystem
{
    /// <summary>
    /// Nothing is sorted here: the rows come in the order that reverse_ranks already has.
    /// </summary>
    public static Task Show(this UICooperationRankWindow self) => self.ui.ReplaceTpls<UICooperationRankRewardItemTpl>(
        self.panel_item,
        CooperationRankConfigCategory.Instance.reverse_ranks.Select(rank => new UICooperationRankRewardItemTpl.OpenParam(rank)), "item");

    public static Task OnClickBtn_Close(this UICooperationRankWindow self) => UIComponent.Instance.Close(self.ui);
}

public sealed partial class UICooperationRankWindowLifeCycle : ATutorialLifeCycle<UICooperationRankWindow>
{
    public override Task BeforeShow(UICooperationRankWindow self, IUIParam? param) => self.Show();
}
