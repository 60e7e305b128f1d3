using System.Numerics;
using InterMsg;
using Lantern.Engine;
using Lantern.Practice;

namespace Lantern.Tests;

/// <summary>A new character stands in the town. All lands are flat, unless their true grounds are asked for.</summary>
public abstract class InTheWorld : IDisposable
{
    private readonly Delivery delivery;

    protected InTheWorld(bool bodies = false, bool grounds = false)
    {
        delivery = new Delivery(bodies, grounds: grounds);
        Log.Output = null;
        World = delivery.Start();
        Hands = new Hands(World);
        Assert.Null(PlayAlone.Play(World, Stages.To("world")));
    }

    protected AloneWorld World { get; }

    protected Hands Hands { get; }

    /// <summary>He, as the server knows him.</summary>
    protected Player Player => World.Server.World.Players.Single(player => player.Client is not null);

    protected static InterCharacter Me => Global.mInterClient!.mMainCharacter;

    protected static DisplayLayer Layer => DisplayMap.mLayerMid!;

    protected static Vector2 Place => new(DisplayMap.mTarget!.GetTransformX(), DisplayMap.mTarget.GetTransformZ());

    public void Dispose()
    {
        World.Dispose();
        delivery.Dispose();
        GC.SuppressFinalize(this);
    }

    protected static T Shown<T>() where T : Component => Ui.Root.GetAllBelow<T>(inactive: false).Single();

    protected void Command(string text)
    {
        World.Server.World.Get<Lantern.Practice.Commands>().Obey(Player, text);
        Hands.Wait(3);
    }

    /// <summary>Client and server agree that he stands there.</summary>
    protected void AssertComesTo(string map, float x, float y, float seconds = 5, float within = 1)
    {
        Hands.WaitFor(() => Global.GetMapID() == map && DisplayMap.mTarget && Vector2.Distance(Place, new(x, y)) < within, seconds);
        Hands.Wait(2);
        Assert.Equal((map, map), (Global.GetMapID(), Player.Place!.Id));
        Assert.True(Vector2.Distance(Place, new(x, y)) < within && Player.Distance(x, y) < within + 0.5f, $"{Place}, for the server {Player.X} {Player.Y}");
    }

    protected void Go(string map, float x, float y)
    {
        World.Server.World.Get<Travel>().Go(Player, map, x, y);
        Hands.Wait(6);
        Assert.Equal(DisplayGround.Shown, DisplayMap.mGround!.initflag);
    }

    /// <summary>The server says it all in one frame.</summary>
    protected void Hear(params BinaryMessage[] messages)
    {
        foreach (var message in messages) Player.Tell(message);
        Hands.Wait(0.7f);
    }

    /// <summary>Somebody so far east and north of the player.</summary>
    protected static cNotifyMapMeet Meet(uint id, int type, float east = 2, float north = 2, int marks = 0) => new()
    {
        mID = id, mType = type, mName = "Somebody", mX = Me.mX + east, mY = Me.mY + north, mHp = 100, mMaxHp = 100, mIsBeHurt = 1, mTeXiao = marks,
    };

    protected static BinaryMessage[] Wolf(uint id, float east = 2, float north = 2, int marks = 0) =>
        [Meet(id, InterGhost.GHOST_TYPE_MONSTER, east, north, marks), new cNotifyMonsterAddInfo { id = id, mLevel = 3, mMonsterTypeID = 20001 }];
}
