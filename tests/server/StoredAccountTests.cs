/*
 * Checks that an account stored by an earlier game survives being read and written by the current
 * classes. Reload swaps the server's database for the stored script, has each section type read
 * from the account, writes it back and compares both as flat lists of paths and values. The
 * explicit test renews the script: it rules out losses, starts on a blank database, has a player
 * use the game's features, then stops the server and dumps its file. EmptyLists guards that
 * account against lists that hold nothing and so would test nothing.
 */
using System.Runtime.CompilerServices;
using System.Text.Json.Nodes;
using System.Text.RegularExpressions;
using Microsoft.Data.Sqlite;
using static Zanpari.Model.ServerCommon;

namespace Zanpari.Server.Tests;

/// <summary>
/// Players come back with what an earlier game has stored. The file beside this one is such a database, with an account that has done
/// everything.
/// </summary>
public sealed class StoredAccountTests : ShopRules
{
    private const string Nothing = ".nothing";

    /// <summary>
    /// The compiler puts the path of this source file into ThisFile, so the script is read and
    /// rewritten in the source folder, not in the build output.
    /// </summary>
    private static string Stored => Path.ChangeExtension(ThisFile(), ".sql");

    /// <summary>
    /// Found by their attribute, so a new section takes part in both tests without being listed
    /// here.
    /// </summary>
    private static Type[] Sections =>
        [.. typeof(Document).Assembly.GetTypes().Where(type => type.IsDefined(typeof(SectionAttribute), false))];

    private string Account => Server.Game.Run(call =>
        call.Db.Text($"SELECT document FROM characters JOIN passports USING (pid) WHERE passport = 'me'"))!;

    [Fact]
    public void Nothing_that_an_earlier_game_has_stored_is_lost()
    {
        var (lost, added) = Reload();
        AssertNone(lost, "Accounts lose this. If a field has a new name, [JsonPropertyName] gives it the stored one:");
        AssertNone(added, "The stored account hasn't got this yet. tests/README.md says how it is made anew:");

        // Me signs in on first use, so Reload has to come before it: the player is then the stored
        // one, and the request shows that the account can still be played.
        Server.Skip(days: 20);
        var letters = Me.Post<MsgUserMailResult>(SERVER_API_MAIL_BATCH_OPERATE, new { operate = MailOperate.ReceiveReward });
        Assert.NotEmpty(letters.thing_list!.thing_param_list);
    }

    /// <summary>Only runs when it is asked for, and then writes the file, unless that would hide a loss.</summary>
    [Fact(Explicit = true)]
    public void Stores_the_account_anew()
    {
        AssertNone(Reload().Lost, "Accounts lose this. If that is meant, delete it from the stored one first:");
        Replace("");
        DoEverything();
        // No table pays for the stars of mythic heroes yet.
        AssertNone(EmptyLists().Except(["account.idle.levels"]), "The account is to hold something of everything, but these are empty:");
        // Both checks have passed by now, so a failure in them leaves the old script in place.
        // Stopping first keeps the server from writing while its file is dumped.
        Server.Stop();
        File.WriteAllLines(Stored, Dump());
    }

