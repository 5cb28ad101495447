/*
 * Starts the client on a loop that the test ticks itself, with a loopback server whose answers a
 * test can set and a simulated hand that clicks. Start opens the first scene and waits for the
 * login page; Consent, Touch and Play take it from there. Await ticks in tiny steps because a
 * server's answer takes real time, while Play lets a given span of game time pass. The constructor
 * redirects the shared configuration and data folder, and Dispose restores them.
 */
using System.Text;
using Xunit;
using Zanpari.Engine;
using Zanpari.EventType;
using Zanpari.Framework;
using Zanpari.Model;
using Zanpari.Model.Tests;

namespace Zanpari.View.Tests;

/// <summary>The whole client as a player starts it, but without a window: what he touches, and what the servers answer.</summary>
public sealed class StartTests : IDisposable
{
    private readonly string _data = Device.DataFolder;
    private readonly AppConfig _config = AppConfig.app_config;
    private readonly (ServerUri App, ServerUri Cdn, ServerUri Update, Framework.Version Version) _before;
    private readonly LoopbackServer _server = new();
    private readonly NoWindow _window = new();
    private readonly Hand _hand;

    public StartTests()
    {
        // An empty folder for each test, so that no consent or download stored by another one is
        // found.
        Device.DataFolder = Directory.CreateTempSubdirectory().FullName;
        var server = new ServerUri(_server.Address);
        // Must be read before the addresses are replaced. The version is kept too, because a start
        // can raise it.
        _before = (_config.app_server, _config.cdn_server, _config.update_server, _config.version);
        _config.app_server = server;
        _config.cdn_server = server;
        _config.update_server = server;
        Loop.Start(_window);
        Log.SetLog(new TestLog());
        _hand = new Hand(_window);
        // The content folder and the UI files are static state and would carry over from the test
        // before.
        Assets.Folder = null;
        UIFiles.Clear();
    }

    public void Dispose()
    {
        Stage.Clear();
        Log.SetLog(null);
        Assets.Folder = null;
        Device.DataFolder = _data;
        (_config.app_server, _config.cdn_server, _config.update_server, _config.version) = _before;
        _server.Dispose();
        // Takes the context off the thread, so that later awaits on it aren't posted to a loop
        // that nobody ticks any more.
        SynchronizationContext.SetSynchronizationContext(null);
    }

    [Theory]
    [InlineData(true, "info,debug,warning")]
    [InlineData(false, "")]
    public void Only_the_debug_build_prints_more_than_errors(bool is_debug, string printed)
    {
        var console = Console.Out;
        var errors = Console.Error;
        var output = new StringWriter();
        // Has to be set before the task runs, since the task chooses by it what gets printed.
        Define.IsDevelopmentBuild = is_debug;
        // Removes the TestLog of the constructor, so that the printing depends on what the task
        // sets up.
        Log.SetLog(null);
        new AssemblyInitTask().Run(null!);
        // Redirected after the task has run, so that anything the task itself prints is not
        // counted.
        Console.SetOut(output);
        Console.SetError(output);
        Log.Info("info");
        Log.Debug("debug");
        Log.Warning("warning");
        // Both streams are restored before the assertion, so that a failure can't leave the
        // console redirected.
        Console.SetOut(console);
        Console.SetError(errors);
        Define.Reset();
        Game.Close();
        // Line ends become commas whatever the system uses, so three printed lines read
        // "info,debug,warning".
        Assert.Equal(printed, output.ToString().Trim().ReplaceLineEndings(","));
    }

    [Fact]
    public void Without_a_server_the_title_opens_and_the_login_goes_on_where_it_has_failed()
    {
        // From here on nobody answers, and the title has to open with the built-in content.
        _server.Dispose();
        var page = Start();
        Assert.Equal(("V1.0.0", "quorrel_outgame"), (page.version_txt.Value, _window.Speaker.Tune));
        Consent(page);
        Assert.True(!page.agreement_tips.Active && Stored(LocalDataKey.LoginAgreement));

        // Nobody gets in without his consent.
        Touch(page.ui_toggle);
        var heard = new List<string>();
        _window.Speaker.Heard = heard.Add;
        Touch(page.enter_btn);
        Play(0.5);
        Assert.Equal(LocalizeKey.privacy_tips, UIComponent.Instance.GetOne<UIAutoAlert>()!.content_text.Value);
        Assert.Equal(["event:/UI/click_btn"], heard);
        // FinishAgreement is stored when an entry passes the consent check, so it is still unset
        // after this refusal.
        Assert.False(Stored(LocalDataKey.FinishAgreement));

        // Consent switched the toggle on and the last touch switched it off, so this one gives the
        // consent again.
        Touch(page.ui_toggle);

        var done = new List<string>();
        var down = true;
        // Replaces the real steps by three that finish at once; the second fails for as long as
        // down is true.
        page.login_tasks.Clear();
        page.login_tasks.AddRange([Step("version"), Step("download", () => !down), Step("sign in")]);
        Touch(page.enter_btn);
        // The failing step ends the run, so "sign in" is not reached.
        Assert.Equal(["version (1/3)", "download (2/3)"], done);
        // After a failure the button is back and the progress is hidden, while the consent stays
        // stored.
        Assert.True(page.enter_btn.Node.Active && !page.progress_root.Active && Stored(LocalDataKey.FinishAgreement));

        down = false;
        done.Clear();
        Touch(page.enter_btn);
        // The second try begins with the step that failed. "version" isn't run again, and the
        // count goes on at 2/3.
        Assert.Equal(["download (2/3)", "sign in (3/3)"], done);
        Assert.Equal(1, page.progress_img.FillAmount);

        // Notes the progress text shown while the step runs, so the list proves both the order and
        // the display. The condition is evaluated at each run, which lets a change of down take
        // effect between two tries.
        ALoginTask Step(string name, Func<bool>? succeeds = null) => new TestTask(name, () =>
        {
            done.Add(page.progress_txt.Value!);
            return succeeds?.Invoke() ?? true;
        });
    }

