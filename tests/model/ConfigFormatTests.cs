/*
 * Pins down the binary form of config tables and records with bytes written out as hex. Small
 * helpers turn such text into a money table or a ThingParam, and the record theory reads one type
 * by itself and compares it as text through ConfigTests.Text. Numbers stand lowest byte first, and
 * a byte ahead of each record counts its columns, so a short row can be told from a full one. The
 * bytes hold no column names, which is why one test compares the order of columns with a stored
 * list.
 */
using System.Reflection;
using Xunit;
using Zanpari.Builder;

namespace Zanpari.Model.Tests;

/// <summary>The bytes of the table assets.</summary>
public sealed class ConfigFormatTests
{
    /// <summary>
    /// The key comes first, then the record, which repeats it as its first column. This row and the
    /// next store the name "ab" in two different ways, one byte or two for each letter, and both
    /// must read alike. The last four bytes tell a missing text (FFFFFFFF, null) from an empty one
    /// (00000000).
    /// </summary>
    private const string Coin = "01000000 04 01000000 03000000 FDFFFFFF 02000000 6162 FFFFFFFF";
    private const string Gold = "02000000 04 02000000 05000000 02000000 61006200 00000000";

    [Fact]
    public void A_table_reads_its_rows_in_stored_order()
    {
        // Bytes after the table don't matter.
        var table = Money($"01 02000000 {Gold} {Coin} FF FF");
        // Gold is stored ahead of Coin although its number is higher, so a table that sorted its
        // rows by key would fail here.
        Assert.Equal([MoneyType.Gold, MoneyType.Coin], table.GetAll().Values.Select(row => row.money_type));
        var coin = table.Get(MoneyType.Coin)!;
        var gold = table.Get(MoneyType.Gold)!;
        Assert.Equal((MoneyType.Coin, QualityType.Blue, "ab", null), (coin.money_type, coin.quality, coin._name_key, coin._desc_key));
        Assert.Equal((MoneyType.Gold, QualityType.Orange, "ab", ""), (gold.money_type, gold.quality, gold._name_key, gold._desc_key));
        Assert.Null(table.Get(MoneyType.MythicStone));
    }

    /// <summary>
    /// The leading byte must equal the number of columns: 0B for the eleven of TicketConfig. An int
    /// takes four bytes and a long eight, so 500 is F401000000000000. In the last case the count 2
    /// is followed by 9, 1, 7, 2, while the text lists 9 and 7 before 1 and 2.
    /// </summary>
    [Theory]
    [InlineData(typeof(HomelandRuleConfig), "02 01000000 03000000", "rule=[AIHelp] active_on=[All]")]
    [InlineData(typeof(NumericValueConditionConfig), "04 41420F00 CF070000 05000000 F401000000000000",
        "id=[1000001] numeric=[HpPctMax] compare=[LessEqual] value=[500]")]
    [InlineData(typeof(HudSpriteConfig), "04 07000000 01000000 04 00000000 00000000 00008042 00000042 00",
        "id=[7] atlas=[1] outter=[RectParam x=[0] y=[0] width=[64] height=[32]] rotated=[False]")]
    [InlineData(typeof(RewardPoolConfig), "05 0B000000 02000000 05000000 01000000 01 02 E9030000 0500000000000000 E2040000",
        "id=[11] pool_id=[2] weight=[5] reward=[ThingGoodsParam cfg_id=[1001] count=[5]] prob=[1250]")]
    [InlineData(typeof(TicketConfig),
        "0B 01000000 02000000 61006200 FFFFFFFF 03000000 58020000 05000000 01000000 00 02 02000000 3200000000000000 "
        + "01000000 01000000 02000000 01000000",
        "id=[1] _name_key=[ab] icon=[] quality=[Blue] recover_cd=[600] max_count=[5] "
        + "buy_price=[ThingMoneyParam money_type=[Gold] count=[50]] "
        + "buy_give_count=[1] buy_or_watchad_refresh_time=[DailyRefesh] ad_limit_count=[2] ad_give_count=[1]")]
    [InlineData(typeof(LevelReplaceNode), "01 02000000 09000000 01000000 07000000 02000000", "replace=[9, 7, 1, 2]")]
    public void A_record_is_its_columns_in_order(Type record, string bytes, string columns) =>
        Assert.Equal($"{record.Name} {columns}", ConfigTests.Text(Form.Of(record).Read(new AssetReader(Bytes(bytes)))));

