/*
 * Checks a filter that finds forbidden words in spite of case, full-width letters and signs put
 * between. DirtyWordHelper is static, so each test begins with Init to set its own words for each
 * language.
 */
using Xunit;
using static Zanpari.Engine.SystemLanguage;

namespace Zanpari.Framework.Tests;

public sealed class WordFilterTests
{
    /// <summary>
    /// Spaces and dots between the letters are skipped, but a digit breaks the word: "a2b" passes.
    /// The listed word "c d" isn't found even in its own text, and the empty word matches nothing.
    /// </summary>
    [Theory]
    [InlineData("大笨蛋呀", true)]
    [InlineData("笨 . 蛋", true)]
    [InlineData("笨1蛋", false)]
    [InlineData("xXaByy", true)]
    [InlineData("ａｂ", true)]
    [InlineData("ＡＢ", true)]
    [InlineData("Ａb", true)]
    [InlineData("a2b", false)]
    [InlineData("a b c", true)]
    [InlineData("c d", false)]
    [InlineData("", false)]
    [InlineData(null, false)]
    public void Words_are_found_through_their_disguise(string? text, bool dirty)
    {
        DirtyWordHelper.Init(new() { [ChineseSimplified] = ["笨蛋", "AB", "c d", ""] }, ChineseSimplified);
        Assert.Equal(dirty, DirtyWordHelper.IsDirty(text));
    }

    [Fact]
    public void Removing_a_word_leaves_its_neighbours()
    {
        DirtyWordHelper.Init(new() { [ChineseSimplified] = ["ab", "abcd", "ax"], [English] = [] }, ChineseSimplified);
        // Case doesn't matter here either. "ab" is also the beginning of "abcd", which has to
        // stay.
        DirtyWordHelper.Remove(ChineseSimplified, "AB");
        Assert.False(DirtyWordHelper.IsDirty("ab"));
        Assert.True(DirtyWordHelper.IsDirty("abcd") && DirtyWordHelper.IsDirty("ax"));
        // IsDirtyInAll still finds the removed word: Remove doesn't reach what it searches.
        Assert.True(DirtyWordHelper.IsDirtyInAll("ab"));
        Assert.False(DirtyWordHelper.IsDirty(English, "ax"));

        DirtyWordHelper.Remove(ChineseSimplified, "abcd");
        DirtyWordHelper.Append(ChineseSimplified, ["ab"]);
        // "abcd" itself is gone, but the "ab" just added is found inside it.
        Assert.True(DirtyWordHelper.IsDirty("abcd"));
    }

    /// <summary>
    /// An unbroken run of filter_num digits is enough, 5 of 5, and full-width digits count. A
    /// single digit passes even at 1, and 0 turns the check off.
    /// </summary>
    [Theory]
    [InlineData("12345", 5, true)]
    [InlineData("1234 5678", 5, false)]
    [InlineData("１２３４５", 5, true)]
    [InlineData("a1b", 1, false)]
    [InlineData("a12b", 1, true)]
    [InlineData("1234567890", 0, false)]
    public void Long_numbers_can_be_refused(string text, int filter_num, bool dirty)
    {
        DirtyWordHelper.Init(new() { [ChineseSimplified] = [] }, ChineseSimplified);
        Assert.Equal(dirty, DirtyWordHelper.IsDirty(text, filter_num));
    }
}
