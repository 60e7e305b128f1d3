namespace Lantern;

/// <summary>The window of the arena: a tab for each fight that is open to him, and its page inside.</summary>
public sealed partial class AneraPanelBgView : CustomBehavior
{
    public const string panelName = "anerapanelbg";
    public const string Anera_RefreshPanel = "Anera_RefreshPanel";

    private const float BeforeScroll = 0.05f;

    /// <summary>The functions of the tabs, and beside them their pages.</summary>
    public readonly List<int> btnUId = [Functions.Arena, Functions.PeakFight, Functions.RiftCave, 107222, 107223];

    public readonly List<string> panelNames =
    [
        ArenaPanelData.panelName, "dianfengpanel", "fracturecavepanel", "shihuangbaozangpanel", "zhanjiangduoqipanel",
    ];

    public readonly List<AneraBtnMenuView> allMenuBtnData = [];
    public int firstOpenPanelId;
    public int curOpenUId;
    public string curOpenlName = "";
    public AneraBtnMenuView? curSelect;

    public override void Init(object? param)
    {
        curOpenUId = 0;
        if (param is null) firstOpenPanelId = btnUId[0];
        else if (int.TryParse(param.ToString(), out var wanted)) firstOpenPanelId = wanted;
        foreach (var id in btnUId.Where(id => SystemOpenUtil.CheckUIDOpen(id.ToString())))
        {
            if (Global.AddWidget<AneraBtnMenuView>(btnParent_tf.Node, menuBtn) is not { } button) return;
            button.Node.Name = id.ToString();
            button.Node.SetActive(true);
            button.InitShowInfo(panelScrollView, id, firstOpenPanelId);
            allMenuBtnData.Add(button);
            if (id == firstOpenPanelId) curSelect = button;
        }
        btnParent_tf.Reposition();
        panelScrollView.ResetPosition();
        Show(firstOpenPanelId);
        After(BeforeScroll, () =>
        {
            if (curSelect) scrollBar.Value = Global.GetScrollBarValue(btnParent_tf, panelScrollView, curSelect.Node);
        });
    }

    public void RefreshPanelShow(object? param)
    {
        if (!int.TryParse(param?.ToString(), out var id) || id == curOpenUId) return;
        CloseContent();
        foreach (var button in allMenuBtnData) button.RefreshBtnState(id);
        Show(id);
    }

    public void CloseClick()
    {
        Global.OpenCloseSound();
        ClosePanel();
    }

    public void ClosePanel()
    {
        CloseContent();
        UIManager.GetInstance().Close(panelName);
    }

    protected override void OnCreate()
    {
        close_go.OnClick(CloseClick);
        this.Listen<object?>(Anera_RefreshPanel, RefreshPanelShow);
    }

    protected override void OnDisable() => ClosePanel();

    private void Show(int id)
    {
        curOpenUId = id;
        curOpenlName = panelNames.ElementAtOrDefault(btnUId.IndexOf(id)) ?? "";
        if (curOpenlName.Length > 0) UIManager.GetInstance().Open(curOpenlName, null, 0, panel_tf);
    }

    private void CloseContent()
    {
        if (curOpenlName.Length > 0) UIManager.GetInstance().Close(curOpenlName);
        curOpenlName = "";
    }
}
