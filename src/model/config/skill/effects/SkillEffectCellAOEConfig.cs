namespace Zanpari.Model;

/// <summary>Creeps along the road from the target's cell. Each cell has a life of its own.</summary>
public sealed class SkillEffectCellAOEConfig
{
    [Key, Kind(SkillEffectType.CellAOE)] public int id;
    [Min(1)] public int duration;
    [Min(0)] public int interval;
    /// <summary>The caster's marks make it longer: by so many cells each, and by some for the first.</summary>
    public BuffFlag buff_flag;
    public int buff_flag_multi;
    public int buff_flag_fix;
    /// <summary>The number of cells.</summary>
    [Min(1)] public int range;
    /// <summary>Frames from one cell to the next.</summary>
    [Min(0)] public int extend_interval;
    [Finds] public SkillSelectorParam selector;
    public SkillEffectTriggerParam[] start_effects = [];
    public SkillEffectTriggerParam[] duration_effects = [];
    public SkillEffectTriggerParam[] end_effects = [];
    /// <summary>The picture turns with the road.</summary>
    public bool adapter_dir;
    [Picture] public string? path;
}

public sealed class SkillEffectCellAOEConfigCategory : KeyedCategory<SkillEffectCellAOEConfigCategory, int, SkillEffectCellAOEConfig>;
