using Lantern.Practice;
using LogicLibrary;

namespace Lantern.Tests;

public sealed class CapeTests : WithAHelmet
{
    private const int RedCloak = 350002, Silk = 3007, Crystal = 6601, Pin = 6603, Worn = UtilEquipPos.Cape;

    private static UtilCapeDataParam Cape => My.Character.mItems[Worn].mCapeDataParam;

    private static int Look => My.Character.mPlayerSystem[2900];

    private static List<EquipCapeWashAttrItemView> Values => AllShown<EquipCapeWashAttrItemView>();

    [Fact]
    public void A_worn_cape_is_seen_until_it_is_hidden_or_taken_off()
    {
        Lay(0, RedCloak);
        Session.BagUseItem(0, RedCloak, 1, 0, 0);
        Hands.Wait(2);
        Assert.Equal((38001, 1), (Look, Cape.level));
        Assert.True(Granted<Capes>(Trait.Life) > 0);

        DataLibrary.EquipUpgradeViewData.Instance.RequestHideOrShowCape();
        Hands.Wait(1);
        Assert.Equal(0, Look);
        LogInAgain();
        Assert.Equal((0, 1), (Look, DataLibrary.EquipUpgradeViewData.Instance.GetCapeState));
        DataLibrary.EquipUpgradeViewData.Instance.RequestHideOrShowCape();
        Hands.Wait(1);
        Assert.Equal(38001, Look);

        Session.UndressItem(Worn);
        Hands.Wait(1);
        Assert.Equal((0, 0), (Look, Granted<Capes>(Trait.Life)));
    }

    [Fact]
    public void Automatic_training_ends_at_a_new_level_and_at_a_refusal()
    {
        JsonDB.EquipCapeUpLevelDBDict.Remove(42004); // so that level 3 is the highest
        Lay(Worn, RedCloak);
        Give((Silk, 4));
        Open(EquipFunction.CapeTrain, Worn);
        var page = Seen<EquipCapeTrainPanelView>();
        Assert.True(Hands.WaitFor(() => Seen<EquipListView>().Cells[0].redPoint_go.Active));
        Press(AllShown<EquipCapeTrainAttrItemView>()[1].itemClick_go);
        Sight.Is("""
            Red Cloak | • | Life: 5 | 1/5 | •
            [Red Cloak] | (row-on) | Lv 1 | Red Cloak | ★ | 20%
            Accuracy: 1 | 1/5 | •
            (row-on)
            ★ | 20%
            Dodge: 1 | 1/5 | •
            ★ | 20%
            <38001>
            Armour piercing: 1 | 1/5 | •
            ★ | 20%
            It takes
            [Cape Silk 4/1] | Cape Silk
            Level 1 | (tick-off) | Buy if missing
            0% | 0/30 | Automatic | Train
            (tick-on) | Show pieces in the bag
            """, page);
        Press(page.autoTrain_go);
        Hands.Wait(3);
        Assert.Equal([1, 4, 1, 1], Cape.capeAttrPosLevel);
        Assert.Equal((2, false, "Lv 2"), (Cape.level, page.isAutoClickTrain, Seen<CommonLevelUpPanelView>().rightLevel_lbl.Text));
        Assert.Equal("0/40", page.progress_lbl.Text);

        Seen<CommonLevelUpPanelView>().CloseClick(null);
        Give((Money.Jade, 100));
        Press(page.autoBuy_go);
        Press(page.autoTrain_go);
        Hands.Wait(2);
        Assert.Equal((6, false, 0), (Cape.capeAttrPosLevel[1], page.isAutoClickTrain, Player.Count(Silk)));
        Assert.Contains(Global.GetTip("CAPE_COLUMN_WAITS"), Words);
        // What the missing silk costs stands there while it would be bought.
        Assert.True(page.material.money_spr.Node.Active);
        Press(page.autoBuy_go);
        Assert.False(page.material.money_spr.Node.Active);
    }

