namespace Zanpari.Model;

/// <summary>What flies to its place in the screen when the player gains it. Also the number of the particle's picture.</summary>
public enum ThingGetEffectType
{
    None = 0,
    Coin = 1,
    Diamond = 2,
    MythicStone = 3,
    RecruitToken = 4,
    ArtifactBox = 5,
    TalentPart = 6,
    BattlePassExp = 7,
    Exp = 8,
    Power = 9,
    DailyActive = 10,
    HatchScore = 11,
}

public sealed class ThingGetEffectConfig
{
    [Key, EveryValue] public ThingGetEffectType effect_type;
    public ThingType thing_type;
    /// <summary>0 for the kinds of thing without an id.</summary>
    public int thing_id;
    [Picture] public string icon_path;
    /// <summary>Whether the screens give it a place to fly to.</summary>
    public bool need_fly;
}

public sealed class ThingGetEffectConfigCategory : EnumCategory<ThingGetEffectConfigCategory, ThingGetEffectType, ThingGetEffectConfig>
{
    public ThingGetEffectConfig? getConfig(ThingType thing_type, int id)
    {
        foreach (var row in GetAll().Values)
            if (row.thing_type == thing_type && row.thing_id == id) return row;
        return null;
    }
}
