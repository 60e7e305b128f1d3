using Lantern.Engine;
using MarloEngine;

namespace Lantern.Tests;

public sealed class ScreenGrowthTests : MainScreen
{
    [Fact]
    public void OpeningAndClosingEverythingLeavesNothingBehind()
    {
        var tenth = (Parts: 0, Listeners: 0);
        for (var round = 1; round <= 200; round++)
        {
            OpenAndCloseAll(round);
            if (round == 10) tenth = Count();
        }
        Assert.Equal(tenth, Count());
    }

    private static (int Parts, int Listeners) Count()
    {
        MsgDispatch.Sweep();
        var parts = MainPanel.instance!.Node.GetAllBelow<Component>().Count;
        return (parts + UIManager.GetInstance().GetDisplayPanelCount(), MsgDispatch.instance!.ListenerCount);
    }

    private void OpenAndCloseAll(int round)
    {
        var tracker = MiniTaskControllerData.Instance!;
        var icons = LittleMapData.Instance!.iconsManagerData;
        var potions = MainPanel.instance!.Node.GetAllBelow<QuickHPButton>().Single(button => button.itemIDs.Length > 0);
        LeftTopControllerView.Instance!.ShowModePanel();
        UIManager.OpenPanel("minitaskpanel");
        potions.ShowMoreContent();
        tracker.Left();
        tracker.TeamTagClick();
        icons.PickUp();
        DownControllerView.Instance!.ShowButtons(true);
        MsgDispatch.SendMsg(LocalMsgType.UPDATABIGNEW, new Dictionary<string, object> { ["eventID"] = round, ["countdownSec"] = 60 });
        MsgDispatch.SendMsg(LocalMsgType.UPDATEBIGNEWSMLLLICON, new Dictionary<string, object> { ["eventID"] = round });
        Hands.Wait(0.1f);
        UIManager.GetInstance().Close("attackmodepanel");
        UIManager.GetInstance().Close("minitaskpanel");
        potions.HideMoreContent();
        tracker.Right();
        tracker.TaskTagClick();
        tracker.Refresh();
        icons.PickUp();
        MsgDispatch.SendMsg("DownController_HideSwitchButtons");
        MsgDispatch.SendMsg(LocalMsgType.CLOSEBIGNEW, round);
        Hands.Wait(0.1f);
    }
}
