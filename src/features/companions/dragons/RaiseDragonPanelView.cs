using DataLibrary;
using RaiseDragons;
using Values = System.Collections.Generic.List<(int Type, long Value)>;

namespace Lantern;

/// <summary>Trains the values of a dragon, by hand or until it is refused. Each training also brings its next level nearer.</summary>
public sealed partial class RaiseDragonPanelView : DragonGrowthView
{
    private const int Tab = UtilRedPointType.RedP_RaiseDragonTrain;
    private const float AutoPause = 0.2f;

    public MaterialCost material = null!;
    public RaiseDragonCapeTrainAttrItemView? selectAttrItem;

    private AutoRoutine auto = null!;

    public bool isAutoClickTrain => auto.IsOn;

    protected override bool MayTrain => true;

    private bool AutoBuy => autoBuyMatFlag_go.ActiveSelf;

    public void TrainClick()
    {
        if (!isAutoClickTrain) Train();
    }

    public void AutoTrainClick() => auto.Toggle();

    protected override void OnCreate()
    {
        base.OnCreate();
        auto = AutoRoutine.On(this, AutoPause, Train, on => autoTrain_lbl.Text = Global.GetTip(on ? "P&E_C_T_P&7" : "P&E_C_T_P&1"));
        auto.AwaitsAnswer = true;
        TickBox.On(autoBuyMat_go, autoBuyMatFlag_go, _ => ShowCaltureData());
        this.Listen<S_C_CulturePanel>(RaiseDragonViewData.RaiseDragonPanel_CultureOpenPanel, CultureOpenPanel);
        this.Listen<RaiseDragonCapeTrainAttrItemView>(RaiseDragonViewData.SelectRaiseDragonCultureAttrItem, SelectCapeCultureAttrItem);
        this.Listen<S_C_CultureSuccResult>(RaiseDragonViewData.RaiseDragonPanel_Culture, UpdateRaiseDragonCultureResult);
        this.Listen(RaiseDragonViewData.RaiseDragonPanel_CultureNoScc, auto.Stop);
    }

    protected override void Ask() => ToServer.RaiseDragons.DragonTrainingPage();

    protected override (Values Now, Values? Next) ValuesOf(RaiseDragonItemView dragon)
    {
        var next = dragon.IsActive ? DragonRules.Level(dragon.Id, dragon.dataParam.level + 1) : null;
        var now = DragonRules.Values(dragon.DragonsUpLevelDB, dragon.gradeDB);
        return (now, next is null ? null : DragonRules.Values(next, dragon.gradeDB));
    }

    protected override void Show(RaiseDragonItemView dragon, bool same)
    {
        if (!same) auto.Stop();
        base.Show(dragon, same);
        youData_go.SetActive(dragon.IsActive);
        not_tf.SetActive(!dragon.IsActive);
        if (!dragon.IsActive)
        {
            ShowNeeds(dragon.raiseDragonsOverviewDB);
            attrItemList.ForEach(each => each.ShowChosen(false));
            selectAttrItem = null;
            return;
        }
        var chosen = same && selectAttrItem is { } before && attrItemList.Contains(before) ? before : attrItemList.FirstOrDefault();
        if (chosen) SelectCapeCultureAttrItem(chosen);
        else selectAttrItem = null;
    }

    protected override void RefreshRedPoint()
    {
        foreach (var dragon in stage.raiseDragonItemList) dragon.CheckCapTrainRP(RedPointTipsData.HasRedPoint(Tab));
    }

    private void CultureOpenPanel(S_C_CulturePanel page)
    {
        stage.Fill(page.cultureList, dragon => dragon.nDragonId, (cell, row, dragon) => cell.InitItem(row, dragon));
        RefreshRedPoint();
    }

    private void SelectCapeCultureAttrItem(RaiseDragonCapeTrainAttrItemView column)
    {
        if (!attrItemList.Contains(column) || Chosen is not { IsActive: true }) return;
        selectAttrItem = column;
        attrItemList.ForEach(each => each.ShowChosen(each == column));
        ShowCaltureData();
    }

    private void ShowCaltureData()
    {
        if (selectAttrItem is { consumeId: > 0 } column) material.Show(column.consumeId, column.needNum, AutoBuy);
    }

    /// <summary>What it takes to activate the dragon, each in red or green.</summary>
    private void ShowNeeds(RaiseDragonsOverviewDB dragon)
    {
        var needs = new List<string> { Line(My.Character.mLevel >= dragon._needLevel, Global.GetTip("PetTeam_14", dragon._needLevel)) };
        if (dragon._actConsume is [var cost, ..])
        {
            var name = JsonDB.Get_itemdefDB(cost._key)?._name ?? "";
            needs.Add(Line(InterItemDef.GetItemNumInBag(cost._key) >= cost._value, Global.GetTip("Market_Tip_2", name, cost._value)));
        }
        Desp_lbl.Text = string.Join('\n', needs);

        static string Line(bool met, string text) => $"{ColorFormatHelper.GetEnoughColorHex(met, true)}{text}[-]";
    }

    private void Train()
    {
        if (Chosen is not { IsActive: true } dragon || selectAttrItem is not { } column) return;
        ToServer.RaiseDragons.TrainDragon(new() { nDragonId = dragon.Id, nColumnId = column.posId, nAutoBuy = AutoBuy ? 1 : 0 });
    }

    private void UpdateRaiseDragonCultureResult(S_C_CultureSuccResult result)
    {
        if (stage.CellOf(result.nDragonId) is { cultureInfo: { } dragon })
        {
            (dragon.nLevel, dragon.nLevelExp, dragon.nTotalCE) = (result.nLevel, result.nLevelExp, result.nTotalCE);
            foreach (var column in dragon.columnList.Where(column => column.nColumnId == result.column?.nColumnId))
            {
                column.nColumnLevel = result.column!.nColumnLevel;
            }
            stage.ShowAgain();
        }
        auto.Answered();
    }
}
