using DataLibrary;
using Lantern.Engine;
using Lantern.Practice;

namespace Lantern.Tests;

public sealed class GodWeaponTests : AtTheBag
{
    private const int Page = 221701, Weapons = 2217, Steel = 4811, Sand = 4812, Crystal = 6601, Robe = 4761;

    private static ShenBingPanelView Panel => Ui.Root.GetBelow<ShenBingPanelView>(inactive: false)!;

    private GodWeapons.Armoury.Weapon First => Player.Keep<GodWeapons.Armoury>().Of(1);

    [Fact]
    public void AWeaponIsFedUntilItWakesAndItsSlotsOpenByLevel()
    {
        Open();
        Press("Heron's Beak");
        Assert.Equal("Heron's Beak", Panel.weaponName_lbl.Text);
        Press("Reedcutter");
        var (power, promised) = (Player.Power, Panel.shenBingLockPanel.battleNum_lbl.Text);
        Sight.Is("""
            Reedcutter | • | Once awake
            (30103)(grey) | (row-on) | Not unlocked yet | Reedcutter
            Base attack | 2
            Heron's Beak | •
            (30643)(grey) | Life | 30
            Not unlocked yet
            Each weapon that is awake also opens a place for its symbol.
            Dusk and Dawn | •
            (30139)(grey) | Not unlocked yet | Power | 10
            • | <39301>
            (30198)(grey) | Mountain's Tooth | It dreams of steel
            Not unlocked yet | 0% | 0 / 50
            Moon Ladle | •
            (30163)(grey) | [Sleeping Steel 5]
            Not unlocked yet
            First Light | • | (tick-off) | Buy if missing
            (30112)(grey) | Not unlocked yet
            •
            Feed
            """, Panel);
        Press("Feed");
        Assert.Contains("20% | 10 / 50", Sight.Of(Panel));
        for (var piece = 1; piece < 5; piece++) Press("Feed");
        Assert.Equal((1, 0), (First.Level, Player.Count(Steel)));
        Assert.Equal(promised, $"{Player.Power - power}");
        Assert.True(Hands.WaitFor(() => Words.Contains("It has been asleep in a river")));
        Assert.True(Hands.WaitFor(() => Sight.Of(Ui.Root.GetBelow<UnLockPanelView>(inactive: false)!).Contains($"Power | {promised}")));
        UIManager.GetInstance().Close("unlockpanel");
        Hands.Wait(1);
        Press("Refine");
        Assert.Contains("Strengthen the weapon first.", Words);

        First.Level = 9;
        JsonDB.Get_godWeapon_strengthenDB(10)!._prob = 10000;
        var life = Player.Traits[Trait.Life];
        Press("Strengthen");
        Assert.Equal((10, 1, 19), (First.Level, First.Picks.Single(), Player.Count(Sand)));
        Sight.Is("""
            Reedcutter | • | Level 10 to 11
            (30103) | Lv 10 | (row-on) | Reedcutter
            Base attack | 2 | 2
            Heron's Beak | Life | 42 | 43
            (30643)(grey) | Not unlocked yet
            From refining
            Life | 10
            (30139)(grey) | Dusk and Dawn | Armour | 0
            Not unlocked yet
            Accuracy | 0
            <39301> | Dodge | 0
            (30198)(grey) | Mountain's Tooth
            Not unlocked yet
            Power | 14
            (30163)(grey) | Moon Ladle
            Not unlocked yet | The next level | Chance 92%
            First Light | [Grinding Sand 19/1] | (tick-off) | Buy if missing
            (30112)(grey) | Not unlocked yet
            •
            Refine | Strengthen
            """, Panel);
        Assert.True(Player.Traits[Trait.Life] > life);
        Press("Heron's Beak");
        Sight.Is("""
            Reedcutter | • | Once awake
            (30103) | Lv 10 | Heron's Beak
            Base attack | 2
            (30643)(grey) | (row-on) | Heron's Beak | Life | 35
            Not unlocked yet
            Each weapon that is awake also opens a place for its symbol.
            (30139)(grey) | Dusk and Dawn
            Not unlocked yet | Power | 11
            <39302>
            (30198)(grey) | Mountain's Tooth | It dreams of steel
            Not unlocked yet | 0% | 0 / 100
            (30163)(grey) | Moon Ladle | [Sleeping Steel 0]
            Not unlocked yet
            First Light | (tick-off) | Buy if missing
            (30112)(grey) | Not unlocked yet
            Feed
            """, Panel);
        Press("Reedcutter");

        var crystals = Player.Count(Crystal);
        Press("Refine");
        Assert.Contains("At weapon level 30", Words);
        Sight.Is("""
            Refine
            Life +10 | Armour +1
            (31038) | 1 | Refine
            Accuracy +2 | Dodge +2
            Life +10 | Armour +1
            (lock) | At weapon level 30
            Accuracy +2 | Dodge +2
            Life +15 | Armour +2
            (lock) | At weapon level 50
            Accuracy +3 | Dodge +3
            Life +15 | Armour +2
            (lock) | At weapon level 70
            Accuracy +3 | Dodge +3
            Life +20 | Armour +2
            (lock) | At weapon level 90
            Accuracy +4 | Dodge +4
            (31038) | 11 | (tick-off) | Buy if missing
            """, Seen<ShenBingWashPanelView>());
        // On a slow line the second tap of two comes before the answer.
        var refine = Hands.Buttons().Single(button => button.Node.GetAbove<refineItemView>()).Node;
        for (var tap = 0; tap < 2; tap++) TouchEvents.Of(refine).Clicked!(refine);
        Hands.Wait(5);
        Assert.True(ModelManager.Instance.Get<ShenBingPanelViewDataLogic>().ShenBingRefreshIsOver);
        Assert.InRange(First.Picks.Single(), 1, 4);
        Assert.Equal(crystals - 1, Player.Count(Crystal));
        Assert.EndsWith("(31038) | 10 | (tick-off) | Buy if missing", Sight.Of(Seen<ShenBingWashPanelView>()));

        // Refining has a switch of its own for what is missing.
        Player.Pay(new Pile(Crystal, crystals - 1));
        Player.Reward(new Pile(Money.BoundJade, 500));
        Press("Buy if missing");
        var jade = Player.Count(Money.BoundJade);
        Hands.Tap(Hands.Buttons().Single(button => button.Node.GetAbove<refineItemView>()).Place);
        Hands.Wait(5);
        Assert.True(Player.Count(Money.BoundJade) < jade);

        Player.Reward(new Pile(Crystal, 10));
        var drawn = new HashSet<int>();
        for (var i = 0; i < 10; i++)
        {
            var before = First.Picks.Single();
            ToServer.GodWeapon.RefineDivineWeapon(new() { id = 1, refineIndex = 1 });
            Hands.Wait(0.1f);
            Assert.NotEqual(before, First.Picks.Single());
            drawn.Add(First.Picks.Single());
        }
        Assert.True(drawn.Count > 1);
        LogInAgain();
        Assert.Equal(10, First.Level);
    }

