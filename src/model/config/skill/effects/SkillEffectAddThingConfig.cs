/*
 * Keeps the payments that effects make, by effect id.
 */
namespace Zanpari.Model;

/// <summary>Pays the caster's player.</summary>
public sealed class SkillEffectAddThingConfig
{
    [Key, Kind(SkillEffectType.AddThing)] public int id;
    /// <summary>
    /// Other kinds of money break the rule; the list starts empty, not null.
    /// </summary>
    [Only(typeof(InGameCoinParam), typeof(InGameChipParam))] public InGameMoneyParam[] reward = [];
}

public sealed class SkillEffectAddThingConfigCategory : KeyedCategory<SkillEffectAddThingConfigCategory, int, SkillEffectAddThingConfig>;
