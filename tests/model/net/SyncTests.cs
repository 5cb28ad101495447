/*
 * Pushes UserDataSync packets over a scripted link and watches how their records reach two
 * handlers. Each Commit adds one line to the static Batches, so the list shows how many batches
 * there were, in which order and with what in them. The constructor empties it and connects,
 * because a push needs an open link.
 */
using Xunit;

namespace Zanpari.Model.Tests;

/// <summary>The sync push itself, with records that no part of the game takes.</summary>
public sealed class SyncTests : ScriptedNetwork
{
    private static readonly List<string> Batches = [];

    public SyncTests()
    {
        Batches.Clear();
        Connect();
    }

    [Fact]
    public void Records_are_applied_in_one_batch_a_kind_without_negative_indexes()
    {
        // Draw(1) and Draw(3) end up in one batch although other records lie between them, and
        // Draw(2) is dropped for its index of -1. The empty MsgNotice leaves no trace: two notices
        // would have been joined as "a " with a space. MsgMainline has no handler and gives the
        // one error.
        Sync(Draw(1), new MsgNotice { notice_text = "a" }, Draw(2, index: -1), Draw(3), new MsgMainline { step = 1 }, new MsgNotice());
        Sync();
        Assert.Equal(["a", "1 3"], Batches);
        Assert.StartsWith("[UserDataSync] handler doesnt exist, type:MsgMainline", Assert.Single(Logged.Errors));
    }

    [Fact]
    public void A_record_of_an_unknown_type_loses_nothing_else()
    {
        // The body is the number of records, then for each a name and a message, both with their
        // length in front. 0xFF is no valid message, so the record of X.Y has to be skipped by its
        // length of 1 for the next ones to be found.
        Push([3, 3, .. "X.Y"u8, 1, 0xFF, 3, .. "X.Z"u8, 0, 17, .. "Vorelin.MsgNotice"u8, 3, 0x0A, 1, (byte)'a']);
        Assert.Equal(["a"], Batches);
        Assert.Contains("X.Y", Assert.Single(Logged.Errors));
    }

    [Fact]
    public void A_cut_push_applies_nothing_now_or_later()
    {
        // Only the last byte is missing, so Draw(1) is whole, but it isn't applied either. The
        // next sync commits just "3", which shows that nothing was kept back.
        Push(NetUtils.WriteMessages([Draw(1), Draw(2)])[..^1]);
        Sync(Draw(3));
        Assert.Equal(["3"], Batches);
        Assert.Single(Logged.Errors);
    }

    [Fact]
    public void A_failing_batch_holds_up_no_other_and_is_not_repeated()
    {
        Sync(new MsgNotice { notice_text = "fail" }, Draw(1));
        Assert.Equal(["fail", "1"], Batches);
        Sync(Draw(2));
        Assert.Equal(["fail", "1", "2"], Batches);
    }

    private static MsgRecruitResult Draw(int wave, long index = 0) => new() { next_wave_id = wave, index = index };

    private void Sync(params IMessage[] records) => Push(NetUtils.WriteMessages(records));

    private void Push(byte[] body)
    {
        Socket.Push(ProcDefination.UserDataSync, body);
        // The push is only handled when a frame runs.
        Frame();
    }

    [UserDataSyncHandler(typeof(MsgNotice))]
    public sealed class NoticeHandler : UserDataSyncHandlerBase<MsgNotice>
    {
        protected override void Commit(List<MsgNotice> msg_list)
        {
            // The line is added before the throw, so a failed batch still shows in Batches, and
            // would show twice if it were repeated.
            Batches.Add(string.Join(' ', msg_list.Select(record => record.notice_text)));
            if (Batches[^1] == "fail") throw new InvalidOperationException();
        }
    }

    [UserDataSyncHandler(typeof(MsgRecruitResult))]
    public sealed class RecruitHandler : UserDataSyncHandlerBase<MsgRecruitResult>
    {
        protected override void Commit(List<MsgRecruitResult> msg_list) =>
            Batches.Add(string.Join(' ', msg_list.Select(record => record.next_wave_id)));
    }
}
