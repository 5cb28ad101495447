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
    private readonly List<Tune> _leaving = [];
    private readonly Task _search;
    private AudioClip? _next;
    private Tune? _tune;
    private float _volume = 1, _tuneVolume = 1;
    private bool _suspended;

    public Speaker()
    {
        // By itself the library keeps less than 20 ms ready, and crackles when the processor is busy. More than this, and taps are heard late.
        if (OperatingSystem.IsLinux()) _ = setenv("PULSE_LATENCY_MSEC", "60", 0);
        _search = Task.Run(Search);
    }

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
            _tune?.Suspended = value;
            foreach (var tune in _leaving) tune.Dispose();
            _leaving.Clear();
            foreach (var voices in _sounds.Values)
                foreach (var voice in voices.All)
                    if (value) Raylib.PauseSound(voice);
                    else Raylib.ResumeSound(voice);
        }
    }

    public void Play(AudioClip sound, float volume)
    {
        if (!Ready || _suspended) return;
        if (!_sounds.TryGetValue(sound, out var voices)) _sounds[sound] = voices = Load(sound);
        if (voices.All.Count == 0) return;
        var voice = Free(voices);
        Raylib.SetSoundVolume(voice, _volume * volume);
        Raylib.PlaySound(voice);
    }

    public void PlayTune(AudioClip? tune)
    {
        _next = tune;
        if (_tune is not { } old) return;
        old.Volume = 0;
        _leaving.Add(old);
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
        if (_next is { } clip && Open(clip) is { } reader) _tune = new Tune(reader, _tuneVolume);
        _next = null;
        _tune?.Volume = _tuneVolume;
        _tune?.Feed();
    }

    private static QoaReader? Open(AudioClip clip)
    {
        try
        {
            return new QoaReader(clip);
        }
        catch (AssetException error)
        {
            Loop.Failed(error);
            return null;
        }
    }

    private static Voices Load(AudioClip sound)
    {
        var voices = new Voices();
        if (Open(sound) is not { } reader) return voices;
        var samples = new short[reader.Length * reader.Channels];
        reader.Read(samples);
        fixed (short* data = samples)
            voices.All.Add(Raylib.LoadSoundFromWave(new Wave
            {
                SampleCount = (uint)reader.Length,
                SampleRate = (uint)reader.Rate,
                SampleSize = 16,
                Channels = (uint)reader.Channels,
                Data = data,
            }));
        return voices;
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
        // The library waits for its sound server, and for one that has ended it would wait forever.
        var end = _search.ContinueWith(static _ => Raylib.CloseAudioDevice(), TaskScheduler.Default);
        // The game has ended, and this runs on a thread of its own.
#pragma warning disable GAME001
        end.Wait(TimeSpan.FromSeconds(1));
#pragma warning restore GAME001
    }

    [DllImport("libc")] private static extern int setenv(string name, string value, int replace);

    /// <summary>One sound, as often as it has been heard at a time.</summary>
    private sealed class Voices
    {
        public readonly List<Sound> All = [];
        public int Next;
    }

    /// <summary>A tune that goes round. It is decoded while it plays: whole, a long one takes 30 MB.</summary>
    private sealed class Tune : IDisposable
    {
        /// <summary>A third of a second is always ready, so that a slow frame leaves no gap.</summary>
        public const int Ahead = 16384;

        private readonly QoaReader _reader;
        private readonly short[] _piece;
        private readonly AudioStream _stream;
        private float _heard;

        public Tune(QoaReader reader, float volume)
        {
            _reader = reader;
            _piece = new short[Ahead * reader.Channels];
            Volume = _heard = volume;
            _stream = Raylib.LoadAudioStream((uint)reader.Rate, 16, (uint)reader.Channels);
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
                _reader.Read(_piece);
                fixed (short* piece = _piece) Raylib.UpdateAudioStream(_stream, piece, Ahead);
            }
        }

        public void Dispose() => Raylib.UnloadAudioStream(_stream);
    }
}
