using Xunit;
using Zanpari.Content;
using Zanpari.Framework;

namespace Zanpari.Model.Tests;

/// <summary>A battle with the real content, driven by the offline adapter. A test fails if it leaves errors in the log.</summary>
public abstract class BattleWorld : World
{
    protected static Room Room => Room.Instance;
    protected static UnitComponent Units => UnitComponent.Instance;
    protected static BattleWaveComponent Waves => Room.GetComponent<BattleWaveComponent>();
    protected static Player Me => Room.dir_player_dic[Room.player_dir];
    protected static Player Partner => Room.dir_player_dic[Room.mirror_dir];

    /// <summary>The first room in which both lanes get monsters.</summary>
    protected static int CoopRoom(bool dungeon = false) =>
        CoopBattle.Rooms.First(room => room.room_param_ref!.dungeon_id > 0 == dungeon).id;

    /// <summary>Both sides are humans who own every hero, "me" before "partner", unless others are given.</summary>
    protected static void Start(int room_id = Chapters.First, uint seed = 1, PlayerInfo? me = null, PlayerInfo? partner = null)
    {
        var param = new RoomInitParam(
            BattleMap.Create(), me ?? Accounts.Plain("me"), partner ?? Accounts.Plain("partner"), [],
            OfflineBattleAdapter.Instance, "test");
        Finish(RoomFactory.CreateRoom(Game.Scene, room_id, "test", seed, param));
    }

    /// <summary>A battle in which no wave and no hunted boss ever comes: the test puts units on the field itself.</summary>
    protected static void StartEmpty(int room_id = Chapters.First, uint seed = 1, PlayerInfo? me = null, PlayerInfo? partner = null)
    {
        Start(room_id, seed, me, partner);
        Waves.round_frame = int.MaxValue;
        foreach (var player in Room.players) player.cur_boss_cooldown_frames = int.MaxValue;
    }

    protected static void Tick(int frames = 1)
    {
        for (var i = 0; i < frames; i++)
        {
            OfflineBattleAdapter.Instance.Update();
            Frame(1.0 / GameConst.FixUpdate);
        }
    }

    /// <summary>Returns the frames that it took.</summary>
    protected static int TickUntil(Func<bool> condition, int limit = 3000)
    {
        var frames = 0;
        for (; !condition(); frames++)
        {
            Assert.True(frames < limit, $"still not so after {limit} frames");
            Tick();
        }
        return frames;
    }

    /// <summary>Executes a command in one frame, without its sender's checks, as a peer could send it.</summary>
    protected static void Execute(Player player, ICommand command)
    {
        player.cmd_queue.Enqueue(command);
        Tick();
    }

    /// <summary>The n-th hero of a rarity that can be summoned or merged.</summary>
    protected static int HeroId(UnitRare rare, int n = 0) => HeroConfigCategory.Instance.GetRareToCidConfigs(rare)[n];

    /// <summary>A free hero, mine unless another owner is given.</summary>
    protected static Unit AddHero(int id, Player? owner = null, Vector2Int? cell = null, int star = 1, int level = 1) =>
        UnitFactory.CreateHero(new HeroInfo(id, star, 0, level, false), owner ?? Me, cell)!;

    /// <summary>A monster at the start of my lane, or of another side's. With a cell it is there for good.</summary>
    protected static Unit AddMonster(
        int id = Monsters.Ladyball, Player? lane = null, Vector2Int? cell = null, long? hp = null, int level = 1)
    {
        var monster = UnitFactory.CreateMonster((lane ?? Me).dir, id, level, []);
        if (cell is { } place)
        {
            monster.RemoveComponent<MoveComponent>();
            monster.view_pos = monster.pos = Room.Cell2Position(monster.cell = place);
        }
        if (hp is { } points)
        {
            monster.numeric.Set(NumericType.MaxHpBase, points, true);
            monster.numeric.Set(NumericType.HpBase, points, true);
        }
        return monster;
    }

    /// <summary>The errors that the test expects; they count as dealt with.</summary>
    protected List<string> TakeErrors()
    {
        List<string> errors = [.. Logged.Errors];
        Logged.Errors.Clear();
        return errors;
    }

    public override void Dispose()
    {
        base.Dispose();
        Assert.True(Logged.Errors.Count == 0, string.Join('\n', Logged.Errors.Take(3)));
    }
}
