namespace Lantern;

public static partial class Global
{
    /// <summary>What an item gives, in the order in which it is shown.</summary>
    public static Dictionary<int, long> GetBasicAttribute(int itemID, bool add_none = false)
    {
        var sorted = new Dictionary<int, long>();
        foreach (var attribute in AttributesOf(itemID).Order(Comparer<DBVectorL2>.Create(SorAttriList)))
        {
            sorted.TryAdd(attribute._key, attribute._value);
        }
        return sorted;
    }

    public static long GetBasicAttributeValue(int typeId, int attrType) =>
        Array.Find(AttributesOf(typeId), attribute => attribute._key == attrType)._value;

    /// <summary>The flying shoes to wear: the first kind that the character may use and has.</summary>
    public static int GetShonesId()
    {
        var shoes = FlyingShoesChoice.Choose()?._nItemId ?? 0;
        return InterItemDef.GetItemNumInBag(shoes) > 0 ? shoes : 0;
    }

    /// <summary>Tells that there is not enough of an item, and shows how to get it.</summary>
    public static void ShowItemInsufficientTips(int itemID, bool needShowItemTips)
    {
        if (JsonDB.Get_itemdefDB(itemID) is not { } item) return;
        Alert(GetTip("TIP_ITEM_INSUFFICIENT", ColorFormatHelper.GetHexColorByQuality(item._quality, false, false), item._name));
        if (needShowItemTips) ShowItemTips(itemID);
    }

    /// <summary>The kind of an item without its grade.</summary>
    public static int ParseSubType(int sub_type) => sub_type < 1000 ? sub_type : sub_type / 100;

    /// <summary>The awards of a row, as they are shown before they are earned.</summary>
    public static List<CommonAwardInfo> ParseAwardMsg(int id) =>
        JsonDB.Get_common_front_award_showDB(id) is { } row ? ParseAwardMsg(row._award) : [];

    /// <summary>Those for the character's level.</summary>
    public static List<CommonAwardInfo> ParseAwardMsg(DBReward[] awardArr)
    {
        var level = GetTotalLevel(Own);
        return
        [
            .. awardArr.Where(award => award._min_level <= level && level <= award._max_level)
                .SelectMany(award => award._value)
                .Select(item => Award(item._value_x, item._value_y, item._value_z)),
        ];
    }

    private static DBVectorL2[] AttributesOf(int itemId) => mInterClient.OrNull()?.TryGetItemDesp(itemId)?._DB?._attributes ?? [];
}
