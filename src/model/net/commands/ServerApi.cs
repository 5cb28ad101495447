using Zanpari.Engine;
using Zanpari.Framework;

namespace Zanpari.Model;

/// <summary>What request wrappers are made of. When a request fails, the player has already been told by the time it returns.</summary>
public static class ServerApi
{
    private static readonly int[] SecondsBetweenTries = [1, 4, 15];

    /// <summary>Posts the player's uid and these fields.</summary>
    public static async Task<HttpResponse<T>> Post<T>(string path, params (string name, object? value)[] fields)
    {
        using var form = ParamUtils.PackHttpParams().With(fields);
        return await HttpComponent.Post<T>(path, form);
    }

    /// <summary>
    /// Posts what has come of a battle. It can't be earned again, so a lost request is repeated, and if it stays without an answer,
    /// <see cref="UnsentResults"/> sends it later. The server takes each battle once. Whoever needs the reply shows that it is waited for.
    /// </summary>
    public static async Task<HttpResponse<T>> PostResult<T>(string path, HttpDictionary form)
    {
        var kept = await UnsentResults.Keep(path, form);
        var response = await HttpComponent.InBackground(() => HttpComponent.Post<T>(path, form), tells_failures: true);
        foreach (var pause in SecondsBetweenTries)
        {
            if (UnsentResults.IsTaken(response.code)) break;
            await Wait.Seconds(pause, clock: WaitClock.Real);
            // The player has heard of the first failure, and that is enough.
            response = await HttpComponent.InBackground(() => HttpComponent.Post<T>(path, form));
        }
        if (UnsentResults.IsTaken(response.code)) UnsentResults.Drop(kept);
        return response;
    }

    /// <summary>Returns the reply, or null after a failure.</summary>
    public static async Task<T?> Fetch<T>(string path, params (string name, object? value)[] fields) where T : class =>
        (await Post<T>(path, fields)).data;

    /// <summary>For endpoints that reply with a result code only.</summary>
    public static async Task<ResultCode> Send(string path, params (string name, object? value)[] fields)
    {
        using var form = ParamUtils.PackHttpParams().With(fields);
        return (await HttpComponent.Post(path, form)).code;
    }

    /// <summary>Hands the reply of a successful request to <paramref name="apply"/>.</summary>
    public static async Task<ResultCode> Then<T>(this Task<HttpResponse<T>> request, Action<T> apply)
    {
        var response = await request;
        if (response.is_success) apply(response.data);
        return response.code;
    }

    public static async Task<ResultCode> Code<T>(this Task<HttpResponse<T>> request) => (await request).code;

    public static async Task<bool> Succeeded(this Task<ResultCode> request) => await request == ResultCode.Success;

    /// <summary>Loads a list unless that has been done. After a failure the next call asks again.</summary>
    public static Task<ResultCode> Once(bool is_loaded, Func<Task<ResultCode>> load) =>
        is_loaded ? Task.FromResult(ResultCode.Success) : load();

    public static HttpDictionary With(this HttpDictionary form, params (string name, object? value)[] fields)
    {
        foreach (var (name, value) in fields) form[name] = value;
        return form;
    }
}
