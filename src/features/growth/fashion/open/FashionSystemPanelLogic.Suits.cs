using Lantern;

namespace LogicLibrary;

// Lists that scripts and the suit page fill alike.
public sealed partial class FashionSystemPanelLogic
{
    private const int FirstLook = 1000;

    /// <summary>Suits above this are shown as models of their own.</summary>
    private const int LastOnThePlayer = 99;

    /// <summary>The looks of a suit, and its light weapon.</summary>
    /// <param name="dic">Gets the cell of each.</param>
    public static void InitRightItem(
        List<int> itemIdList, int typeId, Grid itemGrid, Node rightItemPref,
        Dictionary<int, FashionSuitItemView> dic, FashionSuitTypeItemView view)
    {
        dic.Clear();
        Rows.Fill<FashionSuitItemView, int>(itemGrid, rightItemPref, itemIdList, (cell, id) =>
        {
            if (view.lightWeaponID >= 1 && id < FirstLook)
            {
                cell.InitLightWeapon(
                    view.lightWeaponID, view.lightWeaponModel, view.needItemType, view.needNum, view.lwIconName, view.weaponName);
            }
            else
            {
                cell.Init(id, typeId > LastOnThePlayer ? 1 : 0);
            }
            dic[id] = cell;
        });
    }

    /// <summary>What a look gives with so many stars, and what the next one adds.</summary>
    public static void InitRightAttrItem(int typeId, int starLvl, Grid attrGrid, Node rightAttrItemPref, int state)
    {
        if (JsonDB.Get_fashionsystem_attri_csv_jsonDB(FashionGetAttrConfigId(typeId, starLvl)) is not { } row) return;
        var next = JsonDB.Get_fashionsystem_attri_csv_jsonDB(row._next_id)?._attributecolumn ?? [];
        Rows.Fill(attrGrid, rightAttrItemPref, row._attributecolumn, (cell, pair, i) =>
        {
            var more = i < next.Length && next[i]._key == pair._key ? next[i]._value - pair._value : 0;
            cell.Get<FashionAttrItemData>()!.Init(pair._key, pair._value, row._next_id, more, state);
            cell.Name = Global.GetAttrSortName(pair._key);
        });
    }
}
