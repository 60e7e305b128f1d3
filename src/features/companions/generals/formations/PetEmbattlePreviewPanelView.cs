namespace Lantern;

/// <summary>What a formation gives at its level, and at the next.</summary>
public sealed partial class PetEmbattlePreviewPanelView : CustomBehavior
{
    private const int Width = 480, Height = 360;

    public int formationLv;
    public pet_formationDB? curLvDb;

    public override void Init(object? param)
    {
        if (param is not pet_formationDB row) return;
        PopupFrame.Around(this, row._name, Width, Height);
        (curLvDb, formationLv) = (row, row._formation_lv);
        levelTitle_lbl.Text = Global.GetTip("PetEmbattlePreviewPanelLua_title", formationLv);
        var next = JsonDB.Get_pet_formationDB(row._id + 1);
        Fill(upAttGrid_grid, row._formation_attr);
        Fill(downAttGrid_grid, next?._formation_attr ?? "");
        downTips_lbl.Text = next is null ? Global.GetTip("TIP_GODSKILL_MAXLEVEL") : "";
    }

    public void ClosePanel() => UIManager.GetInstance().Close("petembattlepreviewpanel");

    private void Fill(Grid grid, string values) => Rows.Fill<JiBanAttrItemView, CellPair>(
        grid, JiBanAttrItem_pre, CellPair.WholeOf(values), (line, value) => line.NextSetInfo(value.Id, value.Amount));
}