    [Fact]
    public void A_start_that_fails_can_be_tried_again()
    {
        // Throws for the login page; null leaves every other asset to the usual way.
        Assets.Package.Made = static name => name == nameof(UILoginPage) ? throw new IOException("no disk") : null;
        // Start can't be used here: it waits for a login page, which this first attempt doesn't
        // bring.
        var downloader = FirstScene.Open();
        Await(() => downloader.is_busy ? null : downloader);
        Assert.True(downloader.retry.Node.Active);
        Assert.Equal(("重试", "游戏没能启动，请检查网络后重试"), (downloader.retry_label.Value, downloader.status.Value));

        // The hook is removed before the retry, which has to succeed in the same scene without a
        // restart.
        Assets.Package.Made = null;
        Touch(downloader.retry);
        var page = Await(() => downloader.is_busy ? null : UIComponent.Instance.GetOne<UILoginPage>());
        Assert.False(downloader.Node.Active);
        Consent(page);
        Touch(page.age_btn);
        Assert.True(page.age_tpl.Active);
    }

    [Fact]
    public void The_notices_of_the_title_open_and_close()
    {
        var page = Start();
        var tips = Await(() => page.agreement_tips.Active ? page.agreement_tips : null);
        Touch(Part<Button>(tips, "Privacy_btn"));
        Touch(page.agreement_close_btn);
        Assert.True(tips.Active && !page.agreement_root.Active, "the terms stand before the question about them");
        Consent(page);

        Touch(page.age_btn);
        Assert.True(page.age_tpl.Active);
        Touch(Part<Button>(page.age_tpl, "Btn_Close"));
        Assert.False(page.age_tpl.Active);

        foreach (var (link, panel, other) in new[]
            { (page.agreement_btn, page.agreement_tpl, page.privacy_tpl), (page.privacy_btn, page.privacy_tpl, page.agreement_tpl) })
        {
            Touch(link);
            // Asks for the whole hierarchy, because a panel can be active itself and still be
            // hidden by its parent.
            Assert.True(panel.ActiveInHierarchy && !other.Active);
            Touch(page.agreement_close_btn);
            Assert.False(panel.ActiveInHierarchy);
        }
    }

    [Fact]
    public void An_old_version_has_to_be_renewed()
    {
        // The first answer is no JSON, as from a hotspot's sign-in page. The prompt can appear
        // only if the client asks again and gets the second; a third question would find the queue
        // empty.
        var answers =
            new Queue<string>(["<html>Welcome to our Wi-Fi</html>", """{"need_upgrade":1,"upgrade_url":"http://zanpari.example"}"""]);
        _server.Answer = (path, form) =>
            path == "/check_force_upgrade.php" && form == "version=1.0.0&os=android" ? Encoding.UTF8.GetBytes(answers.Dequeue()) : [];
        var page = Start();
        Consent(page);
        Touch(page.enter_btn);
        Await(() => page.forceupgrade_tpl.Active ? page : null);
        Assert.Equal("http://zanpari.example", page.force_upgrade_tpl.upgrade_url);
        Touch(page.enter_btn);
        Assert.True(page.enter_btn.Node.Active, "the prompt stands before it");
    }

    [Fact]
    public void An_update_that_breaks_off_leaves_the_title_as_it_was()
    {
        // The login page gets the hash of other bytes, so the client can't use its built-in copy
        // for this version and has to fetch it.
        var entries = Assets.Package.BuiltIn.Entries.Select(static entry =>
            entry.Location == nameof(UILoginPage) ? entry with { Hash = Package.Hash("new"u8) } : entry);
        var manifest = Encoding.UTF8.GetBytes(new Manifest("1.1", entries).Write());
        // The version and the manifest arrive, but the content comes back empty and doesn't match
        // its hash.
        _server.Answer = (path, _) =>
            path.EndsWith(".php") ? """{"res_version":"1.1"}"""u8.ToArray() : path.EndsWith(".txt") ? manifest : [];
        Start();
        // The newer version is known, yet the manifest in use is still the built-in one.
        Assert.Equal(("1.1", "1.0.0"), (AppConfig.res_version, Assets.Manifest.Version));
    }

