/*
 * Supplies request paths as compile-time strings, with no logic or state of its own. A caller has
 * to join a constant to a base address, and nothing here checks that the right base was picked.
 * Each value starts with a slash and none ends with one, so under plain concatenation a base must
 * not end in a slash. Being const, the values are copied into any assembly that uses them when it
 * is compiled, so a changed path takes effect there only after a rebuild. The constant's name is
 * no reliable guide to its path, so match requests and logs by value.
 */
namespace Zanpari.Model;

/// <summary>The paths of all endpoints. They are relative to the game server's address, except the first four.</summary>
public static class ServerCommon
{
    // On the partner's host and the update servers
    public const string DULMO_SERVER_API_CHECK_LOGIN = "/Api/Member/CheckLogin";
    /// <summary>
    /// Has the same value as SERVER_FORCE_UPGRADE, so only the base address can tell the two
    /// requests apart. They cannot both be case labels in one switch, nor both be keys in one
    /// dictionary.
    /// </summary>
    public const string SERVER_FORCE_UPGRADE_TEST = "/check_force_upgrade.php";
    public const string SERVER_FORCE_UPGRADE = "/check_force_upgrade.php";
    /// <summary>
    /// Like the force-upgrade paths, this sits at the root without /api/, so a check for that
    /// prefix does not match it.
    /// </summary>
    public const string SERVER_HOT_FIX = "/check_hot_fix.php";

    // Sign-in, version and servers
    public const string SERVER_API_U8_SIGN_IN = "/api/ui_sign_in";
    /// <summary>
    /// Sign-in has two separate paths, this one and /api/ui_sign_in. They share only the ending
    /// sign_in, so code that treats sign-in requests specially has to name both.
    /// </summary>
    public const string SERVER_API_PASSPORT_SIGN_IN = "/api/passport_sign_in";
    public const string SERVER_API_GET_SERVER_TIME = "/api/get_server_time";
    public const string SERVER_API_GET_VERSION_INFO = "/api/get_version_info";
    public const string SERVER_API_GET_GAME_SETTING = "/api/get_game_setting";
    public const string SERVER_API_GET_SERVER_LIST = "/api/get_server_list";
    public const string SERVER_API_SWITCH_SERVER = "/api/switch_server";
    /// <summary>
    /// Uses a slash between node and list, while its neighbour get_server_list uses underscores.
    /// Both styles occur throughout the class, so copy a path from here and don't build it from a
    /// pattern.
    /// </summary>
    public const string SERVER_API_NODE_LIST = "/api/node/list";
    public const string SERVER_API_NOTICE_GET = "/api/notice_get";

    // Debug commands
    public const string SERVER_API_DEV = "/api/dev";
    /// <summary>
    /// The debug paths extend SERVER_API_DEV by one segment, as in /api/dev plus /return_void. A
    /// StartsWith test on SERVER_API_DEV therefore catches the whole group, while an equality test
    /// matches the bare path alone.
    /// </summary>
    public const string SERVER_API_DEV_RETURN_VOID = "/api/dev/return_void";
    public const string SERVER_API_DEV_RETURN_INT = "/api/dev/return_int";
    public const string SERVER_API_DEV_RETURN_LONG = "/api/dev/return_long";
    public const string SERVER_API_DEV_RETURN_FLOAT = "/api/dev/return_float";
    public const string SERVER_API_DEV_RETURN_DOUBLE = "/api/dev/return_double";
    public const string SERVER_API_DEV_RETURN_STRING = "/api/dev/return_string";
    /// <summary>
    /// The return_ paths differ only in their last word, which names a kind of result: void, int,
    /// long, float, double, string or message. A caller has to read the reply as the kind that its
    /// path names.
    /// </summary>
    public const string SERVER_API_DEV_RETURN_MESSAGE = "/api/dev/return_message";
    public const string SERVER_API_DEV_THROW_EXCEPTION = "/api/dev/throw_exception";
    /// <summary>
    /// Kept apart from throw_exception, so a failure reported as a result code and one raised as an
    /// exception can be requested separately.
    /// </summary>
    public const string SERVER_API_DEV_THROW_RESULT_CODE = "/api/dev/throw_result_code";
    public const string SERVER_API_DEV_TIMEOUT = "/api/dev/timeout";
    public const string SERVER_API_DEV_TEST_DELAY = "/api/dev/test_delay";

