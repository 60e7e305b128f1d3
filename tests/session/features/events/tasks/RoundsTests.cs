using InterMsg;
using Lantern.Practice;
using Lantern.Tests.Practice;

namespace Lantern.Tests;

/// <summary>The quests that come again each day, as the server plays them.</summary>
public sealed class RoundsTests
{
    private const int Offered = 1, Running = 2, Finished = 3;
    private const int Rice = 3211;

    private readonly Visitor visitor = new Visitor(Practising.Server()).Enter("Lin");

    private Player Player => visitor.Player;

    private SortedDictionary<int, Quest> Quests => Player.Role.Quests;

    /// <summary>Each kind of round from its offer to its reward, by what its rows say.</summary>
    [Theory]
    [InlineData(17, 6001, 6999)]
    [InlineData(20, 7001, 7100)]
    [InlineData(29, 7101, 7600)]
    [InlineData(42, 7601, 8000)]
    [InlineData(39, 8001, 8100)]
    public void ARoundIsTakenDoneAndPaidAndTheNextOneFollowsUntilTheDayIsOver(int level, int first, int last)
    {
        Grow(level);
        var family = Player.World.Services.OfType<QuestFamily>().Single(family => family.Has(Mine(first, last).Single().Key));
        for (var round = 1; round <= family.PerDay; round++)
        {
            var (id, quest) = Mine(first, last).Single();
            var jade = Player.Count(Money.BoundJade);
            Play(family, id, quest);
            Assert.Equal(round, family.DoneToday(Player));
            Assert.Equal(jade + 10, Player.Count(Money.BoundJade));
        }
        Assert.Empty(Mine(first, last));
        // Only beacons stand so far apart that nobody sees the next one.
        Assert.Equal(first == 8001, visitor.Heard.OfType<cNotifyAlert>().Any(alert => alert.msg.Contains("to the next one")));
        NextDay();
        Assert.Single(Mine(first, last));
    }

    [Fact]
    public void BountiesAreExchangedDoubledAndFinishedForWhatTheirPageSays()
    {
        Grow(50);
        var bounties = Player.World.Get<Bounties>();
        var id = Mine(2001, 3000).Single().Key;
        Take(Money.BoundJade);
        visitor.Say("task", 114, new TaskInfo.C_S_Refresh_Receive_Task { nType = 1, nTaskID = id });
        visitor.Say("task", 101, new TaskInfo.C_S_OneKeyFinish_SingleTask { nTaskID = id });
        visitor.Wait();
        Assert.Equal(id, Mine(2001, 3000).Single().Key);

        Player.Reward(new Pile(Money.BoundJade, 500));
        visitor.Say("task", 114, new TaskInfo.C_S_Refresh_Receive_Task { nType = 1, nTaskID = id });
        visitor.Wait();
        (id, var quest) = Mine(2001, 3000).Single();
        Assert.Equal(498, Player.Count(Money.BoundJade));
        visitor.Say("task", 114, new TaskInfo.C_S_Refresh_Receive_Task { nType = 2, nTaskID = id });
        visitor.Wait();
        Fulfil(bounties, id, quest);
        var points = Player.Count(Money.HuntPoints);
        visitor.Say("task", 115, new TaskInfo.C_S_Finish_Task { nType = 2, nTaskID = id });
        visitor.Wait();
        Assert.Equal((488, points + 20, 1), (Player.Count(Money.BoundJade), Player.Count(Money.HuntPoints), bounties.DoneToday(Player)));

        // Nine rings are left, each for 5 and another 10 for its double reward.
        Say("task", 104, Mine(2001, 3000).Single().Key);
        visitor.Wait();
        Assert.Equal((488 - 9 * 15, points + 200, 10), (Player.Count(Money.BoundJade), Player.Count(Money.HuntPoints), bounties.DoneToday(Player)));
        Assert.Empty(Mine(2001, 3000));
        visitor.Say("task", 102);
        visitor.Wait();
        Assert.Equal(1, visitor.Records<TaskInfo.TaskInfo>(1002, 3)[^1].iTaskState);
    }

