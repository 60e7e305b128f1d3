using Cornucopia;
using GameActivity;
using Lantern.Engine;
using Lantern.Practice;
using LogicLibrary;
using MarloEngine;

namespace Lantern.Tests;

/// <summary>Wheels, eggs and the lamp draw, as a player uses them.</summary>
public sealed class WheelPageTests : MainScreen
{
    private const int LevelWheel = 1330, LuckyWheel = 10010, BigWheel = 10017, Plenty = 10012, Eggs = 10020, Lamps = 10021;
    private const int Token = 6003;

    public WheelPageTests() => Command("/veteran");

    [Fact]
    public void TheLevelWheelStopsOnWhatWasWonAndTurnsSixTimesADay()
    {
        var view = Open<UpGradeLotteryPanelView>(LevelWheel);
        Sight.Is("""
            Level Wheel
            Level Wheel
            Every level brings points, and points turn the wheel.
            [Grand Gear Chest] | [Strengthening Stone 2]
            [Sky Stone] | [Silver 1000] | The lucky ones
            …
            [Fine Gear Chest] | [Whetstone 2] | …
            Spin | …
            10 points | …
            [Pedlar's Basket] | [Gem Pouch] | …
            …
            [Gear Chest] | [Bound jade 5]
            [Gold 1000] | [Errand Token] | Your points | 490
            Left today: 6 | (tick-off) | Skip the spin
            """, view);
        var points = view.have_lbl.Text.QXToInt();
        for (var turn = 0; turn < 7; turn++)
        {
            var before = Own(LevelWheel);
            view.PlayClick();
            Hands.Wait(0.5f);
            Assert.Equal(turn < 6, view.isPlayIng);
            if (turn == 0)
            {
                view.PlayClick();
                Hands.Wait(0.3f);
                Assert.Contains("The wheel is still turning.", Words);
            }
            Hands.Wait(2);
            if (turn == 6) continue;
            Assert.Equal(before + 1, Own(LevelWheel));
            var stop = (int)MathF.Round((-view.arrow_tf.LocalAngles.Z % 360 - 15) / 30);
            Assert.Equal(Winners.Own(Player, LevelWheel)[0].Item, view.pondArr[stop].Split(';')[0].QXToInt());
        }
        Assert.Contains("Left today: 0", Words);
        Assert.Equal($"{points - 6 * view.onePrice_lbl.Text.Split(' ')[0].QXToInt()}", view.have_lbl.Text);
        Command("/day 1");
        Tap(view.skipAnim_go);
        view.PlayClick();
        Hands.Wait(0.5f);
        Assert.Equal((7, false, true), (Own(LevelWheel), view.isPlayIng, view.select_go.ActiveSelf));
        var latest = JsonDB.Get_itemdefDB(Winners.Own(Player, LevelWheel)[0].Item)!;
        Assert.EndsWith($"\n{My.Character.mName} won {latest._name}", Sight.Of(view.log_tf));
    }

    [Fact]
    public void WhoeverPressesTwiceOrLeavesTheWheelWhileItTurnsHearsOfAllPrizes()
    {
        List<int> told = [];
        MsgDispatch.AddListener(LocalMsgType.CLIENT_GET_ITEM_CHATMESSAGE, won => told.Add(BusParam.Get<int>(won, "typeId")));
        var level = Open<UpGradeLotteryPanelView>(LevelWheel);
        level.PlayClick();
        level.PlayClick();
        Hands.Wait(0.5f);
        Assert.True(level.isPlayIng);
        Assert.Equal(Winners.Own(Player, LevelWheel)[1].Item, told.Single());
        Hands.Wait(2);
        AssertAllTold(LevelWheel);
        level.PlayClick();
        Leave(LevelWheel);

        var lucky = Open<XingYunZhuanPanData>(LuckyWheel);
        Global.uiMsgReceive!.mIfShowZhuanPanTips = false;
        lucky.ClickButton("1");
        lucky.ClickButton("1");
        Hands.Wait(4);
        AssertAllTold(LuckyWheel);
        var last = ((XingYunZhuanPanLogic)lucky.GetTypeObj()!).indexs.Single();
        Assert.Equal(last % 8, (int)MathF.Round(lucky.mHand.LocalAngles.Z / 45 + 800) % 8);
        lucky.ClickButton("1");
        Leave(LuckyWheel);

        var big = Open<CjzppanelData>(BigWheel);
        Global.uiMsgReceive.mIfShowBigZhuanPanTips = false;
        big.Btn1Click();
        big.Btn1Click();
        Hands.Wait(7);
        AssertAllTold(BigWheel);
        big.Btn1Click();
        Leave(BigWheel);

        void AssertAllTold(int wheel) => Assert.Equal(Winners.Own(Player, wheel).Select(won => won.Item).Reverse(), told);

        void Leave(int wheel)
        {
            Hands.Wait(0.5f);
            UIManager.GetInstance().CloseAll();
            Hands.Wait(0.5f);
            AssertAllTold(wheel);
            told.Clear();
        }
    }

