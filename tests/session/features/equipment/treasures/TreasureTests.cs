using Lantern.Engine;
using Lantern.Practice;
using LogicLibrary;
using TreasureWare;

namespace Lantern.Tests;

public sealed class TreasureTests : AtTheBag
{
    private const int Shard = 6201, Oil = 6202, StarBead = 6203;
    private const int Lamp = 1, Bell = 2, Pagoda = 3;
    private const int Look = 3100;

    private static BaoQiPanelView Window => Ui.Root.GetBelow<BaoQiPanelView>(inactive: false)!;

    private static BaoQiPanelLogic Logic => ModelManager.Instance.Get<BaoQiPanelLogic>();

    private Treasures.Treasury Treasury => Player.Keep<Treasures.Treasury>();

    private Treasures.Treasure Own => Treasury.Owned[Lamp];

    private int Seen => Looks.Of(Player).GetValueOrDefault(Look);

    [Fact]
    public void ATreasureIsMadeFedStarredAndSetWithBeads()
    {
        Begin(39);
        var effects = new List<string>();
        UIEffectManager.Fetch = (name, _) => effects.Add(name);
        Press("Total");
        Assert.Contains("Make a treasure first.", Words);
        Player.Pay(new Pile(Shard, 10));
        Hands.Wait(0.3f);
        Assert.True(Window.syntheticBtnRp_spr.Node.Active); // just enough
        Player.Pay(new Pile(Shard, 5));
        Hands.Wait(0.3f);
        Assert.False(Window.syntheticBtnRp_spr.Node.Active);
        Press(Window.synthetic_go);
        Assert.Equal((0, 5), (Treasury.Owned.Count, Player.Count(Shard)));
        Assert.False(Logic.GetBqItemData(Lamp)!.IsOwned);
        Press("Cancel");

        Player.Reward(new Pile(Shard, 15), new Pile(Oil, 30));
        Hands.Wait(0.5f);
        Press("Lotus Lamp");
        Tap(131805);
        var silver = Player.Count(Money.Silver) - int.Parse(Window.costNum_lbl.Text);
        // The second tap of two makes no copy.
        var make = Hands.PlaceOn(Window.synthetic_go);
        Hands.Tap(make);
        Hands.Tap(make);
        Hands.Wait(0.8f);
        Assert.Equal(silver, Player.Count(Money.Silver));
        Tap(131801);
        Press("Wear");
        Assert.Equal((39001, "Take off"), (Seen, Window.xieXiaBtn_lbl.Text));
        Press("Take off");
        Assert.Equal((0, "Wear"), (Seen, Window.xieXiaBtn_lbl.Text));
        Assert.False(RedPointTipsData.HasRedPoint(131801));
        Press("Wear");

        Press("Level");
        Press("Automatic");
        Assert.Equal((false, true), (Window.autoPeiYang_go.ActiveSelf, Window.quXiao_go.ActiveSelf));
        Assert.True(Hands.WaitFor(() => Own.Level == 2, 12));
        Hands.Wait(1);
        Assert.Empty(Own.Fed);
        var oil = Player.Count(Oil);
        Hands.Wait(1.5f);
        Assert.Equal(oil, Player.Count(Oil));
        Assert.Contains("Level 2", Words);

        Tap(131805);
        Press(Window.synthetic_go);
        Assert.Contains("Copies: 1", Words);
        Own.Copies = 3;
        Press("Stars");
        Press("Add a star");
        Assert.Equal((1, 2, 0), (Own.Stars, Own.Copies, Player.Count(StarBead)));
        Assert.Contains("+8", Words); // of the next star
        Assert.Contains("2[-]/1", Words); // copies
        Press("autoBuy3_go");
        Press("Add a star");
        Assert.Equal((2, 1), (Own.Stars, Own.Copies));
        Player.Reward(new Pile(StarBead, 7));
        Hands.Wait(0.3f);
        Assert.Contains("7[-]/1", Words);

        Player.Reward(Enumerable.Range(1, 6).Select(slot => new Pile(Bead(slot, 0), 1)).Append(new Pile(Bead(1, 1), 1)));
        Press("Beads");
        Player.Pay(new Pile(Bead(6, 0), 1));
        Hands.Wait(0.3f);
        // Without a bead for the sixth slot the others are filled.
        Assert.Equal([1, 2, 3, 4, 5], Logic.GetTspiritMosaics(Logic.GetBqItemData(Lamp)!).Select(change => change.nPos));
        Player.Reward(new Pile(Bead(6, 0), 1));
        Tap(Window.slots[0].Node);
        Hands.Wait(1);
        var choice = Ui.Root.GetBelow<BqSelectLingZhuPanelView>()!.Node;
        Press(choice.GetAllBelow<BqSelectItemView>(inactive: false).Last(cell => cell.addBtn_go.Active).addBtn_go);
        Assert.Equal(Bead(1, 0), Own.Beads[1]);
        Assert.Contains("Beads of tier 1: 1/6", Words);
        Press("Take all out");
        Assert.Empty(Own.Beads);
        var life = Player.Traits[Trait.Life];
        Press("Inlay the best");
        Assert.Equal((6, Bead(1, 1), 1), (Own.Beads.Count, Own.Beads[1], Player.Count(Bead(1, 0))));
        Assert.True(Player.Traits[Trait.Life] > life);
        Assert.Contains("Beads of tier 1: 6/6", Words);
        Assert.False(Window.oneKeyXqBtnRp_spr.Node.Active);
        Assert.Contains("All its values +5.00%", Words);
        Press("Total");
        Hands.Wait(1);
        Assert.Contains("Treasures 1/3", Words);
        Hands.Tap(new System.Numerics.Vector2(60, 600));
        Hands.Wait(0.5f);
        Tap(Window.slots[5].Node);
        Hands.Wait(1);
        Press("Take out");
        Assert.Equal((5, 1, true), (Own.Beads.Count, Player.Count(Bead(6, 0)), Window.setTip_lbl.Node.Active));
        string[] celebrated = [BaoQiPanelView.uIEffect_1, BaoQiPanelView.uIEffect_2, BaoQiPanelView.uIEffect_3, BaoQiPanelView.uIEffect_4];
        Assert.Equal(celebrated, celebrated.Intersect(effects));

        LogInAgain();
        SystemOpenUtil.OpenPanel(131804);
        Hands.Wait(1.5f);
        var told = Logic.GetBqItemData(Lamp)!.dataItem;
        Assert.Equal((39001, 5, 2), (Seen, told.tSpiritList.Count, told.nStar));
    }

