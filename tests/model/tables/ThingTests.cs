/*
 * Checks how reward texts become things: one text is parsed, a list joined by + is parsed and
 * merged, and a list is sorted by worth. GetTAAward turns the results into plain ids and counts,
 * which makes them easy to compare.
 */
using Xunit;

namespace Zanpari.Model.Tests;

public sealed class ThingTests
{
    /// <summary>
    /// Money may be given by name or number, and a number without a name, such as 999, passes too.
    /// Blanks around a number are allowed. Goods without fields read as 0 and 0, and a third field
    /// changes neither id nor count.
    /// </summary>
    [Theory]
    [InlineData("ThingMoneyParam:Coin:100", ThingType.Money, 1, 100)]
    [InlineData("ThingMoneyParam:1:100", ThingType.Money, 1, 100)]
    [InlineData("ThingMoneyParam:999: -5 ", ThingType.Money, 999, -5)]
    [InlineData("ThingGoodsParam:1001:3:7", ThingType.Goods, 1001, 3)]
    [InlineData("ThingGoodsParam", ThingType.Goods, 0, 0)]
    [InlineData("ThingExpParam:40", ThingType.Exp, 0, 40)]
    [InlineData("ThingHeroSkinParam:5", ThingType.HeroSkin, 5, 1)]
    [InlineData("ThingMonthCardDayParam:VideoCard:7", ThingType.MonthCardDay, 1, 7)]
    public void The_servers_text_names_a_thing(string text, ThingType type, int id, long count)
    {
        var thing = ThingParamUtil.ParseFromString(text)!;
        Assert.Equal((type, id, count), (thing.thing_type, thing.GetThingId(), thing.GetCount()));
    }

    /// <summary>
    /// The type name must match exactly, in case and without a blank before it. An empty field
    /// fails although a missing one doesn't, and 99999999999 is too big for an int. Which exception
    /// comes is left open.
    /// </summary>
    [Theory]
    [InlineData("System.Object")]
    [InlineData("thinggoodsparam:1:1")]
    [InlineData(" ThingGoodsParam:1:1")]
    [InlineData("ThingGoodsParam::5")]
    [InlineData("ThingMoneyParam:coin:5")]
    [InlineData("ThingGoodsParam:99999999999:5")]
    public void A_damaged_text_fails(string text) => Assert.ThrowsAny<Exception>(() => ThingParamUtil.ParseFromString(text));

    /// <summary>
    /// Empty parts between the + signs are skipped. Equal goods join at the place of the first, 3 +
    /// 2 = 5, while equal hero skins stay apart. Artifacts are joined when the flag asks for it.
    /// </summary>
    [Theory]
    [InlineData("", "")]
    [InlineData("+ThingGoodsParam:1001:3++ThingMoneyParam:1:10+ThingGoodsParam:1001:2+", "1001:Goods 5, 1:Money 10")]
    [InlineData("ThingHeroSkinParam:1+ThingHeroSkinParam:1+ThingGoodsParam:1:1", "1:HeroSkin 1, 1:HeroSkin 1, 1:Goods 1")]
    [InlineData("ThingArtifactParam:7:1+ThingArtifactParam:7:2", "7:Artifact 1, 7:Artifact 2")]
    [InlineData("ThingArtifactParam:7:1+ThingArtifactParam:7:2", "7:Artifact 3", true)]
    public void Equal_things_add_up(string text, string merged, bool artifacts = false)
    {
        var (ids, counts) = ThingParamUtil.GetTAAward(ThingParamUtil.Merge(ThingParamUtil.ParseFromListString(text), artifacts));
        Assert.Equal(merged, string.Join(", ", ids.Zip(counts, (id, count) => $"{id} {count}")));
    }

    [Fact]
    public void The_most_precious_things_come_first()
    {
        // The two kinds of money end up at opposite ends, so neither the type alone nor the size
        // of the id can decide the order.
        var things =
            ThingParamUtil.ParseFromListString("ThingGoodsParam:999999:1+ThingExpParam:5+ThingMoneyParam:Coin:1+ThingMoneyParam:Gold:1");
        things.Sort(ThingParamUtil.Sort);
        Assert.Equal(["2:Money", "0:Exp", "999999:Goods", "1:Money"], ThingParamUtil.GetTAAward([.. things]).ids);
    }
}
