/*
 * Handles OnLoginSuccess for tickets, heroes, hatching and summoning, one class for each. Handlers
 * that return their request hold the login until it ends; the hero and summon handlers make a
 * plain call and return a finished task.
 */
using Zanpari.EventType;
using Zanpari.Framework;
using Zanpari.Model;

namespace Zanpari.View;

// What items and heroes load after the login. The login waits for the task that a loader returns.

[EventOrder(110)]
public sealed class LoginLoadData_TicketComponent : AEvent<OnLoginSuccess>
{
    protected override Task Run(OnLoginSuccess args) => Game.Scene.GetComponent<TicketComponent>().Load();
}

[EventOrder(150)]
public sealed class LoginLoadData_HeroComponent : AEvent<OnLoginSuccess>
{
    protected override Task Run(OnLoginSuccess args)
    {
        // Only the work that Load does before it returns is sure to be over when the login goes
        // on.
        Game.Scene.GetComponent<HeroComponent>().Load();
        return Task.CompletedTask;
    }
}

[EventOrder(160)]
public sealed class LoginLoadData_HeroDebrisComponent : AEvent<OnLoginSuccess>
{
    /// <summary>
    /// The request is returned, so the login waits for the debris, though not in the same way for
    /// the heroes above.
    /// </summary>
    protected override Task Run(OnLoginSuccess args) => HeroDebrisCommand.RequestHeroDebrisGetAll();
}

[EventOrder(170)]
public sealed class LoginLoadData_HeroFetterAwardComponent : AEvent<OnLoginSuccess>
{
    protected override Task Run(OnLoginSuccess args) => HeroFetterAwardCommand.RequestHeroFetterAwardGetAll();
}

[EventOrder(190)]
public sealed class LoginLoadData_HatchComponent : AEvent<OnLoginSuccess>
{
    protected override Task Run(OnLoginSuccess args) => HatchCommand.RequestGetAll();
}

[EventOrder(210)]
public sealed class LoginLoadData_HeroSummonComponent : AEvent<OnLoginSuccess>
{
    protected override Task Run(OnLoginSuccess args)
    {
        // As with the heroes, nothing that PullAll may leave running is waited for.
        Game.Scene.GetComponent<HeroSummonComponent>().PullAll();
        return Task.CompletedTask;
    }
}
