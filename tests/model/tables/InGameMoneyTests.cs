/*
 * Reads amounts of in-game money from bytes and checks the type, count, name and icon that come
 * out.
 */
using Xunit;

namespace Zanpari.Model.Tests;

public sealed class InGameMoneyTests
{
    [Theory]
    [InlineData("000100004841", InGameMoneyType.Coin, 12.5f, "幻晶球", "battlemoney.1")]
    [InlineData("FA010001 0000803F", InGameMoneyType.Chip, 1, "幽光石", "battlemoney.2")]
    [InlineData("0100", InGameMoneyType.Chip, 0, "幽光石", "battlemoney.2")]
    [InlineData("020100004040", InGameMoneyType.Summon2Coin, 0, "幻晶球", "battlemoney.3")]
    public void An_amount_names_its_money(string bytes, InGameMoneyType type, float count, string name, string icon)
    {
        // The spaces only help the reader; FromHexString would reject them.
        var amount = Form.Read<InGameMoneyParam>(Convert.FromHexString(bytes.Replace(" ", "")))!;
        Assert.Equal((type, count, name, icon), (amount.Type, amount.Count, amount.Name.ToString(), amount.IconPath));
        // Of the types tried here, Summon2Coin is the one that can't be given.
        Assert.Equal(type != InGameMoneyType.Summon2Coin, amount.Can_Give);
    }
}
