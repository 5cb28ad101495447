using Zanpari.Model;

namespace Zanpari.View;

/// <summary>This push changes nothing on screen: the room's start has opened the battle already.</summary>
[ProcHandler(ProcDefination.BattleStart)]
public sealed class BattleStartHandler : IProcHandler
{
    public Task Handle(NetData data) => Task.CompletedTask;
}
