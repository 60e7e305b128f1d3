using InterMsg;
using Lantern.Engine;
using Lantern.Practice;
using MarloEngine;

namespace Lantern.Tests;

/// <summary>What is written over heads is right, and can be read.</summary>
public sealed class PlateTests : InTheWorld
{
    private const uint One = 70001, Two = 70002;

    private static float AlphaOf(Component overHead) => overHead.Node.Need<Panel>().Alpha;

    private static IEnumerable<string> Over(uint id) => Hands.Words(SceneUIManager.PlateOf(id)!.Node);

    [Fact]
    public void AMonsterInTownIsNamedOnlyWhileItIsTheTarget()
    {
        Hear(Wolf(One));
        MsgDispatch.SendMsg(InterProtocol.cNotifyNPCNameChange, One, true);
        Assert.Empty(Over(One));
        DisplayMap.mTarget!.AttackTarget = Layer.find_object(One);
        Hear(new cNotifyHPMPChange { id = One, hp = 25 });
        var plate = SceneUIManager.PlateOf(One)!;
        Assert.Equal(["Lv 3 Somebody"], Over(One));
        Assert.Equal((true, 0.25f), (plate.hpProgress_sd.Active, plate.hpColor_spr.FillAmount));
        Hear(new cNotifyForceMove { srcid = One, action = 3, newx = Me.mX, newy = Me.mY + 30 });
        Hands.Wait(1);
        Assert.Equal((true, false), (plate.name_lbl.Node.Active, plate.hpProgress_sd.Active));
        DisplayMap.mTarget.AttackTarget = null;
        Hear();
        Assert.Empty(Over(One));
        Assert.False(plate.hpProgress_sd.Active);
    }

    [Fact]
    public void ADeadBossCountsDownUntilHeIsBack()
    {
        var boss = Wolf(One, marks: 1);
        ((cNotifyMapMeet)boss[0]).mNameHeight = 900;
        Hear(boss);
        Assert.True(SceneUIManager.PlateOf(One)!.hpProgress_sd.Active);
        Hear(new cNotifyDie { srcid = One }, new cNotifyBossDie { srcID = One, countDown = 90 });
        // However tall he was, it stands over his stone.
        Assert.InRange(SceneUIManager.PlateOf(One)!.nameOffset.Y, 0, 2);
        Assert.Equal([Global.GetTip("S_H_N_I_D_11685", "Somebody", TimeFormatHelper.BuildTimeString(90))], Over(One));
        Hands.Wait(1);
        Assert.Equal([Global.GetTip("S_H_N_I_D_11685", "Somebody", TimeFormatHelper.BuildTimeString(89))], Over(One));
        Hear(new cNotifyRelive { srcid = One });
        Assert.Equal(["Lv 3 Somebody"], Over(One));
        Assert.False(Layer.find_object(One)!.isDie);
    }

    [Fact]
    public void WhoHasAQuestBearsAShiningSignAndWhoOnlyTalksAQuietOne()
    {
        Assert.Equal([("Elder Wen", "img_wenhao1_1")], Signs(shining: true));
        Assert.Contains(("Healer Su", "img_NPC3"), Signs(shining: false));
        Global.mInterClient!.NormalChat("/level 8", 0);
        Hands.Wait(2);
        Assert.Contains(("Healer Su", "img_NPC3"), Signs(shining: true));

        static (string, string?)[] Signs(bool shining) =>
        [
            .. from plate in SceneUIManager.sceneObjHeadNames.Values
               where plate.npcTaskStatus_spr.Node.ActiveSelf && plate.npcTaskEffect_go.ActiveSelf == shining
               select (plate.playerName, plate.npcTaskStatus_spr.SpriteName),
        ];
    }

