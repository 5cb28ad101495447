/*
 * Turns recipes, which are functions that return one Wave a channel, into sound assets for the
 * package or into WAV files. Both ways begin with Recipes, which pairs names with recipes without
 * running them, and go through Play, which does. Add then has Check refuse bad channels before Qoa
 * encodes them, whereas WriteWaves writes what it gets unchecked.
 */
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
        // In ordinal order, so that the text made from these files doesn't depend on how the file
        // system lists them.
        var files = Directory.GetFiles(recipes, "*.cs").Order(StringComparer.Ordinal);
        var source = Repository.Code("Qoa.cs") + string.Concat(files.Select(File.ReadAllText));
        foreach (var (name, recipe) in Recipes())
            package.Add(name, AssetKind.Sound, name + source, () =>
            {
                var channels = Play(name, recipe);
                foreach (var channel in channels) Check(name, channel, goesRound: Tunes.All.ContainsKey(name));
                return Qoa.Write(channels);
            });
    }

    /// <summary>Writes every sound and tune as a WAV file, for whoever wants to listen.</summary>
    public static void WriteWaves(string folder)
    {
        Directory.CreateDirectory(folder);
        // Recipes run on several threads here, so they mustn't change anything they share.
        Recipes().AsParallel().ForAll(sound =>
        {
            var channels = Play(sound.Name, sound.Recipe);
            var count = channels[0].Samples.Length;
            var frame = 2 * channels.Length;
            using var file = new BinaryWriter(File.Create(Path.Combine(folder, sound.Name.Replace("event:/", "").Replace('/', '_') + ".wav")));
            file.Write("RIFF"u8);
            // After this figure come 36 bytes of headers (4 + 24 + 8) and then the samples.
            file.Write(36 + count * frame);
            file.Write("WAVEfmt "u8);
            file.Write(16);
            file.Write((short)1);
            file.Write((short)channels.Length);
            file.Write(Wave.Rate);
            file.Write(Wave.Rate * frame);
            file.Write((short)frame);
            file.Write((short)16);
            file.Write("data"u8);
            file.Write(count * frame);
            for (var i = 0; i < count; i++)
                foreach (var channel in channels) file.Write((short)(channel.Samples[i] * short.MaxValue));
        });
    }

    private static Wave[] Play(string name, Func<Wave[]> recipe)
    {
        try
        {
            return recipe();
        }
        catch (FormatException error)
        {
            throw new BuildError($"the sound '{name}': {error.Message}");
        }
    }

    /// <summary>
    /// The first take has the bare event name and the second ends in "/2". A sound type without its
    /// attribute fails here, before any recipe runs.
    /// </summary>
    private static IEnumerable<(string Name, Func<Wave[]> Recipe)> Recipes() =>
    [
        .. Tunes.All.Select(tune => (tune.Key, tune.Value)),
        .. from type in Enum.GetValues<SoundType>()
           where type != SoundType.None && !Effects.Unused.Contains(type)
           let mark = typeof(SoundType).GetField(type.ToString())!.GetCustomAttribute<SoundTypeEventAttribute>()
               ?? throw new BuildError($"SoundType.{type} has no event: write [SoundTypeEvent(\"event:/…\")] before it")
           from take in Enumerable.Range(0, Effects.Takes(type))
           select (take == 0 ? mark.event_name : $"{mark.event_name}/{take + 1}", (Func<Wave[]>)(() => [Effects.Of(type, take)])),
    ];

    /// <summary>
    /// What nobody would want to hear: a level that no loudspeaker can give, or a jump where the sound ends or goes round.
    /// </summary>
    private static void Check(string name, Wave sound, bool goesRound)
    {
        // A tune's last sample is followed by its first, another sound's by silence. Ending on
        // 0.05 is thus a click, unless a tune begins near that, say at 0.04.
        var jump = goesRound ? sound.Samples[0] - sound.Samples[^1] : sound.Samples[^1];
        // Written as a negation so that NaN, which fails every comparison, is refused too.
        if (sound.Samples.Any(sample => !(Math.Abs(sample) <= 1)))
            throw new BuildError($"the sound '{name}' is too loud: end its recipe with Level");
        if (Math.Abs(jump) > Click) throw new BuildError($"the sound '{name}' ends with a click: let it fade");
    }
}
