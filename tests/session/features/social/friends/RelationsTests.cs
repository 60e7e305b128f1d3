using InterMsg;
using Lantern.Practice;
using Lantern.Tests.Practice;

namespace Lantern.Tests;

public sealed class RelationsTests
{
    private readonly PracticeServer server = Practising.Server();
    private readonly Visitor mei, bo;

    public RelationsTests()
    {
        (mei, bo) = (new Visitor(server).Enter("Mei"), new Visitor(server).Enter("Bo"));
        foreach (var one in (Visitor[])[mei, bo]) server.World.Get<Growth>().Raise(one.Player, 10);
    }

    private (int, int) Relation => (Relations.Of(mei.Player, bo.Player.Role), Relations.Of(bo.Player, mei.Player.Role));

    [Fact]
    public void OnlyWhoWasAskedMakesAFriendAndEitherEndsIt()
    {
        Answer(mei, bo);
        Assert.Equal((0, 0), Relation);
        Want(mei, bo, Relations.Friend);
        Want(mei, bo, Relations.Friend);
        Assert.Equal(["Bo has your request.", "Bo has your request."], mei.Heard.OfType<cNotifyAlert>().TakeLast(2).Select(told => told.msg));
        Assert.Equal((0, 0), Relation);
        Assert.Equal("Mei", Assert.Single(bo.Heard.OfType<S_C_Been_Friend_By>()).name);
        Answer(bo, mei, agree: 0);
        Answer(bo, mei);
        Assert.Equal((0, 0), Relation);
        Want(mei, bo, Relations.Friend);
        Answer(bo, mei);
        Assert.Equal((Relations.Friend, Relations.Friend), Relation);
        Want(bo, mei, Relations.Enemy);
        Assert.Equal((0, Relations.Enemy), Relation);
    }

    [Fact]
    public void WhoIsBlockedOrShieldedAgainstIsNotHeard()
    {
        Want(bo, mei, Relations.Blocked);
        Want(mei, bo, Relations.Friend);
        Whisper(mei, bo);
        Want(bo, mei, -1);
        bo.Say("misc", 119, new Misc.C_S_SetSystemShield { nType = Shields.Friends });
        bo.Say("misc", 119, new Misc.C_S_SetSystemShield { nType = Shields.Whispers });
        bo.Wait();
        Assert.Equal([0, 1, 0, 1], bo.Records<Misc.S_C_SystemShieldSetting>(2009, 18).Last().list.Select(shield => shield.nStatus));
        Want(mei, bo, Relations.Friend);
        Whisper(mei, bo);
        Assert.Empty(bo.Heard.OfType<S_C_Been_Friend_By>());
        Assert.Empty(bo.Heard.OfType<cNotifyPrivateChat>());
        Assert.Empty(mei.Heard.OfType<cResPrivateChat>());
    }

    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void ARequestEndsWhenEitherBlocksTheOther(bool asker)
    {
        Want(mei, bo, Relations.Friend);
        Want(asker ? mei : bo, asker ? bo : mei, Relations.Blocked);
        Answer(bo, mei);
        Assert.Equal(asker ? (Relations.Blocked, 0) : (0, Relations.Blocked), Relation);
    }

    [Fact]
    public void WhoIsDeletedAsksNoMore()
    {
        Want(mei, bo, Relations.Friend);
        new Visitor(server).Delete("Mei");
        var points = new Dictionary<int, int>();
        server.World.Get<Introductions>().AddRedPoints(bo.Player, points);
        Assert.Equal(0, points[Functions.Friends]);
    }

    [Fact]
    public void AFriendIsSeenToComeAndGo()
    {
        server.World.Get<Relations>().Befriend(mei.Player, bo.Player);
        server.World.Get<Relations>().AddIntimacy(bo.Player, mei.Player, 9);
        server.World.Get<Travel>().Leave(bo.Player);
        mei.Wait();
        var seen = mei.Last<cResFriendChange>();
        Assert.Equal(("Bo", 0, 9, Relations.Friend), (seen.name, seen.online_state, seen.intimacy, seen.title));
    }

    private static void Want(Visitor who, Visitor whom, int title)
    {
        who.Ask(new cReqFriendChange { roleid = whom.Player.Role.Id, title = title });
        whom.Wait();
    }

    private static void Whisper(Visitor who, Visitor whom)
    {
        who.Ask(new cReqPrivateChat { roleid = whom.Player.Role.Id, msg = "Psst" });
        whom.Wait();
    }

    private static void Answer(Visitor who, Visitor whom, int agree = 1)
    {
        who.Say("FriendSystem", 100, new FriendProto.C_S_HandleRequest { strTargetRoleID = $"{whom.Player.Role.Id}", nAgree = agree });
        who.Wait(66);
    }
}
