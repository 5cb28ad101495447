using MemoryPack;
using Xunit;

namespace Zanpari.Model.Tests;

public sealed class SkillTests
{
    [Fact]
    public void RecordsWithABaseOrAMapAreStoredColumnByColumn()
    {
        AssertStored("05 01000000 03000000 07000000 02000000 01", new SkillSelectorParam
        {
            cell_type = MapCellType.Road, target_count = 3, target_type = SkillTargetType.AllEnemy, selector_type = SkillSelectorType.Random, include_self = true,
        });
        AssertStored<SkillModifyEffectParam>("00 02 01 02000000 07000000 11000000 05000000 12000000",
            new SkillModifyEffectEnterParam { is_passive = true, relation = new() { [7] = 17, [5] = 18 } });
        AssertStored("01 01000000 11270000 0000F041", new SkillField { info = new() { [SkillFieldType.Chance] = 30 } });
    }

    private static void AssertStored<T>(string hex, T record)
    {
        var bytes = Convert.FromHexString(hex.Replace(" ", ""));
        Assert.Equal(Convert.ToHexString(bytes), Convert.ToHexString(MemoryPackSerializer.Serialize(record)));
        Assert.Equal(Convert.ToHexString(bytes), Convert.ToHexString(MemoryPackSerializer.Serialize(MemoryPackSerializer.Deserialize<T>(bytes))));
    }
}
