using System.Text.Json;
using Zanpari.Engine;
using Zanpari.Framework;

namespace Zanpari.Model;

/// <summary>
/// The results of battles that the server hasn't taken yet. They are kept on the device, so that neither a long outage nor the end of the
/// game loses them.
/// </summary>
public static class UnsentResults
{
    private const string Name = "unsent_results";

    private static readonly List<Result> Unstored = [];

    /// <summary>A refusal is final too. Any other failure may be over at the next try.</summary>
    public static bool IsTaken(ResultCode code) => code is ResultCode.Success or ResultCode.InvalidParam or ResultCode.Reject;

    /// <summary>
    /// Returns what <see cref="Drop"/> knows the result by, once it is stored. A battle ends with several reports in one frame, and they
    /// are stored in one step: a game that is killed in between would leave a battle that counts and is never paid.
    /// </summary>
    public static async Task<Guid> Keep(string path, HttpDictionary form)
    {
        var result = new Result(Guid.NewGuid(), path, form.ToForm().ToDictionary());
        Unstored.Add(result);
        await Task.Yield();
        // The first to resume stores them all.
        if (Unstored.Count > 0)
        {
            List<Result> results = [.. Load(), .. Unstored];
            Unstored.Clear();
            Store(results);
        }
        return result.id;
    }

    public static void Drop(Guid id) => Store(Load().FindAll(result => result.id != id));

    /// <summary>
    /// Sends the player's results in the order of his battles, and returns whether the server has answered. Whoever loads the account calls
    /// this first, and whoever asks for a seat: a battle that has neither seat nor result by then is called off, and brings nothing more.
    /// </summary>
    public static async Task<bool> Send()
    {
        var uid = PassportComponent.Instance.uid;
        foreach (var (id, path, fields) in Load().FindAll(result => result.form.GetValueOrDefault("uid") == uid))
        {
            using var form = HttpDictionary.Create(fields.Select(field => KeyValuePair.Create(field.Key, (object?)field.Value)));
            var code = (await HttpComponent.InBackground(() => HttpComponent.Post(path, form))).code;
            if (!code.IsAnswer()) return false;
            if (IsTaken(code)) Drop(id);
        }
        return true;
    }

    /// <summary>What can't be read is left out: nobody could send it, and the next result must still find its place.</summary>
    private static List<Result> Load()
    {
        try
        {
            var stored = JsonSerializer.Deserialize<List<Result?>>(Preferences.Get(Name, "[]"));
            return [.. (stored ?? []).OfType<Result>().Where(result => result is { path: ['/', ..], form: not null })];
        }
        catch (JsonException error)
        {
            Log.Error(error);
            return [];
        }
    }

    private static void Store(List<Result> results)
    {
        try
        {
            Preferences.Set(Name, JsonSerializer.Serialize(results));
        }
        catch (Exception error) when (error is IOException or UnauthorizedAccessException)
        {
            // A full disk doesn't keep the result from being sent now.
            Log.Error(error);
        }
    }

    private sealed record Result(Guid id, string path, Dictionary<string, string> form);
}
