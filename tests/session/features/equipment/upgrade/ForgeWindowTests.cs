using Lantern.Practice;

namespace Lantern.Tests;

public sealed class ForgeWindowTests : AtTheForge
{
    private const int AttributePage = 1299;

    [Fact]
    public void A_position_reaches_the_first_page_only_and_the_window_leaves_no_panel_behind()
    {
        foreach (var type in new[] { 40304, 50020, 60020, 70010, 80020, 90020, 110010 }) Wear(type);
        var last = EquipRules.HardenPositions.Last(Player.Role.Items.ContainsKey);
        Open(EquipFunction.Harden, last);
        Assert.Equal(last, Seen<EquipHardenPanelView>().selectEquipItem!.ItemIt!.mPosition);
        Assert.True(CanTap(Seen<EquipListView>().At(last)!.itemClick_go)); // the list was moved there

        Press("Level up");
        Assert.False(UIManager.GetInstance().IsPanelDisplay("equiphardenpanel"));
        Press("1047/btn_spr");
        Press("104800/btn_spr");
        Assert.Equal(Weapon, Seen<EquipLevelUpPanelView>().selectEquipItem!.ItemIt!.mPosition);

        Press("close_go", 1);
        Assert.False(UIManager.HasUIPanel);
    }

    [Fact]
    public void The_tip_of_a_piece_leads_to_the_page_that_its_button_names()
    {
        Open(AttributePage);
        Press("Pos-4/quaBg_spr");
        Press("Strengthen", 1);
        Assert.True(UIManager.GetInstance().IsPanelDisplay("equiphardenpanel"));
    }

    [Fact]
    public void Without_gear_a_page_says_so()
    {
        foreach (var place in Player.Role.Items.Keys.Where(place => place < 0).ToArray()) Bags.TakeFrom(Player, place, 1);
        Hands.Wait(0.3f);
        Open(Functions.Forge);
        Assert.Contains(Global.GetTip("E_dress_equip"), Words);
        Assert.False(Seen<EquipLevelUpPanelView>().contentPanel_go.Active);
    }

    [Fact]
    public void Every_page_follows_the_choice_in_the_list()
    {
        const int Reins = 220301, Tiara = 40304, BrokenSeal = 20412, FlawlessEmerald = 1423, TigerWeaponCard = 3111;
        foreach (var type in new[] { BrokenSeal, Tiara, Reins }) Wear(type);
        Fittings.At(Player, Weapon).Level = 15;
        var helmet = Fittings.At(Player, UtilEquipPos.Helmet);
        (helmet.Level, helmet.Progress, helmet.Gems[1]) = (7, 1, FlawlessEmerald);
        World.Server.World.Get<Fittings>().Greet(Player);
        Give(TigerWeaponCard, 1);
        Open(EquipFunction.Harden);
        Sight.Is("""
            [Fine Broken Seal] | (row-on) | Fine Broken Seal | What it gives
            Lv 1★5 | Fine Broken Seal
            Attack  142-199 +59
            Tiara | Critical chance  2.00% +0.60%
            [Tiara] | Lv 20
            [Silver-Studded Reins] | Silver-Studded Reins
            Lv 21 | [Fine Broken Seal]
            ☀
            (row-off)
            This piece is as strong as it can be.
            +15 | ☀☀☾
            """, Seen<EquipHardenPanelView>());
        Choose(1);
        Sight.Is("""
            [Fine Broken Seal] | Fine Broken Seal | With the next star
            Lv 1★5 | Tiara
            Life  185 +27 | +4
            Tiara | Armour  19 +2 | +1
            [Tiara] | (row-on) | Lv 20
            Silver-Studded Reins | Keen Stone
            [Silver-Studded Reins] | Lv 21 | [Tiara]
            [Keen Stone 0] | (cell-on) | [Master's Stone 0] | [Sky Stone 0]
            You have 0 | Merge stones
            Stones for one blow
            +7 | ☀★☆☆ | (tab-sub-on) | 1 | 2 | 3 | 4 | 5
            Two good blows make a star | (money-silver) | 400! | Chance 22.5%
            100% | Automatic | Strengthen
            """, Seen<EquipHardenPanelView>());
        Press("Gems");
        Choose(1);
        Sight.Is("""
            Fine Broken Seal | In your bag
            [Fine Broken Seal] | Lv 1★5 | This piece takes: Emerald
            [Tiara]
            [Tiara] | (row-on) | Tiara
            Lv 20
            [Flawless Emerald] | Flawless Emerald
            Armour  +4 | You carry no such gem.
            Get gems
            Empty socket | Inlay
            Empty socket | Inlay
            (cell-locked) | Opens on Orange gear | Tap a gem to inlay it or take it out
            Merge all
            """, Seen<EquipGemPanelView>());
        Press("Signature");
        Assert.StartsWith("•\n[Tiger Weapon Card]", Sight.Of(Seen<EquipSignaturePanelView>().soulItem_grid));
        Choose(1);
        Sight.Is("""
            Fine Broken Seal | •
            [Fine Broken Seal] | Not signed
            [Tiara] | (row-on) | Tiara
            Not signed
            Choose a soul card below
            [Tiger Helm Card] | [Crane Helm Card]
            (grey) | (grey)
            Tiger Helm Card | Crane Helm Card
            Tier 2 | Tier 1
            """, Seen<EquipSignaturePanelView>());
        Press("Level up");
        Sight.Is("""
            [Fine Broken Seal] | (row-on) | Fine Broken Seal | With the next step
            Lv 1★5 | Fine Broken Seal (Orange gear +1)
            Attack  142-199 | +4
            Tiara | Critical chance  2.00%
            [Tiara] | Lv 20
            [Fine Broken Seal]
            (lock)
            (row-off)
            This piece has caught up with you. Come back at level 1★10.
            Raise the level
            Lv 55 | Lv 60
            (grey) | All levels | (grey) | Level up
            """, Seen<EquipLevelUpPanelView>());

        void Choose(int row)
        {
            Tap(Seen<EquipListView>().Cells[row].itemClick_go);
            Hands.Wait(0.5f);
        }
    }
}
