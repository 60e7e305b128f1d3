using InterMsg;
using Lantern.Engine;
using Lantern.Practice;
using Lantern.Tests.Practice;
using MarloEngine;
using TreasureHunt;

namespace Lantern.Tests;

public sealed class TreasureHuntTests : MainScreen
{
    private const int Gear = 222401, GearKey = 6001, Sword = 20001, FineHelm = 40402;

    private static TreasureHuntPanelView Page => Ui.Root.GetBelow<TreasureHuntPanelView>(inactive: false)!;

    private IEnumerable<Item> Found => TreasureDepot.Store.Of(Player).Select(place => place.Value);

    [Fact]
    public void KeysAreBoughtOnlyWhenHeAgrees()
    {
        Begin(keys: 1);
        Player.Reward(new Pile(GearKey, 2));
        // Those in his depot are no use.
        var bags = Player.World.Get<Bags>();
        bags.Give(Player, [new Pile(GearKey, 2)], bags.Depot(Player));
        Hands.Wait(0.3f);
        Sight.Is("""
            Treasure Hunt
            (tab-side-on) | Gear | • | Latest finds
            …
            Jade | • | [Fine General's Helm] | …
            …Luck | 75% | 75/100
            Points | 20000
            [Keen Stone 10] | [Fine Gear Chest 3]
            Full luck (100) brings one of these two. | (31151) | 3/1 | Hunt once
            …
            (31151) | 3/10 | Hunt ten times
            """, Page);
        Hands.Tap("Hunt ten times");
        Hands.Wait(1);
        Assert.Contains("you lack 7.", Words);
        Hands.Tap("Cancel");
        Hands.Wait(1);
        Assert.Equal((3, 0), (Player.Count(GearKey), Found.Sum(item => item.Count)));

        var (jade, points) = (Player.Count(Money.Jade), Player.Count(Money.GearHuntPoints));
        Hands.Tap("Hunt ten times");
        Hands.Wait(1);
        Hands.Tap("OK");
        Hands.Wait(3);
        Assert.Equal((0, jade - 7 * 20), (Player.Count(GearKey), Player.Count(Money.Jade)));
        Assert.Equal(points + 120, Player.Count(Money.GearHuntPoints));
        Assert.Equal((10, true), (Page.getItemView!.itemList.Count, Page.depotRp_go.ActiveSelf));
        Assert.Contains("""
            Points | 20120
            [Keen Stone 10] | [Fine Gear Chest 3]
            Full luck (100) brings one of these two. | (31151) | 0/1 | Hunt once
            """, Sight.Of(Page));
        Assert.Equal(Page.getItemView.itemList.Sum(cell => cell.itemParam!.mZipNum), Found.Sum(item => item.Count));
        Assert.EndsWith("\n(31151) | 0/10\nOK | Ten more", Sight.Of(Page.getItemView));
        Tap(Page.getItemView.find_go);
        Hands.Wait(0.5f);
        Assert.Contains("you lack 10.", Words);
        Hands.Tap("Cancel");
        Hands.Wait(0.5f);
        Tap(Page.record_go);
        Hands.Wait(0.5f);
        Assert.StartsWith($"{My.Character.mName} found ", Seen<treasureHuntRecordPanelView>().recrod_lbl.Text);
        Seen<treasureHuntRecordPanelView>().OnClickClose();
        Hands.Tap("Exchange");
        Hands.Wait(1);
        Assert.False(Page);
        Assert.Contains("Gear hunt", Words);
    }

    [Fact]
    public void ASecondTapTakesNoKeysForFindsThatNobodySees()
    {
        Begin(keys: 30);
        Page.TenClick();
        Hands.WaitFor(() =>
        {
            if (!Page.getItemView) Page.OneClick();
            return Page.getItemView;
        });
        Hands.Wait(3);
        Assert.Equal((20, 10), (Player.Count(GearKey), Page.getItemView!.itemList.Count));
        // He may have turned to the other hunt before they came.
        Page.GoldClick();
        Tap(Page.getItemView.find_go);
        Hands.Wait(3);
        Assert.Equal(10, Player.Count(GearKey));
    }

