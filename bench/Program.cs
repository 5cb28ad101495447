using Zanpari.Bench;

// All of them, or those named: 'dotnet run -c Release --project bench -- TablesBench'.
foreach (Action run in new[] { TablesBench.Run, CardsBench.Run, ListBench.Run, FrameworkBench.Run })
    if (args.Length == 0 || args.Contains(run.Method.DeclaringType!.Name))
        run();
