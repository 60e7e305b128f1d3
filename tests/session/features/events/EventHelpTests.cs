namespace Lantern.Tests;

public sealed class EventHelpTests : MainScreen
{
    [Fact]
    public void EachPageExplainsItself()
    {
        Command("/veteran");
        AssertExplained(
            (1330, "Every level brings 10 points"),
            (10010, "Turn the wheel once, or ten times"),
            (10012, "Every 30 of play money brings one draw"),
            (10017, "One wheel token is one turn."),
            (10020, "Every 30 of play money brings one blow"),
            (222401, "An Armoury Key opens one chest"),
            (222402, "A Jade Key opens one chest"),
            (107222, "Below the ground lie the crates"),
            (1111, "Three quests of the border wait"),
            (1272, "Trader Qiao has five errands a day"),
            (107219, "The rift opens every hour"),
            (133102, "Each of your first seven days"),
            (1320, "An errand token does what an activity"));
    }
}
