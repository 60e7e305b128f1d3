using System.Runtime.CompilerServices;
using Lantern.Engine;

namespace Lantern.Tests;

/// <summary>The player goes from map to map, and takes nothing along but himself.</summary>
public sealed class TravelTests : InTheWorld
{
    [Fact]
    public void ThirtyChangesOfTheMapLeaveNothingBehind()
    {
        // The game master looks in on a newcomer, and leaves his icon.
        Hands.Wait(150);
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
        DisplayMap.CrossAutoFindRoad(goal, 62, 102, "old_stone", 0, FindCountryType.TargetCountry, false, false);
        Assert.Equal(end != "lanternford", DisplayMap.mIsCrossAuto);
        Assert.True(Hands.WaitFor(() => !DisplayMap.mIsCrossAuto && Global.GetMapID() == end, 60));
        Assert.Equal(("", end == goal ? "old_stone" : ""), (DisplayMap.mContinuFindRoud, DisplayMap.mLastFindTargetName));
    }

    [Fact]
    public void WhoeverEntersADungeonOnHisWayStaysThere()
    {
        Go("lanternford", 46, 92);
        DisplayMap.CrossAutoFindRoad("mistfall", 56, 20, "", 0, FindCountryType.TargetCountry, false, false);
        Assert.NotEmpty(DisplayMap.mContinuFindRoud);
        Go("idlecave1", 60, 16);
        Assert.Equal(("idlecave1", false), (Global.GetMapID(), CommTipData.IsAsking));
    }

    /// <summary>Asked for with a road behind it, or by the shoes beside the road alone.</summary>
    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void AFlightThatWasRefusedIsForgottenAtTheNextArrival(bool goesOn)
    {
        var ends = 0;
        Global.uiMsgReceive!.Listen(LocalMsgType.GOTOEND, () => ends++);
        Global.mInterClient!.NormalChat("/level 9", 0);
        Hands.Wait(1);
        Go("lanternford", 46, 92);
        if (goesOn) DisplayMap.FlyTo("mistnight", 62, 102, "1_0_103");
        else Global.mInterClient!.Send_C_S_UseFlyingShoes("mistnight", 62, 102, 0);
        Hands.Wait(1);
        Global.mInterClient!.NormalChat("/level 10", 0);
        Hands.Wait(1);
        Go("mistfall", 56, 20);
        Assert.Equal(("mistfall", "", false), (Global.GetMapID(), DisplayMap.mContinuFindRoud, DisplayMap.mIsCrossAuto));
        Assert.True(Hands.WaitFor(() => !Global.uiMsgReceive!.GameCameraEffect!.showLoading));
        Assert.Equal(0, ends);
    }

    [Fact]
    public void AFlightWithinOneLandCoversTheWorldAndNotTheButtons()
    {
        Go("lanternford", 46, 92);
        Assert.True(Hands.WaitFor(() => !Global.uiMsgReceive!.GameCameraEffect!.showLoading));
        var cover = Global.uiMsgReceive!.storyLoading!;
        Global.mInterClient!.Send_C_S_UseFlyingShoes("lanternford", 60, 54, 0);
        Assert.True(Hands.WaitFor(() => cover.Active));
        Assert.Contains(Hands.Buttons(), button => button.Words == "Bag");
        Assert.True(Hands.WaitFor(() => !cover.Active));
    }

    [Theory]
    [InlineData(0, "Mistfall Valley", 5)]
    [InlineData(1, "Dawn-Mistfall Valley", 1)]
    [InlineData(2, "Frost-Mistfall Valley", 6)]
    [InlineData(3, "Ember-Mistfall Valley", 2)]
    public void ABannerNamesTheMapAndWhoseItIs(int nation, string name, int whose)
    {
        var row = JsonDB.Get_mapinfoDB("mistfall")!;
        (Me.mNation, Me.mAllyNation, row._county) = (1, 2, nation);
        try
        {
            Hands.Wait(5);
            World.Server.World.Get<Lantern.Practice.Travel>().Go(Player, "mistfall", 56, 20);
            var banner = Global.uiMsgReceive!.mapCrossNameShow!;
            Assert.True(Hands.WaitFor(() => banner.Node.Active));
            Assert.Equal(name, banner.mapName_lbl.Text);
            Assert.StartsWith(Global.GetTip("P&M_C_N_S&" + whose), banner.mapDesc_lbl.Text);

            // Shown anew while it fades, it has its whole time again.
            Hands.Wait(3.5f);
            Global.uiMsgReceive.ShowMapCrossTips();
            Hands.Wait(2.5f);
            Assert.Equal((true, 1), (banner.Node.Active, banner.Node.Need<Panel>().Alpha));
            Hands.Wait(2);
            Assert.False(banner.Node.Active);
        }
        finally
        {
            row._county = 0;
        }
    }

    /// <summary>The server puts him somewhere else on his map: a walk by hand ends there, a road goes on from there.</summary>
    [Theory]
    [InlineData("", "lanternford", 46, 70)]
    [InlineData("lanternford", "lanternford", 80, 54)]
    [InlineData("mistfall", "mistfall", 56, 20)]
    public void WhoeverIsPutElsewhereOnHisMapGoesOnAlongHisRoad(string road, string map, float x, float y)
    {
        Go("lanternford", 60, 54);
        if (road == "") DisplayMap.mTarget!.MovePixel(75, 54);
        else DisplayMap.CrossAutoFindRoad(road, x, y, "", 0, FindCountryType.TargetCountry, false, false);
        Hands.Wait(1);
        Assert.True(Player.Distance(60, 54) > 1);
        Command("/go lanternford 46 70");
        AssertComesTo(map, x, y, 60);
    }

