/*
 * Checks the text tables from both ends: LocalizeTable decodes the bytes for one language, chosen
 * by the category type, and TextBuilder reads the source texts, reports mistakes in them and
 * writes the table. The decoding tests go through Text, which looks up the single key "k".
 */
using Xunit;
using Zanpari.Builder;

namespace Zanpari.Model.Tests;

public sealed class LocalizeConfigTests
{
    // Key "k" and, in each row, the key again before its texts.
    private const string Key = "01000000 6B00";

    /// <summary>
    /// Null means that the lookup found nothing, as Text makes no difference between a missing key
    /// and a missing text. None of these tables may throw.
    /// </summary>
    [Theory]
    [InlineData($"00 01000000 {Key} 03 {Key} 01000000 4300 01000000 4500", "C", "E")]
    [InlineData($"FF 01000000 {Key} 04 {Key} 01000000 4300 01000000 4500 01000000 4600", "C", "E")]
    [InlineData($"01 01000000 {Key} 02 {Key} 01000000 4100", "A", "A")]
    [InlineData($"01 01000000 {Key} 03 {Key} 01000000 4300 00000000", "C", null)]
    [InlineData($"01 01000000 {Key} FF", null, null)]
    [InlineData("01 00000000", null, null)]
    [InlineData("01 FFFFFFFF", null, null)]
    public void Each_language_reads_its_own_column(string bytes, string? chinese, string? english)
    {
        Assert.Equal(chinese, Text<LocalizeConfig_CN_Category>(bytes));
        Assert.Equal(english, Text<LocalizeConfig_EN_Category>(bytes));
    }

    /// <summary>
    /// These must throw, whatever the exception: a null result would look like a text that is
    /// merely missing.
    /// </summary>
    [Theory]
    [InlineData("")]
    [InlineData("01 02000000 01000000 6B00 FF")]
    [InlineData("01 40420F00 01000000 6B00 FF")]
    public void A_damaged_table_fails(string bytes) => Assert.ThrowsAny<Exception>(() => Text<LocalizeConfig_EN_Category>(bytes));

    [Fact]
    public void The_contents_texts_are_there_in_both_languages()
    {
        // Read gets no additional texts here, yet the key must come out, so the content's own
        // texts are read in any case.
        var texts = TextBuilder.Write(TextBuilder.Read([]));
        Assert.True(LocalizeTable.Decode(typeof(LocalizeConfig_CN_Category), texts).TryGetValue("login/enter_game", out var chinese));
        Assert.True(LocalizeTable.Decode(typeof(LocalizeConfig_EN_Category), texts).TryGetValue("login/enter_game", out var english));
        Assert.Equal(("正在进入游戏", "Entering the game"), (chinese, english));
    }

    /// <summary>
    /// The first row expects no problems. A key that is itself Chinese needs only the English below
    /// it, while one such as story/1 needs both languages. In the last row the tabs spoil only
    /// their own entry, and the one after it is still read.
    /// </summary>
    [Theory]
    [InlineData("领取\n    Claim\n\n{0}：{1}\n    {0}: {1}\n\nstory/1\n    从前\n    Once")]
    [InlineData("story/1\n    Once", "text 'story/1' in Sample.txt has only one language")]
    [InlineData("领取\n    领取", "text '领取' has Chinese words in English")]
    [InlineData("story/1\n\t从前\n\tOnce\n\n领取\n    Claim", "'story/1' in Sample.txt is no key with texts below it, indented by spaces")]
    public void A_text_without_one_of_its_languages_is_named(string content, params string[] expected)
    {
        var problems = new List<string>();
        TextBuilder.Read([("Sample.txt", content + "\n")], problems);
        Assert.Equal(expected, problems);
    }

    private static string? Text<T>(string bytes)
    {
        // Decoding is done anew on each call, so both languages can be read from the same bytes.
        var table = LocalizeTable.Decode(typeof(T), Convert.FromHexString(bytes.Replace(" ", "")));
        return table.TryGetValue("k", out var text) ? text : null;
    }
}
