using InterMsg;
using Lantern.Practice;

namespace Lantern.Tests.Practice;

public class StoryTests
{
    /// <summary>Plays the whole story by what its rows say: who is to be met, slain or gathered, and how many.</summary>
    [Fact]
    public void TheStoryCanBePlayedFromItsFirstStepToItsLast()
    {
        var visitor = new Visitor(Practising.Server()).Enter("Lin");
        var player = visitor.Player;
        var story = player.Role.Quests[Story.Id];
        var waits = new List<int>();
        while (JsonDB.Get_task150defDB(story.State) is { _t_target.Length: > 0 } step)
        {
            var state = story.State;
            // Whoever never empties his bag finds his rewards in letters.
            foreach (var place in player.Role.Items.Keys.Where(place => place > 0).ToArray()) player.Role.Items.Remove(place);
            if (player.Level < step._t_needlevel)
            {
                waits.Add(state);
                // Whoever waits for him says nothing of it yet.
                visitor.Talk(Parse.Number(step._t_target));
                Choose(visitor, Parse.Number(step._t_target), Story.Id);
                Assert.Equal(state, story.State);
                // He was told how to get on.
                Assert.Equal(waits.Count, visitor.Records<TaskInfo.Taskfunclist>(1002, 11).Count);
                visitor.Ask(new cReqWorldChat { msg = $"/level {step._t_needlevel}" });
            }
            Play(visitor, Parse.Number(step._t_target), step._t_target_num);
            Assert.True(story.State == state + 1, $"step {state} does not end: {step._t_name}, {story.Count} of {step._t_target_num}");
        }
        Assert.Equal([27, 35, 42], waits);
        Assert.Equal(45, story.State);
        Assert.Contains(player.Role.Items, place => place.Value.Type == 20311);
        // The last chapter counts as soon as the story is told.
        var life = player.MostLife;
        visitor.Ask(new cReqWorldChat { msg = "/story 44" });
        Assert.Equal(life - 145, player.MostLife);
    }

    [Fact]
    public void AFullBagDoesNotHoldUpTheStory()
    {
        const int Keeper = 20021, Step = 39, Blade = 20309;
        var visitor = new Visitor(Practising.Server()).Enter("Lin");
        var player = visitor.Player;
        visitor.Ask(new cReqWorldChat { msg = "/level 43" });
        visitor.Ask(new cReqWorldChat { msg = $"/story {Step}" });
        while (player.World.Get<Bags>().Give(player, new Pile(Blade, 1)))
        {
        }

        Play(visitor, Keeper, 1);
        Assert.Equal(Step + 1, player.Role.Quests[Story.Id].State);
        Assert.Contains(Letters.Of(player.Role), letter => letter.Things.Exists(thing => thing.Type == 30310));
    }

    [Fact]
    public void ASideQuestIsTakenCountedAndBroughtBack()
    {
        var visitor = new Visitor(Practising.Server()).Enter("Lin");
        var player = visitor.Player;
        const int Hats = 1002;
        Assert.False(player.Role.Quests.ContainsKey(Hats));
        visitor.Ask(new cReqWorldChat { msg = "/level 5" });
        Assert.Equal(1, player.Role.Quests[Hats].State);

        const int Landlady = 10003, Dumplings = 10071, Blade = 20309, Finished = 3;
        for (var state = 1; state < Finished; state++)
        {
            var row = JsonDB.Get_taskbranchdefDB(Hats * 100 + state)!;
            Play(visitor, Parse.Number(row._t_target), Parse.Number(row._t_target_num), Hats);
        }
        // From afar, or without room for what it pays, it stays his.
        player.World.Get<Travel>().Go(player, "lanternford", 56, 20);
        visitor.Say("task", 200, new TaskInfo.C_S_ClickTaskGetReward { nTaskId = Hats });
        visitor.Wait();
        Assert.Equal(Finished, player.Role.Quests[Hats].State);
        player.Pay(new Pile(Dumplings, player.Count(Dumplings)));
        while (player.World.Get<Bags>().Give(player, new Pile(Blade, 1)))
        {
        }
        Play(visitor, Landlady, 0, Hats);
        Assert.Equal((Finished, 0), (player.Role.Quests[Hats].State, player.Count(Dumplings)));

        foreach (var place in player.Role.Items.Where(place => place.Value.Type == Blade).Select(place => place.Key).ToArray()) player.Role.Items.Remove(place);
        var gold = player.Count(Money.Gold);
        Play(visitor, Landlady, 0, Hats);
        Choose(visitor, Landlady, Hats);
        Assert.Equal((10, gold + 90), (player.Count(Dumplings), player.Count(Money.Gold)));
        Assert.Single(visitor.Heard.OfType<cNotifyAlert>(), line => line.msg == "Auntie Luo: Lovely! Sit down, the dumplings are on me.");
        Assert.Equal(0, visitor.Heard.OfType<cNotifyTaskChange>().Last(change => change.mTaskID == Hats).mState);
        Assert.DoesNotContain(visitor.Talk(Landlady).msg.msgBtns, option => option.iFunTaskId == Hats);
    }

