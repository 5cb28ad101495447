using Zanpari.Model;
using Zanpari.Server;
using static Zanpari.Model.ServerCommon;

namespace Zanpari.Tests;

/// <summary>Lets a scripted player be a partner: he makes or joins a room, or queues, takes his seat and reports.</summary>
public static class Coop
{
    /// <summary>Signed in, online, and admitted to every adventure.</summary>
    public static ScriptedPlayer SignInPartner(this TestServer server, string passport = "partner")
    {
        var player = server.SignIn(passport);
        player.UnlockAdventures();
        return player;
    }

    /// <summary>A real client learns of it at its next login.</summary>
    public static void UnlockAdventures(this TestAccount account)
    {
        account.PassChapters(8);
        account.Edit(player => player.Profile.level = Math.Max(player.Profile.level, 10));
    }

    /// <summary>Returns the room's number.</summary>
    public static int CreateRoom(this ScriptedPlayer owner, int adventure_cfg_id = 1) =>
        owner.Post<MsgRoomInfo>(SERVER_API_ROOM_CREATE, new { adventure_cfg_id }).room_id;

    public static MsgRoomInfo JoinRoom(this ScriptedPlayer guest, int room_id) =>
        guest.Post<MsgRoomInfo>(SERVER_API_ROOM_JOIN, new { room_id });

    public static void Prepare(this ScriptedPlayer guest, int room_id, bool value = true) =>
        guest.Post(SERVER_API_ROOM_PREPARE, new { room_id, value });

    public static void StartRoom(this ScriptedPlayer owner, int room_id) => owner.Post(SERVER_API_ROOM_START, new { room_id });

    public static void LeaveRoom(this ScriptedPlayer member, int room_id) => member.Post(SERVER_API_ROOM_LEAVE, new { room_id });

    /// <param name="client_version">To meet the real client: <c>$"{AppConfig.app_config.version}"</c>.</param>
    public static string Match(this ScriptedPlayer player, string client_version, int adventure_cfg_id = 1) =>
        player.Post<string>(SERVER_API_MATCH_START, new { adventure_cfg_id, client_version });

    /// <summary>The address of his open seat; empty without one.</summary>
    public static string SeatAddress(this ScriptedPlayer player) => player.Post<string>(SERVER_API_BATTLE_RECONNECT);

    /// <summary>Enters the battle that has been made for him. It waits for his <see cref="ScriptedSeat.Ready"/>.</summary>
    public static ScriptedSeat TakeSeat(this ScriptedPlayer player) => new(player.Server, player.Uid, player.SeatAddress());

    /// <summary>A battle that is on record without having been fought. Returns its id.</summary>
    public static string RecordBattle(this TestAccount account, TestAccount? partner = null, int adventure_cfg_id = 1) =>
        $"{account.Read(player => BattleRecords.Add(player.Call, adventure_cfg_id, account.Uid, partner?.Uid ?? "ai"))}";

    /// <summary>The same with its result, which pays and enters the rank list. Without a partner it is beside the computer.</summary>
    public static string EndBattle(
        this TestAccount account, int wave, long score = 0, TestAccount? partner = null, int adventure_cfg_id = 1, string detail = "")
    {
        var id = account.RecordBattle(partner, adventure_cfg_id);
        account.Edit(player => Adventures.End(player, id, adventure_cfg_id, wave, score, win: false, "Robot|1|", detail));
        return id;
    }
}