    [Fact]
    public void A_wash_keeps_what_is_locked_and_waits_through_a_login()
    {
        Lay(Worn, RedCloak);
        Player.Role.Items[Worn].Keep<Cape>().Washed =
            [new((int)Trait.Life, 10, 2), new((int)Trait.Dodge, 3, 3), new((int)Trait.Accuracy, 1, 1)];
        Bags.Tell(Player, Worn);
        Give((Crystal, 1));
        Open(EquipFunction.CapeWash, Worn);
        var before = Numbers(Cape.washDataList);
        foreach (var row in Values) Press(row.lock_go);
        Assert.Contains(Global.GetTip("P&E_C_W_P&9"), Words);
        // The page is drawn anew, and he need not lock them again.
        Give((Pin, 3));
        Bags.Tell(Player, Worn);
        Hands.Wait(0.5f);
        Assert.Equal(["img_suo3", "img_suo3", "img_suo4"], Values.Select(row => row.lock_spr.SpriteName));
        Sight.Is("""
            Red Cloak | •
            [Red Cloak] | (row-on) | Lv 1 | Now
            Life | +10  2-star | (lock)
            Dodge | +3  3-star | (lock) | ?
            Accuracy | +1  1-star | (lock-open)
            Power 6 | Wash, and keep the result if you like it
            It takes
            Fee
            [Washing Crystal 1/1] | Washing Crystal | [Brass Pin 3/2] | Brass Pin
            (money-gold) | 200
            (tick-on) | Show pieces in the bag | (tick-off) | Buy if missing | Wash
            """, Seen<EquipCapeWashPanelView>());
        var left = Player.Count(Money.Gold) - int.Parse(Seen<EquipCapeWashPanelView>().washNeedMoney_lbl.Text);
        Press("wash_go");
        Assert.Equal((0, 1, left), (Player.Count(Crystal), Player.Count(Pin), Player.Count(Money.Gold)));

        Player.Role.Items[Worn].Keep<Cape>().Pending[2] = new((int)Trait.Dodge, 5, 5); // whatever was rolled
        LogInAgain();
        Open(EquipFunction.CapeWash, Worn);
        var rolled = Numbers(Cape.washDataTempList);
        Assert.Equal(before, Numbers(Cape.washDataList));
        Assert.Equal(before[..2], rolled[..2]);
        Assert.Equal([1, 2], Seen<WashBoard>().Locked);
        Assert.Equal(6, Values.Count);
        Sight.Is("""
            [Red Cloak] | (row-on) | Red Cloak
            Lv 1 | Now | Washed
            Life | +10  2-star | (lock) | Life | +10  2-star
            Dodge | +3  3-star | (lock) | Dodge | +3  3-star
            Accuracy | +1  1-star | (lock-open) | Dodge | +5  5-star
            Power 6 | Power 10
            It takes
            Fee
            [Washing Crystal 0/1!] | Washing Crystal | [Brass Pin 1/2!] | Brass Pin
            (money-gold) | 200
            (tick-on) | Show pieces in the bag | (tick-off) | Buy if missing | Keep | Wash
            """, Seen<EquipCapeWashPanelView>());
        Assert.Equal("img_yc_tsjt", Seen<WashBoard>().arrow_spr.SpriteName);
        Press("save_go");
        Assert.Equal(rolled, Numbers(Cape.washDataList));
        AssertCounted();
        Assert.Equal(3, Values.Count);

        Give((Crystal, 1), (Pin, 3));
        AssertRefused("P&E_C_W_P&9", () => ToServer.EquipSystem.WashCapeAttributes(new() { nCapePos = Worn, nLockIndex = { 1, 2, 3 } }));
        AssertRefused("CAPE_NOTHING_WASHED", () => ToServer.EquipSystem.KeepWashedCapeAttributes(new() { nCapePos = Worn }));

        static (int, long)[] Numbers(List<UtilCapeWashDataParam> values) => [.. values.Select(value => (value.attrKey, value.attrValue))];
    }

    [Fact]
    public void A_cape_from_the_bag_returns_the_silk_that_was_shown()
    {
        Lay(Worn, RedCloak);
        Lay(0, RedCloak);
        AssertRefused("CAPE_IS_WORN", () => ToServer.EquipSystem.DecomposeCape(new() { nCapePos = Worn }));
        AssertRefused("CAPE_NONE", () => ToServer.EquipSystem.DecomposeCape(new() { nCapePos = Helmet }));
        foreach (var place in new[] { Worn, 0 })
        {
            Player.Role.Items[place].Keep<Cape>().Washed = [new((int)Trait.Life, 10, 2), new((int)Trait.Dodge, 3, 3)];
        }
        Player.Role.Items[0].Keep<Cape>().Columns = [3, 1, 2, 1];
        Bags.Tell(Player, Worn);
        Bags.Tell(Player, 0);
        Press("Bag");
        TapCell(Bag, 0);
        Sight.Is("""
            Worn
            Red Cloak(Lv 1) | Red Cloak(Lv 1)
            [Red Cloak] | School: All | [Red Cloak] | School: All
            Level 34 | Power 17 | Level 34 | Power 20
            No stars | No stars
            Attributes | Attributes
            Attack | 1-1 | Attack | 1-1
            Life | 10 | Life | 10
            Armour | 1 | Armour | 1
            Special | Special
            Life | 5 | Life | 15
            Accuracy | 1 | Accuracy | 1
            Dodge | 1 | Dodge | 2
            Armour piercing | 1 | Armour piercing | 1
            Washed | Washed
            Life 2-star | 10 | Life 2-star | 10
            Dodge 3-star | 3 | Dodge 3-star | 3
            Hemmed with gold. It washes finer than any other, and never fades. | …
            Wear | Market | Train
            Wash | Decompose
            """, Seen<ItemTipsPanelView>());
        Press("Decompose");
        Sight.Is("""
            Decompose
            Take Red Cloak apart? You get back:
            [Cape Silk]
            x5
            (button-grey) | Keep it | Decompose
            """, Seen<CapeComposePanelView>());
        Press("sure_go");
        Assert.Equal((5, 0), (Player.Count(Silk), Player.Count(RedCloak)));
        Assert.All(Player.Role.Items.Values.Where(item => item.Type == Silk), silk => Assert.True(silk.Bound));
    }

