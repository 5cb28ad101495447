using Zanpari.Content;
using Zanpari.Engine;
using Zanpari.Framework;
using Zanpari.Model;
using Zanpari.Model.Tests;
using Room = Zanpari.Model.Room;

namespace Zanpari.Bench;

/// <summary>How hard the chapters are, what each hero is good for, and whether co-op clients agree.</summary>
public static class BalanceBench
{
    /// <summary>For tuning: BALANCE_BATTLES=10 plays fewer battles, and BALANCE_CHAPTERS=5,6 these chapters and nothing else.</summary>
    public static void Run()
    {
        BattleBench.Begin();
        var battles = int.Parse(Environment.GetEnvironmentVariable("BALANCE_BATTLES") ?? "100");
        var chosen = Environment.GetEnvironmentVariable("BALANCE_CHAPTERS")?.Split(',').Select(int.Parse);
        if (chosen == null) Newcomers.PrintAll(battles);
        Console.WriteLine("chapter  waves  computer  careful player  as he leaves it  minutes");
        foreach (var chapter in chosen ?? Enumerable.Range(1, Chapters.Count))
        {
            var computer = Play(chapter, Accounts.Fair(chapter), _ => { }, battles);
            var careful = Play(chapter, Accounts.Fair(chapter), TakeCare, battles);
            var leaving = Play(chapter, Accounts.Fair(chapter + 1), TakeCare, battles);
            var waves = Room.Instance.GetComponent<BattleWaveComponent>().waves.Count;
            Console.WriteLine($"{chapter,7}{waves,7}{computer.Won,9}%{careful.Won,15}%{leaving.Won,16}%{leaving.Minutes,9:0.0}");
        }
        if (chosen != null) return;
        PrintEndless(Math.Max(battles / 5, 1));
        HeroTrial.PrintAll();
        CoopBench.Run();
    }

    /// <summary>The percentage of battles won, and how long those took.</summary>
    public static (int Won, double Minutes) Play(int chapter, PlayerInfo account, Action<Player> hand, int battles)
    {
        var won = 0;
        var frames = 0L;
        for (var seed = 1u; seed <= battles; seed++)
        {
            var room = Open(Chapters.First + chapter - 1, account, seed);
            PlayOut(room, hand);
            if (room.stage == BattleWaveStage.Success)
            {
                won++;
                frames += room.frame;
            }
        }
        return (100 * won / battles, frames / 60.0 / GameConst.FixUpdate / Math.Max(won, 1));
    }

    /// <summary>To the end of the battle. Once a second the first side gets a hand, beside the computer if that plays it too.</summary>
    public static void PlayOut(Room room, Action<Player> hand)
    {
        for (; !room.is_over; Tick())
            if (room.frame % GameConst.FixUpdate == 0)
                hand(room.players[0]);
    }

    /// <summary>How far two careful players come, with the accounts that they have at some chapter.</summary>
    public static void PrintEndless(int battles)
    {
        Console.WriteLine("endless room  chapter  waves passed: least, median, most  lost in the dungeon");
        foreach (var config in CoopBattle.Rooms)
            foreach (var chapter in new[] { 5, 8, Chapters.Count + 1 })
            {
                var passed = new List<int>();
                var in_dungeon = 0;
                for (var seed = 1u; seed <= battles; seed++)
                {
                    var room = Open(config.id, Accounts.Fair(chapter), seed, Accounts.Fair(chapter, "partner"));
                    for (; !room.is_over; Tick())
                        if (room.frame % GameConst.FixUpdate == 0)
                            foreach (var player in room.players)
                            {
                                TakeCare(player);
                                ManDungeon(player);
                            }
                    passed.Add(room.GetComponent<BattleWaveComponent>().GetPassedWave());
                    if (room.stage == BattleWaveStage.InGameTimeoutFailed) in_dungeon++;
                }
                passed.Sort();
                Console.WriteLine($"{config.id,12}{chapter,9}{passed[0],21}{passed[battles / 2],8}{passed[^1],6}{in_dungeon,21}");
            }
    }

    public static Room Open(int room_id, PlayerInfo account, uint seed, PlayerInfo? partner = null)
    {
        var param = new RoomInitParam(BattleMap.Create(), account, partner, [], OfflineBattleAdapter.Instance, "bench");
        RoomFactory.CreateRoom(Game.Scene, room_id, "bench", seed * 7919, param).GetAwaiter().GetResult();
        return Room.Instance;
    }

    public static void Tick()
    {
        Room.Instance.TickFrame();
        if (Room.Instance.frame % GameConst.FixUpdate != 0) return;
        // Senders wait for their commands, and entities take their ids from the clock.
        Loop.Tick(1);
        Game.Update();
    }

    /// <summary>From its fifth minute until it is cleared, each side lends the dungeon one of its strongest heroes at a time.</summary>
    private static void ManDungeon(Player player)
    {
        if (InGameDungeonComponent.Instance is not { } dungeon || Room.Instance.frame < 4 * 60 * GameConst.FixUpdate) return;
        if (dungeon.has_finish) player.cmd_queue.Enqueue(new MoveOutAllCommand());
        else if (dungeon.GetSlot(player.is_mirror, 0).Count == 0)
            player.cmd_queue.Enqueue(new MoveIntoCommand(player.hero_cells.MaxBy(cell => Room.Instance.GetCellHeroDetail(cell)?.attack)));
    }

    /// <summary>
    /// What every player soon learns and the computer never does: take the best card, make room on a full field, and spend spare money
    /// on enhancements.
    /// </summary>
    internal static void TakeCare(Player player)
    {
        var cards = Enumerable.Range(0, player.hero_cards.Count).Where(player.SelectCard_Enable).ToList();
        if (cards.Count > 0) player.cmd_queue.Enqueue(new SelectCardCommand(cards.MaxBy(card => player.hero_cards[card].rare)));
        if (!player.HasRoomForHero() && !player.hero_cells.Any(player.MergeHero_Enable)) MakeRoom(player);
    }

    /// <summary>On a full field money goes into enhancements, until those cost more than another hero in a lesser one's place.</summary>
    internal static void MakeRoom(Player player)
    {
        var heroes = new List<Unit>();
        player.GetAllUnits().CopyTo(heroes);
        var spare = heroes.MinBy(hero => (Rarity(hero), Room.Instance.GetCellUnits(hero.cell).Count))!;
        var type = Enum.GetValues<EnhanceType>().Where(player.Enhance_Enable)
            .OrderBy(player.enhance_level.GetValueOrDefault).FirstOrDefault();
        if (player.Enhance_Enable(type) && 40 * player.enhance_level.GetValueOrDefault(type) < player.GetSummonPrice())
            player.cmd_queue.Enqueue(new EnhanceCommand(type));
        else if (Rarity(spare) < UnitRare.Rare && player.IsMoneyEnough(InGameMoneyType.Coin, player.GetSummonPrice()))
            player.cmd_queue.Enqueue(new SellCommand { unit_idx = spare.idx });

        static UnitRare Rarity(Unit hero) => HeroConfigCategory.Instance.Get(hero.config_id)!.rare;
    }
}
