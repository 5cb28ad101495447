/*
 * Passes four kinds of battle push from the server on to the rest of the client. Chat goes
 * straight into the current room; the match result, member changes and the room's start are
 * published as events, and each of those handlers returns the publish task itself, so its caller
 * can wait for the listeners.
 */
using Zanpari.EventType;
using Zanpari.Framework;

namespace Zanpari.Model;

[ProcHandler(ProcDefination.BattleMatchResult)]
public sealed class MatchSuccessProcHandler : ProcHandlerBase<MsgMatchRoom>
{
    protected override Task Handle(MsgMatchRoom message) =>
        EventSystem.Instance.Publish(new MatchResult(message.success, message.battle_node_host));
}

[ProcHandler(ProcDefination.BattleChat)]
public sealed class BattleChatHandler : ProcHandlerBase<MsgBattleChat>
{
    protected override Task Handle(MsgBattleChat message)
    {
        // Chat that arrives while there is no room is dropped, not kept for the next one.
        Room.Instance?.AddChatMsg(message.uid, message.content_id, message.send_time);
        return Task.CompletedTask;
    }
}

[ProcHandler(ProcDefination.BattleRoomMemberChange)]
public sealed class BattleRoomMemberChangeHandler : ProcHandlerBase<MsgRoomMemberChange>
{
    protected override Task Handle(MsgRoomMemberChange message) => EventSystem.Instance.Publish(new RoomMemberChangeEvent(message));
}

[ProcHandler(ProcDefination.BattleRoomStart)]
public sealed class BattleRoomStartHandler : ProcHandlerBase<MsgRoomStart>
{
    protected override Task Handle(MsgRoomStart message) => EventSystem.Instance.Publish(new RoomStartEvent(message.battle_node_host));
}