    [Fact]
    public void ANameFarAwayIsNeverSeenAndAPlateKeepsNothingOfItsLastBearer()
    {
        Hear(Meet(One, InterGhost.GHOST_TYPE_PLAYER));
        var plate = SceneUIManager.PlateOf(One)!;
        (plate.ig!.mGuildName, plate.ig.mCoupleName, plate.ig.mNation) = ("Night Lamps", "Mo Li", 3);
        MsgDispatch.SendMsg(InterProtocol.S_C_ChangeName, One, true);
        Assert.Equal(["Somebody", "‹Night Lamps›", "Partner of Mo Li"], Over(One));
        Assert.Equal((true, Global.SetCardNationIcon(3)), (plate.camp_spr.Node.Active, plate.camp_spr.SpriteName));
        Assert.Equal(ColorFormatHelper.ParseColorByInt(SceneNameColour.Of("Enemy")), plate.guildName_lbl.Colour);
        Hear(new cNotifyMapBye { id = One });
        Player.Tell(Meet(Two, InterGhost.GHOST_TYPE_PLANT, 0, 30));
        Assert.True(Hands.WaitFor(() => SceneUIManager.PlateOf(Two) == plate));
        Assert.Empty(Over(Two));
        Hear(new cNotifyForceMove { srcid = Two, action = 3, newx = Me.mX, newy = Me.mY + 5 });
        Assert.Equal(["Somebody"], Over(Two));
    }

    [Fact]
    public void ASummonSaysWhoseItIsAndCoinsHowManyTheyAre()
    {
        var coins = Meet(Two, InterGhost.GHOST_TYPE_MAP_ITEM, 4);
        (coins.mName, coins.mCloth) = ("Gold", Money.Gold);
        Hear(Meet(One, InterGhost.GHOST_TYPE_SLAVE), new cNotifyMapItemOwner { id = (int)Two, mNumber = 250 }, coins);
        SceneUIManager.PlateOf(One)!.ig!.mOwnerID = (int)Me.mID;
        MsgDispatch.SendMsg(InterProtocol.S_C_ChangeName, One, true);
        Assert.Contains(Me.mName + Global.GetTip("S_H_N_I_D_11691"), Over(One));
        Assert.Equal(["250 Gold"], Over(Two));
    }

    [Fact]
    public void NamesOfOthersAreHiddenAsThePlayerWishes()
    {
        Hear(Meet(One, InterGhost.GHOST_TYPE_PLAYER));
        var ghost = SceneUIManager.PlateOf(One)!.ig!;
        (ghost.mGuildName, ghost.mCoupleName) = ("Night Lamps", "Mo Li");
        Setting3DStatic.hideOtherName = true;
        MsgDispatch.SendMsg(InterProtocol.S_C_ChangeName, One, true);
        Assert.Empty(Over(One));
    }

    [Fact]
    public void ATitleStandsOverTheNameWhileItIsBorneAndNear()
    {
        // Only its bearer sees it.
        const short Lent = 11401;
        foreach (var title in new[] { "7", $"{Lent}", "office-1" })
        {
            var holder = new Node("holder").Add<TexturePicture>();
            UITextureManager.Instance.LoadCompleted(
                Graphics.Device.CreateTexture(160, 48, PixelKind.Rgba, []),
                new UITextureParam(holder.Node) { texture = holder, texturePath = AssetsManager.data_TitleTexturePath + title });
        }
        Hear(Meet(One, InterGhost.GHOST_TYPE_PLAYER));
        var plate = SceneUIManager.PlateOf(One)!;
        var plain = plate.Place.Shape;
        Bear(7);
        Assert.Equal((160, plain.Height + 50), (plate.Place.Shape.Width, plate.Place.Shape.Height));
        Bear(0);
        Assert.Equal(plain, plate.Place.Shape);
        Bear(Lent);
        Assert.Equal(plain, plate.Place.Shape);
        plate.SetOfficeTitle(1);
        Assert.True(plate.Place.Shape.Height > plain.Height);
        plate.SetOfficeTitle(0);
        Bear(7);
        Hear(new cNotifyForceMove { srcid = One, action = 3, newx = Me.mX, newy = Me.mY + 22 });
        Assert.Equal(plain, plate.Place.Shape);
        Hear(new cNotifyForceMove { srcid = One, action = 3, newx = Me.mX, newy = Me.mY + 2 });
        Assert.NotEqual(plain, plate.Place.Shape);
        Setting3DStatic.hideOtherTitle = true;
        Bear(7);
        Assert.Equal(plain, plate.Place.Shape);

        void Bear(short title)
        {
            plate.ig!.mUsedTitles[0] = title;
            MsgDispatch.SendMsg(InterProtocol.cNotifyTitleUsed, One, true);
        }
    }

