/*
 * Exercises loading, ownership, pooling, localisation, packing, scenes and native patches against
 * a small package in a temporary folder. The constructor publishes that package and starts the
 * asset component on it; a test that publishes more through Write calls InitializeAsync again
 * before loading. The asset "far" is listed in the package but its file is deleted, so loading it
 * waits on SlowServer until the test sets Answer. That is how tests act in the middle of a load.
 * The folders and the download client are static, so Dispose puts them back.
 */
using System.Numerics;
using System.Text;
using Xunit;
using Zanpari.Engine;

namespace Zanpari.Framework.Tests;

public sealed class AssetTests : World
{
    private const string Model = """<Box><Box ref="slot" move="10 20"/><Row gap="5" hidden="true"/></Box>""";

    private const string Far = """<Box width="7"/>""";

    private readonly string _folder = Directory.CreateTempSubdirectory().FullName;
    /// <summary>
    /// Field initialisers run before the constructor's body, so this holds the values from before
    /// the test replaced them.
    /// </summary>
    private readonly (string Data, HttpClient Client) _before = (Device.DataFolder, Download.Client);
    private readonly SlowServer _server = new();
    private readonly Node _scene;

    public AssetTests()
    {
        Device.DataFolder = Path.Combine(_folder, "data");
        // The client must not give up by itself, since a test decides when the answer comes.
        Download.Client = new HttpClient(_server) { Timeout = Timeout.InfiniteTimeSpan };
        Assets.Folder = Path.Combine(_folder, "content");
        Publish(("hero", AssetKind.UI, Model), ("effect", AssetKind.UI, "<Box/>"), ("table", AssetKind.Data, "rows"),
            ("far", AssetKind.UI, Far));
        // The manifest still lists this file, so a load finds the entry, misses the content and
        // has to ask the server.
        File.Delete(Assets.FilePath("far"));

        UIFiles.Clear();
        Game.Scene.AddComponent<YooAssetComponent, YooAssetComponentConfig>(YooAssetComponentConfigEx.Default());
        YooAssetComponent.InitializeAsync("http://content").Wait();
        _scene = new Node("scene");
    }

    [Fact]
    public void An_owner_takes_what_it_loaded_along()
    {
        var owner = Game.Scene.AddChild<Probe>();
        var table = owner.LoadAsset<DataFile>("table").Result;
        var node = owner.Instantiate("effect", _scene).Result!;
        Assert.Equal("rows", table!.Text);
        // Two owners that load one path share one object, so ending the first must not be taken as
        // leave to change it for the second.
        Assert.Same(table, Game.Scene.LoadAsset<DataFile>("table").Result);

        owner.Dispose();
        Assert.True(node.Destroyed);
        // A disposed owner and an empty path both yield null, whereas an unknown path throws; the
        // exception arrives wrapped because the test reads Result instead of awaiting.
        Assert.Null(owner.LoadAsset<DataFile>("table").Result);
        Assert.Null(Game.Scene.LoadAsset<DataFile>("").Result);
        Assert.Contains(
            "no such thing", Assert.Throws<AggregateException>(() => Game.Scene.LoadAsset<DataFile>("no such thing").Result).Message);
    }

    /// <summary>
    /// Two loads wait for the same answer and one loses its owner meanwhile. That load must still
    /// complete, with null, and the single child of the scene proves that it left no node behind.
    /// </summary>
    [Fact]
    public void An_owner_that_goes_during_a_load_gets_nothing_and_leaves_nothing()
    {
        var owner = Game.Scene.AddChild<Probe>();
        var load = owner.Instantiate("far", _scene, ResGroupType.Fly);
        var kept = Game.Scene.Instantiate("far", _scene);
        owner.Dispose();
        _server.Answer.SetResult(Far);
        Finish(kept);

        Assert.Null(load.Result);
        Assert.Equal(kept.Result, Assert.Single(_scene.Children));
    }

    [Fact]
    public void A_reused_instance_is_as_its_template_made_it()
    {
        var owner = Game.Scene.AddChild<Probe>();
        var model = owner.Instantiate("hero", _scene, ResGroupType.Hero).Result!;
        var id = model.Id;
        var bar = Game.Scene.Instantiate("effect", model.Find("slot"), ResGroupType.HealthBar).Result!;
        // Three kinds of change that a pooled node could carry over to its next user: its place,
        // the activity of a child and an added component.
        model.LocalPosition = new Vector3(5, 5, 0);
        model.Find("slot")!.Active = false;
        model.Find("Row")!.Add<Image>();
        owner.Dispose();
        Assert.False(bar.Destroyed, "an instance of another owner outlives the model that it hung on");
        Assert.False(bar.ActiveInHierarchy);

        var again = Game.Scene.Instantiate("hero", _scene, ResGroupType.Hero).Result!;
        // The equal id proves that the pool gave the old node back; a fresh copy would pass the
        // checks below without testing anything.
        Assert.Equal(id, again.Id);
        Assert.Equal(Vector3.Zero, again.LocalPosition);
        Assert.True(again.Find("slot")!.ActiveInHierarchy);
        // The bar hung on this slot when the model was given back, and must have been taken off so
        // as not to return with it.
        Assert.Equal(0, again.Find("slot")!.ChildCount);
        Assert.Null(again.Find("Row")!.Get<Image>());
    }

