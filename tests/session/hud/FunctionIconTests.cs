using GameActivity;
using Lantern.Engine;
using Lantern.Practice;
using LogicLibrary;
using MarloEngine;

namespace Lantern.Tests;

public sealed class FunctionIconTests : MainScreen
{
    private const int Skills = 1036, Settings = 1278, Tactics = 1279, Reminders = 1281;

    /// <summary>A newcomer has no icons; these three lead somewhere from level 1.</summary>
    public FunctionIconTests()
    {
        foreach (var (place, id) in new[] { Skills, Tactics, Reminders }.Index())
        {
            JsonDB.main_btn_configDBDict[id] = new() { _system_id = id, _row = 1, _pos = place + 2, _need_move = 1, _icon_name = $"{id}" };
        }
        Player.World.Get<Lantern.Practice.Icons>().Tell(Player);
        Hands.Wait(1);
    }

    private static IconsManagerData Icons => LittleMapData.Instance!.iconsManagerData;

    [Fact]
    public void EveryIconOpensAWindow()
    {
        var icons = Icons.Logic.buttonDic.Keys.Where(icon => icon.Node.Active).ToList();
        Assert.NotEmpty(icons);
        foreach (var icon in icons)
        {
            Tap(icon.Node);
            Assert.True(OpensAWindow(), icon.Node.Name);
            UIManager.GetInstance().CloseAll();
            Hands.Wait(1);
        }
    }

    [Fact]
    public void TuckedAwayTheyStayAwayThroughALevelAndTheArrowBearsTheirRedPoint()
    {
        var icon = Icons.Logic.SubIconObjs[Tactics].Node;
        var home = icon.Position;
        Tap(Icons.arrow_go);
        Hands.Wait(0.2f);
        MsgDispatch.SendMsg(LocalMsgType.LEVELUP);
        Tell(999, 2, new RedPoint.RedPointInfo { windowid = Tactics, redpointnum = 1 });
        Hands.Wait(1.5f);
        Assert.False(CanTap(icon));
        Assert.True(Icons.pickUpRedPoint.Active);

        Tap(Icons.arrow_go);
        Hands.Wait(1);
        Assert.Equal(home.X, icon.Position.X, 0.1f);
        foreach (var points in new[] { 0, 1 })
        {
            Tell(999, 2, new RedPoint.RedPointInfo { windowid = Tactics, redpointnum = points });
            Hands.Wait(1.5f);
            Assert.Equal(points > 0, Icons.pickUpRedPoint.Active);
        }
    }

    [Fact]
    public void InTownOnlyTheWayToBossesStaysWhenTheyAreTuckedAway()
    {
        Command("/level 20");
        Hands.Wait(1);
        var online = MainPanel.instance!.onLine_go;
        Assert.True(CanTap(online));
        Tap(Icons.arrow_go);
        Hands.Wait(1);
        Assert.Equal([Icons.btnBoss], Icons.Logic.buttonDic.Keys.Where(icon => CanTap(icon.Node)));
        Assert.False(CanTap(online));
        Tap(Icons.arrow_go);
        Hands.Wait(1);
        Assert.True(CanTap(Icons.btnShouChong.Node) && CanTap(online));

        // The note below it goes when it is closed.
        Tell(67, 3, new PushPanelNamespace.PushPanel { nId = IconButtonData.FirstRecharge });
        Hands.Wait(1);
        Tap(Icons.firstRechargeWindow.GetAllBelow<Sprite>().Single(sprite => sprite.SpriteName == "close").Node);
        Assert.False(Icons.firstRechargeWindow.Active);
    }

    [Fact]
    public void WhereBossesLiveOnlyTheWayToOthersStaysBesideTheWayOut()
    {
        Command("/level 20");
        Hands.Wait(1);
        Assert.True(CanTap(Icons.btnShouChong.Node));
        Command("/go secret1 60 16");
        Hands.Wait(6);
        Assert.Equal([Icons.btnBoss], Icons.Logic.buttonDic.Keys.Where(icon => CanTap(icon.Node)));
        Command("/go lanternford 60 54");
        Hands.Wait(6);
        Assert.True(CanTap(Icons.btnShouChong.Node));
    }

    [Fact]
    public void AnIconShinesUntilItIsTapped()
    {
        var icon = Icons.Logic.SubIconObjs[Skills];
        Tell(37, 3, new IconOpen.IconBlinkID { nIconid = Skills });
        Assert.True(icon.objOpenEffect.ActiveSelf);
        Tap(icon.Node);
        Command("/level 2");
        Assert.False(icon.objOpenEffect.ActiveSelf);
    }