    [Fact]
    public void ATickCountsOnlyWithAYesAndAYesWithoutItOnlyOnce()
    {
        Begin(keys: 9);
        var jade = Player.Count(Money.Jade);
        Answer("OK", ticks: false);
        // The second comes before he has seen that the first took his keys.
        Player.Reward(new Pile(GearKey, 10));
        Hands.Wait(1);
        Page.TenClick();
        Page.viewData.Send_Lottery(Page.nType, 10, Page.viewData.autoBuy);
        Hands.Wait(1);
        Assert.Equal((0, jade - 20), (Player.Count(GearKey), Player.Count(Money.Jade)));

        Answer("Cancel", ticks: true);
        Answer("closeSpr", ticks: true);
        Assert.Equal(jade - 20, Player.Count(Money.Jade));
        Answer("OK", ticks: true);
        Page.TenClick();
        Hands.Wait(1);
        Assert.Equal(jade - 20 - 2 * 200, Player.Count(Money.Jade));

        void Answer(string button, bool ticks)
        {
            Page.TenClick();
            Hands.Wait(0.5f);
            if (ticks) Hands.Tap("Do not ask again");
            Hands.Tap(button);
            Hands.Wait(1);
        }
    }

    [Fact]
    public void TheDepotGivesAllThatTheBagHasRoomFor()
    {
        Begin(keys: 0);
        Pile[] finds = [new(1402, 3), new(1402, 2) { Bound = true }, new(3001, 5), new(Sword, 1), new(FineHelm, 1)];
        var bags = Player.World.Get<Bags>();
        bags.Give(Player, finds, TreasureDepot.Store);
        Hands.Tap("Depot");
        Hands.Wait(1);
        var (rubies, stones) = (Player.Count(1402), Player.Count(3001));
        var depot = Ui.Root.GetBelow<TreasureDepotData>()!;
        // A tab shows its first page, also while another page still comes.
        MsgDispatch.SendMsg("TreasureDepot_PageDown", null, true);
        Hands.Tap("Gems");
        Hands.Wait(1);
        Assert.Equal((2, 0), (depot.mItemTran.Children.Count(cell => cell.Active), depot.mPageAnim.LocalPosition.X));
        Assert.Contains("5 / 120", Sight.Of(depot));
        // Plain gear is listed among all things alone.
        Hands.Tap("Gear");
        Hands.Wait(1);
        Assert.Contains("""
            All | (tab-sub-on) | Gear | Gems | Other
            (30287)
            Lv 10
            """, Sight.Of(depot));
        Hands.Tap("Take all");
        Hands.Wait(1);
        Assert.Empty(Found);
        Assert.Equal((rubies + 5, stones + 5), (Player.Count(1402), Player.Count(3001)));

        // A thing that joins its like leaves the last place to another; what finds no room stays.
        while (bags.Give(Player, new Pile(Sword, 1))) { }
        Player.Pay(new Pile(Sword, 1));
        bags.Give(Player, [new(GearKey, 1), new(1432, 1), new(3001, 2)], TreasureDepot.Store);
        Hands.Wait(1);
        Hands.Tap("Take all");
        Hands.Wait(1);
        Assert.Single(Found);
        Assert.Equal(stones + 7, Player.Count(3001));
        depot.Node.GetBelow<TDData>()!.Close_Click();
        Hands.Wait(0.5f);
        Assert.Null(Ui.Root.GetBelow<TreasureDepotData>());
    }

    [Fact]
    public void ATreasureMapLeadsToItsPrizeAndThenToTheNextCross()
    {
        const int Plain = 1456, Finest = 2122;
        Dictionary<int, (int Count, int Amount)> lay = [];
        List<int> told = [];
        MsgDispatch.AddListener(LocalMsgType.CLIENT_GET_ITEM_CHATMESSAGE, won => told.Add(BusParam.Get<int>(won, "typeId")));
        Command("/level 30");
        Player.Pay(new Pile(Plain, Player.Count(Plain)));
        Player.Reward([new(Plain, 1), new(Finest, 1)]);
        // Abroad: his own fields are others.
        Player.World.Get<Travel>().Go(Player, Maps.DawnFields, 70, 44);
        Hands.Wait(3);
        ToServer.DigSystem.NextTreasureMap();
        foreach (var map in new[] { Plain, Finest })
        {
            Assert.True(Hands.WaitFor(() => Player.Count(map) == 0, 60));
            Hands.Wait(1);
            var page = Ui.Root.GetBelow<TreasureMapPanelData>(inactive: false)!;
            Assert.Equal(map == Plain ? 0 : 1, told.Count);
            if (map == Finest)
            {
                var (had, plain) = lay[page.awardTypeId];
                Assert.Equal((8 * plain, had + page.awardNum), (page.awardNum, Player.Count(page.awardTypeId)));
            }
            if (map == Plain)
            {
                Sight.Is("""
                    [Old Coin 3] | [Armoury Key] | [Gem Pouch 2] | [Silver 2000]
                    Old Coin | Armoury Key | Gem Pouch | Silver
                    [Worn Treasure Map] | [Tailor's Thread 2] | [Pedlar's Basket] | [Jade Key]
                    Worn Treasure Map | Tailor's Thread | Pedlar's Basket | Jade Key
                    """, page.itemGrid_grid.Node);
            }
            lay = page.itemList.Select(cell => cell.Node.GetBelow<PubItemView>()!.itemParam!)
                .ToDictionary(thing => thing.mTypeID, thing => (Player.Count(thing.mTypeID), (int)thing.mZipNum));
            Assert.True(Hands.WaitFor(() => page.canSure, 20));
            Assert.Equal(page.itemList[page.finalIndex].Node.Position, page.selected_tf.Position);
            Hands.Wait(0.1f);
            Assert.Equal(page.awardTypeId, told[^1]);
            // He need not press anything.
            Hands.Wait(6);
            Assert.True(page.Destroyed);
        }
    }

