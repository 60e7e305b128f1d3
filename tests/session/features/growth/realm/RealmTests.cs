using Lantern.Engine;
using Lantern.Practice;

namespace Lantern.Tests;

public sealed class RealmTests : AtTheBag
{
    private const int Pill = 3401;

    private const string NothingPractised = """
        The next step adds
        ★(grey) | ★(grey) | Life | 12
        Practice +8
        <61001>
        ★★(grey) | Practice
        Practice +6 | 0% | 0/50
        50 | 300/5
        (tick-off) | Skip animation | Ranking | • | •
        Automatic | Advance
        """;

    private static RealmPanelView Page => Ui.Root.GetBelow<RealmPanelView>(inactive: false)!;

    private RealmLadder.RealmStep Step => Player.Keep<RealmLadder.RealmStep>();

    [Fact]
    public void Every_row_leads_to_the_key_that_the_page_reckons_with()
    {
        foreach (var (key, row) in JsonDB.realmDBDict.SkipLast(1))
        {
            Assert.Equal(row._next_id, RealmPanelView.KeyAfter(key / 10000, row._small_realm_id, row._small_realm_level));
        }
    }

    [Theory]
    [InlineData(Money.Silver, 7 * 50 + 20)]
    [InlineData(Money.Insight, 7 * 5 + 2)]
    public void Automatic_advancing_stops_when_a_cost_runs_out(int money, int left)
    {
        OpenAt(10101, 0);
        Sight.Is($"""
            Ember (Spark · Lv 1) | Spark · Lv 1
            Life | 40
            Base attack | 2
            ★(grey)
            Armour | 1
            {NothingPractised}
            """, Page);
        Assert.Equal([0], Page.effTfArr.Index().Where(point => point.Item.Node.ActiveSelf).Select(point => point.Index));
        Player.Pay(new Pile(money, Player.Count(money) - left));
        var effects = new List<string>();
        UIEffectManager.Fetch = (name, _) => effects.Add(name);
        Press("Skip animation");
        Press("Automatic");
        Assert.Equal("Stop", Page.revolt_lbl.Text);
        Hands.Wait(5);
        Assert.False(Page.AutoSJ);
        Assert.DoesNotContain(effects, name => name.StartsWith("jingjie_", StringComparison.Ordinal));
        Assert.Equal((10102, 14, left % 7), (Step.Key, Step.Practice, Player.Count(money) % 7));
        Assert.Equal(10102, My.Character.mRealm);
        Assert.Contains("28% | 14/50", Sight.Of(Page));
        // What he lacks is red.
        Assert.Equal(money == Money.Silver, Page.priceNum_lbl.Text.Contains("dc4a62"));
        Assert.Contains("Ranking | Automatic | Advance", Sight.Of(Page));
    }

    [Fact]
    public void A_breakthrough_takes_its_pills_and_a_challenge_cannot_be_bought()
    {
        OpenAt(10110, 50);
        Assert.Contains("100% | 50/50, ready to break through", Sight.Of(Page));
        Assert.Contains("[Clear Mind Pill 1/1]", Sight.Of(Page));
        Player.Renew();
        var life = Player.Traits[Trait.Life];
        Press("Break through");
        Assert.Equal((10201, 0, life + 14), (Step.Key, Player.Count(Pill), Player.Traits[Trait.Life]));
        Sight.Is($"""
            Ember (Wick · Lv 1) | Wick · Lv 1
            Life | 168
            Base attack | 4
            ★(grey)
            Armour | 2
            {NothingPractised}
            """, Page);

        foreach (var (key, practice) in new[] { (10310, 50), (10210, 50), (10201, 0), (20510, 100) })
        {
            (Step.Key, Step.Practice) = (key, practice);
            ToServer.Realm.AdvanceOrBreakThroughRealm(new() { nClickType = 2 });
            Hands.Wait(0.2f);
            Assert.Equal(key, Step.Key);
        }
        Assert.True(Page.fullLv_go.Active);
        Assert.Contains("Lantern (Radiance · Lv 10) | Radiance · Lv 10", Sight.Of(Page));
        Assert.Contains("(stamp-max)", Sight.Of(Page));
        Assert.Contains("100% | 100/100", Sight.Of(Page));
        Assert.False(Page.breakgo_go.Active || Page.up_go.Active);
    }

    [Fact]
    public void The_challenge_asks_for_its_level_and_its_victory_lasts()
    {
        OpenAt(10210, 50);
        Sight.Is("""
            Ember (Wick · Lv 10) | Wick · Lv 10
            Life | 294
            Base attack | 6
            ★(grey)
            Armour | 4
            The next step adds
            ★(grey) | ★(grey) | Life | 14
            Practice +8 | Base attack | 1
            <61001>
            ★★(grey) | Practice
            Practice +6 | 100% | 50/50
            Defeat the Gate Warden to go on.
            (tick-off) | Skip animation | Ranking | Challenge
            """, Page);
        var instances = Player.World.Get<Instances>();
        Press("Challenge");
        Assert.Null(instances.Of(Player));
        Player.World.Get<Growth>().Raise(Player, 28);
        Page.BreakClick();
        Assert.True(Hands.WaitFor(() => instances.Of(Player)?.Phase == Phase.Fighting, 20));
        instances.Of(Player)!.Lose();
        Assert.True(Hands.WaitFor(() => instances.Of(Player) is null, 2 * Instance.ResultSeconds + 1));
        Assert.Equal((10210, 50), (Step.Key, Step.Practice));

        // What is lost can be fought for again.
        var (insight, pills) = (Player.Count(Money.Insight), Player.Count(Pill));
        ToServer.Realm.EnterRealmChallenge();
        Assert.True(Hands.WaitFor(() => instances.Of(Player)?.Phase == Phase.Fighting, 20));
        instances.Of(Player)!.Win();
        Assert.True(Hands.WaitFor(() => Ui.Root.GetBelow<ActivityWinOrFailPanelView>(inactive: false)));
        Assert.Equal((insight + 100, pills + 1), (Player.Count(Money.Insight), Player.Count(Pill)));
        LogInAgain();
        Assert.Equal(10301, My.Character.mRealm);
    }

    private void OpenAt(int key, int practice)
    {
        Command("/level 25");
        (Step.Key, Step.Practice) = (key, practice);
        Hands.Wait(3);
        SystemOpenUtil.OpenPanel(RoleFunction.Realm);
        Hands.Wait(1);
    }
}
