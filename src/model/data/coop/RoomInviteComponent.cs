using Zanpari.EventType;
using Zanpari.Framework;

namespace Zanpari.Model;

/// <summary>The invitations to rooms that wait for the player's answer.</summary>
[SceneComponent(51)]
public sealed class RoomInviteComponent : SceneComponent<RoomInviteComponent>, IAccountData
{
    /// <summary>By the inviter's uid: a newer one replaces his older.</summary>
    public readonly Dictionary<string, MsgBattleInviteItem> dic = [];

    internal bool _is_init_invite_info;

    public void Forget()
    {
        dic.Clear();
        _is_init_invite_info = false;
    }
}

public static class RoomInviteComponentSystem
{
    public static int GetCount(this RoomInviteComponent self) => self.dic.Count;

    public static void RefreshRoomInvite(this RoomInviteComponent self, MsgBattleInviteInfo? msg)
    {
        foreach (var item in msg?.incite_items ?? []) self.dic[item.uid] = item;
        EventSystem.Instance.PublishSync(new RoomInviteEvent());
    }

    public static void AddRoomInvite(this RoomInviteComponent self, MsgBattleInviteItem item)
    {
        self.dic[item.uid] = item;
        EventSystem.Instance.PublishSync(new RoomInviteEvent());
    }

    /// <summary>It has been answered, or can't be any more because one of the two has blocked the other.</summary>
    public static void RemoveRoomInvite(this RoomInviteComponent self, string uid)
    {
        if (self.dic.Remove(uid)) EventSystem.Instance.PublishSync(new RoomInviteEvent());
    }

    [ProcHandler(ProcDefination.ROOM_INVITE)]
    public sealed class RoomInviteHandler : ProcHandlerBase<MsgBattleInviteItem>
    {
        protected override Task Handle(MsgBattleInviteItem message)
        {
            RoomInviteComponent.Instance?.AddRoomInvite(message);
            EventSystem.Instance.PublishSync(new RoomInvitedEvent(message));
            return Task.CompletedTask;
        }
    }
}

public sealed class LoadData_RoomInviteComponent() : AccountLoad(AtLogin.Leave, ServerCommon.SERVER_API_ROOM_BE_INVITE_INFO)
{
    public override Task Load() => RoomCommand.LoadInvitations();
}
