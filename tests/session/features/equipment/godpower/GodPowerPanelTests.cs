using DataLibrary;
using GodPowerEquip;
using Lantern.Engine;
using Lantern.Practice;
using MarloEngine;

namespace Lantern.Tests;

/// <summary>Through the panels, as a player does it.</summary>
public sealed class GodPowerPanelTests : AtTheForge
{
    private const int Panel = 2213, Compose = 221302, Shop = 2215, Points = 19033, Core = 6208, Ember = 6209;
    private const int DawnHelm = 182101, DawnHelmPlace = 18021;
    private const int Helm = 181101, BetterHelm = 181201, HelmPlace = 18001;

    [Fact]
    public void A_piece_is_put_on_strengthened_and_lifted_and_its_title_outlasts_the_session()
    {
        for (var part = 1; part < 7; part++) Put(HelmPlace + part, Helm + part);
        Give(Helm, 1);
        Give(Core, 20);
        Give(Silver, 100_000);
        Give(Ember, 2);
        Open(Panel);
        var told = 0;
        MsgDispatch.AddListener(GodPowerEquipPanelLogic.UPDATE_GODPOWEREQUIPPANEL_DATA, _ => told++);
        Give(Core, 1);
        Assert.Equal(0, told); // loot changes nothing that the gear gives
        Assert.True(Hands.WaitFor(() => RedPointTipsData.HasRedPoint(221301)));
        Press("0/dressBtn");
        Assert.Equal(1, told);
        Assert.Contains("Squall (7/8)", Words);
        Assert.Contains("Kindled", Words);
        Assert.Equal("70", Seen<GodPowerEquipPanelData>().score_lbl.Text);

        Press("upgrade_go", 1);
        for (var tries = 0; tries < 3; tries++) Press("strengthen_go");
        Assert.Equal(4, told);
        var power = Ui.Root.GetBelow<GodPowerEquipPanelData>()!.power_tf.GetBelow<PubPowerData>()!;
        Assert.Equal(My.Character.mAllce, power.curPower);
        Assert.Contains(Global.GetTip("GODPOWER_NEEDS_PHASE", 2), Words);
        Assert.False(Seen<GodPowerEquipUpPhasePanelData>().strengthen_go.Active);
        Press("Next stage");
        Press("upPhase_go");
        Assert.Equal((BetterHelm, 1), (Player.Role.Items[HelmPlace].Type, Player.Count(Ember)));
        // It goes on from here.
        Press("Strengthen");
        Press("strengthen_go");
        Assert.Contains("Thunder Helm +4", Words);
        // Another piece rises in its own place.
        Tap(Seen<GodPowerEquipUpPhasePanelData>().item_grid.GetChildList()[1].Find("itemClick_go")!);
        Press("Next stage");
        Press("upPhase_go");
        Assert.Equal(BetterHelm + 1, Player.Role.Items[HelmPlace + 1].Type);
        Press("Strengthen");
        Press("strengthen_go");
        Assert.Contains("Thunder Collar +1", Words);

        LogInAgain();
        var plate = Ui.Root.GetAllBelow<SceneHeadNameItemData>(inactive: false).Single(plate => plate.name_lbl.Text.Contains(Player.Name));
        Assert.Equal("Radiant", plate.godPowerType_lbl.Text);
        Open(Panel);
        Assert.Equal("100", Seen<GodPowerEquipPanelData>().score_lbl.Text);
        Give(BetterHelm + 2, 1);
        Press("2/betterBtn");
        Assert.Equal("115", Seen<GodPowerEquipPanelData>().score_lbl.Text);
    }

