using CampWar;
using Country;
using Lantern.Engine;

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
