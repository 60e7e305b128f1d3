/*
 * Fills the list of recipe types and folds the recipes of the open one into it. ShowTypes opens
 * the type that suits initItemId, through the same OnMatTypeItemSelect that clicks on a row reach.
 * ShowMaterialData then fills the recipe rows, PlaceRows makes room for them, and OnMatItemSelect
 * hands the chosen recipe to the rest of the page. The order counts: placing needs the length of
 * matItemList, and KeepInSight adds to the scroll that placing has set.
 */
using System.Numerics;
using LogicLibrary;

namespace Lantern;

// The list on the left: one type is open at a time, and its recipes stand between it and the next.
public sealed partial class MaterialSystemPanelData
{
    private const int ArrowStep = 200;

    public readonly List<MaterialTypeItemData> matTypeItemList = [];
    public readonly List<MaterialItemData> matItemList = [];
    /// <summary>
    /// Keeps its value when the type is closed again, which is why ShowMaterialData and PlaceRows
    /// also take an open flag.
    /// </summary>
    public int currentMatTypeID = -1;
    public MaterialTypeItemData? preMatTypeItem;
    public int initItemId;

    /// <summary>Where the open type stands in the list; 0 when none is open.</summary>
    public float offsetY;

    public void UpArrowClick() => item_sv.Scroll(ArrowStep);

    public void DownArrowClick() => item_sv.Scroll(-ArrowStep);

    private void ShowTypes()
    {
        // Null when no recipe takes the item; no typeID equals null, so the first row is opened
        // instead.
        var wanted = JsonDB.FusionSystemDBDict.Values.FirstOrDefault(recipe => MaterialSystemLogic.Takes(recipe, initItemId))?._type;
        var types = JsonDB.FusionTypeSystemDBDict.Values.Where(type => !MaterialSystemLogic.IsEquipType(type._id));
        matTypeItemList.Clear();
        Rows.Fill<MaterialTypeItemData, FusionTypeSystemDB>(typeItem_grid, materialTypeItem_pref, types, (row, type) =>
        {
            row.SetData(type);
            matTypeItemList.Add(row);
        });
        if (matTypeItemList.Count == 0) return;
        OnMatTypeItemSelect(matTypeItemList.FirstOrDefault(row => row.typeID == wanted, matTypeItemList[0]));
    }

    private void OnMatTypeItemSelect(MaterialTypeItemData row)
    {
        if (!matTypeItemList.Contains(row)) return;
        // The clicked row is left as it is, so that ChangeSelectStatus below can close it when it
        // was open.
        if (preMatTypeItem && preMatTypeItem != row) preMatTypeItem.selectStatus = false;
        (preMatTypeItem, currentMatTypeID) = (row, row.typeID);
        ShowMaterialData(row.ChangeSelectStatus());
    }

    private void ShowMaterialData(bool open)
    {
        var recipes = JsonDB.FusionSystemDBDict.Values.Where(recipe => open && recipe._type == currentMatTypeID);
        matItemList.Clear();
        Rows.Fill<MaterialItemData, FusionSystemDB>(item_grid, materialItem_pref, recipes.DistinctBy(recipe => recipe._showItemID),
            (row, recipe) =>
            {
                row.SetData(recipe);
                matItemList.Add(row);
            });
        PlaceRows(open);
        if (matItemList.Count == 0) return;
        OnMatItemSelect(matItemList.FirstOrDefault(row => MaterialSystemLogic.Takes(row.FusionDB!, initItemId), matItemList[0]));
        KeepInSight(select_go.Parent!);
    }

    /// <summary>
    /// Y falls as the list goes down. With type cells of 60, recipe cells of 40 and the second type
    /// open on 3 recipes, the types stand at 0, -60 and -240 and offsetY is -60. The recipe grid
    /// then lies 110 below the type grid: half a cell of both kinds below the open row.
    /// </summary>
    private void PlaceRows(bool open)
    {
        var y = offsetY = 0;
        foreach (var row in matTypeItemList)
        {
            row.Node.QXSetXY(0, y);
            if (open && row.typeID == currentMatTypeID)
            {
                offsetY = y;
                y -= matItemList.Count * item_grid.CellHeight;
            }
            y -= typeItem_grid.CellHeight;
        }
        item_grid.Node.QXSetY(typeItem_grid.Node.LocalPosition.Y + offsetY - (typeItem_grid.CellHeight + item_grid.CellHeight) / 2);
        item_sv.ResetPosition();
        ScrollUp(-offsetY);
    }

    /// <summary>A recipe that was chosen for the player may be far down in its type.</summary>
    private void KeepInSight(Node row)
    {
        const int RowsInSight = 5;
        // With cells of 40, a row at -280 asks for 280 - 160 = 120 more; rows down to -160 give
        // zero or less and leave the scroll alone.
        ScrollUp(-row.LocalPosition.Y - (RowsInSight - 1) * item_grid.CellHeight);
    }

    private void ScrollUp(float by)
    {
        if (by <= 0) return;
        item_sv.MoveRelative(new Vector2(0, by));
        item_sv.RestrictWithinBounds(instant: true);
    }

    private void OnMatItemSelect(MaterialItemData row)
    {
        if (!matItemList.Contains(row) || row.FusionDB is not { } recipe) return;
        // The mark moves before the check for the same recipe, since reopening a type fills the
        // rows anew while the recipe may stay.
        select_go.SetParent(row.Node);
        select_go.PlaceLocally(Vector3.Zero, Vector3.Zero, Vector3.One);
        select_go.SetActive(true);
        // Leaving here keeps the count the player has set; SetSelectItemInfo would begin again at
        // 1.
        if (recipe == currentMatConfig) return;
        currentMatConfig = recipe;
        ShowConsumeData(recipe);
        ShowTargetData(recipe);
        SetSelectItemInfo(recipe);
    }

    private void CheckRedPoint()
    {
        foreach (var row in matTypeItemList) row.redPoint_go.SetActive(MaterialSystemLogic.Instance.HasMaterialsFor(row.typeID));
    }
}
