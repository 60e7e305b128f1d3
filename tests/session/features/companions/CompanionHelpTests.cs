namespace Lantern.Tests;

public sealed class CompanionHelpTests : MainScreen
{
    [Fact]
    public void EachPageExplainsItself()
    {
        Command("/veteran");
        AssertExplained(
            (123501, "Hoof Pills bring your mount from star to star"),
            (123502, "A mount knows up to five skills"),
            (123503, "A bloodline makes one attribute of your mount stronger"),
            (123504, "You get a share of what your mount has"),
            (221801, "Cards come from travels"),
            (221802, "A fate is a set of cards"),
            (222503, "A dragon egg wakes a dragon"),
            (222501, "A dragon egg wakes a dragon"),
            (222502, "Washing rolls a dragon's three extra values anew"),
            (1314, "Win a beauty's acquaintance"),
            (1319, "A pet gives you all its values"),
            (131901, "A collar bell is one more star"),
            (131902, "Washing proposes a change of every aptitude"));
    }
}