    [Fact]
    public void InACrowdWhatIsCoveredIsFaintAndEveryThingOnTheGroundIsNamed()
    {
        var things = Enumerable.Range(0, 4).Select(i => Meet(One + (uint)i, InterGhost.GHOST_TYPE_MAP_ITEM, 2 + i * 0.1f, -1)).ToArray();
        foreach (var thing in things) thing.mCloth = 1201;
        Hear([.. things, .. Enumerable.Range(10, 12).Select(i => Meet(One + (uint)i, InterGhost.GHOST_TYPE_PLAYER, -2 + i % 4 * 0.3f, i / 4))]);
        var target = Layer.find_object(One + 21);
        DisplayMap.mTarget!.AttackTarget = target;
        for (var second = 0; second < 20; second++)
        {
            Hands.Wait(1);
            var seen = SceneUIManager.sceneObjHeadNames.Values.Select(plate => plate.Place)
                .Concat(SceneUIManager.sceneNpcHeadsTalk.Values.Select(bubble => bubble.Place)).Where(head => head.HasRoom).ToList();
            Assert.DoesNotContain(seen, one => seen.Any(other => other != one && one.Box.Grow(-3).Overlaps(other.Box.Grow(-3))));
            Assert.All([.. things.Select(thing => thing.mID), target!.mParam, Me.mID], id => Assert.Contains(SceneUIManager.PlateOf(id)!.Place, seen));
        }
        var crowd = Enumerable.Range(10, 12).Select(i => SceneUIManager.PlateOf(One + (uint)i)!.Node.Need<Panel>());
        var depths = crowd.ToLookup(plate => MathF.Round(plate.Alpha, 2), plate => plate.Depth);
        Assert.Equal([0.33f, 1], depths.Select(kind => kind.Key).Order());
        Assert.True(depths[0.33f].Max() < depths[1].Min());
    }

    [Fact]
    public void AVoiceIsSeenAsFarAsItsSpeakerButTheDeadAreSilent()
    {
        Hear(Meet(One, InterGhost.GHOST_TYPE_MONSTER, 6, 25), Meet(One + 1, InterGhost.GHOST_TYPE_MONSTER, 0, 25));
        var (bubble, behindTheOwnName) = (Say(One), Say(One + 1));
        Hands.WaitFor(() => bubble.offset_tf.Active && behindTheOwnName.offset_tf.Active);
        Hands.Wait(0.5f);
        Assert.Equal((1, 0), (AlphaOf(bubble), AlphaOf(behindTheOwnName)));
        Hear(new cNotifyDie { srcid = One });
        Assert.Equal(0, AlphaOf(bubble));

        SceneHeadTalkItemData Say(uint speaker)
        {
            var node = ((Player3D)Layer.find_object(speaker)!).Node;
            SceneUIManager.InitSceneNpcTalk(speaker, node, "Somebody", ["Who goes there?"], 200, 1);
            return SceneUIManager.sceneNpcHeadsTalk[node.InstanceId];
        }
    }

    [Fact]
    public void WhatIsSaidCanBeReadForThreeSeconds()
    {
        Hear(Wolf(One));
        var figure = Layer.find_object(One)!;
        SceneUIManager.InitSceneNpcTalk(One, figure.Node, "Somebody", ["Who goes there?"], 200, 60);
        var bubble = SceneUIManager.sceneNpcHeadsTalk[figure.Node.InstanceId];
        Assert.True(Hands.WaitFor(() => bubble.offset_tf.Active, 6));
        Hands.Wait(2.5f);
        Assert.True(bubble.offset_tf.Active);
        Hands.Wait(1);
        Assert.False(bubble.offset_tf.Active);
    }

