using InterMsg;
using Lantern.Practice;
using Lantern.Tests.Practice;

namespace Lantern.Tests;

/// <summary>Carts, letters and luck, as the server plays them.</summary>
public sealed class EscortServiceTests
{
    private const int Escort = 8901, Letter = 8501, Fortune = 8601;
    private const int Giver = 10201, Receiver = 10205, Changer = 10211;
    private const int Wine = 3208, Token = 3207, Feather = 3206, BoundJade = 19009;

    private readonly PracticeServer server = Practising.Server();
    private Visitor visitor;

    public EscortServiceTests() => visitor = new Visitor(server).Enter("Lin");

    private Player Player => visitor.Player;

    private Escorts.EscortCart Cart => Player.Keep<Escorts.EscortCart>();

    private int Merit => Player.Count(19019);

    [Fact]
    public void OneCartAtATimeIsHiredAtTheGiversAndPaysAtTheStorehouse()
    {
        Grow(30);
        var silver = Player.Count(Money.Silver);
        SetOut(0);
        Assert.False(Cart.Exists);
        visitor.Talk(Giver);
        SetOut(0);
        SetOut(0);
        Assert.Equal((true, silver - 500), (Cart.IsDriven, Player.Count(Money.Silver)));

        visitor.Say("EscortItem", 105);
        visitor.Wait();
        Assert.True(Cart.Exists);
        Drive("zc", "jydy");
        visitor.Talk(Receiver);
        var merit = Merit;
        visitor.Say("EscortItem", 105);
        visitor.Say("EscortItem", 105);
        visitor.Wait();
        Assert.Equal((false, merit + 30), (Cart.Exists, Merit));
        Assert.Equal((1, 2), Counts());

        visitor.Talk(Giver);
        SetOut(Wine);
        Assert.Equal((Wine, 0), (Cart.Load, Player.Count(Wine)));
        Player.Reward(new Pile(Token, 2));
        Drive("zc", "jydy");
        Wheelwright(tries: 5);
        Assert.Equal((3, 2), (Cart.Changes, Player.Count(Token)));
        visitor.Talk(Receiver);
        visitor.Say("EscortItem", 105);
        visitor.Wait();
        // Wine is of the second quality, and adds half.
        Assert.Equal(merit + 30 + 45, Merit);
    }

    [Fact]
    public void ARobbedCartPaysHalfAndThreeADayAreAll()
    {
        Grow(30);
        var merit = Merit;
        for (var cart = 1; cart <= 3; cart++)
        {
            visitor.Talk(Giver);
            SetOut(0);
            if (cart == 1) FallAndGoOn();
            Assert.Equal(0, Cart.Changes);
            Cart.Changes = 3;
            Drive("zc", "jydy");
            visitor.Talk(Receiver);
            visitor.Say("EscortItem", 105);
            visitor.Wait();
            Assert.Equal((cart, 3 - cart), Counts());
        }
        Assert.Equal(merit + 15 + 30 + 30, Merit);

        visitor.Talk(Giver);
        SetOut(0);
        Assert.False(Cart.Exists);
        Player.World.Get<Days>().Skip(TimeSpan.FromDays(1));
        visitor.Wait(1000);
        SetOut(0);
        Assert.Equal((true, false), (Cart.Exists, Cart.IsRobbed));
        visitor.Ask(new cReqCancelTask { task_id = Escort });
        Assert.False(Cart.Exists);
    }

    [Fact]
    public void ACartStandsWhereItWasLeftAlsoAfterALogin()
    {
        Grow(30);
        visitor.Talk(Giver);
        SetOut(0);
        visitor.Wait(1100);
        visitor.Ask(new cReqWorldChat { msg = "/go lanternford 60 60" });
        Assert.Equal((false, "zc"), (Cart.IsDriven, Cart.Map));
        GetOn();
        Assert.False(Cart.IsDriven);
        // He is reminded once, not on every map.
        visitor.Ask(new cReqWorldChat { msg = "/go jydy 60 60" });
        Assert.Equal(2, Assert.Single(visitor.Records<EscortItem.S_C_EventPopWindow>(1023, 6)).nType);

        Player.World.Get<Travel>().Leave(Player);
        visitor = new Visitor(server).Enter("Lin");
        var place = visitor.Records<EscortItem.S_C_EscortItemData>(1023, 1)[^1].escortCarPos!;
        Assert.Equal(("zc", Cart.X, Cart.Y), (place.sMapId, place.x, place.y));
        Player.Reward(new Pile(BoundJade, 5));
        // Nobody loses a run for it.
        Player.World.Get<Instances>().Enter(Player, new Instance { Map = "mistfall", Type = 0 });
        Fly();
        Assert.Equal((true, 5), (Player.Place!.IsPrivate, Player.Count(BoundJade)));
        Player.World.Get<Travel>().GoBack(Player);
        Fly();
        Assert.Equal(("zc", 0), (Player.Place!.Id, Player.Count(BoundJade)));
        GetOn();
        Assert.True(Cart.IsDriven);

        Player.World.Get<Wounds>().Strike(Player, Player, long.MaxValue);
        Assert.Equal((false, true), (Cart.IsDriven, Cart.IsRobbed));
        // It cannot be changed any more, so nobody is led to the wheelwright.
        visitor.Wait();
        Assert.Equal(1, visitor.Records<EscortItem.S_C_UpdateEscortCarInfo>(1023, 3)[^1].escortCarData!.nGetChangeFlag);

        void Fly()
        {
            visitor.Say("EscortItem", 102);
            visitor.Wait();
        }
    }

