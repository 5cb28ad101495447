/*
 * Plays battles between two scripted players and checks when frames run, who may hold a seat,
 * which commands are taken and what becomes of a battle that is left or cut off. Tests begin with
 * Battle, which starts a full room and seats both players; Ready and Send act through those seats,
 * and Server.Play lets time pass. The outcome is read from a seat's Frames, from the record that
 * Reload returns, or through the players' own calls. Expected frame counts rest on ten frames a
 * second.
 */
using static Zanpari.Model.ServerCommon;

namespace Zanpari.Server.Tests;

public sealed class BattleSocketTests : CoopRules
{
    /// <summary>
    /// Opens a fresh link for each question, so asking doesn't go through the link of a seat that
    /// is already taken.
    /// </summary>
    private bool Verifies(string address, string uid) =>
        ScriptedSeat.Open(Server, address).Call(NotifyProc.BATTLE_VERIFY, call => call.writeString(uid)).readBool();

    [Fact]
    public void Frames_begin_when_both_are_ready_and_bring_both_the_same_commands()
    {
        var (ann, bob) = Battle();
        ann.Ready();
        Server.Play(5);
        Assert.Empty(ann.Frames);
        bob.Ready();
        Server.Play(1);
        // Frames 1 to 10 have run by now, so whatever is sent here must land together in frame 11.
        byte[] first = ScriptedSeat.Pack(new SummonCommand()), second = ScriptedSeat.Pack(new SellCommand { unit_idx = 7 });
        Assert.True(bob.Send(first) && ann.Send(second) && bob.Send(second) && bob.Send(first));
        // Accepted commands aren't in the record yet; they enter it with the next frame.
        Assert.Null(ann.Reload().list);
        Server.Play(59);

        // 1 s and 59 s at ten frames a second make 600. Comparing the whole range also rules out
        // gaps, repeats and a wrong order.
        Assert.Equal(Enumerable.Range(1, 600), bob.Frames.Select(frame => frame.frame));
        var record = bob.Reload();
        Assert.Equal(600, record.valid_server_frame);
        Assert.NotEqual(0, record.key);
        foreach (var frames in new[] { ann.Frames, bob.Frames, record.list! })
        {
            var frame = Assert.Single(frames, frame => frame.command != null);
            Assert.Equal(
                (11, record.key, Ann.Uid, Bob.Uid), (frame.frame, frame.key, frame.command!.player1_uid, frame.command.player2_uid));
            Assert.Equal([second], frame.command.player1_command);
            // Bob sent the same bytes twice; both stay, in the order of sending.
            Assert.Equal([first, second, first], frame.command.player2_command);
        }
    }

    [Fact]
    public void The_clock_waits_twenty_seconds_for_a_partner_and_stands_still_with_nobody_there()
    {
        var (ann, _) = Battle();
        ann.Ready();
        Server.Play(21);
        // Twenty of the 21 seconds go by in waiting for Bob, and the last one brings ten frames.
        Assert.Equal(10, ann.Frames.Count);
        ann.Link.Drop();
        Server.Play(60);

        // A level gained after the start must not show in what a returning player gets: the battle
        // hands out the same start data, byte for byte.
        Ann.Edit(player => player.Profile.level++);
        var back = Ann.TakeSeat();
        Assert.Equal(Wire.Encode(ann.Start), Wire.Encode(back.Start));
        back.Beat(is_ready: true);
        Server.Play(0.2);
        // Numbering goes on after frame 10, so the 60 seconds without a link made no frames.
        Assert.Equal([11, 12], back.Frames.Select(frame => frame.frame));
    }

