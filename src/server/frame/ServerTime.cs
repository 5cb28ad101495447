namespace Zanpari.Server;

/// <summary>The machine's clock, and how far developers have moved the server's away from it.</summary>
public sealed class ServerTime : Area
{
    private long _shift;

    public override int Order => -100;
    public override string Schema => "CREATE TABLE IF NOT EXISTS clock (id INTEGER PRIMARY KEY CHECK (id = 1), shift INTEGER NOT NULL);";

    public override void OnStart(Call call) => _shift = call.Db.Number($"SELECT shift FROM clock");

    internal Clock Read(TimeProvider time) =>
        new((int)(time.GetUtcNow().ToUnixTimeSeconds() + _shift), (int)time.LocalTimeZone.BaseUtcOffset.TotalSeconds);

    [DevCommand(GMCode.servertimeadd)]
    public void Add(Call call, int day, int hour, int min) => Move(call, Seconds(day, hour, min));

    [DevCommand(GMCode.servertimereduce)]
    public void Reduce(Call call, int day, int hour, int min) => Move(call, -Seconds(day, hour, min));

    private static long Seconds(long day, long hour, long min) => day * Clock.Day + hour * Clock.Hour + min * 60;

    private void Move(Call call, long seconds)
    {
        // Times travel as 32 bits, and periods around the present have to fit too.
        const int Margin = 366 * Clock.Day;
        if (call.Now + seconds is < Margin or > int.MaxValue - Margin) throw Refuse.Invalid();
        var shift = _shift + seconds;
        call.Db.Run($"REPLACE INTO clock VALUES (1, {shift})");
        call.AfterCommit(() => _shift = shift);
    }
}
