/*
 * Gathers the talents up to the player's level once, on awake: attribute sums are kept for units
 * created later, while halos and artifact keys are passed on at once.
 */
using Zanpari.EventType;
using Zanpari.Framework;

namespace Zanpari.Model;

/// <summary>What a player's talents add to that player's heroes, and to the monsters on that side.</summary>
public sealed class TalentComponent : LSEntity
{
    internal readonly OrderedDictionary<NumericType, long> player_effect = [];
    public readonly OrderedDictionary<NumericType, long> monster_effect = [];
}

public sealed class TalentComponentAwakeSystem : AwakeSystem<TalentComponent>
{
    protected override void Awake(TalentComponent self)
    {
        var player = self.GetParent<Player>();
        // Sorted so that the sums, and later the changes to a unit, come in the order of the
        // types.
        foreach (var bonus in Unlocked<Talent_Numeric_Param>(TalentParamType.NumericPlayer).OrderBy(bonus => bonus.type))
            self.player_effect.Sum(bonus.type, bonus.value);
        foreach (var bonus in Unlocked<Talent_Numeric_Param>(TalentParamType.NumericMonster).OrderBy(bonus => bonus.type))
            self.monster_effect.Sum(bonus.type, bonus.value);
        // Just the halo with the highest id takes effect, and only if the HaloComponent is awake
        // already.
        if (Unlocked<Talent_Halo_Param>(TalentParamType.Halo).MaxBy(halo => halo.id) is { } strongest)
            HaloComponent.Instance?.AddByID(strongest.id, true);
        foreach (var stored in Unlocked<Talent_ArtifactKV_Param>(TalentParamType.KeyValue)) player.AddArtifactKey(stored.key, stored.value);

        // Level 3 unlocks rows 1 to 3; OfType drops rows with another kind of param.
        IEnumerable<T> Unlocked<T>(TalentParamType group) => TalentBattleConfigCategory.Instance.GetByGroup(group)
            .Where(row => row.id <= player.info.talent_level).Select(row => row.param).OfType<T>();
    }
}

[EventOrder(60)]
public sealed class UnitCreate_AddTalentKV : AEvent<UnitCreate>
{
    protected override Task Run(UnitCreate args)
    {
        // Whatever isn't a monster gets the player's sums.
        if (args.unit.ToPlayer()?.GetComponent<TalentComponent>() is { } talents)
            args.unit.AddAttributes(args.unit.unit_type == UnitType.Monster ? talents.monster_effect : talents.player_effect);
        return Task.CompletedTask;
    }
}
