namespace Zanpari.Engine;

/// <summary>Lets the root of a UI asset appear and disappear. Its intro starts by itself when the node becomes active.</summary>
public interface IUIAnimation
{
    /// <summary>Seconds that the animation last started takes in all; 0 when the asset has none.</summary>
    float Duration { get; }

    void PlayOutro();
}

/// <summary>One motion for the intro and one for the outro.</summary>
public sealed class UIAnimation : Component, IUIAnimation, IUpdate
{
    private Motion? _playing;
    private float _time;

    public Motion? Intro { get; set; }
    public Motion? Outro { get; set; }

    /// <summary>Takes no notice of the game's speed.</summary>
    public bool RealTime { get; set; } = true;

    public float Duration => _playing?.Seconds ?? 0;
    public float OutroDuration => Outro?.Seconds ?? 0;

    public void PlayIntro() => Play(Intro);
    public void PlayOutro() => Play(Outro);

    public void Update()
    {
        if (_playing == null || _time >= _playing.Seconds) return;
        _time += RealTime ? Time.RealDelta : Time.Delta;
        Show();
    }

    protected override void OnEnable() => PlayIntro();

    private void Play(Motion? motion)
    {
        if (Destroyed) return;
        _playing = motion;
        _time = 0;
        Show();
    }

    private void Show()
    {
        var pose = Node.GetPose();
        pose.Clear();
        _playing?.Show(pose, _time, 1);
    }
}
