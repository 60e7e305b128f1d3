using System.Numerics;
using InterMsg;
using Lantern.Engine;
using Lantern.Practice;
using MarloEngine;

namespace Lantern.Tests;

/// <summary>What the server says of those in view comes true on the map.</summary>
public sealed class HappeningTests : InTheWorld
{
    private const uint One = 70001, Two = 70002;

    private static Player3D Figure(uint id) => (Player3D)Layer.find_object(id)!;

    /// <summary>Without an action he walks; the others are set down, pushed, dashing and carried off.</summary>
    [Theory]
    [InlineData(null)]
    [InlineData(0)]
    [InlineData(1)]
    [InlineData(2)]
    [InlineData(3)]
    public void HoweverSomebodyIsMovedHeEndsWhereTheServerHasHim(int? action)
    {
        Hear(Meet(One, InterGhost.GHOST_TYPE_PLAYER, 0, 2));
        var goal = new Vector2(Me.mX + 1, Me.mY + 5);
        Hear(action is null
            ? new cNotifyWalk { srcid = One, newx = goal.X, newy = goal.Y, dir = 4, walkSpeedGap = 100 }
            : new cNotifyForceMove { srcid = One, newx = goal.X, newy = goal.Y, action = action.Value });
        Hands.Wait(2);
        Assert.InRange(Vector2.Distance(goal, new(Figure(One).GetTransformX(), Figure(One).GetTransformZ())), 0, 0.1f);
    }

    [Fact]
    public void ACorrectionOfHisPlaceTakesNeitherHisTargetNorHisFight()
    {
        Hear(Wolf(One, 9, 0));
        (DisplayMap.mTarget!.AttackTarget, DisplayMap.mAutoFightState) = (Figure(One), 2);
        Hear(new cNotifyForceMove { srcid = Me.mID, newx = Me.mX + 1, newy = Me.mY, action = 0 });
        Assert.Equal((Layer.find_object(One), 2), (DisplayMap.mTarget.AttackTarget, DisplayMap.mAutoFightState));
    }

    [Fact]
    public void HeSpeaksToWhomHeWasSentToThoughACartStandsInView()
    {
        var cart = JsonDB.Get_mondefDB(20001)!;
        cart._boss_type = 13;
        try
        {
            Hear(Wolf(One));
            Hear(Meet(Two, InterGhost.GHOST_TYPE_NPC, 0, 6), new cNtyNpcAddInfo { id = Two, mNpcDefId = 10012 });
            Hear(new cNotifyFindRoadGotoNotify { map = "lanternford#1", x = Me.mX, y = Me.mY + 6, target = "10012" });
            Assert.True(Hands.WaitFor(() => !DisplayMap.mIsCrossAuto && DisplayMap.mLastFindTargetName == ""));
            Hands.Wait(0.1f);
            Assert.False(DisplayMap.mTarget!.AttackTarget);
        }
        finally
        {
            cart._boss_type = 0;
        }
    }

    [Theory]
    [InlineData(true, AutoFightState.AUTO_FIGHTING)]
    [InlineData(false, AutoFightState.AUTO_NONE)]
    public void WhoComesToAPackFightsAnyOfItForAQuestAlone(bool onQuest, int state)
    {
        Hear(Wolf(One));
        (DisplayMap.mIsDoTask, DisplayMap.mLastFindTargetName) = (onQuest, "anymonster");
        Global.mGameMsgReceive!.processGotoEnd();
        Assert.Equal((state, onQuest), (DisplayMap.mAutoFightState, (bool)DisplayMap.mTarget!.AttackTarget));
    }

    [Fact]
    public void OfTwoPigsHeSpeaksToHisOwnGuildsThoughHeCouldStrikeTheOther()
    {
        const int GuildPig = 23001;
        foreach (var (id, away) in new[] { (One, 9), (Two, 2) })
        {
            var pig = Meet(id, InterGhost.GHOST_TYPE_MONSTER, 0, away);
            pig.mIsBeHurt = id == Two ? 0 : 1;
            Hear(pig, new cNotifyMonsterAddInfo { id = id, mLevel = 3, mMonsterTypeID = GuildPig });
        }
        DisplayMap.mLastFindTargetName = $"{GuildPig}";
        Global.mGameMsgReceive!.processGotoEnd();
        Assert.Equal(Two, Global.mGameMsgReceive.LastFindNpcID);
    }

