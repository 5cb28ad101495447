/*
 * Each class handles OnLoginSuccess and loads one part of the player's progress, with its place
 * set by EventOrder. All of them return or await their loads, so the login waits for them. Where a
 * component also has an initialize step, that step follows its load.
 */
using Zanpari.EventType;
using Zanpari.Framework;
using Zanpari.Model;

namespace Zanpari.View;

// What missions and progress load after the login.

[EventOrder(10)]
public sealed class LoginLoadData_EnableGroupComponent : AEvent<OnLoginSuccess>
{
    protected override Task Run(OnLoginSuccess args) => EnableGroupComponent.Instance.LoadAll();
}

[EventOrder(20)]
public sealed class LoginLoadData_MissionComponent : AEvent<OnLoginSuccess>
{
    protected override async Task Run(OnLoginSuccess args)
    {
        // Awaited before the single condition below is loaded, so the two loads don't overlap.
        await MissionComponent.Instance.LoadAll();
        // No mission may be watching the number of battles, but the home page does.
        await MissionComponent.Instance.Load(MissionCondition.Battle_Main, 0);
    }
}

[EventOrder(40)]
public sealed class LoginLoadData_ActiveComponent : AEvent<OnLoginSuccess>
{
    protected override async Task Run(OnLoginSuccess args)
    {
        // The two kinds are loaded one after the other: SevenDay is asked for only when Daily is
        // done.
        var points = Game.Scene.GetComponent<ActiveComponent>();
        await points.Load(ActiveType.Daily);
        await points.Load(ActiveType.SevenDay);
    }
}

[EventOrder(70)]
public sealed class LoginLoadData_MainlineComponent : AEvent<OnLoginSuccess>
{
    protected override Task Run(OnLoginSuccess args) => Game.Scene.GetComponent<MainlineComponent>().Load();
}

[EventOrder(120)]
public sealed class LoginLoadData_ActivityHolidayComponent : AEvent<OnLoginSuccess>
{
    protected override async Task Run(OnLoginSuccess args)
    {
        var holiday = ActivityHolidayComponent.Instance;
        // initialize comes only after this request has ended; if the request throws, it is
        // skipped.
        await holiday.RequestConfig(need_request_info_before: true);
        holiday.initialize();
    }
}

[EventOrder(140)]
public sealed class LoginLoadData_AfkRewardComponent : AEvent<OnLoginSuccess>
{
    protected override async Task Run(OnLoginSuccess args)
    {
        // The chapters come first, and Initialize of the idle rewards runs once they are loaded.
        // ChangeChapters in GMCommand calls the same LoadData without that second step.
        await StandaloneComponent.Instance.LoadData();
        AfkRewardComponent.Instance.Initialize();
    }
}

[EventOrder(180)]
public sealed class LoginLoadData_TutorialSoftComponent : AEvent<OnLoginSuccess>
{
    protected override async Task Run(OnLoginSuccess args)
    {
        // The soft tutorials are set up only after their component has finished loading.
        await Game.Scene.GetComponent<TutorialSoftComponent>().Load();
        TutorialSoft.Initialize();
    }
}
