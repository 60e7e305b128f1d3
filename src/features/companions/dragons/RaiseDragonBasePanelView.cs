using DataLibrary;
using RaiseDragons;
using Values = System.Collections.Generic.List<(int Type, long Value)>;

namespace Lantern;

/// <summary>Activates a dragon, and raises its grade: it becomes larger and finer.</summary>
public sealed partial class RaiseDragonBasePanelView : DragonGrowthView
{
    public void GradeClick()
    {
        if (Chosen is not { } dragon) return;
        if (dragon.IsActive) ToServer.RaiseDragons.RaiseDragonGrade(new() { nDragonId = dragon.Id });
        else ToServer.RaiseDragons.ActivateDragon(new() { nDragonId = dragon.Id });
    }

    protected override void OnCreate()
    {
        base.OnCreate();
        this.Listen<S_C_UpGradePanel>(RaiseDragonViewData.RaiseDragonPanel_GradOpenPanel, GradOpenPanel);
        this.Listen<S_C_UpGradeSucc>(RaiseDragonViewData.RaiseDragonPanel_UpGrad, result => Take(result.gradeData));
        this.Listen<S_C_ActivateSucc>(RaiseDragonViewData.RaiseDragonPanel_Activate, result => Take(result.gradeData));
    }

    protected override void Ask() => ToServer.RaiseDragons.DragonGradePage();

    protected override (Values Now, Values? Next) ValuesOf(RaiseDragonItemView dragon) =>
        dragon.gradeGradeData is { nState: not 0 } told
            ? (Sorted(told.curAttr), told.nextAttr.Count > 0 ? Sorted(told.nextAttr) : null)
            : (DragonRules.Values(null, dragon.gradeDB), null);

    protected override void Show(RaiseDragonItemView dragon, bool same)
    {
        base.Show(dragon, same);
        var highest = dragon.IsActive && NextGrade(dragon) is null;
        MaxGrade_go.SetActive(highest);
        cost_go.SetActive(!highest);
        grade_lbl.Text = Global.GetTip(dragon.IsActive ? "E_update_lv" : "A_Activite_true");
        if (Cost(dragon) is [var cost, ..])
        {
            ItemCell.ShowCost(item_tf, cost._key, cost._value);
            GradeNum_lbl.Text = ItemName.Of(cost._key);
        }
        RefreshRedPoint();
    }

    protected override void RefreshRedPoint()
    {
        foreach (var dragon in stage.raiseDragonItemList) dragon.CheckCapTrainRP(CanRaise(dragon));
        gradePoint_go.SetActive(Chosen is { } chosen && CanRaise(chosen));
    }

    private static Values Sorted(List<AttrStu> values) =>
        [.. values.OrderBy(value => JsonDB.Get_character_attributeDB(value.nKey)?._sort).Select(value => (value.nKey, value.nValue))];

    private static RaiseDragonsUpGradeDB? NextGrade(RaiseDragonItemView dragon) =>
        JsonDB.Get_RaiseDragonsUpGradeDB((dragon.gradeDB?._id ?? 0) + 1);

    private static DBVector2[]? Cost(RaiseDragonItemView dragon) =>
        dragon.IsActive ? dragon.gradeDB?._consume : dragon.raiseDragonsOverviewDB._actConsume;

    private static bool CanRaise(RaiseDragonItemView dragon) =>
        Cost(dragon) is [var cost, ..] && InterItemDef.GetItemNumInBag(cost._key) >= cost._value
        && (dragon.IsActive ? NextGrade(dragon) is not null : My.Character.mLevel >= dragon.raiseDragonsOverviewDB._needLevel);

    private void GradOpenPanel(S_C_UpGradePanel page)
    {
        stage.Fill(page.gradeData, dragon => dragon.nDragonId, (cell, row, dragon) => cell.InitItem(row, dragon));
        RefreshRedPoint();
    }

    private void Take(List<GradeGradeData> changed)
    {
        foreach (var dragon in changed)
        {
            if (stage.CellOf(dragon.nDragonId) is { } cell) cell.InitItem(cell.raiseDragonsOverviewDB, dragon);
        }
        stage.ShowAgain();
    }
}