    [Theory]
    [InlineData(Letter, 10052, 10051)]
    [InlineData(Fortune, 10062, 10061)]
    public void WhatIsBroughtFromAbroadNeverGetsWorse(int quest, int abroad, int home)
    {
        Grow(40);
        var system = quest == Letter ? "TaskCtjq" : "TaskQyzz";
        Player.Pay(new Pile(BoundJade, Player.Count(BoundJade)));
        visitor.Say(system, 200);
        visitor.Wait();
        var errand = Player.Role.Quests[quest];
        Assert.Equal((1, 0), (errand.State, errand.Mark));

        Assert.Single(visitor.Talk(abroad).msg.msgBtns);
        visitor.Say(system, 200);
        visitor.Wait();
        Assert.Equal(3, errand.State);
        Player.Reward(new Pile(Feather, 20));
        var feathers = Player.Count(Feather);
        for (var (draw, before) = (0, errand.Mark); draw < 12; draw++, before = errand.Mark)
        {
            visitor.Say(system, 100, quest == Letter ? new TaskCtjq.C_S_ClickSwitchInfo { nType = 1 } : null);
            visitor.Wait();
            Assert.InRange(errand.Mark, Math.Max(1, before), 6);
        }
        // Each draw had its feather, and the best grade needs no more.
        if (quest == Letter) Assert.True(errand.Mark == 6 || Player.Count(Feather) == feathers - 12);
        // Giving it up and asking again is no free draw.
        errand.Mark = 2;
        visitor.Ask(new cReqCancelTask { task_id = quest });
        visitor.Say(system, 200);
        visitor.Wait();
        Assert.Equal((3, 2), (errand.State, errand.Mark));
        if (quest == Fortune)
        {
            errand.Mark = 5;
            visitor.Say(system, 300);
            visitor.Wait();
            Assert.Equal(5, errand.Mark);
            Player.Reward(new Pile(BoundJade, 20));
            visitor.Say(system, 300);
            visitor.Wait();
        }
        errand.Mark = 6;
        visitor.Talk(home);
        visitor.Ask(new cReqNPCTalk { npcid = visitor.Find(home).Id, param = "100", iFunTaskID = quest, iFunTaskFlag = 2 });
        Assert.Equal((1, 0), (Player.Role.Quests[quest].State, Player.Role.Quests[quest].Mark));
        Assert.Equal(1, Player.Count(quest == Letter ? 3204 : 3205));
    }

    [Fact]
    public void WhoeverMovesToAnotherNationBringsHisLetterHomeThere()
    {
        const int Frost = 2, Receives = 10052;
        Grow(40);
        (Player.Role.Quests[Letter].State, Player.Role.Quests[Letter].Mark) = (3, 4);
        Player.World.Get<Offices>().Move(Player, Frost);
        Assert.Equal((false, 4), (Player.Role.Quests.ContainsKey(Letter), Player.Role.Quests[Letter + 1].Mark));
        visitor.Talk(Receives);
        visitor.Ask(new cReqNPCTalk { npcid = visitor.Find(Receives).Id, param = "100", iFunTaskID = Letter + 1, iFunTaskFlag = 2 });
        Assert.Equal((1, 0), (Player.Role.Quests[Letter + 1].State, Player.Role.Quests[Letter + 1].Mark));
    }

    [Fact]
    public void TheTeaHouseSellsWhatIsOnItsCardAndNothingElse()
    {
        const int Luo = 10003, Noodles = 10072;
        visitor.Talk(Luo);
        Player.Reward(new Pile(Money.Gold, 200));
        var gold = Player.Count(Money.Gold);
        foreach (var word in new[] { "menu10072||3", "menu10072||0", "menu10072||-1", "menu10072", "menu3204||1", "menu10072||99" })
        {
            visitor.Ask(new cReqNPCTalk { npcid = visitor.Find(Luo).Id, param = word });
        }
        Assert.Equal((3, gold - 135), (Player.Count(Noodles), Player.Count(Money.Gold)));
    }

    private void FallAndGoOn()
    {
        Player.World.Get<Wounds>().Strike(Player, Player, long.MaxValue);
        Player.World.Get<Revivals>().Rise(Player, Revivals.Here);
        GetOn();
        Assert.True(Cart.IsDriven);
    }

    private (int, int) Counts() => visitor.Records<EscortItem.S_C_UpdateTaskInfo>(1023, 2)[^1].taskData is { } today ? (today.nGetTaskNum, today.nRemainGetTaskNum) : default;

    private void Grow(int level) => visitor.Ask(new cReqWorldChat { msg = "/level " + level });

    private void SetOut(int load)
    {
        visitor.Say("EscortItem", 100, new EscortItem.C_S_GetTask { nUseItemID = load });
        visitor.Wait();
    }

    private void GetOn()
    {
        visitor.Say("EscortItem", 104, new EscortItem.C_S_GetOnTheEscortCar { nFlag = 1 });
        visitor.Wait();
    }

    /// <summary>To the gate and through it.</summary>
    private void Drive(string from, string to)
    {
        var gate = JsonDB.mapconnectDBDict.Values.First(way => way._srcmapid == from && way._tomapid == to);
        Player.World.Get<Travel>().Go(Player, from, gate._srcmapx, gate._srcmapy);
        visitor.Wait(1100);
        Player.World.Get<Travel>().Go(Player, to, gate._tomapx, gate._tomapy);
        Assert.True(Cart.IsDriven);
    }

    private void Wheelwright(int tries)
    {
        visitor.Talk(Changer);
        for (var i = 0; i < tries; i++)
        {
            Cart.Quality = 0;
            visitor.Say("EscortItem", 103, new EscortItem.C_S_ChangeEscortCar { nFlag = 1 });
            visitor.Wait();
        }
        Cart.Quality = 0;
    }
}
