using GameActivity;

namespace Lantern;

/// <summary>Several plans behind one icon: a list of them, and the panel of the chosen one.</summary>
public sealed partial class SuperInvestPanelData : CustomBehavior
{
    private const string Icon = "10075", Panels = "SUPINVERPANEL_INFO";
    private const string Ground = "btn|spr", Caption = "btnName|lbl", RedPoint = "redPoint";
    private const float Chosen = 1, NotChosen = 0.08f;
    private const int FirstRow = 1, All = -1;

    public Colour selectCol = ColorFormatHelper.CreateColor(255, 254, 239, 255);
    public Colour unSelectCol = ColorFormatHelper.CreateColor(197, 207, 203, 255);
    public readonly Dictionary<string, string> panelDic = [];
    public readonly Dictionary<int, Node> btObjs = [], btRedPoints = [];
    public readonly Dictionary<int, string> ButtonName = [], ButtonLua = [];
    public int curID;
    public int Price;

    private NotifyActivitybt? buttons;
    private NotifyPanelInfo? page;
    private string openPanel = "";

    public NotifyActivitybt? btInfo
    {
        get => buttons;
        set
        {
            buttons = value;
            CreatLButtons();
        }
    }

    public NotifyPanelInfo? Info
    {
        get => page;
        set
        {
            page = value;
            ShowPanel();
        }
    }

    public void CreatLButtons()
    {
        foreach (var map in new[] { ButtonName, ButtonLua }) map.Clear();
        foreach (var map in new[] { btObjs, btRedPoints }) map.Clear();
        Rows.Fill(btnParent_grid, btnItem_pref, buttons?.btList ?? [], (button, plan, _) =>
        {
            (ButtonName[plan.btID], ButtonLua[plan.btID], btObjs[plan.btID]) = (plan.btText ?? "", plan.strLua ?? "", button);
            if (button.FindDeep(RedPoint) is { } point) btRedPoints[plan.btID] = point;
            SetUp(button, $"{plan.strLua}_{plan.btID}", plan.btText);
        });
        btn_sv.ResetPosition();
        OnUpdateRedPoint(null);
        if (buttons?.btList.FirstOrDefault() is { } first) SendMsg(ButtonLua[first.btID], 200, first.btID.ToString());
    }

    /// <summary>For scripts: one button more, which asks for nothing when it is pressed.</summary>
    public void CreatBtnItem(NotifybtInfo info)
    {
        var button = btnItem_pref.Copy(btnParent_grid.Node);
        button.SetActive(true);
        button.FindDeep(RedPoint).OrNull()?.SetActive(RedPointTipsData.HasRedPoint(info.btID));
        SetUp(button, info.btID.ToString(), info.btText);
        btnParent_grid.Reposition();
    }

    public void SendMsg(string system, int id, string text) => My.Session.LuaMsg(system, id, text);

    public void OnUpdateRedPoint(object? param)
    {
        var changed = param is int id ? id : All;
        foreach (var (plan, point) in btRedPoints)
        {
            if (changed == All || changed == plan) point.SetActive(RedPointTipsData.HasRedPoint(plan));
        }
    }

    public void ShowPanel()
    {
        if (page is null) return;
        curID = page.nInfo?.nID ?? 0;
        ChangeLeftBtnSelectBg();
        if (Investing.IsForSale(page.rewardInfo) is { } forSale)
        {
            buy_btn.SetActive(forSale);
            bought_go.SetActive(!forSale);
        }
        buyBtn_lbl.Text = page.nInfo?.coinString ?? "";
        Price = page.rewardInfo.FirstOrDefault()?.coinNum.QXToInt() ?? 0;
        OpenDays();
        ItemCell.Fill(prize_grid, page.rewardInfo.MaxBy(row => row.changeInfo?.nSubID ?? 0)?.rewardList.Select(Investing.Item) ?? []);
        if (buttons?.btList.Find(plan => plan.btID == curID) is not { } shown) return;
        CommonTexture.Change(tip_tex, shown.btPic is { Length: > 0 } picture ? picture : curID.ToString());
    }

    public void ChangeLeftBtnSelectBg()
    {
        if (!btObjs.ContainsKey(curID)) return;
        foreach (var (plan, button) in btObjs)
        {
            if (Part<Sprite>(button, Ground) is not { } ground || Part<Label>(button, Caption) is not { } caption) continue;
            (ground.Alpha, caption.Colour) = plan == curID ? (Chosen, selectCol) : (NotChosen, unSelectCol);
        }
    }

    public void OnClickBtnItem(Node button)
    {
        if (Part<Sprite>(button, Ground) is { Alpha: Chosen } || button.Name.Split('_') is not [var system, var plan, ..]) return;
        curID = plan.QXToInt();
        SendMsg(system, 200, plan);
    }

    public void BuyClick()
    {
        if (page is not null) Investing.AskToBuy(page, ButtonName.GetValueOrDefault(page.nInfo?.nID ?? 0, ""));
    }

    public void CloseClick() => UIManager.GetInstance().CloseAll();

    public void PlaySound() => Global.OpenCloseSound();

    public void SetPanelInfo()
    {
        panelDic.Clear();
        foreach (var entry in Global.GetGlobalConfig(Panels).Split('|'))
        {
            if (entry.Split(';') is [var plan, var panel, ..]) panelDic[plan] = panel;
        }
    }

    protected override void OnCreate()
    {
        this.ListenRecord<NotifyActivitybt>(Investing.Window, Investing.Buttons, list => btInfo = list);
        this.ListenRecord<NotifyPanelInfo>(Investing.Window, Investing.Page, shown => Info = shown);
        this.ListenRecord<NotifyActivityChange>(Investing.Window, Investing.RowChanged, change =>
        {
            if (change.nSubID == FirstRow) buy_btn.SetActive(change.nState == 0);
        });
        this.Listen<object?>(LocalMsgType.FRESH_RED_POINT, OnUpdateRedPoint);
    }

    protected override void OnFirstFrame()
    {
        SetPanelInfo();
        SendMsg("GameActivity", 100, Icon);
    }

    private static T? Part<T>(Node button, string name) where T : Component => button.FindDeep(name).OrNull()?.Get<T>();

    private void SetUp(Node button, string name, string? caption)
    {
        button.Name = name;
        if (Part<Label>(button, Caption) is { } label) label.Text = caption ?? "";
        button.OnClick(() => OnClickBtnItem(button));
    }

    /// <summary>The panel of the plan before goes first; a plan without one shows nothing.</summary>
    private void OpenDays()
    {
        if (openPanel.Length > 0) UIManager.GetInstance().Close(openPanel);
        openPanel = panelDic.GetValueOrDefault(curID.ToString(), "");
        if (openPanel.Length > 0) UIManager.GetInstance().Open(openPanel, page, 0, paneParent_tf);
    }
}