    [Fact]
    public void EachPageShowsTheTreasureAsItStands()
    {
        Treasury.Owned[Lamp] = new()
        {
            Level = 3, Stars = 4, Copies = 1, Fed = { [(int)Trait.Life] = 5 }, Beads = { [1] = Bead(1, 1), [2] = Bead(2, 0) },
        };
        (Treasury.Owned[Bell], Treasury.Worn) = (new(), Lamp);
        Begin(39);
        foreach (var (thing, count) in new[] { (Shard, 12), (Oil, 4), (StarBead, 1), (Bead(3, 0), 1) }) Have(thing, count);
        Bags.Give(Player, [new Pile(StarBead, 5)], Bags.Depot(Player)); // which pays for nothing
        Sight.Is("""
            Treasures
            Worn | • | What it gives
            (tab-side-on) | Overview
            Lotus Lamp
            (31644) | Level 3
            Level | • | (row-on)
            (star-purple) | (star-purple) | (star-purple) | (star-purple) | ☆☆☆☆☆
            Lv 3 | Total
            Lotus Lamp | Life | 91
            Stars | ★ | 4
            Armour | 1
            Beads | Base attack | 1
            (grey) | (31646)(grey) | <39001>
            Make | (grey)
            Pocket Pagoda
            Not owned
            •
            (31485) | Warm Light Lv 5
            (31645)
            Lv 1
            Ferry Bell | Life +15. Whoever stands in its light heals a little of everything.
            ★ | 0 | Power | 22 | Take off
            """, Window);
        // Its frame turns purple with the fourth star.
        Assert.Equal("img_wupinlan4", Window.Node.GetAllBelow<BqItemLView>(inactive: false)[0].bqLeftItemBg_spr.SpriteName);
        Press("Level");
        Sight.Is("""
            Fed so far
            Level 3
            Life | 25% | 5/20
            Armour | 0% | 0/20
            Base attack | 0% | 0/20
            A feeding takes
            [Temple Oil 4/1] | (money-silver) | 50
            (tick-off) | Buy if missing
            • | •
            Automatic | Feed
            """, Window.upLvPanel_go);
        Press("gou_go");
        Press("Stars");
        Sight.Is("""
            With one more star
            (star-purple) | (star-purple) | (star-purple) | (star-purple) | ☆☆☆☆☆
            Life | 91 | +8
            Armour | 1
            Base attack | 1
            Skill Lv 5 | Lv 6
            (31485)
            Life +15 (+3). Whoever stands in its light heals a little of everything.
            The next star takes
            [Lotus Lamp 1/1] | [Star Bead 1/2!] | (tick-off) | Buy if missing
            Add a star
            """, Window.upStarPanel_go);
        Press("Level");
        Assert.Contains("(tick-off)", Sight.Of(Window.upLvPanel_go)); // he buys nothing that he has not just agreed to
        Press("Beads");
        Sight.Is("""
            Lotus Lamp
            (30770)
            Tier 2
            (30773)
            Empty | Tier 1
            (31644)
            •
            Empty | Empty
            Empty
            •
            Take all out | Inlay the best
            """, Window.fuLing_go);
        Sight.Is("""
            Its beads raise
            Life | +9.00%
            Base attack | +5.00%
            Set of six
            33% | Beads of tier 1: 2/6
            All its values +5.00%
            Six beads make a set. Its weakest bead decides how much it gives.
            """, Window.fuLingPanel_go);
        var total = Hands.PlaceOf("Total").X;
        Tap(131805);
        Assert.True(Hands.PlaceOf("Total").X > total); // at the edge of the wider stage
        Sight.Is("""
            Lotus Lamp
            [Treasure Shard 12/10] | <39001>
            (money-silver) | 500
            •
            Prestige shop | Make | Peak fight
            """, Window.middleSynthetic_tf);
        Press("Total");
        Hands.Wait(1);
        Sight.Is("""
            Treasures 2/3
            Power 31
            Life | +117
            Armour | +1
            Accuracy | +1
            Dodge | +1
            Base attack | +2
            """, Ui.Root.GetBelow<BqZongAttrPanelView>(inactive: false)!);
    }

