using Lantern;

namespace LogicLibrary;

/// <summary>A growth system that has pieces of gear of its own.</summary>
public abstract class GearedSystemLogic : GrowthSystemLogic
{
    /// <summary>The star of each quality.</summary>
    public static readonly string[] starColors = ["img_xingxing01", "img_xingxing", "img_xingxingzi", "img_xingxinghong"];

    private const int IdsOfAKind = 10000, StarsOfAKind = 1000;

    /// <summary>The kind of piece for the first of its places.</summary>
    protected virtual int FirstKind => 30;

    public void OnUpgradeEquipResult(upgrade.upgraderesult? result) => Post("UPGRADE_EQUIP_RESULT", result);

    /// <summary>The strongest piece in the bag for that place, if it beats what is worn there.</summary>
    public InterItem? CheckBetterEquip(int equipPos)
    {
        var worn = My.Character.mItems.TryGetValue(equipPos, out var piece) ? PowerOf(piece) : -1;
        var kind = Math.Abs(equipPos) % 10 / 2 + FirstKind;
        return My.Session.BagItemDic.Values.Where(item => item.mTypeID / IdsOfAKind == kind && PowerOf(item) > worn).MaxBy(PowerOf);
    }

    public int GetEquipStar(int itemID, int upgradeLevel) => upgradeLevel + itemID / IdsOfAKind * StarsOfAKind;

    public bool CheckEquipPosStatus(int equipPos) => My.Character.mItems.ContainsKey(equipPos);

    public bool CheckMaxLevel(int itemID, int upgradeLevel) =>
        JsonDB.Get_itemdefDB(itemID) is not { } row || upgradeLevel >= row._strengthen;

    private static long PowerOf(InterItem item) => JsonDB.Get_itemdefDB(item.mTypeID)?._combat_effectiveness ?? -1;
}
