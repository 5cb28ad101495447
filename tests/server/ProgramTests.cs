/*
 * Starts the real server program on a temporary folder and checks what shows only from outside:
 * exit codes, error output, files left on disk, and answers over HTTP and WebSocket. Serve starts
 * a ServerProcess on the test's folder, requests go over its port, and End or Kill stops it. End
 * lets the server finish and returns its exit code and errors, while Kill cuts it off. Accounts
 * pass from one server to the next only through the folder, so damage is done to the files while
 * no server runs on them.
 */
using System.Net;
using System.Net.WebSockets;
using Microsoft.Data.Sqlite;
using static Zanpari.Model.ServerCommon;

namespace Zanpari.Server.Tests;

/// <summary>The server as a program of its own, on a real port.</summary>
public sealed class ProgramTests
{
    /// <summary>
    /// xUnit makes a new instance for each test case, so each starts with an empty folder, while
    /// servers started one after another in the same test find each other's files.
    /// </summary>
    private readonly string _data = Directory.CreateTempSubdirectory().FullName;

    private static CancellationToken Token => TestContext.Current.CancellationToken;

    [Fact]
    public async Task Killed_in_the_middle_of_requests_it_has_kept_all_that_it_confirmed_and_nothing_by_half()
    {
        const int Senders = 4;
        using var server = Serve();
        var before = server.LogIn("me");
        var confirmed = 0;
        var busy = new TaskCompletionSource();
        // Each sender posts until the killed server breaks its connection, which is the exception
        // expected here. A refusal would end the loop without one and fail the assertion.
        var senders = Enumerable.Range(0, Senders).Select(_ => Task.Factory.StartNew(() => Assert.ThrowsAny<Exception>(() =>
        {
            var gift = ("command", "thing ThingMoneyParam:Gold:1+ThingMoneyParam:Coin:1");
            while (server.Post(SERVER_API_DEV, ("uid", before.user!.uid), gift) == ResultCode.Success)
                if (Interlocked.Increment(ref confirmed) == 100)
                    busy.SetResult();
        }), TaskCreationOptions.LongRunning)).ToArray();
        // Waiting for the senders too keeps the test from getting stuck if they all fail early,
        // since the hundredth gift would then never come.
        await Task.WhenAny([busy.Task, .. senders]);
        server.Kill();
        await Task.WhenAll(senders);

        using var again = Serve();
        var after = again.LogIn("me");
        var gained = Money(after, MoneyType.Gold) - Money(before, MoneyType.Gold);
        // Each of the 4 senders may have had one gift stored whose answer never arrived, so 120
        // confirmed gifts allow 120 to 124. If only 60 were confirmed, the range would run from
        // 100 to 64 and nothing could fit, so the test also demands that the hundred was reached.
        Assert.InRange(gained, Math.Max(confirmed, 100), confirmed + Senders);
        Assert.Equal(gained, Money(after, MoneyType.Coin) - Money(before, MoneyType.Coin));
        Assert.Equal((0, ""), again.End());
    }

    [Fact]
    public void A_port_in_use_and_a_damaged_database_are_named()
    {
        using var first = Serve();
        first.LogIn("me");
        // The second server ends without announcing an address, so its constructor returns with no
        // player joined, and End just waits and collects the exit code.
        using (var second = Serve(first.Port))
        {
            var (code, errors) = second.End();
            Assert.Equal(4, code);
            Assert.StartsWith($"Port {first.Port} is in use.", errors);
        }
        first.End();

        var file = Path.Combine(_data, "accounts.db");
        var whole = File.ReadAllBytes(file);
        // Keeps the first 4096 bytes, SQLite's header among them, so the damage lies only further
        // in. An empty file, the last in the list below, counts as damaged too.
        byte[] scribbled = [.. whole[..4096], .. whole[4096..].Select(_ => (byte)0x5a)];
        foreach (var damaged in new[] { scribbled, whole[..(whole.Length / 2)], "These are no accounts."u8.ToArray(), [] })
        {
            File.WriteAllBytes(file, damaged);
            using var server = Serve();
            var (code, errors) = server.End();
            Assert.Equal(1, code);
            Assert.StartsWith($"The database {file} is damaged", errors);
            Assert.Equal(damaged, File.ReadAllBytes(file));
        }

        // A folder that can't be made says nothing about the accounts.
        using var homeless = new ServerProcess(Program, Path.Combine(file, "below"));
        Assert.DoesNotContain("damaged", homeless.End().Errors);
    }

