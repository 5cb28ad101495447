using System.Globalization;

namespace Zanpari.Model;

/// <summary>
/// Things as the game server writes them: "ThingGoodsParam:1001:5", several joined by '+'. And lists of things, as screens and
/// analytics want them.
/// </summary>
public static class ThingParamUtil
{
    private static readonly Dictionary<string, Func<string[], ThingParam>> Kinds = new()
    {
        [nameof(ThingMoneyParam)] = parts => new ThingMoneyParam(Id<MoneyType>(parts), Count(parts)),
        [nameof(ThingGoodsParam)] = parts => new ThingGoodsParam(Id(parts), Count(parts)),
        [nameof(ThingExpParam)] = parts => new ThingExpParam(Count(parts, 1)),
        [nameof(ThingHeroParam)] = parts => new ThingHeroParam(Id(parts), Count(parts)),
        [nameof(ThingPowerParam)] = parts => new ThingPowerParam(Count(parts, 1)),
        [nameof(ThingArtifactParam)] = parts => new ThingArtifactParam(Id(parts), Count(parts)),
        [nameof(ThingActiveParam)] = parts => new ThingActiveParam(Id<ActiveType>(parts), Count(parts)),
        [nameof(ThingNewChargeParam)] = parts => new ThingNewChargeParam(Id(parts)),
        [nameof(ThingBattlePassParam)] = parts => new ThingBattlePassParam(Id<BattlePassType>(parts), Count(parts)),
        [nameof(ThingBattlePassExpParam)] = parts => new ThingBattlePassExpParam(Count(parts, 1)),
        [nameof(ThingMonthCardParam)] = parts => new ThingMonthCardParam(Id<MonthCardType>(parts), Count(parts)),
        [nameof(ThingHeroSkinParam)] = parts => new ThingHeroSkinParam(Id(parts)),
        [nameof(ThingUserFaceParam)] = parts => new ThingUserFaceParam(Id(parts), Count(parts)),
        [nameof(ThingUserFaceFrameParam)] = parts => new ThingUserFaceFrameParam(Id(parts), Count(parts)),
        [nameof(ThingTrainerSkinParam)] = parts => new ThingTrainerSkinParam(Id(parts), Count(parts)),
        [nameof(ThingSpriteBallParam)] = parts => new ThingSpriteBallParam(Id(parts), Count(parts)),
        [nameof(ThingHeroDebrisParam)] = parts => new ThingHeroDebrisParam(Id(parts), Count(parts)),
        [nameof(ThingHatchEggParam)] = parts => new ThingHatchEggParam(Id(parts), Count(parts)),
        [nameof(ThingMonthCardDayParam)] = parts => new ThingMonthCardDayParam(Id<MonthCardType>(parts), Count(parts)),
        [nameof(ThingTicketParam)] = parts => new ThingTicketParam(Id(parts), Count(parts)),
    };

    /// <summary>The thing of a text, or null for an empty one. Parts that the text lacks are 0.</summary>
    public static ThingParam? ParseFromString(string? s)
    {
        if (string.IsNullOrEmpty(s)) return null;
        var parts = s.Split(':');
        return Kinds.TryGetValue(parts[0], out var parse) ? parse(parts) : throw new FormatException("Invalid ThingParamType");
    }

    public static List<ThingParam> ParseFromListString(string? s) =>
        [.. (s ?? "").Split('+', StringSplitOptions.RemoveEmptyEntries).Select(thing => ParseFromString(thing)!)];

    /// <summary>The same things, with equal ones added up where the first of them stood.</summary>
    public static List<ThingParam> Merge(IEnumerable<ThingParam> things, bool force_merge_artifact)
    {
        var merged = new List<ThingParam>();
        foreach (var thing in things)
        {
            var at = thing.merge_enable || (force_merge_artifact && thing is ThingArtifactParam)
                ? merged.FindIndex(other => other.Merge(thing) != null)
                : -1;
            if (at < 0) merged.Add(thing);
            else merged[at] = merged[at].Merge(thing)!;
        }
        return merged;
    }

    /// <summary>The order of reward lists: the most precious first, then by id.</summary>
    public static int Sort(ThingParam one, ThingParam two)
    {
        var quality = two.GetQuality().CompareTo(one.GetQuality());
        return quality != 0 ? quality : one.GetThingId().CompareTo(two.GetThingId());
    }

    /// <summary>The things as analytics events carry them: what, and how many of it.</summary>
    public static (List<string> ids, List<long> counts) GetTAAward(params IReadOnlyList<ThingParam> things) =>
        ([.. things.Select(thing => $"{thing.GetThingId()}:{thing.thing_type}")], [.. things.Select(thing => thing.GetCount())]);

    private static int Id(string[] parts) => parts.Length > 1 ? int.Parse(parts[1], CultureInfo.InvariantCulture) : 0;

    /// <summary>A value of the enumeration by name or number; a number may be one that this client doesn't know yet.</summary>
    private static T Id<T>(string[] parts) where T : struct, Enum
    {
        if (parts.Length < 2) return default;
        return Enum.IsDefined(typeof(T), parts[1]) ? Enum.Parse<T>(parts[1]) : (T)Enum.ToObject(typeof(T), Id(parts));
    }

    private static long Count(string[] parts, int at = 2) => parts.Length > at ? long.Parse(parts[at], CultureInfo.InvariantCulture) : 0;
}