    [Fact]
    public void ADrawIsAskedAboutUntilHeAgreesToDoWithout()
    {
        var view = Open<XingYunZhuanPanData>(LuckyWheel);
        Sight.Is("""
            Lucky Wheel
            Lucky Wheel
            Ends in _ d _ h __ min __ s
            [Whetstone 4]
            [Grand Gear Chest] | [Silver 2000] | The lucky ones
            …
            …
            [Strengthening Stone 3] | ★ | [Gem Pouch] | …
            …
            …
            [Sky Stone] | [Fine Gear Chest] | Your jade: 20300
            [Bound jade 10] | (money-jade) | 20 | (money-jade) | 180
            Spin x1 | Spin x10
            """, view);
        var jade = Player.Count(Money.Jade);
        foreach (var (answer, paid) in new[] { ("Cancel", 0), ("OK", 20) })
        {
            view.ClickButton("1");
            Hands.Wait(0.5f);
            Assert.Contains("Draw for Jade x20?", Words);
            // It has no title, so there is nothing to underline.
            Assert.DoesNotContain(Ui.Root.GetAllBelow<PubBgPrefabView>(inactive: false), frame => frame.titleTrans.Active);
            Hands.Tap("Do not ask again");
            Hands.Tap(answer);
            Hands.Wait(3);
            Assert.Equal(jade - paid, Player.Count(Money.Jade));
        }
        view.ClickButton("2");
        Hands.Wait(3);
        Assert.Equal(jade - 20 - 180, Player.Count(Money.Jade));
    }

    [Fact]
    public void TheLuckyWheelTakesJadeOrEarnedDraws()
    {
        var view = Open<XingYunZhuanPanData>(LuckyWheel);
        Global.uiMsgReceive!.mIfShowZhuanPanTips = false;
        var jade = Player.Count(Money.Jade);
        view.ClickButton("2");
        Hands.Wait(0.5f);
        // The page names the prizes when the hand stands.
        Assert.Empty(Global.uiMsgReceive._ChatMessage!.tipMess);
        view.ClickButton("1");
        Hands.Wait(3);
        Assert.Equal((jade - 180, 10), (Player.Count(Money.Jade), Own(LuckyWheel)));
        var logic = (XingYunZhuanPanLogic)view.GetTypeObj()!;
        var lit = view.itemsFrame.Index().Where(frame => frame.Item.Node.ActiveSelf).Select(frame => frame.Index + 1);
        Assert.Equal(logic.indexs.Order(), lit);
        var stop = (int)MathF.Round(view.mHand.LocalAngles.Z / 45 + 799) % 8;
        var won = Winners.Own(Player, LuckyWheel)[0];
        Assert.Equal(won.Item, ItemAt(view.itemsParent[stop]));
        Assert.Contains($"{My.Character.mName} won 【{JsonDB.Get_itemdefDB(won.Item)!._name}】 x{won.Count}", Sight.Of(view));

        Player.Pay(new Pile(Money.Jade, Player.Count(Money.Jade)));
        Hands.Wait(0.5f);
        view.ClickButton("1");
        Hands.Wait(0.5f);
        Assert.Contains("You have not enough jade. Get some now?", Words);
        Hands.Tap("OK");
        Hands.Wait(1);
        Assert.True(Seen<VIPPanelBaseView>());
        Assert.False(Seen<XingYunZhuanPanData>());
        UIManager.GetInstance().CloseAll();

        // With the other setting purchases bring the draws.
        var setting = JsonDB.Get_global_configDB("LUCKY_WHEEL_KIND")!;
        setting._var = "1";
        try
        {
            Player.Today<EarnedDraws.SpentOnDraws>()[LuckyWheel] = 12 * 30;
            view = Open<XingYunZhuanPanData>(LuckyWheel);
            Assert.Contains("Draws left: 12", Words);
            Assert.Contains("""
                [Sky Stone] | [Fine Gear Chest] | Draws left: 12
                [Bound jade 10]
                Spin x1 | Spin x10
                """, Sight.Of(view));
            foreach (var button in new[] { "2", "2", "1", "1", "1" })
            {
                view.ClickButton(button);
                Hands.Wait(3.5f);
            }
            Assert.Equal(10 + 12, Own(LuckyWheel));
        }
        finally
        {
            setting._var = "3";
        }
    }

