using LogicLibrary;

namespace Lantern;

/// <summary>
/// Asks how to sweep: free, or for a price with more of everything. A panel has one in its layout,
/// <c>&lt;use t="dungeon-sweep" name="mSweepPanel" show="no"/&gt;</c>, shows its node and calls <see cref="CommonInit"/>.
/// </summary>
public sealed partial class PubSweepPanelData : Component
{
    public const string sweepMaxTip = "TIP_SWEEP_MAX_DESP";

    public Action? sweepFree, sweepBuyFirst, sweepBuySecond;

    private static ExperiencePanelLogic Logic => ExperiencePanelLogic.Instance;

    /// <param name="awardInfoList">What the sweep gives; not shown where there is a description.</param>
    /// <param name="db">The row of the layer. Without one nothing can be swept.</param>
    public void CommonInit(
        int typeId, int maxLayer, int todayMaxLayer, Node? parentTrans, List<CommonAwardInfo>? awardInfoList, copy_common_configDB? db,
        string desp = "")
    {
        ShowFrame();
        sweepMax_lbl.Text = Global.GetTip(sweepMaxTip, maxLayer);
        ShowContent(desp, awardInfoList);
        var open = db is { _can_sweep: > 0 };
        var paid = open ? db!._sweep_param.Split('|').Select(way => way.Split(';')).ToArray() : [];
        var layers = GetSweepLayerAddCost(typeId, maxLayer, todayMaxLayer);
        SetFreeBtnState(typeId, 1, open ? 0 : -1, "", null);
        SetBuyFirstBtnState(typeId, Scale(0), Cost(0), "", null);
        SetBuySecondBtnState(typeId, Scale(1), Cost(1), "", null);
        sweepGrid_grid.Reposition();

        float Scale(int way) => way < paid.Length && paid[way].Length >= 2 ? paid[way][0].QXToInt() / 10f : 1;
        int Cost(int way) => way < paid.Length && paid[way].Length >= 2 ? paid[way][1].QXToInt() * layers : 0;
    }

    /// <summary>For scripts: the ways to sweep are given one by one.</summary>
    public void OldInit(int typeId, int configId, Node? parentTrans, OldSweepParam? param)
    {
        ShowFrame();
        if (typeId == ExperiencePanelLogic.EXPERIENCE_SELF_Story)
        {
            var row = JsonDB.Get_story_copy_configDB(configId);
            sweepMax_lbl.Text = row is null ? "" : Global.GetTip("TIP_STORY_COPY_SWEEP", row._name, row._difficulty.Split('|')[0]);
        }
        if (param is not null) ShowContent(param.desp, param.award);
        var ways = param ?? new() { freeCost = -1 };
        SetFreeBtnState(typeId, ways.freeScale, ways.freeCost, ways.freeTip, ways.freeAction, "", ways.freeNeedGrey);
        SetBuyFirstBtnState(typeId, ways.firstScale, ways.firstCost, ways.firstTip, ways.firstAction, "", ways.firstNeedGrey);
        SetBuySecondBtnState(typeId, ways.secondScale, ways.secondCost, ways.secondTip, ways.secondAction, "", ways.secondNeedGrey);
        sweepGrid_grid.Reposition();
    }

    /// <param name="cost">Below 0 there is no free sweep.</param>
    public void SetFreeBtnState(
        int typeId, float scale, int cost, string tip, Action? freeAction, string buttonName = "", bool freeNeedGrey = false)
    {
        var caption = buttonName.Length > 0 ? buttonName
            : scale > 1 || (cost == 0 && scale != 1) ? Times(scale)
            : Global.GetTip(cost > 0 ? "B_J_Y_T_L_10974" : "P_S_P_2");
        Show(sweepFree_btn, sweepFree_lbl, freeTip_lbl, costFree_go, sweepFreeCost_lbl, cost >= 0, caption, cost, tip);
        Global.SetGrey(sweepFree_btn.Get<Sprite>(), sweepFree_lbl, freeNeedGrey);
        if (cost >= 0) sweepFree = () => Sweep(typeId, 1, 0, freeAction);
    }

