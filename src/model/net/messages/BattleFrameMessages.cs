using MemoryPack;
using ProtoBuf;
using Zanpari.Framework;

namespace Zanpari.Model;

/// <summary>
/// One frame of the battle server, which covers three of a client's; its commands belong to the first of them. It is pushed in
/// MemoryPack's format, where the order of the members counts, and reloaded as Protocol Buffers.
/// </summary>
[ProtoContract, MemoryPackable]
public sealed partial class MsgBattleFrame : IMessage
{
    [ProtoMember(1)] public int frame;
    [ProtoMember(2)] public MsgBattleFrameCommand? command;

    /// <summary>Tells this battle's frames from another's.</summary>
    [ProtoMember(3)] public int key;

    /// <summary>The first client frame of a server frame. Both count from 1.</summary>
    public static int ToClientFrame(int server_frame) => (server_frame - 1) * GameConst.FrameStep + 1;

    public static int ToServerFrame(int client_frame) => (client_frame + GameConst.FrameStep - 1) / GameConst.FrameStep;

    /// <summary>A pushed frame. One that is cut short, or whose lengths are wrong, is logged and gives null.</summary>
    public static MsgBattleFrame? Unpack(ReadOnlySpan<byte> bytes)
    {
        try
        {
            return MemoryPackSerializer.Deserialize<MsgBattleFrame>(bytes);
        }
        catch (Exception e)
        {
            Log.Error($"[MsgBattleFrame] Dropped a frame that can't be read: {e.Message}");
            return null;
        }
    }
}

/// <summary>What the two players sent during a server frame, each command a packed <see cref="CommandMsg"/>.</summary>
[ProtoContract, MemoryPackable]
public sealed partial class MsgBattleFrameCommand : IMessage
{
    [ProtoMember(1)] public string? player1_uid;
    [ProtoMember(2)] public string? player2_uid;
    [ProtoMember(3)] public List<byte[]>? player1_command;
    [ProtoMember(4)] public List<byte[]>? player2_command;
}

/// <summary>The frames that a client has missed.</summary>
[ProtoContract, MemoryPackable]
public sealed partial class MsgBattleFrameList : IMessage
{
    [ProtoMember(1)] public List<MsgBattleFrame>? list;

    /// <summary>The server's record is complete up to this frame.</summary>
    [ProtoMember(2)] public int valid_server_frame;
    [ProtoMember(3)] public int key;
}