    [Fact]
    public void TheBigWheelPaysTokensForEachTurn()
    {
        var view = Open<CjzppanelData>(BigWheel);
        Sight.Is("""
            Big Wheel
            Big Wheel
            Ends in _ d __ h __ min __ s
            [Tiger Saddlecloth] | [Strengthening Stone 5] | [Sky Stone] | [Gold 3000] | [Gem Pouch]
            Your tokens | (30553) | 100
            Who won what
            [Silver 2000] | [Pedlar's Basket]
            <36004>
            (30553) | 1 | Spin x1
            [Wheel Token 3] | [Grand Gear Chest]
            (30553) | 10 | Spin x10
            Tiger Saddlecloth
            (30553) | 50 | Spin x50
            [Tailor's Thread 2] | [Fine Gear Chest] | [Errand Token] | [Bound jade 20] | [Whetstone 4]
            (tick-off) | Skip the spin
            """, view);
        Global.uiMsgReceive!.mIfShowBigZhuanPanTips = false;
        List<(int Item, int Count)> told = [];
        MsgDispatch.AddListener(LocalMsgType.CLIENT_GET_ITEM_CHATMESSAGE,
            won => told.Add((BusParam.Get<int>(won, "typeId"), BusParam.Get<int>(won, "num"))));
        Player.Pay(new Pile(Token, Player.Count(Token) - 11));
        Hands.Wait(0.3f);
        Assert.Equal("11", view.mXianyuLab.Text);
        view.Btn50Click();
        Hands.Wait(0.5f);
        Assert.Equal(0, Own(BigWheel));
        // He learns where there are more.
        Assert.Contains("Wheel Token", Words);
        view.Btn1Click();
        Hands.Wait(0.5f);
        Assert.True(view.isStart);
        view.Btn10Click();
        Hands.Wait(0.3f);
        Assert.Contains("The wheel is still turning.", Words);
        Hands.Wait(6);
        Assert.Equal((false, 1), (view.isStart, Own(BigWheel)));
        var first = Winners.Own(Player, BigWheel)[0];
        Assert.Equal(first.Item, ItemAt(view.GoList[view.finalIndex - 1]));
        Assert.Equal([(first.Item, first.Count)], told);
        Assert.Equal(view.SelectList[view.finalIndex - 1].Node.Position, view.select_Light_spr.Node.Position);
        view.OnClickDontPlayAnim();
        view.Btn10Click();
        Hands.Wait(0.5f);
        Assert.Equal((false, 11), (view.isStart, Own(BigWheel)));
        Assert.Contains($"Your tokens | (30553) | {Player.Count(Token)}", Sight.Of(view));
        view.OnClickRecordBtn();
        view.MyLogClick();
        Hands.Wait(0.5f);
        Assert.StartsWith("Draw Record\n(tab-sub-on) | My draws | All draws\n", Sight.Of(view.recordPanel));
        var won = Winners.Own(Player, BigWheel)[0];
        Assert.Contains($"{My.Character.mName} won 【{JsonDB.Get_itemdefDB(won.Item)!._name}】 x{won.Count}", Sight.Of(view.recordPanel));
        Assert.Equal(Winners.Own(Player, BigWheel).Where(won => won.Item == Token).Sum(won => won.Count), Player.Count(Token));
        Assert.Equal(view.indexs.Order(), view.SelectList.Index().Where(mark => mark.Item.Node.ActiveSelf).Select(mark => mark.Index + 1));
    }

