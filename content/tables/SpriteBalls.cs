/*
 * Expands four short descriptions of balls into rows of four tables. Ball writes the ball, then a
 * skill for each grade, then for each star an attribute and a star row that points at that
 * attribute and at the skill of the star's grade. Both ends of these links compute the ids from
 * the ball's id, so their formulas have to change together. Check reads the finished tables and
 * reports broken rules.
 */
using Zanpari.Model;

namespace Zanpari.Content;

/// <summary>
/// The balls that the trainer carries. Each calls a friend to the battle, more easily with every second star. The friend is paid for like
/// a summon, and a call that the player can't pay is lost.
/// </summary>
public sealed class SpriteBalls : TableContent
{
    private const int MaxStar = 5;

    private enum Spent { Coins, Chips, Gambles }

    public override IEnumerable<object> Rows() =>
    [
        .. Ball(1, QualityType.Green, "yarn", "毛线球", "滚到哪里，哪里就有小家伙追过来", BattleUnitDuty.Normal,
            "追着线跑", Spent.Coins, 60, hero: 2001),
        .. Ball(2, QualityType.Blue, "basketball", "弹弹篮球", "拍三下，朋友就来了", BattleUnitDuty.Electricity,
            "快攻", Spent.Chips, 5, hero: 3007),
        .. Ball(3, QualityType.Purple, "pool-8-ball", "神秘黑八", "摇一摇，它会告诉你答案", BattleUnitDuty.SuperPower,
            "再许一个愿", Spent.Gambles, 5, hero: 4002),
        .. Ball(4, QualityType.Orange, "mirror-ball", "迪斯科球", "音乐一响，谁都坐不住", BattleUnitDuty.Water,
            "全场一起跳", Spent.Chips, 8, hero: 4001),
    ];

    public override IEnumerable<string> Check()
    {
        foreach (var id in SpriteBallConfigCategory.Instance.GetAll().Keys)
            if (SpriteBallStarLevelConfigCategory.Instance.getBallMaxStarLevel(id) == 0)
                yield return $"ball {id} has no star";
        // A skill must wait for exactly one kind of spending. The hero is looked up only when that
        // holds, so a skill gives one message at a time.
        foreach (var skill in SpriteBallSkillConfigCategory.Instance.GetAll().Values)
            if (new[] { skill.coin, skill.chip, skill.gamble }.Count(amount => amount > 0) != 1)
                yield return $"the skill {skill.ball_skill_id} of a ball waits for more than one thing, or for none";
            else if (!GlobalConfigCategory.Single.initial_thing.OfType<ThingHeroParam>().Any(hero => hero.cfg_id == skill.hero_id))
                yield return $"the skill {skill.ball_skill_id} of a ball calls {skill.hero_id}, but for new players anybody would come";
    }

    private static IEnumerable<object> Ball(
        int id, QualityType quality, string icon, string name, string desc, BattleUnitDuty duty,
        string skill, Spent spent, int amount, int hero)
    {
        yield return new SpriteBallConfig { ball_id = id, quality = quality, icon = icon, _name_key = name, _desc_key = desc };

        // The division rounds down: 60 gives 60, 54 and 48, and 8 gives 8, 7 and 6, but 5 gives 5,
        // 4 and 4. An amount of 1 would drop to 0 at grade 2, which Check reports.
        for (var grade = 1; grade <= Grade(MaxStar); grade++)
            yield return Skill(10 * id + grade, grade, skill, icon, spent, amount * (11 - grade) / 10, hero);

        for (var star = 1; star <= MaxStar; star++)
        {
            // The text shows the percentage as it is and the table stores ten times that, so 6%
            // becomes 60. Change one and the other has to follow.
            var percent = (int)quality * star;
            var (sprites, english) = Sprites(duty);
            yield return new SpriteBallAttrConfig
            {
                ball_attr_id = 100 * id + star,
                _desc_key = Text($"{sprites}的物理暴击伤害+{percent}%", $"{percent}% more physical crit damage for {english}"),
                duty = duty,
                keys = [NumericType.PhysicalCritGrowthBaseAdd],
                values = [10 * percent],
            };
            // The first star costs only its one copy. From the second on, both the copies and the
            // material grow with the star.
            yield return new SpriteBallStarLevelConfig
            {
                ball_id = id,
                star_level = star,
                ball_attr_id = 100 * id + star,
                ball_skill_id = 10 * id + Grade(star),
                special_cost = new ThingSpriteBallParam(id, star),
                common_cost = star == 1 ? null : StarMaterial(Goods.BallPolish, quality, star),
            };
        }
    }

    /// <summary>
    /// Stars 1 to 5 give the grades 1, 1, 2, 2 and 3, so stars 3 and 5 bring a better skill and the
    /// others only a better attribute.
    /// </summary>
    private static int Grade(int star) => (star + 1) / 2;

    private static SpriteBallSkillConfig Skill(
        int id, int grade, string title, string icon, Spent spent, int amount, int hero)
    {
        // Grades 1, 2 and 3 allow 2, 3 and 4 calls. That keeps a higher grade better even where
        // rounding leaves the amount unchanged.
        var times = grade + 1;
        var (name, english) = Heroes.Name(hero);
        // The last arm takes whatever is neither coins nor chips. Another kind of spending needs
        // an arm here and a column below, or it would be described as wishes with all three
        // amounts at 0.
        var (what, whatEnglish) = spent switch
        {
            Spent.Coins => ($"每花掉{amount}颗幻晶球", $"For every {amount} orbs spent"),
            Spent.Chips => ($"每花掉{amount}颗幽光石", $"For every {amount} glowstones spent"),
            _ => ($"每进行{amount}次稀有或更高的祈愿", $"For every {amount} wishes for a Rare sprite or better"),
        };
        return new()
        {
            ball_skill_id = id,
            _name_key = title,
            coin = spent == Spent.Coins ? amount : 0,
            chip = spent == Spent.Chips ? amount : 0,
            gamble = spent == Spent.Gambles ? amount : 0,
            hero_id = hero,
            max_count = times,
            _desc_key = Text(
                $"{what}，就会呼唤{name}，每场战斗最多{times}次。付得起召唤的费用，它才会来",
                $"{whatEnglish}, the ball calls {english}, up to {times} times a battle. It only comes if you can afford a summon."),
            star_level = grade,
            icon = icon,
        };
    }
}
