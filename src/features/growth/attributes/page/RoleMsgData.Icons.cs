using LogicLibrary;

namespace Lantern;

// The picker of head icons: a first line of those that are earned, then those that are painted with a material.
public sealed partial class RoleMsgData
{
    private const int PickerDepth = 20;
    private const int IconsInGrid = 8;
    private const int GridX = -310, FirstGridY = 155, GridStep = 100;
    private const int MarkerOffset = 22;

    public readonly Dictionary<int, AttributeHeadIcon> iconDic = [];
    public readonly List<AttributeHeadIconGrid> attributeHeadIconGrids = [];
    public int selectIconId;
    public bool isFirstOpen = true;

    public void OnClickIcon()
    {
        if (!SystemOpenUtil.CheckUIDOpen(Functions.Fashion.ToString()))
        {
            Global.Alert(SystemOpenUtil.GetUIDErrorText(Functions.Fashion));
            return;
        }
        picker_go.SetActive(true);
        if (isFirstOpen) BuildIcons();
        isFirstOpen = false;
        // Another icon may be worn by now, and it comes first; and he may have changed his sex or school.
        foreach (var (id, cell) in iconDic)
        {
            Icon.Set(cell.icon, PictureOf(id));
            cell.SetState(cell.isActive);
        }
        ArrangeIcons();
        ToServer.headIcon.HeadIconsOrFrames(new() { reqRedPointFg = 1 });
    }

    public void ClosePicker() => picker_go.SetActive(false);

    public void WearClick()
    {
        ToServer.headIcon.WearHeadIcon(new() { headIconID = selectIconId });
        ClosePicker();
    }

    private static string PictureOf(int id) => Global.GetPlayerHeadIconName(id, My.Character.mGender, My.Character.mJob);

    private void ListenForIcons()
    {
        this.Listen<object?>(AttributeHeadIcon.Selected, SelectItem);
        this.Listen<headIcon.S_C_HeadIconActivateList?>(AttributeLogic.IconStates, SetAttributeIconState);
        this.Listen<headIcon.S_C_HeadIconRedPoint?>(AttributeLogic.IconRedPoints, SetAttributeIconRedPoint);
    }

    private void BuildIcons()
    {
        var earned = AddGrid();
        AddIcon(earned, 0, "", 0);
        AttributeHeadIconGrid? painted = null;
        foreach (var row in JsonDB.headiconDBDict.Values)
        {
            if (row._act_type == AttributeHeadIcon.Earned) AddIcon(earned, row._id, row._get_way, row._active_func);
            if (row._act_type != AttributeHeadIcon.Painted) continue;
            if (!painted || painted.Node.ChildCount == IconsInGrid) painted = AddGrid();
            AddIcon(painted, row._id, row._get_way, row._active_func);
        }
    }

    private AttributeHeadIconGrid AddGrid()
    {
        var grid = Global.AddWidget<AttributeHeadIconGrid>(headIconGridParent, headIconGrid)!;
        grid.Node.SetActive(true);
        grid.Node.QXSetXY(GridX, FirstGridY - GridStep * attributeHeadIconGrids.Count);
        attributeHeadIconGrids.Add(grid);
        return grid;
    }

    private void AddIcon(AttributeHeadIconGrid grid, int id, string way, int function)
    {
        var cell = iconDic[id] = Global.AddWidget<AttributeHeadIcon>(grid.Node, headIcon_pref)!;
        cell.Node.SetActive(true);
        cell.Init(id, PictureOf(id), way, function);
    }

    private void ArrangeIcons() => attributeHeadIconGrids.ForEach(grid => grid.Reposition());

    private void SetAttributeIconState(headIcon.S_C_HeadIconActivateList? active)
    {
        foreach (var id in active?.headIconID ?? []) iconDic.GetValueOrDefault(id).OrNull()?.SetState(true);
        ArrangeIcons();
        iconDic.GetValueOrDefault(active is null ? 0 : AttributeHeadIcon.WornId).OrNull()?.ClickItem();
    }

    private void SetAttributeIconRedPoint(headIcon.S_C_HeadIconRedPoint? marked)
    {
        foreach (var (id, cell) in iconDic) cell.SetRedPoint(marked?.headIconID.Contains(id) == true);
    }

    private void SelectItem(object? choice)
    {
        if (BusParam.Get(choice, "this") is not Node cell) return;
        selected.SetParent(cell);
        selected.PlaceLocally(new(MarkerOffset, -MarkerOffset, 0), default, System.Numerics.Vector3.One);
        selected.SetActive(true);
        selectIconId = BusParam.Get<int>(choice, "iconId");
    }
}
