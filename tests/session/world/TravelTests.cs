using System.Runtime.CompilerServices;
using Lantern.Engine;
using Lantern.Practice;
using MarloEngine;

namespace Lantern.Tests;

/// <summary>The player goes from map to map, and takes nothing along but himself.</summary>
public sealed class TravelTests : IDisposable
{
    private readonly Delivery delivery = new();
    private readonly AloneWorld world;

    public TravelTests()
    {
        Log.Output = null;
        world = delivery.Start();
        Assert.Null(PlayAlone.Play(world, Stages.To("world")));
    }

    private static DisplayLayer Layer => DisplayMap.mLayerMid!;

    public void Dispose()
    {
        world.Dispose();
        delivery.Dispose();
    }

    [Fact]
    public void ThirtyChangesOfTheMapLeaveNothingBehind()
    {
        Travel(4);
        var before = Remains();
        var people = People();
        Travel(30);
        Assert.Equal(before, Remains());
        Assert.Equal(Global.mInterClient!.mMap.mGhosts.Count, Layer.mObjs.Count);
        GC.Collect();
        Assert.Equal(0, people.Count(somebody => somebody.IsAlive));
    }

    /// <summary>Apart, or this test itself would hold on to them.</summary>
    [MethodImpl(MethodImplOptions.NoInlining)]
    private static List<WeakReference> People() => Layer.mObjs.ConvertAll(somebody => new WeakReference(somebody));

    private static string Remains()
    {
        var nodes = Scene.Roots.SelectMany(root => root.GetAllBelow<Component>()).GroupBy(part => part.GetType().Name)
            .Select(kind => $"{kind.Key} {kind.Count()}").Order();
        return string.Join("\n", nodes);
    }

    private void Travel(int times)
    {
        for (var i = 0; i < times; i++)
        {
            var player = world.Server.World.Players.Single(player => player.Client is not null);
            world.Server.World.Get<Travel>().Go(player, i % 2 == 0 ? "mistfall" : "lanternford", 60, 54);
            for (var frame = 0; frame < 6 / AloneWorld.FrameTime; frame++) world.Step();
            Assert.Equal(DisplayGround.Shown, DisplayMap.mGround!.initflag);
        }
    }
}
