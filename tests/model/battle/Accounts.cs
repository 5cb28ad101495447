namespace Zanpari.Model.Tests;

/// <summary>Players for the battles of tests and benchmarks.</summary>
public static class Accounts
{
    /// <summary>Owns every hero at one star and level, and nothing else.</summary>
    public static PlayerInfo Plain(string uid, int star = 1, int level = 1, bool is_ai = false) =>
        new(uid, uid, 1, "", Heroes(hero => new HeroInfo(hero.id, star, 0, level, false)), is_ai: is_ai);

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
