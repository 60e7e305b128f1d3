using Lantern.Practice;

namespace Lantern.Tests;

/// <summary>Through the panel as a player does it; only what no panel would send is said to the server directly.</summary>
public sealed class StrengtheningTests : AtTheForge
{
    private const int Stone = 1217, KeenStone = 3001, Perfect = 3004;

    public StrengtheningTests()
    {
        Wear(20311);
        Give(Silver, 100_000);
    }

    private (int Level, int Progress) Reached => (Fittings.At(Player, Weapon).Level, Fittings.At(Player, Weapon).Progress);

    [Fact]
    public void The_automatic_mode_works_to_the_next_star_and_he_gains_what_was_shown()
    {
        Wear(40304);
        Give(Stone, 100);
        Open(EquipFunction.Harden);
        Sight.Is("""
            Fine Rune Sword | • | With the next star
            [Fine Rune Sword] | (row-on) | Lv 50 | Fine Rune Sword
            Attack  120-168 | +6
            Tiara | • | Critical chance  1.80% | +0.07%
            [Tiara] | Lv 20
            Strengthening Stone
            [Fine Rune Sword]
            [Strengthening Stone 100] | (cell-on) | [Keen Stone 0] | [Master's Stone 0] | [Sky Stone 0]
            You have 100 | Merge stones
            Stones for one blow
            +0 | ☆☆☆ | (tab-sub-on) | 1 | 2 | 3 | 4 | 5
            Two good blows make a star | (money-silver) | 50 | Chance 40%
            Automatic | Strengthen
            """, Seen<EquipHardenPanelView>());
        var before = Sight.Of(Seen<EquipHardenPanelView>());
        Press("numSelect_tf/3");
        // Another piece begins with one stone.
        foreach (var row in new[] { 1, 0 }) Tap(Seen<EquipListView>().Cells[row].itemClick_go);
        Assert.Equal(before, Sight.Of(Seen<EquipHardenPanelView>()));
        Press("numSelect_tf/3");
        var after = before.Replace("(tab-sub-on) | 1 | 2 | 3", "1 | 2 | (tab-sub-on) | 3").Replace("Chance 40%", "Chance 100%");
        Assert.Equal(after, Sight.Of(Seen<EquipHardenPanelView>()));
        var (attack, price) = (Player.Traits[Trait.AttackHigh], Price(Seen<EquipHardenPanelView>().needMoney_go));

        Press("Automatic", 0.1f);
        Press("numSelect_tf/1", 0.1f);
        Assert.Contains(Global.GetTip("AUTO_TIP"), Words);
        Tap(Seen<EquipListView>().Cells[1].itemClick_go);
        Hands.Wait(3);

        Assert.Equal(((1, 0), 94, 100_000 - 2 * price), (Reached, Player.Count(Stone), Player.Count(Silver)));
        Assert.Equal(attack + 6, Player.Traits[Trait.AttackHigh]);
        Assert.Contains(Seen<EquipListView>().Cells[0].pubItemView!.starList, star => star.Node.Active);
        Assert.Contains("Automatic", Words);
        Give(Stone, 1);
        Assert.Contains(Global.GetTip("P&E_H_P&6", 95), Words);

        // Finer stones stay chosen from blow to blow.
        Give(KeenStone, 20);
        Tap(Seen<EquipHardenPanelView>().Node.GetAllBelow<EquipHardenMatItemView>(inactive: false)[1].touch_go);
        Press("hardenNow_go");
        Press("hardenNow_go");
        Assert.Equal((95, true), (Player.Count(Stone), Player.Count(KeenStone) < 20));
    }

    [Fact]
    public void A_failure_costs_stones_and_silver_and_the_routine_ends_when_either_does()
    {
        Begin(level: 6);
        Give(Stone, 1);
        Open(EquipFunction.Harden);
        // One blow in seven succeeds: try until one does not.
        for (var tries = 0; tries < 20; tries++)
        {
            Press("hardenNow_go");
            if (Reached == (6, 0)) break;
            Begin(level: 6);
            Give(Stone, 1);
        }
        Assert.Contains(Global.GetTip("P&E_H_P&9"), Words);
        Assert.Equal(0, Player.Count(Stone));
        var silver = Player.Count(Silver);
        Assert.InRange(silver, 0, 100_000 - 350);

        Press("Automatic", 2);
        Assert.Equal((silver, "Automatic"), (Player.Count(Silver), Seen<EquipHardenPanelView>().autoHarden_lbl.Text));

        Press("Cancel"); // the offer to buy stones
        Give(Stone, 5);
        Player.Pay(new Pile(Silver, silver));
        Press("Automatic", 2);
        Assert.Equal((5, "Automatic"), (Player.Count(Stone), Seen<EquipHardenPanelView>().autoHarden_lbl.Text));
    }

