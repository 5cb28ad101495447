/*
 * Expands four outfits into rows of four tables. Outfit writes the outfit itself, then for each
 * star a skill, an attribute and the star row that ties them to a cost. The skill is found by the
 * outfit's id and the star together, the attribute by a number made from both. Check walks the
 * finished tables the same way and reports stars whose skill is missing.
 */
using Zanpari.Model;

namespace Zanpari.Content;

/// <summary>The trainer's outfits. Each helps the sprites of one element, and has a skill for the electric ones.</summary>
public sealed class Trainer : TableContent
{
    private const int MaxStar = 5;

    public override IEnumerable<object> Rows() =>
    [
        .. Outfit(1, QualityType.Green, "student", "见习召唤师", "静电毛衣", "sweater", 5, BattleUnitDuty.Grass),
        .. Outfit(2, QualityType.Blue, "detective", "雾都侦探", "灵光一闪", "light-bulb", 5, BattleUnitDuty.Water),
        .. Outfit(3, QualityType.Purple, "ninja", "夜行忍者", "雷遁术", "high-voltage", 4, BattleUnitDuty.Fire),
        .. Outfit(4, QualityType.Orange, "astronaut", "星际旅人", "流星电台", "satellite-antenna", 3, BattleUnitDuty.SuperPower),
    ];

    public override IEnumerable<string> Check()
    {
        foreach (var (id, outfit) in TrainerSkinConfigCategory.Instance.GetAll())
        {
            // Without stars the loop below doesn't run, so such an outfit gives just the one
            // message. Stars are expected to run from 1 to the top without a gap.
            var top = TrainerSkinStarLevelConfigCategory.Instance.GetSkinMaxStarLevel(id);
            if (top == 0) yield return $"outfit {id} has no star";
            for (var star = 1; star <= top; star++)
                if (TrainerSkinSkillConfigCategory.Instance.Get(outfit.skin_skill_id, star) == null)
                    yield return $"outfit {id} has no skill at star {star}";
        }
    }

    private static IEnumerable<object> Outfit(
        int id, QualityType quality, string picture, string name, string skill, string skillIcon, int wave, BattleUnitDuty duty)
    {
        // The element counts for the attribute only. The skill's text speaks of electric sprites
        // whatever the outfit's element is.
        var (sprites, english) = Sprites(duty);
        yield return new TrainerSkinConfig
        {
            skin_id = id,
            quality = quality,
            _name_key = name,
            skin_skill_id = id,
            big_img = picture,
            small_img = picture,
        };
        // The skill table has a row for each star, even though title, icon and wave stay the same,
        // because Check looks for one at every star up to the top.
        for (var star = 1; star <= MaxStar; star++)
        {
            // Attack is one step of quality ahead of the percentage: star 1 gives twice the
            // quality's number as attack and once as percent, star 5 six times and five times. The
            // table holds attack times 1000 and percent times 10, while the texts show the plain
            // numbers.
            var attack = (int)quality * (star + 1);
            var percent = (int)quality * star;
            yield return new TrainerSkinSkillConfig
            {
                skin_skill_id = id,
                star_level = star,
                _name_key = skill,
                icon = skillIcon,
                wave = wave,
                atk = attack * 1000,
                _desc_key = Text($"每过{wave}波，我方电系精灵的攻击力+{attack}", $"Every {wave} waves, your electric sprites gain {attack} attack"),
            };
            yield return new TrainerSkinAttrConfig
            {
                skin_attr_id = id * 100 + star,
                _desc_key = Text($"{sprites}的攻击力+{percent}%", $"{percent}% more attack for {english}"),
                duty = duty,
                keys = [NumericType.AttackPct],
                values = [percent * 10],
            };
            // The attribute id must be the one written just above: outfit 3 at star 2 has 302 in
            // both. The first star asks for one copy and no thread.
            yield return new TrainerSkinStarLevelConfig
            {
                skin_id = id,
                star_level = star,
                skin_attr_id = id * 100 + star,
                special_cost = new ThingTrainerSkinParam(id, star),
                common_cost = star == 1 ? null : StarMaterial(Goods.GoldenThread, quality, star),
            };
        }
    }
}
