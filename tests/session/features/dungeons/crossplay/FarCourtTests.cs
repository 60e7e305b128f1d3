using FuBenDisplayInfo;
using InterMsg;
using Lantern.Practice;
using Lantern.Tests.Practice;
using ServerInfoProto;

namespace Lantern.Tests;

public sealed class FarCourtTests : TestsWithFolder
{
    private const int Shared = 90001, Home = 1, Usher = 10521;

    private readonly PracticeServer practice = Practising.Server();
    private readonly Visitor lin;

    public FarCourtTests() => lin = new Visitor(practice).Enter("Lin");

    private Player Player => lin.Player;

    private World World => Player.World;

    [Fact]
    public void OnlyWhoIsFreeAndOldEnoughCrossesToAServerThatIsOpen()
    {
        Cross(Shared);
        Assert.True(lin.IsOpen, "At level 1.");
        World.Get<Veterans>().Make(Player);
        lin.Say("cross_play", 100);
        lin.Wait();
        var resting = lin.Records<ServerInfos>(41, 0)[^1].ServerInfoNodes.Single(server => server.iStartDay > 0);
        Cross(resting.iServerID);
        Assert.True(lin.IsOpen, "To one that rests.");
        Cross(Home);
        Assert.True(lin.IsOpen, "Home, where he is.");
        World.Get<Wounds>().Strike(Player, Player, Player.Life);
        Cross(Shared);
        Assert.True(lin.IsOpen, "Dead.");
    }

    [Fact]
    public void WhoLogsInAnewIsSentBackAcross()
    {
        World.Get<Veterans>().Make(Player);
        World.Get<Travel>().Go(Player, "mistfall", 50, 40);
        var (server, role) = (World, Player.Role);
        Cross(Shared);
        Assert.False(lin.IsOpen);
        lin.Wait();
        Assert.DoesNotContain(server.Players, player => player.Role == role);
        Assert.Equal(Shared, Crossing.ServerOf(role));
        Crossing.Land(role);
        Assert.Equal(Crossing.Court, role.Map);
    }

    [Theory]
    [InlineData(Maps.FarSnows, 0)]
    [InlineData(Maps.FarSnows, 5000)]
    [InlineData("mistfall", 5000)]
    public void WhoRisesInHisOwnCityIsAtHomeAgain(string map, int afterMilliseconds)
    {
        Player.Role.Keep<Crossing.FarPassage>().IsAcross = true;
        World.Get<Travel>().Go(Player, map, 50, 40);
        lin.Wait(afterMilliseconds);
        // Also whoever fights a boss on his own side needs no new login.
        Assert.True(lin.IsOpen);
        World.Get<Revivals>().Rise(Player, Revivals.City);
        lin.Wait(5000);
        Assert.False(lin.IsOpen);
        var again = new Visitor(practice).Enter("Lin").Player;
        Assert.Equal(("lanternford", 0), (again.Place!.Id, Crossing.ServerOf(again.Role)));
    }

    [Fact]
    public void WhoLeavesALairToWhichHeCameFromTheSharedServerIsOutAndAtHome()
    {
        Player.Role.Keep<Crossing.FarPassage>().IsAcross = true;
        World.Get<Travel>().Go(Player, "GodPower1", 50, 54);
        lin.Wait(5000);
        // With a clock clients show the button that leads out, not the one that leads to the home server.
        Assert.NotEqual(0, lin.Last<cNotifyFBCountDown>().limittime);
        lin.Say(new cReqFly { maptag = "any", type = 10 });
        lin.Wait();
        var again = new Visitor(practice).Enter("Lin").Player;
        Assert.Equal(("lanternford", 0), (again.Place!.Id, Crossing.ServerOf(again.Role)));
    }

    [Fact]
    public void ARestartLeavesHimAcrossWithAllHeHas()
    {
        var file = Path.Combine(Folder, "characters.json");
        var server = Practising.Server(new Characters(file));
        var lin = new Visitor(server).Enter("Lin");
        server.World.Get<Veterans>().Make(lin.Player);
        server.World.Get<Travel>().Go(lin.Player, "mistfall", 50, 40);
        lin.Say("cross_play", 300, new CS_GuardLevelUp { iIndex = 1 });
        lin.Wait();
        var (role, prestige) = (lin.Player.Role.Id, lin.Player.Count(Money.Prestige));
        lin.Say(new cReqCrossPlay { iMasterServerID = Home, iToServerID = Shared });
        lin.Wait();
        server.World.Characters.Save();

        // The client goes on where it was: it asks for no list.
        server = Practising.Server(new Characters(file));
        var again = new Visitor(server).Resume("Lin", role);
        Assert.Equal((Crossing.Court, prestige), (again.Player.Place!.Id, again.Player.Count(Money.Prestige)));
        again.Say("cross_play", 200);
        again.Wait();
        Assert.Equal((3, 50), again.Records<SC_GuardLevelUpInfo>(41, 1)[^1].aGuardInfos.ConvertAll(guard => (guard.iLevel, guard.iExp))[0]);
        // The pages of the wars ask to cross from anywhere: the usher lets people in.
        server.World.Get<Walking>().Put(again.Player, 20, 60);
        again.Say(new cReqCrossPlay { iMasterServerID = Home, iToServerID = Shared });
        again.Wait();
        Assert.InRange(again.Player.Distance(again.Find(Usher)), 0, 8);
        again.Say(new cReqCrossPlay { iMasterServerID = Home, iToServerID = Home });
        again.Wait();
        Assert.Equal("mistfall", new Visitor(server).Enter("Lin").Player.Place!.Id);
    }

