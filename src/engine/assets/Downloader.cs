namespace Zanpari.Engine;

public enum DownloadState { None, Processing, Succeeded, Failed }

/// <summary>Brings a set of a package's files to the device.</summary>
public sealed class Downloader
{
    internal const int Retries = 3;
    internal const double TimeOut = 30;

    private readonly Package _package;
    private readonly Queue<AssetEntry> _waiting;
    private readonly int _parallel, _retries;
    private readonly double _timeOut;
    private long _received;

    /// <param name="package">Whose files they are.</param>
    /// <param name="parallel">How many are fetched side by side.</param>
    /// <param name="retries">Further tries of a file that fails.</param>
    /// <param name="timeOut">A try ends when nothing has come for so many seconds.</param>
    /// <param name="files">The assets whose files are wanted.</param>
    internal Downloader(Package package, int parallel, int retries, double timeOut, IEnumerable<AssetEntry> files)
    {
        _package = package;
        _parallel = Math.Max(1, parallel);
        _retries = retries;
        _timeOut = timeOut;
        _waiting = new Queue<AssetEntry>(files);
        TotalCount = _waiting.Count;
        TotalBytes = _waiting.Sum(entry => entry.Size);
    }

    public int TotalCount { get; }
    public long TotalBytes { get; }
    public DownloadState State { get; private set; }

    /// <summary>The share of bytes that are there, from 0 to 1.</summary>
    public float Progress
    {
        get
        {
            if (State == DownloadState.Succeeded) return 1;
            return TotalBytes == 0 ? 0 : Math.Clamp((float)_received / TotalBytes, 0, 1);
        }
    }

    /// <summary>
    /// Fetches all files and tells every frame how far it is. Returns whether all have come; what came is kept in any case.
    /// </summary>
    public async Task<bool> Run(Action<float>? progress = null)
    {
        State = DownloadState.Processing;
        var work = Task.WhenAll(Enumerable.Range(0, Math.Min(_parallel, TotalCount)).Select(_ => Work()));
        while (!work.IsCompleted)
        {
            progress?.Invoke(Progress);
            await Wait.NextFrame();
        }
        if (State == DownloadState.Processing) State = DownloadState.Succeeded;
        progress?.Invoke(Progress);
        return State == DownloadState.Succeeded;
    }

    private async Task Work()
    {
        while (State == DownloadState.Processing && _waiting.TryDequeue(out var entry))
            if (!await Fetch(entry))
                State = DownloadState.Failed;
    }

    private async Task<bool> Fetch(AssetEntry entry)
    {
        for (var tried = 0; ; tried++)
        {
            long counted = 0;
            try
            {
                await _package.Receive(entry, fallback: tried % 2 == 1, _timeOut, bytes =>
                {
                    _received += bytes - counted;
                    counted = bytes;
                });
                _received += entry.Size - counted;
                return true;
            }
            catch (Exception error)
            {
                _received -= counted;
                Assets.Logger.Warning($"{entry.Location}: {error.Message}");
                if (tried == _retries)
                {
                    Assets.Logger.Error($"The asset '{entry.Location}' can't be downloaded: {error.Message}");
                    return false;
                }
            }
            await Wait.Seconds(1, clock: WaitClock.Real);
        }
    }
}

/// <summary>Fetches from a web address while the loop runs on.</summary>
public static class Download
{
    /// <summary>Tests put a content server of their own behind it.</summary>
    public static HttpClient Client { get; set; } =
        new(new SocketsHttpHandler { Proxy = RemoteProxy.Instance }) { Timeout = Timeout.InfiniteTimeSpan };

    /// <summary>Fails when nothing comes for <paramref name="timeOut"/> seconds; tells the bytes so far every frame.</summary>
    public static async Task<byte[]> Fetch(string url, double timeOut, Action<long>? received = null)
    {
        using var stop = new CancellationTokenSource();
        using var body = new MemoryStream();
        var transfer = Copy(url, body, stop.Token);
        var heard = Time.Real;
        var length = 0L;
        while (!transfer.IsCompleted)
        {
            await Task.WhenAny(transfer, Wait.NextFrame());
            if (body.Length != length)
            {
                heard = Time.Real;
                length = body.Length;
                received?.Invoke(length);
            }
            else if (Time.Real - heard > timeOut) stop.Cancel();
        }
        if (await transfer.OrCancelled()) throw new TimeoutException($"nothing came from {url} for {timeOut} seconds");
        return body.ToArray();
    }

    private static async Task Copy(string url, Stream into, CancellationToken token)
    {
        using var response = await Client.GetAsync(url, HttpCompletionOption.ResponseHeadersRead, token);
        response.EnsureSuccessStatusCode();
        await response.Content.CopyToAsync(into, token);
    }
}