    [Fact]
    public void A_seat_takes_only_its_player_at_its_address_and_only_his_newest_link()
    {
        var (ann, _) = Battle();
        var address = Ann.SeatAddress();
        Assert.False(Verifies(address, Eve.Uid));
        Assert.False(Verifies(address, Bob.Uid));
        Assert.False(Verifies(Bob.SeatAddress(), Ann.Uid));
        Assert.False(Verifies(address[..^1], Ann.Uid));
        // The refused attempts at her address haven't pushed Ann off her seat.
        Assert.Equal(NotifyProc.REPLY_STATE_ALIVE, ann.Beat());

        var newer = Ann.TakeSeat();
        Assert.Equal(NotifyProc.REPLY_STATE_DUMPLICATE, ann.Beat());
        Assert.False(ann.Send(new SummonCommand()));
        // The replaced link closes late. That must not free the seat, which now belongs to the
        // newer link.
        ann.Link.Drop();
        Assert.True(newer.Send(new SummonCommand()));
        Server.Restart();
        Assert.False(Verifies(address, Ann.Uid));
    }

    [Fact]
    public void Foreign_cheating_and_damaged_commands_are_refused_and_the_battle_goes_on()
    {
        var (ann, bob) = Battle();
        // A command is refused when it names another uid than the sender's, be it the partner's or
        // the computer's.
        Assert.False(ann.Ready().Send(new SummonCommand(), Bob.Uid));
        Assert.False(bob.Ready().Send(new SummonCommand(), "ai"));
        Assert.False(ann.Send(new GMSpwanCommand()));
        var good = ScriptedSeat.Pack(new SwapCommand());
        byte[][] damaged =
            [[], [255], good[..^6], [.. good, .. new byte[64]], ScriptedSeat.Pack(null), [3, 0, 0, 0, 0, 255, 255, 255, 127]];
        Assert.All(damaged, bytes => Assert.False(ann.Send(bytes)));
        Server.Play(1);
        // The second still brought its ten frames, and none of the refused commands got into the
        // record.
        Assert.Equal((10, null), (bob.Frames.Count, bob.Reload().list));

        // Whatever a flipped byte makes of a command, it is no failure of the server.
        for (var at = 0; at < good.Length; at++)
            foreach (var value in new byte[] { 0, 3, 128, 250, 255 })
                ann.Send([.. good[..at], value, .. good[(at + 1)..]]);
        // The answers inside the loop go unchecked, because an altered byte may still give a valid
        // command or equal the one it replaces. Only this last send shows that the seat still
        // works.
        Assert.True(ann.Send(good));
    }

    [Fact]
    public void One_players_close_or_absence_never_ends_the_others_battle()
    {
        var tickets = Ann.Count(Tickets());
        var (ann, bob) = Battle();
        ann.Ready();
        bob.Ready();
        Server.Play(1);
        Ann.Post(SERVER_API_BATTLE_CLOSE);
        ann.Link.Call(NotifyProc.BATTLE_QUIT, call => call.writeBool(true));
        Server.Play(1);
        // Ann has no seat to return to, yet her open link is still answered and Bob's frames go on
        // from 10 to 20.
        Assert.Equal(("", NotifyProc.REPLY_STATE_ALIVE, 20), (Ann.SeatAddress(), ann.Beat(), bob.Frames.Count));

        bob.Link.Drop();
        Server.Play(299);
        // With nobody linked the battle is kept for 299 seconds and is gone by 301. It did run, so
        // Ann's ticket stays spent.
        Assert.NotEqual("", Bob.SeatAddress());
        Server.Play(2);
        Assert.Equal(("", tickets - 1), (Bob.SeatAddress(), Ann.Count(Tickets())));
    }

    /// <summary>Without a link at its end the player's client couldn't give it up.</summary>
    [Fact]
    public void A_result_closes_its_players_seat_in_that_battle_alone()
    {
        var form = new { battle_id = Battle().Ann.Start.room_id, cfg_id = 1, wave = 3, score = 0, win = false };
        Ann.Post(SERVER_API_ADVENTURE_END, form);
        Assert.Equal("", Ann.SeatAddress());
        Assert.NotEqual("", Bob.SeatAddress());
        Bob.Post(SERVER_API_ADVENTURE_END, form);
        Battle();
        // The form still names the first battle, so the seat in the second must stay open.
        Ann.Post(SERVER_API_ADVENTURE_END, form);
        Assert.NotEqual("", Ann.SeatAddress());
    }

