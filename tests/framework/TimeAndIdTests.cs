/*
 * Checks the client's clock and the ids built from time, process and a counter. Both rest on the
 * static TimeInfo, so the tests set its clock or FrameTime before they read a result.
 */
using Xunit;
using Zanpari.Engine;

namespace Zanpari.Framework.Tests;

public sealed class TimeAndIdTests : World
{
    [Fact]
    public void The_client_clock_follows_the_devices_date_and_place()
    {
        TimeInfo.Clock = new Shanghai();
        try
        {
            // client_now is local time in milliseconds: the UTC value plus 8 × 3,600,000.
            Assert.Equal(Shanghai.Now.ToUnixTimeMilliseconds() + 8 * 3600_000, TimeInfo.Instance.client_now);
            TimeInfo.Instance.server_minus_client_time = -500;
            Assert.Equal(TimeInfo.Instance.client_now - 500, TimeInfo.Instance.server_now);
        }
        finally
        {
            // Clock and instance are static; both are reset so that later tests run on the
            // engine's time again.
            TimeInfo.Instance.Dispose();
            TimeInfo.Clock = Time.Provider;
        }
    }

    [Fact]
    public void Ids_count_within_the_frames_time()
    {
        var ids = new IdGenerater();
        TimeInfo.Instance.FrameTime = 1577836800000 + 5000;
        // The seconds start at bit 34, the process 1 at bit 16, and the count fills the low 16
        // bits.
        Assert.Equal(5L << 34 | 0x10000 | 1, ids.GenerateId());
        // Uses up the counts to 65534. The next id reaches 65535, which logs the overflow and
        // starts again at 0.
        for (var i = 2; i < 65535; i++) ids.GenerateId();
        Assert.Empty(Logged.Errors);
        Assert.Equal(0, new IdStruct(ids.GenerateId()).Value);
        Assert.StartsWith("id count per sec overflow: 65535", Assert.Single(Logged.Errors));

        var unit_id = ids.GenerateUnitId(3);
        Assert.True(unit_id < 0);
        // The zone takes the ten bits from bit 24 on; the sign bit sets unit ids apart.
        Assert.Equal(3, unit_id >> 24 & 0x3FF);
        Assert.Equal("zone > MaxZone: 1025", Assert.Throws<ArgumentOutOfRangeException>(() => ids.GenerateUnitId(1025)).Message);
    }

    [Fact]
    public void Ids_come_apart_and_together_again()
    {
        TimeInfo.Instance.Update();
        var id = Game.IdGenerater.GenerateId();
        var instance_id = Game.IdGenerater.GenerateInstanceId();
        Assert.Equal((id, 1), (new IdStruct(id).ToLong(), new IdStruct(id).Process));
        Assert.Equal((instance_id, 1), (new InstanceIdStruct(instance_id).ToLong(), new InstanceIdStruct(instance_id).Process));
    }

    /// <summary>
    /// A clock that stands still. 20:30 UTC is already 04:30 of the next day at +8.
    /// </summary>
    private sealed class Shanghai : TimeProvider
    {
        public static readonly DateTimeOffset Now = new(2026, 3, 1, 20, 30, 0, TimeSpan.Zero);

        public override TimeZoneInfo LocalTimeZone { get; } = TimeZoneInfo.CreateCustomTimeZone("+8", TimeSpan.FromHours(8), "+8", "+8");
        public override DateTimeOffset GetUtcNow() => Now;
    }
}
