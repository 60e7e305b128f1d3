namespace Lantern.Tests;

public sealed class GrowthHelpTests : MainScreen
{
    [Fact]
    public void EachPageExplainsItself()
    {
        Command("/veteran");
        AssertExplained(
            (1176, "Every press costs silver and Insight"),
            (1240, "Each of the five veins"),
            (103401, "Innate skills work by themselves"),
            (116800, "There are two lines of ranks"),
            (103501, "A look is activated with its own material"),
            (103506, "A suit is a few looks that belong together"),
            (123401, "Heron Feathers make your wings grow"),
            (123402, "Each trigram raises the wings"),
            (123403, "Spirits join your wings"),
            (221701, "Feed a sleeping weapon"),
            (221702, "Each divine weapon that is awake opens a trigram"),
            (1329, "Every bead that you light"),
            (131601, "Find beads for silver"),
            (1270, "The soul ring circles you"),
            (1271, "The shield hangs in the air"),
            (1039, "The magic array lies under your feet"),
            (1146, "The footprint is what you leave behind"));
    }
}
