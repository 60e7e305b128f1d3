using GameActivity2;
using Lantern.Engine;
using Lantern.Practice;

namespace Lantern.Tests;

public sealed class GuildOfferPanelTests : MainScreen
{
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

        page.helpList[0].HelpClick();
        Hands.Wait(0.5f);
        Assert.Equal((4, 2), (page.canHelp, page.helpList.Count));
        Assert.Contains("You can help 4 more friends today.", Hands.Words(page.Node));

        page.ShopClick();
        Hands.Wait(0.5f);
        Tell(61, 90, new s_c_guildAssist_shop_data { itemList = [new() { itemNo = 1, bargainNum = 3, remainBuyNum = 1 }] });
        Assert.Equal(("160", "112"), (page.shopList[0].oldPrice_lbl.Text, page.shopList[0].newPrice_lbl.Text));
    }

    [Fact]
    public void AShareIsCountedBesideTheMemberWhoGotIt()
    {
        UIManager.OpenPanel("guildallotpanel");
        Hands.Wait(0.5f);
        GuildRebateAllocationNode[] members = [new() { sRoleId = "7" }, new() { sRoleId = "8" }];
        Tell(61, 98, new S_C_GetGuildRebateAllocationPanel { nRemainGiftNum = 2, list = [.. members] });
        GuildRebateAllocationGiftResultStruce given = new() { sRoleId = "8", nGetAllocationNum = 1 };
        Tell(61, 100, new S_C_GuildRebateAllocationGiftResult { nRemainGiftNum = 1, list = [given] });
        var rows = Ui.Root.GetAllBelow<guildAllotItemData>(inactive: false);
        Assert.Equal([("7", "0"), ("8", "1")], rows.Select(member => (member.Id, member.num_lbl.Text)));
    }
}