    [Fact]
    public void WhatWasRefinedIsListedAndOnlyTheLastSlotStaysLit()
    {
        (First.Level, First.Picks) = (30, [2, 3]);
        Open();
        Assert.Contains("| Armour | 1\n", Sight.Of(Panel));
        Assert.Contains("\nAccuracy | 2\n", Sight.Of(Panel));
        Press("Refine");
        for (var slot = 0; slot < 2; slot++)
        {
            Hands.Tap(Hands.Buttons().Where(button => button.Node.GetAbove<refineItemView>()).ElementAt(slot).Place);
            Hands.Wait(5);
        }
        Sight.Is("""
            Refine
            Life +10 | Armour +1
            (31038) | 1 | Refine
            Accuracy +2 | Dodge +2
            …(row-on)…
            """, Seen<ShenBingWashPanelView>());
    }

    [Fact]
    public void FoodNeedNotSayWhatItIsWorth()
    {
        foreach (var row in JsonDB.godWeapon_baseDBDict.Values) row._unlock_cost = $"{Robe}|{Steel}";
        Open();
        Assert.True(RedPointTipsData.HasRedPoint(Weapons));
        Assert.True(Panel.mDic_ItemCount[1].meet_go.ActiveSelf);
        Press("Feed");
        Assert.Equal((4, 1), (Player.Count(Steel), First.Experience));
    }

