using LogicLibrary;
using Wing;

namespace Lantern;

/// <summary>The wings: cultivated star by star, and broken through to the next form after the last star.</summary>
public sealed partial class WingPanelView : CustomBehavior
{
    public const string effName_1 = "chibang_shengxing_effect";
    public const int tipId = 211;

    private const int System = 1234, Looks = 103503;
    private const int KeysOfAStep = 100;
    private const string AttackLow = "2", AttackHigh = "3";
    private const float autoTimeDis = 0.5f;

    private readonly EffectSet effects = new();
    private List<WingDB> allWingDBs = [];
    public MaterialCost cultivateCost = null!, breakCost = null!;

    private WingDB? curWingDbL, nextWingDbR, curShowStepModelDb;
    private UI3DModel? uI3DModel_L;
    private AutoRoutine auto = null!;
    private int curShowStepModelId, curdegree;
    private bool autoIsBuy, tuPoAutoIsBuy, wingState, firstIntoPanel = true, isShowUnlock;

    private static WinPanelLogic Logic => ModelManager.Instance.Get<WinPanelLogic>();

    private bool IsNeedTuPo => curWingDbL?._can_break == 1 && curExp_spr.FillAmount >= 1;

    public override void Init(object? param)
    {
        (Logic.curClickType, Logic.lastShowXxNum) = (0, 0);
        Logic.SendMsg(WinPanelLogic.msgId_1);
    }

    /// <summary>Presents a new form.</summary>
    public void OpenActivePanel(WingDB row)
    {
        isShowUnlock = false;
        SystemOpenUtil.OpenPanel(Functions.Presentation, new UnlockParam { configID = row._unlock_id });
    }

    public void OpenChongZhi() => SystemOpenUtil.OpenPanel(Functions.Recharge, 2);

    /// <summary>All growth up to a row.</summary>
    public int GetCurrentNextGrowthValue(int key) => allWingDBs.TakeWhile(row => row._id <= key).Sum(row => row._need_value);

    /// <summary>For scripts: the cell shows its tip by itself.</summary>
    public void CostItemIconClick()
    {
        if (CellPair.WholeOf(nextWingDbR?._need_item) is [var cost, ..]) Global.ShowItemTips(cost.Id);
    }

    protected override void OnCreate()
    {
        allWingDBs = [.. JsonDB.WingDBDict.Values.OrderBy(row => row._id)];
        uI3DModel_L = UI3DModelMgr.Pool(mModTranL_tf);
        if (uI3DModel_L) uI3DModel_L.SetRotateStatus(true);
        auto = AutoRoutine.On(this, autoTimeDis, WingCultivate, ShowAuto);
        this.Listen<S_C_OpenPanel>(WinPanelLogic.WinPanel_BackInfo, ReceivePanelDataInfo);
        this.Listen(InterProtocol.cNotifyItemChange, ShowRedPoints);
    }

    protected override void OnDisable() => effects.HideAll();

    private void ReceivePanelDataInfo(S_C_OpenPanel info)
    {
        zhanDouLi_lbl.Text = info.nCe.ToString();
        curWingDbL = curShowStepModelDb = JsonDB.Get_WingDB(info.nAttriId);
        (curExp_lbl.Text, curExp_spr.FillAmount) = ("", 0);
        if (curWingDbL is not { } row) return;
        isShowUnlock |= curdegree > 0 && curdegree != row._stepNum;
        curdegree = row._stepNum;
        nextWingDbR = JsonDB.Get_WingDB(row._next_id);
        curExp_spr.FillAmount = row._need_value > 0 ? (float)info.curGrowthValue / row._need_value : 0;
        curExp_lbl.Text = $"{info.curGrowthValue} / {row._need_value}";
        wingState = info.bSelectHide == 1;
        hideWingGou_go.SetActive(wingState);
        RefreshCurInfo(row);
        RefreshNextInfo(row);
        if (info.gradeResult is { } result && !(result.bSuccess && result.bContinue)) auto.Stop();
        ShowActions(row);
        ShowRedPoints();
        Logic.curClickType = 0;
        if (isShowUnlock) OpenActivePanel(row);
    }