    // Account
    public const string SERVER_API_USER_LOGIN = "/api/user/login";
    /// <summary>
    /// The change paths put the changed item in a segment of its own: name, avatar and face_id
    /// follow /api/user/change/. The two setting paths turn this round, with the item before the
    /// verb.
    /// </summary>
    public const string SERVER_API_USER_CHANGE_NAME = "/api/user/change/name";
    public const string SERVER_API_USER_CHANGE_AVATAR = "/api/user/change/avatar";
    public const string SERVER_API_USER_SETTING_SET = "/api/user/setting/set";
    public const string SERVER_API_USER_SETTING_GET = "/api/user/setting/get";
    public const string SERVER_API_USER_CHANGE_FACE_ID = "/api/user/change/face_id";
    /// <summary>
    /// The last segment reads excption where the constant reads EXCEPTION, so a text search for one
    /// does not find the other. The string is the address itself, so it can change only together
    /// with the route that answers it.
    /// </summary>
    public const string SERVER_API_USER_REPORT_EXCEPTION = "/api/user/report_excption";
    public const string SERVER_API_USER_CHECK_POWER = "/api/user/check_power";
    public const string SERVER_API_USER_GET_DETAIL_INFORMATION = "/api/user/get/detail/information";
    /// <summary>
    /// The word order differs between name and path: AD_WATCH here, watch_ad in the address. The
    /// path also lies under /api/user/, which the name does not show.
    /// </summary>
    public const string SERVER_API_AD_WATCH = "/api/user/watch_ad";
    public const string SERVER_API_USER_RECRUIT = "/api/user/recruit";
    /// <summary>
    /// This path and /api/check_user/basic_info lie outside /api/user/, although they are grouped
    /// with the account calls. A rule keyed on that prefix covers user/login but neither of these.
    /// </summary>
    public const string SERVER_API_ADD_GUIDE = "/api/add_guide";
    public const string SERVER_API_CHECK_USER_BASIC_INFO = "/api/check_user/basic_info";

    // Mainline
    public const string SERVER_API_MAINLINE_LOAD = "/api/mainline/load";
    public const string SERVER_API_MAINLINE_AWARD = "/api/mainline/award";
    public const string SERVER_API_MAINLINE_NEXT = "/api/mainline/next";

    // Purchases and payment
    public const string SERVER_API_PURCHASE_CHECK = "/api/purchase/check";
    public const string SERVER_API_PURCHASE_SEND = "/api/purchase/send";
    public const string SERVER_API_PURCHASE_LIST = "/api/purchase/list";
    /// <summary>
    /// Starts with /test/ and has a capital P. StartsWith("/api/") is false for it, yet
    /// Contains("/api/") is true, so the two tests sort this path differently.
    /// </summary>
    public const string SERVER_API_BUY_TEST = "/test/api/sendProduct";
    /// <summary>
    /// Lies under /api/pay/, apart from the /api/purchase/ paths, so a filter for payment traffic
    /// needs both prefixes.
    /// </summary>
    public const string SERVER_API_BUY_WITH_PAY_TICKET = "/api/pay/buy_with_pay_ticket";

