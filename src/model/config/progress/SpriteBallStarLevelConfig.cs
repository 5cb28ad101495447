using Zanpari.Framework;

namespace Zanpari.Model;

/// <summary>A star level of a ball and the price of reaching it. The first star is the ball's activation.</summary>
public sealed class SpriteBallStarLevelConfig : IUIParam
{
    [Key, Refers<SpriteBallConfigCategory>] public int ball_id;
    [Key, NoGap(1, Per = nameof(ball_id))] public int star_level;
    [Refers<SpriteBallAttrConfigCategory>] public int ball_attr_id;
    [Refers<SpriteBallSkillConfigCategory>] public int ball_skill_id;
    /// <summary>Copies of a ball. The red dots look at this price alone.</summary>
    [NotEmpty] public ThingSpriteBallParam? special_cost;
    public ThingGoodsParam? common_cost;

    internal bool _is_skill_changed;

    /// <summary>The level brings a skill that the one below hasn't.</summary>
    public bool is_skill_changed => _is_skill_changed;

    public SpriteBallConfig? ball_id_ref => SpriteBallConfigCategory.Instance.Get(ball_id);
    public SpriteBallAttrConfig? ball_attr_id_ref => SpriteBallAttrConfigCategory.Instance.Get(ball_attr_id);
    public SpriteBallSkillConfig? ball_skill_id_ref => SpriteBallSkillConfigCategory.Instance.Get(ball_skill_id);
}

public sealed class SpriteBallStarLevelConfigCategory : PairCategory<SpriteBallStarLevelConfigCategory, int, int, SpriteBallStarLevelConfig>
{
    private readonly Dictionary<int, int> _ball_max_star_map = [];

    public int getBallMaxStarLevel(int ball_id) => _ball_max_star_map.GetValueOrDefault(ball_id);

    protected override void CustomEndInit()
    {
        foreach (var row in GetAll().Values)
        {
            _ball_max_star_map[row.ball_id] = Math.Max(row.star_level, getBallMaxStarLevel(row.ball_id));
            row._is_skill_changed = Get(row.ball_id, row.star_level - 1) is { } below
                ? below.ball_skill_id != row.ball_skill_id
                : row.ball_skill_id_ref != null;
        }
    }
}
