using LogicLibrary;
using TreasureWare;

namespace Lantern;

/// <summary>
/// The window of the treasures: all of them on the left, and what its tab does with the chosen one. The cells and the window tell
/// each other of a choice by the bus.
/// </summary>
public sealed partial class BaoQiPanelView : CustomBehavior
{
    public const string panelName = "baoqipanel";
    public const string starDefaultIconName = "img_xingyinying";

    internal const string Choose = "Bp_RefreshItemState", Redraw = "Bp_RefreshItemShow", StopFeeding = "Bp_StopCo";

    private const int FirstHelp = 238;

    /// <summary>How the models stand is set for these.</summary>
    private const int StageModels = 1318, MakingModels = 131805;

    private readonly List<BqItemLView> allBqItem = [];

    private FunctionTabs tabs = null!;
    private BqItemData? selectBqItemData;
    private int lastLv;
    private UI3DModel? ui3DModel, ui3DModel2;

    public BqPanelType GetCurShowPanel
    {
        get;
        set
        {
            field = panelLogic.GetCurShowPanel = value;
            panelLogic.GetCurSelectBtnId = (int)value;
            tabs.Mark((int)value);
        }
    }

    public int GetSelectBtnId => (int)GetCurShowPanel;

    private static BaoQiPanelLogic panelLogic => ModelManager.Instance.Get<BaoQiPanelLogic>();

    /// <param name="param">The function of a page; the overview comes first.</param>
    public override void Init(object? param)
    {
        panelLogic.InitSaveData();
        panelLogic.InitReadExcelData();
        panelLogic.GetCurShowModeId = 0;
        var page = (BqPanelType)(param?.ToString().QXToInt() ?? 0);
        GetCurShowPanel = page is >= BqPanelType.BaoQi_Base and <= BqPanelType.BaoQi_Synthetic ? page : BqPanelType.BaoQi_Base;
        panelLogic.InitPanelData();
        panelLogic.SendMsg(BaoQiPanelLogic.msgId_1);
    }

    public BaoQiPanelLogic GetPanelLogic() => panelLogic;

    public void ClosePanel() => UIManager.GetInstance().Close(panelName);

    protected override void OnCreate()
    {
        tabs = new FunctionTabs(this, menu_grid, OnClickBtnItem);
        auto = AutoRoutine.On(this, autoTimeDis, PeiYangClick, ShowAuto);
        this.Listen(InterProtocol.cNotifyGameMoneyChange, NotifyItemChange);
        this.Listen((int)InterProtocol.cNotifyItemChange, NotifyItemChange);
        this.Listen(StopFeeding, auto.Stop);
        this.Listen(BaoQiPanelLogic.bqInitPanelShow, InitPanelInfoShow);
        this.Listen<S_C_RetTreasureWareInfo>(BaoQiPanelLogic.bqRefreshRequestShow, BackRequestRefreshShow);
        this.Listen<int>(BaoQiPanelLogic.bqRefreshItemInfoShow, RefreshPanelDataShow);
        this.Listen<S_C_TreasureWareAllInfo>(BaoQiPanelLogic.bqOpenAllAttrPanel, OpenAllAttrPanel);
    }

    private void OnClickBtnItem(int page)
    {
        panelLogic.InitSaveData();
        upLvIsAutoBuy = upStarIsAutoBuy = false;
        auto.Stop();
        GetCurShowPanel = (BqPanelType)page;
        MenuRefreshItemShow();
        RefreshPanelDataShow(panelLogic.GetCurSelectItemId);
    }

    private void InitPanelInfoShow()
    {
        allBqItem.Clear();
        Rows.Fill<BqItemLView, BqItemData>(bpItemL_grid, bqItemL, panelLogic.allBqItemData.Values, (cell, treasure) =>
        {
            cell.InitShow(GetCurShowPanel, left_sv, treasure);
            allBqItem.Add(cell);
        });
        selectBqItemData = panelLogic.allBqItemData.Values.FirstOrDefault();
        if (selectBqItemData is not null) MsgDispatch.SendMsg(Choose, selectBqItemData.nId);
        left_sv.ResetPosition();
    }

    /// <summary>The cells stay, and show the list in its new order.</summary>
    private void MenuRefreshItemShow()
    {
        panelLogic.ItemDataSort();
        selectBqItemData = panelLogic.GetBqItemData(panelLogic.GetCurSelectItemId) ?? selectBqItemData;
        foreach (var (cell, treasure) in allBqItem.Zip(panelLogic.allBqItemData.Values)) cell.RefreshSortShow(GetCurShowPanel, treasure);
    }

    private void RefreshPanelDataShow(int id)
    {
        if (panelLogic.GetBqItemData(id) is not { } treasure) return;
        selectBqItemData = treasure;
        lastLv = treasure.dataItem.nLevel;
        panelLogic.GetCurSelectItemId = id;
        SettingShowState(treasure, GetCurShowPanel);
    }

