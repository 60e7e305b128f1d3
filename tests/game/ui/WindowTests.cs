/*
 * Tests the full-screen windows with tabs, opened by messages to QxWindowMgrView and then used
 * through clicks. The constructor wires up what they need: the window template, the closing hook
 * of UIManager, a session that says which tabs are open, the menus, and a page loader. Page names
 * carry the id of their tab, so the name of the shown page tells which tab is open. The menus and
 * the session are static state, which is why they are set anew for each test.
 */
using Lantern.Engine;

namespace Lantern.Tests;

public sealed class WindowTests : PanelStage
{
    /// <summary>
    /// Static because the nested PageView writes to it. It is not emptied between tests, so only
    /// its last entry can be relied on.
    /// </summary>
    private static readonly List<string> Started = [];

    private readonly QxWindowMgrView windows;
    private readonly Dictionary<string, Action<Node?>> loading = [];

    /// <summary>
    /// While set, the loader keeps its callbacks in loading instead of answering.
    /// </summary>
    private bool slow;
    private (int, int) before;

    public WindowTests()
    {
        windows = new Node("windows", Ui.Root).Add<QxWindowMgrView>();
        windows.fullShieldPref = Template("QxWindow");
        // UIManager closes windows through this hook. The cast makes both methods an Action, and
        // the final brackets call the chosen one.
        UIManager.GetInstance().SetFullShiledCloseImpl(all => (all ? (Action)windows.CloseAllQxWindow : windows.Close)());
        var session = Global.mInterClient = new Node("session").Add<InterClient>();
        // Only tabs 1 to 4 are open at first; a menu may define more.
        foreach (var tab in new[] { 1, 2, 3, 4 }) session.serverSystemOpenDic[tab] = 1;
        QxWindow.cacheMenuDic.Clear();
        Define("bag", Tab(1), Tab(2), Tab(3, Tab(31), Tab(32)));
        Define("skills", Tab(4));
        PanelTemplates.Load = (name, done) =>
        {
            if (slow) loading[name] = done;
            else done(Page(name));
        };
    }

    private QxWindow Upper => windows.curWindow!;

    private string Seen => Upper.qxContent.curContent!.Name;

    [Fact]
    public void The_page_stays_until_the_next_one_is_there()
    {
        Open("bag");
        Assert.Equal("page1", Seen);
        var frame = Upper.Node;
        slow = true;
        Click(Upper.qxMenuBg.menuBg!.BtnList[1].btn_spr.Node);
        Assert.Equal("page1", Seen);
        // Goes back to tab 1 while page2 is still loading, so the late page2 must not push out
        // page1. The lookup of "page1" below would throw if the page had not been asked for again.
        Click(Upper.qxMenuBg.menuBg!.BtnList[0].btn_spr.Node);
        loading["page1"](Page("page1"));
        loading["page2"](Page("page2"));
        Assert.Equal("page1", Seen);
        Assert.Equal(frame, Upper.Node);
        // Neither the old page nor the unwanted one may stay below the content.
        Assert.Equal(1, Upper.qxContent.Node.ChildCount);
    }

    [Fact]
    public void Windows_lie_on_each_other_one_of_each_title()
    {
        Open("bag");
        var first = Upper.Node;
        Open("skills");
        Assert.False(first.Active);
        // A window of this title already lies under "skills". It is replaced by a new one on top,
        // so the title appears once in the list.
        Open("bag", "2");
        Assert.True(first.Destroyed || !first.Active);
        Assert.Equal(["skills", "bag"], windows.QxWindowTitleLists);
        Click(windows.GetCloseTransform()!);
        Assert.Equal("page4", Seen);
        Assert.True(Upper.Node.Active);
        // The window that comes back has to start its page, not just show its frame.
        Assert.Equal("page4", Started[^1]);
        UIManager.GetInstance().CloseAll();
        Assert.False(windows.FullshieldShowing());
    }

    /// <summary>What is asked for, and the tab and sub tab that open.</summary>
    [Theory]
    [InlineData("", "", "1", "page1")]
    [InlineData("3", "", "3", "page31")]
    [InlineData("3", "Tab 32", "3", "page32")]
    [InlineData("3", "Tab 99", "3", "page31")]
    [InlineData("2", "Tab 32", "2", "page2")]
    public void Missing_tabs_are_filled_in(string tab, string sub, string opened, string page)
    {
        // Tabs are asked for by id and sub tabs by name. An empty tab means the first, and an
        // empty or unknown sub tab the first inside the tab. Tab 2 has none inside, so "Tab 32" is
        // passed over and page2 shows.
        Open("bag", tab, sub);
        Assert.True(windows.isOpen(opened));
        Assert.Equal("bag", Upper.qxMenuBg.menuBg!.title_lbl!.Text);
        Assert.Equal(page, Seen);
    }