    [Fact]
    public void TheJadeHuntHasOtherTreasuresAfterItsDays()
    {
        Begin(keys: 0);
        Page.GoldClick();
        Hands.Wait(1);
        Assert.Contains("Full luck (100) brings one of these two. | (31153) | 30/1 | Hunt once", Sight.Of(Page));
        Hands.Wait(0.5f);
        var (great, days) = (GreatPrize(), Page.refreshTime_lbl.Text.First(char.IsDigit) - '0');
        Command($"/day {days - 1}");
        Assert.Equal(great, GreatPrize());
        Command("/day 1");
        Assert.NotEqual(great, GreatPrize());

        static int GreatPrize() => Page.awardArr[0].GetBelow<PubItemView>()!.itemParam!.mTypeID;
    }

    [Fact]
    public void ThePageOfTheVaultTellsWhatItHoldsAndWhen()
    {
        Command("/level 35");
        SystemOpenUtil.OpenPanel(107222);
        Hands.Wait(1);
        Sight.Is("""
            The Emperor's Treasure
            An emperor had his treasure sealed below the ground and took the map with him. …
            Every hour, :30 to :40
            In the crates
            [Silver 500] | [Gem Pouch] | [Armoury Key] | [Jade Key] | [Old Coin 2]
            Enter
            """, Ui.Root.GetBelow<ShiHuangBaoZangPanelView>(inactive: false)!);
    }

    [Fact]
    public void OnlyThePoolsOfHisLevelAreOffered()
    {
        Command("/level 39");
        SystemOpenUtil.OpenPanel(Gear);
        Hands.Wait(1);
        Assert.Equal("Journeyman's Armoury", Page.type_lbl.Text);
        Command("/level 40");
        Hands.Wait(1);
        Assert.Equal("Captain's Armoury", Page.type_lbl.Text);
        Tap(Page.type_go);
        Hands.Wait(0.3f);
        Assert.Equal(["Captain's Armoury", "Journeyman's Armoury"], Hands.Words(Page.type_tf.Node));
        Hands.Tap("Journeyman's Armoury");
        Hands.Wait(0.5f);
        Assert.False(Page.dropDown_go.ActiveSelf);
        // The next level leaves him what he has chosen.
        Command("/level 41");
        Hands.Wait(0.5f);
        Sight.Is("""
            Treasure Hunt
            (tab-side-on) | Gear | • | Latest finds
            …
            Jade | • | [General's Helm] | [War Gauntlet] | …
            …Journeyman's Armoury…
            [Strengthening Stone 10] | [Fire Ring]
            …
            [Keen Stone 4] | [Fine Gear Chest]
            Full luck (100) brings one of these two. | (31151) | 10/1 | Hunt once
            …
            (31151) | 10/10 | Hunt ten times
            """, Page);
    }

    [Fact]
    public void ResultsOfTheOtherHuntLeaveThisLuckAlone()
    {
        Begin(keys: 0);
        var luck = Page.barNum_lbl.Text;
        Page.Result_LotteryInfo(new S_C_LotteryResult { nType = 2, nLuckVal = 3 });
        Assert.Equal(luck, Page.barNum_lbl.Text);
        Page.SetDB(999);
        Page.Update_OpenInfo(new S_C_SendPanelData { nType = 1, nKey = 999 });
        Assert.Equal("0/100", Page.barNum_lbl.Text);
    }

    private void Begin(int keys)
    {
        Command("/veteran");
        Player.Pay(new Pile(GearKey, Player.Count(GearKey)));
        if (keys > 0) Player.Reward(new Pile(GearKey, keys));
        var bags = Player.World.Get<Bags>();
        foreach (var (place, item) in TreasureDepot.Store.Of(Player).ToArray()) bags.TakeFrom(Player, place, item.Count);
        SystemOpenUtil.OpenPanel(Gear);
        Hands.Wait(1);
    }
}

