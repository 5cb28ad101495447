namespace Zanpari.Server;

/// <summary>The socket on which an account gets its pushes.</summary>
[Socket(Path)]
public sealed class NotifyLink : Link
{
    public const string Path = "/websocket";

    protected override NotifyProc VerifyCall => NotifyProc.NOTIFY_NODE_CLIENT_VERIFY;

    protected override bool Answer(Call call, NotifyProc proc, NetData packet, NetData reply)
    {
        var presence = call.Server.Area<Presence>();
        switch (proc)
        {
            case NotifyProc.NOTIFY_NODE_CLIENT_VERIFY:
                var pid = packet.readString();
                var uid = packet.readString();
                var token = packet.readString();
                var proven = Passports.Proves(call, pid, token, uid);
                reply.writeBool(proven);
                if (!proven) return true;
                Uid = uid;
                presence.Arrive(call.Get(uid), this);
                return true;
            case NotifyProc.NOTIFY_NODE_CLIENT_HEART_BEAT:
                // An older link is told, not closed: its client would reconnect, and the two would displace each other for ever.
                reply.writeByte((byte)(presence.IsNewest(this) ? NotifyProc.REPLY_STATE_ALIVE : NotifyProc.REPLY_STATE_DUMPLICATE));
                return true;
            case NotifyProc.NOTIFY_NODE_CLIENT_DISCONNECT:
                return false;
            default:
                throw Refuse.Invalid();
        }
    }

    protected override void OnLost(Call call) => call.Server.Area<Presence>().Leave(call, this);
}
