using Lantern.Engine;
using Lantern.Practice;
using RaiseDragons;

namespace Lantern.Tests;

public sealed class DragonTests : AtTheBag
{
    private const int Egg = 6421, Scale = 6422, Fruit = 6423, Crystal = 6601, Pin = 6603;
    private const int River = 1, Ember = 2, Look = 3300;

    private Eyrie Eyrie => Player.Keep<Eyrie>();

    private int Silver => Player.Count(Money.Silver);

    private int Seen => Looks.Of(Player)[Look];

    [Fact]
    public void ADragonIsWokenGrowsAndGoesAlong()
    {
        Begin(46, Dragons.Grading);
        var life = Player.Traits[Trait.Life];
        Press("Activate");
        Assert.Equal(0, Player.Count(Egg));
        Assert.True(Player.Traits[Trait.Life] > life);
        Sight.Is("""
            River Whelp | • | What it gives
            (31690) | (row-on) | River Whelp
            Lv 1 | Life | 77 | +50
            Ember Whelp | Attack | 1-1 | +1
            (grey) | (31691)(grey) | (grey) | Not active | Armour | 1 | +1
            Ward | 1 | +1
            Life: 10 | 1/3
            ★ | 33%
            <34501> | Accuracy: 1 | 1/3
            ★ | 33%
            Dodge: 1 | 1/3
            ★ | 33%
            Armour piercing: 1 | 1/3
            ★ | 33%
            [Dragon Scale 1/1] | Dragon Scale
            Lv 1
            0% | 0/30 | Take along | •
            Raise
            """, Ui.Root.GetBelow<RaiseDragonBasePanelView>(inactive: false)!);
        // One that sleeps goes nowhere, and holds up nobody who chooses another.
        foreach (var press in (string[])["Ember Whelp", "Take along", "River Whelp", "Take along"])
        {
            Hands.Tap(press);
            Hands.Wait(0.2f);
        }
        Assert.Equal(34501, Seen);
        Assert.Contains("Send home", Words);
        Press("Raise");
        Assert.Equal((34502, 0), (Seen, Player.Count(Scale)));
        Assert.Equal(34502, My.Character.mPlayerSystem[Look]);
        var stage = Ui.Root.GetBelow<DragonStageView>(inactive: false)!;
        Assert.Equal(34502, stage.model_spr.Node.Get<UI3DModel>()!.GetCacheUIModelData!.RaiseDragon);
        Assert.Contains("Life | 127 | +50", Sight.Of(Ui.Root.GetBelow<RaiseDragonBasePanelView>(inactive: false)!));
        Assert.Contains("[Dragon Scale 0/2!] | Dragon Scale", Sight.Of(Ui.Root.GetBelow<RaiseDragonBasePanelView>(inactive: false)!));

        // His master is seen with his weapon.
        My.Character.mWeapon = 51001;
        Assert.EndsWith("Send home\nRaise", Sight.Of(Ui.Root.GetBelow<RaiseDragonBasePanelView>(inactive: false)!));
        Press("Training");
        var page = Ui.Root.GetBelow<RaiseDragonPanelView>(inactive: false)!;
        var fruit = Player.Count(Fruit);
        Press("Accuracy");
        Press("Automatic");
        Hands.Wait(2);
        // It ends at the most that the dragon's level allows.
        Assert.Equal((false, 3, 20), (page.isAutoClickTrain, Eyrie.Dragons[River].Columns[1], Eyrie.Dragons[River].Experience));
        Assert.Contains(Global.GetTip("DRAGON_COLUMN_WAITS"), Words);
        Press("Life");
        Eyrie.Dragons[River].Experience = 25;
        Press("train_go");
        Assert.Equal((2, 5), (page.stage.curSelectItem!.dataParam.level, Eyrie.Dragons[River].Experience));
        Assert.Equal("Lv 2", page.stage.curSelectItem.itemLevel_lbl.Text);
        Sight.Is("""
            River Dragon | • | What it gives
            (31690) | (row-on) | River Dragon
            Lv 2 | Life | 139 | +12
            Ember Whelp | Attack | 2-2 | +1
            (grey) | (31691)(grey) | (grey) | Not active | Armour | 2
            Ward | 2
            Life: 20 | (row-on) | 2/4 | •
            50% | ★
            <51001 34502> | Accuracy: 3 | 3/4 | •
            75% | ★
            Dodge: 1 | 1/4 | •
            ★ | 25%
            Armour piercing: 1 | 1/4 | •
            ★ | 25%
            [Dragon Fruit 7/1] | Dragon Fruit | (tick-off) | Buy if missing
            Lv 2
            17% | 5/30 | Send home
            Automatic | Train
            """, page);
        Assert.Equal(fruit - 3, Player.Count(Fruit));
        // It ends with a look at another dragon, too.
        Hands.Tap("Automatic");
        Hands.Wait(0.1f);
        Assert.True(page.isAutoClickTrain);
        page.stage.CellOf(Ember)!.ClickItem();
        Hands.Wait(0.1f);
        Assert.False(page.isAutoClickTrain);

        LogInAgain();
        Assert.Equal((34502, 2), (Seen, Eyrie.Dragons[River].Level));
        SystemOpenUtil.OpenPanel(Dragons.Grading);
        Hands.Wait(1.5f);
        Assert.Contains("(31691)(grey) | (grey) | Not active", Sight.Of(Ui.Root.GetBelow<RaiseDragonBasePanelView>(inactive: false)!));
        Press("Send home");
        Assert.Equal(0, Seen);

        // The ninth step costs more than the first.
        (Eyrie.Dragons[River].Level, Eyrie.Dragons[River].Columns[0]) = (9, 9);
        Player.Reward(new Pile(Fruit, 3));
        fruit = Player.Count(Fruit);
        ToServer.RaiseDragons.TrainDragon(new() { nDragonId = River, nColumnId = 1 });
        Hands.Wait(0.5f);
        Assert.Equal((10, fruit - 3), (Eyrie.Dragons[River].Columns[0], Player.Count(Fruit)));

        // At the highest tier nothing is asked for any more.
        Eyrie.Dragons[River].Grade = 3;
        UIManager.GetInstance().CloseAll();
        SystemOpenUtil.OpenPanel(Dragons.Grading);
        Hands.Wait(1.5f);
        Assert.DoesNotContain("Dragon Scale", Sight.Of(Ui.Root.GetBelow<RaiseDragonBasePanelView>(inactive: false)!));
    }

