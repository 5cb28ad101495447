using System.Reflection;
using Zanpari.Content;
using Zanpari.Engine;
using Zanpari.Model;

namespace Zanpari.Builder;

/// <summary>Plays the recipes of content/sounds into files: every sound under the name of its event, the tunes under theirs.</summary>
public static class Sounds
{
    private const float Click = 0.03f;

    public static void Add(PackageWriter package, string recipes)
    {
        var files = Directory.GetFiles(recipes, "*.cs").Order(StringComparer.Ordinal);
        var source = Repository.Code("Qoa.cs") + string.Concat(files.Select(File.ReadAllText));
        foreach (var (name, tune) in Tunes.All)
            package.Add(name, AssetKind.Sound, name + source, () =>
            {
                var channels = tune();
                foreach (var channel in channels) Check(name, channel, channel.Samples[0] - channel.Samples[^1]);
                return Qoa.Write(channels);
            });
        foreach (var type in Enum.GetValues<SoundType>().Where(type => type != SoundType.None))
        {
            var name = typeof(SoundType).GetField(type.ToString())!.GetCustomAttribute<SoundTypeEventAttribute>()!.event_name;
            package.Add(name, AssetKind.Sound, type + source, () =>
            {
                var sound = Effects.Of(type);
                Check(name, sound, sound.Samples[^1]);
                return Qoa.Write(sound);
            });
        }
    }

    /// <summary>
    /// What nobody would want to hear: a level that no loudspeaker can give, or a jump where the sound ends or goes round.
    /// </summary>
    private static void Check(string name, Wave sound, float jump)
    {
        if (sound.Samples.Any(sample => !(Math.Abs(sample) <= 1)))
            throw new BuildError($"the sound '{name}' is too loud: end its recipe with Level");
        if (Math.Abs(jump) > Click) throw new BuildError($"the sound '{name}' ends with a click: let it fade");
    }
}
