using CampWar;
using Country;
using Lantern.Engine;
using Lantern.Practice;

namespace Lantern.Tests;

public sealed class WarPanelTests : MainScreen
{
    private const int Whole = 10_000;

    [Fact]
    public void TheEnemysBossesAreFreeInTheirOrderAndOnesOwnAlways()
    {
        UIManager.OpenPanel("campwarleftpanel");
        Hands.Wait(0.5f);
        var panel = Ui.Root.GetBelow<CampWarLeftPanelView>()!;
        var (own, enemy) = (My.Character.mNation, My.Character.mNation % 3 + 1);
        foreach (var (left, locks, guides) in new[]
        {
            (new[] { Whole, Whole, Whole, Whole }, "first second last", "first1 second1"),
            (new[] { 0, Whole, 50, Whole }, "second last", "first2"),
            (new[] { 0, 0, 50, Whole }, "second", "last"),
            (new[] { 0, 0, 0, Whole }, "", "second2"),
        })
        {
            panel.Init(new S_C_LeftPanel { nDeclareCountryId = enemy, info = [Side(own, left), Side(enemy, left)] });
            Assert.Equal((locks, guides), (Locks(panel.enermyLeftView), Guides(panel.enermyLeftView)));
            Assert.Equal(("", ""), (Locks(panel.myLeftView), Guides(panel.myLeftView)));
            Hands.Wait(3.5f);
            Assert.Equal("", Guides(panel.enermyLeftView));
        }
        // The enemy has declared it, and his row is the lower one.
        Assert.True(panel.xzTag_spr.Node.Position.Y < panel.beTag_spr.Node.Position.Y);

        // A touch leads to where the boss stands.
        panel.enermyLeftView.UpBoss1Click();
        Assert.True(Hands.WaitFor(() => Player.Distance(48, 86) < 2, 30));
    }

    [Theory]
    [InlineData(0, "500")]
    [InlineData(4, "2000")]
    [InlineData(7, "None left today.")]
    public void AFlightIsOfferedForItsFare(int paid, string words)
    {
        Command("/level 50");
        SystemOpenUtil.OpenPanel(131303);
        Hands.Wait(1);
        Tell(128, 17, new s_c_country_war_data_extra
        {
            remainTime = 60,
            atkCid = My.Character.mNation,
            defCid = My.Character.mNation % 3 + 1,
            usePayFlyNum = paid,
            cellList = [new() { cellId = 1, relive = true, state = 2, maxHp = 1 }],
        });
        Ui.Root.GetBelow<warCellItemView>(inactive: false)!.OnClickBg();
        Hands.Wait(0.3f);
        Assert.Contains(words, Words.Split('\n').Select(line => line[(line.LastIndexOf(']') + 1)..]));
    }

    [Theory]
    [InlineData(1, "img_shengli", "2057 2059 19000 19019")]
    [InlineData(2, "img_shengli", "2059 19000 19019")]
    [InlineData(3, "img_shibai", "19000 19019")]
    [InlineData(0, "img_pingju", "19000 19019")]
    public void TheEndOfACampWarShowsWhatItPays(int winner, string title, string prizes)
    {
        (My.Character.mNation, My.Character.mAllyNation) = (1, 2);
        Tell(1028, 6, new S_C_EndDisplay { nDeclareCountryId = 1, nWinCountry = winner });
        var end = Ui.Root.GetBelow<WarEndPanelView>()!;
        var shown = end.reward_grid.Node.Children.Where(cell => cell.ActiveSelf).Select(cell => cell.GetBelow<PubItemView>()!.itemParam!.mTypeID);
        Assert.Equal((title, prizes), (end.title_tex.SpriteName, string.Join(' ', shown)));
    }

    [Fact]
    public void ThePageOfCampWarsTellsWhatEachEndPays()
    {
        UIManager.OpenPanel(CampWarAwardPanelView.panelName, new S_C_SendCampWarPanel());
        Hands.Wait(0.5f);
        var first = Ui.Root.GetAllBelow<CampWarAwardItemView>(inactive: false)
            .Select(end => end.awardItem_grid.Node.GetBelow<PubItemView>(inactive: false)!.itemParam!.mTypeID);
        Assert.Equal([2057, 19000, 19000], first);
    }

    [Fact]
    public void WhoeverFollowsTheCallAndWinsClaimsHisRewardOnThePageOfTheWars()
    {
        Command("/level 50");
        Command("/start nationwar");
        Hands.Wait(0.5f);
        Hands.Tap("To the battlefield");
        Hands.Wait(8);
        var battle = World.Server.World.Get<NationWars>().Battle!;
        Assert.Contains(Player, battle.Players);
        battle.End(WarBattle.Attackers);
        Hands.Wait(4);
        Assert.Equal("img_shengli", Ui.Root.GetBelow<WarEndPanelView>()!.title_tex.SpriteName);
        UIManager.GetInstance().Close(WarEndPanelView.panelName);

        SystemOpenUtil.OpenPanel(131303);
        Hands.Wait(1);
        var page = Ui.Root.GetBelow<NationWarPanelView>(inactive: false)!;
        Assert.True(page.awardRp_go.ActiveSelf);
        var beacons = Player.Count(2057);
        for (var i = 0; i < 2; i++)
        {
            Tap(page.award_go);
            Hands.Wait(0.5f);
        }
        Assert.Equal((beacons + 1, false), (Player.Count(2057), page.awardRp_go.ActiveSelf));

        // A second tap on the chosen list asks for the wars again.
        Tap(page.history_go);
        Hands.Wait(0.5f);
        World.Server.World.Get<NationWars>().Book.Past.Clear();
        Assert.False(page.none_go.ActiveSelf);
        Tap(page.history_go);
        Hands.Wait(0.5f);
        Assert.True(page.none_go.ActiveSelf);
    }

    private static LeftPanelNode Side(int nation, int[] left) => new()
    {
        nCountryId = nation,
        ARouteBoss = [Boss(left[0]), Boss(left[1])],
        BRouteBoss = [Boss(left[2]), Boss(left[3])],
        finalBoss = Boss(Whole),
    };

    private static BossData Boss(int left) => new() { nBossDefId = 23501, nRemainHpPer = left };

    private static string Locks(CampWarLeftItemView side) =>
        Shown((side.upBoss2Lock_go, "first"), (side.downBoss2Lock_go, "second"), (side.bigBossLock_go, "last"));

    private static string Guides(CampWarLeftItemView side) => Shown(
        (side.upBoss1Guide_go, "first1"),
        (side.upBoss2Guide_go, "first2"),
        (side.downBoss1Guide_go, "second1"),
        (side.downBoss2Guide_go, "second2"),
        (side.bigBossGuide_go, "last"));

    private static string Shown(params (Node Mark, string Name)[] marks) =>
        string.Join(' ', marks.Where(mark => mark.Mark.ActiveSelf).Select(mark => mark.Name));
}
