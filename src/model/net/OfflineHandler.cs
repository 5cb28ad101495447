/*
 * Turns the server's offline push into a ForceQuit event, with the same text for every type.
 */
using Zanpari.EventType;
using Zanpari.Framework;

namespace Zanpari.Model;

[ProcHandler(ProcDefination.Offline)]
public sealed class OfflineHandler : ProcHandlerBase<MsgUserOffline>
{
    protected override Task Handle(MsgUserOffline message) =>
        EventSystem.Instance.Publish(new ForceQuit(message.type, LocalizeKey.Force_Offline));
}