    [Fact]
    public void The_growth_logic_hears_its_window_and_keeps_the_first_of_each_attribute()
    {
        object? heard = null;
        using var listening = Global.uiMsgReceive!.Listen<object>(PifengSystemLogic.RIGHT_DATE, notice => heard = notice);
        var notice = new funcsystem.SystemAttNtfy { Size = 5 };
        notice.SystemAttr.AddRange([new() { attribeCode = 1, attribeValue = 7 }, new() { attribeCode = 1, attribeValue = 9 }]);
        Tell(109, 10, notice);
        Assert.IsType<funcsystem.SystemAttNtfy>(heard);
        Assert.Equal(7, Assert.Single(ModelManager.Instance.Get<PifengSystemLogic>().attriDict).Value);
    }

    [Fact]
    public void Each_page_shows_the_cape_that_was_chosen_and_those_of_the_bag_only_if_wished()
    {
        const int PineCloak = 350001;
        Lay(Worn, RedCloak);
        Lay(0, PineCloak);
        var loose = Player.Role.Items[0].Keep<Cape>();
        (loose.Columns, loose.Washed) = ([3, 1, 2, 1], [new((int)Trait.Dodge, 3, 3)]);
        Bags.Tell(Player, 0);
        Give((Silk, 2), (Crystal, 1));
        Open(EquipFunction.CapeTrain, Worn);
        Press(Seen<EquipListView>().Cells[1].itemClick_go);
        Sight.Is("""
            Red Cloak | • | Life: 15 | 3/5 | •
            [Red Cloak] | Pine Cloak | (row-on)
            Lv 1 | 60% | ★
            Accuracy: 1 | 1/5 | •
            [Pine Cloak] | (row-on) | Pine Cloak
            Lv 1 | ★ | 20%
            Dodge: 2 | 2/5 | •
            ★ | 40%
            <38002>
            Armour piercing: 1 | 1/5 | •
            ★ | 20%
            It takes
            [Cape Silk 2/1] | Cape Silk
            Level 1 | (tick-off) | Buy if missing
            0% | 0/30 | Automatic | Train
            (tick-on) | Show pieces in the bag
            """, Seen<EquipCapeTrainPanelView>());
        // Automatic training does not go on with another cape.
        Give((Silk, 30));
        Hands.Tap("Automatic");
        Assert.True(Seen<EquipCapeTrainPanelView>().isAutoClickTrain);
        Press(Seen<EquipListView>().Cells[0].itemClick_go);
        Assert.False(Seen<EquipCapeTrainPanelView>().isAutoClickTrain);
        Press("Wash");
        Press(Seen<EquipListView>().Cells[1].itemClick_go);
        Sight.Is("""
            Red Cloak | •
            [Red Cloak] | Lv 1 | Now
            Dodge | +3  3-star | (lock-open)
            [Pine Cloak] | (row-on) | Pine Cloak
            Lv 1 | ?
            Power 3 | Wash, and keep the result if you like it
            It takes
            Fee
            [Washing Crystal 1/1] | Washing Crystal | [Brass Pin] | Brass Pin
            (money-gold) | 200
            (tick-on) | Show pieces in the bag | (tick-off) | Buy if missing | Wash
            """, Seen<EquipCapeWashPanelView>());
        Press("showBag_go");
        Assert.Equal([RedCloak], Seen<EquipListView>().Cells.Select(cell => cell.ItemIt!.mTypeID));
        Assert.StartsWith("Red Cloak", Sight.Of(Seen<EquipCapeWashPanelView>()));
        // Without a crystal he washes if he lets it be bought.
        Player.Pay(new Pile(Crystal, 1));
        Give((Money.Jade, 100));
        Press(Seen<EquipCapeWashPanelView>().autoBuy_go);
        Press("wash_go");
        Assert.NotEmpty(Cape.washDataTempList);
    }
}
