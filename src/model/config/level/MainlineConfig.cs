namespace Zanpari.Model;

/// <summary>
/// A step on a trainer's way up: the missions that lead to the next one, and what heroes gain while the player stands on it.
/// </summary>
public sealed class MainlineConfig
{
    [Key, NoGap(1)] public int id;
    [Neighbour(1)] public int next;
    [NotEmpty] public string _name_key;
    [Unique, Refers<MissionConfigCategory>(Column = nameof(MissionConfig.group))] public MissionGroup mission_group;
    [NotEmpty] public ThingParam[] award = [];
    [NotEmpty, Picture] public string icon;
    // The whole bonus of the step, in thousandths.
    public int atk;
    public int crit;
    public int crit_growth;

    public string name => _name_key.Text();
}

public sealed class MainlineConfigCategory : KeyedCategory<MainlineConfigCategory, int, MainlineConfig>;
