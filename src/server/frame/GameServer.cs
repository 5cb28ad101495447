using System.IO.Enumeration;
using System.Reflection;
using Microsoft.Data.Sqlite;

namespace Zanpari.Server;

/// <summary>The game's rules behind one queue. A shell hands it forms and socket messages, from any thread, and gets bytes back.</summary>
public sealed class GameServer : IDisposable
{
    private readonly Lock _queue = new();
    private readonly Dictionary<Type, Area> _areas;
    private readonly HashSet<Alarm> _alarms = [];
    private bool _stopped;

    /// <exception cref="StorageException">The database can't be used.</exception>
    public GameServer(ServerSettings settings, TimeProvider time, Random random)
    {
        Settings = settings;
        Time = time;
        Random = random;
        Areas = [.. Catalog.Create<Area>().OrderBy(area => area.Order)];
        _areas = Areas.ToDictionary(area => area.GetType());
        Database = new Database(settings.DatabaseFile, Areas.Select(area => area.Schema));
        Run(call => Array.ForEach(Areas, area => area.OnStart(call)));
        Every(TimeSpan.FromMinutes(1), _ =>
        {
            // A slow disk would hold up the battle's frames.
            if (!Area<Arena>().HasBattles) Database.Merge();
        });
    }

    public ServerSettings Settings { get; }

    /// <summary>For durations. Dates come from <see cref="Call.Clock"/>, which developers can move.</summary>
    public TimeProvider Time { get; }

    /// <summary>Where the sockets are reached: a link's own path follows it.</summary>
    public string SocketAddress => $"ws://127.0.0.1:{Settings.Port}";

    internal Random Random { get; }
    internal Database Database { get; }
    internal Area[] Areas { get; }

    public T Area<T>() where T : Area => (T)_areas[typeof(T)];

    /// <summary>Answers a request. Whatever it holds, the answer is well formed.</summary>
    public byte[] Answer(string path, IReadOnlyDictionary<string, string> form)
    {
        try
        {
            // No refusal: a client gives up what is refused, but keeps a battle's result for a server that knows where it goes.
            var endpoint = Handler.Endpoints.GetValueOrDefault(path) ?? throw new ResultCodeException("server/unknown_path");
            // The client is only told that something is wrong.
            foreach (var field in endpoint.Missing(form))
                Settings.LogError($"{path}: the form has no '{field}', only {string.Join(", ", form.Keys)}");
            return Run(call =>
            {
                if (endpoint.NeedsPlayer) call.Identify(form.GetValueOrDefault("uid") ?? "");
                var result = endpoint.Invoke(call, (name, _) => form.GetValueOrDefault(name));
                return Wire.Success(result);
            });
        }
        catch (Exception error)
        {
            var refusal = ToRefusal(error, path);
            return Wire.Refusal(refusal.code, refusal.Message);
        }
    }

    /// <summary>
    /// Takes a turn on the queue, as one transaction. If the work throws, nothing is stored and nothing is sent. Rules already have their
    /// turn and never call this.
    /// </summary>
    public T Run<T>(Func<Call, T> work)
    {
        if (_queue.IsHeldByCurrentThread) throw new InvalidOperationException("A turn can't start inside another.");
        lock (_queue)
        {
            if (_stopped) throw new ResultCodeException(ResultCode.ServerStop, "server/stopped");
            var call = new Call(this);
            T result;
            try
            {
                result = work(call);
                call.Save();
                Database.Commit();
            }
            catch
            {
                Database.Rollback();
                throw;
            }
            call.Deliver();
            return result;
        }
    }

    /// <inheritdoc cref="Run{T}"/>
    public void Run(Action<Call> work) => Run(call =>
    {
        work(call);
        return true;
    });

    /// <summary>Does something once, in a turn of its own, unless the result is disposed before.</summary>
    public IDisposable After(TimeSpan delay, Action<Call> work) => new Alarm(this, delay, Timeout.InfiniteTimeSpan, work);