    [Fact]
    public void ABountyThatIsTakenCannotBeExchangedNorPaidBeforeItIsDoneAndGivenUpItBeginsAnew()
    {
        Grow(50);
        Player.Reward(new Pile(Money.BoundJade, 100));
        var (jade, (id, quest)) = (Player.Count(Money.BoundJade), Mine(2001, 3000).Single());
        Bounty(114, new TaskInfo.C_S_Refresh_Receive_Task { nType = 2, nTaskID = id });
        quest.Count = 1;
        Bounty(114, new TaskInfo.C_S_Refresh_Receive_Task { nType = 1, nTaskID = id });
        Bounty(115, new TaskInfo.C_S_Finish_Task { nType = 1, nTaskID = id });
        Bounty(115, new TaskInfo.C_S_Finish_Task { nType = 2, nTaskID = id });
        Assert.Equal((Running, 1, jade), (Quests[id].State, Quests[id].Count, Player.Count(Money.BoundJade)));

        visitor.Ask(new cReqCancelTask { task_id = id });
        Assert.Equal((Offered, 0, 0), (Quests[id].State, Quests[id].Count, Player.World.Get<Bounties>().DoneToday(Player)));

        void Bounty(int request, ProtoRecord record)
        {
            visitor.Say("task", request, record);
            visitor.Wait();
        }
    }

    [Fact]
    public void ErrandTokensDoTheRoundsThatAreLeftOfTheDay()
    {
        const int ErrandToken = 1702, Calendar = 500, BountyRow = 100;
        Grow(50);
        var bounties = Player.World.Get<Bounties>();
        var (id, quest) = Mine(2001, 3000).Single();
        visitor.Say("task", 114, new TaskInfo.C_S_Refresh_Receive_Task { nType = 2, nTaskID = id });
        visitor.Wait();
        Fulfil(bounties, id, quest);
        visitor.Say("task", 115, new TaskInfo.C_S_Finish_Task { nType = 1, nTaskID = id });
        Player.Reward(new Pile(ErrandToken, 20));
        visitor.Say("activitywindow", Calendar, new Activitywindow.C_S_ClickMiaoTask { nActivityId = BountyRow });
        visitor.Wait();
        Assert.Equal(bounties.PerDay, bounties.DoneToday(Player));
        Assert.Empty(Mine(2001, 3000));
    }

    [Fact]
    public void TheBorderAlwaysHasThreeCards()
    {
        Grow(40);
        Take(Money.BoundJade);
        for (var draw = 0; draw < 4; draw++)
        {
            visitor.Say("npcbjzg", 104);
            visitor.Wait();
            Assert.Equal((3, Math.Max(0, 2 - draw)), (Cards().iTasks.Count, Cards().iFreeNum));
        }
        Player.Reward(new Pile(Money.BoundJade, 60));
        visitor.Say("npcbjzg", 105);
        visitor.Wait();
        Assert.All(Cards().iTasks, card => Assert.Equal(5, JsonDB.Get_taskdefDB(card.iTaskid)!._t_task_star));
        Assert.Equal(0, Player.Count(Money.BoundJade));

        var taken = Cards().iTasks[0].iTaskid;
        Say("npcbjzg", 101, taken);
        Say("npcbjzg", 103, Cards().iTasks[1].iTaskid);
        visitor.Wait();
        Assert.Equal([1, 5, 5], Cards().iTasks.Select(card => JsonDB.Get_taskdefDB(card.iTaskid)!._t_task_star).Order());
        Assert.Equal([1], Cards().iTasks.Where(card => card.iTaskid == taken).Select(card => card.iLabelState));
        Fulfil(Player.World.Get<BorderQuests>(), taken, Quests[taken]);
        var score = visitor.Records<NpcContentSpace.S_C_ScoreBar>(100, 3);
        Assert.Equal(1, score.First(bar => bar.nAppear == 1).nScore);
        Assert.Equal(0, score[^1].nAppear);
        Assert.Equal(2, Cards().iTasks.Single(card => card.iTaskid == taken).iLabelState);
        Say("npcbjzg", 101, taken);
        visitor.Wait();
        Assert.Equal((3, 1), (Cards().iTasks.Count, Cards().iDone));

        // The sixth of the day is the last that he can take.
        Player.Today<QuestFamily.QuestCounts>()[5] = 5;
        var (last, tooMany) = (Cards().iTasks[0].iTaskid, Cards().iTasks[1].iTaskid);
        Say("npcbjzg", 101, last);
        Say("npcbjzg", 101, tooMany);
        visitor.Wait();
        Assert.Equal((Running, Offered), (Quests[last].State, Quests[tooMany].State));
        visitor.Heard.Clear();
        Say("npcbjzg", 103, last);
        visitor.Wait();
        Assert.Equal(0, Assert.Single(visitor.Records<NpcContentSpace.S_C_ScoreBar>(100, 3)).nAppear);
    }

