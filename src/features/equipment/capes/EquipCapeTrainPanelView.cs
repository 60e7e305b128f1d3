/*
 * Shows a cape's level, experience, model and trained values, and sends training requests for the
 * chosen value. A click sends one request; the AutoRoutine repeats Train, and
 * UpdateCapeCultureResult tells it when an answer has come or stops it on failure. Train notes the
 * level before it asks, and CapeChanged compares the changed cape with that note to find a rise in
 * level. Both ways of training read the same chosen piece and row.
 */
using DataLibrary;
using EquipSystem;

namespace Lantern;

/// <summary>Trains the four values of a cape, by hand or until it gains a level.</summary>
public sealed partial class EquipCapeTrainPanelView : CapePageView
{
    private const float AutoPause = 0.2f;
    private const int HelpText = 215;

    public MaterialCost material = null!;

    private readonly List<EquipCapeTrainAttrItemView> attrItemList = [];
    private readonly EffectSet effects = new();
    private EquipCapeTrainAttrItemView? selectAttrItem;
    private AutoRoutine auto = null!;
    private UI3DModel? ui3DModel;
    private int levelBeforeClickTrain;
    private int lastModeId;

    public bool isAutoClickTrain => auto.IsOn;

    protected override EquipUpgradeItemShowType ShowType => EquipUpgradeItemShowType.CapeTrain;

    protected override int Function => EquipFunction.CapeTrain;

    protected override void OnCreate()
    {
        base.OnCreate();
        auto = AutoRoutine.On(this, AutoPause, Train, on => autoTrain_lbl.Text = Global.GetTip(on ? "P&E_C_T_P&7" : "P&E_C_T_P&1"));
        auto.AwaitsAnswer = true;
        OfferBagItems("_EquipCapeShowBag");
        this.Listen<EquipCapeTrainAttrItemView>(EquipUpgradeViewData.SelectCapeCultureAttrItem, SelectCapeCultureAttrItem);
        this.Listen<S_C_CapeCultureResult>(EquipUpgradeViewData.EquipCapeCultureResult, UpdateCapeCultureResult);
    }

    protected override void ShowPiece(InterItem piece, bool same)
    {
        // Another cape ends automatic training, which would otherwise go on spending on a cape the
        // player has just turned to.
        if (!same) auto.Stop();
        var (cape, item) = (piece.mCapeDataParam, JsonDB.Get_itemdefDB(piece.mTypeID));
        capeName_lbl.Text = item?._name ?? "";
        // The page is shown again after each successful step, so the model is loaded only when its
        // avatar id differs from the last one.
        if (item is not null && item._avatar_id != lastModeId) ShowModel(lastModeId = item._avatar_id);
        capeLevel_lbl.Text = Global.GetTip("P&E_C_T_P&5", cape.level);
        if (LevelRow(piece, cape.level) is not { } row) return;
        // A cape is at its highest level when the table has no row for the next one; the bar is
        // then full and a text replaces the numbers.
        var highest = LevelRow(piece, cape.level + 1) is null;
        progress_lbl.Text = highest ? Global.GetTip("P&E_C_T_P&6") : $"{cape.exp}/{row._exp}";
        // The cast keeps the fraction, so 10 of 40 gives 0.25 and not 0; the lower bound of 1
        // prevents a division by zero.
        progress_spr.FillAmount = highest ? 1 : (float)cape.exp / Math.Max(1, row._exp);
        attrItemList.Clear();
        Rows.Fill<EquipCapeTrainAttrItemView, int>(
            attrItem_grid, CapeTrainAttrItem_pref, cape.capeAttrPosLevel.Where(level => level > 0), (view, level) =>
            {
                attrItemList.Add(view);
                // Counted after the row is added, so the first column is number 1, as the server
                // expects.
                view.InitData(attrItemList.Count, level, row._attrColumnLvMax);
            });
        if (!same) selectAttrItem = null;
        // On the same cape the earlier choice stays, so training goes on with that column;
        // otherwise the first row is taken. Choosing it also shows its cost.
        if ((selectAttrItem.OrNull() ?? attrItemList.FirstOrDefault()) is { } chosen) SelectCapeCultureAttrItem(chosen);
    }

    protected override void ShowCost()
    {
        if (selectAttrItem is { consumeId: > 0 } column) material.Show(column.consumeId, column.needNum, AutoBuy);
    }

    protected override void CapeChanged(InterItem cape)
    {
        var level = cape.mCapeDataParam.level;
        // A cape that was at level 2 when Train asked and is still at 2 has not risen; at 3 it
        // goes on and automatic training stops.
        if (levelBeforeClickTrain >= level) return;
        auto.Stop();
        if (LevelRow(cape, levelBeforeClickTrain) is not { } before || LevelRow(cape, level) is not { } after) return;
        if (after._unlock_id != 0) SystemOpenUtil.OpenPanel(Functions.Presentation, new UnlockParam { configID = after._unlock_id });
        UIManager.GetInstance().Open("commonleveluppanel", new Dictionary<string, object>
        {
            ["curLevel"] = levelBeforeClickTrain,
            ["nextLevel"] = level,
            ["attrDic"] = TipLine.Attributes(before._attr),
            ["nextDic"] = TipLine.Attributes(after._attr),
        }, 0, Node);
        // Without this, the next change at the same level would open the level-up panel again.
        levelBeforeClickTrain = level;
    }

    private void ShowModel(int avata)
    {
        if (!ui3DModel) ui3DModel = UI3DModelMgr.Pool(model_spr.Node);
        if (!ui3DModel) return;
        ui3DModel.SetRotateStatus(false);
        ui3DModel.LoadOtherModel(new PlayerSculptParam { systemUId = EquipFunction.CapeTrain, instanceID = avata });
    }

    private void SelectCapeCultureAttrItem(EquipCapeTrainAttrItemView row)
    {
        selectAttrItem = row;
        attrItemList.ForEach(each => each.ShowChosen(each == row));
        ShowCost();
    }

    private void TrainClick()
    {
        if (!isAutoClickTrain) Train();
    }

    private void AutoTrainClick() => auto.Toggle();

    private void HelpClick() => Global.ShowHelp(HelpText);

    private void Train()
    {
        if (Piece is not { } cape || selectAttrItem is not { } column) return;
        levelBeforeClickTrain = cape.mCapeDataParam.level;
        ToServer.EquipSystem.TrainCape(new() { nCapePos = cape.mPosition, nEqpColumnId = column.posId, nAutoBuy = AutoBuy ? 1 : 0 });
    }

    private void UpdateCapeCultureResult(S_C_CapeCultureResult result)
    {
        // The server answers 0 for a refused request, for instance one that cannot be paid, so the
        // routine does not repeat it.
        if (result.nResult != 1)
        {
            auto.Stop();
            return;
        }
        effects.Play("zhuangbei_pifengpeiyang_effect", effect_tf);
        // The page is shown again before the routine hears of the answer.
        ShowAgain();
        auto.Answered();
    }
}
