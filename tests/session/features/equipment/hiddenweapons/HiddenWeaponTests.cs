using DataLibrary;
using HiddenWeapon;
using Lantern.Engine;
using Lantern.Practice;

namespace Lantern.Tests;

public sealed class HiddenWeaponTests : AtTheBag
{
    private const int Pattern = 6204, Iron = 6205, Brine = 6206, Crystal = 6601;
    private const int Needles = 1, Coin = 3;

    private static HiddenWeaponPanelView Window => Ui.Root.GetBelow<HiddenWeaponPanelView>(inactive: false)!;

    private static HiddenWeaponSystemViewData Data => ModelManager.Instance.Get<HiddenWeaponSystemViewData>();

    private SortedDictionary<int, HiddenWeapons.HiddenArm> Owned => Player.Keep<HiddenWeapons.HiddenArsenal>().Owned;

    private HiddenWeapons.HiddenArm Own => Owned[Needles];

    private HiddenWeaponInfo Told => Data.openInfo!.list.Single(weapon => weapon.nId == Needles);

    [Fact]
    public void AWeaponIsCraftedStrengthenedRecastAndQuenchedIntoASet()
    {
        Begin();
        Assert.Equal(["222601"], Window.itemParent_tf.Node.Children.Where(tab => tab.ActiveSelf).Select(tab => tab.Name));
        Press("Willow Dart");
        Press(Window.dazao_go);
        Press(Ui.Root.GetBelow<unactiveHiddenWeaponPanelView>()!.active_go);
        Assert.Contains("Your hidden weapons need a power of 12 together.", Words);
        Press("close_go");
        Assert.True(RedPointTipsData.HasRedPoint(222601));
        var life = Player.Traits[Trait.Life];
        Press("Frost Needles");
        Player.Pay(new Pile(Pattern, 1));
        Hands.Wait(0.3f);
        Press(Window.dazao_go);
        // He gets what is missing while the popup is open.
        Player.Reward(new Pile(Pattern, 1));
        Hands.Wait(0.3f);
        Press(Ui.Root.GetBelow<unactiveHiddenWeaponPanelView>()!.active_go);
        Assert.Null(Ui.Root.GetBelow<unactiveHiddenWeaponPanelView>());
        Assert.Equal((1, 0, life + 20), (Owned.Count, Player.Count(Pattern), Player.Traits[Trait.Life]));

        Assert.True(Hands.WaitFor(() => !RedPointTipsData.HasRedPoint(222601)));
        Press("Details");
        Assert.True(Ui.Root.GetBelow<hiddenWeaponAttriPanelView>()!.strengthRp_go.Active);
        Press(Ui.Root.GetBelow<hiddenWeaponAttriPanelView>()!.strength_go);
        for (var i = 0; i < 3; i++) Press(Window.strength_go);
        Assert.Equal((3, "+3", 7), (Own.Level, Window.strengthenNum_lbl.Text, Player.Count(Iron)));
        Player.Reward(new Pile(Iron, 400));
        var seen = new HashSet<int>();
        for (var i = 0; i < 100 && seen.Count < 3; i++)
        {
            Own.Level = 4;
            Data.Send_OpenInfo();
            Hands.Wait(0.3f);
            var iron = Player.Count(Iron);
            Press(Window.strength_go);
            Assert.Equal(iron - 2, Player.Count(Iron));
            if (Own.Level == 4) Assert.Contains("The strengthening failed.", Words);
            if (Own.Level == 3) Assert.Contains("The strengthening failed and cost a level.", Words);
            seen.Add(Own.Level);
            Assert.Equal(Own.Level, Told.nLevel);
        }
        Assert.Equal(3, seen.Count);

        Press("Recast");
        Assert.Contains("Frost Needles", Window.nowName_lbl.Text);
        var crystals = Player.Count(Crystal);
        // The second tap of two pays for no other roll.
        var recast = Hands.PlaceOn(Window.recast_go);
        Hands.Tap(recast);
        Hands.Tap(recast);
        Hands.Wait(0.8f);
        var rolled = Own.Recast!;
        Assert.Equal(crystals - 1, Player.Count(Crystal));
        LogInAgain();
        SystemOpenUtil.OpenPanel(222603);
        Hands.Wait(2);
        Assert.True(Window.highest_go.Active);
        // Lucky powers would make up for the lower tier.
        (rolled.Quality, rolled.Powers, Own.Quality) = (2, [], 4);
        Player.Renew();
        life = Player.Traits[Trait.Life];
        SystemOpenUtil.OpenPanel(222603);
        Data.Send_OpenInfo();
        Data.Send_Recast(1, Needles);
        Hands.Wait(1);
        Press("Take it");
        Assert.Equal(4, Own.Quality);
        Press("OK");
        Assert.Equal((2, 2, false), (Own.Quality, Told.nQuality, Window.highest_go.Active));
        Assert.Null(Own.Recast);
        Assert.True(Player.Traits[Trait.Life] < life);

        Press("Quench");
        Player.Reward(new Pile(Brine, 300));
        // On a slow line the second tap of two comes before the answer.
        for (var tap = 0; tap < 2; tap++) TouchEvents.Of(Window.refine_go).Clicked!(Window.refine_go);
        Hands.Wait(0.5f);
        Assert.Equal(309, Player.Count(Brine));
        Press("Overview");
        Press("close");
        Assert.Contains("Please wait until the forces are rolled.", Words);
        Assert.True(Window.hiddenWeaponRefinePanel_go.Active);
        Hands.Wait(2);
        Press(Window.oneKeyRefine_go);
        Assert.True(Hands.WaitFor(() => Own.Force > 0, 90));
        Hands.Wait(1);
        Assert.True(Window.oneKeyRefine_go.Active);
        Assert.True(Hands.WaitFor(() => !RedPointTipsData.HasRedPoint(222604))); // it has its set
        var force = Own.Force;
        Assert.Equal((force, 1), (Told.nSuitType, Data.typeDic[force]));
        Assert.True(Window.tagItem_tf.Active);
        Assert.All(Window.tagItem_tf.Children, slot => Assert.Equal(Data.GetSuitTypeBig(force), slot.Get<Sprite>()!.SpriteName));
        RollAnother(force);
        Press("Keep the old");
        Assert.Equal(force, Own.Force);
        RollAnother(force);
        // On a slow line one more was on its way.
        var offered = Own.Offered;
        Data.Send_Refine(1, Needles, 0);
        Press("Change it");
        Assert.Equal(offered, Own.Force);
        Hands.Wait(2);

        Player.Pay(new Pile(Brine, Player.Count(Brine) - 1));
        Press(Window.oneKeyRefine_go);
        Hands.Wait(1);
        Assert.Equal((0, true), (Player.Count(Brine), Window.oneKeyRefine_go.Active));
    }

