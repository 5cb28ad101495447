using Zanpari.Engine;
using Zanpari.EventType;
using Zanpari.Framework;
using Zanpari.Model;

namespace Zanpari.View;

/// <summary>The battle's times as a player reads them.</summary>
public static class BattleClock
{
    public const int FramesPerSecond = 30;

    /// <summary>"01:30"</summary>
    public static string Minutes(int seconds) => $"{seconds / 60:00}:{seconds % 60:00}";

    /// <summary>Whether another second of the battle has begun since the last call. The view doesn't see every frame.</summary>
    public static bool HasTicked(ref long second)
    {
        var now = Room.Instance.frame / FramesPerSecond;
        if (now == second) return false;
        second = now;
        return true;
    }

    /// <summary>Shows each second down to 1, in the battle's time. False if the window was closed before the end.</summary>
    public static async Task<bool> CountSeconds(this UIBase window, int seconds, Action<int> show)
    {
        for (; seconds >= 1; seconds--)
        {
            show(seconds);
            if (!await window.Stays(1000)) return false;
        }
        return true;
    }
}