    [Fact]
    public void AWashKeepsWhatIsLockedAndWaitsThroughALogin()
    {
        Begin(46, Dragons.Grading);
        Press("Activate");
        Eyrie.Dragons[River].Washed = [new((int)Trait.Piercing, 3, 3), new((int)Trait.Life, 5, 1), new((int)Trait.Accuracy, 2, 2)];
        Press("Washing");
        Rows().ForEach(row => Tap(row.lock_go));
        Hands.Wait(0.6f);
        Assert.Contains(Global.GetTip("P&E_C_W_P&9"), Words);
        var (before, crystals, pins, silver) = (Eyrie.Dragons[River].Washed, Player.Count(Crystal), Player.Count(Pin), Silver);
        // He looks at another one until the answer is there.
        var page = Ui.Root.GetBelow<RaiseDragonWashPanelView>(inactive: false)!;
        page.WashClick();
        page.stage.CellOf(Ember)!.ClickItem();
        Hands.Wait(0.5f);
        page.stage.CellOf(River)!.ClickItem();
        Hands.Wait(0.5f);
        Assert.Equal((crystals - 1, pins - 2, silver - 350), (Player.Count(Crystal), Player.Count(Pin), Silver));
        Assert.Equal(6, Rows().Count);
        Eyrie.Dragons[River].Pending[2] = new((int)Trait.Dodge, 4, 4);

        LogInAgain();
        SystemOpenUtil.OpenPanel(Dragons.Washing);
        Hands.Wait(1.5f);
        var rolled = Eyrie.Dragons[River].Pending;
        Assert.Equal(before[..2].Select(value => (value.Trait, value.Amount)), rolled[..2].Select(value => (value.Trait, value.Amount)));
        Assert.Equal(6, Rows().Count);
        Sight.Is("""
            River Whelp | •
            (31690) | (row-on) | Lv 1 | Now | Washed
            Armour piercing | +3  3-star | (lock) | Armour piercing | +3  3-star
            (grey) | (31691)(grey) | (grey) | Ember Whelp
            Not active | Life | +5  1-star | (lock) | Life | +5  1-star
            Accuracy | +2  2-star | (lock-open) | Dodge | +4  4-star
            Power 6 | Power 8
            <34501> | It takes
            Fee
            [Washing Crystal 28/1] | Washing Crystal | [Brass Pin 2/2] | Brass Pin
            (money-silver) | 350
            River Whelp | (tick-off) | Buy if missing | Keep | Wash
            """, Ui.Root.GetBelow<RaiseDragonWashPanelView>(inactive: false)!);
        Press("save_go");
        Assert.Equal(rolled, Eyrie.Dragons[River].Washed);
        var power = Player.Traits.Power;
        Player.Renew();
        Assert.Equal(Player.Traits.Power, power);
        Assert.Equal(3, Rows().Count);
    }

