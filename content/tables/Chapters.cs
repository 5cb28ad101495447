using Zanpari.Model;

namespace Zanpari.Content;

/// <summary>The chapters that players go through alone. The tutorials take place in the first two.</summary>
public sealed class Chapters : TableContent
{
    public const int First = 100001;

    private static readonly Chapter[] All =
    [
        new("晨光草地", "球球们从训练营里滚了出来，快拦住它们", "page.day", ["sunrise-over-mountains", "sunflower", "lady-beetle"], Waves: 5, Bosses: [3, 5]),
        new("蘑菇小径", "蘑菇底下也藏着球球", "page.day", ["deciduous-tree", "mushroom", "snail"], Waves: 10, Bosses: [5, 10]),
        new("迷雾森林", "雾里有翅膀拍打的声音", "page.dusk", ["evergreen-tree", "fog", "bat"], Waves: 20),
        new("蛛丝山谷", "小心脚下，到处都黏糊糊的", "page.dusk", ["mountain", "spider-web", "spider"], Waves: 20),
        new("月光古堡", "灯是谁点亮的？", "page.dusk", ["crescent-moon", "castle", "ghost"], Waves: 30),
        new("熔岩火山", "烈焰魔球的家，鞋底都要化了", "page.day", ["volcano", "fire", "dragon-face"], Waves: 30),
        new("珊瑚海湾", "退潮以后，球球们上岸了", "page.day", ["desert-island", "coral", "octopus"], Waves: 40),
        new("魔球王座", "魔球大王等你很久了", "page.dusk", ["night-with-stars", "crown", "goblin"], Waves: 40),
    ];

    /// <param name="Scene">The chapter's picture, from the back to the front.</param>
    /// <param name="Bosses">The waves in which they come; every tenth if none is named.</param>
    private sealed record Chapter(string Name, string Story, string Sky, string[] Scene, int Waves, params int[] Bosses);

    public override IEnumerable<object> Rows() => All.Index().SelectMany(chapter => Rows(chapter.Index, chapter.Item));

    public override IEnumerable<string> Check()
    {
        foreach (var chapter in BattleStandloneConfigCategory.Instance.GetAll().Values)
            if (BattleWaveConfigCategory.Instance.GetMaxWaveIdx(RoomConfigCategory.Instance.Get(chapter.id)!.wave_group) < chapter.box3_wave)
                yield return $"nobody can clear chapter {chapter.id}: it ends before its last box";
    }

    private static IEnumerable<object> Rows(int place, Chapter chapter)
    {
        var id = First + place;
        var waves = Waves.Of(id, BattleWaveLevel.Standalone, chapter.Waves, 1 + 5 * place, chapter.Bosses).ToArray();
        yield return new RoomConfig
        {
            id = id,
            res_path = Rooms.Map,
            wave_group = id,
            level = BattleWaveLevel.Standalone,
            mission_id = Rooms.Missions,
            _desc_key = chapter.Name,
            _level_desc_key = chapter.Story,
            room_param = Rooms.Alone,
            monster_ids = [.. waves.Select(wave => wave.monster_id).Distinct()],
            summon_boss_group_id = chapter.Waves < 20 ? 0 : Rooms.Hunt,
        };
        foreach (var wave in waves) yield return wave;

        yield return new BattleStandloneConfig
        {
            id = id,
            prev_id = place == 0 ? 0 : id - 1,
            next_id = place == All.Length - 1 ? 0 : id + 1,
            box1_wave = chapter.Waves * 2 / 5,
            box2_wave = chapter.Waves * 4 / 5,
            box3_wave = chapter.Waves,
            box1_reward = [Coins(500L * (place + 1))],
            box2_reward = [Coins(1000L * (place + 1)), Money(MoneyType.ArtifactBox, 5)],
            box3_reward = [Crystals(50), Item(Goods.SummonTicket, 1)],
            home_bg = chapter.Sky,
            home_halo = "glow.orange",
            level_bg = chapter.Scene[0],
            level_mid = chapter.Scene[1],
            level_front = chapter.Scene[2],
        };

        yield return new MythicAfkRewardConfig
        {
            battle_id = id,
            reward = [Coins(100L * (place + 1)), new ThingExpParam(10L * (place + 1))],
        };
    }
}
