using InterMsg;
using Lantern.Engine;

namespace Lantern.Tests;

public sealed class FunctionTests : PanelStage
{
    private static readonly List<string> Opened = [];

    private readonly InterClient session;
    private readonly List<string> alerts = [];

    public FunctionTests()
    {
        Opened.Clear();
        session = Global.mInterClient = new Node("session").Add<InterClient>();
        session.mMainCharacter = new InterCharacter { mLevel = 20 };
        var tables = new TableReader();
        tables.Add("system_open", new CsvFile("a",
            "key,t_type,t_active_way,t_level_active,version\n1041,1,1,20,0\n1047,1,1,21,0\n1061,2,1,1,0\n1074,1,1,1,5\n1210,1,1,1,0\n"));
        tables.Add("words_config", new CsvFile("w", "key,content\nFUNCTION_MISSING,Not yet\n"));
        tables.AddWindows(new CsvFile("b", "window,title,type,functions\nmenu_bag,Bag,1,1041|1042\nmenu_more,More,1,\nmenu_wings,Wings,1,\n"));
        tables.AddTabs(new CsvFile("c", "window,order,uid,name,panel\nmenu_bag,1,1071,All,bagpanel\nmenu_wings,1,1234,Fly,wingpanel\n"
            + string.Concat(new[] { 1047, 1284, 2102, 120301 }.Select(tab => $"menu_more,{tab},{tab},Tab,page\n"))));
        // Rows that other tests have loaded would stay beside these.
        JsonDB.system_openDBDict.Clear();
        JsonDB.qxwindow_panelDBDict.Clear();
        JsonDB.Init(tables.Asset);
        InterSource.NetLoaderMaster.SetDBGlobalDic();
        UIManager.GetInstance().SetFullShiledOpenImpl(message => Opened.Add(Describe((FullShieldWindowMsg)message!)));
        PanelTemplates.Has = name => name != "jinkupanel";
        PanelTemplates.Load = (name, done) =>
        {
            if (!PanelTemplates.Has(name))
            {
                done(null);
                return;
            }
            var panel = Node.Template(name);
            panel.Add<Opening>();
            done(panel);
        };
        MsgDispatch.AddListener(LocalMsgType.ADDTASKTIPS, tip => alerts.Add(BusParam.Get<string>(tip, "msg")!));
    }

    /// <summary>Function, what the server says of it (-1: nothing), and whether it is open.</summary>
    [Theory]
    [InlineData("", -1, true)]
    [InlineData("997", 0, true)]
    [InlineData("1126", 1, false)]
    [InlineData("1041", -1, true)]
    [InlineData("1041", 0, false)]
    [InlineData("1047", -1, false)]
    [InlineData("1047", 1, true)]
    [InlineData("1061", -1, false)]
    [InlineData("1074", -1, false)]
    [InlineData("1210", 1, false)]
    [InlineData("77", -1, false)]
    public void Rules_say_what_is_open(string function, int server, bool open)
    {
        if (server >= 0) session.serverSystemOpenDic[function.QXToInt()] = server;
        Assert.Equal(open, SystemOpenUtil.CheckUIDOpen(function));
    }

    /// <summary>Function, what its caller hands over, and what opens.</summary>
    [Theory]
    [InlineData(1041, null, "window menu_bag 1071 at 1000 with nothing")]
    [InlineData(1042, null, "window menu_bag 1071 at 1000 with 2")]
    [InlineData(1061, 5, "titlepanel with nothing")]
    [InlineData(1108, null, "vippanelbase with 1108")]
    [InlineData(1108, 3, "vippanelbase with 3")]
    [InlineData(1044, null, "shopnewpanel with ShopType=3 tagType=1")]
    [InlineData(1238, "2", "crossserverpagebosspanel with panelUID=1238 panelLayer=2")]
    [InlineData(1238, null, "crossserverpagebosspanel with panelUID=1238")]
    [InlineData(1059, "7", "rankingpanel with UID=1080 subID=7")]
    [InlineData(30500, null, "thirdpartskipaddrpanel with nothing")]
    [InlineData(2102, null, "window menu_more 2102 at 0 with nothing")]
    [InlineData(1058, null, "window menu_more 1284 at 1000 with nothing")]
    [InlineData(1078, null, "")]
    [InlineData(1234, 7, "window menu_wings 1234 at 1000 with 7")]
    [InlineData(1024, null, "window menu_more 120301 at 1000 with 1290")]
    public void Each_function_leads_to_its_panel(int function, object? param, string opened)
    {
        foreach (var id in new[] { function, 1290 }) session.serverSystemOpenDic[id] = 1;
        SystemOpenUtil.OpenPanel(function, param);
        Assert.Equal(opened, string.Join(" then ", Opened));
    }

