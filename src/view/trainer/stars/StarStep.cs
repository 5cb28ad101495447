using Zanpari.Model;

namespace Zanpari.View;

/// <summary>A star level of an outfit or a ball: what it brings, and the price of reaching it.</summary>
public sealed record StarStep(int star_level, string attr, SkillText? skill, ThingParam? special_cost, ThingParam? common_cost)
{
    /// <summary>The player has the copies that it takes. Red dots look at nothing else.</summary>
    public bool has_copies => ThingUtil.CheckThingEnough(special_cost);

    public static StarStep? Of(TrainerSkinConfig skin, int star) =>
        TrainerSkinStarLevelConfigCategory.Instance.Get(skin.skin_id, star) is { } row
            ? new(star, row.skin_attr_id_ref?.desc ?? "",
                SkillText.Of(TrainerSkinSkillConfigCategory.Instance.Get(skin.skin_skill_id, star)), row.special_cost, row.common_cost)
            : null;

    public static StarStep? Of(SpriteBallConfig ball, int star) =>
        SpriteBallStarLevelConfigCategory.Instance.Get(ball.ball_id, star) is { } row
            ? new(star, row.ball_attr_id_ref?.desc ?? "", SkillText.Of(row.ball_skill_id_ref), row.special_cost, row.common_cost)
            : null;
}

/// <summary>What a player reads of an outfit's or a ball's skill.</summary>
public sealed record SkillText(string name, string desc, string icon, int level)
{
    public static SkillText? Of(TrainerSkinSkillConfig? row) => row == null ? null : new(row.name, row.desc, row.icon, row.star_level);
    public static SkillText? Of(SpriteBallSkillConfig? row) => row == null ? null : new(row.name, row.desc, row.icon, row.star_level);
}