    /// <summary>
    /// This group's cap is ten: ten requests succeed and the eleventh yields null instead of
    /// throwing. Each instance has an owner of its own, so that the test can give them back one at
    /// a time and in a known order.
    /// </summary>
    [Fact]
    public void A_group_has_no_more_instances_than_its_cap_and_keeps_the_newest()
    {
        var owners = Enumerable.Range(0, 10).Select(_ => Game.Scene.AddChild<Probe>()).ToArray();
        var nodes = owners.Select(owner => owner.Instantiate("effect", _scene, ResGroupType.AOE).Result).ToArray();
        Assert.DoesNotContain(null, nodes);
        Assert.Null(Game.Scene.Instantiate("effect", _scene, ResGroupType.AOE).Result);

        // One that something else has destroyed counts as given back too.
        nodes[0]!.Destroy();
        owners[0].Dispose();
        owners[1].Dispose();
        owners[2].Dispose();
        // The instance given back last is reused first, so node 2 comes before node 1.
        Assert.Same(nodes[2], Game.Scene.Instantiate("effect", _scene, ResGroupType.AOE).Result);
        Assert.Same(nodes[1], Game.Scene.Instantiate("effect", _scene, ResGroupType.AOE).Result);

        var pool = new LeastRecentlyUsed(2, "small", false);
        // With room for two, adding nodes 3, 4 and 5 pushes out node 3, the oldest, and destroys
        // it.
        foreach (var node in nodes[3..6]) pool.AddToLru("effect", node);
        Assert.Equal([true, false, false], nodes[3..6].Select(node => node!.Destroyed));
    }

    [Fact]
    public void An_effect_goes_after_its_steps()
    {
        var effect = Game.Scene.Instantiate("far", _scene, ResGroupType.SlotVFX, 3);
        // Five steps pass before the asset arrives, more than the three the effect may last. They
        // must not count: it is still shown after two further steps and gone after the third.
        for (var i = 0; i < 5; i++) Game.FixUpdate();
        _server.Answer.SetResult(Far);
        Finish(effect);

        Game.FixUpdate();
        Game.FixUpdate();
        Assert.True(effect.Result!.ActiveInHierarchy);
        Game.FixUpdate();
        Assert.False(effect.Result.ActiveInHierarchy);
    }

    /// <summary>
    /// Both effects wait for the same file with the same number of steps. Clearing away the one
    /// whose owner ended must not hide the other.
    /// </summary>
    [Fact]
    public void An_effect_whose_owner_ended_takes_no_other_along()
    {
        var owner = Game.Scene.AddChild<Probe>();
        var lost = owner.Instantiate("far", _scene, ResGroupType.SlotVFX, 3);
        owner.Dispose();
        var shown = Game.Scene.Instantiate("far", _scene, ResGroupType.SlotVFX, 3);
        _server.Answer.SetResult(Far);
        Finish(Task.WhenAll(lost, shown));
        Assert.Null(lost.Result);
        Assert.True(shown.Result?.ActiveInHierarchy);
    }

    [Fact]
    public void A_test_group_gets_other_assets_under_the_same_paths()
    {
        ABTestComponent.Init(ABTestType.B, new OtherPaths());
        // The path is mapped twice on its way: "first" becomes "second", which was not published,
        // and that becomes "table".
        Assert.Equal("rows", Game.Scene.LoadAsset<DataFile>("first").Result!.Text);
        // The loader event maps paths too, so "second" given to it directly reads "table"; a path
        // mapped to null, as "table" is, stays as it is.
        Assert.Equal("rows", Game.EventSystem.Invoke<AssetLoader, Task<string>>(0, new AssetLoader { hash = 1, path = "second" }).Result);
        Assert.Equal("rows"u8, Game.EventSystem.Invoke<AssetLoader, Task<byte[]>>(1, new AssetLoader { hash = 1, path = "table" }).Result);
        ABTestComponent.Init(ABTestType.Origin);
    }

