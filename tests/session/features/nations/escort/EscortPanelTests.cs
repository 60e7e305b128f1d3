using InterMsg;
using Lantern.Engine;
using Lantern.Practice;

namespace Lantern.Tests;

public sealed class EscortPanelTests : MainScreen
{
    private int Driven => Session.mMainCharacter.escortCarStatus;

    [Fact]
    public void AnEscortLeadsFromTheCarterOverTheWheelwrightToTheStorehouse()
    {
        Begin("/level 30", "/go zc 86 47");
        Player.Role.Nation = Session.mMainCharacter.mNation = 1;
        Press("NPCTalkButton", "I can drive a cart", "Set out");
        Assert.True(Hands.WaitFor(() => Driven == CartStatus.Driving));
        Assert.True(Hands.WaitFor(() => Words.Contains("tries a cart"), 60));
        var carts = Ui.Root.GetBelow<YabiaoChangePanelView>(inactive: false)!;
        // It has just tried one by itself. On a slow line a press before the answer pays for no other.
        carts.ChangeCarClick();
        Hands.Wait(0.5f);
        Assert.Equal((1, 2), (Player.Keep<Escorts.EscortCart>().Changes, carts.remainChangeTimes));
        Assert.NotNull(UI3DModelMgr.Pool(carts.cart_spr.Node)!.GetCacheUIModelData);
        // The light rests; after the best cart he drives on by himself.
        Hands.Wait(4);
        if (Words.Contains("tries a cart")) Press("Drive on");
        Press("downEscortCar_go");
        Assert.Equal(CartStatus.Beside, Driven);
        Press("upEscortCar_go");
        Assert.True(Hands.WaitFor(() => Words.Contains("2 more escorts today"), 90));
        Press("Later");
        Assert.Equal(0, Driven);
    }

    [Fact]
    public void WhoeverDrivesUpToTheStorehouseNeedNotSpeakToHandInHisCart()
    {
        const int Storekeeper = 10205;
        Begin("/level 30", "/go zc 86 47");
        Player.Role.Nation = Session.mMainCharacter.mNation = 1;
        Press("NPCTalkButton", "I can drive a cart", "Set out");
        Assert.True(Hands.WaitFor(() => Driven == CartStatus.Driving));
        var gate = JsonDB.mapconnectDBDict.Values.First(way => way._srcmapid == "zc" && way._tomapid == "jydy");
        var travel = World.Server.World.Get<Travel>();
        travel.Go(Player, "zc", gate._srcmapx, gate._srcmapy);
        Hands.Wait(1.1f);
        travel.Go(Player, "jydy", gate._tomapx, gate._tomapy);
        Hands.Wait(4);
        Assert.Equal(CartStatus.Driving, Driven);
        var talks = 0;
        World.Server.Heard += request => talks += request is cReqNPCTalk ? 1 : 0;
        var storekeeper = Player.Place!.Things.OfType<Person>().Single(person => person.Spawn.Kind == Storekeeper);
        World.Server.World.Get<Walking>().Put(Player, storekeeper.X, storekeeper.Y - 2);
        Assert.True(Hands.WaitFor(() => Words.Contains("2 more escorts today"), 10));
        Assert.Equal(0, talks);

        Press("Later");
        Player.Tell(new EscortItem.S_C_UpdateTaskInfo { taskData = new() { nGetTaskNum = 3 } });
        Player.Tell(1023, 5);
        Hands.Wait(0.5f);
        Assert.Contains("0 more escorts today", Words);
        Assert.All(["Next escort", "Later", "Cancel"], button => Assert.DoesNotContain(button, Words));
    }

