using Lantern.Engine;
using Lantern.Practice;
using Lantern.Tests.Practice;
using LogicLibrary;
using MarrySystem;

namespace Lantern.Tests;

public sealed class ProposalTests : MainScreen
{
    private const int Ring = 2080;

    public ProposalTests() => Command("/level 32");

    private Lantern.Practice.World Server => World.Server.World;

    private List<Proposals.Proposal> Open => Server.Keep<Proposals.OpenProposals>().All;

    private Player Mate => Server.Get<Company>().With("single").First(one => one.Role.Nation == Player.Role.Nation && one.Role.Gender != Player.Role.Gender);

    [Fact]
    public void ARingComesBackWithTheQuestionAndStaysWithTheAnswer()
    {
        Server.Get<Relations>().Befriend(Player, Mate);
        Server.Get<Relations>().AddIntimacy(Player, Mate, 60);
        Propose();
        Assert.Equal(0, Player.Count(Ring));
        Press("mMarryProposeNotify");
        Sight.Is("""
            A Question
            (nation-2) | Song Muyang
            (head_200_103) | Lv 1★2 | [Copper Promise]
            Intimacy 60
            Will you marry me?
            Waiting for an answer, __ min __ s left
            (button-grey) | Take it back
            """, Seen<MarryProposeNotifyPanelDataView>());
        Assert.EndsWith("60", Ui.Root.GetBelow<MarryProposeNotifyPanelDataView>()!.person.intimacy_lbl.Text);
        Press("Take it back");
        Assert.Equal(1, Player.Count(Ring));
        Propose();
        Assert.True(Hands.WaitFor(() => My.Character.mMarryState == MarrySystemLogic.Married, 20));
        Assert.Equal((Mate.Role.Id, 0, Player), (My.Character.mMarryRoleID, Player.Count(Ring), Server.Get<Marriages>().SpouseOf(Mate)));
        Assert.Empty(Open);
    }

    [Fact]
    public void WhoeverDoesNotAnswerIsAskedNoMore()
    {
        Server.Get<Proposals>().Ask(Mate, Player, Ring, "Shall we?");
        Hands.Wait(0.5f);
        Press("mMarryProposeNotify");
        Assert.Contains("Shall we?", Words);
        Sight.Is("""
            A Question
            (nation-2) | Song Muyang
            (head_200_103) | Lv 1★2 | [Copper Promise]
            Intimacy 0
            Shall we?
            __ min __ s left to answer
            (button-grey) | No | Yes
            """, Seen<MarryProposeNotifyPanelDataView>());
        Open[0].Until = Server.Seconds;
        Hands.Wait(2);
        Assert.Null(Ui.Root.GetBelow<MarryProposeNotifyPanelDataView>());
        Assert.DoesNotContain(Hands.Buttons(), button => button.Node.Name == "mMarryProposeNotify");
        Assert.Equal((0, 1), (My.Character.mMarryState, Player.Count(Ring)));
    }

    [Fact]
    public void WhoeverIsAskedCanSayNoAndLaterYes()
    {
        Server.Get<Relations>().Befriend(Player, Mate);
        Answer("No");
        Assert.Equal((MarrySystemLogic.Single, 0), (My.Character.mMarryState, Open.Count));
        Answer("Yes");
        Assert.Equal((MarrySystemLogic.Married, Ring), (My.Character.mMarryState, WeddingRings.ItemOf(Player)));

        void Answer(string word)
        {
            Server.Get<Proposals>().Ask(Mate, Player, Ring, "Shall we?");
            Hands.Wait(0.5f);
            Press("mMarryProposeNotify");
            Press(word);
        }
    }

    [Fact]
    public void WhoeverWasAskedReadsThatTheQuestionIsTakenBack()
    {
        var (player, bo) = (Player, Suitor());
        Server.Get<Proposals>().Ask(bo.Player, player, Ring, "Shall we?");
        bo.Say("marrySystem", 116);
        Hands.Wait(0.5f);
        Assert.Contains("Bo has taken the question back.", Words);
    }

    /// <summary>Ring and mate would only be there, or be gone, when he comes back.</summary>
    [Fact]
    public void WhoeverIsAwayReadsAnswersAndPartingsInLetters()
    {
        var bo = Suitor();
        var role = bo.Player.Role;
        bo.HangUp();
        Hands.Wait(0.5f);
        Command("/give 5602 1");
        foreach (var answer in (int[])[0, 1])
        {
            Server.Get<Proposals>().Ask(Server.Reach(role.Id)!, Player, Ring, "Shall we?");
            ToServer.marrySystem.AnswerProposal(new() { strTargetRoleID = $"{role.Id}", nResult = answer });
            Hands.Wait(0.5f);
        }
        ToServer.marrySystem.Divorce(new() { bLeave = true });
        Hands.Wait(0.5f);
        string[] news =
        [
            $"{Player.Name} said no. Your ring is back.", $"Bo and {Player.Name} are married!", $"You and {Player.Name} have parted.",
        ];
        Assert.Equal(news, Letters.Of(role).Select(letter => letter.Text).TakeLast(3));
    }

