namespace Zanpari.Model;

/// <summary>A buff that grows by a layer each time that it comes again.</summary>
public sealed class SkillEffectBuffOverlayConfig
{
    [Key, Kind(SkillEffectType.BuffOverlay)] public int id;
    [NotEmpty] public BuffParam buff_param;
    /// <summary>-1 for no limit.</summary>
    [Not(0), Min(-1)] public int max_layers;
    /// <summary>The layer that sets off <see cref="layer_buff_id"/>. The first one never does; 0 for none.</summary>
    [Not(1), Min(0)] public int layer;
    [RefersByKind<SkillEffectType>] public int layer_buff_id;
    /// <summary>The buff ends with that.</summary>
    public bool layer_clear_current;
    public UnitSlotParam? slot_param;
}

public sealed class SkillEffectBuffOverlayConfigCategory
    : KeyedCategory<SkillEffectBuffOverlayConfigCategory, int, SkillEffectBuffOverlayConfig>;
