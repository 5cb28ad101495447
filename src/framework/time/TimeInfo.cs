using Zanpari.Engine;

namespace Zanpari.Framework;

/// <summary>
/// The client clock: milliseconds from 1970-01-01 to the device's local date and time. The server clock runs beside it,
/// shifted by the offset that the login learns.
/// </summary>
public sealed class TimeInfo : IDisposable
{
    private static TimeInfo? _instance;

    /// <summary>The client time of the current frame.</summary>
    public long FrameTime;

    public TimeInfo() => Update();

    public static TimeInfo Instance => _instance ??= new TimeInfo();

    /// <summary>Where the framework's clocks read the time.</summary>
    public static TimeProvider Clock { get; set; } = Time.Provider;

    /// <summary>The device's time zone in hours.</summary>
    public int time_zone { get; set; }

    public long server_minus_client_time { get; set; }

    public long client_now => (Clock.GetLocalNow().DateTime.Ticks - DateTime.UnixEpoch.Ticks) / TimeSpan.TicksPerMillisecond;

    public long server_now => client_now + server_minus_client_time;

    /// <summary>Milliseconds that only ever run forward, whatever happens to the device's date. Durations are measured with it.</summary>
    public long steady_now => (long)Clock.GetElapsedTime(0).TotalMilliseconds;

    public void Update() => FrameTime = client_now;

    public void Dispose() => _instance = null;
}
