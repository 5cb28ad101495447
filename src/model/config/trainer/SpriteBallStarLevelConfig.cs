using Zanpari.Framework;

namespace Zanpari.Model;

/// <summary>A star level of a ball and the price of reaching it. The first star is the ball's activation.</summary>
public sealed class SpriteBallStarLevelConfig
{
    [Key, Refers<SpriteBallConfigCategory>] public int ball_id;
    [Key, NoGap(1, Per = nameof(ball_id))] public int star_level;
    [Refers<SpriteBallAttrConfigCategory>] public int ball_attr_id;
    [Refers<SpriteBallSkillConfigCategory>] public int ball_skill_id;
    /// <summary>Copies of a ball. The red dots look at this price alone.</summary>
    [NotEmpty] public ThingSpriteBallParam? special_cost;
    public ThingGoodsParam? common_cost;

    /// <summary>The level brings a skill that the one below hasn't.</summary>
    public bool is_skill_changed => SpriteBallStarLevelConfigCategory.Instance.Get(ball_id, star_level - 1) is { } below
        ? below.ball_skill_id != ball_skill_id
        : ball_skill_id_ref != null;

    public SpriteBallConfig? ball_id_ref => SpriteBallConfigCategory.Instance.Get(ball_id);
    public SpriteBallAttrConfig? ball_attr_id_ref => SpriteBallAttrConfigCategory.Instance.Get(ball_attr_id);
    public SpriteBallSkillConfig? ball_skill_id_ref => SpriteBallSkillConfigCategory.Instance.Get(ball_skill_id);
}

public sealed class SpriteBallStarLevelConfigCategory : PairCategory<SpriteBallStarLevelConfigCategory, int, int, SpriteBallStarLevelConfig>
{
    private DicList<int, SpriteBallStarLevelConfig> _stars => field ??= GetAll().Values.ToDicList(row => row.ball_id);

    public int getBallMaxStarLevel(int ball_id) => _stars[ball_id]?.Max(row => row.star_level) ?? 0;
}
