using Zanpari.Engine;
using Zanpari.Framework;

namespace Zanpari.Model.Tests;

/// <summary>
/// A co-op battle of two random accounts that send random commands, played once as each of the two clients sees it. The commands travel
/// as bytes, and the states must agree in every frame.
/// </summary>
public sealed class CoopBattle
{
    private static readonly string[] Uids = ["100", "20"];

    private readonly int _seed;
    private readonly Random _dice;
    private readonly PlayerInfo[] _players;
    private readonly int _room_id;
    private readonly List<Sent> _sent = [];
    private readonly List<ulong> _hashes = [];
    private readonly Relay _relay = new();

    public CoopBattle(int seed)
    {
        _seed = seed;
        _dice = new Random(seed);
        _players = [.. Uids.Select(uid => Accounts.Random(uid, _dice))];
        _room_id = _dice.Pick([.. Rooms]).id;
    }

    /// <summary>Those in which both lanes get monsters. In the others "the mirror" is no human.</summary>
    public static IEnumerable<RoomConfig> Rooms =>
        RoomConfigCategory.Instance.GetAll().Values.Where(room => room.level == BattleWaveLevel.Adventure);

    public int Frames => _hashes.Count;

    /// <summary>Runs on the second client after each frame. The harness's own test breaks a battle with it.</summary>
    public Action? Meddle { get; init; }

    /// <summary>Null when the clients agree to the battle's end; else the frame, what differs and the commands before it.</summary>
    public string? FindSplit(int max_frames = int.MaxValue)
    {
        // The debug command brings heroes that random play would seldom reach.
        Define.IsDevelopmentBuild = true;
        Open(0);
        while (!Room.Instance.is_over && Frames < max_frames)
        {
            var first = _sent.Count;
            foreach (var player in Room.Instance.players)
                if (_dice.Next(12) == 0 && RandomCommand(player) is var command)
                    _sent.Add(new Sent(Frames + 1, player.info.uid, CommandComponent.Instance.Pack(command, _sent.Count)));
            Step(ref first);
            _hashes.Add(BattleState.Hash(Room.Instance));
        }

        Open(1);
        for (int frame = 1, next = 0; frame <= Frames; frame++)
        {
            Step(ref next);
            Meddle?.Invoke();
            if (BattleState.Hash(Room.Instance) != _hashes[frame - 1]) return Report(frame);
        }
        return null;
    }

    private void Open(int client)
    {
        var param = new RoomInitParam(BattleMap.Create(), _players[client], _players[1 - client], [], _relay, "test");
        RoomFactory.CreateRoom(Game.Scene, _room_id, "coop", (uint)_seed, param).GetAwaiter().GetResult();
    }

    private void Step(ref int next)
    {
        for (var frame = _relay.GetFrame() + 1; next < _sent.Count && _sent[next].Frame == frame; next++) _relay.Receive(_sent[next]);
        _relay.Update();
        if (_relay.GetFrame() % 300 != 0) return;
        // Entities take their ids from the clock, and a second has only so many.
        Loop.Tick(1);
        Game.Update();
    }

    private string Report(int frame)
    {
        var second = BattleState.Describe(Room.Instance);
        Open(0);
        for (int i = 0, next = 0; i < frame; i++) Step(ref next);
        var first = BattleState.Describe(Room.Instance);
        return string.Join("\n  ", [
            $"battle {_seed} in room {_room_id} splits in frame {frame}",
            .. first.Except(second).Take(6).Select(line => $"first client:  {line}"),
            .. second.Except(first).Take(6).Select(line => $"second client: {line}"),
            .. _sent.Where(sent => sent.Frame <= frame).TakeLast(5)]);
    }

    /// <summary>Mostly what a player would do, sometimes what only a cheat would. A cell is as the sender sees it.</summary>
    private ICommand RandomCommand(Player player)
    {
        var heroes = new List<Unit>();
        (_dice.Next(10) == 0 ? UnitComponent.Instance.all : player.GetAllUnits()).CopyTo(heroes);
        var unit = heroes.Count > 0 ? _dice.Pick(heroes).idx : 0;
        return _dice.Next(100) switch
        {
            < 25 => new SummonCommand(),
            < 45 => new MergeCommand { cell = Cell() },
            < 55 => new SwapCommand { from_cell = Cell(), to_cell = Cell() },
            < 60 => new SellCommand { unit_idx = unit },
            < 65 => new MythicMergeCommand { config_id = player.GetMergeEnableTarget() is [var ready, ..] ? ready : AnyHero() },
            < 70 => new GambleCommand { rare = (UnitRare)_dice.Next(7) },
            < 74 => new EnhanceCommand((EnhanceType)_dice.Next(5)),
            < 75 => new EnhanceSummonCommand(),
            < 80 => new SelectCardCommand(_dice.Next(-1, 4)),
            < 88 => new SpecialHeroUpgradeCommand { unit_idx = unit },
            < 92 => new MoveIntoCommand(Cell()),
            < 95 => new MoveOutCommand(_dice.Next(-1, 4)),
            < 96 => new MoveOutAllCommand(),
            < 99 when player.HasRoomForHero() => new GMSpwanCommand { cfg_id = AnyHero(), level = 1, star = AnyStar() },
            _ => new SpeedUpCommand { speed_up = _dice.Next(2) == 0 },
        };

        Vector2Int Cell() =>
            _dice.Next(10) == 0 ? new(_dice.Next(-1, 10), _dice.Next(-1, 10)) : _dice.Pick(Room.Instance.map_data.hero_cells);
        int AnyStar() => _dice.Pick(HeroAttrGroupConfigCategory.Instance.GetAll().Keys);
        int AnyHero() => _dice.Pick(HeroConfigCategory.Instance.GetAll().Keys);
    }

    private sealed record Sent(int Frame, string Uid, byte[] Bytes)
    {
        public override string ToString() =>
            $"frame {Frame}, {Uid}: {CommandComponent.Instance.Unpack(Bytes)!.GetType().Name} {Convert.ToHexString(Bytes[15..^4])}";
    }

    /// <summary>Takes its commands from the recorded frames, as the online adapter takes them from the server's.</summary>
    private sealed class Relay : BattleAdapterBase
    {
        private int _frame;

        public void Receive(Sent sent) => _AddCommandToPlayerQueue(sent.Uid, CommandComponent.Instance.Unpack(sent.Bytes)!);

        public override int GetFrame() => _frame;
        public override Task<bool> Ready() => Task.FromResult(true);
        public override void Update() => _HandleFrame();

        protected override Task<bool> _InputCommand(string uid, ICommand command) => Task.FromResult(false);
        protected override void _OnFrame() => _frame++;
        protected override void _OnStart() => _frame = 0;
    }
}
