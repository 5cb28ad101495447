/*
 * Checks how heroes grow and which skills they show. The growth test walks the loaded hero, level
 * and star tables and writes each hero's attributes into one numeric unit, comparing every load
 * with the one before. The skill tests use only nodes built by Node, so changes of content don't
 * touch them: one asks HeroStats what a player sees at a star, the other follows replacements back
 * to their first skill.
 */
using Xunit;

namespace Zanpari.Model.Tests;

public sealed class HeroGrowthTests : World
{
    /// <summary>Factors meet attributes by their place alone: one out of place would make heroes weaker, or their mana endless.</summary>
    [Fact]
    public void Every_hero_grows_with_each_star_and_level()
    {
        var numeric = NumericTests.Unit(is_hero: true);
        foreach (var hero in HeroConfigCategory.Instance.GetAll().Values)
        {
            var last = 0L;
            // Level 0 needs only a positive attack. Level 1 must then equal it, and growth is
            // demanded from level 2 on.
            for (var level = 0; level <= HeroLevelConfigCategory.Instance.GetRareMaxLevel(hero.rare); level++)
                Grows(level > 1, star: 0, level);
            // Without this reset, star 0 at level 1 would be compared with the attack at the
            // highest level and fail.
            last = 0;
            for (var star = 0; HeroStarConfigCategory.Instance.Get(hero.rare, star) != null; star++)
                Grows(star > 0, star, level: 1);

            void Grows(bool more, int star, int level)
            {
                // The unit is reused, so the fixed mana also proves that a load replaces earlier
                // values instead of adding to them.
                hero.LoadAttribute(numeric, star, level);
                numeric.Get(NumericType.Attack, out long attack);
                numeric.Get(NumericType.MaxMp, out long mana);
                Assert.True(more ? attack > last : level == 1 && last != 0 ? attack == last : attack > 0,
                    $"{hero.id} at star {star}, level {level}: {last}, then {attack}");
                Assert.Equal(100_000, mana);
                last = attack;
            }
        }
    }

    [Fact]
    public void A_hidden_skill_gives_way_to_the_one_that_will_replace_it()
    {
        const int hidden = 300710, shown = 300720, better = 300721, revealed = 200120, later = 400130;
        HeroStarNodeConfig[] nodes =
        [
            Node(1, new LevelInitNode { lst = [shown, hidden, hidden] }),
            Node(2, new LevelAttributeNode()),
            Node(3, new LevelUnlockNode { unlock = later }),
            Node(5, new LevelReplaceNode { replace = new() { [hidden] = revealed } }),
            Node(7, new LevelReplaceNode { replace = new() { [shown] = better } }),
        ];
        // The hidden skill, listed twice, shows once as its successor. The star 7 replacement
        // isn't announced beforehand: the old skill simply stays until then.
        AssertShown(star: 2, [revealed, shown, later], (later, 3), (revealed, 5));
        AssertShown(star: 4, [revealed, shown, later], (revealed, 5));
        AssertShown(star: 7, [revealed, better, later]);

        void AssertShown(int star, int[] groups, params (int, int)[] to_come)
        {
            var (shown, from_star) = HeroStats.GetAllDisplaySkillId(nodes, star);
            Assert.Equal(groups, shown);
            Assert.Equal(to_come, from_star.Select(entry => (entry.Key, entry.Value)));
        }
    }

    [Fact]
    public void A_skill_is_traced_to_its_root()
    {
        var table = HeroStarNodeConfigCategory.Of(
            Node(3, new LevelReplaceNode { replace = new() { [100] = 101 } }),
            Node(5, new LevelReplaceNode { replace = new() { [101] = 102 } }),
            Node(7, new LevelReplaceNode { replace = new() { [201] = 202, [202] = 201 } }));
        // 102 leads over 101 to 100, while 7 is in no replacement and so is its own root.
        Assert.Equal([100, 100, 100, 7], new[] { 100, 101, 102, 7 }.Select(table.GetRootSkillGroup));
        // 201 and 202 replace each other, so neither is a true root; the search must only end at
        // one of them.
        Assert.Contains(table.GetRootSkillGroup(201), new[] { 201, 202 });
    }

    private static HeroStarNodeConfig Node(int star, LevelNode result) => new() { id = 1, level = star, result = result };
}