    /// <summary>There are few cards with five stars, and he may hold some of them already.</summary>
    [Theory]
    [InlineData(27)]
    [InlineData(40)]
    public void ACardThatIsTakenOutlastsEveryExchangeForTheBest(int level)
    {
        Grow(level);
        Player.Reward(new Pile(Money.BoundJade, 300));
        visitor.Say("npcbjzg", 105);
        visitor.Wait();
        var taken = Cards().iTasks[0].iTaskid;
        Say("npcbjzg", 101, taken);
        for (var draw = 0; draw < 4; draw++)
        {
            visitor.Say("npcbjzg", 105);
            visitor.Wait();
            Assert.Equal(Running, Quests[taken].State);
            Assert.Equal(3, Cards().iTasks.Count);
            Assert.All(Cards().iTasks, card => Assert.Equal(5, JsonDB.Get_taskdefDB(card.iTaskid)!._t_task_star));
        }
    }

    [Fact]
    public void TheDaysCountsOutlastALoginAndTheNextDayBeginsWithTheFirstRing()
    {
        var server = Practising.Server();
        var first = new Visitor(server).Enter("Mei");
        first.Ask(new cReqWorldChat { msg = "/level 30" });
        first.Player.Reward(new Pile(Money.BoundJade, 500));
        var bounty = first.Player.Role.Quests.Keys.Single(id => id is > 2000 and <= 3000);
        first.Say("task", 101, new TaskInfo.C_S_OneKeyFinish_SingleTask { nTaskID = bounty });
        first.Wait();
        var errand = first.Player.Role.Quests.First(quest => quest.Key is > 5000 and <= 6000);
        (errand.Value.State, errand.Value.Mark) = (Finished, 1);

        var player = new Visitor(server).Enter("Mei").Player;
        Assert.Equal(1, player.World.Get<Bounties>().DoneToday(player));
        Assert.Equal(2, player.Role.Quests.Single(quest => quest.Key is > 2000 and <= 3000).Value.Ring);

        var row = JsonDB.Get_taskRunBusinessDB(errand.Key * 100 + Finished)!;
        var gifts = Previews.For(player, row._t_award_front).Select(gift => gift.Item).ToArray();
        var before = gifts.ToDictionary(gift => gift, gift => player.Count(gift));
        player.World.Get<Days>().Skip(TimeSpan.FromDays(1));
        first.Wait(1100);
        Assert.Equal(1, player.Role.Quests.Single(quest => quest.Key is > 2000 and <= 3000).Value.Ring);
        Assert.All(gifts, gift => Assert.True(player.Count(gift) > before[gift], $"{gift}, which he had earned, is gone"));
    }

