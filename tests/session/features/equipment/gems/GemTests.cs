using System.Numerics;
using Lantern.Engine;
using Lantern.Practice;

namespace Lantern.Tests;

/// <summary>Gems in the helmet, which takes emeralds and has three of its four holes open.</summary>
public sealed class GemTests : WithAHelmet
{
    private const int Ruby = 1401, Chipped = 1421, Clear = 1422, Flawless = 1423;

    private static List<EquipGemItemView> Cells => AllShown<EquipGemItemView>();

    private static int[] Told => My.Character.mEquipGemInfoDic[Helmet].mGemItemIdList;

    [Fact]
    public void A_gem_is_set_replaced_raised_and_taken_out()
    {
        Give((Chipped, 1), (Ruby, 1));
        OpenHelmet();
        Assert.Equal([false, false, false, true, false], Cells.Select(cell => cell.IsLocked));
        Assert.Contains("Opens on", Words);
        Press(Cells[1].quickDress_go);
        Assert.Equal([0, Chipped], Told);
        Assert.Equal(1, Granted<Gems>(Trait.Armour));

        Sight.Is("""
            Training Blade | • | In your bag
            [Training Blade] | Lv 1 | This piece takes: Emerald
            [Crested Helm]
            [Crested Helm] | (row-on) | Crested Helm
            Lv 15
            Empty socket | Inlay | You carry no such gem.
            Get gems
            [Chipped Emerald] | Chipped Emerald
            Armour  +1
            Empty socket | Inlay
            (cell-locked) | Opens on Orange gear | Tap a gem to inlay it or take it out
            Merge all
            """, Seen<EquipGemPanelView>());
        Give((Clear, 2));
        Assert.Contains("Clear Emerald", Cells[^1].gemName_lbl.Text);
        Assert.DoesNotContain("You carry no such gem.", Words);
        Press(Cells[1].better_go);
        Assert.Equal([0, Clear], Told);
        Assert.False(Cells[1].better_go.ActiveSelf);

        Give((Clear, 1));
        var left = Player.Count(Money.Gold) - Price(Cells[1].fee_go);
        Press(Cells[1].better_go);
        Assert.Equal((0, 1), (Player.Count(Clear), Player.Count(Chipped)));
        Assert.Equal(left, Player.Count(Money.Gold));

        Press(Cells[^1].itemClick_go);
        Assert.Equal([Chipped, Flawless], Told);
        Press(Cells[0].itemClick_go);
        AssertCounted();
        LogInAgain();
        Assert.Equal([0, Flawless], Told);
        Assert.Equal((1, 4), (Player.Count(Chipped), Granted<Gems>(Trait.Armour)));
    }

    [Fact]
    public void A_replacement_names_the_hole_and_not_its_row()
    {
        Fittings.At(Player, Helmet).Gems[3] = Chipped;
        Lay(20, Clear);
        OpenHelmet();
        var holes = new StoneInlay.sStoneInlayEquipInfo { nPos = Helmet, nStoneType = { 1201 } };
        holes.stoneList.Add(new() { nStonePos = 3, nItemID = Chipped });
        Tell(17, 1, new StoneInlay.Msg_S2C_StoneInlay_Update_Main_Info { posList = { holes } });
        Tap(Cells[0].better_go);
        // On a slow line the second press of two comes before the answer. It would take the new one out again.
        // That for another hole may come between them, and tells of this one, too.
        Cells[0].InitData(holes, holes.stoneList[0], is_lock: false, lock_quality: 0);
        Cells[0].BetterClick();
        Hands.Wait(0.5f);
        Assert.Equal([0, 0, Clear], Told);
    }

    [Fact]
    public void The_tap_after_a_replacement_leaves_the_new_gem_in_its_hole()
    {
        Fittings.At(Player, Helmet).Gems[1] = Chipped;
        Give((Clear, 1));
        OpenHelmet();
        TapTwice(Hands.PlaceOn(Cells[0].better_go));
        Assert.Equal(Clear, Fittings.At(Player, Helmet).Gems[1]);

        // Above a price the button stands higher.
        Give((Clear, 2));
        TapTwice(Hands.PlaceOn(Cells[0].better_go) - new Vector2(0, 16 * Ui.PixelsPerUnit));
        Assert.Equal(Flawless, Fittings.At(Player, Helmet).Gems[1]);

        // On a slow line the answer for another hole comes first, and tells of this one, too.
        Fittings.At(Player, Helmet).Gems[2] = Chipped;
        Give((Clear, 1));
        OpenHelmet();
        var button = Hands.PlaceOn(Cells[1].better_go);
        ToServer.stone_inlay.GemsOfAllEquipment();
        Cells[1].BetterClick();
        Hands.Wait(0.5f);
        Hands.Tap(button);
        Hands.Wait(0.5f);
        Assert.Equal(Clear, Fittings.At(Player, Helmet).Gems.GetValueOrDefault(2));

        // Nor does the tap after Inlay take it out, or raise it.
        Give((Flawless, 3));
        TapTwice(Hands.PlaceOn(Cells[2].quickDress_go));
        Assert.Equal(Flawless, Fittings.At(Player, Helmet).Gems.GetValueOrDefault(3));

        // Whoever takes one out can set another at once.
        Tap(Cells[2].itemClick_go);
        Hands.Wait(0.3f);
        Tap(Cells[2].quickDress_go);
    }