    [Fact]
    public void What_is_put_in_makes_the_chance_and_leaves_with_it()
    {
        for (var part = 0; part < 10; part++) Put(HelmPlace + part, BetterHelm + part);
        Give(Ember, 2);
        Give(Silver, 2000);
        Open(Compose);
        Press("Fill in");
        Assert.Contains(Global.GetTip("NO_EQUIP_TIP"), Words);
        Assert.False(RedPointTipsData.HasRedPoint(Compose));
        Give(BetterHelm, 3);
        Assert.True(Hands.WaitFor(() => RedPointTipsData.HasRedPoint(Compose)));
        Press("add_go", 1);
        Press("gPCanUseItem_pref/bg_go");
        Assert.Contains("60%", Words);
        Press("Fill in");
        Assert.Contains("100%", Words);
        // They are no use for another part.
        Press("Collar");
        Assert.DoesNotContain("100%", Words);
        Press("Helm");
        Press("Fill in");
        Press("up_go", 2);
        Assert.Equal((181301, 0, 0), (Player.Role.Items[HelmPlace].Type, Player.Count(BetterHelm), Player.Count(Ember)));
        Assert.Contains(Global.GetTip("TreasureMaxLv"), Words);
    }

    [Fact]
    public void The_red_point_of_a_system_goes_with_the_piece_that_it_was_for()
    {
        Give(Helm, 1);
        Open(Panel);
        var storm = Seen<GodPowerEquipPanelData>().Node.GetAllBelow<GodPowerEquipTypeItemData>().First(tab => tab.SubSystemId == 1);
        Assert.True(storm.redPoint_go.ActiveSelf);
        Player.Pay(new Pile(Helm, 1));
        Hands.Wait(0.3f);
        Assert.False(storm.redPoint_go.ActiveSelf);
    }

    [Fact]
    public void A_piece_that_has_to_be_composed_is_chosen_there()
    {
        Put(HelmPlace + 3, BetterHelm + 3);
        Open(Panel);
        Press("upPhase_go", 1);
        var places = Seen<GodPowerEquipUpPhasePanelData>();
        Assert.True(places.noEquipTips_tf.Active); // of the first place
        Player.Pay(new Pile(Core, Player.Count(Core)));
        Hands.Wait(0.3f);
        Assert.False(places.strengthenRP_go.Active);
        Give(Silver, 1000);
        Give(Core, 20);
        Assert.True(places.strengthenRP_go.Active);
        Tap(places.item_grid.Node.Children.Where(cell => cell.ActiveSelf).ElementAt(3).Find("itemClick_go")!);
        Hands.Wait(0.5f);
        Press("Fuse it", 1);
        var page = Seen<GodPowerEquipCompositePanelView>();
        Assert.Equal((BetterHelm + 3, true), (page.mainItemView.typeId, page.rightUI_go.Active));
        // He has all that it takes but the god power.
        foreach (var (thing, count) in new[] { (Ember, 2), (Silver, 2000), (BetterHelm + 3, 3) }) Give(thing, count);
        Hands.Wait(1.5f);
        Assert.False(RedPointTipsData.HasRedPoint(Compose));
    }

    [Fact]
    public void Each_system_shows_its_own_gear_and_a_missing_piece_leads_to_the_shop()
    {
        Put(HelmPlace, Helm);
        Open(Panel);
        Assert.Contains("Squall (1/8)", Words);
        Tap(Seen<GodPowerEquipPanelData>().typeItem_grid.Node.Children.Last().Part("bg_spr"));
        Hands.Wait(0.5f);
        Assert.Contains("Dawn (0/8)", Words);
        Assert.Contains(Global.GetTip("GODPOWER_NO_GEAR"), Words);
        Press("upgrade_go", 1);
        Assert.Equal(["Storm", "Sun"], Hands.Words(Seen<GodPowerEquipUpPhasePanelData>().type_tf.Node));
        Give(DawnHelm, 1);
        Press("Sun");
        Press("dressEquip_go");
        Assert.Equal(DawnHelm, Player.Role.Items[DawnHelmPlace].Type);
        Seen<GodPowerEquipUpPhasePanelData>().CloseClick();
        Hands.Wait(0.5f);
        Press("Collar", 1);
        Assert.True(Seen<GodPowerShopPanelData>());
    }

