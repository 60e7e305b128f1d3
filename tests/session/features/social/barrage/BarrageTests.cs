using InterMsg;
using Lantern.Engine;
using Lantern.Practice;
using Lantern.Tests.Practice;
using LogicLibrary;

namespace Lantern.Tests;

public sealed class BarrageTests : MainScreen
{
    private const int Fireworks = 3605, HotSpring = 14;

    private static BarrageLogic Flying => ModelManager.Instance.Get<BarrageLogic>();

    private static IEnumerable<string> Texts => Flying.showingList.Select(text => text.Get<Label>()!.Text);

    [Fact]
    public void TenTextsFlyAndTheOthersWaitTheirTurn()
    {
        // Stored for whoever opened the settings of the chat before they had a say in this.
        Preferences.SetInt("little_chat_other2", 0);
        for (var i = 1; i <= 12; i++) Flying.UpdateBarrageData(0, $"{i}");
        Assert.Equal((10, 2), (Flying.showingList.Count, Flying.wait2ShowList.Count));
        Assert.True(Hands.WaitFor(() => Texts.Contains("12"), 12));
        Flying.SetBarrageStatus(false);
        Flying.UpdateBarrageData(0, "13");
        Flying.SetBarrageStatus(true);
        // Unticked in the settings of the chat, they stay away everywhere.
        Preferences.SetInt("w5_little_chat_other2", 0);
        Flying.UpdateBarrageData(0, "14");
        Assert.Empty(Texts);
    }

    [Fact]
    public void APlainTextWaitsForTheNextAndAColouredOneIsPaid()
    {
        Command($"/give {Fireworks} 1");
        Send("[ff0000]Splash[-]", "send_btn");
        Assert.Equal(["[f2edd4]Splash[-]"], Texts);
        Send("Again", "send_btn");
        Sight.Is("""
            Flying Words
            Again
            Your words fly across the screen. (…) | 5/50
            [Fireworks 1/1]
            Send in colour | (grey) | Send
            """, Seen<BarrageEditPanelData>());
        Assert.Single(Texts);

        Send("Bang", "colour_btn");
        Hands.Tap("OK");
        Hands.Wait(0.5f);
        Assert.Matches(@"^\[(?!f2edd4)\w{6}]Bang\[-]$", Texts.Last());
        Assert.Equal(0, Player.Count(Fireworks));
        Send("Bang", "colour_btn");
        Assert.Equal(2, Texts.Count());

        Hands.Wait(10);
        Send("Later", "send_btn");
        Assert.Equal("[f2edd4]Later[-]", Texts.Last());
        Command("/go mistfall 50 40");
        Assert.True(Hands.WaitFor(() => !Texts.Any(), 2));
    }

    [Fact]
    public void WhoeverWantsNoQuestionIsNotAskedAgainAndStillPays()
    {
        Command($"/give {Fireworks} 3");
        Send("One", "colour_btn");
        Hands.Tap("Cancel");
        Hands.Wait(0.5f);
        Assert.Equal((3, 0), (Player.Count(Fireworks), Texts.Count()));
        Hands.Tap("colour_btn");
        Hands.Wait(0.5f);
        Tap(Ui.Root.GetBelow<CommTipData>(inactive: false)!.gouObj_go);
        Hands.Tap("OK");
        Hands.Wait(0.5f);
        UIManager.OpenPanel(BarrageEditPanelData.panelName, HotSpring);
        Hands.Wait(0.5f);
        Hands.Tap("colour_btn");
        // On a slow line the second press of two comes before the answer.
        Seen<BarrageEditPanelData>().SendColorBarrageClick();
        Hands.Wait(0.5f);
        Assert.Equal((1, 2), (Player.Count(Fireworks), Texts.Count()));
    }

    [Fact]
    public void EverySuggestionCanBeSentAndIsSeenByAllWhoAreThere()
    {
        var me = Player;
        var mei = new Visitor(World.Server).Enter("Mei");
        World.Server.World.Get<Travel>().Go(mei.Player, me.Place!.Id, me.X, me.Y);
        UIManager.OpenPanel(BarrageEditPanelData.panelName, HotSpring);
        Hands.Wait(0.5f);
        var input = Ui.Root.GetBelow<BarrageEditPanelData>()!.input;
        Assert.Contains("\nYour words fly across the screen. | ", Sight.Of(Seen<BarrageEditPanelData>()));
        Assert.All(JsonDB.danmu_random_textDBDict.Values, row => Assert.InRange(row._content.Length, 1, input.CharacterLimit));
        Hands.Tap("send_btn");
        Hands.Wait(0.5f);
        mei.Wait();
        Assert.Equal(Texts.Single(), Assert.Single(mei.Heard.OfType<cNotifyAlert>(), alert => alert.lv == 1000).msg);
    }

    private void Send(string text, string button)
    {
        UIManager.GetInstance().CloseAll();
        UIManager.OpenPanel(BarrageEditPanelData.panelName, HotSpring);
        Hands.Wait(0.5f);
        Hands.Tap("input");
        Hands.Type(text);
        Hands.Tap(button);
        Hands.Wait(0.5f);
    }
}
