/*
 * Plays the waves of a recruit. Recruit takes the payment for wave 0, or checks that a later wave
 * was earned, and then lets Walk draw the units and decide who is caught and whether another wave
 * follows. The earned wave is kept in free_type and free_wave until the next call replaces it.
 * Simulate runs the same waves without a player and prints the totals.
 */
using static Zanpari.Model.ServerCommon;

namespace Zanpari.Server;

/// <summary>A recruit sends a wave of rewards past a trap. If enough of them get through, another wave follows for free.</summary>
[Section("recruiting")]
public sealed class Recruiting
{
    /// <summary>So many more units walk than a free wave takes, where the table doesn't give their number.</summary>
    private const int SpareUnits = 2;

    /// <summary>
    /// Belongs to free_wave and means nothing while that is 0.
    /// </summary>
    public RecruitType free_type;

    /// <summary>The free wave that has been earned; 0 for none.</summary>
    public int free_wave;

    [Endpoint(SERVER_API_USER_RECRUIT)]
    public static MsgRecruitResult Recruit(Player player, RecruitType type, int wave)
    {
        var row = RecruitConfigCategory.Instance.Get(type)!;
        var state = player.Get<Recruiting>();
        // Wave 0 is the paid start. Any other wave must match both the saved type and the saved
        // number, so a wave earned by one type can't be used with another.
        if (wave == 0)
        {
            player.Pay(new ThingMoneyParam(MoneyType.RecruitToken, row.consume));
            player.Report(MissionConditionType.Recruit, Helpers(type));
            player.Report(MissionConditionType.RecruitBattleStart);
        }
        else if ((type, wave) != (state.free_type, state.free_wave))
            throw Refuse.Because();

        var (result, gains) = Walk(player.Call, row, wave);
        // Written after every walk. This uses up the free wave just played, and a paid recruit
        // drops one that was still waiting.
        state.free_type = type;
        state.free_wave = result.next_wave_id;
        var heroes = player.Get<HeroCollection>().heroes;
        // Copied into a list because Keys is a live view, which would already contain the new
        // heroes after Give.
        List<int> before = [.. heroes.Keys];
        player.Give(gains);
        result.new_hero_ids_list = [.. heroes.Keys.Except(before)];
        return result;
    }

    [DevCommand(GMCode.recruit_10_loop)]
    public static void Simulate(Call call, [Range(1, Simulation.MaxRuns)] int count)
    {
        var row = RecruitConfigCategory.Instance.Get(RecruitType.Ten)!;
        var gains = new List<ThingParam>();
        // One recruit includes its free waves, so done rises only when no further wave follows.
        for (int done = 0, wave = 0; done < count; done += wave == 0 ? 1 : 0)
        {
            var walked = Walk(call, row, wave);
            gains.AddRange(walked.Gains);
            wave = walked.Result.next_wave_id;
        }
        Simulation.Print($"{count} tenfold recruits", gains);
    }

    private static int Helpers(RecruitType type) => type == RecruitType.Ten ? 10 : 1;

    private static (MsgRecruitResult Result, List<ThingParam> Gains) Walk(Call call, RecruitConfig row, int wave)
    {
        var pool = RewardPoolConfigCategory.Instance.GetPoolCfgs(OrLast(row.reward_pool));
        // Past the end of the table the number is worked out: if the last requirement is 10, then
        // 10 + 2 = 12 units walk.
        var units = wave < row.wave_select_counts.Length ? row.wave_select_counts[wave] : OrLast(row.free_require_counts) + SpareUnits;
        var result = new MsgRecruitResult();
        var gains = new List<ThingParam>();
        for (var i = 0; i < units; i++)
        {
            var unit = call.Draw(pool, outcome => outcome.weight);
            result.select_reward_ids.Add(unit.id);
            // A caught unit stays in select_reward_ids and its position is noted; only the others
            // add to the gains.
            if (call.Random.Next(100) < RecruitConfig.CaughtPercent) result.not_gain_reward_index.Add(i);
            else gains.Add(unit.reward[0].Times(Helpers(row.id)));
        }
        // Counts the units that got through, not the multiplied rewards. If 6 are required and 2
        // of 8 are caught, the 6 left earn the next wave. Waves beyond the table earn none, which
        // ends the chain.
        if (wave < row.free_require_counts.Length && gains.Count >= row.free_require_counts[wave]) result.next_wave_id = wave + 1;
        return (result, gains);

        // The wave's own entry, or the last one for later waves. The array needs at least one
        // entry.
        int OrLast(int[] by_wave) => by_wave[Math.Min(wave, by_wave.Length - 1)];
    }
}
