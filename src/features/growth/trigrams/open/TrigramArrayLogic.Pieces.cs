using Lantern;

namespace LogicLibrary;

// Talismans and symbols, as the items and the blocks that came with them tell. Every query reads them anew.
public abstract partial class TrigramArrayLogic
{
    /// <summary>Keys of a piece's blocks: its own values, and those added to it.</summary>
    public const int OwnBlock = 13, AddedBlock = 14;

    /// <summary>Parameters of a piece's own block.</summary>
    public const int PowerKey = 1, TrigramKey = 2, KindKey = 3;

    /// <summary>From here on a parameter says how much more an attribute gives.</summary>
    public const int FirstExtraKey = 101, LastExtraKey = 102;

    public Dictionary<int, LianLingItemData> lingFuItemDataDic = [];
    public Dictionary<int, LianLingItemData> baGuaItemDataDic = [];

    public abstract Dictionary<int, InterItem> GetEquipLingFuItem();

    public abstract Dictionary<int, InterItem> GetBaGuaItemDic();

    public abstract Dictionary<int, item.ExtraAttr> GetLingFuItemAttrDic();

    public abstract Dictionary<int, item.ExtraData> GetLingFuItemOtherData();

    public static IEnumerable<item.ParamKeyValue> ParametersOf(item.ExtraData? block, int key) =>
        block?.paramInfoList.Where(group => group.key == key).SelectMany(group => group.kvList) ?? [];

    public static IEnumerable<item.AttrKeyValue> AttributesOf(item.ExtraAttr? block, int key) =>
        block?.attrInfoList.Where(group => group.key == key).SelectMany(group => group.kvList) ?? [];

    /// <summary>The last number of that key; 0 without one.</summary>
    public static int ParameterOf(item.ExtraData? block, int key, int subKey) => ParametersOf(block, key)
        .Where(pair => pair.subKey == subKey).Select(pair => int.TryParse(pair.value, out var number) ? number : 0).LastOrDefault();

    /// <summary>The bag, strongest first; of equal ones the older.</summary>
    public Dictionary<int, LianLingItemData> GetLianLingItemDataDic() => lingFuItemDataDic = GetLianLingItemDataDic_JiShouHnag();

    public Dictionary<int, LianLingItemData> GetLianLingItemDataDic_JiShouHnag() => GetEquipLingFuItem().Values.Select(item =>
    {
        var piece = Describe(item);
        piece.creatTime = item.mCreateTime;
        return piece;
    }).OrderByDescending(piece => piece.nCe).ThenBy(piece => piece.creatTime).ToDictionary(piece => piece.mPosition);

    public Dictionary<int, LianLingItemData> GetBaGuaItemDataDic() => baGuaItemDataDic = GetBaGuaItemDic().Values.Select(item =>
    {
        var piece = Describe(item);
        piece.haveGuaIds.AddRange(Stars(piece));
        return piece;
    }).ToDictionary(piece => piece.mPosition);

    public virtual LianLingItemData? GetLianLingItemData(int position) =>
        (IsSlot(position) ? GetBaGuaItemDataDic() : IsBag(position) ? GetLianLingItemDataDic() : []).GetValueOrDefault(position);

    public LianLingItemData? GetBagLingFuItemPosition(int typeId) =>
        GetLianLingItemDataDic().Values.FirstOrDefault(piece => piece.dataItem?.mTypeID == typeId);

    public bool IsHaveLingFu() => GetEquipLingFuItem().Count > 0;

    public bool BaGuaIsHaveItem(int guaPos) => GetBaGuaItemDic().ContainsKey(guaPos);

    /// <summary>A lit trigram shines.</summary>
    public abstract bool GuaIsActive(LianLingItemData? dataItem);

    /// <summary>Whether an empty slot invites a piece of the bag.</summary>
    public abstract bool Invites(int slot);

    public abstract bool IsSlot(int position);

    public abstract bool IsBag(int position);

    protected abstract LianLingItemData NewPiece();

    /// <summary>One star for each attribute that was added; the number says what belongs to it.</summary>
    private static IEnumerable<int> Stars(LianLingItemData piece)
    {
        foreach (var pair in ParametersOf(piece.extraData, AddedBlock))
        {
            if (pair.subKey is not (FirstExtraKey or LastExtraKey) && int.TryParse(pair.value, out var value)) yield return value;
        }
    }

    private LianLingItemData Describe(InterItem item)
    {
        var piece = NewPiece();
        (piece.dataItem, piece.mPosition) = (item, item.mPosition);
        piece.attrData = GetLingFuItemAttrDic().GetValueOrDefault(item.mPosition);
        piece.extraData = GetLingFuItemOtherData().GetValueOrDefault(item.mPosition);
        piece.nCe = ParameterOf(piece.extraData, OwnBlock, PowerKey);
        piece.nStar1 = Stars(piece).Count();
        return piece;
    }
}
