using System.Text.Json;
using guildpack;
using Lantern.Practice;
using Lantern.Tests.Practice;

namespace Lantern.Tests;

public sealed class GuildDepotTests
{
    private const int Stone = 1217, Bound = 3001, Unwanted = 1013, Letter = 1013, Sword = 20200;

    /// <summary>For generals, of the qualities 2 and 3.</summary>
    private const int SpearTip = 10007, Seal = 11201;

    private readonly PracticeServer server = Practising.Server();

    private GuildDepot.Storehouse Store => server.World.Get<Guilds>().Find("Lamplighters")!.Keep<GuildDepot.Storehouse>();

    [Fact]
    public void WhatOneLeavesAnotherTakesForPoints()
    {
        var (lin, mei) = (Guildsman.Enter(server, "Lin"), Guildsman.Enter(server, "Mei"));
        Store.Things.Clear();
        lin.Player.Reward(new Pile(Stone, 20 - lin.Player.Count(Stone)));
        mei.Try("guild", 110);

        Assert.Empty(Put(lin, Stone, 20));
        Assert.Equal((20, 0), (Store.PointsOf(lin.Player), lin.Player.Count(Stone)));
        mei.Wait();
        Assert.Equal(20, mei.Last<InterMsg.cResCommonItem>().record!.itemList.Single().baseData!.zipNum);

        Assert.Equal(["Not enough depot points."], Take(mei, 0, Stone, 1));
        Assert.Empty(Take(lin, 0, Stone, 8));
        Assert.Equal((4, 8, 12), (Store.PointsOf(lin.Player), lin.Player.Count(Stone), Store.Things[0].Count));
        Assert.Equal(["Somebody was faster."], Take(lin, 0, Stone, 13));

        // Without room in his bag all stays where it is; without room on the shelves too.
        var bag = server.World.Get<Bags>().Bag(lin.Player);
        foreach (var place in bag.Places) lin.Player.Role.Items[place] = new Item { Type = Letter };
        Assert.NotEmpty(Take(lin, 0, Stone, 1));
        lin.Player.Role.Items[bag.First] = new Item { Type = Sword };
        for (var place = 1; place < 150; place++) Store.Things[place] = new Item { Type = Sword };
        Assert.Equal(["The shelves are full."], Put(lin, Sword, 1));
        Assert.Equal((4, 1, 12), (Store.PointsOf(lin.Player), lin.Player.Count(Sword), Store.Things[0].Count));

        var kept = JsonSerializer.Deserialize<GuildDepot.Storehouse>(JsonSerializer.Serialize(Store))!;
        Assert.Equal((4, Stone, 12), (kept.PointsOf(lin.Player), kept.Things[0].Type, kept.Things[0].Count));
    }

    [Fact]
    public void NothingIsTakenThatTheGuildDoesNotWant()
    {
        var lin = Guildsman.Enter(server, "Lin");
        var shelves = Store.Things.Count;
        lin.Player.Reward(new Pile(Bound, 2) { Bound = true }, new Pile(Unwanted, 1), new Pile(Stone, 3));
        var stones = lin.Player.Count(Stone);
        Assert.Equal(["The guild does not take that."], Put(lin, Bound, 1));
        Assert.Equal(["The guild does not take that."], Put(lin, Unwanted, 1));
        foreach (var count in (int[])[-1, 0, stones + 1]) Put(lin, Stone, count);
        Assert.Equal((2, 1, stones, 0, shelves), (lin.Player.Count(Bound), lin.Player.Count(Unwanted), lin.Player.Count(Stone), Store.PointsOf(lin.Player), Store.Things.Count));
    }

    [Fact]
    public void OfficersThrowAwayAndTheirMarksDoSoByThemselves()
    {
        var (lin, elder) = (Guildsman.Enter(server, "Lin"), Guildsman.Enter(server, "Tao", Guilds.Elder));
        var destroy = new C_S_Depot_Destroy_Item_Req();
        destroy.itemPosList.Add(0);
        var marks = new C_S_Depot_Auto_Destroy_Set_Req();
        marks.info.Add(new ItemSet { nType = 1, nStage = 2, nQuality = 0 });
        marks.info.Add(new ItemSet { nType = 2, nQuality = 3 });
        (Store.Things[100], Store.Things[101]) = (new Item { Type = SpearTip }, new Item { Type = Seal });

        Assert.NotEmpty(lin.Try("guild", 114, destroy));
        Assert.NotEmpty(lin.Try("guild", 116, marks));
        Assert.True(Store.Things.ContainsKey(0));

        elder.Try("guild", 114, destroy);
        elder.Try("guild", 116, marks);
        Assert.False(Store.Things.ContainsKey(0));
        Assert.Equal((false, true), (Store.Things.ContainsKey(100), Store.Things.ContainsKey(101)));
        lin.Player.Reward(new Pile(Sword, 1));
        Assert.Empty(Put(lin, Sword, 1));
        Assert.DoesNotContain(Store.Things.Values, piece => piece.Type == Sword);
        Assert.Contains(Store.Things.Values, piece => piece.Type < Bags.FirstGear);
    }

    private static string[] Put(Visitor who, int type, int count) =>
        who.Try("guild", 112, new C_S_Depot_Deposit_Item_Req { nItemTypeID = type, nItemPos = who.Player.Role.Items.First(place => place.Value.Type == type && place.Key >= 0).Key, nNum = count });

    private static string[] Take(Visitor who, int position, int type, int count) =>
        who.Try("guild", 113, new C_S_Depot_Extract_Item_Req { nItemTypeID = type, nItemPos = position, nNum = count });
}