    [Fact]
    public void EachPageShowsTheWeaponAsItStands()
    {
        Owned[Needles] = new() { Quality = 3, Level = 2, Force = 2, Quenched = 1, Experience = 7 };
        Owned[Needles].Powers.Add(new() { Slot = 1, Attribute = (int)Trait.Life, Value = 12 });
        Owned[Needles].Recast = new() { Quality = 2, Powers = { new() { Slot = 1, Attribute = (int)Trait.Life, Value = 9 } } };
        Owned[Coin] = new() { Force = 2 };
        Begin();
        foreach (var (thing, count) in new[] { (Pattern, 1), (Iron, 2), (Brine, 25), (Crystal, 0) }) Have(thing, count);
        Sight.Is("""
            Hidden Weapons
            (tab-side-on) | Overview | Frost Needles
            • | Total
            Strengthen | <39205> | <39202>
            Recast | •
            <39204> | <39203>
            Quench | <39201>
            Power | 16 | Details | Together | 31
            (element-wind) | (element-wind)
            (31680) | (31681)(grey) | (lock) | (31682) | (31683)(grey) | (lock) | (31684)(grey) | (lock)
            (cell-on) | +2
            Tier 1 Frost Needles | Willow Dart | Tier 1 Ember Coin | Thunder Shuttle | Iron Lotus
            """, Window);
        Press("Details");
        Sight.Is("""
            Tier 1 Frost Needles +2
            (31680)
            Power 16
            What it gives | (element-wind) | Wind set 2/5 | Lv 1
            Life: 43 Base attack: 1 Ward: 1 | With 2:  | Life 40
            Hidden powers | With 3:  | Dodge 4
            With 5:  | Base attack 3
            Life +12
            Strengthen | Recast | Quench
            """, Ui.Root.GetBelow<hiddenWeaponAttriPanelView>(inactive: false)!);
        Press("close_go");
        Press("Strengthen");
        Sight.Is("""
            What it gives
            Frost Needles +2
            Tier 1 | Life  43 | +3
            Base attack  1
            Ward  1
            Hidden powers
            Life +12
            <39201>
            [Night Iron 2/1] | Success 100%
            +2 | +3 | (tick-off) | Buy if missing
            Power 16 | Strengthen
            """, Window.hiddenWeaponStrengthPanel_go);
        Sight.Is("""
            (element-wind)
            (31680)
            (cell-on)
            +2
            Tier 1 Frost Needles
            Quenched +1
            (element-wind)
            (31682)
            +0
            Tier 1 Ember Coin
            """, Window.item_tf);
        Press("Recast");
        Sight.Is("""
            Tier 1 Frost Needles | Tier 1 Frost Needles
            (31680) | (31680)
            Power 16 | Power 14
            Now | Recast
            Life  36 | Life  28 | 8
            Base attack  1 | Base attack  1
            Ward  1 | Ward  1
            Life +12 | Life +9
            [Washing Crystal 0/1!] | Take it | Recast
            """, Window.hiddenWeaponRecastPanel_go);
        var arrows = Window.hiddenWeaponRecastPanel_go.GetAllBelow<hiddenWeaponAttriItemView>(inactive: false)
            .Select(row => row.arrow_spr).Append(Window.recastArrow_spr).Where(arrow => arrow.Node.Active);
        Assert.Equal([hiddenWeaponAttriItemView.Worse, hiddenWeaponAttriItemView.Worse], arrows.Select(arrow => arrow.SpriteName));
        Press("Quench");
        Sight.Is("""
            Quenching  Lv 1
            Wind set
            Life   8 | +8
            (element-wind-large)
            Sets
            Wind set 2/5
            With 2: Life | 40
            With 3: Dodge | 4
            With 5: Base attack | 3
            (element-wind-large) | (element-wind-large) | (element-wind-large)
            Lv 1
            47% | 7/15
            [Quenching Brine 25/1] | (tick-off) | Buy if missing
            Automatic | Quench
            """, Window.hiddenWeaponRefinePanel_go);
        // The details of another weapon lead to its own page.
        Press("Overview");
        Press("Tier 1 Ember Coin");
        Press("Details");
        Press(Ui.Root.GetBelow<hiddenWeaponAttriPanelView>(inactive: false)!.strength_go);
        Assert.Contains("\nEmber Coin", Sight.Of(Window.hiddenWeaponStrengthPanel_go));
        Press("Tier 1 Frost Needles");
        // Nothing is above its highest level.
        Own.Level = 5;
        Data.Send_OpenInfo();
        Press("Strengthen");
        Assert.EndsWith("\n(stamp-max)\n+5\nPower 18", Sight.Of(Window.hiddenWeaponStrengthPanel_go));
    }

