using Lantern.Engine;
using Lantern.Practice;
using StarPulse;

namespace Lantern.Tests;

public sealed class VeinTests : AtTheBag
{
    private const int SilverNeedle = 3402, GoldenNeedle = 3403, RootPill = 3404;
    private const int Function = 1240;

    private static VeinPanelView Page => Ui.Root.GetBelow<VeinPanelView>(inactive: false)!;

    [Fact]
    public void PointsAreLitUntilTheBreakthroughOpensAnotherVeinAndAllOutlastsTheLogin()
    {
        OpenVeins(level: 36, tab: "Spine Vein");
        Assert.Contains("Vein level 1", Words);
        Assert.Contains("Level 35", Words);
        Assert.DoesNotContain("Light surely", Words);

        Press("Surging Vein");
        Sight.Is("""
            Overview | (tab-sub-on) | Surging Vein | • | Gentle Vein | • | Spine Vein | Sun Vein | Moon Vein
            Surging Vein Lv 0 | What it gives
            Points lit | 0/5 | Life： | 0
            Bright Hall | Next point | Deep Well
            (dot-off) | Life： | 30
            From level | 1
            Sea of Breath | (dot-off)
            Dark Gate | [Silver Needle 10/1] | [Golden Needle 2/1]
            (dot-off)
            (dot-off) | Success 100% | Success 100%
            • | •
            (dot-off) | Middle Court | Light | Light surely
            Deep Well | (tick-off) | Buy if missing
            """, Page);
        var life = Player.Traits[Trait.Life];
        for (var point = 0; point < 3; point++) Press("Light");
        Assert.Equal(life + 90, Player.Traits[Trait.Life]);

        JsonDB.Get_StarPulseDB(100010003)!._success_rate = 0;
        Press("Light");
        Assert.Contains("missed", Words);
        Assert.Equal((100010003, 6), (Page.showPanelData!.ID, Player.Count(SilverNeedle)));
        Sight.Is("""
            Overview | (tab-sub-on) | Surging Vein | • | Gentle Vein | • | Spine Vein | Sun Vein | Moon Vein
            Surging Vein Lv 0 | What it gives
            Points lit | 3/5 | Life： | 90
            Bright Hall | Next point | Dark Gate
            (dot-off) | Life： | 120
            From level | 1
            Sea of Breath | (dot-off)
            Dark Gate | [Silver Needle 6/1] | [Golden Needle 2/1]
            ★ | (dot-off)
            ★ | (dot-off) | Success 0% | Success 100%
            • | •
            ★ | (dot-off) | Middle Court | Light | Light surely
            Deep Well | (tick-off) | Buy if missing
            """, Page);

        Press("Light surely");
        Press("Light surely");
        Assert.Equal([true, true, false, false, false], Page.showRp);
        Press("Buy if missing");
        Sight.Is("""
            Overview | (tab-sub-on) | Surging Vein | • | Gentle Vein | • | Spine Vein | Sun Vein | Moon Vein
            Surging Vein Lv 0 | What it gives
            Points lit | 5/5 | Life： | 150
            Bright Hall
            ★ | (dot-off) | All points shine. Break through to the next level.
            From level | 1
            Sea of Breath | ★ | (dot-off)
            Dark Gate | [Root Pill 1/1]
            ★ | (dot-off)
            ★ | (dot-off) | •
            ★ | (dot-off) | Middle Court | Break through
            Deep Well | (tick-on) | Buy if missing
            """, Page);
        life = Player.Traits[Trait.Life];
        Press("Break through");
        // The vein gives 30 more, and the first overall level 35.
        Assert.Equal(life + 30 + 35, Player.Traits[Trait.Life]);
        Assert.Equal([false, true, true, false, false], Page.showRp);
        Sight.Is("""
            Overview | (tab-sub-on) | Surging Vein | Gentle Vein | • | Spine Vein | • | Sun Vein | Moon Vein
            Surging Vein Lv 1 | What it gives
            Points lit | 0/5 | Life： | 180
            Bright Hall | Next point | Deep Well
            (dot-off) | Life： | 210
            (lock)
            Sea of Breath | (dot-off)
            Dark Gate | Not open yet
            (dot-off)
            Opens with
            (dot-off)
            Level 40 | (grey) | 【Not finished】
            (dot-off) | Middle Court
            Vein level 1 | 【Done】
            Deep Well
            """, Page);
        Assert.Contains("Surging Vein Lv 1", Words);
        Assert.Equal((1, 0, 0), (My.Character.mVein, Player.Count(GoldenNeedle), Player.Count(RootPill)));

        Press("Spine Vein");
        var armour = Player.Traits[Trait.Armour];
        Press("Light");
        Press("Light surely"); // he has no golden needle left
        Assert.Equal(armour + 1, Player.Traits[Trait.Armour]);

        LogInAgain();
        Assert.Equal(1, My.Character.mVein);
        SystemOpenUtil.OpenPanel(Function);
        Hands.Wait(1);
        Assert.Equal([100010100, 100020000, 100030001, 100040000, 100050000], Page.Info!.nAttriId);
        Assert.Contains("6/75", Words);
        Sight.Is("""
            (tab-sub-on) | Overview | Surging Vein | Gentle Vein | • | Spine Vein | • | Sun Vein | Moon Vein
            The five veins | Vein level 1
            Every breakthrough raises your vein level.
            (lock) | (lock) | (lock)
            What it gives
            Surging Vein Lv 1 | Gentle Vein Lv 0 | Spine Vein Lv 0 | Sun Vein Lv 0 | Moon Vein Lv 0 | Life | 35
            0% | 0% | 20% | 0% | 0% | At the next level
            Life | 70
            Surging Vein： |  Lv 1 | Life | 180
            Gentle Vein： |  Lv 0 | Base attack | 0 | Points lit
            Spine Vein： |  Lv 0 | Armour | 1
            Sun Vein： |  Lv 0 | Accuracy | 0 | 8% | 6/75
            Moon Vein： |  Lv 0 | Ward | 0
            Ranking
            """, Page);
    }

