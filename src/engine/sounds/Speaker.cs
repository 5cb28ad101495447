using System.Runtime.CompilerServices;
using System.Runtime.InteropServices;
using Raylib_cs;

namespace Zanpari.Engine;

/// <summary>The machine's loudspeakers. Without any, or until they are found, nothing is heard.</summary>
internal sealed unsafe class Speaker : ISpeaker, IDisposable
{
    /// <summary>How often one sound is heard at a time; then the first of them makes room.</summary>
    private const int MostVoices = 6;

    private readonly Dictionary<AudioClip, Voices> _sounds = [];
    private readonly Task _search = Task.Run(Search);
    private AudioClip? _wanted;
    private Task<Tune?>? _tune;
    private float _volume = 1, _tuneVolume = 1;
    private bool _suspended;

    private Tune? Playing => _tune is { IsCompletedSuccessfully: true } tune ? tune.Result : null;
    private bool Ready => _search.IsCompletedSuccessfully && Raylib.IsAudioDeviceReady();

    public float Volume
    {
        set
        {
            _volume = value;
            foreach (var voices in _sounds.Values)
                foreach (var voice in voices.All)
                    Raylib.SetSoundVolume(voice, value);
        }
    }

    public float TuneVolume
    {
        set
        {
            _tuneVolume = value;
            Playing?.Volume = value;
        }
    }

    public bool Suspended
    {
        set
        {
            _suspended = value;
            Playing?.Suspended = value;
            foreach (var voices in _sounds.Values)
                foreach (var voice in voices.All)
                    if (value) Raylib.PauseSound(voice);
                    else Raylib.ResumeSound(voice);
        }
    }

    public void Play(AudioClip sound)
    {
        if (!Ready || _suspended) return;
        if (!_sounds.TryGetValue(sound, out var voices)) _sounds[sound] = voices = Load(sound);
        // Twice in one frame would only be louder.
        if (voices.All.Count == 0 || voices.LastFrame == Time.Frame) return;
        voices.LastFrame = Time.Frame;
        var voice = Free(voices);
        Raylib.SetSoundVolume(voice, _volume);
        Raylib.PlaySound(voice);
    }

    public void PlayTune(AudioClip? tune)
    {
        _tune?.ContinueWith(static old => old.Result?.Dispose());
        (_wanted, _tune) = (tune, null);
    }

    public void Update()
    {
        if (!Ready || _suspended || _wanted is not { } clip) return;
        _tune ??= Task.Run(() => Decode(clip) is { } wave ? new Tune(wave) : null);
        if (Playing is not { } tune) return;
        tune.Volume = _tuneVolume;
        tune.Feed();
    }

    private static Voices Load(AudioClip sound)
    {
        var voices = new Voices();
        if (Decode(sound) is not { } wave) return voices;
        voices.All.Add(Raylib.LoadSoundFromWave(wave));
        Raylib.UnloadWave(wave);
        return voices;
    }

    private static Wave? Decode(AudioClip clip)
    {
        using var ending = new Utf8Buffer(".qoa");
        fixed (byte* file = clip.File)
        {
            var wave = Raylib.LoadWaveFromMemory(ending.AsPointer(), file, clip.File.Length);
            if (Raylib.IsWaveValid(wave)) return wave;
        }
        MainThread.Run(() => Loop.Failed(new AssetException($"The sound '{clip.Name}' is damaged.")));
        return null;
    }

    private static Sound Free(Voices voices)
    {
        foreach (var voice in voices.All)
            if (!Raylib.IsSoundPlaying(voice))
                return voice;
        if (voices.All.Count < MostVoices)
        {
            voices.All.Add(Raylib.LoadSoundAlias(voices.All[0]));
            return voices.All[^1];
        }
        voices.Next = (voices.Next + 1) % MostVoices;
        return voices.All[voices.Next];
    }

    private static void Search()
    {
        // A machine without a sound card is none to fill the terminal with errors about it.
        if (OperatingSystem.IsLinux() && NativeLibrary.TryLoad("libasound.so.2", out var alsa))
        {
            var setHandler = NativeLibrary.GetExport(alsa, "snd_lib_error_set_handler");
            ((delegate* unmanaged[Cdecl]<delegate* unmanaged[Cdecl]<void>, int>)setHandler)(&Ignore);
        }
        Raylib.SetAudioStreamBufferSizeDefault(Tune.Ahead);
        Raylib.InitAudioDevice();
    }

    [UnmanagedCallersOnly(CallConvs = [typeof(CallConvCdecl)])]
    private static void Ignore() { }

    public void Dispose()
    {
        _search.Wait();
        if (Ready) Raylib.CloseAudioDevice();
    }

    /// <summary>One sound, as often as it has been heard at a time.</summary>
    private sealed class Voices
    {
        public readonly List<Sound> All = [];
        public int LastFrame = -1, Next;
    }

    /// <summary>A tune that goes round.</summary>
    private sealed class Tune : IDisposable
    {
        /// <summary>A quarter of a second is always ready, so that a slow frame leaves no gap.</summary>
        public const int Ahead = 8192;

        private readonly AudioStream _stream;
        private readonly short[] _samples;
        private readonly int _frames, _channels;
        private int _next;

        public Tune(Wave wave)
        {
            (_frames, _channels) = ((int)wave.SampleCount, (int)wave.Channels);
            // Its beginning stands behind its end once more: then every piece can be taken in one.
            var all = new ReadOnlySpan<short>(wave.Data, _frames * _channels);
            _samples = [.. all, .. all[..Math.Min(all.Length, Ahead * _channels)]];
            _stream = Raylib.LoadAudioStream(wave.SampleRate, wave.SampleSize, wave.Channels);
            Raylib.UnloadWave(wave);
            Raylib.PlayAudioStream(_stream);
        }

        public float Volume { set => Raylib.SetAudioStreamVolume(_stream, value); }

        public bool Suspended
        {
            set
            {
                if (value) Raylib.PauseAudioStream(_stream);
                else Raylib.ResumeAudioStream(_stream);
            }
        }

        public void Feed()
        {
            while (Raylib.IsAudioStreamProcessed(_stream))
            {
                fixed (short* next = &_samples[_next * _channels]) Raylib.UpdateAudioStream(_stream, next, Ahead);
                _next = (_next + Ahead) % _frames;
            }
        }

        public void Dispose() => Raylib.UnloadAudioStream(_stream);
    }
}
