/*
 * Builds the table rows for the two endless adventures and for the ranks. Rows calls Stage once
 * for each adventure and Rank once for each rank but None, and returns all the rows in one list.
 * Stage takes the rows of the room from a Waves object and adds the adventure's own row and its
 * awards. It tells just Normal and Hard apart, so a third adventure would need new cases there.
 */
using Zanpari.Model;
using static Zanpari.Content.Monsters;

namespace Zanpari.Content;

/// <summary>The endless adventure for two, and the ranks that its players rise through.</summary>
public sealed class Adventures : TableContent
{
    /// <summary>An adventure and its room share the id. The rank page asks for these two by number.</summary>
    public const int Normal = 1, Hard = 2;

    /// <summary>
    /// Both Waves and the loop over the awards use this, so the awards reach as far as the waves
    /// do.
    /// </summary>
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
        .. Stage(Normal, "无尽森林", "普通冒险", "越往里走，球球越多", "evergreen-tree", UnlockRule.Adventure1, Tickets.Forest, Forest),
        .. Stage(Hard, "无尽火山", "困难冒险", "连石头都在冒汗", "volcano", UnlockRule.Adventure2, Tickets.Volcano, Volcano),

        .. Enum.GetValues<CooperationRank>().Where(rank => rank != CooperationRank.None).Select(Rank),
    ];

    /// <summary>
    /// Each rank expects five waves more than the one below. A battle that gets further earns points, one that falls short costs some,
    /// and the larger the own share in it, the better. The two lowest ranks lose nothing.
    /// </summary>
    private static CooperationRankConfig Rank(CooperationRank rank)
    {
        var step = (int)rank - 1;
        var least = rank <= CooperationRank.Silver ? 0 : -40;
        // Takes each share, adds three points for each wave beyond 5 * step and takes off three
        // for each one short, but never goes below least. With a step of 4, wave 0 gives -40, -30,
        // -20 and -10, and wave 20 gives 20, 30, 40 and 50.
        int[] Changes(int wave) => [.. new[] { 20, 30, 40, 50 }.Select(share => Math.Max(least, share + 3 * (wave - 5 * step)))];
        return new()
        {
            rank = rank,
            min_score = 500 * step,
            score_change_wave_0 = Changes(0),
            score_change_wave_10 = Changes(10),
            score_change_wave_20 = Changes(20),
            score_change_wave_30 = Changes(30),
            score_change_wave_40 = Changes(40),
            score_change_wave_50 = Changes(50),
            score_change_wave_60 = Changes(60),
            score_change_wave_70 = Changes(70),
            score_change_wave_80 = Changes(80),
            reach_reward = [Crystals(50L * (int)rank)],
        };
    }

    private static IEnumerable<object> Stage(
        int id, string name, string difficulty, string story, string picture, UnlockRule unlock, int ticket, Waves waves)
    {
        var map = id == Hard ? "MapVolcano" : Rooms.Map;
        foreach (var row in waves.Room(id, BattleWaveLevel.Adventure, name, story, 10 * id, map)) yield return row;

        // The two point at each other: Normal gets prev 0 and next 2, Hard prev 1 and next 0,
        // where 0 is the id of neither.
        yield return new AdventureConfig
        {
            id = id,
            prev = id - 1,
            next = id == Normal ? Hard : 0,
            _desc_key = difficulty,
            icon = picture,
            boss_icon = id == Normal ? "goblin" : "ogre",
            home_halo = id == Normal ? "glow.green" : "glow.orange",
            level_bg = id == Normal ? "page.day" : "page.dusk",
            refresh_time = RefreshTime.WeeklyRefresh,
            unlock_rule = unlock,
            cost = [new ThingTicketParam(ticket, 1)],
            room_cfg_id = id,
        };
        // Gives ten awards, at waves 10 to 100, with ids 101 to 110 for Normal and 201 to 210 for
        // Hard. Hard pays double: at wave 100 its crystals are 5 * 100 * 2 = 1000.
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