    // Chat
    public const string SERVER_API_CHAT_MESSAGE_GET = "/api/chat/message_get";
    /// <summary>
    /// Begins with the whole of SERVER_API_CHAT_MESSAGE_GET. Compare these two for equality,
    /// because a StartsWith test for the shorter path also accepts this one.
    /// </summary>
    public const string SERVER_API_CHAT_MESSAGE_GET_OLD = "/api/chat/message_get_old";
    public const string SERVER_API_CHAT_CHANNEL_LANG_LIST = "/api/chat/channel_lang_list";
    public const string SERVER_API_CHAT_CHANNEL_LANG_SWITCH = "/api/chat/channel_lang_switch";
    public const string SERVER_API_CHAT_CHANNEL_WORLD_ID_LIST = "/api/chat/channel_world_id_list";
    public const string SERVER_API_CHAT_CHANNEL_WORLD_SWITCH = "/api/chat/channel_world_switch";
    public const string SERVER_API_CHAT_CHANNEL_RECORD_LIST = "/api/chat/channel_record_list";
    /// <summary>
    /// Record creation and deletion exist here only with the p2p suffix, while channel_record_list
    /// carries no such suffix.
    /// </summary>
    public const string SERVER_API_CHAT_CHANNEL_RECORD_CREATE_P2P = "/api/chat/channel_record_create_p2p";
    public const string SERVER_API_CHAT_CHANNEL_RECORD_DELETE_P2P = "/api/chat/channel_record_delete_p2p";
    public const string SERVER_API_CHAT_INFO_GET = "/api/chat/info_get";
    public const string SERVER_API_CHAT_MESSAGE_SEND = "/api/chat/message_send";
    public const string SERVER_API_CHAT_TRANSLATE_MESSAGE = "/api/chat/translate_message";
    /// <summary>
    /// Belongs to the /api/chat/ paths although its name starts with CHECK, so a search for
    /// SERVER_API_CHAT_ misses it.
    /// </summary>
    public const string SERVER_API_CHECK_CHAT_BAN_STATE = "/api/chat/check_chat_ban_state";

    // Standalone chapters
    public const string SERVER_API_STANDALONE_LOAD = "/api/standalone/load";
    public const string SERVER_API_STANDALONE_SETTLEMENT = "/api/standalone/settlement";
    /// <summary>
    /// The standalone paths run words together: watchad, openbox and selectid. The account path
    /// writes watch_ad and the ticket path only ad, so no single text finds every advertisement
    /// request.
    /// </summary>
    public const string SERVER_API_STANDALONE_WATCHAD = "/api/standalone/watchad";
    public const string SERVER_API_STANDALONE_OPENBOX = "/api/standalone/openbox";
    public const string SERVER_API_STANDALONE_SELECTID = "/api/standalone/selectid";
    public const string SERVER_API_STANDALONE_RANK = "/api/standalone/rank";

    // Bag
    public const string SERVER_API_GOODS_USE = "/api/goods_use";

    // Activity points and missions
    public const string SERVER_API_ACTIVE_LOAD = "/api/active/load";
    public const string SERVER_API_ACTIVE_GET = "/api/active/get";
    public const string SERVER_API_MISSION_LOAD = "/api/mission/load";
    /// <summary>
    /// Adds a segment to SERVER_API_MISSION_LOAD, as do the condition and check_login paths.
    /// Cutting a path at its last slash turns all three into /api/mission/load.
    /// </summary>
    public const string SERVER_API_MISSION_LOAD_ALL = "/api/mission/load/all";
    public const string SERVER_API_MISSION_LOAD_CONDITION = "/api/mission/load/condition";
    /// <summary>
    /// The name leaves out the load segment: the path is mission/load/check_login, not
    /// mission/check_login.
    /// </summary>
    public const string SERVER_API_MISSION_CHECK_LOGIN = "/api/mission/load/check_login";
    /// <summary>
    /// GET here stands for award/get, and the group variant adds one more segment. The mission data
    /// itself is under mission/load.
    /// </summary>
    public const string SERVER_API_MISSION_GET = "/api/mission/award/get";
    public const string SERVER_API_MISSION_GET_GROUP = "/api/mission/award/get/group";