    [Fact]
    public void Each_page_shows_the_gear_as_it_is_worn()
    {
        Put(HelmPlace, BetterHelm);
        for (var part = 1; part < 9; part++) Put(HelmPlace + part, Helm + part);
        Put(DawnHelmPlace, DawnHelm);
        Player.Keep<GodPower.GodPowerPlaces>().Levels = new() { [DawnHelmPlace] = 2 };
        World.Server.World.Get<GodPower>().Greet(Player);
        foreach (var (thing, count) in ((int, int)[])[(Helm + 9, 1), (Core, 4), (Ember, 1), (Silver, 700)]) Have(thing, count);
        Open(Panel);
        var gear = Seen<GodPowerEquipPanelData>();
        Sight.Is("""
            [Thunder Helm Stage 2] | [Squall Collar Stage 1]
            [Squall Mail Stage 1] | [Squall Bracers Stage 1]
            [Squall Belt Stage 1] | [Squall Greaves Stage 1]
            [Squall Boots Stage 1] | [Squall Cape Stage 1]
            [Squall Sigil Stage 1]
            """, gear.equipPos_tf);
        Sight.Is("""
            What it gives
            Life 135 | Base attack 2
            Squall Core (1/2)
            Sigil | Heart
            Life 8
            Squall (8/8)
            Helm | Collar | Mail | Bracers
            Belt | Greaves | Boots | Cape
            Life 15
            """, gear.rightPanel_go);
        Press("phaseGradeBg_go");
        Sight.Is("""
            Accords
            First Accord (9/10)
            Helm    Collar    Mail    Bracers    Belt Greaves    Boots    Cape    Sigil    Heart
            Life | 10
            Base attack | 1
            Wear all ten parts at that stage to reach it.
            """, gear.suitAttrPanel_go);
        gear.CloseSuitPanelClick();
        Press("upgrade_go", 1);
        var work = Seen<GodPowerEquipUpPhasePanelData>();
        Press("strengthen_go");
        Sight.Is("""
            God Power
            (tab-sub-on) | Strengthen | • | Next stage | •
            (tab-side-on) | Storm
            • | What it gives
            Sun | [Thunder Helm Stage 2] | (row-on) | Thunder Helm +1 | Thunder Helm
            Worn | Life | 3 | +3
            •
            [Squall Collar Stage 1] | Squall Collar | At +3 the piece itself gives 10% more.
            Worn
            •
            [Squall Mail Stage 1] | Squall Mail | [Thunder Helm Stage 2] | It takes
            Worn | Thunder Core
            • | [Thunder Core] | 3 / 1
            [Squall Bracers Stage 1] | Squall Bracers
            Worn | Silver
            • | [Silver] | 650 / 100
            [Squall Belt Stage 1] | Squall Belt | +1
            Worn
            •
            [Squall Greaves Stage 1] | Squall Greaves | Power | 5
            Worn | Strengthen
            """, work);
        Press("Next stage");
        Sight.Is("""
            Thunder Helm | Tempest Helm!
            [Thunder Helm Stage 2] | [Tempest Helm Stage 3]
            Life | 24 | Life | 36
            [Heaven's Ember] | Heaven's Ember! | Needs god power 200 | Fuse it
            1 / 2!
            """, work.upPhasePanel_go);
        Sight.Is("""
            [Thunder Helm Stage 2] | (row-on) | Thunder Helm +1
            Worn
            •
            [Squall Collar Stage 1] | Squall Collar
            …
            """, work.item_grid);
        Press("Sun");
        Assert.Contains("(tab-side-on) | Sun | [Dawn Helm Stage 1] | (row-on) | Dawn Helm +2 | Dawn Helm | Noon Helm", Sight.Of(work));
        work.CloseClick();
        Hands.Wait(0.5f);

        Open(Compose);
        Sight.Is("""
            (tab-sub-on) | Helm | Collar | Mail | Bracers | Belt | Greaves | Boots | Cape | Sigil | Heart
            [Thunder Helm Stage 2] | (row-on) | Thunder Helm +1 | Fuse
            Worn
            Put in up to three pieces of the same part and stage. They are used up even if it fails; the piece itself stays.
            [Dawn Helm Stage 1] | Dawn Helm +2 | [Thunder Helm Stage 2] | [Tempest Helm Stage 3]
            Worn
            Thunder Helm | Tempest Helm!
            Put in pieces like it | It takes
            [Heaven's Ember 1/2!] | (money-silver) | 2000!
            Needs god power 200
            Heaven's Ember!
            Chance | 0%
            (tick-off) | Show pieces in the bag | Fill in | Fuse
            """, Seen<GodPowerEquipCompositePanelView>());
        foreach (var (money, amount) in new[] { (Points, 100), (Lantern.Money.Jade, 7) }) Have(money, amount);
        Open(Shop);
        Sight.Is("""
            God-Power Shop
            (tab-side-on) | Gear | (money-power) | 100 | (money-jade) | 7
            It hums. It does not bite. Usually.
            Thunder Core | Heaven's Ember | God-Power Chest | Squall Helm
            Finer gear
            [Thunder Core] | [Heaven's Ember] | [God-Power Chest] | [Squall Helm Stage 1]
            No limit | Today 3/3 | This week 5/5 | No limit
            <32010> | (money-power) | 10 | (money-power) | 40 | (money-power) | 80 | (money-power) | 80
            Squall Collar | Squall Mail | Squall Bracers | Squall Belt
            [Squall Collar Stage 1] | [Squall Mail Stage 1] | [Squall Bracers Stage 1] | [Squall Belt Stage 1]
            No limit | No limit | No limit | No limit
            To the gear | (money-power) | 80 | (money-power) | 80 | (money-power) | 80 | (money-power) | 80
            """, Seen<GodPowerShopPanelData>());
        Press("Finer gear");
        Sight.Is("""
            God-Power Shop
            Gear | (money-power) | 100 | (money-jade) | 7
            …
            (tab-side-on) | Finer gear
            [Thunder Helm Stage 2] | …
            This week 2/2 | …
            <32010> | (money-jade) | 100 | …
            """, Seen<GodPowerShopPanelData>());
    }