    [Fact]
    public void PlentyPaysWhatThePointerSaysAndShowsNewsAfterARefusal()
    {
        var view = Open<JbppanelData>(Plenty);
        Sight.Is("""
            Plenty
            Plenty
            Ends in 2 d …
            300
            40 | (money-jade) | 50 | The lucky ones
            (money-jade) | (money-jade) | …
            …
            100 | (money-jade) | 80 | …
            (money-jade) | (money-jade) | …
            …
            30 | 20
            Play money spent this week | 60
            (money-jade) | 60 | (money-jade) | The next draw comes at 90.
            (money-jade)
            •
            (money-jade) | 20300 | Spin
            """, view);
        var jade = Player.Count(Money.Jade);
        view.Cq_BtnClick();
        Hands.Wait(9);
        var logic = (JbpPanelLogic)view.GetTypeObj()!;
        logic.ShowTime((2 * 24 + 5) * 3600);
        Assert.Equal("Ends in 2 d 5 h ", view.lefttime_lbl.Text);
        var won = view.BSList[logic.resultnId - 1].Text.QXToInt();
        Assert.Equal(jade + won, Player.Count(Money.Jade));
        Assert.False(view.kuang_go.ActiveSelf);
        view.Cq_BtnClick();
        Assert.True(Hands.WaitFor(() => view.kuang_go.ActiveSelf, 1));
        Hands.Wait(9);
        var after = Player.Count(Money.Jade);
        view.Cq_BtnClick();
        Hands.Wait(1);
        Assert.Equal(after, Player.Count(Money.Jade));
        // What was drawn stays so until Monday.
        Command("/day 1");
        view.Cq_BtnClick();
        Hands.Wait(1);
        Assert.Equal(2, Own(Plenty));
        Spend(30);
        Assert.Contains("The next draw comes at 120.", Words);
        Assert.Contains("Play money spent this week | 90", Sight.Of(view));
        Assert.True(view.redpoint_spr.Node.ActiveSelf);
        Tell(85, 2, new Result { nId = 9 });
        Assert.True(logic.choujiang_END);
    }

    [Fact]
    public void AnEggStaysBrokenAndNothingIsShownTwice()
    {
        var view = Open<EggBreakPanelData>(Eggs);
        Sight.Is("""
            Gold Eggs
            Ends in _ d __:__:__ | Blows left: 1   Next one: 0/30
            [Grand Gear Chest]
            One of these in each egg | Purchases bring blows of the hammer.
            [Grand Gear Chest] | [Fine Gear Chest] … | •
            Daily gift | Get more
            """, view);
        var logic = (EggBreakPanelLogic)view.GetTypeObj()!;
        view.ClickEgg(view.eggList[4].Node);
        Hands.Wait(0.5f);
        Assert.Contains("Break egg 5?", Words);
        Hands.Tap("OK");
        Hands.Wait(3);
        Assert.Equal("img_zjd_danzk", view.eggList[4].SpriteName);
        view.ClickEgg(view.eggList[5].Node);
        Hands.Wait(0.5f);
        Hands.Tap("OK");
        Hands.Wait(0.5f);
        Assert.Equal("img_zjd_dan", view.eggList[5].SpriteName);
        Assert.Contains("You have none left", Words);
        Assert.Contains("Blows left: 0 (One for every 30 of play money)", Sight.Of(view));

        // Two struck at once: neither stays whole.
        foreach (var egg in new[] { 7, 8 })
        {
            Tell(61, 22, new S_2_C_SmashGoldEgg_Action_Res { nIndex = egg, award = new() { nItemID = 1217, nCount = egg } });
        }
        Hands.Wait(3);
        Assert.Equal(["img_zjd_danzk", "img_zjd_danzk"], view.eggList[6..].Select(egg => egg.SpriteName));
        Assert.Contains("[Strengthening Stone 7] | [Strengthening Stone 8]", Sight.Of(view));

        Tell(61, 22, new S_2_C_SmashGoldEgg_Action_Res { nIndex = 77 });
        Assert.False(logic.mIsClickingEgg);
        var pool = view.reward_grid.GetChildList().Count;
        ToServer.GameActivity.GoldenEggs();
        Hands.Wait(0.5f);
        Assert.Equal(pool, view.reward_grid.GetChildList().Count);
        Assert.Equal(2, view.eggList.Count(egg => egg.SpriteName == "img_zjd_danzk"));

        var bound = Player.Count(Money.BoundJade);
        Assert.True(view.getRp_go.ActiveSelf);
        Hands.Tap("Daily gift");
        Hands.Wait(0.3f);
        Hands.Tap("Daily gift");
        Hands.Wait(0.3f);
        Assert.Equal((bound + 10, false), (Player.Count(Money.BoundJade), view.getRp_go.ActiveSelf));
        Hands.Tap("Get more");
        Hands.Wait(1);
        Assert.True(Seen<VIPPanelBaseView>());
        Assert.False(Seen<EggBreakPanelData>());
    }