    [Fact]
    public void TheBestLoadIsChosenAndAFarCartIsReachedForItsPrice()
    {
        const int Wine = 3208, Better = 3209, Fare = 5;
        Player.Role.Nation = Session.mMainCharacter.mNation = 1;
        Begin("/level 30", $"/give {Better} 1", "/go zc 86 47");
        Press("NPCTalkButton", "I can drive a cart");
        Sight.Is("""
            Escort 3/3 | left today
            A better load earns more at the storehouse. And who brings his own need not pay for the hire.
            [Wine for the Road 1] | [Silk for the Road 1]
            Silk for the Road
            Without a load of your own | (money-silver) | 500
            Set out
            """, Seen<YabiaoItemTaskPanelView>());
        var (loads, chosen) = (Seen<YabiaoItemTaskPanelView>(), Seen<YabiaoItemTaskPanelView>().select_tf);
        foreach (var (load, name) in new[] { (Wine, "Wine for the Road"), (Better, "Silk for the Road") })
        {
            Tap(Ui.Root.GetAllBelow<PubItemView>(inactive: false).Single(cell => cell.itemParam?.mTypeID == load).quaBg_spr.Node);
            // One more leaves his choice alone.
            Command($"/give {Wine} 1");
            Assert.Equal((true, load, name), (chosen.Active, chosen.Parent!.Get<PubItemView>()!.itemParam!.mTypeID, loads.name_lbl.Text));
        }
        var wine = Player.Count(Wine);
        Assert.Contains($"[Wine for the Road {wine}]", Sight.Of(loads));
        Press("Set out");
        Assert.Equal((true, wine, 0), (wine > 0, Player.Count(Wine), Player.Count(Better)));

        Begin("/go lanternford 60 60");
        Assert.Contains("Your cart is waiting for you.", Words);
        Press("Cancel");
        // He finds his way back to it also on another day.
        LogInAgain();
        Press("Go there", "Walk");
        Assert.Equal("zc", DisplayMap.mLastFindMap);
        Player.Reward(new Pile(Money.BoundJade, Fare));
        var jade = Player.Count(Money.BoundJade);
        UIManager.OpenPanel("yabiaoflypanel");
        Hands.Wait(0.5f);
        var flight = Ui.Root.GetBelow<YabiaoFlyPanelView>(inactive: false)!;
        Sight.Is("""
            Your Cart Is Far Away
            It stands where you left it. The ox has found some grass.
            The flight costs | (money-jade-bound) | 5
            (button-grey) | Later | Walk | Fly
            """, flight);
        Tap(flight.sure_go);
        Assert.True(Hands.WaitFor(() => Global.GetMapID() == "zc", 10));
        Assert.Equal(jade - Fare, Player.Count(Money.BoundJade));
    }

    [Fact]
    public void WhoeverFallsOnTheRoadIsRobbedAndMayRise()
    {
        Player.Role.Nation = Session.mMainCharacter.mNation = 1;
        Begin("/level 30", "/go zc 86 47");
        // Without a load of his own he hires one.
        const int Wine = 3208;
        Player.Pay(new Pile(Wine, Player.Count(Wine)));
        Press("NPCTalkButton", "I can drive a cart");
        Sight.Is("""
            A Load for the Road
            Escort 0/3
            One cart, one ox, one road. Bring all three to the storehouse in our fields.
            <33101>
            0 done today, 3 left
            Hire | (money-silver) | 500
            Set out
            """, Ui.Root.GetBelow<YabiaoTaskPanelView>(inactive: false)!);
        Press("Set out");
        Player.World.Get<Wounds>().Strike(Player, Player, long.MaxValue);
        Hands.Wait(1.5f);
        Assert.Contains("Your cart was robbed", Words);
        Assert.Contains("Rise", Words);
        // He could not read it while he lay there.
        Player.World.Get<Revivals>().Rise(Player, Revivals.City);
        Assert.True(Hands.WaitFor(() => Global.GetMapID() == "lanternford", 10));
        Hands.Wait(2);
        Assert.Contains("Your cart was robbed", Words);
    }