    [Fact]
    public void WhatOpenedLastShinesAfterALoginTooUntilItIsTapped()
    {
        const int Goals = 1060;
        Command("/level 12");
        LogInAgain();
        Hands.Wait(1);
        Assert.True(Shines());
        Tap(Icon().Node);
        Hands.Wait(1);
        LogInAgain();
        Hands.Wait(1);
        Assert.False(Shines());

        static IconButtonData Icon() => Icons.Logic.buttonDic.Keys.Single(icon => icon.UID == Goals);
        static bool Shines() => Icon().objOpenEffect.ActiveSelf;
    }

    [Fact]
    public void AnEventLiesBehindItsHubAndCountsDownThere()
    {
        JsonDB.Get_main_btn_configDB(Reminders)!._row = 4;
        Assert.False(Icons.btnHuoDong.Node.Active);
        Tell(61, 7, new NotifySingleIcon { Freshicon = new IconPic { nID = Reminders, nPos = 0, nCountDown = 3661 } });
        Hands.Wait(1.7f);
        // What shines behind the hub makes the hub shine.
        Tell(37, 3, new IconOpen.IconBlinkID { nIconid = Reminders });
        Assert.Equal(1, Session.serverOpenEffectDic.GetValueOrDefault(Session.HDUID));
        Tap(Icons.btnHuoDong.Node);
        Hands.Wait(0.5f);
        var icon = Icons.Logic.SubIconObjs[Reminders];
        Assert.True(CanTap(icon.Node));
        Assert.Equal("01:00:59", icon.TimeLabel.Text);

        Hands.Tap(new System.Numerics.Vector2(640, 420));
        Assert.False(icon.Node.Active);
    }

    [Fact]
    public void NoIconLiesBehindItself()
    {
        foreach (var (id, behind) in new[] { (Tactics, Reminders), (Reminders, Tactics), (Skills, Skills) })
        {
            Tell(61, 7, new NotifySingleIcon { Freshicon = new IconPic { nID = id, nEnterIconID = $"{behind}" } });
        }
        Assert.Equal([Reminders], Session.iconEnterIdDic.Keys);
    }

    [Fact]
    public void AGreatEventHasOneIconUntilItsTimeIsOverOrTheServerEndsIt()
    {
        foreach (var (id, seconds) in new[] { (1, 60), (1, 2), (2, 0), (3, 2), (3, 60) })
        {
            var news = new Dictionary<string, object> { ["eventID"] = id, ["countdownSec"] = seconds };
            MsgDispatch.SendMsg(LocalMsgType.UPDATABIGNEW, news, true);
        }
        Assert.Equal(3, Icons.BigNewGrid.GetChildList().Count);
        Hands.Wait(2.5f);
        Assert.Equal([2, 3], IconsManagerLogic.bigNewItemDic.Keys.Order());
        foreach (var id in new[] { 2, 3 }) MsgDispatch.SendMsg(LocalMsgType.CLOSEBIGNEW, id, true);
        Hands.Wait(0.1f);
        Assert.Empty(Icons.BigNewGrid.Node.Children);
        Assert.Empty(IconsManagerLogic.bigNewItemDic);
    }

    [Fact]
    public void TheFunctionsTakeThePlaceOfTheSkillsForHalfAMinuteOrAsLongAsAGuideWants()
    {
        var corner = DownControllerView.Instance!;
        var settings = corner.buttonDic[Settings].Node;
        Tap(corner.buttonSwitch_go);
        // Too soon to count.
        Tap(corner.buttonSwitch_go);
        Hands.Wait(29);
        Assert.True(CanTap(settings));
        Assert.Equal(-135, corner.buttonArrow.LocalAngles.Z, 0.1f);
        Assert.False(CanTap(corner.objHookButton));
        Hands.Wait(2);
        Assert.Equal(0, corner.buttonArrow.LocalAngles.Z, 0.1f);
        Assert.False(CanTap(settings));
        Assert.True(CanTap(corner.objHookButton));

        var guide = ModelManager.Instance.Get<GuideManagerLogic>();
        guide.isGuiding = true;
        guide.guideStep = JsonDB.guide_step_configDBDict.Keys.First();
        MsgDispatch.SendMsg("DownController_KeepShowingButtons", null, true);
        Hands.Wait(31);
        Tap(corner.buttonSwitch_go);
        Hands.Wait(1);
        Assert.True(CanTap(settings));
    }

