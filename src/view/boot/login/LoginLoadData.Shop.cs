/*
 * Handles OnLoginSuccess for shops and offers in two ways. Handlers that use ForgetLog start their
 * requests and return a finished task; the others return the request itself, and the login waits
 * for it.
 */
using Zanpari.EventType;
using Zanpari.Framework;
using Zanpari.Model;

namespace Zanpari.View;

// What shops and offers load after the login. The login doesn't wait for lists that their screens ask for again.

[EventOrder(30)]
public sealed class LoginLoadData_ShopComponent : AEvent<OnLoginSuccess>
{
    protected override Task Run(OnLoginSuccess args)
    {
        // The four requests start in this order but may end in any order, since none is awaited.
        ShopCommand.CheckInitialize().ForgetLog();
        ShopDiamondCommand.CheckInitialize().ForgetLog();
        ShopNewGiftCommand.CheckInitialize().ForgetLog();
        WXPushCommand.CheckInitialize().ForgetLog();
        return Task.CompletedTask;
    }
}

[EventOrder(50)]
public sealed class LoginLoadData_PowerBuyComponent : AEvent<OnLoginSuccess>
{
    /// <summary>
    /// This task is handed back, so the login goes on only after CheckData has ended.
    /// </summary>
    protected override Task Run(OnLoginSuccess args) => Game.Scene.GetComponent<PowerBuyComponent>().CheckData(false);
}

[EventOrder(130)]
public sealed class LoginLoadData_ShopChaoZhiComponent : AEvent<OnLoginSuccess>
{
    protected override Task Run(OnLoginSuccess args)
    {
        ShopChaoZhiCommand.CheckWeekDayGiftInitialize().ForgetLog();
        return Task.CompletedTask;
    }
}

[EventOrder(200)]
public sealed class LoginLoadData_NewChargeComponent : AEvent<OnLoginSuccess>
{
    /// <summary>
    /// Awaited by the login as well, unlike the weekly gifts above.
    /// </summary>
    protected override Task Run(OnLoginSuccess args) => NewChargeCommand.RequestFetchNewChargeInfo();
}
