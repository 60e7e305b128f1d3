namespace Lantern;

/// <summary>The player's items by the place where they lie. All hold the same objects as the character's own table.</summary>
public sealed partial class InterClient
{
    public Dictionary<int, InterItem> BagItemDic = [];
    public Dictionary<int, InterItem> DepotItemDic = [];
    public Dictionary<int, InterItem> DigDepotItemDic = [];
    public Dictionary<int, InterItem> UnionDepotItemDic = [];
    public Dictionary<int, InterItem> PetItemDic = [];
    public Dictionary<int, InterItem> EquipInRole = [];
    public Dictionary<int, InterItem> FourSysEquipInBag = [];
    public Dictionary<int, InterItem> CardBagItemDic = [];
    public Dictionary<int, InterItem> DragonBeadBagItemDic = [];
    public Dictionary<int, InterItem> EquipDragonBeadItemDic = [];
    public Dictionary<int, InterItem> BaGuaItemDic = [];
    public Dictionary<int, InterItem> LingFuBagItemDic = [];
    public Dictionary<int, InterItem> ShenBing_BaGuaItemDic = [];
    public Dictionary<int, InterItem> ShenBing_LingFuBagItemDic = [];

    // Kinds of things in the bag
    public Dictionary<int, InterItem> EquipInBag = [];
    public Dictionary<int, InterItem> MeiRenSkillItemDic = [];
    public Dictionary<int, InterItem> MountSkillBookItemDic = [];
    public Dictionary<int, InterItem> MountSkilItemDic = [];

    /// <summary>Equipment that can be raised in rank now, and in quality.</summary>
    public Dictionary<int, InterItem> ShengJieDic = [];
    public Dictionary<int, InterItem> ShengPinDic = [];

    // How many, by type
    public Dictionary<int, int> BagItemNumDic = [];
    public Dictionary<int, int> CardBagNumDic = [];
    public Dictionary<int, int> CurrencyNumDic = [];

    public Dictionary<int, item.ExtraAttr> LingFuItemAttrInfos = [];
    public Dictionary<int, item.ExtraData> LingFuItemOtherInfos = [];
    public Dictionary<int, item.ExtraAttr> ShenBing_LingFuItemAttrInfos = [];
    public Dictionary<int, item.ExtraData> ShenBing_LingFuItemOtherInfos = [];

    /// <summary>Details of what is attached to letters, by letter and place.</summary>
    public Dictionary<int, Dictionary<int, item.ExtraAttr>> EmailItemAttrInfos = [];
    public Dictionary<int, Dictionary<int, item.ExtraData>> EmailItemOtherInfos = [];

    /// <summary>Refine ids of own equipment, and of that of others by player.</summary>
    public Dictionary<long, List<int>> mEquipRefineDataDic = [];
    public Dictionary<uint, Dictionary<long, List<int>>> mOtherPlayerEquipRefineDataTb = [];

    public int customTitleItemPosition;
    public int mUpstoneSuitSetMinLevel;
    public List<int> mStrongData { get; set; } = [];
    public Dictionary<int, Dictionary<int, InterEquipWindow>> mTargetEquipWindow { get; set; } = [];

    // Built from the tables, for all sessions

    public static Dictionary<int, InterItemDef> mItemDesp2 = [];

    /// <summary>Currency and price of what shops sell.</summary>
    public static Dictionary<int, List<int>> ItemPriceInShopDic = [];
    public static Dictionary<int, GodSkillData> GodSkillDataDic = [];
    public static Dictionary<string, slave_awakeDB> slaveAwakeDataByIdAndLvDic = [];

    /// <summary>Null for a type without a definition.</summary>
    public InterItemDef? TryGetItemDesp(int typeID) => mItemDesp2.GetValueOrDefault(typeID);
}
