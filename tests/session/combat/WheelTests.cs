using System.Numerics;
using Lantern.Engine;
using Lantern.Practice;
using Lantern.Tests.Practice;
using MarloEngine;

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
        Sight.Is("""
            (31411)
            (31410) | 8
            7
            (31408)
            6
            (30102)
            (31405) | F
            5
            """, Wheel);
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

    [Theory]
    [InlineData("skill-main")]
    [InlineData("objHookButton")]
    public void WhoFightsOnHisWayToAQuestIsShownTheWayAgain(string button)
    {
        DisplayMap.CrossAutoFindRoad("lanternford", 60, 90, "10006", 1, FindCountryType.TargetCountry, false, false);
        DisplayMap.mIsDoingTask = true;
        Hands.Wait(1);
        Assert.True(DisplayMap.mIsCrossAuto);
        Hands.Tap(button);
        Hands.Wait(1);
        Assert.Equal((false, false), (DisplayMap.mIsCrossAuto, DisplayMap.mIsDoingTask));
    }

    [Fact]
    public void ASkillThatWasUsedBehindTheOthersStillRestsWhenItComesToTheFront()
    {
        SkillCDManager.Instance!.OnSkillEnterCd(RotaryContrillerView.skillLists[6]);
        Wheel.TurnDial();
        Hands.Wait(0.7f);
        Assert.True(Wheel.ButtonTrans[6].IsCDIng());

        // Another skill in its place does not rest.
        Wheel.ButtonTrans[6].SetButton(RotaryContrillerView.skillLists[0], 0, true);
        Assert.False(Wheel.ButtonTrans[6].IsCDIng());
    }

    /// <summary>Also one on a button that was never seen, and only the last that was chosen on the way.</summary>
    [Theory]
    [InlineData(1)]
    [InlineData(5)]
    public void ASkillForATargetFarAwayIsUsedOnArrival(int place)
    {
        var (former, skill) = (RotaryContrillerView.skillLists[2], RotaryContrillerView.skillLists[place - 1]);
        Dummy(8);
        Hands.Press((Key)'3');
        Hands.Press((Key)('0' + place));
        Hands.Wait(0.3f);
        Assert.DoesNotContain(Global.GetTip("WORLD_AT_PEACE"), WordsOf(Ui.Root));
        Assert.False(SkillCDManager.IsCoolingDown(skill));
        Assert.True(Hands.WaitFor(() => SkillCDManager.IsCoolingDown(skill), 6));
        Assert.False(SkillCDManager.IsCoolingDown(former));
    }

    [Fact]
    public void WhoSetsOutAfterAPlayerInPeaceHearsAtOnceThatHeSparesHim()
    {
        Command("/go mistfall 60 60", 6);
        var (own, other) = (Served, new Visitor(World.Server).Enter("Mei").Player);
        Service<Travel>().Go(other, own.Place!, own.X + 12, own.Y);
        Hands.Wait(1);
        Hero.AttackTarget = DisplayMap.mLayerMid!.find_object(other.Id);
        Hands.Press((Key)'1');
        Hands.Wait(0.5f);
        Assert.Contains(Global.GetTip("WORLD_AT_PEACE"), WordsOf(Ui.Root));
        Assert.InRange(own.Distance(other), 8, 12);
    }

    [Fact]
    public void WhoLeavesOnHisWayToATargetUsesNothingWhenHeIsBack()
    {
        Dummy(8);
        Hands.Press((Key)'5');
        Assert.Contains(Wheel.ButtonTrans, button => button.prepareSkill);
        MsgDispatch.SendMsg(LocalMsgType.ResetGameData, null, true);
        Assert.DoesNotContain(Wheel.ButtonTrans, button => button.prepareSkill);
    }

    [Fact]
    public void ASkillThatWasTakenOffTheWheelStaysOffAtTheNextLevel()
    {
        Wheel.ChangeSkill(0, 2, true);
        Command("/level 34", 2);
        Assert.Equal(0, RotaryContrillerView.skillLists[2]);
    }

    [Fact]
    public void TheNextCharacterBeginsWithAnEmptyWheelAndNoBomb()
    {
        Wheel.LansSkillChange(new Dictionary<string, int> { ["skill_type"] = RotaryButton.Bomb, ["skill_Level"] = 1 });
        Assert.True(Wheel.zhadan_go.Active);
        Wheel.LansSkillChange(new Dictionary<string, int> { ["skill_type"] = RotaryButton.Bomb, ["skill_Level"] = 0 });
        Assert.False(Wheel.zhadan_go.Active);

        SkillCDManager.Instance!.OnSkillEnterCd(5);
        MsgDispatch.SendMsg(LocalMsgType.BACKSELECTCHAR, null, true);
        Assert.False(SkillCDManager.IsCoolingDown(5));
        Own.roleID++;
        Wheel.Init();
        Assert.All(RotaryContrillerView.skillLists, skill => Assert.Equal(0, skill));
    }

    [Fact]
    public void OnACartTheWhipTakesThePlaceOfTheSkillsAndRestsForASecond()
    {
        Own.escortCarStatus = CartStatus.Driving;
        Wheel.RefreshEscortCarStatus();
        Assert.Empty(Reachable);
        Assert.InRange(Whip(), 0.9f, 1);
        Hands.Wait(0.6f);
        Assert.InRange(Whip(), 0, 0.5f);
        Hands.Wait(0.6f);
        Assert.InRange(Whip(), 0.9f, 1);

        float Whip()
        {
            Hands.Tap("addSpeed_go");
            return Wheel.addSpeedCDTime;
        }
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
        // Their pictures can be read all the same.
        Assert.All(Wheel.ButtonTrans.Where(button => button.Node.Active), button => Assert.Equal(1, button.Node.Right.X, 0.01f));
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

    [Fact]
    public void AMonsterThatIsChosenOnTheWayToAPlaceIsFoughtThere()
    {
        Dummy(2);
        DisplayMap.CrossAutoFindRoad("lanternford", Served.X, Served.Y + 8, "", 1, FindCountryType.TargetCountry, false, false);
        Hands.Wait(0.2f);
        Hands.Tap("nextTarget_go");
        Assert.True(DisplayMap.mIsCrossAuto);
        Assert.True(Hands.WaitFor(() => DisplayMap.mAutoFightState == AutoFightState.AUTO_FIGHTING, 5));
    }
}