    /// <summary>What is not owned yet is made on the overview too, and has nothing to show on the pages for work.</summary>
    private void SettingShowState(BqItemData treasure, BqPanelType page)
    {
        var (owned, row) = (treasure.IsOwned, panelLogic.GetTreasureWareFusionDB(treasure.nId));
        var making = page == BqPanelType.BaoQi_Synthetic || (page == BqPanelType.BaoQi_Base && !owned);
        var staged = !making && page != BqPanelType.BaoQi_FuLing;
        middleBg_go.SetActive(staged);
        middleSynthetic_tf.SetActive(making);
        fuLing_go.SetActive(page == BqPanelType.BaoQi_FuLing);
        basePanel_go.SetActive(page == BqPanelType.BaoQi_Base && owned);
        upLvPanel_go.SetActive(page == BqPanelType.BaoQi_UpLevel && owned);
        upStarPanel_go.SetActive(page == BqPanelType.BaoQi_UpStar && owned);
        fuLingPanel_go.SetActive(false);
        xieXia_go.SetActive(owned);
        rightDown1_go.SetActive(page == BqPanelType.BaoQi_Synthetic);
        rightDown2_go.SetActive(page == BqPanelType.BaoQi_Synthetic);
        rightTopBtn_go.SetParent(making ? rightTopBtnPos2_tf : rightTopBtnPos1_tf);
        rightTopBtn_go.LocalPosition = default;
        power_tf.SetActive(!making);
        mPubPowerData.SetPower(owned ? treasure.dataItem.nCe : 0, false);
        name_lbl.Text = beadName_lbl.Text = makeName_lbl.Text = row?._baoqi_name ?? "";
        xieXiaBtn_lbl.Text = Global.GetTip(treasure.dataItem.nWear < 1 ? "BaoQiPanel_Tip_19" : "BaoQiPanel_Tip_18");
        SettingNoneTip(owned || making ? "" : Global.GetTip("BaoQiPanel_Tip_20"));
        if (staged) ShowMode(row?._baoqi_model ?? 0);
        else panelLogic.GetCurShowModeId = 0;

        if (making) SettingPanelData_Synthetic(treasure);
        else if (page == BqPanelType.BaoQi_FuLing) SettingPanelData_FuLing(treasure);
        else if (!owned) return;
        else if (page == BqPanelType.BaoQi_UpLevel) SettingPanelData_UpLv(treasure);
        else if (page == BqPanelType.BaoQi_UpStar) SettingPanelData_UpStar(treasure);
        else SettingPanelData_Base(treasure);
    }

    private void SettingNoneTip(string text)
    {
        none_tf.SetActive(text.Length > 0);
        toMake_go.SetActive(selectBqItemData?.IsOwned == false);
        none_lbl.Text = text;
    }

    /// <summary>The model stays while it is the same.</summary>
    private void ShowMode(int avata)
    {
        if (avata == 0 || avata == panelLogic.GetCurShowModeId) return;
        panelLogic.GetCurShowModeId = avata;
        LoadModel(ref ui3DModel, mode_tf, StageModels, avata);
    }

    private static void LoadModel(ref UI3DModel? shown, Sprite place, int system, int model)
    {
        shown = shown.OrNull() ?? UI3DModelMgr.Pool(place.Node);
        shown.OrNull()?.LoadOtherModel(new()
        {
            systemUId = system, instanceID = model, _defaultAni = 4, centerSprite = place,
        });
    }

    /// <summary>Nothing is checked before: the server says what is missing.</summary>
    private void Ask(int type, bool buyMissing = false)
    {
        if (selectBqItemData is { } treasure) panelLogic.SendMsg(BaoQiPanelLogic.msgId_2, type, treasure.nId, buyMissing);
    }

    private void CloseClick() => ClosePanel();

    private void ToMakeClick() => OnClickBtnItem((int)BqPanelType.BaoQi_Synthetic);

    private void HelpClick() => Global.ShowHelp(FirstHelp + GetCurShowPanel - BqPanelType.BaoQi_Base);

    private void ZongAttrClick()
    {
        if (panelLogic.GetActiveBqItemNum() < 1) Global.Alert("BaoQiPanel_Tip_31", true);
        else panelLogic.SendMsg(BaoQiPanelLogic.msgId_3);
    }

    /// <summary>It opens below its button, wherever that stands.</summary>
    private void OpenAllAttrPanel(S_C_TreasureWareAllInfo totals)
    {
        var param = new Dictionary<string, object> { ["Data"] = totals };
        if (rightTopBtnPos2_tf.Children.Count > 0) param["LocalPos"] = rightTopBtnPos2_tf.LocalPosition - rightTopBtnPos1_tf.LocalPosition;
        UIManager.GetInstance().Open("bqzongattrpanel", param, 1000, bqZongAtrrPanel_tf);
    }
}