    [Fact]
    public void WhatIsNotHisYetIsMadeFirstAndAFullyGrownTreasureNeedsNothing()
    {
        Treasury.Owned[Lamp] = new() { Level = 10, Stars = 10, Copies = 2 };
        foreach (var trait in new[] { Trait.Life, Trait.Armour, Trait.Attack }) Own.Fed[(int)trait] = 40;
        foreach (var slot in Enumerable.Range(1, 6)) Own.Beads[slot] = Bead(slot, slot == 6 ? 1 : 2);
        Begin(39);
        foreach (var (thing, count) in new[] { (Shard, 12), (Oil, 5), (StarBead, 1), (Bead(6, 2), 1), (Bead(6, 0), 2) }) Have(thing, count);
        Press("Pocket Pagoda");
        Sight.Is("""
            Treasures
            • | •
            (tab-side-on) | Overview
            Pocket Pagoda
            (grey) | (31645)(grey)
            Level | (grey)
            Ferry Bell | Total
            Stars | Not owned
            • | • | <39003>
            Beads | [Treasure Shard 12/10] | [Temple Oil 5/5]
            (grey) | (31646)(grey)
            Make | • | (grey) | (row-on)
            Pocket Pagoda
            Not owned | [Star Bead 1/1]
            •
            (31644)
            Lv 10 | (money-silver) | 1500
            Lotus Lamp | •
            ★ | 10 | Make
            """, Window);
        // Only a bead marks the lamp, and not before there is a page for it.
        Session.serverSystemOpenDic[131804] = 0;
        Assert.False(Logic.GetBqItemRpShowState(Logic.GetBqItemData(Lamp)!));
        Session.serverSystemOpenDic[131804] = 1;
        Press("Level");
        Assert.Contains("You do not have this treasure yet.", Words);
        Press(Window.toMake_go);
        Assert.True(Window.middleSynthetic_tf.ActiveSelf);

        Press("Lotus Lamp");
        // One more would be good for nothing.
        Assert.False(Window.syntheticBtnRp_spr.Node.Active);
        Press(Window.synthetic_go);
        Assert.Equal((2, 12), (Own.Copies, Player.Count(Shard)));
        Press("Level");
        Sight.Is("""
            Fed so far
            Level 10
            Life | 100% | 40/40
            Armour | 100% | 40/40
            Base attack | 100% | 40/40
            (row-off) | (stamp-max)
            """, Window.upLvPanel_go);
        Press("Stars");
        Sight.Is("""
            What its stars give
            (star-orange) | ☆☆☆☆☆☆☆☆
            Life | 80
            Armour | 1
            Base attack | 1
            Skill Lv 11
            (31485)
            Life +33. Whoever stands in its light heals a little of everything.
            It has all its stars.
            (stamp-max)
            """, Window.upStarPanel_go);
        Press("Beads");
        Sight.Is("""
            Its beads raise
            Life | +56.00%
            Armour | +25.00%
            Base attack | +30.00%
            Set of six
            100% | Beads of tier 2: 6/6
            All its values +10.00%
            83% | Then of tier 3: 5/6
            All its values +20.00%
            """, Window.fuLingPanel_go);
        Tap(Window.slots[5].Node);
        Hands.Wait(1);
        Sight.Is("""
            Choose a Bead
            Radiant Scale Bead | •
            [Radiant Scale Bead] | Life +10.00% | Inlay
            Armour +15.00%
            Dull Scale Bead
            [Dull Scale Bead 2] | Life +3.00% | Inlay
            Armour +5.00%
            Clear Scale Bead
            [Clear Scale Bead] | Life +6.00% | (grey)
            Armour +10.00%
            Take out
            """, Seen<BqSelectLingZhuPanelView>());
        Command($"/give {Bead(6, 1)}");
        Assert.DoesNotContain("(grey)", Sight.Of(Seen<BqSelectLingZhuPanelView>()));
        Press(Seen<BqSelectLingZhuPanelView>().Node.GetAllBelow<BqSelectItemView>(inactive: false)[0].addBtn_go);
        Assert.Contains("Beads of tier 3: 6/6", Words);
        Assert.Equal(2, Player.Count(Bead(6, 1))); // one lay there before
        Press("Take all out");
        Sight.Is("""
            Lotus Lamp
            •
            • | Empty | •
            Empty | Empty
            (31644)
            • | •
            Empty | • | Empty
            Empty
            •
            Take all out | Inlay the best
            """, Window.fuLing_go);
        Assert.Contains("Its slots are empty.", Words);
    }

