using System.Numerics;
using System.Text.RegularExpressions;
using Zanpari.Engine;
using Zanpari.Framework;

namespace Zanpari.View.Tests;

/// <summary>Finds in a drawn frame the faults of texts that a player would see at once.</summary>
internal static partial class ScreenChecks
{
    /// <summary>Letters may reach this far beyond their box or background: both end in empty margins.</summary>
    private const float Slack = 6;

    /// <summary>By so much a control that breathes makes them smaller.</summary>
    private const float Breath = 0.35f;

    /// <summary>The corners of a badge cover nothing.</summary>
    private const float BadgeRounding = 2;

    /// <summary>In canvas units, however much a control around the text is scaled down.</summary>
    private const float SmallestLetters = 18;

    /// <summary>The contrast ratio below which a text can hardly be made out; 1 is the same brightness.</summary>
    private const float LeastContrast = 2.5f;

    public static IEnumerable<string> Faults(List<DrawnGraphic> frame, bool english)
    {
        for (var i = 0; i < frame.Count; i++)
        {
            if (frame[i].Graphic is not Text { Value.Length: > 0 } text || text.Node.GetAbove<UIConfig>() is not { } window) continue;
            if (!frame[i].Place.Around(text.Bounds).Overlaps(frame[i].Clip)) continue;
            foreach (var fault in WordFaults(text, english).Concat(LookFaults(text, frame, i)))
                yield return $"{window.Node.Name}/{text.Node.Name} \"{text.PlainValue}\" {fault}";
        }
    }

    private static IEnumerable<string> WordFaults(Text text, bool english)
    {
        if (!text.Rich) yield break;
        var ours = Literals.Without(text.Value!);
        if (Placeholder().IsMatch(ours)) yield return "has an unfilled placeholder";
        if (english && Chinese().IsMatch(ours)) yield return "is Chinese: translate it, or mark a player's words with Literal()";
    }

    private static IEnumerable<string> LookFaults(Text text, List<DrawnGraphic> frame, int index)
    {
        // What is typed scrolls inside its field.
        if (text.Node.GetAbove<InputField>() != null) yield break;
        var drawn = frame[index];
        var bounds = text.Bounds;
        var box = text.Node.Rect;
        var seen = drawn.Place.Around(bounds);
        // A line is higher than its letters, so one line may be higher than its box.
        var spare = Math.Max(Slack, text.Style.Size * 0.6f);
        if (box.Width > 0 && bounds.Width > box.Width + Slack || box.Height > 0 && bounds.Height > box.Height + spare)
            yield return $"leaves its box: it needs {bounds.Width:0} x {bounds.Height:0} and has {box.Width:0} x {box.Height:0}";
        else if (drawn.Clip == Screen.InWindow && (SticksOut(seen, drawn.Clip, 0) || SticksOut(seen, drawn.Clip, 1)))
            yield return "leaves the screen";
        else if (Background(text.Node) is { } panel && frame.FindLastIndex(index, other => other.Graphic == panel) is >= 0 and var at &&
                 frame[at].Place.Around(panel.Node.Rect) is var area && area.Overlaps(seen) && SticksOut(seen, area, 0))
            yield return $"sticks out of the side of '{panel.Node.Name}'";

        // A badge is a sign, not something to read.
        var isRead = Background(text.Node) is not { Sprite.Name: "badge" };
        var letters = text.LetterSize * seen.Height / bounds.Height / Screen.Scale;
        if (isRead && letters < SmallestLetters - Breath) yield return $"is too small to read: its letters have a size of {letters:0.0}";
        if (isRead && BadgeOver(frame, index, seen.And(drawn.Clip).Grow(-text.LetterSize * 0.15f)) is { } badge)
            yield return $"is covered by the badge of '{badge.Node.Parent!.Name}'";

        // Of a text that is scrolled to the edge, only its margin may be inside.
        if (text.Halo == null && !text.Value!.Contains("<color") && drawn.Clip.Contains(seen.Centre) &&
            ColorBehind(frame, index, seen.Centre) is { } behind && Contrast(text.Shown, behind) < LeastContrast)
            yield return "has the colour of its background: say on=\"panel.…\" on a container around it";
    }

