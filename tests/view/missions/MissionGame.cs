using Zanpari.Framework;
using Zanpari.Model;

namespace Zanpari.View.Tests;

/// <summary>A player at home who earns rewards and claims them.</summary>
public abstract class MissionGame : RealGame
{
    /// <summary>Signs in and taps an entry at the side of the home page.</summary>
    protected T Enter<T>(string entry) where T : Entity
    {
        TapEntry(GoHome(), entry);
        return Opened<T>();
    }

    protected void Do(MissionConditionType deed, long amount)
    {
        Me.Report(deed, amount);
        Sync();
        Play(0.5);
    }

    /// <summary>Taps what gives a reward, and closes the window that shows it.</summary>
    protected static void Claim(Entity owner, string key)
    {
        Tap(owner, key);
        CloseRewards();
    }

    protected static void CloseRewards()
    {
        Play(1);
        while (UI.GetOne<UICommonRewardWindow>() is { } rewards) Finish(UI.Close(rewards.ui));
        Play(2);
    }
}
