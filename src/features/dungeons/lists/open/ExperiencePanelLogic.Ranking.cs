using Lantern;

namespace LogicLibrary;

// Who climbed highest; and swipes over what is shown.
public sealed partial class ExperiencePanelLogic
{
    private const float LeastSwipe = 2;

    /// <param name="resetZero">Only folds the list away.</param>
    public void SetRankItemList(
        UITableAdapter rankGrid, Node rankPlayerItem, List<copy.RankRoleInfo>? infoList, Node rankModel, string unit, bool resetZero)
    {
        if (infoList is not { Count: > 0 })
        {
            Global.Alert(Global.GetTip("r_2"));
            LoggerHelper.Debug("当前副本没有人上榜;");
        }
        else if (resetZero) rankGrid.ResetZero();
        else
        {
            var table = rankGrid.Node.Need<Table>();
            Rows.Fill(table, rankPlayerItem, infoList, (row, info, _) => row.Get<RankPlayerItemData>()!.Init(info, unit));
            rankModel.SetActive(true);
            rankGrid.CustomReposition();
        }
    }

    public void SetDragFunc(float dragStartX, float dragEndX, Action? LeftToRight, Action? RightToLeft)
    {
        if (dragEndX - dragStartX > LeastSwipe) LeftToRight?.Invoke();
        else if (dragStartX - dragEndX > LeastSwipe) RightToLeft?.Invoke();
    }

    public float On_DragStart() => Touch.LastPlace.X;

    public float On_DragEnd() => Touch.LastPlace.X;
}
