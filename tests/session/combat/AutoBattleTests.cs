using System.Numerics;
using Lantern.Engine;
using Lantern.Practice;

namespace Lantern.Tests.Combat;

public sealed class AutoBattleTests : Battle
{
    public AutoBattleTests() => Enter();

    /// <summary>From near it once he has nobody left, from far away as soon as his foe has fallen. On the spot, all is far away.</summary>
    [Theory]
    [InlineData(12, 0)]
    [InlineData(25, 2)]
    [InlineData(4, 2, true)]
    public void HeGoesBackToThePlaceThatHeFightsAround(int away, int foes, bool onTheSpot = false)
    {
        Setting3DStatic.rangePoint = onTheSpot;
        var near = Enumerable.Range(1, foes).Select(step => Dummy(-step)).ToList();
        Tap("objHookButton");
        Hands.Wait(1);
        var place = DisplayMap.mHookPoint += new Vector3(away, 0, 0);
        if (near.Count > 0) Service<Wounds>().Strike(Served, near[0], near[0].Life);
        Assert.True(Hands.WaitFor(() => Vector3.Distance(place, Hero.GetTransformXYZ()) < 0.2f, 8));
        Assert.True(HookController.instance!.mIsHooking);
        Setting3DStatic.rangePoint = false;
    }

    [Fact]
    public void AnotherRangeCountsInTheFightThatGoesOn()
    {
        Tap("objHookButton");
        Hands.Wait(1);
        Open(1279);
        DisplayMap.mHookPoint = default;
        Tap("Whole map", "close_go");
        Assert.Equal((true, 100), (HookController.instance!.mIsHooking, DisplayMap.mHookRange));
        // He stays where it was chosen.
        Assert.NotEqual(default, DisplayMap.mHookPoint);
        // Other settings leave him his place.
        Open(1279);
        var place = DisplayMap.mHookPoint += Vector3.UnitX;
        Tap("close_go");
        Assert.Equal(place, DisplayMap.mHookPoint);
    }

    [Fact]
    public void HeDrinksByHimselfOnceHisLifeIsBelowWhatHeHasSet()
    {
        Setting3DStatic.hpPer = 0.5f;
        var potions = Ui.Root.GetBelow<QuickHPButton>()!;
        foreach (var drunk in new[] { 0, 1 })
        {
            var held = Held();
            Service<Wounds>().Strike(Served, Served, Served.MostLife * 3 / 10);
            Hands.Wait(2);
            Assert.Equal(held - drunk, Held());
        }

        int Held() => potions.itemIDs.Sum(id => ItemUtil.CountItemNumber(id));
    }

    [Fact]
    public void WhoIsHeldByABattleLeavesItBeforeHeFightsByHimself()
    {
        Own.mBattleState = 1;
        foreach (var (answer, state) in new[] { ("C_cancel2", 1), ("Sure_tip2", 0) })
        {
            Tap("objHookButton");
            Assert.Contains(Global.GetTip("BattleState_2"), WordsOf(Ui.Root));
            Tap(Global.GetTip(answer));
            Assert.Equal((false, state), (HookController.instance!.mIsHooking, Own.mBattleState));
        }
        Tap("objHookButton");
        Assert.True(HookController.instance!.mIsHooking);
    }
}
