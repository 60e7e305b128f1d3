using Lantern.Engine;
using Lantern.Practice;

namespace Lantern.Tests;

public sealed class BonfirePanelTests : MainScreen
{
    private const int RiceWine = 2605, Drinking = 37;

    [Fact]
    public void AJugIsDrunkCupByCupAndWaitsForWhoeverGetsUp()
    {
        Command("/level 18");
        var guilds = World.Server.World.Get<Guilds>();
        guilds.Join(Player, guilds.Find("Lamplighters")!);
        SystemOpenUtil.EnterActivity(Drinking);
        Hands.Wait(4);
        Assert.Contains("What shall it be?", Words);
        Sight.Is("""
            What shall it be?
            (2605) | (2606) | (grey) | (2607)(grey) | (grey) | (2608)(grey) | (grey) | (2609)(grey) | (grey) | (2610)(grey)
            3 | 1 | 0 | 0 | 0 | 0
            """, Ui.Root.GetBelow<BonfireOnePanelView>(inactive: false)!);
        var wine = Ui.Root.GetBelow<BonfireItemView>(inactive: false)!;
        Player.Pay(new Pile(RiceWine, 3));
        Hands.Wait(0.5f);
        Assert.Equal(0, wine.item_num);
        Player.Reward(new Pile(RiceWine, 3));
        Hands.Wait(0.5f);
        Tap(wine.click_go);
        Hands.Wait(8);
        Assert.Contains("Cups left: 9", Words);
        // The bar fills up to the next one.
        var (bar, before) = (Seen<BonfireTwoPanelView>().preValue_spr, Seen<BonfireTwoPanelView>().preValue_spr.FillAmount);
        Hands.Wait(0.3f);
        Assert.InRange(bar.FillAmount, before + 0.01f, 1);
        Assert.Equal((2, 9), (Player.Count(RiceWine), Player.Keep<Bonfire.Jug>().Left));

        Hands.Press((Key)'w', 0.3f);
        Hands.Wait(1);
        Assert.DoesNotContain("Cups left", Words);
        Hands.Tap("Drink on");
        Hands.Wait(1);
        Assert.Contains("Cups left: 9", Words);
        Assert.Equal(2, Player.Count(RiceWine));

        // He drinks on beside his open bag.
        Hands.Press((Key)'b');
        Hands.Wait(6);
        Assert.True(UIManager.IsAnyOpen);
        Assert.Contains("Cups left: 8", Words);
        Hands.Press((Key)'b');

        // Whoever sits down with it and gets up by the button has put it aside as well.
        for (var press = 0; press < 2; press++)
        {
            SittingData.Instance!.SittingClick();
            Hands.Wait(0.5f);
        }
        Assert.Contains("Your jug is not empty yet.", Words);
        Assert.DoesNotContain("Cups left", Words);
        // The fire can be tended meanwhile, and gives it back.
        GoTo("Bonfire");
        Press("Talk", "Sit down");
        Assert.Contains("Your jug is not empty yet.", Words);
    }
}
