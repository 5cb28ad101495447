/*
 * Builds the game's tables once for the whole test assembly and checks them against their rules
 * and against the rows the content wrote. Another test follows one table from missing to damaged
 * to sound by changing the shared assets between loads. Text turns a record into a line that can
 * be compared, and ConfigFormatTests uses it too.
 */
using System.Text;
using Xunit;
using Zanpari.Builder;
using Zanpari.Framework;

[assembly: AssemblyFixture(typeof(Zanpari.Model.Tests.BuiltTables))]

namespace Zanpari.Model.Tests;

/// <summary>Builds all content once, so that every test can read every table as the game does.</summary>
public sealed class BuiltTables
{
    public readonly Dictionary<string, byte[]> Assets;
    public readonly List<string> Problems;

    public BuiltTables() => Assets = TableBuilder.Build(out Problems);
}

public sealed class ConfigTests(BuiltTables built) : World
{
    [Fact]
    public void Content_keeps_its_rules() => Assert.True(built.Problems.Count == 0, string.Join('\n', built.Problems));

    [Fact]
    public void Every_table_holds_what_the_content_wrote()
    {
        var written = TableBuilder.Rows().ToList();
        foreach (var table in ACategory.All)
            Assert.Equal(written.Where(table.RowType.IsInstanceOfType).Select(Text), table.Entries.Select(entry => Text(entry.row)));
    }

    [Fact]
    public async Task A_missing_asset_is_named_and_the_others_load()
    {
        // The builder makes no asset for BrokenCategory, so its name must be among those that Load
        // returns.
        Assert.Contains(nameof(BrokenCategory), await ConfigLoader.Load(0));
        Assert.NotNull(ConfigLoader.GetBuffer(typeof(MoneyConfigCategory)));
        Assert.Contains("isn't loaded", Assert.Throws<InvalidOperationException>(() => BrokenCategory.Instance).Message);

        // A damaged one is named at every read, until a sound one has come.
        built.Assets[nameof(BrokenCategory)] = [1, 2, 0, 0, 0];
        // Loading succeeds although the bytes promise two rows and hold none: decoding waits until
        // Instance is asked for.
        Assert.DoesNotContain(nameof(BrokenCategory), await ConfigLoader.Load(0));
        for (var i = 0; i < 2; i++)
            Assert.Contains("2 entries", Assert.Throws<InvalidOperationException>(() => BrokenCategory.Instance).Message);

        built.Assets[nameof(BrokenCategory)] = BrokenCategory.Of(new MoneyConfig { money_type = MoneyType.Coin }).Encode();
        Assert.DoesNotContain(nameof(BrokenCategory), await ConfigLoader.Load(0));
        // A sound table is kept after the first read instead of being decoded again.
        Assert.Same(BrokenCategory.Instance, BrokenCategory.Instance);
    }

    public sealed class BrokenCategory : EnumCategory<BrokenCategory, MoneyType, MoneyConfig>;

    /// <summary>Everything that is stored of a value.</summary>
    public static string Text(object? value)
    {
        if (value == null || !Form.IsRecord(value.GetType())) return value?.ToString() ?? "none";
        var text = new StringBuilder(value.GetType().Name);
        // Values that are records go through Text again, which gives nested text such as
        // reward=[ThingGoodsParam cfg_id=[1001] count=[5]].
        foreach (var cell in Cell.Of(value))
            text.Append($" {cell.Column.Name}=[{string.Join(", ", cell.Values.Select(Text))}]");
        return text.ToString();
    }
}
