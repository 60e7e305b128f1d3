using LogicLibrary;

namespace Lantern.Tests.Items;

public sealed class ItemCellTests
{
    [Theory]
    [InlineData(3, "[CB0A05]3[-]/5")]
    [InlineData(5, "[0EFF43]5[-]/5")]
    public void What_is_missing_is_red(int own, string text) =>
        Assert.Equal(text, PubItemInitLogic.CountText(new UtilItemParam { mTypeID = 1201, mZipNum = 5, ShowNumInBag = true }, own));

    [Theory]
    [InlineData(0, "")]
    [InlineData(2, "1 1")]
    [InlineData(4, "2 1")]
    [InlineData(8, "3 1 1")]
    [InlineData(17, "3 3 2 1 1")]
    public void Stars_count_in_sixes_and_threes(int level, string stars) =>
        Assert.Equal(stars, string.Join(' ', PubItemInitLogic.StarsOf(level).Select(star => star[^1..])));
}
