using Lantern.Engine;
using Lantern.Practice;
using LogicLibrary;

namespace Lantern.Tests;

public sealed class MembersTests : Shopper
{
    private const int MembersWindow = 2222, CodeTab = 222202, ShopTab = 222203;
    private const int BlueJade = 19041, Purses = 6651, PerfectStone = 3004;

    [Fact]
    public void EveryDayCountsAndPaysOnce()
    {
        Open(MembersWindow);
        var jade = Player.Count(BlueJade);
        Sight.Is("""
            Members
            • | •
            (tab-top-on) | Days | Code | Shop | (money-sapphire) | 50
            Day 1 | [Blue jade 20] | [Purse of Silver] | Claim
            1/1
            Day 2 | [Blue jade 20] | [Strengthening Stone 5] | (button-grey) | Not reached
            1/2
            Day 3 | [Blue jade 20] | [Pedlar's Basket] | (button-grey) | Not reached
            1/3
            Day 4 | [Blue jade 20] | [Hay 5] | (button-grey) | Not reached
            1/4
            Good to see you again
            Day 5 | [Blue jade 20] | [Purse of Silver 2] | (button-grey) | Not reached
            Everybody who comes is a member, and every day counts. | 1/5
            Day 6
            """, Seen<CustomBuiltWelfarePanelView>()!);
        Press("Claim");
        var left = "Members\n•\n(tab-top-on) | Days | Code | Shop | (money-sapphire) | 70\nDay 2 |";
        Assert.StartsWith(left, Sight.Of(Seen<CustomBuiltWelfarePanelView>()!));
        foreach (var days in new[] { 1, 2, 8 }) ToServer.BlueDiamond.ClaimLoginReward(new() { nDays = days });
        Hands.Wait(0.3f);
        Assert.Equal((jade + 20, 1), (Player.Count(BlueJade), Player.Count(Purses)));
        // To log in again makes no second day.
        LogInAgain();
        ToServer.BlueDiamond.ClaimLoginReward(new() { nDays = 2 });
        Hands.Wait(0.3f);
        Assert.Equal(jade + 20, Player.Count(BlueJade));
        Command("/day 3");
        ToServer.BlueDiamond.ClaimLoginReward(new() { nDays = 2 });
        ToServer.BlueDiamond.ClaimLoginReward(new() { nDays = 3 });
        Hands.Wait(0.3f);
        Assert.Equal(jade + 40, Player.Count(BlueJade));
        Command("/day 1");
        Command("/day 1");
        Open(MembersWindow);
        Assert.Contains("\n3/3\n", Sight.Of(Seen<CustomBuiltWelfarePanelView>()!));
    }

    [Fact]
    public void TheCodeOfTheWeekComesByLetterAndWorksOnce()
    {
        Open(CodeTab);
        Letters.Of(Player.Role).Clear();
        Press("Code", "Code");
        Sight.Is("""
            Members
            • | •
            Days | (tab-top-on) | Code | Shop | (money-sapphire) | 50
            This week's code
            It is in your mail. Type the four digits, and the gift is yours.
            Redeem
            Ends in _ d __:__:__
            """, Seen<CustomBuiltWelfarePanelView>()!);
        var panel = Seen<CustomBuiltWelfarePanelView>()!;
        var letter = Letters.Of(Player.Role).Single(letter => letter.Title == "The members' code");
        var code = string.Concat(letter.Text.Where(char.IsDigit));
        var jade = Player.Count(BlueJade);
        foreach (var typed in new[] { "1", code + "x9", code })
        {
            panel.input_go.Value = typed;
            panel.ChangeInput();
            Press("Redeem");
            Assert.Equal("", panel.input_go.Value);
        }
        Assert.Equal(jade + 30, Player.Count(BlueJade));
        Command("/day 7");
        ToServer.BlueDiamond.RedeemGiftCode(new() { sCode = code });
        Hands.Wait(0.3f);
        Assert.Equal(jade + 30, Player.Count(BlueJade));
    }

