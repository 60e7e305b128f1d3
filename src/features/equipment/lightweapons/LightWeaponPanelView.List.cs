/*
 * Keeps the list of weapons, its order, the chosen cell and the red points. UpdateItem merges the
 * table with the server's answer, CreateItem makes a cell for each entry, Process_Item_Change
 * works out the points from those cells, and SelectAgain restores the choice. They run in that
 * order, because each uses what the one before has left.
 */
using LightWeaponSystem;

namespace Lantern;

// All light weapons, and their red points.
public sealed partial class LightWeaponPanelView
{
    private readonly List<lightWeaponInfo> weaponList = [];
    private readonly List<treasureItemView> itemList = [];

    /// <summary>By weapon and page, whether there is something to do.</summary>
    private readonly Dictionary<int, Dictionary<int, bool>> redPointDic = [];

    /// <summary>
    /// Outlives the cells, so the choice can be found again after a rebuild. Init may set it to a
    /// wished weapon; 0 means no wish, and the first cell is taken.
    /// </summary>
    private int selectWeaponId;
    /// <summary>
    /// selectView is the cell now chosen; select is only the match that CreateItem finds for
    /// SelectAgain.
    /// </summary>
    private treasureItemView? selectView, select;
    private lightWeaponInfo? selectInfo;
    private lightWeaponCfgDB? selectDb;
    private bool haveActiveWeapon;

    /// <summary>One entry for each weapon of the table: what the server said of it, or that it is not active yet.</summary>
    private void UpdateItem()
    {
        if (weaponList.Count == 0)
        {
            foreach (var row in JsonDB.lightWeaponCfgDBDict.Values)
            {
                var info = openInfo?.lightWeaponlist.Find(told => told.nId == row._id);
                haveActiveWeapon |= info is { nStep: > 0 };
                weaponList.Add(info ?? new() { nId = row._id });
            }
        }
        weaponList.Sort(CompareItem);
    }

    /// <summary>Active ones first, then the one he wears, then those that can be raised.</summary>
    private static int CompareItem(lightWeaponInfo one, lightWeaponInfo other) => Order(other).CompareTo(Order(one));

    /// <summary>
    /// CompareItem swaps its sides, so the larger tuple comes first. The id is negated to put lower
    /// ones ahead among equals: of 3 and 5, -3 is larger and 3 leads.
    /// </summary>
    private static (bool Active, int Worn, int Ready, int Id) Order(lightWeaponInfo info) =>
        (info.nCe >= 1, info.nWear, GetRpState(info), -info.nId);

    private static int GetRpState(lightWeaponInfo info) => LightWeaponRows.CanStep(info.nId, info.nStep) ? 1 : 0;

    private void CreateItem()
    {
        // The callback below fills both again; a match left from the last build would point to an
        // old cell.
        itemList.Clear();
        select = null;
        Rows.Fill<treasureItemView, lightWeaponInfo>(item_tf, treasureItem_pref, weaponList, (cell, info) =>
        {
            cell.SetInfo(info);
            itemList.Add(cell);
            if (selectWeaponId > 0 && selectWeaponId == info.nId) select = cell;
        });
        // Measured after the rows are filled, since their height decides whether the arrows are of
        // use.
        var scrolls = item_sv.Bounds.Height > item_sv.Panel.Area.Height;
        goUp_go.SetActive(scrolls);
        down_go.SetActive(scrolls);
    }

    /// <summary>The weapon that was chosen stays so, wherever it stands in the new order.</summary>
    private void SelectAgain()
    {
        // SelectItem ignores the cell that is already chosen, so without this a reused cell would
        // keep the pages on old data.
        selectView = null;
        (select.OrNull() ?? itemList.FirstOrDefault()).OrNull()?.SelectItem();
    }

    private void SelectItem(treasureItemView cell)
    {
        if (cell == selectView) return;
        selectView.OrNull()?.UnSelctItem();
        (selectView, selectInfo, selectDb) = (cell, cell.GetInfo(), cell.GetDB());
        // Stored before drawing, for the next CreateItem to look for.
        selectWeaponId = selectInfo?.nId ?? 0;
        SetUI();
        SetBtnRp();
    }

    private void Process_Item_Change()
    {
        if (openInfo is null) return;
        foreach (var cell in itemList)
        {
            if (cell.GetInfo() is not { } info) continue;
            // All three pages get an entry here, which lets SetBtnRp index them without a check.
            redPointDic[info.nId] = new()
            {
                [WeaponPage] = EquipFunction.IsOpen(WeaponPage) && LightWeaponRows.CanStep(info.nId, info.nStep),
                [StrengthenPage] = EquipFunction.IsOpen(StrengthenPage) && info.nCe > 0 && CanStrengthen(),
                [InscriptionPage] = EquipFunction.IsOpen(InscriptionPage),
            };
        }
        SetRp();
        SetBtnRp();
    }

    /// <summary>
    /// Callers must have checked openInfo. An empty cost gives false, though All alone would say
    /// true. With a cost of 5 and 2 and a bag of 5 and 1, the second material fails and so does the
    /// whole.
    /// </summary>
    private bool CanStrengthen() =>
        JsonDB.Get_lightWeaponLevelDB(openInfo!.nStrengthenLv) is { _nextLevel: > 0, _consume: { Length: > 0 } cost }
        && cost.All(pair => InterItemDef.GetItemNumInBag(pair._key) >= pair._value);

    /// <summary>
    /// Shows the point of the open page only, so it also runs when the page changes.
    /// </summary>
    private void SetRp()
    {
        foreach (var cell in itemList)
        {
            if (cell.GetInfo() is not { } info || !redPointDic.TryGetValue(info.nId, out var pages)) continue;
            cell.SetRedPoint(pages.GetValueOrDefault(mPanelId));
        }
    }

    private void SetBtnRp()
    {
        if (selectInfo is null) return;
        // A weapon without an entry leaves the buttons as they were.
        if (!redPointDic.TryGetValue(selectInfo.nId, out var pages))
        {
            LoggerHelper.Debug("红点字典不存在ID -->   " + selectInfo.nId);
            return;
        }
        activeRp_go.SetActive(pages[WeaponPage]);
        upRp_go.SetActive(pages[StrengthenPage]);
    }
}
