using InterMsg;
using Lantern.Engine;
using Lantern.Practice;
using LogicLibrary;

namespace Lantern.Tests;

public sealed class BagTests : AtTheBag
{
    private const int Sword = 20011;
    private const int Knives = 21011;
    private const int Robe = 30010;
    private const int Feather = 4801;
    private const int Depot = InterItemDef.ITEM_DEPOT_BEGIN;

    private static IEnumerable<int> Shown =>
        EquipBagView.bagParamList.TakeWhile(cell => cell.it is not null).Select(cell => cell.it!.mTypeID);

    [Fact]
    public void Tabs_pack_what_they_show_and_arranging_packs_the_bag()
    {
        Open((1, Feather), (4, Knives), (7, Feather), (9, Sword));
        Sight.Is("""
            (tab-sub-on) | All | Gear | Materials | Boxes
            Quick sale
            [Heron Feather] | [Reed Knives Lv 1] | [Heron Feather] | [Traveller's Sword Lv 1]
            (tab-side-on)
            Bag
            Depot
            4 / 40 | Shop | Arrange
            """, Bag);
        Assert.Equal([Feather, Knives, Feather, Sword], Shown);
        Player.Role.Items[9].Bound = true;
        Bags.Tell(Player, 9);
        Hands.Wait(0.1f);
        var cells = Enumerable.Range(0, 4).Select(index => Cell(Bag, index).itemView!).ToList();
        Assert.Equal([false, false, false, true], cells.Select(cell => cell.bind_go.Active));
        // What he cannot use yet, and what is better than his own.
        var marks = cells.Select(cell => cell.tag_spr.Node.Active ? cell.tag_spr.SpriteName : "");
        Assert.Equal(["img_jinzhi", "img_jinzhi", "img_jinzhi", "img_jiantou3"], marks);
        Press("tagEquip_go");
        Assert.Equal([Knives, Sword], Shown);
        Assert.Equal([false, true, false, false], Bag.mButtonBG.Select(tab => tab.SpriteName == Bag.SelectedButtonName));
        Press("tagBox_go");
        Assert.Empty(Shown);
        // Arranged unasked, the bag stays at its tab.
        Player.Tell(new S_C_Sort_Item_End { value = 1000 });
        Hands.Wait(0.3f);
        Assert.Empty(Shown);

        Press("zhengli_go");
        Assert.Contains("\n[Heron Feather 2] | [Traveller's Sword Lv 1] | [Reed Knives Lv 1]\n", Sight.Of(Bag));
        Assert.Equal([Feather, Sword, Knives], Shown);
        Assert.Equal([0, 1, 2], Session.BagItemDic.Keys.Order());
        Assert.Equal("3 / 40", Bag.bagNum_lbl.Text);
    }

    [Fact]
    public void A_box_to_open_lights_the_tab_that_shows_it_among_all_else()
    {
        const int smallChest = 1501;
        Open((1, Feather));
        Player.Renew();
        Hands.Wait(0.5f);
        Assert.False(Bag.boxRp_go.Active);

        Player.Reward(new Pile(smallChest, 1));
        Hands.Wait(1);
        Assert.True(Bag.boxRp_go.Active);
        Press("tagBox_go");
        Assert.Equal([smallChest], Shown);
    }

    [Fact]
    public void Each_kind_of_money_shows_what_one_has_of_it_and_says_where_more_comes_from()
    {
        Open();
        Player.Reward(new Pile(Money.Gold, 111), new Pile(Money.Silver, 222), new Pile(Money.BoundJade, 333));
        Hands.Wait(0.5f);
        foreach (var (button, money, name) in new[]
        {
            ("tongqian_go", Money.Gold, "Gold"), ("yinbi_go", Money.Silver, "Silver"), ("jintiao_go", Money.BoundJade, "Bound jade"),
        })
        {
            Assert.Contains(Hands.Buttons(), shown => shown.Node.Name == button && shown.Words == $"{Player.Count(money)}");
            Press(button);
            Assert.Matches($@"\]{name}\n", Words);
            Hands.Tap(new System.Numerics.Vector2(5, 5));
            Hands.Wait(0.5f);
        }
        // What he gained rises and is gone.
        Assert.Null(Ui.Root.GetBelow<TipsLabel>(inactive: false));
        Press("yuanbao_go");
        Assert.Contains("Jade for play money", Words);
    }

