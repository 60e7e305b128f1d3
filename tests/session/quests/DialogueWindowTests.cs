using Lantern.Engine;
using Lantern.Practice;

namespace Lantern.Tests;

public sealed class DialogueWindowTests : MainScreen
{
    /// <summary>A label without a size is as large as the paper.</summary>
    [Fact]
    public void WordsDoNotLieOverTheButtonBelowThem()
    {
        XmlDataParse.mInstance!.ShowDialog("Auntie Luo", """
            {"window": {"widgets": {
                "label": {"text": "Eat first.", "align": 11},
                "button": {"text": "Order", "x": 120, "y": -250, "w": 160, "h": 48, "event": "event:talk_menu_showbuy_Tea_30"}}}}
            """);
        Hands.Wait(1);
        Hands.Tap("Order");
        Hands.Wait(0.5f);
        Hands.Tap("plus");
        Assert.Equal("60", Ui.Root.GetBelow<NewDialogControllerSpecial>()!.Buyitemamount.Text);
    }

    [Fact]
    public void AuntieLuoSellsWhatIsMarkedOnHerCard()
    {
        const int Noodles = 10072;
        Have(Money.Gold, 500);
        var had = Player.Count(Noodles);
        GoTo("Auntie Luo");
        foreach (var word in new[] { "Talk", "What is on the fire?" })
        {
            Hands.Tap(word);
            Hands.Wait(1);
        }
        Hands.Tap(Hands.Buttons().Where(button => button.Node.Name == "CheckBox").OrderBy(button => button.Place.X).ElementAt(1).Place);
        Sight.Is("""
            Auntie Luo
            Sit down, sit down. It is hot, and it was good yesterday, too.
            (tick-off) | … | Dumplings 20 gold each | (tick-on) | … | Noodles 45 gold each | (tick-off) | … | Strength Wine 300 gold each
            Order
            """, Seen<NewDialogControllerSpecial>());
        Hands.Tap("Order");
        Hands.Wait(0.5f);
        Hands.Tap("plus");
        Sight.Is("""
            Noodles
            For one | 45
            2
            In all | 90
            (button-grey) | Cancel | Buy
            """, Seen<NewDialogControllerSpecial>().mBuyPanel);
        Hands.Tap("Buy");
        Hands.Wait(0.5f);
        Assert.Equal((410, had + 2), (Player.Count(Money.Gold), Player.Count(Noodles)));
    }

    [Fact]
    public void WhatOneCanSayIsMarkedByWhatItDoes()
    {
        const int Hats = 1002, Finished = 3;
        Command("/level 5");
        GoTo("Auntie Luo");
        Hands.Tap("Talk");
        Hands.Wait(1);
        Sight.Is("""
            What is on the fire?
            Hats for the Winter
            Auntie Luo
            You are thin as a chopstick. Nobody saved anybody on an empty stomach.
            Farewell
            """, Seen<NpcTalkPanelView>());
        Assert.Equal(["more", "quest"], Marks());
        Hands.Tap("Farewell");
        Hands.Wait(0.5f);
        Assert.False(StoryManager.IsTalking || Scene.Find("npcCamera"));
        Player.Role.Quests[Hats].State = Finished;
        Hands.Tap("Talk");
        Hands.Wait(1);
        Assert.Equal(["more", "quest-done"], Marks());

        static IEnumerable<string?> Marks() =>
            Seen<NpcTalkPanelView>().selectItemGrid.Node.GetAllBelow<NpcTalkSelectItem>(inactive: false).Select(answer => answer.mark_spr.SpriteName);
    }

    [Fact]
    public void AQuestThatIsToldAtLengthIsTakenAndHandedInByItsOneButton()
    {
        const int Told = 1006, Running = 2, Finished = 3, Done = -1, Tea = 10072;
        Command("/level 12");
        var quest = Player.Role.Quests[Told];
        Answer("Accept");
        Assert.Equal(Running, quest.State);
        quest.State = Finished;
        var tea = Player.Count(Tea);
        Answer("Hand in");
        Assert.Equal((Done, tea + 3), (quest.State, Player.Count(Tea)));

        void Answer(string button)
        {
            Session.NpcTalk((int)GoTo("Auntie Luo").Id, "100", Told, 2);
            Hands.Wait(1.5f);
            Assert.Matches($@"\nFrom Nobody\n\(31253\) \| \(31036\) \| {button}( \(_\))?\n3 \| 2$", Sight.Of(Seen<DialogControllerData>()));
            Hands.Tap(button);
            // Sooner than he could walk on and be spoken to.
            Hands.Wait(0.2f);
        }
    }

    /// <summary>Scripts may let the button lead somewhere.</summary>
    [Fact]
    public void ALinkInPlaceOfTheAnswerCountsForOneTalk()
    {
        var quests = XmlDataParse.mInstance!;
        quests.mTaskLinktext = quests.mFinishText = "event:local_role_panel";
        foreach (var button in new[] { "Accept", "Hand in", "" })
        {
            quests.ShowDialog("Auntie Luo", "Well?");
            Hands.Wait(0.5f);
            var talk = Ui.Root.GetBelow<DialogControllerData>()!;
            Assert.Equal(button.Length > 0, talk.mTaskPanel.ActiveSelf);
            if (button.Length > 0) Assert.StartsWith(button, talk.mButtonTaskLabel.Text);
        }
        quests.ParseLinkText("event:talk_well", "", false, 0, false);
        Hands.Wait(0.5f);
        Assert.Null(Ui.Root.GetBelow<DialogControllerData>(inactive: false));
    }
}
