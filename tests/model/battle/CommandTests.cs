/*
 * Follows a player's command from bytes to its effect in a battle and back to its sender. The
 * first tests feed literal hex to Commands.Unpack and MsgBattleFrame.Unpack, where malformed input
 * must give null and one logged error. The later ones run battles: Execute queues a command and
 * runs a frame, while Commands.Execute acts at once without one. TakeErrors empties the log as it
 * reads it, so a check sees only the errors since the last.
 */
using MemoryPack;
using Xunit;
using Zanpari.Content;
using Zanpari.Engine;
using Zanpari.Framework;

namespace Zanpari.Model.Tests;

public sealed class CommandTests : PlayerWorld
{
    private static CommandComponent Commands => CommandComponent.Instance;
    private static OfflineBattleAdapter Adapter => OfflineBattleAdapter.Instance;

    [Fact]
    public void Commands_travel_in_the_bytes_that_peers_expect()
    {
        // Integers are little-endian. After the member count 3 come the tag, the length of the
        // data, the data and the index. Here the length is 6: a byte for the tag, a byte for the
        // member count and four for idx. A swap has 0x16, or 22, because its two cells add 8 bytes
        // each.
        Assert.Equal(Bytes("03 00000000 06000000 00 01 07000000 07000000"), Commands.Pack(new SummonCommand { idx = 7 }, 7));
        Assert.Equal(
            Bytes("03 02000000 16000000 02 03 0C000000 01000000 02000000 03000000 00000000 0C000000"),
            Commands.Pack(new SwapCommand { idx = 12, from_cell = new(1, 2), to_cell = new(3, 0) }, 12));
        Assert.Equal(
            Bytes("03 09000000 0A000000 09 02 05000000 02000000 05000000"), Commands.Pack(new SelectCardCommand(2) { idx = 5 }, 5));
    }

    [Fact]
    public void Only_the_tag_decides_what_a_command_is_and_missing_members_are_zero()
    {
        // The outer tag says 0 and the inner one 2, and a swap comes out, so the inner one
        // decides. The data holds only idx, which leaves both cells at their default.
        var swap = Assert.IsType<SwapCommand>(Commands.Unpack(Bytes("02 00000000 06000000 02 01 09000000")));
        Assert.Equal((9, default, default), (swap.idx, swap.from_cell, swap.to_cell));

        var speed = Assert.IsType<SpeedUpCommand>(Commands.Unpack(Bytes("03 0B000000 07000000 0B 02 01000000 02 01000000")));
        // The bool arrived as the byte 2. Packing it again shows whether it was stored as a plain
        // true, which a look at speed_up alone could hide.
        Assert.Equal(Commands.Pack(new SpeedUpCommand { idx = 1, speed_up = true }, 1), Commands.Pack(speed, 1));
    }

    /// <summary>
    /// The four bytes after the outer tag are the data's length, with -1 for null. In the last row
    /// it is 6 while two members need 10, and the int behind the data must not be read as the
    /// missing one.
    /// </summary>
    [Theory]
    [InlineData("")]
    [InlineData("FF")] // No message
    [InlineData("03 00000000 FFFFFFFF 01000000")] // No data
    [InlineData("03 00000000 FFFFFF7F 00 01 01000000")] // More data than there is
    [InlineData("03 00000000 01000000 FF 01000000")] // No command
    [InlineData("03 00000000 01000000 FB 01000000")]
    [InlineData("03 00000000 02000000 00 FF 01000000")] // A tag without its record
    [InlineData("03 00000000 06000000 03 01 01000000 01000000")] // Tags that nothing has
    [InlineData("03 00000000 06000000 10 01 01000000 01000000")]
    [InlineData("03 00000000 0A000000 00 02 01000000 01000000 01000000")] // A member too many
    [InlineData("03 01000000 06000000 01 02 01000000 01000000")] // Cut short
    public void What_is_no_command_is_dropped(string hex)
    {
        Assert.Null(Commands.Unpack(Bytes(hex)));
        Assert.Single(TakeErrors());
    }

    [Fact]
    public void A_pushed_frame_is_read_with_either_form_of_string()
    {
        // A string starts with its count of UTF-16 characters or, as UTF-8, with the complement of
        // its byte count and then the character count. FEFFFFFF is -2, so one byte follows for
        // "a", while "b" has the other form. Then come a list of one command, a null list and the
        // key.
        var frame =
            MsgBattleFrame.Unpack(Bytes("03 05000000 04 FEFFFFFF 01000000 61 01000000 6200 01000000 02000000 0708 FFFFFFFF 09000000"))!;
        Assert.Equal((5, "a", "b", 9), (frame.frame, frame.command!.player1_uid, frame.command.player2_uid, frame.key));
        Assert.Equal([7, 8], Assert.Single(frame.command.player1_command!));
        Assert.Null(frame.command.player2_command);

        Assert.True(MsgBattleFrame.Unpack(Bytes("02 05000000 FF")) is { frame: 5, command: null, key: 0 });
        // One server frame covers three client frames: n starts at 3n - 2, and the way back rounds
        // up, so client frames 1 to 3 give 1 and 4 gives 2.
        Assert.Equal([1, 4, 7], new[] { 1, 2, 3 }.Select(MsgBattleFrame.ToClientFrame));
        Assert.Equal([0, 1, 1, 1, 2], Enumerable.Range(0, 5).Select(MsgBattleFrame.ToServerFrame));
    }