    private void RefreshCurInfo(WingDB row)
    {
        ShowAttributes(Attributes(row), nextWingDbR is { } next ? Attributes(next) : []);
        StarRow.Show(xingXing_grid.Node, row._starNum);
        ShowForm(row);

        static Dictionary<string, string> Attributes(WingDB row) =>
            row._attributecolumn.Split('|').DistinctBy(TypeOf).ToDictionary(TypeOf);

        static string TypeOf(string entry) => entry.Split(';')[0];
    }

    /// <summary>Entries such as <c>2;14</c>, by attribute. Both ends of the attack share a line.</summary>
    private void ShowAttributes(Dictionary<string, string> now, Dictionary<string, string> next)
    {
        var isRange = now.ContainsKey(AttackLow) && now.ContainsKey(AttackHigh);
        var lines = now.Keys.Where(type => !isRange || type != AttackHigh);
        Rows.Fill<WinAttrItemView, string>(winAttr_grid, winAttrItem, lines, (line, type) =>
        {
            var upper = isRange && type == AttackLow ? AttackHigh : "";
            line.InitShowInfo(now[type], Of(next, type), Of(now, upper), Of(next, upper));
        });

        static string Of(Dictionary<string, string> entries, string type) => entries.GetValueOrDefault(type, "");
    }

    /// <summary>The step, the name and the model of a form, which need not be the present one.</summary>
    private void ShowForm(WingDB row)
    {
        curShowStepModelDb = row;
        stepLNum_lbl.Text = row._stepNum.ToString();
        WriteName(wingLName_lbl, row);
        if (row._modeid == 0 || row._modeid == curShowStepModelId || !uI3DModel_L) return;
        curShowStepModelId = row._modeid;
        uI3DModel_L.LoadOtherModel(new PlayerSculptParam
        {
            systemUId = System, instanceID = row._modeid, _defaultAni = 4, centerSprite = mModTranL_tf.Get<Sprite>(),
        });
    }

    private static void WriteName(Label label, WingDB row) =>
        label.Text = ColorFormatHelper.GetHexColorByQuality(row._quality, true, false) + row._wing_name;

    private void RefreshNextInfo(WingDB row)
    {
        var isLast = nextWingDbR is null;
        bestStepTip_go.SetActive(isLast);
        nextStep_go.SetActive(!isLast);
        JinDu_go.SetActive(!isLast);
        right_go.SetActive(!isLast);
        if (isLast) return;
        var isNewStar = row._starNum > 0 && row._starNum != Logic.lastShowXxNum;
        var celebrates = isNewStar && !firstIntoPanel && Logic.curClickType == WinPanelLogic.clickType_1;
        if (celebrates) effects.Play(effName_1, xingXing_grid.Node.Children.ElementAtOrDefault(row._starNum - 1));
        if (firstIntoPanel || celebrates) Logic.lastShowXxNum = row._starNum;
        firstIntoPanel = false;
        var form = Neighbour(row, 1) ?? row;
        stepRNum_lbl.Text = Global.WithUnit(form._stepNum, "P&W_P&5");
        WriteName(wingRName_lbl, form);
    }

    /// <summary>The first row of the step before or after.</summary>
    private static WingDB? Neighbour(WingDB row, int steps) => JsonDB.Get_WingDB(row._id - row._starNum + steps * KeysOfAStep);

    private void ShowActions(WingDB row)
    {
        var breaks = IsNeedTuPo;
        peiYangEmpty_go.SetActive(!breaks && nextWingDbR is not null);
        tuPoEmpty_go.SetActive(breaks);
        growth_lbl.Text = Global.GetTip(breaks ? "WINGS_FULL" : "WINGS_GROWTH");
        if (breaks) auto.Stop();
        var isLow = My.Character.mLevel < row._break_need_level;
        tuPoTip_lbl.Text = isLow ? Global.GetTip("WingPanel_Tip_1", Global.GetTotalLevelString(row._break_need_level, false)) : "";
        tuPoBtn_go.SetActive(!isLow);
        ShowCosts();
    }

