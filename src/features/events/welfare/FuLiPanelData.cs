using Lantern.Engine;

namespace Lantern;

/// <summary>Gathers the pages of welfare. A page is made when it is first chosen, and kept.</summary>
public sealed partial class FuLiPanelData : CustomBehavior
{
    private const string PanelName = "fulipanel";

    /// <summary>The functions of the pages, in the order of their numbers.</summary>
    private static readonly int[] Functions = [1119, 1297, 1117, 1116, 1120, 1194, 1195, 1196];

    private readonly Dictionary<int, Node> m_CachePanel = [];
    private readonly Dictionary<int, Node> m_Buttons = [];

    public int m_ShowType { get; private set; } = -1;

    private Node?[] Pages => [null, null, null, null, ZhaoHuiPanel_pref, null, null, null];

    public void Change_Button(string text)
    {
        var id = QXUtil.ParseInt(text);
        if (id == m_ShowType || Pages.ElementAtOrDefault(id) is not { } template) return;
        m_ShowType = id;
        if (!m_CachePanel.ContainsKey(id)) m_CachePanel[id] = template.Copy(Node);
        foreach (var (page, node) in m_CachePanel) node.SetActive(page == id);
        foreach (var (page, button) in m_Buttons) button.Find("on")!.SetActive(page == id);
        MsgDispatch.SendMsg("FuLiPanelData_Left_Click", id, true);
    }

    public void closePanel() => UIManager.GetInstance().Close(PanelName);

    public void PlaySound() => Global.OpenCloseSound();

    protected override void OnCreate()
    {
        foreach (var (id, function) in Functions.Index().Where(page => Pages[page.Index].OrNull() is not null && SystemOpenUtil.CheckUIDOpen(page.Item.ToString())))
        {
            var button = m_Buttons[id] = page_pref.Copy(leftItemGrid_grid.Node);
            button.SetActive(true);
            button.Find("text")!.Get<Label>()!.Text = JsonDB.Get_system_openDB(function)?._t_system_name ?? "";
            RedDot.Follow(this, button.Find("red")!, function);
            button.OnClick(() => Change_Button(id.ToString()));
        }
        leftItemGrid_grid.Reposition();
        if (m_Buttons.Count > 0) Change_Button(m_Buttons.Keys.First().ToString());
    }
}
