/*
 * Republishes each level-upgrade message as an event and hands back the task of that publishing.
 */
using Zanpari.EventType;
using Zanpari.Framework;

namespace Zanpari.Model;

[ProcHandler(ProcDefination.UserLevelUpgrade)]
public sealed class UserLevelUpgradeHandler : ProcHandlerBase<MsgUserLevelUpgrade>
{
    protected override Task Handle(MsgUserLevelUpgrade message) => EventSystem.Instance.Publish(new UserLevelUpgrade(message));
}