    [Fact]
    public void WhoHasNothingToOfferHasAWordForHimAndTheLandladySellsWhatSheSays()
    {
        const int Landlady = 10003, Dumplings = 10071;
        var visitor = new Visitor(Practising.Server()).Enter("Lin");
        var player = visitor.Player;
        // Signposts are silent.
        var people = player.Place!.Things.OfType<Person>()
            .Where(person => JsonDB.words_configDBDict.ContainsKey($"WORLD_TALK_{person.Spawn.Kind}_1"));
        var idle = people.Where(person => visitor.Talk(person.Spawn.Kind).msg.msgBtns.Count == 0).ToArray();
        Assert.NotEmpty(idle);
        Assert.All(idle, person => Assert.Contains(visitor.Heard.OfType<cNotifyAlert>(), line => line.msg.StartsWith(person.Name + ": ")));

        player.Reward(new Pile(Money.Gold, 100));
        var (gold, had) = (player.Count(Money.Gold), player.Count(Dumplings));
        visitor.Talk(Landlady);
        visitor.Ask(new cReqNPCTalk { npcid = visitor.Find(Landlady).Id, param = $"menu{Dumplings}||3" });
        Assert.Equal((gold - 60, had + 3), (player.Count(Money.Gold), player.Count(Dumplings)));
    }

    /// <summary>Both ends of a band belong to it.</summary>
    [Theory]
    [InlineData(29, 60, 50)]
    [InlineData(30, 70, 60)]
    [InlineData(31, 0, 0)]
    public void AQuestPaysByTheBandOfHisLevel(int level, int experience, int gold) =>
        Assert.Equal((experience, gold), QuestRewards.ByLevel("1;29#60;50|30;30#70;60", level));

    private static void Play(Visitor visitor, int target, int count, int quest = Story.Id)
    {
        var player = visitor.Player;
        for (; count > 0; count--)
        {
            // A strong friend helps, since this is about the story.
            player.Life = player.MostLife;
            var goal = visitor.Find(target);
            player.World.Get<Travel>().Go(player, goal.Place!.Id, goal.X + 1, goal.Y);
            if (goal is Plant plant)
            {
                // Who is carried off meanwhile gathers nothing.
                visitor.Ask(new cReqCollectPlant { paramID = plant.Id });
                player.World.Get<Travel>().Go(player, goal.Place!.Id, goal.X + 9, goal.Y);
                visitor.Wait(plant.Spawn.Life * 1000 + 100);
                Assert.NotNull(plant.Place);
                player.World.Get<Travel>().Go(player, goal.Place!.Id, goal.X + 1, goal.Y);
                visitor.Ask(new cReqCollectPlant { paramID = plant.Id }, plant.Spawn.Life * 1000 + 100);
            }
            else player.World.Get<Wounds>().Strike(player, (Monster)goal, long.MaxValue);
            visitor.Wait(100);
        }
        if (JsonDB.Get_npcdefDB(target) is null) return;
        Assert.Contains(visitor.Talk(target).msg.msgBtns, option => option.iFunTaskId == quest);
        Choose(visitor, target, quest);
    }

    private static void Choose(Visitor visitor, int person, int quest) =>
        visitor.Ask(new cReqNPCTalk { npcid = visitor.Find(person).Id, param = "100", iFunTaskID = quest, iFunTaskFlag = 2 });
}