    [Fact]
    public void WhatMayNotBeTakesNothingAndChangesNoPanel()
    {
        Begin(39);
        Player.Reward(new Pile(Shard, 40), new Pile(StarBead, 5), new Pile(Bead(1, 0), 2), new Pile(Bead(2, 0), 1));
        Ask(BaoQiPanelLogic.msgId2_Type1, Lamp);
        Ask(BaoQiPanelLogic.msgId2_Type1, Bell);
        Ask(BaoQiPanelLogic.msgId2_Type6, Lamp);
        int[] things = [Shard, Oil, StarBead, Money.Silver, Bead(1, 0), Bead(2, 0)];
        var before = things.Select(Player.Count).ToArray();
        Assert.False(Logic.IsCanUpStar(Logic.GetBqItemData(Lamp)!)); // no copy
        Ask(BaoQiPanelLogic.msgId2_Type3, Lamp);
        Ask(BaoQiPanelLogic.msgId2_Type2, Pagoda); // not his
        Ask(BaoQiPanelLogic.msgId2_Type6, Pagoda);
        Ask(BaoQiPanelLogic.msgId2_Type1, 77);
        Ask(99, Lamp);
        Ask(BaoQiPanelLogic.msgId2_Type4, Lamp, (2, Bead(1, 0))); // in a slot for others
        Ask(BaoQiPanelLogic.msgId2_Type4, Lamp, (1, Bead(1, 0)), (1, Bead(1, 0)));
        Ask(BaoQiPanelLogic.msgId2_Type4, Lamp, (2, Bead(2, 0)), (3, Bead(3, 0))); // he has only one of them
        Ask(BaoQiPanelLogic.msgId2_Type4, Lamp);
        Ask(BaoQiPanelLogic.msgId2_Type5, Lamp, (1, Bead(1, 2)));
        Assert.Equal(before, things.Select(Player.Count));
        Assert.Equal((2, Lamp, 0), (Treasury.Owned.Count, Treasury.Worn, Own.Beads.Count));
        Assert.Equal((true, false), (Logic.GetBqItemData(Lamp)!.dataItem.nWear > 0, Logic.GetBqItemData(Pagoda)!.IsOwned));

        Tell(2044, 1, new S_C_housePet_base_data { list = { new TreasureWareInfo { nId = 88 }, new TreasureWareInfo { nId = 0 } } });
        Tell(2044, 2, new S_C_RetTreasureWareInfo { nType = 4, bResult = true, newInfo = new() { nId = 88 } });
        Tell(2044, 2, new S_C_RetTreasureWareInfo { nType = 2 });
        Assert.Equal(0, Logic.GetActiveBqItemNum());
        Assert.Contains("Lotus Lamp", Words);
    }

