using System.Numerics;
using Lantern.Engine;

namespace Lantern.Tests.Combat;

public sealed class AutoBattleTests : Battle
{
    public AutoBattleTests() => Enter();

    [Fact]
    public void HeGoesBackToThePlaceThatHeFightsAround()
    {
        Tap("objHookButton");
        Hands.Wait(1);
        var place = DisplayMap.mHookPoint += new Vector3(12, 0, 0);
        Assert.True(Hands.WaitFor(() => Vector3.Distance(place, Hero.GetTransformXYZ()) < 0.2f, 8));
        Assert.True(HookController.instance!.mIsHooking);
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
