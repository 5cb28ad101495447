using System.Reflection;
using Zanpari.Engine;
using Zanpari.EventType;
using Zanpari.Framework;

namespace Zanpari.Model;

/// <summary>Whether the network can be used; the player may have been asked to bring it back.</summary>
public delegate Task<bool> NetworkConnected();

/// <param name="network_connected">Asked before every request.</param>
/// <param name="enable_log">Every request leaves a line in the log, without its fields.</param>
/// <param name="timeout">How long a request may take.</param>
/// <param name="waiting_time">After this long the player sees that something is under way.</param>
/// <param name="encrypt_key_factory">The key for servers that want their fields encrypted. So far none does.</param>
public sealed record HttpComponentConfig(
    NetworkConnected? network_connected, bool enable_log, TimeSpan timeout, TimeSpan waiting_time,
    Func<string>? encrypt_key_factory = null);

/// <summary>What came of a request: a result code, and a text where it failed.</summary>
public readonly record struct HttpResponse(ResultCode code, string error_msg)
{
    public bool is_success => code == ResultCode.Success;
}

/// <summary>The same with what the server sent; a failed request has nothing.</summary>
public readonly record struct HttpResponse<T>(T data, ResultCode code, string error_msg)
{
    public bool is_success => code == ResultCode.Success;
}

/// <summary>Tells the player of a failed request. One object serves all requests.</summary>
[FoundBy(typeof(HttpErrorHandlerAttribute))]
public interface IHttpErrorHandler
{
    /// <summary>Answers false to leave the failure to the handler of <see cref="ResultCode.None"/>.</summary>
    Task<bool> Handle(ResultCode code, string message, string url);
}

/// <summary>The code whose failures the class handles; one attribute a code.</summary>
public sealed class HttpErrorHandlerAttribute(ResultCode code) : BaseAttribute
{
    public readonly ResultCode code = code;
}

/// <summary>The way to the game server. A failed request is an answer too: no operation throws because of the network.</summary>
public sealed class HttpComponent : Entity
{
    private const string NoConnection = "No network connection";

    private static readonly AsyncLocal<Notice> Noticed = new();

    private readonly Dictionary<ResultCode, IHttpErrorHandler> _handlers = [];
    private HttpComponentConfig _config;

    public static HttpComponent Instance { get; private set; }

    /// <summary>How much the player notices of a request.</summary>
    private enum Notice { WaitAndFailure, Failure, Nothing }

    /// <summary>The caller runs in <see cref="InBackground"/>, and nobody is told of failures.</summary>
    public static bool is_in_background => Noticed.Value == Notice.Nothing;

    /// <summary>How many requests to the game server have gone without an answer. A refusal is an answer.</summary>
    public int unanswered { get; private set; }

    /// <summary>Runs what the player doesn't wait for: its requests never cover the screen.</summary>
    /// <param name="tells_failures">For what he has done himself.</param>
    public static async Task<T> InBackground<T>(Func<Task<T>> work, bool tells_failures = false)
    {
        // What is set here ends with this method: the caller's own requests are as before.
        Noticed.Value = tells_failures ? Notice.Failure : Notice.Nothing;
        return await work();
    }

    /// <inheritdoc cref="InBackground{T}"/>
    public static Task InBackground(Func<Task> work) => InBackground(async () =>
    {
        await work();
        return true;
    });

    /// <summary>For requests whose answer is only whether they have succeeded.</summary>
    public static async Task<HttpResponse> Post(string url, HttpDictionary? post_data = null, bool execute_error_handler = true)
    {
        var response = await Instance.Call(url, post_data, execute_error_handler, static (ref reply) => true);
        return new HttpResponse(response.code, response.error_msg);
    }

    /// <summary>Posts a form to a path of the game server and answers with a message, a number, a text or a yes or no.</summary>
    public static Task<HttpResponse<T>> Post<T>(string url, HttpDictionary? post_data = null, bool execute_error_handler = true) =>
        Instance.Call(url, post_data, execute_error_handler, static (ref reply) => reply.ReadPayload<T>());

    /// <summary>Posts a form to any address and answers with the bytes that come back. The player isn't told of a failure.</summary>
    public static Task<HttpResponse<byte[]>> PostDulmo(string url, HttpDictionary? post_data = null) =>
        Instance.Send(url, url, post_data);

