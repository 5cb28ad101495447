using Zanpari.Model;

namespace Zanpari.Content;

/// <summary>What a room sends at its players: its waves, and the bosses that each of them may hunt on the side.</summary>
/// <param name="Toughness">The health of the first wave's monsters, in multiples of that at level 1.</param>
/// <param name="Common">They take turns.</param>
/// <param name="Bosses">They take turns too.</param>
public sealed record Waves(int Count, double Toughness, int[] Common, int[] Bosses)
{
    /// <summary>The waves of the bosses, where they are not every tenth.</summary>
    public int[] BossWaves { get; init; } = [];
    public int[] Hunted { get; init; } = [];
    /// <summary>The halo of the wave before each boss.</summary>
    public int Vanguard { get; init; }
    /// <summary>The halo of the last boss.</summary>
    public int Finale { get; init; }
    /// <summary>
    /// By how much each wave outgrows the usual curve. An endless room needs it to come to an end; below 1 it spares beginners, who
    /// merge too seldom to keep up.
    /// </summary>
    public double Steepness { get; init; } = 1;
    public int Rules { get; init; } = Rooms.Alone;
    /// <summary>The halos that hold for the whole battle.</summary>
    public int[] Halos { get; init; } = [];

    /// <summary>The room with all its rows. Its waves and its hunt are groups that bear its id.</summary>
    /// <param name="worth">The higher, the more a battle pays afterwards.</param>
    public IEnumerable<object> Room(int id, BattleWaveLevel mode, string name, string story, int worth, string map = Rooms.Map)
    {
        var waves = Enumerable.Range(1, Count).Select(wave => Wave(id, mode, wave, worth)).ToArray();
        yield return new RoomConfig
        {
            id = id,
            res_path = map,
            wave_group = id,
            level = mode,
            mission_id = Hunted.Length == 0 ? Rooms.MissionsWithoutHunt : Rooms.Missions,
            _desc_key = name,
            _level_desc_key = story,
            room_param = Rules,
            init_halo = Halos,
            monster_ids = [.. waves.Select(wave => wave.monster_id).Distinct()],
            summon_boss_group_id = Hunted.Length == 0 ? 0 : id,
        };
        foreach (var wave in waves)
        {
            yield return wave;
            if (HaloOf(wave.idx) is not 0 and var halo)
                yield return new BattleWaveHaloConfig { wave_id = wave.id, halo_id = halo };
        }

        // A hunt that goes well meets a boss about every fifth wave.
        for (var hunt = 0; Hunted.Length > 0 && hunt < Count / 5; hunt++)
            yield return new BattleSummonBossConfig
            {
                id = 100 * id + hunt,
                group_id = id,
                monster_id = Hunted[hunt % Hunted.Length],
                monster_level = Level(5 * hunt + 5),
                kill_rewards = [new InGameChipParam(Math.Min(2 + hunt / 2, 4))],
            };
    }

    private bool IsBoss(int wave) => BossWaves.Length > 0 ? BossWaves.Contains(wave) : wave % 10 == 0;

    private int HaloOf(int wave)
    {
        if (wave == Count) return Finale;
        return IsBoss(wave + 1) ? Vanguard : 0;
    }

    /// <summary>Merges make a side grow faster than its money, so health grows faster than the wave's number.</summary>
    private int Level(int wave) =>
        Monsters.Level(Toughness * (1 + 0.25 * (wave - 1) + 0.02 * (wave - 1) * (wave - 1)) * Math.Pow(Steepness, wave - 1));

    private BattleWaveConfig Wave(int room, BattleWaveLevel mode, int wave, int worth)
    {
        var boss = IsBoss(wave);
        var bosses_met = Enumerable.Range(1, wave - 1).Count(IsBoss);
        var monster = boss ? Bosses[bosses_met % Bosses.Length] : Common[(wave - 1 - bosses_met) % Common.Length];
        return new()
        {
            id = Id(room, wave),
            next_id = wave < Count ? Id(room, wave + 1) : 0,
            idx = wave,
            wave_group = room,
            level = mode,
            is_boss = boss,
            start_rewards = 20 + wave,
            monster_id = monster,
            monster_level = Level(wave),
            kill_rewards = boss
                ? [new InGameChipParam(2), new InGameCoinParam(50 + 5 * wave)]
                : [new InGameCoinParam(KillCoins(mode, wave))],
            defence_value = Monsters.Armour(monster, Level(wave)) + Weather.Armour(HaloOf(wave)),
            select_rewards = !boss ? []
                : wave < 30 ? [BattleCardType.Blue, BattleCardType.Purple, BattleCardType.PurpleGamble]
                : [BattleCardType.Purple, BattleCardType.Gold, BattleCardType.GoldGamble],
            end_rewards =
            [
                new ThingMoneyParam(MoneyType.Coin, 20L * (worth + wave)), new ThingExpParam(2L * wave),
                new ThingBattlePassExpParam(5L * wave),
            ],
            wave_point = boss ? 50 : 10,
        };
    }

    /// <summary>Two players are both paid for the kills on both lanes.</summary>
    private static int KillCoins(BattleWaveLevel mode, int wave) => (mode == BattleWaveLevel.Adventure ? 1 : 2) * (1 + wave / 20);

    private static int Id(int room, int wave) => room * 1000 + wave;
}
