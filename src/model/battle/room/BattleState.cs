/*
 * Walks the room, its players and then the units, and hands each value to a sink that either folds
 * it into a hash or writes it as text. Hash and Describe share the Write methods, so the text
 * shows the same values in the same order. That order is part of the hash: both clients must hold
 * players, cards and units in the same sequence.
 */
namespace Zanpari.Model;

/// <summary>
/// The state of a battle in a form that both clients must agree on, although each sees it upside down from the other: sides go by uid,
/// and heights are measured as the first player sees them.
/// </summary>
public static class BattleState
{
    private static readonly (string name, NumericType key)[] HeroKeys = Named(
        NumericType.Mp, NumericType.Attack, NumericType.AttackFrequency, NumericType.PhysicalCrit, NumericType.DamageRift);

    private static readonly (string name, NumericType key)[] MonsterKeys = Named(
        NumericType.HpBase, NumericType.Defence, NumericType.MoveSpeed, NumericType.Turtle);

    private interface ISink
    {
        void Put(LSEntity? owner, string name, long value);
    }

    public static ulong Hash(Room room)
    {
        var sink = new HashSink();
        Write(room, ref sink);
        return sink.hash;
    }

    /// <summary>All that goes into the hash, a value a line, to find out where two states differ.</summary>
    public static List<string> Describe(Room room)
    {
        var sink = new TextSink([]);
        Write(room, ref sink);
        return sink.lines;
    }

    /// <summary>
    /// The sink goes by ref because HashSink is a struct whose hash changes with each Put; a copy
    /// would lose what was written to it.
    /// </summary>
    private static void Write<T>(Room room, ref T sink) where T : struct, ISink
    {
        var waves = room.GetComponent<BattleWaveComponent>();
        sink.Put(null, "frame", room.frame);
        sink.Put(null, "stage", (int)room.stage);
        sink.Put(null, "draws", room.random.draws);
        sink.Put(null, "entities", room.unit_idx_generator);
        sink.Put(waves, "wave", waves.cur_wave_index);
        sink.Put(waves, "countdown", waves.round_frame);
        foreach (var player in room.players) Write(room, player, ref sink);
        foreach (var unit in UnitComponent.Instance.all) Write(room, unit, ref sink);
    }

    private static void Write<T>(Room room, Player player, ref T sink) where T : struct, ISink
    {
        var statistic = room.GetComponent<BattleStatisticComponent>().GetSide(player.is_mirror);
        // The bits of the float are taken as they are, so the smallest difference shows. In the
        // text, 1.5 coins therefore appear as 1069547520.
        sink.Put(player, "coins", BitConverter.SingleToInt32Bits(player.GetMoneyCount(InGameMoneyType.Coin)));
        sink.Put(player, "chips", BitConverter.SingleToInt32Bits(player.GetMoneyCount(InGameMoneyType.Chip)));
        sink.Put(player, "summons", player.summon_times);
        sink.Put(player, "summon level", player.summon_level);
        sink.Put(player, "hunted boss", player.cur_boss_index);
        sink.Put(player, "damage", statistic.damage);
        sink.Put(player, "kills", statistic.total_kill);
        sink.Put(player, "missions", statistic.mission_complete_count);
        for (var i = 0; i < player.hero_cards.Count; i++) sink.Put(player, "card", player.hero_cards[i].hero?.id ?? 0);
    }

    private static void Write<T>(Room room, Unit unit, ref T sink) where T : struct, ISink
    {
        var map = room.map_data;
        var first = room.players[0];
        var up = first.is_mirror ? -1 : 1;
        var middle_row = map.y_max / 2;
        var middle = unit.in_dungeon ? map.in_game_map_data.boss_pos : map.Cell2Position(0, middle_row);
        sink.Put(unit, "row", unit.config_id);
        sink.Put(unit, "side", unit.map_dir == first.dir ? 0 : 1);
        sink.Put(unit, "x", unit.pos.x.RawValue);
        // Height is measured from the middle before it is flipped, so a unit 2 above it on one
        // client and 2 below it on the other gives the same value.
        sink.Put(unit, "y", up * (unit.pos.y - middle.y).RawValue);
        // Column and row in one number, with the row mirrored about the middle. With middle row 5,
        // cell (3, 7) gives 307 where up is 1, and the same place seen as (3, 3) gives 305 + 2 =
        // 307 where up is -1. Units in the dungeon get -1, as their cell is only the one they came
        // from.
        sink.Put(unit, "cell", unit.in_dungeon ? -1 : 100 * unit.cell.x + middle_row + up * (unit.cell.y - middle_row));
        sink.Put(unit, "error states", (int)unit.unit_error_state);
        sink.Put(unit, "motions", (int)unit._motion_type);
        foreach (var (name, key) in unit.hero != null ? HeroKeys : MonsterKeys) sink.Put(unit, name, unit.numeric[key]);
    }

    private static (string, NumericType)[] Named(params NumericType[] keys) => [.. keys.Select(key => (key.ToString(), key))];

    private struct HashSink : ISink
    {
        public ulong hash;

        /// <summary>
        /// The name is left out, so renaming a value keeps the hash, while swapping two Puts
        /// changes it through the rotation and multiplication. The owner's idx is added so that the
        /// entity counts too; values without an owner add 0.
        /// </summary>
        public void Put(LSEntity? owner, string name, long value) =>
            hash = ulong.RotateLeft(hash ^ (ulong)value, 29) * 0x9E3779B97F4A7C15 + (ulong)(owner?.idx ?? 0);
    }

    private readonly record struct TextSink(List<string> lines) : ISink
    {
        public void Put(LSEntity? owner, string name, long value) =>
            lines.Add(owner == null ? $"{name} = {value}" : $"{owner.GetType().Name} {owner.idx}: {name} = {value}");
    }
}
