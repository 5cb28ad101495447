using Zanpari.Framework;

namespace Zanpari.Model;

/// <summary>Heroes that are stronger together.</summary>
public sealed class FetterBattleConfig
{
    [Key] public int id;
    [NotEmpty] public string _name_key;
    [NotEmpty, Picture] public string icon;
    public string _desc_key;
    [Refers<HeroConfigCategory>] public int[] hero_ids = [];
    /// <summary>Its effect reaches every hero on the field, not only its own.</summary>
    public bool effect_all;
    [EveryCount] public FetterEffectLayer[] effect_layers = [];
    /// <summary>For an account that has all of its heroes.</summary>
    public ThingParam? reward;

    public string name => _name_key.Text();
    public string desc => _desc_key.Text();

    /// <summary>The effect of so many of its heroes on the field.</summary>
    public FetterEffectLayer? HeroCount2Layer(int count) => GetLayer(count);

    public FetterEffectLayer? GetLayer(int layer) => Array.Find(effect_layers, effect => effect.layer == layer);

    /// <summary>A layer holds for its exact number of heroes, so there is one for each number from the first up to all.</summary>
    private sealed class EveryCountAttribute : RuleAttribute
    {
        protected override string? Check(Cell cell)
        {
            var fetter = (FetterBattleConfig)cell.Record;
            var layers = fetter.effect_layers.Select(effect => effect.layer).ToArray();
            var all = fetter.hero_ids.Length;
            return layers.SequenceEqual(Enumerable.Range(all - layers.Length + 1, layers.Length)) && layers.Length > 0
                ? null : $"has no layer for some number of its {all} heroes";
        }
    }
}

/// <summary>What happens while so many of a fetter's heroes are on the field.</summary>
public sealed class FetterEffectLayer
{
    [Min(1)] public int layer;
    [Not(0), RefersByKind<FetterType>] public int effect_id;
    public string _desc_key;

    public string desc => _desc_key.Text();
}

public sealed class FetterBattleConfigCategory : KeyedCategory<FetterBattleConfigCategory, int, FetterBattleConfig>
{
    private DicList<int, FetterBattleConfig> _hero_2_config => field ??= GetAll().Values
        .SelectMany(row => row.hero_ids, (row, hero) => (row, hero))
        .ToDicList(member => member.hero, member => member.row);

    /// <summary>The hero's fetters.</summary>
    public IReadOnlyList<FetterBattleConfig> Hero2Configs(int hero_id) => _hero_2_config[hero_id] ?? [];
}