    [Fact]
    public void An_asset_that_comes_too_late_for_its_language_is_not_shown()
    {
        Game.Scene.AddComponent<LocalizeComponent, LocalizeComponentConfig>(new LocalizeComponentConfig(
            SystemLanguage.English, SystemLanguage.English, (_, _) => Task.FromResult<ALocalizeCategory>(new ChineseTexts()), _ =>
                new EnglishTexts()));
        var text = _scene.Add<Text>();
        var label = new Node("label", _scene).Add<Text>();
        _scene.Add<ShownFile>(target => (target._key, target._target) = ("logo", text));
        label.Node.Add<LocalizeTarget_Label>(target => (target._key, target._target) = ("hit", label));
        // The label has its text at once, while the file target has nothing to show yet.
        Assert.Equal(("", "Hit!"), (text.Value, label.Value));

        LocalizeComponent.Instance.SwitchLanguage(SystemLanguage.ChineseSimplified).Wait();
        Assert.Equal(("rows", "命中"), (text.Value, label.Value));
        // Joining the load of "far" gives the test a task to finish, so the answer has surely
        // arrived when the text is checked again.
        var late = Game.Scene.LoadAsset<DataFile>("far");
        _server.Answer.SetResult(Far);
        Finish(late);
        Assert.Equal("rows", text.Value);

        _scene.Destroy();
        Assert.Equal("", text.Value);
        Assert.Empty(Logged.Errors);
    }

    /// <summary>
    /// The test packs the rows itself: `lead` zero bytes go in front and each byte is XORed with
    /// `key`, where a key of 0 changes nothing. Reading must skip the 32 bytes of Offset and undo
    /// the XOR of Stream.
    /// </summary>
    [Theory]
    [InlineData(Packing.Plain, 0, 0)]
    [InlineData(Packing.Offset, 32, 0)]
    [InlineData(Packing.Stream, 0, BundleStream.KEY)]
    public void Every_way_of_packing_reads_back_the_same(Packing packing, int lead, byte key)
    {
        // The numbers 0 to 999 in a row make 10 + 180 + 2700 = 2890 bytes, whose changing digits
        // would show a shift in position.
        var rows = Encoding.UTF8.GetBytes(string.Concat(Enumerable.Range(0, 1000)));
        Write("packed", AssetKind.Data, packing, [.. new byte[lead], .. rows.Select(b => (byte)(b ^ key))]);
        YooAssetComponent.InitializeAsync("http://content").Wait();
        Assert.Equal(rows, Game.Scene.LoadAsset<DataFile>("packed").Result!.Bytes);
    }

    [Fact]
    public void A_scene_replaces_the_others_or_stands_beside_them()
    {
        var scenes = Game.Scene.AddComponent<SceneLoadComponent>();
        var first = scenes.Load("effect", SceneMode.Additive).Result;
        var second = scenes.Load("hero", SceneMode.Additive).Result;
        // The scene loaded last is handed back as it is, even for a single load, and the one
        // beside it stays.
        Assert.Same(second, scenes.Load("hero", SceneMode.Single).Result);
        Assert.Equal((false, false), (first.Destroyed, second.Destroyed));

        // A load that fails must leave the current scene in place.
        Assert.Throws<AggregateException>(() => scenes.Load("no such scene", SceneMode.Single).Result);
        Assert.Equal("hero", scenes.current_scene);
        // An "effect" is open already but is not the current scene, so a new one is loaded and
        // both older ones go.
        var third = scenes.Load("effect", SceneMode.Single).Result;
        Assert.Equal((true, true, false), (first.Destroyed, second.Destroyed, third.Destroyed));
        scenes.Unload("effect");
        Assert.True(third.Destroyed);
        Assert.NotSame(third, scenes.Load("effect", SceneMode.Single).Result);
    }

    [Fact]
    public void Native_code_is_replaced_only_by_a_checked_newer_one()
    {
        var device = new OldDevice();
        HotfixComponent._ADAPTOR = new AndroidAdaptor(device);
        Write("arm64-v8a.zip", AssetKind.Raw, Packing.Plain, "code"u8.ToArray());
        // The key `miner` is the spelling that the version is read by; with these numbers it comes
        // out as 1.2.4.
        Write("Android_H_Version", AssetKind.Data, Packing.Plain, """{ "major": 1, "miner": 2, "patch": 4 }"""u8.ToArray());
        YooAssetComponent.InitializeAsync("http://content").Wait();

        // The device reports 1.2.3 itself, so the same version leaves nothing to do.
        Assert.Equal(HotfixState.AppIsFixed, Check(new Version(1, 2, 3)));
        // With no version passed in, the published one counts: 1.2.4 is newer than 1.2.3, so the
        // archive goes to the device.
        Assert.Equal(HotfixState.PatchSuccess, Check(null));
        Assert.Equal(("1.2.4", "code"), (device.Version, File.ReadAllText(device.Archive!)));
        Assert.Equal("code", File.ReadAllText(Path.Combine(Device.DataFolder, "arm64-v8a.zip")));
        // The archive is as good as before, but the device turns it down, which is a different
        // result from a failed download.
        device.Refuses = true;
        Assert.Equal(HotfixState.PatchFailed, Check(new Version(1, 2, 4)));

        // Now neither the archive on disk nor the server's answer matches the hash in the
        // manifest, so the check ends before the device is asked.
        File.WriteAllText(device.Archive!, "evil");
        YooAssetComponent.InitializeAsync("http://content").Wait();
        _server.Answer.SetResult("evil");
        Assert.Equal(HotfixState.RawFileDownloadFailed, Check(new Version(1, 2, 4)));
        HotfixComponent._ADAPTOR = null;

        // Turns frames until the check is done; blocking on Result straight away would keep the
        // frames it may be waiting for from running.
        static HotfixState Check(Version? newest)
        {
            var check = HotfixComponent.CheckAndUpdate(null, 0, null, null, newest);
            while (!check.IsCompleted) Frame(0.1);
            return check.Result;
        }
    }

