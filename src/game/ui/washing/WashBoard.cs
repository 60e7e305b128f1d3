namespace Lantern;

/// <summary>The values that hold, beside those of a wash that is not kept yet. Pages with rows of another kind fill the grids.</summary>
public sealed partial class WashBoard : Component
{
    private readonly List<WashRowView> leftAttrItemList = [];

    /// <summary>The numbers of the locked rows, from 1.</summary>
    public List<int> Locked => [.. leftAttrItemList.Index().Where(row => row.Item.IsLock).Select(row => row.Index + 1)];

    /// <param name="row">A template with a <see cref="WashRowView"/>.</param>
    /// <param name="same">The same thing is shown again, and keeps the player's locks.</param>
    /// <param name="showPendingLocks">The washed side shows locks too, which cannot be changed there.</param>
    public void Show(Node row, UtilCapeDataParam data, bool washable, bool same, bool showPendingLocks = false) =>
        Show(row, (data.washDataList, data.washPower), (data.washDataTempList, data.washTempPower), washable, same, showPendingLocks);

    public void Show(
        Node row, (IEnumerable<UtilCapeWashDataParam> Values, long Power) now,
        (IEnumerable<UtilCapeWashDataParam> Values, long Power) pending, bool washable, bool same, bool showPendingLocks = false)
    {
        leftAttrItemList.Clear();
        Rows.Fill<WashRowView, UtilCapeWashDataParam>(washOldAttrItem_grid, row, washable ? now.Values : [], (view, value) =>
        {
            leftAttrItemList.Add(view);
            view.InitData(value, true, same);
        });
        Rows.Fill<WashRowView, UtilCapeWashDataParam>(
            washNewAttrItem_grid, row, pending.Values, (view, value) => view.InitData(value, showPendingLocks, same, false));
        ShowPower(now.Power, pending.Power);
        canNotWashTips_go.SetActive(!washable);
        if (!washable) oldPower_lbl.Text = "";
    }

    /// <param name="pending">Below 1 while nothing waits to be kept.</param>
    public void ShowPower(long now, long pending)
    {
        oldPower_lbl.Text = Global.GetTip("P&E_C_W_P&7", now);
        newPower_lbl.Text = Global.GetTip("P&E_C_W_P&7", pending);
        arrow_spr.SpriteName = now < pending ? "img_yc_tsjt" : "img_yc_tsjt2";
        newAttrPanel_go.SetActive(pending > 0);
        noRoll_go.SetActive(pending < 1);
    }

    /// <summary>False when nothing changed: one value always stays open.</summary>
    public bool ToggleLock(WashRowView row)
    {
        if (!leftAttrItemList.Contains(row)) return false;
        if (!row.IsLock && leftAttrItemList.Count(each => !each.IsLock) < 2)
        {
            Global.Alert(Global.GetTip("P&E_C_W_P&9"));
            return false;
        }
        row.SetLock(!row.IsLock);
        return true;
    }
}