    [Fact]
    public void TheWheelwrightShowsTheCartAndWhatIsLeftToTry()
    {
        const int Token = 3207;
        Tell(1023, 3, new EscortItem.S_C_UpdateEscortCarInfo { escortCarData = new() { nEscortCarQua = 2, nChangeNum = 1 } });
        UIManager.OpenPanel("yabiaochangepanel");
        Hands.Wait(0.5f);
        Sight.Is("""
            Behind the Wheelwright's Shed
            <33103>
            [Straw Cart] | [Green Cart] | [Blue Cart] | [Purple Cart] | [Golden Cart]
            0/1! | (tick-off) | Buy missing tokens | 2/3 left, 3 tries a cart
            Drive on | Another cart
            """, Seen<YabiaoChangePanelView>());
        Assert.Equal("Blue Cart", Lit());
        Have(Token, 1);
        Assert.Contains("1/1 | (tick-off) | Buy missing tokens", Sight.Of(Seen<YabiaoChangePanelView>()));
        Have(Token, 0);

        // The light runs over the carts before it rests on the one that was drawn. Meanwhile nobody drives on.
        Tell(1023, 3, new EscortItem.S_C_UpdateEscortCarInfo { escortCarData = new() { nEscortCarQua = 3, nChangeNum = 2 } });
        Press("Drive on");
        Assert.Contains("The cart is being changed.", Words);
        Hands.Wait(3);
        Sight.Is("""
            Behind the Wheelwright's Shed
            <33104>
            [Straw Cart] | [Green Cart] | [Blue Cart] | [Purple Cart] | [Golden Cart]
            0/1! | (tick-off) | Buy missing tokens | 1/3 left, 3 tries a cart
            Drive on | Another cart
            """, Seen<YabiaoChangePanelView>());
        Assert.Equal("Purple Cart", Lit());
        UIManager.GetInstance().Close("yabiaochangepanel");
        Tell(1023, 1, new EscortItem.S_C_EscortItemData { escortCarData = new() { nEscortCarQua = 2, nChangeNum = 3 } });
        UIManager.OpenPanel("yabiaochangepanel");
        Hands.Wait(0.5f);
        Assert.Contains("0/3 left, 3 tries a cart!", Sight.Of(Ui.Root.GetBelow<YabiaoChangePanelView>(inactive: false)!));
        // Whether missing tokens are bought is remembered.
        Tap(Seen<YabiaoChangePanelView>().autoBuy_go);
        UIManager.GetInstance().Close("yabiaochangepanel");
        UIManager.OpenPanel("yabiaochangepanel");
        Hands.Wait(0.5f);
        Assert.Contains("(tick-on) | Buy missing tokens", Sight.Of(Seen<YabiaoChangePanelView>()));

        static string? Lit() => Seen<YabiaoChangePanelView>().select_tf is { Active: true, Parent: { } cart }
            ? JsonDB.Get_itemdefDB(cart.Get<PubItemView>()!.itemParam!.mTypeID)!._name
            : null;
    }

    /// <summary>What there is to say to a guild's pig follows from how it is.</summary>
    [Fact]
    public void APigIsSpokenToLikeAnybody()
    {
        var stand = Session.mMap.mGhosts.Values.First(ghost => ghost.mNpcDefId == 10001);
        Tell(1022, 2, new RaisePigs.S_C_TalkWithPigPanle { nUIID = (int)stand.mID, nAwardState = 1, nCopyState = 2, nAttackedFlag = 1, nPigDead = 1, nTaskId = 8801, nState = 3 });
        var options = NpcTalkPanelView.Instance!.selectItemGrid.Node.Children.Where(node => node.ActiveSelf).SelectMany(Hands.Words);
        Assert.Equal(["RaiseTip_Tip_20", "RaiseTip_Tip_16", "RaiseTip_Tip_21", "RaiseTip_Tip_22"], options.Select(word =>
            JsonDB.words_configDBDict.First(text => text.Key.StartsWith("RaiseTip_Tip_") && text.Value._content == word).Key));
    }

