using GameActivity2;
using Lantern.Engine;
using Lantern.Practice;

namespace Lantern.Tests;

public sealed class GuildOfferPanelTests : InAGuild
{
    private const int Offers = 61;

    [Fact]
    public void ACallForHelpLeadsToTheFriendsWhoNeedIt()
    {
        var world = World.Server.World;
        world.Get<Growth>().Raise(Player, 20);
        world.Get<Guilds>().Join(Player, world.Get<Guilds>().Find("Lamplighters")!);
        Hands.Wait(1);
        new Node("links").Add<XmlDataParse>().ParseLinkText("event:join_guildAssist", "", false, 0, false);
        Hands.Wait(1);
        var page = Ui.Root.GetBelow<GuildHelpPanelData>(inactive: false)!;
        Assert.Equal((5, 3), (page.canHelp, page.helpList.Count));
        Sight.Is("""
            Cheaper together
            You can help 5 more friends today.
            My prices | (tab-side-on) | Help friends
            Kong Songbai | (money-jade) | 160 | Who helped
            [Fine Gear Chest] | Help
            Fine Gear Chest | 0% | 0/5
            Dai Luoying | (money-jade) | 60
            [Gem Pouch] | Help
            Gem Pouch | 0% | 0/4 | Nobody has helped yet.
            Hua Manman | (money-jade) | 40
            [Sky Stone] | Help
            Sky Stone | 0% | 0/5
            """, page);

        page.helpList[0].HelpClick();
        Hands.Wait(0.5f);
        Assert.Equal((4, 2), (page.canHelp, page.helpList.Count));
        Assert.Contains("You can help 4 more friends today.", Hands.Words(page.Node));
        World.Server.World.Get<Days>().Skip(TimeSpan.FromDays(1));
        Hands.Wait(0.5f);
        Assert.Contains("You can help 5 more friends today.", Hands.Words(page.Node));

        page.ShopClick();
        Hands.Wait(0.5f);
        GuildAssistShopItem[] goods =
        [
            new() { itemNo = 1, bargainNum = 3, remainBuyNum = 1 }, new() { itemNo = 2 }, new() { itemNo = 3, bargainNum = 5, remainBuyNum = 4 },
        ];
        Tell(Offers, 90, new s_c_guildAssist_shop_data { itemList = [.. goods] });
        Sight.Is("""
            Sky Stone | Fine Gear Chest | Gem Pouch
            (money-jade) | 20 | (money-jade) | 112 | (money-jade) | 60
            [Sky Stone] | (money-jade) | 40 | [Fine Gear Chest] | (money-jade) | 160 | [Gem Pouch]
            This is the lowest price. | Friends can bring it down to 50%. | Friends can bring it down to 60%.
            Left: 4/10 | Left: 1/2 | Left: 0/5
            100% | 5/5 | 60% | 3/5 | 0% | 0/4
            50% of the price | Buy | Ask for help | Buy | (stamp-sold-out)
            """, page.shopItem_grid);
        // The last one is for sale too.
        page.shopItem_grid.Node.GetAllBelow<guildShopItemData>(inactive: false).Single(one => one.itemId == "1").BuyClick();
        Assert.Contains("Pay 112 jade for Fine Gear Chest?", Words);
    }

    [Fact]
    public void AShareIsCountedBesideTheMemberWhoGotIt()
    {
        var page = Show<guildAllotPanelData>("guildallotpanel");
        GuildRebateAllocationNode[] members =
        [
            new() { sRoleId = "7", sName = "Bo", nContribution = 3340 },
            new() { sRoleId = "8", sName = "Mei", nContribution = 6660, nGetAllocationNum = 3 },
        ];
        Tell(Offers, 98, new S_C_GetGuildRebateAllocationPanel { nRemainGiftNum = 2, nSingleGiftNum = 10, list = [.. members] });
        Sight.Is("""
            Share out
            Name | Part of the rebate | Packs
            Mei | 66.6% | 3 | Give one
            Bo | 33.4% | 0 | Give one
            Packs left: 2
            Each pack holds
            (money-jade-bound) | 10
            Give single packs, or share all out evenly.
            Share all out
            """, page);
        var before = Sight.Of(page);
        GuildRebateAllocationGiftResultStruce given = new() { sRoleId = "7", nGetAllocationNum = 1 };
        Tell(Offers, 100, new S_C_GuildRebateAllocationGiftResult { nRemainGiftNum = 1, list = [given] });
        var after = before.Replace("33.4% | 0", "33.4% | 1").Replace("Packs left: 2", "Packs left: 1");
        Assert.Equal(after, Sight.Of(page));
    }

