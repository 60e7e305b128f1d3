namespace Lantern.Tests;

public sealed class CsvTests
{
    [Fact]
    public void A_line_that_ends_early_has_empty_cells_and_keeps_its_number() => Assert.Equal(
        ["2: 1  ", "4: 2 x\ny 3", "6: 4 5 6 7"],
        Csv.Rows("a,b,c\n1\n\n2,\"x\ny\",3\n4,5,6,7").Select(row => $"{row.Number}: {string.Join(' ', row.Cells)}"));
}
