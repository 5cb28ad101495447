using Zanpari.Engine;
using Zanpari.EventType;
using Zanpari.Framework;
using Zanpari.Model;

namespace Zanpari.View;

/// <summary>Invitations wait at home. On another page or under a window the next one would go unseen.</summary>
public sealed class RoomInvitedListener : AEvent<RoomInvitedEvent>
{
    protected override Task Run(RoomInvitedEvent args)
    {
        var is_seen = UIVisitor.IfAny(UILayer.Window)
            ? UIComponent.Instance.IsOpening<UIRoomBeInviteWindow>()
            : UIComponent.Instance.IsOpening<UIHomePage>();
        if (!is_seen && IsWorthComing(args.invitation.adventure_cfg_id))
            UIUtils.AutoAlert(new LocalizeKey("{0}邀请你组队，回主页就能接受").Format((args.invitation.invite_user_info?.name ?? "").Literal()));
        return Task.CompletedTask;
    }

    /// <summary>Nobody should give up his battle and then be refused. Anywhere else he can still get himself a ticket.</summary>
    private static bool IsWorthComing(int adventure_cfg_id) =>
        !AdventureUtil.IsLocked(adventure_cfg_id) && (Room.Instance == null || AdventureUtil.LackingTicket(adventure_cfg_id) == null);
}
