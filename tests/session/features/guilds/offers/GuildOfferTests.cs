using GameActivity2;
using Lantern.Practice;
using Lantern.Tests.Practice;

namespace Lantern.Tests;

public sealed class GuildOfferTests
{
    private const int Window = 61;
    private const int Chest = 3052;

    private readonly PracticeServer server = Practising.Server();

    [Fact]
    public void EveryFriendWhoHelpsMakesItCheaper()
    {
        var (lin, mei) = (Guildsman.Enter(server, "Lin"), Guildsman.Enter(server, "Mei"));
        lin.Player.Reward(new Pile(Money.Jade, 1000));
        var (jade, chests) = (lin.Player.Count(Money.Jade), lin.Player.Count(Chest));
        lin.Try("GameActivity", 981, new c_s_guildAssist_invite { itemNo = 1 });
        Assert.NotEmpty(lin.Try("GameActivity", 981, new c_s_guildAssist_invite { itemNo = 1 }));
        lin.Wait(5000);

        mei.Try("GameActivity", 982);
        var wish = mei.Records<s_c_guildAssist_bargain_list>(Window, 92)[^1].bargainList.Single(one => one.roleName == "Lin");
        Assert.Equal(2, wish.bargainNum);
        // He himself is no friend.
        foreach (var friend in (Visitor[])[lin, mei, mei]) friend.Try("GameActivity", 983, new c_s_guildAssist_bargain { id = wish.id });
        Assert.Equal(4, mei.Records<s_c_guildAssist_bargain_list>(Window, 92)[^1].remainBargainNum);

        for (var i = 0; i < 3; i++) lin.Try("GameActivity", 984, new c_s_guildAssist_buy { itemNo = 1 });
        Assert.Equal((jade - 2 * 112, chests + 2), (lin.Player.Count(Money.Jade), lin.Player.Count(Chest)));

        // On Monday the price is the old one again, and so is what he may buy. Nobody pays it who was shown a lower one.
        server.World.Get<Days>().Skip(TimeSpan.FromDays(7));
        Assert.Contains("The price has risen since you looked.", lin.Try("GameActivity", 984, new c_s_guildAssist_buy { itemNo = 1 }));
        lin.Try("GameActivity", 984, new c_s_guildAssist_buy { itemNo = 1 });
        Assert.Equal((jade - 2 * 112 - 160, chests + 3), (lin.Player.Count(Money.Jade), lin.Player.Count(Chest)));
        mei.Try("GameActivity", 982);
        Assert.Equal(5, mei.Records<s_c_guildAssist_bargain_list>(Window, 92)[^1].remainBargainNum);
    }

    [Fact]
    public void TheGuildNeedsHelpAsOftenAsTheTaskOfTheWeekAsks()
    {
        var lin = Guildsman.Enter(server, "Lin");
        lin.Try("GameActivity", 982);
        foreach (var wish in lin.Records<s_c_guildAssist_bargain_list>(Window, 92)[^1].bargainList)
        {
            lin.Try("GameActivity", 983, new c_s_guildAssist_bargain { id = wish.id });
        }
        var help = new Goal(Deed.Played, GuildOffers.Bargain);
        var task = server.World.Starter.Rows("guildtasks.csv").Single(row => Goal.Read(row["goal"]) == help);
        Assert.True(Deeds.Total(lin.Player, help) >= task.Whole("needed"));
    }

    [Fact]
    public void WhatWasSpentInSevenDaysComesBackAfterThem()
    {
        var lin = Guildsman.Enter(server, "Lin");
        server.World.Get<Guilds>().Leave(lin.Player, server.World.Get<Guilds>().Of(lin.Player)!);
        var guild = server.World.Get<Guilds>().Found(lin.Player, "Red Hats", "RED");
        var mei = Guildsman.Enter(server, "Mei");
        server.World.Get<Guilds>().Leave(mei.Player, server.World.Get<Guilds>().Of(mei.Player)!);
        server.World.Get<Guilds>().Join(mei.Player, guild);
        lin.Player.Reward(new Pile(Money.Jade, 5000));
        lin.Player.Pay(new Pile(Money.Jade, 1000));
        Assert.Equal(["Only after the event has ended."], lin.Try("GameActivity", 989));
        Assert.Equal(["Only after the event has ended."], lin.Try("GameActivity", 990, new C_S_GuildRebateAllocationGift { sRoleId = "0" }));

        server.World.Get<Days>().Skip(TimeSpan.FromDays(7));
        lin.Player.Pay(new Pile(Money.Jade, 1000));
        var (bound, hers) = (lin.Player.Count(Money.BoundJade), mei.Player.Count(Money.BoundJade));
        Assert.Empty(lin.Try("GameActivity", 989));
        Assert.Equal(["You have claimed it already."], lin.Try("GameActivity", 989));
        Assert.Equal(bound + 50, lin.Player.Count(Money.BoundJade));

        Assert.NotEmpty(mei.Try("GameActivity", 990, new C_S_GuildRebateAllocationGift { sRoleId = "0" }));
        lin.Try("GameActivity", 990, new C_S_GuildRebateAllocationGift { sRoleId = $"{mei.Player.Role.Id}" });
        mei.Wait();
        Assert.Equal("Lin has shared out the rebate of your guild: 10 bound jade for you.", mei.Last<InterMsg.cNotifyAlert>().msg);
        // Whoever is away has his part too, and reads of it in a letter.
        var away = mei.Player;
        mei.HangUp();
        lin.Try("GameActivity", 990, new C_S_GuildRebateAllocationGift { sRoleId = "0" });
        Assert.Equal("Lin has shared out the rebate of your guild: 20 bound jade for you.", Letters.Of(away.Role)[^1].Text);
        Assert.Equal(["No pack is left."], lin.Try("GameActivity", 990, new C_S_GuildRebateAllocationGift { sRoleId = "0" }));
        Assert.Equal((bound + 70, hers + 30), (lin.Player.Count(Money.BoundJade), away.Count(Money.BoundJade)));
        Assert.Equal(0, lin.Records<S_C_GuildPrivilegeActList>(Window, 70)[^1].list[^1].nRedPoint);

        // A new guild of the same people has nothing to share out again.
        server.World.Get<Guilds>().Leave(away, guild);
        server.World.Get<Guilds>().Leave(lin.Player, guild);
        guild = server.World.Get<Guilds>().Found(lin.Player, "Blue Hats", "BLU");
        Assert.Equal(["No pack is left."], lin.Try("GameActivity", 990, new C_S_GuildRebateAllocationGift { sRoleId = "0" }));

        // The next round counts anew, and pays again, whatever was shared out in this one.
        guild.Keep<GuildRebates.RebatePacks>().Given[away.Role.Id] = 9;
        server.World.Get<Days>().Skip(TimeSpan.FromDays(3));
        lin.Player.Pay(new Pile(Money.Jade, 600));
        server.World.Get<Days>().Skip(TimeSpan.FromDays(7));
        bound = lin.Player.Count(Money.BoundJade);
        Assert.Empty(lin.Try("GameActivity", 989));
        Assert.Equal(bound + 30, lin.Player.Count(Money.BoundJade));
        lin.Try("GameActivity", 990, new C_S_GuildRebateAllocationGift { sRoleId = "0" });
        Assert.Equal(bound + 60, lin.Player.Count(Money.BoundJade));
    }
}
