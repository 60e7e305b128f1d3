using GameActivity2;
using Lantern.Engine;
using Lantern.Practice;

namespace Lantern.Tests;

public sealed class EventRankTests : MainScreen
{
    [Fact]
    public void AnEventRanksByItsOwnValueAndAShorterAnswerLeavesNoRows()
    {
        var values = World.Server.World.Get<EventRanks>().Values;
        values[7] = role => role == Player.Role ? 88000 : role.Level;
        UIManager.OpenPanel("actrankpanel", "7_105");
        Hands.Wait(1);
        var panel = Ui.Root.GetBelow<ActRankPanelData>(inactive: false)!;
        Assert.Equal(("Place 1", "88000", "Points"), (panel.ownRank_lbl.Text, panel.ownValue_lbl.Text, panel.fightingname_lbl.Text));
        Sight.Is("""
            Event Ranking
            Place | Name | Level | Nation | Points
            (medal-1) | (head_201_100) | Lin Qingshan | 1 | (nation-2) | 88000
            (medal-2) | (head_200_100) | Ou Tianhe | 2★10 | (nation-1) | 80
            (medal-3) | (head_201_102) | Ning Hanxue | 2★8 | (nation-2) | 78
            4 | (head_200_103) | Lei Guang | 2★6 | (nation-3) | 76
            5 | (head_201_102) | Pei Wanqing | 2★1 | (nation-1) | 71
            6 | (head_200_100) | Xu Beichen | 1★19 | (nation-2) | 69
            7 | (head_201_103) | Jiang Chunhua | 1★17 | (nation-3) | 67
            8 | (head_200_103) | Kong Songbai | 1★12 | (nation-1) | 62
            Place 1 | (head_201_100) | Lin Qingshan | Lv 1 | (nation-2) | 88000
            """, panel);
        Tap(panel.rows_tf.Get<RecycledList>()!.Cells[0].Get<ActRanktiaoData>()!.ground_spr.Node);
        Hands.Wait(0.5f);
        Assert.Contains("This is you.", Words);

        Tell(61, 173, new S_C_RankActivityData { nActType = 8 });
        Assert.Equal("Place 1", panel.ownRank_lbl.Text);
        Tell(61, 173, new S_C_RankActivityData { nActType = 7 });
        Assert.Equal("Not listed", panel.ownValue_lbl.Text);
        Assert.DoesNotContain(panel.rows_tf.Children, row => row.ActiveSelf);

        // Whoever has no points has no place.
        values[7] = _ => 0;
        UIManager.GetInstance().Close("actrankpanel");
        UIManager.OpenPanel("actrankpanel", "7_105");
        Hands.Wait(1);
        Assert.True(Ui.Root.GetBelow<ActRankPanelData>(inactive: false)!.nobody_go.Active);
    }

    [Fact]
    public void ATapOnAnotherPlayerLeadsToHim()
    {
        World.Server.World.Get<EventRanks>().Values[8] = role => role.Level;
        Command("/level 79");
        UIManager.OpenPanel("actrankpanel", $"8_{ActRankPanelData.ByLevel}");
        Hands.Wait(1);
        var page = Sight.Of(Seen<ActRankPanelData>());
        Assert.StartsWith("""
            Event Ranking
            Place | Name | Level | Nation | Level
            (medal-1) | (head_200_100) | Ou Tianhe | 2★10 | (nation-1) | 2★10
            (medal-2) | (head_201_100) | Lin Qingshan | 2★9 | (nation-2) | 2★9
            """, page);
        Assert.EndsWith("Place 2 | (head_201_100) | Lin Qingshan | 2★9 | (nation-2) | 2★9", page);
        Hands.Tap("Ou Tianhe");
        Hands.Wait(1);
        Assert.Contains(Hands.Buttons(), button => button.Words == "Add friend");
    }

    [Theory]
    [InlineData("rankawardpanel")]
    [InlineData("rankawardpanelnew")]
    public void AwardsShowTheirBandsAndCloseUnderEitherName(string name)
    {
        UIManager.OpenPanel(name, new Dictionary<string, object>
        {
            ["rankNameList"] = new List<string> { "1", "01", "4-10" }, ["rankAwardList"] = new List<int> { 38001, 38001 },
        });
        Hands.Wait(1);
        Sight.Is("""
            Rewards by Place
            (medal-1) | [Portrait Ink] | [Achievement points 50]
            01 | [Portrait Ink] | [Achievement points 50]
            4-10
            (button-grey) | Close
            """, Ui.Root.GetBelow<RankAwardPanelData>(inactive: false)!);
        var rows = Ui.Root.GetBelow<RankAwardPanelData>(inactive: false)!.rank_grid.Node.Children
            .Select(row => row.Get<RankAwardItemData>()!);
        Assert.Equal([("", 2), ("01", 2), ("4-10", 0)], rows.Select(row => (row.rank_lbl.Text, row.item_grid.Node.ChildCount)));
        Hands.Tap("Close");
        Hands.Wait(1);
        Assert.False(Ui.Root.GetBelow<RankAwardPanelData>(inactive: false));
    }
}
