using MemoryPack;

namespace Zanpari.Model;

/// <summary>Attributes with their values, in thousandths.</summary>
[MemoryPackable]
public sealed partial class NumericKV
{
    [Component] public NumericType[] key { get => field ?? []; set; }
    [AsLongAs(nameof(key))] public long[] value { get => field ?? []; set; }
}
