namespace Zanpari.Model;

/// <summary>An active skill: whom a unit casts it on, when, and what it does to them. Times count battle frames, 30 a second.</summary>
public sealed class SkillConfig
{
    /// <summary>A skill with id -1 never gets past its start.</summary>
    [Key] public int id;
    /// <summary>For the authors; players read the skill group's name.</summary>
    public string name;
    /// <summary>Percent. It counts in the slot for chance skills only.</summary>
    [Min(0), Max(100)] public int chance;
    /// <summary>Map units from the caster's cell to the centres of the cells that are searched.</summary>
    [Above(0)] public float range;
    public MotionType motion;
    public int motion_frame;
    [Min(0), Below(nameof(motion_frame))] public int release_frame;
    [RefersByKind<SkillEffectType>] public int release_effect;
    /// <summary>Every so many casts, the extra effect comes too; 0 for never.</summary>
    [Min(0)] public int release_count;
    /// <summary>The extra effect then comes alone.</summary>
    public bool release_count_only;
    [RefersByKind<SkillEffectType>] public int release_count_extra_effect;
    [Finds(nameof(range))] public SkillSelectorParam selector;
    public StrikeParam? strike_param;
    /// <summary>Shown on the caster whenever its damage lands.</summary>
    public UnitSlotParam[] slot_params = [];
    public SoundType sound_type;
}

public sealed class SkillConfigCategory : KeyedCategory<SkillConfigCategory, int, SkillConfig>;
