namespace Zanpari.Server;

/// <summary>Writes things as <see cref="ThingParamUtil"/> reads them.</summary>
public static class ThingText
{
    public static string Write(ThingParam thing) => thing switch
    {
        ThingExpParam or ThingPowerParam or ThingBattlePassExpParam => $"{thing.GetType().Name}:{thing.GetCount()}",
        ThingNewChargeParam or ThingHeroSkinParam => $"{thing.GetType().Name}:{thing.GetThingId()}",
        _ => $"{thing.GetType().Name}:{thing.GetThingId()}:{thing.GetCount()}",
    };

    public static string Join(IEnumerable<ThingParam> things) => string.Join('+', things.Select(Write));

    /// <summary>The same thing, so many times over.</summary>
    public static ThingParam Times(this ThingParam thing, long times) => thing.Clone(thing.GetCount() * times);
}
