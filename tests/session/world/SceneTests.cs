using InterMsg;
using Lantern.Engine;
using Lantern.Practice;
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
        (DisplayMap.mOneAttack, DisplayMap.mOneSkill) = (true, 6);
        Hear(new cNotifyDie { srcid = One, attacker = (int)Me.mID }, new cNotifyMapBye { id = One });
        // An order to strike ends with the one whom it was about.
        Assert.Equal((1, false, 0), (kills, DisplayMap.mOneAttack, DisplayMap.mOneSkill));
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

    [Fact]
    public void OfTwoInReachTheOneWhoWasMetFirstIsOffered()
    {
        Hear(Meet(7001, InterGhost.GHOST_TYPE_NPC, 2, 0));
        Hear(Meet(7002, InterGhost.GHOST_TYPE_NPC, 1, 0));
        Hands.Wait(1.5f);
        Assert.Equal(7001u, Global.mGameMsgReceive!.NearNPCscrid);
        Command("/go lanternford 60 30");
        Assert.Equal(0u, Global.mGameMsgReceive.NearNPCscrid);
    }

    [Fact]
    public void LeapsAndEffectsAreThoseOfTheMapThatHeIsOn()
    {
        foreach (var (map, leaps) in new[] { ("mistfall", new[] { 1, 2 }), ("lanternford", []), ("mistfall", [1, 2]) })
        {
            Go(map, 60, 20);
            Assert.Equal(leaps, DisplayMap.mapLeapPointId);
            Assert.Empty(DisplayMap.mGround!.mMapIsThereEffTag);
            DisplayMap.mGround.mMapIsThereEffTag.Add("rain");
        }
    }

    [Fact]
    public void ABarrierIsSeenUnlessTheServerHoldsItOpen()
    {
        var barrier = new Node("3").Add<MapBlockItemData>();
        var look = barrier.m_animationBlock = new Node("look", barrier.Node);
        foreach (var (operation, key, seen) in new[] { (1, 4, true), (1, 3, false), (0, 3, true) })
        {
            Hear(new S_C_Map_DBlock_Key_Change { operation = operation, key = [key] });
            Assert.Equal(seen, look.Active);
        }
    }

    [Fact]
    public void WhoFollowsTheParadeAsksWhereItIsUntilHeAgreesToLeaveIt()
    {
        var asked = 0;
        World.Server.Heard += request => asked += request is cReqCommonLuaMsg { sysname: "WeddingParty", msgid: 104 } ? 1 : 0;
        var hero = DisplayMap.mTarget!;
        hero.SetWeddingPartyFollow(true);
        Assert.True(hero.IsWeddingPartyFollowMode(true));
        Hands.Wait(1);
        Assert.Equal(1, asked);
        Hands.Tap(Global.GetTip("Sure_tip2"));
        Assert.False(hero.IsWeddingPartyFollowMode(false));
    }

    /// <summary>Without room for it, the plant stays; he is done with it all the same.</summary>
    [Theory]
    [InlineData(false, false, 1)]
    [InlineData(true, false, 0)]
    [InlineData(false, true, 0)]
    public void APlantIsGatheredUnlessABlowEndsItOrTheBagIsFull(bool struck, bool full, int herbs)
    {
        const int lotus = 1302, sword = 20011;
        Go("mistfall", 84.5f, 70);
        var bags = World.Server.World.Get<Bags>();
        if (full) bags.Give(Player, new Pile(sword, bags.Bag(Player).Room(Player)));
        var before = Global.mInterClient!.BagItemNumDic.GetValueOrDefault(lotus);
        // Somebody whom he chose before, and who came into view first, does not keep him from it.
        var seen = Global.mInterClient.mMap.mGhosts;
        var sorted = seen.OrderBy(one => one.Value.mType).ToArray();
        seen.Clear();
        foreach (var (key, ghost) in sorted) seen.Add(key, ghost);
        DisplayMap.mMonTarget = seen.Values.First(ghost => ghost.mType == InterGhost.GHOST_TYPE_PLAYER).mID;
        Hands.Tap("Gather");
        var loader = DisplayMap.mPlantLoading!;
        Assert.True(Hands.WaitFor(() => loader.spriteFg.FillAmount > 0.3f));
        Assert.True(DisplayMap.mTarget!.mIsCollect);
        // A blow that misses spoils nothing.
        Player.HurtAt = World.Server.World.Now;
        if (struck) MsgDispatch.SendMsg(LocalMsgType.MAIN_CHARACTER_HP_CHANGE, true);
        Hands.Wait(5);
        Assert.Equal(herbs, Global.mInterClient.BagItemNumDic.GetValueOrDefault(lotus) - before);
        Assert.False(loader.mShowLoading);
        Assert.Equal(struck || full, loader.objContent.Active);
        Assert.Equal(struck, (bool)DisplayMap.mTarget!.AttackTarget);
    }
}