    [Fact]
    public void TheArrowShinesAsLongAsAFunctionBehindItDoes()
    {
        var corner = DownControllerView.Instance!;
        foreach (var lit in (bool[])[true, false])
        {
            Session.mRedPointDic[Functions.Friends] = lit ? 1 : 0;
            MsgDispatch.SendMsg(LocalMsgType.FRESH_RED_POINT);
            Hands.Wait(1.5f);
            Assert.Equal((lit, lit), (corner.buttonDic[Functions.Friends].redPoint_go.ActiveSelf, corner.arrowRedPoint.ActiveSelf));
        }
    }

    [Fact]
    public void ASkillThatCanBeRaisedLightsItsIconAndIsTheFirstAdvice()
    {
        var corner = DownControllerView.Instance!;
        Assert.False(CanTap(corner.becomeStrongbutton));
        Command("/level 2");
        Hands.Wait(2);
        Tap(corner.becomeStrongbutton);
        Hands.Wait(0.3f);
        Assert.Contains(Global.GetTip("D_C_L_10736"), Words);

        Command("/level 10");
        Hands.Wait(3);
        Assert.True(Icons.Logic.SubIconObjs[Skills].objRedPoint.Active);
        Assert.True(corner.arrowRedPoint.Active);
        Assert.True(corner.becomeStrongbuttonRedPoint.Active);

        var logic = corner.GetLogic<DownControllerLogic>()!;
        var (bags, map) = (World.Server.World.Get<Bags>(), BecomeStrongData.TreasureMap);
        bags.Give(Player, new Pile(map, 3));
        Hands.Wait(0.3f);
        Assert.Contains(BecomeStrongData.UseMap, logic.GetBecomeStrongItemData().Keys);
        bags.Take(Player, new Pile(map, 1));
        Hands.Wait(0.3f);
        Assert.DoesNotContain(BecomeStrongData.UseMap, logic.GetBecomeStrongItemData().Keys);

        // What a script adds stays when the advice is looked up again.
        logic.AddChangeStrongBtn();
        Tap(corner.becomeStrongbutton);
        Assert.Contains(Functions.BecomeStronger, logic.strongDic.Keys);
        Hands.Tap("Improve your skills");
        Assert.True(OpensAWindow());
    }

    [Fact]
    public void AdviceThatWasTickedAwayComesBackWithTheNextLogin()
    {
        var button = DownControllerView.Instance!.becomeStrongbutton;
        Command("/level 10");
        Hands.Wait(2);
        Tap(button);
        Hands.Tap(Global.GetTip("ADVICE_HIDE"));
        Command("/level 11");
        Hands.Wait(2);
        Assert.False(CanTap(button));
        LogInAgain();
        Hands.Wait(2);
        Assert.True(CanTap(button));
    }

    [Fact]
    public void AnIconThatIsTakenBackStaysAwayAtTheNextLevel()
    {
        var icon = Icons.Logic.SubIconObjs[Tactics].Node;
        Assert.True(CanTap(icon));
        Session.mSubIcons.Remove(Tactics);
        MsgDispatch.SendMsg(LocalMsgType.FRESH_SUB_ICON, null, true);
        Command("/level 2");
        Assert.False(CanTap(icon));
    }

    [Fact]
    public void AWarThatIsOverIsNoNews()
    {
        var button = DownControllerView.Instance!.warNoticeButton;
        foreach (var open in new[] { 1, 0 })
        {
            var wars = new Country.s_c_country_declareWar_list { GuildDomainWarCanReq = open };
            MsgDispatch.SendMsg("Nation_WarNoticeListInfo", wars, true);
            Assert.Equal(open == 1, button.ActiveSelf);
        }
    }

    [Fact]
    public void AnIconThatWasNeverSeenComesWithItsLevel()
    {
        JsonDB.Get_main_btn_configDB(Settings)!._row = 2;
        JsonDB.Get_system_openDB(Settings)!._t_level_active = 5;
        Tell(61, 7, new NotifySingleIcon { Freshicon = new IconPic { nID = Settings, nPos = 1 } });
        var icon = Icons.Logic.SubIconObjs[Settings].Node;
        Assert.False(icon.Active);
        Command("/level 5");
        Assert.True(CanTap(icon));
    }

    private bool OpensAWindow() =>
        Hands.WaitFor(() => QxWindowMgrView.Instance is { Destroyed: false, curWindow.Destroyed: false }, 2);
}