    /// <summary>As a rider's, whose name reaches up to them.</summary>
    [Fact]
    public void TheOwnNameComesDownFromTheIconsButNotIntoTheFace()
    {
        var own = SceneUIManager.PlateOf(Me.mID)!.Place;
        var box = own.Box;
        HeadCrowd.Share([own], [new Rectangle(box.Left, box.Top - 20, 10, 40)]);
        Assert.True(own.HasRoom);
        Assert.InRange(own.Lift, -30, -18);
        HeadCrowd.Share([own], [new Rectangle(box.Left, box.Bottom - 60, 10, 400)]);
        Assert.Equal((false, 0), (own.HasRoom, own.Lift));
    }

    [Fact]
    public void NoNameLiesUnderTheMainScreen()
    {
        Hear([.. Enumerable.Range(0, 90).Select(i => Meet(One + (uint)i, InterGhost.GHOST_TYPE_PLAYER, i % 15 - 7, i / 15 * 2))]);
        Hands.Wait(4);
        Node[] parts = [Shown<MiniTaskControllerData>().bg_spr.Node, .. Ui.Root.GetAllBelow<IconButtonData>(inactive: false).Select(icon => icon.Node)];
        var boxes = parts.Select(part => part.Need<Widget>().Area.Move(new(part.Position.X, part.Position.Y)).Grow(-3)).ToList();
        var below = SceneUIManager.sceneObjHeadNames.Values.Select(plate => plate.Place).Where(head => boxes.Any(head.Box.Overlaps)).ToList();
        Assert.NotEmpty(below);
        Assert.All(below, head => Assert.Equal(0, head.Strength));
    }

    [Fact]
    public void TheSignOfLuckEndsWithTheErrand()
    {
        var plate = SceneUIManager.PlateOf(Me.mID)!;
        MsgDispatch.SendMsg("YunShiPanel_data", 3, true);
        Assert.Equal((true, "qiyun3"), (plate.qiYunSpr_spr.Node.Active, plate.qiYunSpr_spr.SpriteName));
        Hands.Wait(0.1f);
        Assert.False(plate.qiYunSpr_spr.Node.Active);
    }

    [Fact]
    public void InAWarOfGuildsNamesSayWhoIsAFriendAndColumnsWhoseTheyAre()
    {
        const int Friend = 0x55EE67, Foe = 0xFF0000;
        Hear([Meet(One, InterGhost.GHOST_TYPE_PLAYER), .. Wolf(Two, 4)]);
        DisplayMap.mGuildWarMainCTeam = 1;
        var (player, column) = (SceneUIManager.PlateOf(One)!, SceneUIManager.PlateOf(Two)!);
        var place = new GuildWar.sGuildWarColumnPosInfo { nID = 5, nPosX = (int)column.ig!.mX, nPosY = (int)column.ig.mY };
        foreach (var (team, colour) in new[] { (1, Friend), (2, Foe) })
        {
            player.ig!.mTeamID = team;
            GuildWarNames.UpdateWarData(new() { columnlist = { new() { nID = 5, strOwner = "Lamps", nOwnerCamp = team } } });
            GuildWarNames.UpdateMonsterData(new() { posList = { place } });
            Assert.Equal((colour, colour), (player.player!.SpecialNameColor, column.player!.SpecialNameColor));
        }
        Assert.Equal("Somebody\n(Lamps)", column.player!.SpecialName);
        GuildWarNames.UpdateWarData(new() { columnlist = { new() { nID = 5, strOwner = "Hats", nOwnerCamp = 1 } } });
        Assert.Equal(("Somebody\n(Hats)", Friend), (column.player.SpecialName, column.player.SpecialNameColor));
    }

