using Lantern.Engine;
using Lantern.Practice;

namespace Lantern.Tests;

public sealed class IdleCaveTests : InADungeon
{
    private const int Hunters = 4002, Sages = 4003;

    private static PlaceHangUpPanelView Cave => Ui.Root.GetBelow<PlaceHangUpPanelView>(inactive: false)!;

    private IdleCaves.Censer Censer => Player.Keep<IdleCaves.Censer>();

    [Fact]
    public void IncenseRaisesWhatKillsInTheCaveGiveAndItsTimeCanStandStill()
    {
        Command("/veteran");
        OpenCave();
        Sight.Is("""
            Idle Cave
            Hunting grounds
            Quiet Cave I | Mist Marcher
            Layer 1 | Level 21 to 39 | Go
            Level 38
            Suits you
            Winter Tiger
            Go
            (cell-on) | Level 46
            Quiet Cave II
            Layer 2 | Level 40 to 1★9
            Quiet Cave III
            Layer 3 | Level 1★10 to 2★30 | No incense is burning. | Pause | Incense
            """, Cave);
        Hands.Tap("Quiet Cave III");
        Hands.Wait(0.5f);
        Assert.EndsWith("""
            Peak Warden
            Go
            Level 2★2
            Quiet Cave II
            Layer 2 | Level 40 to 1★9
            (cell-on)
            Quiet Cave III
            Layer 3 | Level 1★10 to 2★30 | No incense is burning. | Pause | Incense
            """, Sight.Of(Cave));
        Press("Go");
        Assert.Contains("You need level 1★10 for this.", Words);
        OpenCave();
        Hands.Tap("Quiet Cave II");
        Light(Sages);
        Assert.Contains("2 times the experience", Words);
        var plain = GainOfOne();
        Hands.Tap("go_go");
        AwaitMap("idlecave2");
        Assert.Equal(2 * plain, GainOfOne());
        Command("/go lanternford 60 54");
        AwaitMap("lanternford");
        Assert.Equal(plain, GainOfOne());
        OpenCave();
        Hands.Tap("jieDong_go");
        Hands.Wait(1);
        var left = Censer.Seconds;
        Hands.Wait(5);
        Assert.Equal((left, left, "Resume"), (Censer.Seconds, Cave.lefttime, Cave.jieDongBtn_lbl.Text));
        Hands.Tap("go_go");
        AwaitMap("idlecave2");
        Assert.Equal(plain, GainOfOne());

        // Its entry among the blessings has the same button.
        var icon = Ui.Root.GetAllBelow<BuffIconData>(inactive: false).First(icon => icon.logic.def!._name == "Incense");
        Tap(icon.Node.GetBelow<TouchArea>()!.Node);
        Hands.Wait(0.5f);
        Hands.Tap("freeze_go");
        Hands.Wait(1);
        Assert.False(Censer.Paused);
    }

    [Fact]
    public void AnotherIncenseAsksBeforeItPutsTheFirstOut()
    {
        Command("/veteran");
        OpenCave();
        Hands.Tap("jia_go");
        Hands.Wait(1);
        Sight.Is("""
            More Experience
            (30681) | (cell-on) | (31190)
            20 | 10
            Hunter's Incense | Sage's Incense
            10 min | 10 min
            (button-grey) | Cancel | Light
            """, Seen<HUP_ExpAddPanelView>());
        Command($"/give {Hunters} 1");
        Assert.Contains("21 | 10", Sight.Of(Seen<HUP_ExpAddPanelView>()));
        Hands.Tap("Cancel");
        Hands.Wait(0.5f);
        Light(Hunters);
        Hands.Tap("jieDong_go");
        Hands.Wait(1);
        Assert.True(Censer.Paused);
        Light(Hunters);
        Assert.False(Censer.Paused);
        Assert.InRange(Censer.Seconds, 1150, 1200);
        Light(Sages);
        Assert.Contains("Hunter's Incense still burns for 19 min", Words);
        var sages = Player.Count(Sages);
        Hands.Tap("Cancel");
        Hands.Wait(1);
        Assert.Equal((15000, sages), (Censer.Mult, Player.Count(Sages)));
        Hands.Tap("Light");
        Hands.Wait(1);
        Hands.Tap("OK");
        Hands.Wait(1);
        Assert.Equal((20000, sages - 1), (Censer.Mult, Player.Count(Sages)));
        Assert.InRange(Censer.Seconds, 590, 600);
        Censer.Seconds = 1;
        Hands.Wait(2);
        Assert.Contains("No incense is burning", Words);
    }

    private void OpenCave()
    {
        Hands.Tap("Dungeons");
        Hands.Wait(1);
        Hands.Tap("Idle cave");
        Hands.Wait(1);
    }

    private void Light(int incense)
    {
        Hands.Tap("jia_go");
        Hands.Wait(1);
        var cell = Ui.Root.GetAllBelow<HUP_AddExpItemView>(inactive: false).Single(cell => cell.itemId == incense);
        Assert.Equal($"{Player.Count(incense)}", cell.num_lbl.Text);
        if (HUP_ExpAddPanelView.selectItemId != incense)
        {
            Tap(cell.bgSpr_go.Node);
            Hands.Wait(0.5f);
        }
        Hands.Tap("Light");
        Hands.Wait(1);
    }

    /// <summary>What a hundred points of experience are worth to him here.</summary>
    private long GainOfOne()
    {
        var before = Player.Role.Experience;
        Player.World.Get<Growth>().Learn(Player, 100);
        return Player.Role.Experience - before;
    }
}
