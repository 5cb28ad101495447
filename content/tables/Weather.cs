/*
 * Defines the halo rows that rooms and waves refer to by id, and finds ids that both of them use.
 * Rows builds the config rows from the constants through Halo. Check reads the room and wave
 * tables from their loaded categories instead, so these have to be loaded before its result means
 * anything. Armour tells the code that builds waves how much a halo adds to their defence value.
 */
using Zanpari.Model;

namespace Zanpari.Content;

/// <summary>The halos of rooms and waves. One of a wave only reaches the monsters that it sends, and may serve no room.</summary>
public sealed class Weather : TableContent
{
    // For a whole battle.
    public const int Cobwebs = 10990001;
    public const int Moonlight = 10990002;
    public const int Heat = 10990003;
    public const int Tide = 10990004;
    public const int Decree = 10990005;
    public const int BlackIce = 10990006;
    public const int Starlight = 10990007;

    // For one wave.
    public const int Stampede = 10990101;
    public const int Shields = 10990102;
    public const int Rage = 10990103;

    /// <summary>
    /// In points. The row of Shields holds it times 1000, as 30,000, while Armour returns the plain
    /// 30; both read this constant, so a change here keeps them in step.
    /// </summary>
    private const int ShieldArmour = 30;

    public override IEnumerable<object> Rows() =>
    [
        Halo(Cobwebs, HaloTargetType.Monster, NumericType.TurtleBase, 25_000),
        Halo(Moonlight, HaloTargetType.Hero, NumericType.MpRestorePct, 1000),
        Halo(Heat, HaloTargetType.Hero, NumericType.AttackFrequencyPct, 200),
        Halo(Tide, HaloTargetType.Hero, NumericType.DamageRiftBase, 15_000),
        Halo(Decree, HaloTargetType.Monster, NumericType.ErrorStateResistanceBase, 250),
        Halo(BlackIce, HaloTargetType.Monster, NumericType.SlowDownResistanceBase, 250),
        Halo(Starlight, HaloTargetType.Monster, NumericType.HpPctReduceBase, 300),

        Halo(Stampede, HaloTargetType.Monster, NumericType.MoveSpeedPct, 500),
        Halo(Shields, HaloTargetType.Monster, NumericType.DefenceAdd, 1000 * ShieldArmour),
        Halo(Rage, HaloTargetType.Monster, NumericType.ErrorStateResistanceBase, 300),
    ];

    public override IEnumerable<string> Check()
    {
        var of_rooms = RoomConfigCategory.Instance.GetAll().Values.SelectMany(room => room.init_halo).ToHashSet();
        // Gives one message for each wave row whose halo is in some room's init_halo, and none
        // when no id is shared.
        return from wave in BattleWaveHaloConfigCategory.Instance.GetAll().Values
               where of_rooms.Contains(wave.halo_id)
               select $"wave {wave.wave_id} would take a room's halo with it when it ends";
    }

    /// <summary>What a wave's halo adds to the armour of its monsters, in points.</summary>
    public static int Armour(int halo) => halo == Shields ? ShieldArmour : 0;

    private static SkillEffectHaloConfig Halo(int id, HaloTargetType target, NumericType key, long value) =>
        new() { id = id, target_type = target, numeric_type = key, value = value };
}
