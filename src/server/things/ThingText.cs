namespace Zanpari.Server;

/// <summary>Writes things as <see cref="ThingParamUtil"/> reads them, and reads those that were stored.</summary>
public static class ThingText
{
    public static string Write(ThingParam thing) => thing switch
    {
        ThingExpParam or ThingPowerParam or ThingBattlePassExpParam => $"{thing.GetType().Name}:{thing.GetCount()}",
        ThingNewChargeParam or ThingHeroSkinParam => $"{thing.GetType().Name}:{thing.GetThingId()}",
        _ => $"{thing.GetType().Name}:{thing.GetThingId()}:{thing.GetCount()}",
    };

    public static string Join(IEnumerable<ThingParam> things) => string.Join('+', things.Select(Write));

    /// <summary>
    /// The things of a stored text. One that has left the tables since is left out: nobody can have it, and it must not take the others along.
    /// </summary>
    public static List<ThingParam> Read(string stored) =>
        [.. stored.Split('+').Select(Parse).OfType<ThingParam>().Where(thing => thing.GetCount() > 0 && ThingRule.Knows(thing))];

    /// <summary>The same thing, so many times over.</summary>
    public static ThingParam Times(this ThingParam thing, long times) => thing.Clone(thing.GetCount() * times);

    private static ThingParam? Parse(string text)
    {
        try
        {
            return ThingParamUtil.ParseFromString(text);
        }
        catch (Exception error) when (error is FormatException or OverflowException)
        {
            return null;
        }
    }
}
