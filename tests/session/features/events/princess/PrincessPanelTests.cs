using EscortPrincess;
using Lantern.Engine;
using Lantern.Practice;

namespace Lantern.Tests;

public sealed class PrincessPanelTests : MainScreen
{
    private const int Window = 1027;

    private static EscortPrincessMsgPanelView Panel => Ui.Root.GetAllBelow<EscortPrincessMsgPanelView>().Single();

    [Theory]
    [InlineData(8550, "Life 85.5%")]
    [InlineData(8500, "Life 85%")]
    [InlineData(10000, "Life 100%")]
    public void HealthHasADecimalOnlyWhereItNeedsOne(int share, string text)
    {
        Open();
        Tell(Window, 4, Princess(share, 0));
        Assert.Contains(text, Words);
    }

    [Fact]
    public void TheCountdownRestsAtNothing()
    {
        Open();
        Tell(Window, 4, Princess(10000, 0));
        Assert.Null(Panel.updateTimeCor);
        Assert.Contains("Place: Frost Fields", Words);
        Sight.Is("""
            Escort of the Princess
            Dawn | (tab-top-on) | Princess | Ranking | Frost
            (nation-flag-1) | <33014> | (nation-flag-2)
            Guards her | Bars her way
            100% | Life 100%
            Place: Frost Fields
            (button-grey) | Close | Go to her
            """, Panel);
        Tell(Window, 4, Princess(10000, 2));
        Tell(Window, 4, Princess(10000, 90));
        Hands.Wait(4);
        Assert.Contains("Time left 00 min 00 s", Words);
        // The server knows of none.
        Command("/level 40");
        Hands.Tap("Go to her");
        Hands.Wait(0.5f);
        Assert.Contains(Global.GetTip("P&W_E_P&4"), Words);
    }

    [Fact]
    public void AKingSendsHerThroughTheFieldsOfWhoeverIsNoAlly()
    {
        const int Ember = 3;
        Command("/level 40");
        Command("/office 1");
        Command("/ally 1");
        World.Server.World.Characters.All().First(role => role.Nation == Ember).Power = 100_000_000;
        UIManager.OpenPanel(EscortPrincessPanelView.panelName);
        Hands.Wait(0.5f);
        Sight.Is("""
            Escort of the Princess
            Through whose fields shall she go?
            (tag-steady) | (tag-supreme)
            (nation-1) | (nation-3)
            <33014>
            Dawn | Ember
            Ally | (nation-2) | No ally
            Costs 1000 from the treasury
            Send her
            """, Seen<EscortPrincessPanelView>());
        Hands.Tap("Dawn");
        Hands.Wait(0.3f);
        Assert.Contains("That is our ally. She would be a guest there.", Words);
        Hands.Tap("Send her");
        Hands.Wait(0.5f);
        Assert.False(Seen<EscortPrincessPanelView>());
        Assert.Equal(Ember, World.Server.World.Keep<PrincessEscort.Declaration>().Through);

        Tell(Window, 3, new S_C_BeginFight { offensiveCountryId = 1, defenderCountryId = 3 });
        Hands.Wait(0.5f);
        Sight.Is("""
            The princess sets out
            (nation-flag-1) | <33014> | (nation-flag-3)
            Guards her | Bars her way
            (button-grey) | Later | Fly
            """, Seen<EscortPrincessBeginPanelView>());
        Hands.Tap("Fly");
        Hands.Wait(0.3f);
        Assert.False(Seen<EscortPrincessBeginPanelView>());
    }

    [Fact]
    public void AShorterRankingHidesWhatTheLongerOneShowed()
    {
        Session.mMainCharacter.mNation = 1;
        Open();
        Hands.Tap("Ranking");
        Tell(Window, 5, Ranking(6, 3));
        var own = Panel.rankLeftItemList.Single(row => row.playerName_lbl.Colour == row.mineColor);
        Assert.Equal("Lin 3", own.playerName_lbl.Text);
        Tell(Window, 5, Ranking(2, 3));
        Assert.NotEmpty(Panel.reward_grid.GetChildList());
        Sight.Is("""
            Escort of the Princess
            Dawn | Princess | (tab-top-on) | Ranking | Frost
            1 | Lin 1 | 0
            2 | Lin 2 | 0
            Kills 0
            For the best | [War Whistle 2] | [Courage 80] | [Merit 80] | [War Whistle] | [Courage 60] | …
            """, Panel);
        Assert.Equal((2, 6), (Panel.rankLeftItemList.Count(row => row.Node.ActiveSelf), Panel.rankLeftItemList.Count));
        var end = Ranking(2, 2);
        (end.nWinCountry, end.nUseTime, end.offensiveInfo!.nTotalKillNum) = (1, 125, 4);
        Tell(Window, 6, end);
        Assert.False(UIManager.GetInstance().IsPanelDisplay(EscortPrincessMsgPanelView.panelName));
        Sight.Is("""
            (word-victory)
            Time 00:02:05
            (nation-1) | (tag-ours) | / 4 felled  |  0 felled / | (tag-theirs) | (nation-2)
            1 | Lin 1 | 0
            2 | Lin 2 | 0
            2 | Lin 2 | 0
            The escort of the princess is over.
            Touch anywhere to go on
            """, Seen<WarEndPanelView>());
    }

    [Fact]
    public void WhoeverMayHelpHerIsToldThePriceFirst()
    {
        const int King = 1;
        Session.mMainCharacter.mNation = 1;
        Open();
        var wounded = Princess(5000, 0);
        wounded.nRemainAddHpTimes = 3;
        Tell(Window, 4, wounded);
        Assert.True(Panel.addBlood_go.ActiveSelf);
        Assert.Contains("""
            50% | Life 50%
            Place: Frost Fields
            Restorations left: 3 | Help her
            """, Sight.Of(Panel));
        Panel.AddBloodClick();
        Hands.Wait(0.5f);
        Assert.DoesNotContain("from the treasury", Words);
        Session.mMainCharacter.officeId = King;
        Panel.AddBloodClick();
        Hands.Wait(0.5f);
        Assert.Contains("Spend 200 from the treasury and 1 Fireworks to give her back 20% of her life? 3 of 5 times are left.", Words);
        Session.mMainCharacter.mNation = 2;
        Tell(Window, 4, wounded);
        Assert.False(Panel.addBlood_go.ActiveSelf);
    }

    private static S_C_PrincessDataPanel Princess(int share, int seconds) =>
        new() { offensiveCountryId = 1, defenderCountryId = 2, princessRemainHpPer = share, countdown = seconds, mapId = "jydy1" };

    private static S_C_KillEnemyRank Ranking(int rows, int own)
    {
        var side = new KillEnemyRankStu { nCountryId = 1 };
        side.list.AddRange(Enumerable.Range(1, rows).Select(rank => new RankStu { nRank = rank, sName = "Lin " + rank }));
        return new() { offensiveInfo = side, defenderInfo = new() { nCountryId = 2 }, nMyRank = own };
    }

    private void Open()
    {
        UIManager.OpenPanel(EscortPrincessMsgPanelView.panelName);
        Hands.Wait(0.5f);
    }
}