    [Theory]
    [InlineData(true, 0, "otherCutHp")]
    [InlineData(true, 0x2, "crit")]
    [InlineData(true, 0x2 | 0x8, "crit poJia")]
    [InlineData(true, 0x20 | 0x2, "miss")]
    [InlineData(false, 0x2, "")]
    public void ABlowTakesLifeButHasNumbersOnlyWhereItConcernsThePlayer(bool own, int flags, string numbers)
    {
        Hear([.. Wolf(One), .. Wolf(Two)]);
        Player.Tell(new cNotifyInjury { srcid = One, attacker = (int)(own ? Me.mID : Two), newhp = 60, change = 40, flags = flags });
        Assert.True(Hands.WaitFor(() => Figure(One).mCurHp == 60));
        var shown = Ui.Root.GetAllBelow<RisingText>(inactive: false).Select(text => text.labelType.ToString()).Order();
        Assert.Equal(numbers, string.Join(' ', shown));
    }

    [Fact]
    public void ASeriesOfKillsIsCalledOutUntilItPauses()
    {
        Go("mistfall", 56, 20);
        var calls = new List<string>();
        Global.uiMsgReceive!.Listen<string>(LocalMsgType.KILLING_SOUND, calls.Add);
        var next = One;
        foreach (var pause in new[] { 0, 0, 0, 5, 0, 0, 0, 0, 0, 0 })
        {
            Hands.Wait(pause);
            Hear(Meet(++next, InterGhost.GHOST_TYPE_PLAYER));
            Hear(new cNotifyDie { srcid = next, attacker = (int)Me.mID });
        }
        Assert.Equal(new[] { 10383, 10384, 10385, 10384, 10385, 10386, 10387, 10384 }.Select(key => Global.GetTip("G_M_R_" + key)), calls);
        Assert.Superset(calls.Select(call => "audio_" + call).ToHashSet(), AudioManager.instance!.hasLoadAudioIDList.ToHashSet());
    }

    [Theory]
    [InlineData(9, 0, false)]
    [InlineData(10, 0, true)]
    [InlineData(10, 0x10, false)]
    public void AMonsterThatHeSlaysIsThrownBackOnceHeIsStrongUnlessItStandsFast(int level, int marks, bool thrown)
    {
        Command($"/level {level}");
        Hear(Wolf(One, 2, 0, marks));
        var before = Figure(One).GetTransformX();
        Hear(new cNotifyDie { srcid = One, attacker = (int)Me.mID });
        Assert.Equal(thrown, Figure(One).GetTransformX() > before + 1);
    }

    [Theory]
    [InlineData("strikes")]
    [InlineData("dies")]
    public void ABossGathersStrengthOnceAtATimeUntilHeStrikesOrFalls(string end)
    {
        Hear(Wolf(One, marks: 1));
        var (scene, begin) = (Global.mGameMsgReceive!, new Dictionary<string, object> { ["player"] = Figure(One), ["srcId"] = One });
        scene.LoadBossSkillEffectDone(Node.Template("effect"), begin);
        var first = scene.mBossUseSkillEffectDic[One];
        scene.LoadBossSkillEffectDone(Node.Template("effect"), begin);
        var second = scene.mBossUseSkillEffectDic[One];
        Hands.Wait(0.1f);
        Assert.Equal((true, false), (first.Destroyed, second.Destroyed));
        Hear(end == "dies" ? new cNotifyDie { srcid = One } : new cNotifyBossUseSkill { srcId = (int)One, type = 2 });
        Assert.True(second.Destroyed);
        Assert.Empty(scene.mBossUseSkillEffectDic);
    }

    [Fact]
    public void OnlyALossOfLifeHurtsHimTheFirstOneToo()
    {
        var hurt = new List<bool>();
        Global.uiMsgReceive!.Listen<bool>(LocalMsgType.MAIN_CHARACTER_HP_CHANGE, hurt.Add);
        foreach (var lost in new[] { 2, 5, 5, 3 }) Hear(new cNotifyHPMPChange { id = Me.mID, hp = Me.mMaxHp - lost });
        Assert.Equal([true, true, false, false], hurt);
    }

    /// <summary>It may be told to rise, and to die again, before it has begun to fall.</summary>
    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void AMonsterThatRisesAtOnceStandsUnlessItDiesAgain(bool diesAgain)
    {
        Hear(Wolf(One));
        Hear([new cNotifyDie { srcid = One }, new cNotifyRelive { srcid = One }, .. diesAgain ? new[] { new cNotifyDie { srcid = One } } : []]);
        Assert.Equal(diesAgain, Figure(One).isDie);
    }