    [Fact]
    public void OrdersMergeAndNameTheirTarget()
    {
        Grow(32);
        const int First = 3201, Second = 3202;
        var crusades = Player.World.Get<Crusades>();
        Player.Reward(new Pile(First, 5), new Pile(Money.Gold, 1000));
        var (orders, better) = (Player.Count(First), Player.Count(Second));
        visitor.Say("TaskQdtf", 200, new TaskQdtf.C_S_HeCheng_TaoFaLing { nCompositeId = Second, nNum = 2 });
        visitor.Say("TaskQdtf", 100, new TaskQdtf.C_S_Use_TaoFaLing { taoFaLingId = Second, nNum = 6 });
        visitor.Wait();
        Assert.Equal((orders - 6, better + 2), (Player.Count(First), Player.Count(Second)));

        visitor.Say("TaskQdtf", 100, new TaskQdtf.C_S_Use_TaoFaLing { taoFaLingId = Second, nNum = 2 });
        visitor.Say("TaskQdtf", 100, new TaskQdtf.C_S_Use_TaoFaLing { taoFaLingId = First, nNum = 1 });
        visitor.Say("TaskQdtf", 300);
        visitor.Wait();
        Assert.Equal((orders - 6, better), (Player.Count(First), Player.Count(Second)));
        Assert.Equal(3, visitor.Records<TaskQdtf.S_C_PanelData>(2036, 1)[^1].nNum);
        visitor.Ask(new cReqCancelTask { task_id = 8102 });
        Assert.Equal(better + 2, Player.Count(Second));
        visitor.Say("TaskQdtf", 100, new TaskQdtf.C_S_Use_TaoFaLing { taoFaLingId = Second, nNum = 2 });
        visitor.Wait();
        Crusade(8102);
        Assert.Equal((2, Offered), (crusades.DoneToday(Player), Mine(8101, 8500).Single().Value.State));

        // With the last one of the day come orders for the next.
        Player.Reward(new Pile(First, 3));
        visitor.Say("TaskQdtf", 100, new TaskQdtf.C_S_Use_TaoFaLing { taoFaLingId = First, nNum = 3 });
        visitor.Wait();
        Crusade(8101);
        Assert.Equal((5, better + 1), (crusades.DoneToday(Player), Player.Count(Second)));

        void Crusade(int id)
        {
            Fulfil(crusades, id, Quests[id]);
            visitor.Say("task", 200, new TaskInfo.C_S_ClickTaskGetReward { nTaskId = id });
            visitor.Wait();
        }
    }

    [Fact]
    public void BeaconsThatAreGivenUpAreLitAnewFromTheFirst()
    {
        Grow(39);
        var (id, quest) = Mine(8001, 8100).Single();
        var first = quest.Ring;
        (quest.State, quest.Count, quest.Ring) = (Running, 1, first + 1);
        visitor.Ask(new cReqCancelTask { task_id = id });
        Assert.Equal((Offered, 0, first), (quest.State, quest.Count, quest.Ring));
    }

    [Fact]
    public void EnemiesAtHomeDoNotCountAbroad()
    {
        Grow(42);
        var (id, quest) = Mine(7601, 8000).Single();
        quest.State = Running;
        var target = Player.World.Get<RoundsAbroad>().Step(id, Running)!.Target;
        var foe = (Monster)visitor.Find(target);
        Player.World.Get<Travel>().Go(Player, foe.Place!.Id, foe.X + 1, foe.Y);
        Player.World.Get<Wounds>().Strike(Player, foe, long.MaxValue);
        visitor.Wait();
        Assert.Equal((true, 0), (foe.Dead, quest.Count));
    }

