using System.Numerics;
using LogicLibrary;
using TreasureWare;

namespace Lantern;

/// <summary>What all treasures give together.</summary>
public sealed partial class BqZongAttrPanelView : CustomBehavior
{
    private const int Line = 20, Head = 125, Highest = 370;

    /// <param name="param">"Data" are the totals, "LocalPos" how far from its usual place it opens.</param>
    public override void Init(object? param)
    {
        attrDragSv.SetActive(false);
        content_go.LocalPosition = BusParam.Get<Vector3>(param, "LocalPos");
        if (BusParam.Get<S_C_TreasureWareAllInfo>(param, "Data") is { } totals) RefreshPanelShow(totals);
    }

    private void RefreshPanelShow(S_C_TreasureWareAllInfo totals)
    {
        var logic = ModelManager.Instance.Get<BaoQiPanelLogic>();
        activeNum_lbl.Text = Global.GetTip("BaoQiPanel_Tip_4", logic.GetActiveBqItemNum(), logic.allBqItemData.Count);
        zhanDouLi_lbl.Text = Global.GetTip("BaoQiPanel_Tip_5", totals.nAllCe);
        var lines = totals.allAttrList.Select(value => (Line: logic.GetAttrSortShow(value.key, 0), value.value))
            .OrderBy(value => value.Line.attrSort);
        Rows.Fill<BpOtherAttrView, (AttrSortShow Line, long Value)>(
            otherAttr_grid, otherAttr, lines, (row, value) => row.InitShow(value.Line.attrId, value.Value));
        otherAttr_sv.ResetPosition();
        var height = Line * totals.allAttrList.Count + Head;
        attrDragSv.SetActive(height >= Highest);
        bg_spr.Height = Math.Min(height, Highest);
    }

    private void Close() => UIManager.GetInstance().Close("bqzongattrpanel");
}
