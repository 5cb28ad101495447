using Zanpari.Model;

namespace Zanpari.Content;

/// <summary>The waves of a room. Each is a level harder than the one before.</summary>
public static class Waves
{
    private static readonly int[] Common = [Monsters.Ladyball, Monsters.Slowball, Monsters.Batball, Monsters.Webball, Monsters.Booball];
    private static readonly int[] Bosses = [Monsters.DoubleDozer, Monsters.BlazeBully, Monsters.DeepDunker, Monsters.GrandGoblin];

    /// <summary>So many waves for the room. The bosses come in these waves, or in every tenth.</summary>
    public static IEnumerable<BattleWaveConfig> Of(int room, BattleWaveLevel mode, int count, int level, params int[] bosses)
    {
        var met = 0;
        for (var wave = 1; wave <= count; wave++)
        {
            var boss = bosses.Length > 0 ? bosses.Contains(wave) : wave % 10 == 0;
            var monster = boss ? Bosses[met++ % Bosses.Length] : Common[(wave - 1) % Common.Length];
            yield return new()
            {
                id = Id(room, wave),
                next_id = wave < count ? Id(room, wave + 1) : 0,
                idx = wave,
                wave_group = room,
                level = mode,
                is_boss = boss,
                start_rewards = 20,
                monster_id = monster,
                monster_level = level + wave - 1,
                kill_rewards = boss ? [new InGameChipParam(2), new InGameCoinParam(50)] : [new InGameCoinParam(1)],
                defence_value = Monsters.Armour(monster, level + wave - 1),
                select_rewards = !boss ? [] : wave < 30 ? [BattleCardType.Blue, BattleCardType.Purple, BattleCardType.PurpleGamble]
                    : [BattleCardType.Purple, BattleCardType.Gold, BattleCardType.GoldGamble],
                end_rewards = [new ThingMoneyParam(MoneyType.Coin, 20L * (level + wave)), new ThingExpParam(2L * wave)],
                wave_point = boss ? 50 : 10,
            };
        }
    }

    private static int Id(int room, int wave) => room * 1000 + wave;
}
