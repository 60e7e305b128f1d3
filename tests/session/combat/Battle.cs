using System.Numerics;
using Lantern.Engine;
using Lantern.Practice;

namespace Lantern.Tests.Combat;

/// <summary>A player with a real body, his hands and the practice server.</summary>
public abstract class Battle : IDisposable
{
    private readonly Delivery delivery = new(bodies: true);

    protected Battle()
    {
        Log.Output = null;
        Log.Written += Note;
    }

    /// <summary>What has been thrown and only logged. The test fails if any is left.</summary>
    protected List<string> Thrown { get; } = [];

    protected AloneWorld World { get; private set; } = null!;

    protected Hands Hands { get; private set; } = null!;

    /// <summary>The character as the server has him.</summary>
    protected Player Served => World.Server.World.Players.Single(player => player.Client is not null);

    protected static Player3DMain Hero => DisplayMap.mTarget!;

    protected static InterMsg.InterCharacter Own => Global.mInterClient!.mMainCharacter;

    public void Dispose()
    {
        Log.Written -= Note;
        World.Dispose();
        delivery.Dispose();
        GC.SuppressFinalize(this);
        Assert.True(Thrown.Count == 0, string.Join("\n\n", Thrown));
    }

    protected void Enter(int job = 100)
    {
        World = delivery.Start();
        Hands = new Hands(World);
        Assert.Null(PlayAlone.Play(World, Stages.To("created")));
        var creation = Scene.Find("characterpanel")!.GetBelow<CharacterPanelView>()!;
        creation.ChangePreJob(job);
        creation.SetSexFun(RoleOffer.Female);
        Hands.Wait(2);
        Assert.Null(PlayAlone.Play(World, Stages.To("world").TakeLast(1)));
        Assert.Equal(job, Own.mJob);
    }

    protected T Service<T>() where T : Service => World.Server.World.Get<T>();

    protected void Command(string text, float seconds = 0.5f)
    {
        Assert.True(Service<Lantern.Practice.Commands>().Obey(Served, text));
        Hands.Wait(seconds);
    }

    protected void GoToTheWolves() => Command("/go mistfall 68 38", 6);

    /// <summary>A harmless one that can take any number of blows.</summary>
    protected Monster Dummy(float east, float north = 0)
    {
        var spawn = World.Server.World.Starter.Spawns.First(spawn => spawn.Kind == 20010);
        var dummy = new Monster(World.Server.World, spawn, JsonDB.Get_mondefDB(spawn.Kind)!) { BusyUntil = long.MaxValue };
        (dummy.X, dummy.Y) = (Served.X + east, Served.Y + north);
        Served.Place!.Add(dummy);
        Hands.Wait(0.5f);
        return dummy;
    }

    /// <summary>One of the players that the server leads.</summary>
    protected Player Stranger => World.Server.World.Players.First(player => player.Client is null);

    protected static string WordsOf(Node node) => string.Join('\n', Hands.Words(node));

    protected void Open(int function)
    {
        SystemOpenUtil.OpenPanel(function);
        Hands.Wait(1);
    }

    protected void Tap(params string[] buttons)
    {
        foreach (var button in buttons)
        {
            Hands.Tap(button);
            Hands.Wait(0.6f);
        }
    }

    protected static Vector2 PlaceOf(Node node) => Ui.Camera.WorldToScreen(node.Position) is var place ? place with { Y = Ui.Pixels.Y - place.Y } : default;

    /// <summary>What the bus tells under that number from now on.</summary>
    protected static List<T> Hear<T>(int message)
    {
        var heard = new List<T>();
        Global.uiMsgReceive!.Listen<T>(message, heard.Add);
        return heard;
    }

    private void Note(string text, LogKind kind, EngineObject? about)
    {
        if (kind == LogKind.Error && text.Contains("Exception")) Thrown.Add(text);
    }
}