    [Fact]
    public void WhereTheServerSendsHimOnTheWayHeGoesOnceHeHasArrivedAndOnlyToTheLastPlace()
    {
        World.Server.World.Get<Lantern.Practice.Travel>().Go(Player, "mistfall", 56, 20);
        foreach (var y in new[] { 40, 26 }) Player.Tell(new InterMsg.cNotifyFindRoadGotoNotify { map = "mistfall#1", x = 60, y = y, target = "" });
        AssertComesTo("mistfall", 60, 26, 20);
    }

    [Fact]
    public void WhoeverHasHimselfTakenHomeStaysThere()
    {
        const int charm = 1601;
        Command($"/give {charm} 1");
        Go("lanternford", 40, 60);
        DisplayMap.CrossAutoFindRoad("lanternford", 46, 92, "", 0, FindCountryType.TargetCountry, false, false);
        Hands.Wait(1);
        var (place, _) = Global.mInterClient!.BagItemDic.Single(item => item.Value.mTypeID == charm);
        Global.mInterClient.BagUseItem(place, charm, 1, 0, 0);
        Hands.Wait(5);
        Assert.Equal(0, Player.Count(charm));
        AssertComesTo("lanternford", 60, 54);
    }

    [Theory]
    [InlineData(FindCountryType.TargetCountry)]
    [InlineData(FindCountryType.SameCountry)]
    public void ARoadIntoAnotherNationOrHomeLeadsToTheGuardOfTheBorderFirst(FindCountryType whose)
    {
        var (guards, valley) = (JsonDB.global_configDBDict["COUNTRY_BORDER_TRANSFER_NPC"], JsonDB.Get_mapinfoDB("mistfall")!);
        (guards._var, valley._county, Me.mNation) = ("10006", 2, 2);
        try
        {
            DisplayMap.CrossAutoFindRoad("mistfall", 59, 26, "10012", 0, whose, false, false);
            Assert.True(Hands.WaitFor(() => Global.mGameMsgReceive!.LastFindNpcName == "Captain Han" || DisplayMap.mLastFindTargetName == ""));
            Assert.InRange(DisplayMap.mTarget!.GetTransformZ(), 46, 49.5f);

            World.Server.World.Get<Lantern.Practice.Travel>().Go(Player, "mistfall", 56, 18);
            Assert.True(Hands.WaitFor(() => DisplayMap.mLastFindTargetName == "10012"));
        }
        finally
        {
            (guards._var, valley._county) = ("", 0);
        }
    }

    [Fact]
    public void TheShoesBesideTheRoadTakeHimPastTheGuardOfTheBorder()
    {
        (JsonDB.global_configDBDict["COUNTRY_BORDER_TRANSFER_NPC"]._var, JsonDB.Get_mapinfoDB("mistfall")!._county, Me.mNation) = ("10006", 2, 2);
        DisplayMap.CrossAutoFindRoad("mistfall", 59, 26, "", 0, FindCountryType.SameCountry, false, false);
        Hands.Wait(0.5f);
        Hands.Tap("shoesFly_go");
        AssertComesTo("mistfall", 59, 26);
    }

    [Fact]
    public void WhoeverStandsOnOneOfSeveralLinesOfALandStaysOnIt()
    {
        (Global.mInterClient!.mMap.mMap_ID, DisplayMap.mLastFindMap) = ("bjxc3", "bjxc1");
        Assert.Equal(("bjxc3", "zc"), (DisplayMap.LinesMapNameReset("bjxc1"), DisplayMap.LinesMapNameReset("zc")));
    }

    [Fact]
    public void ARoadOutOfAClosedPlaceGoesOnOnceHeHasLeft()
    {
        World.Server.World.Get<Lantern.Practice.Travel>().Go(Player, "ghcj", 60, 77);
        Assert.True(Hands.WaitFor(() => Global.GetMapID() == "ghcj", 20));
        Hands.Wait(3);
        DisplayMap.CrossAutoFindRoad("mistfall", 59, 26, "", 0, FindCountryType.TargetCountry, false, false);
        Hands.Wait(1);
        Hands.Tap(Hands.PlaceOf(Global.GetTip("Sure_tip2")));
        Assert.True(Hands.WaitFor(() => Global.GetMapID() == "mistfall", 90));
    }

    /// <summary>No road leads into the springs, and the ferryman rows only while they are open.</summary>
    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void WhereOnlyTheFerrymanGoesTheRoadLeadsToHimAndOn(bool open)
    {
        Command("/level 30");
        if (open) Command("/start spring");
        Go("mistfall", 56, 20);
        DisplayMap.CrossAutoFindRoad("sauna", 60, 24, "", 0, FindCountryType.TargetCountry, false, false);
        if (open) AssertComesTo("sauna", 60, 24, 90);
        else AssertComesTo("lanternford", 77, 55, 90, within: 4);
        Hands.Wait(6);
        // Taken along or refused, he does not set out for it again.
        Go("mistfall", 56, 20);
        Assert.Equal(("mistfall", false), (Global.GetMapID(), DisplayMap.mIsCrossAuto));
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
        // A plate over a head keeps what once loaded a title for it, and waits for its next owner.
        var nodes = Scene.Roots.SelectMany(root => root.GetAllBelow<Component>()).Where(part => part is not UITextureController).GroupBy(part => part.GetType().Name)
            .Select(kind => $"{kind.Key} {kind.Count()}").Order();
        return string.Join("\n", nodes);
    }

    private void Travel(int times)
    {
        for (var i = 0; i < times; i++) Go(i % 2 == 0 ? "mistfall" : "lanternford", 60, 54);
    }
}