    /// <summary>
    /// Newer versions are taken and an older one is ignored. The remaining rows are texts that are
    /// no versions, a number, nulls and a page of HTML, and all leave 1.0.0 in place. The resource
    /// version becomes part of the request path, so "../1.1" must not get through.
    /// </summary>
    [Theory]
    [InlineData("""{"res_version":"1.0.10","version":"1.10.0"}""", "1.0.10", "1.10.0")]
    [InlineData("""{"res_version":"0.9.9"}""", "1.0.0", "1.0.0")]
    [InlineData("""{"res_version":"../1.1","version":"soon"}""", "1.0.0", "1.0.0")]
    [InlineData("""{"res_version":2}""", "1.0.0", "1.0.0")]
    [InlineData("""{"res_version":null,"version":null}""", "1.0.0", "1.0.0")]
    [InlineData("<html>Welcome to our Wi-Fi</html>", "1.0.0", "1.0.0")]
    public void The_newest_versions_are_taken_and_their_content_is_fetched(string answer, string res_version, string version)
    {
        var asked = new List<string>();
        var news = Encoding.UTF8.GetBytes("new");
        var entry = new AssetEntry("News", AssetKind.Data, Packing.Plain, news.Length, Package.Hash(news), ["BuildIn"]);
        var manifest = Encoding.UTF8.GetBytes(new Manifest("1.0.10", [.. Assets.Package.BuiltIn.Entries, entry]).Write());
        _server.Answer = (path, _) =>
        {
            asked.Add(path);
            return path.EndsWith(".php") ? Encoding.UTF8.GetBytes(answer) : path.EndsWith(".txt") ? manifest : news;
        };

        Start();
        Assert.Equal((res_version, version), (AppConfig.res_version, _config.version.ToString()));
        // The first request is the question for the version. After a newer one come the manifest
        // and a single file, since the other entries are built in; otherwise nothing more is
        // asked.
        Assert.Equal(
            res_version == "1.0.0" ? [] : ["/1.0.10/DefaultPackage/manifest-1.0.10.txt", "/1.0.10/DefaultPackage/" + entry.Hash],
            asked.Skip(1));
    }

    private static UILoginPage Start()
    {
        var downloader = FirstScene.Open();
        // A start that fails brings no page, so it ends in the time-out of Await.
        return Await(() => downloader.is_busy ? null : UIComponent.Instance.GetOne<UILoginPage>());
    }

    /// <summary>Lets the real servers answer while little game time passes.</summary>
    private static T Await<T>(Func<T?> find) where T : class
    {
        // Allows at most 100 seconds of game time. The condition is asked before each tick, so
        // what already holds costs no time.
        for (var frames = 0; frames < 200_000; frames++)
        {
            if (find() is { } found) return found;
            Loop.Tick(0.0005);
        }
        throw new TimeoutException();
    }

    private static void Play(double seconds)
    {
        // Rounds up to whole ticks: 0.12 plays three of them, and zero plays none.
        for (; seconds > 0; seconds -= 0.05) Loop.Tick(0.05);
    }

    private void Touch(Component control)
    {
        // Gives whatever is still opening time to settle before the click; the wait after it
        // leaves time for the effect. A touch thus costs 0.6 seconds of game time.
        Play(0.3);
        _hand.Click(control.Node);
        Play(0.3);
    }

    /// <summary>The question comes with the title, before anything else can be touched.</summary>
    private void Consent(UILoginPage page)
    {
        Assert.True(page.agreement_tips.Active);
        var tips = page.agreement_tips.Get<ReferenceBinder>()!;
        Touch(Part<Button>(tips.Node, "btn_agree"));
        Assert.True(page.ui_toggle.IsOn, "who has accepted the terms isn't asked again");
    }

    private static T Part<T>(Node tpl, string key) where T : Component => tpl.Get<ReferenceBinder>()!.GetRefComponent<T>(key)!;

    /// <summary>
    /// A missing value counts as false, just like a stored false.
    /// </summary>
    private static bool Stored(LocalDataKey key) => LocalData.GetValue(key, out bool value) && value;

    private sealed class TestTask(string name, Func<bool> run) : ALoginTask
    {
        /// <summary>
        /// The plain name serves as the key and is shown as it is, hence "version (1/3)".
        /// </summary>
        public override LocalizeKey task_display_key => name;
        /// <summary>
        /// The step is finished when the call returns, so a login made of such steps fits into one
        /// Touch.
        /// </summary>
        public override Task<bool> Run(UILoginPage page) => Task.FromResult(run());
    }
}