    [Fact]
    public void A_closed_function_says_why()
    {
        SystemOpenUtil.OpenPanel(1047);
        SystemOpenUtil.OpenPanel(1186);
        Pass(0.1f);
        Assert.Empty(Opened);
        Assert.Single(alerts);
    }

    /// <summary>Without its panel, without its tab, without its window, and one that nobody knows.</summary>
    [Theory]
    [InlineData(1005)]
    [InlineData(1074)]
    [InlineData(1034)]
    [InlineData(4242)]
    public void What_is_not_there_is_not_offered(int function) => Assert.False(SystemOpenUtil.Exists(function));

    /// <summary>A missing panel says so. A function that only plays an effect has nothing to say, nor has one that scripts may know.</summary>
    [Theory]
    [InlineData(1005, "Not yet")]
    [InlineData(1022, "")]
    [InlineData(4242, "")]
    public void What_leads_nowhere_says_so_where_a_panel_was_meant(int function, string told)
    {
        session.serverSystemOpenDic[function] = 1;
        SystemOpenUtil.OpenPanel(function);
        Pass(0.1f);
        Assert.Empty(Opened);
        Assert.Equal(told, string.Join("|", alerts));
    }

    /// <summary>Whoever sets out wants to see the way.</summary>
    [Theory]
    [InlineData(5, 1)]
    [InlineData(6, 0)]
    public void Some_activities_close_the_window_from_which_they_are_entered(int activity, int closed)
    {
        UIManager.GetInstance().SetFullShiledCloseImpl(_ => closed--);
        SystemOpenUtil.EnterActivity(activity);
        Assert.Equal(0, closed);
    }

    [Fact]
    public void A_link_to_another_page_of_an_open_panel_shows_that_page()
    {
        session.serverSystemOpenDic[1108] = 1;
        SystemOpenUtil.OpenPanel(1108);
        SystemOpenUtil.OpenPanel(1108, 3);
        // Nobody who waits for a free screen speaks in between.
        Assert.False(UIManager.IsScreenFree);
        Pass(0.2f);
        Assert.Equal("vippanelbase with 3", Opened[^1]);
        Assert.Equal(1, UIManager.GetInstance().GetDisplayPanelCount());
    }

    [Fact]
    public void Events_of_a_kind_share_a_panel()
    {
        session.iconEnterIdDic[5000] = new() { [5001] = new() { nID = 5001 }, [5002] = new() { nID = 5002 } };
        Assert.False(SystemOpenUtil.CheckUIDOpen("5000"));
        session.serverSystemOpenDic[5002] = 1;
        SystemOpenUtil.OpenPanel(5000);
        UIManager.GetInstance().CloseAll();
        SystemOpenUtil.OpenPanel(5002);
        Assert.Equal(["gameactivityallpanel with enterId=5000", "gameactivityallpanel with enterId=5000 activityId=5002 param="], Opened);
    }

    private static string Describe(FullShieldWindowMsg window) =>
        $"window {window.assetKey} {window.menuUid} at {window.modelZ} with {window.param ?? "nothing"}";

    private sealed class Opening : CustomBehavior
    {
        public override void Init(object? param) => Opened.Add($"{Node.Name} with " + (param is Dictionary<string, object?> map
            ? string.Join(" ", map.Select(entry => $"{entry.Key}={entry.Value}"))
            : param ?? "nothing"));
    }
}
