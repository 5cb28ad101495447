using Zanpari.Bench;

// All of them, or those named: './bench CardsBench'.
Action[] all = [StartBench.Run, ServerBench.Run, BattleOpenBench.Run, SpritesBench.Run, PageBench.Run, CardsBench.Run, TablesBench.Run, ListBench.Run, WindowBench.Run, FrameworkBench.Run, BattleBench.Run, SceneBench.Run];
foreach (var run in all)
    if (args.Length == 0 || args.Contains(run.Method.DeclaringType!.Name))
        run();

// These take minutes: only when named.
Action[] slow = [BalanceBench.Run, CoopBench.Run];
foreach (var run in slow)
    if (args.Contains(run.Method.DeclaringType!.Name))
        run();
