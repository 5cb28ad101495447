/*
 * Holds the player's mails by id and keeps a red dot for each that still waits for him. Loads and
 * batch operations replace the whole mailbox through Initialize, which clears it and adds each
 * mail again; Read and ReceiveReward replace a single mail with the one in the reply. Either way a
 * mail goes through _UpdateMail, which sets its dot. Between loads, SetHasNewMail and
 * SetNearestNewMail only note that there is or will be more, and the day watch started in Awake
 * drops expired mails.
 */
using Zanpari.EventType;
using Zanpari.Framework;
using static Zanpari.Model.ServerApi;
using static Zanpari.Model.ServerCommon;

namespace Zanpari.Model;

/// <summary>The mailbox as of the last reply. A push only says that there is more to load.</summary>
[SceneComponent(19)]
public sealed class MailComponent : SceneComponent<MailComponent>, IAccountData
{
    /// <summary>A mail lasts so many days from the midnight before it was sent.</summary>
    public const int KeptDays = 30;

    /// <summary>
    /// Each mail has a "Mail" red dot under its id, so whatever adds or removes an entry has to set
    /// its dot as well.
    /// </summary>
    internal readonly Dictionary<string, MsgUserMail> _mail_map = [];
    internal bool _has_new_mail;

    /// <summary>When the next mail that has been announced is sent; 0 for none.</summary>
    internal int _nearest_new_mail;
    /// <summary>
    /// Goes along with requests as lang_type. A change leaves the stored mails as they are until
    /// they are fetched again.
    /// </summary>
    public LanguageType current_language = LanguageType.CN;

    public void Forget() => this._Clear();
}

public static class MailComponentSystem
{
    public static Task<bool> Load(this MailComponent self) =>
        Post<MsgUserMailResultNew>(SERVER_API_MAIL_LOAD, self.Language()).Then(self.OnGetMailSuccess).Succeeded();

    public static Task GetMailListPost(this MailComponent self) =>
        Post<MsgUserMailResultNew>(SERVER_API_MAIL_GET_LIST, self.Language()).Then(self.OnGetMailSuccess);

    public static Task<bool> Read(this MailComponent self, string mail_id) =>
        Post<MsgUserMail>(SERVER_API_MAIL_READ, ("mail_id", mail_id), self.Language()).Then(self.ReadMailSuccess).Succeeded();

    /// <summary>Returns the reward as a list of things in text form, or null after a failure.</summary>
    public static async Task<string?> ReceiveReward(this MailComponent self, string mail_id)
    {
        var mail = await Fetch<MsgUserMail>(SERVER_API_MAIL_RECEIVE_REWARD, ("mail_id", mail_id), self.Language());
        if (mail != null) self.ReceiveRewardSuccess(mail);
        return mail?.reward;
    }

    /// <summary>Returns what has been granted, or null after a failure.</summary>
    public static async Task<MsgThingArrayResult?> BatchOperate(this MailComponent self, MailOperate operate)
    {
        var result = await Fetch<MsgUserMailResult>(SERVER_API_MAIL_BATCH_OPERATE, ("operate", operate), self.Language());
        if (result != null) self._BatchOperateSuccess(result);
        return result?.thing_list;
    }

    public static async Task Delete(this MailComponent self, string mail_id)
    {
        await Post<bool>(SERVER_API_MAIL_DELETE, ("mail_id", mail_id));
        // Runs whatever the delete has answered, so that the mailbox follows the server: a mail
        // that it has refused to delete stays in the list.
        await self.Load();
    }

    public static void SetHasNewMail(this MailComponent self)
    {
        self._has_new_mail = true;
        // A time to wait for is pointless once a mail is there, and SetNearestNewMail ignores
        // further ones until _Clear has run.
        self._nearest_new_mail = 0;
        RedDotManager.Set("NewMail", true);
    }

    public static void SetNearestNewMail(this MailComponent self, int send_time)
    {
        // Keeps the earliest time: after 500, an 800 changes nothing and a 300 takes its place.
        if (!self._has_new_mail && (self._nearest_new_mail < 1 || send_time < self._nearest_new_mail)) self._nearest_new_mail = send_time;
    }

    /// <summary>
    /// An announced mail counts once its time is past, without a further push: for 500 this is
    /// false at 500 and true at 501.
    /// </summary>
    public static bool HasNewMail(this MailComponent self) =>
        self._has_new_mail || (self._nearest_new_mail > 0 && self._nearest_new_mail < TimeUtil.Now());

    public static Dictionary<string, MsgUserMail> GetMailDic(this MailComponent self) => self._mail_map;
    public static MsgUserMail? GetMailDetail(this MailComponent self, string mail_id) => self._mail_map.GetValueOrDefault(mail_id);
    /// <summary>
    /// Looks at reading alone: a mail that has been read but whose reward is still to be taken
    /// doesn't count here, though it isn't handled yet.
    /// </summary>
    public static bool CheckMailUnread(this MailComponent self) => self._mail_map.Values.Any(mail => !mail.readed);

    public static bool IsThisMailHandled(this MailComponent self, string mail_id) =>
        self.GetMailDetail(mail_id) is { } mail && _IsThisMailHandled(mail);

