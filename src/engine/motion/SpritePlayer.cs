namespace Zanpari.Engine;

/// <summary>
/// Brings one drawing to life. It is steered by named numbers: writing "Walk", "Attack" or the name of any other of its motions
/// begins that motion, also with the value it has already. Hidden, it keeps its state.
/// </summary>
public sealed class SpritePlayer : Component, IUpdate
{
    private const string Hurt = "Hurt";

    private readonly Dictionary<string, int> _drivers = [];
    private readonly Dictionary<string, Action<int>> _listeners = [];
    private readonly Dictionary<string, Action> _events = [];
    private SpriteRenderer? _renderer;
    private Motion? _motion, _reaction;
    private double _time, _reactionTime;
    private bool _finished;

    /// <summary>What each driver begins. A creature's, if nothing else is said.</summary>
    public AnimatorController Motions { get; set; } = Creature;

    /// <summary>The motion that begins anew whenever the node is shown, as effects do.</summary>
    public string? First { get; set; }

    public static AnimatorController Creature { get; } = new AnimatorController()
        .Add("Idle", Engine.Motions.Get("idle")).Add("Walk", Engine.Motions.Get("walk")).Add("Attack", Engine.Motions.Get("attack"))
        .Add("Cast", Engine.Motions.Get("cast")).Add("Throw", Engine.Motions.Get("attack")).Add(Hurt, Engine.Motions.Get("hurt"))
        .Add("Dead", Engine.Motions.Get("dead")).Add("Spawn", Engine.Motions.Get("spawn"));

    /// <summary>The colour that an attack flashes in: that of the creature's element.</summary>
    public Color Flash { get; set; } = Color.White;

    /// <summary>Stays on the ground, and comes and goes with the drawing.</summary>
    public Node? Shadow { get; set; }

    /// <summary>Runs every frame that the player is live, after the pose has changed.</summary>
    public Action? Ticked { get; set; }

    public SpriteRenderer Renderer => _renderer ??= Node.GetBelow<SpriteRenderer>() ?? Node.Add<SpriteRenderer>();

    [Stored(false)] public Sprite? Sprite { get => Renderer.Sprite; set => Renderer.Sprite = value; }

    [Stored(false)] public bool FlipX { get => Renderer.FlipX; set => Renderer.FlipX = value; }
    [Stored(false)] public bool FlipY { get => Renderer.FlipY; set => Renderer.FlipY = value; }

    public int Get(string driver) => _drivers.GetValueOrDefault(driver);

    public void Set(string driver, int value)
    {
        var changed = !_drivers.TryGetValue(driver, out var before) || before != value;
        _drivers[driver] = value;
        if (value == 0 && Motions.Find(driver) is { } motion) Begin(driver, motion);
        if (changed && _listeners.TryGetValue(driver, out var listener)) listener(value);
    }

    /// <summary>Hears of every real change of one driver.</summary>
    public void Listen(string driver, Action<int> listener) => _listeners[driver] = _listeners.GetValueOrDefault(driver) + listener;

    public void StopListening(string driver, Action<int> listener)
    {
        var left = _listeners.GetValueOrDefault(driver) - listener;
        if (left == null) _listeners.Remove(driver);
        else _listeners[driver] = left;
    }

    /// <summary>A driver that its user takes away again.</summary>
    public void AddDriver(string driver) => _drivers.TryAdd(driver, 0);

    public void RemoveDriver(string driver) => _drivers.Remove(driver);

    /// <summary>Hears of an event of the motions; "Finish" is the end of one that doesn't repeat.</summary>
    public void On(string name, Action listener) => _events[name] = _events.GetValueOrDefault(name) + listener;

    public void Off(string name, Action listener)
    {
        var left = _events.GetValueOrDefault(name) - listener;
        if (left == null) _events.Remove(name);
        else _events[name] = left;
    }

    public void Update()
    {
        _time += Time.Delta;
        _reactionTime += Time.Delta;
        RenderNow();
        Ticked?.Invoke();
        if (_finished || _motion is not { Loops: false } || _time < _motion.Seconds) return;
        _finished = true;
        _events.GetValueOrDefault("Finish")?.Invoke();
    }

    /// <summary>Shows the present state without waiting for the next frame.</summary>
    public void RenderNow()
    {
        var pose = Renderer.Node.GetPose();
        pose.Clear();
        _motion?.Show(pose, _time, Canvas.Unit);
        Renderer.Tint = pose.White > 0 ? Flash : Color.White;
        if (_reaction != null && _reactionTime < _reaction.Seconds) _reaction.Show(pose, _reactionTime, Canvas.Unit);
        if (pose.White >= 1) Renderer.Tint = Color.White;
        Shadow?.GetPose().Alpha = pose.Alpha;
        if (FlipX)
        {
            pose.Move.X = -pose.Move.X;
            pose.Turn = -pose.Turn;
        }
    }

    protected override void OnEnable()
    {
        if (First != null) Set(First, 0);
        else if (_motion == null && Motions.First != null) Set(Motions.First, 0);
        RenderNow();
    }

    protected override void OnRestore()
    {
        _drivers.Clear();
        _listeners.Clear();
        _events.Clear();
        _motion = null;
        _reaction = null;
    }

    // Being hurt doesn't interrupt what the creature does.
    private void Begin(string driver, Motion motion)
    {
        if (driver == Hurt)
        {
            _reaction = motion;
            _reactionTime = 0;
        }
        // Each breathes and walks in its own time.
        else
        {
            _motion = motion;
            _time = motion.Loops ? Id * 0.618f % 1 * motion.Seconds : 0;
            _finished = false;
        }
        RenderNow();
    }
}
