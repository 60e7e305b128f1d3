using Lantern.Practice;

namespace Lantern.Tests.Combat;

/// <summary>The story by automatic battle, with nothing but what it gives.</summary>
public sealed class GuardianTests : Battle
{
    private const int SisterJing = 18, Guardian = 19;

    private int Step => Served.Role.Quests[Story.Id].State;

    [Theory]
    [InlineData(100, false)]
    [InlineData(101, true)]
    [InlineData(102, true)]
    [InlineData(103, false)]
    public void EverySchoolSpeaksWithSisterJingInPeaceAndCalmsTheGuardianAndTwoFollowTheStoryToItsEnd(int job, bool toTheEnd)
    {
        Enter(job);
        Hands.Tap("Elder Wen");
        long life = 0;
        for (var second = 0; second < 900 && Step <= Guardian; second++)
        {
            Hands.Wait(1);
            Assert.True(Served.Life > Served.MostLife / 5, $"close to death in step {Step}");
            var talks = Step == SisterJing && NpcTalkPanelView.Instance is { Destroyed: false } talk && Hands.Words(talk.Node).Any();
            Assert.False(talks && Served.Life < life, "hurt during the talk");
            life = talks ? Served.Life : 0;
        }
        Assert.Equal(Guardian + 1, Step);
        if (!toTheEnd) return;
        Assert.Null(PlayAlone.Play(World, Stages.To("pass").TakeLast(1)));
        Assert.Equal(("highpass", 50), (Served.Place!.Id, Served.Level));
    }

    [Fact]
    public void NobodyIsBeatenWhileAGuideSpeaks()
    {
        const int guide = 17;
        Enter();
        GoToTheWolves();
        var wolf = Served.Place!.Things.OfType<Monster>().MinBy(monster => monster.Distance(Served))!;
        bool IsBitten(float seconds)
        {
            wolf.Grudges[Served] = 1;
            var life = Served.Life;
            return Hands.WaitFor(() => Served.Life < life, seconds);
        }
        Assert.True(IsBitten(10));
        Global.SendLuaMsg("task", 107, new TaskGuideDone.C_S_BeginGuide { nID = guide });
        Hands.Wait(2);
        Assert.False(IsBitten(8));
        Global.SendLuaMsg("task", 106, new TaskGuideDone.GuideDone { nID = guide, nDoneState = 2 });
        Hands.Wait(0.5f);
        Assert.True(IsBitten(10));
        // Once in a life.
        Global.SendLuaMsg("task", 107, new TaskGuideDone.C_S_BeginGuide { nID = guide });
        Hands.Wait(0.5f);
        Assert.True(IsBitten(10));
    }

    [Fact]
    public void TheStoryTakesNoWindowFromWhoReadsIt()
    {
        Enter();
        Command("/level 9");
        Command("/story 15");
        Hands.Tap("taskTag_go");
        Hands.Wait(30);
        Assert.False(DisplayMap.mIsDoingTask);
        QxWindowMgrView.Instance!.Close();
        Assert.True(Hands.WaitFor(() => DisplayMap.mIsDoingTask, 20));

        // A talk at the end of the way waits too.
        Hands.Tap("taskTag_go");
        Hands.Wait(15);
        Assert.True(QxWindowMgrView.Instance.isOpen("997"));
        Assert.False(NpcTalkPanelView.Instance!.objContent.ActiveSelf);
        QxWindowMgrView.Instance.Close();
        Assert.True(Hands.WaitFor(() => Hands.Words(NpcTalkPanelView.Instance.Node).Contains("Continue")));
    }

    [Fact]
    public void ABigMonsterStepsBackFromWhoStandsAtItsFeetAndStillStrikes()
    {
        Enter();
        Command("/level 20");
        Command("/go mistnight 52 83", 3);
        var guardian = Served.Place!.Things.OfType<Monster>().Single(monster => monster.Row._boss_type > 0);
        (guardian.X, guardian.Y) = (Served.X, Served.Y + 1);
        var life = Served.Life;
        Hands.Wait(4);
        Assert.True(guardian.Distance(Served) > World.Server.World.Rules.MonsterReach);
        Assert.True(Served.Life < life);
    }
}