    [Fact]
    public void WhoeverLacksGoodsCallsForThemAndHelpsOthersInTurn()
    {
        Grow(30);
        var errands = Player.World.Get<TradeErrands>();
        var goods = Mine(5001, 6000).Where(errand => JsonDB.Get_taskRunBusinessRateDB(errand.Key)!._task_type == 4).Select(errand => errand.Key).ToArray();
        var kinds = Mine(5001, 6000).Select(errand => JsonDB.Get_taskRunBusinessRateDB(errand.Key)!._task_type).Distinct();
        Assert.Equal([1, 2, 3, 4], kinds);
        foreach (var item in new[] { Rice, Rice + 1, Rice + 2 })
        {
            // Else the market would ask for what the errands need.
            Assert.True(Player.World.Get<Bags>().TakesBound(Player, [new Pile(item, 1)]));
            Take(item);
        }

        visitor.Say("TaskRunBusiness", 103, new TaskRunBusiness.C_S_Shipment { nTaskId = goods[0] });
        visitor.Say("TaskRunBusiness", 101, new TaskRunBusiness.C_S_ReqAid { nTaskId = goods[0] * 100 + Running });
        visitor.Say("TaskRunBusiness", 101, new TaskRunBusiness.C_S_ReqAid { nTaskId = goods[^1] * 100 + Running });
        visitor.Wait();
        Assert.Equal((1, Running), (Board().nHelpCnt, Quests[goods[0]].State));
        visitor.Wait(8000);
        Assert.Equal((Finished, 1), (Quests[goods[0]].State, Quests[goods[0]].Mark));
        visitor.Say("TaskRunBusiness", 105, new TaskRunBusiness.C_S_FinishTask { nTaskId = goods[0] });
        visitor.Say("TaskRunBusiness", 105, new TaskRunBusiness.C_S_FinishTask { nTaskId = goods[0] });
        visitor.Wait();
        Assert.Equal((1, 2), (errands.DoneToday(Player), Quests[goods[0]].Mark));
        Assert.Equal(1, Board().nFinishCnt);

        // Three errands a day can be called for.
        var calls = Player.Keep<TradeErrands.AidCalls>();
        foreach (var other in new[] { 1, 2 }) calls.On(Player.World.Time)[other] = 1;
        visitor.Wait(60_000);
        visitor.Say("TaskRunBusiness", 101, new TaskRunBusiness.C_S_ReqAid { nTaskId = goods[^1] * 100 + Running });
        visitor.Wait();
        Assert.Equal(3, Board().nHelpCnt);

        visitor.Say("TaskRunBusiness", 100);
        visitor.Wait(6000);
        var caller = Player.World.Get<Company>().With("aide").First(aide => aide.Role.Quests.Keys.Any(errands.Has));
        var (wanted, errand) = caller.Role.Quests.First(quest => errands.Has(quest.Key));
        var help = new TaskRunBusiness.C_S_HelpingOthers { strRoleId = caller.Role.Id.ToString(), nTaskId = wanted, nFlag = 1 };
        visitor.Say("TaskRunBusiness", 102, help);
        visitor.Wait();
        Assert.Equal(0, visitor.Records<TaskRunBusiness.S_C_AidConfirmPanel>(2019, 3)[^1].nFlag);
        Player.Reward(new Pile(Rice, 2), new Pile(Rice + 1, 2), new Pile(Rice + 2, 2));
        var silver = Player.Count(Money.Silver);
        visitor.Say("TaskRunBusiness", 102, help);
        visitor.Wait();
        Assert.Equal(silver + 300, Player.Count(Money.Silver));
        Assert.Equal((1, Finished), (visitor.Records<TaskRunBusiness.S_C_AidConfirmPanel>(2019, 3)[^1].nFlag, errand.State));

        NextDay();
        Assert.Equal(0, Board().nFinishCnt);
    }

    [Fact]
    public void TheMarketMarksOnlyWhatAnErrandStillLacks()
    {
        Grow(30);
        foreach (var item in new[] { Rice, Rice + 1, Rice + 2 }) Take(item);
        foreach (var marks in new[] { 1, 0 })
        {
            visitor.Say("consign", 100);
            visitor.Wait();
            Assert.Equal(marks, visitor.Records<ConsignmentAuction.SCMsg_RunBusinessRedPoint>(86, 21)[^1].iListLen);
            Player.Reward(new Pile(Rice, 2), new Pile(Rice + 1, 2), new Pile(Rice + 2, 2));
        }
    }

