using LogicLibrary;

namespace Lantern;

/// <summary>Gear that he finds while he fights by himself is taken apart, as far as the player has ticked its colour.</summary>
public partial class HookController
{
    /// <summary>Talismans have colours of their own in the list of what is taken apart.</summary>
    private const int Talismans = 10;

    /// <summary>Whoever is offered a thing may want to put it on.</summary>
    private const float Respite = 1.5f;

    private static bool BreaksDown(InterItem item) =>
        item.DB is { _quality: > UtilGoodQuality.NONE, _decompose: not ("-1" or "") } row
        && InterItemDef.IsNormalEquip(item.mTypeID)
        && Setting3DStatic.RefreshAutoBreakDown().Contains(row._quality + (InterItemDef.IsTalisman(item.mTypeID) ? Talismans : 0))
        && !QuickSellLogic.IsShowDecomposeLimit(item)
        && !DressEquipTipData.IsWorthWearing(item);

    /// <summary>
    /// Only what is new: gear that is taken off or fetched from the depot comes without a count. What comes while a window is open he has bought,
    /// or it was kept for him.
    /// </summary>
    private void BreakDown(ItemChange change)
    {
        if (!mIsHooking || change is not { show_flags: > 0, bagType: InterClient.OwnThings } || !Setting3DStatic.autoBreakDown || Own is not { mVipLevel: > 0 } || UIManager.IsAnyOpen) return;
        After(Respite, () =>
        {
            if (Global.mInterClient.OrNull() is { } session && session.BagItemDic.GetValueOrDefault(change.position) is { } item
                && item.mTypeID == change.typeID && BreaksDown(item)) session.DecomposeEquip(change.position, change.typeID, 1);
        });
    }
}
