/*
 * Five names stand in rows of three, 142 apart and 80 from row to row, and a shorter last row
 * begins at the left instead of being centred.
 */
namespace Lantern.Tests.World;

public sealed class TapMarkerTests
{
    [Theory]
    [InlineData(2, "-71,0 71,0")]
    [InlineData(3, "-71,40 71,40 -71,-40")]
    [InlineData(5, "-142,40 0,40 142,40 -142,-40 0,-40")]
    public void Names_in_a_crowd_stand_in_rows(int count, string places) =>
        Assert.Equal(places, string.Join(" ", Enumerable.Range(0, count).Select(i => XmlDataParse.PlaceOf(i, count)).Select(at => $"{at.X},{at.Y}")));
}
