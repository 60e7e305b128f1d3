using System.Runtime.CompilerServices;
using Lantern.Engine;

namespace Lantern.Tests;

/// <summary>The player goes from map to map, and takes nothing along but himself.</summary>
public sealed class TravelTests : InTheWorld
{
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

    [Theory]
    [InlineData(10, "mistnight")]
    [InlineData(9, "lanternford")]
    public void HeFindsHisWayOverTwoMapsOnceHeMayEnter(int level, string end)
    {
        Global.mInterClient!.NormalChat("/level " + level, 0);
        Hands.Wait(1);
        Go("lanternford", 46, 92);
        DisplayMap.CrossAutoFindRoad("mistnight", 62, 102, "", 0, FindCountryType.TargetCountry, false, false);
        Assert.Equal(end != "lanternford", DisplayMap.mIsCrossAuto);
        Assert.True(Hands.WaitFor(() => !DisplayMap.mIsCrossAuto && Global.GetMapID() == end, 60));
        Assert.Equal("", DisplayMap.mContinuFindRoud);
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
        for (var i = 0; i < times; i++) Go(i % 2 == 0 ? "mistfall" : "lanternford", 60, 54);
    }
}