    [Fact]
    public void TheRebateIsCountedByDaysAndFetchedAfterThem()
    {
        Join(50, Guilds.Leader);
        Have(Money.Jade, 9000);
        var page = Show<GuildRebatePanelData>("guildrebatepanel");
        foreach (var spent in (int[])[1000, 400])
        {
            Player.Pay(new Pile(Money.Jade, spent));
            World.Server.World.Get<Days>().Skip(TimeSpan.FromDays(1));
        }
        Hands.Wait(0.5f);
        Sight.Is("""
            Day 1 | Day 2 | Day 3 | Day 4 | Day 5 | Day 6 | Day 7
            (money-jade-bound) | (money-jade-bound) | (money-jade-bound) | (money-jade-bound) | (money-jade-bound) | (money-jade-bound) | (money-jade-bound)
            50 | 20 | 0 | 0 | 0 | 0 | 0
            Saved | Saved | Today | (lock) | (lock) | (lock) | (lock)
            """, page.item_tf);
        Assert.Contains("The guild's rebate | (money-jade-bound) | 316 | Your rebate | (money-jade-bound) | 70", Sight.Of(page.Node));
        Assert.EndsWith("(lock)\nGuild Ranking | Share out | (grey) | Claim", Sight.Of(page.Node));

        World.Server.World.Get<Days>().Skip(TimeSpan.FromDays(5));
        Hands.Wait(0.5f);
        Assert.EndsWith("• | •\nGuild Ranking | Share out | Claim", Sight.Of(page.Node));
        Tap(page.allotBtn_btn);
        Hands.Wait(0.5f);
        Assert.True(Seen<guildAllotPanelData>());
        UIManager.GetInstance().Close("guildallotpanel");
        Tap(page.get_btn);
        Hands.Wait(0.5f);
        Assert.EndsWith("Saved\n•\nGuild Ranking | Share out | (grey) | Claimed", Sight.Of(page.Node));

        page.RankClick();
        Hands.Wait(1);
        Sight.Is("""
            Guild Ranking
            Place | Guild | Rebate
            (medal-1) | Last Ferry | (money-jade-bound) | 1466
            (medal-2) | Iron Kettle | (money-jade-bound) | 770
            (medal-3) | Lamplighters | (money-jade-bound) | 633
            4 | Quiet Reeds | (money-jade-bound) | 545
            Your guild | Place 3
            """, Seen<guildRebateRankPanelData>());
        UIManager.GetInstance().Close("guildrebaterankpanel");
        Tap(page.item_tf.Node.Children[0].Find("show_btn")!);
        Hands.Wait(1);
        Sight.Is("""
            Day 1
            Member | Rebate
            Lin Qingshan | (money-jade-bound) | 50
            Kong Songbai | (money-jade-bound) | 37
            Hua Manman | (money-jade-bound) | 30
            Ma Hai | (money-jade-bound) | 8
            Shi Bowen | (money-jade-bound) | 6
            Your rebate | (money-jade-bound) | 50
            """, Seen<guildRebateRankPanelData>());
    }