    [Fact]
    public void OfficesPayEachDayByLetter()
    {
        World.Get<Veterans>().Make(Player);
        List<Letter> Pay() => Letters.Of(Player.Role).FindAll(letter => letter.Title == Starter.Say("FAR_OFFICE_TITLE"));
        for (var day = 1; day <= 2; day++)
        {
            World.Get<Days>().Skip(TimeSpan.FromDays(1));
            lin.Wait(2000);
            Assert.Equal(day, Pay().Count);
        }
        Assert.Equal([new Pile(19009, 50), new Pile(3052, 2)], Pay()[0].Things.Select(thing => new Pile(thing.Type, thing.Count)));
        Player.Keep<FarOffices.FarHonour>().Earned = 0;
        World.Get<Days>().Skip(TimeSpan.FromDays(1));
        lin.Wait(2000);
        Assert.Equal(2, Pay().Count);
        // The first of all is paid the most.
        Player.Keep<FarOffices.FarHonour>().Earned = 1_000_000;
        World.Get<Days>().Skip(TimeSpan.FromDays(1));
        lin.Wait(2000);
        Assert.Contains(Pay(), letter => letter.Things[0].Count == 100);
    }

    [Fact]
    public void GuardsRiseForPrestigeAlone()
    {
        World.Get<Growth>().Raise(Player, 50);
        Player.Role.Money.Clear();
        void Raise(int guard) => lin.Say("cross_play", 300, new CS_GuardLevelUp { iIndex = guard });

        foreach (var guard in (int[])[1, 0, 7, -1]) Raise(guard);
        lin.Wait();
        Assert.Empty(lin.Records<SC_GuardLevelChange>(41, 10));
        World.Get<Purse>().Give(Player, Money.Prestige, 120);
        for (var i = 0; i < 3; i++) Raise(1);
        lin.Wait();
        Assert.Equal([(0, 50), (1, 0)], lin.Records<SC_GuardLevelChange>(41, 10).Select(change => (change.iGuardLevel, change.iGuardExp)));
        Assert.Equal(20, Player.Count(Money.Prestige));
    }

    [Fact]
    public void BowsAreCountedAndOnlyTheKingSpeaks()
    {
        World.Get<Growth>().Raise(Player, 50);
        Player.Role.Money.Clear();
        var honour = Player.Keep<FarOffices.FarHonour>();
        var earned = honour.Earned;
        void Bow(string way) => lin.Say(new cReqCommonLuaMsg
        {
            sysname = "crossfightwar", msgid = 700, payload = System.Text.Encoding.UTF8.GetBytes(way),
        });

        foreach (var way in (string[])["1", "1", "2", "3", ""]) Bow(way);
        lin.Wait();
        Assert.Equal((40, 0), (Player.Count(Money.Prestige), Player.Count(Money.Jade)));
        World.Get<Purse>().Give(Player, Money.Jade, 100);
        for (var i = 0; i < 5; i++) Bow("2");
        lin.Wait();
        Assert.Equal((160, 40), (Player.Count(Money.Prestige), Player.Count(Money.Jade)));
        World.Get<Days>().Skip(TimeSpan.FromDays(1));
        lin.Wait(2000);
        Bow("1");
        lin.Wait();
        Assert.Equal((200, 40), (Player.Count(Money.Prestige), Player.Count(Money.Jade)));
        // Offices go by all that was ever earned.
        Assert.Equal(earned + 200, honour.Earned);

        Assert.Equal("", Announce(600, "Mine!"));
        World.Get<FarKing>().Enthrone(Player.Role);
        Assert.Equal("Be kind.", Announce(600, "Be [ff0000]kind.[-]"));
        Assert.Equal("Be kind.", Announce(200, ""));
        Assert.Equal("Be brave.", Announce(200, "Be brave."));
        Assert.Equal("", Announce(600, ""));
    }