    private void DoEverything()
    {
        Server.Settings.GiftCodes["HELLO"] = ThingText.Write(Gold(1));
        Me.Post(SERVER_API_GIFT_CODE_EXCHANGE, new { gift_code_id = "HELLO" });
        Me.FinishTutorials();
        Me.UnlockAdventures();
        Me.Give([.. TestAccount.Things(count: 2000), new ThingHeroSkinParam(HeroSkinConfigCategory.Instance.GetAll().Keys.First())]);
        foreach (var deed in Enum.GetValues<MissionConditionType>()) Me.Report(deed, 1000);

        var friend = Server.SignIn("friend", invite_uid: Me.Uid);
        friend.Post(LOBBY_SERVER_API__REQUEST_TO_BE_FRIEND, new { uid_friend = Me.Uid });
        Me.Post(LOBBY_SERVER_API__AGREE_TO_BE_FRIEND, new { uid_friend = friend.Uid });
        var battle_key = Me.EndBattle(wave: 30, partner: friend);
        Me.Post(SERVER_API_COOPERATION_RANK_UPDATE, new { adventure_cfg_id = 1, passed_wave = 100, self_percent = 10_000, battle_key });
        Me.Post(SERVER_API_ADVENTURE_REPORT_STATISTIC, new { room_cfg_id = 1, passed_wave = 30, success = false, battle_key });
        Me.Post(SERVER_API_STANDALONE_SETTLEMENT, new { id = ChapterProgress.First, passed_wave = 5, success = false, battle_key });
        Me.Post(SERVER_API_CHAT_MESSAGE_SEND, new { channel_id = ChatUtil.WORLD, type = ChatChannelType.World, message = "1Hello" });

        Me.Post(SERVER_API_HERO_LEVEL_UP, new { Me.Login.hero_list[0].hid, level_add = 3 });
        Me.Post(SERVER_API_ARTIFACT_UPGRADE_LEVEL, new { id = 1 });
        Me.Post(SERVER_API_ARTIFACT_UPGRADE_STAR_LEVEL, new { id = 1 });
        Me.Post(SERVER_API_STANDALONE_OPENBOX, new { chapter_id = ChapterProgress.First });
        Me.Post(SERVER_API_GET_SHARE_INVITE_REWARD, new { id = 1 });
        Me.Post(SERVER_API_HERO_SUMMON_COMMON_POOL_SUMMON_FREE, new { pool_id = 1 });
        Me.Post(SERVER_API_HERO_SUMMON_THREE_POOL_PULL);
        Me.Post(SERVER_API_WEEKDAY_GIFT_GET_ALL);

        var holiday = Me.Post<MsgConfigActivityHolidayResult>(LOBBY_SERVER_API__ACTIVITY_HOLIDAY_GET_CONFIG);
        var global_id = holiday.config_global[0].activity_id;
        foreach (var gift in holiday.arr_config_gift)
            Me.Try(LOBBY_SERVER_API__ACTIVITY_HOLIDAY_BUY_FREE_GIFT, new { global_id, gift.gift_id });
        var sold = holiday.arr_config_summon_shop[0];
        Me.Post(LOBBY_SERVER_API__ACTIVITY_HOLIDAY_SUMMON_SHOP_BUY_ITEM, new { global_id, sold.cfg_id, count = 1 });

        // Refusals may come up in these loops. Try returns them as codes, which are ignored, so
        // the rest is still tried, and EmptyLists tells afterwards if a list got nothing.
        foreach (var shop in Me.Post<MsgShopResult>(SERVER_API_SHOP_GET_ALL).shops)
            foreach (var item in shop.items)
                Me.Try(SERVER_API_SHOP_BUY, new { shop.shop_type, item.id });
        foreach (var product in IapProductConfigCategory.Instance.GetAll().Keys)
            for (var gift = 0; gift < 10; gift++)
                Buy(product, gift);
        foreach (var id in PaySumConfigCategory.Instance.GetAll().Keys)
            foreach (var is_extra in (bool[])[false, true])
                Me.Try(SERVER_API_PAY_SUM_GET_REWARD, new { id, is_extra });
        foreach (var group in Enum.GetValues<MissionGroup>()) Me.Try(SERVER_API_MISSION_GET_GROUP, new { group });
        foreach (var id in ActiveAwardConfigCategory.Instance.GetAll().Keys) Me.Try(SERVER_API_ACTIVE_GET, new { id });
        foreach (var id in PowerBuyConfigCategory.Instance.GetAll().Keys) Me.Try(SERVER_API_POWER_BUY, new { id });
        foreach (var fetter in FetterBattleConfigCategory.Instance.GetAll().Keys)
            Me.Try(SERVER_API_USER_HERO_FETTER_GET_AWARD, new { cfg_id = fetter });
        foreach (var rank in Enum.GetValues<CooperationRank>()) Me.Try(SERVER_API_COOPERATION_RANK_GET_REWARD, new { rank });

        // Only earlier games have stored these.
        Me.Edit(player =>
        {
            var earlier = player.Get<EarlierResults>();
            foreach (var keys in (List<string>[])[earlier.settled, earlier.counted, earlier.ranked]) keys.Add("1");
            player.Get<OldCopies>().have_material = false;
        });

        // What is only looked at is stored too, with its first values.
        var get = typeof(Player).GetMethod(nameof(Player.Get))!;
        Me.Edit(player => Array.ForEach(Sections, section => get.MakeGenericMethod(section).Invoke(player, null)));
    }

    /// <summary>Those that are empty wherever the account has one.</summary>
    private IEnumerable<string> EmptyLists()
    {
        // List places and numeric keys become a star, so all entries of a list count as one kind.
        // If account.heroes.0.skins is empty but account.heroes.1.skins.0 is 7, the second gives a
        // line that starts with account.heroes.*.skins. and the list isn't reported.
        var kinds = Values(Account).Select(value => Regex.Replace(value, @"\.\d+", ".*")).ToHashSet();
        return from kind in kinds
               where kind.EndsWith(Nothing)
               let list = kind[..^Nothing.Length]
               where !kinds.Any(other => other != kind && other.StartsWith(list + '.'))
               select list;
    }

