using Xunit;
using Zanpari.Builder;

namespace Zanpari.Model.Tests;

public sealed class ConfigRulesTests
{
    [Fact]
    public void EachBreachNamesItsColumnAndRow() => Assert.Equal(
        [
            "SampleCategory, Sample.quality, Orange has no row",
            "SampleCategory, Sample.level, (Gray, 3): is 3, where 2 is due",
            "SampleCategory, Sample.cost, (Gray, 3): is below 1",
            "SampleCategory, Sample.share, (Gray, 1): is above 100",
            "SampleCategory, Sample.name, (Gray, 3): is empty",
            "SampleCategory, Sample.keys, (Gray, 1): isn't as long as values",
            "SampleCategory, Sample.code, (Purple, 1): 7 stands in (Green, 1) too",
            "SampleCategory, Sample.money, (Gray, 1): MoneyConfigCategory has no row 99",
            "SampleCategory, ThingMoneyParam.money_type, (Gray, 3): MoneyConfigCategory has no row 98",
        ],
        TableBuilder.Check(SampleCategory.Of(
            new Sample { quality = QualityType.Gray, level = 1, code = 1, share = 101, keys = [1, 2], money = [MoneyType.Coin, (MoneyType)99] },
            new Sample { quality = QualityType.Gray, level = 3, code = 2, cost = [1, 0], name = "", things = [new ThingMoneyParam((MoneyType)98, 1)] },
            new Sample { quality = QualityType.Green, level = 1, code = 7 },
            new Sample { quality = QualityType.Blue, level = 1, code = 8 },
            new Sample { quality = QualityType.Purple, level = 1, code = 7 })));

    public sealed class Sample
    {
        [Key, EveryValue] public QualityType quality;
        [Key, NoGap(1, Per = nameof(quality))] public int level;
        [Min(1)] public int[] cost = [1];
        [Max(100)] public int share;
        [NotEmpty] public string name = "name";
        [AsLongAs(nameof(values))] public int[] keys = [1];
        public int[] values = [1];
        [Unique] public int code;
        [Refers<MoneyConfigCategory>(OrNone = true)] public MoneyType[] money = [MoneyType.None];
        public ThingParam[] things = [];
    }

    public sealed class SampleCategory : PairCategory<SampleCategory, QualityType, int, Sample>;
}
