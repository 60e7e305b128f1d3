using Lantern.Engine;
using Lantern.Practice;

namespace Lantern.Tests;

public sealed class GuildTaskPageTests : InAGuild
{
    [Fact]
    public void WithoutAGuildThePageLeadsToOne()
    {
        const int Story = 997;
        Command("/level 20");
        SystemOpenUtil.OpenPanel(Story);
        Hands.Wait(1);
        Press("Guild");
        Sight.Is("""
            Join a guild first.
            Find a guild
            Guild quests
            (money-guild)
            0%
            """, Seen<GuildTaskPanelView>());
        Press("Find a guild");
        Assert.True(Seen<GuildPanelView>());
    }

    [Fact]
    public void TheQuestsOfTheDayAreCountedAndPaidInBoundJade()
    {
        const int Quests = 1110, Crates = 3003;
        // Chance has no choice.
        var others = JsonDB.taskguilddefDBDict.Keys.Where(row => row / 100 != Crates).ToArray();
        foreach (var row in others) JsonDB.taskguilddefDBDict.Remove(row);
        Join(20);
        Have(Lantern.Money.BoundJade, 17);
        var page = Show<GuildTaskPanelView>(Quests);
        Sight.Is("""
            For the guild | Round 1
            Open Coin Crates
            They have our mark on the lid. The town says that this proves nothing. Open them before it proves something.
            Rewards | With the last one today
            <40104>
            [Experience 3500] | [Silver 1500] | [Contribution 20] | [Guild funds 100] | [Contribution 60] | [Guild funds 300] | [Guild building 30] | [Pig Feed 5]
            (money-jade-bound) | 5 | (money-jade-bound) | 2
            Coin Crate | Finish now | Another one | Accept
            ★★★☆☆
            Guild quests | 0 | /10 | 10 left today, each with double reward
            (money-guild) | Finish all
            0% | (money-jade-bound) | 150!
            """, page);
        var before = Sight.Of(page);
        foreach (var button in (string[])["Finish now", "OK"])
        {
            Hands.Tap(button);
            Hands.Wait(1);
        }
        var after = before.Replace("Round 1", "Round 2").Replace("0 | /10 | 10 left", "1 | /10 | 9 left")
            .Replace("0% | (money-jade-bound) | 150!", "10% | (money-jade-bound) | 135!");
        Assert.Equal(after, Sight.Of(page));

        Have(Lantern.Money.BoundJade, 140);
        foreach (var button in (string[])["Finish all", "OK"])
        {
            Hands.Tap(button);
            Hands.Wait(1);
        }
        Sight.Is("""
            For the guild
            (stamp-done)
            All guild quests of today are done. New ones come at 05:00.
            With the last one today
            <40104>
            [Contribution 60] | [Guild funds 300] | [Guild building 30] | [Pig Feed 5]
            Coin Crate
            ★★★☆☆
            Guild quests | 10 | /10
            (money-guild)
            100%
            """, page);

        // The purse says where more comes from.
        Tap(Seen<MoneyInfoView>().yinbi_go);
        Hands.Wait(0.5f);
        Assert.Contains("Counted, never carried.", Words);
    }
}
