namespace Zanpari.Engine;

/// <summary>
/// Short sounds by the path of their event, such as "event:/UI/click_btn". They are heard alike from everywhere, overlap, and go on
/// when whatever started them is gone. A sound that is heard often has further takes beside the first: "event:/skill/spell/2" and so on.
/// </summary>
public static class Sounds
{
    /// <summary>1: sounds are heard; 0: they are not.</summary>
    private const string Audible = "sfx_mute";

    private static readonly Dictionary<string, Sound> Known = [];

    static Sounds() => Assets.Changed += Clear;

    private static ISpeaker Speaker => Loop.Backend.Speaker;

    /// <summary>While true, sounds and tunes stand still.</summary>
    public static bool Suspended { set => Speaker.Suspended = value; }

    public static bool Has(string path) => Assets.Manifest.Find(path) is { Kind: AssetKind.Sound };

    /// <summary>An unknown path is silence. A damaged sound is reported once.</summary>
    /// <param name="apart">Seconds for which the same sound isn't heard again. Closer together two would only be louder.</param>
    public static void Play(string path, double apart = 0.04)
    {
        if (!Known.TryGetValue(path, out var sound)) Known[path] = sound = new Sound(path);
        sound.Play(apart);
    }

    /// <summary>What sounds are mixed by. There is "sfx_mute", which a loudness from 0 to 1 is written to.</summary>
    public static void SetParameter(string name, float value)
    {
        if (name == Audible) Speaker.Volume = Math.Clamp(value, 0, 1);
    }

    internal static void Clear() => Known.Clear();

    private sealed class Sound
    {
        private readonly List<AudioClip> _takes = [];
        private int _take;
        private double _last = double.NegativeInfinity;

        public Sound(string path)
        {
            for (var name = path; Has(name); name = $"{path}/{_takes.Count + 1}")
                if (Read(name) is { } take) _takes.Add(take);
                else break;
        }

        public void Play(double apart)
        {
            var since = Time.Real - _last;
            if (_takes.Count == 0 || since < apart) return;
            _last = Time.Real;
            // Never the same take twice in a row.
            if (_takes.Count > 1) _take = (_take + 1 + Random.Shared.Next(_takes.Count - 1)) % _takes.Count;
            // The closer they come, the softer they are.
            Speaker.Play(_takes[_take], (float)Math.Min(1, 0.5 + since / 2));
        }

        private static AudioClip? Read(string path)
        {
            try
            {
                return new AudioClip(path, Assets.Bytes(path));
            }
            catch (Exception error) when (error is AssetException or IOException)
            {
                Loop.Failed(error);
                return null;
            }
        }
    }
}