    [Theory, InlineData(false), InlineData(true)]
    public void A_log_whose_database_is_empty_or_missing_is_left_to_whoever_can_mend_it(bool is_missing)
    {
        using var first = Serve();
        first.LogIn("me");
        // A clean close would let SQLite move the log into the database and delete it. After a
        // kill it stays, and ReadAllBytes below would throw if it didn't.
        first.Kill();
        var file = Path.Combine(_data, "accounts.db");
        var log = File.ReadAllBytes(file + "-wal");
        File.Delete(file);
        if (!is_missing) File.Create(file).Dispose();

        using var again = Serve();
        Assert.StartsWith($"The database {file} is damaged", again.End().Errors);
        Assert.Equal(log, File.ReadAllBytes(file + "-wal"));
    }

    [Theory, InlineData("SELECT 1"), InlineData("INSERT INTO first VALUES (zeroblob(100000))")]
    public void A_first_start_that_was_killed_is_begun_again(string last_step)
    {
        var file = Path.Combine(_data, "accounts.db");
        var unfinished = Path.Combine(_data, "unfinished");
        using (var database = new SqliteConnection($"Data Source={unfinished};Pooling=False"))
        {
            database.Open();
            // A small cache lets SQLite write before the commit.
            using var steps = new SqliteCommand($"PRAGMA cache_size = 1; BEGIN; CREATE TABLE first (id); {last_step}", database);
            steps.ExecuteNonQuery();
            // Copied while the transaction is open, because closing the connection would roll it
            // back and remove the journal. The 100000 bytes of the larger case don't fit in a
            // cache of one page, so there the copy holds pages that were never committed.
            File.Copy(unfinished, file);
            File.Copy(unfinished + "-journal", file + "-journal");
        }
        using var server = Serve();
        server.LogIn("me");
        Assert.Equal((0, ""), server.End());
    }

    [Fact]
    public void First_starts_at_once_share_one_database()
    {
        var errors = new string[4];
        Parallel.For(0, errors.Length, i =>
        {
            using var server = Serve();
            errors[i] = server.End().Errors;
        });
        Assert.All(errors, Assert.Empty);
        // The pattern also matches logs and journals beside the database, so none may be left once
        // the last server has ended.
        Assert.Equal("accounts.db", Path.GetFileName(Assert.Single(Directory.GetFiles(_data, "accounts.db*"))));
    }

    [Fact]
    public void A_table_that_cannot_be_made_is_told_before_anything_needs_it()
    {
        using (var database = new SqliteConnection($"Data Source={Path.Combine(_data, "accounts.db")};Pooling=False"))
        {
            database.Open();
            // Like a full disk, this lets the statements fail that make the tables.
            using var obstacle = new SqliteCommand("CREATE TABLE other (id); CREATE INDEX clock ON other (id)", database);
            // SQLite keeps tables and indexes in one namespace, so no table named clock can be
            // made while this index exists, although the file is a valid database.
            obstacle.ExecuteNonQuery();
        }
        using var server = Serve();
        Assert.StartsWith($"The database {Path.Combine(_data, "accounts.db")} can't be opened. Is the disk full", server.End().Errors);
    }

    [Fact]
    public async Task It_ends_with_its_last_player_and_not_before()
    {
        using var server = Serve();
        using (server.Join())
        {
            server.Leave();
            await Task.Delay(500, Token);
            Assert.Equal(ResultCode.Success, server.Post(SERVER_API_NODE_LIST));
        }
        Assert.Equal((0, ""), server.End());
    }

