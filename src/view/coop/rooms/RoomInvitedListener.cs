using Zanpari.Engine;
using Zanpari.EventType;
using Zanpari.Framework;
using Zanpari.Model;

namespace Zanpari.View;

/// <summary>
/// Invitations wait at home. After a battle for two both players are on the adventures' page, where the next one would go unseen.
/// </summary>
public sealed class RoomInvitedListener : AEvent<RoomInvitedEvent>
{
    protected override Task Run(RoomInvitedEvent args)
    {
        if (!UIComponent.Instance.IsOpening<UIHomePage>())
            UIUtils.AutoAlert(new LocalizeKey("{0}邀请你组队，回主页就能接受").Format((args.invitation.invite_user_info?.name ?? "").Literal()));
        return Task.CompletedTask;
    }
}
