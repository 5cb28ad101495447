using Xunit;

namespace Zanpari.Model.Tests;

public sealed class SkillTests
{
    [Fact]
    public void ASelectorHasTheColumnsOfItsBase()
    {
        var selector = Form.Read<SkillSelectorParam>(Bytes("05 01000000 03000000 07000000 02000000 01"))!;
        Assert.Equal(
            (MapCellType.Road, 3, SkillTargetType.AllEnemy, SkillSelectorType.Random, true),
            (selector.cell_type, selector.target_count, selector.target_type, selector.selector_type, selector.include_self));
    }

    [Fact]
    public void SwappedSkillsKeepTheirOrder()
    {
        var param = (SkillModifyEffectEnterParam)Form.Read<SkillModifyEffectParam>(Bytes("00 02 01 02000000 07000000 11000000 05000000 12000000"))!;
        Assert.Equal([(7, 17), (5, 18)], param.relation.Select(pair => (pair.Key, pair.Value)));
    }

    private static byte[] Bytes(string hex) => Convert.FromHexString(hex.Replace(" ", ""));
}