    private void Say(string system, int id, int number) =>
        visitor.Say(new cReqCommonLuaMsg { sysname = system, msgid = id, payload = System.Text.Encoding.UTF8.GetBytes(number.ToString()) });

    private TaskRunBusiness.S_C_OpenPanel Board() => visitor.Records<TaskRunBusiness.S_C_OpenPanel>(2019, 1)[^1];

    private NpcContentSpace.NpcContent Cards() => visitor.Records<NpcContentSpace.NpcContent>(100, 1)[^1];

    private KeyValuePair<int, Quest>[] Mine(int first, int last) => [.. Quests.Where(quest => quest.Key >= first && quest.Key <= last)];

    private void Grow(int level) => visitor.Ask(new cReqWorldChat { msg = "/level " + level });

    private void Take(int item) => Player.Pay(new Pile(item, Player.Count(item)));

    private void NextDay()
    {
        Player.World.Get<Days>().Skip(TimeSpan.FromDays(1));
        visitor.Wait(1100);
    }

    private void Play(QuestFamily family, int id, Quest quest)
    {
        var giver = family.Step(id, Offered)!.Target;
        Assert.Contains(visitor.Talk(giver).msg.msgBtns, option => option.iFunTaskId == id);
        Choose(giver, id);
        Fulfil(family, id, quest);
        if (family.Step(id, Finished)!.Target is var waits and not 0)
        {
            visitor.Talk(waits);
            Choose(waits, id);
        }
        else
        {
            visitor.Say("task", 200, new TaskInfo.C_S_ClickTaskGetReward { nTaskId = id });
            visitor.Wait();
        }
    }

    private void Choose(int person, int quest) =>
        visitor.Ask(new cReqNPCTalk { npcid = visitor.Find(person).Id, param = "100", iFunTaskID = quest, iFunTaskFlag = 2 });

    /// <summary>Slays, gathers or speaks until the quest is done.</summary>
    private void Fulfil(QuestFamily family, int id, Quest quest)
    {
        Assert.Equal(Running, quest.State);
        for (var deeds = 0; quest.State == Running; deeds++)
        {
            Assert.True(deeds < 20, $"{id} does not end");
            Player.Life = Player.MostLife;
            // The places are those of its link, since the same enemies live in several lands.
            var target = family is BeaconRounds ? quest.Ring : family.Step(id, Running)!.Target;
            var goal = Near(id, target);
            Player.World.Get<Travel>().Go(Player, goal.Place!.Id, goal.X + 1, goal.Y);
            if (goal is Plant plant) visitor.Ask(new cReqCollectPlant { paramID = plant.Id }, plant.Spawn.Life * 1000 + 100);
            else if (goal is Monster foe) Player.World.Get<Wounds>().Strike(Player, foe, long.MaxValue);
            else
            {
                visitor.Talk(target);
                Choose(target, id);
            }
            visitor.Wait(100);
        }
    }

    private Thing Near(int id, int target)
    {
        var map = TaskSteps.Of(id, Running).t_shortdesp.Split("local_goto_") is [_, var link, ..] ? link.Split('_')[0] : "";
        for (var second = 0; second < 60; second++)
        {
            var found = Player.World.Places.Where(place => place.Id == map || target > 20110).SelectMany(place => place.Things).FirstOrDefault(thing => thing switch
            {
                Monster monster => monster.Spawn.Kind == target && !monster.Dead,
                Plant plant => plant.Spawn.Kind == target,
                _ => false,
            });
            if (found is not null) return found;
            if (JsonDB.Get_npcdefDB(target) is not null) break;
            visitor.Wait(1000);
        }
        return visitor.Find(target);
    }
}
