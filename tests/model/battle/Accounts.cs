namespace Zanpari.Model.Tests;

/// <summary>Players for the battles of tests and benchmarks.</summary>
public static class Accounts
{
    /// <summary>EconomyBench prints them.</summary>
    private static readonly (int Heroes, int Level, int Star, int Artifacts, int ArtifactLevel, int Talents, int Title)[] Arrivals =
    [
        (21, 1, 0, 0, 0, 0, 1),
        (22, 2, 0, 0, 0, 0, 1),
        (22, 3, 0, 0, 0, 0, 1),
        (22, 5, 0, 5, 1, 0, 1),
        (24, 5, 1, 6, 2, 0, 2),
        (26, 8, 1, 9, 3, 4, 4),
        (27, 10, 2, 10, 3, 6, 5),
        (30, 11, 2, 11, 4, 7, 6),
        (32, 14, 2, 13, 4, 10, 6),
        (33, 16, 3, 15, 5, 14, 7),
        (34, 24, 5, 19, 7, 30, 10),
    ];

    /// <summary>Owns every hero at one star and level, and nothing else.</summary>
    public static PlayerInfo Plain(string uid, int star = 1, int level = 1, bool is_ai = false) =>
        new(uid, uid, 1, "", Heroes(hero => new HeroInfo(hero.id, star, 0, level, false)), is_ai: is_ai);

    /// <summary>Owns the heroes that every account begins with, and nothing else.</summary>
    public static PlayerInfo New(int level = 1, bool is_ai = false) => new("new", "new", 1, "", NewHeroes(_ => level), is_ai: is_ai);

    /// <summary>The same when the tour of home is over, on which one of them is raised by a tap.</summary>
    public static PlayerInfo AfterTour(bool is_ai = false) =>
        new("new", "new", 1, "", NewHeroes(id => id == 3007 ? 6 : 1), is_ai: is_ai);

    /// <summary>
    /// What a player who pays nothing holds on reaching a chapter, counted from 1. The one after the last stands for the end of his
    /// first month. The computer plays it.
    /// </summary>
    public static PlayerInfo Fair(int chapter, string uid = "fair")
    {
        var (heroes, level, star, artifacts, artifact_level, talents, title) = Arrivals[chapter - 1];
        var later = HeroConfigCategory.Instance.GetAll().Values.Where(hero => !hero.Hide).Select(hero => hero.id).Except(FirstHeroes);
        return new PlayerInfo(
            uid, uid, 1, "",
            FirstHeroes.Concat(later).Take(heroes).ToDictionary(id => id, id => new HeroInfo(id, star, 0, level, false)),
            artifact:
            [
                .. ArtifactConfigCategory.Instance.GetAll().Values.OrderBy(artifact => artifact.quality).Take(artifacts)
                    .Select(artifact => new ArtifactInfo(artifact.id, 0, artifact_level)),
            ],
            talent_level: talents,
            mainline: title,
            is_ai: true);
    }

    /// <summary>Owns every hero, with stars, skins, artifacts, talents and a trainer as the dice fall.</summary>
    public static PlayerInfo Random(string uid, Random dice)
    {
        var stars = HeroAttrGroupConfigCategory.Instance.GetAll().Keys.ToArray();
        var levels = HeroLevelAttrGroupConfigCategory.Instance.GetAll().Keys.ToArray();
        var skins = Some(HeroSkinConfigCategory.Instance.GetAll().Values);
        var trainer = dice.Pick(TrainerSkinSkillConfigCategory.Instance.GetAll().Values);
        return new PlayerInfo(
            uid, uid, 1, "",
            Heroes(hero => new HeroInfo(
                hero.id, dice.Pick(stars), skins.Find(skin => skin.hero_cid == hero.id)?.id ?? 0, dice.Pick(levels), false)),
            artifact: Some(
                from row in ArtifactBattleConfigCategory.Instance.GetAll().Values
                group row.star by row.id into artifact
                select new ArtifactInfo(artifact.Key, dice.Pick([.. artifact]), 1)),
            talent_level: dice.Pick(TalentBattleConfigCategory.Instance.GetAll().Keys),
            owned_heroskin: [.. skins.Select(skin => skin.id)],
            mainline: dice.Pick(MainlineConfigCategory.Instance.GetAll().Keys),
            main_skin_id: trainer.skin_skill_id,
            main_skin_level: trainer.star_level,
            sprite_ball_id: dice.Pick(SpriteBallConfigCategory.Instance.GetAll().Keys),
            sprite_ball_level: 1,
            main_skins: Some(TrainerSkinAttrConfigCategory.Instance.GetAll().Values),
            sprite_balls: Some(SpriteBallAttrConfigCategory.Instance.GetAll().Values));

        List<T> Some<T>(IEnumerable<T> all) => [.. all.Where(_ => dice.Next(2) == 0)];
    }

    public static T Pick<T>(this Random dice, IReadOnlyList<T> all) => all[dice.Next(all.Count)];

    private static IEnumerable<int> FirstHeroes =>
        GlobalConfigCategory.Single.initial_thing.OfType<ThingHeroParam>().Select(hero => hero.cfg_id);

    private static Dictionary<int, HeroInfo> NewHeroes(Func<int, int> level) =>
        FirstHeroes.ToDictionary(id => id, id => new HeroInfo(id, 0, 0, level(id), false));

    private static Dictionary<int, HeroInfo> Heroes(Func<HeroConfig, HeroInfo> grown) =>
        HeroConfigCategory.Instance.GetAll().Values.Where(hero => !hero.Hide).ToDictionary(hero => hero.id, grown);
}
