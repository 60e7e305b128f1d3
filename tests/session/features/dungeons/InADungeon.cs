using Lantern.Engine;
using Lantern.Practice;
using LogicLibrary;

namespace Lantern.Tests;

/// <summary>A player who enters dungeons by their window, and whose fights the test decides.</summary>
public abstract class InADungeon : MainScreen
{
    protected static FBTipCtrlData Host => MainPanel.instance!.Node.GetBelow<FBTipCtrlData>()!;

    protected static FBTipCtrlLogic Tips => Host.GetLogic<FBTipCtrlLogic>()!;

    protected static string Left => string.Join('\n', Hands.Words(Host.Node));

    protected static ActivityWinOrFailPanelView? Result => Ui.Root.GetBelow<ActivityWinOrFailPanelView>(inactive: false);

    protected Instance Run => Player.World.Get<Instances>().Of(Player)!;

    protected void Open(string kind)
    {
        Hands.Tap("Dungeons");
        Hands.Wait(1);
        Hands.Tap(kind);
        Hands.Wait(0.5f);
    }

    protected void Enter(string kind)
    {
        Open(kind);
        Hands.Tap("Enter");
        AwaitFight();
    }

    protected void AwaitFight() => Assert.True(Hands.WaitFor(() => Run is { Phase: Phase.Fighting }, 20));

    protected void SlayAll()
    {
        foreach (var foe in Run.Foes.ToArray()) Player.World.Get<Wounds>().Strike(Player, foe, foe.Life);
        Hands.Wait(0.5f);
    }

    protected void Win()
    {
        while (!Run.IsOver) SlayAll();
        AwaitResult();
    }

    protected void AwaitResult()
    {
        Assert.True(Hands.WaitFor(() => Result));
        Hands.Wait(2);
    }

    protected void AwaitMap(string map)
    {
        Assert.True(Hands.WaitFor(() => Global.GetMapID() == map, 20));
        Hands.Wait(3);
    }
}
