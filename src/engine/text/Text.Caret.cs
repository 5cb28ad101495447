using System.Numerics;

namespace Zanpari.Engine;

/// <summary>Where letters stand, for who writes between them.</summary>
public sealed partial class Text
{
    /// <summary>The place between two letters, as high as its line and without width, in the node's own space.</summary>
    public Box CaretAt(int index)
    {
        var (layout, box, letter) = (Fitted(), Node.Rect, LetterOf(index));
        var caret = default(Box);
        foreach (ref readonly var line in layout.Lines)
        {
            var (left, bottom, end) = (Left(line.Width, box), Top(layout, box) - line.Top - line.Height, 0f);
            foreach (ref readonly var item in layout.Items.Slice(line.First, line.Count))
            {
                if (item.Index >= letter) return new Box(left + item.X, bottom, 0, line.Height);
                end = item.X + item.Width;
            }
            caret = new Box(left + end, bottom, 0, line.Height);
        }
        return caret;
    }

    /// <summary>The place between two letters that is nearest to a point of the node's own space.</summary>
    public int IndexAt(Vector2 point)
    {
        var (layout, box) = (Fitted(), Node.Rect);
        var (down, letter) = (Top(layout, box) - point.Y, 0);
        for (var i = 0; i < layout.Lines.Length; i++)
        {
            ref readonly var line = ref layout.Lines[i];
            var x = point.X - Left(line.Width, box);
            foreach (ref readonly var item in layout.Items.Slice(line.First, line.Count))
            {
                if (x < item.X + item.Width / 2) break;
                letter = item.Index + 1;
            }
            if (down < line.Top + line.Height) break;
        }
        return IndexOf(letter);
    }

    // The layout counts whole characters, strings count their halves.
    private int LetterOf(int index)
    {
        var letter = 0;
        for (var i = 0; i < index && i < _value.Length; i++)
            if (!char.IsLowSurrogate(_value[i]))
                letter++;
        return letter;
    }

    private int IndexOf(int letter)
    {
        var index = 0;
        for (; letter > 0 && index < _value.Length; letter--)
            index += char.IsHighSurrogate(_value[index]) && index + 1 < _value.Length ? 2 : 1;
        return index;
    }
}
