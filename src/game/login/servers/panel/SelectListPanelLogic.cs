using Lantern;

namespace LogicLibrary;

/// <summary>Servers by pages, with those first that the player knows or should know.</summary>
public class SelectListPanelLogic
{
    private const int Recommended = 3;
    private const int PerPage = 30;

    public SelectListPanelData selectListPanel = null!;

    /// <summary>The server that the login shows.</summary>
    public ServerItem? recData;

    /// <summary>The area on show: 0 the recommended ones, 1 a page.</summary>
    public int showType = -1;

    /// <summary>The server in the line below the list; at first the one that the login shows.</summary>
    public ServerItem? lastData;

    /// <summary>How many servers of a long page have been asked for.</summary>
    public int nowPage;

    /// <summary>The tabs, that of the recommended servers first.</summary>
    private readonly List<Node> leftItems = [];

    private static IEnumerable<ServerItem> Visible => (GameHttpManager.ServerInfoList ?? [])
        .SelectMany(platform => platform.server_list)
        .Where(GameHttpManager.instance.CheckShowServerItem);

    /// <summary>For scripts that show servers in the menu window: it goes, and the login takes the server. This list stays open.</summary>
    public static void closeThis(ServerItem? server)
    {
        if (server is null) return;
        UIManager.GetInstance().Close("qxmenu");
        MsgDispatch.SendMsg(LocalMsgType.CHAGESERVER, server);
    }

    public void Bind(object? view)
    {
        selectListPanel = (SelectListPanelData)view!;
        selectListPanel.right.DragFinished = DragFinished;
    }

    public void Init(object? param)
    {
        lastData = recData = param as ServerItem;
        Start();
    }

    public void Start()
    {
        var panel = selectListPanel;
        var known = Visible.Where(server => GameHttpManager.instance.roleServerIdList.Contains(server.id)).ToList();
        panel.none_go.SetActive(known.Count == 0);
        Fill(panel.lastServer_grid, known);
        panel.lastServer_sv.ResetPosition();
        Fill(panel.recommedGird, Visible.Where(server => server.flag == Recommended));
        ShowLast();
        leftItems.Clear();
        ServerPageData?[] pages = GameHttpManager.ServerInfoList is [_, ..] ? [null, .. GameHttpManager.instance.serverPageDic.Values] : [];
        Rows.Fill(panel.leftGrid, panel.leftItemPref, pages, (tab, page, _) =>
        {
            tab.GetBelow<Label>()!.Text = tab.Name = page?.pageName ?? Global.GetTip("S_L_P_L_10836");
            Action<Node> open = page is null ? OnOneItemClick : OnLeftItemClick;
            tab.OnClick(() => open(tab));
            leftItems.Add(tab);
        });
        if (leftItems.Count > 0) OnOneItemClick(leftItems[0]);
    }

    public void OnOneItemClick(Node tab)
    {
        ShowArea(0);
        SetBtnState(tab);
    }

    /// <summary>A tab is named as its page, which may have been renewed or withdrawn since the tabs were made.</summary>
    public void OnLeftItemClick(Node tab)
    {
        if (!GameHttpManager.instance.serverPageDic.TryGetValue(tab.Name, out var page)) return;
        ShowArea(1);
        SetBtnState(tab);
        Fill(selectListPanel.rightGrid, page.serverList.Where(GameHttpManager.instance.CheckShowServerItem));
        ResetRightPosition();
    }

    public void SetBtnState(Node tab)
    {
        foreach (var other in leftItems) other.Need<Sprite>().ShowChosen(other == tab);
    }

    public void Change_Button(object? num)
    {
        Global.OpenCloseSound();
        var type = (num as string).QXToInt();
        if (type is 0 or 1) ShowArea(type);
        else showType = type;
    }

    /// <summary>For scripts: all servers in one list.</summary>
    public void AllServerInit() => Fill(selectListPanel.allGrid, Visible);

    /// <summary>At the end of a long page more may be fetched.</summary>
    public void DragFinished()
    {
        var list = selectListPanel.right;
        if (list.Bounds.Bottom < list.Panel.Area.Bottom - 1) return;
        if (GameHttpManager.ServerInfoList is not [var first, ..] || first.server_list.Length < nowPage) return;
        nowPage += PerPage;
        RefreshRightArea();
    }

    /// <summary>For scripts: a page comes whole, so there is nothing to fetch.</summary>
    public void RefreshRightArea() { }

    public void ResetLeftPosition() => selectListPanel.left.ResetPosition();

    public void ResetRightPosition() => selectListPanel.right.ResetPosition();

    public void OnLastClick() => ServerItemLogic.Choose(lastData);

    /// <summary>For scripts: stays with the server that the login shows.</summary>
    public void OnRecClick() => closeThis(recData);

    /// <summary>For scripts.</summary>
    public void ChangeServer(object? server)
    {
        Global.OpenCloseSound();
        closeThis(server as ServerItem);
    }

    private void ShowLast()
    {
        selectListPanel.lastWhole.SetActive(lastData is not null);
        if (lastData is null) return;
        selectListPanel.lastLabel.Text = ServerNames.Line(lastData);
        selectListPanel.lastIsNew.SetActive(lastData.flag == ServerItemLogic.New);
        ServerLight.SetState(selectListPanel.lastState, lastData.flag);
    }

    private void ShowArea(int type)
    {
        showType = type;
        selectListPanel.recommendPanel.SetActive(type == 0);
        selectListPanel.AllPanel.SetActive(type != 0);
    }

    private void Fill(Grid grid, IEnumerable<ServerItem> servers) =>
        Rows.Fill<ServerItemData, ServerItem>(grid, selectListPanel.recommedItemPrefab, servers, (cell, server) => cell.InitData(server));
}
