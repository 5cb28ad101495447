namespace Zanpari.Server;

/// <summary>One turn on the queue: a request, a socket call or a timer. What it changes is stored together, or not at all.</summary>
public sealed class Call
{
    private List<Player>? _players;
    private List<Action>? _afterwards;

    internal Call(GameServer server) => Server = server;

    public GameServer Server { get; }
    public Database Db => Server.Database;
    public Random Random => Server.Random;

    /// <summary>The date and time. It stands still during the turn.</summary>
    public Clock Clock => field ??= Server.Area<ServerTime>().Read(Server.Time);

    /// <summary>In seconds since 1970.</summary>
    public int Now => Clock.Now;

    /// <summary>Whose request this is.</summary>
    internal Player? Caller { get; private set; }

    /// <summary>Sends a socket call's reply, which goes ahead of the turn's pushes.</summary>
    internal Action? Reply { get; set; }

    /// <summary>Any character, to be read or changed in this turn.</summary>
    public Player? Find(string uid)
    {
        if (_players?.Find(player => player.Uid == uid) is { } known) return known;
        return Characters.Load(Db, uid) is { } document ? Add(uid, document) : null;
    }

    /// <summary>The same, with a refusal if there is none.</summary>
    public Player Get(string uid) => Find(uid) ?? throw new ResultCodeException(ResultCode.UserNotExist, "server/no_player");

    /// <summary>Makes a character the caller and brings it up to the present.</summary>
    public Player Identify(string uid)
    {
        Caller = Get(uid);
        foreach (var area in Server.Areas) area.CatchUp(Caller);
        return Caller;
    }

    /// <summary>Whether the account's newest notify socket is open.</summary>
    public bool IsOnline(string uid) => Server.Area<Presence>().IsOnline(uid);

    /// <summary>The uids of all for whom <see cref="IsOnline"/> holds.</summary>
    public IEnumerable<string> Online => Server.Area<Presence>().Online;

    /// <summary>Sends a message on an account's notify socket after the commit, behind its sync, reward and level-up pushes.</summary>
    public void Push(string uid, ProcDefination code, object? message = null)
    {
        var body = Wire.Encode(message);
        AfterCommit(() => Server.Area<Presence>().Push(uid, code, body));
    }

    /// <summary>For changes in memory that must not outlast a refusal.</summary>
    public void AfterCommit(Action action) => (_afterwards ??= []).Add(action);

    /// <summary>One of the choices, each as likely as its weight says.</summary>
    public T Draw<T>(IEnumerable<T> choices, Func<T, int> weight)
    {
        var all = choices as IReadOnlyCollection<T> ?? [.. choices];
        var left = Random.NextInt64(all.Sum(choice => (long)weight(choice)));
        return all.First(choice => (left -= weight(choice)) < 0);
    }

    /// <summary>One of the choices, all equally likely.</summary>
    public T Draw<T>(IReadOnlyList<T> choices) => choices[Random.Next(choices.Count)];

    internal Player Add(string uid, Document document)
    {
        var player = new Player(this, uid, document);
        (_players ??= []).Add(player);
        return player;
    }

    internal void Save()
    {
        if (_players == null) return;
        // An area may bring another character into the turn.
        for (var i = 0; i < _players.Count; i++)
            foreach (var area in Server.Areas)
                area.BeforeSave(_players[i]);
        foreach (var player in _players) player.Save();
    }

    internal void Deliver()
    {
        Reply?.Invoke();
        if (_players != null)
            foreach (var player in _players)
                player.Deliver();
        for (var i = 0; i < _afterwards?.Count; i++)
        {
            try
            {
                _afterwards[i]();
            }
            catch (Exception error)
            {
                // The turn is stored, so its caller must hear of a success.
                Server.Settings.LogError($"after a commit: {error}");
            }
        }
    }
}