    [Fact]
    public void The_shop_is_a_tap_away_and_so_is_the_players_own_shelf()
    {
        Command("/level 30");
        Open((0, Sword));
        Press("Shop");
        Hands.Wait(0.5f);
        Assert.Contains("Card shop", Words);
        UIManager.GetInstance().CloseAll();
        Hands.Wait(0.5f);
        Press("Bag");
        TapCell(Bag, 0);
        Press("Market");
        Assert.Contains("On your shelf", Words);
    }

    [Fact]
    public void Two_taps_wear_a_piece_without_a_tip_and_that_of_another_school_is_refused_by_name()
    {
        Open((0, Knives), (1, Sword));
        var power = My.Character.mAllce;
        TapCell(Bag, 0, twice: true);
        Assert.Contains("Reed Knives belongs to another school.", Words);
        TapCell(Bag, 1, twice: true);
        Assert.Equal(Sword, My.Character.mItems[InterItemDef.GetEquipPosition(Sword)].mTypeID);
        Assert.True(My.Character.mAllce > power);
        Assert.DoesNotContain("Wear", Words);
    }

    [Theory]
    [InlineData(0, true)]
    [InlineData(1, false)]
    [InlineData(0, false, true)]
    public void Only_a_free_piece_that_nobody_has_worked_on_may_go_to_the_market(int washed, bool may, bool bound = false)
    {
        Open((0, Sword));
        Player.Role.Items[0].Bound = bound;
        Bags.Tell(Player, 0);
        Hands.Wait(0.1f);
        Session.BagItemDic[0].mWashPrayAdd4 = washed;
        TapCell(Bag, 0);
        Assert.Equal(may, Words.Contains(Global.GetTip("Good_putaway_tip")));
    }

    [Fact]
    public void Materials_and_looks_lead_to_the_page_that_takes_them()
    {
        const int whetstone = 3005, firstFunction = 1000;
        Assert.All(JsonDB.itemdefDBDict.Values.Where(row => row._use_type >= firstFunction),
            row => Assert.True(SystemOpenUtil.Exists(row._use_type), row._name));
        Command("/level 6");
        Open((0, whetstone));
        TapCell(Bag, 0);
        Press("Use");
        Assert.True(Ui.Root.GetBelow<EquipLevelUpPanelView>());
    }

    [Fact]
    public void The_buttons_of_a_tip_act_on_what_was_tapped_whatever_the_cell_shows_by_then()
    {
        Open((5, Sword), (6, Feather));
        TapCell(Bag, 0);
        Lay(2, Robe);
        Press("Wear");
        Assert.Equal(Sword, My.Character.mItems[InterItemDef.GetEquipPosition(Sword)].mTypeID);
        Assert.Equal(Robe, Session.BagItemDic[2].mTypeID);

        Press("depot_go");
        TapCell(Bag, 0);
        Lay(2, Knives);
        Press("Store");
        Assert.Contains("no longer there", Words);
        Assert.Empty(Session.DepotItemDic);
    }

