using System.Numerics;
using Zanpari.Engine;

namespace Zanpari.View;

/// <summary>A motion that somebody steps, frame by frame.</summary>
public interface ITweenValue
{
    void Play();

    /// <summary>Takes no notice of the game's speed.</summary>
    bool Ignore_Time_Scale { get; }

    /// <summary>Seconds from start to end.</summary>
    float Duration { get; }

    /// <summary>Ends the motion where it is, as completed.</summary>
    void Stop();

    /// <summary>The motion still runs.</summary>
    bool ValidTarget { get; }

    TweenEvent On_Complete { get; }
}

/// <summary>The listeners for a motion's end. Copies of the motion share it.</summary>
public sealed class TweenEvent
{
    private Action? _listeners;

    public void AddListener(Action listener) => _listeners += listener;
    public void Invoke() => _listeners?.Invoke();
}

/// <summary>The listeners for each new position. Copies of the motion share it.</summary>
public sealed class PosTweenCallback
{
    private Action<Vector3>? _listeners;

    public void AddListener(Action<Vector3> listener) => _listeners += listener;
    public void Invoke(Vector3 position) => _listeners?.Invoke(position);
}

/// <summary>A position on its straight way from one point to another. Each copy is stepped by itself.</summary>
public struct PosTween : ITweenValue
{
    private PosTweenCallback? _target;
    private float _elapsed;

    public PosTween(Action<Vector3>? callback, Vector3 start_pos, Vector3 end_pos, float duration, bool ignore_time_scale = false)
    {
        Start_Pos = start_pos;
        End_Pos = end_pos;
        Duration = duration;
        Ignore_Time_Scale = ignore_time_scale;
        On_Complete = new TweenEvent();
        if (callback == null) return;
        _target = new PosTweenCallback();
        _target.AddListener(callback);
    }

    public bool Ignore_Time_Scale { get; }
    public float Duration { get; }
    public TweenEvent On_Complete { get; }
    public Vector3 Start_Pos { get; }
    public Vector3 End_Pos { get; }

    public readonly bool ValidTarget => _target != null;

    public readonly void AddOnChangedCallback(Action<Vector3>? call_back)
    {
        if (call_back != null) _target!.AddListener(call_back);
    }

    public void Play()
    {
        if (_target == null) return;
        if (_elapsed >= Duration)
        {
            _target.Invoke(End_Pos);
            Stop();
            return;
        }
        _elapsed += Ignore_Time_Scale ? Time.RealDelta : Time.Delta;
        _target.Invoke(Vector3.Lerp(Start_Pos, End_Pos, Math.Min(1, _elapsed / Duration)));
    }

    public void Stop()
    {
        _target = null;
        On_Complete.Invoke();
    }
}
