/*
 * Ties window methods to social events by pairs of types. In each pair the attribute, put on a
 * window, hands a type and a method name to UIAttribute, and the listener names that attribute and
 * one event as the type arguments of AUIGroupEvent, which does the work. UIPlayerDetailWindow
 * shows the use: it bears three of these attributes, all naming _UpdateFriendState, so any of
 * three events redraws its buttons. A new event needs both halves of a pair.
 */
using Zanpari.EventType;
using Zanpari.Framework;

namespace Zanpari.View;

// A window with one of these attributes has the named method called when friends, blacklist, chat or mail change.

public sealed class ShowGetFriendInfoUIAttribute(Type method_from, string method_name) : UIAttribute(method_from, method_name);

/// <summary>
/// The body is empty because the two type arguments say it all: which attribute to look for, and on
/// which event. Changing the second changes when the windows that bear the attribute are called.
/// </summary>
public sealed class GetFriendInfoListener : AUIGroupEvent<ShowGetFriendInfoUIAttribute, GetFriendInfoEvent>;

/// <summary>
/// The method's name travels as a string, so the compiler doesn't check that method_from has such a
/// method. Writing it with nameof, as UIPlayerDetailWindow does, keeps it right when the method is
/// renamed.
/// </summary>
public sealed class ShowGetFriendRequestInfoUIAttribute(Type method_from, string method_name) : UIAttribute(method_from, method_name);

public sealed class GetFriendRequestInfoListener : AUIGroupEvent<ShowGetFriendRequestInfoUIAttribute, GetFriendRequestInfoEvent>;

public sealed class ShowGetRecommendInfoUIAttribute(Type method_from, string method_name) : UIAttribute(method_from, method_name);

public sealed class GetRecommendInfoListener : AUIGroupEvent<ShowGetRecommendInfoUIAttribute, GetRecommendInfoEvent>;

public sealed class ShowSearchFriendInfoUIAttribute(Type method_from, string method_name) : UIAttribute(method_from, method_name);

public sealed class SearchFriendInfoListener : AUIGroupEvent<ShowSearchFriendInfoUIAttribute, SearchFriendInfoEvent>;

/// <summary>
/// Asking, agreeing and refusing are three separate events. A window that has to follow a request
/// to its end needs the attribute for each outcome it shows.
/// </summary>
public sealed class ShowRequestToBeFriendUIAttribute(Type method_from, string method_name) : UIAttribute(method_from, method_name);

public sealed class RequestToBeFriendListener : AUIGroupEvent<ShowRequestToBeFriendUIAttribute, RequestToBeFriendEvent>;

public sealed class ShowAgreeToBeFriendUIAttribute(Type method_from, string method_name) : UIAttribute(method_from, method_name);

public sealed class AgreeToBeFriendListener : AUIGroupEvent<ShowAgreeToBeFriendUIAttribute, AgreeToBeFriendEvent>;

public sealed class ShowRefuseToBeFriendUIAttribute(Type method_from, string method_name) : UIAttribute(method_from, method_name);

public sealed class RefuseToBeFriendListener : AUIGroupEvent<ShowRefuseToBeFriendUIAttribute, RefuseToBeFriendEvent>;

public sealed class ShowRemoveFriendUIAttribute(Type method_from, string method_name) : UIAttribute(method_from, method_name);

public sealed class RemoveFriendListener : AUIGroupEvent<ShowRemoveFriendUIAttribute, RemoveFriendEvent>;

public sealed class ShowRefreshFriendCountUIAttribute(Type method_from, string method_name) : UIAttribute(method_from, method_name);

/// <summary>
/// The count has an event of its own, apart from those for the friends themselves, so a window that
/// shows only the number can listen to this one alone.
/// </summary>
public sealed class RefreshFriendCountListener : AUIGroupEvent<ShowRefreshFriendCountUIAttribute, RefreshFriendCountEvent>;

public sealed class ShowGetBlacklistInfoUIAttribute(Type method_from, string method_name) : UIAttribute(method_from, method_name);

public sealed class GetBlacklistInfoListener : AUIGroupEvent<ShowGetBlacklistInfoUIAttribute, GetBlacklistInfoEvent>;

