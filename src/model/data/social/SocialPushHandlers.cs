/*
 * Routes the server's pushes about chat, friends, the blacklist and mail to the components that
 * keep that state. Each handler is bound to one ProcDefination by its attribute, gets the message
 * as a typed object and stores nothing itself. Where the component's method returns a Task, the
 * handler passes it on; the others finish synchronously and return a completed one. Two do more
 * than forward: the blacklist handler brings several components into line, and the system mail
 * handler first decides whether the mail concerns this account.
 */
using Zanpari.Framework;

namespace Zanpari.Model;

[ProcHandler(ProcDefination.ChatMessage)]
public sealed class UserChatDispatchHandler : ProcHandlerBase<MsgChatChannelChanged>
{
    protected override Task Handle(MsgChatChannelChanged message) => ChatComponent.Instance.DispatchChatMsg(message, message.channel_id);
}

[ProcHandler(ProcDefination.ChatBanStateChange)]
public sealed class UserChatBanHandler : ProcHandlerBase<MsgUserChatBan>
{
    protected override Task Handle(MsgUserChatBan message) => ChatComponent.Instance.DispatchUserBanState(message);
}

[ProcHandler(ProcDefination.ShieldWordAdd)]
public sealed class UserChatAddShieldWordHandler : ProcHandlerBase<MsgShieldWordModelList>
{
    protected override Task Handle(MsgShieldWordModelList message) => ChatComponent.Instance.AddShieldWords(message);
}

[ProcHandler(ProcDefination.ShieldWordDelete)]
public sealed class UserChatDeleteShieldWordHandler : ProcHandlerBase<MsgShieldWordModel>
{
    protected override Task Handle(MsgShieldWordModel message) => ChatComponent.Instance.DeleteShieldWord(message);
}

[ProcHandler(ProcDefination.ShieldWordReplaceChange)]
public sealed class UserChatReplaceShieldWordChangeHandler : ProcHandlerBase<MsgWordReplace>
{
    protected override Task Handle(MsgWordReplace message)
    {
        ChatComponent.Instance.HandleReplaceShieldWord(message);
        return Task.CompletedTask;
    }
}

[ProcHandler(ProcDefination.FRIEND_NEW)]
public sealed class UserFriendNewDispatchHandler : ProcHandlerBase<MsgFriendModel>
{
    protected override Task Handle(MsgFriendModel message)
    {
        FriendComponent.Instance._OnNotifyFriendNew(message);
        return Task.CompletedTask;
    }
}

[ProcHandler(ProcDefination.FRIEND_DEL)]
public sealed class UserFriendDelDispatchHandler : ProcHandlerBase<MsgRemoveFriendResult>
{
    protected override Task Handle(MsgRemoveFriendResult message)
    {
        FriendComponent.Instance._OnNotifyFriendDel(message);
        return Task.CompletedTask;
    }
}

[ProcHandler(ProcDefination.FRIEND_REQUEST_NEW)]
public sealed class UserFriendRequestNewDispatchHandler : ProcHandlerBase<MsgFriendRequestModel>
{
    protected override Task Handle(MsgFriendRequestModel message)
    {
        FriendComponent.Instance._OnNotifyFriendRequestNew(message);
        return Task.CompletedTask;
    }
}

[ProcHandler(ProcDefination.BE_BLACKLIST_CHANGE)]
public sealed class UserBeBlacklistChangeDispatchHandler : ProcHandlerBase<MsgBeBlacklistResult>
{
    protected override Task Handle(MsgBeBlacklistResult message)
    {
        // The blacklist component takes the new list first, so that the clean-up and the chat
        // refresh below already run against it. An empty list skips the two clean-up steps, but
        // the chat is refreshed all the same.
        BlacklistComponent.Instance.ResetBeBlacklist(message.be_blacklist);
        message.be_blacklist.ForEach(RoomInviteComponent.Instance.RemoveRoomInvite);
        message.be_blacklist.ForEach(FriendComponent.Instance.DropRequests);
        // Returned rather than dropped, so that the handler's Task ends only when the refresh
        // does.
        return ChatComponent.Instance.RefreshLastChat();
    }
}

[ProcHandler(ProcDefination.MailNew)]
public sealed class UserMailHandler : ProcHandlerBase<MsgMailNew>
{
    protected override Task Handle(MsgMailNew message)
    {
        // Nothing in the message is read; its arrival alone raises the mark.
        MailComponent.Instance.SetHasNewMail();
        return Task.CompletedTask;
    }
}

/// <summary>A mail to all accounts that were made within a span of time.</summary>
[ProcHandler(ProcDefination.SysMailNew)]
public sealed class UserSysMailHandler : ProcHandlerBase<MsgSysMailNew>
{
    protected override Task Handle(MsgSysMailNew message)
    {
        var created = UserComponent.Instance.user.create_time;
        // Both ends of the creation span count as inside: for a span from 100 to 200, accounts
        // made at 100 and at 200 are served, one made at 201 isn't.
        if (TimeUtil.HasLapsed(message.expired_time) || created < message.create_start_time || created > message.create_end_time)
            return Task.CompletedTask;
        // A mail due later isn't shown yet, only its time is passed on. One whose send time equals
        // the present counts as sent.
        if (message.send_time > TimeUtil.Now()) MailComponent.Instance.SetNearestNewMail(message.send_time);
        else MailComponent.Instance.SetHasNewMail();
        return Task.CompletedTask;
    }
}
