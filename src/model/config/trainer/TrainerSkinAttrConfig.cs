namespace Zanpari.Model;

/// <summary>What an outfit of the trainer adds to all heroes of one element.</summary>
public sealed class TrainerSkinAttrConfig
{
    [Key] public int skin_attr_id;
    public string _desc_key;
    public BattleUnitDuty duty;
    [Component(OfHeroes = true)] public NumericType[] keys = [];
    [AsLongAs(nameof(keys))] public long[] values = [];

    public string desc => _desc_key.Text();
}

public sealed class TrainerSkinAttrConfigCategory : KeyedCategory<TrainerSkinAttrConfigCategory, int, TrainerSkinAttrConfig>;
