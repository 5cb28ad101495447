namespace Zanpari.Model;

/// <summary>What a ball adds to all heroes of one element.</summary>
public sealed class SpriteBallAttrConfig
{
    [Key] public int ball_attr_id;
    public string _desc_key;
    public BattleUnitDuty duty;
    [Component(OfHeroes = true)] public NumericType[] keys = [];
    [AsLongAs(nameof(keys))] public long[] values = [];

    public string desc => _desc_key.Text();
}

public sealed class SpriteBallAttrConfigCategory : KeyedCategory<SpriteBallAttrConfigCategory, int, SpriteBallAttrConfig>;
