/*
 * Splits a text at a separator as slices of the original memory, each found when foreach asks for
 * it.
 */
namespace Zanpari.Framework;

public static class MemoryExtensions
{
    /// <summary>Walks the pieces of a text without copying any: <c>foreach (var piece in text.AsSpan().Split(','))</c></summary>
    public static SpanSplitEnumerator Split(
        this ReadOnlySpan<char> span, char separator, StringSplitOptions options = StringSplitOptions.None)
    {
        if (options is not (StringSplitOptions.None or StringSplitOptions.RemoveEmptyEntries))
            throw new ArgumentException($"Invalid value for {nameof(options)}: {options}");
        return new SpanSplitEnumerator(span, separator, options == StringSplitOptions.RemoveEmptyEntries);
    }
}

public ref struct SpanSplitEnumerator(ReadOnlySpan<char> sequence, char separator, bool should_remove_empty_entries)
{
    private ReadOnlySpan<char> _sequence = sequence;

    public ReadOnlySpan<char> Current { get; private set; }
    public bool IsFinished { get; private set; }

    public readonly SpanSplitEnumerator GetEnumerator() => this;

    public bool MoveNext()
    {
        while (!IsFinished)
        {
            // Without a further separator end is -1: the rest becomes the last piece, and the
            // slice from end + 1 starts at 0. So "a,,b" gives a, an empty piece and b, or just a
            // and b when empty ones are removed; an empty text gives one empty piece or none.
            var end = _sequence.IndexOf(separator);
            IsFinished = end < 0;
            Current = IsFinished ? _sequence : _sequence[..end];
            _sequence = _sequence[(end + 1)..];
            if (!Current.IsEmpty || !should_remove_empty_entries) return true;
        }
        return false;
    }
}