    [Fact]
    public void ALateAnswerGoesToItsOwnVeinAndOneWithoutARowBreaksNothing()
    {
        OpenVeins(level: 29, tab: "Surging Vein");
        Tell(107, 2, new S_C_ClickButton { nAttriId = 100020001 });
        Tell(107, 2, new S_C_ClickButton { nAttriId = 7 });
        Assert.Equal(100010000, Page.showPanelData!.ID);
        Press("Gentle Vein");
        Assert.Contains("1/5", Words);

        Tell(107, 2, new S_C_ClickButton { nAttriId = 100029999 });
        Assert.DoesNotContain("Light surely", Words);
    }

    [Fact]
    public void TheRedPointGoesWithTheLastNeedleAndTheTickBuysAnother()
    {
        OpenVeins(level: 29, tab: "Surging Vein");
        Assert.True(RedPointTipsData.HasRedPoint(Function));
        Player.Pay(new Pile(SilverNeedle, 10), new Pile(GoldenNeedle, 2));
        Hands.Wait(1.5f);
        Assert.False(RedPointTipsData.HasRedPoint(Function));

        // With the tick another one is bought.
        Player.Reward(new Pile(Money.Jade, 15));
        var jade = Player.Count(Money.Jade);
        Press("Buy if missing");
        Press("Light surely");
        Assert.Equal((100010001, jade - 15), (Page.showPanelData!.ID, Player.Count(Money.Jade)));
    }

    [Theory]
    [InlineData(100010001, 1)] // a step ahead
    [InlineData(100010000, 2)] // no breakthrough
    [InlineData(100030000, 1)] // the overall level is too low
    [InlineData(100050000, 1)] // and so is his own
    public void WhatMayNotBeTriedTakesNothing(int step, int kind)
    {
        Command("/level 40");
        var power = Player.Traits.Power;
        ToServer.StarPulse.OpenOrRaiseVein(new() { nAttriId = step, nClickType = kind, nGradeType = 1 });
        Hands.Wait(0.3f);
        Assert.Equal((10, 1, power), (Player.Count(SilverNeedle), Player.Count(RootPill), Player.Traits.Power));
    }

    private void OpenVeins(int level, string tab)
    {
        Command($"/level {level}");
        Hands.Wait(3);
        // On a slow line he presses before the page has its answer.
        World.HoldsBack = true;
        SystemOpenUtil.OpenPanel(Function);
        Hands.Wait(1);
        Press(tab);
        World.HoldsBack = false;
        Hands.Wait(0.5f);
    }
}