public sealed class TreasureServiceTests
{
    private readonly Visitor visitor;

    public TreasureServiceTests()
    {
        visitor = new Visitor(Practising.Server()).Enter("Lin");
        Player.World.Get<Growth>().Raise(Player, 30);
    }

    private Player Player => visitor.Player;

    [Fact]
    public void NobodyHuntsAboveHisLevel()
    {
        foreach (var pool in JsonDB.EquipTreasureHuntDBDict)
        {
            var before = Player.Keep<TreasureHunts.HuntState>().GearPool;
            visitor.Say("TreasureHunt", 102, new C_S_ChangePond { nType = 1, nKey = pool.Key });
            visitor.Wait(100);
            Assert.Equal(pool.Value._needLevel <= 30 ? pool.Key : before, Player.Keep<TreasureHunts.HuntState>().GearPool);
        }
    }

    [Theory]
    [InlineData(1, 5, 1)]
    [InlineData(3, 1, 1)]
    [InlineData(1, 10, 0)]
    public void RefusedDrawsTakeNothing(int hunt, int count, int buys)
    {
        Player.Pay(new Pile(6001, 1));
        var keys = Player.Count(6001);
        visitor.Say("TreasureHunt", 101, new C_S_Lottery { nType = hunt, nCount = count, nAutoBuy = buys });
        visitor.Wait(100);
        Assert.Equal((keys, 0), (Player.Count(6001), TreasureDepot.Store.Of(Player).Count()));
    }

    [Fact]
    public void AFullDepotRefusesBeforeAnythingIsTaken()
    {
        foreach (var place in TreasureDepot.Store.Places.Skip(9)) Player.Role.Items[place] = new Item { Type = 3001, Count = 1 };
        var keys = Player.Count(6001);
        visitor.Say("TreasureHunt", 101, new C_S_Lottery { nType = 1, nCount = 10 });
        visitor.Wait(100);
        Assert.Equal(keys, Player.Count(6001));
    }

    [Fact]
    public void FullLuckBringsAGreatPrizeAndBeginsAnew()
    {
        Player.Keep<TreasureHunts.HuntState>().Luck[1] = 100;
        visitor.Say("TreasureHunt", 101, new C_S_Lottery { nType = 1, nCount = 1 });
        visitor.Wait(100);
        Assert.Contains(TreasureDepot.Store.Of(Player).Single().Value.Type, new[] { 3053, 3003 });
        Assert.Equal(0, Player.Keep<TreasureHunts.HuntState>().Luck[1]);
    }

    [Fact]
    public void AMapIsUsedUpOnlyAtItsCross()
    {
        var maps = Player.Count(1456);
        visitor.Say("DigSystem", 101);
        visitor.Wait(100);
        visitor.Say(new cReqCommonLuaMsg { sysname = "DigSystem", msgid = 100, payload = "1456"u8.ToArray() });
        visitor.Wait(100);
        Assert.Equal((2, 2), (maps, Player.Count(1456)));

        foreach (var (x, y) in new[] { (74, 40), (46, 72), (80, 92) })
        {
            Player.World.Get<Travel>().Go(Player, "jydy", x, y);
            visitor.Say(new cReqCommonLuaMsg { sysname = "DigSystem", msgid = 100, payload = "1456"u8.ToArray() });
            visitor.Wait(100);
        }
        Assert.Equal(1, Player.Count(1456));
    }

    [Fact]
    public void TheVaultIsOpenOnlyWhileItsEventRuns()
    {
        Player.World.Get<Growth>().Raise(Player, 35);
        var (home, events) = (Player.Place, Player.World.Get<TimedEvents>());
        Enter();
        Assert.Equal(home, Player.Place);
        events.Begin("treasure");
        // Whoever is inside a dungeon ends that first.
        Player.World.Get<Instances>().Enter(Player, new Instance { Map = "cellar", Type = 357, Id = 3570001 });
        Enter();
        Assert.Equal("cellar", Player.Place!.Id);
        Player.World.Get<Travel>().GoBack(Player);
        Enter();
        Assert.Equal(Maps.EmperorsTreasure, Player.Place!.Id);
        // He may fly away: nothing is lost, and he may come back.
        visitor.Ask(new cReqFly { maptag = home!.Id, type = 1 });
        Assert.Equal(home, Player.Place);
        Enter();
        Assert.Equal(Maps.EmperorsTreasure, Player.Place!.Id);
        events.End("treasure");
        Assert.Equal(home, Player.Place);

        void Enter()
        {
            visitor.Say("mwmk", 100);
            visitor.Wait(100);
        }
    }
}