    [Fact]
    public void A_battle_that_the_server_stopped_under_brings_its_result_or_the_ticket()
    {
        var (ann, bob) = Battle();
        ann.Ready();
        bob.Ready();
        Server.Play(1);
        // While the battle goes on, a login only leads back into it.
        Server.SignIn("ann").SeatAddress();
        Assert.Empty(Mails("ann"));

        Server.Restart();
        // Bob's client reports before his next login asks for a seat, so his result counts and no
        // mail comes. Ann logs in without reporting and gets the mail instead.
        Assert.Equal(3, Server.SignIn("bob").Post<MsgAdventure>(SERVER_API_ADVENTURE_END, Result(ann)).max_wave);
        Assert.Equal("#server/battle_lost_title", Assert.Single(Mails("ann")).title);
        Assert.Empty(Mails("bob"));
        // Her client has found a result after all.
        Assert.Equal(0, Server.SignIn("ann").Post<MsgAdventure>(SERVER_API_ADVENTURE_END, Result(ann)).max_wave);
        Assert.Single(Mails("ann"));

        (ann, bob) = Battle();
        ann.Ready();
        bob.Ready();
        Server.Play(1);
        Ann.Post(SERVER_API_BATTLE_CLOSE);
        Bob.Post(SERVER_API_BATTLE_CLOSE);
        Server.Play(1);
        Server.Restart();
        // Both had closed this second battle before the restart, so it adds no mail to the one
        // from the first.
        Assert.Single(Mails("ann"));

        static object Result(ScriptedSeat seat) => new { battle_id = seat.Start.room_id, cfg_id = 1, wave = 3, score = 0, win = false };

        // Signs in anew and asks for the seat before loading the mails, as a client does when it
        // looks for a battle to return to.
        List<MsgUserMail> Mails(string passport)
        {
            var player = Server.SignIn(passport);
            player.SeatAddress();
            return player.Post<MsgUserMailResultNew>(SERVER_API_MAIL_LOAD).mail_result!.mail_list;
        }
    }

    [Fact]
    public void A_battle_that_never_ran_gives_the_tickets_back()
    {
        Ann.Set(Tickets(50));
        var key = Battle().Ann.Reload().key;
        // Nobody was ever ready, so when the empty battle is dropped after 300 seconds the count
        // is back at 50.
        Server.Play(301);
        Assert.Equal(50, Ann.Count(Tickets()));
        Server.Restart();
        Ann.Connect();
        Bob.Connect();
        // Keys must not begin again after a restart, or a new battle could be taken for an old
        // one.
        Assert.NotEqual(key, Battle().Ann.Reload().key);
    }

    [Fact]
    public void Phrases_and_the_voice_switch_reach_the_partner_alone()
    {
        var (ann, bob) = Battle();
        // The unknown phrase 999 is refused without starting the pause between phrases; phrase 1
        // starts it, and so phrase 2 comes too early.
        Assert.Equal([false, true, false], new[] { ann.Chat(999), ann.Chat(1), ann.Chat(2) });
        Server.Play(GlobalConfigCategory.Single.battle_chat_cd);
        Assert.True(ann.Chat(3));
        Assert.Equal([(Ann.Uid, 1), (Ann.Uid, 3)],
            bob.Link.Pushed<MsgBattleChat>(ProcDefination.BattleChat).Select(chat => (chat.uid, chat.content_id)));
        Assert.Empty(ann.Link.Pushes);

        Eve.Post(SERVER_API_CHANGE_WX_VOICE_STATE, new { other_play_uid = Bob.Uid, is_close = false });
        // The uid in the form doesn't choose the receiver. Ann names Eve, but the switch reaches
        // Bob, her partner; Eve, who is in no battle with Bob, reaches nobody by naming him.
        Ann.Post(SERVER_API_CHANGE_WX_VOICE_STATE, new { other_play_uid = Eve.Uid, is_close = true });
        Assert.True(Bob.Link.Pushed<MsgWXVoiceChangeState>(ProcDefination.CHANGE_WX_VOICE_STATE).Single().state);
        Assert.Empty(Eve.Link.Pushes);
    }
}
