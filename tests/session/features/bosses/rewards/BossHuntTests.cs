using BossPrivilege;
using BossTarget;
using Lantern.Practice;
using Lantern.Tests.Practice;
using SupremeBoss;

namespace Lantern.Tests;

/// <summary>What boss hunters earn, as the server keeps it.</summary>
public sealed class BossHuntTests
{
    private const int SoulJade = 19046, Marks = 19031, Points = 19032, Lot = 5203;
    private const int BronzeCard = 13521, SilverCard = 13522, Licence = 1236051;
    private const int ForAll = 1, Licensed = 2;

    private readonly PracticeServer server = Practising.Server();
    private readonly Visitor visitor;

    public BossHuntTests()
    {
        visitor = new Visitor(server).Enter("Lin");
        server.World.Get<Growth>().Raise(Player, 50);
        Player.Reward(new Pile(SoulJade, 500));
    }

    private Player Player => visitor.Player;

    private HuntPath Path => Player.Keep<HuntPath>();

    [Fact]
    public void CardsAreSoldInTheirOrderAndOpenTheirHalls()
    {
        Pay(SilverCard);
        Assert.Equal((0, 500), (Player.Keep<BossCard>().Active, Player.Count(SoulJade)));
        Go(11);
        Assert.NotEqual("supremeboss1", Player.Place!.Id);
        Pay(BronzeCard);
        Pay(BronzeCard);
        Assert.Equal((1, 470), (Player.Keep<BossCard>().Active, Player.Count(SoulJade)));
        Assert.Equal([(1, 1), (0, 0), (0, 0)], visitor.Records<S_C_BossPrivilegePanel>(2054, 1)[^1].privilegeList
            .Select(card => (card.nRechargeState, card.nAwardState)));
        Go(21);
        Assert.NotEqual("supremeboss2", Player.Place!.Id);
        Go(11);
        Assert.Equal("supremeboss1", Player.Place!.Id);

        // The next login tells of them without being asked.
        var again = new Visitor(server).Enter("Lin");
        again.Wait(100);
        Assert.Equal(1, again.Records<S_C_BossPrivilegePanel>(2054, 1)[^1].privilegeList[0].nRechargeState);
    }

    [Fact]
    public void ACardPaysMoreTheFirstTimeAndThenOnceADay()
    {
        Claim();
        Pay(BronzeCard);
        Assert.Equal([320, 0], [Claim(), Claim()]);
        Assert.Equal("Come back tomorrow.", visitor.Last<InterMsg.cNotifyAlert>().msg);
        var told = visitor.Records<S_C_BossPrivilegePanel>(2054, 1).Count;
        server.World.Get<Days>().Skip(TimeSpan.FromDays(1));
        visitor.Wait(100);
        Assert.Equal(told + 1, visitor.Records<S_C_BossPrivilegePanel>(2054, 1).Count);
        Assert.Equal([20, 0], [Claim(), Claim()]);

        int Claim()
        {
            var before = Player.Count(Money.BoundJade);
            Say("BossPrivilege", 200, new C_S_BossPrivilegeAward { nId = 1 });
            return Player.Count(Money.BoundJade) - before;
        }
    }

    /// <summary>The first levels take 130 and 160 marks.</summary>
    [Theory]
    [InlineData(129, ForAll, 1, false)]
    [InlineData(130, ForAll, 1, true)]
    [InlineData(289, ForAll, 2, false)]
    [InlineData(290, ForAll, 2, true)]
    [InlineData(290, Licensed, 1, false)]
    [InlineData(290, ForAll, 0, false)]
    [InlineData(290, 3, 1, false)]
    public void APrizeTakesItsLevelAndForSomeTheLicence(int marks, int kind, int level, bool given)
    {
        Player.Reward(new Pile(Marks, marks));
        var jade = Player.Count(Money.Jade);
        for (var i = 0; i < 2; i++) Say("BossTarget", 101, new C_S_GetPrivilegeAwards { nAwardsType = kind, nLevel = level });
        Assert.Equal(given ? 20 : 0, Player.Count(Money.Jade) - jade);
    }

    [Fact]
    public void TheNextTrackBeginsWithTheMarksThatWereLeftAndKeepsTheBlessings()
    {
        Player.Reward(new Pile(Marks, 8300 + 140));
        Pay(Licence);
        Say("BossTarget", 106);
        Assert.Equal(1, Path.Track);
        var power = Player.Power;
        Say("BossTarget", 107);
        Assert.True(Player.Power > power);
        Assert.Equal((20, 20, 4), (Path.Free.Count, Path.Paid.Count, Path.Blessings.Values.Single()));
        Say("BossTarget", 106);
        var track = visitor.Records<S_C_PrivilegeAwardsPanel>(1009, 1)[^1];
        Assert.Equal((2, 1, 10, 0), (track.nPrivilegeId, track.nLevel, track.nExp, track.nBuyFlag));
        Assert.Equal((0, 0), (track.nFreeAwardState.Single(), track.nPayAwardState.Single()));
        Assert.Single(Path.Blessings);
    }

