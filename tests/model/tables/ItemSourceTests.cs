/*
 * Checks that ItemSources names items which no row gives, by running it over the built tables with
 * rows taken away or added.
 */
using Xunit;
using Zanpari.Builder;
using Zanpari.Content;

namespace Zanpari.Model.Tests;

public sealed class ItemSourceTests
{
    [Theory]
    [InlineData(typeof(HatchRewardPoolConfig), "nothing gives Goods 10003")]
    [InlineData(typeof(HatchRewardPoolConfig), "nothing gives SpriteBall 4")]
    [InlineData(typeof(HatchRewardPoolConfig), "nothing gives TrainerSkin 1")]
    [InlineData(typeof(LevelConfig), "nothing gives UserFace 14")]
    [InlineData(typeof(LevelConfig), "nothing gives UserFaceFrame 6")]
    [InlineData(typeof(MissionConfig), "nothing gives Goods 10010")]
    public void An_item_is_named_when_its_only_source_is_gone(Type removed, string problem)
    {
        // The problem must be absent at first, or its presence afterwards would not prove that the
        // removed type was the only source.
        Assert.DoesNotContain(problem, ItemSources.Unobtainable(TableBuilder.Rows()));
        Assert.Contains(problem, ItemSources.Unobtainable(TableBuilder.Rows().Where(row => !removed.IsInstanceOfType(row))));
    }

    [Fact]
    public void Neither_a_price_nor_an_advertisement_is_a_source()
    {
        var cloth = new ThingMoneyParam(MoneyType.TrainerSkinUnCommon, 1);
        object[] rows = [.. TableBuilder.Rows(), new TalentConfig { activate_consume = [cloth] }, new GamePlayConfig { reward = [cloth] }];
        // The cloth appears as a talent's cost and a GamePlayConfig reward, yet is still reported.
        // The exact list also demands that the built tables have no other problem.
        Assert.Equal(["nothing gives Money 101"], ItemSources.Unobtainable(rows));
    }
}
