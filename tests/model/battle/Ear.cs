/*
 * Records battle events for tests to read back by type. The handlers are classes of their own and
 * hold no Ear, so they reach the open one through the static _open. A new Ear takes the place of
 * the last, and with none open events are dropped.
 */
using Zanpari.EventType;
using Zanpari.Framework;

namespace Zanpari.Model.Tests;

/// <summary>Collects a battle's events, in their order, until it is disposed. It listens where the view would: after the rules.</summary>
public sealed class Ear : IDisposable
{
    private static Ear? _open;

    public readonly List<object> All = [];

    public Ear() => _open = this;

    public List<T> Of<T>() => [.. All.OfType<T>()];
    public void Dispose() => _open = null;

    /// <summary>
    /// An event type needs a closed subclass below to be heard. Without one, Of returns an empty
    /// list, which looks the same as an event that never happened.
    /// </summary>
    [EventOrder(100)]
    public abstract class For<T> : AEvent<T> where T : struct
    {
        protected override Task Run(T args)
        {
            _open?.All.Add(args);
            return Task.CompletedTask;
        }
    }

    public sealed class Stages : For<BattleWaveStageChange>;
    public sealed class Creations : For<UnitCreate>;
    public sealed class Removals : For<UnitRemove>;
    public sealed class HeroRemovals : For<HeroRemove>;
    public sealed class HeroCounts : For<PlayerHeroCountChange>;
    public sealed class Cells : For<HeroCellChange>;
    public sealed class Arrivals : For<HeroSwapperMenuNotify>;
    public sealed class Recipes : For<MythicHeroMerge>;
    public sealed class Gambles : For<GambleStatistic>;
    public sealed class Cards : For<HeroCardRewards>;
    public sealed class Missions : For<BattleMissionComplete>;
    public sealed class DungeonBosses : For<InGameBossDead>;
    public sealed class Phrases : For<ShowChatMsg>;
}
