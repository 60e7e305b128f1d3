using DataLibrary;

namespace Lantern.Tests;

public sealed class LevelListTests
{
    [Theory]
    [InlineData(0, "6205;1")]
    [InlineData(1, "5;20,6;1")]
    [InlineData(2, "")] // a level that costs nothing
    [InlineData(3, null)]
    [InlineData(-1, null)]
    public void ALevelIsFoundByItsPlace(int level, string? entries)
    {
        const string Cell = "0_6205;1#7_5;20|6;1#2_";
        Assert.Equal(entries?.Split(','), new HiddenWeaponSystemViewData().GetConsumeInfo(level, Cell));
    }
}
