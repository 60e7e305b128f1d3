using Lantern.Engine;
using Lantern.Practice;
using Sauna;

namespace Lantern.Tests;

public sealed class HotSpringPanelTests : MainScreen
{
    private static HotSpringLeftPanelData Panel => Ui.Root.GetAllBelow<HotSpringLeftPanelData>().Single();

    /// <summary>Seconds left of the first two boats; whether one can change and buy.</summary>
    [Theory]
    [InlineData(0, 0, false, true)]
    [InlineData(-1, 0, false, true)]
    [InlineData(-1, -2, false, true)]
    [InlineData(-1, 500, true, true)]
    public void OnlyBoatsThatAreHisCount(int first, int second, bool change, bool buy)
    {
        Enter();
        Panel.Init(new() { boatList = { new() { id = 1, remainTime = first }, new() { id = 2, remainTime = second } } });
        Assert.Equal((change, buy), (Panel.canHuanhua, Panel.canBuy));
    }

    [Fact]
    public void TheBoatInUseRunsOutForAllPanels()
    {
        Enter();
        var state = new Msg_S2C_Sauna_Update_Main_Info { boatList = { new() { id = 1, remainTime = 3, dress = 1 }, new() { id = 2, remainTime = 90 } }, bossRefreshTime = 40 };
        Panel.Init(state);
        Panel.Init(state);
        UIManager.OpenPanel(HotSpringBoatPanelData.panelName, state);
        Hands.Wait(0.5f);
        Assert.Contains("Time left 00:03", Words);
        Assert.Contains("""
            Boats | +30%
            <36101 36101> | The boar | __:__
            Time left __:__
            """, Sight.Of(Panel));
        Hands.Wait(2);
        // Two countdowns would have gone twice as fast.
        Assert.InRange(state.boatList[1].remainTime, 87, 89);
        Assert.InRange(Panel.bossTime, 37, 39);
        Hands.Wait(1.5f);
        Assert.Equal((0, 0), (state.boatList[0].dress, state.boatList[0].remainTime));
        var boat = Ui.Root.GetAllBelow<HotSpringBoatItemData>(inactive: false)[0];
        Assert.Equal((true, ""), (boat.price_go.ActiveSelf, boat.boatTime_lbl.Text));
    }

    [Fact]
    public void ABoatIsBoughtForWhatItsCardSaysAndChangedForAnother()
    {
        Enter();
        Player.Reward(new Pile(Money.Silver, 9000), new Pile(Money.BoundJade, 900));
        Hands.Wait(0.5f);
        Assert.StartsWith("Lotus boat (7 ", Card(1).name_lbl.Text);
        Sight.Is("""
            Boats of the Hot Spring
            <36101 36101> | <36102 36102> | <36103 36103>
            Lantern skiff (1 d) | Lotus boat (7 d) | Dragon boat (for good)
            Experience +10% | Experience +20% | Experience +30%
            (money-silver) | 3000 | (money-jade-bound) | 100 | (money-jade) | 200
            Buy | Buy | Buy
            """, Ui.Root.GetBelow<HotSpringBoatPanelData>(inactive: false)!);
        Sight.Is("""
            Experience | 0
            Boats | +0%
            <36101 36101> | The boar | __:__
            (grey) | Boats | Buy | Invite | Shout
            """, Panel);
        foreach (var boat in new[] { 0, 1 })
        {
            var (money, price) = (Card(boat).currencyId, Card(boat).price_lbl.Text);
            var before = Player.Count(money);
            Tap(Card(boat).buy_spr.Node);
            Hands.Wait(0.5f);
            Assert.Equal(price, $"{before - Player.Count(money)}");
        }
        Assert.Equal(["button-jade", "button-jade", "button-gold"], Enumerable.Range(0, 3).Select(boat => Card(boat).buy_spr.SpriteName));
        Card(0);
        Assert.Contains("""
            Time left __:__:__ | Time left _ d __:__:__ | (money-jade) | 200
            Use | (grey) | Use | Buy
            """, Sight.Of(Ui.Root.GetBelow<HotSpringBoatPanelData>(inactive: false)!));
        var jade = Player.Count(Money.BoundJade);
        Tap(Card(0).buy_spr.Node);
        Hands.Wait(0.5f);
        Assert.Equal([1, 0], Panel.curMsgInfo!.boatList.Select(boat => boat.dress));
        Assert.Equal(jade, Player.Count(Money.BoundJade));
        Have(Money.Jade, 200);
        Tap(Card(2).buy_spr.Node);
        Hands.Wait(0.5f);
        Hands.Tap("Boats");
        Hands.Wait(0.5f);
        // The last one is his for good.
        Assert.EndsWith("""
            Experience +10% | Experience +20% | Experience +30%
            Time left __:__:__ | Time left _ d __:__:__
            Use | Use | (grey) | Use
            """, Sight.Of(Seen<HotSpringBoatPanelData>()));
    }

    [Fact]
    public void NobodyIsAskedTwiceAtOnce()
    {
        Enter();
        Panel.SelectPlayerClick();
        Hands.Wait(1);
        var bathers = Ui.Root.GetAllBelow<HotSpringSelectPlayerItemData>(inactive: false);
        var bather = bathers[0];
        var others = Player.Place!.Players.Where(other => other != Player).Select(other => other.Name);
        Assert.Equal(others.Order(), bathers.Select(row => row.name_lbl.Text).Order());
        Sight.Is("""
            Choose a Partner
            Whoever shares your boat learns more with you
            (head_…) | … | Invite
            Lv …
            """, Ui.Root.GetBelow<HotSpringSelectPlayerPanelData>(inactive: false)!);
        Assert.True(Hands.WaitFor(() => CanTap(bather.invite_go), 5));
        Tap(bather.invite_go);
        Assert.Equal(10, bather.inviteTime);
        bather.inviteTime = 3;
        Tap(bather.invite_go);
        Assert.Equal(3, bather.inviteTime);
        Assert.True(Hands.WaitFor(() => Panel.curMsgInfo!.nLoveSign == 1, 5), Words);
    }

    [Fact]
    public void WhoLostHisLineThereIsNotCalledThere()
    {
        Enter();
        Command("/kick");
        Hands.Wait(1);
        Hands.Tap(Global.GetTip("Sure_tip2"));
        Hands.Wait(3);
        Assert.Equal((Maps.HotSpring, false), (Player.Place!.Id, UIManager.GetInstance().IsPanelDisplay("bignewtippanel")));
    }

    /// <summary>Whatever is done on the panel closes it.</summary>
    private HotSpringBoatItemData Card(int boat)
    {
        if (!Ui.Root.GetBelow<HotSpringBoatPanelData>(inactive: false)) Panel.BuyClick();
        Hands.Wait(0.5f);
        return Ui.Root.GetBelow<HotSpringBoatPanelData>(inactive: false)!.boatItemList[boat];
    }

    private void Enter()
    {
        Command("/level 30");
        Command("/start spring");
        World.Server.World.Get<Company>().Act(Player, "sauna", 100);
        Assert.True(Hands.WaitFor(() => Ui.Root.GetAllBelow<HotSpringLeftPanelData>().Count == 1, 15));
    }
}