    [Fact]
    public void TheFirstWeaponOpensTheOtherPagesWhichFollowTheChoice()
    {
        Begin();
        foreach (var (thing, count) in new[] { (Pattern, 3), (Iron, 2), (Brine, 1), (Crystal, 1) }) Have(thing, count);
        Press("Ember Coin");
        Sight.Is("""
            Hidden Weapons
            (tab-side-on) | Overview | • | Ember Coin
            Total
            <39202> | <39204>
            <39201> | <39205>
            <39203>
            Power | 7 | Craft | Together | 0
            •
            (31680)(grey) | (lock) | (31681)(grey) | (lock) | (31682)(grey) | (lock) | (31683)(grey) | (lock) | (31684)(grey) | (lock)
            (cell-on)
            Frost Needles | Willow Dart | Ember Coin | Thunder Shuttle | Iron Lotus
            """, Window);
        Press(Window.dazao_go);
        Sight.Is("""
            Ember Coin
            It takes
            (31682) | [Sleeve Pattern 3/3]
            All hidden weapons need a power of 40 together
            (grey) | Craft
            """, Seen<unactiveHiddenWeaponPanelView>());
        Press("close_go");
        Press("Frost Needles");
        Press(Window.dazao_go);
        Assert.EndsWith("\nCraft", Sight.Of(Seen<unactiveHiddenWeaponPanelView>()));
        Press(Seen<unactiveHiddenWeaponPanelView>().active_go);
        Own.Powers.Clear(); // whatever was rolled
        Data.Send_OpenInfo();
        Hands.Wait(1);
        Press("Total");
        Sight.Is("""
            All weapons give
            Life | 20
            Ward | 1
            Base attack | 1
            """, Window.attrPanel_go);
        Press("closeAttrPanel_go");
        Press("Recast");
        Sight.Is("""
            Hidden Weapons
            •
            Overview
            (31680) | Tier 1 Frost Needles
            • | (31680)
            Strengthen | (cell-on) | Power 8
            +0
            • | Tier 1 Frost Needles
            (tab-side-on) | Recast | Now
            Life  20
            Quench | • | ?
            Base attack  1
            Ward  1
            Recast it to see what else it could be.
            •
            [Washing Crystal 1/1] | Recast
            """, Window);
        Press("Quench");
        Sight.Is("""
            Quenching
            No set yet
            Life   0 | +8
            ?
            Sets
            Frost set 0/5
            With 2: Life | 40
            With 3: Ward | 4
            With 5: Base attack | 3
            (element-ice-large) | (element-wind-large) | (element-fire-large)
            Wind set 0/5
            With 2: Life | 40
            Lv 0 | With 3: Dodge | 4
            0% | 0/10 | With 5: Base attack | 3
            Flame set 0/5
            [Quenching Brine 1/1] | (tick-off) | Buy if missing | •
            Automatic | Quench
            """, Window.hiddenWeaponRefinePanel_go);

        Owned[Coin] = new() { Quality = 5, Grade = 3, Level = 5, Force = 1, Quenched = 5 };
        Data.Send_OpenInfo();
        Hands.Wait(1);
        Press("Ember Coin");
        Sight.Is("""
            Hidden Weapons
            • | • | Quenching  Lv 5
            Overview
            Frost set
            (31680) | Life   40
            Strengthen | •
            +0 | Accuracy   3
            • | Tier 1 Frost Needles
            Recast
            (element-ice-large)
            • | (element-ice) | Sets
            (tab-side-on) | Quench
            (31682) | Frost set 1/5
            (cell-on) | With 2: Life | 40
            +5 | With 3: Ward | 4
            Tier 3 Ember Coin | With 5: Base attack | 3
            Quenched +5 | (element-ice-large) | (element-ice-large) | (element-ice-large)
            Lv 5
            100% | 30/30
            [Quenching Brine 1/1] | (tick-off) | Buy if missing
            Automatic | Quench
            """, Window);
        // The frames tell the quality, here and on the overview.
        var frames = new[] { 1, 5 }.Select(EquipUtil.GetQualityBgSprName).ToList();
        Assert.Equal(frames, Window.item_tf.Node.GetAllBelow<hiddenWeaponRefineItemView>(inactive: false).Select(cell => cell.quaBg_spr.SpriteName));
        var owned = Window.mainItem_grid.Node.GetAllBelow<hiddenWeaponItemView>().FindAll(cell => cell.GetInfo() is not null);
        Assert.Equal(frames, owned.Select(cell => cell.quaBg_spr.SpriteName));
    }

