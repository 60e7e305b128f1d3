using BigEvent;
using Lantern.Engine;
using Lantern.Practice;
using LogicLibrary;

namespace Lantern.Tests;

public sealed class GreatEventTests : MainScreen
{
    private const int Window = 58, Id = 77;

    private static bool Pops => UIManager.GetInstance().IsPanelDisplay("bignewtippanel");

    [Fact]
    public void AnEventHasItsIconAndItsPopupUntilItEnds()
    {
        JsonDB.bigdealDBDict[Id] = new()
        {
            _id = Id, _name = "A Great Event", _activityID = 14, _show_pic_type = 2, _pop_big_event_window = "1",
            _reward = "1217;5|x|1;2;3|", _panelID = Functions.Bag, _icon = "30515",
        };
        Tell(Window, 1, new BigEventList { listEvent = { new() { nPanelId = "12345#9" } } });
        Assert.False(Pops);
        Assert.Empty(IconsManagerLogic.bigNewItemDic);
        var begun = new BigEventList { listEvent = { new() { nPanelId = $"{Id}#600" } } };
        // Whoever looks into a window is not disturbed.
        Hands.Tap("Bag");
        Hands.Wait(1);
        Tell(Window, 1, begun);
        Hands.Wait(1);
        Assert.False(Pops);
        UIManager.GetInstance().Close(UIManager.WindowName);
        // Nor is whoever can choose an answer.
        GoTo("Auntie Luo");
        Hands.Tap("Talk");
        Hands.Wait(1);
        Tell(Window, 1, begun);
        Hands.Wait(1);
        Assert.False(Pops);
        Hands.Tap("Farewell");
        Hands.Wait(1);
        Assert.Contains("A Great Event", Words);
        // Whoever is in a dungeon cannot go there, and hears nothing of it.
        var (world, travel) = (World.Server.World, World.Server.World.Get<Travel>());
        travel.Go(Player, world.Open("tower"), 60, 60);
        Hands.Wait(3);
        Tell(Window, 1, begun);
        Assert.False(Pops);
        Assert.DoesNotContain("Not possible on this map.", Words);
        travel.GoBack(Player);
        Hands.Wait(3);
        Tell(Window, 1, begun);
        Hands.Wait(1);
        Assert.True(Pops);
        Assert.Contains("A Great Event", Words);
        Sight.Is("""
            A Great Event
            (30515)
            [Strengthening Stone 5]
            (button-grey) | Cancel (…) | Go
            """, Ui.Root.GetBelow<BigNewTipPanelView>(inactive: false)!);
        Assert.Single(Ui.Root.GetBelow<BigNewTipPanelView>(inactive: false)!.itemParentGrid.GetChildList());
        Assert.True(IconsManagerLogic.bigNewItemDic.ContainsKey(Id));
        Hands.Wait(16);
        Assert.False(Pops);
        Tell(Window, 1, begun);
        Hands.Wait(1);
        Hands.Tap("Go");
        Hands.Wait(1);
        Assert.False(Pops);
        Assert.Contains("Quick sale", Words);
        // The icon leads there, too.
        UIManager.GetInstance().CloseAll();
        Hands.Wait(0.5f);
        Tap(IconsManagerLogic.bigNewItemDic[Id].Node);
        Hands.Wait(1);
        Assert.Contains("Quick sale", Words);
        Tell(Window, 2, new CloseBigEvent { nCloseFlag = Id });
        Assert.False(IconsManagerLogic.bigNewItemDic.ContainsKey(Id));
        JsonDB.bigdealDBDict.Remove(Id);
    }

    [Theory]
    [InlineData("77#advance", false)]
    [InlineData("77", false)]
    [InlineData("77#30", true)]
    public void AnAlertAnnouncesWhatBeginsNow(string text, bool begins)
    {
        JsonDB.bigdealDBDict[Id] = new() { _id = Id, _activityID = 14, _show_pic_type = 2 };
        ModelManager.Instance.Get<BigNewIconLogic>().OpenHDTSPanel(text);
        Assert.Equal(begins, IconsManagerLogic.bigNewItemDic.ContainsKey(Id));
        BigNewIconLogic.EndEvent(Id);
        JsonDB.bigdealDBDict.Remove(Id);
    }
}
