namespace Zanpari.Model;

/// <summary>A box of which the player takes one thing.</summary>
public sealed class GoodsBoxConfig
{
    [Key] public int id;
    [NotEmpty] public GoodsParam goods_param;
    [NotEmpty] public GoodsBoxParam[] thing_list = [];
}

public sealed class GoodsBoxParam
{
    [NotEmpty] public ThingParam thing;
    public UnlockRuleParam? condition;
}

public sealed class GoodsBoxConfigCategory : KeyedCategory<GoodsBoxConfigCategory, int, GoodsBoxConfig>;