    [Fact]
    public void TheHallLeadsFromFollowingToTheQuestion()
    {
        SystemOpenUtil.OpenPanel(1208);
        Hands.Wait(1);
        var row = Ui.Root.GetBelow<MarryHallPanelDataView>()!.marryHallItemDict[Mate.Role.Id];
        row.ConcernClick();
        Hands.Wait(0.5f);
        Assert.True(row.addFriend_btn.ActiveSelf);
        row.AddFriendClick();
        Assert.True(Hands.WaitFor(() => row.propose_btn.ActiveSelf));
        Sight.Is("""
            (head_200_103) | (nation-2) | Song Muyang | Whoever wins an argument with me may stay. | Flowers | Propose
            Lv 1★2 | Charm …
            """, row);
        Assert.EndsWith($"Charm {row.seekingInfo!.PlayerInfo!.nWeekCharm}", Sight.Of(row));
        Press("I follow");
        Assert.Contains("Song Muyang | Single | Flowers | Propose | (button-grey) | Unfollow", Sight.Of(Seen<MarryHallPanelDataView>()));
        Press("Notices");

        var (nation, gender) = (Mate.Role.Nation, Mate.Role.Gender);
        Assert.True(CanAsk(nation, gender));
        Assert.False(CanAsk(nation % 3 + 1, gender));
        Assert.False(CanAsk(nation, Player.Role.Gender));
        Assert.False(CanAsk(nation, gender, parent: "7"));
        Command("/marry");
        Assert.False(CanAsk(nation, gender));
        Press("I follow");
        Assert.Contains(
            "Song Muyang | Married | Flowers | Whisper | (button-grey) | Unfollow", Sight.Of(Seen<MarryHallPanelDataView>()));
        Press("Whisper");
        Assert.Contains("Conversation with Song Muyang", Sight.Of(Seen<FriendPanelView>()));

        bool CanAsk(int country, int sex, string parent = "0")
        {
            row.CheckProposal(new() { nCountry = country, nGender = sex, strParentRoleID = parent });
            Hands.Wait(0.3f);
            var asks = UIManager.GetInstance().IsPanelDisplay("marryproposepanel");
            UIManager.GetInstance().Close("marryproposepanel");
            return asks;
        }
    }

    [Theory]
    [InlineData("stranger")]
    [InlineData("foreigner")]
    [InlineData("same gender")]
    [InlineData("married")]
    [InlineData("no ring")]
    [InlineData("himself")]
    [InlineData("asked by another")]
    public void AnImpossibleProposalTakesNothing(string why)
    {
        var other = why switch
        {
            "foreigner" => Server.Get<Company>().With("single").First(one => one.Role.Nation != Player.Role.Nation && one.Role.Gender != Player.Role.Gender),
            "same gender" => Server.Get<Company>().With("single").First(one => one.Role.Nation == Player.Role.Nation && one.Role.Gender == Player.Role.Gender),
            "married" => Server.Get<Company>().With("official").First(one => one.Role.Nation == Player.Role.Nation && one.Role.Gender != Player.Role.Gender),
            "himself" => Player,
            _ => Mate,
        };
        if (why != "stranger") Server.Get<Relations>().Befriend(Player, other);
        var open = why == "asked by another" ? 1 : 0;
        if (open > 0) Server.Get<Proposals>().Ask(Server.Get<Company>().With("official")[0], Mate, Ring, "");
        ToServer.marrySystem.Propose(new() { SendInfo = new() { PlayerInfo = new() { strRoleID = $"{other.Role.Id}" }, nRingID = why == "no ring" ? 0 : Ring } });
        Hands.Wait(0.5f);
        Assert.Equal((1, open), (Player.Count(Ring), Open.Count));
    }

