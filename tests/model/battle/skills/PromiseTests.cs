/*
 * Runs skills, heroes and skins from the game's real config tables, so a change of balance or data
 * can break these tests. Cast fires a skill's release effect directly from a fresh Caster, and the
 * damage is read from the health that the monsters lost.
 */
using Xunit;

namespace Zanpari.Model.Tests;

/// <summary>The heroes' own skills keep what their texts promise.</summary>
public sealed class PromiseTests : SkillWorld
{
    private const int Boomerang = 200520, WaterJet = 300320, Beam = 501320;

    [Theory]
    [InlineData(Boomerang)]
    [InlineData(WaterJet)]
    [InlineData(Beam)]
    public void What_strikes_everybody_on_its_way_spares_nobody(int skill)
    {
        // The fifteen monsters share one cell, so a cap on targets in the skill's row would leave
        // some unhurt.
        var crowd = Enumerable.Range(0, 15).Select(_ => Dummy()).ToArray();
        Cast(skill, crowd[0]);
        Tick(60);
        Assert.All(crowd, monster => Assert.True(Lost(monster) > 0));
    }

    [Fact]
    public void Only_what_another_skill_slows_is_an_easy_target_for_the_blowfish()
    {
        const int blowfish = 5002, spike = 500220, bubble = 200120;
        // Each of them brings a tide, which slows every enemy a little.
        foreach (var owner in new[] { Me, Me, Partner, Partner }) Disarm(AddHero(blowfish, owner, star: 12));
        var monster = Dummy();
        var usual = Strike();
        // Proves that the tides already slow the monster, so the usual damage was not measured on
        // an unslowed one.
        Assert.True(monster.numeric[NumericType.Turtle] > 0);
        Cast(bubble, monster);
        Tick(20);
        Assert.Equal(2 * usual, Strike());

        // Measures a difference, so the damage done by the bubble before the second strike is not
        // counted.
        long Strike()
        {
            var before = Lost(monster);
            Cast(spike, monster);
            Tick(20);
            return Lost(monster) - before;
        }
    }

    [Fact]
    public void A_skin_makes_the_skill_of_the_grown_up_form_likelier_too()
    {
        const int dragon = 5115, painted_egg = 501501, fireball = 511520;
        var hero = UnitFactory.CreateHero(new HeroInfo(dragon, 0, painted_egg, 1, false), Me)!;
        // The expected chance is built from the tables, so it follows changes to either number.
        var promised = HeroSkinConfigCategory.Instance.Get(painted_egg)!.child!.value_add;
        Assert.Equal(SkillConfigCategory.Instance.Get(fireball)!.chance + promised, hero.hero!.GetChance(fireball));
    }

    private static void Cast(int skill, Unit target) => Fire(Caster(), target, SkillConfigCategory.Instance.Get(skill)!.release_effect);
}
