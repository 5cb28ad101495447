using Zanpari.Content;
using Zanpari.Framework;
using Zanpari.Model;

namespace Zanpari.Bench;

/// <summary>
/// The first month of a player who pays nothing and plays half an hour a day, against the server's rules and in real battles. He should
/// have no idle day, something new on each day of the first week, the last chapter in the third or fourth week, and every hero.
/// </summary>
public static class EconomyBench
{
    private const int Days = 30, FirstWeek = 7;

    /// <summary>For tuning: ECONOMY_SEEDS=4,5 plays these months, so that several processes can share the work.</summary>
    public static void Run()
    {
        BattleBench.Begin();
        Game.Scene.AddComponent<LangNameComponent>();
        var seeds = (Environment.GetEnvironmentVariable("ECONOMY_SEEDS") ?? "1,2,3,4,5").Split(',').Select(int.Parse);
        PrintArrivals(seeds.SelectMany(PlayMonth));
    }

    /// <summary>What he holds on reaching each chapter, in the mean of all months. Accounts.Fair goes by it.</summary>
    private static void PrintArrivals(IEnumerable<KeyValuePair<int, PlayerInfo>> arrivals)
    {
        var chapters = arrivals.ToLookup(arrival => arrival.Key, arrival => arrival.Value);
        Console.WriteLine("reaches chapter  heroes  level  stars  artifacts  their level  talents  title");
        foreach (var chapter in chapters.OrderBy(chapter => chapter.Key))
            Console.WriteLine($"{chapter.Key - Chapters.First + 1,15}{chapter.Average(me => me.owned_hero.Count),8:0.0}"
                + $"{chapter.Average(me => me.owned_hero.Values.Average(hero => hero.hero_level)),7:0.0}"
                + $"{chapter.Average(me => me.owned_hero.Values.Average(hero => hero.hero_star)),7:0.0}"
                + $"{chapter.Average(me => me.artifact.Count),11:0.0}"
                + $"{chapter.Average(me => me.artifact.Select(artifact => artifact.level).DefaultIfEmpty().Average()),13:0.0}"
                + $"{chapter.Average(me => me.talent_level),9:0.0}{chapter.Average(me => me.mainline),7:0.0}");
    }

    private static SortedDictionary<int, PlayerInfo> PlayMonth(int seed)
    {
        using var player = new FreePlayer(seed);
        Console.WriteLine("day  chapters  battles       upgrades  heroes  level  stars  artifacts  talents  title   coins  crystals  new");
        var month = new List<(FreePlayer.Day Play, Standing Standing, string News)>();
        var before = player.Read(Standing.Of);
        for (var number = 1; number <= Days; number++)
        {
            var day = player.PlayDay();
            var now = player.Read(Standing.Of);
            month.Add((day, now, string.Join(", ", now.Owned.Except(before.Owned))));
            before = now;
            Console.WriteLine($"{number,3}{now.Chapters,10}  {day.Battles,-14}{day.Upgrades,8}{now.Heroes,8}{now.HeroLevel,7:0.0}"
                + $"{now.HeroStars,7:0.0}{now.Artifacts,11}{now.Talents,9}{now.Title,7}{now.Coins,8}{now.Crystals,10}  {month[^1].News}");
        }

        var heroes = HeroConfigCategory.Instance.GetAll().Values.Count(hero => !hero.Hide);
        var idle_days = month.Count(day => day.Play.RanDry || day.Play.Upgrades == 0);
        Console.WriteLine($"seed {seed}: idle_days {idle_days}, "
            + $"first_week_days_without_news {month.Take(FirstWeek).Count(day => day.News == "")}, "
            + $"last_chapter_day {FirstDay(now => now.Chapters == Chapters.Count)}, "
            + $"every_hero_day {FirstDay(now => now.Heroes == heroes)}");
        return player.Arrivals;

        string FirstDay(Predicate<Standing> reached) =>
            month.FindIndex(day => reached(day.Standing)) is >= 0 and var i ? $"{i + 1}" : "none";
    }

    /// <param name="HeroLevel">Like the stars, the mean of all heroes.</param>
    /// <param name="Owned">What is news when it comes: a chapter cleared, a feature, a hero, a skin, an outfit or a ball.</param>
    private sealed record Standing(
        int Chapters, int Heroes, double HeroLevel, double HeroStars, int Artifacts, int Talents, int Title, long Coins, long Crystals,
        string[] Owned)
    {
        public static Standing Of(Server.Player player)
        {
            var lineup = Server.Lineup.Of(player);
            var chapters = player.Get<Server.ChapterProgress>().Passed.Count();
            UnlockRule[] features = [UnlockRule.Adventure1, UnlockRule.EggHatch, UnlockRule.Adventure2];
            return new(
                chapters, lineup.heros.Count, lineup.heros.Average(hero => hero.level), lineup.heros.Average(hero => hero.star),
                lineup.artifacts.Count, lineup.talent!.activated_max_talent, lineup.mainline,
                player.Count(new ThingMoneyParam(MoneyType.Coin, 0)), player.Count(new ThingMoneyParam(MoneyType.Gold, 0)),
                [
                    .. Enumerable.Range(1, chapters).Select(chapter => $"chapter {chapter}"),
                    .. features.Where(rule => Server.Unlocks.HasUnlocked(player, rule)).Select(rule => $"{rule}"),
                    .. lineup.heros.Select(hero => $"hero {hero.config_id}"),
                    .. player.Get<Server.HeroCollection>().skins.Select(id => $"skin {id}"),
                    .. player.Get<Server.TrainerSkinWardrobe>().items.Keys.Select(id => $"outfit {id}"),
                    .. player.Get<Server.SpriteBallWardrobe>().items.Keys.Select(id => $"ball {id}"),
                ]);
        }
    }
}