    internal void Awake(HttpComponentConfig config)
    {
        Instance = this;
        _config = config;
        foreach (var type in EventSystem.Instance.GetTypes(typeof(HttpErrorHandlerAttribute)))
        {
            var handler = (IHttpErrorHandler)Activator.CreateInstance(type)!;
            foreach (var attribute in type.GetCustomAttributes<HttpErrorHandlerAttribute>())
                _handlers.Add(attribute.code, handler);
        }
    }

    private delegate T PayloadReader<out T>(ref HttpReply reply);

    private async Task<HttpResponse<T>> Call<T>(
        string url, HttpDictionary? post_data, bool execute_error_handler, PayloadReader<T> read)
    {
        var start = Time.Real;
        var uri = AppConfig.app_server_url + url;
        if (_config.enable_log) Log.Debug("[http] send request, url=" + uri);
        var sent = await Send(uri, url, post_data);
        var response = sent.is_success ? Read(url, sent.data, read) : new HttpResponse<T>(default!, sent.code, sent.error_msg);
        if (!response.code.IsAnswer()) unanswered++;
        if (!response.is_success)
            await _HandleResultCodeFail(response.code, response.error_msg, url, execute_error_handler, (int)((Time.Real - start) * 1000));
        return response;
    }

    /// <param name="reason">Under which the waiting screen counts the request.</param>
    private async Task<HttpResponse<byte[]>> Send(string uri, string reason, HttpDictionary? post_data)
    {
        if (!is_in_background && _config.network_connected is { } network_connected && !await network_connected())
            return new HttpResponse<byte[]>([], ResultCode.NetError, NoConnection);

        var is_waiting = false;
        using var form = new FormUrlEncodedContent(post_data?.ToForm() ?? []);
        using var time_out = new CancellationTokenSource(_config.timeout, Time.Provider);
        using var done = new CancellationTokenSource();
        try
        {
            var transfer = Transfer(uri, form, time_out.Token);
            if (!is_in_background) await Task.WhenAny(transfer, Wait.Seconds(_config.waiting_time.TotalSeconds, done.Token));
            if (!is_in_background && !transfer.IsCompleted)
            {
                is_waiting = Noticed.Value == Notice.WaitAndFailure;
                Log.ErrorNoTrace("[http] slow request, url={0}", uri);
                if (is_waiting) UIUtils.Waiting(reason).ForgetLog();
            }
            return new HttpResponse<byte[]>(await transfer, ResultCode.Success, "");
        }
        catch (Exception e)
        {
            var message = time_out.IsCancellationRequested ? $"no answer within {_config.timeout.TotalSeconds} seconds" : e.Message;
            Log.ErrorNoTrace("[http] url={0}\n err={1}", uri, message);
            return new HttpResponse<byte[]>([], ResultCode.ClientError, message);
        }
        finally
        {
            done.Cancel();
            if (is_waiting) UIUtils.WaitingClose(reason);
        }
    }

    private static async Task<byte[]> Transfer(string uri, HttpContent form, CancellationToken token)
    {
        using var answer = await Transport.Current.Http.PostAsync(uri, form, token);
        answer.EnsureSuccessStatusCode();
        return await answer.Content.ReadAsByteArrayAsync(token);
    }

    private static HttpResponse<T> Read<T>(string url, byte[] body, PayloadReader<T> read)
    {
        try
        {
            if (HttpReply.IsWebPage(body))
                throw new InvalidDataException("a web page has come instead of an answer");
            var reply = new HttpReply(body);
            var code = reply.ReadCode();
            return code == ResultCode.Success
                ? new HttpResponse<T>(read(ref reply), code, "")
                : new HttpResponse<T>(default!, code, reply.ReadText());
        }
        catch (Exception e)
        {
            Log.ErrorNoTrace("[http] url={0}\n err={1}", url, e.Message);
            return new HttpResponse<T>(default!, ResultCode.NetError, NoConnection);
        }
    }

    private async Task _HandleResultCodeFail(ResultCode code, string message, string url, bool execute_error_handler, int cost_time)
    {
        EventSystem.Instance.PublishSync(new HttpError(cost_time, url, message, code.ToString(), url));
        if (!execute_error_handler || is_in_background)
        {
            Log.ErrorNoTrace("[HttpComponent] Error! url={0}, msg={1}", url, message);
            return;
        }
        if (_handlers.TryGetValue(code, out var own) && await own.Handle(code, message, url)) return;
        if (_handlers.TryGetValue(ResultCode.None, out var common)) await common.Handle(code, message, url);
    }
}

public sealed class HttpComponentAwakeSystem : AwakeSystem<HttpComponent, HttpComponentConfig>
{
    protected override void Awake(HttpComponent self, HttpComponentConfig config) => self.Awake(config);
}
