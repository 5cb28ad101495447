/*
 * Checks how ComposedDrawings turns a JSON list of pictures into layers, each with SVG text and a
 * placement. The helper writes the list to a temporary file and reads it back with two fixed
 * drawings. Wrong names, colours or places gather in _faults, while JSON of the wrong shape throws
 * a BuildError. xUnit makes a new object for each test case, so neither the file nor the faults
 * carry over to the next.
 */
using SkiaSharp;
using Xunit;
using Zanpari.Builder;

namespace Zanpari.Model.Tests;

public sealed class ComposedDrawingsTests : IDisposable
{
    private static readonly Dictionary<string, string> Drawings = new()
    {
        ["bear"] = """<svg><path fill="#a56953"/><path fill="#fff"/></svg>""",
        ["crown"] = """<svg><path fill="#ffb02e"/></svg>""",
    };

    private readonly string _list = Path.GetTempFileName();
    private readonly List<string> _faults = [];

    public void Dispose() => File.Delete(_list);

    private Dictionary<string, Layer[]> Read(string list)
    {
        File.WriteAllText(_list, list);
        return ComposedDrawings.Read(_list, Drawings, _faults);
    }

    [Fact]
    public void Colours_can_change_places_and_parts_lie_on_each_other_in_order()
    {
        var king = Read("""
            {"king": [
              {"drawing": "bear", "colors": {"#a56953": "#fff", "#fff": "#a56953"}},
              {"drawing": "crown", "at": [16, 4], "size": 0.5, "turn": 90}
            ]}
            """)["king"];

        // The colours must be exchanged in one step: replaced one after the other, both would
        // become #fff and then both #a56953.
        Assert.Equal("""<svg><path fill="#fff"/><path fill="#a56953"/></svg>""", king[0].Svg);
        Assert.Equal(Drawings["crown"], king[1].Svg);
        Assert.Equal(new SKPoint(5, 7), king[0].Place.MapPoint(5, 7));
        // The point lies 16 to the right of (16, 16). Size 0.5 makes that 8, the turn points it
        // down, and [16, 4] is added: (16, 4 + 8) = (16, 12).
        var right = king[1].Place.MapPoint(32, 16);
        Assert.Equal((16, 12), (MathF.Round(right.X), MathF.Round(right.Y)));
    }

    [Theory]
    [InlineData("""{"drawing": "baer"}""", "there is no drawing 'baer'")]
    [InlineData("""{"drawing": "bear", "colors": {"#123456": "#fff"}}""", "'bear' has no colour #123456, but #a56953, #fff")]
    [InlineData("""{"drawing": "bear", "colors": {"#fff": "white"}}""", "'white' is no colour")]
    [InlineData("""{"drawing": "crown", "at": [16, 40]}""", "'crown' is at [16, 40] in size 1, outside the picture")]
    [InlineData("""{"drawing": "crown", "at": [16]}""", "'crown' is at [16] in size 1, outside the picture")]
    public void A_fault_is_named_with_its_picture(string part, string fault)
    {
        Read($$"""{"king": [{{part}}]}""");
        // Comparing the whole list also fails the test if one mistake is reported twice.
        Assert.Equal([$"{_list}: 'king': {fault}"], _faults);
    }

    [Theory]
    [InlineData("""{"drawing": "crown", "place": "left"}""", "'place'")]
    [InlineData("""{"at": [16, 4]}""", "'drawing'")]
    public void What_the_list_can_not_hold_is_named_with_its_line(string part, string name)
    {
        var fault = Assert.Throws<BuildError>(() => Read($$"""{"king": [{{part}}]}""")).Message;
        Assert.StartsWith($"{_list}:1:", fault);
        Assert.Contains(name, fault);
    }
}
