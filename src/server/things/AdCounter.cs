namespace Zanpari.Server;

/// <summary>Counts the advertisements of one day.</summary>
public sealed class AdCounter
{
    /// <summary>When the day began that <see cref="count"/> belongs to.</summary>
    public int day;
    public int count;

    /// <summary>A clock that is set back doesn't bring a new day.</summary>
    public int On(int today) => today > day ? 0 : count;

    /// <summary>Counts one more, or refuses at the limit.</summary>
    public void Watch(Player player, int today, int limit)
    {
        if (On(today) >= limit) throw Refuse.UsedUp();
        (count, day) = (On(today) + 1, Math.Max(day, today));
        player.Report(MissionConditionType.WatchAd);
    }
}
