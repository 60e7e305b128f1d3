using InterMsg;
using Lantern.Engine;
using Lantern.Practice;
using LogicLibrary;

namespace Lantern.Tests;

public sealed class SellingTests : AtTheBag
{
    private const int Knives = 21011, HookSwords = 21021, Sword = 20011, Willow = 20021, NightHeron = 20041;
    private const int Helm = 40030, Belt = 70020, Lantern = 6703, Oil = 1214, Stone = 1217;

    private static QuickSellView Sale => QuickSellView.instance!;

    private static int[] Marked => [.. Sale.equipShopLogic!.allCanBreakItems.Keys.Order()];

    private SortedDictionary<int, int> Stored => Player.Keep<Selling.SellLimits>().Values;

    [Fact]
    public void A_full_bag_leads_to_the_sale_which_pays_what_it_showed_and_keeps_its_limits()
    {
        Open((0, Knives), (1, Knives), (2, Helm), (3, Belt));
        CloseBag();
        Bags.Give(Player, new Pile(Knives, Bags.Bag(Player).Room(Player)));
        Hands.Wait(2);
        Press("bagFull_1045");
        Limit("level", 10);
        Assert.Equal(39, Marked.Length);
        Limit("quality", 2);
        Sight.Is("""
            Mark for sale
            Gear up to
            Lv 10 | Blue and below
            God-power gear up to
            All stages | Any quality
            You will get
            (money-gold) | 1368 | (money-silver) | 0
            Set a limit above, or tap things in the bag to mark and unmark them.
            (tick-off) | Sell as it arrives | Sell marked
            """, Sale);
        Assert.Equal(38, Marked.Length);
        TapCell(Bag, 39);
        Assert.Equal([2, 3, 39], Enumerable.Range(0, 40).Except(Marked));
        Assert.Equal(Marked, EquipBagView.bagParamList.Where(cell => cell.isSelect).Select(cell => cell.it!.mPosition));

        var promised = Player.Count(Money.Gold) + int.Parse(Sale.tongqianNum_lbl.Text);
        Press("Sell marked");
        Assert.Equal([2, 3, 39], Session.BagItemDic.Keys.Order());
        Assert.Equal((promised, "0"), (Player.Count(Money.Gold), Sale.tongqianNum_lbl.Text));
        Assert.Empty(Marked);

        Limit("phase", 2);
        Limit("godQuality", 3);
        Assert.Equal(3, Stored[4]);
        CloseBag();
        LogInAgain();
        Press("Bag");
        CloseBag();
        Press("Bag");
        Press("quickSell_go");
        Assert.Equal((10, 2), (Stored[1], Stored[2]));
        Assert.Contains("\nLv 10 | Blue and below\nGod-power gear up to\nStage 2 and below | Purple and below\n", Sight.Of(Sale));
        Assert.Equal([39], Marked);
    }

    [Fact]
    public void Limits_outlast_a_look_at_the_bag_and_count_for_its_tab_alone()
    {
        Open((0, Knives), (1, Helm));
        Press("quickSell_go");
        Limit("level", 10);
        Press("closeQuickSell_go");
        Press("quickSell_go");
        Assert.Equal([0], Marked);

        // What another tab shows is not sold unseen.
        Press("Materials");
        Assert.Empty(Marked);
    }

    [Fact]
    public void Stars_and_all_entries_of_a_row_count_and_a_precious_piece_is_asked_about()
    {
        Open((0, NightHeron));
        Lay(1, Lantern, 2);
        Session.BagItemDic[0].mExcellentStar = 2;
        Press("quickSell_go");
        JsonDB.Get_itemdefDB(NightHeron)!._quality = 5;
        TapCell(Bag, 0, twice: true);
        Assert.Empty(Marked);
        TapCell(Bag, 0);
        TapCell(Bag, 1);
        Assert.Equal(("500", "120"), (Sale.tongqianNum_lbl.Text, Sale.yinziNum_lbl.Text));
        Sight.Is("""
            Mark for sale
            Gear up to
            All levels | All qualities
            God-power gear up to
            All stages | Any quality
            You will get
            (money-gold) | 500 | (money-silver) | 120
            [Strengthening Stone 4] | [Lamp Oil 2]
            (tick-off) | Sell as it arrives | Sell marked
            """, Sale);
        Assert.Equal([(Oil, 2), (Stone, 4)],
            Sale.equipShopLogic!.breakItemGetList.Select(cell => (cell.Key, cell.Value.itemParam!.mZipNum)).Order());

        Press("Sell marked");
        Press("Cancel");
        Assert.Equal((1, 2), (Player.Count(NightHeron), Player.Count(Lantern)));
        Press("Sell marked");
        Assert.Contains("Precious pieces", Words);
        // What takes a marked place while the question stands was never asked about.
        Lay(0, Helm);
        Press("OK");
        Assert.Equal([Oil, Helm], Session.BagItemDic.Values.Select(item => item.mTypeID).Order());

        // So does what a sort moves there, though he had asked for that before.
        Lay(2, NightHeron);
        Session.BagItemDic[2].mExcellentStar = 2;
        TapCell(Bag, 2);
        Press("Sell marked");
        Session.SortItem(1000);
        Hands.Wait(0.1f);
        Press("OK");
        Assert.Equal([Oil, NightHeron, Helm], Session.BagItemDic.Values.Select(item => item.mTypeID).Order());
        Assert.Contains("Nothing is marked", Words);
    }

