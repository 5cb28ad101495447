namespace Zanpari.Engine;

/// <summary>
/// Short sounds by the path of their event, such as "event:/UI/click_btn". They are heard alike from everywhere, overlap, and go on
/// when whatever started them is gone.
/// </summary>
public static class Sounds
{
    /// <summary>1: sounds are heard; 0: they are not.</summary>
    private const string Audible = "sfx_mute";

    private static readonly Dictionary<string, AudioClip?> Clips = [];

    static Sounds() => Assets.Changed += Clips.Clear;

    private static ISpeaker Speaker => Loop.Backend.Speaker;

    /// <summary>While true, sounds and tunes stand still.</summary>
    public static bool Suspended { set => Speaker.Suspended = value; }

    public static bool Has(string path) => Assets.Manifest.Find(path) is { Kind: AssetKind.Sound };

    /// <summary>An unknown path is silence. A damaged sound is reported once.</summary>
    public static void Play(string path)
    {
        if (!Clips.TryGetValue(path, out var clip)) Clips[path] = clip = Read(path);
        if (clip != null) Speaker.Play(clip);
    }

    /// <summary>What sounds are mixed by. There is "sfx_mute", which a loudness from 0 to 1 is written to.</summary>
    public static void SetParameter(string name, float value)
    {
        if (name == Audible) Speaker.Volume = Math.Clamp(value, 0, 1);
    }

    private static AudioClip? Read(string path)
    {
        if (!Has(path)) return null;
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