    // Enable groups
    public const string SERVER_API_ENABLE_GROUP_LOAD_ONE = "/api/enablegroup/load/one";
    /// <summary>
    /// The path joins enablegroup into one word where the constant has ENABLE_GROUP. The load
    /// segment is followed by one or all, and there is no bare load path as there is for missions.
    /// </summary>
    public const string SERVER_API_ENABLE_GROUP_LOAD_ALL = "/api/enablegroup/load/all";

    // Mail
    public const string SERVER_API_MAIL_LOAD = "/api/mail_load";
    public const string SERVER_API_MAIL_GET_LIST = "/api/mail_get_list";
    /// <summary>
    /// A leading part of SERVER_API_MAIL_GET_LIST, so a prefix test for this path would also take
    /// in list requests. The mail paths are flat, with underscores after /api/, so no /api/mail/
    /// folder exists to filter on.
    /// </summary>
    public const string SERVER_API_MAIL_GET = "/api/mail_get";
    public const string SERVER_API_MAIL_READ = "/api/mail_read";
    public const string SERVER_API_MAIL_DELETE = "/api/mail_delete";
    public const string SERVER_API_MAIL_RECEIVE_REWARD = "/api/mail_receive_reward";
    public const string SERVER_API_MAIL_BATCH_OPERATE = "/api/mail_batch_operate";

    // Red dots
    public const string SERVER_API_REDDOT_LOAD = "/api/reddot/load";
    public const string SERVER_API_REDDOT_REMOVE = "/api/reddot/get";

    // Battle, rooms and matching
    public const string SERVER_API_BATTLE_RECONNECT = "/api/battle/reconnect";
    public const string SERVER_API_BATTLE_CLOSE = "/api/battle/close";
    /// <summary>
    /// Chat during a battle has its own path under /api/battle/. Rules written for /api/chat/, such
    /// as a rate limit or a log filter, do not reach it.
    /// </summary>
    public const string SERVER_API_BATTLE_CHAT_SEND = "/api/battle/chat_send";
    /// <summary>
    /// Has an extra be segment, so it is neither an extension of /api/room/invite nor matched by a
    /// prefix test for it.
    /// </summary>
    public const string SERVER_API_ROOM_BE_INVITE_INFO = "/api/room/be/invited";
    public const string SERVER_API_ROOM_INVITE = "/api/room/invite";
    public const string SERVER_API_ROOM_PREPARE = "/api/room/prepare";
    public const string SERVER_API_ROOM_START = "/api/room/start";
    public const string SERVER_API_ROOM_CREATE = "/api/room/create";
    public const string SERVER_API_ROOM_JOIN = "/api/room/join";
    public const string SERVER_API_ROOM_LEAVE = "/api/room/leave";
    public const string SERVER_API_ROOM_CONDITION = "/api/room/condition";
    public const string SERVER_API_ROOM_REJECT_INVITE = "/api/room/reject_invite";
    public const string SERVER_API_MATCH_START = "/api/match_start";
    /// <summary>
    /// Adds /fake to the path of SERVER_API_MATCH_START. Code that recognises a match start by
    /// prefix would count both, so use equality where they must differ.
    /// </summary>
    public const string SERVER_API_MATCH_START_FAKE = "/api/match_start/fake";
    public const string SERVER_API_MATCH_CANCEL = "/api/match_cancel";

    // Heroes
    public const string SERVER_API_HERO_GET_LIST = "/api/hero/get_list";
    public const string SERVER_API_HERO_STAR_UP = "/api/hero/star_up";
    public const string SERVER_API_HERO_LEVEL_UP = "/api/hero/level_up";
    public const string SERVER_API_HERO_UNLOCK = "/api/hero/unlock";
    public const string SERVER_API_HERO_COLLECT = "/api/hero/collect";
    public const string SERVER_API_HERO_NO_TIPS = "/api/hero/no_tips";
    public const string SERVER_API_HERO_WEAR_SKIN = "/api/hero/wear_skin";
    /// <summary>
    /// Fragments appear under two roots: this path in /api/hero/, and the list and exchange paths
    /// in /api/user_hero_debris/.
    /// </summary>
    public const string SERVER_API_HERO_DEBRIS_UNLOCK = "/api/hero/debris_unlock";

