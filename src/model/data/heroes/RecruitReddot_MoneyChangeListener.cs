using Zanpari.EventType;
using Zanpari.Framework;

namespace Zanpari.Model;

/// <summary>The recruit page's dot is on while one recruit can be paid.</summary>
[EventOrder(80)]
public sealed class RecruitReddot_MoneyChangeListener : AEvent<UserMoneyChange>
{
    protected override Task Run(UserMoneyChange args)
    {
        var tokens = MoneyComponent.Instance.GetCount(MoneyType.RecruitToken);
        RedDotManager.Set("Recruit", tokens >= RecruitConfigCategory.Instance.Get(RecruitType.One)?.consume);
        return Task.CompletedTask;
    }
}
