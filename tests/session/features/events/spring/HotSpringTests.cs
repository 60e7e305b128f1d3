using InterMsg;
using Lantern.Practice;
using Lantern.Tests.Practice;
using Sauna;

namespace Lantern.Tests;

/// <summary>The hot spring as the server keeps it.</summary>
public sealed class HotSpringTests
{
    private const int Skiff = 1, Lotus = 2, Dragon = 3;
    private const int Fan = 6412;
    private const int Window = 2006;

    private readonly PracticeServer server = Practising.Server();
    private Visitor visitor;

    public HotSpringTests()
    {
        visitor = new Visitor(server).Enter("Lin");
        server.World.Get<Growth>().Raise(Player, 30);
        server.World.Get<TimedEvents>().Begin("spring");
        visitor.Wait();
    }

    private Player Player => visitor.Player;

    private bool IsThere => Player.Place!.Id == "sauna";

    private Msg_S2C_Sauna_Update_Main_Info State => visitor.Records<Msg_S2C_Sauna_Update_Main_Info>(Window, 1).Last();

    private int[] Boats => [.. State.boatList.Select(boat => boat.id * (boat.dress == 1 ? -1 : 1))];

    [Fact]
    public void ABoatIsBoughtOnceOutlastsALoginAndRunsOut()
    {
        Enter();
        Player.Reward(new Pile(Money.Silver, 9000), new Pile(Money.BoundJade, 500));
        var (silver, jade) = (Player.Count(Money.Silver), Player.Count(Money.BoundJade));
        Ask(102, new Msg_C2S_Sauna_Buy_Boat { nBoatID = Skiff });
        Ask(102, new Msg_C2S_Sauna_Buy_Boat { nBoatID = Skiff });
        Ask(102, new Msg_C2S_Sauna_Buy_Boat { nBoatID = Lotus });
        Assert.Equal((silver - 3000, jade - 100), (Player.Count(Money.Silver), Player.Count(Money.BoundJade)));
        Assert.Equal([Skiff, -Lotus], Boats);
        Assert.Equal(36102, visitor.Last<S_C_UpdateShipInfo_Ntfy>().mShipID);
        Ask(107, new Msg_C2S_Change_Fashion { id = Skiff });
        Ask(107, new Msg_C2S_Change_Fashion { id = Dragon });
        Assert.Equal([-Skiff, Lotus], Boats);

        server.World.Get<Travel>().Leave(Player);
        visitor = new Visitor(server).Enter("Lin");
        Assert.Equal([-Skiff, Lotus], Boats);

        server.World.Get<Days>().Skip(TimeSpan.FromHours(25));
        server.World.Get<TimedEvents>().Begin("spring");
        visitor.Wait();
        Enter();
        Assert.Equal([Lotus], Boats);
        Assert.Equal(0, visitor.Last<S_C_UpdateShipInfo_Ntfy>().mShipID);
    }

    [Fact]
    public void NothingIsSoldOrEnteredWhileItIsClosed()
    {
        Enter();
        Assert.True(IsThere);
        server.World.Get<Travel>().Leave(Player);
        server.World.Get<TimedEvents>().End("spring");
        visitor = new Visitor(server).Enter("Lin");
        visitor.Wait();
        Assert.False(IsThere);

        Player.Reward(new Pile(Money.Silver, 9000));
        var silver = Player.Count(Money.Silver);
        Enter();
        Ask(102, new Msg_C2S_Sauna_Buy_Boat { nBoatID = Skiff });
        Assert.False(IsThere);
        Assert.Equal(silver, Player.Count(Money.Silver));
    }

    [Fact]
    public void TwoShareABoatUntilOneHasEnough()
    {
        Enter();
        visitor.Say("sauna", 106);
        visitor.Wait();
        var candidates = visitor.Records<Msg_S2C_Sauna_Send_Can_Love_List>(Window, 4).Single().facadeList;
        Assert.NotEmpty(candidates);
        // Nobody has asked him.
        Ask(104, new Msg_C2S_Sauna_Agree_Love { strInviteRoleID = candidates[0].strRoleID });
        Assert.Equal(0, State.nLoveSign);

        Ask(103, new Msg_C2S_Sauna_Notify_Love { strTargetRoleID = candidates[0].strRoleID });
        visitor.Wait(2000);
        Assert.Equal(1, State.nLoveSign);
        Assert.Equal([1, 2], visitor.Heard.OfType<S_C_DoubleMount_State_Ntfy>().Select(told => told.info.nState).Order());
        // Nobody asks him while he has company, and he learns more.
        visitor.Wait(26_000);
        Assert.True(visitor.Records<Msg_S2C_Sauna_Update_Exp_Info>(Window, 2).Last().nLoveExp > 0);
        Part();
        // Both are free again.
        Ask(103, new Msg_C2S_Sauna_Notify_Love { strTargetRoleID = candidates[0].strRoleID });
        visitor.Wait(2000);
        Assert.Equal(1, State.nLoveSign);
        Part();

        // One of the others dares to ask.
        visitor.Wait(26_000);
        var invitation = visitor.Records<Msg_S2C_Sauna_Be_Notify_Love>(Window, 3).Single();
        Ask(104, new Msg_C2S_Sauna_Agree_Love { strInviteRoleID = invitation.strSrcRoleID });
        Assert.Equal(1, State.nLoveSign);
        server.World.Get<TimedEvents>().End("spring");
        visitor.Wait();
        Assert.False(IsThere);
        Assert.Equal(0, visitor.Heard.OfType<S_C_DoubleMount_State_Ntfy>().Last(told => told.info.nSrcID == (int)Player.Id).info.nState);
    }