    [Fact]
    public void Things_go_into_the_depot_and_back_while_there_is_room_and_stay_there_over_a_login()
    {
        Open((0, Sword), (1, Feather), (2, Robe));
        Press("depot_go");
        var depot = EquipDepotView.instance!;
        TapCell(Bag, 0);
        Press("Store");
        TapCell(Bag, 0, twice: true);
        TapCell(Bag, 0, twice: true);
        Assert.Equal("3 / 40", depot.depotNumLbl.Text);
        Press("depotItem_go");
        Assert.Equal(("1 / 40", Feather), (depot.depotNumLbl.Text, Cell(depot, 0).mTypeID));
        Sight.Is("""
            Depot
            All | Gear | (tab-sub-on) | Materials | Boxes
            [Heron Feather]
            1 / 40 | Arrange
            """, depot);
        Press("depotAll_go");
        Press("depotArrange_go");
        Assert.EndsWith("\n[Heron Feather] | [Traveller's Sword Lv 1] | [Travel Robe Lv 1]\n3 / 40 | Arrange", Sight.Of(depot));
        Assert.Equal([Feather, Sword, Robe], Enumerable.Range(0, 3).Select(index => Cell(depot, index).mTypeID));
        TapCell(depot, 1);
        Assert.EndsWith("\nTake out", Sight.Of(Seen<ItemTipsPanelView>()));
        Press("Take out");
        Assert.Equal([Sword], Shown);

        foreach (var place in Bags.Bag(Player).Places) Lay(place, Knives);
        TapCell(depot, 0, twice: true);
        Assert.Contains("Your bag is full.", Words);
        LogInAgain();
        Assert.Equal([(Depot, Feather), (Depot + 2, Robe)], Session.DepotItemDic.Select(place => (place.Key, place.Value.mTypeID)).Order());
    }

    [Fact]
    public void Locks_follow_the_open_cells_by_level_then_rank_then_for_sale()
    {
        Command("/level 15");
        Player.Role.VipLevel = 2;
        Player.Renew();
        Bags.TellSizes(Player);
        Hands.Wait(0.3f);
        Assert.Equal(
            [(UtilBagLockType.None, 0), (UtilBagLockType.Level, 20), (UtilBagLockType.Level, 35), (UtilBagLockType.VipLevel, 3),
                (UtilBagLockType.VipLevel, 8), (UtilBagLockType.Buy, 1), (UtilBagLockType.Buy, 60)],
            new[] { 129, 130, 239, 240, 269, 270, 329 }.Select(CellLocks.OfBag));
        Assert.Equal(
            [(UtilBagLockType.None, 0), (UtilBagLockType.DepotVipLevel, 3), (UtilBagLockType.DepotBuy, 1)],
            new[] { 49, 50, 80 }.Select(CellLocks.OfDepot));
    }

    [Fact]
    public void Cells_are_bought_with_one_kind_of_jade_and_stay_open()
    {
        Open((0, Sword));
        Player.Pay([new(Money.Jade, Player.Count(Money.Jade)), new(Money.BoundJade, Player.Count(Money.BoundJade))]);
        Player.Reward([new(Money.BoundJade, 10), new(Money.Jade, 10)]);
        TapCell(Bag, 40);
        Assert.Contains("opens at level 5", Words);
        Assert.Equal("Lv 5", Cell(Bag, 40).lock_lbl.Text);
        TapCell(Bag, 230);
        Assert.Contains("opens at VIP 1", Words);
        TapCell(Bag, 272);
        Assert.Contains("3. Pay 15 jade", Words);
        Press("OK");
        Assert.Contains("Recharge now?", Words);
        Press("Cancel");
        Assert.True(Cell(Bag, 272).price_go.Active);

        Player.Reward([new(Money.Jade, 10)]);
        TapCell(Bag, 272);
        Press("OK");
        Assert.Equal(("1 / 43", 10, 5), (Bag.bagNum_lbl.Text, Player.Count(Money.BoundJade), Player.Count(Money.Jade)));
        // Bound jade alone does as well.
        Player.Pay(new Pile(Money.Jade, 5));
        Press("depot_go");
        TapCell(EquipDepotView.instance!, 45);
        Assert.Contains("opens at VIP 2", Words);
        TapCell(EquipDepotView.instance!, 80);
        Press("OK");
        Assert.Equal((5, 0), (Player.Count(Money.BoundJade), Player.Count(Money.Jade)));
        Assert.Equal("0 / 41", EquipDepotView.instance!.depotNumLbl.Text);
        foreach (var place in Enumerable.Range(Depot, 40)) Lay(place, Knives);
        TapCell(Bag, 0, twice: true);
        Lay(0, Feather);
        TapCell(Bag, 0, twice: true);
        Assert.Contains("The depot is full.", Words);

        LogInAgain();
        Assert.Equal((43, 41), (InterItemDef.GetBagSlotNum(), InterItemDef.GetDepotSlotNum()));
        // Whoever has every place of the bag may want one of the depot too.
        World.Server.World.Get<MoreRoom>().OpenAll(Player);
        Player.Reward(new Pile(Money.Jade, 5));
        ToServer.bagdepot.BuyDepotSlots(new() { buyNum = 1 });
        Hands.Wait(0.5f);
        Assert.Equal(42, InterItemDef.GetDepotSlotNum());
        Assert.Equal(Sword, Session.DepotItemDic[Depot + 40].mTypeID);
    }

