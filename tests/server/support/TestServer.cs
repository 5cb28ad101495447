using Xunit;
using Zanpari.Engine;
using Zanpari.Model;
using Zanpari.Server;
using Player = Zanpari.Server.Player;

namespace Zanpari.Tests;

/// <summary>
/// The real rules on a fresh database, with a test's clock and a seeded random source. A failure of a rule fails the test.
/// </summary>
public sealed class TestServer : IDisposable
{
    private readonly Random _random = new(1);
    private GameServer? _game;

    static TestServer() => ConfigLoader.LoadAll(Assets.Package.BuiltInBytes);

    public TestServer()
    {
        Settings = new ServerSettings { DataFolder = Directory.CreateTempSubdirectory().FullName, Dev = true, LogError = Errors.Add };
        Start();
    }

    public ServerSettings Settings { get; }
    public TestClock Clock { get; } = new();

    /// <summary>A test that expects some takes them out.</summary>
    public List<string> Errors { get; } = [];

    public GameServer Game => _game ?? throw new InvalidOperationException("The server is stopped.");
    public bool IsRunning => _game != null;

    /// <summary>The server's time in seconds since 1970.</summary>
    public int Now => Game.Run(call => call.Now);

    /// <summary>Its sockets are gone.</summary>
    public event Action? Stopped;

    /// <summary>A scripted player, logged in and online. The same passport finds the same account.</summary>
    public ScriptedPlayer SignIn(string passport, int entry_id = 1, string invite_uid = "", string language = "") =>
        new(this, passport, entry_id, invite_uid, language);

    /// <summary>Changes a character as a request of its own would, with all pushes.</summary>
    public void Edit(string uid, Action<Player> change) => Game.Run(call => change(call.Identify(uid)));

    public T Read<T>(string uid, Func<Player, T> read) => Game.Run(call => read(call.Get(uid)));

    /// <summary>Lets time pass, with its timers and heartbeats.</summary>
    public void Play(double seconds) => Clock.Play(TimeSpan.FromSeconds(seconds));

    /// <summary>Moves the date on at once, for the client too.</summary>
    public void Skip(int days = 0, int hours = 0, int minutes = 0, int seconds = 0) =>
        Clock.Skip(new TimeSpan(days, hours, minutes, seconds));

    /// <summary>Skips to the first minute of the next game day.</summary>
    public void SkipToNextDay() => Skip(seconds: Game.Run(call => call.Clock.Tomorrow - call.Now) + 1);

    public void Start() => _game ??= new GameServer(Settings, Clock, _random);

    /// <summary>Without a word to anybody. Only the database stays.</summary>
    public void Stop()
    {
        _game?.Dispose();
        _game = null;
        Stopped?.Invoke();
    }

    public void Restart()
    {
        Stop();
        Start();
    }

    public void Dispose()
    {
        _game?.Dispose();
        Directory.Delete(Settings.DataFolder, recursive: true);
        if (Errors.Count > 0) Assert.Fail($"The server has failed: {string.Join('\n', Errors)}");
    }
}