    [Fact]
    public void FeedingEndsWithTheFoodAndOneTreasureIsWornAtATime()
    {
        (Treasury.Owned[Lamp], Treasury.Owned[Bell], Treasury.Worn) = (new(), new(), Lamp);
        Begin(39);
        Player.Pay(new Pile(Oil, Player.Count(Oil) - 2));
        Press("Ferry Bell");
        Press("Wear");
        Assert.Equal((Bell, 0), (Treasury.Worn, Logic.GetBqItemData(Lamp)!.dataItem.nWear));
        Press("Level");
        // Whoever leaves the page feeds no longer.
        Hands.Tap("Automatic");
        Press("Stars");
        Hands.Wait(1);
        Assert.Equal(2, Player.Count(Oil));
        Press("Level");
        var left = Player.Count(Money.Silver) - 2 * int.Parse(Window.costGold_lbl.Text);
        Press("Automatic");
        Hands.Wait(3);
        Assert.Equal((0, left, false), (Player.Count(Oil), Player.Count(Money.Silver), Window.quXiao_go.ActiveSelf));

        // At the last level it stays full.
        var bell = Treasury.Owned[Bell];
        (bell.Level, bell.Fed) = (9, new() { [(int)Trait.Life] = 39, [(int)Trait.Attack] = 40, [(int)Trait.Dodge] = 40 });
        Player.Reward(new Pile(Oil, 2));
        Press("Cancel"); // the offer to buy food
        Press("Automatic");
        Hands.Wait(3);
        Assert.False(Window.quXiao_go.ActiveSelf);
        Ask(BaoQiPanelLogic.msgId2_Type2, Bell);
        Assert.Equal((10, 3, 1), (bell.Level, bell.Fed.Count, Player.Count(Oil)));
        Assert.Equal((true, false), (Window.maxUpLv2_spr.Node.Active, Window.peiYang_go.Active));
    }

