using System.Text.Json;
using System.Text.Json.Serialization;
using System.Text.RegularExpressions;
using SkiaSharp;

namespace Zanpari.Builder;

/// <summary>Reads the list of pictures that are made of other drawings, in colours of their own.</summary>
public static partial class ComposedDrawings
{
    private static readonly JsonSerializerOptions Strict = new(JsonSerializerDefaults.Web)
    {
        UnmappedMemberHandling = JsonUnmappedMemberHandling.Disallow,
        AllowDuplicateProperties = false,
        RespectRequiredConstructorParameters = true,
    };

    /// <summary>A drawing of a picture. Both are 32 wide and high, and count from the top left corner.</summary>
    private sealed record Part(string Drawing)
    {
        /// <summary>Where its middle is.</summary>
        public float[] At { get; init; } = [16, 16];

        /// <summary>1 fills the picture.</summary>
        public float Size { get; init; } = 1;

        /// <summary>In degrees, clockwise.</summary>
        public float Turn { get; init; }

        /// <summary>The colours that change, and what each turns into.</summary>
        public Dictionary<string, string> Colors { get; init; } = [];

        public SKMatrix Place() => SKMatrix.CreateTranslation(At[0], At[1])
            .PreConcat(SKMatrix.CreateRotationDegrees(Turn))
            .PreConcat(SKMatrix.CreateScale(Size, Size))
            .PreConcat(SKMatrix.CreateTranslation(-16, -16));
    }

    /// <summary>The parts of each picture, from the back to the front.</summary>
    public static Dictionary<string, Layer[]> Read(string file, IReadOnlyDictionary<string, string> drawings, List<string> faults)
    {
        try
        {
            var pictures = JsonSerializer.Deserialize<Dictionary<string, Part[]>>(File.ReadAllBytes(file), Strict)!;
            return pictures.ToDictionary(picture => picture.Key, picture => picture.Value.Select(part => Find(picture.Key, part)).ToArray());
        }
        catch (JsonException error)
        {
            throw new BuildError($"{file}:{error.LineNumber + 1}: {error.Message}");
        }

        Layer Find(string picture, Part part)
        {
            if (part.At is not [>= 0 and <= 32, >= 0 and <= 32] || part.Size is not (> 0 and <= 2))
                Blame($"'{part.Drawing}' is at [{string.Join(", ", part.At)}] in size {part.Size}, outside the picture");
            else if (!drawings.TryGetValue(part.Drawing, out var svg)) Blame($"there is no drawing '{part.Drawing}'");
            else return new Layer(Recolor(svg), part.Place());
            return new Layer(drawings.Values.First());

            string Recolor(string svg)
            {
                var own = ColorValue().Matches(svg).Select(color => color.Value).ToHashSet();
                foreach (var (from, to) in part.Colors)
                {
                    if (!own.Contains(from)) Blame($"'{part.Drawing}' has no colour {from}, but {string.Join(", ", own)}");
                    if (ColorValue().Match(to).Value != to) Blame($"'{to}' is no colour");
                }
                return ColorValue().Replace(svg, color => part.Colors.GetValueOrDefault(color.Value, color.Value));
            }

            void Blame(string fault) => faults.Add($"{file}: '{picture}': {fault}");
        }
    }

    [GeneratedRegex("#(?:[0-9a-f]{6}|[0-9a-f]{3})(?![0-9a-f])")]
    private static partial Regex ColorValue();
}
