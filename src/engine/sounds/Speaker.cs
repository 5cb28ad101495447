using System.Runtime.CompilerServices;
using System.Runtime.InteropServices;
using Raylib_cs;

namespace Zanpari.Engine;

/// <summary>The machine's loudspeakers. Without any, or until they are found, nothing is heard.</summary>
internal sealed unsafe class Speaker : ISpeaker, IDisposable
{
    /// <summary>Loudness of the whole mix: a crowded battle would otherwise reach the top of what a sound card can play.</summary>
    private const float Headroom = 0.7f;

    /// <summary>How often one sound is heard at a time; then the first of them makes room.</summary>
    private const int MostVoices = 6;

    /// <summary>Seconds between two of the same sound. Closer together they would only be louder.</summary>
    private const double Apart = 0.04;

    private readonly Dictionary<AudioClip, Voices> _sounds = [];
    private readonly List<Tune> _leaving = [];
    private readonly Task _search = Task.Run(Search);
    private AudioClip? _wanted;
    private Task<Tune?>? _tune;
    private float _volume = 1, _tuneVolume = 1;
    private bool _suspended;

    private Tune? Playing => Made(_tune);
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

    public float TuneVolume { set => _tuneVolume = value; }

    public bool Suspended
    {
        set
        {
            _suspended = value;
            Playing?.Suspended = value;
            foreach (var tune in _leaving) tune.Dispose();
            _leaving.Clear();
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
        var since = Time.Real - voices.Last;
        if (voices.All.Count == 0 || since < Apart) return;
        voices.Last = Time.Real;
        // Blow upon blow: no two are alike, and the closer they come, the softer they are.
        var (pitch, volume) = since < 1
            ? (0.97f + Random.Shared.NextSingle() * 0.06f, 0.4f + (float)since * 0.5f + Random.Shared.NextSingle() * 0.1f)
            : (1, 1);
        var voice = Free(voices);
        Raylib.SetSoundPitch(voice, pitch);
        Raylib.SetSoundVolume(voice, _volume * volume);
        Raylib.PlaySound(voice);
    }

    public void PlayTune(AudioClip? tune)
    {
        if (Playing is { } old)
        {
            old.Volume = 0;
            _leaving.Add(old);
        }
        else _tune?.ContinueWith(static late => Made(late)?.Dispose());
        _wanted = tune;
        _tune = null;
    }

    public void Update()
    {
        if (!Ready || _suspended) return;
        for (var i = _leaving.Count - 1; i >= 0; i--)
        {
            _leaving[i].Feed();
            if (_leaving[i].Audible) continue;
            _leaving[i].Dispose();
            _leaving.RemoveAt(i);
        }
        if (_wanted is not { } clip) return;
        _tune ??= Begin(clip);
        if (Playing is not { } tune) return;
        tune.Volume = _tuneVolume;
        tune.Feed();
    }

    private Task<Tune?> Begin(AudioClip clip) => Task.Run(() => Decode(clip) is { } wave ? new Tune(wave, _tuneVolume) : null);

    private static Tune? Made(Task<Tune?>? tune) => tune is { IsCompletedSuccessfully: true } ? tune.Result : null;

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
        Raylib.SetMasterVolume(Headroom);
    }

    [UnmanagedCallersOnly(CallConvs = [typeof(CallConvCdecl)])]
    private static void Ignore() { }

    public void Dispose()
    {
        // The game has ended, and the search runs on a thread of its own.
#pragma warning disable GAME001
        _search.Wait();
#pragma warning restore GAME001
        if (Ready) Raylib.CloseAudioDevice();
    }

    /// <summary>One sound, as often as it has been heard at a time.</summary>
    private sealed class Voices
    {
        public readonly List<Sound> All = [];
        public double Last = double.NegativeInfinity;
        public int Next;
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
        private float _heard;

        public Tune(Wave wave, float volume)
        {
            Volume = _heard = volume;
            _frames = (int)wave.SampleCount;
            _channels = (int)wave.Channels;
            // Its beginning is repeated after its end, so that every piece can be read in one go.
            var all = new ReadOnlySpan<short>(wave.Data, _frames * _channels);
            _samples = [.. all, .. all[..Math.Min(all.Length, Ahead * _channels)]];
            _stream = Raylib.LoadAudioStream(wave.SampleRate, wave.SampleSize, wave.Channels);
            Raylib.UnloadWave(wave);
            Raylib.PlayAudioStream(_stream);
        }

        /// <summary>Reached within a third of a second: a tune that is cut off clicks.</summary>
        public float Volume { get; set; }

        public bool Audible => _heard > 0;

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
            _heard += Math.Clamp(Volume - _heard, -3 * Time.RealDelta, 3 * Time.RealDelta);
            Raylib.SetAudioStreamVolume(_stream, _heard);
            while (Raylib.IsAudioStreamProcessed(_stream))
            {
                fixed (short* next = &_samples[_next * _channels]) Raylib.UpdateAudioStream(_stream, next, Ahead);
                _next = (_next + Ahead) % _frames;
            }
        }

        public void Dispose() => Raylib.UnloadAudioStream(_stream);
    }
}
