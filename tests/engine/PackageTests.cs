/*
 * Checks how a package updates, downloads, repairs and loads its assets, and how pictures are
 * fetched, without a network. Publish writes a version to the Server's memory and, if asked, to a
 * folder; Open starts a package over the built-in folder and the store, so calling it again plays
 * a new start of the program. Server answers each request by file name, unless a queued Fault
 * spoils it. The constructor puts test clients and a logger into static members, and Dispose puts
 * the old ones back.
 */
using System.Net;
using System.Text;
using Xunit;
using static Zanpari.Engine.Tests.Frames;

namespace Zanpari.Engine.Tests;

public sealed class PackageTests : IDisposable, IPackageLogger
{
    private readonly string _folder = Directory.CreateTempSubdirectory().FullName;
    private readonly Server _server = new();
    private readonly List<string> _errors = [];
    /// <summary>
    /// Field initializers run before the constructor's body, so these are the values from before
    /// the test.
    /// </summary>
    private readonly (HttpClient, HttpClient, IPackageLogger) _before = (Download.Client, PublicWeb.Client, Assets.Logger);

    public PackageTests()
    {
        Loop.Start(new NoWindow());
        // With no time limit in the client, a silent request ends only when its token is
        // cancelled, so the package's own limit is tested.
        Download.Client = PublicWeb.Client = new HttpClient(_server) { Timeout = Timeout.InfiniteTimeSpan };
        Assets.Logger = this;
        Publish(Path.Combine(_folder, "built in"), "1.0", ("a", "one"), ("b", "two"));
    }

    [Fact]
    public void An_update_brings_only_what_changed_and_lasts_to_the_next_start()
    {
        var package = Open();
        Assert.Equal(0, package.CreateDownloader(["All"], 30, 3, 30).TotalCount);

        // Only b and c differ from what is built in: 3 + 5 = 8 bytes.
        Publish(null, "1.1", ("a", "one"), ("b", "new"), ("c", "three"));
        Assert.True(Finish(package.UpdateManifest("1.1", save: true, 30)));
        var downloader = package.CreateDownloader(["All"], 30, 3, 30);
        Assert.Equal((2, 8), (downloader.TotalCount, downloader.TotalBytes));
        // The new manifest is saved but its files are not there yet, so a new start keeps the old
        // version.
        Assert.Equal("1.0", Open().Manifest.Version);

        var shares = new List<float>();
        Assert.True(Finish(downloader.Run(shares.Add)));
        Assert.Equal(1, shares[^1]);
        Assert.Equal(shares.Order(), shares);

        // From here on the assets must come from the device.
        _server.Files.Clear();
        var later = Open();
        Assert.Equal("1.1", later.Manifest.Version);
        Assert.Equal(("one", "new", "three"), (Text(later, "a"), Text(later, "b"), Text(later, "c")));
        Assert.Equal("1.0", later.BuiltIn.Version);
        Assert.Empty(_errors);
    }

    [Fact]
    public void A_server_that_fails_or_falls_silent_is_asked_again()
    {
        var package = Open();
        Publish(null, "1.1", ("c", "three"));
        Assert.True(Finish(package.UpdateManifest("1.1", save: false, 30)));

        // The only file takes four requests: each fault spoils one, and the fourth brings it.
        _server.Faults = new Queue<Fault>([Fault.Silent, Fault.Error, Fault.Damaged]);
        Assert.True(Finish(package.CreateDownloader(["All"], 30, 3, 30).Run()));
        Assert.Equal("three", Text(package, "c"));

        _server.Faults = new Queue<Fault>(Enumerable.Repeat(Fault.Error, 4));
        Publish(null, "1.2", ("d", "four"));
        Assert.False(Finish(package.UpdateManifest("1.2", save: false, 30)));
        Assert.True(Finish(package.UpdateManifest("1.1", save: false, 30)), "the version in use stays");
    }

    [Theory]
    [InlineData("../1.1")]
    [InlineData("9.9")]
    public void A_version_that_cannot_be_had_changes_nothing(string version)
    {
        var package = Open();
        Assert.False(Finish(package.UpdateManifest(version, save: true, 30)));
        Assert.Equal("1.0", package.Manifest.Version);
        Assert.Equal("1.0", Open().Manifest.Version);
        Assert.Single(_errors);
    }

    [Theory]
    [InlineData("1.0.9", "1.0.10")]
    [InlineData("1.2", "1.2.0")]
    [InlineData("1.0.a", "1.0.b")]
    public void A_later_version_has_the_greater_numbers(string earlier, string later)
    {
        // Parts compare as numbers, 9 before 10; a longer version follows the shorter one that it
        // begins with, and letters go by their order. Asking both ways round shows that the order
        // is consistent.
        Assert.True(Manifest.Compare(earlier, later) < 0 && Manifest.Compare(later, earlier) > 0);
        Assert.Equal(0, Manifest.Compare(later, later));
    }

    [Fact]
    public void A_damaged_file_is_named_and_comes_again_with_the_next_load()
    {
        var package = Open();
        var entry = package.Find("a");
        // As long as the right text, so the length cannot give the damage away, only the hash.
        File.WriteAllText(Path.Combine(_folder, "built in", entry.Hash), "0ne");

        Assert.Contains(entry.Hash, Assert.Throws<AssetException>(() => package.Bytes(entry)).Message);
        // Load, unlike Bytes, can fetch the file again from the server, where Publish also put it.
        var handle = Finish(package.Load<DataFile>("a"));
        Assert.Equal("one", ((DataFile)handle.Asset!).Text);
        Assert.Contains("damaged", _errors[0]);
    }

