/*
 * Starts pulling the cooperation rank and returns a finished task, so the login doesn't wait for
 * the answer.
 */
using Zanpari.EventType;
using Zanpari.Framework;
using Zanpari.Model;

namespace Zanpari.View;

[EventOrder(220)]
public sealed class LoginLoadData_CooperationRankComponent : AEvent<OnLoginSuccess>
{
    protected override Task Run(OnLoginSuccess args)
    {
        CooperationRankComponent.Instance.PullInfo().ForgetLog();
        return Task.CompletedTask;
    }
}
