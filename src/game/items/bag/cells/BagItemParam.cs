namespace Lantern;

/// <summary>What one cell of the bag's or the depot's list shows. Records are used again from one build of a list to the next.</summary>
public sealed class BagItemParam
{
    public int pos;
    public UtilBagLockType lockType;

    /// <summary>What opens the cell: a level, a VIP level, or how many cells have to be bought.</summary>
    public int unLockNeedVipLv;
    public InterItem? it;

    /// <summary>The tab that its item belongs to.</summary>
    public int type;

    /// <summary>Its item can be broken down.</summary>
    public bool canDepose;
    public bool isSelect;
    public bool isWarehouse;

    /// <summary>The record of a cell, reset; the list grows to hold it.</summary>
    public static BagItemParam Fresh(List<BagItemParam> list, int cell)
    {
        while (list.Count <= cell) list.Add(new BagItemParam());
        list[cell].Reset();
        return list[cell];
    }

    /// <summary>All but the mark of the quick sale.</summary>
    public void Reset()
    {
        (pos, lockType, unLockNeedVipLv, it, type) = (0, UtilBagLockType.None, 0, null, 0);
        canDepose = isWarehouse = false;
    }

    public void Hold(InterItem item)
    {
        var id = item.mTypeID;
        (it, type) = (item, ItemShelf.SetShowType(id));
        canDepose = BagItemActions.CanSell(item.DB)
            && (InterItemDef.IsEquip(id) || InterItemDef.IsPetMaterial(id) || InterItemDef.IsSpiritEquip(id));
    }
}
