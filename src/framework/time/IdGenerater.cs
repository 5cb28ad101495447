/*
 * Packs a whole-second time, a process number and a running counter into one long, and unpacks it
 * through two structs. Each generator method takes the second from TimeInfo's frame time, counts
 * the ids made in it, steps its counter and shifts the parts together. Child, instance and unit
 * ids have separate counters. These change without a lock, so calls must not overlap.
 */
namespace Zanpari.Framework;

/// <summary>
/// Makes 64-bit ids from the frame's time and a counter: time in the top bits, then the process (always 1), then the counter.
/// </summary>
public sealed class IdGenerater : IDisposable
{
    public const int Mask18bit = 0x3FFFF;
    public const int MaxZone = 1024;

    private long epoch2020 = (new DateTime(2020, 1, 1) - DateTime.UnixEpoch).Ticks / TimeSpan.TicksPerMillisecond;
    private ushort value;
    private uint lastIdTime;
    private ushort idThisSecCount;

    /// <summary>
    /// Read once, when the generator is made. Counting from the start of the year keeps the seconds
    /// small for their 28 bits: 10 January, 00:00, gives 9 * 86,400 = 777,600.
    /// </summary>
    private long instanceIdEpoch =
        (new DateTime(TimeInfo.Clock.GetLocalNow().Year, 1, 1) - DateTime.UnixEpoch).Ticks / TimeSpan.TicksPerMillisecond;
    private uint instanceIdValue;
    private uint lastInstanceIdTime;
    private uint instanceIdThisSecCount;

    private ushort unitIdValue;
    private uint lastUnitIdTime;
    private ushort unitIdThisSecCount;

    public static IdGenerater Instance { get; } = new();

    /// <summary>The key of a child under its parent.</summary>
    public long GenerateId()
    {
        var time = SecondsSince(epoch2020);
        Count16(time, ref lastIdTime, ref idThisSecCount, "id count per sec overflow: {0}");
        value = Next16(value);
        return new IdStruct(time, 1, value).ToLong();
    }

    /// <summary>Marks one life of an entity.</summary>
    public long GenerateInstanceId()
    {
        var time = SecondsSince(instanceIdEpoch);
        if (time != lastInstanceIdTime)
        {
            lastInstanceIdTime = time;
            instanceIdThisSecCount = 0;
        }
        // Only logs; the id is still made. The 262,143rd of a second takes the last unused value,
        // as the counter has 0 to 262,142.
        if (++instanceIdThisSecCount >= Mask18bit)
            Log.Error("instanceid count per sec overflow: {0}", instanceIdThisSecCount);

        instanceIdValue = instanceIdValue + 1 > Mask18bit - 1 ? 0 : instanceIdValue + 1;
        return new InstanceIdStruct(time, 1, instanceIdValue).ToLong();
    }

    /// <summary>Always negative, so that a unit's id never meets another kind of id.</summary>
    public long GenerateUnitId(int zone)
    {
        if (zone is < 0 or > MaxZone) throw new ArgumentOutOfRangeException(null, $"zone > MaxZone: {zone}");

        var time = SecondsSince(epoch2020);
        Count16(time, ref lastUnitIdTime, ref unitIdThisSecCount, "unitid count per sec overflow: {0}");
        unitIdValue = Next16(unitIdValue);
        return long.MinValue | ((long)time << 34) | ((long)zone << 24) | (1L << 16) | unitIdValue;
    }

    public void Dispose()
    {
        epoch2020 = 0;
        instanceIdEpoch = 0;
        value = 0;
    }

    /// <summary>
    /// The division drops the part second: 61,999 ms gives 61.
    /// </summary>
    private static uint SecondsSince(long epoch) => (uint)((TimeInfo.Instance.FrameTime - epoch) / 1000);

    private static void Count16(uint time, ref uint last_time, ref ushort count, string overflow)
    {
        if (time != last_time)
        {
            last_time = time;
            count = 0;
        }
        if (++count == ushort.MaxValue) Log.Error(overflow, count);
    }

    /// <summary>
    /// After 65,534 comes 0, so 65,535 is never given out. The counter does not restart with a new
    /// second.
    /// </summary>
    private static ushort Next16(ushort value) => (ushort)(value + 1 == ushort.MaxValue ? 0 : value + 1);
}

/// <summary>The parts of an id of <see cref="IdGenerater.GenerateId"/>.</summary>
public readonly struct IdStruct(uint time, int process, ushort value)
{
    public readonly uint Time = time;
    public readonly int Process = process;
    public readonly ushort Value = value;

    /// <summary>
    /// The unsigned shift brings in zeros, so a negative id does not spread its sign over the time;
    /// the mask cuts the time bits off the process.
    /// </summary>
    public IdStruct(long id) : this((uint)((ulong)id >> 34), (int)(id >> 16) & IdGenerater.Mask18bit, (ushort)id) { }

    /// <summary>
    /// Widening before the shift keeps the high bits: time 1, process 1, value 1 give
    /// 17,179,869,184 + 65,536 + 1.
    /// </summary>
    public long ToLong() => Value | ((long)Process << 16) | ((long)Time << 34);

    public override string ToString() => $"process: {Process}, time: {Time}, value: {Value}";
}

/// <summary>The parts of an id of <see cref="IdGenerater.GenerateInstanceId"/>.</summary>
public readonly struct InstanceIdStruct(uint time, int process, uint value)
{
    public readonly uint Time = time;
    public readonly int Process = process;
    public readonly uint Value = value;

    public InstanceIdStruct(int process, uint value) : this(0, process, value) { }

    /// <summary>
    /// The counter has 18 bits here, not 16, so IdStruct would split these ids wrongly.
    /// </summary>
    public InstanceIdStruct(long id)
        : this((uint)((ulong)id >> 36), (int)(id >> 18) & IdGenerater.Mask18bit, (uint)id & IdGenerater.Mask18bit) { }

    public long ToLong() => Value | ((long)Process << 18) | ((long)Time << 36);

    public override string ToString() => $"process: {Process}, value: {Value} time: {Time}";
}
