using MemoryPack;

namespace Zanpari.Model;

/// <summary>Pays the caster's player.</summary>
[MemoryPackable]
public sealed partial class SkillEffectAddThingConfig
{
    [Key, Kind(SkillEffectType.AddThing)] public int id;
    [Only(typeof(InGameCoinParam), typeof(InGameChipParam))] public InGameMoneyParam[] reward { get => field ?? []; set; }
}

public sealed class SkillEffectAddThingConfigCategory : KeyedCategory<SkillEffectAddThingConfigCategory, int, SkillEffectAddThingConfig>;
