using InterMsg;
using Lantern.Engine;
using Lantern.Practice;
using MarloEngine;

namespace Lantern.Tests;

public sealed class GuildDepotPanelTests : MainScreen
{
    private const int Stone = 1217, Daggers = 21203, Belt = 70203;

    private readonly GuildDepot.Storehouse store;

    public GuildDepotPanelTests()
    {
        var world = World.Server.World;
        var (guilds, guild) = (world.Get<Guilds>(), world.Get<Guilds>().Find("Lamplighters")!);
        world.Get<Growth>().Raise(Player, 20);
        guilds.Join(Player, guild);
        guilds.Appoint(Player, guild, Guilds.Elder);
        store = guild.Keep<GuildDepot.Storehouse>();
        Hands.Wait(1);
    }

    /// <summary>Whoever only looks at the marks and confirms them has nothing thrown away.</summary>
    [Fact]
    public void TheMarksAreThoseThatWereSetLast()
    {
        (store.LowestStage, store.LowestQuality, store.LowestForGenerals) = (3, 2, 3);
        var settings = Open();
        Assert.Equal((3, 2, 3), (settings.currentRolePhase, settings.currentRoleQuality, settings.currentPetQuality));
        Sight.Is("""
            What the Guild Keeps
            What lies below these marks is thrown away, now and whenever somebody leaves it here.
            Gear
            Stage 3 and up | Blue and up
            For generals
            Purple and up
            (button-grey) | Cancel | Save
            """, settings);

        Tap(settings.phase_btn);
        Hands.Wait(0.3f);
        Sight.Is("""
            What the Guild Keeps
            What lies below these marks is thrown away, now and whenever somebody leaves it here.
            Gear
            Stage 3 and up | Blue and up
            For generals | Stage 5 and up
            Purple and up | Stage 4 and up
            Stage 3 and up
            (button-grey) | Cancel | Save
            Stage 2 and up
            All stages
            """, settings);
        Tap(Ui.Root.GetAllBelow<UnionDepotSettingItemData>().First(option => option.Node.Active && option.level == 4).bg_btn);
        Hands.Wait(0.3f);
        Tap(settings.confirm_btn);
        Hands.Wait(0.3f);
        Assert.Equal((4, 2, 3), (store.LowestStage, store.LowestQuality, store.LowestForGenerals));
        Assert.Equal(4, Open().currentRolePhase);
    }

    [Fact]
    public void OnlyWhatHeCanUseIsShownWhenHeWishes()
    {
        store.Things.Clear();
        foreach (var (place, thing) in ((int[])[Stone, Daggers, Belt]).Index()) store.Things[place] = new Item { Type = thing };
        SystemOpenUtil.OpenPanel(1201);
        Hands.Wait(1);
        var depot = Ui.Root.GetBelow<UnionDepotPanelData>(inactive: false)!;
        Assert.Equal([Stone, Daggers, Belt], Shown());
        // The daggers are for another school.
        Tap(depot.selectUsableItems_go);
        Hands.Wait(0.3f);
        Assert.Equal([Stone, Belt], Shown());

        IEnumerable<int> Shown() => depot.depotItem_grid.Cells.OrderBy(cell => cell.Key)
            .Select(cell => cell.Value.Get<UnionBagItemData>()!.BagItem).OfType<InterItem>().Select(item => item.mTypeID);
    }