    /// <summary>The database as a script, with the accounts line by line.</summary>
    private IEnumerable<string> Dump()
    {
        // Leaves out SQLite's own entries, among them automatic indexes, whose sql is null and
        // would make GetString throw in Ask.
        const string Own = "name NOT LIKE 'sqlite_%'";
        foreach (var create in Ask($"SELECT sql FROM sqlite_master WHERE {Own}")) yield return create + ";";
        foreach (var table in Ask($"SELECT name FROM sqlite_master WHERE type = 'table' AND {Own}"))
        {
            // The quote function turns each value into an SQL literal, so a row of 1 and x in a
            // table t gives INSERT INTO t VALUES (1, 'x'); with the columns unnamed and in table
            // order. json_pretty spreads the account over many lines, so a change shows up as a
            // small difference.
            var values = Ask($"SELECT name FROM pragma_table_info('{table}')")
                .Select(column => column == "document" ? "quote(json_pretty(document))" : $"quote({column})");
            foreach (var row in Ask($"SELECT 'INSERT INTO {table} VALUES (' || {string.Join(" || ', ' || ", values)} || ');' FROM {table}"))
                yield return row;
        }
    }

    private static string ThisFile([CallerFilePath] string file = "") => file;

    private static void AssertNone(IEnumerable<string> values, string fault)
    {
        if (values.ToList() is { Count: > 0 } found) Assert.Fail($"{fault}\n{string.Join('\n', found)}");
    }

    /// <summary>A line for each.</summary>
    private static List<string> Values(string json) => [.. Values(JsonNode.Parse(json), "account")];

    /// <summary>
    /// Walks the tree down to its leaves: {"a":[1,2],"b":{}} gives account.a.0 = 1, account.a.1 = 2
    /// and account.b.nothing. Without that mark an empty list would leave no line, and its loss
    /// would go unseen.
    /// </summary>
    private static IEnumerable<string> Values(JsonNode? node, string path) => node switch
    {
        JsonObject parts => parts.SelectMany(part => Values(part.Value, $"{path}.{part.Key}")).DefaultIfEmpty(path + Nothing),
        JsonArray items => items.SelectMany((item, place) => Values(item, $"{path}.{place}")).DefaultIfEmpty(path + Nothing),
        _ => [$"{path} = {node?.ToJsonString()}"],
    };

    /// <summary>Starts the server on the stored database, and returns what the account holds no more, and what it holds now.</summary>
    private (IEnumerable<string> Lost, IEnumerable<string> New) Reload()
    {
        // Taken from the database that the server made itself, before Replace deletes it. The
        // stored tables must match it in column order too, because the dumped inserts name no
        // columns.
        var columns = Columns();
        Replace(File.ReadAllText(Stored));
        // CREATE … IF NOT EXISTS leaves a table as it is, with its old columns in their old order.
        Assert.Equal(columns, Columns());

        var document = new Document(Account);
        foreach (var section in Sections) document.Get(section);
        var stored = Values(Account);
        var read = Values(document.Write()!);
        // Whole lines are compared, so a value that changes from 1 to 2 appears as both lost and
        // new, and so does a renamed field.
        return (stored.Except(read), read.Except(stored));
    }

    /// <summary>Starts the server on another database.</summary>
    private void Replace(string sql)
    {
        // The server has to be stopped before its file is deleted, and the script must have run to
        // its end before Start opens the database.
        Server.Stop();
        File.Delete(Server.Settings.DatabaseFile);
        // No file is a new database, an empty one a damaged one.
        if (sql != "") Ask(sql);
        Server.Start();
    }

    private List<string> Columns() => Ask("""
        SELECT kind.name || '.' || part.name FROM sqlite_master kind, pragma_table_info(kind.name) part
        WHERE kind.type = 'table' ORDER BY kind.name, part.cid
        """);

    private List<string> Ask(string sql)
    {
        // Without pooling the connection really closes on return, so Replace can delete the file
        // later and nothing here holds it open beside the server.
        using var file = new SqliteConnection($"Data Source={Server.Settings.DatabaseFile};Pooling=False");
        file.Open();
        using var command = new SqliteCommand(sql, file);
        // ExecuteReader also runs statements that give no rows, so a whole script can pass through
        // here and return an empty list. Of a query only the first column is read, and it must not
        // be null.
        using var row = command.ExecuteReader();
        var rows = new List<string>();
        while (row.Read()) rows.Add(row.GetString(0));
        return rows;
    }
}
