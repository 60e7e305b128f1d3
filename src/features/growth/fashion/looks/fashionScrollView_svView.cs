using fashion;

namespace Lantern;

/// <summary>The looks of a tab. It knows which one is chosen, tells the tab, and scrolls to it.</summary>
public sealed partial class fashionScrollView_svView : Component
{
    /// <summary>The tab: 2 clothes, 3 wings, 4 mounts, 20 head frames, 21 chat frames.</summary>
    public int curShowType;

    public List<fashionsystemDB> fashionsystemDBList = [];
    public List<FashionData> fashionDataList = [];
    public ScrollBar? scrollBar;
    public float scrollBarValueCur;

    /// <summary>The cell to bring into view.</summary>
    public Node? curFashionTf;

    private ScrollView View => Node.Need<ScrollView>();

    public static FashionData? GetFashionData(List<FashionData> fashionDatas, int id) => fashionDatas.Find(look => look.nID == id);

    /// <param name="curShowFashionId">The look to choose; below 0 the first.</param>
    /// <param name="resetIs">The list has just been opened: a look that has something to do comes before the one that is asked for.</param>
    public void InitShow(
        List<FashionData> fashionDatas, List<fashionsystemDB> fashionsystemDBs, Node objItem, int curType, int curShowFashionId,
        ScrollBar? uIScrollBar, float scrollBarValue, bool resetIs)
    {
        (fashionsystemDBList, fashionDataList, curShowType) = (fashionsystemDBs, fashionDatas, curType);
        var marked = -1;
        Rows.Fill<FashionCell, FashionData>(guanZhiItemGrid_grid, objItem, fashionDatas, (cell, look) =>
        {
            cell.InitShowInfo(View, look.nID, look.nState != 0, look);
            cell.Node.Name = CellName(look.nID);
            if (look.nID == curShowFashionId) curFashionTf = cell.Node;
            if (!cell.Node.ActiveSelf) return;
            if (resetIs && marked < 0 && cell.redPoint_go.ActiveSelf) marked = look.nID;
            if (curShowFashionId < 0) curShowFashionId = look.nID;
        });
        RefreshItemClickState(GetFashionData(fashionDatas, marked >= 1 ? marked : curShowFashionId));
        if (!uIScrollBar) return;
        scrollBar = View.VerticalScrollBar = uIScrollBar;
        uIScrollBar.Value = scrollBarValueCur = scrollBarValue;
        if (resetIs) View.ResetPosition();
        SettingScrollBarValue();
    }

    public void RefreshItemClickState(FashionData? fashionData)
    {
        if (fashionData is null || !Cells().Any()) return;
        foreach (var cell in Cells())
        {
            var chosen = cell.selfFashionData.nID == fashionData.nID;
            cell.SettingClickState(chosen);
            if (chosen) curFashionTf = cell.Node;
        }
        if (FashionTab.SelectionOf(curShowType) is { } selection) MsgDispatch.SendMsg(selection, fashionData);
    }

    public void RefeshRedPointState(List<RedPointData> redPointDatas)
    {
        foreach (var cell in Cells()) cell.RefreshRedPoint(redPointDatas);
    }

    /// <summary>Looks were put on or taken off.</summary>
    public void RefreshWearState(List<FashionData> fashionDatas)
    {
        foreach (var look in fashionDatas)
        {
            if (Cell(look.nID) is not { } cell) continue;
            cell.RefreshWearState(look);
            if (look.nState == 2) curFashionTf = cell.Node;
        }
        SettingScrollBarValue();
    }

    public void SettingScrollBarValue()
    {
        if (curFashionTf && scrollBar) scrollBar.Value = Global.GetScrollBarValue(guanZhiItemGrid_grid, View, curFashionTf);
        View.UpdatePosition();
    }

    public void PlaySound() => Global.OpenCloseSound();

    public FashionCell? Cell(int look) => guanZhiItemGrid_grid.Node.Find(CellName(look)).OrNull()?.Get<FashionCell>();

    /// <summary>Those of looks that are listed for the player.</summary>
    public IEnumerable<FashionCell> Cells() =>
        guanZhiItemGrid_grid.Node.Children.Where(cell => cell.ActiveSelf).Select(cell => cell.Get<FashionCell>()).OfType<FashionCell>();

    private string CellName(int look) => $"{curShowType}_{look}";
}
