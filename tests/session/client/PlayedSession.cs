/*
 * Runs a client session and a practice server in one process and gives tests the steps to drive
 * them. Enter connects and logs in, Meet and Slay act in the world, and the Agree methods compare
 * both sides. Time moves in Step, which Until repeats until a condition holds. The server's lines
 * are RecordedLines, so PlayBack can repeat to a fresh session what was said. QXSocket.Network is
 * static: the constructor replaces it and Dispose puts a TcpNetwork back.
 */
using InterMsg;
using Lantern.Engine;
using Lantern.Practice;
using Lantern.Tests.Practice;

namespace Lantern.Tests.Client;

/// <summary>The client's own session on a practice server in the same process, both on one clock.</summary>
public abstract class PlayedSession : IDisposable
{
    private const int Milliseconds = 33;

    private protected PlayedSession()
    {
        Server = Practising.Server();
        // Each connection gets a new RecordedLine, so Line is the latest one and starts with an
        // empty Sent and no CutAfter.
        QXSocket.Network = new LocalNetwork().Listen(7001, end => Server.Connect(Line = new RecordedLine(end)));
        Log.Written += Note;
    }

    protected InterClient Session { get; private set; } = null!;

    protected InterCharacter Me => Session.mMainCharacter;

    protected List<string> Errors { get; } = [];

    private protected PracticeServer Server { get; }

    private protected RecordedLine Line { get; private set; } = null!;

    private protected Player Player => Server.World.Players.Single(player => player.Id == Me.mID);

    public void Dispose()
    {
        Log.Written -= Note;
        Scene.Clear();
        QXSocket.Network = new TcpNetwork();
        GC.SuppressFinalize(this);
    }

    private void Connect()
    {
        Session = InterClient.Connect(Scene.Find("QX_Recieve").OrNull() ?? new Node("QX_Recieve"), "127.0.0.1", 7001);
        Until(() => Session.socket.OrNull()?.Connected == true);
    }

    /// <summary>From the login to the loaded character, which is made when the account has none.</summary>
    protected void Enter(string name)
    {
        Connect();
        Session.Authenticate(101, "", "local_" + name, 0, "local");
        Session.ListCharacter(1);
        // On a later Enter this shared list may be filled already, and the wait ends at once; the
        // Step after it still gives the character list a turn to arrive.
        Until(() => Global.Type0CountryList.Count > 0);
        Step();
        if (Session.mCharList.Count == 0)
        {
            Session.CreateCharacter(name, 100, 200, 1, "", 1);
            Step();
            // Asked for again, because the id for EnterGame is read from mCharList.
            Session.ListCharacter(1);
            Until(() => Session.mCharList.Count > 0);
        }
        Session.EnterGame(name, Session.mCharList[0].roleId);
        Until(() => Session.mMainCharacter.mName == name && Session.mMap.mMap_ID.Length > 0);
    }

    /// <summary>Goes to the first living monster of a name.</summary>
    private protected Monster Meet(string name)
    {
        var monster = Server.World.Places.SelectMany(place => place.Things).OfType<Monster>().First(thing => thing.Name == name && !thing.Dead);
        Server.World.Get<Travel>().Go(Player, monster.Place!.Id, monster.X + 1, monster.Y);
        Until(() => Session.mMap.Ghost(monster.Id) is not null);
        return monster;
    }

    /// <summary>Strikes the combo until the monster falls.</summary>
    private protected void Slay(Monster monster)
    {
        var first = JsonDB.Get_jobskilldefDB(Player.Role.Job)!._attack1;
        // The four blows have consecutive ids: first, first + 1, first + 2, first + 3, then first
        // again. Twenty steps of 33 ms leave 660 ms between blows.
        for (var blow = 0; !monster.Dead; blow = (blow + 1) % 4)
        {
            Session.UseSkill(first + blow, monster.X, monster.Y, monster.Id, 0, 0, 0);
            for (var frames = 0; frames < 20; frames++) Step();
        }
    }

    /// <summary>Both know the same things in the bag.</summary>
    protected void AgreeOnBag() => Assert.Equal(
        Player.Role.Items.Where(item => item.Key is >= 0 and < Bags.DepotStart).Select(item => (item.Key, item.Value.Type, item.Value.Count)),
        Session.BagItemDic.OrderBy(item => item.Key).Select(item => (item.Key, item.Value.mTypeID, item.Value.mZipNum)));

    /// <summary>Both know the same map with the same objects on it.</summary>
    protected void AgreeOnPlace()
    {
        Assert.Equal(Player.Place!.Id, Session.mMap.mMap_ID);
        Assert.Equal(Player.Place.Things.Select(thing => thing.Id.ToString()).Order(), Session.mMap.mGhosts.Keys.Order());
    }

    /// <summary>What the server has said so far, said again to a new session in the same rhythm.</summary>
    protected InterClient PlayBack()
    {
        var said = Line.Sent;
        var last = Clock.Frame;
        Scene.Clear();
        ILink end = null!;
        QXSocket.Network = new LocalNetwork().Listen(7001, link => end = link);
        Connect();
        // The loop runs only if Clock.Frame is below last again after Scene.Clear. Bytes go out
        // before Scene.Frame, the order that Step has, so each part lands in the frame it was
        // noted in. Parts noted for frames that Connect has already used up are not sent.
        while (Clock.Frame < last)
        {
            foreach (var (_, bytes) in said.Where(part => part.Frame == Clock.Frame)) end.Send(bytes);
            Scene.Frame(Milliseconds / 1000f);
        }
        return Session;
    }

    private void Note(string text, LogKind kind, EngineObject? about)
    {
        if (kind == LogKind.Error) Errors.Add(text);
    }

    protected void Step()
    {
        Server.Step(Milliseconds);
        Scene.Frame(Milliseconds / 1000f);
    }

    protected void Until(Func<bool> done)
    {
        // The condition is asked before the first step, so one that already holds costs no time.
        // The limit of 3000 steps is 99 seconds of played time, after which the test fails instead
        // of running on.
        for (var frames = 0; !done(); frames++)
        {
            Assert.True(frames < 3000, "It never happens.");
            Step();
        }
    }
}
