using Lantern.Practice;
using MarloEngine;

namespace Lantern.Tests;

public sealed class CrossingTests : MainScreen
{
    private const int FarRealms = 120301, Prestige = 19016;

    private static bool IsAcross => Global.IsInCrossServer() && Global.GetMapID() == Crossing.Court;

    [Fact]
    public void HeCrossesGoesOnThereWhateverHappensAndComesHomeWithAllHeHas()
    {
        Command("/veteran");
        Command("/go lanternford 64 58");
        var (map, prestige) = (Player.Place!.Id, Player.Count(Prestige));
        SystemOpenUtil.OpenPanel(FarRealms);
        Hands.Wait(1);
        Hands.Tap("Servers");
        Hands.Wait(1);
        Hands.Tap("Stone Bridge");
        Hands.Wait(1);
        Assert.Equal(map, Player.Place?.Id);
        Hands.Tap("Cross over");
        Assert.True(Hands.WaitFor(() => IsAcross && Words.Contains("To the Immortal War"), 30));

        Hands.Wait(1);
        Hands.Tap("Farewell");
        Hands.Wait(1);
        World.Server.World.Get<Lantern.Practice.Commands>().Obey(Player, "/kick");
        Hands.Wait(1);
        Hands.Tap(Global.GetTip("Sure_tip2"));
        Hands.Wait(2);
        Assert.True(Hands.WaitFor(() => IsAcross && Words.Contains("Home server"), 30));

        Hands.Wait(5);
        MsgDispatch.SendMsg(LocalMsgType.BACKSELECTCHAR, null, true);
        Assert.True(Hands.WaitFor(() => Hands.Buttons().Exists(button => button.Node.Name == "create_go"), 30));
        Hands.Wait(1);
        Hands.Tap("create_go");
        Assert.True(Hands.WaitFor(() => IsAcross && Words.Contains("Home server"), 30));

        Hands.Wait(5);
        Hands.Tap("Farewell");
        Hands.Wait(1);
        Hands.Tap("Home server");
        Assert.True(Hands.WaitFor(() => !Global.IsInCrossServer() && Global.GetMapID() == map, 30));
        Assert.Equal((map, prestige), (Player.Place!.Id, Player.Count(Prestige)));
    }

    [Fact]
    public void WhoFallsOverThereMayGoHomeAtOnce()
    {
        Command("/veteran");
        Assert.False(World.Server.World.Get<Crossing>().NeedsToBeAcross(Player));
        Hands.Wait(0.5f);
        Assert.Contains(Global.GetTip("TIP_CAOZUONEEDKUAFU"), Words);
        Hands.Tap(Global.GetTip("Sure_tip2"));
        // What he wanted there waits for his arrival.
        Assert.NotEqual(0, UIMsgReceive.instance!.mServerCrossRequestEventID);
        Assert.True(Hands.WaitFor(() => IsAcross && Words.Contains("Home server"), 30));
        Hands.Wait(2);
        World.Server.World.Get<Wounds>().Strike(Player, Player, Player.Life);
        UIMsgReceive.instance!.quitServer.QuitServer();
        Assert.True(Hands.WaitFor(() => !Global.IsInCrossServer() && DisplayMap.mTarget, 30));
        Assert.False(Crossing.IsAcross(Player));
    }

    [Fact]
    public void TheHubOfWhatServersShareShowsThemAlone()
    {
        Command("/veteran");
        SystemOpenUtil.OpenPanel(2212);
        Hands.Wait(1);
        Assert.Contains("Court of Far Lanterns", Words);
        Assert.DoesNotContain("Rift Cave", Words);
    }
}
