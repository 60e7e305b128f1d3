using Lantern.Engine;
using Lantern.Practice;

namespace Lantern.Tests;

public sealed class SocialExpertTests : MainScreen
{
    private const int Function = 10082, Daisy = 3601;

    private static SocialExpertPanelData Panel => Ui.Root.GetBelow<SocialExpertPanelData>()!;

    [Fact]
    public void ATaskAndAPrizeAreClaimedOnceAndStaySo()
    {
        Command("/level 19");
        Player.Did(Deed.Played, Functions.Chat, 5);
        Hands.Wait(1.5f);
        Assert.True(RedPointTipsData.HasRedPoint(Function));
        Open();
        Sight.Is("""
            Company
            Good Company
            Talk, give, and make friends. All counts until Monday.
            Ends in __ d __:__:__ | Your points: 0
            (tab-top-on) | Tasks | • | Rewards
            Say something in the chat 5 times | •
            ★ | +10 points | Claim
            100% | 5 / 5
            Say something in the chat 30 times
            ★ | +20 points | Go
            17% | 5 / 30
            Give flowers 3 times
            ★ | +15 points | Go
            0% | 0 / 3
            Give flowers 15 times
            ★ | +30 points | Go
            """, Seen<SocialExpertPanelData>());
        Press("Claim");
        Assert.Equal("Your points: 10", Panel.score_lbl.Text);
        Assert.Contains(
            "(tab-top-on) | Tasks | Rewards | •\nSay something in the chat 30 times\n", Sight.Of(Seen<SocialExpertPanelData>()));
        Press("rewardBtn_btn");
        var had = Player.Count(Daisy);
        Press("Claim");
        Assert.False(RedPointTipsData.HasRedPoint(Function));
        Assert.Equal((had + 3, SocialTaskItemData.Claimed), (Player.Count(Daisy), Panel.itemList2!.Single(prize => prize.nId == 1).nState));
        Sight.Is("""
            Company
            Good Company
            Talk, give, and make friends. All counts until Monday.
            Ends in __ d __:__:__ | Your points: 10
            Tasks | (tab-top-on) | Rewards
            40 points | [Silver 3000] | [Rose 2] | (button-grey) | Claim
            80 points | [Rose 3] | [Loudspeaker Horn 2] | (button-grey) | Claim
            120 points | [Nine Roses] | [Fireworks 3] | (button-grey) | Claim
            10 points | [Silver 1000] | [Daisy 3] | (row-off) | (stamp-claimed)
            """, Seen<SocialExpertPanelData>());
        ToServer.GameActivity.SocialExpertPointRewards();
        ToServer.GameActivity.ClaimSocialExpertPointReward(new() { nId = 1 });
        Hands.Wait(0.5f);
        Assert.Equal(had + 3, Player.Count(Daisy));

        UIManager.GetInstance().CloseAll();
        Open();
        Assert.Equal((SocialTaskItemData.Claimed, 10), (Panel.itemList1![^1].nState, Panel.score));
        Press(Global.GetTip("BTN_TYPE_3"));
        Assert.Contains("Is anybody awake?", Words);
    }

    [Fact]
    public void OnMondayAllBeginsAnewButFriendsStayFriends()
    {
        Command("/level 19");
        Player.Did(Deed.Played, Functions.Chat, 5);
        var company = World.Server.World.Players.Where(other => other.IsCompany).Take(5).ToArray();
        foreach (var other in company) World.Server.World.Get<Relations>().Befriend(Player, other);
        Assert.Equal([1, 5], Claimable());
        World.Server.World.Get<Days>().Skip(TimeSpan.FromDays(7));
        Assert.Equal([5], Claimable());
        Press("Claim");
        Assert.Equal((15, 5), (Panel.score, Panel.itemList1![^1].nId));
        Assert.Empty(Claimable());

        int[] Claimable()
        {
            UIManager.GetInstance().CloseAll();
            Open();
            return [.. Panel.itemList1!.Where(task => task.nState == SocialTaskItemData.Claimable).Select(task => task.nId)];
        }
    }

    private void Open()
    {
        SystemOpenUtil.OpenPanel(Function);
        Hands.Wait(1);
    }

    private void Press(string what)
    {
        Hands.Tap(what);
        Hands.Wait(0.7f);
    }
}