    [Fact]
    public void AFlagFallsToWhoeverStandsThereAloneAndTheWarPaysOnce()
    {
        World.Get<Veterans>().Make(Player);
        Player.Keep<Crossing.FarPassage>().IsAcross = true;
        lin.Say("crossfightwar", 400);
        lin.Wait();
        Assert.Null(World.Get<Instances>().Of(Player));
        World.Get<TimedEvents>().Begin("immortal");
        lin.Say("crossfightwar", 400);
        lin.Wait(16_000);
        var war = World.Get<Instances>().Of(Player)!;
        foreach (var other in war.Players.Where(member => member.IsCompany).ToArray()) World.Get<Travel>().GoBack(other);
        World.Get<Wounds>().Strike(Player, Player, Player.Life);
        lin.Wait(8000);
        // Clients that fought by themselves go on after this way to rise.
        Assert.Equal((false, Revivals.Here), (Player.Dead, lin.Last<cNotifyRelive>().type));
        // Whoever leaves for a while fights on for his camp.
        var side = Player.Side;
        World.Get<Travel>().GoBack(Player);
        lin.Wait();
        lin.Say("crossfightwar", 400);
        lin.Wait(1000);
        Assert.Equal((war, side), (World.Get<Instances>().Of(Player), Player.Side));
        var score = lin.Records<TopScoreInfo>(36, 18)[^1].nSum;
        World.Get<Walking>().Put(Player, 60, 60);
        lin.Wait(20_000);
        var heart = lin.Records<VecLeftTipsInfo>(36, 15).SelectMany(tips => tips.VecInfo).Last(tip => tip.nKey == 8);
        Assert.Equal($"{Player.Side}", heart.strParam1);
        // That makes him the first of all.
        Assert.Equal(score + 20, lin.Records<TopScoreInfo>(36, 18)[^1].nSum);
        lin.Say("crossfightwar", 200, new C2S_Edit_Notice());
        lin.Wait();
        // Only his own line stands out.
        Assert.Matches(@"^\[F0CD83\].*Lin.*\[-\]$", lin.Records<GuildScoreDisPanel>(36, 21)[^1].listText[0].strDes);
        var prestige = Player.Count(Money.Prestige);
        World.Get<TimedEvents>().End("immortal");
        lin.Wait(3000);
        Assert.Equal(prestige + 200, Player.Count(Money.Prestige));
        lin.Say("crossfightwar", 400);
        lin.Wait(3000);
        Assert.Equal(prestige + 200, Player.Count(Money.Prestige));
        // The next hour has a war of its own.
        World.Get<TimedEvents>().Begin("immortal");
        lin.Say("crossfightwar", 400);
        lin.Wait();
        Assert.False(World.Get<Instances>().Of(Player)!.IsOver);
    }

    [Fact]
    public void WhoFellsTheLastWardenOfTheContendingIsKing()
    {
        World.Get<Veterans>().Make(Player);
        Player.Keep<Crossing.FarPassage>().IsAcross = true;
        World.Get<Days>().Skip(TimeSpan.FromMinutes(11));
        lin.Talk(Usher);
        lin.Ask(new cReqNPCTalk { npcid = lin.Find(Usher).Id, param = "contend" });
        var siege = World.Get<Instances>().Of(Player)!;
        var friend = new Visitor(practice).Enter("Mei").Player;
        World.Get<Veterans>().Make(friend);
        World.Get<Teams>().Make(Player);
        Assert.True(World.Get<Teams>().Join(friend, Player));
        Assert.True(World.Get<Instances>().Join(friend, siege));
        for (var i = 0; i < 90 && !siege.IsOver; i++)
        {
            foreach (var foe in siege.Foes.Where(foe => !foe.Dead).ToArray()) World.Get<Wounds>().Strike(Player, foe, foe.Life);
            lin.Wait(1000);
        }
        Assert.True(siege.HasWon(Player));
        // Only the last warden makes a king.
        Assert.Single(lin.Heard.OfType<cNotifyAlert>(), told => told.msg == "Lin is king of the shared server.");
        lin.Say("crossfightwar", 500);
        lin.Wait();
        Assert.Equal("Lin", lin.Records<MoBaiPanel>(36, 22)[^1].strName);
        Assert.True(siege.HasWon(friend));

        // It stays decided for this hour.
        var restarted = Practising.Server(World.Characters);
        restarted.Step(1000);
        Assert.False(restarted.World.Get<TimedEvents>()["contend"].Runs);
    }

    private string Announce(int request, string words)
    {
        lin.Say("crossfightwar", request, new C2S_Edit_Notice { strNotice = words });
        lin.Say("crossfightwar", 500);
        lin.Wait();
        return lin.Records<MoBaiPanel>(36, 22)[^1].strNotice!.strNotice;
    }

    private void Cross(int server)
    {
        lin.Say(new cReqCrossPlay { iMasterServerID = Home, iToServerID = server });
        lin.Wait();
    }
}
