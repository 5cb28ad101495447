using Zanpari.Engine;
using Zanpari.Framework;
using Zanpari.Model;

namespace Zanpari.View;

/// <summary>A reward for an amount, or for a number of days with a payment.</summary>
[UIAlias]
public sealed class UIPaySumItemTpl : Entity
{
    [Ref] public Node row_node;

    public UIRewardRowTpl row;

    /// <param name="attain_count">The amount that was paid in this round, or the days that count.</param>
    public sealed record OpenParam(PaySumConfig config, bool can_reward, bool is_rewarded, double attain_count) : IUIParam;
}

public static class UIPaySumItemTplSystem
{
    /// <summary>The rows of one kind: those to claim first, those that are claimed last.</summary>
    public static IEnumerable<UIPaySumItemTpl.OpenParam> Rows(PaySumType type, double attain_count) =>
        from config in PaySumConfigCategory.Instance.GetAll().Values
        where config.type == type
        let state = PaySumComponent.Instance.CheckItemRewardState(config, is_extra: false)
        orderby state.rewarded, state.can_reward descending, config.id
        select new UIPaySumItemTpl.OpenParam(config, state.can_reward, state.rewarded, attain_count);

    public static Task Refresh(this UIPaySumItemTpl self, UIPaySumItemTpl.OpenParam param)
    {
        var config = param.config;
        var target = config.type == PaySumType.PaySum ? LocalizeKey.PAY_SUM_TARGET_TEXT : LocalizeKey.PAY_DAY_TARGET_TEXT;
        var title = target.For(config.need_count).Format(config.need_count);
        return self.row.Refresh(new UIRewardRowTpl.OpenParam(
            title, param.attain_count, config.need_count, config.rewards, param.can_reward, param.is_rewarded,
            () => PaySumCommand.GetReward(config.id, is_extra: false), GoToShop));
    }

    private static async Task GoToShop()
    {
        await UILinkHelper.Open(LinkType.Shop);
        await UIComponent.Instance.CloseAll(UILayer.Window);
    }
}

public sealed partial class UIPaySumItemTplLifeCycle : ATutorialLifeCycle<UIPaySumItemTpl, UIPaySumItemTpl.OpenParam>
{
    public override async Task AwakeAfterBinding(UIPaySumItemTpl self) => self.row = await self.ui.AddTpl<UIRewardRowTpl>(self.row_node);

    public override Task BeforeShow(UIPaySumItemTpl self, UIPaySumItemTpl.OpenParam param) => self.Refresh(param);
}