    /// <summary>
    /// Does something again and again until the result is disposed. Ticks may come late: measure with <see cref="Time"/>.
    /// </summary>
    public IDisposable Every(TimeSpan period, Action<Call> work) => new Alarm(this, period, period, work);

    public static bool HasSocket(string path) => Catalog.FindSocket(path) != null;

    /// <summary>The server's end of a new socket at a path for which <see cref="HasSocket"/> holds.</summary>
    public Link Accept(string path, ILinkTransport transport) => Run(_ =>
    {
        var link = (Link)Activator.CreateInstance(Catalog.FindSocket(path)!)!;
        link.Open(this, path, transport);
        return link;
    });

    public void Dispose()
    {
        lock (_queue)
        {
            if (_stopped) return;
            _stopped = true;
            foreach (var alarm in _alarms.ToArray()) alarm.Dispose();
            Database.Dispose();
        }
    }

    /// <summary>Takes a turn for work that has no caller to tell of a failure.</summary>
    internal void RunAndLog(string what, Action<Call> work)
    {
        try
        {
            Run(work);
        }
        catch (Exception error)
        {
            ToRefusal(error, what);
        }
    }

    /// <summary>What the caller is told of an exception. One that no rule meant goes to the log.</summary>
    internal ResultCodeException ToRefusal(Exception error, string what)
    {
        if (error is ResultCodeException refusal) return refusal;
        if (error is OverflowException) return Refuse.Invalid();
        Settings.LogError($"{what}: {error}");
        var code = error is SqliteException or StorageException ? ResultCode.DbError : ResultCode.ServerError;
        return new ResultCodeException(code,
            Database.IsDiskFault(error) ? "server/disk" : Database.IsDamage(error) ? "server/damaged" : "server/failed");
    }

    private sealed class Alarm : IDisposable
    {
        private readonly GameServer _server;
        private readonly ITimer _timer;

        public Alarm(GameServer server, TimeSpan delay, TimeSpan period, Action<Call> work)
        {
            _server = server;
            var once = period == Timeout.InfiniteTimeSpan;
            Action<Call> ring = call =>
            {
                // It may have been cancelled while it waited for its turn.
                if (!server._alarms.Contains(this)) return;
                if (once) Dispose();
                work(call);
            };
            lock (server._queue)
            {
                server._alarms.Add(this);
                _timer = server.Time.CreateTimer(_ => server.RunAndLog("timer", ring), null, delay, period);
            }
        }

        public void Dispose()
        {
            lock (_server._queue) _server._alarms.Remove(this);
            _timer.Dispose();
        }
    }
}

/// <summary>Finds what the areas bring along, so that no file has to list it.</summary>
internal static class Catalog
{
    private static readonly Type[] Types = [.. typeof(Catalog).Assembly.GetTypes().OrderBy(type => type.FullName, StringComparer.Ordinal)];

    private static readonly (Type Type, SocketAttribute Mark)[] Sockets = [.. Marked<SocketAttribute>()];

    public static Type? FindSocket(string path) =>
        Array.Find(Sockets, socket => FileSystemName.MatchesSimpleExpression(socket.Mark.Path, path, ignoreCase: false)).Type;

    public static IEnumerable<T> Create<T>() =>
        Types.Where(type => !type.IsAbstract && type.IsSubclassOf(typeof(T))).Select(type => (T)Activator.CreateInstance(type)!);

    public static IEnumerable<(Type Type, T Mark)> Marked<T>() where T : Attribute =>
        from type in Types from mark in type.GetCustomAttributes<T>() select (type, mark);

    public static IEnumerable<(MethodInfo Method, T Mark)> Methods<T>() where T : Attribute =>
        from type in Types
        from method in type.GetMethods(BindingFlags.Public | BindingFlags.Static | BindingFlags.Instance | BindingFlags.DeclaredOnly)
        from mark in method.GetCustomAttributes<T>()
        select (method, mark);
}
