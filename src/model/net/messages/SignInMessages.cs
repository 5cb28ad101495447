using System.ComponentModel;
using ProtoBuf;

namespace Zanpari.Model;

/// <summary>A message without fields.</summary>
[ProtoContract]
public sealed class MsgEmpty : IMessage;

/// <summary>The signed-in passport (the account above the per-server characters).</summary>
[ProtoContract]
public sealed class MsgPassport : IMessage
{
    [ProtoMember(1), DefaultValue("")] public string pid = "";
    [ProtoMember(2), DefaultValue("")] public string passport = "";
    [ProtoMember(3)] public int last_entry_id;

    /// <summary>Sign-in token of the passport.</summary>
    [ProtoMember(4), DefaultValue("")] public string token = "";
    [ProtoMember(5)] public int create_time;
}

/// <summary>
/// Everything the client needs after signing in: passport, server entries, the characters the passport has on servers, notify-socket
/// nodes, the notice text, game setting, maintenance state, server time and version.
/// </summary>
[ProtoContract]
public sealed class MsgPassportSignInResult : IMessage
{
    [ProtoMember(1)] public MsgPassport? passport;
    [ProtoMember(2)] public List<MsgEntry> entry_list = [];
    [ProtoMember(3)] public List<MsgPassportUser> visitied_entiry_list = [];
    [ProtoMember(4)] public List<MsgNotifyNode> notify_node_list = [];
    [ProtoMember(5), DefaultValue("")] public string notice_text = "";
    [ProtoMember(6)] public MsgGameSetting? game_setting;
    [ProtoMember(7)] public MsgGameManager? game_manager;
    [ProtoMember(8)] public MsgTimeResult? time;
    [ProtoMember(9)] public MsgVersionInfo? version;

    // The two lists by entry id, filled after sign-in.
    [ProtoIgnore] public readonly Dictionary<int, MsgPassportUser> visitied_entry_dic = [];
    [ProtoIgnore] public readonly Dictionary<int, MsgEntry> entry_dic = [];
}

/// <summary>One server entry of the server list.</summary>
[ProtoContract]
public sealed class MsgEntry : IMessage
{
    [ProtoMember(1)] public int entry_id;
    [ProtoMember(2)] public int server_id;
    [ProtoMember(3), DefaultValue("")] public string entry_name = "";
    [ProtoMember(4)] public int server_type;
    [ProtoMember(5)] public int group_id;
    [ProtoMember(6)] public int server_state;
    [ProtoMember(7)] public int open_time;
    [ProtoMember(8)] public int show_time;
    [ProtoMember(9)] public int show_new_time;
}

/// <summary>A character that the passport has on one server.</summary>
[ProtoContract]
public sealed class MsgPassportUser : IMessage
{
    [ProtoMember(1), DefaultValue("")] public string uid = "";
    [ProtoMember(2)] public int entry_id;
    [ProtoMember(3), DefaultValue("")] public string name = "";
    [ProtoMember(4)] public int last_login_time;
    [ProtoMember(5)] public int level;
    [ProtoMember(6)] public int last_offline_time;
}

/// <summary>A stop (ban) of the passport; it is in force while the server clock lies after start_time and before end_time.</summary>
[ProtoContract]
public sealed class MsgPassportStop : IMessage
{
    [ProtoMember(1), DefaultValue("")] public string pid = "";
    [ProtoMember(2)] public int type;
    [ProtoMember(3)] public int start_time;
    [ProtoMember(4)] public int end_time;
    [ProtoMember(5), DefaultValue("")] public string remark = "";
}

/// <summary>The passport's standing at sign-in.</summary>
[ProtoContract]
public sealed class MsgGameManager : IMessage
{
    /// <summary>The passport may enter while the servers are closed.</summary>
    [ProtoMember(1)] public bool in_white_list;

    /// <summary>The passport is stopped.</summary>
    [ProtoMember(2)] public bool if_stop;

    /// <summary>Details of the stop.</summary>
    [ProtoMember(3)] public MsgPassportStop? Passport_Stop;
}

/// <summary>The game's opening state and the text shown while closed.</summary>
[ProtoContract]
public sealed class MsgGameSetting : IMessage
{
    [ProtoMember(1)] public int open_time;
    [ProtoMember(2)] public bool close;
    [ProtoMember(3), DefaultValue("")] public string tips = "";
}

/// <summary>One notify-socket node.</summary>
[ProtoContract]
public sealed class MsgNotifyNode : IMessage
{
    [ProtoMember(1)] public int node_id;

    /// <summary>Kind of node.</summary>
    [ProtoMember(2)] public int node_type;

    /// <summary>Host of the node.</summary>
    [ProtoMember(3), DefaultValue("")] public string ip = "";
    [ProtoMember(4)] public int port;
}

/// <summary>The notify-socket nodes.</summary>
[ProtoContract]
public sealed class MsgNotifyNodeList : IMessage
{
    [ProtoMember(1)] public List<MsgNotifyNode> list = [];
}

/// <summary>The login notice.</summary>
[ProtoContract]
public sealed class MsgNotice : IMessage
{
    [ProtoMember(1), DefaultValue("")] public string notice_text = "";
}

/// <summary>The server clock.</summary>
[ProtoContract]
public sealed class MsgTimeResult : IMessage
{
    /// <summary>Server time, Unix seconds.</summary>
    [ProtoMember(1)] public int now;

    /// <summary>Time offset in seconds.</summary>
    [ProtoMember(2)] public int offset;
}

/// <summary>
/// The version check: which server set answers, the resource version, whether the app must or may be updated, the login address, the app
/// download link and the content-server addresses.
/// </summary>
[ProtoContract]
public sealed class MsgVersionInfo : IMessage
{
    [ProtoMember(1)] public ServerType server_type { get; set => field = value.Listed(); }
    [ProtoMember(2)] public int res_veison;
    [ProtoMember(3)] public AppUpdateStatus app_update_status { get; set => field = value.Listed(); }
    [ProtoMember(4), DefaultValue("")] public string login_url = "";
    [ProtoMember(5), DefaultValue("")] public string app_link = "";
    [ProtoMember(6)] public List<string> cdn_urls = [];
}

/// <summary>The game-setting check before sign-in.</summary>
[ProtoContract]
public sealed class MsgVersionMain : IMessage
{
    [ProtoMember(1)] public bool in_white_list;
    [ProtoMember(2)] public MsgGameSetting? game_setting;
}
