using Zanpari.Engine;
using Zanpari.Framework;
using Zanpari.Model;

namespace Zanpari.View;

/// <summary>The rewards for the sum that was paid. When the last is reached, a new round begins.</summary>
[UIAlias]
public sealed class UIPaySumPanelTpl : Entity
{
    [Ref] public Node panel_item;
}

public static class UIPaySumPanelTplSystem
{
    public static Task Refresh(this UIPaySumPanelTpl self)
    {
        var paid = PaySumComponent.Instance;
        var in_round = paid.pay_sum - PaySumConfigCategory.Instance.round_sum_base * (paid.cur_sum_round - 1);
        return self.ui.ReplaceTpls<UIPaySumItemTpl>(self.panel_item, UIPaySumItemTplSystem.Rows(PaySumType.PaySum, in_round), "item");
    }
}

public sealed partial class UIPaySumPanelTplLifeCycle : ATutorialLifeCycle<UIPaySumPanelTpl>;
