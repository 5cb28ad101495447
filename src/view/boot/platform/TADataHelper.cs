using Zanpari.Engine;
using Zanpari.Framework;

namespace Zanpari.View;

/// <summary>An event, or a change of the user's properties, as the analytics SDK would send it.</summary>
public sealed record TARecord(string name, string? account_id, Dictionary<string, object?>? properties);

/// <summary>Takes the place of the analytics SDK. It sends nothing anywhere: the latest records stay in memory.</summary>
public static class TADataHelper
{
    /// <summary>The name of the records that set user properties.</summary>
    public const string UserSet = "user_set";

    private const string DistinctId = "AnalyticsDistinctId";
    private const int Kept = 100;

    private static readonly Queue<TARecord> _records = [];
    private static string? _account_id;

    public static IReadOnlyCollection<TARecord> records => _records;

    /// <summary>Begins a session, without an account.</summary>
    public static void Init()
    {
        Log.Debug("[TADataHelper] Init");
        _records.Clear();
        _account_id = null;
    }

    /// <summary>The id under which this device is counted.</summary>
    public static string GetDistinctId()
    {
        if (!Preferences.Has(DistinctId)) Preferences.Set(DistinctId, Guid.NewGuid().ToString());
        return Preferences.Get(DistinctId, "");
    }

    public static void Login(string uid)
    {
        Log.Debug("[TADataHelper] Login " + uid);
        _account_id = uid;
    }

    public static void SendTAEvent(string event_name, Dictionary<string, object?>? event_data)
    {
        if (_records.Count == Kept) _records.Dequeue();
        _records.Enqueue(new TARecord(event_name, _account_id, event_data));
    }

    public static void SendUserSetEvent(Dictionary<string, object?> event_data) => SendTAEvent(UserSet, event_data);

    // What else the SDK offers. The service would merge events by their id, and apply the changes to the user's properties.
    public static void SendFirstEvent(string name, Dictionary<string, object?> data) =>
        SendWithId(name, data, "first_id", GetDistinctId());
    public static void SendUpdatableEvent(string name, Dictionary<string, object?> data, string id) =>
        SendWithId(name, data, "update_id", id);
    public static void SendOverwritableEvent(string name, Dictionary<string, object?> data, string id) =>
        SendWithId(name, data, "overwrite_id", id);
    public static void SendUserSetOnceEvent(Dictionary<string, object?> data) => SendTAEvent("user_set_once", data);
    public static void SendUserAddEvent(Dictionary<string, object?> data) => SendTAEvent("user_add", data);
    public static void SendUserUnsetEvent(params string[] names) =>
        SendTAEvent("user_unset", names.ToDictionary(name => name, object? (_) => null));

    private static void SendWithId(string name, Dictionary<string, object?> data, string key, string id) =>
        SendTAEvent(name, new(data) { [key] = id });
}