    // Hero summon
    public const string SERVER_API_HERO_SUMMON_THREE_POOL_PULL = "/api/hero_summon/three_pool_pull";
    public const string SERVER_API_HERO_SUMMON_THREE_POOL_MULTIPLE = "/api/hero_summon/three_pool_multiple";
    public const string SERVER_API_HERO_SUMMON_THREE_POOL_REFRESH = "/api/hero_summon/three_pool_refresh";
    public const string SERVER_API_HERO_SUMMON_THREE_POOL_ABANDON = "/api/hero_summon/three_pool_abandon";
    public const string SERVER_API_HERO_SUMMON_THREE_POOL_SUMMON = "/api/hero_summon/three_pool_summon";
    public const string SERVER_API_HERO_SUMMON_COMMON_POOL_PULL = "/api/hero_summon/common_pool_pull";
    public const string SERVER_API_HERO_SUMMON_COMMON_POOL_SUMMON_AD = "/api/hero_summon/common_pool_summon_ad";
    public const string SERVER_API_HERO_SUMMON_COMMON_POOL_SUMMON_FREE = "/api/hero_summon/common_pool_summon_free";
    /// <summary>
    /// A leading part of the ad and free variants. A StartsWith chain has to test
    /// common_pool_summon_ad and common_pool_summon_free before this one, or they are taken for it.
    /// </summary>
    public const string SERVER_API_HERO_SUMMON_COMMON_POOL_SUMMON = "/api/hero_summon/common_pool_summon";

    // Tickets
    public const string SERVER_API_TICKET_WATCH_AD = "/api/ticket/ad";
    public const string SERVER_API_TICKET_BUY = "/api/ticket/buy";
    public const string SERVER_API_TICKET_LOAD = "/api/ticket/load";

    // Adventure and cooperation rank
    public const string SERVER_API_ADVENTURE_START = "/api/adventure/start";
    public const string SERVER_API_ADVENTURE_GET = "/api/adventure/get";
    public const string SERVER_API_ADVENTURE_AWARD = "/api/adventure/award";
    public const string SERVER_API_ADVENTURE_END = "/api/adventure/end";
    public const string SERVER_API_ADVENTURE_REPORT_STATISTIC = "/api/adventure/report_statistic";
    /// <summary>
    /// Cooperation ranks have their own root and are not covered by the /api/rank/ prefix of the
    /// general rank paths.
    /// </summary>
    public const string SERVER_API_COOPERATION_RANK_PULL = "/api/cooperation_rank/pull";
    public const string SERVER_API_COOPERATION_RANK_UPDATE = "/api/cooperation_rank/update";
    public const string SERVER_API_COOPERATION_RANK_GET_REWARD = "/api/cooperation_rank/get_reward";

    // Artifacts
    public const string SERVER_API_ARTIFACT_GET = "/api/artifact/get";
    public const string SERVER_API_ARTIFACT_UPGRADE_STAR_LEVEL = "/api/artifact/upgrade_star_level";
    public const string SERVER_API_ARTIFACT_UPGRADE_LEVEL = "/api/artifact/upgrade_level";
    public const string SERVER_API_ARTIFACT_REMOVE_NEW = "/api/artifact/remove_new";
    public const string SERVER_API_ARTIFACT_DIG = "/api/artifact/dig";