    [Fact]
    public void NeedsAndGainsMayBeDecimals()
    {
        (Treasury.Owned[Lamp], Treasury.Worn) = (new() { Fed = { [(int)Trait.Life] = 5 } }, Lamp);
        JsonDB.Get_TreasureWareLevelDB(101)!._attributes = "1;26.5|32;1|4;1";
        JsonDB.Get_TreasureWareLevelDB(101)!._need_exp = "1;12.5|32;20|4;20";
        JsonDB.Get_TreasureWareStarDB(100)!._attributes = "1;0.5";
        JsonDB.Get_TreasureWareStarDB(101)!._attributes = "1;8.5";
        Begin(39);
        Press("Level");
        var fed = Window.Node.GetAllBelow<BqUpLvAttrItemView>(inactive: false).Single(row => row.attrJinDu_lbl.Text == "5/12.5");
        Assert.Equal(0.4f, fed.attrJinDu_spr.FillAmount);
        Press("Stars");
        Assert.Equal("+8", Assert.Single(Window.Node.GetAllBelow<BqUpStarAttrItemView>(inactive: false)).attrUpValue_lbl.Text);
    }

    /// <summary>Stars come in three colours of nine.</summary>
    [Theory]
    [InlineData(0, 0, "img_xingyinying")]
    [InlineData(1, 1, "img_xingzise")]
    [InlineData(9, 9, "img_xingzise")]
    [InlineData(10, 1, "img_xingchengse")]
    [InlineData(18, 9, "img_xingchengse")]
    [InlineData(19, 1, "img_xinghongse")]
    [InlineData(30, 9, "img_xinghongse")]
    public void StarsChangeTheirColour(int stars, int lit, string colour) =>
        Assert.Equal((lit, colour), (Logic.GetStarShowNum(stars), Logic.GetStarIconLevelName(stars, false)));

    [Fact]
    public void ASkillSaysWhatItsNextLevelAdds()
    {
        const string Text = "Life +100[1], dodge +5%[2%].";
        Assert.Equal(
            $"Life +100{Global.GetTip("BaoQiPanel_Tip_30", 50)}, dodge +5%{Global.GetTip("BaoQiPanel_Tip_30", "3%")}.",
            Logic.GetBuffDescAddAttrValue(0, Text, "100,5%", "150,8%", false));
        Assert.Equal("Life +100, dodge +5%.", Logic.GetBuffDescAddAttrValue(0, Text, "100,5%", "100,5%", true));
    }

    private static int Bead(int slot, int quality) => 7100 + slot * 10 + quality;

    private void Begin(int level)
    {
        Command($"/level {level}");
        SystemOpenUtil.OpenPanel(1318);
        Hands.Wait(1.5f);
    }

    private void Press(Node what)
    {
        Tap(what);
        Hands.Wait(0.8f);
    }

    /// <summary>Its name is also that of a button.</summary>
    private void Tap(int tab)
    {
        Tap(Window.menu_grid.Node.Find(tab.ToString())!);
        Hands.Wait(0.6f);
    }

    private void Ask(int type, int treasure, params (int Slot, int Bead)[] beads)
    {
        var changes = beads.Select(bead => new tspiritMosaic { nPos = bead.Slot, nItemId = bead.Bead }).ToList();
        Logic.SendMsg(BaoQiPanelLogic.msgId_2, type, treasure, false, changes);
        Hands.Wait(0.3f);
    }
}