    [Fact]
    public void WhatMayNotBeTriedTakesNothing()
    {
        Begin(41, Dragons.Grading);
        Player.Reward(new Pile(Egg, 5), new Pile(Scale, 5), new Pile(Crystal, 5));
        var things = Things();
        ToServer.RaiseDragons.RaiseDragonGrade(new() { nDragonId = River });
        ToServer.RaiseDragons.TrainDragon(new() { nDragonId = River, nColumnId = 1, nAutoBuy = 1 });
        ToServer.RaiseDragons.ChangeDragonShape(new() { nDragonId = River });
        ToServer.RaiseDragons.ActivateDragon(new() { nDragonId = Ember });
        ToServer.RaiseDragons.ActivateDragon(new() { nDragonId = 99 });
        ToServer.RaiseDragons.WashDragon(new() { nDragonId = River });
        Hands.Wait(0.5f);
        Assert.Equal(things, Things());

        Press("Activate");
        Eyrie.Dragons[River].Grade = 3;
        things = Things();
        ToServer.RaiseDragons.ActivateDragon(new() { nDragonId = River });
        ToServer.RaiseDragons.RaiseDragonGrade(new() { nDragonId = River });
        ToServer.RaiseDragons.TrainDragon(new() { nDragonId = River, nColumnId = 5 });
        ToServer.RaiseDragons.TrainDragon(new() { nDragonId = River, nColumnId = -1 });
        Hands.Wait(0.5f);
        Assert.Equal(things, Things());
        Assert.Equal(3, Eyrie.Dragons[River].Grade);
        Command("/level 46");
        Player.Pay(new Pile(Crystal, Player.Count(Crystal)));
        Player.Reward(new Pile(Pin, 5), new Pile(Money.BoundJade, 500));
        things = Things();
        // Nothing is bought that he has not asked for.
        ToServer.RaiseDragons.WashDragon(new() { nDragonId = River });
        ToServer.RaiseDragons.WashDragon(new() { nDragonId = River, nLockIndex = { 1, 2, 3 } });
        ToServer.RaiseDragons.KeepWashedValues(new() { nDragonId = River });
        Hands.Wait(0.5f);
        Assert.Equal(things, Things());
        Assert.Equal(3, Eyrie.Dragons[River].Washed.Count);

        int[] Things() => [.. new[] { Egg, Scale, Fruit, Crystal, Pin, Money.Jade, Money.BoundJade }.Select(Player.Count)];
    }

    [Fact]
    public void AnswersThatNameNothingBreakNoPage()
    {
        Begin(46, Dragons.Grading);
        Press("Activate");
        Press("Training");
        Press("Washing");
        Tell(1032, 1, new S_C_CulturePanel { cultureList = { new CultureInfo { nDragonId = 77, nState = 1 } } });
        Tell(1032, 2, new S_C_CultureSuccResult { nDragonId = 77, column = new() { nColumnId = 9 } });
        Tell(1032, 4, new S_C_WashPanel());
        Tell(1032, 5, new S_C_WashResult { nDragonId = 77 });
        Tell(1032, 6, new S_C_HuanHuaResult { drogon = { new DragonHuanHuaState { nDragonId = 77, nHuanHuaState = 1 } } });
        var tooFar = new GradeGradeData { nDragonId = River, nState = 1, nGrade = 60, nLevel = 70 };
        Tell(1032, 7, new S_C_UpGradePanel { gradeData = { tooFar } });
        Tell(1032, 8, new S_C_UpGradeSucc { gradeData = { new GradeGradeData { nDragonId = 77 } } });
        Press("Tier");
        Assert.Contains("River Whelp", Words);
    }

    private static List<RaiseDragonWashAttrItemView> Rows() => [.. Ui.Root.GetAllBelow<RaiseDragonWashAttrItemView>(inactive: false)];

    private void Begin(int level, int page)
    {
        Command($"/level {level}");
        Hands.Wait(3);
        SystemOpenUtil.OpenPanel(page);
        Hands.Wait(1.5f);
    }
}
