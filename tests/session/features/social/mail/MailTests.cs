using InterMsg;
using Lantern.Engine;
using Lantern.Practice;
using MarloEngine;

namespace Lantern.Tests;

public sealed class MailTests : MainScreen
{
    private const int Draught = 10046, Sword = 20001;

    private static EmailPanelNewView Panel => Ui.Root.GetBelow<EmailPanelNewView>()!;

    private static int Unread => EmailControllerData.mEmail?.Count ?? 0;

    private Letters Post => World.Server.World.Get<Letters>();

    [Fact]
    public void ALetterGivesItsThingsOnceAndKeepsItsStateAfterANewLogin()
    {
        var had = Player.Count(Draught);
        Assert.Equal(2, Unread);
        Open();
        Sight.Is("""
            Mails: 2
            (img_youjian_dakai) | (row-on) | Something for the road
            2026-09-25 | Something for the road
            (img_youjian_weidakai) | Where your letters are
            2026-09-25
            Dear Lin Qingshan, …
            With this letter | System
            [Healing Draught 10] | [Mana Draught 10] | [Loudspeaker Horn]
            (button-grey) | Delete | Take
            (button-grey) | Delete all | Take all
            """, Seen<EmailPanelNewView>());
        Press("Take");
        Assert.Contains("(grey) | Take", Sight.Of(Seen<EmailPanelNewView>()));
        Press("Take");
        Assert.Equal((had + 10, 1), (Player.Count(Draught), Unread));

        MsgDispatch.SendMsg(LocalMsgType.BACKSELECTCHAR);
        Assert.True(Hands.WaitFor(() => Hands.Buttons().Exists(button => button.Words == "Enter")));
        Press("Enter");
        Hands.Wait(5);
        Assert.Equal(1, Unread);
        Open();
        Assert.Equal([1, 2], Panel.ItemList.Select(letter => letter.State));
        Press("Something for the road");
        Assert.All(Panel.Node.GetAllBelow<PubItemView>(inactive: false), thing => Assert.True(thing.itemParam!.IsSetGrey));
    }

    [Fact]
    public void WhatIsUnreadOrStillHoldsSomethingIsNotDeletedUnasked()
    {
        Open();
        var count = Ui.Root.GetAllBelow<menuBtnView>().Single(tab => tab.Item?.UID == "1056").tipCount_lbl;
        Assert.Equal(("1", true), (count.Text, count.Node.ActiveSelf));
        Press("Delete all");
        Assert.Equal(2, Panel.ItemList.Count);
        Press("Where your letters are");
        Press("Something for the road");
        Press("delete_go");
        Press("Cancel");
        Press("Delete all");
        Assert.Equal("Something for the road", Assert.Single(Panel.ItemList).Headline);
        Assert.Equal((0, false), (Unread, count.Node.ActiveSelf));
        Press("delete_go");
        Press("OK");
        Assert.Empty(Letters.Of(Player.Role));
        Assert.Contains("No mails", Words);
        Sight.Is("""
            Mails: 0
            No mails | (button-grey) | Delete
            (button-grey) | Delete all | Take all
            """, Seen<EmailPanelNewView>());
        var asked = 0;
        World.Server.Heard += request => asked += request is cReqMailTitle ? 1 : 0;
        string[] news = ["News", "More news"];
        foreach (var title in news)
        {
            Post.Send(Player.Role, title, "Just now.");
            Hands.Wait(0.5f);
        }
        Assert.Equal(news, Panel.ItemList.Select(letter => letter.Headline));
        Assert.Equal(news.Length, asked);

        // Below another window too.
        SystemOpenUtil.OpenPanel(Functions.Bag);
        Hands.Wait(1);
        Post.Send(Player.Role, "Still more", "Just now.");
        Hands.Wait(0.5f);
        UIManager.GetInstance().Close(UIManager.WindowName);
        Hands.Wait(0.5f);
        Assert.Equal([.. news, "Still more"], Panel.ItemList.Select(letter => letter.Headline));
    }

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void TheSecondTapOfTwoDeletesNoLetterThatNobodyHasRead(bool slowLine)
    {
        Post.Send(Player.Role, "First", "Read me.");
        Post.Send(Player.Role, "Second", "Read me, too.");
        Open();
        Press("First");
        var delete = Hands.PlaceOf("delete_go");
        var first = Letters.Of(Player.Role).Find(letter => letter.Title == "First")!;
        // What is gone already gets no answer: the one below comes when he has lost his patience.
        if (slowLine) Letters.Of(Player.Role).Remove(first);
        Hands.Tap(delete);
        if (slowLine)
        {
            Hands.Wait(0.7f);
            Player.Tell(new InterMsg.cNotifyDeleteMessages { index = [first.Id] });
        }
        Hands.Wait(0.2f);
        Hands.Tap(delete);
        Hands.Wait(1);
        Assert.Contains(Letters.Of(Player.Role), letter => letter.Title == "Second");
        Assert.DoesNotContain(Letters.Of(Player.Role), letter => letter.Title == "First");
    }

    [Fact]
    public void AFullBagLosesNothingAndOneLetterDoesNotGreyAnother()
    {
        Post.Send(Player.Role, "Swords", "", new Pile(Sword, 3));
        Open();
        Fill(free: 2);
        Press("Take all");
        Assert.Contains(Global.GetTip("EQI_L_10609"), Words);
        Assert.True(Letters.Of(Player.Role)[^1].Waits);
        Assert.Equal("Swords", Panel.ItemList.Find(letter => letter.mIndex == Panel.GetNowEmail_Index)!.Headline);
        Assert.NotEqual(WidgetEffect.Grey, Panel.lingQu_go.Get<Widget>()!.Effect);

        var swords = Player.Count(Sword);
        Assert.True(Player.Pay(new Pile(Sword, 1)));
        Press("Take");
        Assert.Equal((swords + 2, false), (Player.Count(Sword), Letters.Of(Player.Role)[^1].Waits));
    }

    [Fact]
    public void ALongLetterShowsThatItGoesOnAndTheNextBeginsWithItsFirstLine()
    {
        foreach (var title in new[] { "First", "Second" }) Post.Send(Player.Role, title, string.Join("[br]", Enumerable.Range(1, 20)));
        Open();
        Press("First");
        Assert.Equal(1, Panel.content_sbar.Foreground!.Alpha);
        Panel.content_sbar.Value = 1;
        Press("Second");
        Assert.Equal(0, Panel.content_sbar.Value);
    }

    [Fact]
    public void TheChatLeadsToLettersThatAreStillUnread()
    {
        Open();
        Press("Type_1Pref/close_go");
        Assert.Equal(1, Unread);
        Press("chat");
        Press("friend_go");
        Assert.Contains("Delete all", Words);
    }

    private void Open()
    {
        Press("mEmailIcon");
        Hands.Wait(1);
    }

    private void Fill(int free)
    {
        var (bags, swords) = (World.Server.World.Get<Bags>(), 0);
        while (bags.HasRoom(Player, new Pile(Sword, free + 1))) Assert.True(bags.Give(Player, new Pile(Sword, 1)) && ++swords < 1000);
    }

    private void Press(string what)
    {
        Hands.Tap(what);
        Hands.Wait(0.5f);
    }
}
