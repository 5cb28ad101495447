namespace Zanpari.Server;

/// <summary>A count that time fills up to a cap. Gifts may pass the cap.</summary>
public class Recovering
{
    public long count;

    /// <summary>When the running period began; 0 at or above the cap.</summary>
    public int recover_start_time;

    /// <summary>Adds one for each full period. Also starts and stops the recovery, so it follows every change.</summary>
    public void Recover(Clock clock, int cap, int period)
    {
        if (count < cap && recover_start_time > 0)
        {
            var periods = clock.Since(recover_start_time) / period;
            count = Math.Min(cap, count + periods);
            recover_start_time += periods * period;
        }
        if (count >= cap) recover_start_time = 0;
        else if (recover_start_time == 0 || recover_start_time > clock.Now) recover_start_time = clock.Now;
    }
}
