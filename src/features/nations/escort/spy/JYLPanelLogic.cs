using Lantern;

namespace LogicLibrary;

/// <summary>Lists what was offered. Whoever chooses nothing turns the server's offer down.</summary>
public sealed class JYLPanelLogic : HostLogic<JYLPanelData>
{
    public bool isClickItem;

    public JYLPanelLogic() : base("jYLPanel")
    {
        Hear("Start", _ => Start());
        Hear("AddMsg", AddMsg);
        Hear("ClickItem", _ => isClickItem = true);
        Hear("OnCloseClick", _ => UIManager.GetInstance().Close("jylpanel"));
        Hear("OnDestroy", _ => End());
    }

    public JYLPanelData? jYLPanel => Host;

    public void RefreshView()
    {
        var (panel, entries) = (Host!, JYLPanelData.paramList);
        Rows.Fill<JYLItem, JYLPanelData.LoadJYLPanelParam>(
            panel.itemTransform, panel.itemPrefab, Enumerable.Reverse(entries), (row, entry) => row.Init(panel, entry.content, entry.seed));
        panel.labelNumber.Text = $"[ff0000]{entries.Count}[-]/{JYLPanelData.Most}";
        panel.none_go.SetActive(entries.Count == 0);
        panel.list_sv.ResetPosition();
    }

    private void Start()
    {
        JYLPanelData.Instance = Host;
        RefreshView();
    }

    private void AddMsg(object? entry)
    {
        if (entry is not JYLPanelData.LoadJYLPanelParam offer) return;
        JYLPanelData.AddParam(offer);
        RefreshView();
    }

    private void End()
    {
        if (!isClickItem) XmlDataParse.mInstance.OrNull()?.ParseLinkText("event:clienttalk_cancel10112", "", false, 0, false);
        JYLPanelData.Instance = null;
        JYLPanelData.ClearParam();
    }
}
