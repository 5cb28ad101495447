namespace Zanpari.Server;

/// <summary>Counts what a player may have a few times a day, most of it for an advertisement.</summary>
public sealed class AdCounter
{
    /// <summary>When the day began that <see cref="count"/> belongs to.</summary>
    public int day;
    public int count;

    /// <summary>A clock that is set back doesn't bring a new day.</summary>
    public int On(int today) => today > day ? 0 : count;

    /// <summary>Counts one more, or refuses at the limit.</summary>
    public void Add(int today, int limit)
    {
        if (On(today) >= limit) throw Refuse.UsedUp();
        count = On(today) + 1;
        day = Math.Max(day, today);
    }

    /// <summary>The same for a watched advertisement, which missions ask for.</summary>
    public void Watch(Player player, int today, int limit)
    {
        Add(today, limit);
        player.Report(MissionConditionType.WatchAd);
    }
}
