using Zanpari.Framework;

namespace Zanpari.Model;

/// <summary>A star level of a trainer's outfit and the price of reaching it. The first star is the outfit's activation.</summary>
public sealed class TrainerSkinStarLevelConfig
{
    [Key, Refers<TrainerSkinConfigCategory>] public int skin_id;
    [Key, NoGap(1, Per = nameof(skin_id))] public int star_level;
    [Refers<TrainerSkinAttrConfigCategory>] public int skin_attr_id;
    /// <summary>Copies of an outfit. The red dots look at this price alone.</summary>
    [NotEmpty] public ThingTrainerSkinParam? special_cost;
    public ThingGoodsParam? common_cost;

    public TrainerSkinConfig? skin_id_ref => TrainerSkinConfigCategory.Instance.Get(skin_id);
    public TrainerSkinAttrConfig? skin_attr_id_ref => TrainerSkinAttrConfigCategory.Instance.Get(skin_attr_id);
}

public sealed class TrainerSkinStarLevelConfigCategory
    : PairCategory<TrainerSkinStarLevelConfigCategory, int, int, TrainerSkinStarLevelConfig>
{
    private DicList<int, TrainerSkinStarLevelConfig> _stars => field ??= GetAll().Values.ToDicList(row => row.skin_id);

    public int GetSkinMaxStarLevel(int skin_id) => _stars[skin_id]?.Max(row => row.star_level) ?? 0;
}
