/*
 * Sends requests through HttpComponent to a loopback server and checks the form text, the reply
 * format and the handling of failures. A test sets the server's Answer, posts, and lets Answered
 * turn the game loop until the task is done. Waiting notices, the HttpError event and the error
 * handlers write to Told, whose order shows who was informed and when. Game time passes only as
 * far as a test lets it, so timeouts need no real waiting.
 */
using System.Text;
using ProtoBuf;
using Xunit;
using Zanpari.Engine;
using Zanpari.EventType;
using Zanpari.Framework;

namespace Zanpari.Model.Tests;

/// <summary>Requests to a real server on this machine, in the game's own time.</summary>
public sealed class HttpTests : World
{
    /// <summary>
    /// Static because the event and handler classes below write to it without a reference to the
    /// test; hence it is cleared before each test.
    /// </summary>
    private static readonly List<string> Told = [];
    private readonly LoopbackServer _server = new();
    private readonly ServerUri _before = AppConfig.app_config.app_server;
    private bool _is_connected = true;

    public HttpTests()
    {
        Told.Clear();
        Game.EventSystem.PublishSync(new ModelUIUtilsInit(Tell("waiting "), reason => Told.Add("waited " + reason), null!));
        // The lambda reads _is_connected at each call, so a test can cut the network midway. The
        // two times are the limit for a request and the delay before the waiting notice.
        Game.Scene.AddComponent<HttpComponent, HttpComponentConfig>(
            new(() => Task.FromResult(_is_connected), true, TimeSpan.FromSeconds(30), TimeSpan.FromSeconds(1)));
        AppConfig.SetAppServer(new ServerUri(_server.Address));
    }

    public override void Dispose()
    {
        base.Dispose();
        // The server address is global and must be restored for other tests.
        AppConfig.SetAppServer(_before);
        _server.Dispose();
    }

    [Fact]
    public void A_form_goes_out_as_text_and_a_message_comes_back()
    {
        var sent = "";
        _server.Answer = (path, form) =>
        {
            sent = $"{path} {form}";
            // A reply is the result code, the length of the payload and the payload. Here 2 bytes
            // follow, and 8, 7 set protobuf field 1 to 7.
            return [0, 2, 8, 7];
        };
        using var form = HttpDictionary.Create();
        form["uid"] = "";
        form["on"] = true;
        form["kind"] = QualityType.Blue;
        form["none"] = null;
        // Setting a key again replaces its value and keeps its place, so uid is sent once and
        // first. Null goes out as an empty value.
        form["uid"] = "小 雨&";

        var response = Answered(HttpComponent.Post<Message>("/api/test", form));
        Assert.Equal((true, 7), (response.is_success, response.data.number));
        Assert.Equal("/api/test uid=%E5%B0%8F+%E9%9B%A8%26&on=True&kind=Blue&none=", sent);

        form.Dispose();
        Assert.Throws<ObjectDisposedException>(() => form["uid"]);
    }

    [Fact]
    public void Payloads_are_read_by_their_type()
    {
        Assert.Equal(0, Get<Message>(0, 0).data.number);
        Assert.Equal("ok", Get<string>(0, 2, 111, 107).data);
        Assert.True(Get<bool>(0, 1).data);
        // 0xAC, 2 is a varint: 44 + 2 * 128 = 300. The 99 behind it is ignored.
        Assert.Equal(300, Get<int>(0, 0xAC, 2, 99).data);
        // A negative number takes the full ten bytes of a varint. The next line reads a negative
        // result code in the same way.
        Assert.Equal(-5, Get<long>([0, 0xFB, .. Enumerable.Repeat((byte)0xFF, 8), 1]).data);
        Assert.Equal((ResultCode)(-5), Get<int>([0xFB, .. Enumerable.Repeat((byte)0xFF, 8), 1, 0]).code);
        Answer(0);
        // Without a payload type the code alone is a complete reply; for a typed request it counts
        // as damaged.
        Assert.True(Answered(HttpComponent.Post("/api/test")).is_success);
    }

    /// <summary>The player hears of each failure once, from the handler for it.</summary>
    [Theory]
    [InlineData(new byte[] { 12, 2, 110, 111 }, ResultCode.MoneyNotEnough, "no", "own no")]
    [InlineData(new byte[] { 13, 2, 110, 111 }, ResultCode.GoodsNotEnough, "no", "common no")]
    [InlineData(new byte[] { 29, 2, 110, 111 }, ResultCode.PaySumActEnd, "no", "own no, common no")]
    [InlineData(new byte[0], ResultCode.NetError, "No network connection", "common No network connection")]
    [InlineData(new byte[] { 0 }, ResultCode.NetError, "No network connection", "common No network connection")]
    [InlineData(new byte[] { 0, 200, 1, 1 }, ResultCode.NetError, "No network connection", "common No network connection")]
    [InlineData(new byte[] { 0, 2, 8 }, ResultCode.NetError, "No network connection", "common No network connection")]
    [InlineData(new byte[] { 13 }, ResultCode.NetError, "No network connection", "common No network connection")]
    public void A_refusal_or_a_damaged_reply_is_told_and_never_thrown(byte[] reply, ResultCode code, string error, string told)
    {
        // Refusals carry a code, a length and a text, with 110, 111 for "no". The damaged replies
        // are empty, stop after the code, or announce more bytes than follow: 200, 1 means a
        // length of 200 with one byte behind it. They end as NetError instead of an exception.
        var response = Get<Message>(reply);
        Assert.Equal((code, error), (response.code, response.error_msg));
        // The event comes first, then the handlers. Code 12 ends with its own handler, 13 has only
        // the common one, and 29 reaches both because its own handler returns false.
        Assert.Equal($"{code} {error}, {told}", string.Join(", ", Told));
    }