    [Fact]
    public void All_loads_share_one_object_while_anybody_has_it()
    {
        var package = Open();
        var first = package.Load<DataFile>("a");
        Assert.True(first.IsCompleted, "what is on the device costs no frame");
        var file = first.Result.Asset;
        Assert.Same(file, package.Load<DataFile>("a").Result.Asset);

        first.Result.Release();
        // A second release of the same handle must not count, or it would take the share of the
        // second load, which still has the file.
        first.Result.Release();
        package.UnloadUnused();
        Assert.Same(file, package.Load<DataFile>("a").Result.Asset);

        Assert.False(package.Load<DataFile>("no such asset").Result.IsValid);
        Assert.Null(package.Load<Sprite>("a").Result.Asset);
    }

    [Fact]
    public void Settings_load_under_older_names_too()
    {
        Publish(Path.Combine(_folder, "built in"), "1.0", ("settings", """{ "Duration_Time": 1.5, "curve": { "Old": "Linear" } }"""));
        // The fields' defaults are 9 and OutBack, so both values must have come from the older
        // names.
        var settings = Assert.IsType<Settings>(Open().Load<Settings>("settings").Result.Asset);
        Assert.Equal((1.5f, Ease.Linear), (settings.duration, settings.curve.ease));
    }

    [Fact]
    public void A_picture_is_downloaded_once_for_all_who_wait()
    {
        using var bitmap = new SkiaSharp.SKBitmap(3, 2);
        _server.Faults = new Queue<Fault>([Fault.Error]);
        // A failed download gives null and is not remembered: the next call asks again.
        Assert.Null(Finish(Pictures.Download("http://faces/1")));
        _server.Files["1"] = bitmap.Encode(SkiaSharp.SKEncodedImageFormat.Png, 100).ToArray();

        // A second request would meet the error, so getting the same picture proves that none was
        // sent.
        _server.Faults = new Queue<Fault>([Fault.None, Fault.Error]);
        var first = Pictures.Download("http://faces/1");
        Assert.Same(Finish(first), Finish(Pictures.Download("http://faces/1")));
        Assert.Equal(3, first.Result!.Size.X);
    }

    // ---- a package and its server

    private Package Open()
    {
        var package = new Package("Test", Path.Combine(_folder, "built in"));
        package.Initialize(new PackageServices(_server), Path.Combine(_folder, "store"));
        return package;
    }

    private void Publish(string? folder, string version, params (string Location, string Text)[] assets)
    {
        // Files are named by their hash, so two assets with the same text would throw here for a
        // duplicate key.
        var files = assets.Select(asset => Encoding.UTF8.GetBytes(asset.Text)).ToDictionary(bytes => Package.Hash(bytes));
        // Zip pairs assets with files by order, which holds while nothing is removed from the
        // dictionary.
        var manifest = new Manifest(version, assets.Zip(files, (asset, file) =>
        {
            var kind = asset.Text[0] == '{' ? AssetKind.Settings : AssetKind.Data;
            return new AssetEntry(asset.Location, kind, Packing.Plain, file.Value.Length, file.Key, ["All"]);
        }));
        files[Manifest.FileName(version)] = Encoding.UTF8.GetBytes(manifest.Write());
        files["version.txt"] = Encoding.UTF8.GetBytes(version);
        foreach (var (name, bytes) in files)
        {
            _server.Files[name] = bytes;
            // Without a folder the version is only on the server and has to be downloaded.
            if (folder != null) File.WriteAllBytes(Path.Combine(Directory.CreateDirectory(folder).FullName, name), bytes);
        }
    }

    private static string Text(Package package, string location) => Encoding.UTF8.GetString(package.Bytes(package.Find(location)));

    void IPackageLogger.Warning(string message) { }
    void IPackageLogger.Error(string message) => _errors.Add(message);
    void IPackageLogger.Exception(Exception exception) => _errors.Add(exception.Message);
    void IPackageLogger.Log(string message) { }

    public void Dispose() => (Download.Client, PublicWeb.Client, Assets.Logger) = _before;

    private sealed class Settings
    {
        [OlderName("Duration_Time")] public float duration = 9;
        public Curve curve = new();
    }

    private sealed class Curve
    {
        [OlderName("Old")] public Ease ease = Ease.OutBack;
    }

    private enum Fault { None, Error, Damaged, Silent }

    private sealed class Server : HttpMessageHandler, IRemoteServices
    {
        public readonly Dictionary<string, byte[]> Files = [];
        public Queue<Fault> Faults = [];

        public string GetRemoteMainURL(string fileName) => $"http://content/{fileName}";
        public string GetRemoteFallbackURL(string fileName) => $"http://other/{fileName}";

        protected override async Task<HttpResponseMessage> SendAsync(HttpRequestMessage request, CancellationToken token)
        {
            // Each request uses up one fault; an empty queue means none.
            var fault = Faults.TryDequeue(out var next) ? next : Fault.None;
            if (fault == Fault.Silent) await Task.Delay(Timeout.Infinite, token);
            // Only the last part of the address counts, so both hosts serve the same files.
            if (fault == Fault.Error || !Files.TryGetValue(request.RequestUri!.Segments[^1], out var bytes))
                return new HttpResponseMessage(HttpStatusCode.NotFound);
            // Leaving out the first byte spoils both length and hash.
            return new HttpResponseMessage { Content = new ByteArrayContent(fault == Fault.Damaged ? bytes[1..] : bytes) };
        }
    }
}