    /// <summary>A red mark of the same window that touches a text beside it.</summary>
    private static Graphic? BadgeOver(List<DrawnGraphic> frame, int index, Box letters)
    {
        var text = frame[index].Graphic;
        return frame.Skip(index + 1)
            .TakeWhile(other => !Hides(other, letters.Centre))
            .Where(static other => other.Graphic is Image { Sprite.Name: "badge" })
            .Where(other => !other.Place.Around(other.Graphic.Node.Rect).Grow(-BadgeRounding).And(other.Clip).And(letters).IsEmpty)
            .Select(static other => other.Graphic)
            .FirstOrDefault(badge => WindowOf(badge.Node) == WindowOf(text.Node));
    }

    /// <summary>As a menu hides what lies under it.</summary>
    private static bool Hides(DrawnGraphic drawn, Vector2 point) =>
        drawn.Graphic is Image { Sprite: { IsBackground: true, Name: not "badge" } } &&
        drawn.Clip.Contains(point) && drawn.Place.Around(drawn.Graphic.Node.Rect).Contains(point);

    private static Node? WindowOf(Node node)
    {
        Node? window = null;
        for (Node? above = node; above != null; above = above.Parent)
            if (above.Get<UIConfig>() != null)
                window = above;
        return window;
    }

    private static bool SticksOut(Box inner, Box outer, int axis) =>
        inner.Min[axis] < outer.Min[axis] - Slack || inner.Max[axis] > outer.Max[axis] + Slack;

    /// <summary>The nearest panel, card or button that holds the node, unless a scroll view cuts the node first.</summary>
    private static Image? Background(Node? node)
    {
        for (; node != null && node.Get<Clip>() == null; node = node.Parent)
            if (node.Get<Image>() is { Sprite.IsBackground: true } image) return image;
        return null;
    }

    /// <summary>Blends what was drawn earlier at a point, front to back. Null if that is unknown or not opaque.</summary>
    private static Color? ColorBehind(List<DrawnGraphic> frame, int index, Vector2 point)
    {
        var sum = Vector3.Zero;
        var clear = 1f;
        for (var i = index - 1; i >= 0 && clear > 0.05f; i--)
        {
            var (graphic, place, clip, alpha) = frame[i];
            var box = graphic.Node.Rect;
            if (graphic is not (Image { Sprite: not null } or ColorBox or RawImage)) continue;
            if (!clip.Contains(point) || !place.TryFind(point, out var local) || !box.Contains(local)) continue;
            var own = graphic switch
            {
                ColorBox => Color.White,
                Image { Kind: ImageKind.Plain } image =>
                    image.Sprite!.ColorAt(box.Size, new Vector2(local.X - box.Min.X, box.Max.Y - local.Y)),
                _ => null,
            };
            if (own * graphic.Color is not { } color) return null;
            sum += new Vector3(color.R, color.G, color.B) * (color.A * alpha * clear);
            clear *= 1 - color.A * alpha;
        }
        return clear > 0.05f ? null : new Color(sum.X, sum.Y, sum.Z);
    }

    private static float Contrast(Color a, Color b)
    {
        var (x, y) = (Luminance(a) + 0.05f, Luminance(b) + 0.05f);
        return Math.Max(x, y) / Math.Min(x, y);

        static float Luminance(Color c) => 0.2126f * MathF.Pow(c.R, 2.2f) + 0.7152f * MathF.Pow(c.G, 2.2f) + 0.0722f * MathF.Pow(c.B, 2.2f);
    }

    [GeneratedRegex(@"\{\d+([:,][^}]*)?\}")]
    private static partial Regex Placeholder();

    [GeneratedRegex(@"[\u4e00-\u9fff]")]
    private static partial Regex Chinese();
}
