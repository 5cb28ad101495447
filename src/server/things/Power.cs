/*
 * Keeps a character's power, which recovers with time up to a cap that areas can raise. Nothing
 * ticks in the background: Of brings the stored count up to date when it is asked for, so code
 * that needs the present value goes through Of and not player.Get.
 */
namespace Zanpari.Server;

[Section("power")]
public sealed class Power : Recovering, ISynced
{
    public static int Cap(Player player) =>
        GlobalConfigCategory.Single.max_power + player.Call.Server.Areas.Sum(area => area.ExtraPower(player));

    /// <summary>The player's power as it is now.</summary>
    public static Power Of(Player player)
    {
        var power = player.Get<Power>();
        power.Recover(player);
        return power;
    }

    [Endpoint(ServerCommon.SERVER_API_USER_CHECK_POWER)]
    public static MsgUserPower Check(Player player) => Of(player).Record();

    /// <summary>
    /// Gives just the gap to the cap: 30 for a count of 70 under a cap of 100, and 0 when gifts
    /// have passed the cap.
    /// </summary>
    [DevCommand(GMCode.recoverypower)]
    public static void Fill(Player player) => player.Give(new ThingPowerParam(Math.Max(0, Cap(player) - Of(player).count)));

    public void Recover(Player player) => Recover(player.Clock, Cap(player), GlobalConfigCategory.Single.recover_one_power_time);

    public MsgUserPower Record() => new() { count = count, recover_start_time = recover_start_time };

    public IEnumerable<IMessage> Records() => [Record()];
}

public sealed class PowerRule : ThingRule<ThingPowerParam>
{
    protected override ResultCodeException Lack(ThingPowerParam thing) => new(ResultCode.PowerNotEnough, "体力不足");
    protected override long Held(Player player, ThingPowerParam thing) => Power.Of(player).count;

    protected override IEnumerable<ThingParam> Add(Player player, ThingPowerParam thing)
    {
        Change(player, thing.count);
        return [thing];
    }

    protected override void Remove(Player player, ThingPowerParam thing)
    {
        Change(player, -thing.count);
        player.Report(MissionConditionType.ConsumePower, thing.count);
    }

    /// <summary>
    /// Of first credits the time gone by, then the second Recover starts or stops the clock for the
    /// new count. Paying 10 from a full 100 leaves 90 and starts the period now; without that call
    /// it would start only at the next look.
    /// </summary>
    private static void Change(Player player, long by)
    {
        var power = Power.Of(player);
        power.count += by;
        power.Recover(player);
    }
}