    [Fact]
    public void Levels_and_suits_tell_what_comes_next_until_there_is_nothing_more()
    {
        Open(Panel);
        Press("skillClick_go");
        Sight.Is("""
            Kindled
            God-power level
            Effect Attack +1, life +20, armour +1.
            <37001>
            Not reached yet
            It takes a god power of 40.
            Level 1
            """, Seen<GodPowerEquipPanelData>().skillTipsPanel_go);
        UIManager.GetInstance().CloseAll();

        Player.Keep<GodPower.GodPowerPlaces>().Levels = new() { [HelmPlace] = 5, [HelmPlace + 1] = 1 };
        for (var part = 0; part < 10; part++) Put(HelmPlace + part, (part < 8 ? BetterHelm : Helm) + part);
        World.Server.World.Get<GodPower>().Greet(Player);
        Open(Panel);
        var gear = Seen<GodPowerEquipPanelData>();
        Assert.Equal(("3", "Thundering", "First Accord"), (gear.skillLv_lbl.Text, gear.skillName_lbl.Text, gear.phaseGradeName_lbl.Text));
        Assert.Equal(["+5", "+1", ""], new[] { 0, 1, 2 }.Select(part => gear.posEquipDataDic[part].strLvLbl.Text));
        Press("skillClick_go");
        Sight.Is("""
            Thundering
            God-power level
            Effect now Attack +3, life +70, armour +1.  Effect of the next level Attack +3, life +100, armour +2.
            <37001>
            The next level
            It takes a god power of 350.
            Level 3
            """, gear.skillTipsPanel_go);
        for (var level = 3; level < 6; level++) Press("rightEffect_go");
        Sight.Is("""
            Godlike
            God-power level
            Effect Attack +5, life +200, armour +4.
            <37001>
            The highest level
            Level 6
            """, gear.skillTipsPanel_go);
        Assert.False(gear.rightEffect_go.Active);
        gear.CloseSkillTipsClick();
        Hands.Wait(0.5f);
        Press("phaseGradeBg_go");
        Sight.Is("""
            Accords
            First Accord (10/10)
            Helm    Collar    Mail    Bracers    Belt Greaves    Boots    Cape    Sigil    Heart
            Life | 10
            Base attack | 1
            The next
            Second Accord (8/10)
            Helm    Collar    Mail    Bracers    Belt Greaves    Boots    Cape    Sigil    Heart
            Life | 20
            Base attack | 2
            """, gear.suitAttrPanel_go);
        gear.CloseSuitPanelClick();
        Hands.Wait(0.5f);
        Tap(gear.posEquipDataDic[0].pubItemData!.quaBg_spr.Node);
        Hands.Wait(0.6f);
        Sight.Is("""
            Thunder Helm +5
            [Thunder Helm Stage 2] | School: All
            Level 40 | Power 8
            God power: 25
            Attributes
            Life | 24 +15
            Thunder (8/8)
            Life | 25
            Armour | 1
            Base attack | 1
            Helm    Collar    Mail    Bracers Belt    Greaves    Boots    Cape
            (money-silver) | Yields: 800
            """, Seen<ItemTipsPanelView>());
        MsgDispatch.SendMsg(ItemTipsViewData.CloseTips, null, true);

        Put(HelmPlace, 181301);
        Press("upPhase_go", 1);
        Assert.Equal(10, Seen<GodPowerEquipUpPhasePanelData>().item_grid.GetChildList().Count);
        Sight.Is("""
            Tempest Helm!
            [Tempest Helm Stage 3]
            Life | 36
            The highest stage
            """, Seen<GodPowerEquipUpPhasePanelData>().upPhasePanel_go);
        Press("Strengthen");
        Sight.Is("""
            Tempest Helm! | What it gives
            Life | 15 | +3
            At +6 the piece itself gives 10% more.
            [Tempest Helm Stage 3] | It takes
            [Thunder Core] | Thunder Core
            0 / 2!
            [Silver] | Silver
            +5 | 0 / 300!
            Power | 10 | (grey) | Strengthen
            """, Seen<GodPowerEquipUpPhasePanelData>().strengthenPanel_go);
    }