    // Shops and gifts
    public const string SERVER_API_SHOP_GET_ALL = "/api/shop_get_all";
    /// <summary>
    /// A leading part of SERVER_API_SHOP_GET_ALL, just as shop_buy is of shop_buy_skin. Exact
    /// comparison keeps the requests apart.
    /// </summary>
    public const string SERVER_API_SHOP_GET = "/api/shop_get";
    public const string SERVER_API_SHOP_BUY = "/api/shop_buy";
    public const string SERVER_API_SHOP_REFRESH = "/api/shop_refresh";
    public const string SERVER_API_SHOP_BUY_SKIN = "/api/shop_buy_skin";
    public const string SERVER_API_GIFT_GET_NEW_CHARGE_INFO = "/api/gift/get_new_charge_info";
    public const string SERVER_API_GIFT_GET_NEW_CHARGE_REWARD = "/api/gift/get_new_charge_reward";
    public const string SERVER_API_POWER_BUY_GET_ALL = "/api/power_buy/get_all";
    public const string SERVER_API_POWER_BUY = "/api/power_buy/buy";
    public const string SERVER_API_BATTLEPASS_GET = "/api/battlepass/get";
    public const string SERVER_API_BATTLEPASS_PICK_AWARD = "/api/battlepass/pick_award";
    /// <summary>
    /// The path writes monthcard as one word where the constant splits it. The week-day gifts do
    /// the reverse, with WEEKDAY in the name and week_day in the path.
    /// </summary>
    public const string SERVER_API_MONTH_CARD_GET = "/api/monthcard/get";
    public const string SERVER_API_MONTH_CARD_GET_DAY_AWARD = "/api/monthcard/get_data_award";
    public const string SERVER_API_MONTH_CARD_TRY_OUT = "/api/monthcard/try_out";
    public const string SERVER_API_SHOP_DIAMOND_GET_ALL = "/api/shop_diamond/get_all";
    public const string SERVER_API_SHOP_NEW_GIFT_GET_ALL = "/api/shop_new_gift/get_all";
    public const string SERVER_API_SHOP_CHAOZHI_GET_ALL = "/api/shop_chaozhi/get_all";
    public const string SERVER_API_WEEKDAY_GIFT_GET_ALL = "/api/week_day_gift/get_all";
    public const string SERVER_API_WEEKDAY_GIFT_FREE = "/api/week_day_gift/free";
    public const string SERVER_API_PAY_SUM_GET_ALL = "/api/pay_sum/get_all";
    public const string SERVER_API_PAY_SUM_GET_REWARD = "/api/pay_sum/get_reward";

    // Trainer, skins, sprite balls and skills
    public const string SERVER_API_TRAINER_GET = "/api/trainer/get";
    public const string SERVER_API_TRAINER_TALENT_ACTIVATE = "/api/trainer/talent_activate";
    public const string SERVER_API_TRAINER_SKIN_GET_ALL = "/api/trainer_skin/get_all";
    /// <summary>
    /// Skins can be dressed but have no undress path here, unlike sprite balls and trainer skills.
    /// A shared helper for the three cannot assume that the pair exists.
    /// </summary>
    public const string SERVER_API_TRAINER_SKIN_DRESS = "/api/trainer_skin/dress";
    public const string SERVER_API_TRAINER_SKIN_UPGRADE_STAR_LEVEL = "/api/trainer_skin/upgrade_star_level";
    public const string SERVER_API_SPRITE_BALL_GET_ALL = "/api/sprite_ball/get_all";
    public const string SERVER_API_SPRITE_BALL_DRESS = "/api/sprite_ball/dress";
    public const string SERVER_API_SPRITE_BALL_UNDRESS = "/api/sprite_ball/undress";
    public const string SERVER_API_SPRITE_BALL_UPGRADE_STAR_LEVEL = "/api/sprite_ball/upgrade_star_level";
    public const string SERVER_API_TRAINER_SKILL_GET_ALL = "/api/trainer_skill/get_all";
    public const string SERVER_API_TRAINER_SKILL_DRESS = "/api/trainer_skill/dress";
    public const string SERVER_API_TRAINER_SKILL_UNDRESS = "/api/trainer_skill/undress";

