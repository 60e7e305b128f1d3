/*
 * Plays a character against the practice server over a local link and compares what the client
 * holds with what the server holds. Enter connects, logs in and makes the character when there is
 * none. Play moves server and client forward together, so a request is followed by a Play before
 * its result is read. Session and Me read the client's side, server and Player the server's, and
 * they need Enter to have run first.
 */
using InterMsg;
using Lantern.Engine;
using Lantern.Practice;
using Lantern.Tests.Practice;

namespace Lantern.Tests;

/// <summary>The client's session and the practice server in one process, on one clock, without a window.</summary>
public sealed class SessionTests : IDisposable
{
    private readonly PracticeServer server = Practising.Server();
    private readonly List<string> errors = [];
    private ILink end = null!;

    public SessionTests()
    {
        Scene.Clear();
        // Each connection overwrites end with the newest link handed to the server, which lets a
        // test send raw bytes or cut the line. Dispose puts a TcpNetwork back because Network is
        // static.
        QXSocket.Network = new LocalNetwork().Listen(7001, link => server.Connect(end = link));
        Log.Written += Note;
    }

    private static InterClient Session => Global.mInterClient!;

    private static InterCharacter Me => Session.mMainCharacter;

    private Player Player => server.World.Players.Single(player => player.Id == Me.mID);

    public void Dispose()
    {
        Log.Written -= Note;
        Scene.Clear();
        QXSocket.Network = new TcpNetwork();
    }

    [Fact]
    public void ACharacterIsMadeWalksFightsDiesAndRises()
    {
        Enter();
        Assert.Equal(("Lin", 1, "lanternford"), (Me.mName, Me.mLevel, Session.mMap.mMap_ID));
        Assert.True(Me.mMaxHp > 0 && Session.BagItemDic.Count > 0 && Session.CurrencyNumDic[Purse.Gold] > 0 && Me.mSkills.Count > 0);

        Session.SlowWalk(4, 60, 55);
        Play(0.2f);
        Assert.Equal(55, Player.Y);

        var wolf = server.World.Places.SelectMany(place => place.Things).OfType<Monster>().First(monster => monster.Name == "Grey Wolf");
        server.World.Get<Travel>().Go(Player, wolf.Place!.Id, wolf.X + 1, wolf.Y);
        Play(0.2f);
        Assert.Equal("mistfall", Session.mMap.mMap_ID);
        var ghost = Session.mMap.mGhosts[wolf.Id.ToString()];
        // The skill number blow % 4 + 1 runs through 1, 2, 3, 4 and back to 1. The 0.7 seconds
        // after each blow let the ghost catch up before its hp is compared; after the deadly blow
        // that comparison is left out.
        for (var blow = 0; !wolf.Dead; blow++)
        {
            Session.UseSkill(blow % 4 + 1, wolf.X, wolf.Y, wolf.Id, 0, 0, 0);
            Play(0.7f);
            if (!wolf.Dead) Assert.Equal(wolf.Life, ghost.mHp);
        }
        Play(0.5f);
        Assert.True(Me.mExperience > 0);

        server.World.Get<Wounds>().Strike(wolf, Player, Player.Life);
        Play(0.5f);
        Assert.Equal((1, 0L), (Me.mDead, Me.mHp));
        Session.Relive(Revivals.City, 0);
        Play(0.5f);
        Assert.Equal((0, Me.mMaxHp, "lanternford"), (Me.mDead, Me.mHp, Session.mMap.mMap_ID));
        Assert.Empty(errors);
    }

    [Fact]
    public void WordsThingsAndRecordsGoBothWays()
    {
        Enter();
        var other = new Visitor(server).Enter("Su");
        Session.WorldChat("Hello", 0);
        Play(0.1f);
        other.Wait();
        Assert.Equal("Hello", other.Last<cNotifyWorldChat>().msg);
        other.Ask(new cReqPrivateChat { roleid = Me.roleID, msg = "Psst" });
        Play(0.1f);
        Assert.Contains(Session.mChatHistroy, line => BusParam.Get(line, "msg") is "Psst");

        var draughts = Session.BagItemNumDic[10045];
        var goods = JsonDB.shop_itemDBDict.Values.First(row => row._itemid == 10045);
        Global.SendLuaMsg("shop", 101, new shopsystem.C2S_ReqBuyItem { nshopid = goods._shopid, nid = goods._id, nitemid = 10045, nbuynum = 1 });
        Play(0.1f);
        Assert.Equal((draughts + 1, Player.Role.Money[Purse.Gold]), (Session.BagItemNumDic[10045], Session.CurrencyNumDic[Purse.Gold]));
        Assert.Empty(errors);
    }

    [Fact]
    public void ALineThatBreaksInTheMiddleOfAMessageIsTakenUpAgain()
    {
        Enter();
        Session.SlowWalk(4, 60, 55);
        Play(0.2f);
        // Three stray bytes go out and the line ends. The second Enter finds the same Lin at Y 55,
        // so the server has kept the character and where it stood.
        end.Send([1, 2, 3]);
        end.Close();
        Play(1);
        Assert.DoesNotContain(server.World.Players, player => player.Client is not null);

        Enter();
        Assert.Equal(("Lin", 55f), (Me.mName, Me.mY));
    }

    private void Enter()
    {
        InterClient.Connect(Scene.Find("QX_Recieve").OrNull() ?? new Node("QX_Recieve"), "127.0.0.1", 7001);
        Play(0.1f);
        Session.Authenticate(101, "", "local_lin", 0, "local");
        Session.ListCharacter(1);
        Play(0.1f);
        // On a second Enter the account already has Lin, so no other is made, and index 0 below is
        // the same character.
        if (Session.mCharList.Count == 0) Session.CreateCharacter("Lin", 100, 200, 1, "", 1);
        Play(0.1f);
        Session.EnterGame("Lin", server.World.Characters.Of("local_lin")[0].Id);
        Play(0.3f);
    }

    private void Play(float seconds)
    {
        // The server's 33 milliseconds stand against the client's 1/30 second. Play(0.2f) makes
        // about six turns, and the server moves first in each.
        for (var time = 0f; time < seconds; time += 1 / 30f)
        {
            server.Step(33);
            Scene.Frame(1 / 30f);
        }
    }

    private void Note(string text, LogKind kind, EngineObject? about)
    {
        if (kind == LogKind.Error) errors.Add(text);
    }
}