    [Fact]
    public void HeTakesOutAsManyAsHisPointsPayFor()
    {
        store.Things.Clear();
        store.Things[0] = new Item { Type = Stone, Count = 9 };
        store.Points[Player.Role.Id] = 7;
        var (tips, before) = (new List<string>(), Player.Count(Stone));
        foreach (var tip in (string[])[UnionDepotOperatePanelData.ShowItemTip, UnionDepotOperatePanelData.CloseItemTip])
        {
            MsgDispatch.AddListener(tip, _ => tips.Add(tip));
        }
        SystemOpenUtil.OpenPanel(1201);
        Hands.Wait(1);
        Hands.Tap(Hands.Buttons().First(button => button.Node.GetAbove<UnionBagItemData>() is { operateType: UnionBagItemData.Extraction }).Place);
        Hands.Wait(1);
        var dialog = Ui.Root.GetBelow<UnionDepotOperatePanelData>(inactive: false)!;
        Sight.Is("""
            Take out
            How many do you take?
            (grey) | 1 | Max
            [Strengthening Stone 9]
            Your points / price: 7 / 2
            Strengthening Stone | Take out
            """, dialog);
        Tap(dialog.max_btn);
        Sight.Is("""
            Take out
            How many do you take?
            3 | (grey) | Max
            [Strengthening Stone 9]
            Your points / price: 7 / 6
            Strengthening Stone | Take out
            """, dialog);
        Tap(dialog.operate_btn);
        Hands.Wait(0.5f);
        // Each costs two.
        Assert.Equal((3, 1, 6), (Player.Count(Stone) - before, store.PointsOf(Player), store.Things[0].Count));
        Assert.Equal([UnionDepotOperatePanelData.ShowItemTip, UnionDepotOperatePanelData.CloseItemTip], tips);
    }

    [Fact]
    public void WhatHeLeavesThereBringsHimPoints()
    {
        var (bags, places) = (World.Server.World.Get<Bags>(), Session.BagItemDic.Keys.ToArray());
        foreach (var place in places) Player.Role.Items.Remove(place);
        Player.Role.Items[places[0]] = new Item { Type = Stone, Count = 5 };
        bags.Tell(Player, places);
        store.Things.Clear();
        store.Things[0] = new Item { Type = Belt };
        store.Points[Player.Role.Id] = 7;
        SystemOpenUtil.OpenPanel(1201);
        Hands.Wait(1);
        var depot = Ui.Root.GetBelow<UnionDepotPanelData>(inactive: false)!;
        Sight.Is("""
            What you could spare
            The guild's shelves
            (tab-sub-on) | All | Gear | Materials | Boxes
            Your points 7 | (tick-off) | Only what I can use
            [Strengthening Stone 5]
            [Braided Belt Lv 15]
            Log | What we keep | Throw away
            Tap to choose how many, tap twice to do it at once.
            """, depot);
        Hands.Tap(Hands.Buttons().First(button => button.Node.GetAbove<UnionBagItemData>() is { operateType: UnionBagItemData.Deposit, BagItem: not null }).Place);
        Hands.Wait(1);
        var dialog = Ui.Root.GetBelow<UnionDepotOperatePanelData>(inactive: false)!;
        Tap(dialog.max_btn);
        Sight.Is("""
            Store
            How many do you leave here?
            5 | (grey) | Max
            [Strengthening Stone 5]
            Points for it: 5
            Strengthening Stone | Store
            """, dialog);
        Tap(dialog.operate_btn);
        Hands.Wait(0.5f);
        Sight.Is("""
            What you could spare
            The guild's shelves
            (tab-sub-on) | All | Gear | Materials | Boxes
            Your points 12 | (tick-off) | Only what I can use
            [Braided Belt Lv 15] | [Strengthening Stone 5]
            Log | What we keep | Throw away
            Tap to choose how many, tap twice to do it at once.
            """, depot);
    }

    [Fact]
    public void EachQuickDoubleTapLeavesOneMoreThere()
    {
        store.Things.Clear();
        Have(Stone, 9);
        SystemOpenUtil.OpenPanel(1201);
        Hands.Wait(1);
        var pile = Hands.Buttons().First(button =>
            button.Node.GetAbove<UnionBagItemData>() is { operateType: UnionBagItemData.Deposit, BagItem.mTypeID: Stone });
        for (var tap = 0; tap < 6; tap++)
        {
            Hands.Tap(pile.Place);
            Hands.Wait(0.15f);
        }
        Hands.Wait(0.5f);
        Assert.Equal((6, 3), (Player.Count(Stone), store.Things.Values.Sum(thing => thing.Count)));
    }

