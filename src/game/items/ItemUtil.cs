/*
 * Answers from the main character's item dictionary, which holds bag and depot together, so an
 * item's position decides where it lies; without a session it works on an empty dictionary.
 */
namespace Lantern;

/// <summary>Questions about what the player has.</summary>
public static partial class ItemUtil
{
    private static Dictionary<int, InterItem> Things => Global.mInterClient.OrNull()?.mMainCharacter.mItems ?? [];

    public static int CountItemNumber(int typeId) => InterItemDef.GetItemNumInBag(typeId);

    public static InterItem? GetItemInBag(int typeID) =>
        Things.Values.FirstOrDefault(item => item.mTypeID == typeID && InterItemDef.IsBagPos(item.mPosition));

    /// <summary>Things in these places are no longer new.</summary>
    public static void ClearAllNewTip(int leftValue, int rightValue)
    {
        // Read once, so that the lock and the loop hold the same dictionary.
        var things = Things;
        lock (things)
        {
            foreach (var item in things.Values.Where(item => item.mPosition >= leftValue && item.mPosition < rightValue))
            {
                item.mIsNewGet = false;
            }
        }
    }

    /// <summary>The first hundred cells.</summary>
    public static void ClearAllNewTipBag() => ClearAllNewTip(InterItemDef.ITEM_BAG_BEGIN, 100);

    /// <summary>
    /// Covers 1000 to 1999; the end is exclusive, so 2000, where IsTreasureDepotPos begins, keeps
    /// its marks.
    /// </summary>
    public static void ClearAllNewTipStorage() => ClearAllNewTip(InterItemDef.ITEM_DEPOT_BEGIN, InterItemDef.ITEM_DEPOT_BEGIN + 1000);
}
