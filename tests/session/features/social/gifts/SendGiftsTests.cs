using DataLibrary;
using Lantern.Engine;
using Lantern.Practice;

namespace Lantern.Tests;

public sealed class SendGiftsTests : MainScreen
{
    private const int Kite = 4403, Price = 20;

    public SendGiftsTests()
    {
        Command("/level 20");
        Command($"/give {Money.Jade} 100");
    }

    private int Jade => Player.Count(Money.Jade);

    [Fact]
    public void OneThatIsBoughtCostsWhatTheQuestionSays()
    {
        var before = Jade;
        Give("Cancel");
        Assert.Equal(before, Jade);
        Give();
        Assert.Contains($"Buy one for {Price} jade?", Words);
        Tap(Ui.Root.GetBelow<CommTipData>(inactive: false)!.gouObj_go);
        Press("OK");
        Assert.Equal(before - Price, Jade);
        Assert.Null(Ui.Root.GetBelow<SendGiftsPanelView>());
        Assert.Contains("1 Kite", AnchorSystemViewData.sendText);
        // Whoever ticks the box is not asked again.
        Give();
        Assert.Equal(before - 2 * Price, Jade);

        // Whoever was refused may try again.
        Assert.True(Player.Pay(new Pile(Money.Jade, Jade)));
        Give();
        Player.Reward(new Pile(Kite, 1));
        Hands.Wait(0.5f);
        Ui.Root.GetBelow<SendGiftsPanelView>()!.ShowSurePanel();
        Hands.Wait(0.5f);
        Assert.Equal(0, Player.Count(Kite));

        // From the next login on he is.
        LogInAgain();
        Give();
        Assert.Contains($"Buy one for {Price} jade?", Words);
    }

    [Fact]
    public void OneOrAllOfTheBagAreGivenAndNoneIsBoughtUnasked()
    {
        var before = Jade;
        Player.Reward(new Pile(Kite, 5));
        Give("One");
        Assert.Equal(4, Player.Count(Kite));
        Assert.Contains("1 Kite", AnchorSystemViewData.sendText);
        Give("All");
        Assert.Equal(0, Player.Count(Kite));
        Assert.Contains("4 Kite", AnchorSystemViewData.sendText);

        Player.Reward(new Pile(Kite, 1));
        Open();
        var panel = Ui.Root.GetBelow<SendGiftsPanelView>()!;
        Sight.Is("""
            A Gift for the Voice
            On the air
            Dai Dongyang
            [Kite 1/1] | A few words to go with it
            Kites and zithers carry a note
            Kite
            Points: 20 | (button-grey) | Guardians | Give
            """, Seen<SendGiftsPanelView>());
        panel.ShowSurePanel();
        panel.ShowSurePanel();
        Hands.Wait(1);
        Assert.Equal((0, before), (Player.Count(Kite), Jade));
    }

    [Fact]
    public void ANoteDoesNotGoWithASmallerGiftThatIsChosenAfterwards()
    {
        foreach (var gift in (string[])["item_tf/3", "item_tf/1"])
        {
            Open();
            Hands.Tap("dragbox_go");
            Hands.Type("Well sung");
            Press("num_go");
            Press(gift);
            Press("send_go");
            Assert.Equal(gift == "item_tf/3", AnchorSystemViewData.sendText.Contains("Well sung"));
            Confirm.Close();
        }
    }

    private void Open()
    {
        UIManager.GetInstance().CloseAll();
        UIManager.OpenPanel("sendgiftspanel");
        Hands.Wait(1);
        Assert.Contains("\nPaper Crane\nPoints: 1 | ", Sight.Of(Seen<SendGiftsPanelView>()));
        Press("num_go");
        Assert.Equal("Paper Crane\nSweets\nKite\nZither", Sight.Of(Seen<SendGiftsPanelView>().item_tf));
        Press("item_tf/3");
    }

    private void Give(params string[] answers)
    {
        Open();
        Press("send_go");
        foreach (var answer in answers) Press(answer);
    }

    private void Press(string what)
    {
        Hands.Tap(what);
        Hands.Wait(0.5f);
    }
}
