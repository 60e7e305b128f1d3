using FlowerSystem;
using LogicLibrary;

namespace Lantern;

/// <summary>Who receives the most flowers, and who gives the most: today, yesterday and in all time.</summary>
public sealed partial class FlowerPanelView : Component
{
    public const int Function = 105901;

    /// <summary>The kinds of list.</summary>
    public const int Given = 0, Received = 1;

    /// <summary>So many rows are always there; nobody stands in the last ones.</summary>
    private const int FewestRows = 11;

    /// <summary>The charts by period: today, yesterday, all time.</summary>
    private static readonly int[] ReceivedCharts = [125, 10025, 126], GivenCharts = [127, 10027, 128];

    private static readonly (string Got, string Sent)[] OwnWords =
        [("PaiHang_9", "PaiHang_10"), ("PaiHang_13", "PaiHang_14"), ("PaiHang_11", "PaiHang_12")];

    public string Selectspr = "";
    public string NoSelectspr = "";
    public string Selectspr1 = "";
    public string NoSelectspr1 = "";
    public string FlowerTitle = "";
    public string HuHuaTitle = "";
    public Colour selectColor, noSelectColor, selectColor1, noSelectColor1;

    /// <summary>The chart that is shown.</summary>
    public int mID;
    public int panelType;

    /// <summary>1 today, 2 yesterday, 3 all time.</summary>
    public int recordType = 1;

    /// <summary>The player's own place, 0 for none.</summary>
    public int typeRank;
    public S_C_GetAndSendNum? s_C_GetAndSendNum;

    /// <summary>The cell that was last announced as chosen.</summary>
    public Component? curTypeItemData;
    public readonly List<HuHuaItemView> flowerItems = [];

    /// <summary>The chart whose rows stand there.</summary>
    private int listed;

    public int myCharmeValue => s_C_GetAndSendNum?.nCharmeVal ?? 0;

    public int myCharmeLevel => s_C_GetAndSendNum?.nCharmeLevel ?? 0;

    public int myCharmeTitle => s_C_GetAndSendNum?.nCharmeTitleId ?? 0;

    public int myGetFlowerNum => OwnNumbers().Got;

    public int mySendFlowerNum => OwnNumbers().Sent;

    public void OnClickJinRi() => SelectPeriod(1);

    public void OnClickZuoRi() => SelectPeriod(2);

    public void OnClickLiShi() => SelectPeriod(3);

    public void OnClickFlower() => SelectKind(Received);

    public void OnClickHuHua() => SelectKind(Given);

    public void GuanBiClick() => SystemOpenUtil.ClosePanel(Function);

    public void SetData(int rankID) { }

    public void ShowRecordPanel(ChartRow row)
    {
        recordPanel.Node.SetActive(true);
        recordPanel.Init(row, panelType, recordType);
    }

    /// <summary>An answer to another panel, or to an earlier choice, is not this one's.</summary>
    public void OnGetChartInfo(List<ChartRow> rows)
    {
        if (My.Session.mChartType != mID) return;
        while (rows.Count < FewestRows) rows.Add(new ChartRow(new(), new()));
        typeRank = My.Session.mChartMyRank;
        foreach (var (i, row) in rows.Index())
        {
            if (i == flowerItems.Count)
            {
                flowerItems.Add(i == 0
                    ? Global.AddWidget<HuHuaItemView>(firstHuHuaItemTf, huHuaItemFirstPre)!
                    : Global.AddWidget<HuHuaItemView>(wanjia_grid.Node, huhuaItem_pre)!);
            }
            flowerItems[i].Node.SetActive(true);
            flowerItems[i].Init(i + 1, mID, row, this);
        }
        foreach (var surplus in flowerItems.Skip(rows.Count)) surplus.Node.SetActive(false);
        rankNum_lbl.Text = Global.GetTip("PaiHang_16", typeRank == 0 ? Global.GetTip("PaiHang_15") : typeRank);
        wanjia_grid.Reposition();
        // Whoever gives flowers goes on where he was.
        if (listed != mID) wanJia_sv.ResetPosition();
        listed = mID;
    }

    public void RefreshMyJiLuFlower(object? param)
    {
        if (param is not S_C_GetAndSendNum numbers) return;
        s_C_GetAndSendNum = numbers;
        SetPersonInfo();
    }