    /// <summary>Its reward has been taken; or it has none, and has been read.</summary>
    public static bool _IsThisMailHandled(MsgUserMail mail) => mail.reward_have ? mail.reward_received : mail.readed;

    /// <summary>What still waits for the player comes first, and the newer before the older.</summary>
    public static List<string> GetMailIdList(this MailComponent self) =>
    [
        .. self._mail_map.Values.OrderBy(_IsThisMailHandled).ThenByDescending(mail => mail.send_time)
            .ThenBy(mail => mail.mail_id, StringComparer.Ordinal).Select(mail => mail.mail_id),
    ];

    public static string GetExpireStr(this MailComponent self, int send_time) =>
        Localize.GetFormat(LocalizeKey.time_expire, $"{DaysLeft(send_time)}{LocalizeKey.time_day}");

    public static string GetBeforeStr(this MailComponent self, int send_time) => Localize.GetFormat(
        LocalizeKey.time_before, TimeUtil.GetDayColdDownText(Math.Max(0, TimeUtil.Now() - send_time), true, true, false, false));

    /// <summary>The server deletes them at midnight without a word.</summary>
    internal static void DropExpired(this MailComponent self)
    {
        // Gathered in a list first, since the loop below takes entries out of the map that the
        // query reads.
        var expired = self._mail_map.Values.Where(mail => DaysLeft(mail.send_time) == 0).ToList();
        if (expired.Count == 0) return;
        foreach (var mail in expired)
        {
            self._mail_map.Remove(mail.mail_id);
            RedDotManager.Set("Mail", false, mail.mail_id);
        }
        EventSystem.Instance.Publish(new MailBatchOperateEvent()).ForgetLog();
    }

    internal static void _Clear(this MailComponent self)
    {
        // Must come before the map is cleared, because its keys tell which dots to put out.
        foreach (var mail_id in self._mail_map.Keys) RedDotManager.Set("Mail", false, mail_id);
        self._mail_map.Clear();
        self._has_new_mail = false;
        self._nearest_new_mail = 0;
        RedDotManager.Set("NewMail", false);
    }

    private static void OnGetMailSuccess(this MailComponent self, MsgUserMailResultNew reply)
    {
        self._BatchOperateSuccess(reply.mail_result);
        // Has to follow the call above, whose _Clear sets the time back to 0.
        self._nearest_new_mail = reply.nearest_new_mail;
    }

    private static void _BatchOperateSuccess(this MailComponent self, MsgUserMailResult? result)
    {
        self.Initialize(result);
        EventSystem.Instance.Publish(new MailBatchOperateEvent()).ForgetLog();
    }

    private static void Initialize(this MailComponent self, MsgUserMailResult? result)
    {
        self._Clear();
        // Without a result the mailbox stays empty, and the caller still publishes its event.
        result?.mail_list.ForEach(self._UpdateMail);
    }

    private static void ReadMailSuccess(this MailComponent self, MsgUserMail mail)
    {
        self._UpdateMail(mail);
        EventSystem.Instance.Publish(new MailReadEvent()).ForgetLog();
    }

    private static void ReceiveRewardSuccess(this MailComponent self, MsgUserMail mail)
    {
        self._UpdateMail(mail);
        EventSystem.Instance.Publish(new MailRewardReceiveEvent()).ForgetLog();
    }

    private static void _UpdateMail(this MailComponent self, MsgUserMail mail)
    {
        self._mail_map[mail.mail_id] = mail;
        RedDotManager.Set("Mail", !_IsThisMailHandled(mail), mail.mail_id);
    }

    /// <summary>
    /// Counted between midnights, so the hour of sending plays no part: a mail sent today has 30
    /// days left, one from 29 days ago has 1, and one from 30 days ago has 0 and is dropped.
    /// </summary>
    private static int DaysLeft(int send_time) =>
        Math.Max(0, MailComponent.KeptDays - (TimeUtil.GetTimeOfToday() - TimeUtil.GetTimeOfDay(send_time)) / TimeUtil.DAY_SECONDS);

    private static (string, object?) Language(this MailComponent self) => ("lang_type", self.current_language);
}

public sealed class MailComponentAwakeSystem : AwakeSystem<MailComponent>
{
    /// <summary>
    /// The days left change only with the date, so the start of today is handed over as a method,
    /// which can be read again, and not as a value.
    /// </summary>
    protected override void Awake(MailComponent self) => DayWatch.Start(self, TimeUtil.GetTimeOfToday, self.DropExpired);
}

/// <summary>
/// The dots are kept outside the mailbox and would stay lit after it has gone.
/// </summary>
public sealed class MailComponentDestroySystem : DestroySystem<MailComponent>
{
    protected override void Destroy(MailComponent self)
    {
        // When the game closes, the red dots may be gone already.
        if (RedDotComponent.Instance != null) self._Clear();
    }
}

[EventOrder(60)]
public sealed class LoginLoadData_MailComponent() : AccountLoad(AtLogin.Wait, SERVER_API_MAIL_LOAD, SERVER_API_MAIL_GET_LIST)
{
    public override Task Load() => MailComponent.Instance.Load();
}
