using Zanpari.Framework;

namespace Zanpari.Model;

/// <summary>A set of frames, as rising ranges that neither overlap nor touch. Both ends of a range belong to it.</summary>
public sealed class ValidRange
{
    private readonly List<(int begin, int end)> _valid_range = [];

    public int GetRangeCount() => _valid_range.Count;

    // All three are 0 while the set is empty.
    public int GetFirstRangeBegin() => _valid_range is [var first, ..] ? first.begin : 0;
    public int GetFirstRangeEnd() => _valid_range is [var first, ..] ? first.end : 0;
    public int GetLastRangeEnd() => _valid_range is [.., var last] ? last.end : 0;

    public bool IsInFirstRange(int frame) => _valid_range is [var first, ..] && first.begin <= frame && frame <= first.end;

    /// <summary>The frames that are missing between the first two ranges.</summary>
    public bool GetFirstGap(out (int begin, int end) gap)
    {
        gap = _valid_range is [var first, var second, ..] ? (first.end + 1, second.begin - 1) : default;
        return _valid_range.Count > 1;
    }

    public void Clear() => _valid_range.Clear();

    /// <summary>Returns whether the frame is new.</summary>
    public bool Add(int frame)
    {
        foreach (var (begin, end) in _valid_range)
            if (begin <= frame && frame <= end) return false;
        Add(frame, frame);
        return true;
    }

    public void Add(int begin, int end)
    {
        if (end < begin)
        {
            Log.Error("[OnlineBattleAdapter] ValidFrameRange Error: begin_frame > end_frame");
            return;
        }
        var at = 0;
        while (at < _valid_range.Count && _valid_range[at].end < begin - 1) at++;
        while (at < _valid_range.Count && _valid_range[at].begin - 1 <= end)
        {
            (begin, end) = (Math.Min(begin, _valid_range[at].begin), Math.Max(end, _valid_range[at].end));
            _valid_range.RemoveAt(at);
        }
        _valid_range.Insert(at, (begin, end));
    }
}