    [Fact]
    public void OnlyWhatWasMarkedIsThrownAway()
    {
        store.Things.Clear();
        for (var place = 0; place < 2; place++) store.Things[place] = new Item { Type = Belt };
        SystemOpenUtil.OpenPanel(1201);
        Hands.Wait(1);
        var depot = Ui.Root.GetBelow<UnionDepotPanelData>(inactive: false)!;
        Tap(depot.openDestroy_go);
        Mark(0);
        Mark(1);
        Assert.Equal([0, 1], depot.want2DestroyPosList);

        // One is taken by somebody else, who leaves another thing in its place.
        var mei = Guildsman.Enter(World.Server, "Mei");
        store.Points[mei.Player.Role.Id] = 1000;
        Assert.Empty(mei.Try("guild", 113, new guildpack.C_S_Depot_Extract_Item_Req { nItemTypeID = Belt, nItemPos = 0, nNum = 1 }));
        Hands.Wait(0.3f);
        store.Things[0] = new Item { Type = Stone };
        Tap(depot.destroy_go);
        Hands.Wait(0.5f);
        Assert.Equal([0], store.Things.Keys);

        // What lies there next was never marked, nor is what he has thought better of.
        store.Things[1] = new Item { Type = Belt };
        ToServer.guild.OpenGuildDepot();
        Hands.Wait(0.5f);
        Assert.Equal(0, Marked());
        Tap(depot.destroy_go);
        Hands.Wait(0.5f);
        Assert.Equal([0, 1], store.Things.Keys);
        Mark(0);
        Assert.Equal(1, Marked());
        Tap(depot.cancel_go);
        Assert.Equal(0, Marked());
        Tap(depot.openDestroy_go);
        Tap(depot.destroy_go);
        Hands.Wait(0.5f);
        Assert.Equal([0, 1], store.Things.Keys);

        void Mark(int place)
        {
            Hands.Tap(Hands.Buttons().First(button => button.Node.GetAbove<UnionBagItemData>() is { BagItem: { } item } cell
                && cell.operateType == UnionBagItemData.Extraction && item.mPosition == place).Place);
            Hands.Wait(0.5f);
        }

        int Marked() => depot.depotItem_grid.Cells.Values.Count(cell => cell.Get<UnionBagItemData>()!.SelectStatus);
    }

    [Fact]
    public void HisThingsAreShownByKindAndTheShelvesHaveALogAndRules()
    {
        var places = Session.BagItemDic.Keys.ToArray();
        foreach (var place in places) Player.Role.Items.Remove(place);
        World.Server.World.Get<Bags>().Tell(Player, places);
        Player.Reward(new Pile(Stone, 5), new Pile(Belt, 1));
        SystemOpenUtil.OpenPanel(1201);
        Hands.Wait(1);
        var depot = Seen<UnionDepotPanelData>();
        (string, int[])[] tabs = [("Gear", [Belt]), ("Materials", [Stone]), ("Boxes", []), ("All", [Belt, Stone])];
        foreach (var (tab, things) in tabs)
        {
            Hands.Tap(tab);
            Hands.Wait(0.3f);
            var shown = depot.bagItem_grid.Cells.Values.Select(cell => cell.Get<UnionBagItemData>()!.BagItem).OfType<InterItem>();
            Assert.Equal(things, shown.Select(item => item.mTypeID).OrderDescending());
        }
        Hands.Tap("Log");
        Hands.Wait(1);
        Assert.True(Seen<UnionEventData>().Gou.ActiveSelf);
        UIManager.GetInstance().Close("unionevent");
        Hands.Tap("What we keep");
        Hands.Wait(1);
        Assert.True(Seen<UnionDepotSettingPanelData>());
    }

    [Theory]
    [InlineData(Guilds.Elder, true)]
    [InlineData(Guilds.Veteran, false)]
    public void OnlyOfficersAreOfferedToThrowAway(int title, bool offered)
    {
        var guilds = World.Server.World.Get<Guilds>();
        guilds.Appoint(Player, guilds.Of(Player)!, title);
        Hands.Wait(0.5f);
        SystemOpenUtil.OpenPanel(1201);
        Hands.Wait(1);
        var depot = Ui.Root.GetBelow<UnionDepotPanelData>(inactive: false)!;
        Assert.Equal((offered, offered), (depot.openSetting_go.ActiveSelf, depot.openDestroy_go.ActiveSelf));
    }

    private UnionDepotSettingPanelData Open()
    {
        UIManager.OpenPanel("uniondepotsettingpanel");
        Hands.Wait(1);
        return Ui.Root.GetBelow<UnionDepotSettingPanelData>(inactive: false)!;
    }
}
