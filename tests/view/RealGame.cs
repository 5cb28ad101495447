using Xunit;
using Zanpari.Engine;
using Zanpari.Framework;
using Zanpari.Model;

namespace Zanpari.View.Tests;

/// <summary>
/// The whole game: the real client on a fresh device, and the real server's rules on a fresh database, joined in memory. One virtual clock
/// drives both. Nothing runs before <see cref="SignIn"/> or <see cref="Start"/>.
/// </summary>
public abstract class RealGame : Screens
{
    protected const string Passport = "me";

    protected readonly TestServer Server = new();

    /// <summary>What lies between client and server: it lists the requests, and can delay, break or answer them.</summary>
    protected readonly MemoryShell Network;

    private readonly (string Folder, Func<DateTimeOffset> Date) _device = (Device.DataFolder, Time.Date);

    private TestAccount? _me;

    protected RealGame() : base(windows_only: false)
    {
        Network = new MemoryShell(Server);
        Transport.Current = Network.Transport;
        Device.DataFolder = Path.Combine(Server.Settings.DataFolder, "device");
        Device.LanguageOverride = BothLanguagesAttribute.Current;
        Device.Network = NetworkKind.Local;
        Time.Date = Server.Clock.GetUtcNow;
        Preferences.Set(LocalPlatform.Account, Passport);
        Define.IsDevelopmentBuild = false;
        Device.Browser = _ => { };
    }

    /// <summary>
    /// The player's character on the server. Unless <see cref="SignInAsNewPlayer"/> has made it, it is past all tutorials. It can be
    /// set up before the login.
    /// </summary>
    protected TestAccount Me => _me ??= MakeVeteran();

    /// <summary>Lets the day's timed gifts pop up after the login. Otherwise they count as seen, and cover nothing.</summary>
    protected bool OffersGifts { get; set; }

    /// <summary>Lets hints point at buttons. Otherwise they count as done, and cover nothing.</summary>
    protected bool ShowsHints { get; set; }

    /// <summary>The two sides of the running battle.</summary>
    protected static Player Own => PlayerCurrent.player;
    protected static Player Mirror => Room.Instance.players.Single(player => player.is_mirror);

    protected static ThingMoneyParam Gold(long count) => new(MoneyType.Gold, count);
    protected static ThingMoneyParam Coins(long count) => new(MoneyType.Coin, count);

    /// <inheritdoc cref="TestAccount.Things"/>
    protected static IEnumerable<ThingParam> Things(int count) => TestAccount.Things(count);

    /// <summary>Starts the client and takes <see cref="Me"/> through the whole login. Another call restarts the client.</summary>
    protected void SignIn()
    {
        _ = Me;
        Enter();
    }

    /// <summary>The same for a player whom the server has never seen.</summary>
    protected void SignInAsNewPlayer()
    {
        Enter();
        _me = new TestAccount(Server) { Uid = PassportComponent.Instance.uid };
    }

    /// <summary>Signs in, and closes whatever the home page greets the player with.</summary>
    protected UIHomePage GoHome()
    {
        SignIn();
        var home = Opened<UIHomePage>();
        Play(1);
        CloseWindows();
        return home;
    }

    /// <summary>
    /// Signs in again on the same device, and returns what the client had otherwise than it has now: nothing, if it was in step with the
    /// server. Begins and ends at home.
    /// </summary>
    protected List<string> CompareWithFreshLogin()
    {
        var before = Picture(Opened<UIHomePage>());
        return [.. before.Differences(Picture(GoHome()))];

        // Some parts wait for the screen that needs them.
        static AccountPicture Picture(UIHomePage home)
        {
            Finish(ShopChaoZhiCommand.CheckTimeGiftInitialize());
            if (MailComponent.Instance.HasNewMail()) Finish(MailComponent.Instance.Load());
            return new AccountPicture(home);
        }
    }

    protected void AssertLikeFreshLogin() => AssertNoFaults(CompareWithFreshLogin());

    /// <summary>Taps an entry at the side of the home page.</summary>
    protected static void TapEntry(UIHomePage home, string entry) =>
        Tap(Rows<UIMenuBtnTpl>(home).Single(button => button.ui.gameobject == Find(home, entry)), "Btn_Bg");

