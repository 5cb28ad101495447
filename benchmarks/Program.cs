/*
 * Chooses what to run from the arguments: five of them, led by the online player's class name,
 * turn the process into that one player and end it afterwards. Otherwise the benchmarks run in the
 * order of the two lists, whatever the order of the arguments.
 */
using Zanpari.Bench;

if (args is [nameof(OnlinePlayer), var passport, var port, var room_id, var whole_battle])
{
    OnlinePlayer.Run(passport, ushort.Parse(port), room_id, bool.Parse(whole_battle));
    return;
}

// All of them, or those named: './bench CardsBench'.
Action[] all =
[
    StartBench.Run, ServerBench.Run, OnlineBench.Run, BattleOpenBench.Run, SpritesBench.Run, PageBench.Run, CardsBench.Run, TablesBench.Run,
    ListBench.Run, WindowBench.Run, FrameworkBench.Run, BattleBench.Run, SceneBench.Run, TourBench.Run, MemoryBench.Run,
];
foreach (var run in all)
    if (args.Length == 0 || args.Contains(run.Method.DeclaringType!.Name))
        run();

// These take minutes: only when named.
Action[] slow = [BalanceBench.Run, EconomyBench.Run, CoopBench.Run, DuetBench.Run];
foreach (var run in slow)
    if (args.Contains(run.Method.DeclaringType!.Name))
        run();
