using InterMsg;
using Lantern.Engine;
using MarloEngine;

namespace Lantern.Tests;

/// <summary>Who stands on the map, whatever order the server tells things in.</summary>
public sealed class SceneTests : InTheWorld
{
    private const uint One = 70001, Two = 70002, Three = 70003;

    [Fact]
    public void ComingTwiceOrLeavingUnseenLeavesNoTrace()
    {
        var (figures, plates) = (Layer.mObjs.Count, SceneUIManager.sceneObjHeadNames.Count);
        Hear([.. Wolf(One), .. Wolf(One), .. Wolf(Two), new cNotifyMapBye { id = Two }, Meet(Three, type: 777)]);
        Hear(Wolf(One));
        Assert.Equal((figures + 1, plates + 1), (Layer.mObjs.Count, SceneUIManager.sceneObjHeadNames.Count));
        DisplayMap.mTarget!.AttackTarget = Layer.find_object(One);
        Hear(new cNotifyMapBye { id = One });
        Assert.Equal((figures, plates), (Layer.mObjs.Count, SceneUIManager.sceneObjHeadNames.Count));
        Assert.False(DisplayMap.mTarget.AttackTarget);
    }

    [Fact]
    public void ADeathCountsEvenWhenTheDeadLeavesInTheSameFrame()
    {
        var kills = 0;
        Global.uiMsgReceive!.Listen(LocalMsgType.ADD_CONTINUOUS_KILL, () => kills++);
        Hear(Wolf(One));
        var wolf = Layer.find_object(One)!;
        Hear(new cNotifyDie { srcid = One, attacker = (int)Me.mID }, new cNotifyMapBye { id = One });
        Assert.Equal(1, kills);
        Assert.True(wolf is { Destroyed: false, isDie: true });
        Hands.Wait(1);
        Assert.True(wolf.Destroyed);
    }

    [Fact]
    public void TheNextTargetIsTheBossAndThenTheNearest()
    {
        Hear([.. Wolf(One, 5, 0), .. Wolf(Two, 1, 0), .. Wolf(Three, 9, 0, marks: 1), .. Wolf(Three + 1, 40, 0)]);
        var chosen = Enumerable.Range(0, 4).Select(_ =>
        {
            DisplayMap.mGround!.ChangeRangeTarget(InterGhost.GHOST_TYPE_MONSTER);
            return DisplayMap.mTarget!.AttackTarget!.mParam;
        });
        Assert.Equal([Three, Two, One, Three], chosen.ToArray());
    }

    [Theory]
    [InlineData(false, 1)]
    [InlineData(true, 0)]
    public void APlantIsGatheredUnlessABlowEndsIt(bool struck, int herbs)
    {
        const int lotus = 1302;
        Go("mistfall", 84.5f, 70);
        var before = Global.mInterClient!.BagItemNumDic.GetValueOrDefault(lotus);
        Hands.Tap("Gather");
        var loader = DisplayMap.mPlantLoading!;
        Assert.True(Hands.WaitFor(() => loader.spriteFg.FillAmount > 0.3f));
        if (struck) MsgDispatch.SendMsg(LocalMsgType.MAIN_CHARACTER_HP_CHANGE, true);
        Hands.Wait(5);
        Assert.Equal(herbs, Global.mInterClient.BagItemNumDic.GetValueOrDefault(lotus) - before);
        Assert.False(loader.mShowLoading);
        Assert.Equal(struck, loader.objContent.Active);
    }
}
