using MemoryPack;
using Xunit;
using Zanpari.Model;
using Zanpari.Server;

namespace Zanpari.Tests;

/// <summary>A scripted player's link to his battle. It keeps up its heartbeat and sends commands, but simulates nothing.</summary>
public sealed class ScriptedSeat
{
    private static readonly TimeSpan Heartbeat = TimeSpan.FromSeconds(5);

    private readonly string _uid;
    private int _commands;

    /// <summary>Verifies and fetches the battle's start, as a client does before its intro.</summary>
    public ScriptedSeat(TestServer server, string uid, string address)
    {
        _uid = uid;
        Link = Open(server, address);
        Assert.True(Link.Call(NotifyProc.BATTLE_VERIFY, call => call.writeString(uid)).readBool());
        Start = NetUtils.ReadMessage<MsgBattleRejoin>(Link.Call(NotifyProc.BATTLE_REJOIN, call => call.writeBool(true))).room!;
        server.Clock.CreateTimer(_ => Beat(), null, Heartbeat, Heartbeat);
    }

    public ScriptedLink Link { get; }
    public MsgBattleStart Start { get; }

    /// <summary>All that have been pushed on this link.</summary>
    public List<MsgBattleFrame> Frames =>
        [.. Link.Pushes.Where(push => push.getProc() == (int)ProcDefination.BattleFrame)
            .Select(push => NetUtils.ReadCompact<MsgBattleFrame>(push.Clone()))];

    public static ScriptedLink Open(TestServer server, string address) => new(server, new Uri(address).AbsolutePath + NotifyLink.Path);

    public static byte[] Pack(ICommand? command) =>
        MemoryPackSerializer.Serialize(new CommandMsg(CmdMsgID.Summon, MemoryPackSerializer.Serialize(command), command?.idx ?? 0));

    public ScriptedSeat Ready()
    {
        Link.Call(NotifyProc.BATTLE_READY, call => call.writeBool(true));
        return this;
    }

    /// <summary>Returns the status that the server answers with.</summary>
    public NotifyProc? Beat(bool is_ready = false) => Link.TryCall(NotifyProc.BATTLE_HEART_BEAT, call =>
    {
        call.writeString(_uid);
        call.writeBool(is_ready);
    }) is { } reply ? (NotifyProc)reply.readBytes()[1] : null;

    /// <summary>The server's whole record.</summary>
    public MsgBattleFrameList Reload() =>
        NetUtils.ReadMessage<MsgBattleFrameList>(Link.Call(NotifyProc.BATTLE_RELOAD, call => call.writeBytes(new byte[8])));

    /// <summary>Returns whether the server has taken it.</summary>
    public bool Send(ICommand command, string? operator_uid = null)
    {
        command.idx = ++_commands;
        return Send(Pack(command), operator_uid);
    }

    /// <inheritdoc cref="Send(ICommand, string)"/>
    public bool Send(byte[] command, string? operator_uid = null) => Try(NotifyProc.BATTLE_INPUT, call =>
    {
        call.writeString(operator_uid ?? _uid);
        call.writeBytes(command);
    });

    /// <inheritdoc cref="Send(ICommand, string)"/>
    public bool Chat(int content_id) => Try(NotifyProc.BATTLE_CHAT, call => call.writeInt(content_id));

    private bool Try(NotifyProc proc, Action<NetData> write) => Link.TryCall(proc, write)?.readByte() == NotifyConst.REPLY_RESULT_SUCC;
}