    [Fact]
    public void A_failure_that_costs_progress_is_shown()
    {
        Begin(level: 7);
        Open(EquipFunction.Harden);
        Player.Tell(new EquipSystem.S_C_HardenResult { hardenData = new() { nPos = Weapon, nLevel = 6, nProgress = 1 } });
        Hands.Wait(0.2f);
        Assert.Equal("+6", Seen<EquipHardenPanelView>().level_lbl.Text);
    }

    [Fact]
    public void A_perfect_stone_is_used_by_hand_and_then_gives_way_to_a_plain_one()
    {
        Begin(level: 14);
        Give(Perfect, 1);
        Open(EquipFunction.Harden);
        Assert.DoesNotContain("Automatic", Hands.Words(Seen<EquipHardenPanelView>().Node));
        Press("hardenNow_go");
        Assert.Equal(((14, 1), 0), (Reached, Player.Count(Perfect)));
        // Tasks that ask for victories mean fights.
        Assert.Equal(0, Deeds.Total(Player, new Goal(Deed.Won)));
        Assert.Contains("Automatic", Hands.Words(Seen<EquipHardenPanelView>().Node));
    }

    [Fact]
    public void The_last_star_ends_the_work()
    {
        Begin(level: 14);
        Give(Perfect, 3);
        Open(EquipFunction.Harden);
        Press("hardenNow_go");
        Press("hardenNow_go");
        Assert.Equal(((15, 0), 1), (Reached, Player.Count(Perfect)));
        Assert.Contains(Global.GetTip("P&E_H_P&8"), Words);
        Assert.False(Seen<EquipHardenPanelView>().hardenNow_go.Active);
    }

    [Fact]
    public void The_arrows_bring_a_sixth_stone_into_reach()
    {
        const int Other = 3005;
        var common = EquipRules.Row!;
        common._PlyHardenPerfectItem = [.. common._PlyHardenPerfectItem, new(Other, 15, 0)];
        Give(Perfect, 1);
        Give(Other, 1);
        Open(EquipFunction.Harden);
        var cells = Seen<EquipHardenPanelView>().Node.GetAllBelow<EquipHardenMatItemView>(inactive: false);
        Assert.Equal((true, false), (CanTap(cells[0].touch_go), CanTap(cells[5].touch_go)));
        Press("rightMatSel_go", 1);
        Assert.Equal((false, true), (CanTap(cells[0].touch_go), CanTap(cells[5].touch_go)));
        Press("leftMatSel_go", 1);
        Assert.True(CanTap(cells[0].touch_go));
    }

    [Fact]
    public void The_stars_outlast_the_piece_and_the_session()
    {
        Fittings.At(Player, Weapon).Level = 7;
        Wear(20411);
        LogInAgain();
        Open(EquipFunction.Harden);
        var stars = Seen<EquipHardenPanelView>().starList.Where(star => star.Node.Active).Select(star => star.SpriteName);
        Assert.Equal(["img_yc_xingji3", "img_yc_xingji1", "img_xingji1_di", "img_xingji1_di"], stars);
    }

    [Theory]
    [InlineData(0, Weapon, Stone, 0)]
    [InlineData(0, Weapon, Stone, -1)]
    [InlineData(0, Weapon, Stone, 6)]
    [InlineData(0, Weapon, Perfect, 2)]
    [InlineData(7, Weapon, Stone, 1)]
    [InlineData(15, Weapon, Perfect, 1)]
    [InlineData(0, UtilEquipPos.Mask, Stone, 1)]
    [InlineData(0, 0, Stone, 1)]
    public void What_may_not_be_done_takes_nothing(int level, int place, int stone, int count)
    {
        Begin(level);
        Give(stone, 10);
        ToServer.EquipSystem.StrengthenEquipment(new() { nPos = place, nItemId = stone, nCount = count });
        Hands.Wait(0.5f);
        Assert.Equal(((level, 0), 10, 100_000), (Reached, Player.Count(stone), Player.Count(Silver)));
    }

    private void Begin(int level)
    {
        (Fittings.At(Player, Weapon).Level, Fittings.At(Player, Weapon).Progress) = (level, 0);
        World.Server.World.Get<Fittings>().Greet(Player);
    }
}