    [Fact]
    public void WhoeverStepsAwayFromTheSeerHearsNothing()
    {
        Player.Role.Nation = Session.mMainCharacter.mNation = 1;
        Begin("/level 40", "/go mojie1 100 49");
        Press("NPCTalkButton");
        Hands.Wait(1);
        Assert.Contains("Stand still", Words);
        Hands.Press((Key)'w', 0.5f);
        Hands.Wait(5);
        Assert.DoesNotContain("What the Stars Say", Words);
        Assert.Equal(0, Session.mMainCharacter.qiyun);

        Command("/go mojie1 100 49");
        Hands.Wait(2);
        Press("NPCTalkButton");
        Assert.True(Hands.WaitFor(() => Session.mMainCharacter.qiyun > 0, 12));
        // Another quest that changes meanwhile is not what is handed in here.
        Player.Tell(new cNotifyTaskChange { mTaskID = 1001, mState = 2 });
        Hands.Wait(6);
        Assert.Equal(8601, YunShiPanelView.taskId);
    }

    /// <summary>The line may be slow: what was drawn is shown whenever it comes, and the same news again shows nothing.</summary>
    [Theory]
    [InlineData("jimaoxinchangepanel", 8501)]
    [InlineData("yunshipanel", 8601)]
    public void ADrawnGradeIsShownHoweverLateItComes(string panel, int quest)
    {
        (Session.mMainCharacter.jimaoxin, Session.mMainCharacter.qiyun) = (2, 2);
        UIManager.OpenPanel(panel);
        TellGrade(2);
        Hands.Wait(8);
        TellGrade(4);
        Hands.Wait(6);
        Assert.Equal(4, Shown());
        if (quest == 8501) Sight.Is("""
            A Sealed Letter
            (cell-on)
            The rarer the seal, the more it is worth at home. It never gets worse.
            Spy's feathers: 0/1 | (tick-off) | Buy missing feathers
            Look for a better one | Take it home
            """, JiMaoXinChangePanelView.JiMaoXin!);
        else Sight.Is("""
            What the Stars Say
            (cell-on)
            The redder the clover, the more it brings at home. It never gets worse.
            20
            Ask again | The best there is | Take it home
            """, YunShiPanelView.mYunShiPanel!);
        TellGrade(4);
        Assert.False(Hands.WaitFor(() => UIManager.GetInstance().IsPanelDisplay("getjimaoorqiyuntips"), 5));

        // Whoever has asked for another is told that it is the same, and pays for no second one meanwhile.
        var draws = 0;
        World.Server.Heard += request => draws += request is cReqCommonLuaMsg { sysname: "TaskCtjq", msgid: 100 } ? 1 : 0;
        DrawAgain();
        Hands.Wait(0.3f);
        Assert.Equal(quest == 8501 ? 1 : 0, draws);
        TellGrade(4);
        Assert.True(Hands.WaitFor(() => UIManager.GetInstance().IsPanelDisplay("getjimaoorqiyuntips"), 5));

        void DrawAgain()
        {
            if (JiMaoXinChangePanelView.JiMaoXin.OrNull() is not { } letter)
            {
                YunShiPanelView.mYunShiPanel!.ChangeYunShiClick();
                return;
            }
            // Without a feather he sees where there are some.
            letter.ChangeBtnClick();
            Hands.Wait(0.3f);
            Assert.Contains("Where to get it", Words);
            letter.AutoBuyClick();
            letter.ChangeBtnClick();
            letter.ChangeBtnClick();
        }

        void TellGrade(int grade)
        {
            Player.Tell(new cNotifyTaskChange { mTaskID = quest, mState = 3, mParam_2 = grade });
            Hands.Wait(0.3f);
        }

        int? Shown() => (JiMaoXinChangePanelView.JiMaoXin.OrNull()?.curSelectItem as IGradeCell ?? YunShiPanelView.mYunShiPanel!.curSelectItem)?.Grade;
    }

