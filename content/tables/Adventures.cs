using Zanpari.Model;
using static Zanpari.Content.Monsters;

namespace Zanpari.Content;

/// <summary>The endless adventure for two, and the ranks that its players rise through.</summary>
public sealed class Adventures : TableContent
{
    private const int Last = 100;

    private static readonly Waves Forest = new(
        Last, 1.5, [Ladyball, Batball, Sporeball, Webball, Boarball, Slowball, Booball],
        [DoubleDozer, KingCroak, MistHowler, CountNibble, GrandGoblin])
    {
        Hunted = [Gobbler, Pilferer, Sleepwalker],
        Vanguard = Weather.Stampede,
        Steepness = 1.075,
        Rules = Rooms.Together,
    };

    private static readonly Waves Volcano = new(
        Last, 3.0, [Emberball, Rockball, Stingball, Shuffleball, Beepball, Starball, Woolball],
        [BlazeBully, IronHorn, DeepDunker, OldTusk, Mothership])
    {
        Hunted = [Pilferer, Shellback, Sleepwalker],
        Halos = [Weather.Heat],
        Vanguard = Weather.Shields,
        Steepness = 1.08,
        Rules = Rooms.WithDungeon,
    };

    public override IEnumerable<object> Rows() =>
    [
        .. Stage(1, "无尽森林", "普通", "越往里走，球球越多", "national-park", UnlockRule.Adventure1, Tickets.Forest, Forest),
        .. Stage(2, "无尽火山", "困难", "连石头都在冒汗", "volcano", UnlockRule.Adventure2, Tickets.Volcano, Volcano),

        .. Enum.GetValues<CooperationRank>().Where(rank => rank != CooperationRank.None).Select(rank => new CooperationRankConfig
        {
            rank = rank,
            min_score = 500 * ((int)rank - 1),
            reach_reward = rank == CooperationRank.Bronze ? [] : [Crystals(50L * (int)rank)],
        }),
    ];

    private static IEnumerable<object> Stage(
        int id, string name, string difficulty, string story, string picture, UnlockRule unlock, int ticket, Waves waves)
    {
        var room = 200000 + id;
        foreach (var row in waves.Room(room, BattleWaveLevel.Adventure, name, story, 10 * id)) yield return row;

        yield return new AdventureConfig
        {
            id = id,
            prev = id - 1,
            next = id == 1 ? 2 : 0,
            _desc_key = difficulty,
            icon = picture,
            boss_icon = "goblin",
            home_halo = "glow.purple",
            level_bg = "page.dusk",
            refresh_time = RefreshTime.WeeklyRefresh,
            unlock_rule = unlock,
            cost = [new ThingTicketParam(ticket, 1)],
            room_cfg_id = room,
        };
        for (var wave = 10; wave <= Last; wave += 10)
            yield return new AdventureAwardConfig
            {
                id = 100 * id + wave / 10,
                adventure_id = id,
                wave = wave,
                one_time_award = Crystals(5L * wave * id),
                season_award = Coins(100L * wave * id),
            };
    }
}
