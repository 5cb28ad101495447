using Xunit;

namespace Zanpari.Model.Tests;

/// <summary>The heroes' own skills keep what their texts promise.</summary>
public sealed class PromiseTests : SkillWorld
{
    [Fact]
    public void A_boomerang_spares_nobody_on_its_way()
    {
        const int boomerang = 200520;
        var crowd = Enumerable.Range(0, 9).Select(_ => Dummy()).ToArray();
        Cast(boomerang, crowd[0]);
        Tick(60);
        Assert.All(crowd, monster => Assert.True(Lost(monster) > 0));
    }

    [Fact]
    public void Only_what_another_skill_slows_is_an_easy_target_for_the_blowfish()
    {
        const int blowfish = 5002, spike = 500220, bubble = 200120;
        Disarm(AddHero(blowfish, star: 12));
        var monster = Dummy();
        var usual = Strike();
        Assert.True(monster.numeric[NumericType.Turtle] > 0);
        Cast(bubble, monster);
        Tick(20);
        Assert.Equal(2 * usual, Strike());

        long Strike()
        {
            var before = Lost(monster);
            Cast(spike, monster);
            Tick(20);
            return Lost(monster) - before;
        }
    }

    private static void Cast(int skill, Unit target) => Fire(Caster(), target, SkillConfigCategory.Instance.Get(skill)!.release_effect);
}