    // Share invitations
    public const string SERVER_API_GET_SHARE_INVITE_INFO = "/api/get_share_invite_info";
    public const string SERVER_API_GET_SHARE_INVITE_REWARD = "/api/get_share_invite_reward";
    public const string SERVER_API_GET_SHARE_INVITE_DAY_REWARD = "/api/get_share_invite_day_reward";
    /// <summary>
    /// A test path that sits directly under /api/. Filters on /api/dev or /test/ do not catch it,
    /// so it has to be listed by name wherever test calls are separated.
    /// </summary>
    public const string SERVER_API_TEST_ADD_INVITE = "/api/test_add_invite";

    // Friends and blacklist
    public const string LOBBY_SERVER_API__GET_FRIEND_ALL_INFO = "/api/get_friend_all_info";
    public const string LOBBY_SERVER_API__GET_FRIEND_INFO = "/api/get_friend_info";
    public const string LOBBY_SERVER_API__SEARCH_FRIEND_INFO = "/api/search_friend_info";
    public const string LOBBY_SERVER_API__GET_FRIEND_RECOMMEND_INFO = "/api/get_friend_recommend_info";
    public const string LOBBY_SERVER_API__REFRESH_FRIEND_RECOMMEND_INFO = "/api/refresh_friend_recommend_info";
    public const string LOBBY_SERVER_API__GET_REQUEST_FRIEND_INFO = "/api/get_request_friend_info";
    /// <summary>
    /// The path spells reqeust while the constant spells REQUEST, so search logs for the path's
    /// spelling. The neighbouring get_request_friend_info uses the other one.
    /// </summary>
    public const string LOBBY_SERVER_API__REQUEST_TO_BE_FRIEND = "/api/reqeust_to_be_friend";
    public const string LOBBY_SERVER_API__REFUSE_TO_BE_FRIEND = "/api/refuse_to_be_friend";
    public const string LOBBY_SERVER_API__AGREE_TO_BE_FRIEND = "/api/agree_to_be_friend";
    public const string LOBBY_SERVER_API__ONE_KEY_REFUSE_TO_BE_FRIEND = "/api/one_key_refuse_to_be_friend";
    public const string LOBBY_SERVER_API__ONE_KEY_AGREE_TO_BE_FRIEND = "/api/one_key_agree_to_be_friend";
    public const string LOBBY_SERVER_API__REMOVE_FRIEND = "/api/remove_friend";
    public const string LOBBY_SERVER_API__GET_BLACKLIST_INFO = "/api/get_blacklist_info";
    public const string LOBBY_SERVER_API__ADD_TO_BLACKLIST = "/api/add_to_blacklist";
    public const string LOBBY_SERVER_API__RELEASE_FROM_BLACKLIST = "/api/release_from_blacklist";

    // Ranks and gift codes
    public const string SERVER_API_RANK_GET = "/api/rank/get";
    public const string SERVER_API_RANK_GET_DETAIL = "/api/rank/get/detail";
    /// <summary>
    /// Builds on rank/get/detail, which itself builds on rank/get. When matching by prefix, test
    /// the longest first: self, then detail, then get.
    /// </summary>
    public const string SERVER_API_RANK_GET_DETAIL_SELF = "/api/rank/get/detail/self";
    public const string SERVER_API_GIFT_CODE_EXCHANGE = "/api/gift_code_exchange";

    // Holiday activity
    public const string LOBBY_SERVER_API__ACTIVITY_HOLIDAY_GET_CONFIG = "/lobby/out/activity_holiday_get_config";
    public const string LOBBY_SERVER_API__ACTIVITY_HOLIDAY_GET_INFO = "/lobby/out/activity_holiday_get_info";
    public const string LOBBY_SERVER_API__ACTIVITY_HOLIDAY_GET_LOGIN_REWARD = "/lobby/out/activity_holiday_get_login_reward";
    public const string LOBBY_SERVER_API__ACTIVITY_HOLIDAY_BUY_FREE_GIFT = "/lobby/out/activity_holiday_buy_free_gift";
    public const string LOBBY_SERVER_API__ACTIVITY_HOLIDAY_SUMMON_SHOP_BUY_ITEM = "/lobby/out/activity_holiday_summon_shop_buy_item";

