using Lantern;
using Lantern.Engine;

namespace InterMsg;

public partial class InterItemDef
{
    /// <summary>How many the player has: things in the bag, money, or cards.</summary>
    public static int GetItemNumInBag(int typeID)
    {
        if (Global.mInterClient.OrNull() is not { } session) return 0;
        return session.BagItemNumDic.TryGetValue(typeID, out var count)
            || session.CurrencyNumDic.TryGetValue(typeID, out count)
            || session.CardBagNumDic.TryGetValue(typeID, out count) ? count : 0;
    }
}