    [Fact]
    public void TheEightEggsOfAWeekHoldEightPrizes()
    {
        var broken = Player.Today<GoldEggs.BrokenEggs>();
        for (var purchase = 0; purchase < 7; purchase++) Spend(30);
        for (var egg = 1; egg <= 8; egg++) ToServer.GameActivity.SmashGoldenEgg(new() { nIndex = egg });
        Hands.Wait(0.5f);
        Assert.Equal((8, 8), (broken.Count, broken.Values.Distinct().Count()));
        Command("/day 7");
        foreach (var egg in new[] { 3, 3, 4 })
        {
            ToServer.GameActivity.SmashGoldenEgg(new() { nIndex = egg });
            Hands.Wait(0.3f);
            Spend(30);
        }
        Assert.Equal([3, 4], Player.Today<GoldEggs.BrokenEggs>().Keys.Order());
    }

    [Fact]
    public void WhoLooksAtTheEggsOnMondaySeesTheNewOnes()
    {
        for (var purchase = 0; purchase < 6; purchase++) Spend(30);
        var (view, world) = (Open<EggBreakPanelData>(Eggs), World.Server.World);
        Assert.Contains("Blows left: 7   Purchases bring no blows now", Sight.Of(view));
        var days = world.Get<Days>();
        var monday = days.NextTurn.AddDays(Days.MondayOf(world.Time) + 6 - days.Today);
        days.Skip(monday - world.Time - TimeSpan.FromSeconds(1.5));
        ToServer.GameActivity.GoldenEggs();
        Hands.Wait(4);
        Assert.All(view.eggList, egg => Assert.Equal("img_zjd_dan", egg.SpriteName));
    }

    [Fact]
    public void TheLampDrawPaysOnceWhatThePointerStopsOn()
    {
        var view = Open<ChouJiangPanel>(Lamps);
        // Tests have no picture of the board, whose arrival begins the page.
        view.StartOk();
        Hands.Wait(1);
        Assert.Contains("Nothing yet. Spin!", Words);
        Sight.Is("""
            Lamp Draw
            Lamp Draw
            Draws left: 2. Every 30 of play money brings one.
            The lucky ones
            Spin
            My prizes
            Nothing yet. Spin!
            """, view);
        view.OnChouJiangClick();
        Hands.Wait(1);
        Assert.True(view.running);
        Assert.Equal(0, Own(Lamps));
        view.OnChouJiangClick();
        Hands.Wait(0.3f);
        Assert.Contains("The pointer is still running.", Words);
        Hands.Wait(20);
        Assert.DoesNotContain("Nothing yet. Spin!", Words);
        Assert.Equal((false, 1, view.targetPosition), (view.running, Own(Lamps), view.nowPosition));
        Assert.Equal((view.targetPosition - 1) * 30, view.mPointer.LocalAngles.Z % 360, 0.1f);
        Assert.Equal(Winners.Own(Player, Lamps)[0].Item, view.mItem.mTypeID);
        Assert.Contains(JsonDB.Get_itemdefDB(view.mItem.mTypeID)!._name, view.mRightDownText.Text);
        Assert.Contains("Draws left: 1. Every 30 of play money brings one.", Sight.Of(view));
        Assert.StartsWith("You Won\n", Sight.Of(view.mJieGuo));
        Hands.Tap("OK");
        Assert.False(view.mJieGuo.ActiveSelf);

        // Whoever leaves while it turns has his prize as well, and a draw without an answer is no draw.
        view.OnChouJiangClick();
        Hands.Wait(1);
        view.Close();
        Hands.Wait(1);
        Assert.Equal(2, Own(Lamps));
        view = Open<ChouJiangPanel>(Lamps);
        view.OnChouJiangClick();
        Hands.Wait(1);
        Assert.False(view.running);

        // Whose client is gone has it with the next draw or login.
        foreach (var handedOut in new[] { 2, 3 })
        {
            Spend(30);
            Hands.Wait(2);
            AskForDraw(new ChouJiang.ChouJiangHelper().Draw().Split('?')[1]);
            Assert.Equal(handedOut, Own(Lamps));
        }
        LogInAgain();
        Assert.Equal(4, Own(Lamps));
    }