    /// <summary>
    /// A length of 0x30000000 claims 805 million items where a few bytes follow. Negative ones
    /// matter too: 00000080 is int.MinValue, whose complement is int.MaxValue, and a list count of
    /// -2 is not the -1 of a null list.
    /// </summary>
    [Theory]
    [InlineData("04 05000000 FF 09000000 00000000")]
    [InlineData("03 05000000 FF 0900")]
    [InlineData("03 05000000 04 FFFFFF3F 6100")]
    [InlineData("03 05000000 04 FEFFFFFF 00000030 61")]
    [InlineData("03 05000000 04 00000080 01000000 61")]
    [InlineData("03 05000000 04 00000000 00000000 00000030 00000000")]
    [InlineData("03 05000000 04 00000000 00000000 01000000 00000030 00000000")]
    [InlineData("03 05000000 04 00000000 00000000 FEFFFFFF 00000000 09000000")]
    public void A_frame_with_wrong_lengths_is_dropped_before_memory_is_spent_on_them(string hex)
    {
        var bytes = Bytes(hex);
        var before = GC.GetAllocatedBytesForCurrentThread();
        Assert.Null(MsgBattleFrame.Unpack(bytes));
        Assert.InRange(GC.GetAllocatedBytesForCurrentThread() - before, 0, 10_000_000);
        Assert.Single(TakeErrors());
    }

    [Fact]
    public void Of_a_frame_that_a_reload_lists_twice_the_first_stands()
    {
        var first = new MsgBattleFrameCommand { player1_uid = "me" };
        var record = BattleFrameMsgQueue.ReloadResult.Of(new MsgBattleFrameList
        {
            list = [new() { frame = 2, command = first }, new() { frame = 2, command = new() }, new() { frame = 3 }],
            valid_server_frame = 4,
        });
        Assert.Equal([4, 7], record.commands!.Keys.Order());
        Assert.Same(first, record.commands[4]);
        // Server frame 4 covers client frames 10 to 12, and the reload is valid to the last of
        // them.
        Assert.Equal(12, record.valid_frame);
    }

    [Fact]
    public void Commands_with_any_numbers_in_them_never_break_a_frame()
    {
        StartQuiet(CoopRoom(dungeon: true));
        var dice = new Random(1);
        // Built after StartQuiet, because the two idx values must belong to units of this battle.
        int[] numbers = [0, 1, 2, 3, 5, -1, 99, Mythic, AddHero(Common).idx, AddMonster().idx, int.MaxValue, int.MinValue];
        for (var i = 0; i < 1500; i++)
        {
            SetMoney(300, 5, Room.players[i % 2]);
            var tag = dice.Pick(Enum.GetValues<CmdMsgID>());
            var members = tag switch
            {
                CmdMsgID.Summon or CmdMsgID.EnhanceSummon or CmdMsgID.MoveOutAllDungeon => 1,
                CmdMsgID.Swap => 3,
                _ => 2,
            };
            // Five ints fill the largest command, a swap with its idx and two cells of two each.
            // For the others the member count tells how many belong to the command.
            byte[] data = [(byte)tag, (byte)members, .. Enumerable.Range(0, 5).SelectMany(_ => BitConverter.GetBytes(dice.Pick(numbers)))];
            Execute(Room.players[i % 2], Commands.Unpack(MemoryPackSerializer.Serialize(new CommandMsg(tag, data, 0)))!);
        }
        Assert.True(Me.summon_times > 0);
    }

    [Fact]
    public void A_sender_learns_after_the_frame_that_its_command_has_run()
    {
        var sent = Me.SummonHero_Send();
        Assert.False(sent.IsCompleted || Me.GetHeroCount() > 0);
        Tick();
        Assert.True(Finish(sent));
        Assert.Equal(1, Me.GetHeroCount());

        SetMoney(0);
        Assert.False(Finish(Me.SummonHero_Send()));
        Assert.Empty(Me.cmd_queue);
    }

    [Fact]
    public void A_sender_waits_its_five_seconds_or_until_the_battle_ends()
    {
        var late = Me.SummonHero_Send();
        // Play lets time pass without handling the queue, or the command sent below would have run
        // before its 5.5 seconds were over.
        Play(4.5);
        Tick();
        Assert.True(Finish(late));

        var lost = Me.SummonHero_Send();
        Play(5.5);
        // Result is read directly because the wait must have ended by now; a pending task would
        // block here.
        Assert.False(lost.Result);
        Assert.Contains("timeout", Assert.Single(TakeErrors()));

        var cut_off = Me.SummonHero_Send();
        Room.stage = BattleWaveStage.Success;
        Assert.False(Finish(cut_off));
    }

