/*
 * Turns the list of solo chapters into the rows that the game loads. Each entry in All becomes a
 * room with its waves, a chapter row with three reward boxes, and a row of idle rewards, tied
 * together by the chapter's id. The place in All, counted from 0, sets the links between
 * neighbours and the size of the box rewards, so moving an entry changes what it pays. Check reads
 * the loaded categories, which have to be filled first.
 */
using Zanpari.Model;
using static Zanpari.Content.Monsters;

namespace Zanpari.Content;

/// <summary>The chapters that players go through alone. Each has its own monsters and a twist; the tutorials are in the first two.</summary>
public sealed class Chapters : TableContent
{
    /// <summary>
    /// Repeats the id of the first entry in All, where it is written out again, so the two have to
    /// agree.
    /// </summary>
    public const int First = 100001;

    /// <summary>Accounts know a chapter by its id, which never changes. Those with lower ids are passed, so a new one is the last.</summary>
    private static readonly Chapter[] All =
    [
        new(100001, "晨光草地", "球球们从训练营里滚了出来，快拦住它们", "page.morning", ["house-with-garden", "sunflower", "lady-beetle"],
            "MapMeadow", IdleCoins: 100, new(5, 0.6, [Ladyball, Ladyball, Batball], [DoubleDozer, BlazeBully]) { BossWaves = [3, 5] }),
        new(100002, "蘑菇小径", "蘑菇底下也藏着球球", "page.day", ["deciduous-tree", "mushroom", "snail"], "MapMushrooms", IdleCoins: 200,
            new(10, 0.7, [Ladyball, Sporeball, Slowball], [DoubleDozer, KingCroak]) { BossWaves = [5, 10] }),
        new(100003, "迷雾森林", "雾里有翅膀拍打的声音", "page.dusk", ["evergreen-tree", "wood", "batball"], "MapForest", IdleCoins: 300,
            new(20, 0.7, [Batball, Boarball, Sporeball, Batball], [DoubleDozer, MistHowler])
            {
                Steepness = 0.985,
                Hunted = [Gobbler, Pilferer],
                Vanguard = Weather.Stampede,
            }),
        new(100004, "蛛丝山谷", "小心脚下，到处都黏糊糊的", "page.dusk", ["map-crag", "spider-web", "spider"], "MapValley", IdleCoins: 400,
            new(20, 1.1, [Webball, Stingball, Webball, Slowball], [MistHowler, IronHorn])
            {
                Steepness = 0.98,
                Hunted = [Pilferer, Shellback],
                Halos = [Weather.Cobwebs],
                Rules = Rooms.Swarm,
            }),
        new(100005, "月光古堡", "灯是谁点亮的？", "page.dusk", ["castle", "candle", "ghost"], "MapCastle", IdleCoins: 500,
            new(30, 2.0, [Booball, Shuffleball, Batball, Webball], [DoubleDozer, MistHowler, CountNibble])
            {
                Steepness = 1.01,
                Hunted = [Sleepwalker, Pilferer],
                Halos = [Weather.Moonlight],
                Finale = Weather.Rage,
            }),
        new(100006, "熔岩火山", "烈焰魔球的家，鞋底都要化了", "page.day", ["volcano", "fire", "lava-dragon"], "MapVolcano", IdleCoins: 600,
            new(30, 2.1, [Emberball, Rockball, Stingball, Emberball, Boarball], [IronHorn, KingCroak, BlazeBully])
            {
                Steepness = 1.029,
                Hunted = [Gobbler, Sleepwalker],
                Halos = [Weather.Heat],
                Vanguard = Weather.Stampede,
                Rules = Rooms.Hurried,
            }),
        new(100007, "珊瑚海湾", "退潮以后，球球们上岸了", "page.morning", ["desert-island", "coral", "octopus"], "MapBay", IdleCoins: 800,
            new(40, 2.8, [Pinchball, Jellyball, Slowball, Slideball], [KingCroak, IronHorn, OldTusk, DeepDunker])
            {
                Steepness = 1.034,
                Hunted = [Shellback, Pilferer, Gobbler],
                Halos = [Weather.Tide],
                Vanguard = Weather.Shields,
                Rules = Rooms.Treasure,
            }),
        new(100008, "魔球王座", "魔球大王等你很久了", "page.dusk", ["japanese-castle", "crown", "goblin"], "MapThrone", IdleCoins: 1400,
            new(40, 4.0, [Boarball, Booball, Rockball, Emberball, Shuffleball], [BlazeBully, CountNibble, DeepDunker, GrandGoblin])
            {
                BossWaves = [5, 10, 15, 20, 25, 30, 35, 40],
                Steepness = 1.037,
                Hunted = [Sleepwalker, Shellback],
                Halos = [Weather.Decree],
            }),
        new(100009, "冰霜雪原", "大王逃进了雪地，这里的路又窄又滑", "page.morning", ["map-peak", "snowman", "mammoth"], "MapSnow", IdleCoins: 2600,
            new(40, 4.0, [Slideball, Woolball, Pinchball, Rockball], [MistHowler, DeepDunker, GrandGoblin, OldTusk])
            {
                Steepness = 1.042,
                Hunted = [Gobbler, Shellback],
                Halos = [Weather.BlackIce],
                Vanguard = Weather.Stampede,
                Rules = Rooms.Cramped,
            })
        {
            // Comes on top of the coins and experience of the chapter's idle reward. Chapters that
            // don't set this keep the empty default, which adds nothing.
            IdleMaterials = [Money(MoneyType.MythicStone, 1), Item(Goods.ArtifactDust, 5)],
        },
        new(100010, "星空裂隙", "天上破了一个洞，球球正往下掉", "page.great", ["ringed-planet", "comet", "flying-saucer"], "MapStars", IdleCoins: 6000,
            new(50, 6.0, [Starball, Beepball, Jellyball, Emberball, Woolball], [IronHorn, CountNibble, OldTusk, GrandGoblin, Mothership])
            {
                Steepness = 1.05,
                Hunted = [Pilferer, Sleepwalker, Shellback, Gobbler],
                Halos = [Weather.Starlight],
                Vanguard = Weather.Shields,
                Finale = Weather.Rage,
                Rules = Rooms.Swarm,
            })
        {
            IdleMaterials = [Money(MoneyType.MythicStone, 4), Item(Goods.ArtifactDust, 15)],
        },
    ];