    private void ShowCosts()
    {
        autoBuyGou_go.SetActive(autoIsBuy);
        tuPoAutoBuyGou_go.SetActive(tuPoAutoIsBuy);
        if (CellPair.WholeOf(curWingDbL?._need_item) is [var need, ..])
        {
            cultivateCost.Show(need.Id, need.Amount, autoIsBuy, atLeastOne: true);
        }
        if (CellPair.WholeOf(curWingDbL?._break_item) is [var breaking, ..])
        {
            breakCost.Show(breaking.Id, breaking.Amount, tuPoAutoIsBuy, atLeastOne: true);
        }
    }

    private void ShowRedPoints()
    {
        var (cultivates, breaks) = (IsThere(curWingDbL?._need_item), IsThere(curWingDbL?._break_item));
        peiYangRp_spr.Node.SetActive(cultivates);
        autoPeiYangRp_spr.Node.SetActive(cultivates);
        oneKeyRp_spr.Node.SetActive(cultivates);
        tuPoRp_spr.Node.SetActive(breaks);

        static bool IsThere(string? cost) => CellPair.WholeOf(cost) is [var pair, ..] && pair.InBag;
    }

    private void ShowAuto(bool on)
    {
        autoBtn_go.SetActive(!on);
        quxiaoBtn_go.SetActive(on);
    }

    private void WingCultivate()
    {
        if (nextWingDbR is null || CellPair.WholeOf(nextWingDbR._need_item) is not [var cost, ..]) return;
        if (autoIsBuy && !cost.InBag && !IsSold(cost.Id)) auto.Stop();
        else Press(autoIsBuy);
    }

    private void WingTuPo()
    {
        if (CellPair.WholeOf(curWingDbL?._break_item) is not [var cost, ..]) return;
        if (cost.InBag || (tuPoAutoIsBuy && IsSold(cost.Id))) Press(tuPoAutoIsBuy);
        else if (!tuPoAutoIsBuy) Global.ShowItemTips(cost.Id);
    }

    private static bool IsSold(int item) => JsonDB.shop_itemDBDict.Values.Any(goods => goods._itemid == item);

    private void Press(bool buys) => Logic.SendMsg(
        WinPanelLogic.msgId_2, IsNeedTuPo ? WinPanelLogic.clickType_2 : WinPanelLogic.clickType_1, buys ? 1 : 0);

    private void HelpClick() => Global.ShowHelp(tipId);

    private void CultivateClick()
    {
        if (auto.IsOn) Global.Alert(Global.GetTip("Wing_AutoTip_123401"));
        else WingCultivate();
    }

    private void AutoClick() => auto.Start(waitFirst: true);

    private void StopClick() => auto.Stop();

    private void BuyClick()
    {
        autoIsBuy = !autoIsBuy;
        ShowCosts();
    }

    private void BreakBuyClick()
    {
        tuPoAutoIsBuy = !tuPoAutoIsBuy;
        ShowCosts();
    }

    private void HideClick()
    {
        wingState = !wingState;
        hideWingGou_go.SetActive(wingState);
        Logic.SendMsg(WinPanelLogic.msgId_3, wingState ? 1 : 0);
    }

    private void BackClick()
    {
        if (curShowStepModelDb is { } shown && Neighbour(shown, -1) is { } before) ShowForm(before);
    }

    /// <summary>Only the form that comes next can be seen beforehand.</summary>
    private void NextClick()
    {
        if (curShowStepModelDb is not { } shown || curWingDbL is null || Neighbour(shown, 1) is not { } after) return;
        if (after._stepNum <= curWingDbL._stepNum + 1) ShowForm(after);
        else Global.Alert(Global.GetTip("M_L_T"));
    }

    private void OneKeyClick() => Confirm.Ask(Global.GetTip("Onekey_Tips"), () => ToServer.Wing.CultivateWingAsFarAsPossible());

    private void LooksClick()
    {
        if (nextWingDbR is { } next) FashionChiBangPanelView.wingId = next._modeid;
        if (SystemOpenUtil.CheckUIDOpen(Looks.ToString())) SystemOpenUtil.OpenPanel(Looks);
        else if (JsonDB.Get_system_openDB(Looks) is { } row)
        {
            Global.Alert(row._t_level_active + Global.GetTip(row is { _t_type: 1, _t_active_way: 1 } ? "D_C_L_10734" : "D_C_L_10735"));
        }
    }
}
