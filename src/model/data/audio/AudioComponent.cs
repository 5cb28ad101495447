using System.Reflection;
using Zanpari.Engine;
using Zanpari.Framework;

namespace Zanpari.Model;

/// <summary>The music. A tune's name is its asset.</summary>
public enum BgmType
{
    None = 0,
    quorrel_outgame = 1,
    outgame_recruit = 2,
    quorrelan_ingame_default = 3,
    bgm_quorrelan_ingame_hard = 4,
}

/// <summary>What sounds are mixed by.</summary>
public enum SoundRtpc
{
    None = 0,
    sfx_mute = 2,
    drag_volume = 2,
}

/// <summary>Plays the game's sounds, and one tune at a time. The player's two switches are kept on the device.</summary>
public sealed class AudioComponent : Entity
{
    private static readonly Dictionary<SoundType, string> _TYPE_2_EVENT_NAME = (
        from type in Enum.GetValues<SoundType>()
        where type != SoundType.None
        select (type, typeof(SoundType).GetField(type.ToString())!.GetCustomAttribute<SoundTypeEventAttribute>()!.event_name))
            .ToDictionary();

    /// <summary>Seconds between two of the same, of those that heroes and monsters make: a crowd of them is no machine gun.</summary>
    private const double Apart = 0.3;

    private static AudioSource? _audio_source;
    private static EmptyComponent? _bgm_holder;

    /// <summary>Answers whether a battle catches up with what it has missed: nobody wants to hear all of that at once.</summary>
    public static Func<bool> battle_catches_up { get; set; } = static () => false;

    /// <summary>Music is heard. Without that it runs on in silence.</summary>
    public static bool enable_bgm
    {
        get => LocalData.GetValue(LocalDataKey.Music, true);
        set
        {
            _audio_source?.Mute = !value;
            if (value != enable_bgm) LocalData.SetValue(LocalDataKey.Music, value);
        }
    }

    /// <summary>Sounds are heard.</summary>
    public static bool enable_effect
    {
        get => LocalData.GetValue(LocalDataKey.Sound, true);
        set
        {
            SetRtpcValue(SoundRtpc.sfx_mute, value ? 1 : 0);
            if (value != enable_effect) LocalData.SetValue(LocalDataKey.Sound, value);
        }
    }

    public static void Play(SoundType type)
    {
        if (battle_catches_up() || !_TYPE_2_EVENT_NAME.TryGetValue(type, out var path)) return;
        if (type.IsOfUnits()) Sounds.Play(path, Apart);
        else Sounds.Play(path);
    }

    /// <summary>Goes over to another tune. The one that plays already just goes on.</summary>
    public static void PlayBgm(BgmType type) => _PlayBgm(type).ForgetLog(nameof(AudioComponent), type.ToString());

    public static void SetRtpcValue(SoundRtpc rtpc, float value)
    {
        if (rtpc == SoundRtpc.sfx_mute) Sounds.SetParameter(nameof(SoundRtpc.sfx_mute), value);
    }

    public static void MixerSuspend() => Sounds.Suspended = true;
    public static void MixerResume() => Sounds.Suspended = false;

    internal static void Awake()
    {
        _audio_source = new Node(nameof(AudioComponent)).Add<AudioSource>(static source => source.Mute = !enable_bgm);
        SetRtpcValue(SoundRtpc.sfx_mute, enable_effect ? 1 : 0);
    }

    internal static void Destroy()
    {
        _audio_source?.Node.DestroyNow();
        _audio_source = null;
    }

    private static async Task _PlayBgm(BgmType type)
    {
        var name = type.ToString();
        if (_audio_source is not { } source || type == BgmType.None || source.Clip?.Name == name) return;
        _bgm_holder?.Dispose();
        source.Clip = null;
        _bgm_holder = Game.Scene.AddChild<EmptyComponent>();
        // Nothing comes if another tune has been chosen meanwhile.
        if (await _bgm_holder.LoadAsset<AudioClip>(name) is not { } clip) return;
        source.Clip = clip;
        source.Play();
    }
}

public sealed class AudioComponentAwakeSystem : AwakeSystem<AudioComponent>
{
    protected override void Awake(AudioComponent self) => AudioComponent.Awake();
}

public sealed class AudioComponentDestroySystem : DestroySystem<AudioComponent>
{
    protected override void Destroy(AudioComponent self) => AudioComponent.Destroy();
}