    public void SetBuyFirstBtnState(
        int typeId, float scale, int cost, string tip, Action? firstAction, string buttonName = "", bool firstNeedGrey = false)
    {
        Show(sweepBuyFirst_btn, sweepBuyFirst_lbl, firstTip_lbl, costBuyFirst_go, sweepBuyFirstCost_lbl, scale > 1 || cost >= 1,
            buttonName.Length > 0 ? buttonName : Times(scale), cost, tip);
        Global.SetGrey(sweepBuyFirst_btn.Get<Sprite>(), sweepBuyFirst_lbl, firstNeedGrey);
        sweepBuyFirst = () => Sweep(typeId, scale, cost, firstAction);
    }

    public void SetBuySecondBtnState(
        int typeId, float scale, int cost, string tip, Action? secondAction, string buttonName = "", bool secondNeedGrey = false)
    {
        Show(sweepBuySecond_btn, sweepBuySecond_lbl, secondTip_lbl, costBuySecond_go, sweepBuySecondCost_lbl, scale > 1 || cost >= 1,
            buttonName.Length > 0 ? buttonName : Times(scale), cost, tip);
        Global.SetGrey(sweepBuySecond_btn.Get<Sprite>(), sweepBuySecond_lbl, secondNeedGrey);
        sweepBuySecond = () => Sweep(typeId, scale, cost, secondAction);
    }

    public void SweepFreeClick() => sweepFree?.Invoke();

    public void SweepBuyFirstClick() => sweepBuyFirst?.Invoke();

    public void SweepBuySecondClick() => sweepBuySecond?.Invoke();

    public void CloseSweepPanel()
    {
        MsgDispatch.SendMsg("JuQingPanelData_Sweep", null, true);
        Node.SetActive(false);
    }

    protected override void OnEnable() => UIManager.GetInstance().AddInternalPanelLayer(Node, false, 1000);

    protected override void OnDisable() => UIManager.GetInstance().RemoveInternalPanelLayer(Node);

    private static string Times(float scale) => Global.GetTip("P_S_P_D_11348", scale);

    /// <summary>A paid sweep of a tower costs its price for each layer.</summary>
    private static int GetSweepLayerAddCost(int typeId, int maxLayer, int todayMaxLayer) =>
        typeId is ExperiencePanelLogic.EXPERIENCE_SELF_TOWER or ExperiencePanelLogic.EXPERIENCE_SELF_PALACE
            ? Math.Max(1, maxLayer - todayMaxLayer) : 1;

    private static void Show(
        Node button, Label caption, Label hint, Node price, Label amount, bool shown, string text, int cost, string tip)
    {
        // With its price and hint, so that the others close up.
        button.Parent!.SetActive(shown);
        price.SetActive(cost > 0);
        (caption.Text, amount.Text, hint.Text) = (text, cost > 0 ? cost.ToString() : "", cost > 0 ? "" : tip);
    }

    private void Sweep(int typeId, float scale, int cost, Action? otherwise)
    {
        CloseSweepPanel();
        var isCommon = Logic.CheckIsNormalExperience(typeId) || typeId == ExperiencePanelLogic.EXPERIENCE_SELF_PALACE;
        if (isCommon) Logic.SweepCopy(typeId, scale, cost);
        else otherwise?.Invoke();
    }

    private void ShowFrame() => PopupFrame.Show(BgParent_tf, Global.GetTip("B_J_Y_T_L_10974"), CloseSweepPanel, 716, 444);

    private void ShowContent(string desp, List<CommonAwardInfo>? awards)
    {
        (desp_lbl.Text, var hasText) = (desp, desp.Length > 0);
        desp_go.SetActive(hasText);
        award_go.SetActive(!hasText);
        if (!hasText) Logic.SetAwardItemList(awardGrid_grid, awards);
    }
}
