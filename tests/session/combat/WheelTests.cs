using System.Numerics;
using Lantern.Engine;
using Lantern.Practice;

namespace Lantern.Tests.Combat;

public sealed class WheelTests : Battle
{
    public WheelTests()
    {
        Enter();
        Command("/level 33", 4);
    }

    private static RotaryContrillerView Wheel => Global.uiMsgReceive!.Rotary!;

    private static int[] Reachable => [.. Hands.Buttons().Select(button => button.Node.Get<RotaryButton>()).OfType<RotaryButton>().Select(button => button.skillTypeNumber).Order()];

    [Fact]
    public void APullTurnsTheOtherSkillsToTheFrontAndCastsNothing()
    {
        var from = PlaceOf(Wheel.ButtonTrans[0].Node);
        Hands.Drag(from, from - new Vector2(0, 40));
        Hands.Wait(0.7f);
        Assert.Equal([0, 1, 2, 3, 4], Reachable);
        Hands.Drag(from, from - new Vector2(0, 70));
        Hands.Wait(0.7f);
        Assert.Equal([0, 5, 6, 7, 8], Reachable);
        Assert.Empty(SkillCDManager.Instance!.cdDic);
    }

    [Fact]
    public void AFoeThatIsTappedTwiceIsTheTargetOfBlowsButBeginsNoFight()
    {
        var dummy = Dummy(1.5f);
        var body = DisplayMap.mLayerMid!.find_object(dummy.Id)!;
        for (var tap = 0; tap < 2; tap++)
        {
            var at = CameraManager.MainCamera!.WorldToScreen(body.Node.Position);
            Hands.Tap(new Vector2(at.X, Ui.Pixels.Y - at.Y));
            Hands.Wait(0.5f);
            Assert.Equal((dummy.Id, AutoFightState.AUTO_NONE), (Hero.AttackTarget!.mParam, DisplayMap.mAutoFightState));
        }
        Assert.Equal(dummy.MostLife, dummy.Life);
    }

    [Fact]
    public void ASkillThatWasUsedBehindTheOthersStillRestsWhenItComesToTheFront()
    {
        SkillCDManager.Instance!.OnSkillEnterCd(RotaryContrillerView.skillLists[6]);
        Wheel.TurnDial();
        Hands.Wait(0.7f);
        Assert.True(Wheel.ButtonTrans[6].IsCDIng());
    }

    [Fact]
    public void ASkillIsNotLostWheneverItIsPressedInAFight()
    {
        var dummy = Dummy(1.5f);
        var skill = RotaryContrillerView.skillLists[6];
        var lost = new List<float>();
        // Who rests for so long would go on with his story.
        XmlDataParse.mInstance!.autoDoTaskLevel = 0;
        for (var delay = 0.05f; delay < 2; delay += 0.1f)
        {
            Command("/rest", 17);
            dummy.Life = dummy.MostLife;
            World.Hand.Press((Key)'f');
            Hands.Wait(delay);
            Service<Wounds>().Strike(dummy, Served, 1);
            Hands.Press((Key)'7');
            if (!Hands.WaitFor(() => SkillCDManager.IsCoolingDown(skill), 1)) lost.Add(delay);
            World.Hand.Release((Key)'f');
        }
        Assert.Empty(lost);
    }

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void ASkillEndsTheWorkOfOtherFeatures(bool drinks)
    {
        var stopped = 0;
        Hero.mPlayer3DRenderComponent.Drink(drinks);
        Hands.Wait(1);
        Wheel.Listen("Player3DMain_StopWork", () => stopped++);
        Hands.Press((Key)'1');
        Hands.Wait(0.2f);
        Assert.Equal(1, stopped);
    }

    [Fact]
    public void AKeyDrinksAPotionAndStrikesNobody()
    {
        var dummy = Dummy(1.5f);
        Service<Wounds>().Strike(dummy, Served, Served.Life / 2);
        Hands.Wait(0.5f);
        var life = Served.Life;
        Hands.Press((Key)'`');
        Hands.Wait(1);
        Assert.True(Served.Life > life);
        Assert.Empty(SkillCDManager.Instance!.cdDic);
    }

    [Fact]
    public void MirroredItStandsInTheOtherCorner()
    {
        var places = Wheel.ButtonTrans.Select(button => PlaceOf(button.Node)).ToArray();
        Wheel.ChangeJoyDir();
        Hands.Wait(0.1f);
        Assert.All(places.Zip(Wheel.ButtonTrans), was => Assert.Equal(Ui.Pixels.X - was.First.X, PlaceOf(was.Second.Node).X, 1f));
        Wheel.ChangeJoyDir();
        Hands.Wait(0.1f);
        Assert.Equal(places[0].X, PlaceOf(Wheel.ButtonTrans[0].Node).X, 1f);
    }

    [Fact]
    public void TheButtonBesideTheAttackGoesFromOneMonsterToTheNext()
    {
        uint[] monsters = [Dummy(2).Id, Dummy(-4).Id];
        Assert.Equal(monsters, monsters.Select(_ =>
        {
            Hands.Tap("nextTarget_go");
            return ((Player3D)Hero.AttackTarget!).mID;
        }).Order().ToArray());
    }
}
