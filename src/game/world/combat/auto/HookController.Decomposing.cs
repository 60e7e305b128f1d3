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
    /// Only what is new: gear that is taken off or fetched from the depot comes without a count. What comes while a window is open he has
    /// bought, or it was kept for him.
    /// </summary>
    private void BreakDown(ItemChange change)
    {
        if (!mIsHooking || !Setting3DStatic.autoBreakDown || Own is not { mVipLevel: > 0 }) return;
        var found = change is { show_flags: > 0, bagType: InterClient.OwnThings } && !UIManager.IsAnyOpen;
        if (found) After(Respite, () => BreakDown(change.position, change.typeID));
    }

    /// <summary>Something else may lie there by now.</summary>
    private static void BreakDown(int position, int type)
    {
        if (Global.mInterClient.OrNull() is not { } session) return;
        if (session.BagItemDic.GetValueOrDefault(position) is not { } item || item.mTypeID != type) return;
        if (BreaksDown(item)) session.DecomposeEquip(position, type, 1);
    }
}
