/*
 * Stores mails for a player and pays out what is attached to them. Send writes a row and notifies
 * the player; the requests load his kept mails through Of, pick from those and change the rows.
 * Every payout goes through Pay, which marks the mails as received. Mails are kept for a fixed
 * number of days, and OnNewDay pays what is unclaimed in older ones before it deletes them.
 */
using static Zanpari.Model.ServerCommon;

namespace Zanpari.Server;

/// <summary>Mails to one character, with or without a reward.</summary>
public sealed class Mailbox : Area
{
    public override string Schema => """
        CREATE TABLE IF NOT EXISTS mails (
            id INTEGER PRIMARY KEY AUTOINCREMENT, uid TEXT NOT NULL, title TEXT NOT NULL, content TEXT NOT NULL, extra TEXT NOT NULL,
            reward TEXT NOT NULL, time INTEGER NOT NULL, read INTEGER NOT NULL DEFAULT 0, received INTEGER NOT NULL DEFAULT 0);
        CREATE INDEX IF NOT EXISTS mails_by_owner ON mails (uid);
        """;

    /// <summary>A title or content that begins with "#" names a text of the client; see <see cref="LocalizeText"/>.</summary>
    /// <param name="values">For the content's {0}, {1}, …</param>
    public static void Send(Player player, string title, string content, IEnumerable<ThingParam> reward, params object[] values)
    {
        // The reward is saved as text, so the mail keeps what it was sent with even if the configs
        // change later.
        var things = ThingText.Join(ThingParamUtil.Merge(reward, force_merge_artifact: false));
        player.Call.Db.Run($"""
            INSERT INTO mails (uid, title, content, extra, reward, time)
            VALUES ({player.Uid}, {title}, {content}, {string.Join('#', values)}, {things}, {player.Now})
            """);
        player.Push(ProcDefination.MailNew, new MsgMailNew { new_type = MailNewType.Normal });
    }

    /// <summary>An old mail goes, but what it still holds has been earned or paid for.</summary>
    public override void OnNewDay(Player player)
    {
        // Must come before the delete, which takes the reward text with it. The range ends one
        // second before OldestKept, so it covers exactly the mails that the delete removes.
        Pay(player, Sent(player, 0, OldestKept(player) - 1).FindAll(IsDue));
        player.Call.Db.Run($"DELETE FROM mails WHERE uid = {player.Uid} AND time < {OldestKept(player)}");
    }

    [Endpoint(SERVER_API_MAIL_LOAD), Endpoint(SERVER_API_MAIL_GET_LIST)]
    public static MsgUserMailResultNew Load(Player player) => new() { mail_result = new() { mail_list = Of(player) } };

    [Endpoint(SERVER_API_MAIL_READ)]
    public static MsgUserMail Read(Player player, string mail_id) => MarkRead(player, Find(player, mail_id));

    [Endpoint(SERVER_API_MAIL_RECEIVE_REWARD)]
    public static MsgUserMail Claim(Player player, string mail_id)
    {
        var mail = Find(player, mail_id);
        // A mail without a reward is not due either, and gets the same refusal.
        if (!IsDue(mail)) throw Refuse.Claimed();
        Pay(player, [mail]);
        return mail;
    }

    [Endpoint(SERVER_API_MAIL_DELETE)]
    public static bool Delete(Player player, string mail_id)
    {
        var mail = Find(player, mail_id);
        // A deleted mail can't be paid any more, so an open reward has to be claimed first.
        if (IsDue(mail)) throw Refuse.Because("server/claim_first");
        Remove(player, mail);
        return true;
    }

    [Endpoint(SERVER_API_MAIL_BATCH_OPERATE)]
    public static MsgUserMailResult ForAll(Player player, MailOperate operate)
    {
        var mails = Of(player);
        var granted = new MsgThingArrayResult { reason_id = ReasonId.MAIL };
        switch (operate)
        {
            case MailOperate.Read:
                foreach (var mail in mails) MarkRead(player, mail);
                break;
            case MailOperate.ReceiveReward:
                // Only due mails are paid, so using the button again grants nothing more. All
                // rewards go out in one grant, and its result is what the client is shown.
                granted.thing_param_list = [.. Pay(player, mails.FindAll(IsDue)).Select(ThingText.Write)];
                // The mail window has one button for both, and promises that nothing is left to do.
                goto case MailOperate.Read;
            case MailOperate.Delete:
                // Mails that don't pass the test are skipped, without the refusal that Delete
                // gives for a single one.
                foreach (var mail in mails.Where(MailComponentSystem._IsThisMailHandled)) Remove(player, mail);
                break;
        }
        // Loaded again, so that deleted mails are missing from the reply.
        return new MsgUserMailResult { mail_list = Of(player), thing_list = granted };
    }

    private static bool IsDue(MsgUserMail mail) => mail.reward_have && !mail.reward_received;

    /// <summary>
    /// Doesn't check whether a mail is due, so callers must filter with IsDue or a reward would be
    /// paid twice. It changes the objects as well as the rows, because Claim returns the same
    /// object to the client.
    /// </summary>
    private static List<ThingParam> Pay(Player player, List<MsgUserMail> mails)
    {
        foreach (var mail in mails)
        {
            mail.readed = true;
            mail.reward_received = true;
            player.Call.Db.Run($"UPDATE mails SET read = 1, received = 1 WHERE id = {mail.mail_id}");
        }
        return player.Grant(ReasonId.MAIL, mails.SelectMany(mail => ThingParamUtil.ParseFromListString(mail.reward)));
    }

    private static MsgUserMail MarkRead(Player player, MsgUserMail mail)
    {
        mail.readed = true;
        player.Call.Db.Run($"UPDATE mails SET read = 1 WHERE id = {mail.mail_id}");
        return mail;
    }

    private static void Remove(Player player, MsgUserMail mail) => player.Call.Db.Run($"DELETE FROM mails WHERE id = {mail.mail_id}");

    /// <summary>
    /// Searches only the player's own kept mails, so the id of someone else's mail or of an
    /// outdated one is refused like an unknown one. Pay, MarkRead and Remove use the id alone and
    /// rely on this.
    /// </summary>
    private static MsgUserMail Find(Player player, string mail_id) =>
        Of(player).Find(mail => mail.mail_id == mail_id) ?? throw Refuse.Because("server/no_mail");

    /// <summary>
    /// Today counts as one of the kept days: with 7 days, the limit would be the midnight six days
    /// before today's.
    /// </summary>
    private static int OldestKept(Player player) => player.Clock.Midnight - (MailComponent.KeptDays - 1) * Clock.Day;

    private static List<MsgUserMail> Of(Player player) => Sent(player, OldestKept(player), int.MaxValue);

    /// <summary>
    /// Both ends of the time range are included, and the oldest mail comes first.
    /// </summary>
    private static List<MsgUserMail> Sent(Player player, int first, int last) => player.Call.Db.Query(
        $"""
        SELECT id, title, content, extra, reward, time, read, received FROM mails
        WHERE uid = {player.Uid} AND time BETWEEN {first} AND {last} ORDER BY id
        """,
        row =>
        {
            var reward = ThingText.Join(ThingText.Read(row.GetString(4)));
            return new MsgUserMail
            {
                mail_id = row.GetString(0),
                title = row.GetString(1),
                content = row.GetString(2),
                extra_param = row.GetString(3),
                reward = reward,
                reward_have = reward != "",
                send_time = row.GetInt32(5),
                readed = row.GetBoolean(6),
                reward_received = row.GetBoolean(7),
            };
        });
}