    [Fact]
    public void Another_player_shows_his_own_gear_and_level()
    {
        Put(HelmPlace, Helm);
        var other = World.Server.World.Players.First(player => player.Client is null);
        foreach (var place in other.Role.Items.Keys.Where(place => place >= HelmPlace).ToArray()) other.Role.Items.Remove(place);
        for (var part = 0; part < 8; part++) other.Role.Items[HelmPlace + part] = new Item { Type = (part < 2 ? BetterHelm : Helm) + part };
        other.Keep<GodPower.GodPowerPlaces>().Levels = new() { [HelmPlace + 1] = 7 };
        other.Level = 46;
        other.Renew();
        SystemOpenUtil.OpenPanel(1233, new Ranking3DDetailData.OpenParam { roleid = other.Role.Id, rank = -1 });
        Hands.Wait(1);
        Press("God power", 1.5f);
        Sight.Is("""
            (grey) | First Accord | (tab-sub-on) | Storm | Sun
            +7
            [Thunder Helm Stage 2] | [Thunder Collar Stage 2] | What it gives
            Life 160 | Base attack 1
            [Squall Mail Stage 1] | [Squall Bracers Stage 1] | Squall Core (0/2)
            Sigil | Heart
            Life 8
            [Squall Belt Stage 1] | [Squall Greaves Stage 1]
            <…> | Squall (8/8)
            Helm | Collar | Mail | Bracers
            [Squall Boots Stage 1] | [Squall Cape Stage 1] | Belt | Greaves | Boots | Cape
            Life 15
            Sigil | Heart
            2
            (30711)
            God power | 110
            Radiant | Power | …
            """, Seen<GodPowerEquipPanelData>());
    }

    [Fact]
    public void Only_a_finer_piece_calls_for_an_exchange()
    {
        Put(HelmPlace, Helm);
        Player.Pay(new Pile(Core, Player.Count(Core)), new Pile(Ember, Player.Count(Ember)));
        Give(Helm, 1);
        Hands.Wait(1.5f);
        Assert.False(RedPointTipsData.HasRedPoint(221301));
        Give(BetterHelm, 1);
        Assert.True(Hands.WaitFor(() => RedPointTipsData.HasRedPoint(221301)));
    }