    // Idle rewards
    public const string SERVER_API_AFK_REWARD_REFRESH = "/api/dungeon/afk_reward_refresh";
    public const string SERVER_API_AFK_REWARD_GET = "/api/dungeon/afk_reward_get";
    public const string SERVER_API_AFK_SWEEP_REWARD_GET = "/api/dungeon/afk_sweep_reward_get";
    public const string SERVER_API_AFK_REWARD_ADVERTISEMENT = "/api/dungeon/afk_reward_advertisement";
    public const string SERVER_API_AFK_LEVEL_REWARD_GET = "/api/dungeon/afk_level_reward_get";

    // Mini-game subscriptions and voice
    public const string SERVER_API_ADD_WX_SUBSCRIBE = "/api/add/wx/subscribe";
    public const string SERVER_API_REMOVE_WX_SUBSCRIBE = "/api/remove/wx/subscribe";
    /// <summary>
    /// The spelling frist matches the field is_frist_sub in MsgUserSubCollet, and collet in the
    /// paths below matches is_collet_reward. Renaming one side alone would break text searches
    /// across the two.
    /// </summary>
    public const string SERVER_API_START_WX_FRIST_SUB = "/api/start/wx/fristsub";
    public const string SERVER_API_GET_WX_SUB_COLLET_INFO = "/api/get/wx/subcolletinfo";
    public const string SERVER_API_GET_WX_SUB_REWARD = "/api/get/wx/sub_reward";
    public const string SERVER_API_GET_WX_COLLET_REWARD = "/api/get/wx/collet_reward";
    public const string SERVER_API_CHANGE_WX_VOICE_STATE = "/api/change/wx/voice_state";

    // Avatar faces, frames and ownership conditions
    public const string SERVER_API_OWN_CONDITION_GET_ALL = "/api/own_condition/get_all";
    public const string SERVER_API_USER_FACE_GET_ALL = "/api/user_face/get_all";
    public const string SERVER_API_USER_FACE_DRESS = "/api/user_face/dress";
    /// <summary>
    /// Faces and frames each have the same three actions, get_all, dress and active, under separate
    /// roots. The prefix /api/user_face without a closing slash also matches the frame paths.
    /// </summary>
    public const string SERVER_API_USER_FACE_ACTIVE = "/api/user_face/active";
    public const string SERVER_API_USER_FACE_FRAME_GET_ALL = "/api/user_face_frame/get_all";
    public const string SERVER_API_USER_FACE_FRAME_DRESS = "/api/user_face_frame/dress";
    public const string SERVER_API_USER_FACE_FRAME_ACTIVE = "/api/user_face_frame/active";

    // Hero fragments, hatching and fetter awards
    public const string SERVER_API_USER_HERO_DEBRIS_GET_ALL = "/api/user_hero_debris/get_all";
    public const string SERVER_API_USER_HERO_DEBRIS_EXCHANGE = "/api/user_hero_debris/exchange";
    public const string SERVER_API_USER_HATCH_GET_ALL = "/api/user_hatch/get_all";
    public const string SERVER_API_USER_HATCH_OPEN_EGG = "/api/user_hatch/open_egg";
    public const string SERVER_API_USER_HATCH_COST_SCORE = "/api/user_hatch/cost_score";
    public const string SERVER_API_USER_HERO_FETTER_GET_ALL = "/api/user_hero_fetter/get_all";
    public const string SERVER_API_USER_HERO_FETTER_GET_AWARD = "/api/user_hero_fetter/get_award";
}
