namespace Lantern;

/// <summary>Bags that are as good as full.</summary>
public sealed partial class MainPanelIconNotify
{
    private const int MainBag = 1045;
    private const int PetBag = 1088;
    private const int GodhoodBag = 1139;
    private const int FewCells = 6;
    private const int CellsForGear = 120;
    private const int CellsForPets = 100;

    /// <summary>Gear of wings, mounts and the like, by the key of the bag: its first place, and where things are broken down.</summary>
    private static readonly Dictionary<int, (int First, int Function)> GearBags = new()
    {
        [100] = (11000, 1234), [200] = (10000, 1235), [300] = (12000, 1039), [401] = (13000, 1146),
        [407] = (14000, 1270), [408] = (15000, 1271), [409] = (16000, 1258),
    };

    private DelayedCall? checkFourSysEquipNumCor;

    /// <summary>The icons only ask about the main bag; scripts may ask about all.</summary>
    public static bool IsBagFull(int bag) => bag switch
    {
        MainBag => InterItemDef.GetBagSlotNum() - Count(item => InterItemDef.IsBagPos(item.mPosition)),
        PetBag => CellsForPets - Count(item => InterItemDef.IsPetPos(item.mPosition)),
        GodhoodBag => JsonDB.Get_godhood_consumeDB(1)?._bagnum - Count(IsGodhood),
        _ when GearBags.TryGetValue(bag, out var gear) =>
            CellsForGear - Count(item => item.mPosition - gear.First is >= 0 and <= CellsForGear),
        _ => null,
    } < FewCells;

    /// <summary>The name of the icon ends in the key of its bag.</summary>
    public void OnBreakDownIconClick(Node btnObj)
    {
        var bag = btnObj.Name.Split('_')[^1].QXToInt();
        if (GearBags.TryGetValue(bag, out var gear)) SystemOpenUtil.OpenPanel(gear.Function, 1);
        else if (bag is MainBag or PetBag or GodhoodBag) SystemOpenUtil.OpenPanel(bag, bag == PetBag ? -4 : null);
    }

    /// <summary>A second later: a chest fills the bag with many changes.</summary>
    public void RefreshBreakDownIcon()
    {
        if (checkFourSysEquipNumCor is { Done: false } || Global.mInterClient is not { Destroyed: false, isEnterGameOver: true }) return;
        checkFourSysEquipNumCor = After(1, CheckFourSystemEquipNum);
    }

    private static int Count(Func<InterItem, bool> counts) =>
        Global.mInterClient.OrNull()?.mMainCharacter.mItems.Values.Count(item => item.mTypeID > 0 && counts(item)) ?? 0;

    private static bool IsGodhood(InterItem item) =>
        !InterItemDef.IsGrowthEquipPos(item.mPosition)
        && JsonDB.Get_itemdefDB(item.mTypeID) is { _sub_type: (>= 2501 and <= 2511) or 2598 or 2599 };

    private void ItemChanged(ItemChange change)
    {
        if (change.clientmsg != 1) RefreshBreakDownIcon();
    }

    private void CheckFourSystemEquipNum() => Show(mBreakDownIcon, IsBagFull(MainBag));
}
