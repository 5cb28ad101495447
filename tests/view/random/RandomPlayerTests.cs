/*
 * Plays the random player once per seed on two kinds of account, a new one and one with progress,
 * items and money. Seed has to come first, because Any, Chance and Roam draw from the generator it
 * creates.
 */
using Xunit;
using Zanpari.Model;

namespace Zanpari.View.Tests;

/// <summary>A range of seeds always plays the same games. <c>ZANPARI_SEEDS=100-139</c> plays others, <c>ZANPARI_STEPS</c> longer ones.</summary>
public sealed class RandomPlayerTests : RandomPlayer
{
    /// <summary>
    /// Roam checks this limit only between outings of 300 steps, so even 100 plays a whole outing.
    /// </summary>
    private static readonly int Steps = int.Parse(Environment.GetEnvironmentVariable("ZANPARI_STEPS") ?? "900");

    public static TheoryData<int> Seeds()
    {
        // "100-139" gives 40 seeds. A lone "7" is both first and last, so it gives one.
        var ends = Array.ConvertAll((Environment.GetEnvironmentVariable("ZANPARI_SEEDS") ?? "1-2").Split('-'), int.Parse);
        return [.. Enumerable.Range(ends[0], ends[^1] - ends[0] + 1)];
    }

    [Theory, MemberData(nameof(Seeds))]
    public void A_new_account_survives(int seed)
    {
        Seed(seed);
        SignInAsNewPlayer();
        Roam(Steps);
    }

    [Theory, MemberData(nameof(Seeds))]
    public void A_rich_account_survives(int seed)
    {
        Seed(seed);
        Me.UnlockAdventures();
        Me.PassChapters(Any([8, 12, 100]));
        Me.SetBattleCount(50);
        Me.Give([.. Things(count: 40).Where(_ => Chance(0.8)), Gold(200_000), Coins(2_000_000)]);
        SignIn();
        Roam(Steps);
    }
}