    [Fact]
    public void WhereTheDeadRiseByThemselvesTheWorldIsGreyUntilHeDoes()
    {
        DisplayMap.CrossAutoFindRoad("mistfall", 56, 20, "", 0, FindCountryType.TargetCountry, false, false);
        Hear(new cNotifyMapOption { mapId = "lanternford", mOptionAutoAlive = 1 }, new cNotifyDie { srcid = Me.mID });
        var grey = Global.uiMsgReceive!._GameCameraEffect!;
        Assert.True(grey.Enabled);
        Assert.Empty(Hands.Buttons());

        Hear(new cNotifyRelive { srcid = Me.mID });
        Assert.False(grey.Enabled);
        Assert.NotEmpty(Hands.Buttons());
        // Where he was going he has forgotten.
        Assert.Equal((false, false, ""), (DisplayMap.mIsCrossAuto, DisplayMap.mTarget!.mFinding, DisplayMap.mContinuFindRoud));
    }

    [Fact]
    public void ThingsAreHandedOverOnlyWhereTheMapSaysSo()
    {
        var reached = new List<string>();
        foreach (var map in new[] { "lanternford", "mistfall" })
        {
            Go(map, 58, map == "mistfall" ? 20 : 54);
            var before = Global.mInterClient!.BagItemNumDic.GetValueOrDefault(1201);
            // Far from him, as after a spell.
            Player.Place!.Add(new LyingItem(new Pile(1201, 1), JsonDB.Get_itemdefDB(1201)!, Player, Player) { X = Player.X + 8 });
            Hands.Wait(2);
            if (Global.mInterClient.BagItemNumDic.GetValueOrDefault(1201) > before) reached.Add(map);
        }
        Assert.Equal(["mistfall"], reached);
    }

    [Fact]
    public void AMerchantLooksLikeHisCartAndIsNamedAfterItOnlyWhileHeDrivesIt()
    {
        const int robe = 61002;
        var merchant = Meet(One, InterGhost.GHOST_TYPE_PLAYER);
        merchant.mCloth = robe;
        Hear(merchant);
        var (name, looks) = (SceneUIManager.PlateOf(One)!.name_lbl, Figure(One).mPlayer3DRenderComponent);
        Hear(new cNtyEscortCarInfo { uid = (int)One, status = CartStatus.Driving, carQua = 3 });
        Assert.Equal(Global.GetTip("YabiaoNameTips", "Somebody", ColorFormatHelper.GetColorNameByQuality(3)), name.Text);
        Assert.Equal(JsonDB.Get_EscortCarCfgDB(3)!._model, looks.dressingClothId);
        Hear(new cNtyEscortCarInfo { uid = (int)One, status = CartStatus.Driving, carQua = 4, isChangeQua = 1 });
        Assert.Equal(JsonDB.Get_EscortCarCfgDB(4)!._model, looks.dressingClothId);
        Hear(new cNtyEscortCarInfo { uid = (int)One });
        Assert.Equal(("Somebody", robe), (name.Text, looks.dressingClothId));
    }

    [Fact]
    public void ALightThatHeWalksIntoQuickensHimAndGoesOut()
    {
        Go("reedmarsh", 84, 66);
        var light = Player.Place!.Around<MarshLight>(84, 70, 1).Single();
        Global.mInterClient!.TriggerGhostItem(light.Id, 84, 70, 84, 70);
        Hands.Wait(0.5f);
        Assert.Empty(Player.Buffs);
        Hands.Press((Key)'w', 1);
        Hands.Wait(0.5f);
        Assert.Equal([1004], Player.Buffs.Select(buff => buff.Row._id));
        Assert.Null(Layer.find_object(light.Id));
    }

    [Fact]
    public void ALightThatIsAskedForTwiceComesBackOnce()
    {
        Go("reedmarsh", 84, 69);
        var light = Player.Place!.Around<MarshLight>(84, 70, 1).Single();
        for (var i = 0; i < 2; i++) Global.mInterClient!.TriggerGhostItem(light.Id, 84, 70, 84, 70);
        Hands.Wait(62);
        Assert.Single(Player.Place.Around<MarshLight>(84, 70, 1));
    }
}
