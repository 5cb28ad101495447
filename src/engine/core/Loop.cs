using System.Diagnostics;

namespace Zanpari.Engine;

/// <summary>
/// Runs the world, one frame a call: input, fixed steps, updates, tweens, due waits, late updates, layout, drawing, sound.
/// </summary>
public static class Loop
{
    /// <summary>A frame makes up for at most this much lost time; the rest is skipped.</summary>
    private const double LongestFrame = 0.25;
    private const double LongestLook = 0.1;

    private static readonly LiveList<IUpdate> Updates = new();
    private static readonly LiveList<ILateUpdate> LateUpdates = new();
    private static readonly LiveList<IFixedUpdate> FixedUpdates = new();
    private static double _unstepped;
    private static bool _quit;

    /// <summary>What failed inside a hook, a task or a listener ends up here; the loop goes on.</summary>
    public static Action<Exception> Failed { get; set; } = error => Console.Error.WriteLine(error);

    public static IBackend Backend { get; private set; } = new NoWindow();

    /// <summary>Frames a second that <see cref="Run"/> aims at.</summary>
    public static int FrameRate { get; set; } = 60;

    /// <summary>Makes the calling thread the main one and starts from an empty world.</summary>
    public static void Start(IBackend backend)
    {
        Stage.Clear();
        Time.Reset();
        Wait.Clear();
        Layout.Clear();
        Input.Clear();
        Tweens.Clear();
        Sounds.Clear();
        _unstepped = 0;
        _quit = Device.RestartAsked = false;
        Backend = backend;
        MainThread.Install();
    }

    /// <summary>Plays in real time until the window is closed or somebody calls <see cref="Quit"/>.</summary>
    public static void Run()
    {
        var last = Stopwatch.GetTimestamp();
        var next = Stopwatch.GetTimestamp();
        while (!_quit && !Backend.CloseAsked)
        {
            var now = Stopwatch.GetTimestamp();
            Tick(Stopwatch.GetElapsedTime(last, now).TotalSeconds);
            last = now;
            // Counted from frame to frame, so that no sleep that lasts a little too long adds up. A late frame is not made up for.
            now = Stopwatch.GetTimestamp();
            next += Stopwatch.Frequency / FrameRate;
            if (next > now) Thread.Sleep(Stopwatch.GetElapsedTime(now, next));
            else next = now;
        }
    }

    public static bool IsQuitting => _quit;

    /// <summary>The running frame is the last one.</summary>
    public static void Quit() => _quit = true;

    public static void Tick(double seconds)
    {
        Time.Frame++;
        Time.Real += seconds;
        seconds = Math.Clamp(seconds, 1e-6, LongestFrame);
        Time.RealDelta = (float)seconds;
        Time.Looked += Math.Min(seconds, LongestLook);
        Time.Delta = (float)(seconds * Time.Scale);
        Time.Now += seconds * Time.Scale;

        Wait.BeginFrame();
        Device.Watch(Backend);
        MainThread.RunPosted();
        Input.Update(Backend);

        _unstepped += Time.Delta;
        while (_unstepped >= Time.FixedStep - 1e-7)
        {
            _unstepped -= Time.FixedStep;
            FixedUpdates.Run(static component => component.FixedUpdate());
            Wait.Run(WaitPhase.FixedStep);
        }

        Updates.Run(static component => component.Update());
        Wait.Run(WaitPhase.Update);
        Tweens.Step();
        MainThread.RunPosted();
        Wait.Run(WaitPhase.Due);
        LateUpdates.Run(static component => component.LateUpdate());
        Wait.Run(WaitPhase.LateUpdate);
        Layout.Finish();
        Renderer.Draw(Backend);
        Backend.Speaker.Update();
        Stage.FreeDestroyed();
    }

    /// <summary>Does one thing of many: when it fails, that is reported, and the others still run.</summary>
    internal static void Guard<T>(T subject, Action<T> step)
    {
        try
        {
            step(subject);
        }
        catch (Exception error)
        {
            Failed(error);
        }
    }

    internal static void Enter(Component component)
    {
        if (component is IUpdate update) Updates.Add(update);
        if (component is ILateUpdate late) LateUpdates.Add(late);
        if (component is IFixedUpdate step) FixedUpdates.Add(step);
    }

    internal static void Leave(Component component)
    {
        if (component is IUpdate update) Updates.Remove(update);
        if (component is ILateUpdate late) LateUpdates.Remove(late);
        if (component is IFixedUpdate step) FixedUpdates.Remove(step);
    }
}

/// <summary>Runs its members in the order of their coming; they may come and go while it runs.</summary>
internal sealed class LiveList<T> where T : class
{
    private readonly List<T?> _members = [];
    private readonly Dictionary<T, int> _places = new(ReferenceEqualityComparer.Instance as IEqualityComparer<T>);
    private int _gaps;

    public void Add(T member)
    {
        _places[member] = _members.Count;
        _members.Add(member);
    }

    public void Remove(T member)
    {
        if (!_places.Remove(member, out var place)) return;
        _members[place] = null;
        _gaps++;
    }

    public void Run(Action<T> step)
    {
        // What is added while this runs is first updated in the next frame.
        for (int i = 0, count = _members.Count; i < count; i++)
            if (_members[i] is { } member)
                Loop.Guard(member, step);
        if (_gaps > 16 && _gaps > _members.Count / 2) Close();
    }

    private void Close()
    {
        _members.RemoveAll(static member => member == null);
        for (var i = 0; i < _members.Count; i++) _places[_members[i]!] = i;
        _gaps = 0;
    }
}
