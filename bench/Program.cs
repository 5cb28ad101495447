using Zanpari.Bench;

TablesBench.Run();
CardsBench.Run();
ListBench.Run();
FrameworkBench.Run();
