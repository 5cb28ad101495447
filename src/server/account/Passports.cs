using System.Security.Cryptography;
using System.Text;

namespace Zanpari.Server;

/// <summary>Signs passports in and lists the entries on which they can have a character. Any passport is taken at its word.</summary>
public sealed class Passports : Area
{
    private const int LongestPassport = 200;

    /// <summary>Each sign-in has a token of its own, and a client that still runs with an earlier one must be able to reconnect.</summary>
    private const int TokensKept = 8;

    /// <summary>2020: long ago, however the clock has been moved.</summary>
    private const int OpenTime = 1_577_836_800;

    private static readonly string[] EntryNames = ["松果森林", "星光海湾"];

    // Only a token's hash is stored.
    public override string Schema => """
        CREATE TABLE IF NOT EXISTS passports (
            pid TEXT PRIMARY KEY, passport TEXT NOT NULL UNIQUE, last_entry_id INTEGER NOT NULL, create_time INTEGER NOT NULL);
        CREATE TABLE IF NOT EXISTS tokens (id INTEGER PRIMARY KEY, pid TEXT NOT NULL, hash TEXT NOT NULL);
        CREATE INDEX IF NOT EXISTS tokens_of_passport ON tokens (pid);
        """;

    /// <summary>Whether a sign-in of the passport has got this token, and the character is the passport's.</summary>
    public static bool Proves(Call call, string pid, string token, string uid) =>
        HasToken(call, pid, token) && Characters.Of(call.Db, pid).Contains(uid);

    [Endpoint(ServerCommon.SERVER_API_PASSPORT_SIGN_IN)]
    public static MsgPassportSignInResult SignIn(Call call, string passport)
    {
        if (string.IsNullOrWhiteSpace(passport) || passport.Length > LongestPassport) throw Refuse.Invalid();
        if (call.Db.Find("pid", "passports", $"passport = {passport}") == null)
            call.Db.Run($"INSERT INTO passports VALUES ({RandomNumberGenerator.GetHexString(24, true)}, {passport}, 0, {call.Now})");
        var result = ListServers(call, passport);
        var pid = result.passport!.pid;
        var token = RandomNumberGenerator.GetHexString(48, true);
        result.passport.token = token;
        call.Db.Run($"INSERT INTO tokens (pid, hash) VALUES ({pid}, {Hash(token)})");
        call.Db.Run(
            $"DELETE FROM tokens WHERE id IN (SELECT id FROM tokens WHERE pid = {pid} ORDER BY id DESC LIMIT -1 OFFSET {TokensKept})");
        return result;
    }

    /// <summary>It brings no token: the client goes on with the one that it has.</summary>
    [Endpoint(ServerCommon.SERVER_API_GET_SERVER_LIST)]
    public static MsgPassportSignInResult ListServers(Call call, string passport)
    {
        var found = Find(call, passport);
        return new MsgPassportSignInResult
        {
            passport = found,
            entry_list = [.. EntryNames.Select((name, i) => Entry(i + 1, name))],
            visitied_entiry_list = [.. Characters.Of(call.Db, found.pid!).Select(uid => Visit(call.Get(uid)))],
            notify_node_list = Nodes(call).list,
            notice_text = call.Server.Settings.Notice,
            game_setting = new MsgGameSetting(),
            game_manager = new MsgGameManager(),
            time = Time(call),
            version = VersionInfo(),
        };
    }

    internal static MsgTimeResult Time(Call call) => new() { now = call.Now, offset = call.Clock.Offset };

    [Endpoint(ServerCommon.SERVER_API_SWITCH_SERVER)]
    public static int Switch(Call call, string passport, int entry_id)
    {
        Enter(call, Find(call, passport).pid!, entry_id);
        return entry_id;
    }

    [Endpoint(ServerCommon.SERVER_API_NODE_LIST)]
    public static MsgNotifyNodeList Nodes(Call call) => new()
    {
        list =
        [
            new() { node_id = 1, node_type = (int)NotifyNodeType.WSS, ip = call.Server.SocketAddress, port = call.Server.Settings.Port },
        ],
    };

    [Endpoint(ServerCommon.SERVER_API_NOTICE_GET)]
    public static MsgNotice Notice(Call call) => new() { notice_text = call.Server.Settings.Notice };

    [Endpoint(ServerCommon.SERVER_API_GET_VERSION_INFO)]
    public static MsgVersionInfo VersionInfo() => new();

    [Endpoint(ServerCommon.SERVER_API_GET_GAME_SETTING)]
    public static MsgVersionMain GameSetting() => new() { game_setting = new MsgGameSetting() };

    internal static bool HasToken(Call call, string pid, string token) =>
        call.Db.Number($"SELECT count(*) FROM tokens WHERE pid = {pid} AND hash = {Hash(token)}") > 0;

    /// <summary>Notes where the passport's next login goes.</summary>
    internal static void Enter(Call call, string pid, int entry_id)
    {
        if (entry_id < 1 || entry_id > EntryNames.Length) throw Refuse.Invalid();
        call.Db.Run($"UPDATE passports SET last_entry_id = {entry_id} WHERE pid = {pid}");
    }

    private static MsgPassport Find(Call call, string passport) => call.Db.Query(
        $"SELECT pid, last_entry_id, create_time FROM passports WHERE passport = {passport}",
        row =>
            new MsgPassport { pid = row.GetString(0), passport = passport, last_entry_id = row.GetInt32(1), create_time = row.GetInt32(2) })
        .FirstOrDefault() ?? throw Refuse.Invalid();

    /// <summary>It stays new for ever, because any other open server is shown as crowded.</summary>
    private static MsgEntry Entry(int id, string name) => new()
    {
        entry_id = id,
        server_id = id,
        group_id = id,
        entry_name = name,
        server_state = (int)ServerState.New,
        open_time = OpenTime,
        show_new_time = int.MaxValue,
    };

    private static MsgPassportUser Visit(Player player) => new()
    {
        uid = player.Uid,
        entry_id = player.Profile.entry_id,
        name = player.Profile.name,
        level = player.Profile.level,
        last_login_time = player.Profile.last_login_time,
        last_offline_time = player.Profile.last_offline_time,
    };

    private static string Hash(string token) => Convert.ToHexString(SHA256.HashData(Encoding.UTF8.GetBytes(token)));
}
