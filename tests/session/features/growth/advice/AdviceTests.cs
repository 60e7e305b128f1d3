using ChangeStronger;
using Lantern.Engine;
using LogicLibrary;

namespace Lantern.Tests;

public sealed class AdviceTests : MainScreen
{
    private const int Resources = 129502;

    private static Node Arrow => DownControllerView.Instance!.becomeStrongbutton;

    [Fact]
    public void GradesAreNamedByTheThresholdBelowAndCommentsByTheOneAbove()
    {
        JsonDB.Get_global_configDB("BECOMESTRONG_POWER_CONFIG")!._var = "5;1000|10;2000";
        JsonDB.Get_global_configDB("BECOMESTRONG_SCORE_CONFIG")!._var = "3000;C|6000;B|9000;A";
        JsonDB.Get_global_configDB("BECOMESTRONG_COMMENT_CONFIG")!._var = "3000;one|6000;two|9000;three";
        var logic = new ChangeStrongerLogic();
        (int Level, int Power, string Grade)[] cases = [(1, 100, "C"), (9, 595, "C"), (9, 605, "B"), (10, 1205, "B"), (80, 1900, "A")];
        foreach (var (level, power, grade) in cases)
        {
            (My.Character.mLevel, My.Character.mAllce) = (level, power);
            Assert.Equal(grade, logic.GetScore());
        }
        Assert.Equal(["one", "two", "three", "three"], new[] { 10, 59, 60, 95 }.Select(logic.GetStateStr));
    }

    [Fact]
    public void TheArrowLeadsToAdviceWithRealValuesWhereOpenRowsComeFirst()
    {
        Command("/level 9");
        Command("/give 1456 3");
        Hands.Wait(3);
        Tap(Arrow);
        Assert.DoesNotContain("treasure map", Words);
        Hands.Tap("Ask for advice");
        Hands.Wait(1);
        var page = Ui.Root.GetBelow<ChangeStrongerPanelData>()!;
        var gear = Gear(page);
        Assert.Contains("Opens at Lv 13", Sight.Of(page));
        var worn = Player.Role.Items.Where(item => item.Key < 0).Sum(item => JsonDB.Get_itemdefDB(item.Value.Type)!._combat_effectiveness);
        Assert.DoesNotContain(Rows(page).SkipWhile(row => row.goto_btn.Active), row => row.goto_btn.Active);
        Assert.InRange(gear.mInfo!.nValue, worn - 1, worn + 1);

        JsonDB.Get_BecomeStrong_infoDB(301)!._panel_id = Functions.Fashion;
        Hands.Tap("Body and mind");
        Hands.Wait(0.3f);
        Assert.Contains("(1061) | ★★★ | Go", Sight.Of(page));
        var closed = Rows(page).Single(row => row.mDB!._id == 301);
        Assert.Contains("16", closed.openlvl_lbl.Text);
        Assert.False(closed.goto_btn.Active);
        var realm = page.Node.GetAllBelow<ChangeStrongerSubItemData>().Single(way => way.mDB?._panel_id == RoleFunction.Realm);
        Assert.Contains("25", realm.openLvl_lbl.Text);

        // An answer that names no known row leaves the bars empty.
        Tell(1004, 1, new S_C_ChangeStrongeData { list = { new() { nType = 999, nValue = 5 } } });
        Hands.Tap("My strength");
        Hands.Wait(0.3f);
        Assert.All(Rows(page), row => Assert.Equal("", row.pro_lbl.Text));
        Tap(Gear(page).goto_btn);
        Hands.Wait(1);
        Assert.True(QxWindowMgrView.Instance!.isOpen("1041") || QxWindowMgrView.Instance.isOpen("1071"));

        SystemOpenUtil.OpenPanel(Resources);
        Hands.Wait(1);
        Tap(Rows(Ui.Root.GetBelow<ChangeStrongerPanelData>(inactive: false)!).Single(row => row.mDB!._name == "Offline experience").goto_btn);
        Hands.Wait(1);
        Assert.Contains("You were away for", Words);
    }

    [Fact]
    public void ThreeMapsAreOfferedTheListClosesByItselfAndTheTickKeepsTheArrowAway()
    {
        // The button below leads to what has just opened.
        Command("/level 16");
        Command("/give 1456 3");
        Hands.Wait(3);
        Tap(Arrow);
        Assert.Contains("Read a treasure map", Words);
        Assert.Contains("Hunt a boss", Words);
        var list = Ui.Root.GetAllBelow<BecomeStrongData>(inactive: false).Single();
        Hands.Wait(list.m_autoHideTime + 0.5f);
        Assert.False(list.Node.Active);

        Tap(Arrow);
        Hands.Tap("Hide the arrow");
        Command("/level 17");
        Hands.Wait(3);
        Assert.False(Arrow.Active);
    }

    private static ChangeStrongerItemData Gear(ChangeStrongerPanelData page) => Rows(page).Single(row => row.name_lbl.Text == "Worn gear");

    private static List<ChangeStrongerItemData> Rows(ChangeStrongerPanelData page) =>
        page.table_tb.Node.GetAllBelow<ChangeStrongerItemData>(inactive: false);
}
