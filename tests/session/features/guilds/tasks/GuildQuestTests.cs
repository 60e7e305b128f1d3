using Lantern.Practice;
using Lantern.Tests.Practice;

namespace Lantern.Tests;

/// <summary>The guild's daily rings, as the server plays them.</summary>
public sealed class GuildQuestTests
{
    private const int BoundJade = 19009, Contribution = 19012;

    private readonly Visitor visitor = new Visitor(Practising.Server()).Enter("Lin");

    public GuildQuestTests() => Player.World.Get<Growth>().Raise(Player, 20);

    private Player Player => visitor.Player;

    private GuildQuests Rings => Player.World.Get<GuildQuests>();

    private KeyValuePair<int, Quest>[] Mine => [.. Player.Role.Quests.Where(quest => quest.Key is >= 3001 and <= 4000 && quest.Value.State > 0)];

    [Fact]
    public void OnlyMembersHaveThemAndWhoeverLeavesLosesHis()
    {
        Assert.Empty(Mine);
        Join();
        Assert.Single(Mine);
        Player.World.Get<Guilds>().Leave(Player, Player.World.Get<Guilds>().Of(Player)!);
        Assert.Empty(Mine);
    }

    [Fact]
    public void ADoubledRingPaysTwiceAndTheRestCanBeBoughtAtOnce()
    {
        Join();
        Player.Reward(new Pile(BoundJade, 500));
        var (jade, funds, thanks) = (Player.Count(BoundJade), Funds, Player.Count(Contribution));
        var (id, quest) = Mine.Single();
        visitor.Say("task", 114, new TaskInfo.C_S_Refresh_Receive_Task { nType = 2, nTaskID = id });
        visitor.Wait();
        quest.State = QuestFamily.Finished;
        visitor.Say("task", 115, new TaskInfo.C_S_Finish_Task { nType = 2, nTaskID = id });
        visitor.Wait();
        Assert.Equal((jade - 10, funds + 200, thanks + 40, 1), (Player.Count(BoundJade), Funds, Player.Count(Contribution), Rings.DoneToday(Player)));

        // Nine rings, each for 5 and another 10 for its double reward; the last one adds 60.
        Player.Pay([new Pile(BoundJade, Player.Count(BoundJade))]);
        Player.Reward(new Pile(BoundJade, 9 * 15 - 1));
        FinishAll();
        Assert.Equal(1, Rings.DoneToday(Player));
        Player.Reward(new Pile(BoundJade, 1));
        FinishAll();
        Assert.Equal((thanks + 40 + 9 * 40 + 60, 10), (Player.Count(Contribution), Rings.DoneToday(Player)));
        Assert.Empty(Mine);
        visitor.Say("task", 103);
        visitor.Wait();
        Assert.Equal(1, visitor.Records<TaskInfo.TaskInfo>(1002, 4)[^1].iTaskState);

        // Another guild has no more for him today, and the next day ten again.
        Player.World.Get<Guilds>().Leave(Player, Player.World.Get<Guilds>().Of(Player)!);
        Join();
        Assert.Empty(Mine);
        Player.World.Get<Days>().Skip(TimeSpan.FromDays(1));
        visitor.Wait(1100);
        Assert.Equal((1, 0), (Mine.Length, Rings.DoneToday(Player)));
    }

    private int Funds => Player.World.Get<Guilds>().Of(Player)!.Funds;

    private void FinishAll()
    {
        visitor.Say(new InterMsg.cReqCommonLuaMsg { sysname = "task", msgid = 105, payload = System.Text.Encoding.UTF8.GetBytes($"{Mine.Single().Key}") });
        visitor.Wait();
    }

    private void Join() => Player.World.Get<Guilds>().Join(Player, Player.World.Get<Guilds>().Find("Lamplighters")!);
}
