using Lantern;
using Lantern.Engine;

namespace LogicLibrary;

/// <summary>Servers by pages, with those first that the player knows or should know.</summary>
public class SelectListPanelLogic
{
    private const int Recommended = 3;

    public SelectListPanelData selectListPanel = null!;

    /// <summary>The server that the login shows.</summary>
    public ServerItem? recData;

    /// <summary>The area on show: 0 the recommended ones, 1 a page.</summary>
    public int showType = -1;

    private static IEnumerable<ServerItem> Visible =>
        (GameHttpManager.ServerInfoList ?? []).SelectMany(platform => platform.server_list).Where(GameHttpManager.instance.CheckShowServerItem);

    public void Bind(object? view) => selectListPanel = (SelectListPanelData)view!;

    public void Init(object? param)
    {
        recData = param as ServerItem;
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
        ServerPageData?[] pages = [null, .. GameHttpManager.instance.serverPageDic.Values];
        var tabs = new List<Node>();
        Rows.Fill(panel.leftGrid, panel.leftItemPref, pages, (tab, page, _) =>
        {
            tab.GetBelow<Label>()!.Text = page?.pageName ?? Global.GetTip("S_L_P_L_10836");
            tabs.Add(tab);
        });
        new Choice(tabs, number => Show(pages[number])).Choose(0);
    }

    public void Change_Button(object? num)
    {
        Global.OpenCloseSound();
        ShowArea((num as string).QXToInt());
    }

    /// <summary>For scripts: all servers in one list.</summary>
    public void AllServerInit() => Fill(selectListPanel.allGrid, Visible);

    /// <summary>For scripts: a long list may fetch more when its end is reached.</summary>
    public void DragFinished() { }

    /// <summary>For scripts: stays with the server that the login shows.</summary>
    public void OnRecClick() => ServerItemLogic.Choose(recData);

    public void ChangeServer(object? server) => ServerItemLogic.Choose(server as ServerItem);

    private void Show(ServerPageData? page)
    {
        ShowArea(page is null ? 0 : 1);
        if (page is null) return;
        Fill(selectListPanel.rightGrid, page.serverList.Where(GameHttpManager.instance.CheckShowServerItem));
        selectListPanel.right.ResetPosition();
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
