using Zanpari.Model;

namespace Zanpari.EventType;

/// <summary>The friends have been loaded, or somebody has accepted the player's request.</summary>
public readonly record struct GetFriendInfoEvent;

/// <summary>The received requests have been loaded, or another has come.</summary>
public readonly record struct GetFriendRequestInfoEvent;

public readonly record struct GetRecommendInfoEvent;
public readonly record struct SearchFriendInfoEvent(List<MsgFriendRecommendModel> list);
public readonly record struct RequestToBeFriendEvent(string uid_friend);
public readonly record struct AgreeToBeFriendEvent;
public readonly record struct RefuseToBeFriendEvent;

/// <summary>One of the two has ended a friendship.</summary>
public readonly record struct RemoveFriendEvent;

/// <summary>A panel of the friend window asks it to show the number of friends as its title.</summary>
public readonly record struct RefreshFriendCountEvent;

public readonly record struct GetBlacklistInfoEvent;
public readonly record struct AddToBlacklistEvent;
public readonly record struct ReleaseFromBlacklistEvent;

/// <summary>The blacklist's panel asks the friend window to show the list's length as its title.</summary>
public readonly record struct RefreshBlacklistCountEvent;

/// <summary>The private channels and the world channel have been loaded.</summary>
public readonly record struct ChatChannelListChangeEvent;

/// <summary>A line has been pushed for the type of channel that the chat window shows.</summary>
public readonly record struct ReceiveNewChannelChatEvent(MsgChatChannelMessage message);

public readonly record struct ReceiveOldChannelChatEvent(int msgs_count);

/// <summary>Other lines are to be shown than before: a blacklist has changed, or some may have been missed.</summary>
public readonly record struct ChatLinesChangeEvent;

/// <summary>The line on the buttons that open the chat has been set.</summary>
public readonly record struct UpdateChatLastMessageEvent;

public readonly record struct ChatBanStateChangeEvent;

/// <summary>The whole mailbox has been replaced, by a load too.</summary>
public readonly record struct MailBatchOperateEvent;

public readonly record struct MailReadEvent;
public readonly record struct MailRewardReceiveEvent;

public readonly record struct ShareInviteEvent;
