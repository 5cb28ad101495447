using Zanpari.Bench;

TablesBench.Run();
ListBench.Run();
FrameworkBench.Run();
