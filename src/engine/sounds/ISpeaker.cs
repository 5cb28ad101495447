namespace Zanpari.Engine;

/// <summary>Makes heard what <see cref="Sounds"/> and <see cref="AudioSource"/> ask for.</summary>
public interface ISpeaker
{
    /// <summary>Loudness of all sounds, from 0 to 1, at once; tunes have their own.</summary>
    float Volume { set; }

    /// <summary>Everything stands still, until it goes on from there.</summary>
    bool Suspended { set; }

    /// <summary>Once, beside all that plays already.</summary>
    void Play(AudioClip sound, float volume);

    /// <summary>From its beginning, again and again, instead of the tune before; none is silence.</summary>
    void PlayTune(AudioClip? tune);

    float TuneVolume { set; }

    /// <summary>Once a frame.</summary>
    void Update();
}

/// <summary>Nobody hears anything, but a test can ask what was to be heard.</summary>
public sealed class Silence : ISpeaker
{
    public float Volume { get; set; } = 1;
    public float TuneVolume { get; set; } = 1;
    public bool Suspended { get; set; }
    public string? Tune { get; private set; }

    /// <summary>Runs with the name of every sound.</summary>
    public Action<string>? Heard { get; set; }

    public void Play(AudioClip sound, float volume) => Heard?.Invoke(sound.Name);
    public void PlayTune(AudioClip? tune) => Tune = tune?.Name;
    public void Update() { }
}