    [Fact]
    public void FollowersFollowBackAndANoticeIsPaidOnce()
    {
        SystemOpenUtil.OpenPanel(1208);
        Hands.Wait(1);
        ToServer.marrySystem.FollowPlayer(new() { strTargetRoleId = $"{Mate.Role.Id}" });
        Hands.Wait(4);
        Press("Followers");
        Sight.Is("""
            Notices | I follow | (tab-sub-on) | Followers
            Who they are to you | What to do
            (head_200_103) | (nation-2) | Song Muyang | Single | Flowers | Add friend | (button-grey) | Remove
            Lv 1★2 | Intimacy 0
            <37001>
            (nation-2) | Lin Qingshan
            Charm 0
            Ask for flowers | Ask for followers
            Hang up a notice
            """, Seen<MarryHallPanelDataView>());
        Assert.Contains(Mate.Name, Words);
        Press("Remove");
        Assert.DoesNotContain("Single", Words);
        Assert.True(Seen<MarryHallPanelDataView>().nullItem_go.ActiveSelf);
        Press("I follow");
        Assert.Contains("Song Muyang | Single | Flowers | Add friend | (button-grey) | Unfollow", Sight.Of(Seen<MarryHallPanelDataView>()));
        Press("Add friend");
        Assert.True(Hands.WaitFor(() => Sight.Of(Seen<MarryHallPanelDataView>()).Contains("Flowers | Propose | (button-grey)")));
        Press("Unfollow");
        Assert.Empty(Player.Keep<MarriageHall.FollowedPlayers>().Roles);
        Player.Reward(new Pile(Money.Jade, 40));
        var jade = Player.Count(Money.Jade);
        Press("Hang up a notice");
        Sight.Is("""
            Marriage Notice
            Looking for somebody to see the world with.
            43/48
            (money-gold) | 5000 | (money-jade) | 20
            Hang it up | Above all others
            """, Seen<MarryEditNoticePanelDataView>());
        Hands.Tap("Above all others");
        // On a slow line the second press of two comes before the answer.
        Seen<MarryEditNoticePanelDataView>().DiamondClick();
        Hands.Wait(0.5f);
        Assert.Contains("(tab-sub-on) | Notices", Sight.Of(Seen<MarryHallPanelDataView>()));
        Assert.Contains(
            "(nation-2) | Lin Qingshan | Looking for somebody to see the world with.\nLv 32 | Charm 0",
            Sight.Of(Seen<MarryHallPanelDataView>()));
        Assert.Equal(jade - 20, Player.Count(Money.Jade));
        Assert.Contains("Looking for somebody to see the world with.", Words);
        Player.Reward(new Pile(Money.Gold, 5000));
        var gold = Player.Count(Money.Gold);
        Press("Hang up a notice");
        // What was refused is not lost.
        Player.Tell(new S_C_MarrySeekingResult());
        Press("Hang it up");
        Assert.Equal((gold - 5000, 1), (Player.Count(Money.Gold), Notices));
        Command("/marry");
        Assert.Equal(0, Notices);
    }

    [Fact]
    public void AWishForFollowersIsALinkForOthers()
    {
        SystemOpenUtil.OpenPanel(1208);
        Hands.Wait(1);
        Press("Ask for flowers");
        Sight.Is("""
            Ask for flowers
            Who sends me some flowers?
            0/48
            Send
            """, Seen<MarryEditChatPanelDataView>());
        Press("Send");
        Press("Ask for followers");
        Sight.Is("""
            Ask for followers
            Follow me and I follow you!
            0/48
            Send
            """, Seen<MarryEditChatPanelDataView>());
        Press("Send");
        Assert.Contains($"[url=event:local_concern_{Player.Role.Id}]", Words);
        UIManager.GetInstance().CloseAll();
        Hands.Wait(0.5f);
        TapLinkOfMate($"concern_{Mate.Role.Id}");
        Assert.Contains(Mate.Role.Id, Player.Keep<MarriageHall.FollowedPlayers>().Roles);
        TapLinkOfMate($"flower_{Mate.Role.Id}_{Mate.Name}");
        Assert.Contains(Mate.Name, Sight.Of(Seen<FlowerSystemPanelView>()));
    }

    /// <summary>Another player, who could marry the first.</summary>
    private Visitor Suitor()
    {
        var player = Player;
        var bo = new Visitor(World.Server).Enter("Bo");
        Server.Get<Growth>().Raise(bo.Player, 32);
        bo.Player.Role.Nation = player.Role.Nation;
        Server.Get<Relations>().Befriend(player, bo.Player);
        return bo;
    }

    private int Notices => Server.Keep<MarriageHall.SeekingNotices>().All.Count(notice => notice.Role == Player.Role.Id);

    /// <summary>With which the line begins.</summary>
    private void TapLinkOfMate(string link)
    {
        Server.Get<Chat>().Say(Mate, Channel.World, $"[url=event:local_{link}][Please][/url]");
        Press("buttons_grid/chat");
        var line = Hands.Buttons().Last(button => button.Words.Contains(link));
        Hands.Tap(line.Place - new System.Numerics.Vector2(line.Node.Get<Label>()!.Width / 2f - 12, 0));
        Hands.Wait(1);
    }

    private void Propose()
    {
        UIManager.OpenPanel("marryproposepanel", new MarryProposeParam { rollID = Mate.Role.Id, name = Mate.Name });
        Hands.Wait(1);
        Assert.EndsWith("60", Ui.Root.GetBelow<MarryProposePanelDataView>()!.person.intimacy_lbl.Text);
        Press("iconBG_btn");
        Press("Choose");
        Sight.Is("""
            A Question
            (nation-2) | Song Muyang
            (head_200_103) | Lv 1★2 | [Copper Promise]
            Intimacy 60
            Will you marry me?
            Propose
            """, Seen<MarryProposePanelDataView>());
        Press("Propose");
        Assert.Null(Ui.Root.GetBelow<MarryProposePanelDataView>());
    }

    private void Press(string button)
    {
        Hands.Tap(button);
        Hands.Wait(1);
    }
}
