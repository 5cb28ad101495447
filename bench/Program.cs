using Zanpari.Bench;

TablesBench.Run();
