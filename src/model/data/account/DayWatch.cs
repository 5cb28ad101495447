using Zanpari.Engine;
using Zanpari.Framework;

namespace Zanpari.Model;

/// <summary>Notices that a new day has begun while the game is running.</summary>
public static class DayWatch
{
    /// <summary>The account's day turns at this hour of the server's time zone.</summary>
    public const int UserDayHour = 5;

    /// <summary>Checks once a second for as long as the owner lives. The player notices no request: he may be in a battle.</summary>
    /// <param name="start_of_today">When the current day began, in server time.</param>
    public static void Start(Entity owner, Func<int> start_of_today, Action on_new_day) =>
        HttpComponent.InBackground(() => Watch(owner, start_of_today, on_new_day)).ForgetLog();

    private static async Task Watch(Entity owner, Func<int> start_of_today, Action on_new_day)
    {
        for (var last = TimeUtil.Now(); !owner.IsDisposed; await Wait.Seconds(1))
        {
            // The clock may have been set back since, as by the sign-in.
            last = Math.Min(last, TimeUtil.Now());
            if (last >= start_of_today()) continue;
            last = TimeUtil.Now();
            // The sign-in sets the clock, maybe to another day, before there is an account to ask for.
            if (UserComponent.Instance is { user: not null }) on_new_day();
        }
    }
}