    [Fact]
    public void A_piece_whose_part_has_no_name_leaves_the_first_part_chosen()
    {
        JsonDB.Get_GodPowerEquipPublicDB(1)!._equipPosName = "Helm;Collar";
        Put(HelmPlace, BetterHelm);
        Put(HelmPlace + 3, BetterHelm + 3);
        Open(Compose, HelmPlace + 3);
        Assert.Equal(BetterHelm, Seen<GodPowerEquipCompositePanelView>().mainItemView.typeId);
        Assert.Empty(Thrown);
    }

    [Fact]
    public void Limited_goods_sell_out_and_a_young_player_finds_a_shop_locked()
    {
        Give(Points, 500);
        Open(Shop);
        Seen<GodPowerShopPanelData>().shopItem_grid.CellOf<GodPowerShopItemData>(3)!.ClickItemClick();
        Hands.Wait(0.5f);
        Assert.Contains(Hands.Words(Seen<BuySellData>().Node), text => text.Contains("Greaves")); // another of its suit
        Press("Cancel");
        Seen<GodPowerShopPanelData>().shopItem_grid.CellOf<GodPowerShopItemData>(1)!.ClickItemClick();
        Hands.Wait(0.5f);
        Press("Max");
        Press("BuyButton", 1);
        // With the 320 of the opening gift.
        Assert.Equal((3, 700), (Player.Count(Ember), Player.Count(Points)));
        Assert.True(Seen<GodPowerShopPanelData>().shopItem_grid.CellOf<GodPowerShopItemData>(1)!.card.hasGet_go.Active);
        Seen<GodPowerShopPanelData>().shopItem_grid.CellOf<GodPowerShopItemData>(1)!.ClickItemClick();
        Hands.Wait(0.5f);
        Assert.Contains("Sold out", Seen<BuySellData>().mName.Text);
        Press("Cancel");

        My.Character.mLevel = 40;
        Open(Shop);
        Seen<GodPowerShopPanelData>().Node.GetAllBelow<GodPowerShopTagItemData>().Last().ItemClick();
        Hands.Wait(0.5f);
        Assert.Contains(Global.GetTip("GODPOWER_SHOP_LOCKED", 45), Words);
    }

    /// <summary>What comes before the whole state is only handed on; after it, it changes the state.</summary>
    [Fact]
    public void News_changes_what_is_known()
    {
        var logic = new GodPowerEquipPanelLogic();
        logic.UpdateEnergyData(new() { nEnergy = 3 });
        Assert.Null(logic.godPowerEquipData);
        logic.UpdateEnterGameSendData(new() { nEnergyMax = 9, nOpenSystem = { 1 } });
        logic.UpdateEnergyData(new() { nEnergy = 5, nBuyEnergyPrice = 10 });
        logic.UpdateTotalGodPowerValue(new() { nGodPowerValue = 70, nGodPowerLevel = 2 });
        logic.UpdateSubSystem(new());
        logic.UpdateStrengthenData(new() { Strengthenlist = { Raised(1), Raised(2) } });
        var own = logic.godPowerEquipData!;
        Assert.Equal((5, 9, 10), (own.nEnergy, own.nEnergyMax, own.nBuyEnergyPrice));
        Assert.Equal((70, 2, 0), (own.nGodPowerValue, own.nGodPowerLevel, own.nOpenSystem.Count));
        Assert.Equal((2, 0, 1), (logic.LevelAt(1, HelmPlace), logic.LevelAt(2, HelmPlace), own.Strengthenlist.Count));
    }

    private static StrengthenNode Raised(int level) => new() { nSystemId = 1, nPos = HelmPlace, nLevel = level };

    private void Put(int place, int type)
    {
        Player.Role.Items[place] = new Item { Type = type };
        Bags.Tell(Player, place);
        Player.Renew();
    }
}