    [Theory]
    [InlineData(Deed.Played, 1236, 104, 1)]
    [InlineData(Deed.Won, 1179, 201, 3)]
    public void BossesOfItsKindFinishATaskThatPaysOnce(Deed defeat, int kind, int task, int bosses)
    {
        var marks = Player.Count(Marks);
        Take();
        Player.Did(Deed.Played, 1104);
        Take();
        Assert.Equal(marks, Player.Count(Marks));
        Player.Did(defeat, kind, bosses);
        Take();
        Take();
        Assert.Equal(marks + 100, Player.Count(Marks));
        server.World.Get<Days>().Skip(TimeSpan.FromDays(1));
        visitor.Wait(100);
        Assert.Equal(0, visitor.Records<S_C_BossTargetPanel>(1009, 3)[^1].list.Single(one => one.nTaskId == task).nState);
        Take();
        Assert.Equal(marks + 100, Player.Count(Marks));
        Player.Did(defeat, kind, bosses);
        Take();
        Assert.Equal(marks + 200, Player.Count(Marks));
        Assert.Equal(2, visitor.Records<S_C_GetBossTargetAwardResult>(1009, 4)[^1].list.Single().nState);

        void Take() => Say("BossTarget", 103, new C_S_GetBossTargetAward { nPrivilegeId = 1, nTaskId = task });
    }

    [Fact]
    public void AnOwnBossCountsWhenItHasFallenAndNotWhenHeComesIn()
    {
        foreach (var fallen in (int[])[0, 1])
        {
            Say("copy", 101, new copy.C_S_Enter_Copy { nCopyTypeID = 113, nLayer = 1 });
            if (fallen > 0) server.World.Get<Instances>().Of(Player)!.Win();
            server.World.Get<Travel>().GoBack(Player);
            visitor.Wait(1000);
            Assert.Equal(fallen, Player.Today<HuntTasks.BossesHunted>().GetValueOrDefault(201));
        }
    }

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void TheDemonAlsoCountsForWhoeverLostHisLineBeforeItFell(bool isBack)
    {
        var mei = new Visitor(server).Enter("Mei");
        server.World.Get<Growth>().Raise(mei.Player, 50);
        server.World.Get<TimedEvents>().Begin("demon");
        foreach (var one in (Visitor[])[visitor, mei]) one.Say("KillDevilMgr", 100);
        mei.Wait();
        server.World.Get<Travel>().Leave(Player);
        if (isBack) new Visitor(server).Enter("Lin");
        server.World.Get<Instances>().Of(mei.Player)!.Win();
        Assert.Equal(1, new Visitor(server).Enter("Lin").Player.Today<HuntTasks.BossesHunted>()[205]);
    }

    [Theory]
    [InlineData(1, 10, 10, 10)]
    [InlineData(1, 1, 1, 1)]
    [InlineData(2, 1, 3, 1)]
    [InlineData(2, 10, 0, 0)]
    [InlineData(1, 5, 0, 0)]
    [InlineData(1, -1, 0, 0)]
    [InlineData(9, 1, 0, 0)]
    public void AWheelTakesItsLotsAndGivesWhatItSays(int wheel, int turns, int lots, int prizes)
    {
        Player.Role.Items.Clear();                      // so that nothing comes by letter
        Player.Reward(new Pile(Lot, 12));
        var (points, before) = (Player.Count(Points), JsonDB.itemdefDBDict.Keys.ToDictionary(item => item, Player.Count));
        Say("BossTarget", 104, new C_S_Lottery { nType = wheel, nCount = turns });
        var won = visitor.Records<S_C_LotteryResult>(1009, 7).Where(result => result.nPos.Count > 0).SelectMany(result => result.nPos).ToArray();
        Assert.Equal((prizes, points + 10 * prizes), (won.Length, Player.Count(Points)));
        Assert.Equal(points + 10 * prizes, visitor.Records<S_C_BossTargetPoint>(1009, 6)[^1].nPoint);
        if (prizes == 0)
        {
            Assert.Equal(12, Player.Count(Lot));
            return;
        }
        var pond = Parse.Piles(JsonDB.Get_BossTargetTreasureDB(wheel)!._pond).ToArray();
        var gains = won.Select(place => pond[place - 1]).Append(new Pile(Lot, -lots)).GroupBy(pile => pile.Item);
        Assert.All(gains, same => Assert.Equal(before[same.Key] + same.Sum(pile => pile.Count), Player.Count(same.Key)));
    }

    private void Go(int boss) => Say("SupremeBoss", 101, new c_s_supremeBoss_enter { key = boss });

    private void Pay(int type) => Say("misc", 132, new Misc.C_S_UseSubstituteMoneyRecharge { nRechargeType = type });

    private void Say(string system, int id, ProtoRecord? record = null)
    {
        visitor.Say(system, id, record);
        visitor.Wait(66);
    }
}
