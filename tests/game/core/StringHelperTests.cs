/*
 * Checks how StringHelper shortens numbers, cuts texts to a width, strips colour codes and server
 * marks and fills values into descriptions. Units and the pattern for server marks come from the
 * words table, so texts supplies them and Dispose takes them back. Whether NUMBER_THOUSANDS is
 * present decides how large numbers are counted, which is why the constructor removes it and one
 * test adds it.
 */
namespace Lantern.Tests.Core;

public sealed class StringHelperTests : IDisposable
{
    private readonly Texts texts = new(("S_H_10529", "w"), ("S_H_10528", "y"), ("S_H_10527", "【.*?】"));

    public StringHelperTests() => JsonDB.words_configDBDict.Remove("NUMBER_THOUSANDS");

    public void Dispose() => texts.Dispose();

    /// <summary>
    /// Digits are cut off, not rounded: 15,999 is 1.5w. A zero after the point is dropped before w,
    /// but y keeps two decimals.
    /// </summary>
    [Theory]
    [InlineData(9_999, "9999")]
    [InlineData(10_999, "1w")]
    [InlineData(15_999, "1.5w")]
    [InlineData(99_999_999, "9999.9w")]
    [InlineData(100_000_000, "1.00y")]
    [InlineData(987_654_321, "9.87y")]
    public void Large_numbers_are_cut_short(long number, string shown) => Assert.Equal(shown, StringHelper.GetShortNum(number));

    /// <summary>
    /// Three figures are kept and the rest is cut: 12.3K, 999K, 1.23M. Whole millions are not
    /// shortened further, as 5000M shows.
    /// </summary>
    [Theory]
    [InlineData(9_999, "9999")]
    [InlineData(10_000, "10K")]
    [InlineData(12_399, "12.3K")]
    [InlineData(999_999, "999K")]
    [InlineData(1_239_999, "1.23M")]
    [InlineData(5_000_000_000, "5000M")]
    public void A_language_may_count_in_thousands(long number, string shown)
    {
        // Disposed when the test ends, so the other tests count without it.
        using var english = new Texts(("NUMBER_THOUSANDS", "K|M"));
        Assert.Equal(shown, StringHelper.GetShortNum(number));
    }

    /// <summary>
    /// Below the threshold the number stays whole. With a threshold of 0 it is shortened, but
    /// 99,999 is still written out, where GetShortNum shortens from 10,000 on.
    /// </summary>
    [Theory]
    [InlineData(500_000, 1_000_000, "500000")]
    [InlineData(500_000, 0, "50w")]
    [InlineData(99_999, 0, "99999")]
    public void Money_below_the_threshold_is_written_out(long number, long threshold, string shown) =>
        Assert.Equal(shown, StringHelper.GetMoneyShortNum(number, threshold));

    /// <summary>
    /// A Chinese character or an emoji takes two columns, so at width 3 the first one after ab no
    /// longer fits. An emoji is two chars and must not be cut in half.
    /// </summary>
    [Theory]
    [InlineData("ab中文", 3, "ab")]
    [InlineData("ab中文", 4, "ab中")]
    [InlineData("中。x", 4, "中。")]
    [InlineData("abc", 9, "abc")]
    [InlineData("a🙂b", 2, "a")]
    [InlineData("a🙂b", 3, "a🙂")]
    public void Texts_are_cut_by_width(string text, int width, string cut) => Assert.Equal(cut, StringHelper.SubCNstring(text, width));

    /// <summary>
    /// Five digits are no colour code. Taking out the inner [-] leaves [ff0000], which must go as
    /// well.
    /// </summary>
    [Theory]
    [InlineData("[ff0000]red[-]", "red")]
    [InlineData("[12345]x", "[12345]x")]
    [InlineData("[ff00[-]00]x", "x")]
    public void Colours_are_taken_out(string text, string plain) => Assert.Equal(plain, StringHelper.RemoveColorStr(text));

    [Theory]
    [InlineData("abc123", "abc")]
    [InlineData("a1b2", "a1b")]
    [InlineData("123", "")]
    public void Last_digits_go(string text, string rest) => Assert.Equal(rest, StringHelper.RemoveLastNum(text));

    [Fact]
    public void Names_lose_the_marks_of_their_server()
    {
        // The mark in front goes by the pattern in the words table, and the brackets at the end
        // only if they hold a number.
        Assert.Equal("Ann", StringHelper.GetShortName("【S12】Ann(12)"));
        Assert.Equal("Ann (x)", StringHelper.GetShortName("Ann (x)"));
        Assert.Equal("12", StringHelper.GetPlayerFuWuQiId("Ann(12)"));
    }

    [Fact]
    public void Descriptions_take_more_than_nine_values()
    {
        // With a percent sign the value counts in hundredths, so 250 becomes 2.5, while |2 puts in
        // the second value as it is.
        Assert.Equal("+2.5% / 3", StringHelper.ReplaceDesc("+#1% / |2", [250, 3]));
        Assert.Equal("a j", StringHelper.ReplaceDesc("@1 @10", ["a", "b", "c", "d", "e", "f", "g", "h", "i", "j"]));
        Assert.Equal("[C28451]a[-]", StringHelper.ReplaceDesc("@1", ["a"], "[C28451]"));
    }
}