    [Fact]
    public void A_sale_spares_what_comes_into_the_marked_places_before_it()
    {
        Open((0, Helm), (1, Knives));
        Press("quickSell_go");
        TapCell(Bag, 0);
        Bag.ZhengliClick();
        Sale.equipShopLogic!.CreatItem(0);
        Sale.DecomposeAll_Click();
        Hands.Wait(0.6f);
        Assert.Contains("Nothing is marked", Words);
        Assert.Equal([Knives, Helm], Session.BagItemDic.Values.Select(item => item.mTypeID).Order());

        // What the first of two taps has brought is there before the second.
        Lay(2, Lantern);
        TapCell(Bag, 2);
        Sale.DecomposeAll_Click();
        Sale.DecomposeAll_Click();
        Hands.Wait(0.6f);
        Assert.Equal([Oil, Knives, Helm], Session.BagItemDic.Values.Select(item => item.mTypeID).Order());
    }

    [Fact]
    public void Part_of_a_pile_is_sold_through_its_tip_and_the_count_follows_the_pile()
    {
        Open();
        Lay(0, Lantern, 7);
        TapCell(Bag, 0);
        Press("Sell");
        var panel = Ui.Root.GetBelow<SellSingleItemPanelView>()!;
        Assert.Equal(("60", "420"), (panel.singlePrice_lbl.Text, panel.totalPrice_lbl.Text));
        Sight.Is("""
            Sell
            Cracked Lantern
            Material | Level 1
            [Cracked Lantern] | 7 | (grey) | Max
            Each | 60
            In all | 420
            Held: 7
            (button-grey) | Cancel | Sell
            """, panel);
        Assert.Equal(($"{Money.Silver}", $"{Money.Silver}"), (panel.singlePrice_spr.SpriteName, panel.totalPrice_spr.SpriteName));
        Lay(0, Lantern, 4);
        Press("less");
        Lay(0, Lantern, 9);
        Player.Role.Items[0].Bound = true;
        var silver = Player.Count(Money.Silver);
        Press("sell_go");
        Assert.Equal((6, 3, silver + 180), (Player.Count(Lantern), Player.Count(Oil), Player.Count(Money.Silver)));
        Assert.True(Player.Role.Items.Values.Single(item => item.Type == Oil).Bound);

        TapCell(Bag, 0);
        Press("Sell");
        Lay(0, Stone);
        Hands.Wait(0.5f);
        Assert.Contains("Something else lies there now.", Words);
        Assert.False(UIManager.GetInstance().IsPanelDisplay("sellsingleitempanel"));
    }

    [Fact]
    public void From_its_rank_on_new_gear_within_the_limits_is_sold_as_it_arrives()
    {
        Open((0, Knives));
        Stored[1] = 5;
        Press("quickSell_go");
        Press("autoSell_go");
        Assert.Contains("from VIP 1", Words);
        Player.Role.VipLevel = 1;
        Player.Renew();
        Hands.Wait(0.3f);
        Press("autoSell_go");

        var gold = Player.Count(Money.Gold);
        Bags.Give(Player, new Pile(Knives, 2), new Pile(Helm, 1), new Pile(Sword, 1));
        Hands.Wait(0.5f);
        Assert.Equal((5, 1, 1), (Stored[1], Player.Count(Knives), Player.Count(Helm)));
        // He had none as good, and has put it on.
        Assert.Contains(Player.Role.Items, place => Bags.IsWorn(place.Key) && place.Value.Type == Sword);
        Assert.Equal(gold + 2 * Parse.Piles(JsonDB.Get_itemdefDB(Knives)!._decompose).Single().Count, Player.Count(Money.Gold));

        // One that he will wear later is enough.
        for (var found = 0; found < 3; found++)
        {
            Bags.Give(Player, new Pile(Willow, 1));
            Hands.Wait(0.5f);
        }
        Assert.Equal(1, Player.Count(Willow));
        // Those of another school are of no use to him.
        Bags.Give(Player, new Pile(HookSwords, 1));
        Hands.Wait(0.5f);
        Assert.Equal(0, Player.Count(HookSwords));

        Press("autoSell_go");
        Bags.Give(Player, new Pile(Knives, 1));
        Hands.Wait(0.5f);
        Assert.Equal(2, Player.Count(Knives));

        QuickSellLogic.Reset();
        Press("autoSell_go");
        Assert.Contains("set a limit above", Words);
    }