    public void ClickTypeItem(object? param)
    {
        var item = param as Component;
        if (ReferenceEquals(item, curTypeItemData)) return;
        curTypeItemData = item;
        if (item) My.Session.GetChartInfo(mID, 0);
    }

    protected override void OnCreate()
    {
        this.Listen<List<ChartRow>>(InterProtocol.cResGetChartInfo, OnGetChartInfo);
        this.Listen<object?>("FlowerPanelView_ClickTypeItem", ClickTypeItem);
        this.Listen<object?>(Ranking3DPanelLogic.Ranking3DPanelLogic_Flower_GetAndSendNum, RefreshMyJiLuFlower);
        // Flowers that he gives from here count at once.
        this.ListenRecord<s_c_ClickGiveButton_res>(99, 7, _ =>
        {
            My.Session.GetChartInfo(mID, 0);
            ToServer.flower.NumbersOfGivenAndReceivedFlowers();
        });
        ShowKind();
        OnClickJinRi();
    }

    protected override void OnEnable()
    {
        ToServer.flower.NumbersOfGivenAndReceivedFlowers();
        Global.LoadEffect("xianhuabang_beijing_effect", Effect_Go.Need<Sprite>());
    }

    /// <summary>The same chart is not asked for twice.</summary>
    private void SelectPeriod(int period)
    {
        var chart = (panelType == Received ? ReceivedCharts : GivenCharts)[period - 1];
        if (chart == mID) return;
        recordType = period;
        Show(chart);
    }

    /// <summary>Another kind begins with today.</summary>
    private void SelectKind(int kind)
    {
        if (panelType == kind) return;
        (panelType, recordType) = (kind, 1);
        ShowKind();
        Show((kind == Received ? ReceivedCharts : GivenCharts)[0]);
    }

    private void Show(int chart)
    {
        mID = chart;
        My.Session.GetChartInfo(chart, 0);
        Sprite[] marks = [jinriSelect_spr, zuoriSelect_spr, lishiSelect_spr];
        Label[] captions = [jinriBtn_lbl, zuoriBtn_lbl, lishiBtn_lbl];
        for (var i = 0; i < marks.Length; i++)
        {
            marks[i].SpriteName = i == recordType - 1 ? Selectspr1 : NoSelectspr1;
            captions[i].Colour = i == recordType - 1 ? selectColor : noSelectColor;
        }
        if (s_C_GetAndSendNum is not null) SetPersonInfo();
    }

    private void ShowKind()
    {
        var received = panelType == Received;
        biaoti_spr.SpriteName = received ? FlowerTitle : HuHuaTitle;
        (flowerBtnSpr_spr.SpriteName, huHuaBtnSpr_spr.SpriteName) = received ? (Selectspr, NoSelectspr) : (NoSelectspr, Selectspr);
        (flowerBtnLabel.Colour, huHuaBtnLabel.Colour) = received ? (selectColor1, noSelectColor1) : (noSelectColor1, selectColor1);
        jinriBtn_lbl.Text = Global.GetTip(received ? "PaiHang_20" : "PaiHang_17");
        zuoriBtn_lbl.Text = Global.GetTip(received ? "PaiHang_21" : "PaiHang_18");
        lishiBtn_lbl.Text = Global.GetTip(received ? "PaiHang_22" : "PaiHang_19");
    }

    /// <summary>Of the period that is shown.</summary>
    private (int Got, int Sent) OwnNumbers() => (recordType, s_C_GetAndSendNum) switch
    {
        (_, null) => default,
        (1, var own) => (own.nGetNum, own.nSendNum),
        (2, var own) => (own.nYesterdayGetNum, own.nYesterdaySendNum),
        (_, var own) => (own.nHistoryGetNum, own.nHistorySendNum),
    };

    private void SetPersonInfo()
    {
        var words = OwnWords[recordType - 1];
        charmValue_lbl.Text = Global.GetTip("PaiHang_6", myCharmeValue);
        charmLevel_lbl.Text = Global.GetTip("PaiHang_7", myCharmeLevel);
        charmTitle_lbl.Text = Global.GetTip("PaiHang_8", JsonDB.Get_titleDB(myCharmeTitle)?._t_title ?? Global.GetTip("NoTitle"));
        getFlower_lbl.Text = Global.GetTip(words.Got, myGetFlowerNum);
        sendFlower_lbl.Text = Global.GetTip(words.Sent, mySendFlowerNum);
    }
}