    [Fact]
    public void TheTasksOfExpertsBeginWithWhatCanBeClaimed()
    {
        const int Donation = 1133;
        Join(40);
        Player.Did(Deed.Played, Donation, 10);
        Player.Did(Deed.Played, 1110, 3);
        var page = Show<GuildExpertPanelData>(10084);
        Sight.Is("""
            Donate to your guild 10 times | •
            [Contribution 100] | [Gem Pouch] | Claim
            100% | 10 / 10
            Defeat 100 monsters
            [Contribution 50] | [Silver 3000] | (button-grey) | Go
            0% | 0 / 100
            Finish 20 guild quests
            [Contribution 100] | [Marsh Truffle 2] | Go
            15% | 3 / 20
            Help to bargain 3 times
            [Contribution 50] | [Reed Wine 2] | Go
            0% | 0 / 3
            """, page.item_sv);
        Hands.Tap("Claim");
        Hands.Wait(1);
        Assert.StartsWith("Defeat 100 monsters", Sight.Of(page.item_sv.Node));
        // Monsters stand everywhere; the guild's quests have a page.
        Hands.Tap(Hands.Buttons().Where(button => button.Words == "Go").OrderBy(button => button.Place.Y).ElementAt(1).Place);
        Hands.Wait(1);
        Assert.Equal((false, true), (Seen<GuildExpertPanelData>(), Seen<GuildTaskPanelView>()));
    }

    [Fact]
    public void WhoeverAskedForHelpWaitsALittleAndPaysWhatIsLeft()
    {
        Join(40);
        Have(Money.Jade, 500);
        Show<GuildActivityPanelData>(10076);
        Press("Rebate");
        Assert.Equal((true, false), (Seen<GuildRebatePanelData>(), Seen<GuildHelpPanelData>()));
        Assert.DoesNotContain("Share out", Sight.Of(Seen<GuildRebatePanelData>()));
        Press("Bargain");
        Assert.Equal((false, true), (Seen<GuildRebatePanelData>(), Seen<GuildHelpPanelData>()));

        var page = Seen<GuildHelpPanelData>();
        Assert.Contains("\nEnds in __ d __:__:__\n", Sight.Of(page));
        Press("Ask for help");
        Assert.Contains("(grey) | Ask for help | Buy | Ask for help", Sight.Of(page));
        Press("Ask for help");
        Assert.Contains("Give your friends a moment.", Words);
        Hands.Wait(30);
        Assert.DoesNotContain("(grey)", Sight.Of(page));
        var price = int.Parse(page.shopList[0].newPrice_lbl.Text);
        Assert.True(price < 160);
        Press("Buy");
        Assert.Contains($"Pay {price} jade for Fine Gear Chest?", Words);
        Press("OK");
        Assert.Equal(500 - price, Player.Count(Money.Jade));
        Assert.Contains("Left: 1/2", Sight.Of(page));
    }

    [Fact]
    public void PacksAreGivenSinglyOrToAllUntilNoneIsLeft()
    {
        Join(50, Guilds.Leader);
        World.Server.World.Get<Days>().Skip(TimeSpan.FromDays(7));
        var page = Show<guildAllotPanelData>("guildallotpanel");
        Assert.StartsWith("Share out\nName | Part of the rebate | Packs\nKong Songbai | 30.4% | 0 | Give one", Sight.Of(page));
        Press("Give one");
        Assert.All((string[])["Kong Songbai | 30.4% | 1 | Give one", "Packs left: 55 |"], line => Assert.Contains(line, Sight.Of(page)));
        Press("Give one");
        Assert.All((string[])["Kong Songbai | 30.4% | 2 | Give one", "Packs left: 54 |"], line => Assert.Contains(line, Sight.Of(page)));
        Press("Share all out");
        Sight.Is("""
            Share out
            Name | Part of the rebate | Packs
            Kong Songbai | 30.4% | 11 | (grey) | Give one
            Dai Luoying | 24% | 9 | (grey) | Give one
            Hua Manman | 21.1% | 9 | (grey) | Give one
            Shi Bowen | 16% | 9 | (grey) | Give one
            Ma Hai | 8.5% | 9 | (grey) | Give one
            Packs left: 0 | Lin Qingshan | 0% | 9 | (grey) | Give one
            Each pack holds
            (money-jade-bound) | 10
            Give single packs, or share all out evenly.
            (grey) | Share all out
            """, page);
    }
}