    public static int Count => All.Length;
    /// <summary>
    /// Keeps the order of All, which is what Check tests. Each call makes a new array, so changing
    /// it doesn't touch the chapters.
    /// </summary>
    public static int[] Ids => [.. All.Select(chapter => chapter.Id)];

    /// <param name="Scene">The chapter's picture, from the back to the front.</param>
    /// <param name="Map">The landscape of its battles.</param>
    /// <param name="IdleCoins">An hour's worth. Levels get dearer as they rise, so the late chapters have to pay much more.</param>
    private sealed record Chapter(
        int Id, string Name, string Story, string Sky, string[] Scene, string Map, long IdleCoins, Waves Waves)
    {
        /// <summary>The last chapters need mythic heroes with stars and artifacts with levels.</summary>
        public ThingParam[] IdleMaterials { get; init; } = [];
    }

    public override IEnumerable<object> Rows() => All.Index().SelectMany(chapter => Rows(chapter.Index, chapter.Item));

    public override IEnumerable<string> Check()
    {
        // Pairs each id with the one after it, so ten chapters give nine pairs. An entry with id
        // 100005 placed behind 100010 would be reported.
        foreach (var (before, chapter) in Ids.Zip(Ids.Skip(1)))
            if (before > chapter)
                yield return $"chapter {before} has to be the last one: to an account, chapters with lower ids are passed";
        // The last box opens at the last wave that the chapter claims to have. The room leads to
        // the wave group, and that to the highest wave that really exists; if it is lower, the box
        // is out of reach.
        foreach (var chapter in BattleStandloneConfigCategory.Instance.GetAll().Values)
            if (BattleWaveConfigCategory.Instance.GetMaxWaveIdx(RoomConfigCategory.Instance.Get(chapter.id)!.wave_group) < chapter.box3_wave)
                yield return $"nobody can clear chapter {chapter.id}: it ends before its last box";
    }

    /// <summary>
    /// Yields the rows of the room first, then one chapter row and one idle row, all under the same
    /// id. Check depends on that when it looks up a chapter's room by the chapter's id.
    /// </summary>
    private static IEnumerable<object> Rows(int place, Chapter chapter)
    {
        var id = chapter.Id;
        // The number before the map is 1 for the first chapter and grows by 5 with each one: the
        // tenth, at place 9, gets 46.
        foreach (var row in chapter.Waves.Room(id, BattleWaveLevel.Standalone, chapter.Name, chapter.Story, 1 + 5 * place, chapter.Map))
            yield return row;

        // ElementAtOrDefault gives null for place -1 and for a place past the end, so the first
        // chapter has 0 as prev_id and the last has 0 as next_id. The wave count is multiplied
        // before it is divided, as 2 / 5 alone would be 0: 5 waves put the boxes at 2, 4 and 5,
        // and 40 waves at 16, 32 and 40. place / 3 drops the rest, so the artifact boxes and
        // tokens grow by one every three chapters: 1 at place 2, 2 at place 3, 4 at place 9.
        yield return new BattleStandloneConfig
        {
            id = id,
            prev_id = All.ElementAtOrDefault(place - 1)?.Id ?? 0,
            next_id = All.ElementAtOrDefault(place + 1)?.Id ?? 0,
            box1_wave = chapter.Waves.Count * 2 / 5,
            box2_wave = chapter.Waves.Count * 4 / 5,
            box3_wave = chapter.Waves.Count,
            // The tour opens one of the first two of these, and needs something to dig and to recruit with.
            box1_reward = place < 2
                ? [Coins(500L * (place + 1)), Money(MoneyType.ArtifactBox, 1), Money(MoneyType.RecruitToken, 1)]
                : [Coins(500L * (place + 1))],
            box2_reward = [Coins(1000L * (place + 1)), Money(MoneyType.ArtifactBox, 1 + place / 3)],
            box3_reward = [Crystals(50), Money(MoneyType.RecruitToken, 1 + place / 3)],
            home_bg = chapter.Sky,
            home_halo = "glow.orange",
            level_bg = chapter.Scene[0],
            level_mid = chapter.Scene[1],
            level_front = chapter.Scene[2],
        };

        // The amounts are for an hour, as IdleCoins is. Experience follows from the place, 10 in
        // the first chapter and 100 in the tenth, while the coins are set by hand in All.
        yield return new MythicAfkRewardConfig
        {
            battle_id = id,
            reward = [Coins(chapter.IdleCoins), new ThingExpParam(10L * (place + 1)), .. chapter.IdleMaterials],
        };
    }
}