    [Fact]
    public void Whoever_asked_hears_of_the_end_whatever_tabs_were_seen()
    {
        var ended = 0;
        windows.Show(new FullShieldWindowMsg("bag", "", "", null, _ => ended++, null));
        Click(Upper.qxMenuBg.menuBg!.BtnList[2].btn_spr.Node);
        Click(Upper.qxSubMenu.subBtns[1]);
        Assert.Equal("page32", Seen);
        // The bag is on top, so this only changes the tab of the same window: the sub tabs go, but
        // nobody is told of an end.
        Open("bag", "1");
        Assert.Empty(Upper.qxSubMenu.itemsParent.Children);
        Assert.Equal(0, ended);
        // Asked for again from above, it is another window of that title.
        Open("skills");
        Open("bag");
        Assert.Equal(1, ended);
        // The bag is already open on top, without a callback. The one given now must be taken on
        // by that window and called when it closes.
        windows.Show(new FullShieldWindowMsg("bag", "", "", null, _ => ended++, null));
        ended = 0;
        UIManager.GetInstance().Close(UIManager.WindowName);
        Assert.Equal(1, ended);
        // A journey or a death closes everything, and nothing follows it.
        windows.Show(new FullShieldWindowMsg("bag", "", "", null, _ => ended++, null));
        UIManager.GetInstance().CloseAll();
        // Still the 1 from the Close before: CloseAll does not call back.
        Assert.Equal(1, ended);
    }

    [Fact]
    public void A_jump_shows_its_tab_also_when_that_is_new_and_far_down()
    {
        Define("events", [.. Enumerable.Range(1, 20).Select(id => Tab(id))]);
        Open("events");
        // These tabs open while the window is already showing four, so the jump to 20 has to bring
        // in new buttons as well.
        for (var tab = 5; tab <= 20; tab++) Global.mInterClient!.serverSystemOpenDic[tab] = 1;
        Open("events", "20");
        // Gives the list time to move down to the chosen tab.
        Pass(3);
        var tabs = Upper.qxMenuBg.menuBg!.BtnList;
        // Single throws unless exactly one tab is marked.
        Assert.Equal("20", tabs.Single(tab => tab.selectGo_go.ActiveSelf).itemUID);
        Click(tabs[^2].btn_spr.Node);
        Assert.Equal("page19", Seen);
    }

    [Fact]
    public void Nothing_is_left_of_closed_windows()
    {
        // Four rounds make a cycle: bag opened and closed, skills left open, bag opened over it
        // and closed, then skills asked for again and everything closed. Counting first after
        // round 3 leaves out what is made once and kept; round 199 ends at the same point of the
        // cycle.
        for (var round = 0; round < 200; round++)
        {
            Open(round % 2 == 0 ? "bag" : "skills");
            Pass(0.1f);
            if (round % 4 == 3) UIManager.GetInstance().CloseAll();
            else if (round % 2 == 0) UIManager.GetInstance().Close(UIManager.WindowName);
            Pass(0.1f);
            if (round == 3) before = Count();
        }
        Assert.Equal(before, Count());

        // The last depth is counted too, since closed windows must give back their place in the
        // stack.
        static (int, int) Count() => (Ui.Root.GetAllBelow<Component>().Count, UIManager.GetInstance().UILayerTypeLastDepth);
    }

    private void Open(string window, string tab = "", string? sub = "") => windows.Show(new FullShieldWindowMsg(window, "", tab, submenu: sub));

    private static void Define(string title, params string[] tabs) =>
        QxWindow.cacheMenuDic[title] = QxWindow.CreateMenuNew($$"""{"title":"{{title}}","nolist":false,"panelType":1,"menus":[{{string.Join(",", tabs)}}]}""");

    /// <summary>
    /// Nested tabs become SubMenus, and the list is left out when there are none. The loader is
    /// asked for the page without its ending, such as "page31".
    /// </summary>
    private static string Tab(int id, params string[] inside) =>
        $$"""{"Name":"Tab {{id}}","UID":{{id}},"Path":"page{{id}}.assetbundle"{{(inside.Length > 0 ? $",\"SubMenus\":[{string.Join(",", inside)}]" : "")}}}""";

    private static Node Page(string name)
    {
        var page = Node.Template(name);
        page.Add<Panel>();
        page.Add<PageView>();
        return page;
    }

    private sealed class PageView : CustomBehavior
    {
        public override void OnStart() => Started.Add(Node.Name);
    }
}
