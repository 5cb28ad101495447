/*
 * Builds forms for the server from the parameters that its handlers declare, so a new endpoint or
 * developer command is covered without a change here. One test spoils a single field at a time and
 * expects a refusal; another draws odd values from a seeded generator and looks at the balances
 * afterwards. The last test leaves forms aside and breaks the binary link itself. Server.Errors
 * gathers messages across calls, so a test that provokes one checks it and clears it before going
 * on.
 */
using System.Reflection;

namespace Zanpari.Server.Tests;

/// <summary>Every endpoint and command that there is, with values that no client sends. A rule that throws fails the test.</summary>
public sealed class BadInputTests : ServerRules
{
    /// <summary>
    /// Drawn with equal chance, so the doubled "1" comes up twice in ten. The last entry overflows
    /// an int field but fits a long one.
    /// </summary>
    private static readonly string[] Numbers = ["0", "1", "1", "2", "10", "1001", "3007", "100001", $"{int.MaxValue}", $"{long.MaxValue}"];
    private static readonly string[] Texts =
        ["", "1", "1|1", "0:1", "-1:-1", "|", "NONE", "{", "'; DROP TABLE characters; --", "\0", new('长', 9000)];

    /// <summary>
    /// The fixed seed makes a failure repeatable. Draws follow the order of handlers and fields, so
    /// a new field shifts the values that later ones get.
    /// </summary>
    private readonly Random _random = new(1);

    /// <summary>The update server and the partner answer without a result code.</summary>
    private static IEnumerable<KeyValuePair<string, Handler>> Endpoints =>
        Handler.Endpoints.Where(endpoint => !endpoint.Value.AnswersInPlainText);

    [Fact]
    public void A_missing_negative_huge_or_malformed_field_is_refused_and_changes_nothing()
    {
        var accepted = new List<string>();
        foreach (var (path, handler) in Endpoints)
        {
            // "1" is readable as a number and as a flag, so whatever is refused below is refused
            // for the one field that differs.
            var fit = handler.Fields.ToDictionary(field => field.Name!, _ => "1");
            if (handler.NeedsPlayer)
                Assert.Equal(ResultCode.UserNotExist, Me.Try(path, new Dictionary<string, string>(fit) { ["uid"] = "' OR 1 --" }));
            foreach (var field in handler.Fields)
                foreach (var value in Unfit(field))
                {
                    var form = new Dictionary<string, string>(fit);
                    if (value == null) form.Remove(field.Name!);
                    else form[field.Name!] = value;
                    // Gathers the offenders instead of stopping at the first, so one run names
                    // them together.
                    if (Me.Try(path, form) == ResultCode.Success) accepted.Add($"{path} {field.Name}={value}");
                    // Only a missing field is reported as an error of the form. Assert.Single
                    // needs the list emptied before the next one.
                    if (value != null) continue;
                    Assert.StartsWith($"{path}: the form has no '{field.Name}', only ", Assert.Single(Server.Errors));
                    Server.Errors.Clear();
                }
        }
        Assert.Empty(accepted);
    }

    /// <summary>
    /// The first row leaves out a required field; the second leaves out one with a default, and its
    /// empty errors array expects silence.
    /// </summary>
    [Theory]
    [InlineData("arg", "/api/goods_use: the form has no 'args', only cfg_id, count, arg, uid")]
    [InlineData("detail")]
    public void A_misspelt_field_is_named_even_if_it_may_be_missing(string field, params string[] errors)
    {
        Me.Try(ServerCommon.SERVER_API_GOODS_USE, new Dictionary<string, string> { ["cfg_id"] = "1", ["count"] = "1", [field] = "" });
        Assert.Equal(errors, Server.Errors);
        Server.Errors.Clear();
    }

    [Fact]
    public void Odd_values_break_no_rule_and_leave_no_debts()
    {
        // With plenty of each currency the random calls get past the price checks and into the
        // rules behind them.
        Me.Give([.. MoneyConfigCategory.Instance.GetAll().Keys.Select(money => new ThingMoneyParam((MoneyType)money, 100_000))]);
        var hid = Me.Login.hero_list[0].hid;
        // A handler without fields is called once, one with three fields 37 times.
        foreach (var (path, handler) in Endpoints)
            for (var round = 0; round < 1 + 12 * handler.Fields.Count(); round++)
                Me.Try(path, handler.Fields.ToDictionary(field => field.Name!, field => field.Name == "hid" ? hid : Odd(field)));
        foreach (var (word, handler) in Handler.DevCommands.Where(command => !command.Key.EndsWith("_loop")))
            for (var round = 0; round < 12; round++)
                Me.Try(ServerCommon.SERVER_API_DEV, new { command = string.Join(' ', handler.Fields.Select(Odd).Prepend(word)) });

        // A new sign-in reads the balances as the server hands them out after the whole barrage.
        var login = Server.SignIn("me").Login;
        Assert.All([.. login.money.Select(money => money.count), .. login.goods_list.Select(goods => goods.count), login.power!.count],
            (long count) => Assert.True(count >= 0));
    }

    [Fact]
    public void A_link_that_breaks_the_protocol_or_falls_silent_is_closed_alone()
    {
        var bystander = Me.Link;
        // The sizes lie just outside the range: below zero and one byte over 8 KiB. The last
        // offence ignores its link and only lets the server run on.
        Action<ScriptedLink>[] offences =
        [
            link => link.SendBytes(Header(-1)),
            link => link.SendBytes(Header(8 * 1024 + 1)),
            link => link.TryCall(NotifyProc.NOTIFY_NODE_CLIENT_VERIFY, call => call.writeString("only one of three")),
            link => link.TryCall(NotifyProc.NOTIFY_NODE_CLIENT_HEART_BEAT),
            _ => Server.Play(46),
        ];
        foreach (var offend in offences)
        {
            var link = new ScriptedLink(Server);
            offend(link);
            Assert.True(link.IsClosed);
        }
        // An unknown procedure is answered with a failure on a link that stays open, which also
        // proves that the bystander is still served.
        Assert.Equal(NotifyConst.REPLY_RESULT_FAIL, bystander.TryCall((NotifyProc)4711)!.readByte());
        Me.Give(Gold(1));
        Assert.Single(bystander.Synced<MsgUserMoney>());

        // The body size fills the last four bytes of the head; the bytes before it stay zero.
        static byte[] Header(int body_size) => [.. new byte[NetData.HEAD_LENGTH - 4], .. BitConverter.GetBytes(body_size)];
    }

    private static IEnumerable<string?> Unfit(ParameterInfo field)
    {
        // Null stands for leaving the field out, which is unfit only where there is no default.
        if (!field.HasDefaultValue) yield return null;
        if (field.ParameterType == typeof(string)) yield break;
        // The twenty digits overflow a long. long.MinValue does fit one, so there the refusal must
        // come from the sign.
        foreach (var value in new[] { "one", "1.5", "1,2", "99999999999999999999", $"{long.MinValue}" }) yield return value;
    }

    private string Odd(ParameterInfo field) =>
        field.ParameterType == typeof(string) ? Texts[_random.Next(Texts.Length)]
        : field.ParameterType == typeof(bool) ? $"{_random.Next(2)}"
        : Numbers[_random.Next(Numbers.Length)];
}