    [Fact]
    public void Requests_at_once_for_the_same_reward_pay_once()
    {
        File.WriteAllText(Path.Combine(_data, "settings.json"), """{ "gift_codes": { "HELLO": "ThingMoneyParam:Gold:5" } }""");
        using var server = Serve();
        var before = server.LogIn("me");
        var codes = new ResultCode[8];
        Parallel.For(0, codes.Length,
            i => codes[i] = server.Post(SERVER_API_GIFT_CODE_EXCHANGE, ("uid", before.user!.uid), ("gift_code_id", "HELLO")));
        Assert.Equal([ResultCode.Success, .. Enumerable.Repeat(ResultCode.GIFT_CODE_USED, codes.Length - 1)], codes.Order());
        Assert.Equal(Money(before, MoneyType.Gold) + 5, Money(server.LogIn("me"), MoneyType.Gold));
    }

    [Fact]
    public async Task Web_pages_and_rubbish_are_turned_away_and_the_server_goes_on()
    {
        using var server = Serve();
        var address = new Uri($"ws://127.0.0.1:{server.Port}/websocket");
        using var bystander = new ClientWebSocket();
        await bystander.ConnectAsync(address, Token);

        var from_page =
            new HttpRequestMessage(HttpMethod.Post, SERVER_API_NODE_LIST) { Headers = { { "Origin", "https://evil.example" } } };
        Assert.Equal(HttpStatusCode.Forbidden, (await server.Http.SendAsync(from_page, Token)).StatusCode);
        // The address of a page can be made to lead here.
        var rebound = new HttpRequestMessage(HttpMethod.Post, SERVER_API_NODE_LIST) { Headers = { Host = $"evil.example:{server.Port}" } };
        Assert.Equal(HttpStatusCode.Forbidden, (await server.Http.SendAsync(rebound, Token)).StatusCode);
        using var page_socket = new ClientWebSocket();
        page_socket.Options.SetRequestHeader("Origin", "https://evil.example");
        await Assert.ThrowsAsync<WebSocketException>(() => page_socket.ConnectAsync(address, Token));

        const string Package = "/1.0.0/DefaultPackage";
        // The escaped slashes keep the client from resolving the dots itself, so the path arrives
        // as written.
        foreach (var file in new[] { $"{Package}/version.txt", $"{Package}/..%2f..%2fplayed", "/accounts.db", "/player" })
            Assert.Equal(HttpStatusCode.NotFound, (await server.Http.GetAsync(file, Token)).StatusCode);
        Assert.Equal(ResultCode.ServerError, server.Post("/api/no/such/path"));
        Assert.Equal(ResultCode.InvalidParam, server.Post(SERVER_API_NODE_LIST, (new string('k', 5000), "1")));

        var random = new Random(1);
        var rubbish = new byte[300];
        for (var round = 0; round < 20; round++)
        {
            using var socket = new ClientWebSocket();
            await socket.ConnectAsync(address, Token);
            random.NextBytes(rubbish);
            await socket.SendAsync(rubbish, WebSocketMessageType.Binary, true, Token);
            Assert.Equal(WebSocketMessageType.Close, (await socket.ReceiveAsync(rubbish, Token)).MessageType);
        }

        var verify = NetData.pop((int)NotifyProc.NOTIFY_NODE_CLIENT_VERIFY);
        Array.ForEach(["pid", "uid", "token"], verify.writeString);
        // The bystander connected before the rubbish came, and a binary answer of any content
        // shows that its connection still works.
        await bystander.SendAsync(verify.Pack(PackType.PACK_TYPE__PROC).ToArray(), WebSocketMessageType.Binary, true, Token);
        Assert.Equal(WebSocketMessageType.Binary, (await bystander.ReceiveAsync(rubbish, Token)).MessageType);
        // The bystander's socket is still open here, so a WebSocket doesn't keep the server
        // running as a player does.
        Assert.Equal((0, ""), server.End());
    }

    private static long Money(MsgUserGetResult login, MoneyType type) => login.money.Single(money => money.type == type).count;

    private static string Program => Path.Combine(AppContext.BaseDirectory, "Zanpari.Server");

    /// <summary>
    /// Port 0 leaves the choice to the system, and ServerProcess takes the real one from the first
    /// line the server prints.
    /// </summary>
    private ServerProcess Serve(int port = 0) => new(Program, _data, port);
}