    /// <summary>Scripts hand over the talks as they heard them.</summary>
    [Fact]
    public void OffersAreListedWithTheNewestFirstAndOneIsAnswered()
    {
        var refusals = 0;
        World.Server.Heard += request => refusals += request is cReqServerScript { param: "cancel10112" } ? 1 : 0;
        for (var i = 1; i <= 11; i++) Offer($"Trader {i}");
        Offer("Trader 5");
        UIManager.OpenPanel("jylpanel");
        Hands.Wait(0.5f);
        JYLPanelData.Instance!.AddMsg(JYLPanelData.MakeJYLPanelParam(new cNotifyItemTalk { seed = 7 }, Text("Trader 9")));
        Hands.Wait(0.5f);
        var rows = JYLPanelData.Instance.itemTransform.Node.Children.Select(row => row.Get<JYLItem>()!).Where(row => row.Node.ActiveSelf).ToList();
        Assert.Equal(10, rows.Count);
        Assert.StartsWith("Trader 9", rows[0].labelName.Text, StringComparison.Ordinal);
        Assert.StartsWith("Trader 5", rows[1].labelName.Text, StringComparison.Ordinal);
        Assert.Equal((7, 3), (rows[0].seed, rows[1].seed));

        var logic = (LogicLibrary.JYLPanelLogic)JYLPanelData.Instance.typeObj!;
        Hands.Tap("Trader 5");
        Hands.Wait(0.5f);
        Assert.True(logic.isClickItem);
        Assert.Null(JYLPanelData.Instance);
        Assert.Empty(JYLPanelData.paramList);
        Assert.Equal(0, refusals);

        UIManager.OpenPanel("jylpanel");
        Hands.Wait(0.5f);
        JYLPanelData.Instance!.OnCloseClick();
        Hands.Wait(0.5f);
        Assert.Equal(1, refusals);

        static string Text(string name) => $"person-villager#{name}#1#2#Good pay.#event:playertalk_trade";

        static void Offer(string name) => JYLPanelData.AddParam(JYLPanelData.MakeJYLPanelParam(new cNotifyPlayerTalk { seed = 3 }, Text(name)));
    }

    /// <summary>What the server's text becomes.</summary>
    [Theory]
    [InlineData("hello", "hello")]
    [InlineData("""{"taskroot":{"content":"Attach [attach]a seal[-] here"}}""", "Attach a seal here")]
    [InlineData("""{"taskroot":{"content":"Never [attach]ending"}}""", """{"taskroot":{"content":"Never [attach]ending"}}""")]
    public void SomebodySpeaksAtLength(string text, string shown)
    {
        Player.Tell(new cResNPCTalk { srcid = 1, title = "Auntie Luo", msg = text });
        Hands.Wait(1);
        Assert.Contains(shown, System.Text.RegularExpressions.Regex.Replace(Words, @"\[(-|[0-9A-Fa-f]{6})\]", ""));
    }

    [Fact]
    public void AWindowOfTheServerCallsOnlyWhatItMay()
    {
        Player.Tell(new cResNPCTalk { srcid = 1, title = "Auntie Luo", msg = """
            {"window":{"widgets":{"item":null,"button":[
                {"text":"Order","event":"event:talk_soup_showbuy_Soup_30","y":-380,"w":200,"h":48},
                {"text":"Leave","event":"event:function_CloseDialog","x":300,"y":-380,"w":200,"h":48}]}}}
            """ });
        Hands.Wait(1);
        Press("Leave");
        Assert.Contains("Auntie Luo", Words);
        Press("Order", "plus", "plus");
        Assert.Contains("90", Words);
        Press("Buy");
        Assert.False(UIManager.GetInstance().IsPanelDisplay(XmlDataParse.WindowPanel));
    }

    private void Begin(params string[] commands)
    {
        foreach (var command in commands) Command(command);
        Hands.Wait(3);
    }
}