    [Theory]
    [InlineData("Lamps", 0, "bar-green")]
    [InlineData("Hats", 0, "bar-health")]
    [InlineData("Lamps", 1, "img_zjm_xxtd")]
    public void TheBarOfAGuildsPigSaysWhoseItIsAndWhetherItIsBeingSlain(string guild, int slain, string bar)
    {
        Me.mGuildName = "Lamps";
        Hear(Wolf(One));
        var plate = SceneUIManager.PlateOf(One)!;
        plate.ig!.mUniqueID = Global.GetMonsterPigOnlyId;
        ModelManager.Instance.Get<LogicLibrary.BangPaiActivityPanelLogic>().pigMeetDatas[One] = new() { sGuildName = guild, nKillFlag = slain };
        plate.UpdateBeHurtData();
        Assert.Equal(bar, plate.hpColor_spr.SpriteName);
    }

    [Fact]
    public void ANameFollowsItsBearerIntoATeamAndOut()
    {
        Hear(Meet(One, InterGhost.GHOST_TYPE_PLAYER, 3, 3));
        Me.mGroupID = 5;
        foreach (var (team, isFriend) in new[] { (5, true), (0, false) })
        {
            Hear(new cNotifyGroupInfo { id = One, group_id = team });
            Assert.Equal(isFriend, SceneUIManager.PlateOf(One)!.ig!.mNameColor == SceneNameColour.Of("SameGroup"));
        }
    }

    [Fact]
    public void TheColourOfANameSaysHowSomebodyStandsToThePlayer()
    {
        (Me.mNation, Me.mAllyNation, Me.mGroupID, Me.mTeamID, Me.mGuildName, Me.mGuildTitle) = (1, 2, 5, 6, "Lamps", 102);
        (int Mode, InterGhost Other, string Colour)[] cases =
        [
            (100, new() { mNation = 1, mGroupID = 5 }, "AttackModeRed"),
            (101, new() { mNation = 3, mGroupID = 5 }, "SameGroup"),
            (101, new() { mNation = 1 }, "SameCountry"),
            (101, new() { mNation = 2 }, "AllyCountry"),
            (104, new() { mNation = 3 }, "Enemy"),
            (102, new() { mNation = 3, mGroupID = 5 }, "AttackModeGreen"),
            (102, new() { mNation = 2 }, "SameCountry"),
            (102, new() { mNation = 3 }, "AttackModeRed"),
            (103, new() { mGuildName = "Lamps", mGuildTitle = 101 }, "Default"),
            (103, new() { mGuildName = "Lamps", mGuildTitle = 102 }, "AttackModeGreen"),
            (103, new() { mGuildName = "Hats", mGuildTitle = 102, mNation = 1 }, "SameCountry"),
            (105, new() { mTeamID = 6 }, "AttackModeGreen"),
            (105, new() { mTeamID = 7, mNation = 1 }, "AttackModeRed"),
        ];
        Assert.All(cases, each =>
        {
            Me.mAttackMode = each.Mode;
            Assert.Equal(each.Colour, Standing.OfPlayer(each.Other, Me, sparesNation: true, war: false));
        });
        foreach (var (guild, colour) in new[] { ("Lamps", "AttackModeGreen"), ("Hats", "AttackModeRed") })
        {
            Assert.Equal(colour, Standing.OfPlayer(new() { mGuildName = guild, mNation = 1 }, Me, sparesNation: true, war: true));
        }
        (InterGhost Other, string Monster, string? Cart)[] beasts =
        [
            (new() { mIsBeHurt = 1 }, "Monster", null),
            (new() { mIsBeHurt = 1, mTeXiao = 1 }, "BOSS", null),
            (new() { mIsBeHurt = 1, mNation = 2 }, "AttackModeGreen", "AllyCountry"),
            (new() { mIsBeHurt = 1, mNation = 3 }, "Monster", "Enemy"),
            (new() { mIsBeHurt = 1, mTeamID = 6 }, "AttackModeGreen", null),
            (new() { mIsBeHurt = 0, escortCarOwnerId = Me.roleID }, "AttackModeGreen", "AttackModeGreen"),
        ];
        Assert.All(beasts, each => Assert.Equal((each.Monster, each.Cart), (Standing.OfMonster(each.Other, Me), Standing.OfCart(each.Other, Me))));
    }
}
