namespace Lantern;

/// <summary>Gathers the pages of welfare. A page is made when it is first chosen, and kept.</summary>
public sealed partial class FuLiPanelData : CustomBehavior
{
    private const string PanelName = "fulipanel";
    private const float Step = 200;

    /// <summary>The function of each page, in the order of their numbers.</summary>
    private static readonly int[] Pages = [1119, 1297, 1117, 1116, 1120, 1194, 1195, 1196];

    public readonly Dictionary<int, Node> m_CachePanel = [];
    public readonly Dictionary<int, Node> m_Buttons = [];
    public readonly Dictionary<int, Node> RedPointDic = [];

    public QiRiHaoLiData? qiRiHaoLiData { get; private set; }

    public QianDaoData? qianDaoData { get; private set; }

    public DengJiLiBaoData? dengJiLiBaoData { get; private set; }

    public OnLineRewardspanelData? onLineRewardspanelData { get; private set; }

    public ZhaoHuiPanelData? zhaoHuiPanelData { get; private set; }

    public BulletinPanelData? bulletinPanelData { get; private set; }

    public CDKeyData? cDKeyData { get; private set; }

    public FuLiPanelLogic logic => ModelManager.Instance.Get<FuLiPanelLogic>();

    public int m_ShowType { get; private set; } = -1;

    /// <summary>The function whose page opens first; 0 when nothing waits anywhere.</summary>
    public int openId { get; private set; }

    public string openIndex { get; private set; } = "";

    public static string InitOpenIndex(int function) => Math.Max(0, Array.IndexOf(Pages, function)).ToString();

    public void Change_Button(string text)
    {
        var id = QXUtil.ParseInt(text);
        if (id == m_ShowType) return;
        m_ShowType = id;
        if (!m_CachePanel.ContainsKey(id) && Make(id) is { } made) m_CachePanel[id] = made.Node;
        foreach (var (function, button) in m_Buttons) button.Part("on").SetActive(function == Pages.ElementAtOrDefault(id));
        foreach (var (page, node) in m_CachePanel) node.SetActive(page == id);
        MsgDispatch.SendMsg(FuLiPanelLogic.FULIPANELDATA_LEFT_CLICK, id, true);
    }

    public void UpArrowClick() => leftItemScrollView_sv.Scroll(Step);

    public void DownArrowClick() => leftItemScrollView_sv.Scroll(-Step);

    public void closePanel() => UIManager.GetInstance().Close(PanelName);

    public void PlaySound() => Global.OpenCloseSound();

    protected override void OnCreate()
    {
        this.Listen(LocalMsgType.FRESH_RED_POINT, RefreshRedPoint);
        var open = Pages.Where(function => SystemOpenUtil.CheckUIDOpen(function.ToString()));
        Rows.Fill(leftItemGrid_grid, page_pref, open, (button, function, _) =>
        {
            m_Buttons[function] = button;
            RedPointDic[function] = button.Part("red");
            button.Part("text").Get<Label>()!.Text = JsonDB.Get_system_openDB(function)?._t_system_name ?? "";
            button.OnClick(() => Change_Button(InitOpenIndex(function)));
        });
    }

    protected override void OnFirstFrame()
    {
        RefreshRedPoint();
        var first = openId > 0 ? openId : m_Buttons.Keys.FirstOrDefault();
        if (first > 0) Change_Button(openIndex = InitOpenIndex(first));
    }

    private void RefreshRedPoint()
    {
        foreach (var (function, point) in RedPointDic)
        {
            var waits = RedPointTipsData.HasRedPoint(function);
            point.SetActive(waits);
            if (waits && openId == 0) openId = function;
        }
    }

    private Component? Make(int id) => id switch
    {
        0 => qiRiHaoLiData = Add<QiRiHaoLiData>(qirihaolipanel_pref),
        1 => qianDaoData = Add<QianDaoData>(qiandaopanel_pref),
        2 => dengJiLiBaoData = Add<DengJiLiBaoData>(dengjilibaopanel_pref),
        3 => onLineRewardspanelData = Add<OnLineRewardspanelData>(OnLineRewardspanel_pref),
        4 => zhaoHuiPanelData = Add<ZhaoHuiPanelData>(ZhaoHuiPanel_pref),
        5 => bulletinPanelData = Add<BulletinPanelData>(BulletinPanel_pref),
        6 => cDKeyData = Add<CDKeyData>(cdkeypanel_pref),
        _ => null,
    };

    private T Add<T>(Node template) where T : Component
    {
        var page = template.Copy(Node);
        page.SetActive(true);
        return page.Get<T>()!;
    }
}