    [Fact]
    public void A_command_of_a_stranger_or_without_a_handler_is_logged_and_the_frame_goes_on()
    {
        Assert.False(Finish(Adapter.InputCommand("nobody", new SummonCommand(), 1000)));
        Assert.Contains("cannot find target player", TakeErrors()[0]);

        Me.cmd_queue.Enqueue(new UnknownCommand());
        var countdown = Waves.round_frame;
        Execute(Me, new SummonCommand());
        // Both commands were queued for one frame. The hero shows that the second ran after the
        // unknown one, and the countdown that the frame went on to its end.
        Assert.Equal((1, countdown - 1), (Me.GetHeroCount(), Waves.round_frame));
        Assert.Contains("not found", Assert.Single(TakeErrors()));
    }

    [Fact]
    public void Players_act_in_the_order_of_their_uids_as_text()
    {
        // As text "100" comes before "20", so the partner acts first although my command was
        // queued earlier, and the partner's hero gets the lower idx.
        StartQuiet(me: Accounts.Plain("20"), partner: Accounts.Plain("100"));
        Me.cmd_queue.Enqueue(new SummonCommand());
        Execute(Partner, new SummonCommand());
        Assert.True(Units.all_mirror.First().idx < Units.all_heroes.First().idx);
    }

    [Fact]
    public void A_partner_names_cells_as_their_own_client_shows_them_and_the_computer_as_they_are()
    {
        var hero = AddHero(Common, Partner);
        Execute(Partner, new SwapCommand { from_cell = Me.hero_cells[0], to_cell = Me.hero_cells[4] });
        Assert.Equal(Partner.hero_cells[4], hero.cell);

        StartQuiet(partner: Accounts.Plain("partner", is_ai: true));
        hero = AddHero(Common, Partner);
        Execute(Partner, new SwapCommand { from_cell = Partner.hero_cells[0], to_cell = Partner.hero_cells[4] });
        Assert.Equal(Partner.hero_cells[4], hero.cell);
    }

    [Fact]
    public void Nobody_can_touch_the_road_the_partners_cells_or_the_partners_heroes()
    {
        StartQuiet(CoopRoom(dungeon: true));
        // These two serve both senders, since the partner too names their own cells by mine.
        var own = Me.hero_cells[0];
        var other = Partner.hero_cells[0];
        foreach (var (sender, victim) in new[] { (Me, Partner), (Partner, Me) })
        {
            AddHero(Common, sender);
            var theirs = AddHeroes(Common, 3, victim)[0];
            Tick(10);
            ICommand[] cheats =
            [
                new SwapCommand { from_cell = own, to_cell = new(0, 0) },
                new SwapCommand { from_cell = own, to_cell = new(-1, 99) },
                new SwapCommand { from_cell = other, to_cell = own },
                new MergeCommand { cell = other },
                new MoveIntoCommand(other),
                new SellCommand { unit_idx = theirs.idx },
                new SellCommand { unit_idx = Units.all_monsters.First().idx },
                new GMSpwanCommand { cfg_id = Mythic, level = 1, star = 1 },
            ];
            Define.IsDevelopmentBuild = false;
            var before = BattleState.Describe(Room);
            // Run without a frame, because a tick would change the state by itself and spoil the
            // comparison.
            foreach (var cheat in cheats) Commands.Execute(sender, cheat);
            Assert.Equal(before, BattleState.Describe(Room));
        }
    }

    [Fact]
    public void Either_player_doubles_the_speed_until_the_battle_ends()
    {
        Execute(Partner, new SpeedUpCommand { speed_up = true });
        Assert.Equal(2, Time.Scale);
        Room.stage = BattleWaveStage.MaxMonsterFailed;
        Assert.Equal(1, Time.Scale);
    }

    [Fact]
    public void A_slow_finish_leaves_the_next_battle_alone()
    {
        var adapter = new SlowAdapter();
        Open("first");
        Room.stage = BattleWaveStage.Success;
        Open("second");
        // One adapter serves both battles, and its Finish for the first completes only now, with
        // the second open. Frame lets the waiting code go on; if that reset the adapter, the
        // second battle's id would be lost.
        adapter.Finished.SetResult();
        Frame();
        Assert.Equal("second", adapter.GetBattleId());

        void Open(string id) => Finish(RoomFactory.CreateRoom(
            Game.Scene, Chapters.First, id, 1, new RoomInitParam(BattleMap.Create(), Accounts.Plain("me"), null, [], adapter, "test")));
    }

    private static byte[] Bytes(string hex) => Convert.FromHexString(hex.Replace(" ", ""));

    private sealed class UnknownCommand : CommandBase;

    private sealed class SlowAdapter : BattleAdapterBase
    {
        public readonly TaskCompletionSource Finished = new();

        public override Task Finish() => Finished.Task;
        public override int GetFrame() => 0;
        public override Task<bool> Ready() => Task.FromResult(true);
        public override void Update() { }
        protected override Task<bool> _InputCommand(string uid, ICommand command) => Task.FromResult(false);
        protected override void _OnFrame() { }
    }
}
