namespace Lantern.Tests;

public sealed class DungeonHelpTests : MainScreen
{
    [Fact]
    public void EachPageExplainsItself()
    {
        Command("/veteran");
        AssertExplained(
            (1203, "Whoever beats somebody above him takes his place"),
            (107218, "Two teams of three meet on the ring"),
            (107223, "Three teams of three fight for one flag"),
            (1187, "Ten floors stand above each other"),
            (1172, "The leader of a team calls everybody; when the last one has agreed"),
            (1003, "The leader of a team calls everybody; when the last one has agreed"),
            (1004, "The dream has twenty floors"),
            (1300, "Win the stages one after the other"),
            (107209, "Choose a hunting ground"),
            (120301, "At forty minutes past every hour three camps fight"),
            (1189, "Several servers share one court"),
            (1191, "Six wardens guard the fortress"),
            (1162, "Everybody may bow to the king"));
    }
}