    [Fact]
    public void The_server_pays_for_the_stars_that_a_feature_shows()
    {
        var visitor = new Practice.Visitor(Practice.Practising.Server(null, typeof(TwoStars))).Enter("Lin");
        visitor.Player.Role.Items[30] = new Item { Type = NightHeron };
        visitor.Ask(new cReqDecomposeEquip { position = 30, itemTypeID = NightHeron, num = 1 });
        Assert.Equal((0, 4), (visitor.Player.Count(NightHeron), visitor.Player.Count(Stone)));

        // Nobody sells such a piece unasked.
        visitor.Player.Role.VipLevel = 1;
        visitor.Ask(new cReqAutoDecomQualitySet
        {
            settings = [new setInfo { k = 1, v = 50 }, new setInfo { k = QuickSellLogic.AutoSellKey, v = 1 }],
        });
        visitor.Player.Reward(new Pile(NightHeron, 1));
        visitor.Wait();
        Assert.Equal(1, visitor.Player.Count(NightHeron));
    }

    [Fact]
    public void God_power_gear_follows_its_own_two_limits_and_spirit_gear_yields_by_stage()
    {
        const int Low = 180001, High = 180002, Fine = 180003, Spirit = 130001;
        Define(new() { _item_id = Low, _sub_type = 7601, _phase = 1, _quality = 2, _decompose = "19011;10" });
        Define(new() { _item_id = High, _sub_type = 7601, _phase = 3, _quality = 2, _decompose = "19011;200" });
        Define(new() { _item_id = Fine, _sub_type = 7601, _phase = 1, _quality = 4, _decompose = "19011;3000" });
        Define(new() { _item_id = Spirit, _phase = 2, _need_level = 10, _decompose = "19011;40000" });
        JsonDB.spirit_equip_purify_consumeDBDict[2000] = new() { _decompose = $"{Oil};5" };
        Open((0, Low), (1, High), (2, Fine), (3, Spirit));
        Assert.Equal("Stage 3", Cell(Bag, 1).itemView!.num_lbl.Text);
        Press("quickSell_go");
        Limit("level", 10);
        Assert.Equal([3], Marked);
        Limit("phase", 2);
        Assert.Equal([0, 2, 3], Marked);
        Limit("godQuality", 3);
        Assert.Contains("\nStage 2 and below | Purple and below\n", Sight.Of(Sale));
        Assert.Equal([0, 3], Marked);
        Limit("phase", QuickSellLogic.NoLimit);
        Assert.Equal([0, 1, 3], Marked);
        Assert.Equal(("210", 5), (Sale.tongqianNum_lbl.Text, Sale.equipShopLogic!.breakItemGetList[Oil].itemParam!.mZipNum));

        var gold = Player.Count(Money.Gold);
        Press("Sell marked");
        Assert.Equal((gold + 210, 5, 1), (Player.Count(Money.Gold), Player.Count(Oil), Player.Count(Fine)));

        static void Define(itemdefDB row) =>
            InterClient.mItemDesp2[row._item_id] = new InterItemDef(row._item_id, JsonDB.itemdefDBDict[row._item_id] = row);
    }

    private void CloseBag()
    {
        UIManager.GetInstance().CloseAll();
        Hands.Wait(1);
    }

    private void Limit(string selector, int choice)
    {
        Press(selector);
        Tap(Sale.cacheItemList.First(row => row.level == choice).bg_btn);
        Hands.Wait(0.3f);
    }

    public sealed class TwoStars : Service
    {
        protected internal override void Describe(Player owner, Item piece, item.SingleItemData entry) =>
            entry.extData = new() { paramInfoList = { new() { key = 7, kvList = { new() { subKey = 201, value = "2" } } } } };
    }
}
