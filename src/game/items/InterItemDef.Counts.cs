namespace InterMsg;

/// <summary>What the player has.</summary>
public partial class InterItemDef
{
    /// <summary>How many the player has: things in the bag, money, or cards.</summary>
    public static int GetItemNumInBag(int typeID)
    {
        if (Session.OrNull() is not { } session) return 0;
        return session.BagItemNumDic.TryGetValue(typeID, out var count)
            || session.CurrencyNumDic.TryGetValue(typeID, out count)
            || session.CardBagNumDic.TryGetValue(typeID, out count) ? count : 0;
    }

    /// <summary>Also in side bags and worn. What lies in a depot pays for nothing and isn't counted.</summary>
    public static int GetItemNum(int ItemId) => Session.OrNull()?.mMainCharacter.mItems.Values
        .Where(item => item._DB?._item_id == ItemId && !IsDepotPos(item.mPosition) && !IsTreasureDepotPos(item.mPosition))
        .Sum(item => item.mZipNum) ?? 0;

    /// <summary>Counts places, not pieces.</summary>
    public static int GetPetItemNum(int typeID) => OfType(Session.OrNull()?.PetItemDic, typeID).Count();

    public static int GetFourSystemEquipNumInBag(int typeID) => OfType(Session.OrNull()?.FourSysEquipInBag, typeID).Count();

    public static List<int> GetPosListInBag(int type_id) =>
        [.. OfType(Session.OrNull()?.BagItemDic, type_id).Select(item => item.mPosition)];

    public static List<InterItem> GetItListInBag(int type_id) => [.. OfType(Session.OrNull()?.BagItemDic, type_id)];

    public static Dictionary<int, InterItem> GetMountSkillBook() => Session.OrNull()?.MountSkillBookItemDic ?? [];

    public static Dictionary<int, InterItem> GetCardDic() => Session.OrNull()?.CardBagItemDic ?? [];

    public static Dictionary<int, InterItem> GetDragonBeadDic() => Session.OrNull()?.DragonBeadBagItemDic ?? [];

    public static Dictionary<int, InterItem> GetEquipDragonBeadDic() => Session.OrNull()?.EquipDragonBeadItemDic ?? [];

    private static IEnumerable<InterItem> OfType(Dictionary<int, InterItem>? things, int type) =>
        things?.Values.Where(item => item.mTypeID == type) ?? [];
}