    [Fact]
    public void With_a_full_bag_a_gem_stays_where_it_is_but_can_be_exchanged()
    {
        Fittings.At(Player, Helmet).Gems[1] = Chipped;
        Give((Clear, 1));
        var room = Bags.Bag(Player);
        for (var place = 0; room.Has(place); place++)
        {
            if (!Player.Role.Items.ContainsKey(place)) Player.Role.Items[place] = new Item { Type = 20211 };
        }
        OpenHelmet();
        Press(Cells[0].itemClick_go);
        Assert.Equal((Chipped, 0), (Fittings.At(Player, Helmet).Gems[1], Player.Count(Chipped)));
        Press(Cells[0].better_go);
        Assert.Equal((Clear, 1, 0), (Fittings.At(Player, Helmet).Gems[1], Player.Count(Chipped), Player.Count(Clear)));

        // The tap after that leaves the new gem where it is, although it would find room beside its like.
        Lay(1, Flawless, count: 2);
        Hands.Wait(0.5f);
        TapTwice(Hands.PlaceOn(Cells[0].better_go));
        Assert.Equal(Flawless, Fittings.At(Player, Helmet).Gems.GetValueOrDefault(1));
    }

    [Fact]
    public void Merging_all_gives_what_it_showed_and_only_when_confirmed()
    {
        OpenHelmet();
        Press("Merge all");
        Assert.Contains(Global.GetTip("P&G_O_K_C_P&6"), Words);
        Give((Chipped, 13), (Ruby, 3));
        Press("Merge all");
        Sight.Is("""
            Merge all
            Merge the gems in your bag? You get:
            [Clear Emerald 1] | [Flawless Emerald 1]
            It takes | (money-gold) | 1050
            (button-grey) | Not now | Merge
            """, Seen<GemOneKeyComposePanelView>());
        Press("Not now");
        Assert.Equal(13, Player.Count(Chipped));
        Press("Merge all");
        var left = Player.Count(Money.Gold) - Price(Seen<GemOneKeyComposePanelView>().price_go);
        Press("sure_go");
        Assert.Equal(left, Player.Count(Money.Gold));
        Assert.Equal([1, 1, 1, 3], new[] { Chipped, Clear, Flawless, Ruby }.Select(Player.Count));
    }

    [Fact]
    public void What_does_not_fit_is_refused_and_a_bound_gem_stays_bound()
    {
        Lay(0, Chipped);
        Lay(1, Ruby);
        Player.Role.Items[0].Bound = true;
        AssertRefused("GEM_HOLE_LOCKED", () => Set(Helmet, hole: 4, from: 0));
        AssertRefused("GEM_DOES_NOT_FIT", () => Set(Helmet, hole: 1, from: 1));
        AssertRefused("E_dress_equip", () => Set(UtilEquipPos.LegProtection, hole: 1, from: 0));
        AssertRefused("GEM_HOLE_IS_EMPTY", () => ToServer.stone_inlay.RaiseGem(new() { nPos = Helmet, nStonePos = 1 }));
        Set(Helmet, hole: 1, from: 0);
        ToServer.stone_inlay.TakeGemOut(new() { nPos = Helmet, nStonePos = 1 });
        Hands.Wait(0.5f);
        Assert.Empty(Told);
        Assert.True(Player.Role.Items.Values.Single(item => item.Type == Chipped).Bound);

        // So does one that bound gems have raised.
        Fittings.At(Player, Helmet).Gems[2] = Chipped;
        Player.Reward(new Pile(Chipped, 2) { Bound = true });
        ToServer.stone_inlay.RaiseGem(new() { nPos = Helmet, nStonePos = 2 });
        ToServer.stone_inlay.TakeGemOut(new() { nPos = Helmet, nStonePos = 2 });
        Hands.Wait(0.5f);
        Assert.True(Player.Role.Items.Values.Single(item => item.Type == Clear).Bound);

        // A free one stays free where a bound one was.
        Lay(30, Flawless);
        Set(Helmet, hole: 2, from: 30);
        ToServer.stone_inlay.TakeGemOut(new() { nPos = Helmet, nStonePos = 2 });
        Hands.Wait(0.5f);
        Assert.False(Player.Role.Items.Values.Single(item => item.Type == Flawless).Bound);

        static void Set(int place, int hole, int from) =>
            ToServer.stone_inlay.InsertGem(new() { nPos = place, nStonePos = hole, nBagStonePos = from });
    }

    private void TapTwice(Vector2 button)
    {
        for (var tap = 0; tap < 2; tap++)
        {
            Hands.Tap(button);
            Hands.Wait(0.5f);
        }
    }

    private void OpenHelmet()
    {
        Open(EquipFunction.Gem, Helmet);
        Press(Seen<EquipListView>().At(Helmet)!.itemClick_go);
    }
}