    [Fact]
    public void AQuenchingThatJustReachesTheNextTierRaisesTheWeapon()
    {
        Owned[Needles] = new();
        Begin();
        Press("Quench");
        Player.Reward(new Pile(Brine, 10));
        var common = JsonDB.Get_hiddenWeapon_publicDB(1)!;
        common._element_add_exp = "1;10|2;10|3;10"; // whatever is rolled
        Own.Experience = common._suit_level_exp[0]._value - 10;
        Data.Send_Refine(1, Needles, 0);
        Hands.Wait(1);
        Assert.Equal((1, 0), (Own.Quenched, Own.Experience));
        Assert.Contains("Quenched +1", Sight.Of(Window.item_tf));
    }

    [Fact]
    public void WhoeverBuysWhatIsMissingOnOnePageDoesNotOnTheNext()
    {
        Owned[Needles] = new();
        Player.Reward(new Pile(Money.Jade, 500));
        Begin();
        Player.Pay(new Pile(Iron, Player.Count(Iron)), new Pile(Brine, Player.Count(Brine)));
        Press("Strengthen");
        Press(Window.strengGou_go);
        var before = Jade();
        Press(Window.strength_go);
        var left = Jade();
        Assert.True(left < before);
        Press("Quench");
        Press(Window.refine_go);
        Assert.Equal((left, 0), (Jade(), Own.Experience));

        int Jade() => Player.Count(Money.Jade) + Player.Count(Money.BoundJade);
    }

    [Fact]
    public void WeaponsOfOneForceMakeASet()
    {
        Begin();
        (Owned[Needles], Owned[Coin]) = (new() { Force = 2 }, new() { Force = 3 });
        Player.Renew();
        var life = Player.Traits[Trait.Life];
        Owned[Coin].Force = 2;
        Player.Renew();
        Assert.Equal(life + 40, Player.Traits[Trait.Life]);
        Owned[Coin].Quenched = 1;
        Player.Renew();
        Assert.Equal(life + 48, Player.Traits[Trait.Life]);
        Owned[Coin].Level = 1;
        Player.Renew();
        life = Player.Traits[Trait.Life];
        Owned[Coin].Powers.Add(new() { Slot = 1, Attribute = (int)Trait.Life, Value = 7 });
        Player.Renew();
        Assert.Equal(life + 7, Player.Traits[Trait.Life]);
    }