    // ---- content of these tests

    private readonly Dictionary<string, AssetEntry> _entries = [];

    private void Publish(params (string Location, AssetKind Kind, string Text)[] assets)
    {
        Directory.CreateDirectory(Assets.Folder);
        foreach (var (location, kind, text) in assets) Write(location, kind, Packing.Plain, Encoding.UTF8.GetBytes(text));
    }

    /// <summary>
    /// Stores the bytes under their hash and then writes the list of built-in files, the manifest
    /// and the version anew from all entries so far. Publishing a location again replaces its
    /// entry. The size and hash are those of the packed bytes, not of the content that a reader
    /// gets.
    /// </summary>
    private void Write(string location, AssetKind kind, Packing packing, byte[] bytes)
    {
        var hash = Package.Hash(bytes);
        _entries[location] = new AssetEntry(location, kind, packing, bytes.Length, hash, ["All", location]);
        File.WriteAllBytes(Path.Combine(Assets.Folder, hash), bytes);
        var list = $$"""{ "BuildinFiles": ["{{string.Join("\", \"", _entries.Values.Select(entry => entry.Hash))}}"] }""";
        var listHash = Package.Hash(Encoding.UTF8.GetBytes(list));
        File.WriteAllText(Path.Combine(Assets.Folder, listHash), list);
        // The list is an asset itself, found through the manifest, so it needs an entry with its
        // own hash. Its length in characters serves as the size, which holds while the list is
        // plain ASCII.
        var built = new AssetEntry("BuildinFileManifest", AssetKind.Settings, Packing.Plain, list.Length, listHash, []);
        File.WriteAllText(Path.Combine(Assets.Folder, Manifest.FileName("1")), new Manifest("1", _entries.Values.Append(built)).Write());
        File.WriteAllText(Path.Combine(Assets.Folder, "version.txt"), "1");
        // Assigning the folder to itself matters for its setter alone, which runs again now that
        // the files have changed.
        Assets.Folder = Assets.Folder;
    }

    public override void Dispose()
    {
        // The world ends first, while the folder and the client that its parts were started with
        // are still set.
        base.Dispose();
        Assets.Folder = null;
        (Device.DataFolder, Download.Client) = _before;
    }

    private sealed class ShownFile : ALocalizeAssetTarget<Text, DataFile>
    {
        /// <summary>
        /// A null asset sets a null text, so content shown earlier does not stay.
        /// </summary>
        protected override void Show(DataFile? asset) => _target.Value = asset?.Text;
    }

    private sealed class OtherPaths : AABCategory
    {
        public string? GetPath(string key) => key switch { "first" => "second", "second" => "table", _ => null };
    }

    /// <summary>
    /// Stands for a device at 1.2.3 that records what it is told to install and accepts it unless
    /// Refuses is set.
    /// </summary>
    private sealed class OldDevice : INativePatchBridge
    {
        public string? Version, Archive;
        public bool Refuses;

        public string getArchAbi() => "arm64-v8a";
        public string getVersion() => "1.2.3";
        public void Dispose() { }

        public bool doPatch(string version, string patch_zip, string? patch_dir)
        {
            Version = version;
            Archive = patch_zip;
            return !Refuses;
        }
    }

    private sealed class SlowServer : HttpMessageHandler
    {
        /// <summary>
        /// One answer serves all requests: those made before it wait, and those made after it get
        /// it at once.
        /// </summary>
        public readonly TaskCompletionSource<string> Answer = new();

        protected override async Task<HttpResponseMessage> SendAsync(HttpRequestMessage request, CancellationToken token) =>
            new() { Content = new StringContent(await Answer.Task) };
    }
}
