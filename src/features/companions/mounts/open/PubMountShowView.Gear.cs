namespace Lantern;

public sealed partial class PubMountShowView
{
    private const int MountSystem = 200;

    /// <summary>What it wears, and in which places the bag has something for it, or something better.</summary>
    public void CreatEquip()
    {
        var items = My.Character.mItems;
        var empty = new HashSet<int>();
        var dressed = new HashSet<int>();
        for (var i = 0; i < EquipUtil.horseEquipPos.Length; i++)
        {
            var place = EquipUtil.horseEquipPos[i];
            var worn = items.GetValueOrDefault(place);
            ShowPiece(i, worn is null ? null : Worn(worn));
            (worn is null ? empty : dressed).Add(-place);
            ShowMarks(i, false, false);
        }
        foreach (var (place, row, item) in Pieces())
        {
            var slot = Array.IndexOf(EquipUtil.horseEquipPos, -place);
            var isBetter = PowerOf(items.GetValueOrDefault(-place)) < PowerOf(item);
            if (isBetter && dressed.Contains(place) && EquipUtil.IsEnoughLevelToAuction(row))
            {
                dressed.Remove(place);
                ShowMarks(slot, false, true);
            }
            else if (empty.Contains(place) && My.Character.mLevel >= row._need_level)
            {
                empty.Remove(place);
                ShowMarks(slot, true, false);
            }
        }
    }

    /// <summary>Puts on the best that there is for a place.</summary>
    public override void DressEquip(Node go)
    {
        var slot = Math.Max(addList.IndexOf(go), betterList.IndexOf(go));
        if (slot < 0) return;
        var place = EquipUtil.horseEquipPos[slot];
        var worn = My.Character.mItems.GetValueOrDefault(place);
        var fitting = Pieces().Where(piece => piece.Place == -place && EquipUtil.IsEnoughLevelToAuction(piece.Row));
        var best = fitting.Select(piece => piece.Item).MaxBy(PowerOf);
        if (best is null || best == worn || PowerOf(best) <= PowerOf(worn, none: -1)) return;
        My.Session.BagUseItem(best.mPosition, best.mTypeID, 1, MountSystem, 0);
    }

    public override void ClickEquipEmpty() => Global.OpenSystemEquipSourceUI(0, 1000);

    /// <summary>For scripts.</summary>
    public void OnClickDefualt() => ClickEquipEmpty();

    private static IEnumerable<(int Place, itemdefDB Row, InterItem Item)> Pieces() =>
        from item in My.Character.mItems.Values
        where InterItemDef.IsHorseEquip(item.mTypeID)
        let row = JsonDB.Get_itemdefDB(item.mTypeID)
        where row is not null
        select (-InterItemDef.GetHorseEquipPosition(item.mTypeID), row, item);

    private static long PowerOf(InterItem? item) => PowerOf(item, none: 0);

    private static long PowerOf(InterItem? item, long none)
    {
        if (item is null) return none;
        return item.serverEquipCE > 0 ? item.serverEquipCE : item.mComat_effectiveness;
    }

    private void ShowMarks(int slot, bool add, bool better)
    {
        addList[slot].SetActive(add);
        equipRpList[slot].SetActive(add);
        betterList[slot].SetActive(better);
        if (add) defaultIconList[slot].Node.SetActive(false);
    }
}
