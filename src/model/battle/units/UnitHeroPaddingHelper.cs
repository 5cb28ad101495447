namespace Zanpari.Model;

/// <summary>Where on their cell heroes are drawn.</summary>
public static class UnitHeroPaddingHelper
{
    private static readonly TSVector one_padding = Raw(0, 1717986944);
    private static readonly TSVector[] two_padding = [Raw(661424960, 0), Raw(-790273984, 1778116480)];
    private static readonly TSVector[] three_padding = [Raw(-790273984, 0), Raw(-712964544, 1215475712), Raw(846108544, 622770240)];

    /// <summary>Takes two of the room's draws for a little jitter, so only rules may call it.</summary>
    public static TSVector GetOffset(int unit_count, int index)
    {
        if (unit_count is < 0 or > 3) return TSVector.zero;
        var (offset, jitter) = unit_count <= 1
            ? (one_padding, 50)
            : ((unit_count == 2 ? two_padding : three_padding).ElementAtOrDefault(index), 100);
        var x = Room.Instance.Random(jitter, "HeroPadding1");
        var y = Room.Instance.Random(jitter, "HeroPadding2");
        return offset + new TSVector(x / 1000f, y / 1000f, FP.Zero);
    }

    private static TSVector Raw(long x, long y) => new(FP.FromRaw(x), FP.FromRaw(y), FP.Zero);
}