public sealed class ShowAddToBlacklistUIAttribute(Type method_from, string method_name) : UIAttribute(method_from, method_name);

public sealed class AddToBlacklistListener : AUIGroupEvent<ShowAddToBlacklistUIAttribute, AddToBlacklistEvent>;

public sealed class ShowReleaseFromBlacklistUIAttribute(Type method_from, string method_name) : UIAttribute(method_from, method_name);

/// <summary>
/// Adding and releasing are reported separately; a window that bears only one of the two attributes
/// isn't called through this pair for the other.
/// </summary>
public sealed class ReleaseFromBlacklistListener : AUIGroupEvent<ShowReleaseFromBlacklistUIAttribute, ReleaseFromBlacklistEvent>;

public sealed class ShowRefreshBlacklistCountUIAttribute(Type method_from, string method_name) : UIAttribute(method_from, method_name);

public sealed class RefreshBlacklistCountListener : AUIGroupEvent<ShowRefreshBlacklistCountUIAttribute, RefreshBlacklistCountEvent>;

public sealed class ShowChatChannelListChangeUIAttribute(Type method_from, string method_name) : UIAttribute(method_from, method_name);

public sealed class ChatChannelListChangeListener : AUIGroupEvent<ShowChatChannelListChangeUIAttribute, ChatChannelListChangeEvent>;

public sealed class ShowReceiveNewChatUIAttribute(Type method_from, string method_name) : UIAttribute(method_from, method_name);

/// <summary>
/// The attribute's name lacks the word Channel that the event's name has. The type arguments make
/// the pair, not the likeness of names, so search by type when looking for who is called.
/// </summary>
public sealed class ReceiveNewChannelChatEventListener : AUIGroupEvent<ShowReceiveNewChatUIAttribute, ReceiveNewChannelChatEvent>;

public sealed class ShowReceiveOldChatUIAttribute(Type method_from, string method_name) : UIAttribute(method_from, method_name);

public sealed class ReceiveOldChannelChatEventListener : AUIGroupEvent<ShowReceiveOldChatUIAttribute, ReceiveOldChannelChatEvent>;

public sealed class ShowChatLinesChangeUIAttribute(Type method_from, string method_name) : UIAttribute(method_from, method_name);

/// <summary>
/// This event is distinct from those for new and old lines, and a window that bears only their
/// attributes isn't called through this listener.
/// </summary>
public sealed class ChatLinesChangeListener : AUIGroupEvent<ShowChatLinesChangeUIAttribute, ChatLinesChangeEvent>;

public sealed class ShowChatLastMessageUIAttribute(Type method_from, string method_name) : UIAttribute(method_from, method_name);

/// <summary>
/// Here too the names differ: the attribute says ShowChatLastMessage, the event
/// UpdateChatLastMessage.
/// </summary>
public sealed class UpdateChatLastMessageEventListener : AUIGroupEvent<ShowChatLastMessageUIAttribute, UpdateChatLastMessageEvent>;

public sealed class ShowChatBanStateChangeUIAttribute(Type method_from, string method_name) : UIAttribute(method_from, method_name);

public sealed class ChatBanStateChangeListener : AUIGroupEvent<ShowChatBanStateChangeUIAttribute, ChatBanStateChangeEvent>;

/// <summary>
/// The mail attributes go without the Show that begins the others' names. It makes no difference to
/// the pairing.
/// </summary>
public sealed class MailBatchOperateUIAttribute(Type method_from, string method_name) : UIAttribute(method_from, method_name);

public sealed class MailBatchOperateListener : AUIGroupEvent<MailBatchOperateUIAttribute, MailBatchOperateEvent>;

public sealed class MailReadUIAttribute(Type method_from, string method_name) : UIAttribute(method_from, method_name);

public sealed class MailReadListener : AUIGroupEvent<MailReadUIAttribute, MailReadEvent>;

public sealed class MailRewardReceiveUIAttribute(Type method_from, string method_name) : UIAttribute(method_from, method_name);

/// <summary>
/// Reading a mail, receiving its reward and operating on several at once each have their own event,
/// so a mail window bears an attribute for every one it must react to.
/// </summary>
public sealed class MailRewardReceiveListener : AUIGroupEvent<MailRewardReceiveUIAttribute, MailRewardReceiveEvent>;