    [Theory]
    [InlineData(-1)]
    [InlineData(61)]
    public void Cells_that_are_not_for_sale_are_refused_and_cost_nothing(int count)
    {
        Player.Reward([new(Money.Jade, 5000)]);
        var jade = Player.Count(Money.Jade);
        ToServer.bagdepot.BuyBagSlots(new() { buyNum = count });
        ToServer.bagdepot.BuyDepotSlots(new() { buyNum = count });
        Hands.Wait(0.5f);
        Assert.Contains("not for sale", Words);
        Assert.Equal((40, 40, jade), (InterItemDef.GetBagSlotNum(), InterItemDef.GetDepotSlotNum(), Player.Count(Money.Jade)));
    }

    [Fact]
    public void The_list_moves_also_when_it_is_taken_between_two_cells()
    {
        Open((0, 20001), (1, 20001));
        var cells = Hands.Buttons().Where(button => button.Node.GetAbove<roleBagItemView>() is { mTypeID: 20001 }).ToArray();
        var before = Bag.bagItem_sv.Node.LocalPosition;
        Hands.Turn((cells[0].Place + cells[^1].Place) / 2, -3);
        Hands.Wait(0.5f);
        Assert.NotEqual(before, Bag.bagItem_sv.Node.LocalPosition);
    }

    [Fact]
    public void Depot_and_quick_sale_take_turns_and_arranging_leaves_the_mode_as_it_is()
    {
        Open((0, Sword));
        TapCell(Bag, 0);
        Press("Sell");
        Assert.True(Bag.isOpenDepose);
        Press("depot_go");
        Press("zhengli_go");
        Assert.Equal((false, true, -90f), (Bag.isOpenDepose, EquipDepotView.instance!.depotIsOpen, Bag.buttonAnim_tf.LocalPosition.Y));
        Assert.False(Bag.depot_go.ActiveSelf);
        Press("quickSell_go");
        Assert.Equal((true, false), (Bag.isOpenDepose, EquipDepotView.instance.depotIsOpen));
        Press("depot_go");
        Assert.False(CanTap(Ui.Root.GetBelow<PubPlayerShowData>()!.starLv_go));
        Press("closeDepot_go");
        Assert.True(CanTap(Ui.Root.GetBelow<PubPlayerShowData>()!.starLv_go));
    }

    [Fact]
    public void Marks_of_the_quick_sale_reach_cells_out_of_sight_and_move_with_their_items()
    {
        const int Rare = 21041;
        var token = JsonDB.itemdefDBDict.Values.First(row => row is { _item_id: < Bags.DepotStart * 15, _decompose: "-1" })._item_id;
        Open([(0, token), .. Enumerable.Range(1, 39).Select(place => (place, place is 1 or 39 ? Knives : Rare))]);
        Press("quickSell_go");
        Assert.DoesNotContain(EquipBagView.bagParamList, cell => cell.it?.mTypeID == token);
        QuickSellLogic.SetClientBrokenSetting(2, new() { k = 2, v = 1 });
        Ui.Root.GetBelow<QuickSellView>(inactive: false)!.equipShopLogic!.UpdateEquipCompose();
        Assert.Equal([1, 39], Marked());

        Lay(0, Rare);
        TapCell(Bag, 2);
        Assert.Equal([1, 2, 39], Marked());
        Assert.Equal([false, true, true], Enumerable.Range(0, 3).Select(index => Cell(Bag, index).select_go.Active));
        Press("closeQuickSell_go");
        Assert.Empty(Marked());

        static IEnumerable<int> Marked() => EquipBagView.bagParamList.Where(cell => cell.isSelect).Select(cell => cell.it!.mPosition);
    }
}
