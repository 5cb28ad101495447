/*
 * Plays one side of an online battle without a user and reports on standard output. Run starts the
 * engine, begins Play and turns the loop until Play ends or time runs out. Play signs in, hosts or
 * joins a room, and then sends timed commands; in a whole battle it also takes pictures and notes
 * the result. The event handlers Guest and States work beside it, one telling the host when to
 * start, the other printing a hash of each battle tick. The bench finds lines by their first word:
 * room, command, state or note.
 */
using System.Diagnostics;
using Zanpari.Engine;
using Zanpari.EventType;
using Zanpari.Framework;
using Zanpari.Model;
using Zanpari.View;

namespace Zanpari.Bench;

/// <summary>One of the two games of <see cref="OnlineBench"/>. It plays by itself, and prints what the bench compares.</summary>
internal sealed class OnlinePlayer(string passport, Window? window)
{
    private const int Commands = 30, PictureFrame = 600;

    /// <param name="room_id">The room to join; with "-" it makes one.</param>
    public static void Run(string passport, ushort port, string room_id, bool whole_battle)
    {
        // Commands are timed without a picture: where the processor has to draw it, two windows would measure mostly that.
        using var window = whole_battle ? new Window($"Zanpari: {passport}") : null;
        Loop.Start(window ?? (IBackend)new NoWindow());
        LocalServer.UsePort(port);
        SDKSelfInit._Init();
        Preferences.Set(LocalPlatform.Account, passport);
        // Play runs only to its first unfinished wait here; the loop below carries it on.
        var playing = new OnlinePlayer(passport, window).Play(room_id, whole_battle);
        // Real time is used for the limit, so a game that hangs still quits: after 60 seconds, or
        // 900 for a whole battle.
        _ = Task.WhenAny(playing, Wait.Seconds(whole_battle ? 900 : 60, clock: WaitClock.Real)).ContinueWith(_ => Loop.Quit());
        Loop.Run();
        Stage.Clear();
        if (!playing.IsCompleted) throw new TimeoutException($"The {passport} is still waiting.");
        // Rethrows whatever made Play fail, which would otherwise go unnoticed.
        playing.GetAwaiter().GetResult();
    }

    private async Task Play(string room_id, bool whole_battle)
    {
        await SignIn();
        await (room_id == "-" ? Host() : Join(room_id));
        // Commands make sense only once the battle has run its first frame and the connection
        // stands.
        await Wait.Until(() => Room.Instance is { frame: > 0, reconnecting: false });
        var room = Room.Instance;
        var player = PlayerCurrent.player;
        for (var sent = 0; sent < Commands; sent++)
        {
            // Out of step with the server's frames, as a player's taps are.
            await Wait.Milliseconds(Random.Shared.Next(100, 300));
            var start = Stopwatch.GetTimestamp();
            // Falls back on the speed command when he can't summon. A command that fails prints no
            // time, so there may be fewer than 30 figures.
            if (await (player.SummonHero_Enable() ? player.SummonHero_Send() : player.SpeedUp_Send(false)))
                Console.WriteLine($"command {Stopwatch.GetElapsedTime(start).TotalMilliseconds}");
        }
        if (!whole_battle) return;

        await Wait.Until(() => room.frame >= PictureFrame);
        await Picture("battle");
        await player.SpeedUp_Send(true);
        await Wait.Until(() => room.is_over);
        var outcome = $"{room.stage} in frame {room.frame}";
        await Wait.Seconds(8);
        await Picture("result");
        var best = (await RankComponent.Instance.Get(room.room_id))!.my_rank_record;
        Console.WriteLine($"note {passport}: {outcome}; ranked at wave {best?.wave} with {best?.user2?.info?.name}; "
            + $"co-op score {CooperationRankComponent.Instance.score}");
    }

    private static async Task SignIn()
    {
        var start = FirstScene.Open();
        await Wait.Until(() => !start.is_busy);
        // Registers Guest and States. This has to happen before a room is opened, or the host
        // would miss the guest's being ready.
        Game.EventSystem.Add(typeof(OnlinePlayer).Assembly);
        // It keeps tutorials and pop-ups away.
        Game.Scene.AddComponent<DirectOpen>();
        var page = UIComponent.Instance.GetOne<UILoginPage>()!;
        page.ui_toggle.IsOn = true;
        if (!await page.EnterGame()) throw new InvalidOperationException("The login has failed.");
    }

    private static async Task Host()
    {
        var room_id = $"{(await RoomCommand.Create(1))!.room_id}";
        // Printed before the wait, because the bench starts the guest only after reading this
        // line.
        Console.WriteLine($"room {room_id}");
        await Wait.Until(() => Guest.IsPrepared);
        await RoomCommand.Start(room_id);
    }

    private static async Task Join(string room_id)
    {
        await RoomCommand.Join(room_id);
        await RoomCommand.Prepare(room_id, true);
    }

    private async Task Picture(string moment)
    {
        // The window is there only in a whole battle, and pictures are taken only then.
        if (Environment.GetEnvironmentVariable("ZANPARI_SHOTS") is { } folder)
            window!.ShotFile = Path.Combine(Directory.CreateDirectory(folder).FullName, $"Duet-{moment}-{passport}.png");
        await Wait.Frames(2);
    }

    public sealed class Guest : AEvent<RoomMemberChangeEvent>
    {
        public static bool IsPrepared { get; private set; }

        protected override Task Run(RoomMemberChangeEvent args)
        {
            // Follows the latest change, so it falls back to false if the member is no longer
            // prepared or the change carries no info.
            IsPrepared = args.change.info is { prepared: true };
            return Task.CompletedTask;
        }
    }

    public sealed class States : AEvent<BattleTickEvent>
    {
        protected override Task Run(BattleTickEvent args)
        {
            // The bench pairs these lines by position, so both games must print one for the same
            // ticks.
            if (Room.Instance is { adapter: OnlineBattleAdapter } room) Console.WriteLine($"state {room.frame} {BattleState.Hash(room):x}");
            return Task.CompletedTask;
        }
    }
}
