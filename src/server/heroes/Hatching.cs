/*
 * Opens eggs for rewards and score, and lets the score be spent on a loop of reward steps. Open
 * pays one egg at a time, adds its score at once and collects what Contents draws, to be given in
 * one go at the end. SpendScore pays for the step in loop_cid and moves on to the next. Simulate
 * uses the same Contents but neither takes nor gives anything.
 */
using static Zanpari.Model.ServerCommon;

namespace Zanpari.Server;

/// <summary>Opening eggs, and the loop of further eggs that their score buys.</summary>
[Section("hatching")]
public sealed class Hatching
{
    /// <summary>The step of the loop that is next.</summary>
    public int loop_cid = FirstStep;

    /// <summary>
    /// The lowest key in the table, used for new players and whenever the loop starts over.
    /// </summary>
    private static int FirstStep => HatchLoopConfigCategory.Instance.GetAll().Keys.Min();

    [Endpoint(SERVER_API_USER_HATCH_GET_ALL)]
    public static MsgUserHatch State(Player player) =>
        new() { loop_cid = player.Get<Hatching>().loop_cid, eggs_info = player.Get<EggBasket>().ForReply() };

    /// <summary>Takes eggs of the kind itself first, then of those that are shown as it.</summary>
    [Endpoint(SERVER_API_USER_HATCH_OPEN_EGG)]
    public static MsgUserHatchOpenEggResult Open(Player player, int cid, [Range(1, HatchCommand.MaxEggs)] int count)
    {
        var table = HatchConfigCategory.Instance;
        var own = table.Get(cid) ?? throw Refuse.Invalid();
        var rewards = new List<ThingParam>();
        for (var i = 0; i < count; i++)
        {
            // Looked up anew for each egg, since the last payment may have used up a kind. With 3
            // of the kind itself and 2 of a child kind, a count of 5 takes the 3 first and then
            // the 2. If none is held, it falls back to the kind itself, and Pay has to deal with
            // the shortage.
            var egg = table.GetAll().Values.Where(row => row.parent == cid).Prepend(own)
                .FirstOrDefault(row => player.Count(new ThingHatchEggParam(row.id, 1)) > 0, own);
            player.Pay(new ThingHatchEggParam(egg.id, 1));
            player.Give(new ThingMoneyParam(MoneyType.HatchScore, egg.score));
            rewards.AddRange(Contents(player, egg));
        }
        var received = player.Give(rewards);
        player.Report(MissionConditionType.Hatch, count);
        return new() { info = State(player), things = ThingText.Join(received) };
    }

    [Endpoint(SERVER_API_USER_HATCH_COST_SCORE)]
    public static MsgUserHatch SpendScore(Player player)
    {
        var steps = HatchLoopConfigCategory.Instance;
        var hatching = player.Get<Hatching>();
        // A saved step that is no longer in the table counts as the first.
        var step = steps.Get(hatching.loop_cid) ?? steps.Get(FirstStep)!;
        player.Pay(new ThingMoneyParam(MoneyType.HatchScore, step.score));
        player.Grant(ReasonId.HATCH_COST_SCORE, step.rewards);
        // The step after the last isn't found, so the loop begins again: with steps 1 to 3, step 3
        // leads to 1. The indexes must follow each other without a gap, or the loop turns back
        // early.
        hatching.loop_cid = steps.Get(step.index + 1)?.index ?? FirstStep;
        return State(player);
    }

    [DevCommand(GMCode.open_egg_loop)]
    public static void Simulate(Player player, int id, [Range(1, Simulation.MaxRuns)] int count)
    {
        var egg = HatchConfigCategory.Instance.Get(id) ?? throw Refuse.Invalid();
        Simulation.Print($"{count} eggs of kind {id}", Enumerable.Range(0, count).SelectMany(_ => Contents(player, egg)));
    }

    /// <summary>
    /// Two weighted draws for each entry of the egg: first a group, then an item from that group's
    /// pool. The sequence is lazy, so the draws happen when the caller walks it, and walking it
    /// twice would draw twice.
    /// </summary>
    private static IEnumerable<ThingParam> Contents(Player player, HatchConfig egg) => egg.item.SelectMany(groups =>
    {
        var pool = player.Call.Draw(groups, group => group.weight).group_ref!;
        return player.Call.Draw(pool.items, item => item.weight).reward switch
        {
            HatchRewardItem_IdleCoin idle => [new ThingMoneyParam(MoneyType.Coin, HourlyCoins(player) * idle.minute / 60)],
            HatchRewardItem_Thing gift => gift.thing,
            _ => [],
        };
    });

    /// <summary>
    /// The coins in the idle reward of the player's current chapter. Without a row for that chapter
    /// the sum is 0.
    /// </summary>
    private static long HourlyCoins(Player player) =>
        (MythicAfkRewardConfigCategory.Instance.GetConfig(player.Get<ChapterProgress>().current_id)?.reward ?? [])
        .OfType<ThingMoneyParam>().Where(money => money.money_type == MoneyType.Coin).Sum(money => money.count);
}