    /// <summary>
    /// Tables can be older than the program that reads them, and their columns are known by their place alone. The file lists those that
    /// are in players' hands. A new column goes to the end.
    /// </summary>
    [Fact]
    public void No_column_and_no_kind_has_moved()
    {
        // A lookup accepts types that share a name, and Single below fails only if a name from the
        // list is missing or ambiguous.
        var types = typeof(Form).Assembly.GetTypes().ToLookup(type => type.Name);
        // The stored layout has to be the beginning of the present one, so columns added at the
        // end pass. The space after both keeps a last entry from matching a longer one that merely
        // starts alike.
        foreach (var known in File.ReadLines(Path.Combine(Repository.Root, "tests/model/tables/columns.txt")))
            Assert.StartsWith($"{known} ", $"{Layout(types[known.Split(' ')[0]].Single())} ");

        // An abstract type has kinds in place of columns, so its layout pairs each kind with its
        // number.
        static string Layout(Type type) => $"{type.Name} " + string.Join(' ', type.IsAbstract
            ? type.GetCustomAttributes<UnionAttribute>().Select(kind => $"{kind.type.Name}:{kind.number}")
            : Form.Columns(type).Select(column => $"{column.Name}:{column.FieldType.Name}"));
    }

    /// <summary>
    /// No member at all, a null list, a list of length 0 and a single null row all give an empty
    /// table instead of an error.
    /// </summary>
    [Theory]
    [InlineData("00")]
    [InlineData("01 FFFFFFFF")]
    [InlineData("01 00000000")]
    [InlineData("01 01000000 01000000 FF")] // a row that is none
    public void A_table_may_be_empty(string bytes) => Assert.Empty(Money(bytes).GetAll());

    /// <summary>
    /// Nothing is read from the table afterwards, so decoding itself has to throw. Among the cases
    /// are a null table, a count of 2 with one row behind it, and the same key twice.
    /// </summary>
    [Theory]
    [InlineData("")]
    [InlineData("FF")]
    [InlineData("02 00000000")]
    [InlineData("01 02000000 " + Coin)]
    [InlineData("01 02000000 " + Coin + Coin)]
    [InlineData("01 01000000 01000000 05 01000000 03000000 FFFFFFFF FFFFFFFF 00")] // a member too many
    [InlineData("01 40420F00 " + Coin)] // a million rows in 30 bytes
    public void A_damaged_table_fails(string bytes) => Assert.ThrowsAny<Exception>(() => Money(bytes));

    [Fact]
    public void A_short_row_takes_defaults()
    {
        // The row holds 2 columns, 2 and 7. Those that follow get defaults, and an array becomes
        // empty, not null, so callers can use its length.
        var row = HeroLevelConfigCategory.Decode(Bytes("01 01000000 02000000 07000000 02 02000000 07000000")).Get(UnitRare.Uncommon, 7)!;
        Assert.Equal((7, 0, 0), (row.level, row.levelup_cost.Length, row.attack_damage_addon));
    }

    /// <summary>
    /// The kind comes ahead of the column count and takes one byte, or three when it begins with
    /// FA. Goods without a stored count have 0, but a hero skin, which stores only its id here,
    /// counts as 1.
    /// </summary>
    [Theory]
    [InlineData("01 02 E9030000 0500000000000000", typeof(ThingGoodsParam), 1001, 5)]
    [InlineData("01 01 E9030000", typeof(ThingGoodsParam), 1001, 0)]
    [InlineData("FA0500 02 07000000 0100000000000000", typeof(ThingArtifactParam), 7, 1)]
    [InlineData("0B 01 07000000", typeof(ThingHeroSkinParam), 7, 1)]
    public void A_thing_names_its_kind(string bytes, Type kind, int id, long count)
    {
        var thing = Thing(bytes)!;
        Assert.Equal((kind, id, count), (thing.GetType(), thing.GetThingId(), thing.GetCount()));
    }

    [Fact]
    public void An_unknown_kind_fails()
    {
        // FF stands for no thing and is valid. 14 is no known kind, and 01 03 claims three columns
        // for goods, which have only cfg_id and count.
        Assert.Null(Thing("FF"));
        Assert.Throws<InvalidDataException>(() => Thing("14 00"));
        Assert.Throws<InvalidDataException>(() => Thing("01 03"));
    }

    private static MoneyConfigCategory Money(string bytes) => MoneyConfigCategory.Decode(Bytes(bytes));
    private static ThingParam? Thing(string bytes) => Form.Read<ThingParam>(Bytes(bytes));
    /// <summary>
    /// Convert.FromHexString takes no spaces, so those that group the digits for the reader are
    /// removed first.
    /// </summary>
    private static byte[] Bytes(string hex) => Convert.FromHexString(hex.Replace(" ", ""));
}
