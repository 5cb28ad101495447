/*
 * Connects one client with its seat in a running battle. BATTLE_VERIFY has to come first, because
 * it sets the seat on which the other messages work. Answer reads each packet and fills the reply;
 * Relay hands commands to the battle, and Chat pushes phrases to the partner's link. A seat knows
 * one link, the one verified last, and an older one may no longer send commands or phrases.
 */
using MemoryPack;

namespace Zanpari.Server;

/// <summary>The socket on which a player's commands come in and the frames go out.</summary>
[Socket("/battle/*/websocket")]
public sealed class BattleLink : Link
{
    private const int LargestCommand = 64;

    private Seat _seat;

    /// <summary>Its client runs the battle and wants frames.</summary>
    internal bool IsReady { get; private set; }

    protected override NotifyProc VerifyCall => NotifyProc.BATTLE_VERIFY;

    private bool IsNewest => _seat.Link == this;

    protected override bool Answer(Call call, NotifyProc proc, NetData packet, NetData reply)
    {
        switch (proc)
        {
            case NotifyProc.BATTLE_VERIFY:
                Verify(call, packet.readString(), reply);
                break;
            case NotifyProc.BATTLE_HEART_BEAT:
                // The string is read only to get to the flag behind it. Once ready, a link stays
                // so, whatever later heartbeats say.
                packet.readString();
                // A client that reconnects in mid-battle says so only here.
                IsReady |= packet.readBool();
                reply.writeByte((byte)(IsNewest ? NotifyProc.REPLY_STATE_ALIVE : NotifyProc.REPLY_STATE_DUMPLICATE));
                break;
            case NotifyProc.BATTLE_READY:
                IsReady = true;
                break;
            case NotifyProc.BATTLE_REJOIN:
                reply.writeBytes(Wire.Encode(_seat.Battle.Rejoin()));
                break;
            case NotifyProc.BATTLE_RELOAD:
                reply.writeBytes(Wire.Encode(_seat.Battle.Record()));
                break;
            case NotifyProc.BATTLE_INPUT:
                // The order of reading matters: first the operator's uid, then all that is left as
                // the command.
                Relay(packet.readString(), packet.ReadRest());
                break;
            case NotifyProc.BATTLE_CHAT:
                Chat(call, packet.readInt());
                break;
            case NotifyProc.BATTLE_QUIT:
                _seat.Close();
                break;
            default:
                throw Refuse.Invalid();
        }
        return true;
    }

    protected override void OnLost(Call call)
    {
        // After a reconnect the old socket may be lost late, and must not take the new link off
        // the seat.
        if (IsNewest) _seat.Link = null;
    }

    private void Verify(Call call, string uid, NetData reply)
    {
        // The seat must be open and also fit the place at which this socket was opened.
        if (call.Server.Area<Arena>().OpenSeat(uid) is not { } seat || !seat.IsAt(OpenedAt))
        {
            reply.writeBool(false);
            reply.writeString("There is no open seat for this player here");
            return;
        }
        Uid = uid;
        _seat = seat;
        // From here on an earlier link of this seat is no longer the newest.
        seat.Link = this;
        reply.writeBool(true);
    }

    private void Relay(string operator_uid, ReadOnlySpan<byte> command)
    {
        // In a battle with the computer, the player's client also sends the commands of the robot.
        var is_own = operator_uid == Uid || (operator_uid == LiveBattle.RobotUid && _seat.Battle.HasRobot);
        if (!is_own || !IsNewest || !_seat.IsOpen) throw Refuse.Because();
        if (!IsFair(command)) throw Refuse.Invalid();
        // The span cannot be kept beyond this call, so the battle gets an array.
        _seat.Battle.Add(operator_uid, command.ToArray());
    }

    /// <summary>Whether the rules allow a command is for the clients to judge. Here it only has to be one, and no cheat.</summary>
    private static bool IsFair(ReadOnlySpan<byte> bytes)
    {
        try
        {
            // The length is checked before anything is decoded: 64 bytes pass, 65 do not. The
            // command is packed twice, as the data of a CommandMsg. Bytes that cannot be decoded
            // throw, which counts as unfair.
            return bytes.Length <= LargestCommand && MemoryPackSerializer.Deserialize<CommandMsg>(bytes) is { } message
                && MemoryPackSerializer.Deserialize<ICommand>(message.data) is not (null or GMSpwanCommand);
        }
        catch (Exception)
        {
            return false;
        }
    }

    /// <summary>The sender shows his own phrase by himself; an echo would double it.</summary>
    private void Chat(Call call, int content_id)
    {
        if (BattleChatConfigCategory.Instance.Get(content_id) == null) throw Refuse.Invalid();
        if (!IsNewest || call.Clock.Since(_seat.LastChat) < GlobalConfigCategory.Single.battle_chat_cd) throw Refuse.Because();
        // The time is kept on the seat, so a reconnect does not shorten the wait. A refused phrase
        // does not prolong it.
        _seat.LastChat = call.Now;
        var phrase = new MsgBattleChat { uid = _seat.Uid, content_id = content_id, send_time = call.Now };
        // Without a partner or his link the phrase is dropped.
        _seat.Partner?.Link?.Push(ProcDefination.BattleChat, Wire.Encode(phrase));
    }
}
