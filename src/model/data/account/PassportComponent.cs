/*
 * Keeps the sign-in state that other code reads: the passport, the server entries by id and by
 * group, the passport's characters, and the chosen entry with its uid. A sign-in reply enters
 * through SetSignInResult, which rebuilds the maps, selects an entry and then takes over the
 * notice, the settings and the version. Server lookups read entry_map, which that call fills. The
 * chosen entry and the uid are separate values, and SwitchEntry is the method that sets both
 * together. Assigning uid publishes UserUIDChanged.
 */
using Zanpari.Engine;
using Zanpari.EventType;
using Zanpari.Framework;

namespace Zanpari.Model;

/// <summary>Who is signing in. One passport has a character, with a uid of its own, on each server entry that it has played on.</summary>
public sealed class PassportComponent : SceneComponent<PassportComponent>
{
    public LoginType login_type;
    public string u8_token = "";
    public string passport = Device.Model;
    public MsgPassport? passport_model;

    public readonly Dictionary<int, MsgEntry> entry_map = [];
    public readonly DicList<int, MsgEntry> entry_map_group = [];

    /// <summary>The passport's characters by entry.</summary>
    public readonly Dictionary<int, MsgPassportUser> entry_uid_map = [];

    /// <summary>0 while none is chosen.</summary>
    public int login_entry_id;
    public SystemLanguage? notice_lang;
    public string notice_text = "";
    public MsgGameSetting? game_setting;
    public MsgGameManager? game_manager;
    public MsgVersionInfo? version;
    public MsgVersionMain? version_main;
    public int recommend_id;
    public ServerType server_type;

    /// <summary>
    /// Read through passport_model, so it follows each sign-in reply and is null while there is no
    /// passport.
    /// </summary>
    public string? token => passport_model?.token;

    /// <summary>The signed-in character; empty while there is none.</summary>
    public string uid
    {
        get;
        set
        {
            // Stored before publishing, so a handler that reads uid gets the new value. Old and
            // new aren't compared: assigning the same uid publishes again.
            field = value;
            EventSystem.Instance.PublishSync(new UserUIDChanged(value));
        }
    } = "";
}

public static class PassportComponentSystem
{
    public static void SetPassport(this PassportComponent self, LoginType login_type, string passport, string u8_token)
    {
        self.login_type = login_type;
        self.passport = passport;
        self.u8_token = u8_token;
    }

    public static void SetSignInResult(this PassportComponent self, MsgPassportSignInResult result)
    {
        self.passport_model = result.passport;
        self.entry_map.Clear();
        self.entry_map_group.Clear();
        foreach (var entry in result.entry_list)
        {
            self.entry_map[entry.entry_id] = entry;
            self.entry_map_group.Add(entry.group_id, entry);
        }
        self.entry_uid_map.Clear();
        foreach (var user in result.visitied_entiry_list) self.entry_uid_map[user.entry_id] = user;

        // Needs entry_uid_map to be filled already, because the uid is looked up there; an entry
        // without a character gives an empty uid. A last_entry_id of 7 selects entry 7, while 0 or
        // a missing passport falls back to the recommended entry.
        self.SwitchEntry(result.GetLastEntryId());
        self.SetNoticeLang(LocalizeComponent.Instance?.actual_language, result.notice_text);
        self.game_setting = result.game_setting;
        self.game_manager = result.game_manager;
        self.version = result.version;
        self.recommend_id = result.GetRecommendEntryId();
    }

    public static void SetVersion(this PassportComponent self, MsgVersionInfo version) => self.version = version;

    public static void SetVersionMain(this PassportComponent self, MsgVersionMain version) => self.version_main = version;

    public static void SetNoticeLang(this PassportComponent self, SystemLanguage? notice_lang, string? notice_text)
    {
        self.notice_lang = notice_lang;
        self.notice_text = notice_text ?? "";
    }

    /// <summary>
    /// Takes effect only while no entry is chosen. It relies on recommend_id from the sign-in reply
    /// and leaves uid as it was.
    /// </summary>
    public static void SetDefaultLoginEntryId(this PassportComponent self)
    {
        if (self.login_entry_id == 0) self.login_entry_id = self.recommend_id;
    }

