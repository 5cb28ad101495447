namespace Zanpari.Model;

public enum GoodsType
{
    None = 0,
    Cost = 1,
    Box = 2,
    RandomBox = 3,
}

/// <summary>How an item of the bag looks, whichever table it stands in.</summary>
public sealed class GoodsParam
{
    public QualityType quality;
    public int max_count;
    [NotEmpty, Picture] public string icon;
    public string _name_key;
    public string _comment_key;

    public string name => _name_key.Text();
    public string comment => _comment_key.Text();
}

/// <summary>An item of the bag, of any kind.</summary>
public sealed record CommonGoodsConfig(int id, GoodsType goods_type, GoodsParam goods_param);

/// <summary>All items of the bag: the plain ones, the boxes and the random boxes, in this order.</summary>
public sealed class GoodsConfigCategory
{
    private static GoodsConfigCategory? _instance;

    private readonly OrderedDictionary<int, CommonGoodsConfig> ConfigMap = [];

    private GoodsConfigCategory()
    {
        foreach (var row in GoodsCostConfigCategory.Instance.GetAll().Values)
            ConfigMap.Add(row.id, new CommonGoodsConfig(row.id, GoodsType.Cost, row.goods_param));
        foreach (var row in GoodsBoxConfigCategory.Instance.GetAll().Values)
            ConfigMap.Add(row.id, new CommonGoodsConfig(row.id, GoodsType.Box, row.goods_param));
        foreach (var row in GoodsRandomBoxConfigCategory.Instance.GetAll().Values)
            ConfigMap.Add(row.id, new CommonGoodsConfig(row.id, GoodsType.RandomBox, row.goods_param));
    }

    public static GoodsConfigCategory Instance => _instance ??= new GoodsConfigCategory();

    public CommonGoodsConfig? Get(int id) => ConfigMap.GetValueOrDefault(id);

    public IReadOnlyCollection<CommonGoodsConfig> GetAll() => ConfigMap.Values;
}