    [Fact]
    public void TheShopsSellUntilNothingIsLeftAndOneIsLocked()
    {
        Own(BlueJade, 500);
        var stones = Player.Count(PerfectStone);
        Open(ShopTab);
        Sight.Is("""
            Members
            • | •
            Days | Code | (tab-top-on) | Shop | (money-sapphire) | 500
            (tab-top-on) | VIP 0 | Purse of Silver | Pedlar's Basket | Fireworks | Sweet Oats | Wheel Token
            Hot | New
            (lock) | VIP 3 | [Purse of Silver] | [Pedlar's Basket] | [Fireworks] | [Sweet Oats] | [Wheel Token]
            Left | 10/10 | Left | 5/5 | Left | 5/5
            (money-sapphire) | 20 | (money-sapphire) | 25 | (money-sapphire) | 2 | (money-sapphire) | 8 | (money-sapphire) | 8
            Whetstone | Paper Crane | Sweets | Tailor's Thread | Call to Arms
            Limited
            [Whetstone] | [Paper Crane] | [Sweets] | [Tailor's Thread] | [Call to Arms]
            Left | 1/1
            (money-sapphire) | 3 | (money-sapphire) | 1 | (money-sapphire) | 4 | (money-sapphire) | 8 | (money-sapphire) | 100
            """, Seen<CustomBuiltWelfarePanelView>()!);
        Choose(1);
        Assert.Contains("Purse of Silver You may buy 10 Any level | In all | (money-sapphire) | 20", Sight.Of(Dialog));
        Press("Max", "BuyButton");
        Assert.Equal((300, 10), (Player.Count(BlueJade), Player.Count(Purses)));
        Assert.Contains(Seen<CustomBuiltWelfarePanelView>()!.shopItemList,
            card => card.GetGoodsId() == 1 && card.Goods!.nCanBuyTimes == 0 && card.num_lbl.Text == "20");
        Assert.Equal("300", Seen<CustomBuiltWelfarePanelView>()!.rightCostGold_lbl.Text);
        Assert.Contains("| [Purse of Silver] | (stamp-sold-out) |", Sight.Of(Seen<CustomBuiltWelfarePanelView>()!));
        Assert.Contains("Left | 0/10 | Left | 5/5", Sight.Of(Seen<CustomBuiltWelfarePanelView>()!));
        foreach (var (goods, count) in new[] { (1, 1), (7, 1), (2, -1), (2, 6), (3, int.MaxValue), (99, 1) })
        {
            ToServer.BlueDiamond.BuyPrivilegeShopGoods(new() { nGoodsId = goods, nBuyTimes = count });
        }
        Hands.Wait(0.4f);
        Assert.Equal((300, stones), (Player.Count(BlueJade), Player.Count(PerfectStone)));
        Command("/vip 3");
        Confirm.Close();
        UIManager.GetInstance().CloseAll();
        Open(ShopTab);
        Press("VIP 3");
        Assert.Contains("Left | 3/3 | Left | 2/2 | Left | 2/2 | Left | 3/3", Sight.Of(Seen<CustomBuiltWelfarePanelView>()!));
        Choose(7);
        Press("BuyButton");
        Assert.Equal((250, stones + 1), (Player.Count(BlueJade), Player.Count(PerfectStone)));
        // Every week anew, and no day earlier.
        foreach (var (days, purses) in new[] { (1, 10), (6, 11) })
        {
            Command($"/day {days}");
            ToServer.BlueDiamond.BuyPrivilegeShopGoods(new() { nGoodsId = 1, nBuyTimes = 1 });
            Hands.Wait(0.3f);
            Assert.Equal(purses, Player.Count(Purses));
        }
    }

    [Fact]
    public void OnTheSecondDayTheFirstButtonStillClaimsTheFirst()
    {
        Command("/day 1");
        Open(MembersWindow);
        Press("Claim");
        Assert.Equal((1, 0), (Player.Count(Purses), Player.Count(3001)));
    }

    /// <summary>On its price: the thing in the middle shows its tip.</summary>
    private void Choose(int goods)
    {
        var card = Seen<CustomBuiltWelfarePanelView>()!.shopItemList.Single(card => card.GetGoodsId() == goods);
        Tap(card.bg_go);
        Hands.Wait(0.4f);
    }
}