    [Fact]
    public void TheWebTurnsTheLuckyWheelForWhoSignsWithTheKey()
    {
        var view = Open<XingYunZhuanPanData>(LuckyWheel);
        var (logic, jade) = ((XingYunZhuanPanLogic)view.GetTypeObj()!, Player.Count(Money.Jade));
        logic.PostLotteryResult(10);
        Hands.Wait(0.5f);
        Assert.True(view.mMask.ActiveSelf);
        Hands.Wait(3);
        Assert.Equal((jade - 180, 10, false), (Player.Count(Money.Jade), Own(LuckyWheel), view.mMask.ActiveSelf));
        Assert.Equal(Winners.Own(Player, LuckyWheel).Select(won => won.Item).Distinct().Count(), logic.mResultIds.Count);

        var draw = new ChouJiang.ChouJiangHelper().Draw().Split('?')[1];
        var unsigned = draw[..draw.IndexOf("&sign", StringComparison.Ordinal)];
        foreach (var query in new[] { draw[..^1] + "x", draw.Replace("tstamp=", "tstamp=1"), unsigned, "" })
        {
            Assert.Equal("{\"code\":\"0\"}", AskForDraw(query));
        }
        Assert.Equal(0, Player.Keep<LampDraw.LampPrize>().Place);

        Player.Pay(new Pile(Money.Jade, Player.Count(Money.Jade)));
        logic.PostLotteryResult(10);
        Hands.Wait(2);
        Assert.Equal((10, false), (Own(LuckyWheel), view.mMask.ActiveSelf));
    }

    [Fact]
    public void ACopiedDrawSpendsNothing()
    {
        var helper = new ChouJiang.ChouJiangHelper();
        var (account, name, zone) = (DisplayMap.mLoginName, My.Character.mName, DisplayMap.mServerId);
        var now = Clock.Wall.GetUtcNow();

        // Seconds from now, and the answer: too old, too new, good, the same again, older than that, and good again. Then he has no draw
        // left, and hears it each time.
        foreach (var (seconds, code) in new[] { (-301, 0), (301, 0), (5, 2), (5, 0), (4, 0), (6, 2), (7, 1), (7, 1) })
        {
            var time = now.AddSeconds(seconds).ToUnixTimeSeconds();
            var sign = helper.GetMD5(account + name + zone + time + ChouJiang.ChouJiangHelper.KEY);
            var who = $"account={Uri.EscapeDataString(account)}&playername={helper.UrlEncode(name)}";
            var query = $"{who}&zoneid={zone}&tstamp={time}&sign={sign}";
            Assert.StartsWith($"{{\"code\":\"{code}", AskForDraw(query));
        }
    }

    private string AskForDraw(string query)
    {
        var call = new WebCall("GET", "/choujiang/cj.php", query, new Dictionary<string, string>(), []);
        return System.Text.Encoding.UTF8.GetString(World.Web[World.Settings.WebAddress](call).Body);
    }

    private static int ItemAt(Node place) => place.GetBelow<PubItemView>()!.itemParam!.mTypeID;

    private int Own(int draw) => Winners.Own(Player, draw).Count;

    private T Open<T>(int function) where T : Component
    {
        SystemOpenUtil.OpenPanel(function);
        Hands.Wait(1.5f);
        return Ui.Root.GetBelow<T>(inactive: false)!;
    }

    private void Spend(int money)
    {
        var grade = JsonDB.RechargeGradeDBDict.Values.First(grade => grade._rechargePrice == money);
        var world = World.Server.World;
        foreach (var draw in new EarnedDraws[] { world.Get<Lantern.Practice.Plenty>(), world.Get<GoldEggs>(), world.Get<LampDraw>() })
        {
            draw.Paid(Player, new Payment(grade));
        }
        Hands.Wait(0.5f);
    }
}
