using System.Text.Json;
using Zanpari.Framework;
using Zanpari.Model;

namespace Zanpari.View;

/// <summary>How the game reports to the analytics: it adds the properties that all reports share.</summary>
public static class TADataSubmitUtils
{
    /// <summary>Starts the SDK and returns this device's distinct id.</summary>
    public static string Init()
    {
        Log.Debug("[TADataSubmitUtils] Init");
        TADataHelper.Init();
        return TADataHelper.GetDistinctId();
    }

    public static void Login(string account_id)
    {
        Log.Debug("[TADataSubmitUtils] Login account: " + account_id);
        TADataHelper.Login(account_id);
    }

    /// <param name="event_name">One of <see cref="TAEventName"/>.</param>
    /// <param name="event_data">Its properties. Without any, the common ones are left out too.</param>
    /// <param name="need_pack">Adds the common properties, which need a signed-in account.</param>
    public static void SendTAEvent(string event_name, Dictionary<string, object?>? event_data = null, bool need_pack = true)
    {
        Trace(event_name, event_data);
        if (need_pack && event_data != null) PackIdentity(event_data, "base");
        TADataHelper.SendTAEvent(event_name, event_data);
    }

    public static void SendUserSetEvent(Dictionary<string, object?> event_data, bool need_pack = true)
    {
        Trace(TADataHelper.UserSet, event_data);
        if (need_pack) PackUser(event_data);
        TADataHelper.SendUserSetEvent(event_data);
    }

    /// <summary>Reports how far a stand-alone battle has come, if that is further than ever before.</summary>
    public static void SendGuankaLevel(int room_id, int new_level)
    {
        var progress = StandaloneComponent.Instance!;
        if (room_id < progress.cur_id || (room_id == progress.cur_id && progress.cur_wave >= new_level)) return;
        SendTAEvent(TAEventName.db_challenge_adventure, new() { ["db_guanka_type"] = $"{room_id}", ["db_guanka_level"] = new_level });
        SendUserSetEvent(new() { ["guanka_type_latest"] = $"{room_id}", ["guanka_new_level"] = new_level });
    }

    /// <summary>Counts this login, and its day if it is the day's first.</summary>
    public static void SendLoginEvent(int now)
    {
        var today = TimeUtil.GetTimeOfToday();
        var active_days = LocalData.GetUIDValue(LocalDataKey.ActiveDays, 0);
        if (today != LocalData.GetUIDValue(LocalDataKey.LoginDay, 0))
        {
            LocalData.SetUIDValue(LocalDataKey.LoginDay, today);
            LocalData.SetUIDValue(LocalDataKey.ActiveDays, ++active_days);
        }
        var logins = LocalData.GetUIDValue(LocalDataKey.TotalLoginNum, 0) + 1;
        LocalData.SetUIDValue(LocalDataKey.TotalLoginNum, logins);
        SendUserSetEvent(
            new() { ["last_login_time"] = now, ["total_login_num"] = $"{logins}", ["activedays"] = $"{active_days}" }, need_pack: false);
    }

    /// <summary>Events and user properties tell the same about the player, under keys of different prefixes.</summary>
    private static void PackIdentity(Dictionary<string, object?> data, string prefix)
    {
        var user = SignedIn.user;
        var passport = SignedIn.passport;
        data["qz_role_name"] = user.name;
        data[prefix + "_role_id"] = user.uid;
        data[prefix + "_passport"] = passport.passport;
        data[prefix + "_device_id"] = DulmoSDKManager.Client_Id;
        data[prefix + "_pkg_name"] = PlatformHelper.Package_Name;
        data[prefix + "_register_channel"] = AppConfig.current_channel.name;
        data[prefix + "_server_id"] = passport.login_entry_id;
        data[prefix + "_version_game"] = AppConfig.app_config.version.ToString();
    }

    private static void PackUser(Dictionary<string, object?> data)
    {
        PackIdentity(data, "dbu");
        var progress = StandaloneComponent.Instance!;
        var money = MoneyComponent.Instance;
        data["base_role_level"] = SignedIn.user.level;
        data["base_guanka_type"] = progress.cur_id;
        data["base_guanka_level"] = progress.cur_wave;
        data["base_diamonds"] = money.GetCount(MoneyType.Gold);
        data["base_Gold"] = money.GetCount(MoneyType.Coin);
        data["base_hero_level"] = HeroComponent.Instance.FormatHeroStarInfo();
        data["base_server_name"] = SignedIn.passport.GetServerName();
    }

    private static void Trace(string event_name, Dictionary<string, object?>? event_data)
    {
        if (!Define.IsDevelopmentBuild) return;
        var json = event_data == null ? "" : JsonSerializer.Serialize(event_data);
        Log.Debug($"[TADataSubmitUtils] Sending event: {event_name}, event data = {json}");
    }
}