    /// <summary>
    /// Changes the entry alone; uid keeps its value until SwitchEntry or SetUid assigns it.
    /// </summary>
    public static void SetLoginEntryId(this PassportComponent self, int entry_id) => self.login_entry_id = entry_id;

    public static void SwitchEntry(this PassportComponent self, int entry_id)
    {
        self.login_entry_id = entry_id;
        self.uid = self.GetUidByEntryId(entry_id);
    }

    public static void SetUid(this PassportComponent self, string uid, int entry_id)
    {
        self.uid = uid;
        // TryAdd leaves an existing record for the entry untouched. Only an entry without one gets
        // this minimal record, whose login time then counts when a group's servers are sorted.
        self.entry_uid_map.TryAdd(entry_id, new MsgPassportUser { uid = uid, entry_id = entry_id, last_login_time = TimeUtil.Now() });
    }

    public static string GetUidByEntryId(this PassportComponent self, int entry_id) =>
        self.entry_uid_map.GetValueOrDefault(entry_id)?.uid ?? "";

    /// <summary>
    /// An entry that entry_map doesn't hold yields the entry id itself as server id.
    /// </summary>
    public static int GetServerId(this PassportComponent self) =>
        self.GetServerByEntryId(self.login_entry_id)?.server_id ?? self.login_entry_id;

    public static string GetServerName(this PassportComponent self) => self.GetServerName(self.login_entry_id);

    public static string GetServerName(this PassportComponent self, int entry_id) => self.GetServerByEntryId(entry_id)?.entry_name ?? "";

    public static MsgEntry? GetServerByEntryId(this PassportComponent self, int entry_id) => self.entry_map.GetValueOrDefault(entry_id);

    public static List<int> GetAllServerGroup(this PassportComponent self) => [.. self.entry_map_group.Keys];

    /// <summary>Those with a character first, the one played last at the top; then the newest.</summary>
    public static List<MsgEntry> GetSortServersByGroupId(this PassportComponent self, int group_id) =>
    [
        .. from entry in self.entry_map_group[group_id] ?? []
           let user = self.entry_uid_map.GetValueOrDefault(entry.entry_id)
           orderby user == null, user?.last_login_time descending, entry.entry_id descending
           select entry,
    ];

    /// <summary>Appends the entries with a character, then the new ones.</summary>
    public static void GetRecommendServers(this PassportComponent self, List<int> servers)
    {
        // Character entries go in first, so the Contains test below passes over them: with a
        // character on 5 and new entries 5 and 8, an empty list becomes 5, 8.
        servers.AddRange(self.entry_uid_map.Keys);
        foreach (var entry in self.entry_map.Values)
            if (entry.server_state == (int)ServerState.New && !servers.Contains(entry.entry_id)) servers.Add(entry.entry_id);
    }

    public static bool IsReview(this PassportComponent self) => self.server_type == ServerType.Review;

    public static bool IsWihte(this PassportComponent self) => self.server_type == ServerType.WhiteList;

    public static bool IsIOSReview(this PassportComponent self) => false;

    /// <summary>
    /// Missing settings, as before the sign-in, count as not closed.
    /// </summary>
    public static bool IsServerClose(this PassportComponent self) => self.game_setting is { close: true };
}

public sealed class PassportComponentAwakeSystem : AwakeSystem<PassportComponent>
{
    protected override void Awake(PassportComponent self)
    {
        // The property's initializer fills the field without running the setter, so this
        // assignment is what publishes the empty uid. Standing before the check below, it does so
        // even without a NotifyComponent.
        self.uid = "";
        if (NotifyComponent.Instance is not { } notify) return;
        // The delegates read self at each call instead of holding values, so a later sign-in or
        // switch shows without setting them again.
        notify.GetPid = () => self.passport_model?.pid;
        notify.GetUid = () => self.uid;
        notify.GetToken = () => self.token;
    }
}