    [Fact]
    public void AFailedBlowTakesTheSandAndIsNotCelebrated()
    {
        First.Level = 5;
        Open();
        JsonDB.Get_godWeapon_strengthenDB(6)!._prob = 0;
        Press("Strengthen");
        Assert.Equal((5, 19), (First.Level, Player.Count(Sand)));
        Assert.Contains("did not take", Words);

        // Without sand it costs what sand is sold for, but only when he said so.
        Player.Pay(new Pile(Sand, 19));
        Player.Reward(new Pile(Money.BoundJade, 5));
        var jade = Player.Count(Money.BoundJade);
        Hands.Wait(0.5f);
        Assert.False(Ui.Root.GetBelow<ShenBingLevelPanelView>(inactive: false)!.redPoint_spr.Node.ActiveSelf);
        Press("Strengthen");
        Press("Cancel");
        Assert.Equal(jade, Player.Count(Money.BoundJade));
        Press("Buy if missing");
        Sight.Is("""
            (30103) | (row-on) | Reedcutter | Level 5 to 6
            Lv 5 | Reedcutter
            Base attack | 2 | 2
            Heron's Beak | • | Life | 36 | 37
            (30643)(grey) | Not unlocked yet
            From refining
            • | Life | 0
            (30139)(grey) | Dusk and Dawn | Armour | 0
            Not unlocked yet
            Accuracy | 0
            • | <39301> | Dodge | 0
            (30198)(grey) | Mountain's Tooth
            Not unlocked yet
            Power | 11
            Moon Ladle | •
            (30163)(grey) | Not unlocked yet | The next level | Chance 94%
            First Light | • | [Grinding Sand 0/1!] | (tick-on) | Buy if missing
            (30112)(grey) | Not unlocked yet
            Refine | Strengthen
            """, Panel);
        Press("Strengthen");
        Assert.Equal(jade - 1, Player.Count(Money.BoundJade));
    }

    [Fact]
    public void SymbolsRaiseWhatIsShownAndWhatItIsWorth()
    {
        var weapon = new GodWeapon.GodWeaponInfo { hostAttrAdd = 1000 };
        Assert.Equal("110", WeaponRows.Text(weapon, UtilAttriType.Life, 100));
        var (raised, plain) = (WeaponRows.Power(weapon, [(UtilAttriType.Life, 1000)]), WeaponRows.Power(new(), [(UtilAttriType.Life, 1100)]));
        Assert.Equal(plain, raised);
    }

    [Fact]
    public void WhatMakesNoSenseTakesNothing()
    {
        Open();
        var crystals = Player.Count(Crystal);
        var ask = new GodWeapon.c_s_godWeapon_unlock { id = 1 };
        ask.itemList.Add(new() { itemId = Sand, itemNum = -5 });
        ToServer.GodWeapon.UnlockDivineWeapon(ask);
        ToServer.GodWeapon.RaiseDivineWeapon(new() { id = 1 });
        ToServer.GodWeapon.RaiseDivineWeapon(new() { id = 77 });
        ToServer.GodWeapon.RefineDivineWeapon(new() { id = 1, refineIndex = 1 });
        ToServer.GodWeapon.RefineDivineWeapon(new() { id = 1, refineIndex = 0 });
        // Nothing is left to do for one that is awake and has its last level.
        Player.Keep<GodWeapons.Armoury>().Of(2).Level = 100;
        ask = new() { id = 2 };
        ask.itemList.Add(new() { itemId = Steel, itemNum = 1 });
        ToServer.GodWeapon.UnlockDivineWeapon(ask);
        ToServer.GodWeapon.RaiseDivineWeapon(new() { id = 2 });
        Hands.Wait(0.5f);
        Assert.Equal((5, 20, crystals), (Player.Count(Steel), Player.Count(Sand), Player.Count(Crystal)));

        Player.Pay(new Pile(Steel, 5));
        Hands.Wait(1.5f);
        Assert.False(RedPointTipsData.HasRedPoint(Weapons));
        Player.Keep<GodWeapons.Armoury>().Of(2).Level = 99;
        Hands.Wait(1.5f);
        Assert.True(RedPointTipsData.HasRedPoint(Weapons));
    }

    private void Open()
    {
        Command("/level 38");
        SystemOpenUtil.OpenPanel(Page);
        Hands.Wait(1);
    }
}
