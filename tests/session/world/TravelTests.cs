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
    [InlineData(10, "mistnight", "mistnight")]
    [InlineData(9, "mistnight", "lanternford")]
    [InlineData(50, "highpass", "highpass")]
    public void HeFindsHisWayToOtherMapsOnceHeMayEnter(int level, string goal, string end)
    {
        Global.mInterClient!.NormalChat("/level " + level, 0);
        Hands.Wait(1);
        Go("lanternford", 46, 92);
        DisplayMap.CrossAutoFindRoad(goal, 62, 102, "", 0, FindCountryType.TargetCountry, false, false);
        Assert.Equal(end != "lanternford", DisplayMap.mIsCrossAuto);
        Assert.True(Hands.WaitFor(() => !DisplayMap.mIsCrossAuto && Global.GetMapID() == end, 60));
        Assert.Equal("", DisplayMap.mContinuFindRoud);
    }

    [Fact]
    public void TheLoadingScreenComesAlsoWhenTheNextMapIsNamedLate()
    {
        var covers = new List<int>();
        Global.uiMsgReceive!.Listen<int>(LocalMsgType.OPENMAPLOADING, covers.Add);
        Hear(new InterMsg.cNotifyMapLeave());
        Hear(new InterMsg.cNotifyMapEnter { mapKey = "mistfall#1", mMapFile = "mistfall", mName = "Mistfall", mX = 56, mY = 20 });
        Assert.Equal([1, 0], covers);
        Assert.True(Hands.WaitFor(() => !Global.uiMsgReceive!.GameCameraEffect!.showLoading));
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