    /// <summary>Starts the client, or starts it again on the same device, and plays until the title is shown.</summary>
    protected UILoginPage Start()
    {
        Quit();
        Restart();
        HasRunner = true;
        new Node(nameof(ServerRunner)).Add<ServerRunner>(runner => runner.Game = this);
        var start = FirstScene.Open();
        Until(() => !start.is_busy);
        return Opened<UILoginPage>();
    }

    /// <summary>Gives the player things, and plays until the client has them.</summary>
    protected void Give(params ThingParam[] things)
    {
        Me.Give(things);
        Sync();
    }

    /// <summary>Plays until what client and server have just sent has arrived.</summary>
    protected static void Sync()
    {
        for (var frames = 0; frames < 3; frames++) Frame();
    }

    /// <summary>Plays an online battle, at sixty pictures a second: its jitter buffer lets out one frame a step.</summary>
    protected static void Run(double seconds)
    {
        for (var frames = 0; frames < seconds * 60; frames++) Frame();
    }

    protected static void RunUntil(Func<bool> condition, int seconds = 120)
    {
        for (var frames = 0; !condition(); frames++, Frame()) Assert.True(frames < 60 * seconds, "still waiting");
    }

    /// <summary>Kills the server and starts it again, and plays until the client has reconnected.</summary>
    protected void RestartServer()
    {
        Server.Restart();
        Play(1);
    }

    /// <summary>The forms that the client has sent to a path.</summary>
    protected List<Dictionary<string, string>> Sent(string path) =>
        [.. Network.Requests.Where(request => request.Path == path).Select(request => request.Form)];

    /// <summary>From now on requests to a path get no answer.</summary>
    protected void Break(string path) => Network.Answers[path] = _ => throw new HttpRequestException("Connection reset");

    /// <summary>Reads the alert of a request that the server refused, and takes its one error out of the log.</summary>
    protected string Refusal(ResultCode? code = null)
    {
        var text = Alert();
        var error = Assert.Single(Logged.Errors);
        Assert.StartsWith("[HttpComponent] Error!", error);
        if (code != null) Assert.Contains($"code={code},", error);
        Logged.Errors.Clear();
        return text;
    }

    public override void Dispose()
    {
        Quit();
        base.Dispose();
        Transport.Current = Transport.Network;
        (Device.DataFolder, Time.Date) = _device;
        Device.LanguageOverride = null;
        Server.Dispose();
    }

    private void Enter()
    {
        var page = Start();
        var login = page.InstanceId;
        if (_me != null && !OffersGifts)
            LocalPrefsWrapper.SetValue(
                $"{_me.Uid}_{LocalDataKey.DurationGiftLastPopTime}", (int)Server.Clock.GetUtcNow().ToUnixTimeSeconds());
        // The mini-game edition enters by itself.
        if (page.enter_btn.Node.Active)
        {
            LocalData.SetValue(LocalDataKey.LoginAgreement, true);
            page.ui_toggle.IsOn = true;
            Finish(page.EnterGame());
        }
        Until(() => page.InstanceId != login || page.running_task == null);
        Assert.True(page.InstanceId != login || page.success_tasks.Count == page.login_tasks.Count, string.Join('\n', Logged.Errors));
        if (!ShowsHints) TutorialSoftComponent.Instance?.done = ~0L;
        Sync();
    }

    private void Quit()
    {
        Game.Close();
        Network.Abandon();
        Stage.Clear();
        // The mini-game edition makes none, and would go on with the settings of the game before.
        LocalDataComponent.Instance = null;
    }

    private TestAccount MakeVeteran()
    {
        var first_visit = Server.SignIn(Passport, language: $"{BothLanguagesAttribute.Current}");
        first_visit.Link.Drop();
        first_visit.FinishTutorials();
        return first_visit;
    }

    /// <summary>Gives the server the time of each frame.</summary>
    private sealed class ServerRunner : Component, IUpdate
    {
        public RealGame Game = null!;
        private double _played;

        public void Update()
        {
            Game.Server.Play(Time.Real - _played);
            _played = Time.Real;
            Game.Network.Deliver();
        }
    }
}
