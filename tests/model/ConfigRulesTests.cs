/*
 * Runs TableBuilder.Check over small tables made in memory and compares the problems it reports.
 * Sample carries one or more rule attributes on nearly every field, and its rows are built so that
 * each breaks chosen rules while the rest stay at defaults that pass. A second test uses the real
 * AdventureConfig to follow links between rows.
 */
using Xunit;
using Zanpari.Builder;

namespace Zanpari.Model.Tests;

public sealed class ConfigRulesTests
{
    /// <summary>
    /// Problems are expected in the order of Sample's fields, not of the rows, so moving a field
    /// changes the list. The rule on ThingMoneyParam is found inside things and reported under that
    /// type's own name.
    /// </summary>
    [Fact]
    public void Each_breach_names_its_column_and_row() => Assert.Equal(
        [
            "SampleCategory, Sample.quality, Orange has no row",
            "SampleCategory, Sample.level, (Gray, 3): is 3, where 2 is due",
            "SampleCategory, Sample.cost, (Gray, 3): is below 1",
            "SampleCategory, Sample.share, (Gray, 1): is above 100",
            "SampleCategory, Sample.name, (Gray, 3): is empty",
            "SampleCategory, Sample.keys, (Gray, 1): isn't as long as values",
            "SampleCategory, Sample.code, (Purple, 1): 7 stands in (Green, 1) too",
            "SampleCategory, Sample.money, (Gray, 1): MoneyConfigCategory has no row 99",
            "SampleCategory, Sample.look, (Gray, 3): MoneyConfigCategory has no quality Gray",
            "SampleCategory, Sample.cards, (Green, 1): hasn't 3 entries",
            "SampleCategory, Sample.score, (Gray, 3): 4 isn't above 4",
            "SampleCategory, Sample.place, (Blue, 1): '1|2|3' doesn't match \\d\\|\\d",
            "SampleCategory, ThingMoneyParam.money_type, (Gray, 3): MoneyConfigCategory has no row 98",
        ],
        TableBuilder.Check(SampleCategory.Of(
            new Sample
            {
                quality = QualityType.Gray, level = 1, code = 1, share = 101, keys = [1, 2], money = [MoneyType.Coin, (MoneyType)99],
            },
            new Sample
            {
                quality = QualityType.Gray, level = 3, code = 2, cost = [1, 0], name = "", look = QualityType.Gray, score = 4,
                things = [new ThingMoneyParam((MoneyType)98, 1)],
            },
            new Sample { quality = QualityType.Green, level = 1, code = 7, cards = [1, 2] },
            new Sample { quality = QualityType.Blue, level = 1, code = 8, place = "1|2|3" },
            new Sample { quality = QualityType.Purple, level = 1, code = 7 })));

    [Fact]
    public void A_chain_leads_from_row_to_row()
    {
        // Rows 1 and 2 point at each other correctly. Row 2 leads on to 3, which doesn't exist, so
        // 0 is due there. The filter on "due" leaves out what other rules say about these sparse
        // rows.
        var problems = TableBuilder.Check(AdventureConfigCategory.Of(
            new AdventureConfig { id = 1, next = 2, room_cfg_id = 1 },
            new AdventureConfig { id = 2, prev = 1, next = 3, room_cfg_id = 2 }));
        Assert.Equal("AdventureConfigCategory, AdventureConfig.next, 2: is 3, where 0 is due",
            Assert.Single(problems, problem => problem.Contains("due")));
    }

    public sealed class Sample
    {
        [Key, EveryValue] public QualityType quality;
        /// <summary>
        /// Counting starts anew at 1 for each quality: Gray has 1 and 3, so 2 is due at the second.
        /// </summary>
        [Key, NoGap(1, Per = nameof(quality))] public int level;
        /// <summary>
        /// Rules on an array look at its entries: [1, 0] fails because of the 0.
        /// </summary>
        [Min(1)] public int[] cost = [1];
        [Max(100)] public int share;
        [NotEmpty] public string name = "name";
        [AsLongAs(nameof(values))] public int[] keys = [1];
        public int[] values = [1];
        /// <summary>
        /// The default would repeat, so each row of the test sets its own code; only the 7 of Green
        /// and Purple is shared.
        /// </summary>
        [Unique] public int code;
        [Refers<MoneyConfigCategory>(OrNone = true)] public MoneyType[] money = [MoneyType.None];
        [Refers<MoneyConfigCategory>(Column = nameof(MoneyConfig.quality))] public QualityType look = QualityType.Blue;
        [Length(3, OrNone = true)] public int[] cards = [];
        /// <summary>
        /// Rows are compared within one quality, and an equal score is already a breach. That is
        /// why the default 4 may recur across qualities, but not in both Gray rows.
        /// </summary>
        [Rising(Per = nameof(quality))] public int score = 4;
        /// <summary>
        /// The whole text has to match: "1|2|3" contains a match and still fails.
        /// </summary>
        [Matches(@"\d\|\d")] public string place = "1|2";
        public ThingParam[] things = [];
    }

    public sealed class SampleCategory : PairCategory<SampleCategory, QualityType, int, Sample>;
}
