namespace Zanpari.Engine;

/// <summary>Where the music comes from: one tune at a time, again and again.</summary>
public sealed class AudioSource : Component
{
    private AudioClip? _clip;
    private bool _mute;

    /// <summary>Another tune ends the one that plays, and waits for <see cref="Play"/>.</summary>
    public AudioClip? Clip
    {
        get => _clip;
        set
        {
            if (_clip == value) return;
            _clip = value;
            Loop.Backend.Speaker.PlayTune(null);
        }
    }

    /// <summary>The music runs on unheard.</summary>
    public bool Mute
    {
        get => _mute;
        set
        {
            _mute = value;
            Loop.Backend.Speaker.TuneVolume = value ? 0 : 1;
        }
    }

    /// <summary>Begins the tune, if there is one.</summary>
    public void Play()
    {
        if (Live) Loop.Backend.Speaker.PlayTune(_clip);
    }

    protected override void OnDisable() => Loop.Backend.Speaker.PlayTune(null);
}