    [Fact]
    public void TheChosenWeaponStaysOnThePageWhateverAnswersCome()
    {
        Begin();
        Owned[Coin] = new();
        Data.Send_OpenInfo();
        Hands.Wait(0.5f);
        Press("Ember Coin");
        Press("Details"); // he need not craft it
        Press(Ui.Root.GetBelow<hiddenWeaponAttriPanelView>(inactive: false)!.recast_go);
        Assert.True(Window.hiddenWeaponRecastPanel_go.Active);
        Press("Strengthen");
        Data.Send_Active(Needles); // comes before it in the list
        Hands.Wait(1);
        Assert.Contains("Ember Coin", Window.strengthName_lbl.Text);
        Press(Window.strength_go);
        Assert.Equal((1, 0), (Owned[Coin].Level, Own.Level));

        Tell(2052, 4, new S_C_HiddenWeapon_Strengthen { nType = 2, newInfo = new() { nId = Coin, nQuality = 1, nQualityLv = 1, nLevel = 1 } });
        Press("Quench");
        Press(Window.refine_go);
        Assert.StartsWith($"{Owned[Coin].Experience}/", Window.barValue_lbl.Text);
    }

    [Fact]
    public void WhatMayNotBeTakesNothing()
    {
        Begin();
        Data.Send_Active(Needles);
        Hands.Wait(0.5f);
        Player.Reward(new Pile(Pattern, 9));
        Own.Level = 5;
        var before = Held();
        Data.Send_Active(Needles); // his already
        Data.Send_Active(Coin); // too weak
        Data.Send_Active(77);
        Data.Send_Strengthen(Needles, 0); // at its top
        Data.Send_Strengthen(Coin, 1);
        Data.Send_Recast(3, Needles); // nothing was rolled
        Data.Send_Recast(2, Coin);
        Data.Send_Recast(9, Needles);
        Data.Send_Refine(2, Needles, 0); // no set on offer
        Data.Send_Refine(1, Coin, 0);
        Data.Send_Refine(7, Needles, 0);
        Hands.Wait(1);
        Assert.Equal(before, Held());
        Assert.Equal((1, 5, 0, 1), (Owned.Count, Own.Level, Own.Force, Own.Quality));

        (int, int, int, int) Held() => (Player.Count(Pattern), Player.Count(Iron), Player.Count(Brine), Player.Count(Crystal));
    }

    [Fact]
    public void AnswersThatLackSomethingLoseNothing()
    {
        Begin();
        Tell(2052, 1, new S_C_HiddenWeaponPanel
        {
            list =
            {
                new HiddenWeaponInfo { nId = Needles, nQuality = 1, nSuitType = 1, nSuitLv = 2, nSuitExp = 7 },
                new HiddenWeaponInfo { nId = 88, nQuality = 9 },
            },
        });
        Tell(2052, 5, new S_C_HiddenWeapon_QuenChing { nType = 1, nId = Needles });
        Tell(2052, 2, new S_C_HiddenWeapon_Active());
        Tell(2052, 3, new S_C_HiddenWeapon_Recast { nType = 3 });
        Tell(2052, 4, new S_C_HiddenWeapon_Strengthen { nType = 3 });
        Assert.Equal((2, 7, 2), (Told.nSuitLv, Told.nSuitExp, Data.openInfo!.list.Count));
        foreach (var page in new[] { "Strengthen", "Recast", "Quench" }) Press(page);
        Assert.Empty(Thrown);
    }

    /// <summary>Automatic quenching, until it stops at another set.</summary>
    private void RollAnother(int force)
    {
        do
        {
            Press(Window.oneKeyRefine_go);
            Assert.True(Hands.WaitFor(() => Window.oneKeyRefine_go.Active, 90));
        }
        while (Own.Offered == force);
        Hands.Wait(1);
    }

    private void Begin()
    {
        Command("/level 42");
        SystemOpenUtil.OpenPanel(2226);
        Hands.Wait(1.5f);
    }

    private void Press(Node what)
    {
        Tap(what);
        Hands.Wait(0.8f);
    }
}
