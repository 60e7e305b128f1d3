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
    }
}
