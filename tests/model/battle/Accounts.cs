namespace Zanpari.Model.Tests;

/// <summary>Players for the battles of tests and benchmarks.</summary>
public static class Accounts
{
    /// <summary>Owns every hero at one star and level, and nothing else.</summary>
    public static PlayerInfo Plain(string uid, int star = 1, int level = 1, bool is_ai = false) =>
        new(uid, uid, 1, "", Heroes(hero => new HeroInfo(hero.id, star, 0, level, false)), is_ai: is_ai);

    /// <summary>
    /// What a player who pays nothing may have on coming to a chapter, counted from 1: the first heroes and then ever more of the others,
    /// with stars, levels, talents, titles and artifacts that grow along. The computer plays it.
    /// </summary>
    public static PlayerInfo Fair(int chapter, string uid = "fair")
    {
        var done = chapter - 1;
        var first = GlobalConfigCategory.Single.initial_thing.OfType<ThingHeroParam>().Select(hero => hero.cfg_id).ToList();
        var later = HeroConfigCategory.Instance.GetAll().Values.Where(hero => !hero.Hide).Select(hero => hero.id).Except(first);
        var artifacts = ArtifactConfigCategory.Instance.GetAll().Values.OrderBy(artifact => artifact.quality).Take(3 * done / 2);
        return new PlayerInfo(
            uid, uid, 1, "",
            first.Concat(later.Take(3 * done / 2)).ToDictionary(id => id, id => new HeroInfo(id, 2 * done / 3, 0, 1 + 3 * done, false)),
            artifact: [.. artifacts.Select(artifact => new ArtifactInfo(artifact.id, done / 4, chapter))],
            talent_level: 2 * done,
            mainline: chapter,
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

    private static Dictionary<int, HeroInfo> Heroes(Func<HeroConfig, HeroInfo> grown) =>
        HeroConfigCategory.Instance.GetAll().Values.Where(hero => !hero.Hide).ToDictionary(hero => hero.id, grown);
}
