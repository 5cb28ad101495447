namespace Zanpari.Server;

/// <summary>
/// The machine's clock without its mistakes, and how far developers have moved the server's away from it. Time never runs back: what is
/// stored would lie ahead, and stand still until then.
/// </summary>
public sealed class ServerTime : Area
{
    /// <summary>Times travel as 32 bits, and periods around the present have to fit too.</summary>
    private const int Margin = 366 * Clock.Day, Last = int.MaxValue - Margin;

    /// <summary>A longer leap is rather the end of another mistake.</summary>
    private const int LongestBreak = 30 * Clock.Day;

    private long _shift;

    /// <summary>The time when it was last read, and what the machine's clock said then: less, after it has been set back.</summary>
    private (long Time, long Machine) _latest;

    /// <summary>The same from before the server's start, if that clock was behind by then. Time goes on from there once it is right.</summary>
    private (long Time, long Machine)? _before_start;

    public override int Order => -100;
    public override string Schema => """
        CREATE TABLE IF NOT EXISTS clock (id INTEGER PRIMARY KEY CHECK (id = 1), shift INTEGER NOT NULL);
        CREATE TABLE IF NOT EXISTS latest_time (id INTEGER PRIMARY KEY CHECK (id = 1), time INTEGER NOT NULL, machine INTEGER NOT NULL);
        """;

    public override void OnStart(Call call)
    {
        _shift = call.Db.Number($"SELECT shift FROM clock");
        if (call.Db.Query($"SELECT time, machine FROM latest_time", row => (row.GetInt64(0), row.GetInt64(1))) is [var stored])
            _latest = stored;
        else _latest.Time = _latest.Machine = LatestOfCharacters(call) - _shift;
        if (MachineTime(call.Server.Time) < _latest.Machine) _before_start = _latest;

        // Also when no request reads it: the clients' clocks go on meanwhile.
        call.Server.Every(TimeSpan.FromMinutes(1), turn =>
        {
            if (turn.Online.Any()) Store(turn);
        });
    }

    public override void OnLogin(Player player, string inviter) => Store(player.Call);

    internal Clock Read(TimeProvider time)
    {
        var machine = MachineTime(time);
        var earlier = _latest;
        // Since then no less has passed by the machine's clock than was counted: it is right again, and tells how long the machine was off.
        if (_before_start is { } before && machine - before.Machine >= _latest.Time - before.Time)
        {
            earlier = before;
            _before_start = null;
        }
        _latest = (Math.Max(_latest.Time, ContinueFrom(earlier, machine)), machine);
        return new((int)(_latest.Time + _shift), (int)time.LocalTimeZone.BaseUtcOffset.TotalSeconds);
    }

    /// <summary>A clock that is too far ahead counts as one far behind, at the same hour. It still tells how much time passes.</summary>
    private static long MachineTime(TimeProvider time)
    {
        var seconds = time.GetUtcNow().ToUnixTimeSeconds();
        return seconds > Last ? seconds % Margin : seconds;
    }

    /// <summary>The time that follows from an earlier one, now that the machine's clock has come this far.</summary>
    private static long ContinueFrom((long Time, long Machine) earlier, long machine)
    {
        var passed = Math.Max(0, machine - earlier.Machine);
        if (passed > LongestBreak) passed = Clock.Day;
        // Whole days ahead do no harm, as each still begins at its hour. The hours have to be waited for, or those of a clock that is ahead at
        // every start add up. That is best done in a long break, as the player gets nothing for them.
        var ahead = (earlier.Time - earlier.Machine) % Clock.Day;
        var is_long = passed > Clock.Day / 2 || (passed > Clock.Hour && passed + ahead > Clock.Day);
        if (is_long) passed -= Math.Min(ahead, passed);
        return Math.Max(machine, earlier.Time + passed);
    }

    /// <summary>
    /// The client asks when the machine's clock has been set, and may end right after. The time is stored in a turn of its own, as it has to
    /// be told even if the disk is full.
    /// </summary>
    [Endpoint(ServerCommon.SERVER_API_GET_SERVER_TIME)]
    public MsgTimeResult Tell(Call call)
    {
        call.Server.After(TimeSpan.Zero, Store);
        return Passports.Time(call);
    }

    [DevCommand(GMCode.servertimeadd)]
    public void Add(Call call, int day, int hour, int min) => Move(call, Seconds(day, hour, min));

    [DevCommand(GMCode.servertimereduce)]
    public void Reduce(Call call, int day, int hour, int min) => Move(call, -Seconds(day, hour, min));

    /// <summary>Earlier games have stored no other time. A day that has been counted stays, even if the clock has been set back since.</summary>
    private static long LatestOfCharacters(Call call) => call.Db.Number($"""
        SELECT max(value) FROM characters, json_each(iif(json_valid(document), document, 'null'), '$.profile')
        WHERE key IN ('counted_day', 'last_login_time', 'last_offline_time')
        """);

    private void Store(Call call)
    {
        _ = call.Clock;
        call.Db.Run($"REPLACE INTO latest_time VALUES (1, {_latest.Time}, {_latest.Machine})");
    }

    private static long Seconds(long day, long hour, long min) => day * Clock.Day + hour * Clock.Hour + min * 60;

    private void Move(Call call, long seconds)
    {
        if (call.Now + seconds is < Margin or > Last) throw Refuse.Invalid();
        var shift = _shift + seconds;
        call.Db.Run($"REPLACE INTO clock VALUES (1, {shift})");
        call.AfterCommit(() => _shift = shift);
    }
}
