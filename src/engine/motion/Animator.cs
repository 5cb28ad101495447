namespace Zanpari.Engine;

/// <summary>The states of an animator and what the node does in each; the first is the one it begins in.</summary>
public sealed class AnimatorController
{
    private readonly List<(string Name, Motion Motion)> _states = [];

    public string? First => _states.Count == 0 ? null : _states[0].Name;

    public AnimatorController Add(string state, Motion motion)
    {
        _states.Add((state, motion));
        return this;
    }

    public Motion? Find(string state)
    {
        foreach (var (name, motion) in _states)
            if (name == state)
                return motion;
        return null;
    }
}

/// <summary>
/// Plays named states. All animators below that know a state play it along, so one call moves a whole picture of many parts.
/// A state called "name=value" begins when the parameter of this name gets that value.
/// </summary>
public sealed class Animator : Component, IUpdate
{
    private AnimatorController? _controller;
    private Motion? _motion;

    /// <summary>A page can stay open for days, after which a shorter number would no longer tell one frame from the next.</summary>
    private double _time;

    /// <summary>Another one begins in its own first state.</summary>
    public AnimatorController? Controller
    {
        get => _controller;
        set
        {
            if (_controller == value) return;
            _controller = value;
            if (Live) Begin();
        }
    }

    /// <summary>Multiplies the time that passes.</summary>
    public float Speed { get; set; } = 1;

    public string? State { get; private set; }

    /// <summary>Seconds of the state that plays, its parts below included; right as soon as it begins, and after its end.</summary>
    public float Length { get; private set; }

    /// <summary>Share of the state that is played; a repeated one counts its rounds.</summary>
    public float NormalizedTime => _motion is { Seconds: > 0 } ? (float)(_time / _motion.Seconds) : 1;

    /// <summary>Begins a state inside the call, or at a share of its length: 1 is the last pose.</summary>
    public void Play(string state, float normalizedTime = 0)
    {
        if (!Destroyed && !TryPlay(state, normalizedTime))
            Loop.Failed(new KeyNotFoundException($"no animator at or below '{Node.Name}' has the state '{state}'"));
    }

    /// <summary>Plays a state and waits for its end, or for one round of a looping one. A cancelled token throws.</summary>
    public Task PlayToEnd(string state, CancellationToken token)
    {
        Play(state);
        return Wait.Seconds(Speed > 0 ? Length / Speed : 0, token);
    }

    // Not every value of a parameter needs a state.
    public void SetInteger(string parameter, int value) => TryPlay($"{parameter}={value}", 0);

    public void SetBool(string parameter, bool value) => TryPlay($"{parameter}={(value ? "true" : "false")}", 0);

    public void Update()
    {
        if (_motion == null || !_motion.Loops && _time >= _motion.Seconds) return;
        _time += Time.Delta * Speed;
        Show();
    }

    protected override void OnEnable() => Begin();

    private void Begin()
    {
        if (_controller?.First is not { } first) return;
        Take(first, _controller.Find(first)!, 0);
        Length = _motion!.Seconds;
    }

    private bool TryPlay(string state, float normalizedTime)
    {
        if (Destroyed) return false;
        Length = 0;
        return Play(Node, state, normalizedTime, this);
    }

    private static bool Play(Node node, string state, float normalizedTime, Animator caller)
    {
        var isKnown = false;
        if (node.Get<Animator>() is { } animator && animator._controller?.Find(state) is { } motion)
        {
            animator.Take(state, motion, normalizedTime);
            animator.Length = motion.Seconds;
            caller.Length = Math.Max(caller.Length, motion.Seconds);
            isKnown = true;
        }
        foreach (var child in node.ChildSpan) isKnown |= Play(child, state, normalizedTime, caller);
        return isKnown;
    }

    private void Take(string state, Motion motion, float normalizedTime)
    {
        State = state;
        _motion = motion;
        _time = normalizedTime * motion.Seconds;
        Show();
    }

    private void Show()
    {
        var pose = Node.GetPose();
        pose.Clear();
        _motion!.Show(pose, _time, 1);
    }
}
