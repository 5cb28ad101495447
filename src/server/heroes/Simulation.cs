namespace Zanpari.Server;

/// <summary>The outcome of the development commands that draw many times to show the odds, and give nothing.</summary>
internal static class Simulation
{
    public const int MaxRuns = 10_000;

    public static void Print(string title, IEnumerable<ThingParam> things)
    {
        var totals =
            from thing in things
            group thing.GetCount() by (thing.thing_type, id: thing.GetThingId()) into same
            orderby same.Key
            select $"  {same.Key.thing_type} {same.Key.id}: {same.Sum()}";
        Console.WriteLine(string.Join(Environment.NewLine, totals.Prepend($"{title} would give")));
    }
}