    [Fact]
    public void A_sign_in_page_of_the_network_is_no_reply()
    {
        // The leading line break is a trap: its bytes 13 and 10 would read as GoodsNotEnough with
        // a text of ten characters. The page has to be recognised with and without it.
        var page = "\r\n<!DOCTYPE html><html><body>Welcome to our Wi-Fi</body></html>"u8.ToArray();
        Assert.Equal(ResultCode.NetError, Get<Message>(page).code);
        Assert.Equal(ResultCode.NetError, Get<Message>(page[2..]).code);
    }

    [Fact]
    public void A_slow_request_shows_so_and_ends_in_time()
    {
        // With null the server leaves the request unanswered.
        _server.Answer = (_, _) => null;
        var request = HttpComponent.Post("/api/slow");
        Loop.Tick(0.2);
        Assert.Empty(Told);
        Play(1);
        Assert.Equal(["waiting /api/slow"], Told);
        // Together with the 1.2 seconds before, this passes the limit of 30.
        Play(29);
        // Answered stands first in the tuple, so the task is finished by the time request.Result
        // is read.
        Assert.Equal((ResultCode.ClientError, "no answer within 30 seconds"), (Answered(request).code, request.Result.error_msg));
        Assert.Equal("waited /api/slow", Told[1]);
    }

    [Fact]
    public void Without_a_network_nothing_is_sent_and_without_a_server_the_request_fails()
    {
        _is_connected = false;
        // Throws if a request gets through in spite of the missing network.
        _server.Answer = (path, _) => throw new InvalidOperationException(path);
        Assert.Equal(ResultCode.NetError, Answered(HttpComponent.PostDulmo(_server.Address + "/check")).code);
        Assert.Equal("No network connection", Get<int>().error_msg);

        _is_connected = true;
        _server.Answer = (_, _) => "page"u8.ToArray();
        // PostDulmo takes a full address and returns the body as it came, without looking for a
        // code or a length.
        Assert.Equal("page"u8, Answered(HttpComponent.PostDulmo(_server.Address + "/check")).data);
        _server.Status = 404;
        Assert.Equal(ResultCode.ClientError, Answered(HttpComponent.PostDulmo(_server.Address + "/check")).code);
        _server.Dispose();
        // A request that was tried and failed gives ClientError; NetError above meant that there
        // was no connection to try. Dispose closes the server a second time after this test.
        Assert.Equal(ResultCode.ClientError, Get<int>().code);
    }

    private static UIWaiting Tell(string what) => reason =>
    {
        Told.Add(what + reason);
        return Task.CompletedTask;
    };

    private void Answer(params byte[] reply) => _server.Answer = (_, _) => reply;

    private HttpResponse<T> Get<T>(params byte[] reply)
    {
        Answer(reply);
        return Answered(HttpComponent.Post<T>("/api/test"));
    }

    /// <summary>Lets the real server answer while next to no game time passes.</summary>
    private static T Answered<T>(Task<T> task)
    {
        while (!task.IsCompleted) Loop.Tick(0);
        // The task is complete here, so Result does not block; an exception from the request would
        // surface at this point and fail the test.
        return task.Result;
    }

    [ProtoContract]
    public sealed class Message
    {
        [ProtoMember(1)] public int number;
    }

    public sealed class TellHttpError : AEvent<HttpError>
    {
        protected override Task Run(HttpError args)
        {
            Told.Add($"{args.code} {args.error}");
            return Task.CompletedTask;
        }
    }

    [HttpErrorHandler(ResultCode.MoneyNotEnough), HttpErrorHandler(ResultCode.PaySumActEnd)]
    public sealed class OwnHandler : IHttpErrorHandler
    {
        public Task<bool> Handle(ResultCode code, string message, string url)
        {
            Told.Add("own " + message);
            // True ends the handling for MoneyNotEnough, while false for PaySumActEnd passes the
            // error on to the common handler.
            return Task.FromResult(code == ResultCode.MoneyNotEnough);
        }
    }

    /// <summary>
    /// Registered under None, this handler serves codes that have none of their own and those whose
    /// own handler returned false.
    /// </summary>
    [HttpErrorHandler(ResultCode.None)]
    public sealed class CommonHandler : IHttpErrorHandler
    {
        public Task<bool> Handle(ResultCode code, string message, string url)
        {
            Told.Add("common " + message);
            return Task.FromResult(true);
        }
    }
}