    [Fact]
    public void ItTeachesTwiceADayAndTheBoarPaysOnceAVisit()
    {
        var (fans, gains) = (Player.Count(Fan), new List<int>());
        for (var visit = 0; visit < 3; visit++)
        {
            server.World.Get<TimedEvents>().End("spring");
            server.World.Get<TimedEvents>().Begin("spring");
            server.World.Get<Growth>().Raise(Player, 30 + 2 * visit);
            Enter();
            visitor.Wait(70_000);
            for (var times = 0; times < 2; times++)
            {
                var boar = (Monster)visitor.Find(23341);
                Assert.Equal(Player.Level, boar.Level);
                server.World.Get<Wounds>().Strike(Player, boar, 1);
                // It forgets whoever falls or strays, and others finish it.
                boar.Grudges.Clear();
                server.World.Get<Wounds>().Strike(server.World.Players.First(one => one.IsCompany), boar, boar.Life);
                visitor.Wait(1000);
                Assert.InRange(visitor.Records<Msg_S2C_Send_BossRefreshTime>(Window, 5).Last().bossRefreshTime, 175, 180);
            }
            gains.Add(visitor.Records<Msg_S2C_Sauna_Update_Exp_Info>(Window, 2).Last().nTotalExp);
        }
        // The higher the level, the more there is to learn.
        Assert.True(gains[0] > 0 && gains[1] > gains[0]);
        Assert.Equal(0, gains[2]);
        Assert.Equal(fans + 2, Player.Count(Fan));
    }

    [Fact]
    public void WhoeverComesJustBeforeTheBoarFallsHasItsPrizeToo()
    {
        visitor.Wait(70_000);
        Enter();
        var (fans, boar) = (Player.Count(Fan), (Monster)visitor.Find(23341));
        server.World.Get<Wounds>().Strike(Player, boar, boar.Life);
        Assert.Equal(fans + 1, Player.Count(Fan));
    }

    /// <summary>Whoever does not answer is taken along.</summary>
    [Fact]
    public void NobodyAsksWhoeverFightsTheBoar()
    {
        visitor.Wait(40_000);
        Enter();
        visitor.Wait(22_000);
        server.World.Get<Wounds>().Strike((Monster)visitor.Find(23341), Player, 1);
        visitor.Wait(4000);
        Assert.Empty(visitor.Records<Msg_S2C_Sauna_Be_Notify_Love>(Window, 3));
    }

    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void WhoeverTravelsWithAnotherPlayerOrFightsADuelStaysThere(bool travels)
    {
        var mei = new Visitor(server).Enter("Mei").Player;
        var (company, teams) = (server.World.Get<Company>(), server.World.Get<Teams>());
        var friend = company.Call(company.With("bather").First(one => one.Role.Nation == mei.Role.Nation));
        if (travels) teams.Make(mei);
        Assert.True(travels ? teams.Join(friend, mei) : server.World.Get<Instances>().Enter(friend, new Instance { Map = "mistfall", Type = 0 }));
        var place = friend.Place;
        Enter();
        Assert.Equal((true, place), (IsThere, friend.Place));
    }

    /// <summary>The server begins at midnight; the spring opens at ten past.</summary>
    [Fact]
    public void AVisitThatARestartBreaksOffGoesOn()
    {
        server.World.Get<Days>().Skip(TimeSpan.FromMinutes(11));
        Bathe();
        var (fans, learned) = (Player.Count(Fan), Learned());
        visitor = new Visitor(Practising.Server(server.World.Characters)).Enter("Lin");
        visitor.Wait(1000);
        Bathe();
        Assert.True(Learned() > learned);
        Assert.Equal(fans, Player.Count(Fan));
        Assert.Equal([1], Player.Today<HotSpring.SpringVisits>().Values);

        void Bathe()
        {
            Enter();
            visitor.Wait(70_000);
            Player.Place!.World.Get<Wounds>().Strike(Player, (Monster)visitor.Find(23341), int.MaxValue);
            visitor.Wait(1000);
        }

        int Learned() => visitor.Records<Msg_S2C_Sauna_Update_Exp_Info>(Window, 2).Last().nTotalExp;
    }

    private void Enter()
    {
        visitor.Say("sauna", 100);
        visitor.Wait(100);
    }

    private void Part()
    {
        visitor.Say("sauna", 105);
        visitor.Wait();
        Assert.Equal(0, State.nLoveSign);
    }

    private void Ask(int id, ProtoRecord record)
    {
        visitor.Say("sauna", id, record);
        visitor.Wait(66);
    }
}
